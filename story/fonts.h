// How much room the game's letters take. The content builder measures its fonts and writes the numbers down:
//
//     stretch 0 12540 1 0.6                    in text lists of language 0 the game scales this letter
//     font bold                                then one letter a line: its code and its measure
//     65 0.641 -0.1458 -0.125 0.9375 1
#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <unordered_map>

#include "native/messages/message.h"

namespace Story {

// In shares of the font's size. The origin is on the base line, y points up.
struct Measure {
    float advance = 1;
    float left = 0, bottom = -0.12f, width = 1, height = 1;  // of its picture, which has a clear margin
};

constexpr bool IsWide(int32_t code) { return code >= 0x2E80; }  // as the letters of Japanese and Chinese are

enum class Face { Regular, Bold };  // in the order of the font numbers

// One face in one language. It is good for as long as the fonts that it came from.
class Typeface {
public:
    int32_t Number() const { return static_cast<int32_t>(face); }
    Measure Of(int32_t code) const;
    Measure InTextList(int32_t code) const;  // a picture that the game will stretch is so much smaller

private:
    friend class Fonts;
    struct Stretch {
        float x, y;
    };
    using Measures = std::unordered_map<int32_t, Measure>;
    using Stretches = std::unordered_map<int32_t, Stretch>;

    Typeface(Face face, const Measures* measures, const Stretches* stretches)
        : face(face), measures(measures), stretches(stretches) {}

    Face face;
    const Measures* measures;  // none for a font that was not measured
    const Stretches* stretches;
};

class Fonts {
public:
    void Read(std::string_view text, const std::string& file);
    Typeface Of(Face face, size_t language) const;  // 0 Japanese, 1 English, 2 Chinese

    // Gives a text list or a sprite text list the table that the faces' numbers refer to.
    template <class List>
    static void NameIn(List& list) {
        list.Fonts.clear();
        for (const std::string_view name : names) list.Fonts.emplace_back().FontName = Msg::CodesOf(name);
    }

private:
    static constexpr std::string_view names[] = {"text", "bold"};

    std::map<std::string, Typeface::Measures> fonts;
    std::array<Typeface::Stretches, 3> stretches;
};

}  // namespace Story
