#include "content/fs/pack_download_helper.h"

#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/services/local_file.h"
#include "engine/services/paths.h"

#include <algorithm>

namespace fs = std::filesystem;

namespace {

std::vector<std::string> PacksOf(PackDownloadHelper::PackageType type) {
    using enum PackDownloadHelper::PackageType;
    const std::string common = "common-qav-", own = ToLower(ResourceCache::PlatformDir()) + "-qav-";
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

}  // namespace

PackDownloadHelper::PackDownloadHelper(PackageType type) : files(PacksOf(type)) {
    const auto path = Paths::Persistent() / (ToLower(EnumName(type)) + "-qav");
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

bool PackDownloadHelper::IsDownloaded() const {
    CheckVersion();
    return fs::exists(finishMark);
}

std::shared_ptr<Cfs::CfsDownloader> PackDownloadHelper::CreateDownloader() const {
    CheckVersion();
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

void PackDownloadHelper::CheckVersion() const {
    const int current = InitialPackVersion;
    if (fs::exists(versionMark) && ParseNumber<int>(ReadFile(versionMark)).value_or(0) >= current) return;
    if (fs::exists(versionMark)) {
        fs::remove_all(downloadDir);
        fs::remove(finishMark);
    }
    ReplaceFile(versionMark, std::to_string(current));
}
