/*
 * A font number is resolved in two steps: it indexes the names registered for its group, and the
 * name is then looked up in the table that SetProFont chose. GetFontCharacter goes on to look for
 * the character in that font and its fallbacks. Names and language are kept apart, so after a
 * change of language the same numbers lead to other fonts at the next lookup. Unknown numbers and
 * names get the font of DummyQuillform, which has to be set before then.
 */
#include "native/render/text/font_manager.h"

#include "engine/draw/text_renderer.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "native/render/list_checks.h"

DESCRIBE(FontData) {
    c.Field("fontAsset", &FontData::fontAsset);
    c.Field("faceDilate", &FontData::faceDilate);
    c.Field("outlineWidth", &FontData::outlineWidth);
}

DESCRIBE(FontManager) {
    c.Base<Component>();
    c.Static("LogEnabled", &FontManager::LogEnabled);
    c.Static("UseDummyTexture", &FontManager::UseDummyTexture);
    c.Field("DummyQuillform", &FontManager::DummyQuillform);
    c.Field("ProFontJp", &FontManager::ProFontJp);
    c.Field("ProFontEn", &FontManager::ProFontEn);
    c.Field("ProFontZh", &FontManager::ProFontZh);
    c.Field("GlyphMaterial", &FontManager::GlyphMaterial);
}

namespace {

constexpr size_t mostFonts = 256, longestName = 256;
constexpr char32_t missingMark = U'■';

// Looks in the font and then in its fallbacks, and leaves the one that has the glyph in its place.
const Glyph* FindGlyph(std::shared_ptr<Font>& font, char32_t code) {
    if (!font) return nullptr;
    if (const Glyph* own = font->FindOwn(code)) return own;
    // This goes one level deep: a fallback's own fallbacks are not searched, and the first one
    // that has the glyph wins.
    for (const auto& fallback : font->Fallbacks) {
        const Glyph* glyph = fallback ? fallback->FindOwn(code) : nullptr;
        if (!glyph) continue;
        // Nothing may go on with the loop after this, since it walks the list of the font that the
        // assignment may have let go.
        font = fallback;
        return glyph;
    }
    return nullptr;
}

}  // namespace

// Keeps a pointer to the member table, not a copy. A language without a table here leaves the
// former choice in place.
void FontManager::SetProFont(Master::LangType language) {
    if (language == Master::LangType::Ja) proFont_ = &ProFontJp;
    if (language == Master::LangType::Us) proFont_ = &ProFontEn;
    if (language == Master::LangType::ZhTw) proFont_ = &ProFontZh;
}

void FontManager::RegistFont(FontGroup group, std::string name) {
    auto& names = NamesOf(group).byNumber;
    names.push_back(std::move(name));
    if (!LogEnabled) return;
    Log::Info("[FontManager] [RegistFont] {} No:{} Name:`{}`", group == FontGroup::Text ? "Text" : "SpriteText",
              names.size() - 1, names.back());
}

void FontManager::ReplaceNames(FontGroup group, const auto& fonts) {
    // This resets hasComplained as well, so a new list can report an unknown name once more.
    NamesOf(group) = {};
    Counted(std::ssize(fonts), "fonts", mostFonts);
    for (const auto& font : fonts) {
        Counted(std::ssize(font.FontName), "letters in a font's name", longestName);
        RegistFont(group, Msg::TextOf(font.FontName));
    }
}

void FontManager::RegistFont(const std::vector<Msg::TextList::Types::FontInfo>& fonts) {
    ReplaceNames(FontGroup::Text, fonts);
}

void FontManager::RegistFont(const std::vector<Msg::SpriteTextList::Types::FontInfo>& fonts) {
    ReplaceNames(FontGroup::SpriteText, fonts);
}

const std::string& FontManager::GetFontName(FontGroup group, int fontNo) const {
    static const std::string none;
    const auto& names = fontNameList[static_cast<size_t>(group)].byNumber;
    // The cast makes a negative number huge, so one comparison rejects both ends: with 3 names, 0
    // to 2 pass, while -1 and 3 give the empty name.
    return static_cast<size_t>(fontNo) < names.size() ? names[static_cast<size_t>(fontNo)] : none;
}

FontData FontManager::GetFontData(FontGroup group, int fontNo) {
    const std::string& name = GetFontName(group, fontNo);
    if (name.empty()) return {DummyQuillform->Font};
    if (proFont_) {
        if (const auto found = proFont_->find(name); found != proFont_->end()) return found->second;
    }
    // Names also end up here while no language is set. The exchange returns the former flag, so
    // only a group's first miss is logged.
    if (!std::exchange(NamesOf(group).hasComplained, true)) Log::Error("not found font: {}", name);
    return {DummyQuillform->Font};
}

std::optional<FontCharacter> FontManager::GetFontCharacter(FontGroup group, int fontNo, std::uint32_t moji) {
    FontData fontData = GetFontData(group, fontNo);
    // FindGlyph may have put a fallback into fontAsset; faceDilate and outlineWidth stay those of
    // the font asked for.
    if (const Glyph* glyph = FindGlyph(fontData.fontAsset, moji)) return {{std::move(fontData), glyph, false}};
    if (UseDummyTexture) {
        moji = missingMark;
        fontData.fontAsset = DummyQuillform->Font;
        if (const Glyph* mark = FindGlyph(fontData.fontAsset, moji)) return {{std::move(fontData), mark, true}};
    }
    if (LogEnabled) Log::Info("[FontManager][GetFontCharacter] --- Font Not Found `{}`\n", moji);
    return std::nullopt;
}

Ref<TextRenderer> FontManager::NewQuillform() const { return Copy(DummyQuillform->GetObject())->Get<TextRenderer>(); }

void FontManagerEx::Release(const FontManager::Table& fonts) {
    const std::uint8_t nothing[] = {0};
    for (const auto& [name, font] : fonts) {
        if (!font.fontAsset) continue;
        // The atlases are replaced, not removed, because glyphs pick theirs by index and
        // GlyphRenderer asks it for its size.
        for (auto& atlas : font.fontAsset->Atlases) atlas = Texture::FromPixels(1, 1, nothing, Texture::Formats::Gray);
    }
}
