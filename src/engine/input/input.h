// What the player's devices report: keyboard, mouse, fingers and gamepads. It is read at the beginning of a frame and
// stands still within it. Nothing changes twice in one frame, so the shortest press is seen by everybody.
//
// Places are in pixels of the picture, from its lower left corner.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/input/key.h"
#include "engine/objects/math.h"

struct Touch {
    enum class Phase { Began, Held, Ended };  // an ended one is told for one frame

    int Id;  // fingers from 0 up; the mouse, which counts as a finger while its first button is pressed, has -1
    Vector2 Position;
    Phase State;
};

class Input {
public:
    // Finds gamepads, also those that come later.
    static void Start();

    // Gamepads by raw names: axes "A01" to "A15" from -1 to 1, right and up positive; buttons "B00" to "B24".
    //   A01 A02  left stick     B00 B01 B02 B03  lower, right, left and upper face button
    //   A03 A04  right stick    B04 B06          select, start
    //   A05 A06  triggers       B07 B08          clicks of the left and right stick
    //                           B09 B10          shoulders
    //                           B11 B12 B13 B14  direction pad: up, down, left, right
    // The keyboard counts as one more gamepad: arrows are the direction pad, W A S D and I J K L the sticks with F and
    // U as their clicks, Return the right face button, Backspace the lower, X the left, V the upper, Q and E the
    // shoulders, Z and C the triggers, O select, P start.
    static float Axis(std::string_view name);  // 0 for an unknown name
    static bool ButtonHeld(std::string_view name);
    static bool ButtonDown(std::string_view name);  // went down in this frame

    // F11 and Return with Alt switch to full screen and back. Nobody sees them here.
    static bool KeyHeld(Key key);
    static bool KeyDown(Key key);
    static Key FirstHeldKey();  // the one with the lowest number, or none
    static bool BackPressed();  // Escape

    // The first finger is the mouse's first button, and the other way round.
    static Vector2 MousePosition();
    static bool MouseHeld(int button = 0);  // 0 left, 1 right
    static bool MouseDown(int button = 0);
    static bool MouseUp(int button = 0);
    static float Wheel();  // notches in this frame; away from the player is positive
    static const std::vector<Touch>& Touches();
    // In this frame the window has lost the focus, and what was pressed is up. That is neither a click nor a tap.
    static bool IsLetGo();
    static bool HasMouse();  // the place is that of a real mouse, not of the last finger

    static std::vector<std::string> GamepadNames();  // of the connected ones

    static inline bool MultiTouch = true;  // else a finger counts only when no other is down

    static bool IsCursorVisible();
    static void SetCursorVisible(bool visible);

    // Keys pressed while a text is typed are neither gamepad nor back key. Backspace, Return and Escape come as '\b',
    // '\n' and '\x1b'.
    static void SetTyping(bool typing);
    static bool IsTyping();
    static const std::string& TypedText();  // in this frame, UTF-8

    // Played scripts and tests press here. All goes the ordinary way and shows from the next frame on.
    static void InjectKey(Key key, bool down);
    static void InjectButton(std::string_view name, bool down);
    static void InjectAxis(std::string_view name, float value);
    static void InjectMouse(Vector2 position);
    static void InjectMouseButton(int button, bool down);
    static void InjectWheel(float notches);
    static void InjectFinger(int finger, Vector2 position, bool down);
    static void InjectFingerMove(int finger, Vector2 position);
    static void InjectText(std::string_view text);

    static void Pump();   // one frame's share of what has happened, at its beginning
    static void Reset();  // as if nothing had ever been pressed
};
