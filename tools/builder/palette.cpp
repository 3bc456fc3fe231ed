/*
 * Writes a picture as a PNG with a palette, keeping the main colours of its SVG exact. InksOf
 * counts those colours, libimagequant finds the rest of the palette around them, and each pixel
 * becomes one byte that points into it. When the quality would be too low, the picture is written
 * with all its colours.
 */
#include "palette.h"

#include <libimagequant.h>

#include <algorithm>
#include <charconv>
#include <map>
#include <memory>

namespace {

constexpr size_t mostInks = 48;  // the other places of the palette are for their edges
constexpr int leastQuality = 85;

std::vector<liq_color> InksOf(std::string_view svg) {
    std::map<unsigned, int> uses;
    for (size_t at = 0; (at = svg.find("=\"#", at)) != svg.npos;) {
        at += 3;
        unsigned colour = 0;
        const char* end = std::from_chars(&svg[at], svg.end(), colour, 16).ptr;
        // Only six digits count: "#ff8800" does, "#fff" doesn't.
        if (end == &svg[at] + 6) ++uses[colour];
    }
    std::vector<std::pair<unsigned, int>> sorted(uses.begin(), uses.end());
    // Most used first; equal counts are ordered by colour, so the choice is always the same.
    std::ranges::sort(sorted, std::greater(), [](const auto& use) { return std::pair(use.second, use.first); });
    sorted.resize(std::min(sorted.size(), mostInks));
    std::vector<liq_color> inks;
    for (const auto& [colour, count] : sorted) {
        inks.push_back({std::uint8_t(colour >> 16), std::uint8_t(colour >> 8), std::uint8_t(colour), 255});
    }
    return inks;
}

template <class T>
auto Owned(T* made, void (*destroy)(T*)) {
    return std::unique_ptr<T, void (*)(T*)>(made, destroy);
}

}  // namespace

std::string WritePalettePng(const Picture& picture, std::string_view svg) {
    const auto settings = Owned(liq_attr_create(), liq_attr_destroy);
    liq_set_speed(settings.get(), 10);
    liq_set_quality(settings.get(), leastQuality, 100);
    const auto image =
        Owned(liq_image_create_rgba(settings.get(), picture.pixels.data(), picture.width, picture.height, 0),
              liq_image_destroy);
    // Fixed colours must be in place before the quantizing.
    for (const liq_color ink : InksOf(svg)) liq_image_add_fixed_color(image.get(), ink);
    liq_result* found = nullptr;
    if (liq_image_quantize(image.get(), settings.get(), &found) != LIQ_OK) return WritePng(picture);
    const auto result = Owned(found, liq_result_destroy);

    Picture places{picture.width, picture.height, 1, std::vector<std::uint8_t>(picture.pixels.size() / 4)};
    // Without dithering, flat areas stay flat.
    liq_set_dithering_level(result.get(), 0);
    liq_write_remapped_image(result.get(), image.get(), places.pixels.data(), places.pixels.size());
    // Taken after the remapping, which may still adjust the palette. It belongs to result.
    const liq_palette* palette = liq_get_palette(result.get());
    return WritePng(places, {reinterpret_cast<const std::uint8_t*>(palette->entries), palette->count * 4});
}
