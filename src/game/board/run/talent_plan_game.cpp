// The course of a run on its page: the opening, its evenings, and a rest. The player's commands are in
// talent_plan_game_commands.cpp.
#include "game/board/run/talent_plan_game.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/screen.h"
#include "engine/objects/world.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/people.h"
#include "game/board/moving/stop_sequence.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/board_tutorials.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/run_ending.h"
#include "game/board/run/shop_short_cut.h"
#include "game/board/run/turn_calendar.h"
#include "game/characters/stats/card_id.h"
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
    c.Operation("ShowTask", &TalentPlanGame::ShowTask);
    c.Operation("DoBugWorldGiveUp", &TalentPlanGame::DoBugWorldGiveUp);
    c.Operation("OnCurrentLocationBtnClick", &TalentPlanGame::OnCurrentLocationBtnClick);
    c.Operation("DoSleepAction", &TalentPlanGame::DoSleepAction);
    c.Operation("GoToResult", &TalentPlanGame::GoToResult);
    c.Operation("BreakGame", &TalentPlanGame::BreakGame);
}

namespace {

using QavIkuseiEnums::InclinationType;

Routine OpenVoyage() {
    AudioSystem::ReplayBgm();  // or the former voyage's tune goes on
    AudioSystem::DoPlaySeFromAbCache(BoardPassage::StartSound);
    Trainee().DoSave(true);
    co_await Browser::ShowModalUntilGone("GameStartModal");
    if (BoardTutorials::NeedPlayEnterIkuseiTutorial()) co_await BoardTutorials::EnterIkuseiTutorial();
}

// A type without an event yields an empty Routine, which DoTurnStart awaits like any other.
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

// On the board a frame that is a little late shall not wait for the next one.
struct WithoutVerticalSync {
    WithoutVerticalSync() { Screen::SetVerticalSync(false); }
    ~WithoutVerticalSync() { Screen::SetVerticalSync(true); }
};

}  // namespace

// ---- the opening

void TalentPlanGame::OnActivatePage(PageOptionPtr option) {
    Instance = this;
    for (const auto& object : TouchOnly) object->SetActive(GameSetting::IsTouchMode());
    for (const auto& object : PadOnly) object->SetActive(!GameSetting::IsTouchMode());
    Calendar->SetUp();
    characterInfo->Init();
    BindPad();
    if (InBugWorld()) BugWorldEffectManager::ShowFlicker(true);
    // This must follow BindPad, since OfferGivingUp takes over a button that BindPad has just
    // given to ShowTask.
    if (RunEnding::MayGiveUp()) OfferGivingUp();
    // Set before the start, because OfferEvenings itself clears it when the run is over.
    hasEvenings = true;
    evenings = StartRoutine(OfferEvenings());
}

void TalentPlanGame::OnFrame() {
    // A regular end clears hasEvenings first, so it causes no restart. A restarted routine skips
    // the opening if that was completed, and goes through ResumeTurn again to pick up what was
    // left.
    if (hasEvenings && !evenings.IsRunning()) evenings = StartRoutine(OfferEvenings());  // an error has ended them
}

// Whatever took the commands away, they come back when nobody acts. An error ends only that part of an evening.
Routine TalentPlanGame::OfferEvenings() {
    // It lives in the routine's frame, so vertical sync stays off across all the waits below and
    // comes back when the routine ends.
    const WithoutVerticalSync onBoard;
    // The loop below offers commands only when it finds this group locked, so the first evening
    // needs the lock too.
    LockInputAndHideCanvasGroup(operationsCanvasGroup);
    if (!GameMaster().isDoneFirstTalentPlanGameInit) co_await StartRoutine(PageFirstIn());
    GameMaster().isDoneFirstTalentPlanGameInit = true;
    // Read before ResumeTurn, which may itself spend the last evening. So true means that the run
    // was already over when the page opened, and false that it has ended since.
    const bool isOver = GameMaster().RemainTurn() == 0;
    // Carried out like a command, under Act::Command, so the board counts as busy until the
    // unfinished part is done.
    co_await StartRoutine(CarryOut(ResumeTurn()));
    while (true) {
        // While the commands are on offer the group is interactable and the loop rests here.
        // Command locks the group, which meets the first condition; the second holds once the
        // command and all that followed from it are over.
        co_await Until([this] { return !operationsCanvasGroup->Interactable && QAVGameMaster::IsPlayersTurn(); });
        if (GameMaster().RemainTurn() == 0) break;
        co_await StartRoutine(DoTurnStart());
        Guarded(*this, [this] { OfferCommands(); });  // until they can be used, over and over
        Guarded(*this, [this] { ShowWhatHasChanged(); });
        // Guarded apart from the two steps above, so an error in the guide or the shop's offer
        // does not cost the player the save.
        Guarded(*this, [] { Trainee().DoSave(true); });
    }
    co_await RunEnding::WaitingShowEnd(isOver);
    hasEvenings = false;
}

Routine TalentPlanGame::PageFirstIn() {
    const Acting opening(Act::isAtStartingAnimation);
    SGPC->LockGamePadInputAndClearSelect();
    co_await LoadingModal::CloseBehindFade(1);
    SimpleGuideController::UnlockTargetPageOrModal("QavMenu");
    SimpleGuideController::UnlockTargetPageOrModal("TalentPlanGame");
    // The tune is chosen by the map's name, so the map has to be there first. The wait for the
    // tune comes before OpenVoyage, which replays it.
    co_await Until([] { return GameMaster().mapLoader->isDoneFirstLoadingMap; });
    GameMaster().SwitchBgmByMapName();
    co_await Until([] { return !AudioSystem::IsLoadingBgmAssetBound; });

    // As many turns left as a run has in all means that no evening has been spent, so this is a
    // new voyage and not a resumed one.
    if (GameMaster().RemainTurn() == ::Calendar::Turns) co_await OpenVoyage();
    UpdateTurnText();
    SGPC->lastSelect = DiceButton;
    if (GameMaster().RemainTurn() == 0) SimpleGuideController::HideGuide();
}

// Only one thing is resumed, in this order: steps still to be walked, then a defeat, then the
// sleep trap's message.
Routine TalentPlanGame::ResumeTurn() {
    if (GameMaster().canMoveAmount > 0) return ResumeThrow();
    if (StopSequence::IsDefeated()) return StopSequence::DoDefeat(GameMaster().Player);
    return StopSequence::CheckShowSleepTrapMessage(GameMaster().Player);
}

Routine TalentPlanGame::ResumeThrow() {
    const int steps = GameMaster().canMoveAmount;
    Log::Info("Last Remain moveAmount ={}", steps);
    co_await MoveHints().SearchInTurn(steps);
    // The steps that were left stand for the throw. If 3 remained, the last throw is now 3,
    // whatever the die had shown.
    GameMaster().lastThrowDiceNumber = steps;
    InitDiceMode();
    // The promise is kept and awaited only below, because the modal has to be moved while it is
    // open; awaiting it here would come back after it has closed. Index 0 puts it first among its
    // siblings.
    const auto gone = Browser::ShowModalUntilGone("ThrowDiceModal?SkipThrowDice=True");
    if (ThrowDiceModal::Instance) ThrowDiceModal::Instance->GetObject().SetSiblingIndex(0);
    co_await gone;
}

// ---- from turn to turn

void TalentPlanGame::UpdateTurnInfo() {
    LockInputAndHideCanvasGroup(operationsCanvasGroup);
    SGPC->lastSelect = DiceButton;
    DayFadeIn();
    DayUpdateMode();
    Calendar->ShowNewDay();
    if (!Trainee().InclinationSkill.isActiveInclination) resetInclinationEffect();
}

void TalentPlanGame::UpdateTurnText() { Calendar->UpdateTurnText(); }

Routine TalentPlanGame::DoTurnStart() {
    const Acting starting(Act::onStartChecking);
    co_await StopSequence::WithdrawFromBoss(GameMaster().Player);  // where a stop was broken off
    // The flag is cleared before the event begins, so an event that breaks off is not given a
    // second time on the next pass.
    if (std::exchange(Trainee().InclinationSkill.isGiftDue, false)) {
        characterInfo->ShowInclination();
        co_await InclinationEvent(Trainee().CharacterInfo.InclinationType);
        co_await Seconds(0.5f);  // whoever wanted to confirm the notice has not chosen a command
    }
    co_await CheckCardbackpack();
}

void TalentPlanGame::OfferCommands() {
    SGPC->UnlockGamePadInput(0.15f);
    AllFadeIn();
    // This has to be last. It makes the group interactable, which OfferEvenings takes as the sign
    // that the offer is made. If an earlier step throws, the group is still locked, and the loop
    // comes round for another try.
    ResetOperationsUi();
}

void TalentPlanGame::ShowWhatHasChanged() {
    ShowGuide();
    // The counterpart of CheckShopShortCutNeedClose in Command: an offer that a command pushed
    // aside is made again.
    Shortcut->CheckShopShortCutNeedReset();
}

void TalentPlanGame::resetInclinationEffect() {
    characterInfo->HideInclination();
    // For the other types, hiding the sign is enough. For Sports a value on the master has to go
    // back to 1 as well.
    if (Trainee().CharacterInfo.InclinationType == InclinationType::Sports) GameMaster().DebugDicepower = 1;
}

void TalentPlanGame::UpdateMoveAmount(int currentMoveAmount, bool skipZeroCheck) {
    const auto die = ThrowDiceModal::Instance;
    // A pawn can also be moved while the die's modal is not open; then there is no display to
    // update and nothing to close.
    if (!die) return;
    die->UpdateMoveAmount(currentMoveAmount);
    if (currentMoveAmount == 0 && !skipZeroCheck) die->DoClose();
}

// ---- a rest

void TalentPlanGame::DoSleepAction() { StartRoutine(ShowSleepResult()); }

Routine TalentPlanGame::ShowSleepResult() {
    const Acting resting(Act::onSleepAction);
    const auto pawn = GameMaster().Player;
    // Kept to find out below whether a happening has spent the turn. With 12 left here and 11
    // after a battle elsewhere, the values differ and the rest ends there, so the evening is not
    // paid for twice and no card is given.
    const int evening = GameMaster().RemainTurn();
    // With false the pad is not touched: a rest that came through Command has locked it already,
    // and a timed unlock would open it in the middle of the rest.
    CameraBackToCharacter(false);
    co_await StopSequence::PlayTurnEvent(pawn);
    Trainee().ResetCurrentHp();  // a happening may carry the pawn off, into a battle
    // A pawn put to sleep by a trap meets no happening. The flag is cleared only further down,
    // once the evening has been spent.
    if (!pawn->isSleepByTrap) co_await StopSequence::PlayHappenEvent(pawn);
    const bool wasCarriedOff = GameMaster().RemainTurn() != evening;
    if (wasCarriedOff) co_return;  // the stop over there has spent the evening

    AudioSystem::PlaySe("J7_SE_156");
    // Restored a second time, since the happening may have cost some of it.
    Trainee().ResetCurrentHp();
    const auto card = Trainee().CardBag.AddCard(QavIkuseiEnums::Card::IKUSEI_CARD_Susumu_0);
    Trainee().MirelRecorder.AddMirelRecode(MirelType::NoRest, 1);
    // The turn is spent before UpdateTurnInfo shows it. From here on RemainTurn no longer equals
    // evening, so the comparison above could not be moved below this line.
    GameMaster().CostGameTurn();
    pawn->isSleepByTrap = false;
    UpdateTurnInfo();
    pawn->AnimationManager->DoHappy();
    // Waits until other dialogs are closed, so that the notice does not open on top of them.
    co_await DialogsAreGone();
    co_await Notice(RestMessage(*card),
                    {.yesNoWindowType = YesNoWindowType::Rectangle, .UesSizeMockup = YesNoSzieType::X800_Y360});
    // The happy pose lasts exactly as long as the notice is open.
    pawn->AnimationManager->DoIdle();

    co_await BoardNotices::ShowFishRotMessage();
    // The rest has just added a card, so the bag is checked here, after the notice that names the
    // card has been read.
    co_await CheckCardbackpack();
    co_await DialogsAreGone();
    // The other people walk last, when no dialog hides the board.
    co_await People::DoMoveNpcAnimation();
}

// ---- what others ask of the page

void TalentPlanGame::ShowShopShorCut(const std::string& island) { Shortcut->ShowShopShorCut(island); }

void TalentPlanGame::CloseShopShortCut() { Shortcut->CloseShopShortCut(); }
