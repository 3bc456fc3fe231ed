// Makes a recording longer or shorter and keeps its tone.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

// Short overlapping pieces are laid at another distance from each other, each where it fits its neighbour's waves best.
std::vector<std::int16_t> TimeStretch(std::span<const std::int16_t> samples, int rate, int channels, float factor);
