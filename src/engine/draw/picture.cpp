/*
 * Reads PNG and JPEG pictures from memory, writes PNG, and gives colour to empty pixels. The first
 * bytes decide between the two formats; whatever is not JPEG goes to libpng, whose failures become
 * exceptions in Check. PNG rows are read and written with a negative stride, so both sides agree
 * that the bottom row comes first in memory.
 */
#include "engine/draw/picture.h"

#include <png.h>
#include <sys/mman.h>

#include <cstring>
#include <memory>
#include <stdexcept>

#include "engine/movie/movie_reader.h"

namespace {

// libpng's record, freed in every case.
struct PngImage : png_image {
    // The record has to be zero but for the version before libpng gets it; then freeing is
    // harmless even if nothing was opened.
    PngImage() : png_image{} { version = PNG_IMAGE_VERSION; }
    ~PngImage() { png_image_free(this); }
    void Check(int result) const {
        if (!result) throw std::runtime_error(std::string("bad PNG: ") + message);
    }
};

bool IsJpeg(std::string_view bytes) { return bytes.starts_with("\xff\xd8\xff"); }

// FFmpeg takes one for a very short movie.
Picture ReadJpeg(std::string_view bytes) {
    const auto reader = MovieReader::Open({bytes, nullptr, {}});
    reader->GoTo(0);
    const auto pixels = reader->Picture(reader->Width(), reader->Height(), false);
    if (pixels.empty()) throw std::runtime_error("bad JPEG");
    return {reader->Width(), reader->Height(), 4, {pixels.begin(), pixels.end()}};
}

}  // namespace

Picture ReadPicture(std::string_view bytes) {
    if (IsJpeg(bytes)) return ReadJpeg(bytes);
    PngImage png;
    png.Check(png_image_begin_read_from_memory(&png, bytes.data(), bytes.size()));
    // Only a picture with neither colour nor alpha stays at one channel; gray with alpha becomes
    // four.
    const bool gray = !(png.format & (PNG_FORMAT_FLAG_COLOR | PNG_FORMAT_FLAG_ALPHA));
    png.format = gray ? PNG_FORMAT_GRAY : PNG_FORMAT_RGBA;
    Picture picture{static_cast<int>(png.width), static_cast<int>(png.height), gray ? 1 : 4, {}};
    const auto stride = static_cast<png_int_32>(PNG_IMAGE_ROW_STRIDE(png));
    ResizePixels(picture.pixels, PNG_IMAGE_SIZE(png));
    png.Check(png_image_finish_read(&png, nullptr, picture.pixels.data(), -stride, nullptr));
    return picture;
}

void ResizePixels(std::vector<std::uint8_t>& pixels, size_t size) {
    constexpr std::uintptr_t page = 2 << 20;
    // Reserving gets the memory without touching it. The advice must come before resize, which
    // fills it with zeros and so makes the system supply the pages.
    pixels.reserve(size);
    const auto at = reinterpret_cast<std::uintptr_t>(pixels.data());
    // The start is rounded up and the end down, so that only whole pages inside the buffer are
    // meant: 5 MiB from address 1 MiB give 2 to 6 MiB. A small buffer leaves none. A failure
    // doesn't matter, as this is only advice.
    const auto begin = (at + page - 1) / page * page, end = (at + size) / page * page;
    if (begin < end) madvise(reinterpret_cast<void*>(begin), end - begin, MADV_HUGEPAGE);
    pixels.resize(size);
}

PictureSize ReadPictureSize(std::string_view bytes) {
    if (IsJpeg(bytes)) {
        // A JPEG is decoded whole for its size, while for a PNG the beginning is enough.
        const Picture picture = ReadJpeg(bytes);
        return {picture.width, picture.height};
    }
    PngImage png;
    png.Check(png_image_begin_read_from_memory(&png, bytes.data(), bytes.size()));
    return {static_cast<int>(png.width), static_cast<int>(png.height)};
}

std::string WritePng(const Picture& picture, std::span<const std::uint8_t> palette) {
    PngImage png;
    png.width = static_cast<png_uint_32>(picture.width);
    png.height = static_cast<png_uint_32>(picture.height);
    png.format = picture.channels == 1 ? PNG_FORMAT_GRAY : PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    // With a palette each pixel is one byte, an index into entries of four bytes: 1024 bytes make
    // 256 colours.
    if (!palette.empty()) {
        png.format = PNG_FORMAT_RGBA_COLORMAP;
        png.colormap_entries = static_cast<png_uint_32>(palette.size() / 4);
        png.flags = 0;
    }
    const auto stride = static_cast<png_int_32>(PNG_IMAGE_ROW_STRIDE(png));
    // The upper limit for this size and format, so a single write is enough. The call then sets
    // size to what it used.
    std::string bytes(PNG_IMAGE_PNG_SIZE_MAX(png), '\0');
    png_alloc_size_t size = bytes.size();
    png.Check(png_image_write_to_memory(&png, bytes.data(), &size, 0, picture.pixels.data(), -stride, palette.data()));
    return bytes.substr(0, size);  // without the room that was left over
}

// Gives each bare pixel the colour of a neighbour but keeps its alpha at zero, so smoothing at an
// edge doesn't mix in black. The first pass carries colours towards higher rows and columns, the
// second back. In the row (bare, red, bare) the first fills the last pixel and the second the
// first one.
void SpreadColors(Picture& picture) {
    if (picture.channels != 4) return;
    // A pixel is bare when nothing is known of its colour.
    std::vector<std::uint32_t> row(static_cast<size_t>(picture.width));
    std::vector<std::uint32_t> former(row.size());
    const auto pass = [&](bool up) {
        // A pass has no row before its first one.
        std::fill(former.begin(), former.end(), 0);
        for (int i = 0; i < picture.height; ++i) {
            auto* bytes = picture.pixels.data() + static_cast<size_t>(up ? i : picture.height - 1 - i) * row.size() * 4;
            std::memcpy(row.data(), bytes, row.size() * 4);
            std::uint32_t last = 0;
            for (size_t at = 0; at < row.size(); ++at) {
                const size_t x = up ? at : row.size() - 1 - at;
                if (row[x] != 0) {
                    last = row[x];
                } else {
                    // The pixel before it in the row goes first, then the one in the row just
                    // done, which already holds spread colours.
                    if (last == 0) last = former[x];
                    // Clears the highest byte, which is the alpha where the lowest byte comes
                    // first in memory.
                    row[x] = last & 0xffffff;
                }
            }
            std::memcpy(bytes, row.data(), row.size() * 4);
            std::swap(row, former);
        }
    };
    pass(true);
    pass(false);
}
