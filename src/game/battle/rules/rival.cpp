/*
 * Builds the opponent of a challenge out of the trainee's own numbers. MakeRival takes the
 * trainee's stats without equipment, RivalsGear finds gear one rank lower, and RivalStats combines
 * the two; the name and sprite then come from the run's challenger. The row is overwritten in
 * place, and its role must already be a rival's, since the id is counted from it without a check.
 */
#include "game/battle/rules/rival.h"

#include "core/util/text.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"

using QavIkuseiEnums::EnemyRole;
using QavIkuseiEnums::EquipmentType;

namespace {

constexpr EnemyRole FirstRivalRole = EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT;
constexpr int FirstRivalId = 1026;

// Weapon and armour, each one rank below the trainee's, where there is such a rank.
std::vector<CharacterBaseProperty> RivalsGear(const CharacterIkuseiData& trainee) {
    const auto power = static_cast<float>(trainee.CharacterWakuwakuEffect.EquipmentPower);
    std::vector<CharacterBaseProperty> gear;
    for (const auto type : {EquipmentType::Equipment_TYPE_WEAPON, EquipmentType::Equipment_TYPE_ARMOR}) {
        const int rank = trainee.EquipmentInfo.GetEquipment(type)->Rank - 1;
        // When no item has that rank, the rival simply goes without this piece.
        const auto* item = IkuseiEquipmenetDataManager::Instance->GetEquipmenetByRank(type, rank);
        if (item) gear.push_back(item->property.CaculateIkuseiStatus().DoMultiply(power, 100));
    }
    return gear;
}

}  // namespace

bool IsRivalRole(EnemyRole role) {
    // Relies on the rival roles standing next to each other in the enum, from sport to variety.
    return role >= FirstRivalRole && role <= EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_VARIETY;
}

CharacterBaseProperty RivalStats(const CharacterBaseProperty& trainee, const std::vector<CharacterBaseProperty>& gear) {
    CharacterBaseProperty rival = trainee;
    --rival.m_Lv;
    // A stat of 0 stays 0 instead of turning negative.
    for (const auto stat : CharacterBaseProperty::SixStats) rival.*stat = std::max(rival.*stat - 1, 0);
    rival.CheckLimit(CharacterBaseProperty::StatLimit);
    for (const CharacterBaseProperty& bonus : gear) rival.Add(bonus, false);
    for (const auto stat : CharacterBaseProperty::SixStats) {
        // Comes after the gear, so the bonuses grow too. A trainee's 100 becomes 99, with 20 from
        // gear 119, and then 119 + 59 = 178, the half being rounded down. Vitality stays at 119.
        // The limit is applied once more at the end because these additions may pass it.
        if (stat != &CharacterBaseProperty::m_vit) rival.*stat += rival.*stat / 2;
    }
    return rival.CheckLimit(CharacterBaseProperty::StatLimit);
}

void MakeRival(EnemyTable::EnemyList& row) {
    // The first rival role gives 1026, the next one 1027, and so on in the order of the enum.
    row.m_ID = FirstRivalId + static_cast<int>(row.m_role) - static_cast<int>(FirstRivalRole);
    row.property = RivalStats(Trainee().GetFullPropertyWithoutEquipment(), RivalsGear(Trainee()));
    const int challengerId = RunState::Current ? RunState::Current->ChallengerId() : -1;
    const CharacterList& challenger = CharacterDataManager::Instance->GetCharacterById(challengerId);
    row.name = challenger.NameShort;
    // The sprite id is kept as text; one that isn't a number becomes 0.
    row.spriteID = ParseNumber<int>(challenger.SpriteId).value_or(0);
}
