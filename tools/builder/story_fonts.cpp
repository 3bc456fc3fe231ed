/*
 * Writes the text from which the story library knows the measures of the letters: first the
 * stretch of single letters by language, then each font with one line for each of its characters.
 */
#include "story_fonts.h"

#include <fmt/format.h>

#include "assets.h"
#include "engine/draw/font.h"
#include "native/render/text/letter_adjustments.h"

namespace {

constexpr const char* storyFonts[] = {"text", "bold", "text_zh", "bold_zh"};

std::string MeasuresOf(const Font& font) {
    std::string measures;
    for (size_t i = 0; i < font.Codes.size(); ++i) {
        const Glyph& glyph = font.Glyphs[i];
        // Sizes are parts of the font's size: an area 16 pixels wide gives 0.5 at a PixelSize of
        // 32. Codes and Glyphs run side by side, with one index for both.
        const Vector2 size = glyph.Source.Size() / font.PixelSize;
        measures += fmt::format("{} {:.4g} {:.4g} {:.4g} {:.4g} {:.4g}\n", font.Codes[i], glyph.Advance, glyph.Corner.x,
                                glyph.Corner.y, size.x, size.y);
    }
    return measures;
}

}  // namespace

std::string MeasureStoryFonts(AssetBook& assets) {
    std::string text;
    for (const LetterAdjustment& letter : LetterAdjustments) {
        text += fmt::format("stretch {} {} {} {}\n", static_cast<int>(letter.language), letter.code, letter.scale.x,
                            letter.scale.y);
    }
    for (const char* name : storyFonts) {
        text +=
            fmt::format("font {}\n{}", name, MeasuresOf(*std::dynamic_pointer_cast<Font>(assets.Use("Font", name))));
    }
    return text;
}
