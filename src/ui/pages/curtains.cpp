#include "ui/pages/curtains.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "ui/pages/browser.h"

DESCRIBE(CurtainManager) {
    c.Base<Component>();
    c.Field("Curtains", &CurtainManager::Curtains);
    c.Field("CurtainAtlas", &CurtainManager::CurtainAtlas);
}
DESCRIBE(CurtainView) { c.Base<Component>(); }

void CurtainManager::UpdateCurtain(const CurtainSettingData& data) {
    const auto found =
        std::ranges::find_if(CurtainAtlas, [&](const auto& sprite) { return sprite && sprite->Name == data.Texture; });
    const auto picture = found == CurtainAtlas.end() ? nullptr : *found;
    for (const auto& side : Curtains) {
        side->Type = Image::Types::Tiled;
        side->PixelsPerUnitMultiplier = data.PixelPerUnit;
        side->Sprite = picture;
        side->Color = picture ? Color::White() : Color::Black();
    }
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
}

void CurtainView::ShowSizeData() const { LogSize("Curtain", GetObject()); }
void CurtainView::ShowBrowserSizeData() const { LogSize("[Curtain] Browser", Browser::Instance->GetObject()); }
