// What an event's gain or loss makes of a character.
#pragma once

#include "game/training/events/event_property_data.h"
#include "game/training/record/status_change_data.h"

class CharacterIkuseiData;

StatusChangeData CurrentStatus(const CharacterIkuseiData& character);

// No loss takes a stat below 1; `gain` is cut to what will really be lost.
StatusChangeData StatusAfterGain(const CharacterIkuseiData& character, EventPropertyData& gain);
void ApplyGain(CharacterIkuseiData& character, const EventPropertyData& gain);

CharacterBaseProperty StatsAfterMeeting(const CharacterIkuseiData& character, const CharacterBaseProperty& growth);
