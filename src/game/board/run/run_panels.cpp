/*
 * Moves the panels of a run's page in and out of sight, locks and frees the commands, and writes
 * the figures. Sight is a matter of clips, played on groups that SPSC finds by name; use is a
 * matter of canvas groups and of the pad catcher SGPC, so fading a group and locking it are
 * separate steps here. The modes differ in which groups they send away. The figures are not pushed
 * by whoever changes the record: OnLateStep reads them anew, except while news is untold or the
 * status box is leaving.
 */
#include "game/board/run/run_panels.h"

#include <algorithm>

#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/run/qav_game_master.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "save/qav_coin_manager.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(RunPanels) {
    c.Base<Page>();
    c.Field("SGPC", &RunPanels::SGPC);
    c.Field("SPSC", &RunPanels::SPSC);
    c.Field("operationsCanvasGroup", &RunPanels::operationsCanvasGroup);
    c.Field("StatusUICanvasGroup", &RunPanels::StatusUICanvasGroup);
    c.Field("CurrentLocationButton", &RunPanels::CurrentLocationButton);
    c.Field("SquarePrompt", &RunPanels::SquarePrompt);
    c.Field("DiceButton", &RunPanels::DiceButton);
    c.Field("CardButton", &RunPanels::CardButton);
    c.Field("AllCommandButtons", &RunPanels::AllCommandButtons);
    c.Field("CoinInfoObj", &RunPanels::CoinInfoObj);
    c.Field("MissionMsgContainer", &RunPanels::MissionMsgContainer);
    c.Field("CoinText", &RunPanels::CoinText);
    c.Field("MissionMsgText", &RunPanels::MissionMsgText);
    c.Field("characterInfo", &RunPanels::characterInfo);
}

namespace {

constexpr auto AllGroups = {"Status", "MainMenu", "Mission", "Days"};

void HideGuideForTheDie() {
    SimpleGuideController::HideGuide();
    SimpleGuideController::SkipShowGuideOnce();
}

}  // namespace

// ---- what is seen

// A group that is out of sight does not show itself in order to leave.
void RunPanels::FadeOut(std::initializer_list<const char*> groups) {
    QAVGameMaster::HideCenterMark();
    for (const char* name : groups) {
        const auto group = SPSC->TopLevel(name);
        if (group && !group->IsCurrent("fl_stop")) SPSC->TopLevelDoPlay(name, "fl_out");
    }
}

void RunPanels::AllFadeIn() {
    CheckCommandButtons(false);
    SPSC->AllTopLevelPlay("fl_in");
}

void RunPanels::AllFadeOut() { FadeOut(AllGroups); }

// No fade is played: Status goes to its waiting clip and the other three straight to "fl_stop".
// FadeOut passes over groups in that clip, so a later AllFadeOut moves only those that have left
// it.
void RunPanels::InitDiceMode() {
    QAVGameMaster::HideCenterMark();
    HideGuideForTheDie();
    SPSC->TopLevelDoPlay("Status", "fl_wait");
    for (const char* group : {"MainMenu", "Mission", "Days"}) SPSC->TopLevelDoPlay(group, "fl_stop");
}

void RunPanels::DiceMode() {
    HideGuideForTheDie();
    AllFadeOut();
}

Routine RunPanels::DiceModeAndWait() {
    DiceMode();
    // The test is for exactly 0. A clip that ended with a trace of alpha would keep this routine
    // waiting for good, and with it ThrowDice, which opens the die's modal only afterwards.
    co_await Until([this] {
        return std::ranges::all_of(
            AllGroups, [this](const char* name) { return SPSC->TopLevel(name)->Get<CanvasGroup>()->Alpha == 0; });
    });
}

void RunPanels::SleepMode() { FadeOut({"MainMenu", "Mission", "Status"}); }

void RunPanels::OperationMode() { FadeOut({"MainMenu", "Mission"}); }

void RunPanels::DayUpdateMode() {
    OperationMode();
    // FadeOut looks at the clip alone, so the alpha is tested here as well: a box that has already
    // faded does not play its exit twice. "Days" is left alone, because UpdateTurnInfo has just
    // called it in.
    if (StatusUICanvasGroup->Alpha > 0) FadeOut({"Status"});
}

void RunPanels::StatusFadeIn() { SPSC->TopLevelDoPlay("Status", "fl_in"); }

void RunPanels::DayFadeIn() { SPSC->TopLevelDoPlay("Days", "fl_in"); }

void RunPanels::ShowGuide() {
    if (!SimpleGuideController::isShowGuide) SimpleGuideController::ShowGudieByPageOrModalChange(guideName);
}

void RunPanels::ForceSetCurrentLocationButton(bool forceEnable) {
    SquarePrompt->SetActive(forceEnable);
    CurrentLocationButton->IgnoreParentGroups = forceEnable;
    CurrentLocationButton->GetObject().Parent()->AnchoredPosition.x = forceEnable ? 50 : 0;
}

// ---- what can be used

void RunPanels::HideOperations() {
    OperationMode();
    LockInputAndHideCanvasGroup(operationsCanvasGroup);
}

void RunPanels::showCanvasGroup(const Ref<CanvasGroup>& target) {
    target->Interactable = target->BlocksRaycasts = true;
}

// This locks the pad as a whole, not just for the target, and showCanvasGroup does not undo that:
// whoever frees the group must also unlock SGPC, as OfferCommands does. The alpha is not touched.
void RunPanels::LockInputAndHideCanvasGroup(const Ref<CanvasGroup>& target) {
    target->Interactable = target->BlocksRaycasts = false;
    SGPC->LockGamePadInput();
}

void RunPanels::ResetOperationsUi() {
    const auto master = QAVGameMaster::Instance;
    // Steps left above 0 would be taken by ResumeTurn for an unfinished throw when the page opens
    // again.
    master->canMoveAmount = 0;
    if (master->mainGameCameraStateMachine->IsOnAnyNormalView()) master->OnCameraMoveMode();
    showCanvasGroup(operationsCanvasGroup);
}

void RunPanels::CheckCommandButtons(bool checkLastSelect) {
    if (AllCommandButtons.empty()) return;
    const bool holdsCards = !Trainee().CardBag.CardBag.empty();
    SPSC->LowLevelDoPlay("CardButton", holdsCards ? "fl_wait" : "fl_disable");
    CardButton->Interactable = holdsCards;

    auto chain = AllCommandButtons;
    if (!holdsCards) {
        std::erase(chain, CardButton);
        // The remembered choice must not rest on a button that can no longer be pressed, so it
        // moves to the topmost one.
        if (checkLastSelect && SGPC->lastSelect == CardButton) SGPC->lastSelect = AllCommandButtons.front();
    }
    // The links are made from a copy of the list. With an empty bag and the card button in the
    // middle of three, the outer two become neighbours.
    PadLinks::Column(PadLinks::Of(chain));
}

// ---- what is written

// News that the player is still to be told of wait for that, and a box on its way out takes its figures along.
void RunPanels::OnLateStep() {
    const auto box = SPSC->TopLevel("Status");
    // Once the alpha is 0 nobody sees the box, and its figures may change again even though the
    // clip is still "fl_out".
    const bool isLeaving = box && box->IsCurrent("fl_out") && StatusUICanvasGroup->Alpha > 0;
    if (!isLeaving && !RunState::HasUntoldNews) UpdateAllUi();
    // Equal values mean that button and bag disagree: usable with an empty bag, or greyed with
    // cards in it. So the clip and the links are redone only when the bag becomes empty or stops
    // being so.
    if (CardButton->Interactable == Trainee().CardBag.CardBag.empty()) CheckCommandButtons(true);
}

void RunPanels::UpdateAllUi() {
    CoinText->SetText(QAVCoinManager::GetDataByEnum_S(CoinType::Ikusei));
    UpdateCharacterStatus();
    SetMissionMessage();
}

void RunPanels::UpdateCharacterStatus() { characterInfo->UpdateUi(); }

void RunPanels::SetMissionMessage() {
    const std::string mission = Trainee().GetIkuseiMissionName();
    MissionMsgContainer->SetActive(!mission.empty());
    MissionMsgText->SetText(mission);
}
