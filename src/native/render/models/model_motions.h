// The states of the big machines, which the story library asks for by their row.
#pragma once

#include <string_view>

// The suits and their two pilots.
constexpr std::string_view brontel_motion_table[] = {
    "0101_wait",
    "0201_search",
    "0301_rush",
    "0401_clash",
    "0501_walk",
    "0601_construction1",
    "0602_construction2",
    "0603_trim",
    "0604_drill",
    "0605_tree",
    "0606_tree_return",
    "0607_container",
    "0608_container_return",
    "0609_roller",
    "0701_jump",
    "0702_jump",
    "0801_halden_wait",
    "1001_halden_talk_normal",
    "1001_halden_talk_normal",
    "1101_halden_talk_genki",
    "1101_halden_talk_genki",
    "1201_halden_talk_akire",
    "1201_halden_talk_akire",
    "1401_vosk_wait",
    "1601_vosk_talk_normal",
    "1601_vosk_talk_normal",
    "1701_vosk_talk_genki",
    "1701_vosk_talk_genki",
    "1801_vosk_talk_akire",
    "1801_vosk_talk_akire",
    "1901_shoot",
    "2001_shoot_up",
    "2101_blow",
    "2201_damage1",
    "2201_damage2",
    "2301_intimidation",
    "2401_power_off",
};

// The robot.
constexpr std::string_view vashki_motion_table[] = {
    "0101_wait",   "0201_move_down", "0303_move_front", "0403_rocket", "0403_rocket",
    "0403_rocket", "0501_wait",      "0601_left",       "0701_right",  "0801_up",
    "0901_down",   "1001_front",     "1101_back",       "1201_damage", "1301_blow",
};
