// The buttons of the virtual pad by what they do in the story library's scenes.
#pragma once

#include "messages/input.h"

// Maps what a button does in a scene to the key codes of the virtual pad. Most methods only pass a
// code to PushKeyControl, which a derived class must implement, so many names end in the same
// press. The three requests at the end bypass it and send messages instead. Callers pick a name by
// purpose; moving an action to another button means changing the code in that one method.
class SceneButtons {
    using Types = Msg::UpdateFrameData::Types;

public:
    virtual ~SceneButtons() = default;
    // Gets one of the Types codes as a plain int, once for each push; no release is told through
    // this class.
    virtual void PushKeyControl(int ctrl) = 0;

    void PushClimaxComaUp() { PushKeyControl(Types::SpPadKeyidxUp); }

    // Both down names give the same code, so the receiver can't tell which scene's method was
    // called.
    void PushHanronWordedgeChangeDown() { PushKeyControl(Types::SpPadKeyidxDown); }
    void PushClimaxComaDown() { PushKeyControl(Types::SpPadKeyidxDown); }

    // Ten names share this code, so an implementation can't tell a shot from a jump or a bet.
    void PushY() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushCriminalSelectReturn() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushCatchGameCatch() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushRhetoforgePushTriangle() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushHanronWordedgeShoot() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushDigGameAnswer() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushClimaxComaSet() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushRollingClueshotShoot() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushAllBet() { PushKeyControl(Types::SpPadKeyidxButton1); }
    void PushSkillJump() { PushKeyControl(Types::SpPadKeyidxButton1); }

    void PushA() { PushKeyControl(Types::SpPadKeyidxButton2); }
    void PushCatchGameSpot() { PushKeyControl(Types::SpPadKeyidxButton2); }
    // The circle shares its code with A, as the triangle does with Y, the cross with B and the
    // square with X.
    void PushRhetoforgePushCircle() { PushKeyControl(Types::SpPadKeyidxButton2); }
    void PushIsHanronSlash() { PushKeyControl(Types::SpPadKeyidxButton2); }
    void PushDigGameDig() { PushKeyControl(Types::SpPadKeyidxButton2); }
    void PUshProgWorldCheck() { PushKeyControl(Types::SpPadKeyidxButton2); }

    void PushB() { PushKeyControl(Types::SpPadKeyidxButton3); }
    void PushGironFast() { PushKeyControl(Types::SpPadKeyidxButton3); }
    void PushCatchFast() { PushKeyControl(Types::SpPadKeyidxButton3); }
    void PushRhetoforgePushCross() { PushKeyControl(Types::SpPadKeyidxButton3); }

    void PushX() { PushKeyControl(Types::SpPadKeyidxButton4); }
    void PushRollingClueshotMenu() { PushKeyControl(Types::SpPadKeyidxButton4); }
    void PushRhetoforgePushSquare() { PushKeyControl(Types::SpPadKeyidxButton4); }

    void RollingClueshotSelect() { PushKeyControl(Types::SpPadKeyidxButtonL); }
    void PushTalkWindowOpenClose() { PushKeyControl(Types::SpPadKeyidxButtonL); }
    void PushRoomReset() { PushKeyControl(Types::SpPadKeyidxButtonL); }
    void PushHanronWordedgeSelect() { PushKeyControl(Types::SpPadKeyidxButtonL); }
    // Climax pages turn the other way round from menu pages: here L is next and R is back, while
    // for menus L is back and R is next.
    void PushClimaxPageNext() { PushKeyControl(Types::SpPadKeyidxButtonL); }
    void PushMenuPageBack() { PushKeyControl(Types::SpPadKeyidxButtonL); }

    void PushTalkAuto() { PushKeyControl(Types::SpPadKeyidxButtonR); }
    void PushGironSlow() { PushKeyControl(Types::SpPadKeyidxButtonR); }
    void PushIsTheoryFeverTime() { PushKeyControl(Types::SpPadKeyidxButtonR); }
    void PushClimaxPageBack() { PushKeyControl(Types::SpPadKeyidxButtonR); }
    void PushMenuPageNext() { PushKeyControl(Types::SpPadKeyidxButtonR); }

    void PushHelp() { PushKeyControl(Types::SpPadKeyidxStart); }

    void PushBackLog() { PushKeyControl(Types::SpPadKeyidxSelect); }

    // These go to the library at once, as messages of their own.
    void PushReturnRequest();
    // Like the return request, this doesn't reach PushKeyControl, so a derived class that counts
    // or filters presses there won't notice it.
    void PushLeftRequest();
    void PushRightRequest();
};
