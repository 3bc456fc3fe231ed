#pragma once

#include "ui/unused/view_buttons.h"
#include "ui/views/button_lists.h"

class PoolBehaviour;
class ScrollView;

// Makes its buttons from names, and shows the library's cursor on them.
class ButtonListManager : public ButtonList, public IGameUpdate {
public:
    struct Option {
        std::vector<Ref<IInteractive>>* Interactives;  // the parts of the old buttons are taken out of it
        bool SetId;                                    // parts that have an id get their button's place, from 0
    };

    Ref<PoolBehaviour> ButtonBase;  // else the first below

    // In place of the old ones, named "a:1", "b:2" … Their parts replace those of the old ones in the caller's list.
    // Without names nothing changes, and none are given.
    std::vector<Ref<VyxGuiButton>> CreateButtons(const std::vector<std::string>& names,
                                                 std::vector<Ref<IGameUpdate>>& perFrame, Option option = {});
    void SetButtons(const std::vector<Ref<VyxGuiButton>>& more);
    void DestroyButtons();

    int currentSelectedId() const { return selected; }  // -1 for none
    void resetCurrentSelectedId() { selected = -1; }

    void Reset() override;
    void OnSelect(Ref<Object> button) override;
    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;
    void UpdateGame(const Msg::UpdateFrame& frame) override;
    void OnStart() override;

protected:
    virtual int GetCursorId(const Msg::UpdateFrame& frame) const { return 0; }  // below 0: there is no cursor
    virtual void updateGame(const Msg::UpdateFrame& frame) {}
    virtual void updateIInteractive(const Msg::UpdateFrame& frame, bool enabled) {}

    using ButtonList::sendRequest;
    void sendRequest(Outbox::Letter request) override;

private:
    std::vector<Ref<VyxGuiButton>> buttons;
    int selected = -1;
};

class ScrollListManager : public ButtonListManager {
public:
    Ref<ScrollView> ScrollRect;

    void MoveTop();
};
