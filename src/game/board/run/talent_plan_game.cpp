// The course of a run on its page: the opening, the beginning of each turn, and a rest. The player's commands are in
// talent_plan_game_commands.cpp.
#include "game/board/run/talent_plan_game.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/screen.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/moving/stop_sequence.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/board_tutorials.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/run_ending.h"
#include "game/board/run/shop_short_cut.h"
#include "game/board/run/turn_calendar.h"
#include "game/training/achievements/mirel_type.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "game/training/routines/inclination_events.h"
#include "game/training/routines/record_routines.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/dialogs/loading_modal.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(TalentPlanGame) {
    c.Base<RunPanels>();
    c.Field("Calendar", &TalentPlanGame::Calendar);
    c.Field("Shortcut", &TalentPlanGame::Shortcut);
    c.Field("ShopShortCutGuide", &TalentPlanGame::ShopShortCutGuide);
    c.Field("SkipIslandReleaseAnimationButton", &TalentPlanGame::SkipIslandReleaseAnimationButton);
    c.Field("spGiveUpButton", &TalentPlanGame::spGiveUpButton);
    c.Field("TouchOnly", &TalentPlanGame::TouchOnly);
    c.Field("PadOnly", &TalentPlanGame::PadOnly);
    c.Operation("GoThrowDice", &TalentPlanGame::GoThrowDice);
    c.Operation("CharacterCardBag", &TalentPlanGame::CharacterCardBag);
    c.Operation("CharacterSkill", &TalentPlanGame::CharacterSkill);
    c.Operation("CharacterStatus", &TalentPlanGame::CharacterStatus);
    c.Operation("SleepAction", &TalentPlanGame::SleepAction);
    c.Operation("EndIkusei", &TalentPlanGame::EndIkusei);
    c.Operation("DoBugWorldGiveUp", &TalentPlanGame::DoBugWorldGiveUp);
    c.Operation("OnCurrentLocationBtnClick", &TalentPlanGame::OnCurrentLocationBtnClick);
    c.Operation("DoSleepAction", &TalentPlanGame::DoSleepAction);
    c.Operation("GoToResult", &TalentPlanGame::GoToResult);
    c.Operation("BreakGame", &TalentPlanGame::BreakGame);
}

namespace {

using QavIkuseiEnums::InclinationType;

Routine CloseLoadingScreen() {
    if (!LoadingModal::Instance) co_return;
    ScreenFade fade;
    co_await fade.Out(1);
    LoadingModal::Instance->DoClose();
    co_await Until([] { return !Browser::ExistModal("LoadingModal"); });
    fade.In(0.5f);
    co_await NextFrame();
}

Routine OpenVoyage() {
    AudioSystem::DoPlaySeFromAbCache(BoardPassage::StartSound);
    Trainee().DoSave(true);
    co_await Browser::ShowModalUntilGone("GameStartModal");
    if (BoardTutorials::NeedPlayEnterIkuseiTutorial()) co_await BoardTutorials::EnterIkuseiTutorial();
}

Routine InclinationEvent(InclinationType type) {
    switch (type) {
        case InclinationType::Sports: return SportsInclinationSkillEvent();
        case InclinationType::Intelligence: return IntelligenceInclinationSkillEvent();
        case InclinationType::Variety: return VarietyInclinationSkillEvent();
        default: return {};
    }
}

std::string RestMessage(const IkuseiCardList::SimpleCard& found) {
    const auto name = Phrase(LanguageDataGroup::CharacterNameShort, Trainee().CharacterInfo.Name);
    const auto card = Phrase(LanguageDataGroup::IkuseiCard, found.m_ItemName);
    return Phrase("msg_rest", {{"chara", name}}) + '\n' + Phrase("msg_npc_find_card", {{"card", card}});
}

}  // namespace

// ---- the opening

void TalentPlanGame::OnActivatePage(PageOptionPtr option) {
    Instance = this;
    for (const auto& object : TouchOnly) object->SetActive(GameSetting::IsTouchMode());
    for (const auto& object : PadOnly) object->SetActive(!GameSetting::IsTouchMode());
    Calendar->SetUp();
    characterInfo->Init();
    UpdateAllUi();
    BindPad();
    if (InBugWorld()) BugWorldEffectManager::ShowFlicker(true);
    if (RunEnding::MayGiveUp()) OfferGivingUp();
    if (!GameMaster().isDoneFirstTalentPlanGameInit) StartRoutine(PageFirstIn());
}

Routine TalentPlanGame::PageFirstIn() {
    const Acting checking(Act::onStartChecking);
    std::optional<Acting> opening(Act::isAtStartingAnimation);
    Screen::SetVerticalSync(false);  // a frame that is a little late shall not wait for the next one
    SGPC->LockGamePadInputAndClearSelect();
    co_await CloseLoadingScreen();
    SimpleGuideController::UnlockTargetPageOrModal("QavMenu");
    SimpleGuideController::UnlockTargetPageOrModal("TalentPlanGame");
    co_await Until([] { return GameMaster().mapLoader->isDoneFirstLoadingMap; });
    GameMaster().SwitchBgmByMapName();
    co_await Until([] { return !AudioSystem::IsLoadingBgmAssetBound; });

    if (GameMaster().RemainTurn() == ::Calendar::Turns) co_await OpenVoyage();
    opening.reset();
    UpdateTurnText();
    if (GameMaster().RemainTurn() < 1) {
        SimpleGuideController::HideGuide();
        StartRoutine(RunEnding::WaitingShowEnd(true));
    } else if (GameMaster().canMoveAmount > 0) {
        co_await ResumeThrow();
    } else {
        OfferCommands(0.5f);
    }
    GameMaster().isDoneFirstTalentPlanGameInit = true;
}

Routine TalentPlanGame::ResumeThrow() {
    const int steps = GameMaster().canMoveAmount;
    LockInputAndHideCanvasGroup(operationsCanvasGroup);
    Log::Info("Last Remain moveAmount ={}", steps);
    co_await MoveHints().SearchInTurn(steps);
    GameMaster().lastThrowDiceNumber = steps;
    InitDiceMode();
    Browser::ShowModal("ThrowDiceModal?SkipThrowDice=True");
    if (ThrowDiceModal::Instance) ThrowDiceModal::Instance->GetObject().SetSiblingIndex(0);
}

void TalentPlanGame::OfferCommands(float selectAfter) {
    showCanvasGroup(operationsCanvasGroup);
    ResetButton(selectAfter);
    AllFadeIn();
    ShowGuide();
}

// ---- from turn to turn

void TalentPlanGame::UpdateTurnInfo(bool doAutoSelectDefault, bool bindButton) {
    DayFadeIn();
    DayUpdateMode();
    const float dayChange = Calendar->ShowNewDay();
    if (GameMaster().RemainTurn() == 0) {
        if (!onEndWaiting) StartRoutine(RunEnding::WaitingShowEnd(false));
    } else if (!bindButton) {
        if (!Trainee().InclinationSkill.isActiveInclination) resetInclinationEffect();
    } else {
        if (doAutoSelectDefault) ResetButton(1);
        if (!GameMaster().Is(Act::onStartChecking)) StartRoutine(DoTurnStart(dayChange));
    }
}

void TalentPlanGame::UpdateTurnText() { Calendar->UpdateTurnText(); }

Routine TalentPlanGame::DoTurnStart(float dayChange) {
    const Acting checking(Act::onStartChecking);
    LockInputAndHideCanvasGroup(operationsCanvasGroup);
    GameMaster().LockCameraMove();
    co_await Seconds(0.25f);
    UpdateAllUi();
    co_await Seconds(dayChange);
    // A trap's sleep may still be to come, and spend the last evening.
    co_await Until([] { return !Browser::AnyModal() && !GameMaster().IsResting() && !ThePawn().isSleepByTrap; });
    if (onEndWaiting) co_return;
    GameMaster().UnlockCameraMove();

    if (Trainee().InclinationSkill.isActiveInclination) {
        characterInfo->ShowInclination();
        co_await InclinationEvent(Trainee().CharacterInfo.InclinationType);
        GameMaster().ResetDicePower();
        co_await Seconds(0.5f);
    } else {
        resetInclinationEffect();
    }
    co_await Until([] { return !GameMaster().AnyPopView() && !GameMaster().IsResting() && !ThePawn().onMasuEvent; });
    if (onEndWaiting) co_return;
    UpdateAllUi();
    OfferCommands(0.15f);
    const ForNow comingIn(operationsCanvasGroup, operationsCanvasGroup->BlocksRaycasts, false);
    co_await Seconds(0.15f);
}

void TalentPlanGame::resetInclinationEffect() {
    characterInfo->HideInclination();
    if (Trainee().CharacterInfo.InclinationType == InclinationType::Sports) GameMaster().DebugDicepower = 1;
}

void TalentPlanGame::UpdateMoveAmount(int currentMoveAmount, bool skipZeroCheck) {
    const auto die = ThrowDiceModal::Instance;
    if (!die) return;
    die->UpdateMoveAmount(currentMoveAmount);
    if (currentMoveAmount == 0 && !skipZeroCheck) die->DoClose();
}

// ---- a rest

void TalentPlanGame::DoSleepAction() { StartRoutine(ShowSleepResult()); }

// The commands come back with the next turn, which waits for the end of this.
Routine TalentPlanGame::ShowSleepResult() {
    const Acting resting(Act::onSleepAction);
    const auto pawn = GameMaster().Player;
    GameMaster().LockCameraMove();
    CameraBackToCharacter(false);
    LockInputAndHideCanvasGroup(operationsCanvasGroup);
    co_await StopSequence::PlayTurnEvent(pawn);
    if (!pawn->isSleepByTrap) co_await StopSequence::PlayHappenEvent(pawn);
    if (std::exchange(pawn->isForceStopCoroutine, false)) {  // carried off: the stop over there spends the evening
        Trainee().ResetCurrentHp();
        UpdateCharacterStatus();
        co_return;
    }

    AudioSystem::PlaySe("J7_SE_156");
    Trainee().ResetCurrentHp();
    UpdateCharacterStatus();
    const auto card = Trainee().CardBag.AddCard(QavIkuseiEnums::Card::IKUSEI_CARD_Susumu_0);
    Trainee().MirelRecorder.AddMirelRecode(MirelType::NoRest, 1);
    GameMaster().CostGameTurn();
    UpdateTurnInfo(false, true);
    pawn->AnimationManager->DoHappy();
    co_await DialogsAreGone();
    co_await Notice(RestMessage(*card),
                    {.yesNoWindowType = YesNoWindowType::Rectangle, .UesSizeMockup = YesNoSzieType::X800_Y360});
    pawn->AnimationManager->DoIdle();

    if (GameMaster().IsShowFishRotMessage) co_await BoardNotices::ShowFishRotMessage();
    co_await CheckCardbackpack();
    UpdateCharacterStatus();
    co_await DialogsAreGone();
    co_await pawn->DoMoveNpcAnimation();
}

// ---- what others ask of the page

void TalentPlanGame::ShowShopShorCut(const std::string& island) { Shortcut->ShowShopShorCut(island); }

void TalentPlanGame::CloseShopShortCut() { Shortcut->CloseShopShortCut(); }
