/*
 * Keeps a fixed number of places, each with a present's id or Empty, and touches the player's
 * stock only in Spend.
 */
#include "game/training/setup/present_slots.h"

#include <algorithm>

#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/record/qav_user_data.h"

bool PresentSlots::Holds(int id) const { return std::ranges::count(ids, id) > 0; }

void PresentSlots::Add(int id) {
    if (!Holds(Empty)) {
        // The others move up: with 3 and 5 held, adding 7 leaves 5 and 7. This needs at least one
        // slot.
        ids.erase(ids.begin());
        ids.push_back(Empty);
    }
    *std::ranges::find(ids, Empty) = id;
}

void PresentSlots::GiveBack(int id) { std::ranges::replace(ids, id, Empty); }

bool PresentSlots::PopPresent() {
    // Searched from the back, past empty places.
    const auto last = std::find_if(ids.rbegin(), ids.rend(), [](int id) { return id != Empty; });
    if (last == ids.rend()) return false;
    *last = Empty;
    return true;
}

void PresentSlots::Spend() const {
    if (ids.empty() || std::ranges::count(ids, Empty) > 1) return;
    for (const int id : ids) {
        if (id != Empty) Collection().SetOwnedPresentListById(id, -1);
    }
    Collection().SaveGachaCardData(false);
    Trainee().CharacterIkuseiPresent.SetUpPresentList(ids);
}
