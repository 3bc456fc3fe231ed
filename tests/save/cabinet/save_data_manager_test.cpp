/*
 * Checks the keys of numbered save slots and the deletion of the records whose keys begin with S.
 * The second test runs twice with a fresh manager, so the outcome must also hold for a store
 * loaded by Init.
 */
#include "save/cabinet/save_data_manager.h"

#include <gtest/gtest.h>

using Keys = SaveDataManager::KeyGen;

TEST(SaveDataManager, NumbersItsSlots) {
    EXPECT_EQ(Keys::SaveDataKey(5).Value, 0x0100050000000000);
    EXPECT_EQ(Keys::ParseSaveDataKey(Keys::SaveDataKey(5).Value), 5);
    // Refused for its first byte, which must be 1; the next key is refused for a bit set behind
    // the slot number.
    EXPECT_THROW(Keys::ParseSaveDataKey(0x0200050000000000), std::runtime_error);
    EXPECT_THROW(Keys::ParseSaveDataKey(0x0100050000000001), std::runtime_error);
}

TEST(SaveDataManager, DeletesWhatBeginsWithS) {
    for (const bool again : {false, true}) {
        SaveDataManager manager;
        manager.Init();
        auto& store = *manager.Cabinet();
        if (!again) {
            for (const char* key : {"S1", "S2", "T"}) store.Put(key, "value");
            store.Put(Keys::SaveDataKey(5), "value");
            store.Commit();
            manager.DeleteAllSaveDate();
        }
        // The deletion commits by itself, as the second commit.
        EXPECT_EQ(store.CommitId(), 2);
        EXPECT_EQ(store.Count(), 2);
        EXPECT_TRUE(store.Exist("T") && store.Exist(Keys::SaveDataKey(5)));
    }
}
