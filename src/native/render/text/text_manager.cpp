/*
 * Draws laid-out text letter by letter, with glyphs from a pool. doRender registers the fonts
 * before anything asks for them, then ShowItem walks through the codes of an item, follows the
 * looks named in its tags and counts the rectangles used up. ShowLetter turns one rectangle and
 * its two colours into a glyph and sets the glyph's own material from the look. The words are
 * cleared with each list and filled along the way.
 */
#include "native/render/text/text_manager.h"

#include "core/game_setting.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "native/render/library_values.h"
#include "native/render/text/glyph_shader.h"
#include "native/render/text/letter_adjustments.h"
#include "native/render/text/text_looks.h"
#include "ui/texts/font_looks.h"

DESCRIBE(TextManager) {
    c.Base<Component>();
    c.Static("Enabled", &TextManager::Enabled);
    c.Static("LogEnabled", &TextManager::LogEnabled);
    c.Field("ObjectPlaces", &TextManager::ObjectPlaces);
}

static const TextManager::Receiver textLists;

namespace {

constexpr float rimmedScale = 1.05f, rimmedPad = 1;

void LogItem(const Msg::TextList::Types::TextInfo& item) {
    Log::Info("strText:{} scol:{} txt.Codes.Count:{} vertex.Count:{} fontName:{}", Msg::TextOf(item.Codes), item.Scolor,
              item.Codes.size(), item.Pos.size(), FontManager::Instance->GetFontName(FontGroup::Text, item.FontNo));
    for (const float edge : item.Viewport) Log::Info("vp: {}", edge);
}

// Takes what follows a "<", up to and with its ">".
int TakeLook(std::span<const std::int32_t>& codes) {
    const auto tag = codes.first(static_cast<size_t>(std::ranges::find(codes, '>') - codes.begin()));
    codes = codes.subspan(std::min(tag.size() + 1, codes.size()));
    return TextManagerUtil::GetFontLook(Msg::TextOf(tag), eFONT_LOOK_T_ROLLING_MESSAGE);
}

// The position must be set before, since the move is added to it. The scale is reset first because
// glyphs are reused. If several rows fit, the last scale counts, while the moves add up.
void AdjustToLanguage(Object& letter, std::int32_t code) {
    letter.Scale = Vector3(1);
    for (const LetterAdjustment& adjustment : LetterAdjustments) {
        if (adjustment.code != code || adjustment.language != GameSetting::TextLang) continue;
        letter.Scale = Vector3(adjustment.scale, 1);
        letter.Position += Vector3(adjustment.move, 0);
    }
}

}  // namespace

void TextManager::doRender(const Msg::TextList& list) {
    const auto showing = textInfoList_.Begin();
    words.Clear();
    FontManager::Instance->RegistFont(list.Fonts);
    for (const Item& item : list.Texts) {
        Counted(std::ssize(item.Codes), "codes in a text");
        if (LogEnabled) LogItem(item);
        // An item without rectangles is left out before BeginText, so the words get no text for
        // it.
        if (!item.Pos.empty()) ShowItem(item);
    }
}

void TextManager::ShowItem(const Item& item) {
    words.BeginText();
    int look = eFONT_LOOK_MESSAGE_WHITE;
    // Counts rectangles, not codes. In "A B" the blank uses up number 1 and B gets number 2; a tag
    // or a line break uses none.
    size_t quad = 0;
    for (std::span<const std::int32_t> codes = item.Codes; !codes.empty();) {
        const std::int32_t code = codes.front();
        codes = codes.subspan(1);
        if (code == '\n' || code == ' ') words.AddBlank();
        if (code == '<') look = TakeLook(codes);
        // Had these two been counted, all letters after them would land in the rectangle of a
        // later one.
        if (code == '\n' || code == '<') continue;

        const auto character =
            FontManager::Instance->GetFontCharacter(FontGroup::Text, item.FontNo, static_cast<std::uint32_t>(code));
        // Rectangle 2 needs 12 numbers. When they run out, the letter is dropped but the walk goes
        // on, so later blanks still get into the words.
        if (character && item.Pos.size() < 4 * (quad + 1)) {
            if (LogEnabled) Log::Info("vertex overrun ! strText:`{}`", Msg::TextOf(item.Codes));
            continue;
        }
        // A space or a character that the font lacks draws nothing, yet its rectangle is passed
        // over.
        if (character && code != ' ') ShowLetter(item, code, *character, quad, look);
        ++quad;
    }
}

void TextManager::ShowLetter(const Item& item, std::int32_t code, const FontCharacter& character, size_t quad,
                             int look) {
    const auto colorOf = [&](std::int32_t word) { return character.fontError ? FontErrorColor : ColorParse(word); };
    // Two colours belong to each rectangle: number 3 has those at 6 and 7.
    const auto firstColor = static_cast<std::int64_t>(2 * quad);
    const Color top = colorOf(At(item.Vcolor, firstColor)), bottom = colorOf(At(item.Vcolor, firstColor + 1));

    // A bare pointer to four numbers; ShowItem has made sure that Pos holds them.
    const float* edges = &item.Pos[4 * quad];
    const Vector2 topLeft = CanvasPoint(edges[0], edges[1]), bottomRight = CanvasPoint(edges[2], edges[3]);
    const Vector2 middle = (topLeft + bottomRight) / 2.0f;
    // Leads from the middle to the lower right corner. A letter from 10 to 20 has its middle at 15
    // and a half of 5, or 5.25 with a rim.
    const Vector2 half = (bottomRight - middle) * (IsOutLine(look) ? rimmedScale : 1);

    TextListGlyph& glyph = textInfoList_.Take([&] { return GlyphRenderer::Make<TextListGlyph>(ObjectPlaces); });
    glyph.SetGlyph(character, IsOutLine(look) ? rimmedPad : 0);
    // The corners lie around the middle, where the object itself is placed below, so a scale for
    // the language changes the letter about its middle.
    glyph.SetQuad({{{-half.x, -half.y, 0}, {half.x, -half.y, 0}, {-half.x, half.y, 0}, {half.x, half.y, 0}}}, top,
                  bottom, GlyphRenderer::Split::Rising);
    glyph.SortingOrder = item.Header.SortOrderNo;
    glyph.GetObject().Position = Vector3(middle, 0);
    AdjustToLanguage(glyph.GetObject(), code);
    SetMaterialParam(glyph.KeptMaterial(), character.fontError, look, colorOf(item.Scolor));
    words.Add(code, glyph);
}

void TextManager::SetMaterialParam(Material& material, bool fontError, int look, Color outline) {
    using namespace GlyphShader;
    const FontItemSettingData& row = At(GFontType, look);
    const bool isFramed = row._m_shadow_type == SP_FONT_SHADOW_TYPE_FRAME;
    float width = FontManager::Instance->GlyphMaterial->GetFloat(OutlineWidth);
    // Relies on the order of the enum: the looks between these two take rim and width from their
    // row, the others keep the caller's colour and the width of the font's material.
    if (look >= eFONT_LOOK_ADV_MESSAGE && look <= eFONT_LOOK_ADV_SYSTEM) {
        outline = ColorParse(static_cast<std::int32_t>(row._m_color_up_shadow));
        width = row._m_shadow_size;
    }
    material.Set(FaceColor, fontError ? FontErrorColor : Color::White());
    material.Set(FaceDilate, -0.0025f);
    material.Set(OutlineOn, isFramed ? 1.0f : 0.0f);
    material.Set(OutlineColor, fontError ? FontErrorColor : outline);
    // The shadow type decides, not the size: eFONT_LOOK_ADV_SYSTEM has a size of 0.1 in the table,
    // but ends up with 0 here.
    material.Set(OutlineWidth, isFramed ? width : 0);
    material.Set(OutlineSoftness, 0.05f);
}

// Other framed looks do get a rim, but no larger letters or padding.
bool TextManager::IsOutLine(int look) { return look == eFONT_LOOK_ADV_STRONG || look == eFONT_LOOK_ADV_MIND; }
