// Bytes as text of 64 letters, padded with "=".
#pragma once

#include <string>
#include <string_view>

std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);  // blanks around the text are allowed
