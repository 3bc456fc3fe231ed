/*
 * Sorts the files of one content pack by the beginning of their names into several smaller packs
 * and a store, then writes both as stores into the site folder. WriteSite does the work and PackOf
 * decides where a file goes.
 */
#include "site.h"

#include "content/cfs/store_writer.h"
#include "content/fs/pack_download_helper.h"
#include "content/fs/pack_file_system.h"
#include "content/fs/pack_writer.h"
#include "engine/services/local_file.h"

namespace fs = std::filesystem;

namespace {

// Empty for what belongs into the store.
std::string PackOf(const std::string& name) {
    static const std::pair<std::string, std::string> folders[] = {
        {"zrj7_data/", "common-qav-zrj7_data"}, {"static/", "common-qav-all"},     {"map/", "common-qav-all"},
        {"Android/all/", "android-qav-all"},    {"Android/jp/", "android-qav-jp"}, {"Android/us/", "android-qav-us"},
        {"Android/zh/", "android-qav-zh"}};
    // The first matching folder decides, and several folders may share a pack, as static/ and map/
    // do.
    for (const auto& [folder, pack] : folders) {
        if (name.starts_with(folder)) return pack + ".vp";
    }
    return "";
}

}  // namespace

void WriteSite(const fs::path& content, const fs::path& site) {
    const PackFileSystem all((content / "packs/content.vp").string());
    std::map<std::string, FileBytes> packs, store;
    std::map<std::string, std::map<std::string, FileBytes>> held;
    const PackDownloadHelper initial(PackDownloadHelper::PackageType::Initialpack);
    // Creates each pack even if no file falls into it. Below, held.at throws for a pack that isn't
    // listed here.
    for (const auto& pack : initial.Files()) held[pack];
    for (const auto& name : all.GetFiles()) {
        const std::string pack = PackOf(name);
        (pack.empty() ? store : held.at(pack))[name] = all.ReadAllBytes(name);
    }
    for (const auto& [name, files] : held) {
        // One scratch file serves all packs in turn: each is written, read back as bytes and then
        // replaced by the next.
        WritePack(site / "pack", files);
        packs[name] = FileBytes(ReadFile(site / "pack"));
    }
    fs::remove(site / "pack");
    WriteStore(site, "qav-master-initialpack", packs);
    WriteStore(site, "qav-master-qav-android", store);
}
