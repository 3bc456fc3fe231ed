// Which bundles the library's archives bring, and what its renderers find then.
#include "content/cache/pkg_resource_manager.h"

#include <gtest/gtest.h>

#include "content/fs/file_system.h"
#include "engine/draw/texture.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "messages/media.h"
#include "tests/temp_folder.h"

namespace {

// A picture of one pixel.
constexpr unsigned char pixel[] = {0x89, 'P',  'N',  'G',  '\r', '\n', 0x1A, '\n', 0,    0,    0,    13,   'I',  'H',
                                   'D',  'R',  0,    0,    0,    1,    0,    0,    0,    1,    8,    0,    0,    0,
                                   0,    0x3A, 0x7E, 0x9B, 0x55, 0,    0,    0,    10,   'I',  'D',  'A',  'T',  0x78,
                                   0x9C, 0x63, 0x60, 0,    0,    0,    2,    0,    1,    0x48, 0xAF, 0xA4, 0x71, 0,
                                   0,    0,    0,    'I',  'E',  'N',  'D',  0xAE, 0x42, 0x60, 0x82};

class PkgResourceManagerTest : public testing::Test {
protected:
    PkgResourceManagerTest() {
        Time::UseVirtualClock(0.05);
        Write("map/fbx_list.txt", "");
        Write("static/xqc_ignore.txt", "stage/ignored.xqc\n");
        Write("map/xqc_dependency.txt", "stage/island=all/one,all/two\nstage/xqcpack_1=all/two\nbroken=all/none\n");
        Write("map/nest_xqc_dependency.txt", "stage/both=stage/island,stage/xqcpack_1\n");
        Write("all/one.ab", WriteBundle({{"Texture", "sea", Data::Map(), Pixel()}}));
        Write("all/two.ab", WriteBundle({{"Texture", "sky", Data::Map(), Pixel()}}));
        RogueFileSystem::Init({std::make_shared<DirectFileSystem>(folder.path.string())});
        Object::Create("Cache")->Add<ResourceCache>();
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
        World::Clear();
        ResourceCache::LocalPathFromFile = nullptr;
        RogueFileSystem::Instance = nullptr;
    }

    static std::string Pixel() { return {reinterpret_cast<const char*>(pixel), sizeof pixel}; }
    void Write(const std::string& file, const std::string& content) const {
        std::filesystem::create_directories((folder / file).parent_path());
        ReplaceFile(folder / file, content);
    }
    void Access(const char* file, bool open) const {
        Msg::FileAccessList list;
        auto& info = list.FileAccesses.emplace_back();
        info.FilePath = file;
        if (open) info.FileAccessMode = Msg::FileAccessList::Types::FileAccessOpen;
        files->ResvMessage(list);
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
        files->SetXqcDependencies();
        ADD_FAILURE() << "no error";
    } catch (const std::runtime_error& error) {
        EXPECT_STREQ(error.what(), "Xqc Dependency Contains Key:`stage/island`");
    }
}

TEST_F(PkgResourceManagerTest, AMissingBundleHoldsNobodyUp) {
    Access("broken.xqc", true);
    EXPECT_EQ(Found("broken.xqc"), "");
    Access("broken.xqc", false);
    Access("stage/island.xqc", true);
    EXPECT_EQ(Found("stage/island.xqc"), "seasky");
}

}  // namespace
