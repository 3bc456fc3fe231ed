// The curves along which tweens and clips move from one value to the next.
#pragma once

// clang-format off
enum class Ease {
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,  // these leave the way at its ends
    InBounce, OutBounce, InOutBounce,
};
// clang-format on

constexpr Ease DefaultEase = Ease::OutQuad;

// Where the movement is after the part t of its time: 0 at the beginning, 1 at the end.
float Eased(Ease ease, float t);
