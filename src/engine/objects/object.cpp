/*
 * Switches objects on and off, orders them among their siblings, finds them by name and works out
 * their place. World is told of a switch only when the ancestors let it take effect. Places are
 * computed afresh at each call by recursing through the parents, with nothing cached. For
 * rectangles LocalPosition derives x and y from the parent's rectangle, and LocalToParent builds
 * on that, so a resized parent moves its children without further calls.
 */
#include "engine/objects/object.h"

#include <algorithm>

#include "engine/objects/type.h"
#include "engine/objects/world.h"

DESCRIBE(Object) {
    c.Field("Name", &Object::Name);
    c.Field("Tag", &Object::Tag);
    c.Field("Layer", &Object::Layer);
    // Given its setter as well, because a bare write to activeSelf would not reach World.
    c.Field("Active", &Object::activeSelf, &Object::SetActive);
    c.Field("Position", &Object::Position);
    c.Field("Rotation", &Object::Rotation);
    c.Field("Scale", &Object::Scale);
    c.Field("IsRect", &Object::IsRect);
    c.Field("AnchorMin", &Object::AnchorMin);
    c.Field("AnchorMax", &Object::AnchorMax);
    c.Field("Pivot", &Object::Pivot);
    c.Field("AnchoredPosition", &Object::AnchoredPosition);
    c.Field("SizeDelta", &Object::SizeDelta);
    c.Operation("SetActive", &Object::SetActive);
}

bool Object::IsActive() const {
    for (const Object* at = this; at; at = at->parent) {
        if (!at->activeSelf) return false;
    }
    return !IsDestroyed();
}

void Object::SetActive(bool active) {
    if (activeSelf == active || IsDestroyed()) return;
    activeSelf = active;
    if (parent && !parent->IsActive()) return;  // nothing changes
    if (active) {
        World::Activate({this});
    } else {
        World::Deactivate(*this);
    }
}

int Object::SiblingIndex() const {
    const auto& siblings = World::ChildrenOf(parent);
    return static_cast<int>(std::ranges::find(siblings, this) - siblings.begin());
}

void Object::SetSiblingIndex(int index) {
    if (IsDestroyed()) return;
    auto& siblings = World::ChildrenOf(parent);
    // The index counts places after the removal: with A, B, C, moving A to 1 gives B, A, C. Too
    // small an index means first, too large a one last.
    std::erase(siblings, this);
    siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
}

Object& Object::Root() { return parent ? parent->Root() : *this; }

bool Object::IsBelow(const Object& ancestor) const {
    for (const Object* at = this; at; at = at->parent) {
        if (at == &ancestor) return true;
    }
    return false;
}

Ref<Component> Object::Add(std::type_index index) { return Add(Type::Of(index)); }

Ref<Object> Object::Find(std::string_view path) const {
    const auto slash = path.find('/');
    const auto name = path.substr(0, slash);
    for (Object* child : children) {
        if (child->Name != name) continue;
        if (slash == path.npos) return child;
        // Siblings may share a name, so a dead end here goes on to the next child of that name.
        if (auto found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

Ref<Object> Object::FindDeep(std::string_view name) const {
    for (Object* child : children) {
        if (child->Name == name) return child;
        if (auto found = child->FindDeep(name)) return found;
    }
    return nullptr;
}

Matrix Object::LocalToParent() const {
    Matrix m(1);
    m[3] = Vector4(LocalPosition(), 1);
    if (Rotation != Vector3(0)) m *= glm::mat4_cast(FromEuler(Rotation));
    // Scaling the columns equals multiplying by a scale matrix on the right: a point is scaled
    // first, then turned, then moved.
    if (Scale != Vector3(1)) {
        m[0] *= Scale.x;
        m[1] *= Scale.y;
        m[2] *= Scale.z;
    }
    return m;
}

Matrix Object::LocalToWorld() const { return parent ? parent->LocalToWorld() * LocalToParent() : LocalToParent(); }

Quaternion Object::WorldRotation() const {
    const Quaternion own = FromEuler(Rotation);
    return parent ? parent->WorldRotation() * own : own;
}

void Object::SetWorldPosition(Vector3 position) {
    SetLocalPosition(parent ? Vector3(glm::inverse(parent->LocalToWorld()) * Vector4(position, 1)) : position);
}

void Object::SetWorldRotation(Quaternion rotation) {
    Rotation = ToEuler(parent ? glm::inverse(parent->WorldRotation()) * rotation : rotation);
}

Rect Object::LocalRect() const {
    if (!IsRect) return {};
    const Vector2 space = parent ? parent->LocalRect().Size() : Vector2(0);
    // In a parent 800 wide, anchors 0 and 1 with a SizeDelta of -20 give a width of 780, and a
    // pivot of 0.5 puts x at -390. Without a rectangle around it, the size is SizeDelta alone.
    const Vector2 size = (AnchorMax - AnchorMin) * space + SizeDelta;
    return {-Pivot.x * size.x, -Pivot.y * size.y, size.x, size.y};
}

namespace {

// Where the anchors hold the pivot, in the parent's space.
Vector2 AnchorPoint(const Object& object, const Object* parent) {
    const Rect around = parent ? parent->LocalRect() : Rect();
    const Vector2 anchor = object.AnchorMin + (object.AnchorMax - object.AnchorMin) * object.Pivot;
    return Vector2(around.x, around.y) + anchor * around.Size();
}

}  // namespace

Vector3 Object::LocalPosition() const {
    if (!IsRect) return Position;
    return Vector3(AnchorPoint(*this, parent) + AnchoredPosition, Position.z);
}

void Object::SetLocalPosition(Vector3 position) {
    Position = position;
    // Solves LocalPosition backwards, so that it returns the place just set. The anchors, pivot
    // and parent must have their final values before this.
    if (IsRect) AnchoredPosition = Vector2(position) - AnchorPoint(*this, parent);
}

void Object::SurviveSceneLoads() { survives = true; }
