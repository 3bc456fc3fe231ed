/*
 * Finds the pack files that ship with the program, opens each as a file system and mounts them as
 * the union that content is read from. DownloadInitialPack fills the shared list of packs and
 * DownloadCfs mounts it, so they must run in that order.
 */
#include "content/cfs/initialize_download_panel.h"

#include <algorithm>

#include "content/fs/pack_file_system.h"
#include "core/missing.h"
#include "engine/log.h"
#include "engine/paths.h"
#include "engine/type.h"

DESCRIBE(InitializeDownloadPanel) {
    c.Base<Component>();
    c.Static("UseEmbededFile", &InitializeDownloadPanel::UseEmbededFile);
}

std::vector<std::shared_ptr<const Game::IFileSystem>> InitializeDownloadPanel::OpenEmbededPacks() {
    const auto folder = Paths::Shipped() / "packs";
    Log::Info("Loading embeded from {}", folder.string());
    std::vector<std::filesystem::path> files;
    std::error_code error;
    // Given an error code, a folder that can't be opened yields no entries instead of throwing, so
    // it ends in the error below.
    for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
        if (entry.is_regular_file() && entry.path().extension() != ".meta") files.push_back(entry.path());
    }
    if (files.empty()) throw std::runtime_error("Embeded file not found: there is no pack in " + folder.string());
    // Directory order is unspecified, and in the union the first pack that holds a name wins.
    std::sort(files.begin(), files.end());
    std::vector<std::shared_ptr<const Game::IFileSystem>> opened;
    for (const auto& file : files) {
        Log::Info("Embeded file found #{}", file.string());
        opened.push_back(std::make_shared<PackFileSystem>(file.string()));
    }
    return opened;
}

Routine InitializeDownloadPanel::DownloadInitialPack() {
    if (UseEmbededFile) {
        packs = OpenEmbededPacks();
    } else {
        Missing("downloads");
    }
    return {};
}

Routine InitializeDownloadPanel::DownloadCfs() {
    if (UseEmbededFile) Log::Warning("Use obb files, not download");
    InitializeFileSystem();
    return {};
}

void InitializeDownloadPanel::InitializeFileSystem() { RogueFileSystem::Init(packs); }
