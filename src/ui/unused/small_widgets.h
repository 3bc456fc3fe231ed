// Components with one small job each.
#pragma once

#include "engine/draw/text.h"
#include "engine/objects/object.h"
#include "engine/ui/pointer.h"

class CanvasGroup;

class AppText : public Text {};

// Takes the pointer and draws nothing, for controls without a picture.
class UiNoop : public Graphic {
public:
    void Draw(DrawList& list, const Rect& rect) override {}
};

// Each release over it selects it, or takes that back.
class UiContent : public Component, public IPress {
public:
    bool Selected = false;

    void OnPointerUp(const Pointer& pointer) override;
};

// Taps on the clear parts of its object's image go to what lies behind.
class TransparentImageClickFixer : public Component {
public:
    float alphaTestThreshold = 0.5f;

    void OnWake() override;
};

// Gives the label of its object a colour and an outline.
class LbxDecorator : public Component {
public:
    Color TextColor = Color::White(), OutlineColor = Color::Black();
    float OutlineWidth = 0;

    void OnStart() override;
};

class RectTransformWidthSetter : public Component {
public:
    Ref<Object> RectTransform;

    void SetWdtdh(float size);  // whatever its anchors are
};

class PositionAdjuster : public Component {
public:
    Ref<Object> RectTransform;

    void SetPosition(float x, float y);  // on the story library's canvas
};

// A purse over every screen. Its amounts only stand in for real ones.
class UiCoin : public Component {
public:
    static inline Ref<UiCoin> Instance;

    Ref<::CanvasGroup> CanvasGroup;
    Ref<Text> NormalCoin, TavenrokCoin, FelniaCoin;

    static void SetEnable(bool enable);

    void OnWake() override { Instance = this; }
    void OnStart() override;
};
