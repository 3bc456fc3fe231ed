/*
 * Packs are written into a temporary folder, opened again and read, which checks writer and reader
 * against one another. MakePack goes through the writer, while PackImage lays out the bytes by
 * hand, so that a field can be spoilt. ErrorOf turns a refusal into text to compare. Further tests
 * put several file systems behind one union, decode text by its byte order mark and look up where
 * a packed file lies.
 */
#include "content/fs/file_system.h"

#include "content/fs/pack_file_system.h"
#include "content/fs/pack_writer.h"
#include "engine/services/local_file.h"
#include "tests/damage.h"
#include "tests/temp_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>
#include <numeric>

using testing::ElementsAre;

namespace {

std::shared_ptr<const PackFileSystem> MakePack(const std::filesystem::path& path,
                                               const std::map<std::string, std::string>& texts) {
    std::map<std::string, FileBytes> files;
    for (const auto& [name, text] : texts) files.emplace(name, FileBytes(text));
    WritePack(path, files);
    return std::make_shared<const PackFileSystem>(path.string());
}

// One file, with every field of its entry to be spoilt.
struct PackImage {
    std::string head = "VP\1";
    uint32_t count = 1;
    std::string name = "a.txt";
    // The header takes 11 bytes (3 + 4 + 4), the entry 25 besides its name (1 for the name's
    // length, 4 + 4 for position and size, 16 of hash) and the name 5, so "abc" starts at 41 and
    // the image ends at 44.
    uint32_t position = 11 + 25 + 5;
    uint32_t size = 3;

    std::string Bytes() const {
        const auto number = [](uint32_t value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
        return head + number(0) + number(count) + static_cast<char>(name.size()) + name + number(position) +
               number(size) + std::string(16, 'h') + "abc";
    }
};

// Other exceptions, such as std::bad_alloc, pass through and fail the test, so a huge count has to
// be refused before it leads to a huge allocation.
std::string ErrorOf(const std::function<void()>& action) {
    try {
        action();
    } catch (const std::runtime_error& error) {
        return error.what();
    }
    return "no error";
}

}  // namespace

TEST(PackFileSystem, GivesBackWhatWasPacked) {
    const TempFolder folder;
    // 4 + 251 = 255 characters, the longest name whose length fits into one byte.
    const std::string longName = "map/" + std::string(251, 'x');
    const auto path = folder / "packs/sample.vp";
    const auto pack = MakePack(path, {{"static/a.txt", "first"}, {"empty", ""}, {longName, std::string(70'000, 'z')}});

    EXPECT_THAT(pack->GetFiles(), ElementsAre("empty", longName, "static/a.txt"));
    EXPECT_EQ(pack->ReadAllBytes("static/a.txt").Text(), "first");
    EXPECT_EQ(pack->ReadAllBytes(longName).size(), 70'000u);
    // An empty file still converts to true, which sets it apart from a missing one.
    EXPECT_TRUE(pack->ReadAllBytes("empty"));
    EXPECT_EQ(pack->OpenRead("empty")->get(), EOF);
    EXPECT_FALSE(pack->ReadAllBytes("static/A.txt")) << "names are compared exactly";
    EXPECT_EQ(pack->OpenRead("none"), nullptr);

    const auto info = *pack->GetFileInfo("static/a.txt");
    EXPECT_EQ(info.Hash.ToString(), "8b04d5e3775d298e78455efc5ca404d5");
    EXPECT_EQ(ReadFile(info.PackFilePath).substr(info.Position, info.Size), "first");
    EXPECT_EQ(info.Position % 16, 0);
    EXPECT_TRUE(info.IsBlock() && !info.IsFile()) << "one range of a file, but no file of its own";
}

TEST(PackFileSystem, KeepsReadingWhileThePackIsReplaced) {
    const TempFolder folder;
    const auto old = MakePack(folder / "a.vp", {{"a", "old"}});
    MakePack(folder / "a.vp", {{"a", std::string(100, 'n')}});
    EXPECT_EQ(old->ReadAllBytes("a").Text(), "old");
}

TEST(PackFileSystem, OutlivesAPackThatIsShortenedInPlace) {
    const TempFolder folder;
    const auto pack = MakePack(folder / "a.vp", {{"a", std::string(100'000, 'a')}});
    std::ofstream(folder / "a.vp") << "another";
    const auto text = pack->ReadAllBytes("a").Text();
    // The lost bytes read as zero. The 'a' of "another" isn't met, as it lies at offset 0, before
    // the range of the entry.
    EXPECT_EQ(text.back(), '\0');
    EXPECT_EQ(std::ranges::count(text, 'a'), 0);
}

TEST(PackFileSystem, SaysWhatIsWrongAndWhere) {
    // Cases spoil at most one field, save the last: 0x7FFFFFFF is a valid signed number, but twice
    // that overflows. A size of 4 is the nearest miss, as 41 + 4 = 45 passes the end at 44. With
    // "../a" the range is wrong too (41 + 3 = 44 in an image of 43), so names have to be checked
    // before ranges.
    const struct {
        PackImage pack;
        const char* error;
    } cases[] = {
        {{}, "no error"},
        {{.head = "VQ\1"}, "Invalid VP header"},
        {{.head = "VP\2"}, "Invalid version 2"},
        {{.count = 0xFFFFFFFF}, "Invalid file count -1"},
        {{.count = 0x7FFFFFFF}, "Invalid file size"},
        {{.name = "../a"}, "Invalid file name '../a'"},
        {{.name = "a/.."}, "Invalid file name 'a/..'"},
        {{.name = "/etc/a"}, "Invalid file name '/etc/a'"},
        {{.position = 0xFFFFFFFF}, "Invalid range of file 'a.txt'"},
        {{.size = 0xFFFFFFFF}, "Invalid range of file 'a.txt'"},
        {{.size = 4}, "Invalid range of file 'a.txt'"},
        {{.position = 0x7FFFFFFF, .size = 0x7FFFFFFF}, "Invalid range of file 'a.txt'"},
    };
    const TempFolder folder;
    const auto path = folder / "bad.vp";
    for (const auto& c : cases) {
        SCOPED_TRACE(c.error);
        ReplaceFile(path, c.pack.Bytes());
        const auto error = ErrorOf([&] { PackFileSystem{path.string()}; });
        EXPECT_EQ(error, c.error == std::string("no error") ? c.error : c.error + (" in pack '" + path.string() + "'"));
    }
    EXPECT_THAT(ErrorOf([&] { PackFileSystem{(folder / "missing.vp").string()}; }), testing::HasSubstr("missing.vp"));
    EXPECT_THAT(ErrorOf([&] { WritePack(path, {{"../a", FileBytes("x")}}); }), testing::HasSubstr("'../a'"));
}

TEST(PackFileSystem, SurvivesDamagedPacks) {
    const TempFolder folder;
    MakePack(folder / "a.vp", {{"static/a.txt", "first"}, {"b", "second"}, {"map/c", std::string(50, 'c')}});
    int opened = 0;
    WithDamagedCopies(ReadFile(folder / "a.vp"), 20'000, [&](const std::string& bytes) {
        try {
            const PackFileSystem pack{FileBytes(bytes)};
            for (const auto& name : pack.GetFiles()) {
                const auto content = pack.ReadAllBytes(name);
                // The sum reads the whole content, so a range outside the pack would be touched
                // here. At up to 255 a byte, the bound holds for content no longer than the pack.
                EXPECT_LE(std::accumulate(content.begin(), content.end(), 0u), 255 * bytes.size());
            }
            opened++;
        } catch (const std::runtime_error&) {
        }
    });
    EXPECT_GT(opened, 0) << "the damage never left a readable pack";
}

TEST(UnionFileSystem, ServesEachNameFromTheFirstThatHoldsIt) {
    const TempFolder folder;
    ReplaceFile(folder / "files/c", "from the folder");
    const auto first = MakePack(folder / "1.vp", {{"b", "first b"}});
    const auto second = MakePack(folder / "2.vp", {{"a", "second a"}, {"b", "second b"}});
    // Order is rank: "b" of 1.vp hides that of 2.vp, and the listing keeps this order instead of
    // sorting. The folder lists full paths, yet is read by the relative name "c".
    const Game::UnionFileSystem files({first, second, std::make_shared<DirectFileSystem>((folder / "files").string())});

    EXPECT_THAT(files.GetFiles(), ElementsAre("b", "a", (folder / "files/c").string()));
    EXPECT_EQ(files.ReadAllBytes("b").Text(), "first b");
    EXPECT_EQ(files.GetFileInfo("b")->PackFilePath, (folder / "1.vp").string());
    EXPECT_EQ(Game::ReadAllText(files, "a"), "second a");
    EXPECT_EQ(files.ReadAllBytes("c").Text(), "from the folder");
    EXPECT_EQ(files.GetFileInfo("none"), std::nullopt);
    EXPECT_EQ(ErrorOf([&] { files.ReadAllBytes("none"); }), "File none not found.");
    EXPECT_EQ(ErrorOf([&] { files.OpenRead("none"); }), "File none not found.");
}

TEST(DecodeText, FollowsTheByteOrderMark) {
    using namespace std::string_literals;
    // In turn: no mark, UTF-8, UTF-16 little and big endian, UTF-32 little endian. The last mark,
    // FF FE 00 00, begins with that of UTF-16, so the longer one has to be ruled out first. The
    // suffix s keeps the zero bytes in the string.
    const std::string cases[] = {
        "鍵 ok",
        "\xEF\xBB\xBF鍵 ok",
        "\xFF\xFE\x75\x93 \0o\0k\0"s,
        "\xFE\xFF\x93\x75\0 \0o\0k"s,
        "\xFF\xFE\0\0\x75\x93\0\0 \0\0\0o\0\0\0k\0\0\0"s,
    };
    for (const auto& bytes : cases) EXPECT_EQ(DecodeText(bytes), "鍵 ok");
}

TEST(PackFileSystem, TellsWhereAFileLies) {
    const TempFolder folder;
    WritePack(folder / "pack", {{"a", FileBytes("first")}, {"b", FileBytes("second")}});
    const PackFileSystem pack((folder / "pack").string());
    const auto range = pack.GetRange("b").value();
    EXPECT_EQ(ReadFile(range.FilePath).substr(size_t(range.Position), size_t(range.Size)), "second");
    EXPECT_FALSE(pack.GetRange("c"));
    // A pack built from bytes, even mapped ones, has no path to report. Asking for one is a
    // mistake of the caller, hence std::logic_error.
    EXPECT_THROW(PackFileSystem(MapFile(folder / "pack")).GetRange("b"), std::logic_error);
}
