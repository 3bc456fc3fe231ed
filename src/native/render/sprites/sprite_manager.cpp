/*
 * Turns each list of flat sprites into quads in the scene. doRender walks the list in drawing
 * order, and Show gives each sprite that is not passed over an object: one that already looks
 * right, else one with the right material, else a spare that GiveNewLook sets up from scratch. For
 * the last two Update then writes blending, queue, corners and colours. The pool and the material
 * cache are opened before the first sprite and tidied after the last. Masks and the need for a
 * projection gather in ofList on the way.
 */
#include "native/render/sprites/sprite_manager.h"

#include <cstring>

#include "core/debug_log.h"
#include "core/util/app_util.h"
#include "core/util/string_lib.h"
#include "engine/objects/type.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/library_values.h"
#include "native/render/sprites/shader_manager.h"

DESCRIBE(SpriteManager) {
    c.Base<Component>();
    c.Static("Enabled", &SpriteManager::Enabled);
    c.Static("LogEnabled", &SpriteManager::LogEnabled);
    c.Static("UseDummyTexture", &SpriteManager::UseDummyTexture);
    c.Static("Optimize", &SpriteManager::Optimize);
    c.Static("TestTarget", &SpriteManager::TestTarget);
    c.Field("useStencil_", &SpriteManager::useStencil_);
    c.Field("FadeTexture", &SpriteManager::FadeTexture);
    c.Field("ObjectPlaces", &SpriteManager::ObjectPlaces);
    c.Field("ObjectProjection", &SpriteManager::ObjectProjection);
    c.Field("ObjectProjectionSplit", &SpriteManager::ObjectProjectionSplit);
    c.Field("CameraProjection", &SpriteManager::CameraProjection);
}

static const SpriteManager::Receiver spriteLists;

namespace {

constexpr size_t numbersOfCorner = 4;  // x, y, u, v

// ---- telling sprites apart

bool IsProjected(const ListedSprite& sprite) {
    constexpr std::string_view archives[] = {"t_concentrate", "t_untrue", "t_clash_tex_pl"};
    return std::ranges::any_of(archives, [&](std::string_view name) { return Mentions(sprite.QltPath, name); });
}

// Reuse skips GiveNewLook, and with it the fetching of the picture. That does not suit a capture,
// whose texture has to be asked for again, nor the catch minigame: setting up its ground resets
// the wave and the spot, and those two must hand over their textures in each list.
bool IsReusable(const ListedSprite& sprite, const std::string& shaderName) {
    if (sprite.Hash == -1 || sprite.RenderTargetMode != -1) return false;
    if (sprite.FilePath.starts_with("3d_color work")) return false;
    if (shaderName.empty()) return true;
    return !Mentions(sprite.QltPath, "wave") && !Mentions(sprite.QltPath, "spot") &&
           !Mentions(shaderName, "catch_game") && !Mentions(shaderName, "anagram_item");
}

// Never 0, which an object has that shows nothing.
std::uint64_t MaterialKey(const ListedSprite& sprite) {
    // The status fills the upper half, and the sum of both hashes is added as a signed number, so
    // a negative sum borrows from the status: status 2, hash 5 and archive hash -7 give
    // 0x200000000 - 2 = 0x1FFFFFFFE. Status 0 with hash 7 and archive hash -7 gives 0 and falls
    // through to the hash of status and file name.
    const auto status = static_cast<std::uint32_t>(sprite.Status);
    const auto archive = static_cast<std::int32_t>(StringLib::GenHashLite(sprite.QltPath).Hash32());
    const auto hashes = static_cast<std::uint64_t>(std::int64_t{sprite.Hash} + archive);
    if (const std::uint64_t key = (std::uint64_t{status} << 32) + hashes) return key;
    return StringLib::GenHashLite(fmt::format("{0:08X}{1}{1}", status, sprite.FilePath)).Hash32();
}

// Of the place only the first corner and the position of the second count: a library that changes no more than the
// rest has to change the sprite's hash.
std::uint64_t UpdateHash(const ListedSprite& sprite, std::uint64_t key) {
    // Each value has a fixed offset, and bytes that none reaches, such as 20 to 23, stay zero so
    // that equal sprites hash alike. The last corner colour ends exactly at byte 64, so a value
    // put after it needs a larger array: memcpy checks nothing.
    std::array<std::uint8_t, 64> bytes{};
    const auto put = [&bytes](size_t at, auto value) { std::memcpy(&bytes[at], &value, sizeof value); };
    put(0, key);
    constexpr size_t placesOfPos[] = {8, 12, 16, 24, 28, 32};
    for (int i = 0; i < 6; ++i) put(placesOfPos[i], At(sprite.Pos, i));
    put(36, sprite.ColorMul);
    put(40, sprite.ColorAdd);
    put(44, sprite.Shader.SpAlpha);
    if (!sprite.Vcolor.empty()) {
        for (int i = 0; i < 4; ++i) put(48 + 4 * static_cast<size_t>(i), At(sprite.Vcolor, i));
    }
    return StringLib::GenHashLiteBytes(bytes);
}

// ---- the material

BlendRule GeneralBlendRule(StatusBits status) {
    using enum BlendRule::Factor;
    if (status.Adds()) return {SourceAlpha, One};
    if (status.Subtracts()) return {Zero, OneMinusSourceColor};
    // The shader has multiplied the colour by alpha for this rule, so the result is target * (1 -
    // alpha + alpha * colour): at colour 0.5 and alpha 0.5 the target keeps 0.75 of itself, at
    // alpha 0 all of it.
    if (status.Multiplies()) return {TargetColor, OneMinusSourceAlpha};
    return {status.HasAlpha() ? One : SourceAlpha, OneMinusSourceAlpha};
}

void SetGeneralBlending(const ListedSprite& sprite, Material& material) {
    const StatusBits status(sprite.Status);
    const BlendRule rule = GeneralBlendRule(status);
    material.State.Blend = Blending{rule, rule};
    if (rule == GeneralBlendRule(0)) material.State.Cull = Culling::Back;
    material.SetKeyword("_UseVertexColor", status.IsTextured() || !sprite.Vcolor.empty());
    material.SetKeyword("_Premultiply", rule.Source != BlendRule::Factor::SourceAlpha);  // no picture comes that way
    material.Queue = TransparentQueue;
}

void SetOwnBlending(const Msg::ShaderParam& param, Material& material) {
    static const int alphaTestValue = ShaderId("_alpha_test_value");
    material.State.Blend = BlendingOf(param);
    material.Set(alphaTestValue, param.AlphaTestRef);
}

// Has to run after the blending is set, since SetGeneralBlending writes a queue too. A RenderQueue
// of 0 keeps what the material has, and a fade or a flash overrules both.
void SetQueue(const ListedSprite& sprite, bool isFade, Material& material) {
    if (sprite.Shader.RenderQueue != 0) material.Queue = sprite.Shader.RenderQueue;
    const bool isFlash = Mentions(sprite.QltPath, "ext_flash") || Mentions(sprite.FilePath, "ext_flash") ||
                         Mentions(sprite.QltPath, "ext_cutin");
    if (isFade || isFlash) material.Queue = TransparentQueue;
}

// ---- the quad

// The object stands in the middle of the quad, unless the library has placed the sprite in space.
void SetQuad(const ListedSprite& sprite, SpriteInfo& info) {
    const auto numbersOf = [&](size_t corner) { return &sprite.Pos[corner * numbersOfCorner]; };
    std::array<Vector2, 4> points;
    for (size_t i = 0; i < points.size(); ++i) points[i] = CanvasPoint(numbersOf(i)[0], numbersOf(i)[1]);
    const auto positionOf = [](const Corner& corner) { return Vector2(corner.position); };
    const bool standsThere = info.GetObject().Position == Vector3(0);
    if (standsThere && std::ranges::equal(points, info.Corners, {}, {}, positionOf)) return;

    const bool isCentred = !StatusBits(sprite.Status).IsInSpace();
    // Corners that span 0 to 100 and 0 to 50 on the canvas cross at (50, 25): the object moves
    // there, and the corner at (0, 0) is stored as (-50, -25). Without a crossing the object stays
    // at the origin and the corners keep their canvas points, as they do for a sprite in space.
    const Vector2 middle = isCentred ? CrossingOfDiagonals(points).value_or(Vector2(0)) : Vector2(0);
    info.GetObject().Position = Vector3(middle, 0);
    for (size_t i = 0; i < points.size(); ++i) {
        const float* numbers = numbersOf(i);
        Corner& corner = info.Corners[i];
        corner.position = Vector3(points[i] - middle, 0);
        corner.uv = ConvertUv(numbers[2], numbers[3]);
        corner.uv2 = AppUtil::NativeToWorldPosition({numbers[0], numbers[1]});  // where a mask finds it
    }
}

void SetCornerColors(const ListedSprite& sprite, SpriteInfo& info) {
    const bool isWhite = !ShaderManager::UseSpShader && StatusBits(sprite.Status).IsTextured();
    // SetGeneralBlending switches the corner colours off in just this case, untextured and without
    // colours of its own, so none are written.
    if (!ShaderManager::UseSpShader && !isWhite && sprite.Vcolor.empty()) return;
    for (int i = 0; i < 4; ++i) {
        // White, which is all bits set, wins even over colours that the sprite brings. Otherwise
        // its own four count, and ColorMul serves all corners when it has none.
        const std::int32_t color = isWhite ? -1 : sprite.Vcolor.empty() ? sprite.ColorMul : At(sprite.Vcolor, i);
        At(info.Corners, i).color = PackColor(ColorParse(color));
    }
}

}  // namespace

void SpriteManager::OnFirstWake() {
    testTarget = TestTarget;
    UseOptimize = Optimize;
}

void SpriteManager::OptimizeToggle() {
    UseOptimize = !UseOptimize;
    DebugLog::PutPassing("SpriteManager.UseOptimize: {0}", UseOptimize ? "True" : "False");
}

// A list that fails leaves the sprites of the last one standing where it has not got to.
void SpriteManager::doRender(const Msg::SpriteList& list) {
    pool.BeginList();
    cacheMaterials__.BeginList();
    ofList = {};
    for (const ListedSprite* sprite : InDrawingOrder(list.Sprites)) {
        CheckName(sprite->QltPath);
        CheckName(sprite->FilePath);
        if (!IsPassedOver(*sprite)) Show(*sprite);
    }
    pool.HideUnclaimed();
    cacheMaterials__.DropUnused();
    SwitchProjection();
    // The flag is looked at only after a list that went through. What HideUnclaimed has just
    // hidden was shown when the list began, so it is not among the spare ones yet and outlives
    // this clearing. Forgetting the missing pictures lets the log name them again.
    if (!std::exchange(cacheClearFlag, false)) return;
    pool.DestroySpare();
    missingPictures.clear();
}

bool SpriteManager::IsPassedOver(const ListedSprite& sprite) const {
    const auto is = [&](std::string_view archive, std::string_view file) {
        return sprite.QltPath == archive && sprite.FilePath == file;
    };
    if (is("", "") || is("climax_anime_page", "dammy") || is("koma_999", "koma_999")) return true;
    if (!testTarget.empty() && !MatchesPattern(sprite.FilePath, testTarget)) return true;
    // A first x of 1000001 or -1000001 is passed over, 1000000 is still drawn. Only a sprite
    // without any numbers gets beyond this line; one with too few meets the check in Show.
    if (!sprite.Pos.empty()) return std::abs(sprite.Pos[0]) > 1000000;
    if (LogEnabled) DebugLog::PutPassing("[SpriteManager] broken position size:{0}\n", sprite.Pos.size());
    return true;
}

void SpriteManager::Show(const ListedSprite& sprite) {
    At(sprite.Pos, 4 * numbersOfCorner - 1);  // all four corners are there
    ofList.projects |= IsProjected(sprite);
    const std::string shaderName = ShaderManager::GetPixelShaderName(sprite.Shader);
    const std::uint64_t key = MaterialKey(sprite), updateHash = UpdateHash(sprite, key);
    const bool isReusable = UseOptimize && IsReusable(sprite, shaderName);
    // An unchanged sprite never gets as far as GetCacheMaterial, so its material has to be marked
    // here for DropUnused to leave it alone.
    cacheMaterials__.Keep(key);

    if (SpriteInfo* unchanged = isReusable ? pool.ClaimUnchanged(key, updateHash) : nullptr) {
        // The update hash covers neither the masks, which depend on the sprites before this one,
        // nor the sorting order, so both are set again.
        if (!ShaderManager::Instance->UseGernalShader(sprite, true)) SetDrawState(sprite, unchanged->OwnMaterial());
        unchanged->SortingOrder = CalcSortingOrder(sprite);
        unchanged->GetObject().SetActive(true);
        return;
    }

    SpriteInfo* const alike = isReusable ? pool.ClaimOfMaterial(key) : nullptr;
    SpriteInfo& info = alike ? *alike : pool.ClaimSpare(ObjectPlaces);
    info.keyhash = info.updatehash = 0;  // so it stays unless all goes well: nobody must take it for finished
    // An object of the same key already has its layer, material and picture. Only whether the
    // sprite is a fade must be found out again, for SetQueue.
    const SpritePicture picture =
        alike ? SpritePicture{.isFade = IsFade(sprite)} : GiveNewLook(sprite, shaderName, key, info);
    // Leaving here keeps both hashes at 0, so no later list matches this object and the sprite
    // looks for its picture anew.
    if (!Update(sprite, picture, info) || picture.isMissing) return;  // which may still come
    info.keyhash = key;
    info.updatehash = updateHash;
    info.qltPath = sprite.QltPath;
    info.filePath = sprite.FilePath;
}

// Does the part that the material key stands for: layer, material and picture. The corners are
// emptied so that SetQuad does not compare with those of the former sprite.
SpritePicture SpriteManager::GiveNewLook(const ListedSprite& sprite, const std::string& shaderName, std::uint64_t key,
                                         SpriteInfo& info) {
    info.GetObject().Layer = IsProjected(sprite) ? Flash3D : sprite.IsBg ? LayerSpriteBack : LayerSprite;
    info.Corners = {};
    info.Materials = {GetCacheMaterial(sprite, key)};
    Material& material = info.OwnMaterial();
    if (TakesSeveralPictures(shaderName)) return SetSeveralPictures(sprite, shaderName, UseDummyTexture, material);

    const SpritePicture picture = SetOnePicture(sprite, FadeTexture, material);
    if (picture.isMissing) TellMissing(sprite);
    return picture;
}

// Each once, and only the first few: a list may name thousands.
void SpriteManager::TellMissing(const ListedSprite& sprite) {
    constexpr size_t most = 16;
    if (missingPictures.size() == most) return;
    const bool isNew = missingPictures.insert(sprite.QltPath + '/' + sprite.FilePath).second;
    if (isNew) Log::Error("[SpriteManager] there is no picture `{}`, `{}`", sprite.QltPath, sprite.FilePath);
}

// False when the sprite has nothing to show, or not yet.
bool SpriteManager::Update(const ListedSprite& sprite, SpritePicture picture, SpriteInfo& info) {
    Material& material = info.OwnMaterial();
    SetThreshold(sprite, material);
    if (StatusBits(sprite.Status).ShowsCamera()) {
        if (LogEnabled) Log::Info("RenderTarget:{}", sprite.FilePath);
        const auto seen = CameraPictureOf(sprite);
        if (seen && seen->isMissing) TellMissing(sprite);
        if (!seen || seen->isMissing) {
            info.GetObject().SetActive(false);
            return false;
        }
        picture = *seen;
        material.Set(SpriteValues::Picture, seen->texture);
    }
    SetColors(sprite.Status, sprite.Shader, sprite.ColorAdd, material);
    if (ShaderManager::Instance->UseGernalShader(sprite, true)) {
        SetGeneralBlending(sprite, material);
    } else {
        SetOwnBlending(sprite.Shader, material);
        SetDrawState(sprite, material);
    }
    SetQueue(sprite, picture.isFade, material);
    SetQuad(sprite, info);
    SetCornerColors(sprite, info);
    info.SortingOrder = CalcSortingOrder(sprite);
    // The call is needed for what it does, too: it hands a wave or a spot to the ground's shader,
    // and the object is then hidden.
    info.GetObject().SetActive(!PassToCatchGame(sprite, picture.texture));
    return true;
}

// What depends on the other sprites or on the screen. General shaders know none of it.
void SpriteManager::SetDrawState(const ListedSprite& sprite, Material& material) {
    // An empty pattern lets all sprites take part. One that does not match goes in with a status
    // of 0, so its own mask bits do not count.
    const bool mayMask = useStencil_.empty() || MatchesPattern(sprite.FilePath, useStencil_) ||
                         MatchesPattern(sprite.QltPath, useStencil_);
    ofList.masks.stencil(mayMask ? sprite.Status : 0, sprite.Header, material);
    positonMask(sprite.Shader, material);
    scissor(sprite.Shader, material);
}

std::shared_ptr<Material> SpriteManager::GetCacheMaterial(const ListedSprite& sprite, std::uint64_t key) {
    return cacheMaterials__.Get(key, [&] {
        ShaderManager& shaders = *ShaderManager::Instance;
        const auto material = shaders.NewMaterialFor(sprite);
        if (shaders.UseGernalShader(sprite, true)) {
            if (LogEnabled) DebugLog::PutPassing("use gernal shader: {}/{}", sprite.QltPath, sprite.FilePath);
        } else if (sprite.QltPath.starts_with("t_riron_rythm")) {
            material->Queue = TransparentQueue;
        }
        return material;
    });
}

// The projection appears whole or in three split views, never both. A projected sprite in rapid
// mode turns the three on and the whole one off; a list without such a sprite turns all four off.
// The camera is only switched on here, never off.
void SpriteManager::SwitchProjection() const {
    const bool isSplit = ofList.projects && CameraManager::Instance->IsRapidMode;
    for (int view = 0; view < 3; ++view) At(ObjectProjectionSplit, view)->SetActive(isSplit);
    ObjectProjection->SetActive(ofList.projects && !isSplit);
    if (ofList.projects) CameraProjection->GetObject().SetActive(true);
}
