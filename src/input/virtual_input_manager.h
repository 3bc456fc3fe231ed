// Presses of buttons on the screen that reach the story library as if a gamepad had made them. Each lasts for one of
// the library's frames.
#pragma once

#include <bitset>
#include <cstdint>

#include "core/util/singleton.h"
#include "messages/input.h"

class VirtualInputManager : public Singleton<VirtualInputManager> {
    using Types = Msg::UpdateFrameData::Types;

public:
    void PushKeyControl(int ctrl);     // a Types::SpPadKeyIndex
    void ClickMouseControl(int ctrl);  // a Types::SpMouseButtonIndex

    // Adds what is pressed to a word with one bit for each button.
    std::uint32_t GameUpdatePad(std::uint32_t word) const { return word | std::uint32_t(pad.to_ulong()); }
    std::uint32_t GameUpdateMouse(std::uint32_t word) const { return word | std::uint32_t(mouse.to_ulong()); }
    void ClearInputData();

    // A left stick, each axis from -1 to 1.
    float PadLeftAxisX = 0, PadLeftAxisY = 0;
    void SetPadLeftAxisX(float x);
    void SetPadLeftAxisY(float y);

    void PushUp() { PushKeyControl(Types::SpPadKeyidxUp); }
    void PushClimaxComaUp() { PushUp(); }
    void PushDown() { PushKeyControl(Types::SpPadKeyidxDown); }
    void PushHanronWordedgeChangeDown() { PushDown(); }
    void PushClimaxComaDown() { PushDown(); }
    void PushLeft() { PushKeyControl(Types::SpPadKeyidxLeft); }
    void PushRight() { PushKeyControl(Types::SpPadKeyidxRight); }

    void PushTriangle() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushY() { PushTriangle(); }
    void PushCriminalSelectReturn() { PushTriangle(); }
    void PushCatchGameCatch() { PushTriangle(); }
    void PushRhetoforgePushTriangle() { PushTriangle(); }
    void PushHanronWordedgeShoot() { PushTriangle(); }
    void PushDigGameAnswer() { PushTriangle(); }
    void PushClimaxComaSet() { PushTriangle(); }
    void PushRollingClueshotShoot() { PushTriangle(); }
    void PushAllBet() { PushTriangle(); }
    void PushSkillJump() { PushTriangle(); }

    void PushCircle() { PushKeyControl(Types::SpPadKeyidxButton2); }
    void PushA() { PushCircle(); }
    void PushTalkMessageNext() { PushCircle(); }
    void PushReturn(bool debugPush = false);  // for tests: half of the presses are lost
    void PushCatchGameSpot() { PushCircle(); }
    void PushRhetoforgePushCircle() { PushCircle(); }
    void PushIsHanronSlash() { PushCircle(); }
    void PushDigGameDig() { PushCircle(); }
    void PUshProgWorldCheck() { PushCircle(); }

    void PushCross() { PushKeyControl(Types::SpPadKeyidxButton3); }
    void PushB() { PushCross(); }
    void PushTalkMessageSkip() { PushCross(); }
    void PushCancel() { PushCross(); }
    void PushGironFast() { PushCross(); }
    void PushCatchFast() { PushCross(); }
    void PushRhetoforgePushCross() { PushCross(); }

    void PushSquare() { PushKeyControl(Types::SpPadKeyidxButton4); }
    void PushX() { PushSquare(); }
    void PushRollingClueshotMenu() { PushSquare(); }
    void PushSaibanSubQuestion() { PushSquare(); }
    void PushRhetoforgePushSquare() { PushSquare(); }
    void PushOpenMenu(bool debugPush = false);

    void PushL1() { PushKeyControl(Types::SpPadKeyidxButtonL); }
    void RollingClueshotSelect() { PushL1(); }
    void PushTalkWindowOpenClose() { PushL1(); }
    void PushRoomReset() { PushL1(); }
    void PushHanronWordedgeSelect() { PushL1(); }
    void PushClimaxPageNext() { PushL1(); }
    void PushMenuPageBack() { PushL1(); }

    void PushR1() { PushKeyControl(Types::SpPadKeyidxButtonR); }
    void PushTalkAuto() { PushR1(); }
    void PushGironSlow() { PushR1(); }
    void PushIsTheoryFeverTime() { PushR1(); }
    void PushClimaxPageBack() { PushR1(); }
    void PushMenuPageNext() { PushR1(); }

    void PushStart() { PushKeyControl(Types::SpPadKeyidxStart); }
    void PushHelp() { PushStart(); }
    void PushSelect() { PushKeyControl(Types::SpPadKeyidxSelect); }
    void PushBackLog() { PushSelect(); }

    // These go to the library at once, as messages of their own.
    void PushReturnRequest();
    void PushLeftRequest();
    void PushRightRequest();

private:
    std::bitset<Types::SpPadKeyidxMax> pad;
    std::bitset<Types::SpMouseButtonIndexMax> mouse;
};
