// Single buttons below a view. They follow the story library's screen, and none can be used while its help is open.
#pragma once

#include "engine/ui/button.h"
#include "ui/views/base_game_view.h"
#include "ui/views/debug_aids.h"

class Text;

class VyxBaseButton : public KinetorEx, public IInteractive {
public:
    Ref<::Button> Button;  // else that of the same object

    virtual void SetName(const std::string& newName, const std::string& id);
    virtual void Initialize() {}  // a list has made it

    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;
    void OnWake() override;

protected:
    virtual bool Enabled(const Msg::UpdateFrame& frame) const = 0;

    bool enabled_ = false;  // in the last frame
};

// Shows whether the library's cursor is on it.
class VyxGuiButton : public VyxBaseButton {
public:
    Selectable::Transitions Transition = Selectable::Transitions::None;

    virtual void Select();
    virtual void Deselect();

protected:
    bool Enabled(const Msg::UpdateFrame& frame) const override { return true; }
};

// The same with its name as a label.
class VyxGuiButtonWithLbx : public VyxGuiButton {
public:
    struct Option {
        bool TempOnly = false;    // the object keeps its name, and with it its id
        std::string StagentName;  // else this becomes the name
    };

    Ref<Text> ButtonName;  // else the first label below

    void SetName(const std::string& newName, const std::string& id) override;
    void SetName(const std::string& newName, const std::string& id, const Option& option);

    void OnWake() override;
};

// Unseen, over a picture of the library's, and only there while it can be used.
class VyxTransparentButton : public VyxBaseButton, public IGameUpdate, public ITouchable {
public:
    static inline bool ShowCollisionBase = false;  // shows all of them

    void UpdateGame(const Msg::UpdateFrame& frame) override;
    void ShowCollision() override { ShowCollisionBase = true; }

protected:
    bool Enabled(const Msg::UpdateFrame& frame) const override { return true; }
    virtual void updateGame(const Msg::UpdateFrame& frame) {}  // while it is there
};

// Holds a button of the virtual pad for as long as its area is held.
class TrialVyxGuiButton : public KinetorEx, public IGameUpdate {
public:
    Ref<::TouchArea> TouchArea;

    void UpdateGame(const Msg::UpdateFrame& frame) override;

protected:
    virtual void pushAction() = 0;
};

class GironSlow : public TrialVyxGuiButton {
    void pushAction() override { VirtualInputManager::Instance().PushGironSlow(); }
};
class Concentrate : public TrialVyxGuiButton {
    void pushAction() override { VirtualInputManager::Instance().PushGironSlow(); }
};
class GironFast : public TrialVyxGuiButton {
    void pushAction() override { VirtualInputManager::Instance().PushGironFast(); }
};
