// Where a text may go on in the next line: at blanks, and between any two Japanese or Chinese characters but those that
// must not begin or end a line.
#pragma once

bool MayBreakBetween(char32_t before, char32_t after);
inline bool IsBlank(char32_t code) { return code == ' ' || code == '\t' || code == U'\u3000'; }
