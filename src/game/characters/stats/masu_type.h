// The kinds of squares. Tables know them by name, saves by number: new ones go before `Unknow`.
#pragma once

#include "game/characters/stats/qav_ikusei_enums.h"

// The kind of a square. The part before "_" chooses its class; the number names an island, a building or a list.
// clang-format off
enum class MasuType : int32_t {
    None,
    Start_1, Start_2, Start_3,
    Entrance_1, Entrance_2, Entrance_3, Entrance_4, Entrance_5,
    Road,
    Level_1, Level_2, Level_3, Level_4, Level_5,
    Ability, AbilityDouble, Event_1, Friend_1,
    BattleZako_1, BattleZako_2, BattleZako_3, BattleZako_4, BattleZako_5, BattleZako_6, BattleZako_7, BattleZako_8,
    BattleZako_9, BattleZako_10,
    BattleKyouteki_1, BattleKyouteki_2, BattleKyouteki_3, BattleKyouteki_4, BattleKyouteki_5, BattleKyouteki_6,
    BattleKyouteki_7, BattleKyouteki_8, BattleKyouteki_9, BattleKyouteki_10,
    BattleBoss_1, BattleBoss_2, BattleBoss_3, BattleBoss_4, BattleBoss_5,
    BattleBoss_10, BattleBoss_20, BattleBoss_30, BattleBoss_40, BattleBoss_50, BattleBoss_60,
    Treasure_1, Treasure_2, Treasure_3, Treasure_4, Treasure_5, Treasure_6, Treasure_7, Treasure_8, Treasure_9,
    Treasure_10, Treasure_11, Treasure_12, Treasure_13, Treasure_14,
    RandomTreasure_1, RandomTreasure_2, RandomTreasure_3, RandomTreasure_4, RandomTreasure_5, RandomTreasure_6,
    RandomTreasure_7, RandomTreasure_8, RandomTreasure_9, RandomTreasure_10, RandomTreasure_11, RandomTreasure_12,
    RandomTreasure_13,
    FreeCard_1, FreeCard_2, FreeCard_3, FreeCard_4, FreeCard_5, FreeCard_6, FreeCard_7, FreeCard_8, FreeCard_9,
    FreeCard_10, FreeCard_11, FreeCard_12, FreeCard_13, FreeCard_14, FreeCard_15, FreeCard_16, FreeCard_17, FreeCard_18,
    CardShop_1,
    EquipmentShop_0, EquipmentShop_1, EquipmentShop_2, EquipmentShop_3, EquipmentShop_4, EquipmentShop_5,
    BattleZako_100, BattleZako_101, BattleZako_102, BattleZako_103, BattleZako_104,
    BattleKyouteki_101, BattleKyouteki_102, BattleKyouteki_103, BattleKyouteki_104, BattleKyouteki_105,
    Unknow,
};
// clang-format on
