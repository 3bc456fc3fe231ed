// The data files of the story library: checked as the library will read them, with the room that their letters take.
#pragma once

#include <set>

#include "assets.h"

struct StoryFile {
    std::filesystem::path path;
    std::string name;  // below the folder of the stories
    std::string_view content;
};

// Every folder of Android/all/story/ is an archive for the library, and a template in it is a model. These give the
// lines by which the game knows them.
std::string ListStoryArchives(const std::set<std::string>& bundles);
std::string ListStoryModels(const std::set<std::string>& templates);

// Gives the measures of the letters, a file of the library's own. What the stories play must be among the bundles, and
// what they show among the archives, which are lines of NAME=BUNDLES.
std::string CheckStories(const std::vector<StoryFile>& files, const std::set<std::string>& bundles,
                         const std::string& archives, AssetBook& assets);
