/*
 * Registers each font of a YAML file, to be made when the book asks for it. MakeFont finds the
 * font on this machine through fontconfig, has the characters used in the sources drawn into
 * atlases, and adds a texture asset for each atlas. On the way it notes the font files, so
 * UsedFonts is complete only once the fonts have been made.
 */
#include "fonts.h"

#include <fmt/format.h>
#include <fontconfig/fontconfig.h>

#include <set>

#include "glyph_atlas.h"
#include "words.h"

namespace fs = std::filesystem;

namespace {

struct FontFile {
    fs::path path;
    int face;
};

// As fontconfig writes it: family, then the style after a colon. It would rather give another font than none.
FontFile FindFont(const std::string& wanted, const Place& place) {
    FcPattern* const pattern = FcNameParse(reinterpret_cast<const FcChar8*>(wanted.c_str()));
    FcConfigSubstitute(nullptr, pattern, FcMatchPattern);
    FcDefaultSubstitute(pattern);
    FcResult result;
    FcPattern* const match = FcFontMatch(nullptr, pattern, &result);
    FcChar8 *file = nullptr, *family = nullptr;
    int face = 0;
    // The best match may be another family, so its name must begin the wanted text: `Noto Sans CJK
    // JP` passes for `Noto Sans CJK JP:bold`. The style isn't compared.
    const bool found = match && FcPatternGetString(match, FC_FILE, 0, &file) == FcResultMatch &&
                       FcPatternGetInteger(match, FC_INDEX, 0, &face) == FcResultMatch &&
                       FcPatternGetString(match, FC_FAMILY, 0, &family) == FcResultMatch &&
                       wanted.starts_with(reinterpret_cast<const char*>(family));
    // Copied before the match is destroyed, since it owns the strings. The lower 16 bits are the
    // face's number in the file; the upper ones can name a variation.
    const FontFile font{found ? reinterpret_cast<const char*>(file) : "", face & 0xffff};
    if (match) FcPatternDestroy(match);
    FcPatternDestroy(pattern);
    if (!found) throw Fault(place, fmt::format("this machine has no font {}", wanted));
    return font;
}

std::map<fs::path, fs::path> used;

void MakeFont(const Node& source, AssetBook& assets, AssetRecord& record) {
    const Node* from = source.Find("From");
    if (!from) throw Fault(source.place, "a font needs From");
    const FontFile font = FindFont(from->Text(), from->place);
    const fs::path shipped = "Fonts" / font.path.filename();
    used[shipped] = font.path;
    std::set<char32_t> codes;
    for (const auto& [code, use] : UsedCharacters()) codes.insert(code);
    GlyphAtlas atlas = MakeGlyphAtlas(record.name, font.path, font.face, codes);
    for (const char32_t code : atlas.missing) {
        const CharacterUse& use = UsedCharacters().at(code);
        Problems::Add(use.place, fmt::format("no font has {}", use.character));
    }
    for (size_t i = 0; i < atlas.textures.size(); ++i) {
        // These names must be those that MakeGlyphAtlas lists under Atlases, counted from 1.
        assets.Add("Texture", fmt::format("{} {}", record.name, i + 1), source.place,
                   [png = std::move(atlas.textures[i])](AssetRecord& texture) {
                       texture.fields.Set("Mipmaps", false);
                       texture.bytes = png;
                   });
    }
    record.fields = std::move(atlas.font);
    record.fields.Set("File", shipped.string());
    record.fields.Set("Face", font.face);
    for (const Node& field : source.items) {
        if (field.key != "From") record.fields.Set(field.key, field.ToData());
    }
}

}  // namespace

void AddFonts(const fs::path& file, AssetBook& assets) {
    if (!fs::exists(file)) return;
    const Node fonts = ReadYaml(file);
    for (const Node& font : fonts.items) {
        // The node is copied, as `fonts` may be gone by the time this runs; the book is held by
        // reference and must still be there.
        assets.Add("Font", font.key, font.place,
                   [font, &assets](AssetRecord& record) { MakeFont(font, assets, record); });
    }
}

std::map<fs::path, fs::path> UsedFonts() { return used; }
