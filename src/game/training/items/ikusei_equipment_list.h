// Equipment: the rows of its sheet, the items, and the set that a character wears. In a run an item adds whole numbers
// to the stats; in the battles of the menu it adds fractions of them.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "game/characters/stats/character_base_property.h"
#include "game/characters/stats/qav_ikusei_enums.h"

struct BattleEquipmentList;

namespace IkuseiEquipmentList {

struct EquipmentProperty {
    float m_hp = 0, m_cp = 0;
    float m_str = 0, m_vit = 0, m_int = 0, m_end = 0, m_agi = 0, m_lck = 0;

    CharacterBaseProperty CaculateIkuseiStatus() const;
    // What it adds to the stats of a character without equipment, raised by power / divisor.
    CharacterBaseProperty CaculateBattleStatus(const CharacterBaseProperty& property, float power, float divisor) const;
    static int GetBattleAddingValue(float value);  // rounded down

    float GetHighestEquipmentValue() const;  // at least 0
    int GetEquipmentPropertySum() const;     // without HP and CP

    // Nothing calls these two.
    float GetEquipmentValue() const;
    EquipmentProperty& DoMultiply(float power, float divisor);
};

struct EquipmenetList;

// An item. Two of one row are two items: sets and bags share them by pointer and tell them apart by it.
struct SimpleEquipment {
    explicit SimpleEquipment(QavIkuseiEnums::EquipmentType type) : EquipmentType(type) {}  // what an empty slot holds

    int m_ID = -1;
    std::string m_EquipmentName = "None";
    std::string m_Description = "None";
    EquipmentProperty property;
    QavIkuseiEnums::EquipmentType EquipmentType;
    std::string BattleEffect;
    std::string BattleSe;
    int Rank = -1;
    std::string languageKey;

    bool IsEmpty() const { return m_ID == -1; }
    SimpleEquipment& Set(const EquipmenetList& row);
    SimpleEquipment& Set(const BattleEquipmentList& row);
};
using Item = std::shared_ptr<SimpleEquipment>;

// A special weapon comes into the shops once its Grivvel has been beaten and a battle level has been reached.
struct JinkiUnlock {
    QavIkuseiEnums::EnemyRole grivvel{};
    int island = 0;
    int level = 0;
};

// A row of the training equipment.
struct EquipmenetList {
    int m_ID = 0;  // its position in the table
    std::string m_EquipmentName;
    std::string m_Description;
    EquipmentProperty property;
    QavIkuseiEnums::EquipmentType EquipmentType{};
    std::vector<QavIkuseiEnums::SellCardLocation> SellCardLocations;
    int Rank = 0;  // among its type, from 1
    int Price = 0;
    std::string BattleEffect;
    std::string BattleSe;
    std::string UnlockLimit;  // of a special weapon: "dungeon_stage_21&PELLUN_TORA"
    std::string languageKey;  // of the name in the group IkuseiEquip; with "info_" before it, of the description

    Item GetSimpleEquipment() const;
    std::optional<JinkiUnlock> Unlock() const;  // none for ordinary wares
    void ShowData() const;
};

// What one character wears. No slot is ever none: an empty one holds an empty item.
class EquipmenetPart {
public:
    EquipmenetPart() { ReleaseAllEquipment(); }

    Item Weapon, HeadGear, Armor, Shoes, Accessory;
    std::vector<Item> Jinki;        // the special weapons, by id
    std::map<size_t, int> Foreign;  // ids that only another version knows, by slot, kept for it

    std::vector<Item> Slots() const { return {Weapon, HeadGear, Armor, Shoes, Accessory}; }
    Item GetEquipment(QavIkuseiEnums::EquipmentType type) const;  // none for a type without a slot
    bool HavingSameEquipment(const Item& item) const;             // this very item, in a slot

    void SetEquipment(Item item);
    void ReleaseEquipment(QavIkuseiEnums::EquipmentType type);
    void ReleaseAllEquipment();  // keeps the special weapons

    std::string CreateSaveData() const;
    // In a run the items are made from the table; outside they are taken from the player's bag.
    void LoadData(const std::string& text, bool isIkusei);
    // From the bag, those that nobody in the party wears yet.
    void LoadBattleEquipmentData(const std::string& text, QavIkuseiEnums::PartyIndex party);

private:
    static Item EquipmenetPart::*SlotOf(QavIkuseiEnums::EquipmentType type);
};

}  // namespace IkuseiEquipmentList

// A row of the equipment that is crafted for the battles of the menu.
struct BattleEquipmentList {
    int m_ID = 0;
    std::string m_EquipmentName;
    QavIkuseiEnums::EquipmentType EquipmentType{};
    IkuseiEquipmentList::EquipmentProperty property;
    std::string m_Description;
    std::vector<std::pair<int, int>> createElementList;  // material and count
    int openLevel = 0;                                   // the battle level from which it can be crafted
    std::string m_BattleEffect;
    std::string languageKey;  // in the groups BattleItemName and BattleItemInfo
    std::string m_BattleSe;

    IkuseiEquipmentList::Item GetSimpleEquipment() const;
};
