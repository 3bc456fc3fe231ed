// The glyphs of a font in textures, so that the game draws text without computing any.
#pragma once

#include <filesystem>
#include <set>
#include <string>
#include <vector>

#include "engine/objects/data.h"

struct GlyphAtlas {
    Data font;                          // the fields of a Font; its atlases are called "NAME 1", "NAME 2"
    std::vector<std::string> textures;  // their pictures, as PNG
    std::vector<char32_t> missing;      // what the font file lacks
};

// On all cores, from a cache where it can. A collection such as NotoSansCJK-Bold.ttc holds a face for each language.
GlyphAtlas MakeGlyphAtlas(const std::string& name, const std::filesystem::path& file, int face,
                          const std::set<char32_t>& codes);
