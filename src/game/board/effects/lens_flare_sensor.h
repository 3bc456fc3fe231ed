// Lets a glare come when its sun is in view, and drift as the camera moves sideways.
#pragma once

#include "engine/objects/object.h"

class Camera;
class LensFlare;
class Renderer;

class LensFlareSensor : public Component {
public:
    static inline bool IsInside = false;  // in buildings it stays dark

    Ref<LensFlare> lensFlare;
    Ref<Camera> ViewCamera;
    Ref<Renderer> m_Renderer;  // the sun
    float OnBrightness = 0.5f;
    float powerDistance = 0.1f;
    float lerpSpeed = 0.15f;
    float minMoveDistance = 0.05f;
    Vector3 CameraOffset{-6, 0, 0};

    void SetLensFlareVisable();
    void SetLensFlareUnvisable();

    void OnWake() override;
    void OnDisable() override;
    void OnFrame() override;

private:
    void FadeIn();
    void FadeOut();
    void Drift();
    void PutOut();

    Vector3 defaultFlarePosition{0}, nextPosition{0};
    float lastDistance = 0;
    bool isOn = false, OnChanging = false;
};
