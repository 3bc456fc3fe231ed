// All tables of the sample as the start loads them: read, deciphered, and turned into the records of their owners.
// Wanted: less than 0.3 s of processor time.
#include <benchmark/benchmark.h>

#include "boot/initialize_scene.h"
#include "content/sheets/data_downloader.h"
#include "core/configure.h"
#include "core/util/promise_ex.h"
#include "engine/objects/scene.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"

static void LoadAllSheets(benchmark::State& state) {
    Log::SetSink([](Log::Level level, std::string_view line) {
        if (level == Log::Level::Error) std::fprintf(stderr, "%s\n", std::string(line).c_str());
    });
    Time::UseVirtualClock(1 / 60.0);
    Scenes::Start();
    Configure::Init();
    for (auto _ : state) {
        state.PauseTiming();
        World::Clear();
        // The start itself shall not begin.
        const auto loaded = Scenes::Load("Boot").Then(
            nullptr, [] { DestroyNow(&World::FindFirst<InitializeScene>(true)->GetObject()); });
        while (!loaded.IsSettled()) World::Frame();
        state.ResumeTiming();
        const auto filled = PromiseEx::AsPromise(DataDownloader::DoInitializeDownload(nullptr, 1));
        while (!filled.IsSettled()) World::Frame();
        if (filled.Error()) state.SkipWithError("a sheet can't be read");
    }
    World::Clear();
}
BENCHMARK(LoadAllSheets)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
