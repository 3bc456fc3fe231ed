// An odd chest, from the roulette to whatever comes of it.
#pragma once

#include "game/training/items/treasure_chest_data.h"
#include "ui/pages/page.h"

class Image;

Promise<> OpenOddChest(std::vector<std::string> mayHold);  // by the names of the sheet

class RandomTreasureChestModal : public Modal {
public:
    Ref<Object> Find;  // the open chest above the announcement
    Ref<Image> FindIcon;

    void OnActivateWidget(ModalOptionPtr option) override;

private:
    using Content = TreasureChestData::TreasureChestList;

    Routine OpenAndClose(std::vector<std::string> names);
    Routine DoRandom(std::vector<std::string> names);
    Routine Announce(Content content);
};
