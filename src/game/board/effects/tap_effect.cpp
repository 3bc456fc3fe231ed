/*
 * Starts a pooled burst at the place of a press and returns it to the pool two seconds later.
 * TapEffectManager watches for the press and hands its pool to TapEffect, which keeps its own
 * time.
 */
#include "game/board/effects/tap_effect.h"

#include "content/cache/pool_behaviour.h"
#include "engine/draw/canvas.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/space/particle_system.h"

DESCRIBE(TapEffectManager) {
    c.Base<Component>();
    c.Field("pool_", &TapEffectManager::pool_);
}

DESCRIBE(TapEffect) {
    c.Base<Component>();
    c.Field("Particle", &TapEffect::Particle);
}

namespace {

constexpr double secondsLent = 2;

// The mouse goes before touches, and of several touches the first counts.
std::optional<Vector2> PressedPlace() {
    if (Input::MouseHeld()) return Input::MousePosition();
    if (Input::Touches().empty()) return std::nullopt;
    return Input::Touches().front().Position;
}

}  // namespace

void TapEffectManager::OnFrame() {
    const auto pressed = PressedPlace();
    // The exchange runs in every frame, so a held press gives one burst and letting go readies the
    // next.
    if (std::exchange(pushed_, pressed.has_value()) || !pressed) return;
    const auto place = Canvas::ScreenToLocal(GetObject(), *pressed);
    if (!place) return;
    Object& effect = pool_->LoadOrCreate();
    effect.Get<TapEffect>()->Init(pool_);
    effect.SetLocalPosition(Vector3(*place, 0));
}

void TapEffect::Init(const Ref<PoolBehaviour>& pool) {
    pool_ = pool;
    // Set at each use, since a reused effect still holds its old start time.
    startAt_ = Time::Real();
    Particle->Play();
}

void TapEffect::OnFrame() {
    if (pool_ && Time::Real() - startAt_ > secondsLent) pool_->Release(GetObject());
}
