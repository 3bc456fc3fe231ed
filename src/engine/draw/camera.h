// Draws what stands in its layers, into the shared picture or a texture of its own.
//
// Cameras without a target paint one picture, the lower depth first. One that clears only the depth goes on where the
// last stopped.
#pragma once

#include <cstdint>

#include "engine/draw/mesh.h"
#include "engine/draw/texture.h"
#include "engine/objects/component.h"
#include "engine/objects/event.h"

struct Ray {
    Vector3 origin, direction;  // of length 1
};

class Camera : public Component {
public:
    enum class Clears { Color, Depth, Nothing };

    float Depth = 0;
    std::uint32_t Layers = ~0u;  // one bit for each
    Clears Clear = Clears::Color;
    Color Background = Color::Black();
    Rect Viewport{0, 0, 1, 1};        // share of the target
    std::shared_ptr<Texture> Target;  // none: the screen

    bool Orthographic = false;
    float Size = 5;          // orthographic: half the height of what it shows
    float FieldOfView = 60;  // perspective: degrees from bottom to top
    float Near = 0.3f, Far = 1000;

    Event<Camera&> BeforeDraw, AfterDraw;

    Rect PixelRect() const;
    float Aspect() const { return PixelRect().width / PixelRect().height; }
    Matrix View() const;
    Matrix Projection() const;

    // Screen points are pixels; their z is the distance in front of the camera.
    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    Ray ScreenRay(Vector2 point) const;
    bool Sees(const Bounds& bounds) const;
    float UnitPixels(Vector3 point) const;  // what one unit takes there

    static Ref<Camera> Main();  // the first active one tagged "MainCamera"

    void Draw();  // the engine does, once a frame

    void OnEnable() override;
    void OnDisable() override;

    static const std::vector<Camera*>& Enabled() { return enabled; }

private:
    static inline std::vector<Camera*> enabled;
};
