/*
 * Overrides an image's sprite according to GameSetting::Lang. One marker looks up a sprite by name
 * plus a language suffix, the other holds a sprite for each language and checks again whenever the
 * application regains focus. Both set only the override, so a null result brings back the image's
 * own sprite.
 */
#include "ui/unused/image_markers.h"

#include <algorithm>

#include "core/game_setting.h"
#include "engine/draw/image.h"
#include "engine/input/application.h"
#include "engine/objects/type.h"

DESCRIBE(UiAtlasMarker) {
    c.Base<Component>();
    c.Field("Atlas", &UiAtlasMarker::Atlas);
    c.Field("Image", &UiAtlasMarker::Image);
}
DESCRIBE(UiImageMarker) {
    c.Base<Component>();
    c.Field("En", &UiImageMarker::En);
    c.Field("ZhTw", &UiImageMarker::ZhTw);
}

namespace {

template <class T>
T ByLanguage(T japanese, T english, T chinese) {
    // Languages other than these two get the Japanese value.
    if (GameSetting::Lang == Master::LangType::Us) return english;
    return GameSetting::Lang == Master::LangType::ZhTw ? chinese : japanese;
}

}  // namespace

void UiAtlasMarker::OnEnable() {
    // Only while no name has been set, so enabling the object again keeps a sprite chosen through
    // SetSprite.
    if (spriteName.empty()) Resolve();
}

void UiAtlasMarker::Resolve() {
    if (!Image) Image = Get<::Image>();
    // Reads the image's own sprite, not the override, so the suffix isn't added twice: "logo"
    // gives "logoEn" each time.
    if (Image && Image->Sprite) SetSprite(Image->Sprite->Name);
}

void UiAtlasMarker::SetSprite(const std::string& name) {
    if (!Image) Image = Get<::Image>();
    if (!Image) return;
    spriteName = name;
    Image->OverrideSprite = GetSprite(name);
}

std::shared_ptr<Sprite> UiAtlasMarker::GetSprite(const std::string& name) const {
    const std::string wanted = name + ByLanguage<const char*>("", "En", "ZhTw");
    const auto found =
        std::ranges::find_if(Atlas, [&](const auto& sprite) { return sprite && sprite->Name == wanted; });
    return found == Atlas.end() ? nullptr : *found;
}

void UiImageMarker::OnEnable() {
    Resolve();
    onFocus = Application::OnFocus.Add(this, [this](bool hasFocus) {
        if (hasFocus) Resolve();
    });
}

// Ends the listening begun in OnEnable, whose callback captures this object.
void UiImageMarker::OnDisable() { Application::OnFocus.Remove(onFocus); }

void UiImageMarker::Resolve() {
    if (const auto image = Get<Image>()) image->OverrideSprite = ByLanguage<std::shared_ptr<Sprite>>(nullptr, En, ZhTw);
}
