// Sets texts on the screen, letter by letter: the game draws each where the library puts it.
#pragma once

#include <string_view>
#include <unordered_map>

#include "messages/texts.h"

// How much room the letters of a font take, in shares of its size. The origin is on the base line, y points up.
struct Measure {
    float advance = 1;
    float left = 0, bottom = -0.12f, width = 1, height = 1;
};

class FontMeasures {
public:
    // One letter a line: its code, then the numbers of its measure.
    void Read(std::string_view text, const std::string& file);
    Measure Of(int32_t code) const;

private:
    std::unordered_map<int32_t, Measure> measures;
};

constexpr std::string_view goOnMark = "▼";  // below a line that waits to be read

// Where a text stands on the screen of 1920 x 1080, y down.
struct Block {
    float x = 0, y = 0;  // the left end, or with `centred` the middle, of the first row's base line
    float width = 0;     // rows are broken at this length
    float size = 40, rowHeight = 56;
    bool centred = false;
    int32_t color = 0;  // 0xRRGGBBAA
};

// What somebody says, and for how many rows of it the sheet has room.
constexpr Block lineBlock{.x = 280, .y = 850, .width = 1360, .size = 52, .rowHeight = 70, .color = 0x1D2740FF};
constexpr std::ptrdiff_t lineRows = 3;

// Shows the first letters of the text only, at the places that they have in the whole.
Msg::TextList::Types::TextInfo Lay(std::string_view text, const Block& block, const FontMeasures& font,
                                   size_t letters = static_cast<size_t>(-1));
size_t CountLetters(std::string_view text);
