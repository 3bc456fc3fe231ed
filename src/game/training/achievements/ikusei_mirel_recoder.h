// What one run has done towards the achievements. It is stored with the run.
#pragma once

#include <string>

#include "game/training/achievements/mirel_type.h"

class IkuseiMirelRecoder {
public:
    void AddMirelRecode(int type, int value);        // counts, or notes that something has happened after all
    void AddGetTypeMirelRecode(int type, int id);    // collects
    void CheckIkuseiMirel(bool checkEndGame) const;  // brings the counters up to this run; twice does no harm
    std::vector<int> Collected(int type) const;

    std::string CreateSaveData() const;
    void LoadSaveData(const std::string& text);  // a DataError, and no change, for a damaged text

private:
    ByMirelType<int> progressTypeMirel{
        {MirelType::BattlesWon, 0},    {MirelType::EquipmentBought, 0}, {MirelType::CoinsEarned, 0},
        {MirelType::LevelSquares, 0},  {MirelType::AbilitySquares, 0},  {MirelType::EventSquares, 0},
        {MirelType::FriendSquares, 0},
    };
    ByMirelType<bool> noneDoTypeMirel{
        {MirelType::NoCard, true},
        {MirelType::NoEquipment, true},
        {MirelType::NoDamage, true},
        {MirelType::NoRest, true},
    };
    ByMirelType<std::vector<int>> getItemTypeMirel{
        {MirelType::CardsUsed, {}},
        {MirelType::EquipmentFound, {}},
        {MirelType::SpecialWeapons, {}},
        {MirelType::Grivvels, {}},
    };
};
