// Storing a megabyte of progress, in a hundred entries. Wanted: less than 30 ms without the flush to the disk, so the
// files lie in memory.
#include "save/simple_save_text_file.h"

#include <benchmark/benchmark.h>

#include <unistd.h>

#include "core/util/qav_encoder.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"

static void StoreAMegabyte(benchmark::State& state) {
    const std::filesystem::path folder = "/dev/shm/save_store_bench_" + std::to_string(getpid());
    Log::SetSink([](Log::Level, std::string_view) {});
    Paths::SetPersistent(folder);
    QavEncoder::FileKey = "0123456789abcdef0123456789abcdef";
    for (int i = 0; i < 100; ++i) {
        std::string text;
        while (text.size() < 10'000) text += "{\"Name\":\"鍵\",\"Count\":" + std::to_string(text.size()) + "}\n";
        SimpleSaveTextFile::StockTextInMemory("entry" + std::to_string(i), text);
    }
    for (auto _ : state) SimpleSaveTextFile::StoreSaveData();
    std::filesystem::remove_all(folder);
}
BENCHMARK(StoreAMegabyte)->Unit(benchmark::kMillisecond);
