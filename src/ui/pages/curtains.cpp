/*
 * Dresses the four images around the play area. For pages and modals, a row of the curtain table
 * gives one picture for all sides; for the game, each frame's state gives a prefix from which the
 * picture of each side is found by name. Both ways write to the same images, so the last call
 * wins. The rest moves the images or logs sizes for debugging.
 */
#include "ui/pages/curtains.h"

#include <algorithm>

#include "core/util/app_util.h"
#include "engine/draw/image.h"
#include "ui/pages/browser.h"

DESCRIBE(CurtainManager) {
    c.Base<Component>();
    c.Field("Curtains", &CurtainManager::Curtains);
    c.Field("CurtainAtlas", &CurtainManager::CurtainAtlas);
}
DESCRIBE(CurtainView) { c.Base<Component>(); }

// Empty slots in the atlas are skipped, and an unknown name gives null.
std::shared_ptr<Sprite> CurtainManager::Picture(const std::string& name) const {
    const auto found =
        std::ranges::find_if(CurtainAtlas, [&](const auto& sprite) { return sprite && sprite->Name == name; });
    return found == CurtainAtlas.end() ? nullptr : *found;
}

void CurtainManager::UpdateCurtain(const CurtainSettingData& data) {
    const auto picture = Picture(data.Texture);
    for (const auto& side : Curtains) {
        side->Type = Image::Types::Tiled;
        side->PixelsPerUnitMultiplier = data.PixelPerUnit;
        side->Sprite = picture;
        // White leaves the picture's own colours as they are; without a picture the side is a
        // plain black area.
        side->Color = picture ? Color::White() : Color::Black();
    }
}

void CurtainManager::UpdateGame(const Msg::UpdateFrame& frame) {
    // The order must be that of Curtains, as both are read with the same index.
    static constexpr const char* sides[] = {"Left", "Right", "Top", "Bottom"};
    ofLastFrame = CurtainsOf(frame, AppUtil::IsCloseInValue16vs9());
    const std::string& prefix = ofLastFrame.Prefix;
    for (size_t i = 0; i < std::size(sides); ++i) {
        // The prefix "Casino" asks for "CasinoLeft" on the first side. An empty prefix, as on a
        // wide screen, removes the pictures. The checked access throws if fewer than four images
        // are set.
        Curtains.at(i)->Sprite = prefix.empty() ? nullptr : Picture(prefix + sides[i]);
        Curtains[i]->Color = prefix.empty() ? Color::Black() : Color::White();
    }
    Curtains[3]->SetSwitchedOn(ofLastFrame.HasBottom);
}

void CurtainManager::Move(float distance) {
    for (const auto& side : Curtains) side->GetObject().AnchoredPosition.x += distance;
}

namespace {

void LogSize(const char* what, const Object& view) {
    Log::Info("{} View Size : ({}, {})", what, view.SizeDelta.x, view.SizeDelta.y);
    Log::Info("{} View Scale : ({}, {}, {})", what, view.Scale.x, view.Scale.y, view.Scale.z);
}

}  // namespace

void CurtainView::SetRectTransformAsBrowser() {
    GetObject().SizeDelta = Browser::Instance->GetObject().SizeDelta;
    GetObject().Scale = Browser::Instance->GetObject().Scale;
    LogSize("[Curtain] changeed", GetObject());
    ShowSizeData();
}

void CurtainView::ShowSizeData() const { LogSize("Curtain", GetObject()); }
void CurtainView::ShowBrowserSizeData() const { LogSize("[Curtain] Browser", Browser::Instance->GetObject()); }
