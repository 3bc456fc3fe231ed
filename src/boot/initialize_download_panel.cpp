/*
 * Fetches the packs and the single content files, then mounts them together. The two download
 * steps share static state: mounting leaves a union of the packs, and the second step's filter
 * looks there to see which files need no download. So the packs must be mounted before DownloadCfs
 * runs its downloader. The file list which that run yields is mounted in front of the packs. With
 * the embedded packs neither step uses the network, and only the second one mounts.
 */
#include "boot/initialize_download_panel.h"

#include <algorithm>

#include "boot/download_dialog.h"
#include "content/cache/resource_cache.h"
#include "content/cfs/cfs_downloader.h"
#include "content/cfs/cfs_file_system.h"
#include "content/fs/pack_file_system.h"
#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"

DESCRIBE(InitializeDownloadPanel) {
    c.Base<Component>();
    c.Static("InitialPackVersion", &PackDownloadHelper::InitialPackVersion);
    c.Static("UseEmbededFile", &InitializeDownloadPanel::UseEmbededFile);
    c.Field("ProgressPanel", &InitializeDownloadPanel::ProgressPanel);
}

namespace {

using PackageType = PackDownloadHelper::PackageType;

constexpr auto StoreFolder = "cfs";
const OwnName name(StoreFolder);

// A damaged pack goes, so that the next try fetches it again.
std::shared_ptr<PackFileSystem> OpenPack(const std::filesystem::path& path) {
    Log::Info("Add {} to filesystem", path.string());
    try {
        return std::make_shared<PackFileSystem>(path.string());
    } catch (const std::exception&) {
        std::filesystem::remove(path);
        throw;
    }
}

}  // namespace

InitializeDownloadPanel::Packs InitializeDownloadPanel::OpenEmbededPacks() {
    const auto folder = Paths::Shipped() / "packs";
    Log::Info("Loading embeded from {}", folder.string());
    std::vector<std::filesystem::path> files;
    // With an error code a missing folder gives an empty walk instead of an exception, so it ends
    // in the same message as an empty one.
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
        if (entry.is_regular_file() && entry.path().extension() != ".meta") files.push_back(entry.path());
    }
    if (files.empty()) throw std::runtime_error("Embeded file not found: there is no pack in " + folder.string());
    // A directory is walked in no fixed order; sorting by path gives the union the same order at
    // each start.
    std::sort(files.begin(), files.end());
    Packs opened;
    for (const auto& file : files) {
        Log::Info("Embeded file found #{}", file.string());
        opened.push_back(std::make_shared<PackFileSystem>(file.string()));
    }
    return opened;
}

Routine InitializeDownloadPanel::DownloadInitialPack() {
    if (UseEmbededFile) co_return;
    Log::Info("download initialpack");
    if (!PackDownloadHelper(PackageType::Initialpack).IsDownloaded()) {
        ProgressPanel->SetActive(false);
        co_await DownloadDialog::OpenIfNotDownloaded({.ForceDownload = true, .NewDownload = true});
        ProgressPanel->SetActive(true);
    }
    co_await InitializeFileSystem();
}

Routine InitializeDownloadPanel::DownloadCfs() {
    if (UseEmbededFile) {
        Log::Info("Use obb files, not download");
    } else {
        const auto own = PackDownloadHelper::AdditionalPackageTypeFromLang(GameSetting::TextLang);
        const bool hasOwn = PackDownloadHelper(own).IsDownloaded();
        const auto downloader = std::make_shared<Cfs::CfsDownloader>(Cfs::CfsDownloader::DownloadParam{
            .LocalRoot = Paths::Persistent() / StoreFolder,
            .Tag = GameSetting::CfsTag + "-qav-" + ToLower(ResourceCache::PlatformDir()),
            .BaseUrl = GameSetting::CfsUrl,
            .DownloadFilter = [hasOwn](const Cfs::FileInfo& file) { return NeedsDownload(file, hasOwn); },
        });
        co_await downloader->Run(nullptr);
        // Taken only after a run without an error; a failed run leaves the former value, at first
        // none, and mounts nothing.
        content = downloader->Cfs();
    }
    co_await InitializeFileSystem();
}

// Films, sounds and models come with the packs; updates of them only once the player has the package of their language,
// and never in another language.
bool InitializeDownloadPanel::NeedsDownload(const Cfs::FileInfo& file, bool hasLanguagePackage) {
    const auto packed = packs->GetFileInfo(file.Filename);
    if (packed && packed->Hash == file.OrigHash) return false;

    // The order must match the numbers of GameSetting::TextLang, which the index is compared with.
    // With TextLang 0 a name with "us/movie/" in it is refused, while "jp/movie/" passes if the
    // language package is there.
    static constexpr const char* languages[] = {"jp", "us", "zh"};
    const auto names = [&](const std::string& part) { return file.Filename.find(part) != std::string::npos; };
    for (const std::string kind : {"/movie/", "/sound/", "/model/"}) {
        if (!hasLanguagePackage && names(kind)) return false;
        for (int i = 0; i < 3; i++) {
            const bool isOther = i != static_cast<int>(GameSetting::TextLang);
            if (isOther && names(languages[i] + kind)) return false;
        }
    }
    // A name with this part is refused even if no pack holds the file; what is left is fetched.
    return !names("static/all/");
}

Routine InitializeDownloadPanel::InitializeFileSystem() {
    Packs opened;
    if (UseEmbededFile) opened = OpenEmbededPacks();
    for (const std::string_view name : EnumNames<PackageType>()) {
        const auto type = EnumValue<PackageType>(name);
        // The embedded packs take the place of the initial package; other packages are mounted
        // beside them if they were downloaded.
        if (!type || (UseEmbededFile && type == PackageType::Initialpack)) continue;
        const PackDownloadHelper package(*type);
        if (!package.IsDownloaded()) continue;
        Log::Info("ダウンロード済み {0} を読み込みます", name);
        const auto downloader = package.CreateDownloader();
        co_await downloader->Run(nullptr);
        for (const auto& file : package.Files()) opened.push_back(OpenPack(downloader->Cfs()->LocalPathFromFile(file)));
    }
    // Built before the content joins the list, so that NeedsDownload compares with the packs alone
    // and not with files fetched earlier.
    packs = std::make_shared<const Game::UnionFileSystem>(opened);
    if (content) opened.insert(opened.begin(), std::make_shared<CfsFileSystem>(content));
    RogueFileSystem::Init(std::move(opened));
}
