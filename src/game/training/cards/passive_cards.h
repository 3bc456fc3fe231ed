// Cards that do nothing when they are played. Whoever has an occasion for one looks into the bag and spends it.
#pragma once

#include "game/training/cards/card.h"

class LumenCard : public Card {};          // wards off a trap, the thief, a failed operation or a failed forging
class SeikouCard : public Card {};         // makes a happening succeed
class FuukatsuCard : public Card {};       // revives a fallen party
class ShinsennaSakeCard : public Card {};  // the fresh fish, which rots in the bag
class KusaatanaSakeCard : public Card {};  // the rotten one
class OkanemochiCard : public Card {};     // only to be sold
class MaasukuCard : public Card {};        // likewise
