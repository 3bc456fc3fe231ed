/*
 * Draws rewards from pools of what the player still lacks. `InitGacha` builds the pools from the
 * collection and copies the odds, and each turn then picks a kind, takes a reward of it and moves
 * the weight of emptied kinds to a present kind. Pools and odds are shared by the turns of one
 * draw, so a card won in one turn can't come in the next. The collection itself learns of the
 * rewards at the end, through `Grant`.
 */
#include "game/gacha/collection/qav_gacha_machine_system.h"

#include <algorithm>
#include <cmath>

#include "core/util/weighted_draw.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"

DESCRIBE(QavGachaMachineSystem) { c.Base<Component>(); }
DESCRIBE(QavGachaTumbMachineManager) { c.Base<QavGachaMachineSystem>(); }

namespace {

using enum RewardType;

constexpr RewardType cardKinds[] = {REWARD_CARD_N, REWARD_CARD_R, REWARD_CARD_S, REWARD_CARD_U};
// By `RewardType`. The machine's modal splits the lines of `OddsText` at the wide colon, so each
// label must end with it.
constexpr const char* RarityStringList[] = {"N ：", "R ：", "S ：", "U ：", "W ：", "WR ：", "P ：", "PR ："};

size_t Index(auto value) { return static_cast<size_t>(value); }

std::vector<int> PresentsOf(QavIkuseiEnums::ItemRarity rarity) {
    std::vector<int> ids;
    for (const auto* present : IkuseiCardDataManager::Instance->GetPresentList()) {
        if (present->ItemRarity == rarity) ids.push_back(present->m_ID);
    }
    return ids;
}

// Erases by value, so the taken number can't be drawn from this pool again.
int TakeAny(std::vector<int>& pool) {
    const int taken = DrawEvenly(pool);
    std::erase(pool, taken);
    return taken;
}

}  // namespace

// ---- pools and odds

void QavGachaMachineSystem::InitGacha() {
    using enum QavIkuseiEnums::ItemRarity;
    // The pool of rare frames starts empty, and `FillFramePools` adds to it below. The odds come
    // last, because `RefreshProbabilityTable` looks at the finished pools.
    RewardRemainPools = {{REWARD_WAKU_CARD_RARITY, {}},
                         {REWARD_PRESENT, PresentsOf(IKUSEI_ITEM_RARITY_NORMAL)},
                         {REWARD_PRESENT_RARITY, PresentsOf(IKUSEI_ITEM_RARITY_RARE)}};
    for (const RewardType kind : cardKinds) {
        RewardRemainPools[kind] = Collection().Convert(kind, Collection().GetOwnedCardListByRarity(kind));
    }
    WakuCardRemainPool.clear();
    // `Convert` gives what is not in the list, so an empty list yields all the characters.
    for (const int character : Collection().Convert(REWARD_CARD_N, {})) FillFramePools(character);

    for (const GachaType machine : {GachaType::tumbPorrine, GachaType::tumbMachine, GachaType::glodTumbMachine}) {
        // A copy, since the weights are shifted during a draw and the sheet's own numbers must
        // stay as they were.
        GachaProbabilityDic[Index(machine)] = GachaPerformanceDataManager::Instance->GetGachaProbabilityDic(machine);
        RefreshProbabilityTable(machine);
    }
}

// Splits the frames a character lacks into ordinary ones and the rare one. With frames 1 to 3
// owned and 9 as the rare one, 4 to 8 go to the character's own pool and the character joins the
// pool of rare frames. If the rare frame is owned, `std::erase` finds nothing and the character is
// not added there.
void QavGachaMachineSystem::FillFramePools(int character) {
    const std::vector<int>& owned = Collection().GetOwnedWakuCardById(character);
    if (owned.size() == Collection().Frames) return;
    std::vector<int>& lacking = WakuCardRemainPool[character] = Collection().Convert(REWARD_WAKU_CARD, owned);
    const auto rare = Collection().RareFrameOf(character);
    if (rare && std::erase(lacking, *rare)) RewardRemainPools[REWARD_WAKU_CARD_RARITY].push_back(character);
}

bool QavGachaMachineSystem::HasRunOut(RewardType kind) const {
    if (kind != REWARD_WAKU_CARD) return RewardRemainPools.at(kind).empty();
    // A character who lacks just the rare frame has an empty pool here, so the pools are looked
    // into rather than counted. Without any pools the answer is true as well.
    return std::ranges::all_of(WakuCardRemainPool, [](const auto& pool) { return pool.second.empty(); });
}

// Keeps the sum of the weights. If N has 20 and presents 10, an empty N pool leaves 0 and 30. The
// old weight becomes 0 in the same step, so a second call adds nothing twice. The heir is passed
// over, as it would hand its weight to itself.
void QavGachaMachineSystem::RefreshProbabilityTable(GachaType machine) {
    auto& weights = GachaProbabilityDic[Index(machine)];
    const RewardType heir = machine == GachaType::glodTumbMachine ? REWARD_PRESENT_RARITY : REWARD_PRESENT;
    for (const RewardType kind : {REWARD_CARD_N, REWARD_CARD_R, REWARD_CARD_S, REWARD_CARD_U, REWARD_WAKU_CARD_RARITY,
                                  REWARD_PRESENT, REWARD_PRESENT_RARITY, REWARD_WAKU_CARD}) {
        if (kind != heir && HasRunOut(kind)) weights[Index(heir)] += std::exchange(weights[Index(kind)], 0);
    }
}

std::string QavGachaMachineSystem::OddsText(GachaType machine) {
    // Builds everything anew, so the text shows the odds as they are for the present collection.
    InitGacha();
    std::string text;
    for (size_t kind = 0; kind < CapsuleOdds::Kinds; ++kind) {
        const float weight = GachaProbabilityDic[Index(machine)][kind];
        // Rounded to one decimal: 12.34 becomes 123.4, then 123, then 12.3. A kind with a weight
        // below 0.05 is still listed, as 0%.
        if (weight != 0) text += fmt::format("{}{}%\n", RarityStringList[kind], std::nearbyint(weight * 10.0) / 10);
    }
    return text;
}

// ---- coins

CoinType QavGachaMachineSystem::ConvertGachaTypeToCoinType(GachaType machine) {
    constexpr std::array coins{CoinType::Felnia, CoinType::Tavenrok, CoinType::GoldTavenrok};
    return coins.at(Index(machine));
}

bool QavGachaMachineSystem::CheckCostMedalIsEnough(GachaType machine, int turns) {
    return QAVCoinManager::CheckEnoughDataByEnum(ConvertGachaTypeToCoinType(machine), turns);
}

void QavGachaMachineSystem::SubCostMedal(GachaType machine, int turns) {
    QAVCoinManager::DecreaseDataByEnum(ConvertGachaTypeToCoinType(machine), turns);
}

// ---- one turn

RewardType QavGachaMachineSystem::PickKind(GachaType machine) const {
    const auto& weights = GachaProbabilityDic[Index(machine)];
    return static_cast<RewardType>(CapsuleOdds::Pick(weights, CapsuleOdds::GetMultiple(std::ranges::min(weights))));
}

// A kind that the machine never gives yields to the nearest one before it.
RewardType QavGachaMachineSystem::KindInPlaceOf(GachaType machine, RewardType kind) const {
    size_t index = Index(kind);
    while (index > 0 && GachaProbabilityDic[Index(machine)][index] == 0) --index;
    return static_cast<RewardType>(index);
}

// Cards leave their pool, while presents are drawn without being taken out. For a rare frame the
// pool holds characters, and the frame follows from the character. That one is there to be read,
// because `FillFramePools` adds no character without a rare frame.
QavVending::Reward QavGachaMachineSystem::GetRewardByRarity(GachaType machine, RewardType kind) {
    Reward reward{.isCard = Collection().CheckIsCard(kind), .Rarity = kind, .isUnlock = true};
    if (kind == REWARD_WAKU_CARD) {
        TakeFrame(reward);
    } else if (reward.isCard) {
        reward.RewardID = TakeAny(RewardRemainPools.at(kind));
        if (kind == REWARD_WAKU_CARD_RARITY) reward.WakuCardID = *Collection().RareFrameOf(reward.RewardID);
    } else if (kind < REWARD_TYPE_COUNTER) {
        reward.RewardID = DrawEvenly(RewardRemainPools.at(kind));
    }
    // This turn may have emptied a pool, and the next `PickKind` must not choose it.
    RefreshProbabilityTable(machine);
    return reward;
}

// Every character is as likely as any other, however few frames are left of them.
void QavGachaMachineSystem::TakeFrame(Reward& reward) {
    // With eight frames left for one character and one for another, each character has a chance of
    // 1/2, so that single frame comes up in half of the cases and each of the eight in 1/16.
    std::vector<int> characters;
    for (const auto& [character, frames] : WakuCardRemainPool) {
        if (!frames.empty()) characters.push_back(character);
    }
    reward.RewardID = DrawEvenly(characters);
    reward.WakuCardID = TakeAny(WakuCardRemainPool[reward.RewardID]);
}

// ---- a draw

std::vector<QavVending::Reward> QavGachaMachineSystem::DrowCard(GachaType machine, int turns, bool isSubCost) {
    // Does not ask whether the coins suffice; the caller settles that first with
    // `CheckCostMedalIsEnough`.
    InitGacha();
    std::vector<Reward> rewards;
    for (int turn = 0; turn < turns; ++turn) rewards.push_back(GetRewardByGachaType(machine));
    // Before `Grant`, whose `Flush` ends the draw; coins taken after it would miss that write.
    if (isSubCost) SubCostMedal(machine, turns);
    Grant(rewards);
    return rewards;
}

std::vector<QavVending::Reward> QavGachaMachineSystem::DrowParticularRarityCard(GachaType machine, int turns,
                                                                                RewardType kind) {
    InitGacha();
    std::vector<Reward> rewards;
    for (int turn = 0; turn < turns; ++turn) {
        // The change to presents holds for the rest of the turns. `KindInPlaceOf` may still
        // replace it, if this machine's weight for presents is 0.
        if (HasRunOut(kind)) kind = REWARD_PRESENT;
        rewards.push_back(GetRewardByRarity(machine, KindInPlaceOf(machine, kind)));
    }
    Grant(rewards);
    return rewards;
}

// One `Flush` after all the rewards, rather than one for each of them.
void QavGachaMachineSystem::Grant(const std::vector<Reward>& rewards) {
    for (const Reward& reward : rewards) Collection().Add(reward);
    Collection().Flush();
}
