// Errors behind the main menu's entries, on the real screens of the started game: the player always gets it back.
#include "engine/draw/canvas_group.h"
#include "engine/ui/event_system.h"
#include "frontend/qav_menu.h"
#include "frontend/qav_option.h"
#include "tests/native/render/story_stage.h"
#include "ui/pages/browser.h"

namespace {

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
        for (int frame = 0; frame < 300 && !Browser::ExistModal(c.screen); ++frame) Pass(1);
        ASSERT_TRUE(Browser::ExistModal(c.screen));
        DestroyNow(Browser::Instance->PageTop->Children().back().Get());
        PassSeconds(4);
        TakeErrors();
        ASSERT_TRUE(IsUsable(menu));
    }
}

TEST_F(MenuErrors, TheOptionsCloseWhateverCantBeApplied) {
    Browser::ShowModal("QavOption");
    Pass(5);
    QavOption::Instance->LanguageText = nullptr;
    QavOption::Instance->GoToQavMenu();
    PassSeconds(2);
    EXPECT_FALSE(Browser::ExistModal("QavOption"));
    EXPECT_EQ(TakeErrors().size(), 1u);
    Browser::FadeIn(0);
}

}  // namespace
