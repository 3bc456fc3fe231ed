/*
 * Plays a button's focus looks on its UIPlayable, from pointer events in touch mode and from
 * selection otherwise, and holds them back while a choice is being shown. Each handler checks its
 * own switch and the input mode, then ThisCanDo, which asks the manager about the whole group or,
 * without one, the item about itself. Items join a group from either side, by their own OnStart or
 * by the manager's.
 */
#include "ui/unused/simple_hover_item.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "ui/unused/animator_ex.h"

DESCRIBE(SimpleHoverItem) {
    c.Base<Component>();
    c.Field("HoverItemManager", &SimpleHoverItem::HoverItemManager);
    c.Field("UseSelect", &SimpleHoverItem::UseSelect);
    c.Field("UseDeselect", &SimpleHoverItem::UseDeselect);
    c.Field("UsePointerEnter", &SimpleHoverItem::UsePointerEnter);
    c.Field("UsePointerExit", &SimpleHoverItem::UsePointerExit);
}
DESCRIBE(SimpleHoverItemManager) {
    c.Base<Component>();
    c.Field("HoverItemTargets", &SimpleHoverItemManager::HoverItemTargets);
}

void SimpleHoverItem::OnWake() {
    uiPlayable_ = Get<UIPlayable>();
    button_ = Get<Button>();
    for (auto& state : uiPlayable_->states) {
        // Once the choice has been played, the button returns to its resting look without any
        // event.
        if (state.name == "fl_ok") state.onAnimationEnd.Add(this, [this] { uiPlayable_->Play("fl_wait"); });
    }
}

void SimpleHoverItem::OnStart() {
    if (HoverItemManager) HoverItemManager->AddHoverItem(this);
}

bool SimpleHoverItem::CanDo() const {
    // "fl_ok" may still be the current state after it has ended, so its end is checked as well.
    return !uiPlayable_->IsCurrent("fl_ok") || AnimatorEx::IsEnd(uiPlayable_->animator());
}

bool SimpleHoverItem::ThisCanDo() const {
    if (!button_ || !button_->IsInteractable() || !button_->IsEnabled()) return false;
    return HoverItemManager ? HoverItemManager->TargetCanDo() : CanDo();
}

void SimpleHoverItem::OnPointerEnter(const Pointer& pointer) {
    if (!UsePointerEnter || !GameSetting::IsTouchMode() || !GameSetting::IsUsingHover || !ThisCanDo()) return;
    uiPlayable_->Play("fl_wait_on");
    Log::Info("{} OnPointerEnter", GetObject().Name);
}

void SimpleHoverItem::OnPointerExit(const Pointer& pointer) {
    if (!UsePointerExit || !GameSetting::IsTouchMode() || !GameSetting::IsUsingHover || !ThisCanDo()) return;
    uiPlayable_->Play("fl_wait");
    Log::Info("{} OnPointerExit", GetObject().Name);
}

void SimpleHoverItem::OnSelect() {
    if (!UseSelect || GameSetting::IsTouchMode() || !ThisCanDo()) return;
    uiPlayable_->Play("fl_wait_on");
    AudioSystem::DefaultCursorSelectSe();
}

void SimpleHoverItem::OnDeselect() {
    if (UseDeselect && !GameSetting::IsTouchMode() && ThisCanDo()) uiPlayable_->Play("fl_wait");
}

void SimpleHoverItemManager::OnStart() {
    for (const auto& target : HoverItemTargets) {
        auto item = target->Get<SimpleHoverItem>();
        if (!item) item = target->Add<SimpleHoverItem>();
        AddHoverItem(item);
    }
}

void SimpleHoverItemManager::AddHoverItem(const Ref<SimpleHoverItem>& item) {
    // Both ways of joining may bring the same item, so it is listed only once.
    item->HoverItemManager = this;
    if (std::ranges::find(allTarget_, item) == allTarget_.end()) allTarget_.push_back(item);
}

bool SimpleHoverItemManager::TargetCanDo() const {
    // Empty references and disabled items don't hold up the others, and an empty group may go
    // ahead.
    return std::ranges::all_of(allTarget_,
                               [](const auto& item) { return !item || !item->IsEnabled() || item->CanDo(); });
}
