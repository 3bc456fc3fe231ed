// Something that the game can ask the library for, such as stories. One is added in one file of modes/:
//
//     class Race : public Mode {
//     public:
//         explicit Race(Link& link) : link(link) {
//             link.On<Msg::DebugSceneJumpRequest>([this](const auto& jump) { isWanted |= jump.GoRace; });
//         }
//         void Attend() override {
//             if (!std::exchange(isWanted, false)) return;
//             while (…) { add to link.Frame, set link.Screens; link.NextFrame(); }
//         }
//         …
//     };
//
//     const KnownMode race(MakeMode<Race>);
#pragma once

#include "story/link.h"

namespace Story {

class Mode {
public:
    virtual ~Mode() = default;

    virtual void Prepare() {}  // once, when data files can be read

    // In every frame in which no mode runs. If the game has asked for it, it runs, frame after frame, until it is done.
    virtual void Attend() = 0;
};

template <class T>
std::unique_ptr<Mode> MakeMode(Link& link) {
    return std::make_unique<T>(link);
}

struct KnownMode {
    using Make = std::unique_ptr<Mode> (*)(Link& link);

    explicit KnownMode(Make make);
};

// The library's whole life: until the game ends the link.
void RunLibrary(std::span<char> buffer, Link::Send send);

}  // namespace Story
