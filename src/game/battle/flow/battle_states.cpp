/*
 * Runs a battle as a chain of states, most of which start a routine or call the battle on entry,
 * and that work ends by changing the state. After the screen has faded in and the battle has
 * opened, a turn goes from the party's opening through command and target, member by member, to
 * the round that plays all actions. The round leads to a new turn, a new wave or the result.
 * Everything shared, such as the option, the wave and the current action, lives in `BattleSystem`.
 * `BattleSystemState::AddTo` has to set up the holder before any state can run.
 */
#include "game/battle/flow/battle_states.h"

#include "audio/audio_system.h"
#include "game/battle/flow/board_link.h"
#include "game/characters/combat/combat_log.h"
#include "game/characters/stats/card_id.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"

using States = BattleSystemStates;

namespace {

constexpr float OpeningSeconds = 1;
constexpr auto RevivalCard = QavIkuseiEnums::Card::IKUSEI_CARD_Fuukatsu;

Routine AwaitScreen(Ref<BattleSystem> battle) {
    co_await Until([battle] { return battle->battleModal->IsLoadEnd(); });
    battle->ChangeState(States::BattleSystemBattleStart);
}

Routine OpenBattle(Ref<BattleSystem> battle) {
    const Seconds opening(OpeningSeconds);
    const Ref<BattleScreen> screen = battle->battleModal;
    if (!battle->Request->BattleWaveEnemyDatas.empty()) screen->ShowWaveBanner(battle->waveIndex);

    // Decided before the switches are shown, as they display this very value.
    battle->CurrentOptionType = battle->AutoPlay.DecideAtStart(battle->Field, battle->waveIndex);
    Log::Info("[Auto Setting] {}", battle->CurrentOptionType == BattleOptionType::AUTO ? "Auto" : "Manual");
    screen->ShowOptionType(battle->CurrentOptionType, false);
    co_await Seconds(battle->ShowLogWaitTime * 0.5f);
    co_await battle->WaitForDialogs();
    battle->UpdateBattleSpeed();

    co_await opening;
    while (screen->IsWaveBannerOpen() && screen->IsEncounterOpen()) co_await NextFrame();
    // A debug win skips every turn; it is decided before the change of state, so the ending finds
    // its result.
    if (battle->useDebugWin) battle->Decide(true);
    battle->ChangeState(battle->useDebugWin ? States::BattleSystemShowResult : States::BattleSystemPlayerTurn);
}

// The card is the run's: it helps neither in the menu nor a story's party.
bool CanReviveTrainee(const BattleField& field) {
    // The run is checked before the trainee is asked for. Comparing addresses makes sure that the
    // first slot holds the trainee itself and not somebody with the same data.
    if (!field.isIkuseiMode || !RunState::Current || field.Party.front()->Data.get() != &Trainee()) return false;
    return Trainee().CardBag.CheckCardInCardBag(RevivalCard);
}

// Spends the card, then refills the first slot's battle values from its own properties, clears its
// statuses and only then refreshes what is shown. The other members stay down, and the turn goes
// on with the trainee alone.
Routine ReviveTrainee(Ref<BattleSystem> battle) {
    Trainee().CardBag.UseCard(RevivalCard);
    FighterSlot& trainee = *battle->Field.Party.front();
    trainee.Property->battle_property.Set(trainee.Property->property, true);
    trainee.ClearAllStatus();
    trainee.UpdateStatus();
    co_await battle->Pause();
    co_await battle->StartRoutine(BoardLink::ShowRevivalCard());
    co_await battle->WaitForDialogs();
}

// Opens the party's half. The order counts: the option is settled first, then a fallen party is
// revived or has lost, then the effects of the turn's start apply, and only after them is it known
// who can act.
Routine OpenTurn(Ref<BattleSystem> battle) {
    battle->battleModal->PlayIn();
    co_await battle->WaitForDialogs();
    if (battle->AutoPlay.StopsForBoss(battle->Field, battle->waveIndex)) {
        battle->CurrentOptionType = BattleOptionType::MANUAL;
        // Counts as a switch in mid-battle only after a logged turn: with `TurnsLogged` 0 it
        // passes false, with 1 or more true.
        battle->battleModal->ShowOptionType(BattleOptionType::MANUAL, battle->TurnsLogged > 0);
    }
    battle->UpdateBattleSpeed();
    co_await Seconds(battle->ShowLogWaitTime * 0.5f);
    co_await battle->WaitForDialogs();

    if (!battle->Field.AnyAlive(TargetGroup::ALLIES)) {
        if (!CanReviveTrainee(battle->Field)) co_return co_await battle->Conclude(false);
        co_await ReviveTrainee(battle);
    }
    co_await battle->ShowLines(battle->CheckTurnStart());
    // If nobody can act, the party's commands are skipped altogether, but the enemies still get
    // their round.
    if (!battle->HasMemberToAct()) co_return battle->BeginRound();

    battle->LowerMembers();
    co_await battle->Pause();
    battle->CommandNextMember();
}

Routine ChangeWave(Ref<BattleSystem> battle) {
    // The music changes with the third wave, and only on levels divisible by 100: level 200 leaves
    // 0 and switches, level 250 leaves 50 and keeps its music.
    constexpr int musicWave = 3, levelsWithOwnMusic = 100;
    const int wave = battle->waveIndex + 1;
    battle->battleModal->ShowWaveBanner(wave);
    // At least one frame passes before the first look at the banner, which has only just been
    // asked for.
    do {
        co_await NextFrame();
    } while (battle->battleModal->IsWaveBannerOpen());

    BattleData& request = *battle->Request;
    if (wave == musicWave && request.hierarchyID % levelsWithOwnMusic == 0) AudioSystem::SwitchBgm("J7_BGM_080", true);
    // Comes before the slots are filled, since they take their fighters from the request's
    // `EnemyDatas`.
    request.BeginWave(wave);
    battle->Field.SetEnemySlot(request.EnemyDatas, false);
    battle->waveIndex = wave;
    co_await Seconds(1);
    battle->ChangeState(States::BattleSystemTurnChanage);
}

Routine OpenEnemyTurn(Ref<BattleSystem> battle) {
    co_await Seconds(0.5f);
    bool anybodyActs = false;
    for (FighterSlot* enemy : battle->Field.Living(TargetGroup::ENEMY)) {
        enemy->Property->DoTurnStartCheck(enemy->GetCharacterName());
        enemy->UpdateStatus();
        anybodyActs = anybodyActs || !enemy->Property->SkipAction;
    }
    if (battle->Field.AnyAlive(TargetGroup::ENEMY))
        co_return battle->ChangeState(anybodyActs ? States::BattleSystemGetCommand : States::BattleSystemTurnChanage);
    if (battle->Request->HasWave(battle->waveIndex + 1)) co_return battle->ChangeState(States::BattleSystemWaveChange);
    battle->Decide(true);
    battle->ChangeState(States::BattleSystemShowResult);
}

}  // namespace

// A state keeps nothing; it acts on the battle of its holder.
class BattleState : public State {
public:
    // The three hooks of the state machine are sealed here and passed on with the battle already
    // looked up, so a state overrides only the steps it needs.
    void PreUpdate(StateSetter& holder) final { Enter(BattleOf(holder)); }
    void Update(StateSetter& holder) final { Step(BattleOf(holder)); }
    void PostUpdate(StateSetter& holder) final { Leave(BattleOf(holder)); }

private:
    virtual void Enter(BattleSystem& battle) {}
    virtual void Step(BattleSystem& battle) {}
    virtual void Leave(BattleSystem& battle) {}

    // The cast is not checked at run time: these states may only be run by a `BattleSystemState`
    // that has its `host`.
    static BattleSystem& BattleOf(StateSetter& holder) { return *static_cast<BattleSystemState&>(holder).host; }
};

class BattleSystemInitialize : public BattleState {
    void Enter(BattleSystem& battle) override { battle.GoOnWith(AwaitScreen(&battle)); }
};

class BattleSystemBattleStart : public BattleState {
    void Enter(BattleSystem& battle) override { battle.GoOnWith(OpenBattle(&battle)); }
};

// Passes straight on: the new turn is counted and the log hidden before `OpenTurn` starts.
class BattleSystemTurnChanage : public BattleState {
    void Enter(BattleSystem& battle) override {
        battle.NewTurn();
        battle.battleModal->ShowBattleLog(false);
        battle.ChangeState(States::BattleSystemPlayerTurn);
    }
};

class BattleSystemPlayerTurn : public BattleState {
    void Enter(BattleSystem& battle) override { battle.GoOnWith(OpenTurn(&battle)); }
};

class BattleSystemGetCommand : public BattleState {
    void Enter(BattleSystem& battle) override { battle.AwaitCommand(); }
};

class BattleSystemSelectTarget : public BattleState {
    void Enter(BattleSystem& battle) override { battle.OfferTargets(); }
    void Step(BattleSystem& battle) override {
        // Catches a switch to AUTO during the choice, for which `ChangeOptionType` does nothing
        // itself, as no command is awaited in this state. Once a target is picked there is no
        // current action, so the next update does not pick again.
        if (battle.CurrentOptionType == BattleOptionType::AUTO && battle.IsChoosingTarget())
            battle.PickTargetAutomatically();
    }
    // Needed for `BackToCommand`, which leaves without hiding the targets itself.
    void Leave(BattleSystem& battle) override { battle.battleModal->HideTargets(); }
};

class BattleSystemActionCommand : public BattleState {
    void Enter(BattleSystem& battle) override {
        battle.LogTurn();
        battle.ChangeState(States::BattleSystemActionCommandResult);
    }
};

class BattleSystemActionCommandResult : public BattleState {
    void Enter(BattleSystem& battle) override {
        TraceCombat("State Start");
        AudioSystem::LockPlaySeByTimeScaleOrTargetSpeed();
        battle.GoOnWith(ShowBattleAction(&battle));
    }
    // The lock on sounds taken on entry is released here and not in the routine, so it ends with
    // the state whichever way the round goes.
    void Leave(BattleSystem&) override {
        AudioSystem::UnLockPlaySeByTimeScale();
        TraceCombat("========NEXT ATTACK ROUND=========");
    }
};

class BattleSystemWaveChange : public BattleState {
    void Enter(BattleSystem& battle) override { battle.GoOnWith(ChangeWave(&battle)); }
};

class BattleSystemShowResult : public BattleState {
    void Enter(BattleSystem& battle) override { battle.GoOnWith(PlayEnding(&battle)); }
};

// Nothing enters these three.

class BattleSystemWaitAnyAction : public BattleState {
    void Enter(BattleSystem& battle) override { battle.ChangeState(States::BattleSystemTurnChanage); }
};

class BattleSystemEnemyTurn : public BattleState {
    void Enter(BattleSystem& battle) override {
        battle.UpdateOptionType();
        battle.GoOnWith(OpenEnemyTurn(&battle));
    }
};

class BattleSystemBattleEnd : public BattleState {};

// Each state names `State` as its base, passing over `BattleState`, which has no description of
// its own.
DESCRIBE(BattleSystemInitialize) { c.Base<State>(); }
DESCRIBE(BattleSystemBattleStart) { c.Base<State>(); }
DESCRIBE(BattleSystemWaitAnyAction) { c.Base<State>(); }
DESCRIBE(BattleSystemTurnChanage) { c.Base<State>(); }
DESCRIBE(BattleSystemPlayerTurn) { c.Base<State>(); }
DESCRIBE(BattleSystemEnemyTurn) { c.Base<State>(); }
DESCRIBE(BattleSystemGetCommand) { c.Base<State>(); }
DESCRIBE(BattleSystemSelectTarget) { c.Base<State>(); }
DESCRIBE(BattleSystemActionCommand) { c.Base<State>(); }
DESCRIBE(BattleSystemActionCommandResult) { c.Base<State>(); }
DESCRIBE(BattleSystemWaveChange) { c.Base<State>(); }
DESCRIBE(BattleSystemBattleEnd) { c.Base<State>(); }
DESCRIBE(BattleSystemShowResult) { c.Base<State>(); }

DESCRIBE(BattleSystemSystem) { c.Base<Component>(); }
DESCRIBE(BattleSystemState) { c.Base<StateSetter>(); }

// Puts the state machine on the battle's own object. The manager is added first because `Initial`
// needs it, and automatic start is switched off before that call.
Ref<BattleSystemState> BattleSystemState::AddTo(BattleSystem& battle) {
    Object& object = battle.GetObject();
    const Ref<StateManager> manager = object.Add<StateManager>();
    object.Add<BattleSystemSystem>()->WakeNow();
    const Ref<BattleSystemState> holder = object.Add<BattleSystemState>();
    holder->AutoStart = false;
    holder->Initial(&battle, manager, holder);
    return holder;
}
