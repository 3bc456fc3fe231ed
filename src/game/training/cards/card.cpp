#include "game/training/cards/card.h"

#include <fmt/format.h>

#include "core/util/text.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/shop_short_cut.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/cards/card_class_registry.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"

CardBehaviorBase::CardBehaviorBase(CardId card, std::string description)
    : cardType(card),
      descript(description.size() < 2 ? fmt::format("#Card Type : {} Card", EnumName(card)) : std::move(description)) {}

void CardBehaviorBase::descriptSelf() const { Log::Info("{}", descript); }

void Card::SetInit(CardId card) {
    if (isInit) return Log::Info("Init was Done");
    ReplaceMasuType(card);
}

void Card::ReplaceMasuType(CardId card) {
    cardType = card;
    init(CardClassRegistry::CreateBehavior(card));
    if (!CardBehavior) Log::Warning(" Masu Type Init Failed ! Fall type =>{}", EnumName(card));
}

// Mostly it is spent for the player, in the midst of a stop or a battle. Only the bag has taken the commands away.
Routine Card::CardAction() {
    const bool isPlayedByHand = Browser::ExistModal("CardItemBackpackModal");
    co_await NextFrame();
    if (isPlayedByHand) co_await GiveBackControl();
}

int Card::Parameter() const { return ParseNumber<int>(Split(EnumName(cardType), "_").back()).value_or(0); }

void Card::HideOperations() { TalentPlanGame::Instance->HideOperations(); }

Routine Card::UntilScreenIsClear() {
    while (Browser::AnyModal()) co_await NextFrame();
}

Routine Card::GiveBackControl() {
    co_await UntilScreenIsClear();
    TalentPlanGame& page = *TalentPlanGame::Instance;
    page.showCanvasGroup(page.operationsCanvasGroup);
    page.SGPC->UnlockGamePadInput(0.15f);
    page.AllFadeIn();
    page.ShowGuide();
    page.Shortcut->CheckShopShortCutNeedReset(true);
}

Routine Card::ComeToNothing() {
    co_await BoardNotices::ShowNothingHappenMessage();
    if (ThePawn().onMasuEvent)
        co_return ThePawn().DoStop();  // a happening has played it, and left the turn's end to it
    GameMaster().OnCameraMoveMode();
    co_await GiveBackControl();
}
