// Lets developers choose which release of the content the next start takes.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/component.h"

class PoolBehaviour;

class InitializeServerSelector : public Component {
public:
    static inline std::string HostList;  // address of the list: lines "name,tag"

    Ref<PoolBehaviour> ItemPool;  // on the row: an image with a label "Text" below it

    void Init();
    void OnItemClick(Ref<Object> row);
    void OnCloseButtonClick();

    void OnWake() override { OnCloseButtonClick(); }

private:
    struct Item {
        std::string Name, CfsTag;
    };

    Routine Load();
    void Redraw();

    std::vector<Item> hostList;
    std::string currentTag;
};
