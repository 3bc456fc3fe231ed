/*
 * Lays out short texts in a font whose widths can be reckoned by hand, and compares line breaks,
 * sizes and caret places with worked numbers. Format builds the input, and a TextLayout made from
 * it and a rectangle is read back through its carets, its whole size or the font size it chose. Y
 * grows upwards, so a caret on a later line has a smaller y. The last test lays nothing out and
 * asks a font directly for a character.
 */
#include "engine/draw/text_layout.h"

#include <gtest/gtest.h>

#include "square_font.h"

namespace {

TextFormat Format(std::string content, float size = 10) {
    TextFormat format;
    format.Content = std::move(content);
    format.Font = SquareFont();
    format.Size = size;
    return format;
}

// The text as it is set, with a "|" where a line begins.
std::string Lines(const TextFormat& format, float width) {
    // Only the change of the caret's height from one character to the next counts here, so the
    // rectangle needs no height.
    const TextLayout layout(format, {0, 0, width, 0});
    std::string lines;
    float last = layout.Caret(0).y;
    for (size_t i = 0; i < format.Content.size(); ++i) {
        // In UTF-8 the later bytes of a character have the form 10xxxxxx. They are copied without
        // asking for a caret, so no bar can fall inside a character.
        const bool isFirstByte = (format.Content[i] & 0xc0) != 0x80;
        if (isFirstByte && layout.Caret(i).y < last) lines += '|';
        if (isFirstByte) last = layout.Caret(i).y;
        lines += format.Content[i];
    }
    return lines;
}

}  // namespace

TEST(TextLayout, BreaksLinesWhereTheLanguageAllows) {
    const struct {
        const char* text;
        float width;  // a Latin letter takes 5, a Japanese one 10
        const char* lines;
    } cases[] = {
        {"one two three", 40, "one two |three"},
        {"one two   three", 35, "one two   |three"},  // blanks hang at the end
        {"extraordinary", 30, "extrao|rdinar|y"},     // no other way
        {"a extraordinary", 30, "a |extrao|rdinar|y"},
        {"あいうえお", 30, "あいう|えお"},
        {"あいう。え", 30, "あい|う。え"},       // no full stop begins a line
        {"あい「うえ」", 30, "あい|「う|え」"},  // no opening bracket ends one
        {"あいword", 30, "あい|word"},
        {"あ\nい", 100, "あ\n|い"},
        {"凪だ。賭けるか", 40, "凪だ。賭|けるか"},
    };
    // In the first case "one two " takes 8 × 5 = 40 and just fits, while "three" would need 25
    // more. In "あいう。え" three characters fit, but the full stop would then begin the second line,
    // so う goes down with it.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(Lines(Format(c.text), c.width), c.lines);
    }
}

TEST(TextLayout, TagsChangeLooksAndAnythingElseStaysText) {
    const struct {
        const char* text;
        float width, height;
    } cases[] = {
        {"ab", 10, 10},
        {"<color=#ff0000>ab</color>", 10, 10},
        {"a<size=20>b</size>a", 20, 20},
        {"a<size=200%>b</size>a", 20, 20},
        {"<b><i>ab</i></b>", 10, 10},
        {"<ab>", 20, 10},
        {"<color=nothing>", 75, 10},
        {"1 < 2", 25, 10},
        {"</size>ab", 10, 10},
    };
    // The sized "b" is 10 wide between two letters of 5, which makes 20, and the tallest letter
    // gives the height. "<color=nothing>" names no colour and stays as 15 letters of 5. A closing
    // tag with no opening one still vanishes.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        // An empty rectangle sets no limit to the width: "1 < 2" stays on one line despite its
        // blanks.
        const Vector2 size = TextLayout(Format(c.text), {}).Size();
        EXPECT_FLOAT_EQ(size.x, c.width);
        EXPECT_FLOAT_EQ(size.y, c.height);
    }
    TextFormat plain = Format("<b>");
    plain.Tags = false;
    EXPECT_FLOAT_EQ(TextLayout(plain, {}).Size().x, 15);
}

TEST(TextLayout, AlignsInItsRectangle) {
    TextFormat format = Format("ab\nabcd");
    format.Align = TextAlign::Center;
    format.Anchor = TextAnchor::Bottom;
    const TextLayout layout(format, {-50, -50, 100, 100});
    // The rectangle reaches from -50 to 50 both ways. The lines are 10 and 20 wide, so they begin
    // at -5 and -10. Two lines of 10 stand on the bottom, which puts the upper one at -40.
    EXPECT_FLOAT_EQ(layout.Caret(0).x, -5);
    EXPECT_FLOAT_EQ(layout.Caret(0).y, -40);
    EXPECT_FLOAT_EQ(layout.Caret(3).x, -10);
    EXPECT_FLOAT_EQ(layout.Caret(7).x, 10);  // behind the last letter
    EXPECT_FLOAT_EQ(layout.Caret(7).y, -50);
}

TEST(TextLayout, TakesTheLargestSizeThatFits) {
    const struct {
        const char* text;
        Vector2 space;
        float size;
    } cases[] = {
        {"abcd", {40, 100}, 20},  // as wide as the space
        {"abcd", {400, 12}, 12},  // as high
        {"a", {400, 400}, 50},    // the upper limit
        {"abcdefgh", {4, 4}, 8},  // the lower one, though it does not fit
        {"ab cd", {30, 60}, 30},  // two lines; a word is not torn for a larger size
    };
    // "abcd" is twice as wide as the font size, so a width of 40 allows 20. "ab cd" on one line
    // could only have 12, but on two lines each word is as wide as the size, and 30 fills both 30
    // and 60.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        TextFormat format = Format(c.text);
        format.AutoSize = true;
        format.MinSize = 8;
        format.MaxSize = 50;
        const TextLayout layout(format, {0, 0, c.space.x, c.space.y});
        EXPECT_LE(layout.FontSize(), c.size + 0.01f);
        // The size found may lie about half a unit below the largest that fits, but not above it.
        EXPECT_GE(layout.FontSize(), c.size - 0.51f);
    }
}

TEST(TextLayout, AFallbackLendsItsCharacters) {
    auto font = std::make_shared<Font>();
    font->OnLoad({});
    EXPECT_FALSE(font->Find('a'));
    // An empty entry in the list must be passed over, and the answer names the font that has the
    // character, not the one that was asked.
    font->Fallbacks = {nullptr, SquareFont()};
    const auto found = font->Find('a');
    ASSERT_TRUE(found);
    EXPECT_EQ(found->font, font->Fallbacks[1].get());
}
