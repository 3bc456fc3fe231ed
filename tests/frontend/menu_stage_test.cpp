// The main menu and the title, on the real screens of the started game: whatever fails, the player gets them back.
#include "engine/draw/canvas_group.h"
#include "engine/input/input.h"
#include "engine/ui/event_system.h"
#include "frontend/qav_menu.h"
#include "frontend/qav_option.h"
#include "frontend/qav_title.h"
#include "tests/native/render/story_stage.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"

namespace {

// Drives the real menu, options and title through the browser and checks that a failure or a held
// control doesn't leave the player stuck. SetUp switches the browser on after the stage is ready
// and lets 30 frames pass; TearDown goes the opposite way. The tests open a screen, disturb it,
// let time pass and then look at the menu, the open modals, the stored settings or the errors.
class MenuErrors : public StoryStage {
protected:
    void SetUp() override {
        StoryStage::SetUp();
        Browser::Instance->GetObject().SetActive(true);
        Pass(30);
    }
    void TearDown() override {
        Pass(30);
        Browser::Instance->GetObject().SetActive(false);
        StoryStage::TearDown();
    }
    void PassSeconds(int seconds) { Pass(60 * seconds); }

    // The menu has to take input on all levels at once: its own group, its input lock, the event
    // system's reach, and a fader that has become fully clear.
    static bool IsUsable(const QavMenu& menu) {
        return menu.canvasGroup->Interactable && menu.canvasGroup->BlocksRaycasts && menu.canvasGroup->Alpha == 1 &&
               !menu.SGPC->IsOnLockInput && EventSystem::Reaches(menu.GetObject()) &&
               Browser::Instance->Fader->Get<CanvasGroup>()->Alpha == 0;
    }
};

TEST_F(MenuErrors, AScreenThatIsLostLeadsBack) {
    const struct {
        void (QavMenu::*entry)();
        const char* screen;
    } cases[] = {
        {&QavMenu::GoToTalentPlanMenu, "TalentPlanMenuModal"},
        {&QavMenu::GoToBattle, "QavBattleMenu"},
        {&QavMenu::GoToOption, "QavOption"},
        {&QavMenu::GoToHelp, "HelpCredit"},
    };
    QavMenu& menu = *QavMenu::Instance;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.screen);
        (menu.*c.entry)();
        // Opening takes a varying number of frames, so this waits for the screen, but for 300 at
        // most. The assertion after it tells a timeout.
        for (int frame = 0; frame < 300 && !Browser::ExistModal(c.screen); ++frame) Pass(1);
        ASSERT_TRUE(Browser::ExistModal(c.screen));
        // The last child of the top page is taken for the screen just opened, and it is destroyed
        // at once, without its usual way of closing.
        DestroyNow(Browser::Instance->PageTop->Children().back().Get());
        PassSeconds(4);
        // Errors are expected here and dropped. What counts is that the menu can be used again,
        // which the next case needs as well.
        TakeErrors();
        ASSERT_TRUE(IsUsable(menu));
    }
}

TEST_F(MenuErrors, TheOptionsCloseWhateverCantBeApplied) {
    Browser::ShowModal("QavOption");
    Pass(5);
    // Makes the applying of the options fail. That may be reported once, but it must not keep the
    // modal open.
    QavOption::Instance->LanguageText = nullptr;
    QavOption::Instance->GoToQavMenu();
    PassSeconds(2);
    EXPECT_FALSE(Browser::ExistModal("QavOption"));
    EXPECT_EQ(TakeErrors().size(), 1u);
    Browser::FadeIn(0);
}

TEST_F(MenuErrors, AnArrowHeldWhileTheOptionsCloseChangesNothing) {
    Browser::ShowModal("QavOption");
    Pass(5);
    QavOption::Instance->IncreaseLongPressStart("BGM");
    QavOption::Instance->GoToQavMenu();
    // Read after the closing has begun and with the arrow still held, so any later step of the
    // volume would show as a difference.
    const float stored = AudioSystem::Instance->mainBGMVolume;
    PassSeconds(2);
    EXPECT_EQ(AudioSystem::Instance->mainBGMVolume, stored);
    Browser::FadeIn(0);
}

TEST_F(MenuErrors, AButtonThatIsHeldFromBeforeStartsTheGameAfterTheGreeting) {
    QavMenu::Instance->BackToTitle();
    Input::InjectButton("B01", true);
    // Returns the number of frames it has waited, or 600 when it gave up, which the check for
    // about 60 below would not accept.
    const auto passUntil = [](auto isSo) {
        int frames = 0;
        for (; frames < 600 && !isSo(); ++frames) World::Frame();
        return frames;
    };
    // Waits for the loading screen to come before waiting for it to go, since it may not be there
    // yet in the first frame.
    passUntil([] { return Browser::ExistModal("LoadingModal"); });
    passUntil([] { return !Browser::ExistModal("LoadingModal"); });
    const auto prompt = Browser::Instance->GetCurrentWindow()->GetObject().Get<QavTitle>()->StartBtnImg;
    // The button is down all this time, yet the prompt must not react to it until about 60 frames
    // after loading.
    EXPECT_NEAR(passUntil([&] { return prompt->Get<UIPlayable>()->IsCurrent("fl_ok"); }), 60, 3);
    Input::InjectButton("B01", false);
    passUntil([] { return Browser::ExistPage("QavMenu") && !Browser::IsChangingPage(); });
}

}  // namespace
