// What the player does with the gamepad, in this frame.
#pragma once

#include "input/hid_controller.h"

// Which inputs the game's own actions lie on.
struct HidAssignData {
    // Several actions share a button: Attack is also Enter, and Cancel is also Dash. Moving one of
    // these moves its partner with it.
    PadNameEnum Attack = PadNameEnum::ButtonRight;
    PadNameEnum Cancel = PadNameEnum::ButtonDown;
    PadNameEnum ItemMenu = PadNameEnum::ButtonUp;
    PadNameEnum FaceDirection = PadNameEnum::ButtonLeft;
    PadNameEnum ShotArrow = PadNameEnum::ButtonL;
    PadNameEnum Diagonal = PadNameEnum::ButtonR;
    PadNameEnum MinimapChange = PadNameEnum::ButtonSelect;
    PadNameEnum QuormUseSkill = PadNameEnum::ButtonZr;
    PadNameEnum Minimap = PadNameEnum::ButtonStart;
    PadNameEnum Help = PadNameEnum::ButtonZl;
    PadNameEnum BirdEyeView = PadNameEnum::RightAxisButton;
};

class Hid {
public:
    static inline bool Enabled = true;  // else nothing counts as pressed; holding and the records go on
    static inline const HidAssignData Assign;

    // Of buttons and the sticks' clicks. Directions are read from the records.
    static bool Down(PadNameEnum name);  // pressed in this frame
    static bool Hold(PadNameEnum name);

    // These five hand out the shared state itself, not a copy. Whoever writes through them changes
    // what everybody else reads.
    static HidInputData::DATA_AXIS& LeftStick() { return HidController::HidInput.LeftStick; }
    static HidInputData::DATA_AXIS& RightStick() { return HidController::HidInput.RightStick; }
    static HidInputData::DATA_AXIS& Pad() { return HidController::HidInput.Pad; }
    static HidInputData::DATA_AXIS& Arrow() { return HidController::HidInput.Arrow; }
    static HidInputData::DATA_AXIS& RawArrow() { return HidController::HidInput.RawArrow; }

    // With Cancel held the press doesn't count as an attack, because the two together mean
    // PassTurn. Enter has no such condition: if Cancel is held and Attack goes down, Enter and
    // PassTurn are true and Attack is false.
    static bool Attack() { return Down(Assign.Attack) && !Hold(Assign.Cancel); }
    static bool Enter() { return Down(Assign.Attack); }
    static bool Cancel() { return Down(Assign.Cancel); }
    static bool PassTurn() { return Hold(Assign.Attack) && Hold(Assign.Cancel); }
    // The same button as Cancel, but true for as long as it is held, so both are true in the frame
    // of the press.
    static bool Dash() { return Hold(Assign.Cancel); }
    static bool ItemMenu() { return Down(Assign.ItemMenu); }
    static bool ShotArrow() { return Down(Assign.ShotArrow); }
    static bool QuormUseSkill() { return Down(Assign.QuormUseSkill); }
    static bool BirdEyeView() { return Down(Assign.BirdEyeView); }
    static bool FaceDirection() { return Hold(Assign.FaceDirection); }
    static bool Diagonal() { return Hold(Assign.Diagonal); }
    static bool Minimap() { return Hold(Assign.Minimap); }
    static bool Help() { return Hold(Assign.Help); }
    static bool GuidePlay() { return Hold(Assign.MinimapChange); }
    // The order matters: the first button must already be held when the second goes down. Pressed
    // the other way round, they give nothing.
    static bool DebugMenu() { return Hold(Assign.QuormUseSkill) && Down(PadNameEnum::ButtonUp); }
    // The press that completes this also makes QuormUseSkill and Right_Down true in the same
    // frame.
    static bool ActiveDebugMenu() { return Hold(PadNameEnum::ButtonZl) && Down(PadNameEnum::ButtonZr); }

    // From here on the buttons are fixed and don't follow Assign. They go through Down, so they
    // too are silent while Enabled is false.
    static bool Button_Up_Down() { return Down(PadNameEnum::ButtonUp); }
    static bool Button_Left_Down() { return Down(PadNameEnum::ButtonLeft); }
    static bool Button_Down_Down() { return Down(PadNameEnum::ButtonDown); }
    static bool Button_Right_Down() { return Down(PadNameEnum::ButtonRight); }
    static bool Left_Down() { return Down(PadNameEnum::ButtonZl); }
    static bool Right_Down() { return Down(PadNameEnum::ButtonZr); }
    static bool Left_Shoulder_Down() { return Down(PadNameEnum::ButtonL); }
    static bool Right_Shoulder_Down() { return Down(PadNameEnum::ButtonR); }
    static bool LeftStick_Down() { return Down(PadNameEnum::LeftAxisButton); }
    static bool RightStick_Down() { return Down(PadNameEnum::RightAxisButton); }
    static bool Option_Down() { return Down(PadNameEnum::ButtonStart); }
    static bool Select_Down() { return Down(PadNameEnum::ButtonSelect); }

    // Any button, click or direction.
    static bool AnyDown();
    static bool AnyHold();
};
