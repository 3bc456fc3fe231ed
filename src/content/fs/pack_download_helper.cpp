/*
 * Knows which packs make up a package and keeps track of its download with files on the device.
 * The constructor derives the folder and both marks from the type. IsDownloaded and
 * CreateDownloader run CheckVersion first, which clears an outdated package and records the
 * current version. The finish mark is written by the downloader's callback, and its existence
 * alone decides whether the package counts as downloaded.
 */
#include "content/fs/pack_download_helper.h"

#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "core/util/app_util.h"
#include "core/util/text.h"
#include "engine/services/local_file.h"
#include "engine/services/paths.h"

#include <algorithm>

namespace fs = std::filesystem;

namespace {

std::string FolderOf(std::string_view package) { return ToLower(package) + "-" + AppUtil::TitleDir; }

const std::vector<OwnName> folders = [] {
    std::vector<OwnName> names;
    for (const auto package : EnumNames<PackDownloadHelper::PackageType>()) {
        if (!package.empty()) names.emplace_back(FolderOf(package).c_str());
    }
    return names;
}();

}  // namespace

std::vector<std::string> PackDownloadHelper::GetFileList(PackageType type, const std::string& platform,
                                                         const std::string& title) {
    using enum PackageType;
    // With platform "android" and title "t", AdditionalJp gives android-t-additional_jp.vp and
    // android-t-additional_all.vp.
    const std::string common = "common-" + title + "-", own = platform + "-" + title + "-";
    const auto additional = [&](const char* language) {
        return std::vector{own + "additional_" + language + ".vp", own + "additional_all.vp"};
    };
    switch (type) {
        case Initialpack:
            return {common + "all.vp", common + "zrj7_data.vp", own + "all.vp",
                    own + "jp.vp",     own + "zh.vp",           own + "us.vp"};
        case PinnacleGallery: return {common + "pinnacle_g.vp"};
        case ChracterGallery: return {common + "character_g.vp"};
        case AdditionalJp: return additional("jp");
        case AdditionalUs: return additional("us");
        case AdditionalZh: return additional("zh");
    }
    throw std::invalid_argument("unknown package");
}

PackDownloadHelper::PackDownloadHelper(PackageType type)
    : files(GetFileList(type, ToLower(ResourceCache::PlatformDir()), AppUtil::TitleDir)) {
    // The suffixes are appended to copies of this path, not joined as children, so the marks lie
    // beside the folder and outlast its removal.
    const auto path = Paths::Persistent() / FolderOf(EnumName(type));
    downloadDir = path;
    (versionMark = path) += ".version";
    (finishMark = path) += ".finish";
}

PackDownloadHelper::PackageType PackDownloadHelper::AdditionalPackageTypeFromLang(Master::LangType lang) {
    switch (lang) {
        case Master::LangType::Ja: return PackageType::AdditionalJp;
        case Master::LangType::Us: return PackageType::AdditionalUs;
        case Master::LangType::ZhTw: return PackageType::AdditionalZh;
    }
    throw std::invalid_argument("unknown language");
}

// Although const, this may delete an outdated package from the device.
bool PackDownloadHelper::IsDownloaded() const {
    CheckVersion();
    return fs::exists(finishMark);
}

std::shared_ptr<Cfs::CfsDownloader> PackDownloadHelper::CreateDownloader() const {
    CheckVersion();
    // Both lambdas hold copies and not this, so the downloader doesn't depend on the helper's
    // lifetime.
    return std::make_shared<Cfs::CfsDownloader>(Cfs::CfsDownloader::DownloadParam{
        .LocalRoot = downloadDir,
        .Tag = GameSetting::CfsTag + "-initialpack",
        .BaseUrl = GameSetting::CfsUrl,
        .FilenameFilter =
            [files = files](const std::string& name) { return std::ranges::find(files, name) != files.end(); },
        .FinishCallback = [mark = finishMark] { ReplaceFile(mark, ""); },
        .CacheTagFile = true,
    });
}

// In this order, so that a package that is half deleted never counts as downloaded.
void PackDownloadHelper::DeletePack() const {
    fs::remove(finishMark);
    fs::remove_all(downloadDir);
    // An outdated number that is still here makes the next CheckVersion repeat a deletion that
    // broke off.
    fs::remove(versionMark);
}

void PackDownloadHelper::CheckVersion() const {
    const int current = InitialPackVersion;
    // A mark that doesn't parse counts as 0 and so as outdated. With a current version of 49, a
    // mark of 48 leads to deletion, while 49 or 50 returns here.
    if (fs::exists(versionMark) && ParseNumber<int>(ReadFile(versionMark)).value_or(0) >= current) return;
    if (fs::exists(versionMark)) DeletePack();
    ReplaceFile(versionMark, std::to_string(current));
}
