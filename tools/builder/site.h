// What a content server serves, as a folder of plain files: the packages of packs that a first start fetches, and the
// store with all else.
#pragma once

#include <filesystem>

void WriteSite(const std::filesystem::path& content, const std::filesystem::path& site);
