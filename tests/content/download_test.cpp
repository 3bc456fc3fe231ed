// Content comes from a real server on the loopback address: whole, cut, damaged, or not at all.
#include "boot/download_dialog.h"

#include "boot/initialize_download_panel.h"
#include "content/cfs/downloader.h"
#include "content/cfs/store_writer.h"
#include "content/fs/pack_writer.h"
#include "core/game_setting.h"
#include "engine/services/http.h"
#include "engine/services/jobs.h"
#include "engine/services/paths.h"
#include "engine/ui/slider.h"
#include "tests/http_server.h"
#include "tests/temp_folder.h"
#include "tests/ui/popup_template.h"

namespace fs = std::filesystem;

namespace {

using Files = std::map<std::string, FileBytes>;

// Runs a routine and remembers its error.
class Tester : public Component {
public:
    std::string Error;
    RoutineHandle Running;

    void Begin(Routine routine) { Running = StartRoutine(Guard(std::move(routine))); }

private:
    // Passes the error on as text, because an exception that left the routine would be out of the
    // test's reach. The old error is cleared first, so one Tester can run many routines.
    Routine Guard(Routine routine) {
        Error.clear();
        try {
            co_await std::move(routine);
        } catch (const std::exception& error) {
            Error = error.what();
        }
    }
};
DESCRIBE(Tester) { c.Base<Component>(); }

// Publishes a store in one temporary folder, serves it over HTTP and downloads it into another,
// the player's. The server can be told to cut, damage or refuse its answers, and isOnline stands
// in for the check of the network.
class DownloadTest : public UiFixture {
protected:
    DownloadTest() {
        Paths::SetPersistent(player.path);
        GameSetting::CfsUrl = server.Url();
        GameSetting::CfsTag = "winter";
        GameSetting::TextLang = Master::LangType::Us;
        ResourceCache::OverridePlatformDir = "Android";
        // The function refers to this fixture, so the destructor has to put the former one back.
        IsReachable = [this](const std::string&) { return isOnline; };
    }
    ~DownloadTest() override {
        IsReachable = reachable;
        Cfs::Downloader::Interrupt = false;
    }

    // The error, if there was one.
    std::string Finish(Routine routine) {
        tester.Begin(std::move(routine));
        // The limit keeps a download that hangs from hanging the test too.
        for (int i = 0; i < 2000 && tester.Running.IsRunning(); i++) World::Frame();
        EXPECT_FALSE(tester.Running.IsRunning()) << "it never ends";
        return tester.Error;
    }

    void Publish(const Files& files) { WriteStore(site.path, "tag", files); }
    std::string Update() {
        // A new downloader each time, as after a restart of the program. What lies in the store
        // folder is all that it inherits.
        downloader = std::make_shared<Cfs::CfsDownloader>(
            Cfs::CfsDownloader::DownloadParam{.LocalRoot = store, .Tag = "tag", .BaseUrl = server.Url()});
        return Finish(downloader->Run([this](int current, int total, float part, int size, int totalSize) {
            progress = fmt::format("{}/{} {} {}/{}", current, total, part, size, totalSize);
        }));
    }
    std::string Content(const std::string& name) { return std::string(downloader->Cfs()->GetBytes(name).Text()); }
    // Counts requests since the log was last read: Asked hands the log over and begins a new one.
    // A bare call to it below throws away what came before.
    size_t AskedFor(const std::string& part) {
        size_t count = 0;
        for (const auto& line : server.Asked()) count += line.find(part) != line.npos;
        return count;
    }

    const TempFolder site, player;
    // The folders are declared first, as this path and the server are built from them.
    const fs::path store = player / "store";
    HttpServer server{site.path};
    bool isOnline = true;
    std::shared_ptr<Cfs::CfsDownloader> downloader;
    std::string progress;
    Tester& tester = *Object::Create("Tester")->Add<Tester>();

private:
    // Initialised before the body of the constructor runs, so it still holds the function that is
    // replaced there.
    const std::function<bool(const std::string&)> reachable = IsReachable;
};

// Large enough to arrive in many pieces, so it can be cut in the middle.
const std::string big(3'000'000, 'b');

}  // namespace

TEST_F(DownloadTest, FetchesOnlyWhatIsNew) {
    Publish({{"a", FileBytes("one")}, {"b", FileBytes(big)}, {"empty", FileBytes("")}});
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(Content("a"), "one");
    EXPECT_EQ(Content("b"), big);
    EXPECT_EQ(progress, "2/2 1 2/2");
    EXPECT_EQ(downloader->Size(), 2);
    // The empty file needs no request: its content is known without one, and the progress above
    // counts two files as well.
    EXPECT_EQ(server.Asked().size(), 4u) << "tag, index and two files";

    EXPECT_EQ(Update(), "");
    // The tag still leads to the index that is already here, so nothing else is asked for.
    EXPECT_EQ(server.Asked(), Lines{"tag/tag"});

    Publish({{"a", FileBytes("two")}, {"b", FileBytes(big)}});
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(Content("a"), "two");
    // Tag, new index and "a". The content of "b" kept its hash, so its file is used again.
    EXPECT_EQ(server.Asked().size(), 3u);

    server.Vanish();
    // The first round believes in a network and finds no server, the second knows that there is
    // none. Both go on with the content they have.
    for (const bool online : {true, false}) {
        isOnline = online;
        EXPECT_EQ(Update(), "");
        EXPECT_EQ(Content("a"), "two");
    }
}

TEST_F(DownloadTest, AShippedCopyOfTheServerIsReadAndNeverChanged) {
    Publish({{"ui/lamp", FileBytes("lit")}});
    // The second tag was never published. Reading the index passes over it and still succeeds.
    const auto shipped = std::make_shared<Cfs::Cfs>(site.path, std::vector<std::string>{"tag/tag", "tag/other"});
    EXPECT_EQ(Finish(Cfs::Downloader::DownloadIndex(shipped)), "");
    EXPECT_THROW(shipped->writeFile(Cfs::Md5("new").ToString(), "new"), std::logic_error);
    EXPECT_THROW(shipped->Check(true), std::logic_error);
    // On a shipped store this deletes nothing, as the next line shows.
    shipped->ClearCache();
    EXPECT_EQ(shipped->GetString("ui/lamp"), "lit");
    EXPECT_EQ(shipped->UrlFromFile("ui/lamp"), "file://" + shipped->LocalPathFromFile("ui/lamp").string());

    fs::remove(shipped->LocalPathFromFile("ui/lamp"));
    // Asking for the lost file is no error, but nothing is fetched either: a shipped store has no
    // place to download from.
    EXPECT_EQ(Finish(Cfs::Downloader::Download(shipped, {shipped->Bucket.Files.at("ui/lamp")}, nullptr)), "");
    EXPECT_FALSE(shipped->Exists("ui/lamp"));

    // A tag is a path below the root of the store, and one that climbs out of it is refused by
    // name.
    const auto leaving = std::make_shared<Cfs::Cfs>(site / "data", std::vector<std::string>{"../tag/tag"});
    EXPECT_EQ(Finish(Cfs::Downloader::DownloadIndex(leaving)), "../tag/tag lies outside the shipped content");
}

TEST_F(DownloadTest, DeletingAPackageFollowsNoLink) {
    const PackDownloadHelper package(PackDownloadHelper::PackageType::AdditionalUs);
    EXPECT_FALSE(package.IsDownloaded());
    // The folder with the pack and the mark that it is finished together make it count as
    // downloaded.
    ReplaceFile(player / "additionalus-qav/pack", "");
    ReplaceFile(player / "additionalus-qav.finish", "");
    ReplaceFile(site / "foreign", "");
    // The link leads to a folder with a file that isn't the package's. Deleting must remove the
    // link alone and leave that file.
    fs::create_directory_symlink(site.path, player / "additionalus-qav/link");
    EXPECT_TRUE(package.IsDownloaded());

    package.DeletePack();
    package.DeletePack();
    for (const char* name : {"additionalus-qav", "additionalus-qav.finish", "additionalus-qav.version"})
        EXPECT_FALSE(fs::exists(player / name)) << name;
    EXPECT_TRUE(fs::exists(site / "foreign"));
}

TEST_F(DownloadTest, GoesOnWhereItWasCutOff) {
    Publish({{"b", FileBytes(big)}});
    // Limits the cuts below to requests for content, so the tag always arrives whole.
    server.Only = "data/";
    EXPECT_EQ(Update(), "");  // the index
    fs::remove(downloader->Cfs()->LocalPathFromFile("b"));
    server.Asked();

    // The answer ends after a million of three million bytes. The downloader must ask for the rest
    // from that byte on, within the same update.
    server.CutAfter = 1'000'000;
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(Content("b"), big);
    EXPECT_EQ(AskedFor(" from 1000000"), 1u);

    // The program ended after the last byte came and before the file was in its place.
    const auto path = downloader->Cfs()->LocalPathFromFile("b");
    // The partial file is in fact complete. It has to be recognised by its content and moved into
    // place without a request.
    fs::rename(path, path.string() + ".download");
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(AskedFor("data/"), 0u);
    EXPECT_EQ(Content("b"), big);
}

TEST_F(DownloadTest, RefusesDamagedFiles) {
    Publish({{"b", FileBytes(big)}});
    EXPECT_EQ(Update(), "");
    const auto path = downloader->Cfs()->LocalPathFromFile("b");
    fs::remove(path);

    // One spoilt answer is made good by another try, and the update reports nothing.
    server.Damaged = 1;
    server.Only = "data/";
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(Content("b"), big);

    fs::remove(path);
    // More spoilt answers than the downloader has tries, so it gives up. The damaged bytes must
    // not be left under the final name, where they would pass for the file.
    server.Damaged = 1000;
    EXPECT_EQ(Update(), "b can't be downloaded: it arrived damaged");
    EXPECT_FALSE(fs::exists(path));

    // With an empty store the index is needed again. It lies under "data/" too, so it is the first
    // to arrive damaged.
    fs::remove_all(store);
    EXPECT_NE(Update().find("arrived damaged"), std::string::npos) << "the index";
    // The tag is kept only once its index is sound, or the next start would trust a tag that leads
    // to nothing.
    EXPECT_FALSE(fs::exists(store / "tag"));
    server.Damaged = 0;
    EXPECT_EQ(Update(), "");
}

TEST_F(DownloadTest, NamesWhatFailsAndGoesOnWithTheNextTry) {
    Publish({{"a", FileBytes("one")}, {"b", FileBytes(big)}});
    server.Vanish();
    EXPECT_NE(Update().find("/tag/tag: "), std::string::npos);
    server.Return();
    ASSERT_EQ(Update(), "");
    const auto path = downloader->Cfs()->LocalPathFromFile("b"), partial = fs::path(path.string() + ".download");
    fs::remove(path);

    // The server keeps a file in a folder named after the first two digits of its hash, and the
    // rest is its name. Moving it away makes that one file answer 404.
    const auto source = site.path / "data" / path.filename().string().substr(0, 2) / path.filename().string().substr(2);
    fs::rename(source, site / "hidden");
    EXPECT_EQ(Update(), "b can't be downloaded: the server answered 404");
    fs::rename(site / "hidden", source);

    // Writing to this Linux device always fails for lack of space. As a link in place of the
    // partial file, it plays a full disk.
    fs::create_symlink("/dev/full", partial);
    EXPECT_EQ(Update(), "cannot write " + partial.string() + ": No space left on device");
    fs::remove(partial);
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(Content("b"), big);
}

// A hotel's log-in page, say, is no tag.
TEST_F(DownloadTest, KeepsNoTagThatLeadsNowhere) {
    ReplaceFile(site / "tag/tag", "<html>\nwelcome\n</html>");
    EXPECT_NE(Update(), "");
    EXPECT_FALSE(fs::exists(store / "tag"));
    ReplaceFile(site / "pointer", "../../../../etc/passwd___________\n");
    // A tag can hold the name of another file, which is then read in its place. Here that file has
    // no hash in it either.
    ReplaceFile(site / "tag/tag", "pointer");
    EXPECT_EQ(Update(), "Invalid hash length");

    Publish({{"a", FileBytes("one")}});
    fs::rename(site / "tag/tag", site / "pointer");
    // The same detour with a sound target. Spaces and empty lines around the name don't matter.
    ReplaceFile(site / "tag/tag", " \r\npointer\r\n");
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(Content("a"), "one");
}

// ---- the start

namespace {

// Adds what the panel needs at the first start: templates for its dialogs, and two published
// stores, one of packs and one of single files. Both names begin with the tag "winter" from the
// settings.
class FirstStartTest : public DownloadTest {
protected:
    FirstStartTest() {
        AddTemplate<Popup>(BuildPopup);
        AddTemplate<Popup>(BuildPopup, "PopupLarge");
        AddTemplate<DownloadDialog>([](DownloadDialog& dialog) {
            dialog.MessageText = &Make<Text>("Message", dialog.GetObject());
            dialog.ProgressText = &Make<Text>("Progress", dialog.GetObject());
            dialog.ProgressText->GetObject().Add<CanvasGroup>();
            dialog.DownloadSizeText = &Make<Text>("Size", dialog.GetObject());
            dialog.Playable = dialog.GetObject().Add<UIPlayable>();
            dialog.DownloadSlider = &Make<Slider>("Slider", dialog.GetObject());
        });
        panel.ProgressPanel = Object::Create("ProgressPanel");
        for (const std::string name : {"common-qav-all", "common-qav-zrj7_data", "android-qav-all", "android-qav-jp",
                                       "android-qav-zh", "android-qav-us"}) {
            // Each pack holds a file named after itself, which shows later whether it was mounted,
            // and a copy of old.ab that the single files needn't bring again.
            WritePack(site / "pack", {{"static/all/" + name, FileBytes(name)}, {"Android/old.ab", FileBytes("old")}});
            packs[name + ".vp"] = FileBytes(ReadFile(site / "pack"));
        }
        // The scratch file still holds the last pack of the loop, so this name gets the same bytes
        // as the American one. Two entries of the index then share one hash.
        packs["android-qav-all.vp"] = FileBytes(ReadFile(site / "pack"));
        WriteStore(site.path, "winter-initialpack", packs);
        WriteStore(site.path, "winter-qav-android",
                   {{"Android/old.ab", FileBytes("old")},
                    {"Android/new.ab", FileBytes("new")},
                    {"Android/jp/sound/voice.ab", FileBytes("voice")},
                    {"static/all/picture", FileBytes("picture")}});
    }

    static Ref<Popup> Asked() { return ScreenLocker::Instance->GetObject().GetInChildren<Popup>(); }
    // Runs frames until a popup is open and gives its message, or nothing after 500 frames.
    static std::string Question() {
        for (int i = 0; i < 500 && !Asked(); i++) World::Frame();
        return Asked() ? Asked()->MessageObj->Content : "";
    }
    // Needs an open popup, so a call to Question or a check of Asked comes first. The frames
    // before the click let it open, those after it let the panel react.
    static void Agree() {
        const auto popup = Asked();
        Frames(2);
        popup->YesButton->OnClick.Raise();
        Frames(2);
    }
    static std::string Mounted(const std::string& name) { return Game::ReadAllText(*RogueFileSystem::Instance, name); }

    Files packs;
    InitializeDownloadPanel& panel = *Object::Create("Panel")->Add<InitializeDownloadPanel>();
};

}  // namespace

TEST_F(FirstStartTest, AsksDownloadsAndMounts) {
    isOnline = false;
    // Begun without waiting, as the routine stops at each question until the test answers it.
    tester.Begin(panel.DownloadInitialPack());
    EXPECT_TRUE(Question().starts_with("A connection error has occurred."));
    EXPECT_FALSE(panel.ProgressPanel->IsActive());
    EXPECT_TRUE(DownloadDialog::Opend);
    Agree();
    EXPECT_TRUE(Question().starts_with("A connection error has occurred.")) << "still offline";
    isOnline = true;
    Agree();
    EXPECT_TRUE(Question().ends_with("(0MB)"));
    // The first packs can't be declined, so there is only a button to agree.
    EXPECT_FALSE(Asked()->NoButton->GetObject().IsActive());

    // The connection is lost in the middle of a pack, and comes back.
    server.Only = "data/";
    // Twenty bytes are less than a pack, so the answer breaks off in the middle of one.
    server.CutAfter = 20;
    Agree();
    isOnline = false;
    EXPECT_EQ(Question(), "Failed to connect\nto download server.");
    server.Asked();
    // A whole minute on the virtual clock without a single request: trying again is up to the
    // player.
    Pass(60);
    EXPECT_EQ(server.Asked(), Lines{}) << "the download rests";
    Agree();
    Pass(1.25f);
    // Agreeing while still offline just brings the question back.
    EXPECT_TRUE(Asked()) << "still offline";
    isOnline = true;
    Agree();
    for (int i = 0; i < 500 && tester.Running.IsRunning(); i++) World::Frame();
    ASSERT_FALSE(tester.Running.IsRunning());
    EXPECT_EQ(tester.Error, "");
    // The bytes from before the break are kept, and the download goes on at byte 20.
    EXPECT_EQ(AskedFor(" from 20"), 1u);
    EXPECT_TRUE(panel.ProgressPanel->IsActive());
    EXPECT_EQ(ScreenLocker::Instance->ModelCount(), 0);
    EXPECT_EQ(Mounted("static/all/common-qav-all"), "common-qav-all");

    // Of all else only what the packs lack.
    EXPECT_EQ(Finish(panel.DownloadCfs()), "");
    EXPECT_EQ(Mounted("Android/new.ab"), "new");
    EXPECT_EQ(Mounted("Android/old.ab"), "old");
    // Published, but not for this player: the Japanese voices and the shared picture are left out
    // here.
    EXPECT_FALSE(RogueFileSystem::Instance->Exists("Android/jp/sound/voice.ab"));
    EXPECT_FALSE(RogueFileSystem::Instance->Exists("static/all/picture"));
    EXPECT_FALSE(DownloadDialog::Opend);

    // The next start asks nothing and works without a server; a new version begins anew.
    server.Vanish();
    isOnline = false;
    // Both steps in one go, and the joined errors must be empty.
    EXPECT_EQ(Finish(panel.DownloadInitialPack()) + Finish(panel.DownloadCfs()), "");
    EXPECT_EQ(Mounted("Android/new.ab"), "new");
    const PackDownloadHelper package(PackDownloadHelper::PackageType::Initialpack);
    EXPECT_TRUE(package.IsDownloaded());
    // The version is a static number, so it is lowered again afterwards for the sake of other
    // tests.
    PackDownloadHelper::InitialPackVersion++;
    EXPECT_FALSE(package.IsDownloaded());
    PackDownloadHelper::InitialPackVersion--;
    EXPECT_FALSE(fs::exists(player / "initialpack-qav"));
}

TEST_F(FirstStartTest, ClosesTheDialogWhenTheDownloadFails) {
    tester.Begin(panel.DownloadInitialPack());
    Question();
    // The server goes away between question and answer, while the network still counts as
    // reachable. So the download fails with an error and doesn't ask about the connection.
    server.Vanish();
    Agree();
    for (int i = 0; i < 500 && tester.Running.IsRunning(); i++) World::Frame();
    EXPECT_TRUE(tester.Error.starts_with("android-qav-all.vp can't be downloaded: ")) << tester.Error;
    // A lock left behind would block the screen for good after the error.
    EXPECT_EQ(ScreenLocker::Instance->ModelCount(), 0);

    server.Return();
    // The same panel is used again, so the failed run may leave no state behind that hinders the
    // second.
    tester.Begin(panel.DownloadInitialPack());
    Question();
    Agree();
    for (int i = 0; i < 500 && tester.Running.IsRunning(); i++) World::Frame();
    EXPECT_EQ(tester.Error, "");
    EXPECT_EQ(Mounted("static/all/common-qav-all"), "common-qav-all");
}
