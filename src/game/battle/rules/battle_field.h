// Who stands where: the slots of both sides, each in the order of its positions.
#pragma once

#include <functional>

#include "game/battle/tables/battle_data.h"
#include "game/characters/combat/fighter_slot.h"

struct BattleField {
    static constexpr size_t EnemySlotCount = 3;

    Slots Party, Enemies;  // enemy slots may be empty
    bool isIkuseiMode = false;
    bool isNPCBattle = false;

    // The party needs a slot for each member of the request.
    void SetUp(const BattleData& request, Slots party, Slots enemies);
    void SetEnemySlot(const EnemyRows& enemies, bool isNPC);  // one stands in the middle, two at the sides

    const Slots& Of(TargetGroup group) const { return group == TargetGroup::ENEMY ? Enemies : Party; }
    Slots Living(TargetGroup group) const;
    bool AnyAlive(TargetGroup group) const;
    Slots GetDeadAllie(const FighterSlot* self = nullptr) const;  // of the party, whoever asks
    bool CheckHasDeadAllie(const FighterSlot* self) const { return !GetDeadAllie(self).empty(); }
};

template <class Test>
Slots Those(Slots slots, Test test) {
    std::erase_if(slots, [&](FighterSlot* slot) { return !std::invoke(test, *slot); });
    return slots;
}

inline Slots Without(Slots slots, const FighterSlot* one) {
    std::erase(slots, one);
    return slots;
}

inline bool IsAmong(const Slots& slots, const FighterSlot& one) {
    return std::ranges::find(slots, &one) != slots.end();
}
