/*
 * Finds the glyph for a character in the font's own atlases, then in those of its fallbacks, then
 * in a late atlas that is filled at run time. A character found in none of them starts a job that
 * computes its field from the font file. The job's result goes into the late atlas, and later
 * calls of Find return it. OnLoad has to run first, as it builds the index and the late store.
 */
#include "engine/draw/font.h"

#include "engine/draw/glyph_maker.h"
#include "engine/objects/type.h"
#include "engine/services/jobs.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"

DESCRIBE(Font) {
    c.Base<Asset>();
    c.Field("Atlases", &Font::Atlases);
    c.Field("Codes", &Font::Codes);
    c.Field("Glyphs", &Font::Glyphs);
    c.Field("Ascent", &Font::Ascent);
    c.Field("Descent", &Font::Descent);
    c.Field("LineHeight", &Font::LineHeight);
    c.Field("PixelSize", &Font::PixelSize);
    c.Field("Spread", &Font::Spread);
    c.Field("Fallbacks", &Font::Fallbacks);
    c.Field("Material", &Font::Material);
    c.Field("File", &Font::File);
    c.Field("Face", &Font::Face);
}

// The order is advance, corner x and y, source x, y, width and height, atlas. Write must keep to
// the same order.
void Value<Glyph>::Read(Glyph& glyph, const Data& data, Links&) {
    if (data.Items().size() != 8) throw DataError("expected 8 numbers");
    float v[8];
    for (size_t i = 0; i < 8; ++i) v[i] = static_cast<float>(data.Items()[i].Number());
    glyph = {v[0], {v[1], v[2]}, {v[3], v[4], v[5], v[6]}, static_cast<int>(v[7])};
}

Data Value<Glyph>::Write(const Glyph& g) {
    Data::List list;
    for (const float value : {g.Advance, g.Corner.x, g.Corner.y, g.Source.x, g.Source.y, g.Source.width,
                              g.Source.height, static_cast<float>(g.Atlas)}) {
        list.emplace_back(static_cast<double>(value));
    }
    return list;
}

// ---- characters that no atlas had

struct Font::Late {
    static constexpr int size = 1024;

    std::unordered_map<char32_t, std::optional<Glyph>> glyphs;  // none: not ready, or nowhere to be had
    std::shared_ptr<Texture> atlas;
    AtlasSpace space{size, size};

    void Take(char32_t code, MadeGlyph made) {
        const Picture& field = made.field;
        if (field.width > 0) {
            const auto place = space.Take(field.width, field.height);
            // The entry for this code stays empty, so Find doesn't start another job for it and
            // the warning isn't repeated.
            if (!place) return Log::Warning("no room for U+{:04X}", static_cast<unsigned>(code));
            // Made with the first glyph that has pixels. Blanks need no place, so Find may return
            // one with a null atlas.
            if (!atlas) atlas = Texture::FromPixels(size, size, {}, Texture::Formats::Gray);
            atlas->SetPart(place->x, place->y, field.width, field.height, field.pixels);
            made.glyph.Source = {float(place->x), float(place->y), float(field.width), float(field.height)};
        }
        glyphs[code] = made.glyph;
        // Shared by all fonts: comparing Arrivals() with an earlier value tells whether anything
        // has come in since.
        ++arrivals;
    }
};

void Font::OnLoad(AssetBytes) {
    if (Codes.size() != Glyphs.size()) throw DataError("a font needs one glyph for each code");
    for (const Glyph& glyph : Glyphs) {
        // Checked once here, because Find indexes Atlases with this number unchecked.
        if (glyph.Atlas < 0 || static_cast<size_t>(glyph.Atlas) >= Atlases.size()) throw DataError("no such atlas");
    }
    // When a code is listed twice, emplace keeps the first.
    for (size_t i = 0; i < Codes.size(); ++i) places.emplace(Codes[i], i);
    late = std::make_shared<Late>();
}

const Glyph* Font::FindOwn(char32_t code) const {
    const auto found = places.find(code);
    return found == places.end() ? nullptr : &Glyphs[found->second];
}

std::optional<Font::Found> Font::Find(char32_t code) const {
    if (const Glyph* own = FindOwn(code)) return Found{this, own, Atlases[static_cast<size_t>(own->Atlas)].get()};
    // Fallbacks are asked with FindOwn, not Find: their own fallbacks and late glyphs don't count,
    // and fonts that name each other can't loop.
    for (const auto& fallback : Fallbacks) {
        const Glyph* found = fallback ? fallback->FindOwn(code) : nullptr;
        if (found) return Found{fallback.get(), found, fallback->Atlases[static_cast<size_t>(found->Atlas)].get()};
    }
    if (!late || File.empty()) return std::nullopt;
    // An empty entry marks the code as asked for, so each character gets one job, even if that
    // finds nothing.
    const auto [known, isNew] = late->glyphs.try_emplace(code);
    // Elements of an unordered_map keep their address when it grows, so glyphs handed out earlier
    // remain valid as others arrive.
    if (known->second) return Found{this, &*known->second, late->atlas.get()};
    if (isNew) {
        // Everything is captured by value, so the job doesn't touch the font. Each job opens the
        // file for itself and shares no FreeType state with others.
        const auto make = [path = Paths::Shipped() / File, face = Face, size = PixelSize, spread = Spread, code] {
            return GlyphMaker(path, face, size, spread).Make(code);
        };
        // Holding the late store rather than the font lets the font go while a job is under way.
        Jobs::Run(make).Then(nullptr, [late = late, code](std::optional<MadeGlyph> made) {
            if (made) late->Take(code, std::move(*made));
        });
    }
    return std::nullopt;
}
