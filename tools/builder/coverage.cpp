/*
 * Splits a picture into square cells, judges each by the alpha in and around it, and joins
 * neighbours of one look into rectangles. They are listed in pixels as x, y, width and height,
 * solid ones apart from mixed ones, while clear cells are left out. Joined cells are set to Clear
 * in the same grid, so that no cell lands in two rectangles.
 */
#include "coverage.h"

#include <algorithm>

namespace {

constexpr int reach = 4;  // pixels around a place that count there when the picture is drawn smaller

enum class Look { Clear, Mixed, Solid };

Look LookOf(const Picture& picture, int x, int y, int cell) {
    int least = 255, most = 0;
    const int right = std::min(x + cell + reach, picture.width), top = std::min(y + cell + reach, picture.height);
    for (int row = std::max(y - reach, 0); row < top; ++row) {
        const std::uint8_t* const pixels = &picture.pixels[static_cast<size_t>(row) * picture.width * 4];
        for (int column = std::max(x - reach, 0); column < right; ++column) {
            least = std::min<int>(least, pixels[column * 4 + 3]);
            most = std::max<int>(most, pixels[column * 4 + 3]);
        }
    }
    // One pixel within reach that isn't opaque keeps a cell from being Solid, and one that isn't
    // transparent keeps it from being Clear.
    return most == 0 ? Look::Clear : least == 255 ? Look::Solid : Look::Mixed;
}

}  // namespace

Data CoverageOf(const Picture& picture) {
    if (picture.channels != 4) return {};
    const int cell =
        std::max(picture.width, picture.height) > 512 ? 32 : 8;  // few parts are worth more than exact ones
    // Rounded up, so that the rest at the edge gets a cell: a width of 100 with cells of 8 gives
    // 13 columns.
    const int columns = (picture.width + cell - 1) / cell, rows = (picture.height + cell - 1) / cell;
    std::vector<Look> looks;
    for (int y = 0; y < rows; ++y) {
        for (int x = 0; x < columns; ++x) looks.push_back(LookOf(picture, x * cell, y * cell, cell));
    }

    // Cells of one look join to rectangles, to the right as far as it goes, then up.
    Data fields;
    const auto at = [&](int x, int y) -> Look& { return looks[static_cast<size_t>(y) * columns + x]; };
    for (int y = 0; y < rows; ++y) {
        for (int x = 0; x < columns; ++x) {
            const Look look = at(x, y);
            if (look == Look::Clear) continue;
            int right = x + 1, top = y + 1;
            while (right < columns && at(right, y) == look) ++right;
            const auto goesOn = [&] {
                for (int i = x; i < right; ++i) {
                    if (at(i, top) != look) return false;
                }
                return true;
            };
            while (top < rows && goesOn()) ++top;
            for (int row = y; row < top; ++row) std::fill(&at(x, row), &at(x, row) + (right - x), Look::Clear);
            const char* const name = look == Look::Solid ? "SolidParts" : "OtherParts";
            Data list = fields[name];
            // The last cells may reach past the picture and are cut: at a width of 100, the column
            // from 96 is 4 wide.
            list.Add(Data::List{x * cell, y * cell, std::min(right * cell, picture.width) - x * cell,
                                std::min(top * cell, picture.height) - y * cell});
            fields.Set(name, std::move(list));
        }
    }
    return fields;
}
