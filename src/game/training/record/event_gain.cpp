/*
 * Previews what an event or a meeting does to a character, and applies an event's gain. The
 * previews start from the stats without equipment and store nothing in the character or the coins.
 * ApplyGain makes the change real by logging the event, from which later stat totals are summed.
 * StatusAfterGain may cut the gain it is given, so it has to run before ApplyGain for the cut to
 * count.
 */
#include "game/training/record/event_gain.h"

#include <algorithm>

#include "game/training/record/character_ikusei_data.h"
#include "save/qav_coin_manager.h"

StatusChangeData CurrentStatus(const CharacterIkuseiData& character) {
    StatusChangeData status;
    status.NewProperty = character.GetFullPropertyWithoutEquipment();
    status.NewFragmentInfo = {QAVCoinManager::GetDataByEnum(FragmentType::Red),
                              QAVCoinManager::GetDataByEnum(FragmentType::Blue),
                              QAVCoinManager::GetDataByEnum(FragmentType::Green)};
    return status;
}

StatusChangeData StatusAfterGain(const CharacterIkuseiData& character, EventPropertyData& gain) {
    // Stands in for the character's own limit, so that stats above it are not lost too early. With
    // a sum of 130 and a limit of 100, a loss of 20 leaves 110 and thus still 100, not 80.
    constexpr int highestLimit = 999;
    CharacterBaseProperty stats = character.GetFullPropertyWithoutEquipment(highestLimit);
    stats.AddEventProperty(gain.Property, true);
    stats.CheckIsAllPropertyIsOver(1);

    StatusChangeData status = CurrentStatus(character);
    status.NewProperty.Set(stats, true);
    status.NewProperty.CheckLimit(character.CharacterWakuwakuEffect.MaxProperty);
    status.NewFragmentInfo.Red += gain.FragmentRed;
    status.NewFragmentInfo.Blue += gain.FragmentBlue;
    status.NewFragmentInfo.Green += gain.FragmentGreen;
    return status;
}

CharacterBaseProperty StatsAfterMeeting(const CharacterIkuseiData& character, const CharacterBaseProperty& growth) {
    CharacterBaseProperty stats = character.GetFullPropertyWithoutEquipment();
    return stats.Add(growth, false).CheckLimit(character.CharacterWakuwakuEffect.MaxProperty);
}

// A loss leaves at least 1 HP: 30 HP and a change of -50 give 1.
void ApplyGain(CharacterIkuseiData& character, const EventPropertyData& gain) {
    // Below 0 the current HP would mean "full", and at 0 the apprentice is beaten.
    if (character.CurrentHp > 0) character.CurrentHp = std::max(character.CurrentHp + gain.Property.eHp, 1);
    // The base stats stay untouched; GetEventLogProperty adds this entry to each later total.
    character.EventLog.AddEvent(gain.Property);
    QAVCoinManager::AddDataByEnum(FragmentType::Red, gain.FragmentRed);
    QAVCoinManager::AddDataByEnum(FragmentType::Blue, gain.FragmentBlue);
    QAVCoinManager::AddDataByEnum(FragmentType::Green, gain.FragmentGreen);
}
