// The data files of the story library: checked as the library will read them, with the room that their letters take.
#pragma once

#include <set>

#include "assets.h"
#include "references.h"

struct StoryFile {
    std::filesystem::path path;
    std::string name;  // below the folder of the stories
    std::string_view content;
};

// The templates among the bundles, each with the names of its states.
using StoryModels = std::map<std::string, std::set<std::string>>;
std::set<std::string> StatesOf(const Node& model);

// Every folder of Android/all/story/ is an archive for the library, and a template in it is a model. These give the
// lines by which the game knows them.
std::string ListStoryArchives(const std::set<std::string>& bundles);
std::string ListStoryModels(const StoryModels& models);

// Archives are lines of NAME=BUNDLES; the first ones are those of that file.
void CheckStoryArchives(std::string_view archives, const std::string& file, const std::set<std::string>& bundles);
// What the scenes tell of recordings.
void CheckVoices(const FieldLists& lists, const std::set<std::string>& bundles);

// Gives the measures of the letters, a file of the library's own. What the stories play must be among the bundles, and
// what they show among the archives.
std::string CheckStories(const std::vector<StoryFile>& files, const std::set<std::string>& bundles,
                         const StoryModels& models, const std::string& archives, AssetBook& assets);
