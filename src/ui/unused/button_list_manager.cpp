/*
 * Builds a list of pooled buttons from names and keeps one of them selected by the cursor.
 * CreateButtons clears out the old buttons and their parts before it makes new ones, and adds the
 * new parts to the caller's per-frame list. UpdateGame then moves the selection each frame, while
 * resetting the list, selecting a button or sending a request sets the remembered selection back
 * to none.
 */
#include "ui/unused/button_list_manager.h"

#include "content/cache/pool_behaviour.h"
#include "core/util/util.h"
#include "engine/draw/canvas_group.h"
#include "engine/ui/scroll_view.h"

DESCRIBE(ButtonListManager) {
    c.Base<ButtonList>();
    c.Field("ButtonBase", &ButtonListManager::ButtonBase);
}
DESCRIBE(ScrollListManager) {
    c.Base<ButtonListManager>();
    c.Field("ScrollRect", &ScrollListManager::ScrollRect);
    c.Operation("MoveTop", &ScrollListManager::MoveTop);
}

namespace {

template <class T>
std::vector<Ref<T>> PartsOf(const VyxGuiButton& button) {
    return button.GetObject().GetAll<T>(true, true);
}

template <class T>
void TakeOut(std::vector<Ref<T>>& list, const VyxGuiButton& button) {
    for (const auto& part : PartsOf<T>(button)) std::erase(list, part);
}

}  // namespace

void ButtonListManager::OnStart() {
    if (!ButtonBase) ButtonBase = GetObject().GetInChildren<PoolBehaviour>(true);
}

std::vector<Ref<VyxGuiButton>> ButtonListManager::CreateButtons(const std::vector<std::string>& names,
                                                                std::vector<Ref<IGameUpdate>>& perFrame,
                                                                Option option) {
    if (names.empty()) return {};
    // Has to happen while the old buttons are still listed: DestroyButtons empties the list, and
    // the caller's lists would keep references to parts of buttons that went back to the pool.
    for (const auto& old : buttons) {
        if (option.Interactives) TakeOut(*option.Interactives, *old);
        TakeOut(perFrame, *old);
    }
    DestroyButtons();
    Reset();

    for (const std::string& name : names) {
        // Taken before the button is added, so it counts from 0 while the name counts from 1: the
        // second button has place 1 and the number "2".
        const int place = static_cast<int>(buttons.size());
        const auto button = Util::GetComponentSafe<VyxGuiButton>(ButtonBase->LoadOrCreate());
        button->SetName(name, std::to_string(place + 1));
        buttons.push_back(button);
        button->Initialize();
        if (option.SetId) {
            for (const auto& part : PartsOf<IId>(*button)) part->PlaceId = place;
        }
        for (const auto& part : PartsOf<IGameUpdate>(*button)) perFrame.push_back(part);
    }
    return buttons;
}

void ButtonListManager::SetButtons(const std::vector<Ref<VyxGuiButton>>& more) {
    // Appends to the buttons already there; it doesn't replace them.
    buttons.insert(buttons.end(), more.begin(), more.end());
}

void ButtonListManager::DestroyButtons() {
    buttons.clear();
    ButtonBase->DestroyAll();
}

void ButtonListManager::Reset() {
    ButtonList::Reset();
    resetCurrentSelectedId();
}

void ButtonListManager::OnSelect(Ref<Object> button) {
    ButtonList::OnSelect(button);
    resetCurrentSelectedId();
}

void ButtonListManager::sendRequest(Outbox::Letter request) {
    ButtonList::sendRequest(std::move(request));
    resetCurrentSelectedId();
}

void ButtonListManager::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    // Without a canvas group the subclass hook below isn't called either.
    if (!CanvasGroup) return;
    const bool enabled = Enabled(frame);
    CanvasGroup->BlocksRaycasts = enabled;
    updateIInteractive(frame, enabled);
}

// The cursor comes from outside: one beyond the list counts as none.
void ButtonListManager::UpdateGame(const Msg::UpdateFrame& frame) {
    // The subclass hook runs before the cursor is read, so GetCursorId can rely on what it has
    // updated.
    updateGame(frame);
    const int cursor = GetCursorId(frame);
    if (cursor < 0 || cursor >= std::ssize(buttons)) return;
    // Deselects all before selecting one, so that a single button looks selected. With 3 buttons a
    // cursor of 3 has already returned above, leaving the last selection as it was.
    for (const auto& button : buttons) button->Deselect();
    buttons[static_cast<size_t>(cursor)]->Select();
    selected = cursor;
}

void ScrollListManager::MoveTop() { ScrollRect->SetVerticalPosition(1); }
