// Arguments that name something of the game. One that names nothing ends the command.
#pragma once

#include "debug/menu/script_command.h"
#include "engine/objects/object.h"
#include "game/training/items/ikusei_card_data_manager.h"

class Masu;

Ref<Masu> ReadSquare(Arguments& words);  // of the map that is shown
QavIkuseiEnums::Card ReadCard(Arguments& words);
int ReadPresent(Arguments& words);
int ReadCharacter(Arguments& words);
int ReadLevel(Arguments& words);  // of a character
int ReadFloor(Arguments& words);

void NeedTemplate(const std::string& address);  // as that of a modal, perhaps with parameters
