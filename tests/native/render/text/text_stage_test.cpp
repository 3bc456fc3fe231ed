/*
 * Shows lists of text, sprite text and glyph sprites in the running game and checks the letters by
 * the colours and words on the screen. Helpers build a list with one row of wide quads, or one
 * sign in the place of the first quad, and a scan across its right half tells the fill, the rim
 * and the shadow as bands of colour. Other tests call the font and material managers directly, to
 * see how fonts are chosen, replaced and released. Language, dummy textures and split view are
 * settings of the shared game, so they are put back after use.
 */
#include "core/game_setting.h"
#include "engine/draw/image.h"
#include "engine/draw/text_renderer.h"
#include "engine/objects/type.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/text/glyph_shader.h"
#include "native/render/text/sprite_moji_manager.h"
#include "native/render/text/sprite_text_manager.h"
#include "native/render/text/text_manager.h"
#include "native/render/unused/sprite_updater.h"
#include "tests/native/render/story_stage.h"

// The smallest updater that can be tested: its picture depends on one button of the control pad,
// and no picture means that nothing is to be shown.
class CancelLamp : public SpriteUpdater {
public:
    std::shared_ptr<Sprite> lit = std::make_shared<Sprite>();

protected:
    std::shared_ptr<Sprite> getSprite(const Msg::UpdateFrame& frame) override {
        return frame.ControlPad.Cancel ? lit : nullptr;
    }
};

DESCRIBE(CancelLamp) { c.Base<SpriteUpdater>(); }

namespace {

using Texts = std::vector<std::string>;

constexpr auto red = static_cast<int32_t>(0xFF0000FF), yellow = static_cast<int32_t>(0xFFFF00FF);
// 0xE000 is the first code of Unicode's private area, and the tests count on no font having a
// glyph for it.
constexpr int32_t green = 0x00FF00FF, blue = 0x0000FFFF, inNoFont = 0xE000;

class Letters : public StoryStage {
protected:
    // The settings go back first, so that the lists shown while the stage is cleared already run
    // under the usual ones.
    void TearDown() override {
        FontManager::UseDummyTexture = false;
        GameSetting::TextLang = language;
        StoryStage::TearDown();
    }

    // Quads of 400 pixels, side by side from the left edge.
    static Msg::TextList Row(std::string_view text, const std::vector<int32_t>& colors) {
        // Only the texts of the recorded list are replaced. Its fonts stay, and the new item needs
        // them.
        auto list = Recorded<Msg::TextList>("words");
        list.Texts.assign(1, {});
        auto& item = list.Texts[0];
        item.Codes = Msg::CodesOf(text);
        item.Scolor = yellow;
        // There is a quad for each colour, not for each letter, so a test can give fewer quads
        // than the text has letters. A quad takes left, top, right and bottom, and two colours,
        // which are the same here.
        for (float left = 0; const int32_t color : colors) {
            item.Pos.insert(item.Pos.end(), {left, 300, left + 400, 700});
            item.Vcolor.insert(item.Vcolor.end(), {color, color});
            left += 400;
        }
        return list;
    }

    // A green square with a red rim, in the place of a row's first quad.
    static Msg::SpriteTextList Sign(int flags, int mode = 0) {
        auto list = Recorded<Msg::SpriteTextList>("signs");
        list.Spritetexts.assign(1, {});
        list.Spritetexts[0].Mode = mode;
        auto& square = list.Spritetexts[0].Texts.emplace_back();
        // Sprite text is placed from -1 to 1 with y pointing up. The quad from (0, 300) to (400,
        // 700) thus has its right edge at about -0.58, its top at 0.44 and its bottom at -0.30.
        const float left = -1, right = 400 / 960.0f - 1, top = 1 - 300 / 540.0f, bottom = 1 - 700 / 540.0f;
        square.Code = U'■';
        square.Mode = flags;
        square.Pos = {left, top, right, top, right, bottom, left, bottom};
        // The third colour is that of the rim, which shows only if the flags ask for one.
        square.Color = {green, green, red, blue};
        return list;
    }

    // The colours that fill some width on the way from the first quad's middle to its right edge.
    std::string Bands() {
        std::string bands, last;
        for (int x = 200; x < 398; x += 2) {
            const std::string color = ColorAt(x, 500);
            // A step of 2 points is one pixel of the window. A colour counts only if it fills
            // three pixels in a row, which leaves out the blended ones at an edge. The ground is
            // written as "-", so a green square with a red rim gives "090 900 -".
            if (color == last || color != ColorAt(x + 2, 500) || color != ColorAt(x + 4, 500)) continue;
            bands += (last.empty() ? "" : " ") + (color == ColorAt(1800, 100) ? "-" : color);
            last = color;
        }
        return bands;
    }

    template <class Kind>
    static std::vector<Ref<Kind>> Shown() {
        return World::FindAll<Kind>();
    }

    const Master::LangType language = GameSetting::TextLang;
};

TEST_F(Letters, RecordedWordsStandWhereTheLibraryPutThem) {
    Show("words");
    EXPECT_EQ(StoryWordsOnScreen(), (Texts{"あさの ふね", "あかね", "おもわぬ", "なかま", "■"}));
    EXPECT_GT(PixelAt(1500, 370).g, PixelAt(1500, 630).g + 0.25f);  // from the lamp's colour down to coral
    EXPECT_GT(PixelAt(1500, 630).r, 0.7f);
    EXPECT_EQ(ColorAt(1320, 500), ColorAt(1800, 100));  // a glyph's picture has a clear margin

    // Hidden glyphs are counted as well. Showing one letter and then the words again must bring
    // back the hidden ones and make no new ones.
    const size_t made = World::FindAll<TextListGlyph>(true).size();
    Show(Row("■", {red}));
    EXPECT_EQ(Shown<TextListGlyph>().size(), 1u);
    Show("words");
    EXPECT_EQ(World::FindAll<TextListGlyph>(true).size(), made);
}

TEST_F(Letters, BlanksAndUnknownLettersTakeAQuadWhileBreaksAndTagsTakeNone) {
    // The tag and the line break are skipped, so the four quads go to the first square, the blank,
    // the unknown letter and the second square. Nothing is left for the third square, and it is
    // not shown.
    auto list = Row("■ <CLT=cltNORMAL>\n?■■", {red, green, green, blue});
    std::ranges::replace(list.Texts[0].Codes, '?', inNoFont);
    Show(list);
    const std::string ground = ColorAt(1800, 100);
    EXPECT_EQ((Texts{ColorAt(200, 500), ColorAt(600, 500), ColorAt(1000, 500), ColorAt(1400, 500)}),
              (Texts{"900", ground, ground, "009"}));
    EXPECT_EQ(StoryWordsOnScreen(), Texts{"■ ■"});  // the last has no quad

    // With dummy textures on, the unknown letter is marked in red instead of being left out.
    FontManager::UseDummyTexture = true;
    Show(list);
    EXPECT_EQ(ColorAt(1000, 500), "900");
}

TEST_F(Letters, ATagChoosesTheRimWhateverTheGlyphShowedBefore) {
    // The rim of an unknown tag and of cltAGREE is the item's own yellow, and cltSTRONG has a
    // colour of its own. A tag that never ends swallows the letter. Cases with and without a rim
    // take turns, so a rim left over from the case before would be noticed.
    const std::pair<const char*, const char*> cases[] = {
        {"■", "090 -"},
        {"<CLT=cltAGREE>■", "090 990 -"},
        {"<CLT=cltSTRONG>■", "090 630 -"},
        {"<CLT=cltSYSTEM>■", "090 -"},
        {"<unknown>■", "090 990 -"},
        {"<■", "-"},
    };
    for (const auto& [text, bands] : cases) {
        Show(Row(text, {green}));
        EXPECT_EQ(Bands(), bands) << text;
    }
}

TEST_F(Letters, SomeAreStretchedInOneLanguage) {
    // The same letter appears with a language that stretches it and one that does not. Widening
    // the "l" also moves it a little, from 2 to 2.01, while flattening the dash leaves its place
    // as it was.
    const struct {
        Master::LangType language;
        const char* letter;
        Vector2 scale, place;
    } cases[] = {
        {Master::LangType::ZhTw, "l", {1.4f, 1}, {2.01f, 5.8f}},
        {Master::LangType::Ja, "ー", {1, 0.6f}, {2, 5.8f}},
        {Master::LangType::ZhTw, "ー", {1, 1}, {2, 5.8f}},
        {Master::LangType::Us, "l", {1, 1}, {2, 5.8f}},
    };
    for (const auto& c : cases) {
        GameSetting::TextLang = c.language;
        Show(Row(c.letter, {green}));
        const Object& letter = Shown<TextListGlyph>().at(0)->GetObject();
        EXPECT_TRUE(SamePlace(letter.Scale, {c.scale, 1}) && SamePlace(letter.Position, {c.place, 0})) << c.letter;
    }
}

TEST_F(Letters, WhatIsWrongWithAListCostsOneLine) {
    auto unknownFont = Row("■■", {red, green});
    unknownFont.Fonts[0].FontName = Msg::CodesOf("runes");
    Show(unknownFont);
    EXPECT_EQ(TakeErrors(), Texts{"not found font: runes"});
    EXPECT_EQ(ColorAt(600, 500), "090");  // in the font that stands in

    auto fewColors = Row("■■", {blue, blue});
    // Two quads need four colours and three are left. The first letter is still shown, and the
    // list ends at the second.
    fewColors.Texts[0].Vcolor.pop_back();
    Show(fewColors);
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_EQ(StoryWordsOnScreen(), Texts{"■"});

    // The sign has four corners of two numbers each, which makes 8, while a group in space needs
    // 12.
    auto fewCorners = Sign(0, SpriteTextManager::InGroup);  // in space a corner has three numbers
    Show(fewCorners);
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_TRUE(Shown<SpriteTextInfo>().empty());
}

TEST_F(Letters, AnEndlessTagOrFontNameEndsTheListWithAShortLine) {
    // The error has to name what is wrong without repeating a million letters, hence the limit on
    // its length below.
    const std::vector<int32_t> endless(1'000'000, 'x');
    auto tag = Row("<", {green}), name = Row("■", {green});
    tag.Texts[0].Codes.insert(tag.Texts[0].Codes.end(), endless.begin(), endless.end());
    name.Fonts[0].FontName = endless;
    for (const auto& list : {tag, name}) {
        Show(list);
        const auto errors = TakeErrors();
        ASSERT_EQ(errors.size(), 1u);
        EXPECT_LT(errors[0].size(), 200u);
    }
}

TEST_F(Letters, NamesGoByGroupAndLanguageAndGlyphsByFallbacks) {
    FontManager& fonts = *FontManager::Instance;
    auto onlyBold = Row("", {});
    // Text and sprite text number their fonts separately. With the first font gone, "bold" is
    // number 0 for text, while number 0 for sprite text is still the "text" of the signs.
    onlyBold.Fonts.erase(onlyBold.Fonts.begin());
    Show("signs");
    Show(onlyBold);
    const auto nameOf = [&](FontGroup group, int number) { return fonts.GetFontData(group, number).fontAsset->Name; };
    fonts.SetProFont(Master::LangType::ZhTw);
    EXPECT_EQ(nameOf(FontGroup::Text, 0), "bold_zh");
    EXPECT_EQ(nameOf(FontGroup::SpriteText, 0), "text_zh");
    EXPECT_EQ(nameOf(FontGroup::Text, 1), fonts.DummyQuillform->Font->Name);
    EXPECT_EQ(nameOf(FontGroup::Text, -1), fonts.DummyQuillform->Font->Name);

    fonts.SetProFont(Master::LangType::Us);
    const auto empty = std::make_shared<Font>(), bold = fonts.ProFontEn.at("bold").fontAsset;
    // The search has to get past a missing fallback and an empty one before it finds the letter in
    // the bold font.
    empty->Fallbacks = {nullptr, std::make_shared<Font>(), bold};
    fonts.ProFontEn["empty"] = {empty, 0.5f, 0.25f};
    fonts.RegistFont(FontGroup::Text, "empty");
    const auto found = fonts.GetFontCharacter(FontGroup::Text, 1, 'A');
    ASSERT_TRUE(found);
    EXPECT_EQ(found->fontData.fontAsset, bold);
    // The glyph is the bold font's, but the width of the outline is that of the entry that was
    // asked for.
    EXPECT_EQ(found->fontData.outlineWidth, 0.25f);
    EXPECT_FALSE(fonts.GetFontCharacter(FontGroup::Text, 1, inNoFont));
    // The font manager outlives the test, so the made-up font has to be taken out again.
    fonts.ProFontEn.erase("empty");
}

TEST_F(Letters, FlagsOfSpriteTextGiveRimInversionAndShadow) {
    using enum SpriteTextManager::CharacterFlags;
    Show("signs");
    EXPECT_EQ(StoryWordsOnScreen(), (Texts{"あさの ふね", "あかね", "おもわぬ", "なかま", "かもめ"}));

    auto ground = Row("■", {blue});  // for the shadow to fall on
    ground.Texts[0].Pos = {-2000, -2000, 4000, 4000};
    // Puts the blue square, which is larger than the canvas, behind the sign. The "-" in the bands
    // is therefore blue here.
    ground.Texts[0].Header.SortOrderNo = -1;
    Show(ground);
    // Inverting turns the green fill into its opposite, 909. With a shadow the band around the
    // fill is black, although the rim is asked for too.
    const std::pair<int, const char*> cases[] = {
        {Outlined, "090 900 -"}, {0, "090 -"}, {Inverted | Outlined, "909 999 -"}, {Shadowed | Outlined, "090 000 -"}};
    for (const auto& [flags, bands] : cases) {
        Show(Sign(flags));
        EXPECT_EQ(Bands(), bands) << flags;
    }
}

TEST_F(Letters, GroupsLieOnTheLayersOfTheirView) {
    // A split view sends the groups of modes 3 and 1 to other layers, from 14 to 27 and from 13 to
    // 18, under the same parent. Mode 2 goes under the captions even then.
    const struct {
        int mode;
        bool isSplit;
        int layer;
        const char* parent;
    } cases[] = {{3, false, 14, "Group:1"},
                 {1, false, 13, "Group:1"},
                 {3, true, 27, "Group:1"},
                 {1, true, 18, "Group:1"},
                 {2, true, 5, "Captions"}};
    for (const auto& c : cases) {
        auto list = Sign(0, c.mode);
        list.Spritetexts[0].CameraNo = 2;
        // Mode 1 is placed in space, so its corners need a third number.
        if (c.mode == 1) list.Spritetexts[0].Texts[0].Pos = {0, 1, 5, 1, 1, 5, 1, 0, 5, 0, 0, 5};
        CameraManager::Instance->IsRapidMode = c.isSplit;
        Show(list);
        const Object& square = Shown<SpriteTextInfo>().at(0)->GetObject();
        EXPECT_EQ(square.Layer, c.layer);
        EXPECT_EQ(square.Parent()->Name, c.parent);
    }
    CameraManager::Instance->IsRapidMode = false;
}

TEST_F(Letters, AGroupInSpaceShrinksWithItsDistance) {
    Msg::CameraList cameras;
    auto& camera = cameras.Camera.emplace_back();
    camera.PositionX = 0.001f;
    camera.PositionZ = -10;
    camera.FovY = 54;
    camera.Screen0X = -960;
    Show(cameras);
    auto list = Sign(0, SpriteTextManager::InGroup);
    // Seen from z = -10 the square is first 10 and then 40 away, and so a quarter as large. The
    // middle of the canvas stays green, but a point 100 to the right of it is no longer covered.
    for (const float z : {0.0f, 30.0f}) {
        list.Spritetexts[0].Texts[0].Pos = {-3, 3, z, 3, 3, z, 3, -3, z, -3, -3, z};
        Show(list);
        EXPECT_EQ(ColorAt(960, 540), "090");
        EXPECT_EQ(ColorAt(1060, 540) == "090", z == 0);
    }
}

TEST_F(Letters, GlyphSpritesAreQuadsOrEitherTriangle) {
    Show("letters");
    const std::string ground = ColorAt(1800, 100);
    EXPECT_EQ(ColorAt(700, 480), "862");
    EXPECT_EQ(ColorAt(820, 600), "862");  // a quad has one colour

    // The first triangle leaves the upper left of its quad empty, and the second, further down,
    // the lower left.
    EXPECT_EQ(ColorAt(910, 490), ground);
    EXPECT_GT(PixelAt(905, 605).g, PixelAt(1025, 600).g + 0.15f);  // a triangle's first corner has one of its own
    EXPECT_EQ(ColorAt(1110, 590), ground);
    EXPECT_GT(PixelAt(1225, 475).g, PixelAt(1225, 590).g + 0.15f);
}

TEST_F(Letters, TheMarkOfAMissingGlyphSpriteDoesNotTintTheOthers) {
    FontManager::UseDummyTexture = true;
    auto list = Recorded<Msg::SpriteMojiList>("letters");
    list.Spritemojis.assign(4, {});
    for (float left = 0; auto& letter : list.Spritemojis) {
        // The corners run in rows here, upper left, upper right, lower left, lower right, and not
        // around the quad as those of a sign do.
        letter.Pos = {left, 300, left + 400, 300, left, 700, left + 400, 700};
        letter.Color = {green, green};
        letter.FontNo = 7;  // which gives the font of the mark
        left += 400;
    }
    // The first code has no glyph and gets the red mark, and the second must keep its green beside
    // it. The codes -1 and blank take no object, so two are shown.
    list.Spritemojis[0].Code = -20000;
    list.Spritemojis[1].Code = U'■';
    list.Spritemojis[2].Code = -1;
    list.Spritemojis[3].Code = ' ';
    Show(list);
    EXPECT_EQ(ColorAt(200, 500), "900");
    EXPECT_EQ(ColorAt(600, 500), "090");
    EXPECT_EQ(Shown<SpriteTextInfo>().size(), 2u);
}

TEST_F(Letters, SharedMaterialsGoByFontAndFormat) {
    const FontData bold = FontManager::Instance->ProFontEn.at("bold"),
                   text = FontManager::Instance->ProFontEn.at("text");
    SpriteMojiManager& letters = *SpriteMojiManager::Instance;
    const auto rimmed = letters.GetCacheMaterial(bold, "0,16,#0000FFFF", false);
    EXPECT_EQ(rimmed->GetColor(GlyphShader::OutlineColor), (Color{0, 0, 1, 1}));
    EXPECT_EQ(letters.GetCacheMaterial(bold, "0,16,#0000FFFF", false), rimmed);
    EXPECT_NE(letters.GetCacheMaterial(text, "0,16,#0000FFFF", false), rimmed);
    // A colour that cannot be read becomes white, whereas a format without a third part is an
    // error and throws.
    EXPECT_EQ(letters.GetCacheMaterial(bold, "0,16,sky", false)->GetColor(GlyphShader::OutlineColor), Color::White());
    EXPECT_ANY_THROW(letters.GetCacheMaterial(bold, "0,16", false));
    EXPECT_EQ(SpriteTextManager::Instance->GetCacheMaterial2(bold, "", true)->GetColor(GlyphShader::FaceColor),
              FontErrorColor);
}

TEST_F(Letters, AReleasedFontLetsItsAtlasGo) {
    const auto label = FontManager::Instance->NewQuillform();
    const auto font = std::make_shared<Font>();
    font->Atlases = label->Font->Atlases;
    // Counted while the copied font already shares the atlas, so its release must lower the number
    // by exactly one.
    const long holders = label->Font->Atlases[0].use_count();
    FontManagerEx::Release({{"copy", {font}}});
    EXPECT_EQ(label->Font->Atlases[0].use_count(), holders - 1);
    EXPECT_TRUE(font->Atlases[0]);  // what still draws with it finds a blank one
    DestroyNow(&label->GetObject());
}

TEST_F(Letters, TheMiddleOfAGroupCountsWhatIsHidden) {
    const auto group = Object::Create("Group", nullptr, false);
    group->Position = {1, 1, 1};
    // A group without letters is its own middle.
    EXPECT_EQ(SpriteTextManager::GetCenterPosition(*group), Vector3(1));
    // The middle is halfway between the outermost letters, not their average: of 0, 1 and 8 it is
    // 4, while the average is 3. The group's own position adds 1, which makes 5.
    for (const float x : {0.0f, 1.0f, 8.0f}) GlyphRenderer::Make<SpriteTextInfo>(group)->GetObject().Position.x = x;
    EXPECT_EQ(SpriteTextManager::GetCenterPosition(*group), Vector3(5, 1, 1));
    DestroyNow(group.Get());
}

TEST_F(Letters, ASpriteUpdaterShowsThePictureForEachFrame) {
    const auto object = Object::Create("Lamp", nullptr, false);
    const auto lamp = object->Add<CancelLamp>();
    lamp->Image = object->Add<Image>();
    Msg::UpdateFrame frame;
    // The second round matters as well: the picture has to be taken away again, not just left as
    // it was.
    for (const bool mayCancel : {true, false}) {
        frame.ControlPad.Cancel = mayCancel;
        object->Get<IGameUpdate>()->UpdateGame(frame);
        EXPECT_EQ(lamp->Image->Sprite, mayCancel ? lamp->lit : nullptr);
    }
    DestroyNow(object.Get());
}

}  // namespace
