// The squares of a walk with the steps that were left on each. Who goes back onto the square before gets the step back.
#pragma once

#include <cstddef>
#include <vector>

template <class Square>
class MoveLog {
public:
    bool IsEmpty() const { return entries.empty(); }
    void Begin(Square start, int steps) { entries = {{start, steps}}; }
    void Clear() { entries.clear(); }

    // These only after `Begin`.
    Square Start() const { return entries.front().stopMasu; }
    int StepsAtStart() const { return entries.front().moveAmountLeft; }
    int Arrive(Square square, int stepsLeft) {  // gives the steps that are left there
        const std::size_t before = entries.size() > 1 ? entries.size() - 2 : 0;
        if (entries[before].stopMasu == square) {
            entries.resize(before + 1);
        } else {
            entries.push_back({square, stepsLeft - 1});
        }
        return entries.back().moveAmountLeft;
    }

private:
    struct Entry {
        Square stopMasu;
        int moveAmountLeft = 0;
    };
    std::vector<Entry> entries;
};
