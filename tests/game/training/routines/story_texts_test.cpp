/*
 * Checks how texts sent by the library become labels in the view. A small scene is built with one
 * font, two sheets and an item that serves as the pattern, and then three messages are sent: one
 * on a sheet, one beside the sheets and one that is empty. The places are worked out from the
 * library's pixels, which count from the top left, to offsets from the middle.
 */
#include "game/training/routines/story_texts.h"

#include <gtest/gtest.h>

#include "core/cam_scaler.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/draw/texture.h"

namespace {

Object& Make(const char* name, Object& parent, Vector2 size) {
    Object& object = *Object::Create(name, &parent);
    object.IsRect = true;
    object.SizeDelta = size;
    return object;
}

TEST(StoryTexts, StandWhereTheLibraryHasPutThem) {
    CamScaler::CurrentScreenInfo = CamScaler::ResolutionInfo{};
    Object& root = *Object::Create("View");
    auto& texts = *root.Add<StoryTexts>();
    texts.Font = std::make_shared<Font>();
    texts.Font->Atlases = {std::make_shared<Texture>()};
    texts.Font->Codes = {'a'};
    texts.Font->Glyphs = {{.Advance = 0.5f, .Corner = {0.25f, -0.5f}, .Source = {0, 0, 24, 48}, .Atlas = 0}};
    texts.Font->OnLoad({});
    texts.Backdrop = &Make("Backdrop", root, {1908, 1080});
    texts.Sheets = {&Make("Name", *texts.Backdrop, {400, 80}), &Make("Sheet", *texts.Backdrop, {1400, 300})};
    texts.Sheets[0]->AnchoredPosition = {0, 400};
    texts.Sheets[1]->AnchoredPosition = {0, -300};
    Object& item = Make("Item", root, {0, 0});
    item.Pivot = {0, 1};
    Make("Plate", item, {0, 0}).Add<Image>();
    auto& label = *Make("Label", item, {0, 0}).Add<Text>();
    label.Font = texts.Font;
    texts.Item = &item;

    // The letter is half as wide as the font is large; it begins a quarter to the right of the pen.
    Msg::TextList list;
    // A reference into the list, so the change further down alters the message that is sent again.
    auto& text = list.Texts.emplace_back();
    text.Codes = Msg::CodesOf("<CLT=cltSTRONG>a");
    // The height of 40 gives the font size. The pen stands at 970 - 0.25 * 40 = 960, the middle of
    // the screen, hence x is 0.
    text.Pos = {970, 800, 990, 840};
    text.Vcolor = {static_cast<int32_t>(0xFF0000FF), 0};
    texts.ResvMessage(list);
    EXPECT_EQ(label.Content, "a");
    EXPECT_EQ(label.Size, 40);
    EXPECT_EQ(label.Color, (Color{1, 0, 0, 1}));
    EXPECT_FLOAT_EQ(item.AnchoredPosition.x, 0);
    EXPECT_FLOAT_EQ(item.AnchoredPosition.y, 540 - (820 - 0.95f * 40));  // a line's top, over its base line
    // The text's middle, 820, lies 280 below the centre. The second sheet spans 150 to 450 below
    // it, so only that one shows, and the plate isn't needed.
    EXPECT_FALSE(texts.Sheets[0]->ActiveSelf());
    EXPECT_TRUE(texts.Sheets[1]->ActiveSelf());
    EXPECT_FALSE(item.GetInChildren<Image>(true)->IsSwitchedOn());

    text.Pos = {970, 500, 990, 540};  // on no sheet
    texts.ResvMessage(list);
    EXPECT_FALSE(texts.Sheets[1]->ActiveSelf());
    EXPECT_TRUE(item.GetInChildren<Image>(true)->IsSwitchedOn());
    texts.ResvMessage({});
    EXPECT_FALSE(item.ActiveSelf());

    DestroyNow(&root);
    // The screen's data is static, so it must not stay for other tests.
    CamScaler::CurrentScreenInfo.reset();
}

}  // namespace
