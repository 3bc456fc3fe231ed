// The short notices of the board. Each ends when the player has closed it.
#pragma once

#include "engine/objects/promise.h"
#include "engine/objects/routine.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class Masu;

namespace BoardNotices {

Routine ShowNothingHappenMessage();
Routine ShowFishRotMessage();  // when there is something to tell
Routine ShowAutoUsedCardMessage(QavIkuseiEnums::AutoUsedCardType type);

Promise<> TellInPassing(std::string message);  // it goes by itself, too

std::string LandingText(const Masu& square);  // "You come to …"
Routine ShowLandingMessage(Ref<Masu> square);
Promise<bool> AskToStopOn(const Masu& square);  // of a square that the player has chosen

}  // namespace BoardNotices
