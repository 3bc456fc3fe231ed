// One frame of gamepad state: two sticks, the direction pad, two merges of stick and pad, and ten buttons.
//
// Most reads bring the state up to date first; the first of them in a frame asks the devices, the others don't.
#pragma once

#include <cstdint>

#include "engine/objects/math.h"
#include "input/pad_name.h"

class HidInputData {
public:
    // A stick or the direction pad. X is positive to the right, y upwards.
    class DATA_AXIS {
    public:
        enum ButtonBitEnum : std::uint16_t { BitUp = 1, BitDown = 2, BitLeft = 4, BitRight = 8, BitButton = 16 };
        static constexpr float Sensitivity = 0.5f;

        float AxisX() const { return Refreshed().axis.x; }
        float AxisY() const { return Refreshed().axis.y; }
        int X() const { return Right() ? 1 : Left() ? -1 : 0; }
        int Y() const { return Up() ? 1 : Down() ? -1 : 0; }
        bool Up() const { return Refreshed().HasAny(BitUp); }
        bool Down() const { return Refreshed().HasAny(BitDown); }
        bool Left() const { return Refreshed().HasAny(BitLeft); }
        bool Right() const { return Refreshed().HasAny(BitRight); }
        bool Button() const { return Refreshed().HasAny(BitButton); }  // the stick's click
        bool PushedButton() const { return Button() && !(oldButtons & BitButton); }

        // These two take the state as it is.
        bool IsAxis() const { return HasAny(BitUp | BitDown | BitLeft | BitRight); }
        bool PushedAxis() const { return buttons != 0 && oldButtons == 0; }

        void SetAxis(Vector2 value) { axis = value; }
        void Set(ButtonBitEnum bit, bool on) { buttons = on ? buttons | bit : buttons & ~bit; }

        void NextFrame();

    protected:
        friend class HidController;

        const DATA_AXIS& Refreshed() const;
        static bool Either(const DATA_AXIS& stick, const DATA_AXIS& pad, int bits) {
            return stick.HasAny(bits) || pad.HasAny(bits);
        }
        bool HasAny(int bits) const { return buttons & bits; }
        // Where stick and pad point together; opposite directions cancel each other.
        static Vector2 Merge(const DATA_AXIS& stick, const DATA_AXIS& pad);
        void SetDirection(Vector2 direction);  // of whole numbers

        std::uint16_t buttons = 0, oldButtons = 0;
        Vector2 axis{0};
    };

    // Stick and pad as one.
    class DATA_AXIS_EX_RAW : public DATA_AXIS {
    public:
        void UpdateAxisData(const DATA_AXIS& stick, const DATA_AXIS& pad) { SetDirection(Merge(stick, pad)); }
    };

    // The same, but a diagonal whose two directions are not released in the same frame leaves no single direction
    // behind for that frame.
    class DATA_AXIS_EX : public DATA_AXIS {
    public:
        void UpdateAxisData(const DATA_AXIS& stick, const DATA_AXIS& pad);

    private:
        bool isBeforeFrameDiagonal = false;
    };

    class DATA_BUTTON {
    public:
        enum ButtonBitEnum : std::uint16_t {
            // clang-format off
            Right = 1, Down = 2, Up = 4, Left = 8, L = 16, R = 32, Zl = 64, Zr = 128, Start = 256, Select = 512,
            // clang-format on
        };
        static constexpr float BumpSensitivity = 0.8f;  // of shoulders and triggers

        bool Held(ButtonBitEnum bit) const { return Refreshed().buttons & bit; }
        bool Pushed(ButtonBitEnum bit) const { return Held(bit) && !(oldButtons & bit); }
        bool Released(ButtonBitEnum bit) const { return !Held(bit) && (oldButtons & bit); }
        void Set(ButtonBitEnum bit, bool on) { buttons = on ? buttons | bit : buttons & ~bit; }

        // The whole set as it is.
        std::uint16_t GetRawButtons() const { return buttons; }
        void SetRawButtons(std::uint16_t value) { buttons = value; }

        void NextFrame() { oldButtons = buttons; }

    private:
        const DATA_BUTTON& Refreshed() const;

        std::uint16_t buttons = 0, oldButtons = 0;
    };

    DATA_AXIS LeftStick, RightStick, Pad;
    DATA_AXIS_EX Arrow;
    DATA_AXIS_EX_RAW RawArrow;
    DATA_BUTTON Button;

    static float SensitivityOf(PadNameEnum name);  // how far its axis has to go

    void NextFrame();
};
