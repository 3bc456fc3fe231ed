// How fast the record store commits into memory, and how long it takes to open a large file.
#include "save/cabinet/file_storage.h"

#include <benchmark/benchmark.h>

#include <filesystem>
#include <random>

using VelkorCabinet::Cabinet;

// One small record in each commit; 20,000 keys, so that the buffer grows and is compacted as in real use.
static void CommitIntoMemory(benchmark::State& state) {
    Cabinet store(1024);
    uint64_t number = 0;
    for (auto _ : state) {
        store.Put((number++ * 7919 % 20000) << 8, "sixteen letters.");
        store.Commit();
    }
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(CommitIntoMemory);

enum FileKind { Compacted, Ascending, Scattered };

// A million records: compacted into one chunk, or as they were committed, a thousand at a time.
static void OpenFile(benchmark::State& state, FileKind kind) {
    const auto path = std::filesystem::temp_directory_path() / "cabinet_bench.vc";
    const auto storage = [&] { return std::make_unique<Cabinet::FileStorage>(path, 1 << 20, 1024, 8.0f, false); };
    std::filesystem::remove(path);
    {
        auto file = storage();
        auto& access = *file;
        access.EnableRebuild = false;
        Cabinet store(std::move(file));
        std::mt19937_64 random;
        for (uint64_t i = 1; i <= 1'000'000; ++i) {
            store.Put(kind == Scattered ? random() : i << 24, "sixteen letters.");
            if (i % 1000 == 0) store.Commit();
        }
        if (kind == Compacted) access.Rebuild();
    }
    for (auto _ : state) {
        auto store = std::make_unique<Cabinet>(storage());
        state.PauseTiming();
        if (store->Count() != 1'000'000) state.SkipWithError("records are missing");
        store.reset();
        state.ResumeTiming();
    }
    std::filesystem::remove(path);
    std::filesystem::remove(path.string() + ".prev");
}
BENCHMARK_CAPTURE(OpenFile, compacted, Compacted)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenFile, ascending, Ascending)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenFile, scattered, Scattered)->Unit(benchmark::kMillisecond);
