// The presents that are to go along on a run. Nothing is used up before the run begins.
#pragma once

#include <cstddef>
#include <vector>

class PresentSlots {
public:
    static constexpr int Empty = -1;

    explicit PresentSlots(size_t count) : ids(count, Empty) {}

    const std::vector<int>& Ids() const { return ids; }
    bool Holds(int id) const;

    void Add(int id);  // into the first empty slot; when there is none, the first present makes room
    void GiveBack(int id);
    bool PopPresent();  // gives the last one back; false when there is none

    // Takes them from the player's and gives them to the trainee. Both are stored with the run.
    void Spend() const;

private:
    std::vector<int> ids;
};
