// An odd chest, from the roulette to whatever comes of it. Its parameter is a `std::vector<std::string>`, the names of
// what it may hold.
#pragma once

#include "game/training/chests/treasure_chest_data.h"
#include "ui/pages/page.h"

class Image;

class RandomTreasureChestModal : public Modal {
public:
    Ref<Object> Find;  // the open chest above the announcement
    Ref<Image> FindIcon;

    void OnActivateWidget(ModalOptionPtr option) override;

private:
    using Content = TreasureChestData::TreasureChestList;

    Routine DoRandom(std::vector<std::string> names);
    Routine Announce(Content content);
};
