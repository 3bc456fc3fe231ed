// Puts the content on the device and mounts it: from packs that lie beside the program, or from the content server.
#pragma once

#include "content/fs/file_system.h"
#include "engine/component.h"

class InitializeDownloadPanel : public Component {
public:
    static inline bool UseEmbededFile = false;  // the packs beside the program; nothing is downloaded

    Routine DownloadInitialPack();
    Routine DownloadCfs();
    static void InitializeFileSystem();  // mounts what is there, as a new union

private:
    static std::vector<std::shared_ptr<const Game::IFileSystem>> OpenEmbededPacks();

    static inline std::vector<std::shared_ptr<const Game::IFileSystem>> packs;
};
