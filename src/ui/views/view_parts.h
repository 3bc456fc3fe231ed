// Bases of the small things below a view that show a value of the story library's screen. Each asks its subclass for
// that one value and does the rest. Only the developers' casino uses one so far.
#pragma once

#include "ui/views/base_game_view.h"

class Image;
class ImageNumber;
class Sprite;
class Text;
class Toggle;

// Offers the back button only while the library's screen allows it.
class BackButtonHandler {
public:
    using Action = Mergeable<std::function<void()>>;
    using Test = std::function<bool(const Msg::UpdateFrame&)>;

    void Init(GameViewState& gameViewState, Action backButtonAction, Test predicate);
    void UpdateAction(const Msg::UpdateFrame& frame) const;
    Action GetBackButtonAction(const Msg::UpdateFrame& frame) const;
    bool Enabled(const Msg::UpdateFrame& frame) const { return predicate_(frame); }

private:
    GameViewState* gameViewState_ = nullptr;
    Test predicate_;
    Action backButtonAction_;
};

// A part of a view that has its own use for the back button.
class GameViewChild : public KinetorEx {
public:
    void Init(GameViewState& ofItsView);
    void updateBackButton(const Msg::UpdateFrame& frame) const { backButtonHandler_.UpdateAction(frame); }

protected:
    virtual BackButtonHandler::Test getCanClickBackButton() = 0;
    virtual BackButtonHandler::Action getBackButtonAction() = 0;

private:
    BackButtonHandler backButtonHandler_;
};

// Switches a group of controls on and off. The library's help switches all of them off.
class ActiveController : public KinetorEx, public IInteractive {
public:
    Ref<CanvasGroup> canvasGroup;

    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;

protected:
    virtual bool Enabled(const Msg::UpdateFrame& frame) const = 0;
    virtual void updateIInteractive(const Msg::UpdateFrame& frame, bool isActive) {}

    bool isActive_ = false;
};

class ActiveControllerWithFader : public ActiveController {
public:
    Ref<::ViewContents> ViewContents;

    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;
};

// A frame without a text leaves the last one standing.
class TextUpdater : public KinetorEx, public IGameUpdate {
public:
    Ref<::Text> Text;

    void UpdateGame(const Msg::UpdateFrame& frame) override;

protected:
    virtual std::span<const int32_t> GetText(const Msg::UpdateFrame& frame) const = 0;
};

class Number : public KinetorEx, public IGameUpdate {
public:
    Ref<::ImageNumber> ImageNumber;

    void UpdateGame(const Msg::UpdateFrame& frame) override;

protected:
    virtual int getNumber(const Msg::UpdateFrame& frame) const = 0;
    virtual bool Enabled(const Msg::UpdateFrame& frame) const { return true; }
};

// The button for asking further in a trial. It lights up while there is something to ask.
class Question : public KinetorEx, public IGameUpdate {
public:
    Ref<::Image> Image;
    std::shared_ptr<Sprite> QuestionOn;

    void UpdateGame(const Msg::UpdateFrame& frame) override;
    void OnClick() { VirtualInputManager::Instance().PushSaibanSubQuestion(); }

protected:
    virtual bool Enabled(const Msg::UpdateFrame& frame) const = 0;
};

class IdManager : public KinetorEx {
public:
    void SetId(int no);  // of all parts below it that have one
};

// A picture of the notebook, in the colour of the dress that was chosen for it.
class TechouKisekae : public KinetorEx, public IGameUpdate, public IId {
public:
    Ref<::Image> Image;

    void UpdateGame(const Msg::UpdateFrame& frame) override;
    void OnWake() override;

protected:
    virtual Color GetColor(const Msg::UpdateFrame& frame) const = 0;

    Color defaultColor;
};

class ToggleBehaviour : public KinetorEx {
public:
    Ref<::Toggle> Toggle;

    void OnValueChanged();  // bound to the toggle's change

protected:
    virtual void ToggleOn() = 0;
    virtual void ToggleOff() = 0;
};
