// Lists of buttons below a view. A tap does nothing by itself: the number in the button's name, as in "Choice:2", is
// kept as the request of the list until the view has sent it.
#pragma once

#include "ui/views/base_game_view.h"
#include "ui/views/debug_aids.h"

class PoolBehaviour;
class ScrollView;
class VyxGuiButton;

class ButtonList : public KinetorEx, public IInteractive, public IRequester {
public:
    Ref<::CanvasGroup> CanvasGroup;

    int RequestId() const { return requestId; }  // 0 while nothing is picked
    virtual void Reset() { requestId = 0; }
    virtual void OnSelect(Ref<Object> button);  // bound to the buttons' clicks
    void ClearRequest() override { requestId = 0; }

protected:
    virtual bool Enabled(const Msg::UpdateFrame& frame) const { return true; }
    virtual void sendRequest(int id) {}  // for lists that don't wait for their view
    virtual void sendRequest(Outbox::Letter request) { Outbox::Send(std::move(request)); }

private:
    int requestId = 0;
};

// Buttons that the template places.
class FixedButtonListManager : public ButtonList {
public:
    std::vector<Ref<Button>> Buttons;

    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;
};

// Choices that the story library draws itself: unseen buttons lie over its pictures.
class TransparentButtonListManager : public FixedButtonListManager, public ITouchable {
public:
    static inline bool ShowCollisionBase = false;  // shows the buttons of all lists

    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;
    void ShowCollision() override { ShowCollisionBase = showCollision_ = true; }

protected:
    static void pushReturn() { VirtualInputManager::Instance().PushReturn(); }

    bool showCollision_ = false;  // those of this one
};

// Makes its buttons from names, and shows the library's cursor on them. No view has such a list yet.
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
