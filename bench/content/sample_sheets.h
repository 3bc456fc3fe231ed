// The sample's tables for benchmarks, without the rest of the start.
#pragma once

#include "boot/initialize_scene.h"
#include "content/sheets/data_downloader.h"
#include "core/configure.h"
#include "core/util/promise_ex.h"
#include "engine/objects/scene.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"

// A new world with the managers of the tables, which are still empty.
inline void LoadSheetManagers() {
    Log::SetSink([](Log::Level level, std::string_view line) {
        if (level == Log::Level::Error) std::fprintf(stderr, "%s\n", std::string(line).c_str());
    });
    Time::UseVirtualClock(1 / 60.0);
    Configure::Init();
    World::Clear();
    // The start itself shall not begin.
    const auto loaded =
        Scenes::Load("Boot").Then(nullptr, [] { DestroyNow(&World::FindFirst<InitializeScene>(true)->GetObject()); });
    while (!loaded.IsSettled()) World::Frame();
}

inline bool FillSheets() {
    const auto filled = PromiseEx::AsPromise(DataDownloader::DoInitializeDownload(nullptr, 1));
    while (!filled.IsSettled()) World::Frame();
    return !filled.Error();
}
