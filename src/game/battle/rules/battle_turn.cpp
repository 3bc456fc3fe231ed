/*
 * Keeps the books of a turn: who has yet to choose, what has been chosen, and what is still to be
 * played. Members pass from the queue through the current action onto their stack, while confused
 * members and enemies are decided in one go. NewTurn comes first, then CheckTurnStart, which fills
 * the queues. The round then draws from both stacks, and RemoveCharacter takes a fighter's action
 * out again.
 */
#include "game/battle/rules/battle_turn.h"

#include "game/battle/rules/turn_order.h"
#include "game/characters/combat/combat_log.h"

namespace {

template <class List>
void Append(List& list, const List& more) {
    list.insert(list.end(), more.begin(), more.end());
}

// Taking an action out restacks the others, which turns their order round.
void RemoveCharacterFromActionStack(BattleTurn::Actions& stack, const FighterSlot& slot) {
    std::erase_if(stack, [&](const BattleMessage& action) { return &action.Actor() == &slot; });
    std::ranges::reverse(stack);
}

}  // namespace

void BattleTurn::NewTurn() {
    CharacterUnActionQueue.clear();
    CharacterActionedStack.clear();
    EnemyActionedStack.clear();
    CurrentActionData.reset();
    CurrentTurnSet = TurnSet::PLAYER;
    ++TurnCounter;
}

BattleLines BattleTurn::CheckTurnStart() {
    BattleLines lines;
    for (FighterSlot* member : Field.Living(TargetGroup::ALLIES)) {
        Append(lines, member->Property->DoTurnStartCheck(member->GetCharacterName()));
        member->UpdateStatus();
        // Read only after the checks above, which bring the member's state up to date. Whoever
        // must skip enters neither queue.
        if (member->Property->SkipAction) continue;
        if (member->Property->ForceRandomAction) {
            CharacterRandomActionQueue.push_back(member);
        } else {
            CharacterUnActionQueue.push_back(member);
        }
    }
    // The enemies' own checks come when they choose.
    for (FighterSlot* enemy : Field.Living(TargetGroup::ENEMY))
        Append(lines, enemy->Property->GetTurnStartCheckLog(enemy->GetCharacterName()));
    return lines;
}

// ---- the party

void BattleTurn::bindNewActionToCurrent(FighterSlot& member) {
    // Replaces any action not yet kept. The awakening is taken back too, so that a choice made
    // anew starts without it.
    CurrentActionData.emplace(Field, member);
    member.Property->isKakusei = false;
    TraceCombat("CurrentAction:{}", member.GetBattleName());
}

bool BattleTurn::TakeNextMember() {
    if (CharacterUnActionQueue.empty()) return false;
    bindNewActionToCurrent(*CharacterUnActionQueue.front());
    CharacterUnActionQueue.pop_front();
    return true;
}

void BattleTurn::KeepCurrentAction() {
    // Leaves no current action behind, so a second call adds nothing.
    if (CurrentActionData) CharacterActionedStack.push_back(*std::exchange(CurrentActionData, std::nullopt));
}

bool BattleTurn::ReturnToLastMember() {
    if (CharacterActionedStack.empty() || !CurrentActionData) return false;
    // With A kept, B choosing and C waiting, A chooses again and the queue is B, C. A's earlier
    // action is dropped.
    CharacterUnActionQueue.push_front(&CurrentActionData->Actor());
    bindNewActionToCurrent(CharacterActionedStack.back().Actor());
    CharacterActionedStack.pop_back();
    return true;
}

void BattleTurn::DecideRandomActors() {
    for (FighterSlot* member : std::exchange(CharacterRandomActionQueue, {})) {
        member->Property->isKakusei = false;
        // The action is finished in place on the stack, so it stays there even when the whim is to
        // do nothing.
        Choice.FinishAction(CharacterActionedStack.emplace_back(Field, *member), CommonAiActions::SKILL_RANDOM);
    }
}

// ---- the enemies

void BattleTurn::DecideEnemies() {
    CurrentTurnSet = TurnSet::ENEMY;
    for (FighterSlot* enemy : CheckEnemyActionCharacter()) EnemyDoSetAction(*enemy);
    // Only after the last enemy has chosen; any sooner, and two helpers could see to the same one.
    Choice.ForgetClaims();
}

Slots BattleTurn::CheckEnemyActionCharacter() {
    Slots acting;
    for (FighterSlot* enemy : Field.Living(TargetGroup::ENEMY)) {
        // The returned lines are dropped, since CheckTurnStart has already gathered the enemies'
        // log.
        enemy->Property->DoTurnStartCheck(enemy->GetCharacterName());
        enemy->UpdateStatus();
        if (enemy->Property->SkipAction) {
            // Counted here because a skipping enemy never reaches EnemyDoSetAction; either way the
            // count rises by one a round.
            ++enemy->TurnCounter;
        } else {
            acting.push_back(enemy);
        }
    }
    return acting;
}

void BattleTurn::EnemyDoSetAction(FighterSlot& enemy) {
    BattleMessage action(Field, enemy);
    if (Choice.ChooseForEnemy(action)) EnemyActionedStack.push_back(std::move(action));
    // Raised after the choice, which reads the counter to find the habit's command, and also when
    // the enemy lets its turn go by.
    ++enemy.TurnCounter;
}

// ---- the round

BattleTurn::Actions BattleTurn::ChosenActions() const {
    // Each stack is read from the top, the party first: A, B and then X, Y on the stacks give B,
    // A, Y, X.
    Actions actions(CharacterActionedStack.rbegin(), CharacterActionedStack.rend());
    actions.insert(actions.end(), EnemyActionedStack.rbegin(), EnemyActionedStack.rend());
    return actions;
}

void BattleTurn::LogTurn() {
    Append(TurnActionLogQueue, ChosenActions());
    ++TurnsLogged;
}

// Draws from a copy, so the action stays on its stack until it is removed.
std::optional<BattleMessage> BattleTurn::DrawNextAction() const { return DrawFirstToAct(ChosenActions()); }

// Both stacks are restacked, so the order also turns round on the side that the fighter is not on.
void BattleTurn::RemoveCharacter(const FighterSlot& slot) {
    RemoveCharacterFromActionStack(CharacterActionedStack, slot);
    RemoveCharacterFromActionStack(EnemyActionedStack, slot);
}
