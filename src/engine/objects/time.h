// The clocks of the game. All of them stand still within a frame.
#pragma once

#include <cstdint>

class Time {
public:
    static double Now() { return now; }            // seconds of game time; follows the scale
    static float Delta() { return delta; }         // of this frame; 0.1 s at most
    static double Unscaled() { return unscaled; }  // the same without the scale
    static float UnscaledDelta() { return unscaledDelta; }
    static double Real() { return real; }  // seconds since the start, however long a frame takes
    static std::uint64_t Frame() { return frame; }

    static float Scale() { return scale; }
    static void SetScale(float value);  // 0 to 10

    static int TargetFrameRate() { return targetFrameRate; }
    static void SetTargetFrameRate(int rate) { targetFrameRate = rate; }

    // Each frame then takes exactly this long, whatever the machine needs. 0 turns back to the real clock. Returns what
    // held before.
    static double UseVirtualClock(double secondsPerFrame);
    static bool IsVirtual() { return virtualStep > 0; }

    static void BeginFrame();

private:
    static inline double now = 0, unscaled = 0, real = 0, virtualStep = 0;
    static inline float delta = 0, unscaledDelta = 0, scale = 1;
    static inline std::uint64_t frame = 0;
    static inline int targetFrameRate = 60;
};
