// Puts the content on the device and mounts it: from packs that lie beside the program, or from the content server.
#pragma once

#include "content/cfs/cfs.h"
#include "content/fs/file_system.h"
#include "engine/objects/component.h"

class InitializeDownloadPanel : public Component {
public:
    static inline bool UseEmbededFile = false;  // the packs beside the program; nothing is downloaded

    Ref<Object> ProgressPanel;  // hidden while the player is asked

    // Errors say what failed. Another try goes on from there.
    Routine DownloadInitialPack();
    Routine DownloadCfs();
    static Routine InitializeFileSystem();  // mounts what is there, as a new union

private:
    using Packs = std::vector<std::shared_ptr<const Game::IFileSystem>>;

    static Packs OpenEmbededPacks();
    static bool NeedsDownload(const Cfs::FileInfo& file, bool hasLanguagePackage);

    static inline std::shared_ptr<Cfs::Cfs> content;  // what no pack holds
    static inline std::shared_ptr<const Game::UnionFileSystem> packs;
};
