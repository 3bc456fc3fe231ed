/*
 * Answers two related questions about the hidden boss from the run's flags and the trainee's
 * record. They use different sources: the door reads the base level and the beaten squares, the
 * mission the full level and the character's own account.
 */
#include "game/training/record/last_door.h"

#include <algorithm>

#include "game/characters/stats/masu_type.h"
#include "game/training/record/character_ikusei_data.h"
#include "game/training/record/run_state.h"

bool IsLastDoorOpen(const CharacterIkuseiData& character, const RunState& run) {
    using enum MasuType;
    constexpr MasuType grivvels[] = {BattleBoss_10, BattleBoss_20, BattleBoss_30, BattleBoss_40, BattleBoss_50};
    // Equality matters: a trainee raised to 100 no longer passes.
    return run.isGotSecretCode && character.Property.BaseProperty.m_Lv == RunState::OrdinaryLevelCap &&
           std::ranges::all_of(grivvels, [&](MasuType kind) { return run.HasCleared(kind); });
}

bool IsLastDoorMissionNamed(const CharacterIkuseiData& character, const RunState& run) {
    return character.GetFullProperty(true).m_Lv >= RunState::OrdinaryLevelCap && run.isGotSecretCode &&
           character.isKillAllGrivvel();
}
