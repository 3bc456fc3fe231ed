// The contents of one of the story library's packs, as a bundle holds them.
#pragma once

#include <vector>

#include "engine/objects/asset.h"

class Clip;

struct PkgObject {
    std::string Tag;
    std::shared_ptr<Asset> Obj;           // a model is a template
    std::shared_ptr<Clip> AnimationClip;  // one more than the model has itself, or none
};

class PkgObjectData : public Asset {
public:
    std::vector<PkgObject> pkgObjectList;  // in the order of the library's pack
    std::vector<PkgObject> AdditionalAssets;
};
