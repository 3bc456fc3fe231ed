/*
 * Seats both sides of a battle and answers who among them stands or has fallen. SetUp stores the
 * slots and the mode first, because seating the fighters reads both. The queries filter copies, so
 * the stored order of positions is never disturbed.
 */
#include "game/battle/rules/battle_field.h"

void BattleField::SetUp(const BattleData& request, Slots party, Slots enemies) {
    Party = std::move(party);
    Enemies = std::move(enemies);
    isIkuseiMode = request.IsBoardBattle();
    isNPCBattle = request.isNPCBattle;

    SetEnemySlot(request.FirstEnemies(), isNPCBattle && !request.IkuseiEnemyDatas.empty());
    for (size_t i = 0; i < Party.size(); ++i)
        Party[i]->SetData(request.Party().at(i), static_cast<int>(i), isIkuseiMode);
}

void BattleField::SetEnemySlot(const EnemyRows& enemies, bool isNPC) {
    // Indexed by the number of enemies: two take places 0 and 2. A fourth enemy and those after it
    // are left out.
    static const std::vector<int> places[EnemySlotCount + 1] = {{}, {1}, {0, 2}, {0, 1, 2}};
    for (FighterSlot* slot : Enemies) slot->SetClear();
    auto enemy = enemies.begin();
    for (const int place : places[std::min(enemies.size(), EnemySlotCount)])
        Enemies.at(place)->SetData(**enemy++, place, isIkuseiMode, isNPC);
}

Slots BattleField::Living(TargetGroup group) const { return Those(Of(group), &FighterSlot::IsAlive); }

bool BattleField::AnyAlive(TargetGroup group) const { return std::ranges::any_of(Of(group), &FighterSlot::IsAlive); }

Slots BattleField::GetDeadAllie(const FighterSlot* self) const {
    return Those(Without(Party, self), &FighterSlot::IsFallen);
}
