/*
 * Small components that don't depend on one another: some set up an image or a label once, when
 * they wake or start, others wait for a call or for the release of a pointer. UiCoin::SetEnable is
 * static and works through Instance, which OnWake fills, so a coin object has to be awake before
 * it is called.
 */
#include "ui/unused/small_widgets.h"

#include "core/util/app_util.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/objects/type.h"

DESCRIBE(AppText) { c.Base<Text>(); }
DESCRIBE(UiNoop) { c.Base<Graphic>(); }
DESCRIBE(UiContent) {
    c.Base<Component>();
    c.Field("Selected", &UiContent::Selected);
}
DESCRIBE(TransparentImageClickFixer) {
    c.Base<Component>();
    c.Field("alphaTestThreshold", &TransparentImageClickFixer::alphaTestThreshold);
}
DESCRIBE(LbxDecorator) {
    c.Base<Component>();
    c.Field("TextColor", &LbxDecorator::TextColor);
    c.Field("OutlineColor", &LbxDecorator::OutlineColor);
    c.Field("OutlineWidth", &LbxDecorator::OutlineWidth);
}
DESCRIBE(RectTransformWidthSetter) {
    c.Base<Component>();
    c.Field("RectTransform", &RectTransformWidthSetter::RectTransform);
    c.Operation("SetWdtdh", &RectTransformWidthSetter::SetWdtdh);
}
DESCRIBE(PositionAdjuster) {
    c.Base<Component>();
    c.Field("RectTransform", &PositionAdjuster::RectTransform);
}
DESCRIBE(UiCoin) {
    c.Base<Component>();
    c.Field("CanvasGroup", &UiCoin::CanvasGroup);
    c.Field("NormalCoin", &UiCoin::NormalCoin);
    c.Field("TavenrokCoin", &UiCoin::TavenrokCoin);
    c.Field("FelniaCoin", &UiCoin::FelniaCoin);
}

void UiContent::OnPointerUp(const Pointer& pointer) {
    // The pointer must be over this very object; a release over another one, even a child, changes
    // nothing.
    if (pointer.Over == &GetObject()) Selected = !Selected;
}

void TransparentImageClickFixer::OnWake() { Get<Image>()->AlphaThreshold = alphaTestThreshold; }

void LbxDecorator::OnStart() {
    Text& label = *Get<Text>();
    label.Color = TextColor;
    Material& material = label.OwnMaterial();
    // A width of 0 turns the outline off altogether.
    material.SetKeyword("OUTLINE_ON", OutlineWidth > 0);
    material.Set("_OutlineColor", OutlineColor);
    material.Set("_OutlineWidth", OutlineWidth);
}

void RectTransformWidthSetter::SetWdtdh(float size) {
    // SizeDelta is measured against the anchors, so the difference is added: from an actual width
    // of 300 to a size of 320 it grows by 20.
    RectTransform->SizeDelta.x += size - RectTransform->LocalRect().width;
}

void PositionAdjuster::SetPosition(float x, float y) {
    RectTransform->AnchoredPosition = AppUtil::NativeToUiPosition({x, y});
}

void UiCoin::SetEnable(bool enable) {
    const auto& group = Instance->CanvasGroup;
    // Alpha alone would leave an unseen purse catching taps, so both input flags follow it.
    group->Alpha = enable ? 1 : 0;
    group->Interactable = group->BlocksRaycasts = enable;
}

void UiCoin::OnStart() {
    NormalCoin->SetText("1200");
    TavenrokCoin->SetText("1300");
    FelniaCoin->SetText("1400");
}
