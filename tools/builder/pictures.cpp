/*
 * Turns SVG drawings into PNG textures and the sprites that cut them out, and registers both in an
 * AssetBook. A drawing is read and measured at once, while its pixels are made in callbacks that
 * hold the shared Drawing and go through the Cache. AddPictures works folder by folder: it reads
 * the drawings, adds the borders from slices.csv, gives large pictures a texture of their own and
 * packs the small ones into sheets. Borders have to be in place before AddSprite runs, because it
 * copies them into the sprite's fields. Pixel rows and sprite rectangles count from the bottom,
 * the spots of a sheet from the top.
 */
#include "pictures.h"

#include <fmt/format.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <array>
#include <optional>
#include <sstream>

#include "cache.h"
#include "coverage.h"
#include "engine/draw/picture.h"
#include "engine/objects/data.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "files.h"
#include "palette.h"

namespace fs = std::filesystem;

namespace {

constexpr int largest = 2048;       // of a shared texture
// Counted per side. A side of 512 needs a cell of 528, so whatever is shared fits an empty sheet.
constexpr int largestShared = 512;  // larger pictures have a texture of their own
constexpr int room = 8;             // around each, filled with its edge: textures are drawn down to an eighth

struct Drawing {
    std::string name;  // "ui/button"
    fs::path file;
    std::string svg;
    std::array<float, 4> border{};  // left, bottom, right, top
    int width = 0, height = 0;
    // As a fraction of the size, from the lower left.
    std::optional<Vector2> pivot;  // where the drawing has its origin, when that is not a corner
};

// Gives RGBA rows from the bottom up with colours not multiplied by alpha, whereas cairo's ARGB32
// has the top row first and colours multiplied by alpha. Throws a Fault with librsvg's message if
// there is one.
Picture Draw(const Drawing& source) {
    GError* error = nullptr;
    const auto fail = [&](const char* what) {
        // The message is read first, because g_clear_error frees it.
        const Fault fault({source.file.string()}, error ? error->message : what);
        g_clear_error(&error);
        throw fault;
    };
    const std::unique_ptr<RsvgHandle, void (*)(void*)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(source.svg.data()), source.svg.size(), &error),
        g_object_unref);
    if (!handle) fail("no SVG");
    const std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, source.width, source.height), cairo_surface_destroy);
    const std::unique_ptr<cairo_t, void (*)(cairo_t*)> context(cairo_create(surface.get()), cairo_destroy);
    const RsvgRectangle all{0, 0, double(source.width), double(source.height)};
    if (!rsvg_handle_render_document(handle.get(), context.get(), &all, &error)) fail("can't be drawn");
    // Cairo may hold back drawing until the flush, so the pixels are read only after it.
    cairo_surface_flush(surface.get());

    Picture picture{source.width, source.height, 4, {}};
    picture.pixels.resize(static_cast<size_t>(source.width) * source.height * 4);
    const unsigned char* const from = cairo_image_surface_get_data(surface.get());
    // Cairo may pad its rows, so they are stepped through by stride and not by width * 4.
    const int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < source.height; ++y) {
        const auto* row =
            reinterpret_cast<const std::uint32_t*>(from + static_cast<size_t>(source.height - 1 - y) * stride);
        std::uint8_t* to = &picture.pixels[static_cast<size_t>(y) * source.width * 4];
        for (int x = 0; x < source.width; ++x, to += 4) {
            const std::uint32_t alpha = row[x] >> 24;
            // A clear pixel has no colour to recover and would divide by zero; it stays as resize
            // left it.
            for (int i = 0; i < 3 && alpha; ++i) {
                // Divides the alpha out again, rounded to the nearest: a colour of 64 under alpha
                // 128 gives (64 * 255 + 64) / 128 = 128. i = 0 takes red from bits 16 to 23, then
                // come green and blue.
                to[i] = static_cast<std::uint8_t>(((row[x] >> (16 - 8 * i) & 255) * 255 + alpha / 2) / alpha);
            }
            to[3] = static_cast<std::uint8_t>(alpha);
        }
    }
    return picture;
}

// `width`, `height` and `viewBox` of the drawing.
void Measure(Drawing& source) {
    // Points into the SVG text just behind the opening quote, or at an empty string. The blank
    // before the name keeps `stroke-width` from passing for `width`; blank, equals sign and quote
    // are the 3 that are added. The readers below stop at the closing quote by themselves.
    const auto value = [&](std::string_view name) {
        const auto at = source.svg.find(fmt::format(" {}=\"", name), source.svg.find("<svg"));
        return at == source.svg.npos ? "" : source.svg.c_str() + at + name.size() + 3;
    };
    source.width = std::atoi(value("width"));
    source.height = std::atoi(value("height"));
    // atoi gives 0 for an attribute that is absent or no number, so those end here as well.
    if (std::min(source.width, source.height) <= 0 || std::max(source.width, source.height) > 8192) {
        throw Fault({source.file.string()}, "the drawing has no width and height in pixels");
    }
    float x, y, width, height;
    if (std::sscanf(value("viewBox"), "%f %f %f %f", &x, &y, &width, &height) == 4 && (x != 0 || y != 0)) {
        // SVG counts y downwards and the pivot upwards. With the viewBox "-20 -80 100 100" the
        // origin lies 20 from the left and 80 below the top, which gives (0.2, 0.2).
        source.pivot = Vector2(-x / width, 1 + y / height);
    }
}

using Source = std::shared_ptr<Drawing>;

Source ReadDrawing(const fs::path& file, std::string name) {
    const auto drawing = std::make_shared<Drawing>(std::move(name), file, ReadFile(file));
    Measure(*drawing);
    return drawing;
}

// A drawing that fails is left out of the result and reported, and the others go on. Its name is
// still registered, with records that throw when they are asked for.
std::vector<Source> ReadDrawings(const fs::path& root, const std::string& folder, AssetBook& assets) {
    std::vector<Source> sources;
    for (const SourceFile& file : FindFiles(root / folder, ".svg")) {
        const std::string name = (folder / file.name).replace_extension().string();
        const size_t before = sources.size();
        Problems::Guard({file.path.string()}, [&] { sources.push_back(ReadDrawing(file.path, name)); });
        // Guard keeps the Fault to itself, so only the grown list tells that the drawing was read.
        if (sources.size() > before) continue;
        // Whoever shows the faulty picture has nothing to complain of.
        for (const char* kind : {"Texture", "Sprite"}) {
            assets.Add(kind, name, {file.path.string()}, [](AssetRecord&) { throw Fault({}, "reported"); });
        }
    }
    return sources;
}

// slices.csv: name,left,bottom,right,top of what is stretched.
void ReadSlices(const fs::path& file, const std::string& folder, const std::vector<Source>& sources) {
    if (!fs::exists(file)) return;
    std::istringstream lines(ReadFile(file));
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        if (number == 1 || line.empty()) continue;
        // Without a comma this is the end of the line, where line[comma] is the closing zero;
        // sscanf then finds no numbers and the line is reported.
        const auto comma = std::min(line.find(','), line.size());
        const auto name = folder + '/' + line.substr(0, comma);
        const auto found = std::ranges::find(sources, name, [](const Source& source) { return source->name; });
        std::array<float, 4> border{};
        if (found == sources.end()) {
            // After earlier losses the picture may be one that failed to load, so its absence
            // proves nothing.
            if (Problems::Losses() > 0) continue;
            Problems::Add({file.string(), number, 1}, fmt::format("there is no picture {}", name));
        } else if (std::sscanf(&line[comma], ",%f,%f,%f,%f", &border[0], &border[1], &border[2], &border[3]) != 4) {
            Problems::Add({file.string(), number, 1}, "expected name,left,bottom,right,top");
        } else {
            (*found)->border = border;
        }
    }
}

// ---- shared textures

struct Spot {
    Source source;
    int x = 0, y = 0;  // of the picture, from the upper left
};

// Width and height are what the spots take up including their room, not the limits they were
// arranged in.
struct Sheet {
    std::vector<Spot> spots;
    int width = 0, height = 0;
};

// The picture with room on both sides, rounded up to a multiple of 8: 50 + 16 = 66 becomes 72.
// Cells thus begin at multiples of 8, too.
int Cell(int size) { return (size + 2 * room + room - 1) / room * room; }

// In rows, the tallest first.
std::vector<Sheet> Arrange(std::vector<Source> sources) {
    // The name settles the order among equal heights, so the same pictures give the same sheets,
    // and with them the same cache keys, in whatever order the files were found.
    std::ranges::sort(sources, std::greater(),
                      [](const Source& source) { return std::pair(source->height, source->name); });
    // The width doubles until a square of it holds all cells and a tenth more. Ten pictures of 100
    // x 100 have cells of 120, together 144000; with the tenth 158400, too much for 256 squared,
    // so the width is 512.
    double area = 0;
    int width = 256;
    for (const Source& source : sources) {
        area += double(Cell(source->width)) * Cell(source->height);
        width = std::max(width, Cell(source->width));
    }
    while (width < largest && double(width) * width < area * 1.1) width *= 2;

    std::vector<Sheet> sheets;
    int x = 0, y = 0, row = 0;
    for (const Source& source : sources) {
        const int cellWidth = Cell(source->width), cellHeight = Cell(source->height);
        // The row is full: the next begins below its tallest cell.
        if (x + cellWidth > width) x = 0, y += row, row = 0;
        // The first picture opens the first sheet here, and later ones a new sheet when the height
        // runs out.
        if (sheets.empty() || y + cellHeight > largest) {
            sheets.emplace_back();
            x = y = row = 0;
        }
        sheets.back().spots.push_back({source, x + room, y + room});
        x += cellWidth;
        row = std::max(row, cellHeight);
        sheets.back().width = std::max(sheets.back().width, x);
        sheets.back().height = std::max(sheets.back().height, y + row);
    }
    return sheets;
}

// The spots are drawn side by side without a lock, since each writes only inside its own cell and
// the cells don't overlap.
Picture Draw(const Sheet& sheet) {
    Picture whole{sheet.width, sheet.height, 4, {}};
    whole.pixels.resize(static_cast<size_t>(sheet.width) * sheet.height * 4);
    Jobs::ForEach(sheet.spots.size(), [&](size_t i) {
        const Spot& spot = sheet.spots[i];
        const Picture part = Draw(*spot.source);
        // From the top to the bottom: in a sheet 120 high a picture of 100 at y = 8 starts at row
        // 12, which leaves its 8 rows of room below.
        const int bottom = sheet.height - spot.y - part.height;
        for (int y = -room; y < part.height + room; ++y) {
            for (int x = -room; x < part.width + room; ++x) {
                // Outside the picture the nearest edge pixel is repeated, which fills the room.
                const int fromX = std::clamp(x, 0, part.width - 1), fromY = std::clamp(y, 0, part.height - 1);
                std::copy_n(&part.pixels[(static_cast<size_t>(fromY) * part.width + fromX) * 4], 4,
                            &whole.pixels[(static_cast<size_t>(bottom + y) * sheet.width + spot.x + x) * 4]);
            }
        }
    });
    return whole;
}

// Name, border and pivot don't change the pixels and are therefore not part of the key. Whatever
// else comes to influence Draw has to go into it.
std::string Png(const Drawing& drawing) {
    return Cache::Get(Cache::Key({CODE_HASH, "picture", drawing.svg}),
                      [&] { return WritePalettePng(Draw(drawing), drawing.svg); });
}

// The size of the sheet follows from its spots, so their places and drawings are enough for the
// key.
std::string Png(const Sheet& sheet) {
    std::string all;
    for (const Spot& spot : sheet.spots) all += fmt::format("{} {} {}", spot.x, spot.y, spot.source->svg);
    return Cache::Get(Cache::Key({CODE_HASH, "sheet", all}), [&] { return WritePng(Draw(sheet)); });
}

// Where the picture is solid and where it is clear; none where knowing that saves nothing.
Data Coverage(const Drawing& drawing) {
    // The border only decides whether to measure. The measuring itself covers the whole picture,
    // which is why the key has the drawing alone.
    const auto& [left, bottom, right, top] = drawing.border;
    const bool isSliced = drawing.border != std::array<float, 4>{};
    if (!isSliced && std::max(drawing.width, drawing.height) < 128) return {};
    // A middle without pixels is stretched from its edge, which no part holds.
    if (left + right >= float(drawing.width) || bottom + top >= float(drawing.height)) return {};
    // Runs only when the cache has no coverage yet, and then puts the PNG into the cache as well.
    const auto measure = [&] { return ToBytes(CoverageOf(ReadPicture(Png(drawing)))); };
    return FromBytes(Cache::Get(Cache::Key({CODE_HASH, "coverage", drawing.svg}), measure));
}

// x and y are the lower left corner within the texture. The fields are settled now, but the
// coverage waits until the record is asked for; the captured source keeps the drawing alive until
// then.
void AddSprite(const std::string& texture, const Source& source, int x, int y, AssetBook& assets) {
    const Drawing& drawing = *source;
    Data fields;
    fields.Set("Texture", texture);
    fields.Set("Rect", Data::List{x, y, drawing.width, drawing.height});
    const auto& border = drawing.border;
    if (border != std::array<float, 4>{}) fields.Set("Border", Data::List(border.begin(), border.end()));
    if (drawing.pivot) fields.Set("Pivot", ToData(*drawing.pivot));
    assets.Add("Sprite", drawing.name, {drawing.file.string()}, [fields, source](AssetRecord& record) {
        record.fields = fields;
        const Data parts = Coverage(*source);
        if (parts.IsNone()) return;
        for (const auto& [name, list] : parts.Entries()) record.fields.Set(name, list);
    });
}

}  // namespace

std::string DrawPng(const fs::path& drawing) { return Png(*ReadDrawing(drawing, {})); }

// The result is dropped: what counts is that coverage and PNG are in the cache afterwards. For a
// longer side below 128 it only reads and measures the file, as no border is known here.
void PreparePicture(const fs::path& drawing) { Coverage(*ReadDrawing(drawing, {})); }

// Reads no slices.csv and shares no texture, whatever the size. A Fault of the drawing goes to the
// caller, unlike in AddPictures.
void AddPicture(const fs::path& file, const std::string& name, AssetBook& assets) {
    const Source source = ReadDrawing(file, name);
    assets.Add("Texture", name, {file.string()}, [source](AssetRecord& record) { record.bytes = Png(*source); });
    AddSprite(name, source, 0, 0, assets);
}

void AddPictures(const fs::path& root, AssetBook& assets) {
    if (!fs::exists(root)) return;
    for (const SourceFile& file : FindFiles(root, "")) {
        const auto kind = file.path.extension();
        if (kind == ".svg" || kind == ".csv") continue;
        Problems::Add({file.path.string()},
                      fmt::format("pictures are drawn as .svg; nothing reads {} files", kind.string()));
    }
    std::vector<std::function<void()>> dear;  // drawn now, side by side; the records find them in the cache
    // Each folder directly below the root makes its own sheets, so pictures of different folders
    // never share one.
    for (const auto& entry : fs::directory_iterator(root)) {
        if (!entry.is_directory()) continue;
        const std::string folder = entry.path().filename().string();
        const auto sources = ReadDrawings(root, folder, assets);
        ReadSlices(entry.path() / "slices.csv", folder, sources);
        std::vector<Source> small;
        for (const Source& source : sources) {
            const Place place{source->file.string()};
            const bool isSmall = source->width <= largestShared && source->height <= largestShared;
            // Something may refer to the texture of a small picture, too.
            assets.Add(
                "Texture", source->name, place, [source](AssetRecord& record) { record.bytes = Png(*source); },
                isSmall ? AssetBook::Ships::WhenUsed : AssetBook::Ships::Always);
            if (isSmall) {
                small.push_back(source);
            } else {
                AddSprite(source->name, source, 0, 0, assets);
            }
            // Runs on another thread, so the Guard is inside the job and ties a Fault to this
            // drawing.
            dear.push_back([source, place] { Problems::Guard(place, [&] { Coverage(*source); }); });
        }
        const auto sheets = Arrange(small);
        for (size_t i = 0; i < sheets.size(); ++i) {
            const Sheet& sheet = sheets[i];
            // "ui 1", "ui 2": with a blank, where the names of pictures have a slash.
            const std::string name = fmt::format("{} {}", folder, i + 1);
            assets.Add("Texture", name, {folder}, [sheet](AssetRecord& record) { record.bytes = Png(sheet); });
            for (const Spot& spot : sheet.spots) {
                AddSprite(name, spot.source, spot.x, sheet.height - spot.y - spot.source->height, assets);
            }
            // Takes a copy of the sheet, since the job runs after this folder's list is gone.
            dear.push_back([sheet, folder] { Problems::Guard({folder}, [&] { Png(sheet); }); });
        }
    }
    // Only after the last folder, so that the jobs leave the book alone: they draw and fill the
    // cache.
    Jobs::ForEach(dear.size(), [&](size_t i) { dear[i](); });
}
