// Sets texts on the screen, letter by letter: the game draws each where the library puts it.
#pragma once

#include <string_view>

#include "messages/texts.h"
#include "story/fonts.h"

namespace Story {

class Frame;

// Of one language.
struct Typefaces {
    Typefaces(const Fonts& fonts, size_t language)
        : regular(fonts.Of(Face::Regular, language)), bold(fonts.Of(Face::Bold, language)) {}

    Typeface regular, bold;
};

// Where a text stands on the canvas.
struct Block {
    float x = 0, y = 0;  // the left end, or with `centred` the middle, of the first row's base line
    float width = 0;     // rows are broken at this length
    float size = 40, rowHeight = 56;
    bool centred = false, bold = false;
    bool breaksAtPauses = false;  // rather after a sentence than at the last word that fits
    uint32_t colour = 0;          // 0xRRGGBBAA
    int order = 0;
};

using LaidText = Msg::TextList::Types::TextInfo;

// Every code but a line break has four numbers in `Pos`, left, top, right and bottom, and two colours.
LaidText Lay(std::string_view text, const Block& block, const Typefaces& faces);

// Adds it to the frame's list of texts.
void Write(Frame& frame, LaidText text);

size_t CountLetters(std::string_view text);  // without line breaks
size_t CountRows(const LaidText& text);
float WidthOf(std::string_view text, const Block& block, const Typefaces& faces);  // of its longest row

}  // namespace Story
