#include "play/mishap.h"

#include <fmt/format.h>

#include <fstream>
#include <memory>
#include <set>
#include <source_location>

#include "engine/objects/routine.h"
#include "engine/objects/time.h"
#include "engine/services/log.h"
#include "engine/services/random.h"
#include "play/heard_log.h"

namespace {

std::string awaited;  // the place that a script has named, until it was reached

constexpr int mostSpared = 40;  // an evening on the board has about so many different steps

// As the log names it. None for the developers' tools, which may fail as they like.
std::string Name(const std::source_location& wait) {
    const std::string file = wait.file_name();
    if (file.find("/debug/") != file.npos) return {};
    return fmt::format("{}:{}, {}", file.substr(file.rfind("/src/") + 1), wait.line(), wait.function_name());
}

class Choice {
public:
    explicit Choice(std::string wanted)
        : place(std::move(wanted)), spared(place.empty() ? Random::Range(0, mostSpared) : 0) {}

    bool operator()(const std::source_location& wait) {
        const std::string here = Name(wait);
        if (here.empty() || !(place.empty() ? IsNext(here) : here.find(place) != here.npos)) return false;
        Log::Info("mishap after the wait at {}", here);
        HeardLog::Has("");  // whatever the log says
        awaited.clear();
        return true;
    }

private:
    bool IsNext(const std::string& here) { return seen.insert(here).second && static_cast<int>(seen.size()) > spared; }

    std::string place;
    int spared;
    std::set<std::string> seen;
};

}  // namespace

void Mishap::Await(std::string place) {
    CheckLast();
    awaited = place;
    RoutineQueue::Fails = Choice(std::move(place));
}

bool Mishap::HasCome() { return awaited.empty(); }

void Mishap::CheckLast() {
    if (!awaited.empty()) throw std::runtime_error("no mishap came: no step waits at " + std::exchange(awaited, {}));
}

void Mishap::ListPlaces(const std::string& file) {
    const auto list = std::make_shared<std::ofstream>(file);
    RoutineQueue::Fails = [list, seen = std::set<std::string>()](const std::source_location& wait) mutable {
        const std::string here = Name(wait);
        if (!here.empty() && seen.insert(here).second) *list << Time::Unscaled() << ' ' << here << '\n';
        return false;
    };
}
