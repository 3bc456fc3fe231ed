/*
 * Walks the object tree up and down, reads the ids and paths that names make up, and sets layers
 * and materials. The functions share no state: EachChildren, GetHierarchyPath and SetLayer call
 * themselves along the tree, and GetId parses what GetStringId finds. A search without a hit gives
 * an empty result, while GetId and ColorFromString throw.
 */
#include "core/util/util.h"

#include "core/util/text.h"
#include "engine/draw/renderer.h"
#include "engine/objects/value.h"

std::vector<Ref<Object>> Util::EachChildren(const Object& object) {
    std::vector<Ref<Object>> all;
    for (Object* child : object.PeekChildren()) {
        all.push_back(child);
        std::ranges::move(EachChildren(*child), std::back_inserter(all));
    }
    return all;
}

std::vector<Ref<Object>> Util::EachAncestors(Object& object, bool includeSelf) {
    std::vector<Ref<Object>> all;
    for (auto at = includeSelf ? Ref<Object>(&object) : object.Parent(); at; at = at->Parent()) all.push_back(at);
    return all;
}

Ref<Object> Util::FindAncestorByName(const Object& object, std::string_view name) {
    for (auto at = object.Parent(); at; at = at->Parent()) {
        if (at->Name == name) return at;
    }
    return nullptr;
}

// The last colon counts: "a:b:7" gives "7". A name that ends in a colon gives an empty id and ends
// the climb there, and GetId then throws.
std::optional<std::string> Util::GetStringId(const Object& object) {
    for (const Object* at = &object; at; at = at->Parent().Get()) {
        const std::string& name = at->Name;
        const auto colon = name.rfind(':');
        if (colon != name.npos) return name.substr(colon + 1);
    }
    return std::nullopt;
}

int Util::GetId(const Object& object) {
    const auto id = GetStringId(object);
    const auto number = id ? ParseNumber<int>(*id) : std::nullopt;
    if (!number) throw std::runtime_error("no id in the name of " + GetHierarchyPath(object));
    return *number;
}

Color Util::ColorFromString(const std::string& digits) {
    if (digits.size() != 6 && digits.size() != 8) throw std::invalid_argument("Invalid color string " + digits);
    return detail::ReadColor("#" + digits);
}

std::string Util::GetHierarchyPath(const Object& object) {
    const auto parent = object.Parent();
    return parent ? GetHierarchyPath(*parent) + "/" + object.Name : object.Name;
}

void Util::SetLayer(Object& object, int layer, bool childrenToo) {
    object.Layer = layer;
    if (!childrenToo) return;
    for (Object* child : object.PeekChildren()) SetLayer(*child, layer, true);
}

void Util::SetMaterial(Renderer& renderer, std::shared_ptr<Material> material, size_t place) {
    auto& materials = renderer.Materials;
    // Places skipped by growing stay null: setting place 2 of an empty list leaves 0 and 1 without
    // a material.
    if (materials.size() <= place) materials.resize(place + 1);
    materials[place] = std::move(material);
}

void Util::SetMaterial(Object& object, const std::shared_ptr<Material>& material, bool childrenToo) {
    for (const auto& renderer : object.GetAll<Renderer>(childrenToo, true)) SetMaterial(*renderer, material, 0);
}

Vector3 Util::GetScale(const Matrix& place) {
    return {glm::length(place[0]), glm::length(place[1]), glm::length(place[2])};
}

// For a pure rotation, each sum of the diagonal is four times the square of one component, so half
// its root is the size. The sign comes from the difference of two mirrored entries. A quarter turn
// about z has m(2, 2) = 1, m(1, 0) = 1 and m(0, 1) = -1, which gives w = z = 0.707 and x = y = 0.
Quaternion Util::GetRotation(const Matrix& place) {
    const auto m = [&](int row, int column) { return place[column][row]; };
    const auto part = [](float square, float sign) {
        // Rounding can push a square just below zero, and its root would be NaN.
        const float size = std::sqrt(std::max(0.0f, square)) / 2;
        return sign < 0 ? -size : size;
    };
    const float w = part(1 + m(0, 0) + m(1, 1) + m(2, 2), 1);
    const float x = part(1 + m(0, 0) - m(1, 1) - m(2, 2), m(2, 1) - m(1, 2));
    const float y = part(1 - m(0, 0) + m(1, 1) - m(2, 2), m(0, 2) - m(2, 0));
    const float z = part(1 - m(0, 0) - m(1, 1) + m(2, 2), m(1, 0) - m(0, 1));
    return {w, x, y, z};
}
