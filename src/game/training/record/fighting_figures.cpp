/*
 * Works out attack and defence from the best stat, the weapon and the armour. PlainFigures gives
 * the values without boosts, and BoardFigures builds on them. BattleFigures starts afresh, since
 * it takes the armour's value in another way and rounds at other points, so its numbers can differ
 * from those on the board.
 */
#include "game/training/record/fighting_figures.h"

#include <algorithm>

#include "game/training/record/character_ikusei_data.h"

namespace {

constexpr float Boost = 1.5f;

int BestStat(const CharacterIkuseiData& character) {
    // Starting at 0 keeps the result from going negative. BattleFigures raises it to at least 1.
    int best = 0;
    for (const auto& [name, value] : character.GetFullPropertyWithoutEquipment().GetPropertys(false)) {
        best = std::max(best, value);
    }
    return best;
}

// With the frame cards' share.
int FigureOf(const IkuseiEquipmentList::SimpleEquipment& item, const CharacterIkuseiData& wearer) {
    CharacterBaseProperty stats;
    // The limit is applied to the item alone and before the scaling by the frame cards' power.
    stats.AddPropertyWithLimitValue(item.property.CaculateIkuseiStatus(), CharacterBaseProperty::StatLimit, false);
    return stats.DoMultiply(static_cast<float>(wearer.CharacterWakuwakuEffect.EquipmentPower), 100).GetPropertySum();
}

// Cuts the fraction off, so 5 becomes 7.
int Boosted(int figure) { return static_cast<int>(static_cast<float>(figure) * Boost); }

bool IsSporting(const CharacterIkuseiData& character) {
    return character.IsInclinationActive(QavIkuseiEnums::InclinationType::Sports);
}

}  // namespace

FightingFigures PlainFigures(const CharacterIkuseiData& character) {
    const auto& worn = character.EquipmentInfo;
    return {BestStat(character) + FigureOf(*worn.Weapon, character), FigureOf(*worn.Armor, character)};
}

FightingFigures BoardFigures(const CharacterIkuseiData& character) {
    const auto cards = character.CharacterCardStatusInfo();
    FightingFigures figures = PlainFigures(character);
    // With an empty weapon slot neither the number nor the flag is raised, even if a card is in
    // effect.
    if (!character.EquipmentInfo.Weapon->IsEmpty()) {
        auto attack = static_cast<float>(figures.Atk);  // keeps its fraction between the two boosts
        if (cards.UseTmpATKPowerUp) attack *= Boost;
        if (IsSporting(character)) attack *= Boost;
        // Cut only once: an attack of 5 with both boosts is 11.25 and shows as 11.
        figures.Atk = static_cast<int>(attack);
        figures.IsAtkTmpUp = cards.UseTmpATKPowerUp || IsSporting(character);
    }
    if (!character.EquipmentInfo.Armor->IsEmpty() && cards.UseTmpDEFPowerUp) {
        figures.Def = Boosted(figures.Def);
        figures.IsDefTmpUp = true;
    }
    return figures;
}

FightingFigures BattleFigures(const CharacterIkuseiData& character) {
    const auto& worn = character.EquipmentInfo;
    const auto cards = character.CharacterCardStatusInfo();
    // The defence is the armour's own sum, without the frame cards' share that FigureOf includes.
    // The flags follow the card and the inclination alone, whether or not an item is worn.
    FightingFigures figures{
        .Atk = std::max(BestStat(character), 1) + FigureOf(*worn.Weapon, character),
        .Def = worn.Armor->property.GetEquipmentPropertySum(),
        .IsAtkTmpUp = cards.UseTmpATKPowerUp || IsSporting(character),
        .IsDefTmpUp = cards.UseTmpDEFPowerUp,
    };
    // Each boost cuts its fraction off, so an attack of 5 becomes 7 and then 10, where the board
    // shows 11.
    if (IsSporting(character)) figures.Atk = Boosted(figures.Atk);
    if (cards.UseTmpATKPowerUp) figures.Atk = Boosted(figures.Atk);
    if (cards.UseTmpDEFPowerUp) figures.Def = Boosted(figures.Def);
    return figures;
}
