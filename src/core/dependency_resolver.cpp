/*
 * Prepares configuration, screen, resource cache, frame rate and back key at the start, and
 * supplies the callbacks that the cache and the key handler use. The cache asks LocalPathFromFile
 * where a file lies inside its pack, and GetAdditionalDependency which further bundles it needs.
 * UrlSchemeReceiver holds one URL in the preferences until it is fetched.
 */
#include "core/dependency_resolver.h"

#include "content/fs/file_system.h"
#include "core/cam_scaler.h"
#include "core/configure.h"
#include "core/game_setting.h"
#include "core/missing.h"
#include "core/util/text.h"
#include "engine/preferences.h"
#include "engine/time.h"
#include "ui/app_browser.h"
#include "ui/screen_locker.h"

void DependencyResolver::ResolveConfig() {
    Configure::UserConfigFilename = "ConfigQav.txt";
    // Must precede ResetAspect: the configuration can set static fields such as CamScaler's
    // emulated notch, which that calculation reads.
    Configure::Init();
    CamScaler::Instance->ResetAspect();
    ResourceCache::Init();
    ResourceCache::LocalPathFromFile = LocalPathFromFile;
    ResourceCache::GetAdditionalDependency = GetAdditionalDependency;
    Time::SetTargetFrameRate(60);
    ScreenLocker::PushBackKeyHandler(BackKeyHandler);
}

Routine DependencyResolver::ResolveConfigCoroutine() {
    // A stored tag wins over the configured one, and "qav-master" is used only when both leave the
    // tag empty.
    GameSetting::CfsTag = Preferences::Text("CfsTag.2", GameSetting::CfsTag);
    if (!GameSetting::CfsTag.empty()) co_return;
    if (GameSetting::EnableDownload && !GameSetting::CommitId.empty()) Missing("the server's list of fixed tags");
    GameSetting::CfsTag = "qav-master";
}

ResourceCache::FileInfo DependencyResolver::LocalPathFromFile(const std::string& file) {
    const std::string path = ResourceCache::PlatformDir() + "/" + file;
    // A file system that doesn't exist yet is treated like a missing file: both end in the
    // exception.
    const auto found = RogueFileSystem::Instance ? RogueFileSystem::Instance->GetFileInfo(path) : std::nullopt;
    if (!found) throw std::runtime_error("file " + file + " not found");
    return {found->PackFilePath, size_t(found->Position), size_t(found->Size)};
}

// The models of backgrounds have their lettering in a bundle of its own for every language but Japanese.
std::vector<std::string> DependencyResolver::GetAdditionalDependency(const std::string& file) {
    if (GameSetting::Lang == Master::LangType::Ja || file.find("/modelbg/") == file.npos) return {};
    const std::string name = ResourceCache::AssetName(file);
    // Characters four to six of the name are the background's number. If they read "012" and the
    // language is Us, the bundle is "qav/data/us/bgtexture/bg_012"; a shorter name or other
    // characters there add no bundle.
    const auto number = name.size() >= 6 ? ParseNumber<int>(name.substr(3, 3)) : std::nullopt;
    if (!number) return {};
    const char* language = GameSetting::Lang == Master::LangType::Us ? "us" : "zn";
    return {fmt::format("qav/data/{}/bgtexture/bg_{:03}", language, *number)};
}

void DependencyResolver::BackKeyHandler() {
    if (AppBrowser::Instance->IsBackButton()) {
        AppBrowser::Instance->OnBackButtonClick();
    } else if (Browser::Instance->GetHistory().size() > 1) {
        // Goes back only while an earlier page exists, so the first page stays open.
        Browser::Back();
    }
}

std::string UrlSchemeReceiver::GetUrlScheme() {
    const std::string url = Preferences::Text("BootScheme");
    // Deleted on reading, so that each stored URL is delivered once.
    Preferences::Delete("BootScheme");
    return url;
}

void UrlSchemeReceiver::SetUrlScheme(const std::string& url) { Preferences::SetText("BootScheme", url); }
