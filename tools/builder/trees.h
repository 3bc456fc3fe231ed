// Makes the real objects of a scene or template from their source, so that every class, field, reference, operation and
// asset is checked by the code that will read them, and gives their stored form.
#pragma once

#include <set>

#include "assets.h"
#include "parts.h"

struct StoredTree {
    Data objects;
    std::set<std::string> assets;  // kind and name of each that a field names
};

StoredTree BuildTree(const std::vector<Node>& objects, AssetBook& assets);
