/*
 * Turns a list of single letters into pooled glyphs, one for each letter that is no blank and that
 * its font has. doRender filters the codes and looks up the character, then Show places it as a
 * whole letter or a triangle. No fonts are registered here, so the lookups depend on those
 * registered earlier. The material comes from a cache and stays plain; the colours of a letter go
 * into its corners.
 */
#include "native/render/text/sprite_moji_manager.h"

#include "core/util/text.h"
#include "engine/objects/type.h"
#include "native/render/library_values.h"
#include "native/render/text/sprite_text_manager.h"

DESCRIBE(SpriteMojiManager) {
    c.Base<Component>();
    c.Static("Enabled", &SpriteMojiManager::Enabled);
    c.Static("LogEnabled", &SpriteMojiManager::LogEnabled);
    c.Field("ObjectPlaces", &SpriteMojiManager::ObjectPlaces);
}

static const SpriteMojiManager::Receiver spriteMojiLists;

namespace {

constexpr std::string_view plainFormat = "0,0,#FFFFFFFF";
constexpr std::uint32_t lastCode = 0xFFFFCDCC;  // those above are no letters

// Only a DataError ends in white; other exceptions pass through to the caller.
Color ColorOrWhite(std::string_view text) {
    try {
        Color color;
        FromData(color, Data(text));
        return color;
    } catch (const DataError&) {
        return Color::White();
    }
}

}  // namespace

void SpriteMojiManager::doRender(const Msg::SpriteMojiList& list) {
    // It needs a name to live until the last letter is taken; a nameless one would be destroyed at
    // once.
    const auto showing = spriteMojiList_.Begin();
    for (const Letter& letter : list.Spritemojis) {
        const auto code = static_cast<std::uint32_t>(letter.Code);
        // A negative code wraps round to a huge number: -1 becomes 0xFFFFFFFF and is skipped here.
        if (code == ' ' || code > lastCode) continue;
        const auto character = FontManager::Instance->GetFontCharacter(FontGroup::SpriteText, letter.FontNo, code);
        if (character) Show(letter, *character);
    }
}

void SpriteMojiManager::Show(const Letter& letter, const FontCharacter& character) {
    const auto ink = [&](int place) {
        const Color color = ColorParse(At(letter.Color, place));
        return character.fontError ? FontErrorColor : color;
    };
    // Two numbers make a corner, so corner 3 reads numbers 6 and 7 and may be asked for only when
    // there are eight.
    const auto corner = [&](int number) {
        return CanvasPoint(At(letter.Pos, 2 * number), At(letter.Pos, 2 * number + 1));
    };
    const Color first = ink(0), second = ink(1);
    const Vector2 corners[] = {corner(0), corner(1), corner(2)};

    auto& glyph = spriteMojiList_.Take([&] { return GlyphRenderer::Make<SpriteTextInfo>(ObjectPlaces); });
    glyph.SetGlyph(character);
    glyph.Materials = {GetCacheMaterial(character.fontData, plainFormat, character.fontError)};
    glyph.SortingOrder = letter.Header.SortOrderNo;

    using enum GlyphRenderer::Place;
    // Eight numbers make a whole letter, in its first colour alone. With any other count the first
    // three corners form a triangle, and its second and third corner take the second colour.
    if (letter.Pos.size() == 8) {
        const std::array quad{corners[0], corners[1], corners[2], corner(3)};
        glyph.SetQuadAround({PivotOf(quad), 0}, quad, first, first, GlyphRenderer::Split::Falling);
    } else if (letter.Mode & OtherCorners) {
        glyph.SetTriangle(
            {{{corners[0], TopRight, first}, {corners[1], BottomRight, second}, {corners[2], TopLeft, second}}});
    } else {
        glyph.SetTriangle(
            {{{corners[0], BottomLeft, first}, {corners[1], BottomRight, second}, {corners[2], TopRight, second}}});
    }
}

std::shared_ptr<Material> SpriteMojiManager::GetCacheMaterial(const FontData& fontData, std::string_view format,
                                                              bool fontError) {
    return cacheMaterials__.Get(*fontData.fontAsset, format, fontError, [&](Material& material) {
        // Of "0,16,#FF0000FF" the 16 gives the flags and the last part the rim; the first part is
        // not read.
        const auto parts = Split(format, ",");
        const int flags = ParseNumber<int>(At(parts, 1)).value();
        SpriteTextManager::SetMaterialParam(material, fontData, fontError, flags, ColorOrWhite(At(parts, 2)));
    });
}
