// A thing in the scene: a name, a place, children and components.
//
// Its place is a position, rotation and scale below its parent. Objects of the user interface have a rectangle
// besides, given by anchors in the parent's rectangle.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/objects/component.h"
#include "engine/objects/math.h"

class Type;

class Object final : public Entity {
public:
    // Data for templates: `name:id` where code reads an id, and "(Clone)" at the end of a copy's name.
    std::string Name;
    std::string Tag;
    int Layer = 0;

    Vector3 Position{0};  // below the parent; of a rectangle only z counts
    Vector3 Rotation{0};  // degrees
    Vector3 Scale{1};

    bool IsRect = false;
    Vector2 AnchorMin{0.5f}, AnchorMax{0.5f}, Pivot{0.5f};
    Vector2 AnchoredPosition{0};  // of the pivot, from the anchors
    Vector2 SizeDelta{0};         // what the rectangle measures more than the space between its anchors

    static Ref<Object> Create(std::string name, const Ref<Object>& parent = nullptr, bool active = true);

    bool ActiveSelf() const { return activeSelf; }
    bool IsActive() const;  // together with all ancestors
    void SetActive(bool active);

    Ref<Object> Parent() const { return parent; }
    // The object becomes the last child. It keeps its place below the parent unless the world place is asked for.
    void SetParent(const Ref<Object>& newParent, bool keepWorldPlace = false);
    // As they are now: a loop over them may copy, move and destroy whatever it likes.
    std::vector<Ref<Object>> Children() const { return {children.begin(), children.end()}; }
    // For walks over whole trees that change nothing. The list is good until the next child comes or goes.
    std::span<Object* const> PeekChildren() const { return children; }
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    Object& Root();
    bool IsBelow(const Object& ancestor) const;  // or the same

    template <class T>
    Ref<T> Add() {
        return static_cast<T*>(Add(typeid(T)).Get());
    }
    Ref<Component> Add(const Type& type);
    const std::vector<Component*>& Components() const { return components; }

    // By class, base or interface; the first found, depth first in child order.
    template <class T>
    Ref<T> Get() const;
    template <class T>
    Ref<T> GetInChildren(bool inactiveToo = false) const;
    template <class T>
    Ref<T> GetInParents() const;
    template <class T>
    std::vector<Ref<T>> GetAll(bool childrenToo = false, bool inactiveToo = false) const;

    Ref<Object> Find(std::string_view path) const;      // "child/grandchild", inactive ones too
    Ref<Object> FindDeep(std::string_view name) const;  // any descendant of exactly this name

    // Places in the world. Setting one keeps the other values.
    Matrix LocalToParent() const;
    Matrix LocalToWorld() const;
    Vector3 WorldPosition() const { return LocalToWorld()[3]; }
    Quaternion WorldRotation() const;
    void SetWorldPosition(Vector3 position);
    void SetWorldRotation(Quaternion rotation);
    // The pivot below the parent's pivot, also for rectangles.
    Vector3 LocalPosition() const;
    void SetLocalPosition(Vector3 position);

    Rect LocalRect() const;  // the rectangle around the pivot, in the object's own space

    void SurviveSceneLoads();  // for root objects
    bool SurvivesSceneLoads() const { return survives; }

private:
    friend class World;
    friend class Component;
    friend void Describe(Class<Object>&);
    friend Ref<Object> Copy(const Object& original, const Ref<Object>& parent);

    Object() = default;
    Ref<Component> Add(std::type_index type);
    Component& AddAsleep(const Type& type);
    Object& CopyTree() const;

    Object* parent = nullptr;
    std::vector<Object*> children;
    std::vector<Component*> components;
    bool activeSelf = true;
    bool survives = false;  // scene loads, for a root object
};

// Takes effect at the end of the frame; until then all goes on as before.
void Destroy(Entity* entity, float afterSeconds = 0);
template <class T>
void Destroy(const Ref<T>& ref, float afterSeconds = 0) {
    if (ref) Destroy(static_cast<Entity*>(ref.Get()), afterSeconds);
}
// Takes effect in the call. The memory stays while an operation or routine of the entity is running.
void DestroyNow(Entity* entity);

// Copies the tree as it stands: objects, components, described fields. References inside it point into the copy.
Ref<Object> Copy(const Object& original, const Ref<Object>& parent = nullptr);

template <class T>
Ref<T> Object::Get() const {
    for (Component* component : components) {
        if (T* found = dynamic_cast<T*>(component)) return found;
    }
    return nullptr;
}

template <class T>
Ref<T> Object::GetInChildren(bool inactiveToo) const {
    if (!inactiveToo && !IsActive()) return nullptr;
    if (auto found = Get<T>()) return found;
    for (const Object* child : children) {
        if (!inactiveToo && !child->activeSelf) continue;
        if (auto found = child->GetInChildren<T>(inactiveToo)) return found;
    }
    return nullptr;
}

template <class T>
Ref<T> Object::GetInParents() const {
    for (const Object* at = this; at; at = at->parent) {
        if (auto found = at->Get<T>()) return found;
    }
    return nullptr;
}

template <class T>
std::vector<Ref<T>> Object::GetAll(bool childrenToo, bool inactiveToo) const {
    std::vector<Ref<T>> all;
    const auto visit = [&](const auto& self, const Object& at) -> void {
        for (Component* component : at.components) {
            if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
        }
        if (!childrenToo) return;
        for (const Object* child : at.children) {
            if (inactiveToo || child->activeSelf) self(self, *child);
        }
    };
    if (!childrenToo || inactiveToo || IsActive()) visit(visit, *this);
    return all;
}

template <class T>
Ref<T> Component::Get() const {
    return object->Get<T>();
}
