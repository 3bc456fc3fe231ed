/*
 * Plays with random gestures and checks again and again that the game is still alive. Play repeats
 * Act, Pause and Check until the time is up or the program quits, and adds the last deeds to an
 * error that ends it. Choices are drawn from `dice`, which is seeded from the run's own generator,
 * so one more or one fewer draw changes all that follow. Check measures from `usableAt` and
 * `changedAt`, the last times at which the screen could be used and looked different.
 */
#include "play/monkey.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/input/application.h"
#include "engine/movie/video_player.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/random.h"
#include "engine/space/collider.h"
#include "engine/ui/event_system.h"
#include "engine/ui/selectable.h"
#include "input/simple_game_pad_catcher.h"
#include "play/gestures.h"
#include "play/heard_log.h"
#include "play/onlooker.h"

namespace {

// Seconds of game time.
constexpr double longestWithoutControl = 30;
constexpr double longestWithoutChange = 180;  // there are controls, but none of them does anything
constexpr double longestPinned = 60;

// More often what leads on.
constexpr const char* padKeys[] = {
    "Return", "Return", "Return", "Return", "Return", "Return",    "Return", "Up", "Up", "Down", "Down", "Down",
    "Left",   "Left",   "Right",  "Right",  "Escape", "Backspace", "X",      "V",  "Q",  "E",    "Z",    "C",
    "P",      "O",      "W",      "A",      "S",      "D",         "I",      "J",  "K",  "L"};

// Not "close": that would end most games early. A script can do it when the monkey's time is up. Small windows, since their
// shapes are what matters, and each pixel takes its time without a graphics card.
constexpr const char* windowDeeds[] = {"hide", "show", "show", "320x180", "256x192", "400x125", "100x300"};

// Turns NotYet into an empty result, since a control that can't be pressed just now is an ordinary
// case here.
std::optional<Vector2> PlaceIfReached(const Object& object) {
    try {
        return Onlooker::PlaceOf(object);
    } catch (const NotYet&) {
        return std::nullopt;
    }
}

bool IsSeen(const Component& control) {
    return control.IsEnabled() && CanvasGroup::Of(control.GetObject()).alpha > 0.01f;
}

bool CanBePressed(const Ref<Selectable>& control) { return IsSeen(*control) && PlaceIfReached(control->GetObject()); }

bool Listens(const Ref<SimpleGamePadCatcher>& catcher) { return catcher->IsListening(); }

// With touch, some control must have a place to press. Otherwise the selected control must be
// usable, or some catcher must be listening for keys.
bool HasUsableControl() {
    if (GameSetting::IsTouchMode()) return std::ranges::any_of(World::FindAll<Selectable>(), CanBePressed);
    const auto selected = EventSystem::Instance ? EventSystem::Instance->Selected<Selectable>() : nullptr;
    if (selected && IsSeen(*selected) && selected->IsInteractable() && EventSystem::Reaches(selected->GetObject())) {
        return true;
    }
    return std::ranges::any_of(World::FindAll<SimpleGamePadCatcher>(), Listens);
}

bool IsFilmPlaying() {
    return std::ranges::any_of(World::FindAll<VideoPlayer>(), [](const auto& film) { return film->IsPlaying(); });
}

// Changes whenever a word on the screen does.
size_t Sight() {
    std::string all;
    for (const auto& words : Onlooker::VisibleWords()) all += words;
    return std::hash<std::string>()(all);
}

}  // namespace

// `changedAt` is copied from `usableAt`, so it must stay declared after it. Both start at the
// present, or the first Check could find the screen dead at once.
Monkey::Monkey() : dice(Random::Range(0, INT32_MAX)), usableAt(Time::Unscaled()), changedAt(usableAt) {}

void Monkey::Play(double seconds) {
    try {
        for (const double end = Time::Unscaled() + seconds; Time::Unscaled() < end && !Application::IsQuitting();) {
            Act();
            Pause();
            Check();
        }
    } catch (const std::runtime_error& error) {
        throw std::runtime_error(fmt::format("{}\nlast deeds:\n    {}", error.what(), fmt::join(lastDeeds, "\n    ")));
    }
}

void Monkey::Act() {
    const bool touch = GameSetting::IsTouchMode();
    // Each chance applies to what the ones before it left over. Without touch but with a window
    // that makes 5% window deeds, 0.95 * 0.85 = 81% keys, 1.4% drags and about 13% taps. A
    // headless run doesn't draw for the window at all, so the same seed plays differently there.
    if (!Screen::IsHeadless() && Chance(0.05f)) {
        const std::string deed = OneOf(windowDeeds);
        Did("window " + deed);
        Gestures::Window(deed);
    } else if (Chance(touch ? 0.06f : 0.85f)) {
        const std::string key = touch ? "Escape" : OneOf(padKeys);
        Did("press " + key);
        Gestures::Press(key, Chance(0.1f) ? Between(0.2f, 1) : 0);
    } else if (Chance(0.1f)) {
        Did("drag");
        const Vector2 from = Anywhere();
        // Goes half the way towards a second random point, so it also ends on the screen.
        Gestures::Drag(from, (Anywhere() - from) * 0.5f);
    } else {
        TapSomething();
    }
}

// Also what can't be used just now: a player doesn't know that.
void Monkey::TapSomething() {
    std::vector<std::pair<Ref<Object>, Vector2>> targets;
    const auto add = [&](const auto& components) {
        for (const auto& component : components) {
            const auto place = IsSeen(*component) ? PlaceIfReached(component->GetObject()) : std::nullopt;
            if (place) targets.emplace_back(&component->GetObject(), *place);
        }
    };
    if (Chance(0.35f)) add(World::FindAll<Collider>());
    // Controls are looked for when colliders weren't chosen or none of them can be reached. If
    // this fails as well, the tap goes to an earlier place or anywhere.
    if (targets.empty() && Chance(0.85f)) add(World::FindAll<Selectable>());

    if (!targets.empty()) {
        const auto& [object, place] = OneOf(targets);
        Did("tap " + object->Name);
        lastTaps.push_back(place);
    } else if (!lastTaps.empty() && Chance(0.5f)) {
        Did("tap an earlier place");
        lastTaps.push_back(Vector2(OneOf(lastTaps)));
    } else {
        Did("tap anywhere");
        lastTaps.push_back(Anywhere());
    }
    // Four places are remembered. The oldest goes, so the back is still the place to tap now.
    if (lastTaps.size() > 4) lastTaps.pop_front();
    Gestures::Tap(lastTaps.back());
    // At times a second tap follows with no pause, as from an impatient player.
    if (Chance(0.15f)) Gestures::Tap(lastTaps.back());
}

void Monkey::Pause() {
    // The pace changes after about 1 / 0.15 = 7 steps when slow and 1 / 0.05 = 20 when hasty.
    // Hasty steps are much shorter, so this keeps them from being rare.
    if (Chance(hasty ? 0.05f : 0.15f)) hasty = !hasty;
    Gestures::Sleep(hasty ? Between(0, 0.1f) : Between(0.3f, 1.3f));
}

void Monkey::Check() {
    const double now = Time::Unscaled();
    // Looks at most twice per second of game time, since the checks below search the whole world.
    if (now < checkedAt + 0.5) return;
    checkedAt = now;
    if (const auto error = HeardLog::UnexpectedError()) throw std::runtime_error("the log has an error: " + *error);
    if (const auto pinned = World::LongPinned(longestPinned); !pinned.empty()) {
        throw std::runtime_error(fmt::format("long after their destruction in memory: {}", fmt::join(pinned, ", ")));
    }

    const size_t sight = Sight();
    // The exchange must stand first, so that the sight is stored even while a film is playing.
    if (std::exchange(lastSight, sight) != sight || IsFilmPlaying()) changedAt = now;
    const bool isHidden = !Screen::IsHeadless() && !Screen::NeedsPicture();  // stories rest meanwhile
    // A change counts as a sign of life even without a control. The costly search for controls
    // comes last and is skipped when something else has settled it.
    if (changedAt == now || isHidden || HasUsableControl()) usableAt = now;
    // If the last change was at 100 s and nothing could be used since, this throws at the first
    // check after 130 s. With a usable control the next line does so after 280 s.
    if (now > usableAt + longestWithoutControl) throw std::runtime_error("the screen is dead: nothing can be used");
    if (now > changedAt + longestWithoutChange) throw std::runtime_error("the screen is dead: nothing has any effect");
}

Vector2 Monkey::Anywhere() { return Vector2{Between(0, 1), Between(0, 1)} * Screen::Size(); }

void Monkey::Did(std::string deed) {
    lastDeeds.push_back(fmt::format("{:.2f} s: {}", Time::Unscaled(), deed));
    if (lastDeeds.size() > 20) lastDeeds.pop_front();
}
