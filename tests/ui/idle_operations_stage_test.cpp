// Operations that no control of the sample calls, on the real screens of the started game.
#include <SDL.h>

#include "core/game_setting.h"
#include "core/native_window.h"
#include "core/util/for_now.h"
#include "engine/draw/screen.h"
#include "frontend/qav_first_time_option.h"
#include "frontend/qav_option.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/machines/reward_views.h"
#include "tests/native/render/story_stage.h"
#include "ui/dialogs/plain_dialogs.h"
#include "ui/pages/browser.h"
#include "ui/pages/screen_locker.h"
#include "ui/widgets/image_number.h"

namespace {

// Calls operations of the started game straight from test code and reads the results back from the
// live objects: option pages, dialogs, the present panel and the window. The browser object is
// switched on only after the base stage is up, and off before the base stage is taken down.
class IdleOperations : public StoryStage {
protected:
    void SetUp() override {
        StoryStage::SetUp();
        Browser::Instance->GetObject().SetActive(true);
    }
    // The game runs on while the browser is still active; the base class comes last because the
    // browser belongs to its stage.
    void TearDown() override {
        Pass(30);
        Browser::Instance->GetObject().SetActive(false);
        StoryStage::TearDown();
    }
    // Raises the event directly, so no pointer position or hit test takes part. The path must lead
    // to an object with a Button, since neither lookup is checked.
    static void Click(const char* path) { World::Find(path)->Get<Button>()->OnClick.Raise(); }
};

TEST_F(IdleOperations, ALevelIsSteppedOnlyWithoutTouch) {
    Browser::ShowModal("QavOption");
    Pass(5);
    // A reference, so each later read sees the current level; the next line copies the value to
    // compare with.
    const float& volume = AudioSystem::Instance->mainSEVolume;
    const float usual = volume;
    QavOption::Instance->PanelAdd("SE");
    EXPECT_EQ(volume, usual);
    {
        const ForNow gamepad(nullptr, GameSetting::UseDebugPlatform, false);
        QavOption::Instance->PanelAdd("SE");
        EXPECT_GT(volume, usual);
        QavOption::Instance->PanelDecrease("SE");
        EXPECT_EQ(volume, usual);
    }
    QavOption::Instance->Close();
}

TEST_F(IdleOperations, TheFirstOptionsTakeAnotherLanguageWhereTheyStand) {
    const Ref<Object> screen = *ResourceCache::Create("QavFirstTimeOption").Value();
    screen->SetParent(Browser::Instance->PageRoot);
    screen->SetActive(true);
    Pass(2);
    const auto page = screen->Get<QavFirstTimeOption>();
    const auto label = page->ApplyingBtn->GetObject().GetInChildren<Text>();
    const std::string before = label->Content;
    {
        const ForNow gamepad(nullptr, GameSetting::UseDebugPlatform, false);
        const ForNow chinese(nullptr, CommonTextManager::CurrentUseLanguage, LanguageKey::ZH);
        page->restartGame();
        Pass(15);
        EXPECT_NE(label->Content, before);
        EXPECT_TRUE(page->ApplyingBtn->IsSelected());
    }
    page->restartGame();
    Destroy(screen);
}

TEST_F(IdleOperations, PlainDialogsGiveTheirAnswers) {
    // Each round opens a new modal. The ASSERT leaves the test when no answer has come, before the
    // empty value would be dereferenced.
    for (const bool yes : {true, false}) {
        const auto answer = Browser::ShowModal<bool>("CheckYesOrNoModal");
        Pass(2);
        Click(yes ? "Window/YesButton" : "Window/NoButton");
        ASSERT_TRUE(answer.Value());
        EXPECT_EQ(*answer.Value(), yes);
        Pass(2);
    }
    EXPECT_TRUE(CommonDialog::Open("The lamp is out.").IsSettled());
    EXPECT_EQ(TakeErrors(), std::vector<std::string>{"The lamp is out."});

    const auto tapped = ScreenLocker::WaitForTap();
    Pass(2);
    EXPECT_FALSE(tapped.IsSettled());
    Click("WaitForTap(Clone)");
    EXPECT_TRUE(tapped.IsSettled());
    EXPECT_FALSE(ScreenLocker::Instance->HasModal());
}

TEST_F(IdleOperations, APanelTellsOfAPresent) {
    Object& panel = *Object::Create("Panel", nullptr, false);
    auto& window = *panel.Add<PresnetDetailWindow>();
    window.NameText = panel.Add<Text>();
    window.DescriptionText = panel.Add<Text>();
    auto& count = *(window.OwnedCount = panel.Add<ImageNumber>());
    count.Images = {panel.Add<Image>()};
    // Ten separate sprites, so comparing pointers tells which digit is shown.
    for (int digit = 0; digit < 10; ++digit) count.NumberImages.push_back(std::make_shared<Sprite>());
    auto& owned = *GachaCardAndPresentManager::Instance;
    // The amount is added to what is owned, so the total is 3 whatever was there: with 1 owned, 2
    // are added. The sprite at index 3 is expected below.
    owned.SetOwnedPresentListById(1, 3 - owned.GetOwnedPresentCountByID(1));

    window.SetDetailOfPresent(1);
    EXPECT_FALSE(window.NameText->Content.empty());
    EXPECT_GT(window.DescriptionText->Content.size(), window.NameText->Content.size());
    EXPECT_EQ(count.Images[0]->Sprite, count.NumberImages[3]);
    Destroy(&panel);
}

TEST_F(IdleOperations, TheWindowTakesATitleAndASize) {
    PixelAt(0, 0);  // without a display the first picture makes the window
    const Vector2 size = Screen::Size();
    NativeWindow::SetTitle("Aging 4");
    NativeWindow::SetPosition(660, 360, 540, 360);
    EXPECT_STREQ(SDL_GetWindowTitle(Screen::Window()), "Aging 4");
    EXPECT_EQ(Screen::Size(), Vector2(540, 360));
    // A failed EXPECT does not leave the test, so the size is put back even then. The position
    // becomes 0, 0 and not the earlier one.
    NativeWindow::SetPosition(0, 0, int(size.x), int(size.y));
}

}  // namespace
