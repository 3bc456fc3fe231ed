// Chooses every action that the player does not: of enemies, of the confused, and of the party in automatic play.
// It reads the actor's situation, draws a kind of action from that situation's row, and finds skill and targets for it.
#pragma once

#include "game/battle/rules/skill_rating.h"
#include "game/battle/tables/common_ai_data_manager.h"

class AutomaticChoice {
public:
    // Who has been seen to in this turn, so that two helpers don't choose the same.
    Slots UchikeshiList, HealList, RecoverList, ReviveList;

    void ForgetClaims() { *this = {}; }

    CommonAiList::CommonAiData CheckCharacterCurrentStatus(const BattleMessage& action) const;
    static CommonAiActions PickAction(const CommonAiList::CommonAiData& row);
    void FinishAction(BattleMessage& action, CommonAiActions kind);

    // A party member's whole choice. Only where `worthSports` does a sporting one spend its inclination skill.
    void ChooseForMember(BattleMessage& action, bool worthSports);
    bool ChooseForEnemy(BattleMessage& action);  // false when it lets its turn go by

    static Skills pickTargetSkills(const FighterSlot& slot);  // those that it can pay for
    static bool IsCharacterRakutan(const FighterSlot& slot) { return slot.Property->isRAKUTAN(); }

private:
    CommonAiStatus SituationOf(const BattleMessage& action) const;
    std::optional<CommonAiStatus> NeedForHelp(const BattleMessage& action) const;

    // Each is false when it has found nothing to do.
    bool ChooseSkill(BattleMessage& action, CommonAiActions kind);
    bool Dispel(BattleMessage& action);
    bool Heal(BattleMessage& action);
    bool Cure(BattleMessage& action);
    bool Revive(BattleMessage& action);
};

// A confused enemy attacks, uses a skill, or does nothing; true for the last.
bool IsOn_CONFUSE_State(BattleMessage& action);
