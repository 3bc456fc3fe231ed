/*
 * Checks the store in memory: the exact bytes of its image, the gathering of changes into commits,
 * listings in key order, and reopening. Most tests change a store, take its image with Image and
 * hand that to Open, which must find the same records. Taking the image also commits what is
 * pending, so a Put followed by Image already yields a finished chunk.
 */
#include "save/cabinet/cabinet.h"

#include "save/cabinet/memory_storage.h"

#include <gtest/gtest.h>

#include <map>
#include <random>

using namespace std::string_literals;
using VelkorCabinet::Cabinet;
using VelkorCabinet::CabinetKey;

// The cast is unchecked, so this is only for stores whose storage is a MemoryStorage.
static std::string Image(Cabinet& store) { return static_cast<Cabinet::MemoryStorage&>(*store.Storage).Dump(); }

static Cabinet Open(const std::string& image) { return Cabinet(std::make_shared<std::string>(image)); }

template <class Records>
static std::string Text(Records records) {
    std::string text;
    for (const auto& [key, value] : records) text += CabinetKey(key).AsString() + "=" + *value.ToBytes() + " ";
    return text;
}

TEST(Cabinet, WritesTheImageByteByByte) {
    Cabinet store(1024);
    EXPECT_EQ(Image(store), "VC\1");
    store.Put("a", "b");
    // After the three header bytes comes the chunk: 9 counts the bytes that follow, four of
    // checksum, one of commit ID, then the block. Key and value each carry their length plus one,
    // so 2 stands before one letter.
    const std::string first = "VC\1\x09\xC7\xD5\xD4\x89\x01\x02\x61\x02\x62";
    EXPECT_EQ(Image(store), first);
    store.Delete("a");
    // A deletion has 0 in place of the value's length. An empty value is written as 1, so the two
    // stay distinct.
    EXPECT_EQ(Image(store), first + "\x08\x1F\x99\x2F\xF4\x02\x02\x61\0"s);
}

TEST(Cabinet, WritesLengthsInTheirFixedForm) {
    // The length plus one is written in groups of seven bits, lowest first, with the top bit set
    // while more follow. A number whose groups are all ones takes an extra zero byte: 126 becomes
    // 127 and is written FF 00, while 127 becomes 128 and is written 80 01.
    const struct {
        size_t length;
        std::string bytes;
    } cases[] = {
        {0, "\x01"},         {125, "\x7E"},          {126, "\xFF\0"s},          {127, "\x80\x01"},
        {16381, "\xFE\x7F"}, {16382, "\xFF\xFF\0"s}, {2097149, "\xFE\xFF\x7F"}, {2097150, "\xFF\xFF\xFF\0"s},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.length);
        Cabinet store(1024);
        const std::string value(c.length, 'x');
        store.Put("k", value);
        const std::string image = Image(store), block = "\x02k" + c.bytes + value;
        EXPECT_TRUE(image.ends_with(block));
        EXPECT_TRUE(Open(image).Get("k").View() == value);
    }
}

TEST(Cabinet, CollectsChangesUntilTheCommit) {
    Cabinet store(1024);
    // A commit without changes uses up no commit ID.
    store.Commit();
    EXPECT_EQ(store.CommitId(), 0);
    EXPECT_FALSE(store.Delete("none"));

    store.Put("a", "1");
    store.Put("b", "1");
    store.Put("a", "2");
    store.Put("c", "");
    store.Delete("b");
    // Counts keys, not calls: a was put twice, and b still counts because its deletion has to be
    // written.
    EXPECT_EQ(store.DirtyCount(), 3);
    EXPECT_EQ(store.Count(), 2);
    EXPECT_FALSE(store.Exist("b"));
    EXPECT_TRUE(store.Exist("c"));
    store.Commit();
    EXPECT_EQ(store.DirtyCount(), 0);
    EXPECT_EQ(store.CommitId(), 1);
    EXPECT_FALSE(store.Delete("b"));                             // now it is gone
    // An octal escape ends after three digits, so \0022 is the length byte 2 followed by the
    // character 2.
    EXPECT_TRUE(Image(store).ends_with("\2c\1\2b\0\2a\0022"s));  // latest newcomer first

    const auto bytes = std::make_shared<std::string>("mine");
    store.Put("d", bytes);
    *bytes = "changed";
    EXPECT_EQ(store.Get("d").View(), "mine");
}

TEST(Cabinet, ListsInKeyOrderAndByPrefix) {
    Cabinet store(1024);
    for (const char* key : {"T", "Sb", "S", "R", "Sa"}) store.Put(key, "1");
    store.Put(~uint64_t(0), "last");
    store.Delete("Sb");
    EXPECT_EQ(Text(store.GetPrefixed("S")), "S=1 Sa=1 ");
    EXPECT_EQ(Text(store.GetPrefixed(CabinetKey("Sa").Store(40, 0).Store(8, 0))), "Sa=1 ");
    // The end of this prefix would be 2 to the power of 64, which wraps to 0 in a key; the listing
    // must reach the last key all the same.
    EXPECT_EQ(Text(store.GetPrefixed(CabinetKey().Store(8, 0xFF))), "\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF=last ");
    EXPECT_EQ(Text(store.GetPrefixed({})), Text(store.All()));
}

TEST(Cabinet, ListingsStandChangesOfTheStore) {
    Cabinet store(1024);
    for (const char* key : {"a", "b", "c"}) store.Put(key, "1");
    store.Commit();
    for (const auto& record : store.All()) store.Put(record.Key, "2");
    EXPECT_EQ(Text(store.All()), "a=2 b=2 c=2 ");
    // Overwriting existing keys during a listing is allowed, but key + 2 is a new key, and adding
    // one makes the listing throw.
    const auto addOne = [&] {
        for (const auto& record : store.All()) store.Put(record.Key + 2, "");
    };
    EXPECT_THROW(addOne(), std::runtime_error);

    for (const auto& record : store.GetPrefixed({})) {  // each step removes the record it stands on
        store.Delete(record.Key);
        store.Commit();
    }
    EXPECT_EQ(store.Count(), 0);
}

TEST(Cabinet, HoldsWhatAMapHoldsAlsoWhenReopened) {
    std::map<uint64_t, std::string> expected;
    const auto check = [&](const Cabinet& store) {
        auto at = expected.begin();
        for (const auto& [key, value] : store.All()) {
            ASSERT_NE(at, expected.end());
            ASSERT_EQ(std::pair(key, std::string(value.View())), std::pair(at->first, at->second));
            ++at;
        }
        ASSERT_EQ(at, expected.end());
    };
    Cabinet store(16);
    // The default seed gives the same sequence on each run, so a failure can be repeated.
    std::mt19937 random;
    for (int i = 0; i < 20000; ++i) {
        const uint64_t key = uint64_t(random() % 3000) << random() % 50;
        if (random() % 3 == 0) {
            // The lowest bit is cleared here, in the map and in Put alike, so both sides always
            // work on the same even key.
            store.Delete(key & ~1ull);
            expected.erase(key & ~1ull);
        } else {
            store.Put(key & ~1ull, expected[key & ~1ull] = std::string(random() % 50, 'v'));
        }
        if (random() % 100 == 0) store.Commit();
        if (i % 2000 != 0) continue;
        check(store);
        // Image comes before the commit IDs are compared, because it may itself commit and raise
        // the store's ID.
        const Cabinet copy = Open(Image(store));
        EXPECT_FALSE(copy.IsRecovered());
        EXPECT_EQ(copy.CommitId(), store.CommitId());
        check(copy);
    }
}

TEST(Cabinet, GrowsForDeletionsToo) {
    Cabinet store(16);
    // 999 keys are put and deleted within one commit. The deletions stay pending and take up room
    // although no record is left.
    for (uint64_t key = 2; key < 2000; key += 2) {
        store.Put(key, "short-lived");
        store.Delete(key);
    }
    store.Commit();
    EXPECT_EQ(store.CommitId(), 1);
    EXPECT_EQ(Open(Image(store)).Count(), 0);
}

TEST(Cabinet, GoesOnBehindTheImageItWasOpenedFrom) {
    Cabinet first(1024);
    first.Put("a", "1");
    const std::string image = Image(first);
    for (const std::string& rest : {""s, std::string(5000, '\0'), std::string(5000, 'x')}) {
        Cabinet second = Open(image + rest);
        EXPECT_EQ(second.IsRecovered(), rest.starts_with('x'));
        second.Put("b", "2");
        const std::string longer = Image(second);
        EXPECT_TRUE(longer.starts_with(image));
        const auto& storage = static_cast<Cabinet::MemoryStorage&>(*second.Storage);
        // Opens the whole buffer, not just the image. Whatever lies behind the last chunk must
        // read as the end, even where it held x before.
        EXPECT_FALSE(Open(*storage.BinaryBuffer()).IsRecovered());
        EXPECT_EQ(Text(Open(longer).All()), "a=1 b=2 ");
    }
    EXPECT_THROW(Open(std::string((32 << 20) + 1, '\0')), std::runtime_error);
}
