/*
 * Shows the sprites that stand in space, keeping one object for each id while lists go on naming
 * it. For each list all marks are cleared, every sprite with a picture is claimed, dressed, shaped
 * and placed, and whatever stayed unclaimed is destroyed. Corners are rebuilt only when their hash
 * changes, but material values are set each time. All objects hang below one parent, which a
 * sprite's own numbers may move, so the last sprite to do so in drawing order decides where all of
 * them stand.
 */
#include "native/render/sprites/sprite3d_manager.h"

#include <fmt/format.h>

#include "content/cache/pkg_resource_manager.h"
#include "core/util/string_lib.h"
#include "engine/objects/type.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/library_values.h"
#include "native/render/placing.h"
#include "native/render/sprites/shader_manager.h"

DESCRIBE(Sprite3dInfo) { c.Base<ShapeRenderer>(); }
DESCRIBE(Sprite3dManager) {
    c.Base<Component>();
    c.Static("Enabled", &Sprite3dManager::Enabled);
    c.Static("UseDummyTexture", &Sprite3dManager::UseDummyTexture);
    c.Field("ObjectPlaces", &Sprite3dManager::ObjectPlaces);
    c.Order(Step::Frame, 1);  // they turn to where the camera is in this frame
}

static const Sprite3dManager::Receiver spriteLists;

namespace {

using Entry = Sprite3dManager::Entry;

// Where the triples of `FloatData` begin: the sprite's own, then those of the parent of all.
enum Triple { OwnTurn = 3, OwnScale = 6, ParentPlace = 9, ParentTurn = 12, ParentScale = 15 };

Vector3 TripleOf(const Entry& entry, int first) {
    return {At(entry.FloatData, first), At(entry.FloatData, first + 1), At(entry.FloatData, first + 2)};
}

// Takes the exact archive name, while the vote sprites are known by a part of theirs.
bool IsFocus(const Entry& entry) { return entry.QltPath == "t_sub_kuro_focus.qlt"; }
bool IsOfVote(const Entry& entry) { return Mentions(entry.QltPath, "t_tohyo"); }

// None: the sprite is left out.
std::shared_ptr<Texture> PictureOf(const Entry& entry) {
    // These are left out even when the dummy texture is on, as it stands in only for a picture
    // that was looked for and not found.
    if (entry.FilePath == "Polygon") return nullptr;
    if (entry.QltPath == "t_tohyo_frame.qlt" && entry.FilePath == "t_tohyo_frame_000.png") return nullptr;
    const PkgResourceManager& files = *PkgResourceManager::Instance;
    const auto picture = files.GetTexture(entry.QltPath, entry.FilePath);
    return !picture && Sprite3dManager::UseDummyTexture ? files.DummySpriteTexture : picture;
}

// ---- materials

bool WantsOwnShader(const Entry& entry) {
    // Sprites of a clash always try their own shader, those of a vote only if they are masked, a
    // mask or a character's picture. The rest use the general shaders for space.
    if (Mentions(entry.QltPath, "t_clash")) return true;
    const StatusBits status = entry.Status;
    return IsOfVote(entry) && (status.IsMasked() || status.IsMask() || Mentions(entry.FilePath, "t_tohyo_chara_img"));
}

// Also serves a sprite that wanted its own shader but got none: it then takes the flat general
// shader for its status, not one for space.
std::shared_ptr<Shader> GeneralShaderOf(const Entry& entry) {
    const ShaderManager& shaders = *ShaderManager::Instance;
    if (WantsOwnShader(entry)) return shaders.GeneralShaderFor(entry.Status);
    if (IsFocus(entry)) return shaders.GetGeneralShader(ShaderManager::InSpaceAdding);
    return shaders.GetGeneralShader(IsOfVote(entry) ? ShaderManager::InSpaceAlways : ShaderManager::InSpace);
}

void Dress(Sprite3dInfo& sprite, const Entry& entry, std::shared_ptr<Texture> picture, StencilMasks& masks) {
    const auto own = WantsOwnShader(entry) ? ShaderManager::Instance->GetShader(entry) : nullptr;
    const auto shader = own ? own : GeneralShaderOf(entry);
    // The material is kept while the shader stays the same, so state that is not set again below,
    // such as the depth test from PlaceAll, carries over to later lists.
    if (sprite.Materials.empty() || sprite.Materials[0]->Shader != shader) {
        sprite.Materials = {ShaderManager::Instance->NewMaterial(shader)};
    }
    sprite.SortingOrder = entry.Header.SortOrderNo;
    Material& material = *sprite.Materials[0];
    material.Set(SpriteValues::Picture, std::move(picture));
    material.Set(SpriteValues::MainColor, ColorParse(entry.ColorAdd));
    const Blending blending = BlendingOf(entry.Shader);
    if (own || !IsFocus(entry)) material.State.Blend = blending;  // its shader only ever adds
    // With a general shader, the stencil that NewMaterial chose stays as it is.
    if (!own) return;
    masks.stencil(entry.Status, entry.Header, material);
    SetColors(entry.Status, entry.Shader, entry.ColorAdd, material);
    material.Queue = TransparentQueue;
}

// ---- shapes

std::array<Corner, 4> CornersOf(const Entry& entry) {
    constexpr Vector3 unitSquare[] = {{-0.5f, -0.5f, 0}, {0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}};
    // A corner is x, y, z, u, v or just x, y, u, v. With five numbers corner 2 starts at 10 and
    // its u is at 13.
    const int stride = entry.Is_3dVertex ? 5 : 4;
    std::array<Corner, 4> corners;
    for (int k = 0; k < 4; ++k) {
        const auto value = [&](int corner, int place) { return At(entry.Pos, corner * stride + place); };
        const Vector2 flat(value(k, 0), value(k, 1));
        Corner& corner = At(corners, k);
        // Both axes shrink to -0.0001, so 500 becomes -0.05. Place then multiplies x by -100 and y
        // by 100, so at a scale of 1 they end as 5 and -5: y is turned over, x is not.
        corner.position = entry.Is_3dVertex ? Vector3(flat, value(k, 2)) : Vector3(flat * -0.01f / 100.0f, 0);
        // Only the position gives way to the unit square, which the matrix then stretches. Picture
        // places and colours still come from the entry.
        if (IsFocus(entry)) corner.position = unitSquare[k];
        // The v comes from the corner above or below, as k ^ 2 swaps 0 with 2 and 1 with 3. For
        // corner 0 of four numbers each, u is at 2 and v at 11.
        corner.uv = {value(k, stride - 2), value(k ^ 2, stride - 1)};
        if (!entry.Vcolor.empty()) corner.color = PackColor(ColorParse(At(entry.Vcolor, k)));
    }
    return corners;
}

// Works from the object's position in the world, so that has to be set first. The half turn about
// y and the sprite's own turn are added to the angles that face the camera.
void FaceCamera(Object& object, Vector3 turn) {
    LookAt(object, At(CameraManager::Instance->Camera3D, 0)->GetObject().WorldPosition());
    object.SetWorldRotation(FromEuler(ToEuler(object.WorldRotation()) + turn + Vector3(0, 180, 0)));
}

}  // namespace

void Sprite3dManager::doRender(const Msg::Sprite3dList& list) {
    DestroyUnlisted();  // what lists that ended early have left over
    for (const auto& [id, sprite] : spriteCache_) sprite->IsListed = false;
    StencilMasks masks;
    for (const Entry* entry : InDrawingOrder(list.Sprite3ds)) {
        const auto picture = PictureOf(*entry);
        // Skipped before it is claimed, so an object left from an earlier list is destroyed at the
        // end.
        if (!picture) continue;
        Sprite3dInfo& sprite = Claim(entry->Id);
        Dress(sprite, *entry, picture, masks);
        if (sprite.VertexHash != entry->VertexHash) {
            sprite.Corners = CornersOf(*entry);
            sprite.VertexHash = entry->VertexHash;
        }
        // Without a matrix the sprite stays at its parent's origin, where Claim put it, with the
        // turn and scale it had before.
        if (!entry->Matrix_3d.empty()) Place(sprite, *entry);
    }
    DestroyUnlisted();
}

Sprite3dInfo& Sprite3dManager::Claim(std::uint64_t id) {
    // A new id gets an empty reference here, which the next line fills.
    Ref<Sprite3dInfo>& sprite = spriteCache_[id];
    if (!sprite) sprite = ShapeRenderer::Make<Sprite3dInfo>(ObjectPlaces, TagModel, LayerModelFront);
    sprite->IsListed = true;
    sprite->GetObject().Position = Vector3(0);
    return *sprite;
}

// Focus sprites take the whole matrix. The others take only its last column, as their position,
// and get scale and turn from FloatData; if that is empty they keep the neutral values set first.
void Sprite3dManager::Place(Sprite3dInfo& sprite, const Entry& entry) const {
    const Matrix place = MatrixOf(entry.Matrix_3d);
    Object& object = sprite.GetObject();
    object.Scale = Vector3(1);
    object.Rotation = Vector3(0);
    if (IsFocus(entry)) return StandAt(object, place);
    if (entry.FloatData.empty()) return;
    object.Position = place[3];
    object.Scale = TripleOf(entry, OwnScale) * Vector3(-100, 100, 100);
    if (entry.IsBillbord) {
        FaceCamera(object, TripleOf(entry, OwnTurn));
    } else {
        object.Rotation = TripleOf(entry, OwnTurn);
    }
    // The parent's numbers start at index 9, so a block of nine has none and a full one has 18.
    // Vote sprites leave the parent alone.
    if (entry.FloatData.size() > ParentPlace && !IsOfVote(entry)) PlaceAll(sprite, entry);
}

void Sprite3dManager::PlaceAll(Sprite3dInfo& sprite, const Entry& entry) const {
    const Vector3 scale = TripleOf(entry, ParentScale);  // first, so that a short block moves nothing
    ObjectPlaces->Position = TripleOf(entry, ParentPlace) - Vector3(0, 0, 1);
    if (entry.IsBillbord) {
        // A sprite that faces the camera is turned again, now that its parent has moved, and the
        // parent's turn replaces its own. The parent object itself is not turned.
        FaceCamera(sprite.GetObject(), TripleOf(entry, ParentTurn));
    } else {
        ObjectPlaces->Rotation = TripleOf(entry, ParentTurn);
    }
    ObjectPlaces->Scale = scale;
    sprite.Materials[0]->State.DepthTest = Comparison::LessOrEqual;
}

void Sprite3dManager::DestroyUnlisted() {
    std::erase_if(spriteCache_, [](const auto& cached) {
        if (cached.second->IsListed) return false;
        DestroyNow(&cached.second->GetObject());
        return true;
    });
}

// The lowest eight bits of the colour are left out of the key: 0x11223380 and 0x112233FF both give
// 112233 and so share a material.
std::shared_ptr<Material> Sprite3dManager::GetCacheMaterial(const Entry& entry) {
    const auto status = static_cast<std::uint32_t>(entry.Status), color = static_cast<std::uint32_t>(entry.ColorAdd);
    const std::string look = fmt::format("{:08X}-{:06X}-{}/{}", status, color >> 8, entry.QltPath, entry.FilePath);
    return cacheMaterials_.Get(StringLib::GenHashLite(look).Hash32(),
                               [&] { return ShaderManager::Instance->NewMaterialFor(entry); });
}
