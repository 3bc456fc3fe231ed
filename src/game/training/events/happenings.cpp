// Happenings. Each rank has a chance that grows with every try, and falls back when one of its happenings has come.
#include <algorithm>
#include <cmath>
#include <locale>

#include "core/debug_log.h"
#include "core/util/text.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "save/qav_coin_manager.h"
#include "save/simple_save_text_file.h"

namespace {

using Ranks = HappenEvent::Ranks;
using enum HappenEvent::Ranks;

// Also the order of the chances in the saved text. Another order here would give the chances of
// existing saves to the wrong ranks.
constexpr Ranks ranks[] = {RankA, RankB, RankC, RankEaster};

// "2,000.0": developers make the chances twenty times as high.
struct CommaAfterThousands : std::numpunct<char> {
    char do_thousands_sep() const override { return ','; }
    // The character with the value 3 asks for groups of three digits.
    std::string do_grouping() const override { return "\3"; }
};

}  // namespace

HappenCircumstances HappenCircumstances::OfTheRun() {
    const CharacterIkuseiData& trainee = Trainee();
    const RunState* run = RunState::Current;
    const bool knowsBuildings = SimpleSaveTextFile::ReadTextFromMemory("FirstTimeEnterDungeon.dat") == "1";
    return {
        .holdsCard = !trainee.CardBag.CardBag.empty(),
        .wearsWeaponOrArmour = !trainee.EquipmentInfo.Weapon->IsEmpty() || !trainee.EquipmentInfo.Armor->IsEmpty(),
        .hasCoins = QAVCoinManager::GetDataByEnum(CoinType::Ikusei) != 0,
        .canBeCarriedOff = run && run->RemainTurn() > 1 && !run->IsResting() && knowsBuildings,
        .holdsSurgeryPresent = trainee.CharacterIkuseiPresent.SurgeryEvent,
        .bonus = trainee.CharacterIkuseiPresent.HappendEvent,
    };
}

// Only the titles listed have a condition, so a new happening is allowed until it gets a case
// here.
bool HappenCircumstances::Allow(HappenEvent::Titles title) const {
    switch (title) {
        case HappenEvent::Titles::CrodelCopy: return holdsCard;
        case HappenEvent::Titles::CrodelBlacksmith: return wearsWeaponOrArmour;
        case HappenEvent::Titles::TavenrokThief: return hasCoins;
        case HappenEvent::Titles::ZinnikRunaway: return canBeCarriedOff;
        default: return true;
    }
}

// One roll is held against the ranks in turn, instead of a new roll for each. With A at 5, B at 20
// and C at 50, a roll of 12 gives B, 30 gives C and 60 gives nothing; B thus comes in 15 of 100
// cases, not 20.
const HappenEvent* EventManager::CanPlayHappenEvent(const HappenCircumstances& run) {
    if (DebugForcePlayHappenEventNextTurn != HappenEvent::Titles::None) return TakeForcedHappening();
    const float roll = Random::Range(0.0f, 100.0f);
    DebugLog::Put("{0}、Random: {1:.2f}", GetHappenProbabilities(), roll);
    // Easter takes the place of A, so A cannot come while the present is held and Easter has not
    // yet been hit.
    const Ranks first = run.holdsSurgeryPresent && !playedEasterSurgery ? RankEaster : RankA;
    for (const Ranks rank : {first, RankB, RankC}) {
        if (GetHappenProbability(rank) <= roll) continue;
        if (rank == RankEaster) playedEasterSurgery = true;
        // The first rank that is hit ends the search. If the circumstances allow none of its
        // events, the result is null and the lower ranks are not tried.
        return AnyOf(
            HappenEvents.Where([&](const auto& event) { return event.Rank == rank && run.Allow(event.Title); }));
    }
    return nullptr;
}

const HappenEvent* EventManager::TakeForcedHappening() {
    // Taking the title out also clears it, so a request forces one happening and the next call
    // rolls again.
    const auto title = std::exchange(DebugForcePlayHappenEventNextTurn, HappenEvent::Titles::None);
    DebugLog::Put("デバッグメニューで強制再生: {0}", EnumName(title));
    const HappenEvent& event = WithTitle(HappenEvents, title);
    // Forcing a title of rank None makes the turn pass without a happening.
    return event.Rank == None ? nullptr : &event;
}

void EventManager::AddHappenProbabilities(const HappenCircumstances& run) {
    for (const auto& [rank, property] : happenProperties) {
        float& chance = happenProbabilities[rank];
        chance += property.Addition;
        // The bonus is a percentage of the addition, for B and C alone: with an addition of 2 and
        // a bonus of 50 they rise by 3, the others by 2. The cap comes afterwards, so the bonus
        // cannot lift a chance above it.
        if (rank == RankB || rank == RankC) chance += property.Addition * run.bonus / 100;
        chance = std::min(chance, static_cast<float>(property.MaxProbability));
    }
}

void EventManager::ResetHappenProbability(Ranks rank) {
    SetHappenProbability(rank, happenProperties.at(rank).BaseProbability);
}

void EventManager::ResetAllHappenProbabilities() {
    for (const auto& [rank, property] : happenProperties) ResetHappenProbability(rank);
    // Lets the Easter happening come once more.
    playedEasterSurgery = false;
}

// A rank without an entry has the chance 0, which is never hit, because a chance equal to the roll
// counts as a miss.
float EventManager::GetHappenProbability(Ranks rank) const {
    const auto chance = happenProbabilities.find(rank);
    return chance == happenProbabilities.end() ? 0 : chance->second;
}

std::string EventManager::GetHappenProbabilities() const {
    // The locale owns the facet and deletes it, so the new needs no delete here.
    static const std::locale grouped(std::locale::classic(), new CommaAfterThousands);
    return fmt::format(grouped, "A: {0:.1Lf}％、B: {1:.1Lf}％、C: {2:.1Lf}％、Easter: {3:.1Lf}%",
                       GetHappenProbability(RankA), GetHappenProbability(RankB), GetHappenProbability(RankC),
                       GetHappenProbability(RankEaster));
}

// The four chances in the order of `ranks`, then the flag for Easter, as in "5,20,50,10,0".
std::string EventManager::GetHappenProbabilitiesSavedata() const {
    std::string text;
    for (const Ranks rank : ranks) text += fmt::format("{:.7G},", GetHappenProbability(rank));
    return text + (playedEasterSurgery ? "1" : "0");
}

void EventManager::SetHappenProbabilitiesSavedata(const std::string& text) {
    const auto parts = Split(text, ",");
    // Four chances and the flag make five parts; a text with any other number starts afresh from
    // the base chances.
    if (parts.size() != std::size(ranks) + 1) return ResetAllHappenProbabilities();
    for (size_t i = 0; i < std::size(ranks); ++i) {
        const auto chance = ParseNumber<float>(parts[i]);
        // A NaN would be hit by every roll, since NaN <= roll is false. The ranks before the bad
        // part keep what was read, and the flag is still read below.
        if (!chance || !std::isfinite(*chance)) break;
        SetHappenProbability(ranks[i], *chance);
    }
    if (const auto flag = ParseNumber<int>(parts.back())) playedEasterSurgery = *flag == 1;
}

EventPropertyData EventManager::CreateHappenPropertyData(int value, int fragments) {
    const GrothTable growth(GrowType::GROW_TYPE_NONE, value, value, value, value, value, value, value);
    return {growth, fragments, fragments, fragments};
}
