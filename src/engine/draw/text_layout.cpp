/*
 * Turns a formatted text into placed characters and draws them as quads from the fonts' atlases.
 * Read takes the tags out and looks up the glyphs, SetLines breaks and measures at one font size,
 * and PlaceLines gives each character its position; with AutoSize, SetLines runs several times
 * before the placing. Draw and Caret only read the result. LaidText keeps one finished layout
 * until the format, the rectangle or the arrived glyphs change.
 */
#include "engine/draw/text_layout.h"

#include <algorithm>
#include <charconv>

#include "engine/draw/draw_list.h"
#include "engine/draw/line_breaks.h"
#include "engine/services/utf8.h"

namespace {

// The slant is a shift to the right for each unit of height; the boldness is added to the dilation
// of the face.
constexpr float slant = 0.2f, boldness = 0.2f;
constexpr float unknownAdvance = 0.5f;  // of a character that is not ready, or in no font

std::optional<Color> ColorNamed(std::string_view name) {
    static constexpr std::pair<std::string_view, Color> known[] = {
        {"white", {1, 1, 1, 1}},      {"black", {0, 0, 0, 1}},         {"red", {1, 0, 0, 1}},
        {"green", {0, 0.5f, 0, 1}},   {"blue", {0, 0, 1, 1}},          {"yellow", {1, 1, 0, 1}},
        {"orange", {1, 0.65f, 0, 1}}, {"gray", {0.5f, 0.5f, 0.5f, 1}},
    };
    for (const auto& [text, color] : known) {
        if (text == name) return color;
    }
    if (!name.starts_with('#')) return std::nullopt;
    // A malformed colour must not break the text: without a value the tag is not taken and stays
    // visible.
    try {
        return detail::ReadColor(Data(name));
    } catch (const DataError&) {
        return std::nullopt;
    }
}

// A size in a tag, as a multiple of the text's own.
std::optional<float> SizeNamed(std::string_view text, float own) {
    float value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || value <= 0) return std::nullopt;
    // What follows the number decides: in a text of size 20, "40" gives 2 and "80%" gives 0.8,
    // while "40px" is no size and leaves the tag as text.
    const std::string_view rest(end, static_cast<size_t>(text.data() + text.size() - end));
    if (rest == "%") return value / 100;
    if (!rest.empty()) return std::nullopt;
    return value / own;
}

// What tags have opened, the last on top.
struct Look {
    std::vector<Color> colors;
    std::vector<float> sizes;
    int bold = 0, italic = 0;

    // Whether it is a tag at all; anything else stays text.
    bool Take(std::string_view tag, float ownSize) {
        if (tag == "b") return ++bold, true;
        if (tag == "i") return ++italic, true;
        // An end without a beginning is swallowed too, but the count never falls below 0;
        // otherwise the next <b> would have no effect.
        if (tag == "/b") return bold -= bold > 0, true;
        if (tag == "/i") return italic -= italic > 0, true;
        if (tag == "/color") return Close(colors), true;
        if (tag == "/size") return Close(sizes), true;
        if (tag.starts_with("color=")) return Open(colors, ColorNamed(tag.substr(6)));
        if (tag.starts_with("size=")) return Open(sizes, SizeNamed(tag.substr(5), ownSize));
        return false;
    }
    template <class T>
    static void Close(std::vector<T>& open) {
        if (!open.empty()) open.pop_back();
    }
    template <class T>
    static bool Open(std::vector<T>& open, const std::optional<T>& value) {
        if (value) open.push_back(*value);
        return value.has_value();
    }
};

// Between which heights of the text anything of it can be seen: a log may be far longer than its window.
std::pair<float, float> SeenHeights(const DrawList& list) {
    const float up = list.Place[1].y, from = list.Place[3].y;
    // Unclipped, rotated or flipped text counts as seen everywhere, as the simple conversion below
    // would not hold for it.
    if (!list.Clip || !list.IsUpright() || up <= 0) return {-INFINITY, INFINITY};
    // Turns y * up + from around: a clip from 100 to 300, with the text's origin at 500 and a
    // scale of 1, gives -400 to -200.
    return {(list.Clip->y - from) / up, (list.Clip->YMax() - from) / up};
}

}  // namespace

// Texts whose font brings no material share a single one, made at the first need.
std::shared_ptr<Material> MaterialFor(const TextFormat& format) {
    static const auto plain = std::make_shared<Material>(Shader::Find("Text"));
    return format.Font && format.Font->Material ? format.Font->Material : plain;
}

TextLayout::TextLayout(const TextFormat& format, const Rect& rect) {
    Read(format);
    fontSize = format.Size;
    // Without a font there are no lines, but the characters have been read, so Caret still finds
    // one.
    if (!format.Font) return;
    ascent = format.Font->Ascent;
    descent = format.Font->Descent;
    if (!format.AutoSize) {
        SetLines(format, rect.Size());
    } else {
        // Tries the largest size first, then halves the gap: from 10 to 72 it takes seven steps
        // until at most 0.5 is left. Each try sets one of the two limits.
        float fits = format.MinSize, tooLarge = format.MaxSize;
        fontSize = tooLarge;
        if (!SetLines(format, rect.Size())) {
            while (tooLarge - fits > 0.5f) {
                fontSize = (fits + tooLarge) / 2;
                (SetLines(format, rect.Size()) ? fits : tooLarge) = fontSize;
            }
            // The last try may have been too large, so the lines are set again at the size that
            // fits. If none did, this is MinSize, and the text overflows.
            fontSize = fits;
            SetLines(format, rect.Size());
        }
    }
    PlaceLines(format, rect);
}

void TextLayout::Read(const TextFormat& format) {
    std::string_view rest = format.Content;
    Look look;
    // Counts in bytes of the content with its tags, so that Caret can be asked with places in the
    // original string.
    const auto position = [&] { return format.Content.size() - rest.size(); };
    characters.reserve(format.Content.size() + 1);
    while (!rest.empty()) {
        if (format.Tags && rest.front() == '<') {
            const auto end = rest.find('>');
            // A '<' without its '>' or with an unknown tag falls through and is read as an
            // ordinary character.
            if (end != rest.npos && look.Take(rest.substr(1, end - 1), format.Size)) {
                rest.remove_prefix(end + 1);
                continue;
            }
        }
        // The position must be taken before TakeCharacter shortens the rest.
        Character next{.code = 0, .byte = position()};
        next.code = TakeCharacter(rest);
        // Left out, so that "\r\n" ends one line and not two.
        if (next.code == '\r') continue;
        if (!look.colors.empty()) next.color = look.colors.back();
        if (!look.sizes.empty()) next.size = look.sizes.back();
        next.bold = look.bold > 0;
        next.italic = look.italic > 0;
        if (format.Font && next.code != '\n') next.found = format.Font->Find(next.code);
        // Each atlas is listed once, as Draw goes through all characters for each entry.
        if (next.found && std::find(atlases.begin(), atlases.end(), next.found->atlas) == atlases.end()) {
            atlases.push_back(next.found->atlas);
        }
        characters.push_back(next);
    }
    // This line end closes the last line in SetLines, gives the caret a place behind the text, and
    // keeps the characters from ever being empty.
    characters.push_back({.code = '\n', .byte = format.Content.size()});
}

float TextLayout::Advance(const TextFormat& format, const Character& character) const {
    if (character.code == '\n') return 0;
    const float own = character.found ? character.found->glyph->Advance : unknownAdvance;
    // An advance of 0.5 with a spacing of 10 makes 0.6, which is 24 at a font size of 40 and a
    // character size of 1.
    return (own + format.CharacterSpacing / 100) * character.size * fontSize;
}

// Fills each line until a visible character would cross the edge, then goes back to the last place
// for a break. With characters 10 wide and a space of 45, "ab cd" overflows at d: the line ends
// behind the blank and c is measured again. Returns whether all fits without a word torn apart,
// which is what AutoSize searches by.
bool TextLayout::SetLines(const TextFormat& format, Vector2 space) {
    constexpr float tolerance = 0.01f;
    // The tolerance lets a text stand in exactly the width measured for it, in spite of rounding.
    const float most = format.Wrap && space.x > 0 ? space.x + tolerance : INFINITY;
    bool wholeWords = true;
    lines.clear();
    size_t begin = 0, breakAt = 0;  // no place to break: the line's own begin
    float x = 0;
    for (size_t i = 0; i < characters.size(); ++i) {
        const Character& next = characters[i];
        if (i > begin && MayBreakBetween(characters[i - 1].code, next.code)) breakAt = i;
        const float advance = Advance(format, next);
        // Blanks may hang over the edge. The first character of a line always stays, however wide;
        // else the loop would never get past it.
        if (x + advance > most && i > begin && !IsBlank(next.code) && next.code != '\n') {
            // A word longer than the line is cut right before this character.
            if (breakAt <= begin) {
                breakAt = i;
                wholeWords = false;
            }
            lines.push_back({begin, breakAt, 0, 0});
            begin = i = breakAt;
            x = 0;
        }
        // The index may have gone back, so the character is fetched anew instead of using next.
        x += Advance(format, characters[i]);
        if (characters[i].code == '\n') {
            lines.push_back({begin, i + 1, 0, 0});
            begin = breakAt = i + 1;
            x = 0;
        }
    }

    size = {0, 0};
    for (Line& line : lines) {
        float width = 0;
        for (size_t i = line.begin; i < line.end; ++i) {
            width += Advance(format, characters[i]);
            // Blanks at the end do not count for the width, so they do not push centred or
            // right-aligned lines aside.
            if (!IsBlank(characters[i].code) && characters[i].code != '\n') line.width = width;
            // The line end takes part, which gives an empty line its height.
            line.size = std::max(line.size, characters[i].size * fontSize);
        }
        size.x = std::max(size.x, line.width);
        const float spacing = format.Font->LineHeight + format.LineSpacing / 100;
        // With ascent 0.8, descent 0.2 and a line height of 1.2, three lines of size 20 take 20 +
        // 24 + 24 = 68.
        size.y += &line == &lines.front() ? (ascent + descent) * line.size : spacing * line.size;
    }
    // A side of 0 is endless; PreferredSize asks with a height of 0.
    return wholeWords && (space.x <= 0 || size.x <= space.x + tolerance) &&
           (space.y <= 0 || size.y <= space.y + tolerance);
}

void TextLayout::PlaceLines(const TextFormat& format, const Rect& rect) {
    // Relies on the order of the enums: 0, 1 and 2 become 0, 0.5 and 1 of the free space.
    const auto share = [](auto alignment) { return static_cast<float>(alignment) / 2; };
    // The y axis points up. A text 60 high in the middle of 100 begins 20 below the upper edge.
    float y = rect.YMax() - (rect.height - size.y) * share(format.Anchor);
    for (const Line& line : lines) {
        const bool isFirst = &line == &lines.front();
        // From here y is the baseline: the first lies one ascent below the top, each further one a
        // line spacing lower.
        y -= (isFirst ? ascent : format.Font->LineHeight + format.LineSpacing / 100) * line.size;
        float x = rect.x + (rect.width - line.width) * share(format.Align);
        for (size_t i = line.begin; i < line.end; ++i) {
            characters[i].at = {x, y};
            x += Advance(format, characters[i]);
        }
    }
}

// Takes the first character at or after the byte, so a place inside a tag or a longer character
// moves on to the next one. Past the end it is the closing line end.
Rect TextLayout::Caret(size_t byte) const {
    const auto found =
        std::find_if(characters.begin(), characters.end(), [&](const auto& c) { return c.byte >= byte; });
    const Character& at = found == characters.end() ? characters.back() : *found;
    const float height = at.size * fontSize;
    return {at.at.x, at.at.y - descent * height, 0, (ascent + descent) * height};
}

void TextLayout::Draw(DrawList& list, const Material& material, const Color& color) const {
    static const int faceColor = ShaderId("_FaceColor"), faceDilation = ShaderId("_FaceDilation");
    const Color face = material.Find(faceColor) ? material.GetColor(faceColor) : Color();
    const float dilation = material.GetFloat(faceDilation);
    const float pixels = list.PlacePixels();
    // A material with values may show more of the field around a letter, so the quads are trimmed
    // only without any.
    const bool isPlain = material.Values().empty();  // no outline, no shadow
    const auto isHidden = [this, seen = SeenHeights(list)](const Character& character) {
        const float reach = 2 * character.size * fontSize;  // with its outline
        return character.at.y + reach < seen.first || character.at.y - reach > seen.second;
    };
    // Goes through the characters once per atlas, so that letters with the same texture follow
    // each other after one Use.
    for (Texture* atlas : atlases) {
        const Vector2 texel = 1.0f / atlas->Size();
        list.Use(material, atlas);
        for (const Character& character : characters) {
            if (!character.found || character.found->atlas != atlas || isHidden(character)) continue;
            const Glyph& glyph = *character.found->glyph;
            if (glyph.Source.width <= 0) continue;
            const Font& font = *character.found->font;
            const float scale = character.size * fontSize;
            const float zoom = scale * pixels / font.PixelSize;  // from the atlas to the screen

            // Plain letters need no more of their field than what smooths the outline.
            const float cut = isPlain && !character.bold ? std::max(font.Spread - 1 - 1 / zoom, 0.0f) : 0;
            // With a spread of 8 and a zoom of 1, 6 atlas pixels go from each side. At a zoom of
            // 0.25 only 3 do, because a screen pixel then spans 4 of them.
            const Vector2 from(glyph.Source.x + cut, glyph.Source.y + cut), size = glyph.Source.Size() - 2 * cut;
            const Vector2 uvLow = from * texel, uvHigh = (from + size) * texel;
            // The corner moves in by the same cut, so the letter stays in its place.
            const Vector2 low = glyph.Corner + cut / font.PixelSize, high = low + size / font.PixelSize;
            const float lean = character.italic ? slant : 0;
            // Leaning grows with the height above the baseline: nothing at 0, and 0.14 to the
            // right at 0.7.
            const auto place = [&](float x, float y) {
                return Vector3(character.at + Vector2(x + lean * y, y) * scale, 0);
            };

            Color own = character.color.value_or(color);
            // A colour from a tag replaces the text's own but keeps its alpha, so a fading text
            // fades as a whole.
            if (character.color) own.a *= color.a;
            const std::uint32_t packed = PackColor(own * face * list.Tint);
            // See the shader. A pixel on the outline is half covered.
            const float steepness = 2 * font.Spread * zoom;
            // The field value where the edge lies: 0.5 for a plain letter, 0.4 for a bold one,
            // which makes it wider.
            const float outline = 0.5f - (dilation + (character.bold ? boldness : 0)) / 2;
            // With a steepness of 16 and the edge at 0.5 this is (16, -7.5): a field of 0.5 covers
            // half, and one of about 0.53 covers the pixel fully.
            const Vector2 look(steepness, 0.5f - outline * steepness);
            const Corner shape[] = {{place(low.x, low.y), uvLow, look, packed},
                                    {place(high.x, low.y), {uvHigh.x, uvLow.y}, look, packed},
                                    {place(high.x, high.y), uvHigh, look, packed},
                                    {place(low.x, high.y), {uvLow.x, uvHigh.y}, look, packed}};
            list.Add(shape);
        }
    }
}

const TextLayout& LaidText::For(const TextFormat& newFormat, const Rect& newRect) const {
    if (!layout || arrivals != Font::Arrivals() || !(rect == newRect) || !(format == newFormat)) {
        format = newFormat;
        rect = newRect;
        arrivals = Font::Arrivals();
        layout.emplace(newFormat, newRect);
    }
    return *layout;
}
