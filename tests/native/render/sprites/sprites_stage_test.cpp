/*
 * Shows lists of flat sprites inside the running game and reads the drawn colours back from the
 * canvas. Most tests build squares 200 points wide that stand side by side, lay them on a black
 * ground, and compare the colours at their middles with a short row of digits. Further checks
 * count the manager's objects and cached materials, which tell whether sprites are reused or pile
 * up from list to list. The manager keeps its state between lists, so the order of the lists
 * within a test matters. Errors that a test provokes have to be taken before it ends, or the
 * fixture fails it.
 */
#include "content/cache/pkg_resource_manager.h"
#include "core/util/for_now.h"
#include "engine/draw/shader_sources.h"
#include "messages/media.h"
#include "messages/screen.h"
#include "native/render/sprites/shader_manager.h"
#include "native/render/sprites/sprite_manager.h"
#include "tests/native/render/story_stage.h"

namespace {

using Status = Msg::GameFlashStruct::Types::GameFlashParameterStatus;
// Colours are packed as red, green, blue and alpha from the highest byte down. Red does not fit a
// signed number as it is written, hence the cast, while -1 has all bits set and so is opaque
// white.
constexpr auto red = static_cast<int32_t>(0xFF0000FF);
constexpr int32_t green = 0x00FF00FF, blue = 0x0000FFFF, black = 0xFF, white = -1;

// The hash is the sort order too, so a square with a higher hash lies over one with a lower. Each
// corner takes four numbers, x, y and its place in the picture, in the order upper left, upper
// right, lower left, lower right. The y of the lower edge is therefore in entries 9 and 13.
ListedSprite Square(int hash, float x, int32_t color, float size = 200) {
    ListedSprite sprite;
    sprite.Hash = sprite.Header.SortOrderNo = hash;
    sprite.FilePath = "Polygon";
    sprite.Pos = {x, 0, 0, 0, x + size, 0, 1, 0, x, size, 0, 1, x + size, size, 1, 1};
    sprite.ColorMul = color;
    sprite.RenderTargetMode = -1;
    sprite.Shader.BlendParamSrcColor = Msg::SpDrawStateBlendOne;
    sprite.Shader.SpAlpha = 1;
    return sprite;
}

// Works on a copy, so the calls can be nested around Square within a list.
ListedSprite With(ListedSprite sprite, int status, int priority = 0) {
    sprite.Status = static_cast<Status>(status);
    sprite.Header.PriorityNo = priority;
    return sprite;
}

class FlatSprites : public StoryStage {
protected:
    static SpriteManager& Manager() { return *SpriteManager::Instance; }

    // The ground is 1920 points wide and high and so fills the canvas. Its order of -2 keeps it
    // behind the squares, even those with hash -1, although it comes last in the list.
    void ShowOnBlack(std::vector<ListedSprite> sprites) {
        Msg::SpriteList list;
        list.Sprites = std::move(sprites);
        list.Sprites.push_back(Square(-2, 0, black, 1920));
        Show(list);
    }

    // The colours of the first squares, which stand side by side.
    std::string Row(int count) {
        std::string row;
        // The middles of squares that start at 0, 200 and 400 are at 100, 300 and 500.
        for (int i = 0; i < count; ++i) row += (i ? " " : "") + ColorAt(100 + 200 * i, 100);
        return row;
    }
};

TEST_F(FlatSprites, EachFieldOfTheRecordedListShowsItsEffect) {
    // In shares of a field: the boat's hull, its left sail, and the air beside it.
    const Vector2 hull(0.45f, 0.77f), sail(0.38f, 0.52f), air(0.1f, 0.1f);
    const struct {
        const char* what;
        int field;
        Vector2 place;
        const char* color;
    } cases[] = {
        {"a picture, upright", 0, hull, "722"},
        {"a picture, not mirrored", 0, sail, "862"},
        {"the ground through a clear part", 0, air, "000"},
        {"gray", 1, hull, "333"},
        {"an added colour", 2, hull, "090"},
        {"nothing added where it is clear", 2, air, "000"},
        {"overall alpha", 3, air, "300"},
        {"the upper corners' colour", 4, {0.5f, 0.02f}, "900"},
        {"the lower corners' colour", 4, {0.5f, 0.98f}, "009"},
        {"added over the one that follows it in the list", 5, air, "990"},
        {"multiplied", 6, air, "090"},
        {"inside a stencil", 7, hull, "009"},
        {"outside it", 7, air, "000"},
        {"inside a mask's picture", 8, hull, "900"},
        {"outside it", 8, {0.1f, 0.23f}, "000"},
        {"inside a scissor", 9, {0.8f, 0.5f}, "090"},
        {"left of it", 9, {0.2f, 0.5f}, "000"},
        {"below it", 9, {0.8f, 0.9f}, "000"},
        {"above a threshold", 10, sail, "999"},
        {"below it", 10, hull, "000"},
        {"a shader by its name", 11, hull, "999"},
    };
    Show("sprites");
    for (const auto& c : cases) {
        // The fields form a grid of six columns, 300 points apart, with rows 400 apart, and each
        // is 280 wide. Field 7 starts at (360, 600), so its hull is read at (486, 815). The hull
        // of field 0 is at (186, 415), a point that other tests use again.
        const Vector2 at = Vector2(60 + c.field % 6 * 300, 200 + c.field / 6 * 400) + c.place * 280.0f;
        EXPECT_EQ(ColorAt(static_cast<int>(at.x), static_cast<int>(at.y)), c.color) << c.field << ": " << c.what;
    }
}

TEST_F(FlatSprites, APictureThatComesLateIsShownThen) {
    auto closed = Recorded<Msg::FileAccessList>("sprites");
    // With its archives closed the list finds no pictures and logs errors. Taking them proves that
    // and also clears them for the end of the test. The recorded list then opens the archives
    // again, and the same sprites must get their pictures.
    for (auto& file : closed.FileAccesses) file.FileAccessMode = Msg::FileAccessList::Types::FileAccessClose;
    Show(closed);
    Show(Recorded<Msg::SpriteList>("sprites"));
    EXPECT_FALSE(TakeErrors().empty()) << "a picture is there already";
    Show("sprites");
    EXPECT_EQ(ColorAt(186, 415), "722");
}

TEST_F(FlatSprites, AFadeLiesOverTheOthersForAsLongAsItLasts) {
    ListedSprite fade = Square(1, 0, black);
    fade.FilePath = "Fade";
    // The queue that the list asks for must not count: a black fade and a white one both end up in
    // queue 3000. The second round changes only the colour of a sprite that is already there.
    fade.Shader.RenderQueue = 2000;
    for (const int32_t color : {black, white}) {
        fade.ColorMul = color;
        ShowOnBlack({fade});
        const auto shown = std::ranges::find(Manager().Objects(), "Fade", &SpriteInfo::filePath);
        EXPECT_EQ((*shown)->OwnMaterial().Queue, 3000);
    }
}

TEST_F(FlatSprites, AnItemThatNothingShinesOnKeepsItsColours) {
    auto list = Recorded<Msg::SpriteList>("sprites");
    ListedSprite& item = *std::ranges::find(list.Sprites, 1, &ListedSprite::Hash);
    // The new hash sets it apart from the sprite that the recorded list has just shown, so that
    // its shader is read as that of a new one.
    item.Hash = 100;
    item.Shader.PixelShaderName = "pixel_shader_anagram_item_base";
    Show("sprites");  // for its archive
    Show(list);
    EXPECT_EQ(ColorAt(186, 415), "722");
}

// Neither the wave nor the spot is drawn: the ground reads where they are.
TEST_F(FlatSprites, TheSpotLightsTheGroundOfTheCatchGame) {
    const ForNow plain(nullptr, SpriteManager::UseDummyTexture, true);
    // The wave covers x from 200 to 400, the two edges that the shader's global values must give.
    // The spot covers 0 to 200 both ways, so its middle is (100, 100).
    ListedSprite ground = Square(1, 0, white, 1920), wave = Square(2, 200, white), spot = Square(3, 0, white);
    ground.QltPath = "bg_00";
    ground.Shader.PixelShaderName = "pixel_shader_catch_game_bg";
    for (const auto& [sprite, name] : {std::pair(&wave, "wave"), std::pair(&spot, "spot")}) {
        sprite->QltPath = name;
        // The archive's name tells the wave from the spot, while both pictures have a name that
        // contains "Fade".
        sprite->FilePath = name + std::string(" Fade");
    }
    ShowOnBlack({ground, wave, spot});
    const Material& global = Material::Global();
    EXPECT_EQ(global.GetFloat(ShaderManager::CatchGameWaveLeftId), 200);
    EXPECT_EQ(global.GetFloat(ShaderManager::CatchGameWaveRightId), 400);
    EXPECT_EQ(global.GetTexture(ShaderManager::CatchGameWaveTextureId), Manager().FadeTexture);
    EXPECT_FALSE(global.GetTexture(ShaderId("_MainTex"))) << "all other screens would show it";

    const auto shown = std::ranges::find(Manager().Objects(), "bg_00", &SpriteInfo::qltPath);
    // The iterator is followed on the next line, so the test has to stop here if the ground was
    // not made.
    ASSERT_NE(shown, Manager().Objects().end());
    (*shown)->OwnMaterial().Set("_samp0", PkgResourceManager::Instance->DummyBlackSpriteTexture);
    // The spot's place is told in pixels from the middle of the window, which has half the canvas' size.
    EXPECT_EQ(ColorAt(960 + 2 * 100, 540 - 2 * 100) + ' ' + ColorAt(960 + 2 * 300, 540 - 2 * 100), "999 000");
}

// Whatever a shader makes of its pictures, white ones stay white.
TEST_F(FlatSprites, EveryShaderOfTheLibraryCompilesAndDraws) {
    constexpr int size = 12;
    std::vector<ListedSprite> sprites;
    for (const ShaderSource* source : ShaderSources()) {
        if (!source->name.starts_with("VYX/")) continue;
        const auto place = static_cast<int>(sprites.size());
        // The squares stand in one row, each 12 points wide, so that 160 of them fit on the
        // canvas. With more shaders than that the last would lie beyond its edge and could not be
        // read.
        ListedSprite& sprite = sprites.emplace_back(Square(place, static_cast<float>(place * size), white, size));
        // The list names a shader without the prefix, which has four characters.
        sprite.Shader.PixelShaderName = source->name.substr(4);
    }
    // Guards against a loop that passes because it found few shaders: at least 2 * 68 + 10 = 146
    // are expected.
    ASSERT_GE(sprites.size(), 2 * (56 + 12) + 5 + 5);
    ShowOnBlack(sprites);
    for (const ListedSprite& sprite : sprites) {
        EXPECT_EQ(ColorAt(sprite.Hash * size + size / 2, size / 2), "999") << sprite.Shader.PixelShaderName;
    }
}

TEST_F(FlatSprites, TwinOfAShaderAddsAlphaToo) {
    // The green has an alpha of 0, so blending by alpha shows nothing of it unless some is added.
    // 0x55 is a third of 0xFF, which gives a green of 3 out of 9. Only the second square asks for
    // the twin, by its extra parameter.
    std::vector sprites{Square(1, 0, 0x00FF0000), Square(2, 200, 0x00FF0000)};
    for (ListedSprite& sprite : sprites) {
        sprite.QltPath = "br_window";
        sprite.FilePath = "Fade";
        sprite.ColorAdd = 0x55;
        sprite.Shader.BlendParamSrcColor = Msg::SpDrawStateBlendSrcAlpha;
    }
    sprites[1].Shader.ExShaderParam = 1;
    ShowOnBlack(sprites);
    EXPECT_EQ(Row(2), "000 030");
}

TEST_F(FlatSprites, GeneralShadersMaskToo) {
    const ForNow general(nullptr, ShaderManager::UseSpShader, false);
    // The red sprite reaches from 0 to 600 but its mask only from 200 to 400, so red fills the
    // second place and the blue ground shows on both sides. The green of the mask itself is not
    // drawn.
    std::vector sprites{Square(1, 0, blue, 1920),
                        With(Square(2, 200, green), Status::GameFlashParameterStatusMaskTexture),
                        With(Square(3, 0, red, 600), Status::GameFlashParameterStatusMaskBase)};
    // The general shaders take their colours from the corners, so each of the four gets the
    // square's colour.
    for (ListedSprite& sprite : sprites) sprite.Vcolor.assign(4, sprite.ColorMul);
    ShowOnBlack(sprites);
    EXPECT_EQ(Row(3), "009 900 009");
}

TEST_F(FlatSprites, KeepTheirObjectsWhileTheyMoveOrFade) {
    ShowOnBlack({Square(1, 0, red), Square(2, 200, green)});
    // The two sprites come in another order, at other places, and one in another colour. Both are
    // known by their hashes, so with the ground there are still three objects.
    ShowOnBlack({Square(2, 0, blue), Square(1, 400, red)});
    EXPECT_EQ(Row(3), "009 000 900");
    EXPECT_EQ(Manager().Objects().size(), 3);

    // Only what was hidden before the list began is given to another sprite.
    ShowOnBlack({Square(3, 200, green)});
    EXPECT_EQ(Row(3), "000 090 000");
    EXPECT_EQ(Manager().CachedMaterials(), 2);
    // Sprites 1 and 2 were hidden by the list before the last and may now be given to 4 and 5.
    // Sprite 3 had needed a fourth object, because those two were only being hidden then, and no
    // fifth is made here.
    ShowOnBlack({Square(4, 0, green), Square(5, 400, green)});
    EXPECT_EQ(Row(3), "090 000 090");
    EXPECT_EQ(Manager().Objects().size(), 4);
}

TEST_F(FlatSprites, ChangeOfTheLowerEdgeAloneShowsOnlyWhenTheSpriteIsSetUpAnew) {
    // With optimizing on, a known sprite whose lower edge alone has changed counts as unchanged
    // and keeps its old height. A hash of -1 is set up anew each time, and with optimizing off so
    // is a known one.
    const struct {
        int hash;
        bool optimizes;
        const char* below;
    } cases[] = {{1, true, "000"}, {-1, true, "900"}, {2, false, "900"}};
    for (const auto& c : cases) {
        const ForNow optimizing(nullptr, Manager().UseOptimize, c.optimizes);
        ListedSprite sprite = Square(c.hash, 0, red);
        ShowOnBlack({sprite});
        // The square grows from 200 to 400 points in height, so y = 300 is red only if the new
        // edge was read.
        sprite.Pos[9] = sprite.Pos[13] = 400;
        ShowOnBlack({sprite});
        EXPECT_EQ(ColorAt(100, 300), c.below) << c.hash;
    }
}

TEST_F(FlatSprites, ClearingTheCacheDestroysWhatStaysHiddenThroughAList) {
    ShowOnBlack({Square(1, 0, red), Square(2, 200, green), Square(3, 400, blue)});
    // This hides the third sprite. It is still hidden after the list that follows the clearing,
    // and so it is the one to be destroyed.
    ShowOnBlack({Square(1, 0, red), Square(2, 200, green)});
    Manager().ClearCache();
    ShowOnBlack({Square(1, 0, red)});
    EXPECT_EQ(Manager().Objects().size(), 3);  // the ground, the first, and the second, hidden only just now
    EXPECT_EQ(Row(3), "900 000 000");
}

TEST_F(FlatSprites, MaskCutsOnlyItsOwnPriorityAndIsForgottenWhenItGoes) {
    const int masked = Status::GameFlashParameterStatusMaskBase, mask = Status::GameFlashParameterStatusMaskTexture;
    const ListedSprite wide = With(Square(3, 0, red, 600), masked, 7);
    // Of the two masks with priority 7 only the second cuts, which leaves red from 200 to 400. In
    // the next list the mask has priority 8, so it leaves the red sprite alone, and the masks of
    // the former list no longer count.
    ShowOnBlack({With(Square(1, 0, green), mask, 7), With(Square(2, 200, green), mask, 7), wide});
    EXPECT_EQ(Row(3), "000 900 000");
    ShowOnBlack({With(Square(1, 0, green), mask, 8), wide});
    EXPECT_EQ(Row(3), "900 900 900");
}

TEST_F(FlatSprites, ScissorGoesWhenTheSpriteNoLongerHasOne) {
    ListedSprite wide = Square(1, 0, red, 600);
    // The numbers are the left, upper, right and lower edges, not a width and a height: with a
    // width of 400 the third place would be red as well.
    wide.Shader.Scissor2d = {200, 0, 400, 1080};
    ShowOnBlack({wide});
    EXPECT_EQ(Row(3), "000 900 000");
    // A scissor that starts at 0, 0 counts as none, for red shows at x = 500 although the right
    // edge is given as 400.
    wide.Shader.Scissor2d = {0, 0, 400, 1080};
    ShowOnBlack({wide});
    EXPECT_EQ(Row(3), "900 900 900");
}

TEST_F(FlatSprites, GeneralShadersBlendByTheStatus) {
    const ForNow general(nullptr, ShaderManager::UseSpShader, false);
    const auto colored = [](ListedSprite sprite, int status) {
        sprite.Vcolor.assign(4, sprite.ColorMul);
        return With(sprite, status);
    };
    constexpr auto yellow = static_cast<int32_t>(0xFFFF00FF);
    Msg::SpriteList list;
    list.Sprites = {colored(Square(1, 0, yellow, 1000), 0),
                    colored(Square(2, 0, blue), Status::GameFlashParameterStatusTransAdd),
                    colored(Square(3, 200, green), Status::GameFlashParameterStatusTransSub),
                    colored(Square(4, 400, green), Status::GameFlashParameterStatusTransMulti),
                    colored(Square(5, 600, 0x0000FF55), Status::GameFlashParameterStatusAlphaEnable),
                    colored(Square(6, 800, blue), Status::GameFlashParameterStatusTexture)};
    Show(list);
    // Over the yellow, 990, blue is added to 999, green is taken away to 900, and multiplying by
    // green leaves 090. Blue with an alpha of a third gives 6, 6 and 3. The last status adds as
    // the first does.
    EXPECT_EQ(Row(5), "999 900 090 663 999");
}

TEST_F(FlatSprites, SomeArePassedOver) {
    std::vector sprites{Square(1, 0, red),   Square(2, 200, red), Square(3, 400, red),
                        Square(4, 600, red), Square(5, 800, red), Square(6, 1000, red)};
    // Each of the first five has its own reason to be left out: no picture name, a certain
    // picture, no corners, a corner very far away, and a name that the filter does not match. The
    // filter lets the first two through, so that it is not what stops them. The ground is a
    // "Polygon" and passes too.
    sprites[0].FilePath = "";
    sprites[1].QltPath = sprites[1].FilePath = "koma_999";
    sprites[2].Pos.clear();
    sprites[3].Pos[0] = -2e6f;
    sprites[4].FilePath = "Other";
    const ForNow only(nullptr, Manager().testTarget, std::string("^$|koma|Poly"));
    ShowOnBlack(sprites);
    EXPECT_EQ(Row(6), "000 000 000 000 000 900");
}

TEST_F(FlatSprites, ProjectedOnesAreSeenThroughTheirOwnCamera) {
    ListedSprite ground = Square(2, 0, blue, 1920);
    ground.IsBg = true;
    for (const char* archive : {"t_untrue", "t_clash_tex_pl"}) {
        ListedSprite sprite = Square(1, 0, red);
        sprite.QltPath = archive;
        sprite.FilePath = "Fade";
        Msg::SpriteList list;
        // The same list is shown twice, since a sprite that counts as unchanged must still be seen
        // through its camera. The red then lies on the blue as their sum, 909.
        list.Sprites = {sprite, ground};
        for (const char* what : {"new", "unchanged"}) {
            Show(list);
            EXPECT_EQ(Row(2), "909 009") << archive << ", " << what;
        }
    }
    // With no projected sprite left in the list, their parent object has to be switched off.
    ShowOnBlack({});
    EXPECT_FALSE(Manager().ObjectProjection->ActiveSelf());
}

TEST_F(FlatSprites, OneThatShowsTheCaptureFindsIt) {
    ListedSprite ground = Square(1, 0, blue, 1920);
    ground.IsBg = true;
    Msg::SpriteList list;
    list.Sprites = {ground};
    Show(list);
    // The blue ground is on the screen when the capture is asked for. The next list puts a black
    // ground there, so the blue in the second place can only come from the captured picture.
    Show(Msg::ScreenCaptureRequest());
    ListedSprite screen = With(Square(2, 200, white), Status::GameFlashParameterStatusRenderTargetObject);
    screen.FilePath = "camera:0";
    screen.Shader.FlashPixelShaderType = Msg::PixelShaderTypeTexture;
    ShowOnBlack({screen});
    EXPECT_EQ(Row(2), "000 009");
}

TEST_F(FlatSprites, BadOneEndsTheListWithOneLineAndTheNextListIsWhole) {
    // Each case spoils one field and names a part of the error that follows. The two names of
    // 100000 letters must be refused rather than cut short or passed on.
    const struct {
        const char* says;
        void (*spoil)(ListedSprite&);
    } cases[] = {
        {"no element 15 among 12", [](ListedSprite& s) { s.Pos.resize(12); }},
        {"no element 2 among 2",
         [](ListedSprite& s) {
             s.Vcolor = {red, red};
         }},
        {"no element 2 among 2",
         [](ListedSprite& s) {
             s.Shader.Scissor2d = {1, 1};
         }},
        {"no element 0 among 0", [](ListedSprite& s) { s.Shader.IsMaskShader = true; }},
        {"Unknown SpDrawStateBlendFunc: 9",
         [](ListedSprite& s) { s.Shader.BlendFuncAlpha = Msg::SpDrawStateBlendFunc(9); }},
        {"letters in a name", [](ListedSprite& s) { s.Shader.PixelShaderName.assign(100000, '.'); }},
        {"letters in a name", [](ListedSprite& s) { s.FilePath.assign(100000, 'x'); }},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.says);
        // The second sprite is missing from this list, and the first and third are red. After the
        // spoilt list the first is green, the second is not seen, and the third still has its red:
        // what comes before the bad one takes effect and what comes after does not.
        ShowOnBlack({Square(1, 0, red), Square(3, 400, red)});
        const std::vector whole{Square(1, 0, green), Square(2, 200, green), Square(3, 400, green)};
        auto spoilt = whole;
        spoilt[1].ColorMul = blue;  // of a sprite that counts as unchanged not everything is read
        c.spoil(spoilt[1]);
        ShowOnBlack(spoilt);
        EXPECT_EQ(Row(3), "090 000 900");
        const auto errors = TakeErrors();
        ASSERT_EQ(errors.size(), 1);
        EXPECT_TRUE(Mentions(errors[0], c.says)) << errors[0];
        ShowOnBlack(whole);
        EXPECT_EQ(Row(3), "090 090 090");
    }
}

TEST_F(FlatSprites, ListsThatFailPileUpNoMaterials) {
    for (int list = 0; list < 5; ++list) {
        ListedSprite bad = Square(100, 0, red);
        bad.Pos.resize(3);
        // Each list brings two new hashes before the bad sprite ends it. If nothing were dropped,
        // five lists would leave ten materials besides that of the ground.
        ShowOnBlack({Square(2 * list, 0, red), Square(2 * list + 1, 0, red), bad});
    }
    EXPECT_EQ(TakeErrors().size(), 5);
    EXPECT_EQ(Manager().CachedMaterials(), 5);  // of the ground, and of the last two lists
}

TEST_F(FlatSprites, UnknownShadersAreStoodInForAndUnknownPicturesClear) {
    std::vector sprites{Square(1, 0, red), Square(2, 200, green), Square(3, 400, blue)};
    sprites[0].Shader.PixelShaderName = "unheard_of";
    sprites[1].QltPath = sprites[2].QltPath = "closed";
    // A square of a plain colour shows nothing of its picture. This shader type makes the missing
    // picture count, and it must leave the place clear.
    sprites[1].Shader.FlashPixelShaderType = sprites[2].Shader.FlashPixelShaderType = Msg::PixelShaderTypeTexture;
    sprites[1].Hash = -1;
    // These add 1996 archives and shaders that do not exist, to show that the log does not grow
    // with them. They stand at x = 1000, away from the three places that are read.
    for (int hash = 4; hash < 2000; ++hash) {
        ListedSprite& sprite = sprites.emplace_back(Square(hash, 1000, red, 2));
        sprite.QltPath = sprite.Shader.PixelShaderName = std::to_string(hash);
    }
    ShowOnBlack(sprites);
    EXPECT_EQ(Row(3), "900 000 000");
    const auto errors = TakeErrors();
    ASSERT_EQ(errors.size(), 1 + 16) << "of the missing pictures only the first are told";
    EXPECT_TRUE(Mentions(errors[0], "could not found shader: `VYX/unheard_of`, ``, `Polygon`, ")) << errors[0];
    EXPECT_TRUE(Mentions(errors[1], "`closed`")) << errors[1];
    // What was reported once is not reported again when the same list comes back.
    ShowOnBlack(sprites);
    EXPECT_EQ(TakeErrors(), std::vector<std::string>());
}

TEST_F(FlatSprites, AnUnknownCameraCostsItsSprite) {
    std::vector sprites{Square(1, 0, red), Square(2, 200, green), Square(3, 400, blue)};
    // One name has no camera number and the other a number that no camera has. Either way only
    // this sprite is lost, and the one after it in the list is still drawn.
    for (const char* camera : {"camera", "camera:9"}) {
        sprites[1] = With(sprites[1], Status::GameFlashParameterStatusRenderTargetObject);
        sprites[1].FilePath = camera;
        ShowOnBlack(sprites);
        EXPECT_EQ(Row(3), "900 000 009");
        EXPECT_EQ(TakeErrors(), std::vector{fmt::format("[SpriteManager] there is no picture ``, `{}`", camera)});
    }
}

}  // namespace
