#include "engine/draw/line_breaks.h"

#include <string_view>

namespace {

constexpr std::u32string_view neverFirst =
    U"、。，．・：；？！゛゜´｀¨ヽヾゝゞ々〻ー－―‐～〜…‥’”）〕］｝〉》」』】〙〗〟°′″℃％‰"
    U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ!),.:;?]}%";
constexpr std::u32string_view neverLast = U"‘“（〔［｛〈《「『【〘〖〝￥＄＃([{$#";
constexpr std::u32string_view neverParted = U"…‥―—─";  // from their like

// Characters that words are not made of: kana, ideographs, full-width forms.
bool StandsAlone(char32_t code) {
    return (code >= 0x2e80 && code < 0xa4d0) || (code >= 0xf900 && code < 0xfb00) ||
           (code >= 0xfe30 && code < 0xfe50) || (code >= 0xff00 && code < 0xfff0) ||
           (code >= 0x20000 && code < 0x40000);
}

bool IsIn(std::u32string_view set, char32_t code) { return set.find(code) != set.npos; }

}  // namespace

bool MayBreakBetween(char32_t before, char32_t after) {
    if (IsBlank(after)) return false;  // blanks hang at the end of their line
    if (IsBlank(before)) return true;
    if (IsIn(neverFirst, after) || IsIn(neverLast, before)) return false;
    if (before == after && IsIn(neverParted, before)) return false;
    return StandsAlone(before) || StandsAlone(after);
}
