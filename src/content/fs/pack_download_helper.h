// The packages in which packs travel: which packs belong to one, and whether the device has it. Beside the package's
// folder lie two marks: the version under which it was begun, and that it is complete.
#pragma once

#include "content/cfs/cfs_downloader.h"
#include "core/master.h"

class PackDownloadHelper {
public:
    enum class PackageType { Initialpack, PinnacleGallery, ChracterGallery, AdditionalJp, AdditionalUs, AdditionalZh };

    static inline int InitialPackVersion = 49;  // packages that were begun under an older one are thrown away

    explicit PackDownloadHelper(PackageType type);

    static std::vector<std::string> GetFileList(PackageType type, const std::string& platform,
                                                const std::string& title);
    static PackageType AdditionalPackageTypeFromLang(Master::LangType lang);

    const std::vector<std::string>& Files() const { return files; }
    bool IsDownloaded() const;
    std::shared_ptr<Cfs::CfsDownloader> CreateDownloader() const;
    void DeletePack() const;  // as if it had never been fetched

private:
    void CheckVersion() const;  // throws away what an older version has left

    std::filesystem::path downloadDir, versionMark, finishMark;
    std::vector<std::string> files;
};
