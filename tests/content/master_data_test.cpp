/*
 * Lists of records are spelt out byte by byte, then split, parsed and looked up by id. Two tests
 * write them into a pack, mount it as RogueFileSystem::Instance and load through Game::G, which
 * keeps the records even after the file system is gone. That instance is shared, so both tests
 * reset it before they end. Damaged lists may fail with std::runtime_error and nothing else.
 */
#include "content/master/master_data.h"

#include <gtest/gtest.h>

#include "content/fs/pack_file_system.h"
#include "content/fs/pack_writer.h"
#include "content/master/records.h"
#include "tests/caught_log.h"
#include "tests/damage.h"
#include "tests/temp_folder.h"

using namespace std::string_literals;
using Lines = std::vector<std::string_view>;

TEST(MasterData, SplitsLists) {
    EXPECT_EQ(Game::SplitPbList("C\0\0\0\0\0and more"s), Lines());
    // After 'C' comes a byte with the length of a part to skip, here 2 for "xx", then records led
    // by their length in 4 bytes, lowest first. The list ends with the text or at a length of
    // zero, whatever follows.
    EXPECT_EQ(Game::SplitPbList("C\2xx\3\0\0\0abc\1\0\0\0d"s), (Lines{"abc", "d"}));
    for (const auto& text : {""s, "D\0"s, "C"s, "C\5xx"s, "C\0\3\0\0"s, "C\0\3\0\0\0ab"s, "C\0\xff\xff\xff\xff"s}) {
        EXPECT_THROW(Game::SplitPbList(text), std::runtime_error);
    }
}

TEST(MasterData, ReadsAllFilesOfAType) {
    const TempFolder folder;
    const auto mount = [&](const std::string& last) {
        // 08 96 01 is field 1 as a varint: 0x16 + (1 << 7) = 150. The third file would throw if it
        // were split, so its name, which lacks an underscore before the type, has to keep it out.
        WritePack(folder / "pack", {{"a/x_PinnacleGallery.pb", FileBytes("C\2xx\3\0\0\0\x08\x96\1"s)},
                                    {"b_PinnacleGallery.pb", FileBytes(last)},
                                    {"PinnacleGallery.pb", FileBytes("no list")},
                                    {"x_I18nMessage.pb", FileBytes("C\0\3\0\0\0\n\1k\5\0\0\0\n\1k(\1"s)}});
        RogueFileSystem::Init({std::make_shared<PackFileSystem>((folder / "pack").string())});
        // Loaded records are kept, so without this the second mount would be answered from the
        // first pack.
        Game::G::Unload<Master::PinnacleGallery>();
    };
    mount("C\0\6\0\0\0\x08\7\x1a\2hi"s);
    ASSERT_EQ(Game::G::Records<Master::PinnacleGallery>().size(), 2u);
    EXPECT_EQ(Game::G::Records<Master::PinnacleGallery>()[0].Id, 150);
    EXPECT_EQ(Game::G::FindById<Master::PinnacleGallery>(7)->ImageName, "hi");
    EXPECT_EQ(Game::G::FindById<Master::PinnacleGallery>(8), nullptr);
    const auto& texts = Game::G::Records<Master::I18nMessage>();
    EXPECT_EQ(texts.at(1).Id, "k") << "languages share an id";
    EXPECT_EQ(texts.at(1).Lang, Master::LangType::Us);

    mount("C\0\3\0\0\0\x08\x96\1"s);
    EXPECT_THROW(Game::G::Records<Master::PinnacleGallery>(), std::runtime_error) << "an id occurs twice";
    RogueFileSystem::Instance = nullptr;
}

TEST(MasterData, LoadsAllTypesAndFindsById) {
    using G = Game::G;
    const TempFolder folder;
    WritePack(folder / "pack", {{"a_Character.pb", FileBytes("C\0\x0b\0\0\0\x08\1\x12\1j\x1a\1e\x22\1z"s)},
                                {"b_Character.pb", FileBytes("C\0\2\0\0\0\x08\2"s)},
                                {"a_CharacterGallery.pb", FileBytes("C\0\x0c\0\0\0\x08\5\x10\1\x2a\1f\x3a\1v\x40\3"s)},
                                {"a_CharacterGalleryMessage.pb", FileBytes("C\0"s)},
                                {"a_I18nMessage.pb", FileBytes("C\0\3\0\0\0\n\1k\3\0\0\0\n\1x\5\0\0\0\n\1k(\1"s)}});
    RogueFileSystem::Init({std::make_shared<PackFileSystem>((folder / "pack").string())});
    CaughtLog log;
    G::LoadAll();
    EXPECT_EQ(log.Take(), CaughtLog::Lines{"error: no items found for CharacterGalleryMessage"})
        << "a type without files is no mistake";
    EXPECT_EQ(G::LoadPbFiles<Master::Character>([](const std::string& path) { return path[0] == 'b'; }).at(0).Id, 2);
    RogueFileSystem::Instance = nullptr;  // all is read by now

    const auto& person = *G::FindCharacterById(1, true);
    EXPECT_EQ(person.Name + person.NameEn + person.NameZhTw, "jez");
    const auto& picture = *G::FindCharacterGalleryById(5, true);
    EXPECT_EQ(std::tie(picture.CharacterId, picture.FullSizeImageName, picture.VoiceName, picture.SortId),
              std::tuple(1, "f"s, "v"s, 3));
    EXPECT_EQ(G::FindPinnacleGalleryById(1, false), nullptr);
    EXPECT_THROW(G::FindCharacterById(3, true), std::runtime_error);
    // The two messages "k" have "x" between them in the file, so the lookup has to gather them and
    // can't rely on neighbours.
    EXPECT_EQ(G::FindI18nMessageById("k").at(1).Lang, Master::LangType::Us);
    EXPECT_TRUE(G::FindI18nMessageById("y").empty());
    EXPECT_THROW(G::FindI18nMessageById("y", true), std::runtime_error);
    EXPECT_EQ(G::ResolveMessage("k"), "k") << "although there is such a message";

    G::UnloadAll();
    // The file system was unmounted above, so dropped records can't be read again. This is a
    // std::logic_error, unlike the std::runtime_error for bad data.
    EXPECT_THROW(G::Records<Master::Character>(), std::logic_error);
}

TEST(MasterData, SurvivesDamagedLists) {
    WithDamagedCopies("C\2xx\3\0\0\0\x08\x96\1\6\0\0\0\x08\7\x1a\2hi"s, 20'000, [](const std::string& text) {
        try {
            for (const auto message : Game::SplitPbList(text)) Master::PinnacleGallery().MergeFrom(message);
        } catch (const std::runtime_error&) {
        }
    });
}
