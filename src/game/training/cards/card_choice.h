// Which cards of the bag the player may pick.
#pragma once

#include "game/training/items/ikusei_card_list.h"

bool CanPlay(const IkuseiCardList::SimpleCard& card);
// When none of the bag's cards is of a type that can be thrown away, any may go: the player must get out.
bool CanThrowAway(const IkuseiCardList::SimpleCard& card, const std::vector<IkuseiCardList::HeldCard>& bag);
