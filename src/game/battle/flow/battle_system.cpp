/*
 * Drives a battle frame by frame through its states. Begin prepares the field and the music and
 * queues the first state; OnFrame then enters queued states and notices when the running routine
 * has ended with nobody left to act. A change of state stops the routines of the state before, so
 * the way on belongs to one state at a time. Win, loss and giving up meet in Decide, where the
 * first outcome stands, and the speed is kept in the preferences as an index.
 */
#include "game/battle/flow/battle_system.h"

#include "audio/audio_system.h"
#include "engine/draw/text.h"
#include "engine/objects/time.h"
#include "engine/services/preferences.h"
#include "game/battle/flow/battle_states.h"
#include "game/battle/flow/board_link.h"
#include "game/characters/combat/combat_log.h"
#include "game/training/record/qav_user_data.h"

using States = BattleSystemStates;

DESCRIBE(BattleSystem) {
    c.Base<Component>();
    c.Field("DebugLogSpeedText", &BattleSystem::DebugLogSpeedText);
}

void BattleSystem::Begin(Ref<BattleScreen> screen, std::shared_ptr<BattleData> request, Slots party, Slots enemies) {
    battleModal = std::move(screen);
    Request = std::move(request);
    Result.IsDoubleResult = Request->isDoubleResult;
    AutoPlay = AutoPlayPlan::FromOptions();
    Time::SetScale(1);

    Request->BeginWave(waveIndex);
    Field.SetUp(*Request, std::move(party), std::move(enemies));
    battleModal->PrepareCommands(*Field.Party.front());

    // Read before the switch, since afterwards the clip would be the battle's own and RestoreMusic
    // would return to that.
    if (const auto& music = AudioSystem::Instance->Bgm->Clip()) lastBgm = music->Name;
    AudioSystem::SwitchBgm(Request->bgmName, true);

    state_ = BattleSystemState::AddTo(*this);
    AddStateChangeStack(States::BattleSystemInitialize);
}

void BattleSystem::OnFrame() {
    if (!state_) return;
    state_->UpdateState();
    if (!changeStateStack.empty()) {
        // At most one queued change is made in a frame, the latest first. The return leaves the
        // new state unjudged until the next frame.
        const States next = changeStateStack.back();
        changeStateStack.pop_back();
        return ChangeState(next);
    }
    // A running routine or a waiting player will still lead on. With neither, the result state
    // closes the screen, and in another state an error must have cut the routine short.
    if (wayOn.IsRunning() || awaitsPlayer) return;
    if (IsIn(States::BattleSystemShowResult)) return Close();
    Log::Error("after an error the battle stands still in {}", EnumName(*current));
    GoOnWith(ResumeBattle(this));
}

void BattleSystem::Close() {
    if (std::exchange(hasClosed, true)) return;
    battleModal->DOCLOSE(!Request->IkuseiEnemyDatas.empty() && !QAVUserData::Instance->StoryBattle);
}

// One that has ended at once was refused, or has led to another state, which has its own by now.
void BattleSystem::GoOnWith(Routine way) {
    const RoutineHandle started = StartRoutine(std::move(way));
    if (started.IsRunning()) wayOn = started;
}

// Also when the screen is torn away in the middle of a round.
void BattleSystem::OnDestroy() {
    // Without a request Begin has not run, and the time scale is not this battle's to reset.
    if (!Request) return;
    Time::SetScale(1);
    if (AudioSystem::Instance) AudioSystem::UnLockPlaySeByTimeScale();
}

void BattleSystem::ChangeState(States next) {
    // The result state is final, so a late button or routine can't lead out of it.
    if (IsIn(States::BattleSystemShowResult)) return;
    StopRoutines();
    // Cleared before the state is entered, so that whatever it sets on entry stays.
    onDoingNextAction = awaitsPlayer = false;
    current = next;
    state_->ChangeState(next);
}

// ---- the decision

bool BattleSystem::Decide(bool won) {
    if (!Request || std::exchange(BattleFinished, true)) return false;
    Result.IsBattleWin = won;
    Time::SetScale(1);
    return true;
}

Routine BattleSystem::Conclude(bool won) {
    // A battle that was decided earlier keeps that result, but still goes on to the result state
    // from here.
    Decide(won);
    if (!won && Field.isIkuseiMode) BoardLink::StoreDefeat();
    battleModal->AddBattleMessage(BattleLine(won ? "battle_end_win" : "battle_end_lose"));
    co_await Seconds(OneSecWaitTime);
    // Has to stay the last step, because the change of state stops this routine as well.
    ChangeState(States::BattleSystemShowResult);
}

void BattleSystem::GiveUp() {
    if (!Decide(false)) return;
    IsBattleEscape = true;
    ChangeState(States::BattleSystemShowResult);
}

void BattleSystem::DebugWin() {
    if (!Decide(true)) return;
    Result.IsDoubleResult = false;
    ChangeState(States::BattleSystemShowResult);
}

void BattleSystem::RestoreMusic() const {
    if (lastBgm.empty()) return AudioSystem::PauseBgm();
    AudioSystem::ReturnToBgm(lastBgm);
}

// ---- speed

const char* BattleSystem::SpeedKey() const { return Field.isIkuseiMode ? "IkuseiBattleSpeed" : "OutGameBattleSpeed"; }

int BattleSystem::StoredSpeed() const {
    const auto index = Preferences::Integer(SpeedKey());
    return index >= 0 && index < SpeedCount ? static_cast<int>(index) : 0;
}

void BattleSystem::UpdateBattleSpeed() {
    // Once decided, the battle runs at scale 1, and a stored faster speed must not come back.
    if (!BattleFinished) SetSpeed(StoredSpeed());
}

void BattleSystem::ChangeBattleSpeed(int step) {
    // The added count keeps the sum from going negative: from 0 a step of -1 gives (0 - 1 + 3) % 3
    // = 2, and from 2 a step of 1 gives 0.
    ChooseBattleSpeed((StoredSpeed() + step % SpeedCount + SpeedCount) % SpeedCount);
}

void BattleSystem::ChooseBattleSpeed(int index) {
    if (!Request || BattleFinished) return;
    AudioSystem::BattleDecideSe();
    SetSpeed(index);
}

void BattleSystem::SetSpeed(int index) {
    // The default of -1 equals no index, so even a first choice of 0 gets written; an unchanged
    // one is not written again.
    if (Preferences::Integer(SpeedKey(), -1) != index) Preferences::SetInteger(SpeedKey(), index);
    Time::SetScale(static_cast<float>(index + 1));
    battleModal->ShowSpeed(index);
}

// ---- waiting

Routine BattleSystem::WaitForDialogs() {
    while (battleModal->IsDialogOpen()) co_await NextFrame();
}

Routine BattleSystem::ShowLines(BattleLines lines) {
    for (const std::string& line : lines) {
        if (line.empty()) continue;
        battleModal->AddBattleMessage(line);
        co_await Pause();
    }
}
