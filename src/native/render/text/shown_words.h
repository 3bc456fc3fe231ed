// What a renderer's glyphs spell, for whoever reads the screen without eyes: played scripts and tests.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

class GlyphRenderer;

class ShownWords {
public:
    void Clear() { letters.clear(); }
    void BeginText() { gap = Gap::Text; }
    void AddBlank() { gap = std::max(gap, Gap::Blank); }
    void Add(std::int32_t code, const GlyphRenderer& glyph) {
        letters.push_back({code, std::exchange(gap, Gap::None), &glyph});
    }

    // Each text in one line, without the letters that are clear or that no camera sees.
    std::vector<std::string> Read() const;

private:
    enum class Gap { None, Blank, Text };
    struct Letter {
        std::int32_t code;
        Gap before;
        const GlyphRenderer* glyph;  // of the renderer's pool, which never lets one go
    };

    std::vector<Letter> letters;
    Gap gap = Gap::Text;
};

// Of text lists and sprite text.
std::vector<std::string> StoryWordsOnScreen();
