/*
 * Translates between the game's conventions and the story library's: positions, colours, folder
 * names and movie endings. The two position conversions read the current screen info at each call,
 * so they undo each other only while that stays the same. The one thing stored here is the screen
 * overflow, which the checks in the header read.
 */
#include "core/util/app_util.h"

#include <fmt/format.h>

#include "content/fs/file_system.h"  // upwards: pictures by their path in the content
#include "core/cam_scaler.h"
#include "core/outbox.h"
#include "engine/draw/canvas.h"
#include "engine/draw/sprite.h"
#include "messages/media.h"

Vector2 AppUtil::UiToNativePosition(Vector2 position) {
    if (!CamScaler::CurrentScreenInfo) return {0, 0};
    const auto height = static_cast<float>(CamScaler::CurrentScreenInfo->UiHeight);
    // Both axes are divided by the height, which keeps the scale uniform. With a height of 720,
    // (100, 50) becomes (1110, 465).
    return {position.x / height * 1080 + 960, -position.y / height * 1080 + 540};
}

Vector2 AppUtil::NativeToUiPosition(Vector2 position) {
    if (!CamScaler::CurrentScreenInfo) return {0, 0};
    const auto height = static_cast<float>(CamScaler::CurrentScreenInfo->UiHeight);
    return {(position.x - 960) / 1080 * height, (540 - position.y) / 1080 * height};
}

Vector2 AppUtil::ScreenToLocalPosition(Vector2 pixel, const Object& object) {
    return Canvas::ScreenToLocal(object, pixel).value_or(Vector2(0));
}

void AppUtil::ReculcScreenOverflow(int screenWidth, int screenHeight) {
    // A screen of 1000 x 540 gives 40 and 0; smaller ones give negative numbers.
    GScreenOverFlowX = static_cast<float>(screenWidth - 960);
    GScreenOverFlowY = static_cast<float>(screenHeight - 540);
}

const char* AppUtil::LangToDir(Master::LangType language) {
    switch (language) {
        case Master::LangType::Ja: return "jp";
        case Master::LangType::Us: return "us";
        case Master::LangType::ZhTw: return "zn";
    }
    throw std::invalid_argument(fmt::format("Invalid lang {0}", static_cast<int>(language)));
}

const char* AppUtil::GetMovieType() {
    return GameSetting::CurrentPlatformCache == RunPlatform::IPhone ? "webm" : "mp4";
}

namespace {

// The mask drops the copies of the sign bit that shifting a negative number brings in: 0x80FF0000
// gives 128 / 255 for shift 24.
float Part(std::int32_t packed, int shift) { return static_cast<float>(packed >> shift & 255) / 255; }
// Fractions are cut off, so 0.5 becomes 127. The part must lie within 0 to 1, or it spills into
// other channels.
std::uint32_t Packed(float part, int shift) { return static_cast<std::uint32_t>(part * 255) << shift; }

}  // namespace

Color AppUtil::IntToColor(std::int32_t n) { return {Part(n, 16), Part(n, 8), Part(n, 0), Part(n, 24)}; }
Color AppUtil::IntToColorAbgr(std::int32_t n) { return {Part(n, 0), Part(n, 8), Part(n, 16), Part(n, 24)}; }

std::int32_t AppUtil::ColorToInt(Color c) {
    return static_cast<std::int32_t>(Packed(c.a, 24) | Packed(c.r, 16) | Packed(c.g, 8) | Packed(c.b, 0));
}

// Red and blue trade places first, so ColorToInt then puts blue at bit 16 and red at bit 0.
std::int32_t AppUtil::ColorToIntAbgr(Color c) { return ColorToInt({c.b, c.g, c.r, c.a}); }

std::shared_ptr<Texture> AppUtil::LoadImage(const std::string& path) {
    return Texture::FromFile(Game::ReadAllText(*RogueFileSystem::Instance, path), path);
}

std::shared_ptr<Sprite> AppUtil::LoadImageAsSprite(const std::string& path) { return Sprite::Of(LoadImage(path)); }

void AppUtil::PlaySe(const std::string& name) {
    const auto request = std::make_shared<Msg::PlayAudioRequest>();
    request->Name = name;
    Outbox::Send(request);
}
