// How much the squares give, by their kind and the rarity of the trainee's card.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"
#include "game/characters/stats/qav_ikusei_enums.h"

namespace IkuseiMasuList {

struct MasuList {
    int m_ID = 0;
    MasuType masuType{};
    int MinValue = 0, MaxValue = 0;  // levels; the upper bound is left out
    float FragmentMagnification = 0;
    float NormalEventMagnification = 0;
    float FriendEventMagnification = 0;
    // No square asks for these.
    bool AllowFriendReactionMagnification = false;
    int PreportyDownValues = 0, PreportyDownAmount = 0;
    bool AllowSpecialEvent = false;
    int SpecialEventMagnification = 0;

    int RollExperience() const;
    int FragmentPower(bool doubled) const;  // what the die is multiplied by
};

}  // namespace IkuseiMasuList

class MasuListManager : public DataConvertBase<MasuListManager> {
public:
    // An error when the sheet has no such row.
    const IkuseiMasuList::MasuList& GetMasuListDataByMasuType(MasuType type,
                                                              QavIkuseiEnums::CardRarity cardRarity) const;

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    std::map<std::pair<MasuType, QavIkuseiEnums::CardRarity>, IkuseiMasuList::MasuList> MasuListDataDictionary;
};
