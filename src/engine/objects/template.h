// Trees of objects as the content builder stores them: templates to copy, and scenes.
//
// {objects: [{parent: index, Name: …, …, components: [{class: "Button", …}]}]}. Parents come first. A reference is
// [object] or [object, component], an asset its name.
#pragma once

#include <unordered_map>

#include "engine/objects/asset.h"
#include "engine/objects/object.h"
#include "engine/objects/value.h"

class ObjectTree : public Asset {
public:
    std::vector<std::shared_ptr<Asset>> Assets;  // all that the objects' fields name

    // Makes the objects, below the parent or as roots. They wake together before the call returns.
    std::vector<Ref<Object>> Make(Object* parent) const;

    void OnLoad(AssetBytes bytes) override;

private:
    class LinksOf;

    Data objects;
    std::unordered_map<std::string, std::shared_ptr<Asset>> byName;
};

class Template : public ObjectTree {
public:
    ~Template() override;

    // To be copied; it never wakes itself.
    const Object& Original();

private:
    Ref<Object> original;
};
