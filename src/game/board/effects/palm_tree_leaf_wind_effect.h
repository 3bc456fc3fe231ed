// Wind in leaves that are drawn with the shader "Leaves". From time to time it dies down, and comes back as one of
// several winds.
#pragma once

#include <optional>

#include "core/util/timer.h"
#include "engine/objects/object.h"

class Material;

class PalmTreeLeafWindEffect : public Component {
public:
    enum class TimeType { SameTimeMode, RandomRangeTimeMode };
    struct WindSetting {
        float MotionSpeed = -1, MotionRange = -1;
    };

    std::string replaceMaterialName;  // a part of the name of the leaves' material
    TimeType timeType = TimeType::SameTimeMode;
    float SameTime = 8;    // seconds from one wind to the next; without any, it never changes
    Vector2 RangeTime{0};  // the same, at least and at most
    std::vector<WindSetting> WindSettings;
    float LerpStep = 5;
    float minLerpSpeed = 0.002f;

    void ResetTimer();

    void OnWake() override;
    void OnFrame() override;

private:
    float Pace(float way) const;
    void PickWind(float range);
    void ApproachWind(float speed, float range);

    std::shared_ptr<Material> material;
    Timer timer;
    bool TimeError = false;
    std::optional<WindSetting> currentPickWindSetting;
    bool resetRange = false;                   // the old wind is dying down
    float lerpSetpRange = 0, targetRange = 0;  // shares of the way in a frame: now, and for the rise
};
