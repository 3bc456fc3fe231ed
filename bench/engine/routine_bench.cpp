// What routines cost while they wait.
#include <benchmark/benchmark.h>

#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"

// Gives two kinds of waiting: one for a condition, one for a time. Nothing here sets Called and
// the sleep lasts 1e9 seconds, so neither routine ends while it is measured.
class Patient : public Component {
public:
    bool Called = false;

    Routine WaitForCall() {
        co_await Until([this] { return Called; });
    }
    Routine Sleep() { co_await Seconds(1e9); }
};
DESCRIBE(Patient) { c.Base<Component>(); }

static void WaitingRoutines(benchmark::State& state) {
    Time::UseVirtualClock(1 / 60.0);
    const auto log = Log::SetSink([](Log::Level, std::string_view) {});  // it names those that wait long
    // Half the argument, as each patient starts two routines: 10,000 routines need 5,000 patients.
    for (int i = 0; i < state.range(0) / 2; ++i) {
        Patient& patient = *Object::Create("patient")->Add<Patient>();
        patient.StartRoutine(patient.WaitForCall());
        patient.StartRoutine(patient.Sleep());
    }
    // Keeps the first frame after the start of the routines out of the measurement.
    World::Frame();
    for (auto _ : state) World::Frame();
    World::Clear();
    Log::SetSink(log);
}
BENCHMARK(WaitingRoutines)->Arg(10000)->Unit(benchmark::kMicrosecond);
