// One frame's exchange with a story library that sends the state of all its screens.
#include <benchmark/benchmark.h>
#include <dlfcn.h>

#include <filesystem>

#include "engine/services/log.h"
#include "messages/update_frame.h"
#include "native/link/message_processor.h"
#include "native/link/unicom_memory.h"

namespace {

void ExchangeOfAllScreens(benchmark::State& state) {
    Log::SetSink([](Log::Level, std::string_view) {});
    // Found beside the executable, whatever the working directory is.
    const std::string library = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "libodd_library.so";
    // The library is told what to send before the link starts. Its handle stays open, so it
    // remains loaded with that setting.
    reinterpret_cast<void (*)(const char*)>(dlsym(dlopen(library.c_str(), RTLD_NOW), "Behave"))("sends all screens");
    UnicomMemory link(library);
    link.Start();
    for (auto _ : state) link.OnUpdate();
    // An average for each frame: 1,000 bytes over 10 iterations show as 100.
    state.counters["bytes"] = link.GetStatistics().second / static_cast<double>(state.iterations());
}
BENCHMARK(ExchangeOfAllScreens)->Unit(benchmark::kMicrosecond)->UseRealTime();

}  // namespace
