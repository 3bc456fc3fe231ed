/*
 * Gives the card classes their common ground: SetInit notes the card and fetches its descriptor
 * from CardClassRegistry, and the protected helpers reach the run's page, the open modals and the
 * notices.
 */
#include "game/training/cards/card.h"

#include <fmt/format.h>

#include "core/util/text.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/stats/card_id.h"
#include "game/training/cards/card_class_registry.h"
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
    // A missing descriptor is only logged. The card stays usable, with CardBehavior null.
    if (!CardBehavior) Log::Warning(" Masu Type Init Failed ! Fall type =>{}", EnumName(card));
}

// IKUSEI_CARD_Susumu_3 gives 3; IKUSEI_CARD_Lumen ends in no number and gives 0.
int Card::Parameter() const { return ParseNumber<int>(Split(EnumName(cardType), "_").back()).value_or(0); }

void Card::HideOperations() { TalentPlanGame::Instance->HideOperations(); }

Routine Card::UntilScreenIsClear() {
    while (Browser::AnyModal()) co_await NextFrame();
}

Routine Card::ComeToNothing() { return BoardNotices::ShowNothingHappenMessage(); }
