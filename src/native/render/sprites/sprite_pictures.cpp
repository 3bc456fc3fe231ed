/*
 * Finds the textures of a sprite and puts them into its material. A sprite with a new look goes
 * through SetSeveralPictures or SetOnePicture, as its shader name decides; the camera's picture
 * and the catch minigame are seen to at each update. The minigame works through global shader
 * values: setting up its ground moves wave and spot far away, and PassToCatchGame gives them their
 * places, so the ground has to come before them in a list.
 */
#include "native/render/sprites/sprite_pictures.h"

#include "content/cache/pkg_resource_manager.h"
#include "core/util/text.h"
#include "engine/draw/screen.h"
#include "engine/services/log.h"
#include "native/render/cameras/camera_capture_manager.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/sprites/shader_manager.h"
#include "native/render/sprites/sprite_shaders.h"

namespace {

using Textures = std::vector<std::shared_ptr<Texture>>;

std::shared_ptr<Texture> Find(const std::string& archive, const std::string& file) {
    return PkgResourceManager::Instance->GetTexture(archive, file);
}

// ---- the catch minigame

// The ids are read when they are used: they may not be set yet when this is.
struct CatchValues {
    const int &texture, &left, &top, &right, &bottom;

    void Set(std::shared_ptr<Texture> picture, Vector2 upperLeft, Vector2 lowerRight) const {
        Material& global = Material::Global();
        global.Set(texture, std::move(picture));
        global.Set(left, upperLeft.x);
        global.Set(top, upperLeft.y);
        global.Set(right, lowerRight.x);
        global.Set(bottom, lowerRight.y);
    }
};

using Ids = ShaderManager;
constexpr CatchValues wave{Ids::CatchGameWaveTextureId, Ids::CatchGameWaveLeftId, Ids::CatchGameWaveTopId,
                           Ids::CatchGameWaveRightId, Ids::CatchGameWaveBottomId};
constexpr CatchValues spot{Ids::CatchGameSpotTextureId, Ids::CatchGameSpotLeftId, Ids::CatchGameSpotTopId,
                           Ids::CatchGameSpotRightId, Ids::CatchGameSpotBottomId};

// Two equal corners make an empty rectangle, in which the ground's shader finds no point, so wave
// and spot have no effect until PassToCatchGame gives them a real place.
void ResetCatchGame() {
    const Vector2 farAway(-10000);
    wave.Set(Find("wave", "wave"), farAway, farAway);
    spot.Set(Find("spot", "spot"), farAway, farAway);
}

Textures SeveralPicturesOf(const ListedSprite& sprite, const std::string& shaderName, bool useDummies) {
    const PkgResourceManager& resources = *PkgResourceManager::Instance;
    const auto orWhite = [&](const std::string& file) {
        const auto found = Find(sprite.QltPath, file);
        return found || !useDummies ? found : resources.DummySpriteTexture;
    };
    if (shaderName == AnagramItemShader) {
        // A missing shine becomes black whether dummies are wanted or not, since black leaves the
        // item as it is.
        const auto shine = Find(sprite.QltPath, "item_000");
        return {orWhite(sprite.FilePath), shine ? shine : resources.DummyBlackSpriteTexture};
    }
    // The picture shines on itself: an opaque 0.5 becomes 1 - 0.5 * 0.5 = 0.75.
    if (shaderName == AnagramDoubledShader) return {orWhite(sprite.FilePath), orWhite(sprite.FilePath)};
    if (shaderName == CatchGroundOfThreeShader) return {orWhite("bg_0"), orWhite("bg_00"), orWhite("bg_01")};
    if (Mentions(sprite.QltPath, "bg_00")) return {orWhite("bg_00_0"), orWhite("bg_00_1")};
    if (Mentions(sprite.QltPath, "bg_01")) return {Find(sprite.QltPath, "bg_01_0"), Find(sprite.QltPath, "bg_01_1")};
    return {};
}

// ---- all others

SpritePicture NamedPicture(const ListedSprite& sprite, const std::shared_ptr<Texture>& fade) {
    // Asked before the archive is looked at, so a fade never counts as missing.
    if (IsFade(sprite)) return {fade, true};
    const StatusBits status(sprite.Status);
    if (!sprite.QltPath.empty()) {
        const auto texture = Find(sprite.QltPath, sprite.FilePath);
        // A sprite that shows a camera is not missing yet: Update asks CameraPictureOf for its
        // picture afterwards.
        return {.texture = texture, .isMissing = !texture && !status.ShowsCamera()};
    }
    if (status.Multiplies() || status.ShowsCamera() || !Mentions(sprite.FilePath, "3d_color work")) return {};
    static OnceAFrame fadeInPlace;
    if (fadeInPlace.IsDue()) Log::Info("set fade texure:{}/{}", sprite.QltPath, sprite.FilePath);
    return {fade, true};
}

}  // namespace

bool IsFade(const ListedSprite& sprite) {
    return Mentions(sprite.FilePath, "Fade") || Mentions(sprite.FilePath, "Name Unknown");
}

bool TakesSeveralPictures(const std::string& shaderName) {
    return shaderName == CatchGroundShader || shaderName == CatchGroundOfThreeShader ||
           shaderName == AnagramItemShader || shaderName == AnagramDoubledShader;
}

SpritePicture SetSeveralPictures(const ListedSprite& sprite, const std::string& shaderName, bool useDummies,
                                 Material& material) {
    const Textures textures = SeveralPicturesOf(sprite, shaderName, useDummies);
    const bool hasThree = shaderName == CatchGroundOfThreeShader;
    if (hasThree || shaderName == CatchGroundShader) ResetCatchGame();
    if (textures.empty()) return {};
    for (size_t i = 0; i < textures.size(); ++i) material.Set(fmt::format("_samp{}", i), textures[i]);
    // The low byte of the added colour blends from the second ground to the third: 51 gives 0.2,
    // so a fifth of the third.
    if (hasThree) material.Set("_ratio", static_cast<float>(sprite.ColorAdd & 255) / 255);
    return {textures[hasThree ? 1 : 0]};
}

SpritePicture SetOnePicture(const ListedSprite& sprite, const std::shared_ptr<Texture>& fade, Material& material) {
    SpritePicture picture = NamedPicture(sprite, fade);
    constexpr int firstCaptureMode = 2, lastCaptureMode = 4;
    const int mode = sprite.RenderTargetMode;
    // Captures only fill in for a picture that was not found; mode 3 takes capture 1. The picture
    // made here is no longer marked as missing.
    if (!picture.texture && mode >= firstCaptureMode && mode <= lastCaptureMode) {
        picture = {CameraTakeCaptureManager::Instance->GetCapturedTexture(mode - firstCaptureMode), picture.isFade};
    }
    // An empty slot is white, which suits a plain colour. Where a picture is missing there is to be nothing.
    const auto& clear = PkgResourceManager::Instance->DummyTextTexture;
    material.Set(SpriteValues::Picture, picture.isMissing ? clear : picture.texture);
    return picture;
}

void SetThreshold(const ListedSprite& sprite, Material& material) {
    if (!sprite.BinaryEnabled) return;
    if (sprite.BinaryUseMul) {
        material.Set("_sp_blend", sprite.BinaryMulBlend);
        if (const auto second = Find(sprite.BinaryMulTexQlt, sprite.BinaryMulTexPath)) material.Set("add_samp", second);
    }
    material.Set("_sp_weight0", sprite.BinaryNum0);
    material.Set("_sp_weight1", sprite.BinaryNum1);
    material.Set("_sp_power", sprite.BinaryPower);
}

std::optional<SpritePicture> CameraPictureOf(const ListedSprite& sprite) {
    // A name ending in ":2" means camera 2, whose target is shown directly. No colon, no number or
    // a number past the last camera counts as missing, while 0 without a capture gives nullopt, so
    // that the sprite is hidden without a word in the log.
    const auto parts = Split(sprite.FilePath, ":");
    const auto number = parts.size() > 1 ? ParseNumber<int>(Trim(parts[1])) : std::nullopt;
    const auto& cameras = CameraManager::Instance->Camera3D;
    if (!number || *number >= std::ssize(cameras)) return SpritePicture{.isMissing = true};
    if (*number >= 1) return SpritePicture{At(cameras, *number)->Target};
    const auto captured = CameraCaptureManager::Instance->CaptureTex3D;
    return captured ? std::optional(SpritePicture{captured}) : std::nullopt;
}

bool PassToCatchGame(const ListedSprite& sprite, const std::shared_ptr<Texture>& texture) {
    const auto is = [&](std::string_view name) {
        return Mentions(sprite.QltPath, name) && Mentions(sprite.FilePath, name);
    };
    // Numbers 12 and 13 are x and y of the fourth corner, which lies opposite the first.
    const Vector2 first(At(sprite.Pos, 0), At(sprite.Pos, 1)), last(At(sprite.Pos, 12), At(sprite.Pos, 13));
    if (is("wave")) {
        wave.Set(texture, first, last);
        return true;
    }
    if (!is("spot") || Mentions(sprite.QltPath, "_spot")) return false;
    // The shader compares the spot with pixels of the screen, so its corners, counted from the
    // middle, are shifted: on 1920 by 1080 the corner (-100, -50) becomes (860, 490). The wave is
    // compared on the canvas and goes over unshifted.
    const Vector2 middle = Screen::Size() / 2.0f;
    spot.Set(texture, middle + first, middle + last);
    return true;
}
