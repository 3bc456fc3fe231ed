/*
 * Sways leaves in a vertex shader and changes their wind from time to time. When the timer ends,
 * OnFrame picks a setting, then approaches it over the following frames: the range sinks to almost
 * nothing, the speed switches, and the range rises to its new value. Reaching the setting starts
 * the timer again.
 */
#include "game/board/effects/palm_tree_leaf_wind_effect.h"

#include <random>

#include "engine/draw/renderer.h"
#include "engine/draw/shader_sources.h"
#include "engine/services/random.h"

using WindSetting = PalmTreeLeafWindEffect::WindSetting;

DESCRIBE(WindSetting) {
    c.Field("MotionSpeed", &WindSetting::MotionSpeed);
    c.Field("MotionRange", &WindSetting::MotionRange);
}

DESCRIBE(PalmTreeLeafWindEffect) {
    using Wind = PalmTreeLeafWindEffect;
    c.Base<Component>();
    c.Field("replaceMaterialName", &Wind::replaceMaterialName);
    c.Field("timeType", &Wind::timeType);
    c.Field("SameTime", &Wind::SameTime);
    c.Field("RangeTime", &Wind::RangeTime);
    c.Field("WindSettings", &Wind::WindSettings);
    c.Field("LerpStep", &Wind::LerpStep);
    c.Field("minLerpSpeed", &Wind::minLerpSpeed);
}

namespace {

constexpr const char* windTimer = "RandomWind";
constexpr const char *motionSpeed = "_MotionSpeed", *motionRange = "_MotionRange";
// Serves both as the range at which leaves count as still and as the distance at which a setting
// counts as reached.
constexpr float closeEnough = 0.02f;

// A sprite whose top sways while its foot stands.
const KnownShader leaves({.name = "Leaves",
                          .queue = 3000,
                          .text = R"(
uniform sampler2D _MainTex;
vec4 Pixel() { return texture(_MainTex, pixelUv) * pixelColor; }
)",
                          .corners = R"(
uniform float _Time, _MotionSpeed, _MotionRange;
vec3 Moved(vec3 at) { return at + vec3(sin(_Time * _MotionSpeed + at.x) * _MotionRange * uv2.y, 0.0, 0.0); }
)"});

}  // namespace

void PalmTreeLeafWindEffect::OnWake() {
    for (auto& shared : Get<Renderer>()->Materials) {
        if (!shared || shared->Name.find(replaceMaterialName) == std::string::npos) continue;
        OwnMaterial(shared);
        // Read after OwnMaterial, so that it is the material the renderer now holds. If several
        // names match, only the last is driven.
        material = shared;
    }
    ResetTimer();
}

void PalmTreeLeafWindEffect::ResetTimer() {
    const bool isRandom = timeType == TimeType::RandomRangeTimeMode;
    // A fixed time of zero or less, or a random range of (0, 0), stops all changes of wind:
    // OnFrame returns early on TimeError.
    TimeError = isRandom ? RangeTime == Vector2(0) : SameTime <= 0;
    if (!TimeError) timer.SetTimerWithSeconds(windTimer, isRandom ? Random::Range(RangeTime.x, RangeTime.y) : SameTime);
}

void PalmTreeLeafWindEffect::OnFrame() {
    if (!material || TimeError || !timer.IsEndTime(windTimer) || WindSettings.empty()) return;
    const float speed = material->GetFloat(ShaderId(motionSpeed)), range = material->GetFloat(ShaderId(motionRange));
    currentPickWindSetting ? ApproachWind(speed, range) : PickWind(range);
}

// Gives the share of the way to cover per frame. A way of 0.1 with a LerpStep of 2 gives 0.05,
// unless minLerpSpeed is larger; the result never exceeds 1.
float PalmTreeLeafWindEffect::Pace(float way) const { return Clamp01(std::max(way / LerpStep, minLerpSpeed)); }

void PalmTreeLeafWindEffect::PickWind(float range) {
    static std::minstd_rand gusts;  // a source of its own: the scenery leaves the game's dice alone
    currentPickWindSetting = WindSettings[gusts() % WindSettings.size()];
    // Despite its name this holds a pace, not a range: the one for rising to the new setting, kept
    // until the leaves are still.
    targetRange = Pace(std::abs(range - currentPickWindSetting->MotionRange));
    if (!std::exchange(resetRange, true)) lerpSetpRange = Pace(range);
}

void PalmTreeLeafWindEffect::ApproachWind(float speed, float range) {
    const WindSetting wind = *currentPickWindSetting;
    if (glm::distance(Vector2(speed, range), Vector2(wind.MotionSpeed, wind.MotionRange)) < closeEnough) {
        currentPickWindSetting.reset();
        return ResetTimer();
    }
    // The remaining way shrinks by a share each frame: at 0.25, a range of 0.4 goes to 0.3, then
    // 0.225. It nears its goal without quite meeting it, hence the tests against closeEnough.
    material->Set(motionRange, Lerp(range, resetRange ? 0 : wind.MotionRange, lerpSetpRange));
    // The speed waits for near stillness because the shader multiplies it by the running time.
    // Changing it in full sway would shift the sine's phase and make the leaves jump.
    if (!resetRange || range > closeEnough) return;
    material->Set(motionSpeed, wind.MotionSpeed);
    resetRange = false;
    lerpSetpRange = targetRange;
}
