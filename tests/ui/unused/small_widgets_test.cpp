// Components with one job each, on a canvas that is really clicked.
#include "ui/unused/small_widgets.h"

#include "core/cam_scaler.h"
#include "core/util/for_now.h"
#include "engine/draw/canvas_group.h"
#include "engine/input/application.h"
#include "input/input_components.h"
#include "input/unused/device_components.h"
#include "tests/engine/ui/screen_fixture.h"
#include "ui/pages/window_components.h"
#include "ui/texts/language_swapers.h"
#include "ui/unused/button_extention.h"
#include "ui/unused/image_markers.h"
#include "ui/unused/scrolling_text.h"
#include "ui/unused/ui_text_marker.h"

namespace {

using Language = Master::LangType;

// A sprite without pixels; the tests tell pictures apart by name alone.
std::shared_ptr<Sprite> Named(const char* name) {
    auto sprite = std::make_shared<Sprite>();
    sprite->Name = name;
    return sprite;
}

// Places single components on a canvas and drives them by real presses, by direct calls or by
// letting frames pass. The shared language setting starts as Japanese in each test.
class SmallWidgetsTest : public ScreenFixture {
protected:
    // Each state is entered by the trigger of its name.
    static Animator& Animate(Object& object, const std::vector<std::string>& states) {
        Animator& animator = *object.Add<Animator>();
        animator.Controller = std::make_shared<AnimationController>();
        for (const std::string& state : states) {
            animator.Controller->States.push_back({state, {}});
            // Reachable from whatever state is current, so a trigger works without regard to what
            // was shown before.
            animator.Controller->FromAny.push_back({.To = state, .When = {state}});
        }
        return animator;
    }
    Object& MakeRect(const char* name, Vector2 size) { return Place(*Object::Create(name, &root), Vector2(0), size); }

    const ForNow<Language> language{nullptr, GameSetting::Lang, Language::Ja};
};

TEST_F(SmallWidgetsTest, AnAreaWithoutAPictureIsSelectedByAReleaseOverIt) {
    Object& area = MakeRect("Area", Vector2(100));
    area.Add<UiNoop>();
    auto& content = *area.Add<UiContent>();
    Click({0, 0});
    EXPECT_TRUE(content.Selected);
    Press({0, 0});
    // The area reaches 50 to each side, so at 200 the finger has left it. The release then does
    // not count, and the selection stays until the next click over the area turns it off.
    Move({200, 0});
    Release();
    EXPECT_TRUE(content.Selected);
    Click({0, 0});
    EXPECT_FALSE(content.Selected);
}

TEST_F(SmallWidgetsTest, TapsFallThroughClearPixels) {
    MakeButton("Behind");
    Object& front = MakeButton("Front").GetObject();
    // Two pixels side by side: the left one is opaque, the right one has an alpha of 100 out of
    // 255. A pixel need not be fully clear to let a tap through.
    const Picture leftHalf{.width = 2, .height = 1, .channels = 4, .pixels = {0, 0, 0, 255, 0, 0, 0, 100}};
    front.Get<Image>()->Sprite = Sprite::Of(Texture::FromFile(WritePng(leftHalf)));
    front.Add<TransparentImageClickFixer>();
    // At -25 the tap meets the opaque half and stays in front; at 25 it reaches the button behind.
    Click({-25, 0});
    Click({25, 0});
    EXPECT_EQ(Told(), "Front Behind ");
}

TEST_F(SmallWidgetsTest, OneButtonOfAGroupLooksPressed) {
    std::vector<Ref<Animator>> looks;
    for (const float x : {-200.0f, 200.0f}) {
        Button& button = MakeButton("Button", {x, 0});
        looks.push_back(&Animate(button.GetObject(), {"Normal", "Pressed"}));
        button.GetObject().Add<ButtonExtention>();
    }
    root.Add<SelectablesManager>();
    Press({-200, 0});
    // Animators take up their triggers as frames pass, so the state is read only afterwards.
    Frames(1);
    EXPECT_EQ(looks[0]->StateName(), "Pressed");
    // The finger has not been lifted: choosing the other button is enough to bring the first one
    // back to normal.
    events.Select(&looks[1]->GetObject());
    Frames(2);
    EXPECT_EQ(looks[0]->StateName(), "Normal");
}

TEST_F(SmallWidgetsTest, TheHighlightTakesTheShapeOfWhatIsPressed) {
    Object& button = Make<Button>("Button", {300, 100}, {200, 80}).GetObject();
    button.Pivot = {0, 0};
    button.Get<Image>()->Sprite = Named("plate");
    Object& highlight = Make<CanvasGroup>("Highlight").GetObject();
    Animator& looks = Animate(highlight, {"Rest", "Selected", "Clicked"});
    auto& manager = *root.Add<AppUiManager>();
    manager.highlightImageObj_ = &highlight;
    manager.OnPressed(&button);
    // With TouchEnabled off, the call must leave the highlight at its initial size.
    EXPECT_EQ(highlight.SizeDelta, Vector2(100)) << "it is not switched on";

    const ForNow on(nullptr, AppUiManager::TouchEnabled, true);
    manager.OnPressed(&button);
    EXPECT_EQ(highlight.SizeDelta, Vector2(200, 80));
    // The button hangs by its lower left corner at (300, 100). Half of its 200 by 80 added to that
    // gives the centre, (400, 140), where the highlight belongs.
    EXPECT_LT(glm::distance(highlight.AnchoredPosition, Vector2(400, 140)), 0.01f);
    EXPECT_EQ(highlight.Get<Image>()->Sprite->Name, "plate");
    manager.OnUnpressed(&button);
    EXPECT_FALSE(highlight.IsActive());

    // After a submit the release does not hide the highlight, so that its "Clicked" animation can
    // be seen. Without a submit, as above, it goes at once.
    manager.OnSubmit(&button);
    manager.OnUnpressed(&button);
    Frames(2);
    EXPECT_EQ(looks.StateName(), "Clicked");
    Frames(6);
    // Null means that nothing is pressed, which takes the highlight away.
    manager.OnPressed(nullptr);
    EXPECT_FALSE(highlight.IsActive());
}

TEST_F(SmallWidgetsTest, PicturesAndSizesFollowTheLanguage) {
    const auto logo = Named("logo");
    auto& byName = Make<UiAtlasMarker>("ByName");
    // The English picture is found by its name with En added. There is none for Chinese, so the
    // plain logo is shown again.
    byName.Atlas = {logo, Named("logoEn")};
    auto& authored = Make<UiImageMarker>("Authored");
    // Only Chinese has a picture of its own here; in the other languages the original must come
    // back.
    authored.ZhTw = Named("chinese");
    byName.Get<Image>()->Sprite = authored.Get<Image>()->Sprite = logo;
    Text& label = *MakeRect("Label", Vector2(100)).Add<AppText>();
    label.SetText("Ostwick \n");
    auto& marker = *label.GetObject().Add<UiTextMarker>();
    marker.EnFontSize = 20;
    // Lets the marker start and take in the authored text before the loop overwrites it.
    Frames(1);

    const struct {
        Language language;
        const char *byName, *authored;
        float size;
    } cases[] = {{Language::Us, "logoEn", "logo", 20},
                 {Language::ZhTw, "logo", "chinese", 20},
                 {Language::Ja, "logo", "logo", 28}};
    for (const auto& c : cases) {
        GameSetting::Lang = c.language;
        label.SetText("changed");
        byName.Resolve();
        marker.Resolve();
        // The picture in authored is not resolved by hand; regaining the focus is what makes it
        // look at the language again.
        Application::OnFocus.Raise(true);
        EXPECT_EQ(byName.Image->Shown()->Name, c.byName);
        EXPECT_EQ(authored.Get<Image>()->Shown()->Name, c.authored);
        // The size must also find its way back: 20 in the first two cases, then 28 again in
        // Japanese.
        EXPECT_EQ(label.Size, c.size);
        // Resolving puts the authored text back in place of "changed", without the blank and the
        // line break at its end.
        EXPECT_EQ(label.Content, "Ostwick");
    }
}

TEST_F(SmallWidgetsTest, APictureOfTheRegionWinsOverThatOfTheLanguage) {
    using enum Master::Region;
    const ForNow english(nullptr, CommonTextManager::CurrentUseLanguage, LanguageKey::US);
    auto& swaper = Make<SimpleImageLanguageSwaper>("Logo");
    swaper.languageSprites = {{LanguageKey::US, Named("english")}, {LanguageKey::JP, Named("japanese")}};
    swaper.imageWithSellRegionAndLanguageInfos = {{Europe, LanguageKey::US, Named("european")},
                                                  {Asia, LanguageKey::US, Named("asian")}};
    // The language stays English. North America has no picture of its own and gets that of the
    // language; Global has none either, but takes that of Asia.
    for (const auto& [region, shown] : {std::pair(NorthAmerica, "english"), {Europe, "european"}, {Global, "asian"}}) {
        const ForNow sold(nullptr, GameSetting::Region, region);
        swaper.DoUpdate();
        EXPECT_EQ(swaper.Get<Image>()->Sprite->Name, shown);
    }
}

TEST_F(SmallWidgetsTest, LabelsAreDressedWhenTheyStart) {
    const ForNow touch(nullptr, GameSetting::CurrentPlatformCache, RunPlatform::Android);
    Text &label = *MakeRect("Label", Vector2(100)).Add<Text>(), &other = *MakeRect("Other", Vector2(100)).Add<Text>();
    label.GetObject().Add<LbxDecorator>()->OutlineWidth = 0.3f;
    // Two looks for one label. The first applies on this platform, and as it names no smallest
    // size, that of an undressed label must remain.
    root.Add<SimpleTextFontSizeManager>()->targets = {{&label, {.FontSize = 40}, {.FontSize = 30, .FontMin = 20}}};
    Frames(1);
    EXPECT_EQ(label.Size, 40);
    EXPECT_EQ(label.MinSize, other.MinSize);
    EXPECT_EQ(label.Material->GetFloat(ShaderId("_OutlineWidth")), 0.3f);
    // The outline may only change the material of the decorated label. Written into the default
    // one, it would appear on the other labels too.
    EXPECT_EQ(other.DefaultMaterial()->GetFloat(ShaderId("_OutlineWidth")), 0) << "all other labels share it";
}

TEST_F(SmallWidgetsTest, RectanglesAreSizedAndPlaced) {
    Object& frame = MakeRect("Frame", {400, 300});
    // Inactive until the padding knows its rectangle. The odd size of 7 shows that the padding
    // really stretches it to the frame.
    Object& bar = Place(*Object::Create("Bar", &frame, false), Vector2(0), Vector2(7));
    bar.Add<SafeAreaPadding>()->RectTransform = &bar;
    bar.SetActive(true);
    Frames(1);
    EXPECT_EQ(bar.LocalRect().Size(), Vector2(400, 300)) << "this screen has no notch";

    auto& width = *bar.Add<RectTransformWidthSetter>();
    auto& place = *bar.Add<PositionAdjuster>();
    width.RectTransform = place.RectTransform = &bar;
    const ForNow screen(nullptr, CamScaler::CurrentScreenInfo, CamScaler::CalcResolution(1920, 1080));
    width.SetWdtdh(150);
    // The position counts from the upper left corner of the screen, the result from its centre:
    // 1920 - 960 = 960 across and 540 - 0 = 540 up.
    place.SetPosition(1920, 0);
    // Only the width is set; the height of 300 is still that of the padding.
    EXPECT_EQ(bar.LocalRect().Size(), Vector2(150, 300));
    EXPECT_EQ(bar.AnchoredPosition, Vector2(960, 540));

    frame.Add<AppCanvasScalerRect>();
    // Taken before the screen changes, because the next frame gives the rectangle its new shape.
    const float wide = frame.SizeDelta.x / frame.SizeDelta.y;
    CamScaler::CurrentScreenInfo = CamScaler::CalcResolution(1440, 1080);
    Frames(1);
    EXPECT_NEAR(wide, 16.0f / 9, 0.02f);
    EXPECT_NEAR(frame.SizeDelta.x / frame.SizeDelta.y, 4.0f / 3, 0.02f);
}

TEST_F(SmallWidgetsTest, AScrollingTextBeginsAgainBeyondItsMargin) {
    auto& text = Make<ScrollingText>("Ticker");
    text.Direction = ScrollingText::ScrollDirection::Left;
    // Both are parts of the width, which is 100 here: 50 a frame, and a start from 0 once the text
    // has gone its own width and half of it again, at -150.
    text.Speed = text.ResetMargin = 0.5f;
    for (const float x : {-50.0f, -100.0f, -150.0f, 0.0f}) {
        Frames(1);
        EXPECT_EQ(text.GetObject().AnchoredPosition.x, x);
    }
}

TEST_F(SmallWidgetsTest, ThePurseCatchesTapsWhileItIsShown) {
    MakeButton("Behind");
    auto& purse = Make<UiCoin>("Purse");
    purse.CanvasGroup = purse.GetObject().Add<CanvasGroup>();
    // Pointers to the fields, so that the loop fills in the purse itself and not copies.
    for (auto* label : {&purse.NormalCoin, &purse.TavenrokCoin, &purse.FelniaCoin}) {
        *label = Object::Create("Amount", &purse.GetObject())->Add<Text>();
    }
    for (const bool shown : {true, false}) {
        UiCoin::SetEnable(shown);
        // The purse lies over the button. Shown, it keeps the tap to itself; hidden, it must not
        // block although its object is still there.
        Click({0, 0});
        EXPECT_EQ(Told(), shown ? "" : "Behind ");
    }
    EXPECT_EQ(purse.FelniaCoin->Content, "1400");
}

}  // namespace
