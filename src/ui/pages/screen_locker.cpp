/*
 * Holds back input in two ways: a count of locks that switches the event system off, and a stack
 * of barriers of which the top one decides. `Modal` pushes a barrier with its content and
 * `Unmodal` pops it, restores the selection and resolves the promise that `Modal` gave out.
 * `OnFrame` hands the back key to the content of the top barrier or, when there is none, to the
 * newest handler.
 */
#include "ui/pages/screen_locker.h"

#include "content/cache/resource_cache.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/input/input.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"
#include "input/hid.h"
#include "ui/pages/app_browser.h"

DESCRIBE(ScreenLocker) {
    c.Base<Component>();
    c.Static("LogEnabled", &ScreenLocker::LogEnabled);
    c.Field("WindowTop", &ScreenLocker::WindowTop);
}
DESCRIBE(TapToGoOn) {
    c.Base<Component>();
    c.Operation("Close", &TapToGoOn::Close);
}

void ScreenLocker::SwitchInput(bool on) {
    if (EventSystem::Instance) EventSystem::Instance->SetSwitchedOn(on);
}

void ScreenLocker::Lock() {
    // Logged before counting up, while `Unlock` logs after counting down, so a lock and its unlock
    // show the same number.
    if (LogEnabled) Log::Info("ScreenLocker +Lock{}", Instance->lockCount);
    ++Instance->lockCount;
    SwitchInput(false);
}

void ScreenLocker::Unlock() {
    --Instance->lockCount;
    if (LogEnabled) Log::Info("ScreenLocker -Unlock {}", Instance->lockCount);
    // With two locks held, the first unlock leaves 1 and input stays off; the second leaves 0 and
    // switches it on.
    if (Instance->lockCount <= 0) SwitchInput(true);
}

Promise<> ScreenLocker::Modal(const Ref<Object>& target, std::optional<Option> given) {
    // Without options, content gets a dark barrier. A barrier without content is invisible and
    // counts as a lock in `IsLocked`.
    const Option option = given ? *given : target ? Option::Modal() : Option::None();
    Object& parent = Instance->WindowTop ? *Instance->WindowTop : Instance->GetObject();

    Object& barrier = *Object::Create("ScreenBarrier", &parent);
    barrier.IsRect = true;
    // Far larger than the layout, so that clicks beside the content land on the barrier.
    barrier.SizeDelta = {9999, 9999};
    barrier.Add<Image>()->Color = option.FilterColor;
    Button& button = *barrier.Add<Button>();
    button.Transition = Selectable::Transitions::None;
    button.Navigation = Selectable::Navigations::None;
    button.OnClick.Add(Instance, [] {
        // Asks the top of the stack, so a click closes only where that barrier has content and
        // offers the back button.
        if (Instance->IsShowBackButton()) Unmodal();
    });

    ModalInfo info{option, &barrier, target, {}, nullptr};
    if (option.RestoredObject) {
        option.RestoredObject->Interactable = false;
        if (EventSystem::Instance) info.BackupSelectedObject = EventSystem::Instance->Selected();
    }
    // On the stack before `OnModalOpen` is called, so content that closes itself there finds its
    // own barrier on top.
    Instance->modals.push_back(info);
    if (target) {
        target->SetParent(&parent);
        if (option.PlacementPlannedSite) {
            target->SetWorldPosition(option.PlacementPlannedSite->WorldPosition());
        } else {
            target->SetLocalPosition({0, 0, 0});
        }
        target->SetActive(true);
        if (const auto content = target->Get<IModalEventHandler>()) content->OnModalOpen();
    }
    return info.OnClose;
}

// The top barrier goes whichever target is passed; a different one only brings a warning.
void ScreenLocker::Unmodal(const Ref<Object>& target) {
    if (Instance->modals.empty()) {
        Log::Error("too much ScreenLocker.Unlock() called.");
        return;
    }
    HidController::ClearButtonPushed();  // the press that closes it shall not act on what lies beneath
    const ModalInfo info = std::move(Instance->modals.back());
    // Popped before anybody is told, so an `OnModalClose` that opens or closes another barrier
    // works on a stack without this one.
    Instance->modals.pop_back();
    if (info.Target) {
        if (target && target != info.Target) Log::Warning("Invalid Unmodal {} {}", info.Target->Name, target->Name);
        if (const auto content = info.Target->Get<IModalEventHandler>()) content->OnModalClose();
        Destroy(info.Target);
    }
    if (info.Option.RestoredObject) {
        // The group takes input again before the old selection is put back into it.
        info.Option.RestoredObject->Interactable = true;
        if (EventSystem::Instance) EventSystem::Instance->Select(info.BackupSelectedObject);
    }
    info.OnClose.Resolve();
    Destroy(info.Obj);
    if (AppBrowser::HasInstance()) AppBrowser::Instance->GetStatByModal().ShowBackButton = Inherit();
}

void ScreenLocker::UnlockAll() {
    // The stack is emptied first. No `OnModalClose` is called, no promise is resolved, and the
    // count of locks stays as it is.
    for (const ModalInfo& info : std::exchange(Instance->modals, {})) {
        Destroy(info.Target);
        Destroy(info.Obj);
    }
}

bool ScreenLocker::Covers(const Object& object) const {
    if (modals.empty()) return false;
    const ModalInfo& top = modals.back();
    // The top barrier and everything below its content count as uncovered; the content of lower
    // barriers is covered.
    return !(top.Target && object.IsBelow(*top.Target)) && top.Obj != &object;
}

Promise<> ScreenLocker::WaitForTap() {
    return ResourceCache::Create("WaitForTap").Then(Instance, [](const Ref<Object>& content) {
        return Modal(content, Option::None());
    });
}

int ScreenLocker::PushBackKeyHandler(std::function<void()> handler) {
    // Numbers start at 1 and only grow, so the last entry of the map is the newest handler.
    Instance->backKeyHandlers[++Instance->handlersPushed] = std::move(handler);
    return Instance->handlersPushed;
}

void ScreenLocker::PopBackKeyHandler(int handler) {
    if (Instance->backKeyHandlers.empty()) throw std::logic_error("too many pops back key handler");
    // An unknown number is only logged, but a pop with no handlers at all throws.
    if (Instance->backKeyHandlers.erase(handler) == 0) Log::Error("not match back key handler");
}

void ScreenLocker::OnFrame() {
    // `IsLocked` is also true for a top barrier without content, which is why the last branch may
    // use `Target` unchecked.
    if (!Input::BackPressed() || IsLocked()) return;
    if (modals.empty()) {
        if (backKeyHandlers.empty()) {
            Log::Info("no back key handler registered in ScreenLocker");
        } else {
            const auto newest = backKeyHandlers.rbegin()->second;  // it may take itself away
            newest();
        }
    } else if (const auto content = modals.back().Target->Get<IModalEventHandler>()) {
        content->OnModalBackKeyPushed();
    }
}
