// Meshes from glTF files: each named mesh becomes an asset, each of its primitives a part.
#pragma once

#include <filesystem>

#include "assets.h"

void AddMeshes(const std::filesystem::path& file, AssetBook& assets);
