// Finds who stands under a point of the screen. Its camera follows the main one and draws the characters once more,
// small and each in a flat colour of its own. It works only while its object is active.
#pragma once

#include "engine/draw/picture.h"
#include "engine/objects/object.h"

class Camera;
class Texture;

class TouchMaterialRender : public Component {
public:
    static constexpr int RenderFractions = 4;  // pixels of the screen along one of the texture

    bool OffscreenEnable = true;  // without touch, every picture is read back whole
    Ref<Camera> MainCamera;

    const std::shared_ptr<Texture>& RenderTexture() const { return renderTexture_; }

    // Points are shares of the screen, from its lower left corner. Without a hit `type` and `no` are -1.
    bool HitCheck(float x, float y, int& type, int& no, Color& color) const;
    Color GetHitColor2Color(float x, float y) const;    // at the point or close by; else clear
    std::int32_t GetHitColor2(float x, float y) const;  // the same, with red in the lowest byte
    // At the very point, with y from the top. Nothing calls it.
    std::int32_t GetHitColor(float x, float y);

    void OnWake() override;
    void OnEnable() override { FitTexture(); }
    void OnFixedStep() override { FitTexture(); }
    void OnFrame() override;

private:
    void FitTexture();
    void BeforeDraw();
    void ReadAll();

    Ref<Camera> camera_;
    std::shared_ptr<Texture> renderTexture_;
    Picture saveTexture_;
};
