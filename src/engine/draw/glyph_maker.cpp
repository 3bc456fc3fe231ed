/*
 * Computes the distance field of a single character with FreeType, and separately hands out places
 * for such fields in an atlas. The constructor opens library and face and sets spread and size;
 * Make then renders through the face's one glyph slot, so calls on the same maker must not
 * overlap.
 */
#include "engine/draw/glyph_maker.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_MODULE_H

#include <algorithm>
#include <cstring>
#include <stdexcept>

struct GlyphMaker::Open {
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    float size = 0;

    // The face goes first, because closing the library would free it too. The null checks matter
    // when the constructor throws half-way: this still runs, with only part of it opened.
    ~Open() {
        if (face) FT_Done_Face(face);
        if (library) FT_Done_FreeType(library);
    }
};

GlyphMaker::GlyphMaker(const std::filesystem::path& file, int face, float pixelSize, float spread)
    : open(std::make_unique<Open>()) {
    open->size = pixelSize;
    const auto check = [&](FT_Error error) {
        if (error) throw std::runtime_error(file.string() + ": can't be read as a font");
    };
    check(FT_Init_FreeType(&open->library));
    // FreeType takes whole pixels here: 6.5 becomes 6.
    const FT_Int range = static_cast<FT_Int>(spread);
    check(FT_Property_Set(open->library, "sdf", "spread", &range));
    check(FT_New_Face(open->library, file.c_str(), face, &open->face));
    // Sizes are in 64ths of a point, and at 72 dpi a point is a pixel: 48 becomes 3072.
    check(FT_Set_Char_Size(open->face, 0, static_cast<FT_F26Dot6>(pixelSize * 64), 72, 72));
}

GlyphMaker::~GlyphMaker() = default;

std::optional<MadeGlyph> GlyphMaker::Make(char32_t code) {
    const FT_UInt index = FT_Get_Char_Index(open->face, code);
    if (index == 0 || FT_Load_Glyph(open->face, index, FT_LOAD_NO_HINTING)) return std::nullopt;
    FT_GlyphSlot slot = open->face->glyph;
    // The advance is 16.16 fixed point in pixels; an advance of 24 pixels at size 48 becomes 0.5.
    MadeGlyph made{{.Advance = static_cast<float>(slot->linearHoriAdvance) / 65536 / open->size}, {0, 0, 1, {}}};
    // A blank has no outline to render, only an advance, and its field stays 0 x 0.
    if (slot->outline.n_points == 0) return made;
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_SDF)) return std::nullopt;

    const FT_Bitmap& bitmap = slot->bitmap;
    const int width = static_cast<int>(bitmap.width), height = static_cast<int>(bitmap.rows);
    made.field = {width, height, 1, std::vector<std::uint8_t>(static_cast<size_t>(width) * height)};
    for (int row = 0; row < height; ++row) {
        // The bitmap starts with its top row and the field with its bottom row, so rows are turned
        // over. Rows lie pitch bytes apart, which may be more than the width.
        std::memcpy(made.field.pixels.data() + static_cast<size_t>(height - 1 - row) * width,
                    bitmap.buffer + static_cast<ptrdiff_t>(row) * bitmap.pitch, static_cast<size_t>(width));
    }
    // bitmap_top is the height of the top edge above the base line. With top 40, height 52 and
    // size 48 the lower edge is at -12 / 48 = -0.25.
    made.glyph.Corner = Vector2(slot->bitmap_left, slot->bitmap_top - height) / open->size;
    return made;
}

std::optional<AtlasSpace::Place> AtlasSpace::Take(int wanted, int wantedHeight) {
    constexpr int gap = 1;
    // The gap isn't counted, so a picture may end right at the edge. In a width of 1024, one of
    // 1000 moves x to 1001, and one of 24 then starts a new row.
    if (x + wanted > width) {
        x = 0;
        y += rowHeight;
        rowHeight = 0;
    }
    // A picture that is too tall takes no room, so a lower one may still fit later.
    if (wanted > width || y + wantedHeight > height) return std::nullopt;
    const Place place{x, y};
    x += wanted + gap;
    rowHeight = std::max(rowHeight, wantedHeight + gap);
    return place;
}
