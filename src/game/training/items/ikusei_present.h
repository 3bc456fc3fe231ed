// The presents that a character takes into a run, and what they do there.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/characters/stats/character_base_property.h"
#include "game/training/items/ikusei_card_list.h"

struct IkuseiPresent {
    std::vector<IkuseiCardList::PresentList> PresentList;
    CharacterBaseProperty LevelUpBoostProperty;  // comes with every level
    float ShopDiscount = 1;                      // a factor of the prices
    bool TrapAvoid = false;
    float EventBoost = 0;  // factors of the squares' gains, when above 0
    float FriendBoost = 0;
    CharacterBaseProperty StartProperty;
    float MaxCardAmount = 0;
    float ShowNpcAmount = 0;
    float HappendEvent = 0;  // percent
    bool SurgeryEvent = false;
    std::vector<int> UsedPresents;

    // The ids of the slots; -1 is an empty one.
    void SetUpPresentList(const std::vector<int>& ids);
    void PickPresentData(const std::vector<int>& ids);  // names them without applying them

    static bool HasMethod(std::string_view name);  // whether presents can do that

    std::string CreateSaveData() const;
    void LoadData(const std::string& text);
};
