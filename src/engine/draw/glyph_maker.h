// Computes signed-distance fields from a font file. A Japanese character takes 4 to 18 ms.
#pragma once

#include <filesystem>
#include <memory>
#include <optional>

#include "engine/draw/font.h"
#include "engine/draw/picture.h"

struct MadeGlyph {
    Glyph glyph;    // without its place in an atlas
    Picture field;  // gray; empty for blanks
};

class GlyphMaker {
public:
    // A file may hold several faces. Sizes in pixels: of the font, and from an outline to the end of its field.
    GlyphMaker(const std::filesystem::path& file, int face, float pixelSize, float spread);
    ~GlyphMaker();

    std::optional<MadeGlyph> Make(char32_t code);  // none when the font lacks it

private:
    struct Open;
    std::unique_ptr<Open> open;
};

// Fills a picture with smaller ones, row by row.
class AtlasSpace {
public:
    AtlasSpace(int width, int height) : width(width), height(height) {}
    struct Place {
        int x, y;
    };
    std::optional<Place> Take(int width, int height);  // none when it is full

private:
    const int width, height;
    int x = 0, y = 0, rowHeight = 0;
};
