// Writes what a content server serves: files under their hashes, and a tag that lists them. For the content builder.
#pragma once

#include "engine/services/file_bytes.h"

#include <filesystem>
#include <map>
#include <string>

// Several tags may share a folder. Old files stay for players who still have an old tag.
void WriteStore(const std::filesystem::path& folder, const std::string& tag,
                const std::map<std::string, FileBytes>& files);
