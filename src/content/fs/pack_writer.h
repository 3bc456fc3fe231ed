// Writes packs (.vp) for the content builder.
#pragma once

#include "engine/services/file_bytes.h"

#include <filesystem>
#include <map>
#include <string>

// The same files always give the same bytes. Each file begins at a multiple of 16, so that what it holds can be used
// in place. A running game keeps reading the pack that it has opened.
void WritePack(const std::filesystem::path& path, const std::map<std::string, FileBytes>& files);
