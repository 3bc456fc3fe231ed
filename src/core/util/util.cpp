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

Ref<Object> Util::FindAncestorByName(const Object& object, std::string_view name) {
    for (auto at = object.Parent(); at; at = at->Parent()) {
        if (at->Name == name) return at;
    }
    return nullptr;
}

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
    if (materials.size() <= place) materials.resize(place + 1);
    materials[place] = std::move(material);
}

Vector3 Util::GetScale(const Matrix& place) {
    return {glm::length(place[0]), glm::length(place[1]), glm::length(place[2])};
}
