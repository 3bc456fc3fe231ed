/*
 * Turns SDL's events and injected presses into one picture of the devices that stands still for a
 * frame. Both become Change records in one queue. Pump first keeps the former state for
 * comparison, then polls SDL, applies as much of the queue as one frame may show and builds the
 * list of touches. What is held back stays in the queue, in its order, for later frames. KeyDown,
 * ButtonDown, MouseDown and MouseUp compare the present state with the former one, so they depend
 * on Pump running once a frame.
 */
#include "engine/input/input.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <bitset>
#include <deque>
#include <map>
#include <optional>
#include <set>

#include "engine/draw/screen.h"
#include "engine/input/application.h"
#include "engine/objects/promise.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"

namespace {

constexpr float deadZone = 0.2f;    // sticks at rest are never quite in the middle
constexpr Uint32 repeatTime = 100;  // milliseconds in which a held key has repeated itself

struct KeyButton {
    Key key;
    int button;
};
constexpr KeyButton keyButtons[] = {
    {Key::Backspace, 0}, {Key::Return, 1}, {Key::X, 2},     {Key::V, 3},      {Key::O, 4},
    {Key::P, 6},         {Key::F, 7},      {Key::U, 8},     {Key::Q, 9},      {Key::E, 10},
    {Key::Up, 11},       {Key::Down, 12},  {Key::Left, 13}, {Key::Right, 14},
};
// The value is what a held key adds to its axis.
struct KeyAxis {
    Key key;
    int axis;
    float value;
};
constexpr KeyAxis keyAxes[] = {
    {Key::A, 1, -1}, {Key::D, 1, 1},  {Key::S, 2, -1}, {Key::W, 2, 1}, {Key::J, 3, -1},
    {Key::L, 3, 1},  {Key::K, 4, -1}, {Key::I, 4, 1},  {Key::Z, 5, 1}, {Key::C, 6, 1},
};

// One thing that a device reported.
struct Change {
    enum Kind { KeyPress, PadButton, PadAxis, PadGone, MouseMove, MouseButton, Wheel, Finger, FingerMove, LetGo, Text };
    Kind kind;
    std::int64_t device = 0;  // of pads and fingers
    int code = 0;             // key, button or axis
    bool down = false;
    Vector2 place{0};  // or an axis value in x
    std::string text;
};

// Indexed by the numbers in the names, "A01" to "A15" and "B00" to "B24", so the first axis stays
// unused.
struct Pad {
    std::array<float, 16> axes{};
    std::bitset<25> buttons;
};

// The pad that the Inject methods press. SDL's own numbers for connected pads aren't negative, so
// it neither overwrites a real one nor goes when that is unplugged.
constexpr std::int64_t injected = -1;

struct State {
    std::deque<Change> waiting;
    std::bitset<256> keys, formerKeys;
    std::bitset<256> typedKeys;  // held ones that were pressed while a text was typed
    std::map<std::int64_t, Pad> pads;
    std::bitset<25> formerButtons;
    Vector2 mouse{0}, screen{0};  // where it is, and the size of the picture that this counts for
    std::bitset<2> mouseButtons, formerMouseButtons;
    std::bitset<2> pressedHere;  // of those that the window system tells of
    std::bitset<2> heldAway;     // the same, still held since the window lost the focus
    bool letGo = false;
    float wheel = 0;
    bool hasMouse = true;
    std::vector<std::pair<std::int64_t, Touch>> fingers;  // by the device's own number
    std::vector<Touch> touches;
    bool typing = false;
    std::string text;
    bool cursorHidden = false;
    Uint32 keysCountFrom = 0;  // after the window has got the focus
};

State state;
bool quitting = false, hasFocus = true, paused = false;

// Takes one letter and exactly two digits: "A07" gives 7, "A7" nothing, and "B25" is out of range.
// The result indexes the arrays of Pad without a further check, so the ranges must fit their
// sizes.
std::optional<int> Number(std::string_view name, char letter, int first, int last) {
    if (name.size() != 3 || name[0] != letter || !isdigit(name[1]) || !isdigit(name[2])) return std::nullopt;
    const int number = (name[1] - '0') * 10 + name[2] - '0';
    return number >= first && number <= last ? std::optional(number) : std::nullopt;
}
std::optional<int> AxisNumber(std::string_view name) { return Number(name, 'A', 1, 15); }
std::optional<int> ButtonNumber(std::string_view name) { return Number(name, 'B', 0, 24); }

// The typed mark is set at the press and stays until the key's next change. A key that was pressed
// while typing therefore stays hidden from the gamepad even if the typing ends before it is
// released.
bool PadKeyHeld(Key key) { return state.keys[size_t(key)] && !state.typedKeys[size_t(key)]; }

// What all pads and the keyboard hold together.
std::bitset<25> Buttons() {
    // A button held by two sources at once is up only when both have let go, and the second press
    // is no new ButtonDown.
    std::bitset<25> all;
    for (const auto& [device, pad] : state.pads) all |= pad.buttons;
    for (const auto& [key, button] : keyButtons) {
        if (PadKeyHeld(key)) all.set(size_t(button));
    }
    return all;
}

// What desktop windows do by themselves; the game doesn't see these presses.
bool IsForFullScreen(Key key) {
    // Alt counts from the moment its press has been applied, so Alt and Return may come in the
    // same frame.
    const bool alt = state.keys[size_t(Key::LeftAlt)] || state.keys[size_t(Key::RightAlt)];
    return key == Key::F11 || (key == Key::Return && alt);
}

// SDL's text events don't carry these three keys, so they are added to the text here.
void Type(Key key) {
    if (!state.typing) return;
    if (key == Key::Backspace) state.text += '\b';
    if (key == Key::Return) state.text += '\n';
    if (key == Key::Escape) state.text += '\x1b';
}

void ApplyFinger(const Change& change) {
    auto& fingers = state.fingers;
    const auto known = std::find_if(fingers.begin(), fingers.end(), [&](auto& f) { return f.first == change.device; });
    // A finger that was lifted stays in the list as an ended one until the next Pump, so that its
    // end can be seen for a frame.
    if (known != fingers.end()) {
        known->second.Position = change.place;
        if (change.kind == Change::Finger && !change.down) known->second.State = Touch::Phase::Ended;
    } else if (change.kind == Change::Finger && change.down && (Input::MultiTouch || fingers.empty())) {
        // The lowest free number: when finger 0 has gone and finger 1 is still down, the next one
        // becomes 0 and with that the mouse.
        int number = 0;
        while (std::any_of(fingers.begin(), fingers.end(), [&](auto& f) { return f.second.Id == number; })) ++number;
        fingers.push_back({change.device, {number, change.place, Touch::Phase::Began}});
    } else {
        // Moves and releases of an unknown finger end here: its press was refused without
        // MultiTouch, or LetGo has cleared the list since.
        return;
    }
    for (const auto& [device, finger] : fingers) {
        if (finger.Id != 0) continue;
        state.mouse = finger.Position;
        state.mouseButtons[0] = finger.State != Touch::Phase::Ended;
        state.hasMouse = false;
    }
}

void Apply(const Change& change) {
    switch (change.kind) {
        case Change::KeyPress:
            // Returns before the key is stored. Its release later clears a bit that was never set.
            if (change.down && IsForFullScreen(Key(change.code))) return Screen::SwitchFullScreen();
            state.keys[size_t(change.code)] = change.down;
            state.typedKeys[size_t(change.code)] = change.down && state.typing;
            if (change.down) Type(Key(change.code));
            break;
        // The index creates a pad at its first report.
        case Change::PadButton: state.pads[change.device].buttons[size_t(change.code)] = change.down; break;
        case Change::PadAxis: state.pads[change.device].axes[size_t(change.code)] = change.place.x; break;
        case Change::PadGone: state.pads.erase(change.device); break;
        case Change::MouseMove:
            // As long as a finger is listed, the place of the mouse belongs to it.
            if (!state.fingers.empty()) break;
            state.mouse = change.place;
            state.hasMouse = true;
            break;
        case Change::MouseButton: state.mouseButtons[size_t(change.code)] = change.down; break;
        case Change::Wheel: state.wheel += change.place.y; break;
        case Change::Finger:
        case Change::FingerMove: ApplyFinger(change); break;
        case Change::LetGo:
            // Cleared and not ended, so no touch is reported as Ended. The reset below still makes
            // MouseUp true for a button that was held, and letGo tells this from a click.
            state.fingers.clear();
            state.mouseButtons.reset();
            state.letGo = true;
            break;
        case Change::Text:
            if (state.typing) state.text += change.text;
            break;
    }
}

// Keys, buttons and fingers change once a frame at most, and a pointer that was pressed or released stays there for the
// frame. What comes after that waits for the next one.
void ApplyWaiting() {
    // Kind and code of what has changed in this frame.
    std::set<std::pair<int, int>> changed;
    bool pointerChanged = false;
    while (!state.waiting.empty()) {
        const Change& change = state.waiting.front();
        switch (change.kind) {
            case Change::MouseMove:
            case Change::FingerMove:
                if (pointerChanged) return;
                break;
            case Change::MouseButton:
            case Change::Finger:
            case Change::LetGo: pointerChanged = true; [[fallthrough]];
            case Change::KeyPress:
            case Change::PadButton:
                // For a press and a release of Q in one poll, the press is applied, and the
                // release finds its pair in the set and ends the frame's share. Returning, not
                // skipping, keeps the order of all that follows. Fingers all have code 0, so of
                // two that touch together the second shows a frame later.
                if (!changed.emplace(change.kind, change.code).second) return;
                break;
            // Axes, wheel, text and lost pads don't hold up the queue: a later one replaces or
            // adds to what is there.
            default: break;
        }
        Apply(change);
        state.waiting.pop_front();
    }
}

// ---- from SDL

Vector2 FromWindow(Uint32 windowId, int x, int y) {
    int width = 0, height = 0;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
    // Without a window or an area there is nothing to scale by, so the last applied place is kept.
    if (width <= 0 || height <= 0) return state.mouse;
    // Aims at the middle of the window's pixel and turns y upwards. In a window of 200 x 100 with
    // a picture of 400 x 200, the pixel (50, 0) gives (0.2525, 0.995) and so (101, 199).
    return Vector2((float(x) + 0.5f) / float(width), 1 - (float(y) + 0.5f) / float(height)) * Screen::Size();
}

// SDL gives fingers as fractions from 0 to 1, so the window's size isn't needed.
Vector2 FromTouch(const SDL_TouchFingerEvent& finger) { return Vector2(finger.x, 1 - finger.y) * Screen::Size(); }

// An error of a listener ends here; otherwise it would break off the polling, with events still to
// be taken.
void Tell(const auto& event, auto... value) {
    try {
        event.Raise(value...);
    } catch (...) {
        Log::Error("application event: {}", MessageOf(std::current_exception()));
    }
}

void SetFocus(bool focus) {
    if (std::exchange(hasFocus, focus) != focus) Tell(Application::OnFocus, focus);
}

// Which buttons may still be held from before the window lost the focus.
std::bitset<2> MayBeHeldAway() {
    // Both bits set: the mask in Pump then changes nothing.
    if (hasFocus || state.heldAway.none()) return 3;
    // Asks for the buttons wherever the pointer is, since the window gets no events of presses
    // elsewhere.
    const Uint32 buttons = SDL_GetGlobalMouseState(nullptr, nullptr);
    return (buttons & SDL_BUTTON_LMASK ? 1 : 0) | (buttons & SDL_BUTTON_RMASK ? 2 : 0);
}

void SetPaused(bool pause) {
    // Only a change is told, so a window that is minimized and then hidden pauses once.
    if (std::exchange(paused, pause) != pause) Tell(Application::OnPause, pause);
}

void TakeWindowEvent(const SDL_WindowEvent& event) {
    switch (event.event) {
        // With the focus gained at 5000, key presses stamped up to 5099 are dropped; releases
        // still count.
        case SDL_WINDOWEVENT_FOCUS_GAINED: state.keysCountFrom = event.timestamp + repeatTime; return SetFocus(true);
        case SDL_WINDOWEVENT_FOCUS_LOST:
            state.waiting.push_back({.kind = Change::LetGo});
            // These buttons are physically still down. Their release must not become a click
            // later, as LetGo has already ended the press.
            state.heldAway = std::exchange(state.pressedHere, {});
            return SetFocus(false);
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_HIDDEN: return SetPaused(true);
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_SHOWN: return SetPaused(false);
        case SDL_WINDOWEVENT_CLOSE: return Application::Quit();  // SDL_QUIT waits for hidden windows, too
        default: return;
    }
}

// SDL takes a button that was released elsewhere for a pressed one, and doesn't tell of its next press.
void TakeMouseButton(size_t button, bool down) {
    const auto tell = [&](bool isDown) {
        state.waiting.push_back({.kind = Change::MouseButton, .code = int(button), .down = isDown});
    };
    const bool wasAway = state.heldAway[button];
    // Whatever comes now settles the matter: the old hold is over.
    state.heldAway[button] = false;
    // A release without a known press has two meanings. If the button was held since the focus was
    // lost, its press has been ended already and nothing is told. Else SDL has swallowed a press,
    // which is supplied here; ApplyWaiting then shows press and release in two successive frames.
    if (!down && !state.pressedHere[button]) {
        if (wasAway) return;
        tell(true);
    }
    state.pressedHere[button] = down;
    tell(down);
}

void TakeEvent(const SDL_Event& event) {
    auto& waiting = state.waiting;
    switch (event.type) {
        case SDL_QUIT: return Application::Quit();
        case SDL_WINDOWEVENT: return TakeWindowEvent(event.window);
        case SDL_APP_DIDENTERBACKGROUND: return SetPaused(true);
        case SDL_APP_DIDENTERFOREGROUND: return SetPaused(false);
        case SDL_KEYDOWN:
        case SDL_KEYUP: {
            const int code = event.key.keysym.scancode;
            // The sets of keys have 256 places.
            if (code >= 256) return;
            // The first repeat of a key that was pressed in another window looks like a press.
            if (event.type == SDL_KEYDOWN && event.key.timestamp < state.keysCountFrom) return;
            if (event.key.repeat) {
                if (state.typedKeys[size_t(code)]) Type(Key(code));  // not the key that began the text
                return;
            }
            waiting.push_back({.kind = Change::KeyPress, .code = code, .down = event.type == SDL_KEYDOWN});
            return;
        }
        case SDL_TEXTINPUT: waiting.push_back({.kind = Change::Text, .text = event.text.text}); return;
        case SDL_MOUSEMOTION:
            waiting.push_back({.kind = Change::MouseMove,
                               .place = FromWindow(event.motion.windowID, event.motion.x, event.motion.y)});
            return;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: {
            if (event.button.button != SDL_BUTTON_LEFT && event.button.button != SDL_BUTTON_RIGHT) return;
            // The move goes first, so that the button acts at its own place even if no motion was
            // reported before.
            waiting.push_back({.kind = Change::MouseMove,
                               .place = FromWindow(event.button.windowID, event.button.x, event.button.y)});
            return TakeMouseButton(event.button.button == SDL_BUTTON_LEFT ? 0 : 1, event.type == SDL_MOUSEBUTTONDOWN);
        }
        case SDL_MOUSEWHEEL: return Input::InjectWheel(event.wheel.preciseY);
        case SDL_FINGERDOWN:
        case SDL_FINGERUP:
        case SDL_FINGERMOTION:
            waiting.push_back({.kind = event.type == SDL_FINGERMOTION ? Change::FingerMove : Change::Finger,
                               .device = event.tfinger.fingerId,
                               .down = event.type == SDL_FINGERDOWN,
                               .place = FromTouch(event.tfinger)});
            return;
        case SDL_CONTROLLERDEVICEADDED:
            // SDL reports buttons and axes of opened pads only. The pointer needn't be kept, as
            // the removal finds it again by the pad's instance number.
            if (SDL_GameController* pad = SDL_GameControllerOpen(event.cdevice.which)) {
                Log::Info("gamepad: {}", SDL_GameControllerName(pad) ? SDL_GameControllerName(pad) : "no name");
            }
            return;
        case SDL_CONTROLLERDEVICEREMOVED:
            // Queued behind the pad's last presses; applied at once, it would be followed by them,
            // and they would create the pad anew.
            waiting.push_back({.kind = Change::PadGone, .device = event.cdevice.which});
            SDL_GameControllerClose(SDL_GameControllerFromInstanceID(event.cdevice.which));
            return;
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            if (event.cbutton.button >= 25) return;
            waiting.push_back({.kind = Change::PadButton,
                               .device = event.cbutton.which,
                               .code = event.cbutton.button,
                               .down = event.type == SDL_CONTROLLERBUTTONDOWN});
            return;
        case SDL_CONTROLLERAXISMOTION: {
            const int axis = event.caxis.axis;  // left x and y, right x and y, triggers; SDL's y points down
            if (axis >= 6) return;
            // The range of the raw value is uneven: -32768 would give slightly less than -1.
            float value = std::max(float(event.caxis.value) / 32767, -1.0f);
            // Nothing is stretched to make up for the dead zone: 6000 is about 0.18 and becomes 0,
            // 7000 stays at about 0.21.
            if (std::abs(value) < deadZone) value = 0;
            if (axis == SDL_CONTROLLER_AXIS_LEFTY || axis == SDL_CONTROLLER_AXIS_RIGHTY) value = -value;
            // SDL counts axes from 0, the names from 1.
            waiting.push_back(
                {.kind = Change::PadAxis, .device = event.caxis.which, .code = axis + 1, .place = {value, 0}});
            return;
        }
        default: return;
    }
}

}  // namespace

void Input::Start() {
    // The two are one already; SDL must not double them.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // No pad is opened here, because SDL sends an added event for those already connected, too. A
    // failure leaves the other devices working.
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0) Log::Warning("no gamepads: {}", SDL_GetError());
}

void Input::Pump() {
    // These copies must be taken before anything new is applied, or no press would look new.
    state.formerKeys = state.keys;
    state.formerButtons = Buttons();
    state.formerMouseButtons = state.mouseButtons;
    // Emptied before the polling, since TakeEvent writes repeats of typed keys straight into the
    // text.
    state.text.clear();
    state.wheel = 0;
    // Ended fingers have had their frame. Their numbers are free from here on.
    std::erase_if(state.fingers, [](const auto& f) { return f.second.State == Touch::Phase::Ended; });
    for (auto& [device, finger] : state.fingers) finger.State = Touch::Phase::Held;
    // The size is zero at the first Pump and after Reset; dividing by it would spoil the place.
    if (state.screen.x > 0) state.mouse *= Screen::Size() / state.screen;  // it stays where it is in a new size
    state.screen = Screen::Size();

    state.letGo = false;
    Application::CouldQuit.Raise();
    // Without SDL's events the queue holds just what was injected.
    if (SDL_WasInit(SDL_INIT_EVENTS)) {
        const auto mayBeHeld = MayBeHeldAway();  // asked first: any release that it knows of is among the events
        for (SDL_Event event; SDL_PollEvent(&event);) TakeEvent(event);
        // A button found to be up loses its mark, so its next lone release counts as a swallowed
        // click.
        state.heldAway &= mayBeHeld;
    }
    ApplyWaiting();

    state.touches.clear();
    for (const auto& [device, finger] : state.fingers) state.touches.push_back(finger);
    // Finger 0 also presses the mouse's button, so the mouse is listed only when no finger is;
    // otherwise one tap would come twice.
    if (state.touches.empty() && !state.letGo && (MouseHeld() || MouseUp())) {
        state.touches.push_back({-1, state.mouse,
                                 MouseUp()     ? Touch::Phase::Ended
                                 : MouseDown() ? Touch::Phase::Began
                                               : Touch::Phase::Held});
    }
}

// Drops the waiting changes and the typing as well. Focus, pause and quitting lie outside the
// state and stay.
void Input::Reset() { state = {}; }

float Input::Axis(std::string_view name) {
    const auto axis = AxisNumber(name);
    if (!axis) return 0;
    float strongest = 0;
    const auto take = [&](float value) {
        // The size decides and the sign is kept: of 0.4 and -0.7 the result is -0.7.
        if (std::abs(value) > std::abs(strongest)) strongest = value;
    };
    for (const auto& [device, pad] : state.pads) take(pad.axes[size_t(*axis)]);
    float keys = 0;  // two opposite ones cancel each other
    for (const auto& [key, keyAxis, value] : keyAxes) {
        if (keyAxis == *axis && PadKeyHeld(key)) keys += value;
    }
    // The keys compete as one sum. With A and D both held it is 0, and a stick's value stands.
    take(keys);
    return strongest;
}

bool Input::ButtonHeld(std::string_view name) {
    const auto button = ButtonNumber(name);
    return button && Buttons()[size_t(*button)];
}

bool Input::ButtonDown(std::string_view name) {
    const auto button = ButtonNumber(name);
    return button && Buttons()[size_t(*button)] && !state.formerButtons[size_t(*button)];
}

// Unlike the gamepad buttons, this includes keys pressed while typing.
bool Input::KeyHeld(Key key) { return state.keys[size_t(key)]; }
bool Input::KeyDown(Key key) { return state.keys[size_t(key)] && !state.formerKeys[size_t(key)]; }

Key Input::FirstHeldKey() {
    for (size_t code = 0; code < state.keys.size(); ++code) {
        if (state.keys[code]) return Key(code);
    }
    return Key::None;
}

// The second condition leaves out an Escape that was pressed while typing.
bool Input::BackPressed() { return KeyDown(Key::Escape) && PadKeyHeld(Key::Escape); }

Vector2 Input::MousePosition() { return state.mouse; }
// The button must be 0 or 1; the index isn't checked.
bool Input::MouseHeld(int button) { return state.mouseButtons[size_t(button)]; }
bool Input::MouseDown(int button) { return MouseHeld(button) && !state.formerMouseButtons[size_t(button)]; }
bool Input::MouseUp(int button) { return !MouseHeld(button) && state.formerMouseButtons[size_t(button)]; }
bool Input::IsLetGo() { return state.letGo; }
float Input::Wheel() { return state.wheel; }
// The next Pump rebuilds this list in place, so copy what is needed for longer.
const std::vector<Touch>& Input::Touches() { return state.touches; }

// Asks SDL and not the state, where a pad appears only after its first report. Pads without a name
// are left out.
std::vector<std::string> Input::GamepadNames() {
    std::vector<std::string> names;
    for (int i = 0; i < SDL_NumJoysticks(); ++i) {
        if (const char* name = SDL_IsGameController(i) ? SDL_GameControllerNameForIndex(i) : nullptr)
            names.push_back(name);
    }
    return names;
}

bool Input::HasMouse() { return state.hasMouse; }

bool Input::IsCursorVisible() { return !state.cursorHidden; }

void Input::SetCursorVisible(bool visible) {
    // Remembered without a video system, too, so that IsCursorVisible agrees with the last call.
    state.cursorHidden = !visible;
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_ShowCursor(visible ? SDL_ENABLE : SDL_DISABLE);
}

void Input::SetTyping(bool typing) {
    // Set before the check, so injected text arrives even without a video system.
    state.typing = typing;
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    typing ? SDL_StartTextInput() : SDL_StopTextInput();
}

bool Input::IsTyping() { return state.typing; }
const std::string& Input::TypedText() { return state.text; }

// Goes past TakeEvent, so the wait after a gained focus doesn't apply.
void Input::InjectKey(Key key, bool down) {
    state.waiting.push_back({.kind = Change::KeyPress, .code = int(key), .down = down});
}

void Input::InjectButton(std::string_view name, bool down) {
    if (const auto button = ButtonNumber(name)) {
        state.waiting.push_back({.kind = Change::PadButton, .device = injected, .code = *button, .down = down});
    }
}

// Neither limited nor subject to the dead zone; it holds until another value is injected.
void Input::InjectAxis(std::string_view name, float value) {
    if (const auto axis = AxisNumber(name)) {
        state.waiting.push_back({.kind = Change::PadAxis, .device = injected, .code = *axis, .place = {value, 0}});
    }
}

void Input::InjectMouse(Vector2 position) { state.waiting.push_back({.kind = Change::MouseMove, .place = position}); }

// Goes past TakeMouseButton, whose records are about real buttons alone.
void Input::InjectMouseButton(int button, bool down) {
    state.waiting.push_back({.kind = Change::MouseButton, .code = button, .down = down});
}

void Input::InjectWheel(float notches) { state.waiting.push_back({.kind = Change::Wheel, .place = {0, notches}}); }

// The number only identifies the finger between calls. ApplyFinger gives out the Id: a lone finger
// 7 appears as 0.
void Input::InjectFinger(int finger, Vector2 position, bool down) {
    state.waiting.push_back({.kind = Change::Finger, .device = finger, .down = down, .place = position});
}

void Input::InjectFingerMove(int finger, Vector2 position) {
    state.waiting.push_back({.kind = Change::FingerMove, .device = finger, .place = position});
}

void Input::InjectText(std::string_view text) {
    // Copied, because the text may wait longer than the caller's view lasts.
    state.waiting.push_back({.kind = Change::Text, .text = std::string(text)});
}

// ---- the application

void Application::Quit() {
    // The flag is set before the telling, so a listener that calls Quit again doesn't raise the
    // event twice.
    if (!std::exchange(quitting, true)) Tell(OnQuit);
}

bool Application::IsQuitting() { return quitting; }
