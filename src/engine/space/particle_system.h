// Small pictures that are thrown out, move and go. They fly in the x and y of their object, in its units. A
// ParticleRenderer beside the system shows them in the world, a ParticleGraphic on a canvas.
#pragma once

#include <vector>

#include "engine/animation/curve.h"
#include "engine/draw/mesh.h"
#include "engine/draw/sprite.h"
#include "engine/objects/component.h"

class DrawList;
class Material;

class ParticleSystem : public Component {
public:
    // When they come.
    bool PlaysWhenEnabled = true;
    float Delay = 0;
    int Burst = 1;       // at the beginning
    float Rate = 0;      // a second, while it lasts
    float Duration = 1;  // seconds
    bool Loop = false;
    bool UnscaledTime = false;

    // How each begins. Of two numbers it gets one between.
    float StartLifetime = 1;
    float LifetimeSpread = 0;  // the share by which it may be shorter
    Vector2 Area{0};           // how far from the centre it may begin
    float Direction = 90;      // degrees; 0 is to the right, 90 up
    float Spread = 360;        // the fan around that; a burst fills it evenly
    float Radius = 0;          // how far along its direction it begins
    Vector2 Speed{0};
    Vector2 Size{1};  // width and height
    Vector3 SizeMultiplier{1};
    float SizeSpread = 0;          // the share by which it may be smaller
    Vector2 Rotation{0}, Spin{0};  // degrees, and degrees a second
    bool PointsForward = false;    // its top is where it flies
    std::vector<Color> Colors;     // in turn

    // Over its life, from 0 to 1.
    float Gravity = 0, Drag = 0;
    Curve SizeOverLife, AlphaOverLife;
    bool UsesTiles = false;  // the picture is a sheet, run through once from the upper left
    int TilesX = 1, TilesY = 1;

    std::shared_ptr<::Sprite> Sprite;  // for a material that brings no picture
    // Each throws its burst where one of this system's particles ends, and nowhere else.
    std::vector<Ref<ParticleSystem>> SubEmitters;

    // With the systems below it.
    void Play();
    void Stop();  // those in the air fly on
    bool IsAlive() const { return isEmitting || !particles.empty(); }
    size_t Count() const { return particles.size(); }

    Bounds LocalBounds() const;
    void Draw(DrawList& list, const Material& material, const Color& tint = {}) const;

    void OnEnable() override;
    void OnDisable() override;
    void OnLateStep() override;

private:
    struct Particle {
        Vector2 position, velocity;
        float age, lifetime, size, rotation, spin;
        Color color;
    };

    bool IsSubEmitter() const;
    void Begin();
    void EmitFor(float seconds);
    void EmitBurst(Vector2 at);
    void Emit(Vector2 at, float placeInFan);
    void Move(float seconds);
    void HandOn(const Particle& ended) const;
    Rect TileOf(const Rect& sheet, float life) const;
    Vector2 SizeOf(const Particle& particle) const;

    std::vector<Particle> particles;
    bool isEmitting = false, hasBurst = false;
    float time = 0, owed = 0;  // owed: the part of a particle that the rate has left over
    size_t emitted = 0;
};
