// The story library lays its words out itself, by measures of the game's fonts (see story/fonts.h).
#pragma once

#include <string>

class AssetBook;

// Makes the fonts, so all characters that the stories use must be known by then.
std::string MeasureStoryFonts(AssetBook& assets);
