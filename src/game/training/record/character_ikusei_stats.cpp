// A trained character's stats, summed from its parts.
#include "content/sheets/game_main_parameter.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/record/character_ikusei_data.h"

using CardId = QavIkuseiEnums::Card;
using Stats = CharacterIkuseiData::Stats;

namespace {

// Passed as the limit of each step, where it has to be at least 1 to take effect; the default of
// -1 would bring back the stats' own limits.
constexpr int NoLimit = 999999;

// What a total holds besides frame cards, presents, cards and events.
struct Extras {
    std::optional<Stats> base;
    std::optional<Stats> equipment;
};

// With `limitOfEachStep` that replaces the stats' own limits.
Stats Sum(const CharacterIkuseiData& character, const Extras& extras, int limitOfEachStep = -1) {
    Stats total;
    // The limit applies while adding, so the order of the parts matters. If a step cuts at 100,
    // then 90 + 20 - 10 gives 90, but 90 - 10 + 20 gives 100.
    const auto add = [&](const Stats& part, bool allowMinus) {
        if (limitOfEachStep >= 1) {
            total.AddPropertyWithLimitValue(part, limitOfEachStep, allowMinus);
        } else {
            total.Add(part, allowMinus);
        }
    };
    const WakuwakuEffect& frames = character.CharacterWakuwakuEffect;

    if (extras.base) add(*extras.base, false);
    add({.m_maxCp = frames.BattleMaxMp, .m_cpRecover = frames.BattleMpRecover}, false);
    add(character.CharacterIkuseiPresent.StartProperty, false);
    if (extras.equipment) add(*extras.equipment, false);
    add(character.GetCardLogProperty(), false);
    // Events may take stats away, so this is the one part added with minus values allowed.
    add(character.GetEventLogProperty(), true);
    return total;
}

Stats Limited(Stats total, const CharacterIkuseiData& character, int newMaxProperty) {
    // Any value below 1 means "no limit given", and the frame cards' limit is used.
    return total.CheckLimit(newMaxProperty >= 1 ? newMaxProperty : character.CharacterWakuwakuEffect.MaxProperty);
}

Stats Worn(const CharacterIkuseiData& character, bool isIkusei, int newMaxProperty) {
    const auto power = static_cast<float>(character.CharacterWakuwakuEffect.EquipmentPower);
    return character.GetEquipmentProperty(isIkusei, power, newMaxProperty);
}

}  // namespace

Stats CharacterIkuseiData::GetFullProperty(bool isIkusei, int newMaxProperty) const {
    // The caller's limit also reaches the battle equipment, whose effect is worked out from stats
    // cut at that limit.
    const Extras extras{Property.BaseProperty, Worn(*this, isIkusei, newMaxProperty)};
    // Here the limit holds at each step of the sum as well as at the end. The three variants below
    // pass it only to the final cut.
    return Limited(Sum(*this, extras, newMaxProperty), *this, newMaxProperty);
}

Stats CharacterIkuseiData::GetFullPropertyWithoutEquipment(int newMaxProperty) const {
    return Limited(Sum(*this, {Property.BaseProperty, std::nullopt}), *this, newMaxProperty);
}

Stats CharacterIkuseiData::GetFullPropertyWithoutEquipmentAndBaseProperty(int newMaxProperty) const {
    return Limited(Sum(*this, {}), *this, newMaxProperty);
}

Stats CharacterIkuseiData::GetFullPropertyWithOutBaseProperty(bool isIkusei, int newMaxProperty) const {
    return Limited(Sum(*this, {std::nullopt, Worn(*this, isIkusei, newMaxProperty)}), *this, newMaxProperty);
}

Stats CharacterIkuseiData::GetEquipmentProperty(bool isIkusei, float power, int newMaxProperty) const {
    Stats total;
    // In a run the items have fixed stats, which are summed and then scaled by the power in
    // hundredths. Otherwise each item is worked out from the wearer's bare stats.
    if (isIkusei) {
        for (const auto& item : EquipmentInfo.Slots()) total.Add(item->property.CaculateIkuseiStatus(), false);
        return total.DoMultiply(power, 100);
    }
    // Has to be the total without equipment: GetFullProperty calls this method through Worn and
    // would never return.
    const Stats bare = GetFullPropertyWithoutEquipment(newMaxProperty);
    for (const auto& item : EquipmentInfo.Slots())
        total.Add(item->property.CaculateBattleStatus(bare, power, 100), true);
    return total;
}

Stats CharacterIkuseiData::GetCardLogProperty() const {
    Stats total;
    for (const auto& entry : CardLog.totalUsedCard) {
        // One gain is added per entry, so a card listed twice counts twice. The check also keeps
        // cards without a stat away from GetCardProperty.
        if (IkuseiCardList::RaisesStatForGood(entry.m_ID)) total.Add(GetCardProperty(entry.m_ID), false);
    }
    return total;
}

Stats CharacterIkuseiData::GetCardProperty(CardId card) const {
    // These cards stand in the order of the six stats.
    const size_t stat = static_cast<size_t>(card) - static_cast<size_t>(CardId::IKUSEI_CARD_Propertyup_STR);
    // The STR card gives index 0 and the card after it 1. For a card before STR the unsigned
    // difference wraps to a huge number, on which at() throws. The size of the gain depends on the
    // character's rarity, not on the card.
    Stats gain;
    gain.*Stats::SixStats.at(stat) =
        GameMainParameter::Instance.CardPropertyupByRank.at(static_cast<size_t>(CharacterInfo.CardRarity));
    return gain;
}

// Tells only whether the cards are in effect; BoardFigures and BattleFigures turn that into a
// boost.
CharacterIkuseiData::CardStatusInfo CharacterIkuseiData::CharacterCardStatusInfo() const {
    return {CardLog.IsInEffect(CardId::IKUSEI_CARD_PropertyupTmp_STR_1),
            CardLog.IsInEffect(CardId::IKUSEI_CARD_PropertyupTmp_VIT_1)};
}

Stats CharacterIkuseiData::GetEventLogProperty() const {
    Stats total;
    for (const auto& event : EventLog.EventLogs) total.Add(event.grothProperty, true);
    return total;
}

Stats CharacterIkuseiData::GetNpcGitfProperty() const {
    Stats total;
    for (size_t i = 0; i < NpcLog.totalGotNpcGift.size(); i++) {
        // Gifts and rarities are matched by position, and a gift without a rarity of its own
        // counts as rarity 0.
        const int rarity = i < NpcLog.totalGotNpcRarity.size() ? NpcLog.totalGotNpcRarity[i] : 0;
        const auto* npc = CharacterDataManager::Instance->FindNPC(NpcLog.totalGotNpcGift[i], AllRarities.at(rarity));
        // A character that the tables do not have adds nothing.
        if (npc) total.Add(npc->GrowProperty, false);
    }
    return total;
}

Stats CharacterIkuseiData::GetBattleValueProperty() const {
    // Uses the battle form of the equipment and leaves out the final cut, so the frame cards' stat
    // limit does not lower the battle value.
    return Sum(*this, {Property.BaseProperty, Worn(*this, false, NoLimit)}, NoLimit);
}

int CharacterIkuseiData::GetBattleValue() const {
    int skillLevels = 0;
    for (const auto& skill : LearnedSkills.LeranedSkills) skillLevels += skill.m_Level;
    // Stats that sum to 600 and skill levels that sum to 7 give 3000 + 350 = 3350.
    return GetBattleValueProperty().GetPropertySum() * 5 + skillLevels * 50;
}

// Counts the equipment in its training form, for finished characters too. LoadCurrentHp cuts the
// stored HP to this.
int CharacterIkuseiData::MaxHp() const { return GetFullProperty(true).m_hp; }
