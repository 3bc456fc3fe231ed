#include "text_layout.h"

#include <algorithm>
#include <sstream>

#include "source.h"

namespace {

constexpr int32_t outline = static_cast<int32_t>(0xF5EBD5FF);

// A row neither begins with one of these nor ends before it.
bool StaysWithFormer(int32_t code) {
    constexpr std::u16string_view marks =
        u"、。，．：；！？）」』】…‥ー・ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.:;!?)]'\"%";
    return marks.find(static_cast<char16_t>(code)) != marks.npos;
}
bool StaysWithNext(int32_t code) {
    constexpr std::u16string_view marks = u"（「『【([";
    return marks.find(static_cast<char16_t>(code)) != marks.npos;
}
bool IsWide(int32_t code) { return code >= 0x2E80; }

bool MayBreakBetween(int32_t before, int32_t after) {
    if (before == ' ') return after != ' ';
    return (IsWide(before) || IsWide(after)) && !StaysWithFormer(after) && !StaysWithNext(before) && after != ' ';
}

struct Row {
    size_t first, last;  // letters
    float length;        // without the blanks at its end
};

std::vector<Row> BreakIntoRows(const std::vector<int32_t>& codes, const Block& block, const FontMeasures& font) {
    std::vector<Row> rows;
    const auto close = [&](size_t first, size_t last) {
        float length = 0, seen = 0;
        for (size_t i = first; i < last; ++i) {
            length += font.Of(codes[i]).advance * block.size;
            if (codes[i] != ' ') seen = length;
        }
        rows.push_back({first, last, seen});
    };
    size_t first = 0, chance = 0;  // where the row begins, and where it may end
    float length = 0;
    for (size_t i = 0; i < codes.size(); ++i) {
        if (codes[i] == '\n') {
            close(first, i);
            first = chance = i + 1;
            length = 0;
            continue;
        }
        if (i > first && MayBreakBetween(codes[i - 1], codes[i])) chance = i;
        length += font.Of(codes[i]).advance * block.size;
        if (length <= block.width || codes[i] == ' ' || i == first) continue;
        const size_t end = chance > first ? chance : i;  // a word that is too long is broken anywhere
        close(first, end);
        first = chance = end;
        i = end - 1;
        length = 0;
    }
    close(first, codes.size());
    return rows;
}

}  // namespace

void FontMeasures::Read(std::string_view text, const std::string& file) {
    std::istringstream lines{std::string(text)};
    lines.imbue(std::locale::classic());
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        std::istringstream words(line);
        words.imbue(std::locale::classic());
        int32_t code;
        Measure m;
        if (!(words >> code >> m.advance >> m.left >> m.bottom >> m.width >> m.height)) {
            throw SourceError(file, number, "a letter has a code and five numbers");
        }
        measures[code] = m;
    }
}

Measure FontMeasures::Of(int32_t code) const {
    const auto found = measures.find(code);
    if (found != measures.end()) return found->second;
    return IsWide(code) ? Measure{} : Measure{.advance = 0.55f, .width = 0.55f};
}

size_t CountLetters(std::string_view text) { return Msg::CodesOf(text).size(); }

Msg::TextList::Types::TextInfo Lay(std::string_view text, const Block& block, const FontMeasures& font,
                                   size_t letters) {
    Msg::TextList::Types::TextInfo info;
    info.Scolor = outline;
    const auto codes = Msg::CodesOf(text);
    float y = block.y;
    for (const Row& row : BreakIntoRows(codes, block, font)) {
        float x = block.centred ? block.x - row.length / 2 : block.x;
        if (row.first > 0 && row.first < letters) info.Codes.push_back('\n');
        for (size_t i = row.first; i < std::min(row.last, letters); ++i) {
            const Measure m = font.Of(codes[i]);
            const float left = x + m.left * block.size, bottom = y - m.bottom * block.size;
            info.Pos.insert(info.Pos.end(),
                            {left, bottom - m.height * block.size, left + m.width * block.size, bottom});
            info.Vcolor.insert(info.Vcolor.end(), {block.color, block.color});
            info.Codes.push_back(codes[i]);
            x += m.advance * block.size;
        }
        y += block.rowHeight;
    }
    return info;
}
