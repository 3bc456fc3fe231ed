/*
 * Builds the new length from pieces of an eightieth of a second, copied at their own speed, so the
 * tone stays. For each piece TimeStretch reckons where in the recording it belongs, and BestFit
 * shifts that place by up to half a piece to suit the waves before it. Each piece fades from the
 * last one's continuation into the new one.
 */
#include "engine/sound/time_stretch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int PiecesPerSecond = 80;
constexpr int Coarseness = 4;  // the search looks at every fourth sample

struct Recording {
    std::span<const std::int16_t> samples;
    int channels;

    int Length() const { return static_cast<int>(samples.size()) / channels; }
    float At(int position, int channel = 0) const {
        return position >= 0 && position < Length() ? samples[static_cast<size_t>(position * channels + channel)] : 0;
    }
};

// The place near `wanted` from which the recording goes on most like it does from `natural`.
int BestFit(const Recording& recording, int natural, int wanted, int length) {
    int best = wanted;
    float bestLikeness = 0;
    for (int place = wanted - length / 2; place <= wanted + length / 2; place += Coarseness) {
        float likeness = 0;
        // The products add up where both waves swing alike and cancel where they don't. Only the
        // first channel is compared, so all channels shift together.
        for (int i = 0; i < length; i += Coarseness) likeness += recording.At(natural + i) * recording.At(place + i);
        if (likeness <= bestLikeness) continue;
        bestLikeness = likeness;
        best = place;
    }
    return best;
}

}  // namespace

std::vector<std::int16_t> TimeStretch(std::span<const std::int16_t> samples, int rate, int channels, float factor) {
    const Recording recording{samples, channels};
    const int piece = std::max(rate / PiecesPerSecond, 1);
    const int length = std::max(static_cast<int>(static_cast<float>(recording.Length()) * factor), 1);

    std::vector<std::int16_t> stretched;
    stretched.reserve(static_cast<size_t>(length * channels));
    for (int begin = 0, fading = 0; begin < length; begin += piece) {
        // With a factor of 2, what begins at 1000 in the result comes from about 500 in the
        // recording.
        const auto wanted = static_cast<int>(static_cast<float>(begin) / factor);
        const int rising = begin == 0 ? 0 : BestFit(recording, fading, wanted, piece);
        for (int i = 0; i < std::min(piece, length - begin); ++i) {
            const float share = static_cast<float>(i) / static_cast<float>(piece);
            for (int channel = 0; channel < channels; ++channel) {
                const float mixed =
                    std::lerp(recording.At(fading + i, channel), recording.At(rising + i, channel), share);
                stretched.push_back(static_cast<std::int16_t>(mixed));
            }
        }
        // The piece that has just risen fades out next, from where it stopped.
        fading = rising + piece;
    }
    return stretched;
}
