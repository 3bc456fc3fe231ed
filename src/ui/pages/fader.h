// The board that covers the screen while pages change.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/math.h"
#include "engine/objects/promise.h"

class CanvasGroup;
class Image;

class Fader : public Component {
public:
    Ref<Image> Board;

    // The promises resolve when the cover is complete or gone, whichever fade brought it there. From the first
    // fade-out until the screen is clear again, the screens take no input.
    Promise<> FadeOut(float duration, Color color = Color::Clear());  // clear means black
    Promise<> FadeIn(float duration);
    void SetFader(Color color, float alpha);  // at once
    bool IsFading() const { return alpha != alphaTo; }

    void OnWake() override { Apply(); }
    void OnFrame() override;

private:
    Promise<> WhenDone();
    void Apply();
    void UnlockWhenClear();

    float alphaTo = 0, alpha = 0, speed = 0;
    double held = 0;  // seconds for which the cover has waited for pictures
    bool locking = false;
};
