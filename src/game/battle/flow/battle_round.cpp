// The second half of a turn: the chosen actions are played one by one, then the effects take their toll.
#include "game/battle/flow/action_show.h"
#include "game/battle/flow/battle_states.h"
#include "game/characters/combat/combat_log.h"

using States = BattleSystemStates;

namespace {

// Stops early once no enemy lives, dropping the actions left over; a fallen party does not stop
// it.
Routine PlayActions(Ref<BattleSystem> battle) {
    while (battle->HasActionsLeft() && battle->Field.AnyAlive(TargetGroup::ENEMY)) {
        co_await battle->WaitForDialogs();
        std::optional<BattleMessage> action = battle->DrawNextAction();
        if (!action) {
            Log::Error("Current Action Chara == NULL");
            co_return co_await Seconds(battle->OneSecWaitTime);
        }
        // Taken before the message is moved into the routine, since the slot is still needed
        // afterwards.
        const FighterSlot& actor = action->Actor();
        co_await battle->StartRoutine(PlayAction(battle, std::move(*action)));  // an error ends no more than this one
        battle->RemoveCharacter(actor);
    }
}

// Applies the effects that fall due at the end of a turn to one side. The fallen only lose theirs;
// whoever dies of an effect here is handled at once, with a pause of its own.
Routine checkBattleFieldCharacter(Ref<BattleSystem> battle, TargetGroup side) {
    for (FighterSlot* slot : battle->Field.Of(side)) {
        if (!slot->IsAlive()) {
            slot->DropEffects();
            continue;
        }
        co_await battle->ShowLines(slot->Property->DoTurnEndCheck(slot->GetCharacterName()));
        slot->UpdateStatus();
        if (slot->IsAlive()) continue;
        slot->CheckIsDead();
        co_await battle->Pause();
    }
}

// A party that has fallen is noticed when the next turn opens.
Routine EndRound(Ref<BattleSystem> battle) {
    // The enemies are asked first, so if both sides have fallen the party still gets its next wave
    // or its victory. With `waveIndex` 1, a wave 2 in the request leads to the wave change;
    // without one, the battle is won.
    if (battle->Field.AnyAlive(TargetGroup::ENEMY)) {
        ReportCombat("=============攻撃演出終了　NEXT TURN　=============");
        co_return battle->ChangeState(States::BattleSystemTurnChanage);
    }
    if (battle->Request->HasWave(battle->waveIndex + 1)) {
        ReportCombat("=============攻撃演出終了　NEXT WAVE　=============");
        co_return battle->ChangeState(States::BattleSystemWaveChange);
    }
    ReportCombat("=============攻撃演出終了　SHOW RESULT　=============");
    co_await battle->Conclude(true);
}

}  // namespace

// The effects wait until all actions are over, and `EndRound` comes last because they too can fell
// the last enemy.
Routine ShowBattleAction(Ref<BattleSystem> battle) {
    ReportCombat("=============攻撃演出開始=============");
    battle->LowerMembers();
    co_await battle->Pause();
    co_await PlayActions(battle);
    co_await checkBattleFieldCharacter(battle, TargetGroup::ENEMY);
    co_await checkBattleFieldCharacter(battle, TargetGroup::ALLIES);
    co_await battle->Pause();
    co_await EndRound(battle);
}

// Goes on from the end of a round: no action is played and no effect applied again, only the way
// onward is chosen.
Routine ResumeBattle(Ref<BattleSystem> battle) {
    co_await Seconds(battle->OneSecWaitTime);
    co_await EndRound(battle);
}
