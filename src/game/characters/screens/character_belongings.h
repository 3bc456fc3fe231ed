// What a character has learned and carries, each thing in a slot that tells more about it when it is chosen.
#pragma once

#include <optional>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/training/items/ikusei_equipment_list.h"

class CharacterIkuseiData;

struct ItemInfo {
    std::shared_ptr<Sprite> Icon;
    std::string Name, Description;
};

class StatusSlot : public Component {
public:
    Ref<Image> Icon;
    Ref<Text> Name, Lv;  // small slots have neither
    Ref<Object> Lock;
    Color FilledColor, EmptyColor;  // of the name

    std::string About;                  // a text key, for what always stands here: a stat
    std::shared_ptr<Sprite> AboutIcon;  // and its sign

    std::optional<ItemInfo> Info;  // none while it is empty

    void Show(ItemInfo info, const std::string& level = "");
    void ShowEmpty(const std::string& word = "");
    void ShowLocked();
    void OnBtnSelect();
    void OnStart() override;

private:
    void Write(const std::string& name, const std::string& level);
};

class CharacterBelongings : public Component {
public:
    std::vector<Ref<StatusSlot>> LearnedSkills;
    Ref<StatusSlot> WeaponSlot, ArmSlot, HeadSlot, ShoesSlot, CharmSlot;
    std::vector<Ref<StatusSlot>> AccessorySlots;  // the presents
    std::vector<Ref<StatusSlot>> JinkiSlots;

    std::vector<std::shared_ptr<Sprite>> SkillSprites;  // by kind, from sports on

    void ShowSkills(const CharacterIkuseiData& character) const;
    void ShowEquipment(const CharacterIkuseiData& character) const;

private:
    void ShowPresents(const CharacterIkuseiData& character) const;
    void ShowJinki(const std::vector<IkuseiEquipmentList::Item>& jinki) const;
};
