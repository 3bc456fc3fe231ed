// The buttons and the curtain around the screens: who decides about them, and how they come and go.
#include "ui/pages/app_browser.h"

#include "core/util/app_util.h"
#include "core/util/for_now.h"
#include "messages/update_frame.h"
#include "tests/ui/ui_fixture.h"

namespace {

// Follows the back button, the menu and map buttons and the curtains while pages, modals and
// direct calls compete over them. The fixture gives the AppBrowser bare canvas groups to control,
// and Room is an empty page to move through. Tests let time pass and then read activity, scale and
// alpha, since changes are faded in and out.
class Room : public Page {};
DESCRIBE(Room) { c.Base<Page>(); }

class FurnitureTest : public UiFixture {
protected:
    FurnitureTest() {
        AddTemplate<Room>();
        furniture->BackButton = &Make<CanvasGroup>("BackButton", *ui);
        furniture->MenuButton = &Make<CanvasGroup>("MenuButton", *ui);
        // Both start inactive, so a button seen active later was offered by the browser logic.
        for (const auto& button : {furniture->BackButton, furniture->MenuButton}) button->GetObject().SetActive(false);
        furniture->RectCurtain = &Make<CanvasGroup>("Curtain", *ui);
        // Comes after RectCurtain is set, as that is the group to hide.
        furniture->HideCurtain();
    }
    static void Enter(bool showBackButton = true) {
        auto option = std::make_shared<PageOption>();
        option->ShowBackButton = showBackButton;
        option->BackgroundColor = {0, 0, 0, 0.4f};
        Browser::GoTo("Room", option);
        Pass(1);
    }
    const Ref<AppBrowser> furniture = AppBrowser::Instance;
};

TEST_F(FurnitureTest, HigherLayersDecideAboutTheBackButton) {
    // Half a second outlasts the fade, after which a hidden button is also inactive.
    const auto offered = [&] {
        Pass(0.5f);
        return furniture->BackButton->GetObject().IsActive();
    };
    Enter();
    EXPECT_FALSE(offered());  // nowhere to go
    Enter(false);
    EXPECT_FALSE(offered());
    Enter();
    EXPECT_TRUE(offered());
    EXPECT_EQ(furniture->BackgroundImage->Color.a, 0.4f);

    ScreenLocker::Modal(Object::Create("dialog"));
    EXPECT_FALSE(offered());
    // The topmost modal decides: this one asks for the button, while the dialog below it does not.
    ScreenLocker::Modal(Object::Create("loose"), ScreenLocker::Option{.ShowBackButton = true});
    EXPECT_TRUE(offered());
    furniture->OnBackButtonClick();  // closes it
    EXPECT_EQ(ScreenLocker::Instance->ModelCount(), 1);

    bool clicked = false;
    // A direct call ranks above the modals. The dialog is still open, yet the button appears and
    // the click goes to this action.
    AppBrowser::ShowBackButton(nullptr, [&] { clicked = true; });
    EXPECT_TRUE(offered());
    furniture->OnBackButtonClick();
    EXPECT_TRUE(clicked);
    ScreenLocker::Unmodal();
    AppBrowser::HideBackButton();
    EXPECT_FALSE(offered());
    // Hiding also outranks the page, which offers the button. Releasing hands the decision back to
    // the page.
    AppBrowser::ReleaseBackButton();
    EXPECT_TRUE(offered());
    furniture->OnBackButtonClick();
    Pass(1);
    // Three pages were entered and the click went back by one.
    EXPECT_EQ(Browser::Instance->GetHistory().size(), 2u);
}

TEST_F(FurnitureTest, ButtonsFadeInsteadOfPopping) {
    // The first page has nothing to go back to, so it takes a second one to show the button.
    Enter();
    Enter();
    const auto& button = furniture->BackButton;
    EXPECT_EQ(button->Alpha, 1);
    AppBrowser::HideBackButton();
    // The button is still opaque after 0.2 seconds and gone after 0.45, so the fade starts with a
    // delay.
    Pass(0.2f);
    EXPECT_EQ(button->Alpha, 1);
    Pass(0.25f);
    EXPECT_EQ(button->Alpha, 0);
    EXPECT_FALSE(button->GetObject().IsActive());
}

TEST_F(FurnitureTest, ACurtainFadeTimeServesOnce) {
    // Counts frames until the fade ends and turns them into seconds; the limit of 100 keeps a fade
    // that never ends from hanging the test.
    const auto secondsOf = [&](bool show) {
        furniture->ShowCurtanByPage(show);
        int frames = 0;
        for (; furniture->IsCurtainFading() && frames < 100; ++frames) Frames(1);
        EXPECT_EQ(furniture->RectCurtain->Alpha, show ? 1 : 0);
        return static_cast<float>(frames) * frame;
    };
    EXPECT_NEAR(secondsOf(true), 0.5f, 0.07f);
    // Holds for the next fade alone: the one after it takes 0.5 seconds again.
    furniture->SetCurtainFadeTime(1.5f);
    EXPECT_NEAR(secondsOf(false), 1.5f, 0.07f);
    EXPECT_NEAR(secondsOf(true), 0.5f, 0.07f);

    furniture->ShowCurtanByPage(false);
    // Half of the 0.5 seconds, so alpha is about 0.5. A fade starting afresh would be near 0 after
    // the next frame.
    Pass(0.25f);
    furniture->ShowCurtanByPage(true);  // turns back from where it is
    Frames(1);
    EXPECT_NEAR(furniture->RectCurtain->Alpha, 0.5f, 0.15f);
    furniture->SkipCurtainFade();
    Frames(1);
    EXPECT_EQ(furniture->RectCurtain->Alpha, 1);
}

TEST_F(FurnitureTest, AVisorHasItsOwnCurtainWhereThereIsRoom) {
    furniture->RectVrCurtain = &Make<CanvasGroup>("VrCurtain", *ui);
    furniture->RectVrCurtain->Alpha = 0;
    // Gives the alpha of the ordinary curtain as x and that of the visor as y.
    const auto alphas = [&](bool isVr) {
        using Modes = Msg::TansakuFlashManager::Types;
        Msg::UpdateFrame screen;
        screen.PndScriptManager.TansakuFlashManager.TansakuMode = isVr ? Modes::TansakuModeVr : Modes::TansakuModeAdv;
        furniture->GameUpdate(screen);
        return Vector2(furniture->RectCurtain->Alpha, furniture->RectVrCurtain->Alpha);
    };
    const ForNow across(nullptr, AppUtil::GScreenOverFlowX, 0), tall(nullptr, AppUtil::GScreenOverFlowY, 180);
    EXPECT_EQ(alphas(true), Vector2(0, 1));
    // With no overflow in either direction the visor curtain has no room, and the ordinary one
    // takes its place.
    AppUtil::GScreenOverFlowY = 0;
    EXPECT_EQ(alphas(true), Vector2(1, 0));
    EXPECT_EQ(alphas(false), Vector2(0, 0));

    furniture->ShowCurtanByPage(true);
    Pass(1);
    // Enters the visor mode so that leaving it can be checked: the curtain asked for by the page
    // must remain.
    alphas(true);
    EXPECT_EQ(alphas(false), Vector2(1, 0)) << "the page still wants its own";
}

TEST_F(FurnitureTest, ButtonsThatAreSwitchedOffOrHiddenStaySoWhenTheyAreOffered) {
    const auto menu = furniture->MenuButton->GetObject().Add<Button>();
    // Only the menu button is examined, so the other two share one group.
    furniture->MapButton = furniture->ExitButton = &Make<CanvasGroup>("Others", *ui);
    furniture->DisableMenuButton();
    furniture->DebugHideAllUI();
    furniture->GetStatByTopLevel().ShowMenuButton = true;
    Pass(1);
    EXPECT_TRUE(menu->GetObject().IsActive());
    // Hiding works through the scale, so the button is active and yet not to be seen.
    EXPECT_EQ(menu->GetObject().Scale, Vector3(0));
    EXPECT_FALSE(menu->IsInteractable());
    furniture->EnableMenuButton();
    EXPECT_TRUE(menu->IsInteractable());
}

TEST_F(FurnitureTest, TheMapButtonFollowsTheMapOfTheLibrarysMode) {
    auto& sign = Make<MapButton>("MapButton", *ui);
    sign.Image = sign.GetObject().Add<Image>();
    furniture->MapButton = sign.GetObject().Add<CanvasGroup>();
    Msg::UpdateFrame screen;
    auto& script = screen.PndScriptManager;
    script.TansakuFlashManager.AdvFlashManager.AdvTansaku.TansakuMapMode = Msg::AdvTansaku::Types::AtmMapBig;
    furniture->GameUpdate(screen);
    EXPECT_TRUE(sign.Image->IsSwitchedOn());
    // The big map is still set in the message, but another mode is running, so the sign goes off.
    script.Mode = Msg::PndScriptManager::Types::PndScriptDuetride;
    furniture->GameUpdate(screen);
    EXPECT_FALSE(sign.Image->IsSwitchedOn());
}

}  // namespace
