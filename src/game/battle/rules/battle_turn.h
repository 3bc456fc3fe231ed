// The bookkeeping of a turn. First everybody gets an action: the party one by one, then the confused, then the enemies.
// Then the actions are taken out again in the order in which they are played.
#pragma once

#include <deque>
#include <optional>

#include "game/battle/rules/automatic_choice.h"

class BattleTurn {
public:
    using ActionData = BattleMessage;
    using Actions = std::vector<ActionData>;  // as stacks: the top is last

    BattleField Field;
    AutomaticChoice Choice;
    int TurnCounter = 0;  // 0 in the first turn; waves don't set it back
    TurnSet CurrentTurnSet = TurnSet::PLAYER;

    std::deque<FighterSlot*> CharacterUnActionQueue;  // still to be commanded
    Slots CharacterRandomActionQueue;
    std::optional<ActionData> CurrentActionData;  // of the member who is being commanded
    Actions CharacterActionedStack, EnemyActionedStack;

    Actions TurnActionLogQueue;  // of the whole battle
    int TurnsLogged = 0;

    BattleTurn() = default;
    BattleTurn(const BattleTurn&) = delete;  // its actions point at its field

    void NewTurn();
    BattleLines CheckTurnStart();  // and queues the party
    bool HasMemberToAct() const { return !CharacterUnActionQueue.empty() || !CharacterRandomActionQueue.empty(); }

    bool TakeNextMember();  // false when all have been commanded
    void KeepCurrentAction();
    bool ReturnToLastMember();  // drops both choices; false for the first member
    void DecideRandomActors();
    void DecideEnemies();
    void LogTurn();

    bool HasActionsLeft() const { return !CharacterActionedStack.empty() || !EnemyActionedStack.empty(); }
    std::optional<ActionData> DrawNextAction() const;  // it stays until its actor is removed
    void RemoveCharacter(const FighterSlot& slot);

private:
    void bindNewActionToCurrent(FighterSlot& member);
    Slots CheckEnemyActionCharacter();
    void EnemyDoSetAction(FighterSlot& enemy);
    Actions ChosenActions() const;
};
