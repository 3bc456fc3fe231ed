// Which bundles the library's archives bring, and what its renderers find then.
#include "content/cache/pkg_resource_manager.h"

#include <gtest/gtest.h>

#include "content/fs/file_system.h"
#include "core/game_setting.h"
#include "engine/draw/texture.h"
#include "engine/objects/template.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "messages/media.h"
#include "tests/caught_log.h"
#include "tests/temp_folder.h"

namespace {

// A picture of one pixel.
constexpr unsigned char pixel[] = {0x89, 'P',  'N',  'G',  '\r', '\n', 0x1A, '\n', 0,    0,    0,    13,   'I',  'H',
                                   'D',  'R',  0,    0,    0,    1,    0,    0,    0,    1,    8,    0,    0,    0,
                                   0,    0x3A, 0x7E, 0x9B, 0x55, 0,    0,    0,    10,   'I',  'D',  'A',  'T',  0x78,
                                   0x9C, 0x63, 0x60, 0,    0,    0,    2,    0,    1,    0x48, 0xAF, 0xA4, 0x71, 0,
                                   0,    0,    0,    'I',  'E',  'N',  'D',  0xAE, 0x42, 0x60, 0x82};

// One temporary folder serves as the file system for the lists and, through LocalPathFromFile, as
// the source of the bundles. The lists have to be written before the Set calls read them.
// xqc_dependency.txt maps an archive to bundles, nest_xqc_dependency.txt maps one to other
// archives. "all/one" holds the picture "sea" and "all/two" holds "sky", so the pictures found
// tell which bundles are there.
class PkgResourceManagerTest : public testing::Test {
protected:
    PkgResourceManagerTest() {
        Time::UseVirtualClock(0.05);
        Write("map/fbx_list.txt", "");
        Write("static/xqc_ignore.txt", "stage/ignored.xqc\n");
        Write("map/xqc_dependency.txt",
              "stage/island=all/one,all/two\nstage/xqcpack_1=all/two\nbroken=all/none,all/two\n");
        Write("map/nest_xqc_dependency.txt", "stage/both=stage/island,stage/xqcpack_1\n");
        Write("all/one.ab", WriteBundle({{"Texture", "sea", Data::Map(), Pixel()}}));
        Write("all/two.ab", WriteBundle({{"Texture", "sky", Data::Map(), Pixel()}}));
        RogueFileSystem::Init({std::make_shared<DirectFileSystem>(folder.path.string())});
        Object::Create("Cache")->Add<ResourceCache>();
        // Throws for a file that doesn't exist, which is how a missing bundle fails to load. Names
        // arrive with their ending, as in "all/none.ab".
        ResourceCache::LocalPathFromFile = [this](const std::string& file) -> ResourceCache::FileInfo {
            if (!std::filesystem::exists(folder / file)) throw std::runtime_error("no file " + file);
            return {folder / file};
        };
        files = Object::Create("Files")->Add<PkgResourceManager>();
        files->SetXqcDependencies();
        files->SetXqcIgnore();
        files->SetFbxList();
    }
    ~PkgResourceManagerTest() override {
        // Objects go first, while the hook and the file system they may use still stand. The hook
        // captures this, so it has to be cleared before the fixture is gone.
        World::Clear();
        ResourceCache::LocalPathFromFile = nullptr;
        RogueFileSystem::Instance = nullptr;
    }

    // The size is passed because the picture contains zero bytes, at which a C string would end.
    static std::string Pixel() { return {reinterpret_cast<const char*>(pixel), sizeof pixel}; }
    void Write(const std::string& file, const std::string& content) const {
        std::filesystem::create_directories((folder / file).parent_path());
        ReplaceFile(folder / file, content);
    }
    // Without open the mode keeps its default, which closes the archive. The frames run here, so
    // callers see the outcome at once.
    void Access(const char* file, bool open) const {
        Msg::FileAccessList list;
        auto& info = list.FileAccesses.emplace_back();
        info.FilePath = file;
        if (open) info.FileAccessMode = Msg::FileAccessList::Types::FileAccessOpen;
        files->ResvMessage(list);
        Load();
    }
    // Loading needs frames to finish; until they run, a new entry has the status Loading.
    static void Load() {
        for (int i = 0; i < 4; ++i) World::Frame();
    }
    // Which of its pictures there are.
    std::string Found(const char* archive) const {
        std::string names;
        for (const char* name : {"sea", "sky"}) {
            if (files->GetTexture(archive, std::string(name) + ".tga")) names += name;
        }
        return names;
    }

    const TempFolder folder;
    Ref<PkgResourceManager> files;
};

TEST_F(PkgResourceManagerTest, AnOpenArchiveHasItsPictures) {
    EXPECT_EQ(Found("stage/island.xqc"), "");
    Access("stage/island.xqc", true);
    EXPECT_EQ(Found("stage/ISLAND.xqc"), "seasky");
    Access("stage/island.xqc", false);
    EXPECT_EQ(Found("stage/island.xqc"), "");

    Access("stage/both.xqc", true);  // stands for two archives, of which the second finds its bundle held already
    EXPECT_EQ(Found("stage/island.xqc"), "seasky");
    Access("stage/both.xqc", false);

    Access("stage/xqcpack_1.xqc", true);
    // No archive sky.xqc is open: the picture comes from stage/xqcpack_1, the one archive open at
    // this point.
    EXPECT_TRUE(files->GetTexture("sky.xqc", "sky"));
    Access("stage/ignored.xqc", true);
    Access("stage/unknown.xqc", true);
    Access("stories/people.txt", true);

    EXPECT_EQ(files->GetTexture("", "Polygon"), files->DummySpriteTexture);
    EXPECT_EQ(files->GetTexture("", "Mask"), files->DummyTextTexture);
    EXPECT_FALSE(files->GetTexture("", "Sea"));
    EXPECT_FALSE(files->GetModel("island.fbx"));
}

TEST_F(PkgResourceManagerTest, RefusesListsThatContradictThemselves) {
    try {
        // The constructor has read the same list already, so its first key is met a second time.
        files->SetXqcDependencies();
        ADD_FAILURE() << "no error";
    } catch (const std::runtime_error& error) {
        EXPECT_STREQ(error.what(), "Xqc Dependency Contains Key:`stage/island`");
    }
}

TEST_F(PkgResourceManagerTest, AMissingBundleCostsItsOwnPictures) {
    CaughtLog log;
    // Of the two bundles this archive needs, all/none doesn't exist. Its failure is logged and
    // doesn't hold back all/two, which a later archive can still use after this one is closed.
    Access("broken.xqc", true);
    EXPECT_EQ(Found("broken.xqc"), "sky");
    EXPECT_EQ(log.Take(), CaughtLog::Lines{"error: unhandled rejection: no file all/none.ab"});
    Access("broken.xqc", false);
    Access("stage/island.xqc", true);
    EXPECT_EQ(Found("stage/island.xqc"), "seasky");
}

// harbour.ab holds a template, a texture and a PkgObjectData whose list fixes the index of the
// contents: 0 is the boat, 1 the flag. The constructor adds the file at address 0xa0 with number
// 7, but it is still loading when a test begins, so tests that need it ready call Load first.
class AddressTableTest : public PkgResourceManagerTest {
protected:
    using Status = PkgResourceManager::AddressStatus;

    AddressTableTest() {
        const Data tree = Data::Map{{"objects", Data::List{Data::Map{{"Name", "Boat"}}}}};
        const Data::List contents{Data::Map{{"Tag", "hull"}, {"Obj", "Template boat"}},
                                  Data::Map{{"Tag", "flag"}, {"Obj", "Texture flag"}}};
        Write("harbour.ab", WriteBundle({{"Template", "boat", {}, ToBytes(tree)},
                                         {"Texture", "flag", Data::Map(), Pixel()},
                                         {"PkgObjectData", "harbour", Data::Map{{"pkgObjectList", contents}}, ""}}));
        files->AddFile(0xa0, 7, "archive:Harbour.pak");
    }
    template <class Call>
    static std::string ErrorOf(Call call) {
        try {
            call();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    }

    CaughtLog log;
    const std::string harbour = "File(addr=a0, file=archive:Harbour.pak, fno=7)";
};

TEST_F(AddressTableTest, APackGivesItsContentsOnceItIsReady) {
    EXPECT_EQ(ErrorOf([&] { files->AddPackedContent(0xb0, 0xa0, 1); }),
              "Invalid address status, expected Ready but Loading for " + harbour);
    Load();
    files->AddPackedContent(0xb0, 0xa0, 1);
    EXPECT_EQ(files->FindByAddress(0xb0, true)->ToString(), "Pack(addr=b0, idx=1, name=flag) in " + harbour);
    EXPECT_EQ(files->LoadAsset<Texture>(0xb0).Value->Name, "flag");
    EXPECT_EQ(files->LoadAsset<Template>(0xa0, 0).Value->Name, "boat");
    EXPECT_EQ(files->GetAddressInfoList(), CaughtLog::Lines{"7 archive:Harbour.pak"});
    EXPECT_EQ(log.Take(), CaughtLog::Lines());

    // 0 exists but is a template, 2 is one past the end and -2 lies below the range. LoadAsset
    // answers these with an empty value and a logged error, whereas AddPackedContent throws for 2.
    for (const int index : {0, 2, -2}) {
        EXPECT_FALSE(files->LoadAsset<Texture>(0xa0, index).Value);
        EXPECT_EQ(log.Take(), CaughtLog::Lines{fmt::format("error: LoadAsset idx {} in {} not found", index, harbour)});
    }
    EXPECT_THROW(files->AddPackedContent(0xc0, 0xa0, 2), std::out_of_range);
    EXPECT_TRUE(ErrorOf([&] { files->AddPackedContent(0xc0, 0xb0, 0); }).starts_with("Not a pack file, target=Pack("));
    EXPECT_EQ(ErrorOf([&] { files->FindByAddress(0xc0, true); }), "AddressInfo not found, addr=c0");
}

TEST_F(AddressTableTest, ABundleStaysWhileAnEntryOrAnAssetNeedsIt) {
    Load();
    const auto bundle = files->FindByFileNo(7)->Resource;
    files->AddPackedContent(0xb0, 0xa0, 1);
    // An optional, so that the asset can be dropped before the test ends. Once both addresses are
    // removed it is the last to hold the bundle, with a count of 1, and reset brings that to 0.
    // The local pointer bundle isn't counted.
    std::optional flag = files->LoadAsset<Texture>(0xb0);
    files->RemoveAddress(0xa0);
    files->RemoveAddress(0xb0);
    EXPECT_FALSE(files->FindByFileNo(7));
    EXPECT_EQ(bundle->RefCount, 1);
    flag.reset();
    EXPECT_EQ(bundle->RefCount, 0);
    files->RemoveAddress(0xa0);
    EXPECT_EQ(log.Take(), CaughtLog::Lines{"error: Address already removed, addr=a0"});
}

TEST_F(AddressTableTest, ANewEntryReplacesThoseWithItsAddressOrNumber) {
    const auto first = files->FindByFileNo(7);
    const auto bundle = first->Resource;
    // The same address with another number releases the entry of 7 and logs an error. The next
    // call meets number 8 under another address, which also replaces the entry but logs a warning.
    // One entry is left.
    files->AddFile(0xa0, 8, "all/one.tga");  // while the first still loads
    files->AddFile(0xa1, 8, "all/two.png");
    Load();
    EXPECT_EQ(log.Take(),
              (CaughtLog::Lines{"error: Address already registerd, old=" + harbour,
                                "warning: Address already registerd, old=File(addr=a0, file=all/one.tga, fno=8)"}));
    EXPECT_EQ(first->Status, Status::Released);
    EXPECT_EQ(bundle->RefCount, 0);
    EXPECT_EQ(files->GetAddressInfoList(), CaughtLog::Lines{"8 all/two.png"});
    EXPECT_EQ(files->LoadAsset<Texture>(0xa1).Value->Name, "sky");
}

TEST_F(AddressTableTest, NamesTheBundleAfterTheFile) {
    GameSetting::TextLang = Master::LangType::Us;
    // An empty file will do, as its presence alone makes cutin_ico_1 resolve to the "@2x" bundle.
    // cutin_ico_2 has no such file and keeps its plain name.
    Write("Android/cutin_ico_1@2x.ab", "");
    const struct {
        const char *file, *bundle;
    } cases[] = {
        {"data/ch/Sign.gmo", "data/us/sign"},
        {"cutin_ico_1.tga", "cutin_ico_1@2x"},
        {"cutin_ico_2.tga", "cutin_ico_2"},
        {"data/Font.pak", ""},
    };
    for (const auto& c : cases) {
        // Names are tested here, not contents, so a failed load is swallowed.
        files->AddFile(1, 1, c.file).Catch(nullptr, [](std::exception_ptr) {});
        const auto info = files->FindByFileNo(1);
        EXPECT_EQ(info->Resource ? info->Resource->Name : "", c.bundle);
        // No frame has run since AddFile, so an entry with a bundle can't be ready yet, while one
        // without has nothing to wait for.
        EXPECT_EQ(info->Status == Status::Ready, !info->Resource) << c.file;
        files->RemoveAddress(1);
    }
}

}  // namespace
