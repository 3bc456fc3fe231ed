/*
 * Runs a flat particle effect in its object's own plane. Begin resets the clock; each late step
 * then moves the living particles and, while the system emits, makes new ones from Burst and Rate.
 * Those whose life is over go to HandOn, which lets the sub-emitters burst where they ended. Draw
 * derives size, alpha and tile from the share of its life that each particle has behind it.
 */
#include "engine/space/particle_system.h"

#include <algorithm>
#include <random>

#include "engine/draw/draw_list.h"
#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"

DESCRIBE(ParticleSystem) {
    c.Base<Component>();
    c.Field("PlaysWhenEnabled", &ParticleSystem::PlaysWhenEnabled);
    c.Field("Delay", &ParticleSystem::Delay);
    c.Field("Burst", &ParticleSystem::Burst);
    c.Field("Rate", &ParticleSystem::Rate);
    c.Field("Duration", &ParticleSystem::Duration);
    c.Field("Loop", &ParticleSystem::Loop);
    c.Field("UnscaledTime", &ParticleSystem::UnscaledTime);
    c.Field("StartLifetime", &ParticleSystem::StartLifetime);
    c.Field("LifetimeSpread", &ParticleSystem::LifetimeSpread);
    c.Field("Area", &ParticleSystem::Area);
    c.Field("Direction", &ParticleSystem::Direction);
    c.Field("Spread", &ParticleSystem::Spread);
    c.Field("Radius", &ParticleSystem::Radius);
    c.Field("Speed", &ParticleSystem::Speed);
    c.Field("Size", &ParticleSystem::Size);
    c.Field("SizeMultiplier", &ParticleSystem::SizeMultiplier);
    c.Field("SizeSpread", &ParticleSystem::SizeSpread);
    c.Field("Rotation", &ParticleSystem::Rotation);
    c.Field("Spin", &ParticleSystem::Spin);
    c.Field("PointsForward", &ParticleSystem::PointsForward);
    c.Field("Colors", &ParticleSystem::Colors);
    c.Field("Gravity", &ParticleSystem::Gravity);
    c.Field("Drag", &ParticleSystem::Drag);
    c.Field("SizeOverLife", &ParticleSystem::SizeOverLife);
    c.Field("AlphaOverLife", &ParticleSystem::AlphaOverLife);
    c.Field("UsesTiles", &ParticleSystem::UsesTiles);
    c.Field("TilesX", &ParticleSystem::TilesX);
    c.Field("TilesY", &ParticleSystem::TilesY);
    c.Field("Sprite", &ParticleSystem::Sprite);
    Optional(c, "SubEmitters", &ParticleSystem::SubEmitters);
    c.Operation("Play", &ParticleSystem::Play);
    c.Operation("Stop", &ParticleSystem::Stop);
}

namespace {

// Not from the game's dice: what is only looked at must not change what they show.
float Between(float low, float high) {
    static std::minstd_rand source;
    return Lerp(low, high, std::generate_canonical<float, 24>(source));
}

// 0 degrees points right, 90 up.
Vector2 Towards(float degrees) { return {std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))}; }

}  // namespace

void ParticleSystem::OnEnable() {
    if (PlaysWhenEnabled) Begin();
}

void ParticleSystem::OnDisable() {
    isEmitting = false;
    particles.clear();
}

void ParticleSystem::Play() {
    for (const auto& system : GetObject().GetAll<ParticleSystem>(true)) system->Begin();
}

void ParticleSystem::Stop() {
    // Only the making of new particles ends; those in the air live on.
    for (const auto& system : GetObject().GetAll<ParticleSystem>(true)) system->isEmitting = false;
}

bool ParticleSystem::IsSubEmitter() const {
    // Only systems on parent objects are asked, so a sub-emitter must lie somewhere below the
    // system that lists it.
    for (auto above = GetObject().Parent(); above; above = above->Parent()) {
        const auto system = above->Get<ParticleSystem>();
        if (system && std::ranges::any_of(system->SubEmitters, [&](const auto& sub) { return sub == this; }))
            return true;
    }
    return false;
}

void ParticleSystem::Begin() {
    // A sub-emitter makes nothing by itself and waits for bursts from HandOn.
    isEmitting = !IsSubEmitter();
    hasBurst = false;
    // With a Delay of 0.5 the clock starts at -0.5, and EmitFor makes nothing before it reaches 0.
    time = -Delay;
    owed = 0;
}

void ParticleSystem::OnLateStep() {
    const float seconds = UnscaledTime ? Time::UnscaledDelta() : Time::Delta();
    // Moving comes first, so the particles that EmitFor adds are drawn at the place where they
    // were made.
    Move(seconds);
    if (isEmitting) EmitFor(seconds);
}

void ParticleSystem::EmitFor(float seconds) {
    time += seconds;
    if (time < 0) return;
    if (!std::exchange(hasBurst, true)) EmitBurst(Vector2(0));
    // `owed` carries the fraction over to the next frame. At a Rate of 30, a frame of 0.05 seconds
    // owes 1.5: one particle is made and 0.5 stays.
    for (owed += Rate * seconds; owed >= 1; --owed) Emit(Vector2(0), Between(0, 1));
    if (time < Duration) return;
    // The next round starts at 0, so Delay is waited for only once. Without Loop this was the last
    // round.
    time = 0;
    hasBurst = false;
    isEmitting = Loop;
}

void ParticleSystem::EmitBurst(Vector2 at) {
    // Each particle gets its own share of the fan and a random place within it, so a burst looks
    // even but not regular. With a Burst of 4, the second lies between 0.3 and 0.45.
    for (int i = 0; i < Burst; ++i) Emit(at, (float(i) + Between(0.2f, 0.8f)) / float(Burst));
}

void ParticleSystem::Emit(Vector2 at, float placeInFan) {
    // Direction is the middle of the fan: 90 with a Spread of 60 reaches from 60 to 120 degrees.
    const Vector2 way = Towards(Direction + Spread * (placeInFan - 0.5f));
    // The lifetime is kept above zero because ages are divided by it. Colors are taken in turn,
    // and the count runs on from one burst to the next.
    particles.push_back({
        .position = at + way * Radius + Vector2{Between(-Area.x, Area.x), Between(-Area.y, Area.y)},
        .velocity = way * Between(Speed.x, Speed.y),
        .age = 0,
        .lifetime = std::max(StartLifetime * (1 - Between(0, LifetimeSpread)), 0.001f),
        .size = 1 - Between(0, SizeSpread),
        .rotation = Between(Rotation.x, Rotation.y),
        .spin = Between(Spin.x, Spin.y),
        .color = Colors.empty() ? Color() : Colors[emitted++ % Colors.size()],
    });
}

void ParticleSystem::Move(float seconds) {
    // An exponential slows by the same share however the time is cut into frames: two half steps
    // keep as much as one whole.
    const float kept = std::exp(-Drag * seconds);
    // The ended are copied and handed on only after the loop and the erasing. HandOn adds
    // particles to other systems, and to this one if it lists itself, which would upset a walk
    // through `particles`.
    std::vector<Particle> ended;
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity = particle.velocity * kept - Vector2(0, Gravity * seconds);
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
        if (particle.age >= particle.lifetime) ended.push_back(particle);
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
    for (const Particle& particle : ended) HandOn(particle);
}

void ParticleSystem::HandOn(const Particle& ended) const {
    for (const auto& sub : SubEmitters) {
        if (!sub || !sub->IsEnabled()) continue;
        // Goes from this system's space to the world and from there into the sub-emitter's, as the
        // two objects may be placed differently.
        const Matrix toSub = glm::inverse(sub->GetObject().LocalToWorld()) * GetObject().LocalToWorld();
        sub->EmitBurst(toSub * Vector4(ended.position, 0, 1));
    }
}

// ---- drawing

Vector2 ParticleSystem::SizeOf(const Particle& particle) const {
    return Size * Vector2(SizeMultiplier) * particle.size * SizeOverLife.At(particle.age / particle.lifetime, 1);
}

Bounds ParticleSystem::LocalBounds() const {
    Bounds bounds;
    for (const Particle& particle : particles) {
        // Half the diagonal covers the particle however it is turned.
        const float reach = glm::length(SizeOf(particle)) / 2;
        bounds.min = glm::min(bounds.min, Vector3(particle.position - reach, 0));
        bounds.max = glm::max(bounds.max, Vector3(particle.position + reach, 0));
    }
    return bounds;
}

Rect ParticleSystem::TileOf(const Rect& sheet, float life) const {
    if (!UsesTiles) return sheet;
    const int columns = std::max(TilesX, 1), rows = std::max(TilesY, 1);
    // Of 4 by 2 tiles, a life of 0.4 picks tile 3. A life of 1 would give 8, one too many, and is
    // held at the last.
    const int tile = std::min(static_cast<int>(life * float(columns * rows)), columns * rows - 1);
    // Tiles count from the upper left, while the sheet's y grows upwards. Tile 3 of 4 by 2 is
    // therefore in column 3 of row 1 from below.
    const int column = tile % columns, rowFromBelow = rows - 1 - tile / columns;
    const Vector2 size = sheet.Size() / Vector2(columns, rows);
    return {sheet.x + size.x * float(column), sheet.y + size.y * float(rowFromBelow), size.x, size.y};
}

void ParticleSystem::Draw(DrawList& list, const Material& material, const Color& tint) const {
    static const int mainTexture = ShaderId("_MainTex");
    if (particles.empty()) return;
    // A texture in the material goes before the sprite's, and is then used whole instead of by the
    // sprite's cutout.
    const bool showsSprite = Sprite && !material.GetTexture(mainTexture);
    const Rect sheet = showsSprite ? Sprite->Uv() : Rect{0, 0, 1, 1};
    list.Use(material, showsSprite ? Sprite->Texture.get() : nullptr);
    // Each particle overwrites the list's place, so it is kept here and put back after the last.
    const Matrix place = list.Place;
    for (const Particle& particle : particles) {
        const float life = particle.age / particle.lifetime;
        // Turns the sprite's upper side to where the particle flies: straight up gives 0, to the
        // right -90 degrees.
        const float forward = PointsForward ? std::atan2(-particle.velocity.x, particle.velocity.y) : 0;
        list.Place = glm::rotate(glm::translate(place, Vector3(particle.position, 0)),
                                 forward + glm::radians(particle.rotation), Vector3(0, 0, 1));
        const Vector2 size = SizeOf(particle);
        const Color color = particle.color.WithAlpha(particle.color.a * AlphaOverLife.At(life, 1)) * tint;
        list.AddQuad({-size.x / 2, -size.y / 2, size.x, size.y}, TileOf(sheet, life), color);
    }
    list.Place = place;
}
