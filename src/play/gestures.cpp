#include "play/gestures.h"

#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"

namespace Gestures {

void Sleep(double seconds) {
    for (const double end = Time::Unscaled() + seconds; Time::Unscaled() < end;) World::Frame();
}

void Drag(Vector2 from, Vector2 by, double secondsHeld) {
    constexpr int steps = 12;
    Input::InjectMouse(from);
    World::Frame();
    Input::InjectMouseButton(0, true);
    World::Frame();
    Sleep(secondsHeld);
    for (int i = 1; i <= steps && by != Vector2(0); ++i) {
        Input::InjectMouse(from + by * (float(i) / steps));
        World::Frame();
    }
    Input::InjectMouseButton(0, false);
    World::Frame();
    World::Frame();  // what it called has begun
}

void Press(const std::string& name, double seconds) {
    const auto key = EnumValueAnyCase<Key>(name);
    const auto hold = [&](bool down) { key ? Input::InjectKey(*key, down) : Input::InjectButton(name, down); };
    hold(true);
    World::Frame();
    Sleep(seconds);
    hold(false);
    World::Frame();
    World::Frame();
}

}  // namespace Gestures
