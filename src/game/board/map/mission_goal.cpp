/*
 * Splits a mission id into a kind and a trailing number, and works out from both the map and the
 * square to reach.
 */
#include "game/board/map/mission_goal.h"

#include <fmt/format.h>

#include "core/util/text.h"
#include "engine/objects/type_name.h"
#include "game/characters/stats/masu_type.h"

using QavIkuseiEnums::MissonType;

namespace {

// Gives where the trailing digits begin, 19 for "ikusei_mission_boss2". For digits alone npos + 1
// wraps to 0.
size_t DigitsOf(std::string_view missionId) { return missionId.find_last_not_of("0123456789") + 1; }

}  // namespace

std::optional<MissonType> KindOfMission(std::string_view missionId) {
    return EnumValue<MissonType>(Split(missionId.substr(0, DigitsOf(missionId)), "_").back());
}

std::optional<MissionGoal> GoalOfMission(std::string_view missionId) {
    using enum MissonType;
    const auto kind = KindOfMission(missionId);
    // Without digits the number is 0, which the range checks below turn down.
    const int number = ParseNumber<int>(missionId.substr(DigitsOf(missionId))).value_or(0);
    if (!kind) return std::nullopt;

    // Throws for a name that the enum lacks, so the number is checked before each call.
    const auto bossSquare = [](int index) { return EnumValue<MasuType>(fmt::format("BattleBoss_{}", index)).value(); };
    switch (*kind) {
        case boss:
        case bugboss:
            if (number < 1 || number > 6) return std::nullopt;
            // boss2 leads to BattleBoss_20 on the main map, but jinki2 to BattleBoss_2 on the map
            // with the value 2.
            return MissionGoal{*kind, MapName::MainMap, bossSquare(10 * number)};
        case jinki:
        case hikking:
            if (number < 1 || number > 5) return std::nullopt;
            return MissionGoal{*kind, static_cast<MapName>(number), bossSquare(number)};
        case sunahama: return MissionGoal{*kind, MapName::MainMap, MasuType::Start_1};
        case iseki: return MissionGoal{*kind};
        case tavenrokBattle: break;
    }
    return std::nullopt;
}
