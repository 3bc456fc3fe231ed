/*
 * Passes animated fields on to shader properties. At start each component collects its targets'
 * own materials through Take, and on each frame it writes its current field values into that
 * collected list. The list isn't gathered again, so objects or materials that are exchanged after
 * the start aren't followed. Three of the components give the same value to all their materials,
 * while the one with eight pairs matches them to materials by position.
 */
#include "ui/unused/animation_property.h"

#include "engine/draw/renderer.h"
#include "engine/objects/type.h"

#include <algorithm>

DESCRIBE(AnimationPropertyAlpha2) {
    c.Base<Component>();
    c.Field("alpha2", &AnimationPropertyAlpha2::alpha2);
    c.Field("gameObhects", &AnimationPropertyAlpha2::gameObhects);
}

DESCRIBE(AnimationPropertyIndex) {
    c.Base<Component>();
    c.Field("index", &AnimationPropertyIndex::index);
    c.Field("gameObhects", &AnimationPropertyIndex::gameObhects);
}

// Adds no fields of its own; "index" and "gameObhects" come with the base.
DESCRIBE(AnimationPropertyIndexUzu) { c.Base<AnimationPropertyIndex>(); }

DESCRIBE(AnimationPropertyUv1Material) {
    c.Base<Component>();
    c.Field("u101", &AnimationPropertyUv1Material::u101);
    c.Field("v101", &AnimationPropertyUv1Material::v101);
    c.Field("targetObject", &AnimationPropertyUv1Material::targetObject);
}

namespace {

// The order matters twice: pair i drives material i of the target, and i + 1 forms the field names
// below, so pair 0 is "u801" and "v801".
constexpr std::pair<float AnimationPropertyUv8Material::*, float AnimationPropertyUv8Material::*> pairs[] = {
    {&AnimationPropertyUv8Material::u801, &AnimationPropertyUv8Material::v801},
    {&AnimationPropertyUv8Material::u802, &AnimationPropertyUv8Material::v802},
    {&AnimationPropertyUv8Material::u803, &AnimationPropertyUv8Material::v803},
    {&AnimationPropertyUv8Material::u804, &AnimationPropertyUv8Material::v804},
    {&AnimationPropertyUv8Material::u805, &AnimationPropertyUv8Material::v805},
    {&AnimationPropertyUv8Material::u806, &AnimationPropertyUv8Material::v806},
    {&AnimationPropertyUv8Material::u807, &AnimationPropertyUv8Material::v807},
    {&AnimationPropertyUv8Material::u808, &AnimationPropertyUv8Material::v808},
};

// The object's own copies of the first materials that it is drawn with.
void Take(const Ref<Object>& object, size_t count, std::vector<std::shared_ptr<Material>>& materials) {
    const auto renderer = object ? object->Get<Renderer>() : Ref<Renderer>();
    if (!renderer) return;
    // Caps the request at what the renderer has, but never below one: asking for 8 of 3 materials
    // gives 3, and an empty list still asks for the first.
    count = std::min(count, std::max<size_t>(renderer->Materials.size(), 1));
    for (size_t i = 0; i < count; ++i) {
        // Must come before the material is read, or the list would hold the shared one and the
        // animation would show on other objects that use it.
        renderer->OwnMaterial(i);
        materials.push_back(renderer->Materials[i]);
    }
}

void SetAll(const std::vector<std::shared_ptr<Material>>& materials, std::string_view name, float value) {
    for (const auto& material : materials) material->Set(name, value);
}

}  // namespace

DESCRIBE(AnimationPropertyUv8Material) {
    c.Base<Component>();
    for (size_t i = 0; i < std::size(pairs); ++i) {
        c.Field("u80" + std::to_string(i + 1), pairs[i].first);
        c.Field("v80" + std::to_string(i + 1), pairs[i].second);
    }
    c.Field("targetObject", &AnimationPropertyUv8Material::targetObject);
}

void AnimationPropertyAlpha2::OnStart() {
    for (const auto& object : gameObhects) Take(object, 1, materials);
}
void AnimationPropertyAlpha2::OnFrame() { SetAll(materials, "_Alpha2", alpha2); }

void AnimationPropertyIndex::OnStart() {
    for (const auto& object : gameObhects) Take(object, 1, materials);
}
void AnimationPropertyIndex::OnFrame() { SetAll(materials, "_Index", index); }

void AnimationPropertyUv1Material::OnStart() { Take(targetObject, 1, materials); }
void AnimationPropertyUv1Material::OnFrame() {
    SetAll(materials, "_U", u101);
    SetAll(materials, "_V", v101);
}

// Takes at most as many materials as there are pairs, which keeps the index into the pairs within
// bounds in OnFrame. A target with fewer materials uses the first pairs only.
void AnimationPropertyUv8Material::OnStart() { Take(targetObject, std::size(pairs), materials); }
void AnimationPropertyUv8Material::OnFrame() {
    for (size_t i = 0; i < materials.size(); ++i) {
        materials[i]->Set("_U", this->*pairs[i].first);
        materials[i]->Set("_V", this->*pairs[i].second);
    }
}
