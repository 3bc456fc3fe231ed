// The source files of a folder, with those that its scripts write.
#pragma once

#include <filesystem>
#include <string_view>
#include <vector>

struct SourceFile {
    std::filesystem::path path;
    std::filesystem::path name;  // below the folder, as if a script's files lay beside it
};

// Without an extension all but scripts count. Every executable Python script is run as `script.py OUTDIR`, again only
// when a source that it read the last time has changed.
std::vector<SourceFile> FindFiles(const std::filesystem::path& folder, std::string_view extension);
