/*
 * Adapts a screen to the platform and plays named animation states on groups of its controls. The
 * base class moves and switches objects; the derived one then picks the platform's groups and
 * copies them into two working lists, one for top-level containers and one for the controls
 * inside, matched by group name. Later calls look groups up there, so before OnStart they find
 * nothing authored, and plays wanted earlier have to be queued. Selected controls change their
 * look and make a sound through triggers added here.
 */
#include "ui/motion/simple_platform_sub_ui_controller.h"

#include <algorithm>
#include <ranges>

#include "audio/audio_system.h"
#include "core/util/promise_ex.h"
#include "engine/objects/optional.h"
#include "engine/ui/event_trigger.h"
#include "input/simple_game_pad_catcher.h"

DESCRIBE(SimplePlatformObjectController::ResetUiPositionInfo) {
    c.Field("Object", &SimplePlatformObjectController::ResetUiPositionInfo::Object);
    c.Field("NewPosition", &SimplePlatformObjectController::ResetUiPositionInfo::NewPosition);
}
DESCRIBE(SimplePlatformObjectController::Platforms) {
    c.Field("TargetPlatform", &SimplePlatformObjectController::Platforms::TargetPlatform);
    c.Field("SetActiveList", &SimplePlatformObjectController::Platforms::SetActiveList);
    c.Field("SetOffActiveList", &SimplePlatformObjectController::Platforms::SetOffActiveList);
    c.Field("ResetUiPositionList", &SimplePlatformObjectController::Platforms::ResetUiPositionList);
}
DESCRIBE(SimplePlatformObjectController) {
    c.Base<Component>();
    c.Field("AllPlatformSettings", &SimplePlatformObjectController::AllPlatformSettings);
}
DESCRIBE(SimplePlatformSubUiController::TopLevelUiPlayableContainer) {
    using Group = SimplePlatformSubUiController::TopLevelUiPlayableContainer;
    c.Field("GroupKeyName", &Group::GroupKeyName);
    c.Field("AutoFadeInOnStart", &Group::AutoFadeInOnStart);
    c.Field("Container", &Group::Container);
}
DESCRIBE(SimplePlatformSubUiController::LowLevelUiPlayableChildObject) {
    using Group = SimplePlatformSubUiController::LowLevelUiPlayableChildObject;
    c.Field("GroupKeyName", &Group::GroupKeyName);
    c.Field("AutoAddOnSelectEvent", &Group::AutoAddOnSelectEvent);
    c.Field("AutoAddDeSelectEvent", &Group::AutoAddDeSelectEvent);
    c.Field("UiObjects", &Group::UiObjects);
    c.Field("UiListObjects", &Group::UiListObjects);
}
DESCRIBE(SimplePlatformSubUiController::PlatFromSubUiInfo) {
    using Info = SimplePlatformSubUiController::PlatFromSubUiInfo;
    c.Field("TargetPlatform", &Info::TargetPlatform);
    c.Field("FirstSelect", &Info::FirstSelect);
    c.Field("TopLevelUiContainers", &Info::TopLevelUiContainers);
    c.Field("LowLevelUiPlayableChildObjcects", &Info::LowLevelUiPlayableChildObjcects);
}
DESCRIBE(SimplePlatformSubUiController) {
    c.Base<SimplePlatformObjectController>();
    c.Field("SGPC", &SimplePlatformSubUiController::SGPC);
    Optional(c, "FirstSelect", &SimplePlatformSubUiController::FirstSelect);
    c.Field("TopLevelUiContainers", &SimplePlatformSubUiController::TopLevelUiContainers);
    c.Field("LowLevelUiPlayableChildObjcects", &SimplePlatformSubUiController::LowLevelUiPlayableChildObjcects);
    c.Field("PlatFromSubUiInfos", &SimplePlatformSubUiController::PlatFromSubUiInfos);
    c.Operation("AllTopLevelPlay", &SimplePlatformSubUiController::AllTopLevelPlay);
    c.Operation("AllTopLevelPlayOut", &SimplePlatformSubUiController::AllTopLevelPlayOut);
    c.Operation("CurrentSelectPlay", &SimplePlatformSubUiController::CurrentSelectPlay);
}

namespace {

// Works for both kinds of record, as each has a TargetPlatform list. A record with an empty list
// fits no platform.
auto IsFor(RunPlatform platform) {
    return [platform](const auto& record) {
        return std::ranges::find(record.TargetPlatform, platform) != record.TargetPlatform.end();
    };
}

// Plays a state unless it is the current one. False when the control lacks it.
bool PlayIfNew(UIPlayable& control, const std::string& state, Owner owner = nullptr,
               std::function<void()> end = nullptr) {
    // Counts as success without starting again, so a running state is not reset. The end action is
    // not taken over in this case.
    if (control.IsCurrent(state)) return true;
    if (!control.Find(state)) {
        Log::Warning("Not Found State Name =>{}", state);
        return false;
    }
    control.Play(state, std::move(owner), std::move(end));
    return true;
}

// A control that lacks the state ends the walk. What a state's end does may add controls to the group's own list.
void PlayAll(std::vector<Ref<UIPlayable>> controls, const std::string& state) {
    for (const auto& control : controls) {
        // Empty references are skipped. If the second of three controls lacks the state, the first
        // plays and the third is never reached.
        if (control && !PlayIfNew(*control, state)) return;
    }
}

}  // namespace

void SimplePlatformObjectController::OnStart() {
    // Every record that fits is applied in order, so for an object named in two of them the later
    // one decides.
    for (const Platforms& record : AllPlatformSettings | std::views::filter(IsFor(GameSetting::CurrentPlatformCache))) {
        for (const auto& object : record.SetActiveList) {
            if (object) object->SetActive(true);
        }
        for (const auto& object : record.SetOffActiveList) {
            if (object) object->SetActive(false);
        }
        for (const auto& moved : record.ResetUiPositionList) {
            if (moved.Object) moved.Object->AnchoredPosition = moved.NewPosition;
        }
    }
}

void SimplePlatformSubUiController::OnStart() {
    SimplePlatformObjectController::OnStart();
    // Falls back to a catcher on the same object before giving up.
    if (!SGPC) {
        Log::Warning(" SGPC IS NULL!! Auto Try Get SGPC :{}", GetObject().Name);
        SGPC = Get<SimpleGamePadCatcher>();
    }
    if (!SGPC) {
        Log::Error("Fail Get SPGC SubUi Stop Work :{}", GetObject().Name);
        // Leaves before the working lists are filled, so calls for authored groups find nothing
        // afterwards.
        SetSwitchedOn(false);
        return;
    }

    const RunPlatform platform =
        GameSetting::UseDebugPlatform ? GameSetting::DebugPlatform : GameSetting::CurrentPlatformCache;
    // Unlike the records of the base class, just the first fitting one counts. It replaces the
    // common settings as a whole, FirstSelect included, and is not merged with them.
    if (const auto own = std::ranges::find_if(PlatFromSubUiInfos, IsFor(platform)); own != PlatFromSubUiInfos.end()) {
        FirstSelect = own->FirstSelect;
        TopLevelUiContainers = own->TopLevelUiContainers;
        LowLevelUiPlayableChildObjcects = own->LowLevelUiPlayableChildObjcects;
    }
    for (const auto& group : TopLevelUiContainers) {
        // The first group of a name is kept and later ones are dropped, since a lookup by name
        // could never reach them.
        const bool known = std::ranges::find(topLevelCatch, group.GroupKeyName,
                                             &TopLevelUiPlayableContainer::GroupKeyName) != topLevelCatch.end();
        if (!known) topLevelCatch.push_back(group);
    }
    for (const auto& group : LowLevelUiPlayableChildObjcects) {
        // Covers the authored controls. Those added at run time get their triggers in
        // AddUiLowLevelUI.
        if (group.AutoAddOnSelectEvent || group.AutoAddDeSelectEvent) {
            for (const auto& control : group.UiObjects) {
                if (control) AddLooks(control, group.AutoAddOnSelectEvent, group.AutoAddDeSelectEvent, false);
            }
        }
        // Here, too, the first of a name stays.
        if (!FindLow(group.GroupKeyName)) lowLevelCatch.push_back(group);
    }

    for (const auto& group : topLevelCatch) {
        // Before the queued plays below, so a queued state for the same group comes after fl_in
        // and replaces it.
        if (group.AutoFadeInOnStart && group.Container) PlayIfNew(*group.Container, "fl_in");
    }
    if (FirstSelect && SGPC->IsEnabled()) SGPC->BindDefaultButtonAndAutoSelect(FirstSelect, 0.5f);
    // The queue is emptied before it is played, so a play that queues another one does not change
    // the list being walked.
    for (const auto& [group, state] : std::exchange(afterStartTop, {})) TopLevelDoPlay(group, state);
    for (const auto& [group, state] : std::exchange(afterStartLow, {})) LowLevelDoPlay(group, state);
}

void SimplePlatformSubUiController::SetAfterStartPlayEvent(const std::string& group, const std::string& state,
                                                           LevelType level) {
    (level == LevelType::Top ? afterStartTop : afterStartLow).emplace_back(group, state);
}

// ---- top-level groups

Ref<UIPlayable> SimplePlatformSubUiController::TopLevel(std::string_view group) const {
    // Null has two meanings here: no such group, or a group whose container is gone or not set.
    // Callers treat both alike.
    const auto found = std::ranges::find(topLevelCatch, group, &TopLevelUiPlayableContainer::GroupKeyName);
    return found == topLevelCatch.end() ? nullptr : found->Container;
}

void SimplePlatformSubUiController::TopLevelDoPlay(const std::string& group, const std::string& state,
                                                   bool alsoChildren) {
    // No end action, so this is for callers that need not know when the state is over.
    TopLevelDoPlayWithEndEvent(group, state, alsoChildren, nullptr, nullptr);
}

void SimplePlatformSubUiController::TopLevelDoPlayWithEndEvent(const std::string& group, const std::string& state,
                                                               bool alsoChildren, Owner owner,
                                                               std::function<void()> endAction) {
    const auto container = TopLevel(group);
    // Without a container the children are not played either.
    if (!container) return;
    // The end action belongs to the container's animation. It is not run if the container lacks
    // the state or is already in it.
    PlayIfNew(*container, state, std::move(owner), std::move(endAction));
    // Starts together with the container, not after it, and asks the children for a state of the
    // same name.
    if (alsoChildren) AllLowLevelDoPlay(group, state);
}

void SimplePlatformSubUiController::AllTopLevelPlay(const std::string& state) {
    for (const auto& group : topLevelCatch) {
        // A container without the state ends the walk, so the groups after it stay as they are.
        if (group.Container && !PlayIfNew(*group.Container, state)) return;
    }
}

void SimplePlatformSubUiController::AllTopLevelDoNormalOut(const std::function<void()>& callback, bool alsoChildren) {
    // With no groups the callback is not run either.
    if (topLevelCatch.empty()) return;
    for (const auto& group : topLevelCatch) {
        // Played directly, so fl_out starts anew even if it is the current state, and a group that
        // lacks it does not hold up the rest.
        if (group.Container) group.Container->Play("fl_out");
        if (alsoChildren) LowLevelDoAllChildNoramlOut(group.GroupKeyName);
    }
    // Runs as soon as the animations have been started, not when they are over.
    if (callback) callback();
}

void SimplePlatformSubUiController::TopLevelDoNormalOut(const std::string& group, const std::function<void()>& callback,
                                                        bool alsoChildren) {
    if (topLevelCatch.empty()) return;
    const auto container = TopLevel(group);
    if (!container) {
        Log::Warning("Target Top Not found :{}", group);
        // The callback is not run for an unknown group.
        return;
    }
    if (alsoChildren) {
        container->Play("fl_out");
        LowLevelDoAllChildNoramlOut(group);
    }
    if (callback) callback();
}

// ---- controls inside a group

SimplePlatformSubUiController::LowLevelUiPlayableChildObject* SimplePlatformSubUiController::FindLow(
    std::string_view group) {
    // The result points into the working list, so use it before another group is added, which may
    // move the entries.
    const auto found = std::ranges::find(lowLevelCatch, group, &LowLevelUiPlayableChildObject::GroupKeyName);
    return found == lowLevelCatch.end() ? nullptr : &*found;
}

void SimplePlatformSubUiController::LowLevelDoPlay(const std::string& group, const std::string& state) {
    // Authored controls. An unknown group is passed over silently.
    if (const auto* found = FindLow(group)) PlayAll(found->UiObjects, state);
}

void SimplePlatformSubUiController::LowLevelListDoPlay(const std::string& group, const std::string& state) {
    // Controls added by AddUiLowLevelUI, such as list entries, besides those authored in the list.
    if (const auto* found = FindLow(group)) PlayAll(found->UiListObjects, state);
}

void SimplePlatformSubUiController::AllLowLevelDoPlay(const std::string& group, const std::string& state) {
    // Two separate walks: a control lacking the state ends its own list, and the other is still
    // played.
    LowLevelDoPlay(group, state);
    LowLevelListDoPlay(group, state);
}

void SimplePlatformSubUiController::AddUiLowLevelUI(const std::string& group, const Ref<UIPlayable>& control,
                                                    bool playIn) {
    if (!control) return;
    auto* found = FindLow(group);
    // A group that was not authored is made on the spot, with the looks for selecting and
    // deselecting both on. An existing group keeps its own two settings.
    if (!found) found = &lowLevelCatch.emplace_back(LowLevelUiPlayableChildObject{group, true, true, {}, {}});
    // There is no check for doubles: a control added twice is listed twice, so add each one once.
    found->UiListObjects.push_back(control);
    AddLooks(control, found->AutoAddOnSelectEvent, found->AutoAddDeSelectEvent, playIn);
}

// ---- selection

void SimplePlatformSubUiController::AddLooks(const Ref<UIPlayable>& control, bool onSelect, bool onDeselect,
                                             bool playIn) {
    // A trigger already on the control is shared. A new one is added if a look needs it; with
    // neither wanted it may stay null, and is then not touched.
    auto trigger = control->Get<EventTrigger>();
    if (!trigger && (onSelect || onDeselect)) trigger = control->GetObject().Add<EventTrigger>();
    if (onSelect) trigger->Add(TriggerKind::Select, this, [this, control] { OnSelect(control); });
    if (onDeselect) {
        trigger->Add(TriggerKind::Deselect, this, [control] {
            // Checked because the control may be gone by the time the event comes.
            if (control) control->Play("fl_wait");
        });
    }
    if (playIn) control->Play("fl_in");
}

void SimplePlatformSubUiController::OnSelect(const Ref<UIPlayable>& control) {
    // Set even for an empty control, after which CurrentSelectPlay does nothing.
    CurrentSelect = control;
    if (!control) return;
    if (!SGPC) {
        Log::Error("SGPC IS NULL!!");
    } else if (!SGPC->IsOnLockInput && !SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT) {
        // The sound comes before the default is bound, so with none set the first selection is
        // silent and the second is the first to be heard. This keeps the automatic selection on
        // opening quiet. A sound from BindNewSelectSe is heard from the first on.
        if (selectSe) selectSe();
        CheckAndBindDefaultSe();
    }
    // The look changes even while input is locked; the lock just holds back the sound and its
    // binding.
    control->Play("fl_wait_on");
}

void SimplePlatformSubUiController::CheckAndBindDefaultSe() {
    // Goes past this line once until a reset, and not if a sound has been set by then.
    if (std::exchange(selectSeBound, true) || selectSe) return;
    selectSe = {nullptr, [] { AudioSystem::DefaultCursorSelectSe(); }};
}

void SimplePlatformSubUiController::BindNewSelectSe(Owner owner, std::function<void()> sound) {
    // An empty function changes nothing. To silence the current sound, use
    // ResetSelectSeToNoneAndAutoRebind.
    if (sound) selectSe = {std::move(owner), std::move(sound)};
}

void SimplePlatformSubUiController::ResetSelectSeToNoneAndAutoRebind() {
    selectSe = {};
    // Lets the next selection bind the default again. That selection is itself silent, as after
    // the start.
    selectSeBound = false;
}

void SimplePlatformSubUiController::CurrentSelectPlay(const std::string& state) {
    if (!CurrentSelect) return;
    // Unlike PlayIfNew, this plays a state again even if it is the current one.
    if (!CurrentSelect->Find(state)) {
        Log::Warning("Not Found State Name =>{}", state);
        return;
    }
    CurrentSelect->Play(state);
}

void SimplePlatformSubUiController::DoSelectFirest(float delay) {
    if (!FirstSelect) return;
    // An enabled catcher does the selecting itself, delay included. Otherwise the control is
    // selected directly below.
    if (SGPC && SGPC->IsEnabled()) return SGPC->BindDefaultButtonAndAutoSelect(FirstSelect, delay);
    PromiseEx::Delay(delay).Then(this, [this] {
        // Checked again, as the control may have gone during the delay.
        if (FirstSelect) FirstSelect->Select();
    });
}
