// The choices that the first start and the options share, on devices and in regions that offer less than others.
#include "core/cam_scaler.h"
#include "engine/input/input.h"
#include "frontend/qav_first_time_option.h"
#include "frontend/qav_option.h"
#include "tests/ui/ui_fixture.h"

namespace {

// The nine levels lie on two straight lines that meet at level 4: from 0 up to the middle, then
// from the middle up to 1. With a middle of 0.25, level 3 is 0.25 * 3 / 4 = 0.1875 and level 5 is
// 0.25 + 0.75 / 4 = 0.4375. The listed fractions are exact in binary, so plain equality holds in
// both directions.
TEST(QavOption, LevelsAndVolumesBelongTogether) {
    const struct {
        float middle;
        float volumes[9];
    } scales[] = {
        {0.25f, {0, 0.0625f, 0.125f, 0.1875f, 0.25f, 0.4375f, 0.625f, 0.8125f, 1}},
        {0.1875f, {0, 0.046875f, 0.09375f, 0.140625f, 0.1875f, 0.390625f, 0.59375f, 0.796875f, 1}},
        {0.375f, {0, 0.09375f, 0.1875f, 0.28125f, 0.375f, 0.53125f, 0.6875f, 0.84375f, 1}},
    };
    for (const auto& scale : scales) {
        for (int level = 0; level <= 8; ++level) {
            EXPECT_EQ(QavOption::VolumeOf(level, scale.middle), scale.volumes[level]);
            EXPECT_EQ(QavOption::LevelOf(scale.volumes[level], scale.middle), level);
        }
    }
    // A volume between two levels counts as the lower one: 0.2499 is 3.998 steps of 0.0625 and
    // still gives 3, where rounding to the nearest would give 4.
    EXPECT_EQ(QavOption::LevelOf(0.2499f, 0.25f), 3);
}

class FirstOptionsTest : public UiFixture {
protected:
    FirstOptionsTest() {
        CamScaler::CurrentScreenInfo = CamScaler::DefaultScreenInfo = CamScaler::CalcResolution(1600, 900);
        Object::Create("Texts")->Add<CommonTextManager>();
        Object& root = *Object::Create("QavFirstTimeOption", &*ui);
        root.IsRect = true;
        page = root.Add<QavFirstTimeOption>();
        page->SGPC = root.Add<SimpleGamePadCatcher>();
        page->MainPanelRectTransform = &root;
        for (int i = 0; i < 5; ++i) page->SelectableBtnList.push_back(&Make<Button>("Row", root));
        page->ReSetBtn = page->ApplyingBtn = &Make<Button>("Confirm", root);
        page->LanguageText = &Make<Text>("Language", root);
        page->TavenrokLanguageText = &Make<Text>("Voice", root);
        page->tavenrokVoiceBtnJ56 = Lamp("Bronze");
        page->tavenrokVoiceBtnJ7 = Lamp("Brass");
        page->DisallowChangeVoiceBtn = &Make<Button>("Blocker", root);
        // None of these heights is 900, yet the tests expect Lines to return 900, so the page
        // itself has to bring the height of the screen set above into the list.
        for (int height : {540, 720, 1080, 0}) page->resolutionBtns.push_back({&Make<Button>("Lines", root), height});
        for (int rate : {30, 60}) page->frameRateBtns.push_back({&Make<Button>("Rate", root), rate});
    }
    // The screen info and the input are static and would otherwise carry a screen size or a finger
    // over into the next test.
    ~FirstOptionsTest() override {
        CamScaler::DefaultScreenInfo.reset();
        Input::Reset();
    }

    // Hangs the lamp below the page's object, so page has to be set before this is called. The
    // tests reach the button through the image.
    Ref<Image> Lamp(const char* name) {
        auto& lamp = Make<Image>(name, page->GetObject());
        lamp.GetObject().Add<Button>();
        lamp.GetObject().Add<UIPlayable>()->states.push_back({.name = "fl_ok"});
        return &lamp;
    }
    // The height that is offered now.
    int Lines() const {
        // The first active button decides, so the result means something only while the page shows
        // one height at a time.
        for (const auto& choice : page->resolutionBtns) {
            if (choice.btn->GetObject().ActiveSelf()) return choice.resolutionValue;
        }
        return 0;
    }

    // The page must be activated again after this, since the tests read the offer that
    // OnActivatePage makes.
    static void UseFinger() {
        Input::InjectFinger(1, {10, 10}, true);
        Input::Pump();
    }

    Ref<QavFirstTimeOption> page;
};

TEST_F(FirstOptionsTest, OffersAPhoneLessThanADesktop) {
    const auto rate = [this] { return page->frameRateBtns[1].btn->GetObject().ActiveSelf() ? 60 : 30; };
    page->OnActivatePage(nullptr);
    EXPECT_EQ(Lines(), 900);
    EXPECT_EQ(rate(), 60);
    UseFinger();
    page->OnActivatePage(nullptr);
    EXPECT_EQ(Lines(), 720);
    EXPECT_EQ(rate(), 30);
}

TEST_F(FirstOptionsTest, OffersNoMoreLinesThanTheDeviceHas) {
    UseFinger();
    page->OnActivatePage(nullptr);
    std::vector<int> seen{Lines()};
    for (int i = 0; i < 4; ++i) {
        page->OnChangeResolutionBtnClick();
        seen.push_back(Lines());
    }
    // Each click goes to the next lower height, and below 540 it starts again at the top, which is
    // 900 here. 1080 never turns up.
    EXPECT_EQ(seen, (std::vector{720, 540, 900, 720, 540}));
}

TEST_F(FirstOptionsTest, TheVoicesFollowTheLanguages) {
    CommonTextManager::CurrentUseLanguage = LanguageKey::JP;
    AudioSystem::VoiceLang = AudioSystem::VoiceLangs::Jp;
    CommonTextManager::Instance->UseAbleLanguageList = {LanguageKey::JP, LanguageKey::ZH};
    page->OnActivatePage(nullptr);

    // Without English texts the row of the voices' languages is left out.
    const auto& rows = page->SelectableBtnList;
    EXPECT_FALSE(rows[1]->GetObject().ActiveSelf());
    // The neighbours of the hidden row are linked to each other, or a gamepad would step onto a
    // row that nobody sees.
    EXPECT_EQ(rows[0]->DownLink, rows[2]);
    EXPECT_EQ(rows[2]->UpLink, rows[0]);
    std::vector<std::string> languages;
    // With two languages, the second step forward wraps round to the first one and the step back
    // wraps the other way.
    for (int offset : {1, 1, -1}) {
        page->NextTextLanguage(offset);
        languages.push_back(page->LanguageText->Content);
    }
    EXPECT_EQ(languages, (std::vector<std::string>{"繁體中文", "日本語", "繁體中文"}));

    // The mascot has two voices in Japanese only.
    EXPECT_TRUE(page->tavenrokVoiceBtnJ7->Get<Button>()->Interactable);
    page->NextVoiceLanguage(-1);
    EXPECT_EQ(page->TavenrokLanguageText->Content, "English");
    EXPECT_FALSE(page->tavenrokVoiceBtnJ7->Get<Button>()->Interactable);
    EXPECT_TRUE(page->DisallowChangeVoiceBtn->GetObject().ActiveSelf());
}

}  // namespace
