// All tables of the sample as the start loads them: read, deciphered, and turned into the records of their owners.
// Wanted: less than 0.3 s of processor time.
#include <benchmark/benchmark.h>

#include "bench/content/sample_sheets.h"

static void LoadAllSheets(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        LoadSheetManagers();
        state.ResumeTiming();
        if (!FillSheets()) state.SkipWithError("a sheet can't be read");
    }
    World::Clear();
}
BENCHMARK(LoadAllSheets)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
