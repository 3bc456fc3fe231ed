/*
 * Sets up the services that the rest of the game relies on. ResolveConfig reads the settings, fits
 * the window and gives the asset cache its two lookups, one for where a file lies and one for
 * extra bundles it needs. ResolveConfigCoroutine then settles which content tag to use. The rest
 * handles the back key, the window grid for trials and the address left for the next start.
 */
#include "boot/dependency_resolver.h"

#include "content/fs/file_system.h"
#include "core/cam_scaler.h"
#include "core/configure.h"
#include "core/game_setting.h"
#include "core/native_window.h"
#include "core/util/text.h"
#include "engine/draw/screen.h"
#include "engine/objects/time.h"
#include "engine/services/http.h"
#include "engine/services/preferences.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/screen_locker.h"

DESCRIBE(CommandLineParser) { c.Static("WindowPos", &CommandLineParser::WindowPos); }

void DependencyResolver::ResolveConfig() {
    Configure::UserConfigFilename = "ConfigQav.txt";
    Configure::Init();
    CommandLineParser::Process();
    // Comes after the command line, which may have changed the window's size.
    CamScaler::Instance->ResetAspect();
    ResourceCache::Init();
    ResourceCache::LocalPathFromFile = LocalPathFromFile;
    ResourceCache::GetAdditionalDependency = GetAdditionalDependency;
    Time::SetTargetFrameRate(60);
    ScreenLocker::PushBackKeyHandler(BackKeyHandler);
}

Routine DependencyResolver::ResolveConfigCoroutine() {
    // A stored tag wins over everything else. Next comes the list of fixed builds, if downloads
    // are on and the build is known, and last "qav-master". A failed download of the list is
    // logged and also ends there.
    GameSetting::CfsTag = Preferences::Text("CfsTag.2", GameSetting::CfsTag);
    if (!GameSetting::CfsTag.empty()) co_return;
    if (GameSetting::EnableDownload && !GameSetting::CommitId.empty()) {
        const HttpRequest list({.Url = GameSetting::CfsUrl + "res/qav-cfs-fixed.txt"});
        co_await list;
        if (!list.Error().empty()) {
            Log::Error("Can't download qav-cfs-fixed.txt, err={}", list.Error());
        } else if (!list.Text().empty()) {
            GameSetting::CfsTag = FixedTag(list.Text(), GameSetting::CommitId);
        }
    }
    if (GameSetting::CfsTag.empty()) GameSetting::CfsTag = "qav-master";
}

// Some builds keep to one version of the content: lines of a build and its tag. Empty when the build has none.
std::string DependencyResolver::FixedTag(std::string_view list, std::string_view commit) {
    std::string tag;
    for (const auto line : Split(Trim(list), "\n")) {
        const auto words = Split(Trim(line), " ");
        if (words.size() < 2) {
            Log::Error("qav-cfs-fixed.txt: expected a build and a tag, found \"{}\"", line);
            return "";
        }
        // The first match counts, but the loop reads on: a line with fewer than two words, even
        // after the match, makes the whole list void. For the build "ab12" the line "ab12 tag-3"
        // gives "tag-3".
        if (tag.empty() && words[0] == commit) tag = words[1];
    }
    return tag;
}

ResourceCache::FileInfo DependencyResolver::LocalPathFromFile(const std::string& file) {
    const std::string path = ResourceCache::PlatformDir() + "/" + file;
    const auto found = RogueFileSystem::Instance ? RogueFileSystem::Instance->GetFileInfo(path) : std::nullopt;
    // Thrown for an unknown file and also when there is no file system yet. What is found is a
    // stretch inside a pack, so position and size go along with the path.
    if (!found) throw std::runtime_error("file " + file + " not found");
    return {found->PackFilePath, size_t(found->Position), size_t(found->Size)};
}

// The models of backgrounds have their lettering in a bundle of its own for every language but Japanese.
std::vector<std::string> DependencyResolver::GetAdditionalDependency(const std::string& file) {
    if (GameSetting::Lang == Master::LangType::Ja || file.find("/modelbg/") == file.npos) return {};
    const std::string name = ResourceCache::AssetName(file);
    // The number is the fourth to sixth character of the name: "abc012" gives 12, and in the Us
    // language the bundle bg_012 below "us". Shorter names, or ones without a number there, need
    // nothing extra.
    const auto number = name.size() >= 6 ? ParseNumber<int>(name.substr(3, 3)) : std::nullopt;
    if (!number) return {};
    const char* language = GameSetting::Lang == Master::LangType::Us ? "us" : "zn";
    return {fmt::format("qav/data/{}/bgtexture/bg_{:03}", language, *number)};
}

void DependencyResolver::BackKeyHandler() {
    if (Browser::ExistModal("")) return;  // the modal answers to the key itself, and the page below it stays
    // The in-game browser goes before the page history. On the first page, with nothing to go back
    // to, the key does nothing.
    if (AppBrowser::Instance->IsBackButton()) {
        AppBrowser::Instance->OnBackButtonClick();
    } else if (Browser::Instance->GetHistory().size() > 1) {
        Browser::Back();
    }
}

void CommandLineParser::Process() {
    constexpr int width = 540, height = 360, columns = 3, leftMargin = 120;
    if (WindowPos < 0) return;
    Screen::SetWindowSize(width, height);  // also without a window
    NativeWindow::SetTitle(fmt::format("SKH Aging {}", WindowPos));
    // Cells count from zero, row by row: cell 4 is column 1 of row 1, so its window stands at 660,
    // 360.
    NativeWindow::SetPosition(WindowPos % columns * width + leftMargin, WindowPos / columns * height, width, height);
}

std::string UrlSchemeReceiver::PeekUrlScheme() { return Preferences::Text("BootScheme"); }

std::string UrlSchemeReceiver::GetUrlScheme() {
    const std::string url = PeekUrlScheme();
    // Deleted only after it was read, so that a later start doesn't follow the same address again.
    Preferences::Delete("BootScheme");
    return url;
}

void UrlSchemeReceiver::SetUrlScheme(const std::string& url) { Preferences::SetText("BootScheme", url); }
