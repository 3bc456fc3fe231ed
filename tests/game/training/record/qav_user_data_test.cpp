/*
 * Checks what the player's record keeps from one start to the next: the id in the preferences, and
 * the bug world's state in the save. Each start clears the world and loads a new component, so
 * only stored data can carry over. A last test counts finished characters straight from stored
 * text.
 */
#include "game/training/record/qav_user_data.h"

#include <gtest/gtest.h>

#include "core/util/qav_encoder.h"
#include "engine/objects/world.h"
#include "engine/services/preferences.h"
#include "save/simple_save_text_file.h"

class UserDataTest : public testing::Test {
protected:
    UserDataTest() {
        QavEncoder::FileKey = "a phrase";
        SimpleSaveTextFile::ReadSaveData();
    }

    static Ref<QAVUserData> Start() {
        World::Clear();
        Object::Create("Player")->Add<QAVUserData>();
        QAVUserData::Instance->CheckDataAndLoad();
        return QAVUserData::Instance;
    }
};

TEST_F(UserDataTest, KeepsWhoThePlayerIs) {
    Preferences::Delete("UID");
    const std::string id = Start()->UID;
    EXPECT_EQ(id.size(), 36u);
    EXPECT_EQ(Start()->UID, id);
    Preferences::Delete("UID");
    EXPECT_NE(Start()->UID, id);
}

TEST_F(UserDataTest, KeepsTheStateOfTheBugWorld) {
    const auto player = Start();
    // Loading without an entry has already written the default state.
    EXPECT_EQ(SimpleSaveTextFile::ReadTextFromMemory("FinalBUGWorldMode.dat"),
              R"({"FinalBUGWorldMode":false,"LastState":0,"BugWorldMuteBGMState":1,"BugWorldMuteSEState":1})");
    player->bugWorldData.ChangeState(QAVUserData::BugWorldState::OnBugWorld);
    EXPECT_TRUE(player->bugWorldData.FinalBUGWorldMode);
    player->bugWorldData.DoSaveData();
    // The save is read again, so the mode has to come back from what was stored.
    SimpleSaveTextFile::ReadSaveData();
    EXPECT_TRUE(Start()->bugWorldData.FinalBUGWorldMode);

    // Text that can't be parsed gives the default mode, and loading leaves the broken text as it
    // was.
    SimpleSaveTextFile::StockTextInMemory("FinalBUGWorldMode.dat", "{");
    EXPECT_FALSE(Start()->bugWorldData.FinalBUGWorldMode);
    EXPECT_EQ(SimpleSaveTextFile::ReadTextFromMemory("FinalBUGWorldMode.dat"), "{");
}

TEST_F(UserDataTest, CountsFinishedCharacters) {
    // A character counts once whatever the rarity: 12 appears as n and u, and with 7 that makes 2.
    // Pieces without the prefix, such as a bare 12, count for nothing.
    const std::pair<const char*, int> cases[] = {
        {"", 0},
        {"ikusei_card_rarity_n_12|ikusei_card_rarity_u_12|ikusei_card_rarity_r_7|", 2},
        {" |12|ikusei_card_rarity_n_5|", 1},
    };
    for (const auto& [list, count] : cases) {
        SimpleSaveTextFile::StockTextInMemory("EndIkuseiChara.dat", list);
        EXPECT_EQ(QAVUserData::GetFragmentOfDawns(), count) << list;
    }
}
