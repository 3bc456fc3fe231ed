// How the tower's screens show equipment and materials.
#pragma once

#include <map>

#include "core/util/singleton.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/battle/party/row_list.h"

std::string ItemNameOf(const std::string& languageKey);

// By the key of the thing's name.
class BagPictures : public TovixSingleton<BagPictures> {
public:
    std::map<std::string, std::shared_ptr<Sprite>> Pictures;
    std::shared_ptr<Sprite> Otherwise;

    static std::shared_ptr<Sprite> Of(const std::string& key);
};

// A piece of equipment, a recipe or a material in a list.
class QavBattleItemInfo : public ListRow {
public:
    Ref<Image> Icon;
    Ref<Text> EquipmentName;
    Ref<Text> CountMessage;
    Ref<Object> EquipmentIcon;  // the mark of what is worn, or at hand

    void Show(const std::string& key, std::string name, bool isMarked, std::string count = "");
};

// The picked one, large and with its description.
class ItemDetails : public Component {
public:
    Ref<Image> Picture;
    Ref<Text> ItemName, Description;

    void Show(const std::string& languageKey);
    void Clear(bool hasChoice);  // asks for a pick when the list has something
};
