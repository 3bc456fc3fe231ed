// Base of the views that show one of the story library's screens. A view stands ready all the time. Each frame of the
// library tells it whether its screen is up and in which mode, and it passes the frame on to the controls below it.
#pragma once

#include "core/debug_log.h"
#include "core/outbox.h"
#include "input/virtual_input_manager.h"
#include "messages/update_frame.h"
#include "ui/pages/app_browser.h"
#include "ui/views/game_view.h"

class Button;

// Controls that follow the library's screen.
class IInteractive {
public:
    virtual ~IInteractive() = default;
    virtual void UpdateIInteractive(const Msg::UpdateFrame& frame) = 0;
};

// What goes on by itself with each frame of the library.
class IGameUpdate {
public:
    virtual ~IGameUpdate() = default;
    virtual void UpdateGame(const Msg::UpdateFrame& frame) = 0;
};

// Whoever keeps the player's choice until the view has sent it.
class IRequester {
public:
    virtual ~IRequester() = default;
    virtual void ClearRequest() = 0;
};

// A part of a button that wants to know its place in the list.
class IId {
public:
    virtual ~IId() = default;
    int PlaceId = -1;
};

// Fades what a view shows.
class ViewContents : public KinetorEx {
public:
    Ref<::CanvasGroup> CanvasGroup;

    void Show();
    void Hide() { fade.enabled = false; }
    void DeActivateUi();
    bool IsShow() const { return fade.enabled; }
    bool IsGone() const { return fade.alpha == 0; }

    void OnWake() override;
    void OnFrame() override;

private:
    FadingButton fade;
    std::vector<Ref<Button>> commonButtons;
};

template <class TMode>
class BaseGameView : public KinetorEx, public IGameView {
public:
    bool logEnabled = false;
    Ref<::ViewContents> ViewContents;  // without it the contents come and go at once

    GameViewState& GetState() override { return gameViewState_; }
    TMode GetMode() const { return mode_; }

    void UpdateView(const Msg::UpdateFrame& mes) override {
        const TMode next = getMode(mes);
        if (next != mode_) setMode(next, mes);
        const bool wasActive = gameViewState_.Active;
        isTechouOpen_ = mes.PndScriptManager.IsTechouOpen();
        beforeProcess(mes);
        if (!gameViewState_.Active) {
            if (wasActive) {
                log(viewName_ + ": deactivate.");
                deactivate();
            }
            logEnabled = false;
            return;
        }
        if (!wasActive) {
            activate();
            onActive(mes);
            log(fmt::format("{}: activate. mode: {}", viewName_, EnumName(mode_)));
            enterMode(mode_, mes);
        }
        processTechouButton(mes);
        processBackButton(mes);
        gameViewState_.State.ShowExitButton = exitButtonEnabled(mes);
        gameViewState_.State.ShowNextButton = nextButtonEnabled(mes);
        process(mode_, mes);
        for (const auto& child : interactiveObjects_) child->UpdateIInteractive(mes);
        for (const auto& child : stateMachines_) child->UpdateGame(mes);
    }

    void OnWake() override {
        contents = GetObject().Children().at(0);
        contents->SetActive(false);
        if (ViewContents) ViewContents->DeActivateUi();
        viewName_ = GetObject().Name.substr(0, GetObject().Name.find("(Clone)"));
    }

protected:
    virtual TMode getMode(const Msg::UpdateFrame& mes) = 0;
    virtual void beforeProcess(const Msg::UpdateFrame& mes) = 0;  // says whether the view is active
    virtual void process(TMode mode, const Msg::UpdateFrame& mes) {}
    // The first mode after the view has become active is entered twice when it is a new one.
    virtual void enterMode(TMode next, const Msg::UpdateFrame& mes) {}
    virtual void exitMode(TMode old, const Msg::UpdateFrame& mes) {}
    virtual void onActive(const Msg::UpdateFrame& mes) {}

    virtual Mergeable<bool> exitButtonEnabled(const Msg::UpdateFrame& mes) { return Inherit(); }
    virtual Mergeable<bool> nextButtonEnabled(const Msg::UpdateFrame& mes) { return Inherit(); }
    virtual bool backButtonEnabled(const Msg::UpdateFrame& mes) { return mes.ControlPad.Cancel; }
    virtual std::function<void()> backButtonAction(const Msg::UpdateFrame& mes) {
        return backButtonEnabled(mes) ? AppBrowser::DefaultBackAction : std::function<void()>();
    }
    virtual void processBackButton(const Msg::UpdateFrame& mes) {
        gameViewState_.State.ShowBackButton = backButtonAction(mes);
    }
    virtual bool techouButtonEnabled(const Msg::UpdateFrame& mes) { return false; }
    virtual void processTechouButton(const Msg::UpdateFrame& mes) {
        const auto& script = mes.PndScriptManager;
        gameViewState_.State.ShowMenuButton =
            techouButtonEnabled(mes) || (script.CanOpenTechou && !script.TechouClueshotFlg);
    }

    void hideBackButton() { gameViewState_.State.ShowBackButton = Inherit(); }
    void showCurtain() { gameViewState_.State.ShowCurtain = true; }
    void hideCurtain() { gameViewState_.State.ShowCurtain = false; }
    void sendRequest(std::shared_ptr<const Msg::Message> request) {
        Outbox::Send(std::move(request));
        for (const auto& child : requesters_) child->ClearRequest();
    }
    void log(const std::string& text) const {
        if (logEnabled) DebugLog::PutPassing("{}", text);
    }

    GameViewState gameViewState_;
    bool isTechouOpen_ = false;  // the library's notebook lies over its screen

private:
    void setMode(TMode next, const Msg::UpdateFrame& mes) {
        log(fmt::format("{}: change mode {} -> {}", viewName_, EnumName(mode_), EnumName(next)));
        exitMode(mode_, mes);
        mode_ = next;
        enterMode(next, mes);
    }

    void activate() {
        if (!contents) WakeNow();  // the view was loaded inactive
        hiding.Stop();
        contents->SetActive(true);
        if (ViewContents) ViewContents->Show();
        interactiveObjects_ = GetObject().template GetAll<IInteractive>(true, true);
        requesters_ = GetObject().template GetAll<IRequester>(true, true);
        stateMachines_ = GetObject().template GetAll<IGameUpdate>(true, true);
    }

    void deactivate() {
        interactiveObjects_.clear();
        requesters_.clear();
        stateMachines_.clear();
        if (!ViewContents) return contents->SetActive(false);
        ViewContents->Hide();
        hiding = StartRoutine(HideContents());
    }
    Routine HideContents() {
        co_await Until([this] { return ViewContents->IsGone(); });
        contents->SetActive(false);
    }

    TMode mode_{};
    std::string viewName_;
    Ref<Object> contents;  // the first child; all that the view shows is below it
    RoutineHandle hiding;
    std::vector<Ref<IInteractive>> interactiveObjects_;
    std::vector<Ref<IRequester>> requesters_;
    std::vector<Ref<IGameUpdate>> stateMachines_;
};

// For a screen whose message may stand in one of several places of the frame.
template <class TMode, class TMessage>
class BaseGameViewEx : public BaseGameView<TMode> {
public:
    TMessage UpdateFrame;  // of the last frame; an empty one when it had none

protected:
    virtual void setUpdateFrame(const Msg::UpdateFrame& mes) = 0;  // `getMode` begins with it
};
