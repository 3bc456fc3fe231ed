// All that can be pressed in a battle. The flow ignores what does not fit the moment, so this only keeps the controls
// tidy and gives them their sounds.
#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "game/battle/flow/battle_system.h"
#include "game/battle/menu/qav_battle_confirm_modal.h"
#include "game/battle/menu/tower_levels.h"
#include "game/battle/rules/commands.h"
#include "game/battle/rules/missions.h"
#include "game/battle/screen/battle_character_slot.h"
#include "game/battle/screen/battle_command_group.h"
#include "game/battle/screen/battle_modal.h"
#include "game/battle/screen/battle_modal_speed_img_manager.h"
#include "game/battle/screen/battle_skill_list.h"
#include "game/battle/screen/sliding_panel.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

namespace {

// One name for one shared wait: a target, a step back, the pad's option switch or giving up each
// shuts it for the others too.
constexpr const char* Gate = "OperationSwitch";

}  // namespace

// ---- set-up

void BattleModal::SetUpControls() {
    // Chosen once for the battle. Everything below works through `controls`, and OnFrame does
    // nothing until it is set.
    controls = GameSetting::IsTouchMode() ? TouchCommandGroup : ConsoleCommandGroup;
    controls->GetObject().SetActive(true);
    controls->GiveUpBtn->GetObject().SetActive(request->canUseGiveUp);
    controls->MissionBtn->GetObject().SetActive(request->havingMission);
    SkillGroup->OnChosen = {this, [this](const CharacterSkillBase& skill) { stateMachine->SetSelectedSkill(skill); }};
    // The party's slots must have been made by now, as AllSlots lists only those that exist; a
    // slot added later would not react to a press.
    for (const auto& slot : AllSlots()) slot->SelectArea->OnClick.Add(this, [this, slot] { ChooseTarget(*slot); });
    SetupGamePad();
}

void BattleModal::SetupGamePad() {
    SGPC->ShoulderCanDoWaitTime = 0.7f;
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnBackBtnClick(); }};
    SGPC->Up_ButtonDownAction = {this, [this] { SwitchOptionType(); }};
    SGPC->LS_ButtonAction = {this, [this] { ChangeBattleSpeed(-1); }};
    SGPC->RS_ButtonAction = {this, [this] { ChangeBattleSpeed(1); }};
    // Bound under the same two conditions that show the buttons in SetUpControls, so the pad
    // offers nothing that the screen hides.
    if (request->havingMission) SGPC->Left_ButtonDownAction = {this, [this] { OnCheckMissionBtnClick(); }};
    if (request->canUseGiveUp) SGPC->Option_Start_ButtonDownUpAction = {this, [this] { OnGiveUpBtnClick(); }};
}

void BattleModal::PlayIn() {
    // A repeated call changes nothing. Whether this panel is shown also decides if the option
    // switch, giving up and the missions react at all.
    if (controls->BattleOperation->IsShown()) return;
    controls->BattleOperation->Show();
    SpeedPanel->Show();
}

// Puts away whatever may be open, then cuts off both ways in: the canvas group stops the pointer,
// clearing the events stops the pad.
void BattleModal::StopInput() {
    ConnandGroupPlayOut();
    CloseSkillList();
    HideTargets();
    controls->BattleOperation->Hide();
    SpeedPanel->Hide();
    canvasGroup->BlocksRaycasts = false;
    SGPC->ClearAllEvent();
}

// ---- the selection and the gate

void BattleModal::Focus(const Ref<Button>& button) {
    // Set before the button is bound, since binding selects it and the selection may ask for its
    // sound at once. With no button there is nothing to keep silent.
    selectsSilently = button != nullptr;
    SGPC->BindDefaultButtonAndAutoSelect(button, 0, true);
}

void BattleModal::PlaySelectSe() {
    // The exchange uses the flag up: one selection made by the screen is silent, and the next one
    // sounds again.
    if (!std::exchange(selectsSilently, false)) AudioSystem::BattleCursorSelectSe();
}

bool BattleModal::IsGateOpen() const { return timer.IsEndTime(Gate); }

// Tests and shuts in one step. With a wait of 1 second, a press 0.4 seconds after the last one is
// refused and does not prolong the wait.
bool BattleModal::PassGate() {
    if (!IsGateOpen()) return false;
    timer.SetTimerWithSeconds(Gate, UpButtonWaitTime);
    return true;
}

// What the gate would refuse does not look ready.
void BattleModal::OnFrame() {
    // No controls means that no request was accepted, so neither the request nor the flow may be
    // touched here.
    if (!controls) return;
    // Asks only whether the opening has stopped, not whether it succeeded. Begin sets `isLoadEnd`,
    // so this happens once.
    if (!isLoadEnd && !opening.IsRunning()) Begin();
    controls->BackToLastBtn->Interactable = controls->GiveUpBtn->Interactable = IsGateOpen();
    for (const auto& area : offeredAreas) area->Interactable = IsGateOpen();
    ExplainCommand();
}

// ---- the switches

void BattleModal::ShowOptionType(BattleOptionType option, bool switched) {
    controls->ShowAutomatic(option == BattleOptionType::AUTO, switched);
}

void BattleModal::ShowSpeed(int index) { Speed->Show(index); }

void BattleModal::ChangeOptionType(int option) {
    if (!controls->BattleOperation->IsShown()) return;
    AudioSystem::BattleDecideSe();
    stateMachine->ChangeOptionType(static_cast<BattleOptionType>(option));
    // Shows what the flow holds after the call, not what was asked for, so the switch stays right
    // if the flow keeps its old option.
    ShowOptionType(stateMachine->CurrentOptionType, true);
}

void BattleModal::SwitchOptionType() {
    // The panel is tested first, so that a press while it is hidden does not start the wait.
    // ChangeOptionType itself has no gate.
    if (!controls->BattleOperation->IsShown() || !PassGate()) return;
    const bool automatic = stateMachine->CurrentOptionType == BattleOptionType::AUTO;
    ChangeOptionType(static_cast<int>(automatic ? BattleOptionType::MANUAL : BattleOptionType::AUTO));
}

void BattleModal::ChangeBattleSpeed(int step) { stateMachine->ChangeBattleSpeed(step); }
void BattleModal::ChooseBattleSpeed(int index) { stateMachine->ChooseBattleSpeed(index); }

void BattleModal::ChangeBattleStrategy(int) { Log::Warning("STRATEGY_POWER is the only strategy"); }

// ---- commands

void BattleModal::PrepareCommands(const FighterSlot& member) {
    controls->Prepare(member);
    // The selection starts at the normal attack for whoever is prepared. After that it follows the
    // last command taken, so coming back from the skill list selects the skill button again.
    LastInputCommandBtn = controls->NormalAttackBtn;
}

void BattleModal::OfferCommands(bool canStepBack) {
    // The normal attack stands for the whole group: if it cannot be pressed, the group is put away
    // instead of shown.
    if (!controls->NormalAttackBtn->Interactable) return ConnandGroupPlayOut();  // the confused take no orders
    controls->ConnandGroup->Show();
    controls->ShowBackButton(canStepBack);
    Focus(LastInputCommandBtn);
}

void BattleModal::ConnandGroupPlayOut() {
    // Wiped only while the commands are up, because the skill list uses the same words and they
    // may be its own by now.
    if (controls->ConnandGroup->IsShown()) SkillGroup->Describe("");
    controls->ConnandGroup->Hide();
    controls->ShowBackButton(false);
}

void BattleModal::OnCommandGiven() { Focus(nullptr); }
void BattleModal::ShowKakuseiChosen(bool chosen) { controls->KakuseiMark->SetActive(chosen); }

// The words follow pointer and selection frame by frame: a command that stays under a resting pointer while the next
// member takes over is another one, though nothing has entered it.
void BattleModal::ExplainCommand() {
    // The group can be up while no action is being put together; without this test the actor would
    // be read through null.
    if (!controls->ConnandGroup->IsShown() || !stateMachine->CurrentActionData) return;
    SkillGroup->Describe(controls->Explanation(stateMachine->CurrentActionData->Actor()));
}

void BattleModal::RefusePaleCommand() {
    if (controls->ConnandGroup->IsShown() && controls->IsPaleOneUnderPointer()) AudioSystem::Common_ErrorSe();
}

// The common entry of the four commands. Only an accepted press makes the sound and is remembered
// for the next selection; a refused one leaves no trace.
bool BattleModal::TakeCommand(const Ref<Button>& button) {
    if (!controls->ConnandGroup->IsShown() || !stateMachine->IsAllowSelectCommandAction()) return false;
    AudioSystem::PlaySe("J7_SE_207");
    LastInputCommandBtn = button;
    return true;
}

void BattleModal::OnAttackActionClick() {
    if (TakeCommand(controls->NormalAttackBtn)) stateMachine->SetSelectedNormalAttack();
}

void BattleModal::OnSkillActionClick() {
    if (TakeCommand(controls->SkillBtn)) OpenSkill();
}

void BattleModal::OnSpecialSkillActionClick() {
    if (TakeCommand(controls->KakuseiBtn)) stateMachine->SetSelectedKakusei();
}

void BattleModal::OnInclinationSkillClick() {
    if (TakeCommand(controls->InclinationSkillBtn)) stateMachine->SetInclinationSkillAction();
}

void BattleModal::OpenSkill() {
    ShowBattleLog(false);
    // Hidden directly, not through ConnandGroupPlayOut, which would also wipe the words. The back
    // button stays, as it now leads out of the list.
    controls->ConnandGroup->Hide();
    controls->ShowBackButton(true);
    Focus(SkillGroup->Open(*stateMachine->CurrentActionData));
}

void BattleModal::CloseSkillList() { SkillGroup->Close(); }

// ---- targets

void BattleModal::ShowTargets(const Slots& candidates) {
    // Clears the areas of an earlier choice, which would otherwise stay in the list and be linked
    // into the new row.
    HideTargets();
    for (FighterSlot* candidate : candidates) {
        const Ref<Button> area = static_cast<BattleCharacterSlot*>(candidate)->SelectArea;
        // Links of an earlier row are dropped, or the pad could move to a neighbour that is not
        // offered this time.
        area->LeftLink = area->RightLink = nullptr;
        area->Interactable = IsGateOpen();
        area->GetObject().SetActive(true);
        offeredAreas.push_back(area);
    }
    TargetPrompt->SetActive(true);
    // Asked after the loop, when the first party member's area is on if that member is offered. It
    // needs a party of at least one.
    controls->ShowBackButton(true, BattleCharacterSlots.front()->SelectArea->GetObject().ActiveSelf());
    // Touch needs neither a row for the pad nor a first selection, and an empty offer has no front
    // to select.
    if (offeredAreas.empty() || GameSetting::IsTouchMode()) return;
    PadLinks::Row(PadLinks::Of(offeredAreas));
    Focus(offeredAreas.front());
}

void BattleModal::HideTargets() {
    // Without this return, a call while no target is asked for would take the back button away
    // from the commands or the skill list.
    if (!TargetPrompt->ActiveSelf()) return;
    for (const auto& area : std::exchange(offeredAreas, {})) area->GetObject().SetActive(false);
    TargetPrompt->SetActive(false);
    controls->ShowBackButton(false);
}

void BattleModal::ChooseTarget(BattleCharacterSlot& slot) {
    // The flow is asked first, so a press out of turn does not use up the gate.
    if (!stateMachine->IsChoosingTarget() || !PassGate()) return;
    AudioSystem::BattleDecideSe();
    stateMachine->SetTarget(slot);
}

// ---- back, giving up, missions

void BattleModal::OnBackBtnClick() {
    if (!controls->BackToLastBtn->GetObject().IsActive() || !PassGate()) return;
    AudioSystem::Common_CancelSe();
    // Undoes the innermost step first: from the targets to the command, from the skill list to the
    // commands, and from the commands to the step before.
    if (stateMachine->IsChoosingTarget()) return stateMachine->BackToCommand();
    if (SkillGroup->IsOpen()) return stateMachine->UpdateOptionType();  // which offers the commands anew
    stateMachine->ActionStepBack();
}

void BattleModal::OnGiveUpBtnClick() {
    // The gate is only looked at here and passed further down, so the error sound for a dialog
    // already open does not start a new wait.
    if (!controls->BattleOperation->IsShown() || stateMachine->BattleFinished || !IsGateOpen()) return;
    if (Browser::ExistModal("YesNoDialogueModal")) return AudioSystem::Common_ErrorSe();
    PassGate();
    AudioSystem::Common_DecideSe();
    StartRoutine(AskToGiveUp());
}

Routine BattleModal::AskToGiveUp() {
    // Lives in the routine, so the pad stays locked until the question is answered. Anything but a
    // true answer lets the battle go on.
    const PadLock pad(SGPC);
    const auto answer = co_await Question(Phrase(LanguageDataGroup::OutGameAll, "battle_escape"),
                                          {.UseBackGround = true, .UesSizeMockup = YesNoSzieType::X1000_Y360});
    if (answer == true) stateMachine->GiveUp();
}

void BattleModal::OnCheckMissionBtnClick() {
    // The confirmation is looked up by tower level, so board battles and numbers beyond the last
    // level must not get that far.
    const bool hasMissions = !request->IsBoardBattle() && request->hierarchyID <= LastTowerLevel;
    if (!hasMissions || !controls->BattleOperation->IsShown() || IsDialogOpen()) return;
    AudioSystem::Common_DecideSe();
    StartRoutine(CheckMission());
}

Routine BattleModal::CheckMission() {
    const PadLock pad(SGPC);
    // The level's own confirmation is used again, changed to the kind that shows missions and with
    // its OK button enabled.
    BattleConfirmModalOption option = TowerLevels::ConfirmationOf(request->hierarchyID);
    option.confirmModalType = ConfirmModalType::CheckMission;
    option.OKBtnCouldClick = true;
    co_await ShowLevel(option);
}
