// Lets a screen be used with a gamepad: the screen says what each input does on it and which control comes first.
//
// At most one action runs in a frame, and a held input repeats at a steady rate. A direction that was just pressed
// counts at once, also soon after another one. A screen behind a fade or another screen hears nothing.
#pragma once

#include <set>

#include "core/util/timer.h"
#include "engine/ui/button.h"
#include "input/pad_name.h"

class SimpleGamePadCatcher : public Component {
public:
    using Action = OwnedFunction<void()>;
    using AxisAction = OwnedFunction<void(Vector2)>;

    // Stops all catchers but those that ignore it, as long as anybody holds it.
    class Lock {
    public:
        void Set(const std::string& owner, bool on) { on ? void(owners.insert(owner)) : void(owners.erase(owner)); }
        void Clear() { owners.clear(); }
        operator bool() const { return !owners.empty(); }

    private:
        std::set<std::string> owners;
    };
    static inline Lock LOCK_GAMEPAD_INPUT;
    bool Ignore_LOCK_GAMEPAD_INPUT = false;
    bool IsOnLockInput = false;

    // Seconds until the next action of the same kind.
    float CanDoWaitTime = 0.15f, ShoulderCanDoWaitTime = 0.1f;
    float AxisCanDoWaitTime = 0.15f, dPadAxisCanDoWaitTime = 0.15f, LAxisCanDoWaitTime = 0.15f,
          RAxisCanDoWaitTime = 0.15f;
    bool allowRAxis_ZERO = false;  // the right stick's action also hears of a centred stick

    // What the inputs do, as in `catcher->Enter_ButtonDownAction = {this, [this] { Close(); }}`. The triggers answer to
    // L_ and R_, the shoulders to LS_ and RS_.
    Action Option_Start_ButtonDownUpAction, Option_Back_ButtonDownUpAction;
    Action Enter_ButtonDownAction, Cancel_ButtonDownAction, Left_ButtonDownAction, Up_ButtonDownAction;
    Action L_ButtonDownAction, R_ButtonDownAction, LS_ButtonAction, RS_ButtonAction;
    Action LStick_ButtonAction, RStick_ButtonAction;
    AxisAction LAxis_ButtonAction, LPadAxis_ButtonAction, RAxis_ButtonAction;
    AxisAction Axis_ButtonAction;  // left stick and direction pad together, without what has an action of its own
    void ClearAllEvent();

    // The control that is selected when the screen opens, or after `waitTime` seconds. Not with touch.
    void BindDefaultButtonAndAutoSelect(Ref<Button> target, float waitTime = 0, bool replaceLastSelect = false);
    // Nothing calls this one.
    void BindDefaultSelectableObjectAndAutoSelet(Ref<Selectable> target, float waitTime = 0,
                                                 bool replaceLastSelect = false);

    // Locking remembers the selected button, unlocking selects it again.
    void LockGamePadInput();
    void LockGamePadInputAndClearSelect(bool clearEvent = false);
    void UnlockGamePadInput(float reBindTime = 0);
    void SetWaitForSecondToAllowGamePadInput(float waitTime);  // locks until then

    bool IsListening() const;  // not locked, and confirm or cancel has an action

    Ref<Button> lastSelect;
    Ref<Selectable> lastSelectable;
    void ClearLastSelect() { lastSelect = nullptr; }
    void GetLastSelect();  // selects it
    void ClearSelectButton();

    // Whether the next action may come. Asking closes the gate again.
    bool IsCanDo() { return Pass("CanDo", CanDoWaitTime); }
    bool IsdPadAxisCanDo() { return Pass("dPadAxisCanDo", dPadAxisCanDoWaitTime); }
    bool IsAxisCanDo() { return Pass("AxisCanDo", AxisCanDoWaitTime); }
    bool IsLAxisCanDo() { return Pass("LAxisCanDo", LAxisCanDoWaitTime); }
    bool IsRAxisCanDo() { return Pass("RAxisCanDo", RAxisCanDoWaitTime); }
    // These close it.
    void ResetCanDo() { timer.SetTimerWithSeconds("CanDo", CanDoWaitTime); }
    void ResetShoulderCanDo() { timer.SetTimerWithSeconds("CanDo", ShoulderCanDoWaitTime); }
    void ResetAxisCanDo() { timer.SetTimerWithSeconds("AxisCanDo", AxisCanDoWaitTime); }
    void ResetdPadAxisCanDo() { timer.SetTimerWithSeconds("dPadAxisCanDo", dPadAxisCanDoWaitTime); }
    void ResetLAxisCanDo() { timer.SetTimerWithSeconds("LAxisCanDo", LAxisCanDoWaitTime); }
    void ResetRAxisCanDo() { timer.SetTimerWithSeconds("RAxisCanDo", RAxisCanDoWaitTime); }
    void ResetAllCanDo();

    static Vector2 GetAxisRealData(PadNameEnum padName);  // of the stick or pad that the direction belongs to

    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    friend void Describe(Class<SimpleGamePadCatcher>&);

    bool IsLocked() const { return IsOnLockInput || (LOCK_GAMEPAD_INPUT && !Ignore_LOCK_GAMEPAD_INPUT); }
    void SelectDefault();
    bool RunButtons();
    void Remember();
    bool Pass(const std::string& gate, float seconds);

    struct Axes {
        Vector2 left{0}, pad{0}, both{0}, right{0};
    };
    Axes ReadAxes() const;
    void RunAxes();
    void NoteAxes();

    // The stick or pad as an action last saw it: for each axis the side that has counted and not been left since.
    struct Direction {
        Vector2 counted{0};
        bool Note(Vector2 axis);  // whether a side of it is new
    };
    bool MayAct(Vector2 axis, Direction& direction, const std::string& gate, float seconds);

    Ref<Button> defaultSelectButton;
    Ref<Selectable> defaultSelectableObject;
    bool isSelectDefault = true;        // no default waits to be selected
    double selectAt = 0, unlockAt = 0;  // game time; 0 when nothing is planned
    Timer timer;
    Direction leftStick, directionPad, bothTogether, rightStick;
    bool isHeldIn = false;  // a direction since before the screen listened; where each step counts it is none
};

// While it lives, one screen's gamepad is locked and nothing is selected. Afterwards the selection comes back.
class PadLock {
public:
    static constexpr float ReselectTime = 0.15f;

    explicit PadLock(Ref<SimpleGamePadCatcher> catcher, float reBindTime = ReselectTime);
    PadLock(const PadLock&) = delete;
    ~PadLock();

    void Keep() { catcher = nullptr; }  // the screen is being left and stays locked

private:
    Ref<SimpleGamePadCatcher> catcher;
    const float reBindTime;
};
