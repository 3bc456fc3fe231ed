/*
 * Animates the board's scenery and the colour behind it. A cut-out remembers its place and size on
 * waking, then rebuilds its transform from them on each late step, with a sine sway and the fold
 * value that the tweens change. The free functions time a change of land by shared seconds: the
 * fog sinks first, the land grows meanwhile, and the cut-outs unfold when the fog is nearly gone.
 */
#include "game/board/islands/scenery.h"

#include <cmath>
#include <numbers>

#include "engine/animation/tween.h"
#include "engine/draw/camera.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/squares/masu.h"
#include "game/characters/stats/masu_type.h"

namespace {

constexpr float fogSeconds = 1.5f, landSeconds = 0.7f, cutOutsSeconds = 1.2f;
constexpr float fogHeight = 0.55f;  // above the sea

Ref<Camera> BoardCamera() { return QAVGameMaster::Instance ? QAVGameMaster::Instance->mainCamera : nullptr; }

// The moment of one among many that take their turns within the seconds.
float TurnOf(size_t index, size_t count, float seconds) { return seconds * float(index) / float(count); }

}  // namespace

DESCRIBE(CutOut) {
    c.Base<Component>();
    c.Field("PinnedAt", &CutOut::PinnedAt);
    c.Field("Seconds", &CutOut::Seconds);
    c.Field("Rock", &CutOut::Rock);
    c.Field("Drift", &CutOut::Drift);
    c.Field("Swell", &CutOut::Swell);
}

DESCRIBE(Lighthouse) {
    c.Base<Component>();
    c.Field("Grivvel", &Lighthouse::Grivvel);
    c.Field("Lit", &Lighthouse::Lit);
}

DESCRIBE(Backdrop) {
    c.Base<Component>();
    c.Field("Color", &Backdrop::Color);
}

void CutOut::OnWake() {
    const Object& object = GetObject();
    home = object.Position;
    size = object.Scale;
    phase = home.x * 2.3f + home.z * 5.1f;  // from its place, so that the scenery leaves the dice alone
}

void CutOut::OnLateStep() {
    // One full sway takes Seconds, which must not be 0. The sine runs from -1 to 1, so Rock, Drift
    // and Swell are the largest swings to either side.
    const auto sway = static_cast<float>(std::sin(Time::Now() * 2 * std::numbers::pi / Seconds + phase));
    Object& object = GetObject();
    object.Rotation.z = Rock * sway;
    // Set from home, not added to the last position, so the sway can't pile up. Whatever else
    // moves this object is overwritten here.
    object.Position = home + Vector3(Drift * sway, 0, 0);
    if (const auto camera = BoardCamera(); camera && PinnedAt != 0) {
        // Follows the camera's own up, so a pinned part keeps its height on the picture when the
        // camera tilts. The height shrinks with upright, and the part comes down as it folds.
        object.Position += camera->GetObject().WorldRotation() * Vector3(0, PinnedAt * upright, -0.02f);
    }
    object.Scale = size * (1 + Swell * sway);
    object.Scale.y *= upright;
}

Promise<> CutOut::Fold(float delay) {
    // The tween only changes upright; the late step turns it into height. InBack first swings a
    // little past 1 before it falls to 0.
    return Tween::Member(this, upright, 0, FoldSeconds).Delay(delay).Ease(Ease::InBack).Ended();
}

void CutOut::Unfold(float delay) {
    // Flat at once, so that nothing shows during the delay.
    upright = 0;
    Tween::Member(this, upright, 1, FoldSeconds).Delay(delay).Ease(Ease::OutBack);
}

void Lighthouse::OnFrame() {
    if (!RunState::Current || !RunState::Current->HasCleared(Grivvel)) return;
    Get<SpriteRenderer>()->Sprite = Lit;
    // Once lit, the lamp has nothing more to ask of the run.
    SetSwitchedOn(false);
}

void Backdrop::OnFrame() {
    if (const auto camera = BoardCamera()) camera->Background = Color;
}

void SinkFog(const Ref<Object>& fog) {
    // An older tween on the fog would pull against the sinking.
    Tween::KillAll(fog);
    const auto parts = fog->Children();
    for (size_t i = 0; i < parts.size(); ++i) {
        if (const auto bank = parts[i]->Get<CutOut>()) {
            // The last bank starts before 1.5 - 0.45 = 1.05 s, so each is folded by the time the
            // fog is switched off at 1.5 s.
            bank->Fold(TurnOf(i, parts.size(), fogSeconds - CutOut::FoldSeconds));
        } else {
            Tween::Scale(parts[i], Vector3(0), landSeconds).Ease(Ease::InQuad);
        }
    }
    // It settles on the sea at once, or else the dark feet of the rising cliffs show below it.
    Tween::Y(fog, fog->Position.y - fogHeight, fogSeconds).Ease(Ease::OutExpo).OnEnd(fog, [fog] {
        fog->SetActive(false);
    });
}

void RaiseScenery(const Ref<Object>& scenery) {
    const auto cutOuts = scenery->GetAll<CutOut>(true);
    for (size_t i = 0; i < cutOuts.size(); ++i) {
        // The first unfolds at 1.05 s and the others follow within 1.2 s. With four of them the
        // starts lie 0.3 s apart.
        cutOuts[i]->Unfold(fogSeconds - CutOut::FoldSeconds + TurnOf(i, cutOuts.size(), cutOutsSeconds));
    }
    // A root that is itself a cut-out gets its scale from its late step, which would overwrite
    // this tween.
    if (scenery->Get<CutOut>()) return;
    scenery->Scale.y = 0;
    Tween::Scale(scenery, Vector3(1), landSeconds).Ease(Ease::OutBack);
}

void RaiseSquares(const Object& island) {
    const auto squares = island.GetAll<Masu>(true);
    for (size_t i = 0; i < squares.size(); ++i) {
        const Ref<Object> block = &squares[i]->GetObject();
        block->Scale = Vector3(0);
        // The starts spread from 0.7 s to just under 1.4 s, after the land has taken its 0.7 s to
        // rise.
        Tween::Scale(block, Vector3(1), CutOut::FoldSeconds)
            .Delay(landSeconds + TurnOf(i, squares.size(), landSeconds))
            .Ease(Ease::OutBack);
    }
}
