// What the navigator shows around a screen by its name: button hints and the curtain.
#include "engine/draw/text.h"
#include "tests/ui/ui_fixture.h"
#include "ui/pages/browser.h"
#include "ui/pages/curtains.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/language_swapers.h"

namespace {

std::shared_ptr<Sprite> Named(const char* name) {
    auto sprite = std::make_shared<Sprite>();
    sprite->Name = name;
    return sprite;
}

// The object is made inactive and switched on at the end, so that SkipDownload is already set when
// the manager wakes.
template <class T>
T& MakeManager() {
    T& manager = *Object::Create("Manager", nullptr, false)->Add<T>();
    manager.SkipDownload = true;
    manager.GetObject().SetActive(true);
    return manager;
}

class GuideTest : public UiFixture {
protected:
    GuideTest() {
        // The strip, container, clips and sprites are put in place while the screen is off. When
        // it goes on, the controller finds them all.
        ui->SetActive(false);
        Object& root = guides->GetObject();
        guides->GuideContainer = Object::Create("Hints", &root);
        guides->uIPlayable = &Make<UIPlayable>("Strip", root);
        guides->GuideBackground = &Make<Image>("Background", root);
        // A quarter of a second each way. An exchange within one layout has to wait for the "out"
        // clip first, so tests pass at least 0.5 seconds to see its result.
        guides->guideUiPlayaberAnimationClips = {ClipOf(0.25f, "in"), ClipOf(0.25f, "out")};
        guides->buttonSprites = {Named("cross"), Named("circle")};
        // The label is made before the icon, and the tests rely on that order: child 0 is the
        // text, child 1 the image.
        for (const char* key : {"up", "down", "left"}) {
            Object& hint = *Object::Create(key, guides->GuideContainer.Get());
            Make<Text>("Label", hint).GetObject().Add<SimpleLanguageSwaper>()->Key = key;
            Make<Image>("Icon", hint).Sprite = Named(key);
        }
        ui->SetActive(true);
        Frames(1);
        // The first sheet pairs layout states with their clips. The second has two header lines,
        // then a screen, its settings, and pairs of a hint and a value. Shop names a hint
        // "nothing" that doesn't exist, and it must be passed over.
        MakeManager<QavGuideDataManager>().DataProcess(
            {{.file = "guides_0",
              .text = "-,state,in,loop\n,fl_in_rightdown_down,in,\n,fl_out_rightdown_down,out,\n"
                      ",fl_in_leftdown_left,in,\n,fl_out_leftdown_left,out,\n"},
             {.file = "guides_1",
              .text = "header\nheader\n,Menu,,up,Na,down,leave\n,Shop,,left,Na,nothing,Na\n"
                      ",Board,dir=leftdown&showdir=up&textcolor=255/0&usebackground,up/circle,Na"}});
    }
    // Hints start out under the container, so a name below the strip means that the hint is on
    // show.
    Lines Shown() const { return NamesBelow(guides->uIPlayable->GetObject()); }
    std::string State() const {
        return guides->uIPlayable->currentState() ? guides->uIPlayable->currentState()->name : "";
    }

    // Built before the body of the constructor runs. It may use ui because the base fixture is
    // complete by then.
    const Ref<SimpleGuideController> guides = Object::Create("Guides", ui.Get())->Add<SimpleGuideController>();
};

TEST_F(GuideTest, HintsOfAScreenComeAndGo) {
    SimpleGuideController::ShowGudieByPageOrModalChange("Menu");
    EXPECT_EQ(Shown(), (Lines{"up", "down"}));
    EXPECT_EQ(State(), "fl_in_rightdown_down");

    // Menu and Shop have no settings and so share the layout rightdown_down. The old hints stay
    // until the clip has taken them out of view, which is why the first look still finds "up" and
    // "down".
    SimpleGuideController::ShowGudieByPageOrModalChange("Shop");  // the same layout: exchanged out of sight
    EXPECT_EQ(Shown(), (Lines{"up", "down"}));
    Pass(0.5f);
    EXPECT_EQ(Shown(), Lines{"left"});
    EXPECT_EQ(State(), "fl_in_rightdown_down");

    SimpleGuideController::ShowGudieByPageOrModalChange("Board");  // another one: at once
    EXPECT_EQ(Shown(), Lines{"up"});
    EXPECT_EQ(State(), "fl_in_leftdown_left");
    const Object& background = guides->GuideBackground->GetObject();
    EXPECT_EQ(background.Pivot, Vector2(0, 0));
    EXPECT_FALSE(guides->GuideBackground->IsSwitchedOn());
    const Object& hint = *SimpleGuideController::GuideObject("up");
    // "255/0" gives red 1 and green 0; blue and alpha aren't named and stay at 1. The value behind
    // "up/" replaces the hint's own icon with the sprite of that name.
    EXPECT_EQ(hint.Children()[0]->Get<Text>()->Color, (Color{1, 0, 1, 1}));
    EXPECT_EQ(hint.Children()[1]->Get<Image>()->Sprite->Name, "circle");

    // The first call plays the way out and leaves the hints in the strip. A second one, on a guide
    // already leaving, empties it at once.
    SimpleGuideController::HideGuide();
    EXPECT_EQ(State(), "fl_out_leftdown_left");
    EXPECT_EQ(Shown(), Lines{"up"});
    SimpleGuideController::HideGuide();
    EXPECT_EQ(Shown(), Lines{});
    SimpleGuideController::ShowGuide();
    EXPECT_EQ(Shown(), Lines{"up"});
    // A screen without a row in the sheet has no hints, so the guide leaves as if hidden.
    SimpleGuideController::ShowGudieByPageOrModalChange("Unknown");
    EXPECT_EQ(State(), "fl_out_leftdown_left");
}

// The exchange to Shop is still waiting when Board takes over. Menu then returns with the same
// layout that Shop has, so the layout alone can't show that the waiting exchange is out of date.
// If it still ran, "left" would appear.
TEST_F(GuideTest, AnOvertakenExchangeBringsNoOldHints) {
    SimpleGuideController::ShowGudieByPageOrModalChange("Menu");
    SimpleGuideController::ShowGudieByPageOrModalChange("Shop");
    SimpleGuideController::ShowGudieByPageOrModalChange("Board");
    SimpleGuideController::ShowGudieByPageOrModalChange("Menu");
    SimpleGuideController::HideGuide();
    Pass(1);
    EXPECT_EQ(State(), "fl_out_rightdown_down");
    EXPECT_EQ(Shown(), (Lines{"up", "down"}));
}

TEST_F(GuideTest, ScreensMayKeepTheirHints) {
    SimpleGuideController::ShowGudieByPageOrModalChange("Menu");
    SimpleGuideController::SkipShowGuideOnce();
    // The skip is used up by this call. The next one needs the lock to keep Menu's hints.
    SimpleGuideController::ShowGudieByPageOrModalChange("Board");
    EXPECT_EQ(Shown(), (Lines{"up", "down"}));
    SimpleGuideController::LockTargetPageOrModal("Board");
    SimpleGuideController::ShowGudieByPageOrModalChange("Board");
    EXPECT_EQ(Shown(), (Lines{"up", "down"}));
    // The lock is lifted first, so that touch is the one remaining reason for Board not to appear.
    SimpleGuideController::UnlockTargetPageOrModal("Board");
    SimpleGuideController::CheckPlatform();  // with touch there are no hints
    SimpleGuideController::ShowGudieByPageOrModalChange("Board");
    EXPECT_EQ(Shown(), (Lines{"up", "down"}));
}

// ---- curtains

class Battle : public Modal {
public:
    // The sheet is searched by this name, not by the class name, so the row has to say
    // Tavenrok_Battle.
    std::string CurtainName() const override { return "Tavenrok_Battle"; }
};
DESCRIBE(Battle) { c.Base<Modal>(); }

class Hall : public Page {};
DESCRIBE(Hall) { c.Base<Page>(); }

class Map : public Page {};
DESCRIBE(Map) { c.Base<Page>(); }

TEST_F(UiFixture, TheCurtainFollowsTheTopmostScreen) {
    auto& furniture = *AppBrowser::Instance;
    furniture.RectCurtain = &Make<CanvasGroup>("Curtain", *ui);
    furniture.CurtainManager = furniture.RectCurtain->GetObject().Add<CurtainManager>();
    furniture.CurtainManager->Curtains = {&Make<Image>("Left", *ui), &Make<Image>("Right", *ui)};
    furniture.CurtainManager->CurtainAtlas = {Named("waves")};
    // Three kinds of row: Hall has a picture the atlas knows, Map has none and so no curtain, and
    // Battle names one the atlas lacks, which gives plain black sides.
    MakeManager<QavCurtainDataManager>().DataProcess(
        {{.file = "curtains_0",
          .text = "-,screen,picture,scale\n,Hall,waves,1.5\n,Map,,\n,Tavenrok_Battle,unknown,1"}});
    AddTemplate<Battle>();
    AddTemplate<Hall>();
    AddTemplate<Map>();
    const Image& side = *furniture.CurtainManager->Curtains[1];

    Browser::GoTo("Hall");
    Pass(1);
    EXPECT_TRUE(furniture.IsCurtain());
    EXPECT_EQ(furniture.RectCurtain->Alpha, 1);
    EXPECT_EQ(side.Sprite->Name, "waves");
    EXPECT_EQ(side.PixelsPerUnitMultiplier, 1.5f);
    Browser::ShowModal("Battle");
    // Read with no time passed: opening a modal changes the curtain at once.
    EXPECT_EQ(side.Sprite, nullptr);
    EXPECT_EQ(side.Color, Color::Black());
    Browser::CloseModal("Battle");
    // Once the modal is gone, the curtain must go back to that of the page beneath it.
    Frames(3);
    EXPECT_EQ(side.Sprite->Name, "waves");
    Browser::GoTo("Map");
    Pass(1);
    EXPECT_FALSE(furniture.IsCurtain());
    EXPECT_EQ(furniture.RectCurtain->Alpha, 0);

    // "wide" stands where the scale should be. A value that isn't a number is an error and isn't
    // replaced by a default.
    EXPECT_THROW(
        QavCurtainDataManager::Instance->DataProcess({{.file = "curtains_0", .text = "header\n,Shop,waves,wide"}}),
        SheetError);
}

}  // namespace

TEST(FrameCurtains, FollowTheLibrarysScreens) {
    using Debate = Msg::SaibanGiron::Types;
    // One frame is changed step by step, and what was set before stays set, so each check also
    // shows which setting wins over the earlier ones.
    Msg::UpdateFrame frame;
    frame.PndScriptManager.Mode = Msg::PndScriptManager::Types::PndScriptSaiban;
    frame.SaibanManager.SaibanGiron.Mode = Debate::ModeSpeak;
    EXPECT_TRUE(CurtainsOf(frame, false).isGiron);
    EXPECT_EQ(CurtainsOf(frame, false).Prefix, "");

    frame.SaibanManager.SaibanGiron.GironType = Debate::SaibanGironTypeRapid;
    EXPECT_EQ(CurtainsOf(frame, false).Prefix, "Zrj7Rapid");
    // The second argument takes away the prefix but leaves the trial itself recognised.
    EXPECT_EQ(CurtainsOf(frame, true).Prefix, "");
    EXPECT_TRUE(CurtainsOf(frame, true).IsSaiban);

    frame.SuccessUi.SuccessOpeningEventUi.Mode = Msg::SuccessOpeningEventUi::Types::WaitScript;
    EXPECT_FALSE(CurtainsOf(frame, false).HasBottom);
    // The open Techou wins over both earlier settings: the bottom returns although the opening
    // event still waits, and the rapid debate no longer counts although its type is still set.
    frame.PndScriptManager.TechouMode = Msg::PndScriptManager::Types::EPndTechouOpen;
    EXPECT_TRUE(CurtainsOf(frame, false).HasBottom);
    EXPECT_EQ(CurtainsOf(frame, false).Prefix, "Techou");
    EXPECT_FALSE(CurtainsOf(frame, false).isRapid);
}
