// The looks of the story library's words, by the tags in its texts.
#pragma once

#include <array>
#include <string_view>

namespace TextManagerUtil {

inline constexpr size_t PND_CLT_TYPE_MAX = 10;
inline constexpr std::array<std::string_view, PND_CLT_TYPE_MAX> Pnd_CltTypeChkTbl = {
    "cltNORMAL", "cltSTRONG", "cltMIND", "cltSYSTEM", "cltWEAK",
    "cltAGREE",  "cltGAYA",   "cltBIG",  "cltHATTEN", "cltWORD"};
// For each of these: the ordinary look, the one in a trial, the one in a running debate.
inline constexpr int Pnd_CltTypeNoTbl_[PND_CLT_TYPE_MAX][3] = {{4, 10, 24}, {5, 11, 25}, {6, 12, 26}, {7, 13, 27},
                                                               {7, 28, 28}, {7, 29, 29}, {7, 30, 30}, {7, 31, 31},
                                                               {7, 33, 33}, {14, 14, 14}};

int GetFontLook(std::string_view command, int defaultLook);  // of a tag such as "CLT=cltSTRONG"

}  // namespace TextManagerUtil
