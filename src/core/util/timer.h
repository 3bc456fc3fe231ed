// Timers by name, for whoever must not act again too soon. One that was never set has ended.
#pragma once

#include "engine/objects/time.h"

#include <map>
#include <string>
#include <string_view>
#include <utility>

class Timer {
public:
    bool Contains(std::string_view tag) const { return find(tag) != nullptr; }

    void SetTimerWithSeconds(const std::string& tag, float seconds, bool isUnscaled = false) {
        timers[tag] = {.EndTime = Clock(isUnscaled) + seconds, .Seconds = seconds, .IsUnscaled = isUnscaled};
    }
    void SetTimer(const std::string& tag, double time, float seconds) {
        timers[tag] = {.EndTime = time + seconds, .Seconds = seconds};
    }
    void SetFrame(const std::string& tag, int count) { timers[tag] = {.EndFrame = Time::Frame() + count}; }

    void ResetTimer(std::string_view tag) {  // to one that has ended
        if (Info* const timer = find(tag)) timer->EndTime = Clock(timer->IsUnscaled) - 1;
    }
    void ExtendTime(std::string_view tag, float seconds) {
        if (Info* const timer = find(tag)) timer->EndTime += seconds;
    }
    void RemoveTime(const std::string& tag) { timers.erase(tag); }

    bool IsEndTime(std::string_view tag) const {
        const Info* const timer = find(tag);
        return !timer || timer->EndTime <= Clock(timer->IsUnscaled);
    }
    bool IsEndFrame(std::string_view tag) const {
        const Info* const timer = find(tag);
        return !timer || timer->EndFrame <= Time::Frame();
    }
    float GetTimeProgress(std::string_view tag) const {  // 0 to 1; 0 for one that was never set
        const Info* const timer = find(tag);
        if (!timer) return 0;
        if (IsEndTime(tag)) return 1;
        return 1 - static_cast<float>(timer->EndTime - Clock(timer->IsUnscaled)) / timer->Seconds;
    }

private:
    // Ends at a time or at a frame; asked for the other it has ended.
    struct Info {
        double EndTime = 0;
        float Seconds = 0;
        bool IsUnscaled = false;
        uint64_t EndFrame = 0;
    };

    static double Clock(bool isUnscaled) { return isUnscaled ? Time::Unscaled() : Time::Now(); }
    const Info* find(std::string_view tag) const {
        const auto found = timers.find(tag);
        return found != timers.end() ? &found->second : nullptr;
    }
    Info* find(std::string_view tag) { return const_cast<Info*>(std::as_const(*this).find(tag)); }

    std::map<std::string, Info, std::less<>> timers;
};
