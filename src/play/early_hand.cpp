/*
 * Plays with random buttons. A screen that newly comes to the front gets one press after a random
 * delay; if it stays, it must then visibly react to a direction or confirm, or Play raises an
 * error. Otherwise GoOn presses at random. These draws share one generator, so adding or
 * reordering one changes the run that a seed gives.
 */
#include "play/early_hand.h"

#include <fmt/format.h>

#include "engine/input/application.h"
#include "engine/objects/object_name.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/random.h"
#include "engine/ui/event_system.h"
#include "input/simple_game_pad_catcher.h"
#include "play/gestures.h"
#include "play/onlooker.h"

namespace {

constexpr const char* buttons[] = {"Return", "Backspace", "X", "V",  "Q",    "E",    "Z",
                                   "C",      "P",         "O", "Up", "Down", "Left", "Right"};
constexpr double delays[] = {0, 0.05, 0.1, 0.2, 0.3, 0.4, 0.6, 0.9};  // seconds
constexpr double patience = 20;                                       // a screen may show something first

// Of the topmost screen.
Ref<SimpleGamePadCatcher> Front() {
    // The last uncovered catcher found wins; if there is none, the result is null.
    Ref<SimpleGamePadCatcher> front;
    for (const auto& catcher : World::FindAll<SimpleGamePadCatcher>()) {
        if (!EventSystem::IsCovered(catcher->GetObject())) front = catcher;
    }
    return front;
}

// The initialisers take the snapshot at construction; comparing two tells whether the selection,
// the words or the front screen changed.
struct Sight {
    Ref<Object> selected = EventSystem::Instance->Selected();
    std::vector<std::string> words = Onlooker::VisibleWords();
    Ref<SimpleGamePadCatcher> front = Front();

    bool operator==(const Sight&) const = default;
};

bool Answers(const char* key) {
    const Sight before;
    Gestures::Press(key);
    Gestures::Sleep(0.5);
    return Sight() != before;
}

}  // namespace

EarlyHand::EarlyHand() : dice(Random::Range(0, INT32_MAX)) {}

void EarlyHand::Play(double seconds) {
    for (const double end = Time::Unscaled() + seconds; Time::Unscaled() < end && !Application::IsQuitting();) {
        // Only another screen replaces `front`, so a moment without any doesn't make the same
        // screen count as new.
        if (const auto now = Front(); now && std::exchange(front, now) != now) {
            MeetScreen();
        } else {
            GoOn();
        }
    }
}

void EarlyHand::MeetScreen() {
    const std::string name(PlainName(front->GetObject()));
    const auto button = OneOf(buttons);
    const double delay = OneOf(delays);
    Gestures::Sleep(delay);
    Gestures::Press(button);
    Gestures::Sleep(1);
    if (Front() != front) {  // it may come back, and is met anew then
        front = nullptr;
        return;
    }
    // Five keys at 0.5 s or more each make a pass last at least 2.5 s, so a silent screen gets at
    // most eight. The time is tested between passes only.
    for (const double end = Time::Unscaled() + patience; Time::Unscaled() < end;) {
        for (const char* key : {"Down", "Up", "Right", "Left", "Return"}) {
            if (Answers(key)) return;
        }
    }
    Gestures::Press("Backspace");  // some are only read and left
    Gestures::Sleep(2);
    if (!front) return;
    throw std::runtime_error(fmt::format("{} answers neither directions nor confirm. {} was pressed {} s after it came",
                                         name, button, delay));
}

void EarlyHand::GoOn() {
    constexpr const char* keys[] = {"Return", "Return", "Return", "Return", "Up",       "Down",
                                    "Down",   "Left",   "Right",  "Right",  "Backspace"};
    Gestures::Press(OneOf(keys));
    // The wait ends as soon as the front changes, so that a new screen can still be met with delay
    // 0.
    for (const double end = Time::Unscaled() + 0.5; Time::Unscaled() < end && Front() == front;) World::Frame();
}
