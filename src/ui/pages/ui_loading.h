// The sign that something is loading, over everything else. It catches all clicks while it is shown.
#pragma once

#include "engine/objects/object.h"

class CanvasGroup;
class Image;
class Text;

class UiLoading : public Component {
public:
    static inline Ref<UiLoading> Instance;

    Ref<::CanvasGroup> CanvasGroup;
    Ref<Image> Bar;      // filled by the progress
    Ref<Text> Progress;  // in percent

    static void SetEnable(bool enable);
    static void FillBar(float progress, float complete);

    void OnWake() override { Instance = this; }
};
