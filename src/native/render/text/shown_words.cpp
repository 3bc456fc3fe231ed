/*
 * Rebuilds readable text from the letters noted while glyphs were laid out. Visibility is tested
 * when Read is called, so the same letters can give different words as glyphs fade or cameras
 * move.
 */
#include "native/render/text/shown_words.h"

#include "native/render/text/sprite_text_manager.h"
#include "native/render/text/text_manager.h"

namespace {

bool IsSeen(const GlyphRenderer& glyph) {
    // The top eight bits of a packed colour are its alpha; one corner that isn't fully clear is
    // enough.
    const auto hasInk = [](const Corner& corner) { return corner.color >> 24 > 0; };
    const auto sees = [&](const Camera* camera) {
        return camera->Shows(glyph.GetObject()) && camera->Sees(glyph.WorldBounds());
    };
    return glyph.IsEnabled() && std::ranges::any_of(glyph.UsedCorners(), hasInk) &&
           std::ranges::any_of(Camera::Enabled(), sees);
}

}  // namespace

std::vector<std::string> ShownWords::Read() const {
    std::vector<std::string> texts;
    for (const Letter& letter : letters) {
        // This comes before the visibility test, so that a text whose first letter is hidden still
        // stays apart from the one before.
        if (letter.before == Gap::Text || texts.empty()) texts.emplace_back();
        if (!IsSeen(*letter.glyph)) continue;
        if (letter.before == Gap::Blank && !texts.back().empty()) texts.back() += ' ';
        // The cast makes negative codes large, so they become U+FFFD just like those above 0xFFFF,
        // such as 0x1F600.
        const std::int32_t code[] = {static_cast<std::uint32_t>(letter.code) <= 0xFFFF ? letter.code : 0xFFFD};
        texts.back() += Msg::TextOf(code);
    }
    std::erase(texts, "");
    return texts;
}

std::vector<std::string> StoryWordsOnScreen() {
    std::vector<std::string> texts;
    if (TextManager::Instance) texts = TextManager::Instance->Words().Read();
    if (!SpriteTextManager::Instance) return texts;
    for (std::string& text : SpriteTextManager::Instance->Words().Read()) texts.push_back(std::move(text));
    return texts;
}
