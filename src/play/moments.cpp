/*
 * Notes what the save entries would be if the game ended at certain moments, and demands that each
 * of these states is wholly the old one or wholly the new one. Watch hooks into saving and
 * closing, which keeps `device` current and passes each state to Note. Begin puts the starting
 * state into `moments`; Judge takes the last state as the wanted one and empties the list again.
 */
#include "play/moments.h"

#include <fmt/format.h>

#include <map>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "engine/input/application.h"
#include "engine/objects/time.h"
#include "game/training/record/run_state.h"
#include "save/simple_save_text_file.h"

namespace {

using Entries = std::map<std::string, std::string>;

// Stories that were seen and deeds that the garden counts are so at once, whatever comes of them.
constexpr const char* facts[] = {"Event/Story.dat", "Event/Tutorial.dat", "Event/EventGallery.dat",
                                 "MirelFile/MirelProgress.uf"};

struct Moment {
    std::string when;
    Entries left;
};

Entries device;               // what a kill leaves
std::vector<Moment> moments;  // the first, and each that leaves something else than the one before it
double begun;

// A close that stores nothing leaves the same as a kill.
const Entries& LeftByClosing() { return RunState::StoresWhenClosed() ? SimpleSaveTextFile::Texts() : device; }

Entries Owned(Entries left) {
    for (const char* entry : facts) left.erase(entry);
    return left;
}

void Note(const char* end, const Entries& left) {
    // Nothing is noted before Begin or after Judge, though the hooks stay in place.
    if (moments.empty()) return;
    Entries owned = Owned(left);
    if (owned == moments.back().left) return;
    moments.push_back({fmt::format("{} after {:.2f} s", end, Time::Unscaled() - begun), std::move(owned)});
}

std::string TextOf(const Entries& entries, const std::string& name) {
    const auto found = entries.find(name);
    return found == entries.end() ? "" : found->second;
}

std::string Compare(const Entries& left, const Entries& before, const Entries& after) {
    // Serves for its names alone, so that entries which were added or removed are compared too.
    // TextOf reads a missing one as empty.
    Entries all = before;
    all.insert(after.begin(), after.end());
    all.insert(left.begin(), left.end());
    std::string text;
    for (const auto& [name, _] : all) {
        const auto was = TextOf(before, name), is = TextOf(left, name), becomes = TextOf(after, name);
        if (was == is && is == becomes) continue;
        // If an entry goes from 5 to 3, a 5 here is "before", a 3 is "after" and a 4 is "neither".
        text += fmt::format("\n        {}: {}", name, is == was ? "before" : is == becomes ? "after" : "neither");
    }
    return text;
}

}  // namespace

void Moments::Watch() {
    SimpleSaveTextFile::OnDevice = [] {
        device = SimpleSaveTextFile::Texts();
        Note("killed", device);
    };
    // Being static, it is added once, however often Watch is called.
    static const ListenerId closings [[maybe_unused]] =
        Application::CouldQuit.Add(nullptr, [] { Note("closed", LeftByClosing()); });
}

void Moments::Begin() {
    begun = Time::Unscaled();
    moments = {{"", Owned(LeftByClosing())}};
}

void Moments::Judge() {
    if (moments.empty()) throw std::runtime_error("there is no `before`");
    Note("closed", LeftByClosing());
    // Emptied before anything below can throw, so a failed Judge doesn't leave the noting on.
    const auto noted = std::exchange(moments, {});
    const Entries &before = noted.front().left, &after = noted.back().left;
    if (after == before) throw std::runtime_error("who ends the game now has nothing of it");
    std::string halves;
    for (const auto& [when, left] : noted) {
        if (left != before && left != after) halves += "\n    " + when + Compare(left, before, after);
    }
    if (!halves.empty()) throw std::runtime_error("neither what was before nor what is after:" + halves);
    // The last state was taken as if the game were closed. What is saved already must equal it, or
    // a kill would lose the change.
    if (Owned(device) != after) throw std::runtime_error("who kills the game now has nothing of it");
}
