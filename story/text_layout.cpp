/*
 * Breaks a text into rows and gives each letter its place. BreakIntoRows asks EndOfRow again and
 * again where the row ends, and RowOf measures it; Lay then turns the rows into boxes and colours.
 * WidthOf goes through the same breaking, so it agrees with what Lay shows for the same block.
 * Write hands a laid text over to the frame.
 */
#include "story/text_layout.h"

#include <algorithm>
#include <utility>

#include "story/frame.h"

namespace Story {
namespace {

// Where a reader takes breath: after a sentence, or else in Japanese and Chinese after a comma.
constexpr std::u16string_view sentenceEnds = u".!?。！？", commas = u":：、，";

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

bool MayBreakBetween(int32_t before, int32_t after) {
    // Only after the last of several blanks, so that they stay at the end of a row and don't
    // indent the next.
    if (before == ' ') return after != ' ';
    // Must come before the general rule, which would keep these dots with the former letter in any
    // case. After a full stop they begin a sentence and may begin a row.
    if (after == u'…') return sentenceEnds.find(static_cast<char16_t>(before)) != sentenceEnds.npos;  // a new one
    return (IsWide(before) || IsWide(after)) && !StaysWithFormer(after) && !StaysWithNext(before) && after != ' ';
}

bool EndsWith(std::u16string_view marks, std::span<const int32_t> codes) {
    constexpr std::u16string_view closing = u" \"」』）";
    // Looks past closing quotes and blanks, so a stop inside a quotation still counts. One code is
    // always left, and the caller must pass at least one.
    while (codes.size() > 1 && closing.find(static_cast<char16_t>(codes.back())) != closing.npos) {
        codes = codes.first(codes.size() - 1);
    }
    return marks.find(static_cast<char16_t>(codes.back())) != marks.npos;
}

struct Row {
    size_t first, last;  // letters
    float length;        // without the blanks at its end
};

using Codes = std::span<const int32_t>;

// Where the last row had better begin, at the latest: a single word, or three letters of Japanese, would look lost.
size_t LatestLastRow(Codes codes) {
    // Text of 20 wide letters gives 16, which leaves four for the last row. In "We set sail now"
    // the last word begins at 12 and the result is 11, so the latest break that fits is the one at
    // 7, before "sail".
    constexpr size_t fewest = 4;
    const auto lastWord = static_cast<size_t>(std::find(codes.rbegin(), codes.rend(), ' ').base() - codes.begin());
    if (lastWord < codes.size() && IsWide(codes[lastWord])) return codes.size() - std::min(codes.size(), fewest);
    return lastWord > 0 ? lastWord - 1 : codes.size();
}

// Of the row that begins there.
size_t EndOfRow(Codes codes, size_t first, size_t latest, const Block& block, const Typeface& font) {
    size_t chance = 0, early = 0;              // where it may end; `early` leaves enough for the last row
    size_t afterComma = 0, afterSentence = 0;  // where it had better
    float length = 0;
    for (size_t i = first; i < codes.size(); ++i) {
        if (codes[i] == '\n') return i;
        if (i > first && MayBreakBetween(codes[i - 1], codes[i])) {
            chance = i;
            if (i <= latest) early = i;
            if (block.breaksAtPauses && EndsWith(sentenceEnds, codes.first(i))) afterSentence = i;
            // A comma in the first third of the width is passed over, as the row would be too
            // short.
            if (block.breaksAtPauses && length > block.width / 3 && EndsWith(commas, codes.first(i))) afterComma = i;
        }
        length += font.Of(codes[i]).advance * block.size;
        // Blanks may stand out over the edge. The first letter is accepted at any width, so each
        // row moves on and the loop over the rows ends.
        if (length <= block.width || codes[i] == ' ' || i == first) continue;
        if (block.breaksAtPauses && early > first) chance = early;
        // Reached only when the text is too long for the row, so two short sentences that fit stay
        // together. 0 means that no such place was found.
        for (const size_t end : {afterSentence, afterComma, chance}) {
            if (end > first) return end;
        }
        return i;  // a word that is too long is broken anywhere
    }
    return codes.size();
}

Row RowOf(Codes codes, size_t first, size_t last, const Block& block, const Typeface& font) {
    float length = 0, seen = 0;
    for (size_t i = first; i < last; ++i) {
        length += font.Of(codes[i]).advance * block.size;
        // Blanks at the end don't count, or a centred row would stand too far left.
        if (codes[i] != ' ') seen = length;
    }
    return {first, last, seen};
}

std::vector<Row> BreakIntoRows(Codes codes, const Block& block, const Typeface& font) {
    const size_t latest = LatestLastRow(codes);
    std::vector<Row> rows;
    for (size_t first = 0;;) {
        const size_t end = EndOfRow(codes, first, latest, block, font);
        rows.push_back(RowOf(codes, first, end, block, font));
        if (end == codes.size()) return rows;
        // A line break is skipped and belongs to no row. One at the very end still gives an empty
        // last row.
        first = codes[end] == '\n' ? end + 1 : end;
    }
}

}  // namespace

LaidText Lay(std::string_view text, const Block& block, const Typefaces& faces) {
    const Typeface& font = block.bold ? faces.bold : faces.regular;
    LaidText laid;
    laid.Header.SortOrderNo = block.order;
    laid.FontNo = font.Number();
    const auto codes = Msg::CodesOf(text);
    float y = block.y;
    for (const Row& row : BreakIntoRows(codes, block, font)) {
        float x = block.centred ? block.x - row.length / 2 : block.x;
        // Every row after the first is marked like this, whether the text or the width broke it;
        // CountRows relies on that.
        if (row.first > 0) laid.Codes.push_back('\n');
        for (size_t i = row.first; i < row.last; ++i) {
            const Measure m = font.InTextList(codes[i]);
            // The canvas counts downwards, so what a letter rises above the base line is
            // subtracted.
            const float left = x + m.left * block.size, bottom = y - m.bottom * block.size;
            laid.Pos.insert(laid.Pos.end(),
                            {left, bottom - m.height * block.size, left + m.width * block.size, bottom});
            laid.Codes.push_back(codes[i]);
            x += m.advance * block.size;
        }
        y += block.rowHeight;
    }
    // Four numbers in Pos make two colours: ten letters have 40 and 20.
    laid.Vcolor.assign(laid.Pos.size() / 2, static_cast<int32_t>(block.colour));
    return laid;
}

void Write(Frame& frame, LaidText text) {
    auto& list = frame.List<Msg::TextList>();
    // The fonts are named once, with the first text of the frame's list.
    if (list.Fonts.empty()) Fonts::NameIn(list);
    list.Texts.push_back(std::move(text));
}

size_t CountLetters(std::string_view text) {
    return Msg::CodesOf(text).size() - static_cast<size_t>(std::ranges::count(text, '\n'));
}

size_t CountRows(const LaidText& text) { return 1 + static_cast<size_t>(std::ranges::count(text.Codes, '\n')); }

float WidthOf(std::string_view text, const Block& block, const Typefaces& faces) {
    const auto rows = BreakIntoRows(Msg::CodesOf(text), block, block.bold ? faces.bold : faces.regular);
    // There is a row even for an empty text, so the search for the longest has something to
    // compare.
    return std::ranges::max(rows, {}, &Row::length).length;
}

}  // namespace Story
