// Which classes a card has. The third word of its name decides: IKUSEI_CARD_Susumu_3 is carried out by a SusumuCard.
#pragma once

#include "engine/objects/routine.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class Card;
class CardBehaviorBase;

namespace CardClassRegistry {

// Ready for its action. A card without a class gets one that does nothing, and a warning.
std::shared_ptr<Card> Create(QavIkuseiEnums::Card card);
std::unique_ptr<CardBehaviorBase> CreateBehavior(QavIkuseiEnums::Card card);  // none for such a card

Routine Play(QavIkuseiEnums::Card card);

}  // namespace CardClassRegistry
