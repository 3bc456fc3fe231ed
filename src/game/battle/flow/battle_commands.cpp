// The party's half of a turn: one member after another gets its command, from the player or automatically.
#include "audio/audio_system.h"
#include "game/battle/flow/battle_system.h"
#include "game/battle/flow/board_link.h"
#include "game/battle/rules/commands.h"
#include "game/battle/rules/targeting.h"

using States = BattleSystemStates;

namespace {

// Seconds between a member's turn to choose and its automatic choice, long enough for a change of
// option to arrive first; `PlayAutomaticallySoon` looks at the state again once they are over.
constexpr float AutomaticChoiceDelay = 0.75f;

}  // namespace

// ---- from member to member

void BattleSystem::CommandNextMember() {
    if (!TakeNextMember()) {
        GoOnWith(ActionStepNext());  // only the confused are left
        return;
    }
    // Raised and given its command buttons first, since the state entered next already works with
    // this member as the current one.
    SetActionCharacter();
    ChangeState(States::BattleSystemGetCommand);
}

void BattleSystem::SetActionCharacter() {
    FighterSlot& member = CurrentActionData->Actor();
    member.SetAction(true, CurrentOptionType == BattleOptionType::AUTO);
    battleModal->PrepareCommands(member);
}

void BattleSystem::OfferCommands() {
    // Stepping back is offered only once somebody has acted, so the first member of a turn gets no
    // back button.
    battleModal->OfferCommands(!CharacterActionedStack.empty());
    awaitsPlayer = true;
}

void BattleSystem::LowerMembers() {
    for (FighterSlot* member : Field.Party) member->SetAction(false, CurrentOptionType == BattleOptionType::AUTO);
}

// Closes the current member's command, whether it came by hand or automatically, then goes on to
// the next member or, with the queue empty, to the round. A call from outside the party's half is
// logged and dropped.
Routine BattleSystem::ActionStepNext() {
    // The opening of the turn counts too: `OpenTurn` calls `CommandNextMember` while still in it,
    // and that comes straight here if no member can be taken.
    const bool isPartysHalf = IsIn(States::BattleSystemPlayerTurn) || IsIn(States::BattleSystemGetCommand) ||
                              IsIn(States::BattleSystemSelectTarget);
    if (!isPartysHalf) {
        Log::Info("正し出はない経由で、ActionStepNextを呼んだ => {}", current ? EnumName(*current) : "");
        co_return;
    }
    if (std::exchange(onDoingNextAction, true)) {  // until the state changes, which every step ends with
        Log::Error("ActionStepNextがまだ終わってない際、新たなActionStepNextが発生している");
        co_return;
    }
    awaitsPlayer = false;
    KeepCurrentAction();  // at once: without a current action, nothing that the player presses counts
    co_await WaitForDialogs();
    LowerMembers();
    battleModal->OnCommandGiven();

    // Read once, so that the step taken here and the choice after the waits agree.
    const bool wasLast = CharacterUnActionQueue.empty();
    if (wasLast) {
        DecideRandomActors();
        battleModal->ConnandGroupPlayOut();
    }
    if (!isAutoPlaying) co_await Pause();
    co_await WaitForDialogs();
    wasLast ? BeginRound() : CommandNextMember();
}

// Reached after the last command, and straight from `OpenTurn` when no member can act; the enemies
// choose here so that they do so on both ways.
void BattleSystem::BeginRound() {
    DecideEnemies();
    battleModal->ClearBattleLogMessage(false);
    battleModal->ShowBattleLog(true);
    ChangeState(States::BattleSystemActionCommand);
}

// Goes back to the member who chose before. False means that nothing has changed: commands are not
// being taken by hand, or there is no earlier member.
bool BattleSystem::ActionStepBack() {
    if (!IsAllowSelectCommandAction() || !ReturnToLastMember()) return false;
    // The state stays the same, so `AwaitCommand` does not run again; lowering one member, raising
    // the other and offering the commands are all done by hand here.
    CharacterUnActionQueue.front()->SetAction(false, false);
    SetActionCharacter();
    OfferCommands();
    AudioSystem::PlaySe("QAV_SE_153");
    return true;
}

// ---- by hand or automatically

bool BattleSystem::IsAwaitingCommand() const { return IsIn(States::BattleSystemGetCommand) && CurrentActionData; }

void BattleSystem::AwaitCommand() {
    GoOnWith(PlayAutomaticallySoon());  // first: the next line may leave the state
    UpdateOptionType();
}

// Takes effect at once where it can: AUTO plays the waiting member, MANUAL gives the commands
// back. Without a request, or once the result is shown, it does nothing.
void BattleSystem::ChangeOptionType(BattleOptionType option) {
    if (!Request || IsIn(States::BattleSystemShowResult)) return;
    // Only the log depends on a real change; the rest runs for the same option too, which brings
    // the commands in for a member who has just come up.
    if (std::exchange(CurrentOptionType, option) != option)
        Log::Info("[Auto Setting] Change Option type {}", EnumName(option));
    battleModal->CloseSkillList();

    if (option == BattleOptionType::AUTO) {
        // The order matters: `isAutoPlaying` is set only while a command is awaited. If it was set
        // already, `PlayAutomaticallySoon` makes the choice and a second one here would be too
        // many.
        if (!IsAwaitingCommand() || std::exchange(isAutoPlaying, true)) return;
        battleModal->ConnandGroupPlayOut();
        return PlayerAutoPlay();
    }
    isAutoPlaying = false;
    // The candidates stay on the screen, and the player goes on choosing among them.
    if (IsChoosingTarget()) return;
    if (!IsAwaitingCommand()) return battleModal->ConnandGroupPlayOut();
    CurrentActionData->Actor().SetAction(true, false);
    OfferCommands();
}

// Started whenever a command is awaited. It serves members after the first in automatic play, and
// those forced to act at random even under MANUAL. If the command was given during the delay,
// there is no current action any more and it ends quietly.
Routine BattleSystem::PlayAutomaticallySoon() {
    co_await Seconds(AutomaticChoiceDelay);
    if (!IsAwaitingCommand()) co_return;
    if (isAutoPlaying || CurrentActionData->Fighter().ForceRandomAction) PlayerAutoPlay();
}

void BattleSystem::PlayerAutoPlay() {
    awaitsPlayer = false;
    BattleMessage& action = *CurrentActionData;
    // Kept from before the choice, which may change the flag; the screen is told only if it did.
    const bool wasAwakening = action.Fighter().isKakusei;
    Choice.ChooseForMember(action, BoardLink::IsAgainstStrongEnemy());
    if (action.Fighter().isKakusei != wasAwakening) battleModal->ShowKakuseiChosen(true);
    GoOnWith(ActionStepNext());
}

// ---- the four commands

bool BattleSystem::IsAllowSelectCommandAction() const {
    return CurrentOptionType == BattleOptionType::MANUAL && IsAwaitingCommand() && !battleModal->IsWaveBannerOpen();
}

// Takes the command as a pointer to a member of `CommandChoices`, so one test serves all four. The
// first half also ensures that there is a current action to look into.
bool BattleSystem::Offers(bool CommandChoices::*command) const {
    return IsAllowSelectCommandAction() && CommandsOf(CurrentActionData->Actor()).*command;
}

void BattleSystem::SetSelectedNormalAttack() {
    if (!Offers(&CommandChoices::attack)) return;
    SetCommand(*CurrentActionData, ActionType::ATTACK);
    ChangeState(States::BattleSystemSelectTarget);
}

void BattleSystem::SetSelectedSkill(const CharacterSkillBase& skill) {
    if (!Offers(&CommandChoices::skill) || !CanUseSkill(*CurrentActionData, skill)) return;
    SetCommand(*CurrentActionData, ActionType::SKILL, &skill);
    ChangeState(States::BattleSystemSelectTarget);
}

void BattleSystem::SetSelectedKakusei() {
    if (!Offers(&CommandChoices::kakusei)) return;
    bool& awakens = CurrentActionData->Fighter().isKakusei;
    // A switch rather than a command: a second press takes it back, and the member still has to
    // choose what to do.
    awakens = !awakens;
    battleModal->ShowKakuseiChosen(awakens);
}

void BattleSystem::SetInclinationSkillAction() {
    if (!Offers(&CommandChoices::inclination)) return;
    SetCommand(*CurrentActionData, ActionType::INCLINATIONSKILL);
    // Only this inclination goes through the choice of a target; for the others the command is
    // complete as it stands.
    if (CurrentActionData->Actor().Inclination == QavIkuseiEnums::InclinationType::Intelligence)
        return ChangeState(States::BattleSystemSelectTarget);
    GoOnWith(ActionStepNext());
}

// ---- the target

bool BattleSystem::IsChoosingTarget() const { return IsIn(States::BattleSystemSelectTarget) && CurrentActionData; }

void BattleSystem::OfferTargets() {
    battleModal->ConnandGroupPlayOut();
    battleModal->CloseSkillList();
    battleModal->ShowBattleLog(false);
    if (!NeedsChoiceOfTarget(*CurrentActionData)) return PickTargetAutomatically();
    battleModal->ShowTargets(TargetCandidates(*CurrentActionData));
    awaitsPlayer = true;
}

// Used when the command leaves nothing to choose, and when the option turns to AUTO during the
// choice.
void BattleSystem::PickTargetAutomatically() {
    PickAmongCandidates(*CurrentActionData);
    battleModal->HideTargets();
    GoOnWith(ActionStepNext());
}

void BattleSystem::SetTarget(FighterSlot& target) {
    // The candidates are worked out afresh, so a press on a slot that is not among them changes
    // nothing.
    if (!IsChoosingTarget() || !IsAmong(TargetCandidates(*CurrentActionData), target)) return;
    Log::Info("Select:{}", target.Position);
    CurrentActionData->targets = {&target};
    battleModal->HideTargets();
    GoOnWith(ActionStepNext());
}

void BattleSystem::BackToCommand() {
    // The current action is kept, and the next command chosen is set on the same one.
    if (IsChoosingTarget()) ChangeState(States::BattleSystemGetCommand);
}
