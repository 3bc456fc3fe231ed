// Who wins the duel against the keeper takes one ware for nothing. Who loses is back at the harbour.

#include "audio/audio_system.h"
#include "engine/draw/text.h"
#include "game/board/moving/board_squares.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/shop/dice_duel.h"
#include "game/training/shop/ikuse_equipment_info.h"
#include "game/training/shop/ikuse_equipment_shop_modal.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

namespace {

// In seconds; waited once after the threat and once after the outcome.
constexpr float TimeForAThreat = 2;

}  // namespace

void IkuseEquipmentShopModal::OnDoAttackBtnClick() {
    if (onlyView) return AudioSystem::J7_ErrorSe();
    // One button serves both steps: the first press asks, the second throws. In Robbing neither
    // test holds, and a press does nothing.
    if (FocusLayer == Layer::Normal) return Begin(OnAttackBtnClick());
    if (FocusLayer == Layer::AskRob) Begin(FightForWares());
}

Routine IkuseEquipmentShopModal::FightForWares() {
    co_await StartRoutine(DoAttackEvent());
    // A win has set isRobbing, or gone back to Normal if there was nothing to take; a loss has set
    // isLeaving. Robbing with neither flag means that the duel stopped halfway, and the page would
    // be stuck in a layer without Cancel.
    const bool wasBrokenOff = FocusLayer == Layer::Robbing && !isRobbing && !isLeaving;
    if (wasBrokenOff) co_await DoClose();  // by an error
}

Routine IkuseEquipmentShopModal::OnAttackBtnClick() {
    UnPick();
    AudioSystem::Common_MenuOpenSe();
    SetShortCutButtonAction(Layer::AskRob);
    SetTavenrokText(ShopEvent::ClickAttack);
    Keeper->ShopOwnerDialogUiPlayable->Play("fl_attacked");
    SGPC->lastSelect = AttackBtn;
    co_await Seconds(0.45f);
}

void IkuseEquipmentShopModal::OnAttackCancelBtnClick() {
    if (IsBusy()) return;
    Keeper->ShopOwnerDialogUiPlayable->Play("fl_wait");
    AudioSystem::Common_CancelSe();
    SetShortCutButtonAction(Layer::Normal);
    SetTavenrokText(ShopEvent::AttackCancel);
    // As after the greeting, this keeps the pick made by FocusList from replacing the line just
    // spoken.
    SetSkipTavenrokBuyMsgIfNeed();
    SGPC->ClearSelectButton();
    FocusList();
    ShowHints();
}

Routine IkuseEquipmentShopModal::DoAttackEvent() {
    Log::Info(" on attack btn click");
    AudioSystem::Common_DecideSe();
    SimpleGuideController::HideGuide();
    SetTavenrokText(ShopEvent::DoAttack);
    co_await Seconds(TimeForAThreat);

    SetShortCutButtonAction(Layer::Robbing);
    for (const auto& part : {Keeper->ShopOwnerDialogUiPlayable, Counter, Shelf}) part->Play("fl_out");
    co_await AttackUI->Play(Keeper->TavenrokName->Content);

    const bool won = AttackUI->IsWon();
    Keeper->ShopOwnerDialogUiPlayable->Play("fl_in_no_btn");
    // isRobbing is still false here, and has to be, or SetTavenrokText would stay silent.
    // ShowRobUI sets it afterwards.
    SetTavenrokText(won ? ShopEvent::AttackSuccess : ShopEvent::AttackFail);
    AudioSystem::PlaySe(won ? "QAV_SE_030" : "QAV_SE_088");
    co_await Seconds(TimeForAThreat);
    co_await (won ? ShowRobUI() : ThrowOut());
}

// ---- won

Routine IkuseEquipmentShopModal::ShowRobUI() {
    AttackUI->PutAway();
    for (const auto& part : {Counter, Shelf}) part->Play("fl_in");
    // Set before ShowTab, which reads it to hide the tab buttons, change the caption and keep the
    // prices in their normal colour.
    isRobbing = true;
    ShowTab(ShopState::Buy);
    if (entries.empty()) {
        co_await Notice(Phrase("shop_nothing_to_rob"), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
        // Back in Normal with an empty list, so the FocusList below goes to the duel's button.
        EndRobbery();
    }
    FocusList();
}

void IkuseEquipmentShopModal::RobItem() {
    if (isRobbing && PickedObj) Begin(AskToRob());
}

// A card is taken also when the bag is full: the square sees to that afterwards.
Routine IkuseEquipmentShopModal::AskToRob() {
    AudioSystem::Common_WindowOpenSe();
    // After a no, isRobbing stays set, so another ware can be chosen.
    if (co_await Question(SetShopDialogueOption("msg_shop_rob2")) != true) co_return;
    // The ware is taken before EndRobbery, whose ShowTab drops the pick.
    BuyItem(0);
    EndRobbery();
    FinishTrade();
}

void IkuseEquipmentShopModal::EndRobbery() {
    // Cleared before ShowTab, which then brings back the other tab's button and marks dear prices
    // again.
    isRobbing = false;
    Keeper->FallSilent();
    SetShortCutButtonAction(Layer::Normal);
    ShowTab(ShopState::Buy);
}

// ---- lost

Routine IkuseEquipmentShopModal::ThrowOut() {
    const auto page = TalentPlanGame::Instance;
    page->AllFadeOut();  // the message stands where the character's box does
    // Sets isLeaving, so that FightForWares does not take this end for a broken-off duel and
    // OnFree closes the page.
    PlayClose();
    co_await Browser::ShowModalUntilGone("InGameMessageModal?Message=" +
                                         EscapeForAddress(Phrase("msg_dise_battle_lose")));
    page->StatusFadeIn();
    page->DayFadeIn();
    AudioSystem::SwitchBgm("QAV_BGM_000", true);
    // On a board without a Start_1 square, no teleport follows.
    if (const auto harbour = FirstSquareOf(MasuType::Start_1)) {
        co_await QAVGameMaster::Instance->ProcessTeleportationCard(harbour, false, false);
    }
}
