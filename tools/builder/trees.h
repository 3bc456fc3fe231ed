// Makes the real objects of a scene or template from their source, so that every class, field, reference, operation and
// asset is checked by the code that will read them, and gives their stored form.
#pragma once

#include "assets.h"
#include "parts.h"

// A Scene or Template of expanded objects.
void AddTree(std::string kind, const std::string& name, std::vector<Node> objects, const Place& place,
             AssetBook& assets);
