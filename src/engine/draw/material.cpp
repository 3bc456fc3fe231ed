/*
 * Keeps a shader's values in a short list searched by id, and reads such lists and references to
 * materials from templates. The setters go through FindOrAdd and the getters through Find, so what
 * is absent reads as zero or null. Whoever wants to change a shared material calls OwnMaterial
 * first, which replaces the pointer with a marked clone; copying an object clones a marked
 * material again, so that the two don't share it.
 */
#include "engine/draw/material.h"

#include <algorithm>

#include "engine/draw/shader_sources.h"
#include "engine/objects/type.h"

DESCRIBE(Material) {
    c.Base<Asset>();
    c.Field("Shader", &Material::Shader);
    c.Field("Queue", &Material::Queue);
    c.Field("State", &Material::State);
    c.Field("Values", &Material::values);
}

std::shared_ptr<Material> Material::Clone() const {
    auto copy = std::make_shared<Material>(*this);
    // The mark is copied too, so the clone of an own material gets no second suffix.
    if (!isOwn) copy->Name += " (own)";
    return copy;
}

// Without a queue or a shader it is 3000, which lies above LastOpaqueQueue: such a material blends
// by alpha and writes no depth unless State says otherwise.
int Material::DrawnQueue() const { return Queue >= 0 ? Queue : Shader ? Shader->Source().queue : 3000; }

Blending Material::DrawnBlending() const {
    return State.Blend.value_or(Blending::Of(IsOpaque() ? Blending::Usual::Opaque : Blending::Usual::Alpha));
}

Culling Material::DrawnCulling() const {
    return State.Cull.value_or(Shader && Shader->Source().frontsOnly ? Culling::Back : Culling::None);
}

const MaterialValue* Material::Find(int id) const {
    const auto found = std::find_if(values.begin(), values.end(), [id](const auto& value) { return value.id == id; });
    return found == values.end() ? nullptr : &*found;
}

MaterialValue& Material::FindOrAdd(int id) {
    // The cast is sound because this method is not const, so the list it points into is not
    // either.
    if (const MaterialValue* found = Find(id)) return const_cast<MaterialValue&>(*found);
    // Adding may move the list, so a reference or a pointer from Find holds only until the next
    // new id.
    return values.emplace_back(MaterialValue{id, Vector4(0), nullptr});
}

void Material::Set(int id, Vector4 value) { FindOrAdd(id).value = value; }

void Material::Set(int id, std::shared_ptr<Texture> texture) {
    // Asked before FindOrAdd, which would add the id. A new texture gets scale 1 and offset 0; an
    // old entry keeps its own, so SetScaleOffset may come before or after.
    const bool isNew = !Find(id);
    MaterialValue& value = FindOrAdd(id);
    if (isNew) value.value = {1, 1, 0, 0};
    value.texture = std::move(texture);
}

void Material::SetScaleOffset(int id, Vector2 scale, Vector2 offset) {
    FindOrAdd(id).value = {scale.x, scale.y, offset.x, offset.y};
}

Vector4 Material::Get(int id) const {
    const MaterialValue* found = Find(id);
    return found ? found->value : Vector4(0);
}

Color Material::GetColor(int id) const {
    const Vector4 v = Get(id);
    return {v.x, v.y, v.z, v.w};
}

std::shared_ptr<Texture> Material::GetTexture(int id) const {
    const MaterialValue* found = Find(id);
    return found ? found->texture : nullptr;
}

Material& Material::Global() {
    static Material global;
    return global;
}

bool Material::DrawsLike(const Material& other) const {
    if (this == &other) return true;
    // The values are compared in their order: the same ones set in another order count as
    // different.
    return Shader == other.Shader && Queue == other.Queue && State == other.State && values == other.values;
}

Material& OwnMaterial(std::shared_ptr<Material>& material) {
    // The pointer must not be null. Later calls find the mark and return the same copy.
    if (!material->isOwn) {
        material = material->Clone();
        material->isOwn = true;
    }
    return *material;
}

void Value<std::vector<MaterialValue>>::Read(std::vector<MaterialValue>& values, const Data& data, Links& links) {
    values.clear();
    for (const auto& [name, entry] : data.Entries()) {
        MaterialValue value{ShaderId(name), Vector4(0), nullptr};
        if (entry.IsBool()) {
            value.value.x = entry.Bool();
        } else if (entry.IsNumber()) {
            value.value.x = static_cast<float>(entry.Number());
        } else if (entry.IsList()) {
            // Checked before writing, as a vector has four places. A shorter list leaves the rest
            // zero: [0.5, 2] becomes (0.5, 2, 0, 0).
            if (entry.Items().size() > 4) throw DataError(name + ": more than four numbers");
            int i = 0;
            for (const Data& number : entry.Items()) value.value[i++] = static_cast<float>(number.Number());
        } else if (entry.IsText() && entry.Text().starts_with('#')) {
            Color color;
            FromData(color, entry);
            value.value = {color.r, color.g, color.b, color.a};
        } else {
            // A text without # is the name of a texture. {Texture: wood, Scale: [2, 2]} gives (2,
            // 2, 0, 0), the name alone (1, 1, 0, 0).
            const bool plain = entry.IsText();
            Vector2 scale(1), offset(0);
            if (!plain && entry.Find("Scale")) FromData(scale, entry["Scale"]);
            if (!plain && entry.Find("Offset")) FromData(offset, entry["Offset"]);
            FromData(value.texture, plain ? entry : entry["Texture"], links);
            value.value = {scale.x, scale.y, offset.x, offset.y};
        }
        values.push_back(std::move(value));
    }
}

void Value<std::shared_ptr<Material>>::Read(std::shared_ptr<Material>& value, const Data& data, Links& links) {
    value = nullptr;
    if (data.IsNone()) return;
    // An asset of another type becomes null in the cast and so ends in the same error as a missing
    // one.
    value = std::dynamic_pointer_cast<Material>(links.FindAsset("Material", data.Text()));
    if (!value) throw DataError("no Material \"" + data.Text() + "\"");
}

void Value<std::shared_ptr<Material>>::Copy(std::shared_ptr<Material>& to, const std::shared_ptr<Material>& from) {
    to = from && from->isOwn ? from->Clone() : from;
}
