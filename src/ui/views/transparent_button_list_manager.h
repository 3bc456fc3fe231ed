// Choices that the story library draws itself: unseen buttons lie over its pictures. A tap is kept as the request of
// the list until the view has sent it.
#pragma once

#include "ui/views/base_game_view.h"

class Button;

class TransparentButtonListManager : public KinetorEx, public IInteractive, public IRequester {
public:
    static inline bool ShowCollisionBase = false;  // shows the buttons of all lists half transparent

    std::vector<Ref<Button>> Buttons;  // their names end in ":1", ":2" …
    Ref<::CanvasGroup> CanvasGroup;

    int RequestId() const { return requestId; }  // 0 while nothing is picked
    void Reset() { requestId = 0; }
    void OnSelect(Ref<Object> button);  // bound to the buttons' clicks

    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;
    void ClearRequest() override { requestId = 0; }

protected:
    virtual bool Enabled(const Msg::UpdateFrame& frame) const { return true; }

private:
    int requestId = 0;
};
