/*
 * Draws the wanted characters as one-channel fields and packs them into square textures, with the
 * data that tells where each one lies. MakeGlyphs gets the fields from the cache or a GlyphMaker,
 * in parallel; MakeGlyphAtlas then sets aside the codes that the font lacks, places the rest, and
 * writes the measures and the PNGs. The glyphs stay in the order of their codes, while packing
 * goes through a separate list of pointers.
 */
#include "glyph_atlas.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstring>

#include "cache.h"
#include "engine/draw/glyph_maker.h"
#include "engine/services/jobs.h"

namespace {

constexpr float pixelSize = 48, spread = 6;
constexpr int largest = 4096;  // of a texture

struct Made {
    char32_t code = 0;
    bool exists = false;
    Glyph glyph;
    Picture field;
};

// As the cache keeps it: the measures, then the pixels. Nothing for a code that the font lacks.
struct Stored {
    float advance;
    Vector2 corner;
    int width, height;
};

std::string Store(const std::optional<MadeGlyph>& made) {
    // The empty text is cached too, so a code that the font lacks isn't tried again each time.
    if (!made) return {};
    const Stored head{made->glyph.Advance, made->glyph.Corner, made->field.width, made->field.height};
    std::string bytes(reinterpret_cast<const char*>(&head), sizeof head);
    bytes.append(made->field.pixels.begin(), made->field.pixels.end());
    return bytes;
}

Made Restore(char32_t code, const std::string& bytes) {
    Made made{.code = code};
    Stored head;
    // Too short for the measures: the code is one that the font lacks, and `exists` stays false.
    if (bytes.size() < sizeof head) return made;
    std::memcpy(&head, bytes.data(), sizeof head);
    made.exists = true;
    made.glyph = {.Advance = head.advance, .Corner = head.corner};
    made.field = {head.width, head.height, 1, {bytes.begin() + sizeof head, bytes.end()}};
    return made;
}

std::vector<Made> MakeGlyphs(const std::filesystem::path& file, int face, const std::set<char32_t>& codes) {
    const std::string font = fmt::format("{} {} {}", file.filename().string(), std::filesystem::file_size(file), face);
    std::vector<Made> glyphs(codes.size());
    const std::vector<char32_t> order(codes.begin(), codes.end());
    // A maker takes a moment to open, so each works off a whole run of characters.
    constexpr size_t run = 32;
    // Rounded up: 70 characters make three runs, of 32, 32 and 6.
    Jobs::ForEach((order.size() + run - 1) / run, [&](size_t part) {
        std::optional<GlyphMaker> maker;
        for (size_t i = part * run; i < std::min(order.size(), (part + 1) * run); ++i) {
            const std::string key = Cache::Key(
                {CODE_HASH, font, fmt::format("{} {} {}", pixelSize, spread, static_cast<unsigned>(order[i]))});
            glyphs[i] = Restore(order[i], Cache::Get(key, [&] {
                                    // Opened at the first character that the cache lacks, so a run
                                    // found there entirely opens none.
                                    if (!maker) maker.emplace(file, face, pixelSize, spread);
                                    return Store(maker->Make(order[i]));
                                }));
        }
    });
    return glyphs;
}

void Put(const Picture& part, int x, int y, Picture& whole) {
    for (int row = 0; row < part.height; ++row) {
        std::copy_n(&part.pixels[static_cast<size_t>(row) * part.width], part.width,
                    &whole.pixels[static_cast<size_t>(y + row) * whole.width + x]);
    }
}

}  // namespace

GlyphAtlas MakeGlyphAtlas(const std::string& name, const std::filesystem::path& file, int face,
                          const std::set<char32_t>& codes) {
    GlyphAtlas atlas;
    std::vector<Made> glyphs = MakeGlyphs(file, face, codes);
    for (const Made& glyph : glyphs) {
        if (!glyph.exists) atlas.missing.push_back(glyph.code);
    }
    // This has to come before `order` takes pointers to the glyphs, because erasing moves them.
    std::erase_if(glyphs, [](const Made& glyph) { return !glyph.exists; });

    // The tallest first, which wastes least room.
    std::vector<Made*> order;
    double area = 0;
    for (Made& glyph : glyphs) {
        // They take no room in a texture but stay in `glyphs`, so that their advance is written
        // out.
        if (glyph.field.width == 0) continue;  // blanks
        order.push_back(&glyph);
        area += double(glyph.field.width + 1) * (glyph.field.height + 1);
    }
    // The code settles ties, so that the same characters are packed the same way each time.
    std::ranges::sort(order, std::greater(),
                      [](const Made* glyph) { return std::pair(glyph->field.height, glyph->code); });
    // Doubles until the area and 5 percent for waste fit: an area of 100000 needs 105000, more
    // than 256 × 256 = 65536, so 512 is taken. What doesn't fit at 4096 goes into further
    // textures.
    int size = 256;
    while (size < largest && double(size) * size < area * 1.05) size *= 2;

    std::vector<Picture> pictures;
    std::optional<AtlasSpace> space;
    for (Made* made : order) {
        auto place = space ? space->Take(made->field.width, made->field.height) : std::nullopt;
        // At the first glyph, or when there is no room left, a new texture begins; earlier ones
        // are not tried again. A glyph too large for an empty texture makes value() throw.
        if (!place) {
            space.emplace(size, size);
            place = space->Take(made->field.width, made->field.height).value();
            pictures.push_back({size, size, 1, std::vector<std::uint8_t>(static_cast<size_t>(size) * size)});
        }
        Put(made->field, place->x, place->y, pictures.back());
        made->glyph.Source = {float(place->x), float(place->y), float(made->field.width), float(made->field.height)};
        made->glyph.Atlas = static_cast<int>(pictures.size()) - 1;
    }
    if (pictures.empty()) pictures.push_back({1, 1, 1, {0}});  // blanks need one, too

    Data::List atlases, numbers, measures;
    for (size_t i = 0; i < pictures.size(); ++i) atlases.emplace_back(fmt::format("{} {}", name, i + 1));
    // Codes and Glyphs belong together by index, so both are filled in one pass, blanks included.
    for (const Made& glyph : glyphs) {
        numbers.emplace_back(static_cast<std::int64_t>(glyph.code));
        measures.push_back(ToData(glyph.glyph));
    }
    atlas.font.Set("Atlases", std::move(atlases));
    atlas.font.Set("Codes", std::move(numbers));
    atlas.font.Set("Glyphs", std::move(measures));
    atlas.font.Set("PixelSize", pixelSize);
    atlas.font.Set("Spread", spread);
    atlas.textures.resize(pictures.size());
    Jobs::ForEach(pictures.size(), [&](size_t i) { atlas.textures[i] = WritePng(pictures[i]); });
    return atlas;
}
