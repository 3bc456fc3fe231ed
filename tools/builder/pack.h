// The pack with everything that the game loads while it runs. Its folders mirror sample/pack/: what lies below Android/
// becomes bundles, each of the sources of one name, and all else stays the file that it is, drawings as PNG.
#pragma once

#include "assets.h"
#include "parts.h"
#include "references.h"

std::map<std::string, FileBytes> BuildPack(const std::filesystem::path& sources, const Parts& parts,
                                           const FieldLists& lists, AssetBook& shared);
void WritePackIfNew(const std::filesystem::path& pack, const std::map<std::string, FileBytes>& files);
