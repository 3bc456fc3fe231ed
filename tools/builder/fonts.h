// The fonts of sample/fonts.yaml, with the characters that the sources use.
#pragma once

#include "assets.h"

// `bold: {From: "Noto Sans CJK JP:bold"}`; the other fields are those of a Font.
void AddFonts(const std::filesystem::path& file, AssetBook& assets);

// The fonts themselves, for characters that only a player brings.
std::map<std::filesystem::path, std::filesystem::path> UsedFonts();  // by their name in the content
