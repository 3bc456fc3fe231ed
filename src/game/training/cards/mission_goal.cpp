/*
 * Reads the goal of a mission out of the last part of its id: a kind, mostly with a number behind
 * it, gives the map and the square to reach. An id it can't place gives no goal.
 */
#include "game/training/cards/mission_goal.h"

#include <fmt/format.h>

#include "core/util/text.h"
#include "engine/objects/type_name.h"
#include "game/characters/stats/masu_type.h"

std::optional<MissionGoal> GoalOfMission(std::string_view missionId) {
    using enum QavIkuseiEnums::MissonType;
    // "x_boss3" is cut to "boss3", with digits at 4: the kind is "boss", the number 3 and the
    // square BattleBoss_30. Without a trailing number the whole part is the kind and the number is
    // 0, which the numbered kinds refuse.
    const std::string_view value = Split(missionId, "_").back();
    const size_t digits = value.find_last_not_of("0123456789") + 1;
    const auto kind = EnumValue<QavIkuseiEnums::MissonType>(value.substr(0, digits));
    const int number = ParseNumber<int>(value.substr(digits)).value_or(0);
    if (!kind) return std::nullopt;

    // value() has no fallback for an unknown name, so the callers check the number's range first.
    const auto bossSquare = [](int index) { return EnumValue<MasuType>(fmt::format("BattleBoss_{}", index)).value(); };
    switch (*kind) {
        case boss:
        case bugboss:
            if (number < 1 || number > 6) return std::nullopt;
            return MissionGoal{*kind, MapName::MainMap, bossSquare(10 * number)};
        case jinki:
        case hikking:
            if (number < 1 || number > 5) return std::nullopt;
            // The number serves twice here, as the value of the map and as the boss's index: 2
            // means map 2 and BattleBoss_2.
            return MissionGoal{*kind, static_cast<MapName>(number), bossSquare(number)};
        case sunahama: return MissionGoal{*kind, MapName::MainMap, MasuType::Start_1};
        case iseki: return MissionGoal{*kind};
        case tavenrokBattle: break;
    }
    return std::nullopt;
}
