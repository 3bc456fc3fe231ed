// Signed-distance glyphs, in atlases that the content builder makes. A character that no atlas holds is computed on a
// worker thread when it is first asked for, and appears when it is ready.
#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/draw/material.h"

// Lengths are shares of the font size; the origin is on the base line.
struct Glyph {
    float Advance = 0;
    Vector2 Corner{0};  // the lower left of its picture, which reaches as far as the field around the outline
    Rect Source;        // its place in the atlas, in pixels
    int Atlas = 0;
};

class Font : public Asset {
public:
    std::vector<std::shared_ptr<Texture>> Atlases;
    std::vector<std::uint32_t> Codes;
    std::vector<Glyph> Glyphs;              // one for each code
    float Ascent = 0.95f, Descent = 0.19f;  // of a line, above and below the base line
    float LineHeight = 1.35f;               // from line to line
    float PixelSize = 48;                   // of the font in the atlas
    float Spread = 6;                       // pixels from an outline to the end of its field
    std::vector<std::shared_ptr<Font>> Fallbacks;
    std::shared_ptr<::Material> Material;  // for labels without one of their own
    std::string File;                      // below the shipped folder; for characters that no atlas has
    int Face = 0;                          // in that file

    struct Found {
        const Font* font;  // this one or a fallback
        const Glyph* glyph;
        Texture* atlas;
    };
    std::optional<Found> Find(char32_t code) const;
    const Glyph* FindOwn(char32_t code) const;  // in its own atlases

    static int Arrivals() { return arrivals; }  // of characters that were missing before

    void OnLoad(AssetBytes bytes) override;

private:
    struct Late;  // characters that no atlas had

    std::unordered_map<char32_t, size_t> places;
    std::shared_ptr<Late> late;

    static inline int arrivals = 0;
};

template <>
struct Value<Glyph> {  // eight numbers
    static void Read(Glyph& glyph, const Data& data, Links& links);
    static Data Write(const Glyph& glyph);
};
