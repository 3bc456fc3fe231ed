// A shader with the values it works with. Cheap to copy: every sprite may own one.
//
// Templates write the values as a map: a number, a truth value for a keyword, a colour or a list of numbers, the name
// of a texture, or {Texture: name, Scale: [x, y], Offset: [x, y]}.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/draw/render_state.h"
#include "engine/draw/shader.h"
#include "engine/draw/texture.h"

template <class T>
class Class;

struct MaterialValue {
    int id = 0;
    Vector4 value{0};  // of a texture: scale and offset of its coordinates
    std::shared_ptr<Texture> texture;

    bool operator==(const MaterialValue&) const = default;
};

class Material : public Asset {
public:
    std::shared_ptr<::Shader> Shader;
    int Queue = -1;  // order of drawing; -1 is the shader's own
    RenderState State;

    static constexpr int LastOpaqueQueue = 2500;
    int DrawnQueue() const;
    bool IsOpaque() const { return DrawnQueue() <= LastOpaqueQueue; }

    // The state with what it leaves open.
    Blending DrawnBlending() const;
    Culling DrawnCulling() const;
    bool WritesDepth() const { return State.DepthWrite.value_or(IsOpaque()); }

    Material() = default;
    explicit Material(std::shared_ptr<::Shader> shader) : Shader(std::move(shader)) {}
    std::shared_ptr<Material> Clone() const;  // its name contains this one's

    // By name, or by the number from ShaderId. What was never set reads as zero.
    void Set(int id, Vector4 value);
    void Set(int id, float value) { Set(id, Vector4(value, 0, 0, 0)); }
    void Set(int id, Color value) { Set(id, Vector4(value.r, value.g, value.b, value.a)); }
    void Set(int id, std::shared_ptr<Texture> texture);
    void SetScaleOffset(int id, Vector2 scale, Vector2 offset);
    void Set(std::string_view name, auto value) { Set(ShaderId(name), std::move(value)); }
    void SetKeyword(std::string_view name, bool on) { Set(ShaderId(name), on ? 1.0f : 0.0f); }

    const MaterialValue* Find(int id) const;
    Vector4 Get(int id) const;
    float GetFloat(int id) const { return Get(id).x; }
    Color GetColor(int id) const;
    std::shared_ptr<Texture> GetTexture(int id) const;
    const std::vector<MaterialValue>& Values() const { return values; }

    // Values for all materials that do not set their own.
    static Material& Global();

    bool DrawsLike(const Material& other) const;  // the same shader, queue, state and values

private:
    friend void Describe(Class<Material>&);
    friend Material& OwnMaterial(std::shared_ptr<Material>& material);
    friend struct Value<std::shared_ptr<Material>>;

    MaterialValue& FindOrAdd(int id);

    std::vector<MaterialValue> values;
    bool isOwn = false;  // a renderer's private copy
};

// Makes a renderer's material its own, once; the original is left alone.
Material& OwnMaterial(std::shared_ptr<Material>& material);

template <>
struct Value<std::vector<MaterialValue>> {
    static void Read(std::vector<MaterialValue>& values, const Data& data, Links& links);
    static Data Write(const std::vector<MaterialValue>&) { throw DataError("materials can't be stored"); }
};

// A copied object gets copies of the materials that its original owns.
template <>
struct Value<std::shared_ptr<Material>> {
    static void Read(std::shared_ptr<Material>& value, const Data& data, Links& links);
    static Data Write(const std::shared_ptr<Material>& value) { return value ? Data(value->Name) : Data(); }
    static void Copy(std::shared_ptr<Material>& to, const std::shared_ptr<Material>& from);
};
