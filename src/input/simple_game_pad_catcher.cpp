/*
 * Hands a screen's gamepad input to the actions bound to it and looks after its default selection.
 * Each frame OnFrame first settles the pending selection and unlock times. A screen that is
 * locked, covered or out of reach then only notes where the axes stand; otherwise buttons run
 * first, and axes only if no button was taken. Locking remembers the selected button, and
 * unlocking binds it again as the default, so the selection comes back.
 */
#include "input/simple_game_pad_catcher.h"

#include <cmath>

#include "core/game_setting.h"
#include "core/util/undo.h"
#include "engine/input/input.h"
#include "engine/objects/optional.h"
#include "engine/services/log.h"
#include "engine/ui/event_system.h"
#include "input/hid.h"

DESCRIBE(SimpleGamePadCatcher) {
    c.Base<Component>();
    c.Field("Ignore_LOCK_GAMEPAD_INPUT", &SimpleGamePadCatcher::Ignore_LOCK_GAMEPAD_INPUT);
    c.Field("IsOnLockInput", &SimpleGamePadCatcher::IsOnLockInput);
    c.Field("CanDoWaitTime", &SimpleGamePadCatcher::CanDoWaitTime);
    c.Field("ShoulderCanDoWaitTime", &SimpleGamePadCatcher::ShoulderCanDoWaitTime);
    c.Field("AxisCanDoWaitTime", &SimpleGamePadCatcher::AxisCanDoWaitTime);
    c.Field("dPadAxisCanDoWaitTime", &SimpleGamePadCatcher::dPadAxisCanDoWaitTime);
    c.Field("LAxisCanDoWaitTime", &SimpleGamePadCatcher::LAxisCanDoWaitTime);
    c.Field("RAxisCanDoWaitTime", &SimpleGamePadCatcher::RAxisCanDoWaitTime);
    c.Field("allowRAxis_ZERO", &SimpleGamePadCatcher::allowRAxis_ZERO);
    Optional(c, "defaultSelectButton", &SimpleGamePadCatcher::defaultSelectButton);
    Optional(c, "defaultSelectableObject", &SimpleGamePadCatcher::defaultSelectableObject);
    c.Operation("LockGamePadInput", &SimpleGamePadCatcher::LockGamePadInput);
    c.Operation("UnlockGamePadInput", &SimpleGamePadCatcher::UnlockGamePadInput);
}

namespace {

Vector2 AxisOf(const HidInputData::DATA_AXIS& record) { return {record.AxisX(), record.AxisY()}; }

// Compares the squared length, so the limit is a length of 0.00001.
bool IsCentred(Vector2 axis) { return glm::dot(axis, axis) < 1e-10f; }

// Clearing first lets the control be selected anew even if it already was the selection.
void SelectAnew(Selectable& control) {
    if (!EventSystem::Instance) return;
    EventSystem::Instance->ClearSelection();
    control.Select();
}

}  // namespace

// ---- selection

void SimpleGamePadCatcher::BindDefaultButtonAndAutoSelect(Ref<Button> target, float waitTime, bool replaceLastSelect) {
    if (target) Log::Info("{} sgpc bind btn : {}", GetObject().Name, target->GetObject().Name);
    if (GameSetting::IsTouchMode()) {
        Log::Info("is touch mode no bind btn");
        isSelectDefault = false;
        return;
    }
    // isSelectDefault holds SelectDefault back while it is true. Without a wait it is false, and
    // the next free frame selects. With a wait of 0.15 at time 10 it stays true until OnFrame
    // reaches 10.15 and clears it.
    isSelectDefault = waitTime > 0;
    selectAt = waitTime > 0 ? Time::Now() + waitTime : 0;
    if (replaceLastSelect) lastSelect = target;
    defaultSelectButton = target;
}

void SimpleGamePadCatcher::BindDefaultSelectableObjectAndAutoSelet(Ref<Selectable> target, float waitTime,
                                                                   bool replaceLastSelect) {
    // Touch mode marks the selection as done, so nothing gets selected, and keeps the earlier
    // target.
    isSelectDefault = waitTime > 0 || GameSetting::IsTouchMode();
    if (GameSetting::IsTouchMode()) return;
    selectAt = waitTime > 0 ? Time::Now() + waitTime : 0;
    if (replaceLastSelect) lastSelectable = target;
    defaultSelectableObject = target;
}

// Without an event system nothing is marked as done, so the next frame tries again. If both
// defaults are set, the selectable object comes last and ends up selected.
void SimpleGamePadCatcher::SelectDefault() {
    if (isSelectDefault || !EventSystem::Instance) return;
    isSelectDefault = true;
    if (GameSetting::IsTouchMode()) return;
    if (defaultSelectButton) SelectAnew(*defaultSelectButton);
    if (defaultSelectableObject) SelectAnew(*defaultSelectableObject);
}

// Before the first selection that is the control which is about to be selected: a screen that is locked that early
// would else come back without any.
void SimpleGamePadCatcher::Remember() {
    // Either the default has not been selected yet, or its wait is still running. Otherwise, with
    // nothing selected, the button remembered earlier stays.
    const bool isAwaited = !isSelectDefault || selectAt > 0;
    if (EventSystem::Instance && EventSystem::Instance->Selected()) {
        lastSelect = EventSystem::Instance->Selected<Button>();
    } else if (isAwaited && defaultSelectButton) {
        lastSelect = defaultSelectButton;
    }
}

void SimpleGamePadCatcher::GetLastSelect() {
    if (lastSelect) SelectAnew(*lastSelect);
}

void SimpleGamePadCatcher::ClearSelectButton() {
    if (EventSystem::Instance) EventSystem::Instance->ClearSelection();
}

// ---- locking

void SimpleGamePadCatcher::LockGamePadInput() {
    Log::Info("{} SGPC lock", GetObject().Name);
    IsOnLockInput = true;
    Remember();
}

void SimpleGamePadCatcher::LockGamePadInputAndClearSelect(bool clearEvent) {
    Log::Info("{} SGPC lock and clear select", GetObject().Name);
    IsOnLockInput = true;
    // This has to come before the selection is cleared, or there would be nothing left to
    // remember.
    Remember();
    ClearSelectButton();
    if (clearEvent) ClearAllEvent();
}

// The remembered button becomes the default again and is selected after reBindTime, or in the next
// free frame if that is 0.
void SimpleGamePadCatcher::UnlockGamePadInput(float reBindTime) {
    IsOnLockInput = false;
    Log::Info("{} SGPC unlock", GetObject().Name);
    BindDefaultButtonAndAutoSelect(lastSelect, reBindTime);
}

void SimpleGamePadCatcher::SetWaitForSecondToAllowGamePadInput(float waitTime) {
    // A wait that is already running keeps its end: after a call for 1 second at time 10, another
    // at 10.5 changes nothing and the unlock stays due at 11.
    if (unlockAt > 0) return;
    LockGamePadInput();
    unlockAt = Time::Now() + waitTime;
}

// Only enter and cancel count here; a screen with just other actions bound is not listening.
bool SimpleGamePadCatcher::IsListening() const {
    return !IsLocked() && EventSystem::Reaches(GetObject()) && (Enter_ButtonDownAction || Cancel_ButtonDownAction);
}

// Ties the lock to the object's lifetime. The catcher must exist here, but may be gone by the time
// the destructor unlocks it.
PadLock::PadLock(Ref<SimpleGamePadCatcher> locked, float reBindTime)
    : catcher(std::move(locked)), reBindTime(reBindTime) {
    catcher->LockGamePadInputAndClearSelect();
}

PadLock::~PadLock() {
    Undo([this] {
        if (catcher) catcher->UnlockGamePadInput(reBindTime);
    });
}

// ---- gates

bool SimpleGamePadCatcher::Pass(const std::string& gate, float seconds) {
    if (!timer.IsEndTime(gate)) return false;
    timer.SetTimerWithSeconds(gate, seconds);
    return true;
}

bool SimpleGamePadCatcher::Direction::Note(Vector2 axis) {
    bool isNew = false;
    for (int i : {0, 1}) {
        const float side = std::abs(axis[i]) > 0.5f ? glm::sign(axis[i]) : 0.0f;
        if (axis[i] == 0) counted[i] = 0;
        if (side != 0 && std::exchange(counted[i], side) != side) isNew = true;
    }
    return isNew;
}

// A new direction acts at once, whatever the gate says, and restarts it. One that is merely held,
// or still short of 0.5, acts whenever the gate is open.
bool SimpleGamePadCatcher::MayAct(Vector2 axis, Direction& direction, const std::string& gate, float seconds) {
    if (direction.Note(axis)) {
        timer.SetTimerWithSeconds(gate, seconds);
        return true;
    }
    if (IsCentred(axis) || !Pass(gate, seconds)) return false;
    // A stick that has acted on its way out is not new when it gets there.
    const int farther = std::abs(axis.y) > std::abs(axis.x);
    // Index 1 is y, and a tie goes to x. If 0.3 to the right gets through the gate, x is counted
    // as 1, so reaching 0.7 is not a second step.
    direction.counted[farther] = glm::sign(axis[farther]);
    return true;
}

void SimpleGamePadCatcher::ResetAllCanDo() {
    ResetCanDo();
    ResetShoulderCanDo();
    ResetAxisCanDo();
    ResetdPadAxisCanDo();
    ResetLAxisCanDo();
    ResetRAxisCanDo();
}

// ---- each frame

void SimpleGamePadCatcher::OnStart() {
    ResetShoulderCanDo();
    ResetAxisCanDo();
    ResetRAxisCanDo();
    // A direction already held when the screen starts must not count as new in its first frame.
    NoteAxes();
}

void SimpleGamePadCatcher::OnFrame() {
    if (selectAt > 0 && Time::Now() >= selectAt) {
        selectAt = 0;
        // Lets SelectDefault act further down in this same frame, unless the screen is locked or
        // covered.
        isSelectDefault = false;
    }
    if (unlockAt > 0 && Time::Now() >= unlockAt) {
        unlockAt = 0;
        // This comes before the lock is checked, so the screen can hear input in the frame that
        // unlocks it. The selection follows 0.15 seconds later.
        UnlockGamePadInput(0.15f);
    }
    if (IsLocked() || EventSystem::IsCovered(GetObject())) return NoteAxes();
    SelectDefault();
    // Ignore_LOCK_GAMEPAD_INPUT skips only this test; a lock or a cover has already ended the
    // frame above.
    if (!Ignore_LOCK_GAMEPAD_INPUT && !EventSystem::Reaches(GetObject())) return NoteAxes();
    if (!RunButtons()) RunAxes();
}

// True when a button was pressed and could act, bound or not.
bool SimpleGamePadCatcher::RunButtons() {
    const bool touch = GameSetting::IsTouchMode();
    // The order is the priority, as at most one entry acts per frame. In touch mode only
    // Input::BackPressed() remains, which leads to the cancel action.
    const struct {
        bool pressed;
        bool isShoulder;
        const Action& action;
    } inputs[] = {
        {!touch && Hid::Option_Down(), false, Option_Start_ButtonDownUpAction},
        {!touch && Hid::Select_Down(), false, Option_Back_ButtonDownUpAction},
        {!touch && Hid::Enter(), false, Enter_ButtonDownAction},
        {Input::BackPressed() || (!touch && Hid::Cancel()), false, Cancel_ButtonDownAction},
        {!touch && Hid::Button_Left_Down(), false, Left_ButtonDownAction},
        {!touch && Hid::Button_Up_Down(), false, Up_ButtonDownAction},
        {!touch && Hid::Left_Down(), true, L_ButtonDownAction},
        {!touch && Hid::Right_Down(), true, R_ButtonDownAction},
        {!touch && Hid::Left_Shoulder_Down(), true, LS_ButtonAction},
        {!touch && Hid::Right_Shoulder_Down(), true, RS_ButtonAction},
        {!touch && Hid::LeftStick_Down(), true, LStick_ButtonAction},
        {!touch && Hid::RightStick_Down(), true, RStick_ButtonAction},
    };
    for (const auto& input : inputs) {
        if (!input.pressed) continue;
        // Ends the search for this frame but leaves the axes free to run.
        if (!IsCanDo()) return false;
        if (input.isShoulder) ResetShoulderCanDo();
        if (!input.action) return true;
        // The action may change the selection, so it is remembered first.
        Remember();
        const Action action = input.action;  // it may bind another one while it runs
        action();
        return true;
    }
    return false;
}

SimpleGamePadCatcher::Axes SimpleGamePadCatcher::ReadAxes() const {
    if (GameSetting::IsTouchMode()) return {};
    const Vector2 left = AxisOf(Hid::LeftStick()), pad = AxisOf(Hid::Pad());
    // What has an action of its own does not count for both together.
    const Vector2 both = (LAxis_ButtonAction ? Vector2(0) : left) + (LPadAxis_ButtonAction ? Vector2(0) : pad);
    return {left, pad, both, AxisOf(Hid::RightStick())};
}

// Left stick, pad, both together and right stick are tried in this order, and an action that runs
// on one of the first three ends the frame. MayAct comes before the check for an action, so
// directions and gates are kept up to date for axes with nothing bound as well.
void SimpleGamePadCatcher::RunAxes() {
    const Axes axes = ReadAxes();
    // The action is taken by value, so it may rebind or clear itself while it runs.
    const auto run = [](AxisAction action, Vector2 axis) {
        if (action) action(axis);
        return static_cast<bool>(action);
    };
    if (MayAct(axes.left, leftStick, "LAxisCanDo", LAxisCanDoWaitTime) && run(LAxis_ButtonAction, axes.left)) return;
    if (MayAct(axes.pad, directionPad, "dPadAxisCanDo", dPadAxisCanDoWaitTime) &&
        run(LPadAxis_ButtonAction, axes.pad)) {
        return;
    }
    // A direction held since the screen was deaf is ignored until the axes fall back to a length
    // of 0.5 or less.
    isHeldIn = isHeldIn && glm::length(axes.both) > 0.5f;
    if (!isHeldIn && MayAct(axes.both, bothTogether, "AxisCanDo", AxisCanDoWaitTime) &&
        run(Axis_ButtonAction, axes.both)) {
        return;
    }
    // MayAct turns a centred stick away, so reporting its rest position needs this path of its
    // own.
    const bool atRest = allowRAxis_ZERO && IsCentred(axes.right);
    if (MayAct(axes.right, rightStick, "RAxisCanDo", RAxisCanDoWaitTime) || (atRest && IsRAxisCanDo())) {
        run(RAxis_ButtonAction, axes.right);
    }
}

// While the screen hears nothing. A direction that is held through a lock is not new after it.
void SimpleGamePadCatcher::NoteAxes() {
    const Axes axes = ReadAxes();
    leftStick.Note(axes.left);
    directionPad.Note(axes.pad);
    bothTogether.Note(axes.both);
    rightStick.Note(axes.right);
    // With a wait above 0.15 seconds, a direction held through the lock has to be let go before
    // the combined action runs again. With a shorter one it goes on as soon as its gate opens.
    const bool countsSteps = AxisCanDoWaitTime > 0.15f;
    isHeldIn = countsSteps && glm::length(axes.both) > 0.5f;
}

// Relies on the order of PadNameEnum, where the four directions of each group stand together. The
// stick clicks come after their group's last direction and so give zero, like the other buttons.
Vector2 SimpleGamePadCatcher::GetAxisRealData(PadNameEnum name) {
    using enum PadNameEnum;
    if (name >= LeftAxisUp && name <= LeftAxisDown) return AxisOf(Hid::LeftStick());
    if (name >= LeftPadUp && name <= LeftPadDown) return AxisOf(Hid::Pad());
    if (name >= RightAxisUp && name <= RightAxisDown) return AxisOf(Hid::RightStick());
    return Vector2(0);
}

// A newly added action has to be listed here too, or it would stay bound after the others are
// cleared.
void SimpleGamePadCatcher::ClearAllEvent() {
    for (Action* action :
         {&Option_Start_ButtonDownUpAction, &Option_Back_ButtonDownUpAction, &Enter_ButtonDownAction,
          &Cancel_ButtonDownAction, &Left_ButtonDownAction, &Up_ButtonDownAction, &L_ButtonDownAction,
          &R_ButtonDownAction, &LS_ButtonAction, &RS_ButtonAction, &LStick_ButtonAction, &RStick_ButtonAction}) {
        *action = {};
    }
    for (AxisAction* action : {&LAxis_ButtonAction, &LPadAxis_ButtonAction, &Axis_ButtonAction, &RAxis_ButtonAction}) {
        *action = {};
    }
}

// The actions keep the memory of their owners, and the catcher may be one of them.
void SimpleGamePadCatcher::OnDestroy() { ClearAllEvent(); }
