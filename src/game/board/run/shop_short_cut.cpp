/*
 * Offers a look at a shop's wares while the shop is in the camera's sight, and takes the offer
 * back. ShowShopShorCut notes the island and binds the pad's left button, on the die's catcher if
 * its modal is open and otherwise on the page's; a tap comes in through OnCheckShopBtnClick. Each
 * way ends in ShowWares, which builds the modal's address from the noted island.
 */
#include "game/board/run/shop_short_cut.h"

#include "engine/draw/camera.h"
#include "engine/draw/canvas_group.h"
#include "game/board/cameras/off_screen_arrow_marker.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/board/squares/shop_masu_trigger.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(ShopShortCut) {
    c.Base<Component>();
    c.Field("ShopShortCutGuide", &ShopShortCut::ShopShortCutGuide);
    c.Operation("OnCheckShopBtnClick", &ShopShortCut::OnCheckShopBtnClick);
}

static constexpr float SightLength = 300, Reselect = 0.15f;

void ShopShortCut::ShowShopShorCut(const std::string& island) {
    const Object& camera = QAVGameMaster::Instance->mainCamera->GetObject();
    // An offer that already stands is not replaced: islandShopId keeps its island until
    // CloseShopShortCut has run.
    if (ShopShortCutGuide->ActiveSelf() || !ShopMasuTrigger::SeenBy(camera, SightLength)) return;
    islandShopId = island;
    Log::Info("ショップ確認UI表示");
    ShopShortCutGuide->SetActive(true);
    // The plate must stay in sight while the panels around it are faded out for the die.
    ShopShortCutGuide->Get<CanvasGroup>()->IgnoreParentGroups = true;
    if (const auto die = ThrowDiceModal::Instance) {
        die->SGPC->Left_ButtonDownAction = {this, [this, pad = die->SGPC] { StartRoutine(LookFromDie(pad)); }};
    } else {
        TalentPlanGame::Instance->SGPC->Left_ButtonDownAction = {this, [this] { StartRoutine(LookFromPage()); }};
    }
}

void ShopShortCut::CloseShopShortCut() {
    if (!ShopShortCutGuide->IsActive()) return;
    // Both catchers are cleared, because the die's modal may have opened or closed since the offer
    // was made.
    if (ThrowDiceModal::Instance) ThrowDiceModal::Instance->SGPC->Left_ButtonDownAction = {};
    TalentPlanGame::Instance->SGPC->Left_ButtonDownAction = {};
    Log::Info("ショップ確認UI消す");
    ShopShortCutGuide->SetActive(false);
    ShopShortCutGuide->Get<CanvasGroup>()->IgnoreParentGroups = false;
}

Promise<std::any> ShopShortCut::ShowWares() const {
    return Browser::ShowModalUntilGone("IkuseEquipmentShopModal?island=" + islandShopId + "&OnlyView=true");
}

Routine ShopShortCut::LookFromDie(Ref<SimpleGamePadCatcher> diePad) {
    QAVGameMaster::HideCenterMark();
    const PadLock lock(diePad, Reselect);
    co_await ShowWares();
}

Routine ShopShortCut::LookFromPage() {
    const auto marker = OffScreenArrowMarker::Instance;
    // Noted before the wait, so that the steps after it match those before it, even if the act has
    // ended meanwhile.
    const bool choosesSquare = QAVGameMaster::Instance->Is(Act::isOnDokodemoCard);
    if (marker && choosesSquare) marker->StopForceMarkVisable();
    QAVGameMaster::HideCenterMark();
    {
        // The block ends the lock as soon as the wares are closed, before the guide or the marker
        // returns.
        const PadLock lock(TalentPlanGame::Instance->SGPC, Reselect);
        co_await ShowWares();
    }
    if (!choosesSquare) co_return TalentPlanGame::Instance->ShowGuide();
    if (marker) {
        marker->ForceMarkVisable();
        marker->SetMoveCenterMarkEnable(true, false);
    }
    SimpleGuideController::ShowGudieByPageOrModalChange("ThrowDiceModal");
}

void ShopShortCut::OnCheckShopBtnClick(Ref<UIPlayable> shopCheckBtnUiPlayable) {
    const QAVGameMaster& master = *QAVGameMaster::Instance;
    if (!master.IsBetweenTurns() || master.Is(Act::IsShowDialog)) return;
    StartRoutine(LookByTouch(std::move(shopCheckBtnUiPlayable)));
}

Routine ShopShortCut::LookByTouch(Ref<UIPlayable> button) {
    // While this lives, OnCheckShopBtnClick turns further taps away.
    const Acting looking(Act::IsShowDialog);
    button->Play("fl_ok");
    co_await Seconds(0.12f);
    co_await ShowWares();
    button->Play("fl_wait");
}

void ShopShortCut::CheckShopShortCutNeedClose() {
    // Call this once per interruption: a second call would find the plate gone and note that there
    // was no offer.
    needResetShopShortCut_ = ShopShortCutGuide->IsActive();
    CloseShopShortCut();
}

void ShopShortCut::CheckShopShortCutNeedReset() {
    if (needResetShopShortCut_) StartRoutine(OfferAgain());
}

Routine ShopShortCut::OfferAgain() {
    co_await Seconds(0.5f);
    ShowShopShorCut(islandShopId);
    // Cleared even if ShowShopShorCut has refused because the shop is out of sight; the offer is
    // not tried again.
    needResetShopShortCut_ = false;
}
