// Draws what stands in its layers, into the shared picture or a texture of its own.
//
// Cameras without a target paint one picture, the lower depth first. One that clears only the depth goes on where the
// last stopped.
//
// A camera's turn: BeforeDraw · opaque things · BeforeTransparent · transparent things · AfterTransparent · its
// canvases · BeforeImagePasses · the image passes beside it · AfterEverything · AfterDraw.
#pragma once

#include <cstdint>

#include "engine/draw/mesh.h"
#include "engine/draw/render_target.h"
#include "engine/objects/component.h"
#include "engine/objects/event.h"

class Material;
class Sights;

struct Ray {
    Vector3 origin, direction;  // of length 1
};

// One bit for each layer. Templates write that number, or a list of the layers.
struct LayerSet {
    std::uint32_t bits;

    LayerSet(std::uint32_t bits = 0) : bits(bits) {}
    operator std::uint32_t() const { return bits; }
};

template <>
struct Value<LayerSet> {
    static void Read(LayerSet& value, const Data& data, Links& links);
    static Data Write(const LayerSet& value) { return Value<std::uint32_t>::Write(value.bits); }
};

class Camera : public Component {
public:
    enum class Clears { Color, Depth, Nothing };

    float Depth = 0;
    LayerSet Layers = ~0u;
    Clears Clear = Clears::Color;
    Color Background = Color::Black();
    Rect Viewport{0, 0, 1, 1};                // share of the target
    std::shared_ptr<Texture> Target;          // none: the screen
    std::shared_ptr<RenderTarget> DrawsInto;  // authored; becomes the target when the camera wakes
    bool OverCanvases = false;                // its turn comes after the canvases that have no camera

    bool Orthographic = false;
    float Size = 5;          // orthographic: half the height of what it shows
    float FieldOfView = 60;  // perspective: degrees from bottom to top
    float Near = 0.3f, Far = 1000;

    // Things fade into the background from the one distance to the other. Without such a stretch the switch does
    // nothing.
    bool Fog = false;
    float FogStart = 0, FogEnd = 0;

    Event<Camera&> BeforeDraw, AfterDraw;  // every frame, also when nobody looks

    // Raised only in frames that are really drawn. Listeners may copy the picture and draw over it.
    enum class Stage { BeforeTransparent, AfterTransparent, BeforeImagePasses, AfterEverything };
    Event<Camera&>& At(Stage stage) { return stages[static_cast<size_t>(stage)]; }

    // For stages and image passes.
    void CopyPicture(std::shared_ptr<Texture>& into) const;  // made anew when it is missing or of another size
    void Filter(const Material& material);                   // replaces the picture, which is the material's _MainTex

    Rect PixelRect() const;
    float Aspect() const { return PixelRect().width / PixelRect().height; }
    Matrix View() const;
    Matrix Projection() const;

    // Screen points are pixels; their z is the distance in front of the camera.
    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    Ray ScreenRay(Vector2 point) const;
    bool Shows(const Object& object) const { return Layers >> object.Layer & 1; }
    bool Sees(const Bounds& bounds) const;

    static Ref<Camera> Main();  // the first active one tagged "MainCamera"

    void TakeTurn(bool isDrawn);  // the engine's call, once a frame

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

    static const std::vector<Camera*>& Enabled() { return enabled; }

private:
    void SetFog(bool on) const;
    void Draw(const Sights& sights);
    void RunImagePasses();

    Event<Camera&> stages[4];
    std::shared_ptr<Texture> unfiltered;

    static inline std::vector<Camera*> enabled;
};
