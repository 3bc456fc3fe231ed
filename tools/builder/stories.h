// The data files of the story library: checked as the library will read them, with the room that their letters take.
#pragma once

#include <set>

#include "assets.h"

struct StoryFile {
    std::filesystem::path path;
    std::string name;  // below the folder of the stories
    std::string_view content;
};

// Gives the measures of the letters, a file of the library's own. What the stories play must be among the bundles.
std::string CheckStories(const std::vector<StoryFile>& files, const std::set<std::string>& bundles, AssetBook& assets);
