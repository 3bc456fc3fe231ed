/*
 * Decides each frame which buttons surround the page and fades them in or out. Views, page, modal
 * barrier, top level and library each have a layer of wishes; Redraw merges these into stat, where
 * a later layer wins, and OnFrame moves the alphas towards it. Clicks run the merged back action
 * or press a virtual gamepad button. Curtains are driven through their alphas, by a routine for
 * the page and at once for VR.
 */
#include "ui/pages/app_browser.h"

#include <algorithm>

#include "core/util/app_util.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/ui/button.h"
#include "input/virtual_input_manager.h"
#include "messages/screen.h"
#include "messages/update_frame.h"
#include "native/link/message_processor.h"
#include "ui/pages/curtains.h"
#include "ui/pages/screen_locker.h"
#include "ui/views/game_view.h"

DESCRIBE(AppBrowser) {
    c.Base<Component>();
    c.Base<Browser::IPageListener>();
    c.Static("ButtonAlphaControlSpeed", &AppBrowser::ButtonAlphaControlSpeed);
    c.Static("ButtonAlphaControlDelay", &AppBrowser::ButtonAlphaControlDelay);
    c.Field("BackgroundImage", &AppBrowser::BackgroundImage);
    c.Field("ViewHolder", &AppBrowser::ViewHolder);
    c.Field("BackButton", &AppBrowser::BackButton);
    c.Field("MenuButton", &AppBrowser::MenuButton);
    c.Field("MapButton", &AppBrowser::MapButton);
    c.Field("ExitButton", &AppBrowser::ExitButton);
    c.Field("NextButton", &AppBrowser::NextButton);
    c.Field("RectCurtain", &AppBrowser::RectCurtain);
    c.Field("RectVrCurtain", &AppBrowser::RectVrCurtain);
    c.Field("CurtainManager", &AppBrowser::CurtainManager);
    c.Operation("OnBackButtonClick", &AppBrowser::OnBackButtonClick);
    c.Operation("OnMenuButtonClick", &AppBrowser::OnMenuButtonClick);
    c.Operation("OnMpaButtonClick", &AppBrowser::OnMpaButtonClick);
    c.Operation("OnExitButtonClick", &AppBrowser::OnExitButtonClick);
    c.Operation("EnableMenuButton", &AppBrowser::EnableMenuButton);
    c.Operation("DisableMenuButton", &AppBrowser::DisableMenuButton);
    c.Operation("DebugHideAllUI", &AppBrowser::DebugHideAllUI);
}
DESCRIBE(MapButton) {
    c.Base<Component>();
    c.Field("Image", &MapButton::Image);
}

AppBrowserState AppBrowserState::GetDefault() {
    AppBrowserState state;
    // These count as said, so they are false when no layer speaks. ShowBackButton is left unsaid,
    // which IsBackButton reads as no button.
    state.ShowMenuButton = state.ShowMapButton = state.ShowExitButton = state.ShowNextButton = false;
    state.ShowCurtain = state.ShowVrCurtain = false;
    return state;
}

void AppBrowserState::Merge(const AppBrowserState& layer) {
    const auto merge = [&](auto member) {
        // The flag decides, not the value: an explicit false or an empty action replaces what a
        // lower layer offered.
        if ((layer.*member).Overrided) this->*member = layer.*member;
    };
    merge(&AppBrowserState::ShowBackButton);
    merge(&AppBrowserState::ShowMenuButton);
    merge(&AppBrowserState::ShowMapButton);
    merge(&AppBrowserState::ShowExitButton);
    merge(&AppBrowserState::ShowNextButton);
    merge(&AppBrowserState::ShowCurtain);
    merge(&AppBrowserState::ShowVrCurtain);
}

bool FadingButton::ControlAlpha() {
    const float target = enabled ? 1 : 0;
    // The delay starts only from a fully shown or hidden button; a change in mid-fade turns round
    // at once. At alpha 0, on and off again within 0.2 seconds shows nothing.
    if (alpha == 1 - target && enabled != prevEnabled) changedAt = Time::Now();
    prevEnabled = enabled;
    if (alpha == target || changedAt >= Time::Now() - AppBrowser::ButtonAlphaControlDelay) return false;
    const float step = Time::Delta() * AppBrowser::ButtonAlphaControlSpeed;
    // At speed 10 a frame of 0.02 seconds moves alpha by 0.2, so a full fade takes about five
    // frames. The clamp lands exactly on 0 or 1, which the comparisons above rely on.
    alpha = Clamp01(alpha + (enabled ? step : -step));
    return true;
}

void MapButton::Redraw(const Msg::UpdateFrame& frame) {
    const auto& script = frame.PndScriptManager;
    const auto& search = script.Mode == Msg::PndScriptManager::Types::PndScriptDuetride
                             ? script.TansakuFlashManager.DuetrideFlashManager.DuetrideAdvTansaku
                             : script.TansakuFlashManager.AdvFlashManager.AdvTansaku;
    Image->SetSwitchedOn(search.TansakuMapMode == Msg::AdvTansaku::Types::AtmMapBig);
}

// ---- page changes

void AppBrowser::BeforeChange(PageOptionPtr option) {
    const size_t pages = Browser::Instance->GetHistory().size();
    byPage.ShowBackButton = std::function<void()>([] { Browser::Back(); });
    // Set after the action, so that it has the last word. With one page in the history the layer
    // says nothing, even if the option asks for the button.
    byPage.ShowBackButton.Overrided = option->ShowBackButton && pages > 1;
    byPage.ShowMenuButton = pages < 2 ? Mergeable<bool>(Inherit()) : Mergeable<bool>(false);
    Redraw();
}

Routine AppBrowser::AfterActivate(PageOptionPtr option) {
    BackgroundImage->Color = option->BackgroundColor;
    return {};
}

// ---- back button

void AppBrowser::ShowBackButton(Owner owner, std::function<void()> action) {
    if (!action) action = DefaultBackAction;
    const OwnedFunction<void()> owned{std::move(owner), std::move(action)};
    Instance->byTopLevel.ShowBackButton = std::function<void()>(owned);
}

// An empty action still overrides: there is no button, and the page's action is covered.
// ReleaseBackButton lets the lower layers decide again.
void AppBrowser::HideBackButton() { Instance->byTopLevel.ShowBackButton = std::function<void()>(); }
void AppBrowser::ReleaseBackButton() { Instance->byTopLevel.ShowBackButton = Inherit(); }

void AppBrowser::DefaultBackAction() { VirtualInputManager::Instance().PushCross(); }
void AppBrowser::OnMenuButtonClick() { VirtualInputManager::Instance().PushSquare(); }
void AppBrowser::OnMpaButtonClick() { VirtualInputManager::Instance().PushTriangle(); }
void AppBrowser::OnExitButtonClick() { VirtualInputManager::Instance().PushCross(); }

void AppBrowser::OnBackButtonClick() {
    if (!stat.ShowBackButton.Overrided) {
        Browser::Back();
    } else if (const auto action = stat.ShowBackButton.Value) {
        // Runs a copy, because the action may lead to a Redraw, which replaces stat while the
        // function is still running.
        action();
    }
}

void AppBrowser::EnableMenuButton() { MenuButton->Get<Button>()->Interactable = true; }
void AppBrowser::DisableMenuButton() { MenuButton->Get<Button>()->Interactable = false; }

void AppBrowser::DebugHideAllUI() {
    // Scale is used because OnFrame keeps writing alpha and the active state, and would undo
    // those.
    for (const auto& button : {BackButton, MenuButton, MapButton, ExitButton}) button->GetObject().Scale = Vector3(0);
}

// ---- the story library

void AppBrowser::GameUpdate(const Msg::UpdateFrame& frame) {
    ShowVrCurtain(frame.PndScriptManager.TansakuFlashManager.IsVr());
    if (const auto sign = MapButton ? MapButton->Get<::MapButton>() : nullptr) sign->Redraw(frame);
}

void AppBrowser::GameUpdate(const Msg::CurtainStatus& status) {
    // A false status only withdraws the library's word and leaves the page's request for a curtain
    // in force.
    byNative.ShowCurtain = status.IsShowCurtain ? Mergeable<bool>(true) : Mergeable<bool>(Inherit());
}

static const MessageProcessor<Msg::CurtainStatus> curtainStates([](const auto& status) {
    if (AppBrowser::HasInstance()) AppBrowser::Instance->GameUpdate(*status);
});

// ---- layers

std::vector<Ref<IGameView>> AppBrowser::ActiveViews() const {
    std::vector<Ref<IGameView>> views;
    if (!ViewHolder) return views;
    // The order of the children is the order of merging, so a later view overrides an earlier one.
    for (const Object* held : ViewHolder->PeekChildren()) {
        const auto view = held->Get<IGameView>();
        if (view && view->GetState().Active) views.push_back(view);
    }
    return views;
}

std::vector<AppBrowser::StateListItem> AppBrowser::GetStateList() const {
    std::vector<StateListItem> layers = {{"Native", byNative}};
    for (const auto& view : ActiveViews()) {
        layers.push_back({dynamic_cast<Component&>(*view).ClassName(), view->GetState().State});
    }
    layers.insert(layers.end(), {{"Page", byPage}, {"Modal", byModal}, {"TopLevel", byTopLevel}});
    return layers;
}

void AppBrowser::Redraw() {
    // This field is rewritten from the locker on each pass, so a value set through GetStatByModal
    // lasts only in the other fields. A barrier without a back button covers the page's with an
    // empty action.
    if (!ScreenLocker::HasInstance() || !ScreenLocker::Instance->HasModal()) {
        byModal.ShowBackButton = Inherit();
    } else if (ScreenLocker::Instance->IsShowBackButton()) {
        byModal.ShowBackButton = std::function<void()>([] { ScreenLocker::Unmodal(); });
    } else {
        byModal.ShowBackButton = std::function<void()>();
    }

    stat = AppBrowserState::GetDefault();
    for (const auto& view : ActiveViews()) stat.Merge(view->GetState().State);
    stat.Merge(byPage);
    stat.Merge(byModal);
    stat.Merge(byTopLevel);
    // Taken before byNative is merged, so IsCurtain does not report a curtain that only the
    // library asked for.
    isCurtain = stat.ShowCurtain.Value;
    stat.Merge(byNative);

    back.enabled = IsBackButton();
    menu.enabled = stat.ShowMenuButton.Value;
    map.enabled = stat.ShowMapButton.Value;
    exit.enabled = stat.ShowExitButton.Value;
    next.enabled = stat.ShowNextButton.Value;
}

void AppBrowser::OnFrame() {
    Redraw();
    const auto show = [](FadingButton& button, const Ref<CanvasGroup>& group) {
        if (!button.ControlAlpha() || !group) return;
        group->Alpha = button.alpha;
        group->GetObject().SetActive(button.alpha > 0);
    };
    show(back, BackButton);
    show(menu, MenuButton);
    show(map, MapButton);
    show(exit, ExitButton);
    show(next, NextButton);
}

// ---- curtain

void AppBrowser::ShowCurtanByPage(bool show) {
    byPage.ShowCurtain = show ? Mergeable<bool>(true) : Mergeable<bool>(Inherit());
    Redraw();
    if (!RectCurtain) return;
    // The new fade starts from the alpha the old one had reached; two at once would pull against
    // each other.
    curtainFade.Stop();
    curtainFade = StartRoutine(CurtainFade(show ? 1 : 0));
}

// A screen of about 16:9 has no room for a frame of its own: there the page's curtain serves.
void AppBrowser::ShowVrCurtain(bool show) {
    byNative.ShowVrCurtain = show ? Mergeable<bool>(true) : Mergeable<bool>(Inherit());
    Redraw();
    const auto wanted = !show ? nullptr : AppUtil::IsCloseInValue16vs9() ? RectCurtain : RectVrCurtain;
    // A shared curtain goes back to the page: alpha 1 if the page still wants it, else 0. Repeated
    // calls with false find vrCurtain empty and leave the page's fade alone.
    if (vrCurtain && vrCurtain != wanted) vrCurtain->Alpha = vrCurtain == RectCurtain && byPage.ShowCurtain.Value;
    vrCurtain = wanted;
    if (!vrCurtain) return;
    vrCurtain->GetObject().SetActive(true);
    vrCurtain->Alpha = 1;
}

void AppBrowser::SetCurtainFadeTime(float seconds) {
    if (seconds > 0) curtainFadeTime = seconds;
}

// Set only during a fade, so that a stray call does not cut short the next one.
void AppBrowser::SkipCurtainFade() { skipCurtainFade = IsCurtainFading(); }
void AppBrowser::HideCurtain() { RectCurtain->Alpha = 0; }

Routine AppBrowser::CurtainFade(float target) {
    const float length = curtainFadeTime > 0 ? curtainFadeTime : 0.5f;
    // The fade takes the same time from whatever alpha it starts: from 0.25 to 1 in 0.5 seconds is
    // 1.5 a second.
    const float rate = (target - RectCurtain->Alpha) / length;
    while (RectCurtain->Alpha != target && !skipCurtainFade) {
        RectCurtain->Alpha = Clamp01(RectCurtain->Alpha + rate * Time::Delta());
        co_await NextFrame();
    }
    RectCurtain->Alpha = target;
    skipCurtainFade = false;
    // A different time set while this fade ran does not match length and is kept for the next one.
    if (length == curtainFadeTime) curtainFadeTime = -1;
}
