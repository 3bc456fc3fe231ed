// A frame with a value in every field of every screen, beside the classes that protobuf makes from the same schema.
#include <benchmark/benchmark.h>

#include "messages/update_frame.h"
#include "tests/native/messages/filled_message.h"
#include "update_frame.pb.h"

namespace {

// Both implementations read this same text, which keeps their times comparable.
const std::string bytes = Filled(Msg::UpdateFrame::Class);

// A new frame each time, because merging into a filled one would add to what it already holds.
// Creating and destroying the frame is therefore part of the time, as in ReadStockFrame.
void ReadFrame(benchmark::State& state) {
    for (auto _ : state) {
        Msg::UpdateFrame frame;
        frame.MergeFrom(bytes);
        benchmark::DoNotOptimize(frame);
    }
    state.counters["bytes"] = static_cast<double>(bytes.size());
}
void ReadStockFrame(benchmark::State& state) {
    for (auto _ : state) {
        Stock::UpdateFrame frame;
        if (!frame.ParseFromString(bytes)) state.SkipWithError("unreadable");
        benchmark::DoNotOptimize(frame);
    }
}
// The frame is filled and the room allocated once, before the loop, so only the writing is
// measured.
void WriteFrame(benchmark::State& state) {
    Msg::UpdateFrame frame;
    frame.MergeFrom(bytes);
    std::string room(bytes.size(), '\0');
    for (auto _ : state) benchmark::DoNotOptimize(frame.WriteTo(room));
}
void WriteStockFrame(benchmark::State& state) {
    Stock::UpdateFrame frame;
    frame.ParseFromString(bytes);
    std::string room(bytes.size(), '\0');
    for (auto _ : state) benchmark::DoNotOptimize(frame.SerializeToArray(room.data(), static_cast<int>(room.size())));
}
void CreateFrame(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(std::make_shared<Msg::UpdateFrame>());
    // The size of the object itself, without what its fields allocate elsewhere.
    state.counters["size"] = sizeof(Msg::UpdateFrame);
}

BENCHMARK(ReadFrame);
BENCHMARK(ReadStockFrame);
BENCHMARK(WriteFrame);
BENCHMARK(WriteStockFrame);
BENCHMARK(CreateFrame);

}  // namespace
