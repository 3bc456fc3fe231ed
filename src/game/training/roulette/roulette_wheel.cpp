/*
 * Keeps the indexes of the lit slots and works out the winners. The first Step draws distinct
 * slots, and later ones move them all on by one. Winners takes the named texts first, then the lit
 * slots, then chance, and shuffles the outcome.
 */
#include "game/training/roulette/roulette_wheel.h"

#include <algorithm>

#include "engine/services/log.h"
#include "engine/services/random.h"

namespace {

size_t DrawBelow(size_t count) { return static_cast<size_t>(Random::Range(0, static_cast<int>(count))); }

template <class T>
void Shuffle(std::vector<T>& items) {
    // Swaps the last open place with a random one up to and including itself: four items draw
    // below 4, 3 and 2.
    for (size_t left = items.size(); left > 1; --left) std::swap(items[left - 1], items[DrawBelow(left)]);
}

void AddIfNew(RouletteWheel::Slots& slots, size_t slot) {
    if (std::ranges::count(slots, slot) == 0) slots.push_back(slot);
}

}  // namespace

RouletteWheel::RouletteWheel(RandomPickParam request, size_t room) : randomPickParam(std::move(request)) {
    auto& entries = randomPickParam.PickDatas;
    if (entries.size() > room) {
        Log::Warning("The roulette has room for {} of {} entries", room, entries.size());
        // The cut comes before the shuffle, so with room for 12 of 14 entries it is the last two
        // given that go.
        entries.resize(room);
    }
    if (randomPickParam.WantRandomPick) Shuffle(entries);
}

// With 12 entries, a wish for 3 gives 3 and one for -1 gives 0; with 2 entries, a wish for 5 gives
// 2. FillByChance relies on this, as it could not find more distinct slots than there are entries.
size_t RouletteWheel::Lights() const {
    return std::min<size_t>(std::max(randomPickParam.WantPickAmount, 0), randomPickParam.PickDatas.size());
}

void RouletteWheel::FillByChance(Slots& slots) const {
    while (slots.size() < Lights()) AddIfNew(slots, DrawBelow(randomPickParam.PickDatas.size()));
}

void RouletteWheel::Step() {
    if (pickedIndexs.empty()) return FillByChance(pickedIndexs);
    // Of 12 slots, 0, 5 and 11 become 1, 6 and 0. With no entries nothing is ever lit, so there is
    // no division by zero.
    for (size_t& slot : pickedIndexs) slot = (slot + 1) % randomPickParam.PickDatas.size();
}

RouletteWheel::Slots RouletteWheel::Winners() const {
    Slots winners = GetSpecifiedResultFromPickDatasAndFillTheVacancy();
    Shuffle(winners);
    return winners;
}

RouletteWheel::Slots RouletteWheel::GetSpecifiedResultFromPickDatasAndFillTheVacancy() const {
    const auto& entries = randomPickParam.PickDatas;
    Slots winners;
    for (const std::string& text : randomPickParam.SpecifiedResults) {
        const auto named = std::ranges::find(entries, text, &PickData::Text);
        // A text that no entry has is passed over, and its place goes to a lit slot.
        if (named != entries.end()) winners.push_back(static_cast<size_t>(named - entries.begin()));
    }
    for (const size_t slot : pickedIndexs) {
        if (winners.size() < Lights()) AddIfNew(winners, slot);
    }
    // Has something to draw when no Step has been made; otherwise the lit slots have filled the
    // number.
    FillByChance(winners);
    return winners;
}
