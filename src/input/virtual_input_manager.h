// Presses of buttons on the screen that reach the story library as if a gamepad had made them. Each lasts for one of
// the library's frames.
#pragma once

#include <bitset>
#include <cstdint>

#include "core/util/singleton.h"
#include "input/unused/scene_buttons.h"  // further names
#include "messages/input.h"

class VirtualInputManager : public Singleton<VirtualInputManager>, public SceneButtons {
    using Types = Msg::UpdateFrameData::Types;

public:
    void PushKeyControl(int ctrl) override;  // a Types::SpPadKeyIndex
    void ClickMouseControl(int ctrl);        // a Types::SpMouseButtonIndex

    // Adds what is pressed to a word with one bit for each button.
    std::uint32_t GameUpdatePad(std::uint32_t word) const { return word | std::uint32_t(pad.to_ulong()); }
    std::uint32_t GameUpdateMouse(std::uint32_t word) const { return word | std::uint32_t(mouse.to_ulong()); }
    void ClearInputData();

    // A left stick, each axis from -1 to 1.
    float PadLeftAxisX = 0, PadLeftAxisY = 0;
    void SetPadLeftAxisX(float x);
    void SetPadLeftAxisY(float y);

    void PushUp() { PushKeyControl(Types::SpPadKeyidxUp); }
    void PushDown() { PushKeyControl(Types::SpPadKeyidxDown); }
    void PushLeft() { PushKeyControl(Types::SpPadKeyidxLeft); }
    void PushRight() { PushKeyControl(Types::SpPadKeyidxRight); }

    void PushTriangle() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushCircle() { PushKeyControl(Types::SpPadKeyidxButton2); }
    void PushTalkMessageNext() { PushCircle(); }
    void PushReturn(bool debugPush = false);  // for tests: half of the presses are lost

    void PushCross() { PushKeyControl(Types::SpPadKeyidxButton3); }
    void PushTalkMessageSkip() { PushCross(); }
    void PushCancel() { PushCross(); }

    void PushSquare() { PushKeyControl(Types::SpPadKeyidxButton4); }
    void PushSaibanSubQuestion() { PushSquare(); }
    void PushOpenMenu(bool debugPush = false);

    void PushL1() { PushKeyControl(Types::SpPadKeyidxButtonL); }
    void PushR1() { PushKeyControl(Types::SpPadKeyidxButtonR); }
    void PushStart() { PushKeyControl(Types::SpPadKeyidxStart); }
    void PushSelect() { PushKeyControl(Types::SpPadKeyidxSelect); }

private:
    std::bitset<Types::SpPadKeyidxMax> pad;
    std::bitset<Types::SpMouseButtonIndexMax> mouse;
};
