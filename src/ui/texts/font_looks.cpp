/*
 * Turns a text's tag into the number of its look, or gives the caller's default for an unknown
 * one.
 */
#include "ui/texts/font_looks.h"

#include <algorithm>

int TextManagerUtil::GetFontLook(std::string_view command, int defaultLook) {
    constexpr std::string_view prefix = "CLT=";
    if (command.starts_with(prefix)) {
        command.remove_prefix(prefix.size());
        const auto known = std::ranges::find(Pnd_CltTypeChkTbl, command);
        if (known != Pnd_CltTypeChkTbl.end()) defaultLook = Pnd_CltTypeNoTbl_[known - Pnd_CltTypeChkTbl.begin()][0];
    }
    // The prefix is gone by now, so CLT=cltMIND gives 26 and not the table's 6.
    if (command == "cltMIND") return 26;
    if (command == "cltWEAK") return 28;
    if (command == "cltAGREE") return 29;
    return defaultLook;
}
