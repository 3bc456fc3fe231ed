// Turns the story library's font numbers into fonts and its character codes into glyphs. A list names its fonts at
// its head; what a name stands for depends on the language.
#pragma once

#include <array>
#include <map>
#include <optional>

#include "core/master.h"
#include "core/util/singleton.h"
#include "engine/draw/font.h"
#include "messages/texts.h"

class TextRenderer;

enum class FontGroup { Text, SpriteText };  // glyph sprites go by the numbers of sprite text

struct FontData {
    std::shared_ptr<Font> fontAsset;
    float faceDilate = 0, outlineWidth = 0;  // of sprite text with a rim
};

struct FontCharacter {
    FontData fontData;  // with the font that has the glyph, which may be a fallback
    const Glyph* glyph;
    bool fontError;  // it is the mark that stands for a missing one
};

constexpr Color FontErrorColor{1, 0, 0, 1};

class FontManager : public SerializedTovixSingleton<FontManager> {
public:
    using Table = std::map<std::string, FontData>;

    static inline bool LogEnabled = false;
    static inline bool UseDummyTexture = false;  // a character that no font has shows as a red square

    Ref<TextRenderer> DummyQuillform;  // its font stands in for unknown ones
    Table ProFontJp, ProFontEn, ProFontZh;
    std::shared_ptr<Material> GlyphMaterial;  // what the materials of all fonts' glyphs begin as

    void SetProFont(Master::LangType language);

    void RegistFont(FontGroup group, std::string name);
    // These replace all names of their group.
    void RegistFont(const std::vector<Msg::TextList::Types::FontInfo>& fonts);
    void RegistFont(const std::vector<Msg::SpriteTextList::Types::FontInfo>& fonts);

    const std::string& GetFontName(FontGroup group, int fontNo) const;  // empty for an unknown number
    FontData GetFontData(FontGroup group, int fontNo);
    std::optional<FontCharacter> GetFontCharacter(FontGroup group, int fontNo, std::uint32_t moji);

    // Nothing calls it.
    Ref<TextRenderer> NewQuillform() const;

private:
    struct Names {
        std::vector<std::string> byNumber;
        bool hasComplained = false;  // of an unknown one; once a list is enough
    };

    void ReplaceNames(FontGroup group, const auto& fonts);
    Names& NamesOf(FontGroup group) { return fontNameList[static_cast<size_t>(group)]; }

    std::array<Names, 2> fontNameList;
    const Table* proFont_ = nullptr;
};

namespace FontManagerEx {

// Lets the atlases of these fonts go; their letters are blank from then on. Nothing calls it.
void Release(const FontManager::Table& fonts);

}  // namespace FontManagerEx
