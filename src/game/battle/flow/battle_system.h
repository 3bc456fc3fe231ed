// Runs one battle, from the moment its screen opens until it closes that screen. It stands beside the screen, tells it
// what to show and takes the player's choices from it.
//
// Every routine of the flow runs on this component and belongs to the current state: a change of state ends them all.
// That is all that giving up needs, at whatever moment it comes. Each state is left by its routine or by the player;
// where an error has ended both ways, the battle goes on by itself. The last one is never left: when its routine has
// ended, however that has come about, the screen closes.
//
// battle_states.cpp has the states, battle_commands.cpp the party's half of a turn, battle_round.cpp the other half,
// battle_endings.cpp what comes after.
#pragma once

#include "engine/objects/component.h"
#include "game/battle/flow/battle_screen.h"
#include "game/battle/rules/battle_turn.h"
#include "game/battle/tables/battle_mission_record.h"

class BattleSystemState;
class Text;
struct CommandChoices;

// Each is also the name of its state's class.
enum class BattleSystemStates {
    BattleSystemInitialize,
    BattleSystemBattleStart,
    BattleSystemWaitAnyAction,  // nothing leads to it
    BattleSystemTurnChanage,
    BattleSystemPlayerTurn,
    BattleSystemEnemyTurn,  // nor to this one
    BattleSystemGetCommand,
    BattleSystemSelectTarget,
    BattleSystemActionCommand,
    BattleSystemActionCommandResult,
    BattleSystemWaveChange,
    BattleSystemBattleEnd,  // nor to this one
    BattleSystemShowResult,
};

class BattleSystem : public Component, public BattleTurn {
public:
    static inline Ref<BattleSystem> Instance;
    static constexpr int SpeedCount = 3;  // the factor is one more than the index

    Ref<Text> DebugLogSpeedText;  // may be set in the template

    Ref<BattleScreen> battleModal;
    std::shared_ptr<BattleData> Request;
    BattleResultData Result;
    BattleMissionRecord MissionRecord;
    int waveIndex = 1;
    bool useDebugWin = false;     // it is won as soon as it has begun
    bool BattleFinished = false;  // the first decision stands
    bool IsBattleEscape = false;

    AutoPlayPlan AutoPlay;
    BattleOptionType CurrentOptionType = BattleOptionType::MANUAL;
    float ShowLogWaitTime = 0.1f, OneSecWaitTime = 1;

    // Fills the slots, one for each member and three for enemies, and starts the music. The request must be complete.
    void Begin(Ref<BattleScreen> screen, std::shared_ptr<BattleData> request, Slots party, Slots enemies);

    // ---- what the player may do at any moment; nothing happens where it does not fit
    void ChangeOptionType(BattleOptionType option);
    void UpdateOptionType() { ChangeOptionType(CurrentOptionType); }
    void ChangeBattleSpeed(int step);  // beyond the last comes the first
    void ChooseBattleSpeed(int index);
    void GiveUp();
    void DebugWin();

    // ---- commands, likewise
    bool IsAllowSelectCommandAction() const;
    bool IsChoosingTarget() const;
    void SetSelectedNormalAttack();
    void SetSelectedSkill(const CharacterSkillBase& skill);  // one that `CanUseSkill` allows
    void SetSelectedKakusei();                               // on or off
    void SetInclinationSkillAction();
    void SetTarget(FighterSlot& target);
    void BackToCommand();   // from the choice of a target
    bool ActionStepBack();  // to the member before; false when there is none

    // ---- for the states
    bool IsIn(BattleSystemStates state) const { return current == state; }
    void ChangeState(BattleSystemStates next);
    void AddStateChangeStack(BattleSystemStates next) { changeStateStack.push_back(next); }  // in a later frame
    void GoOnWith(Routine way);  // what leads on from the current state
    bool Decide(bool won);       // false when the battle has been decided before
    void UpdateBattleSpeed();
    void RestoreMusic() const;

    void LowerMembers();
    void CommandNextMember();
    void AwaitCommand();
    void OfferTargets();
    void PickTargetAutomatically();
    void BeginRound();
    Routine ActionStepNext();

    Seconds Pause() const { return Seconds(ShowLogWaitTime); }
    Routine WaitForDialogs();
    Routine ShowLines(BattleLines lines);  // with a pause after each
    Routine Conclude(bool won);            // decides, says so, and leads on to the result

    void OnWake() override { Instance = this; }
    void OnFrame() override;
    void OnDestroy() override;

private:
    void Close();
    bool IsAwaitingCommand() const;
    void SetActionCharacter();
    void OfferCommands();
    bool Offers(bool CommandChoices::*command) const;
    void PlayerAutoPlay();
    Routine PlayAutomaticallySoon();
    const char* SpeedKey() const;
    int StoredSpeed() const;
    void SetSpeed(int index);

    Ref<BattleSystemState> state_;
    std::optional<BattleSystemStates> current;
    std::vector<BattleSystemStates> changeStateStack;
    RoutineHandle wayOn;
    bool awaitsPlayer = false;  // who sees a choice
    bool hasClosed = false;
    bool isAutoPlaying = false;  // follows the option type as soon as a member waits for a command
    bool onDoingNextAction = false;
    std::string lastBgm;
};
