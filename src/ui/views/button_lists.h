// Lists of buttons below a view. A tap does nothing by itself: the number in the button's name, as in "Choice:2", is
// kept as the request of the list until the view has sent it.
#pragma once

#include "ui/views/base_game_view.h"
#include "ui/views/debug_aids.h"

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
