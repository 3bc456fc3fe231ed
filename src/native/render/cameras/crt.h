// Shows a camera's picture as a failing picture tube would: torn, striped and snowy. Clips drive its values.
#pragma once

#include "engine/draw/image_pass.h"

class CRT : public ImagePass {
public:
    std::shared_ptr<Shader> shader;
    float noiseX = 0;                                                // how far rows are torn sideways
    float rgbNoise = 0;                                              // how far the colours part
    float sinNoiseScale = 0, sinNoiseWidth = 0, sinNoiseOffset = 0;  // a wave down the picture: reach, bends, phase
    Vector2 offset{0};
    float scanGridAlpha = 0.2f;
    float scanLineTail = 1.5f, scanLineTailAlpha = 0.2f, scanLineSpeed = 1;  // a bright band that rolls down
    float vignet = 1.3f, vignetRange = 0.2f;
    float blackWhiteNoiseScale = 75, blackWhiteNoiseAmount = 0.02f;

    void OnStart() override { material = std::make_shared<Material>(shader); }
    void OnImage(Camera& camera) override;

private:
    std::shared_ptr<Material> material;
};
