// Finding objects by name and the ids that names carry: `name:id`.
#pragma once

#include <algorithm>
#include <memory>
#include <optional>
#include <string>

#include "engine/objects/object.h"

class Material;
class Renderer;

class Util {
public:
    // Strictly below the object, depth first, inactive ones too.
    static std::vector<Ref<Object>> EachChildren(const Object& object);
    template <class T>
    static Ref<T> FindByName(const Object& object, std::string_view name) {
        for (const auto& below : EachChildren(object)) {
            if (below->Name == name && below->Get<T>()) return below->Get<T>();
        }
        return nullptr;
    }
    static Ref<Object> FindByName(const Object& object, std::string_view name) { return object.FindDeep(name); }

    static std::vector<Ref<Object>> EachAncestors(Object& object, bool includeSelf);  // the nearest first
    static Ref<Object> FindAncestorByName(const Object& object, std::string_view name);
    template <class T>
    static Ref<T> FindAncestorByName(const Object& object, std::string_view name) {
        for (auto above = FindAncestorByName(object, name); above; above = FindAncestorByName(*above, name)) {
            if (auto found = above->Get<T>()) return found;
        }
        return nullptr;
    }

    // The id in the object's own name, else in that of the nearest ancestor that has one.
    static std::optional<std::string> GetStringId(const Object& object);
    static int GetId(const Object& object);  // an error when there is none or it is no number

    static Color ColorFromString(const std::string& digits);  // RRGGBB or RRGGBBAA
    static std::string GetHierarchyPath(const Object& object);
    static void SetLayer(Object& object, int layer, bool childrenToo);
    static void SetMaterial(Renderer& renderer, std::shared_ptr<Material> material, size_t place);  // grows to it
    static void SetMaterial(Object& object, const std::shared_ptr<Material>& material, bool childrenToo);  // the first
    static Vector3 GetScale(const Matrix& place);        // how long its axes are
    static Quaternion GetRotation(const Matrix& place);  // of length 1 only when it doesn't scale

    template <class T>
    static Ref<T> GetComponentSafe(const Object& object) {
        if (auto found = object.Get<T>()) return found;
        throw std::runtime_error("Cannot find component " + std::string(TypeName<T>()) + " from " + object.Name);
    }
};

// The neighbour of an element; past the end the element itself, or with `loop` the other end.
template <class T>
T Next(const std::vector<T>& list, const T& of, bool loop) {
    const auto found = std::find(list.begin(), list.end(), of);
    const auto next = found == list.end() ? list.begin() : found + 1;
    return next != list.end() ? *next : loop ? list.front() : of;
}
template <class T>
T Prev(const std::vector<T>& list, const T& of, bool loop) {
    const auto found = std::find(list.begin(), list.end(), of);
    return found != list.begin() && found != list.end() ? *(found - 1) : loop ? list.back() : of;
}
