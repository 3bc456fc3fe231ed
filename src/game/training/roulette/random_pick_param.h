// What a roulette is asked for.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/characters/stats/qav_ikusei_enums.h"

class Sprite;

struct PickData {
    std::string Text;
    std::shared_ptr<::Sprite> Sprite;
};

struct RandomPickParam {
    int WantPickAmount = 1;
    bool WantRandomPick = false;  // the entries are laid out in a random order
    QavIkuseiEnums::RandomPickerMode Mode = QavIkuseiEnums::RandomPickerMode::Card;
    std::vector<PickData> PickDatas;            // the cards' roulette has room for twelve, the chest's for six
    std::vector<std::string> SpecifiedResults;  // texts that win wherever the light stops
};
