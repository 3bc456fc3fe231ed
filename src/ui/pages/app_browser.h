// The furniture around every page: back, menu, map, exit and next button, the page's background and the curtains.
// Which of them are offered is merged from layers: the story's views, the page, barriers, the top level, the library.
#pragma once

#include "ui/pages/app_browser_state.h"
#include "ui/pages/browser.h"

class CanvasGroup;
class CurtainManager;
class IGameView;
class Image;

namespace Msg {
struct CurtainStatus;
struct UpdateFrame;
}  // namespace Msg

// Shows and hides a button without popping: it waits a moment, then fades.
struct FadingButton {
    bool enabled = false;
    bool prevEnabled = false;
    float alpha = 0;
    double changedAt = 0;

    bool ControlAlpha();  // once a frame; whether the alpha changed
};

// The map button has a sign that is seen while the library shows its large map.
class MapButton : public Component {
public:
    Ref<::Image> Image;

    void Redraw(const Msg::UpdateFrame& frame);
};

class AppBrowser : public TovixSingleton<AppBrowser>, public Browser::IPageListener {
public:
    struct StateListItem {
        std::string Name;
        AppBrowserState State;
    };

    static inline float ButtonAlphaControlSpeed = 10;  // alpha a second
    static inline float ButtonAlphaControlDelay = 0.2f;

    Ref<Image> BackgroundImage;
    Ref<Object> ViewHolder;  // parent of the views that follow the story library
    Ref<CanvasGroup> BackButton, MenuButton, MapButton, ExitButton, NextButton;  // begin inactive
    Ref<CanvasGroup> RectCurtain, RectVrCurtain;
    Ref<::CurtainManager> CurtainManager;  // the curtain's pictures

    void BeforeChange(PageOptionPtr option) override;
    Routine AfterActivate(PageOptionPtr option) override;

    // For screens that take the back button over; without an action it is the library's.
    static void ShowBackButton(Owner owner = nullptr, std::function<void()> action = nullptr);
    static void HideBackButton();
    static void ReleaseBackButton();
    static void DefaultBackAction();

    bool IsBackButton() const { return stat.ShowBackButton.Overrided && stat.ShowBackButton.Value; }
    void OnBackButtonClick();
    void OnMenuButtonClick();
    void OnMpaButtonClick();
    void OnExitButtonClick();
    void EnableMenuButton();
    void DisableMenuButton();
    void DebugHideAllUI();  // for good; for pictures of the screen

    void ShowCurtanByPage(bool show);
    void SetCurtainFadeTime(float seconds);  // of the next fade only
    void SkipCurtainFade();
    void HideCurtain();
    void ShowVrCurtain(bool show);
    bool IsCurtain() const { return isCurtain; }
    bool IsCurtainFading() const { return curtainFade.IsRunning(); }

    // What the story library asks for.
    void GameUpdate(const Msg::UpdateFrame& frame);
    void GameUpdate(const Msg::CurtainStatus& status);

    AppBrowserState& GetStatByModal() { return byModal; }
    AppBrowserState& GetStatByTopLevel() { return byTopLevel; }
    std::vector<StateListItem> GetStateList() const;  // all layers, for the developers' display
    void Redraw();

    void OnStart() override { Redraw(); }
    void OnFrame() override;

private:
    Routine CurtainFade(float target);
    std::vector<Ref<IGameView>> ActiveViews() const;

    AppBrowserState byPage, byNative, byModal, byTopLevel;
    AppBrowserState stat;  // all of them merged
    bool isCurtain = false;
    float curtainFadeTime = -1;  // none set
    bool skipCurtainFade = false;
    RoutineHandle curtainFade;
    Ref<CanvasGroup> vrCurtain;  // while it is shown
    FadingButton back, menu, map, exit, next;
};
