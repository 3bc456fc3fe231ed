// The buttons and the curtain around the screens: who decides about them, and how they come and go.
#include "ui/pages/app_browser.h"

#include "tests/ui/ui_fixture.h"

namespace {

class Room : public Page {};
DESCRIBE(Room) { c.Base<Page>(); }

class FurnitureTest : public UiFixture {
protected:
    FurnitureTest() {
        AddTemplate<Room>();
        furniture->BackButton = &Make<CanvasGroup>("BackButton", *ui);
        furniture->MenuButton = &Make<CanvasGroup>("MenuButton", *ui);
        for (const auto& button : {furniture->BackButton, furniture->MenuButton}) button->GetObject().SetActive(false);
        furniture->RectCurtain = &Make<CanvasGroup>("Curtain", *ui);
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
    ScreenLocker::Modal(Object::Create("loose"), ScreenLocker::Option{.ShowBackButton = true});
    EXPECT_TRUE(offered());
    furniture->OnBackButtonClick();  // closes it
    EXPECT_EQ(ScreenLocker::Instance->ModelCount(), 1);

    bool clicked = false;
    AppBrowser::ShowBackButton(nullptr, [&] { clicked = true; });
    EXPECT_TRUE(offered());
    furniture->OnBackButtonClick();
    EXPECT_TRUE(clicked);
    ScreenLocker::Unmodal();
    AppBrowser::HideBackButton();
    EXPECT_FALSE(offered());
    AppBrowser::ReleaseBackButton();
    EXPECT_TRUE(offered());
    furniture->OnBackButtonClick();
    Pass(1);
    EXPECT_EQ(Browser::Instance->GetHistory().size(), 2u);
}

TEST_F(FurnitureTest, ButtonsFadeInsteadOfPopping) {
    Enter();
    Enter();
    const auto& button = furniture->BackButton;
    EXPECT_EQ(button->Alpha, 1);
    AppBrowser::HideBackButton();
    Pass(0.2f);
    EXPECT_EQ(button->Alpha, 1);
    Pass(0.25f);
    EXPECT_EQ(button->Alpha, 0);
    EXPECT_FALSE(button->GetObject().IsActive());
}

TEST_F(FurnitureTest, ACurtainFadeTimeServesOnce) {
    const auto secondsOf = [&](bool show) {
        furniture->ShowCurtanByPage(show);
        int frames = 0;
        for (; furniture->IsCurtainFading() && frames < 100; ++frames) Frames(1);
        EXPECT_EQ(furniture->RectCurtain->Alpha, show ? 1 : 0);
        return static_cast<float>(frames) * frame;
    };
    EXPECT_NEAR(secondsOf(true), 0.5f, 0.07f);
    furniture->SetCurtainFadeTime(1.5f);
    EXPECT_NEAR(secondsOf(false), 1.5f, 0.07f);
    EXPECT_NEAR(secondsOf(true), 0.5f, 0.07f);

    furniture->ShowCurtanByPage(false);
    Pass(0.25f);
    furniture->ShowCurtanByPage(true);  // turns back from where it is
    Frames(1);
    EXPECT_NEAR(furniture->RectCurtain->Alpha, 0.5f, 0.15f);
    furniture->SkipCurtainFade();
    Frames(1);
    EXPECT_EQ(furniture->RectCurtain->Alpha, 1);
}

}  // namespace
