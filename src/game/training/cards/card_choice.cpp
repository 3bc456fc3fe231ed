/*
 * Judges a card by its type; playing depends on nothing else, while throwing away also depends on
 * the rest of the bag.
 */
#include "game/training/cards/card_choice.h"

#include <algorithm>

using enum QavIkuseiEnums::CardType;

namespace {

bool MustBeKept(const IkuseiCardList::SimpleCard& card) {
    return card.CardType == IKUSEI_CARD_NONE || card.CardType == IKUSEI_CARD_UNUSEABLE;
}

}  // namespace

bool CanPlay(const IkuseiCardList::SimpleCard& card) {
    return card.CardType == IKUSEI_CARD_USEABLE || card.CardType == IKUSEI_CARD_USEABLE_TIMEEND;
}

bool CanThrowAway(const IkuseiCardList::SimpleCard& card, const std::vector<IkuseiCardList::HeldCard>& bag) {
    // For an empty bag all_of is true, so the card passes.
    return !MustBeKept(card) || std::ranges::all_of(bag, [](const auto& held) { return MustBeKept(*held); });
}
