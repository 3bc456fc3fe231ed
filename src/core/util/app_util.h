// What the whole game agrees on with its story library: the canvas of 1920 x 1080, packed colours, names of languages.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/master.h"
#include "engine/objects/object.h"

class Sprite;
class Texture;

class AppUtil {
public:
    // Places on the library's canvas count from its upper left corner, those of the interface from the centre upwards.
    static Vector2 UiToNativePosition(Vector2 position);
    static Vector2 NativeToUiPosition(Vector2 position);
    static Vector2 NativeToWorldPosition(Vector2 position) { return {position.x - 960, 1080 - position.y}; }
    static Vector2 ScreenToLocalPosition(Vector2 pixel, const Object& object);

    // How far the screen, in the library's units, exceeds 960 x 540.
    static inline float GScreenOverFlowX = 0, GScreenOverFlowY = 0;
    static void ReculcScreenOverflow(int screenWidth, int screenHeight);
    static bool IsCloseInValue16vs9() { return GScreenOverFlowX <= 40 && GScreenOverFlowY <= 40; }
    // Nothing asks for this one.
    static bool IsTablet() { return (GScreenOverFlowY + 540) / (GScreenOverFlowX + 960) >= 0.65; }

    static const char* LangToDir(Master::LangType language);
    static constexpr const char* TitleDir = "qav";
    static const char* GetMovieType();  // the ending of this platform's movie files

    static Color IntToColor(std::int32_t argb);
    static Color IntToColorAbgr(std::int32_t abgr);
    static std::int32_t ColorToInt(Color color);
    static std::int32_t ColorToIntAbgr(Color color);

    // Bit `name` of the library's words of flags; beyond the last word an error. Nothing asks for one.
    static bool IsHsScriptDataStatusTrue(std::int32_t status, int name) { return status >> (name & 31) & 1; }
    static bool IsSpfFlgTrue(const std::vector<std::int32_t>& words, int name) {
        return IsHsScriptDataStatusTrue(words.at(static_cast<size_t>(name) / 32), name);
    }
    static bool IsUiBtiFlagTrue(const std::vector<std::int32_t>& words, int name) { return IsSpfFlgTrue(words, name); }

    // A picture of the game's content.
    static std::shared_ptr<Texture> LoadImage(const std::string& path);
    static std::shared_ptr<Sprite> LoadImageAsSprite(const std::string& path);

    static void PlaySe(const std::string& name);  // a sound effect, by the story library
};
