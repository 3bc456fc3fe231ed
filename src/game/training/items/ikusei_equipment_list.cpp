/*
 * Turns equipment rows into items that characters wear, works out what they add to the stats, and
 * writes and reads a worn set as JSON. A row becomes a new item through GetSimpleEquipment and
 * Set, and SetEquipment then places it by its type, in one of five slots or among the Jinki. The
 * JSON holds only ids, so loading looks each up again, in the training table for a run and in the
 * player's bag otherwise. In a run and for a battle party, ids that the table does not know go to
 * Foreign, from which CreateSaveData can write them back.
 */
#include "game/training/items/ikusei_equipment_list.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "core/json.h"
#include "core/util/text.h"
#include "engine/services/log.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"

namespace {

// The saved form of an EquipmenetPart, ids only. The -1 of an empty place is also the m_ID of an
// empty SimpleEquipment, so ids are copied without conversion.
struct SaveEquipmenetPack {
    int Weapon = -1, HeadGear = -1, Armor = -1, Shoes = -1, Accessory = -1;
    std::vector<int> Jimki;

    // The order numbers the places 0 to 4, and Foreign uses these numbers as keys between loading
    // and saving. The pointers lead into this pack and are valid only while it lives.
    std::array<int*, 5> Worn() { return {&Weapon, &HeadGear, &Armor, &Shoes, &Accessory}; }  // -1 where nothing is
};

}  // namespace

// The text stands inside the parties' entry, so no name here may hold "_", "|" or ";".
DESCRIBE(SaveEquipmenetPack) {
    c.Field("Weapon", &SaveEquipmenetPack::Weapon);
    c.Field("HeadGear", &SaveEquipmenetPack::HeadGear);
    c.Field("Armor", &SaveEquipmenetPack::Armor);
    c.Field("Shoes", &SaveEquipmenetPack::Shoes);
    c.Field("Accessory", &SaveEquipmenetPack::Accessory);
    c.Field("Jimki", &SaveEquipmenetPack::Jimki);
}

namespace IkuseiEquipmentList {

using enum QavIkuseiEnums::EquipmentType;
using Stats = CharacterBaseProperty;

namespace {

// Both stat calculations run over this table, so a stat without a pair here would get nothing from
// equipment, in a run or in battle.
constexpr std::pair<float EquipmentProperty::*, int Stats::*> Bonuses[] = {
    {&EquipmentProperty::m_hp, &Stats::m_hp},   {&EquipmentProperty::m_cp, &Stats::m_cp},
    {&EquipmentProperty::m_str, &Stats::m_str}, {&EquipmentProperty::m_vit, &Stats::m_vit},
    {&EquipmentProperty::m_int, &Stats::m_int}, {&EquipmentProperty::m_end, &Stats::m_end},
    {&EquipmentProperty::m_agi, &Stats::m_agi}, {&EquipmentProperty::m_lck, &Stats::m_lck},
};

// Makes a new item at each call, so two calls with one id give two separate items. An unknown id
// gives null, which the callers must test.
Item NewTrainingItem(int id) {
    if (const EquipmenetList* row = IkuseiEquipmenetDataManager::Instance->GetEquipmenetById(id)) {
        return row->GetSimpleEquipment();
    }
    Log::Warning("There is no equipment {}", id);
    return nullptr;
}

// The first such item of the player's bag that none of these characters wears.
Item ItemFromBag(int id, const CharacterBattleData::Party& wearers) {
    for (const Item& item : BattleRecords().EquipmentBag) {
        // The bag can hold several items with one id. A worn one does not end the search, and the
        // next with that id can still be taken.
        if (item->m_ID == id && !CharacterBattleData::IsEquipmentInParty(wearers, item)) return item;
    }
    return nullptr;
}

}  // namespace

// ---- Bonuses

Stats EquipmentProperty::CaculateIkuseiStatus() const {
    Stats added;
    // The cast cuts towards zero, so a bonus of 2.9 adds 2. The battle calculation rounds down
    // instead, which differs for negative values.
    for (const auto& [bonus, stat] : Bonuses) added.*stat = static_cast<int>(this->*bonus);
    return added;
}

// The bonus is a fraction of the character's own stat. With a bonus of 0.25, a stat of 50, power 5
// and divisor 10 the factor is 1.5, and 0.25 * 50 * 1.5 = 18.75 adds 18. The divisor must not be
// 0, since the result could then not be cast to int.
Stats EquipmentProperty::CaculateBattleStatus(const Stats& property, float power, float divisor) const {
    const float factor = power / divisor + 1;
    Stats added;
    for (const auto& [bonus, stat] : Bonuses) {
        added.*stat = GetBattleAddingValue(this->*bonus * static_cast<float>(property.*stat) * factor);
    }
    return added;
}

// The floor matters below zero: -2.5 becomes -3, where the cast alone would give -2.
int EquipmentProperty::GetBattleAddingValue(float value) { return static_cast<int>(std::floor(value)); }

float EquipmentProperty::GetHighestEquipmentValue() const {
    return std::max({0.f, m_hp, m_cp, m_str, m_vit, m_int, m_end, m_agi, m_lck});
}

int EquipmentProperty::GetEquipmentPropertySum() const {
    // The fractions are added before the cut, so two bonuses of 0.5 count as 1 and not as 0.
    return static_cast<int>(m_str + m_vit + m_int + m_end + m_agi + m_lck);
}

float EquipmentProperty::GetEquipmentValue() const {
    return m_hp + m_cp + m_str + m_vit + m_int + m_end + m_agi + m_lck;
}

EquipmentProperty& EquipmentProperty::DoMultiply(float power, float divisor) {
    if (power == 0) return *this;
    const float share = power / divisor;
    for (float* bonus : {&m_str, &m_vit, &m_int, &m_end, &m_agi, &m_lck}) *bonus += std::trunc(*bonus * share);
    return *this;
}

// ---- Items

SimpleEquipment& SimpleEquipment::Set(const EquipmenetList& row) {
    m_ID = row.m_ID;
    m_EquipmentName = row.m_EquipmentName;
    m_Description = row.m_Description;
    property = row.property;
    EquipmentType = row.EquipmentType;
    BattleEffect = row.BattleEffect;
    BattleSe = row.BattleSe;
    Rank = row.Rank;
    languageKey = row.languageKey;
    return *this;
}

// These rows have no rank, so Rank keeps what the item had, which is -1 for a new one.
SimpleEquipment& SimpleEquipment::Set(const BattleEquipmentList& row) {
    m_ID = row.m_ID;
    m_EquipmentName = row.m_EquipmentName;
    m_Description = row.m_Description;
    property = row.property;
    EquipmentType = row.EquipmentType;
    BattleEffect = row.m_BattleEffect;
    BattleSe = row.m_BattleSe;
    languageKey = row.languageKey;
    return *this;
}

Item EquipmenetList::GetSimpleEquipment() const {
    auto item = std::make_shared<SimpleEquipment>(EquipmentType);
    item->Set(*this);
    return item;
}

std::optional<JinkiUnlock> EquipmenetList::Unlock() const {
    // The order must match GrivvelRoles, because one index picks the role and, plus 1, the island.
    constexpr std::string_view grivvels[] = {"pellun_tora", "pellun_hebi", "pellun_tori", "pellun_uma", "pellun_hito"};
    const std::string limit = ToLower(UnlockLimit);
    const auto conditions = Split(limit, "&");
    // For "dungeon_stage_21&PELLUN_TORA" the part behind the "&" is found at index 0, which gives
    // island 1, and the last piece of the front part gives level 21. Lower case comes first
    // because the names are compared exactly.
    const auto index = static_cast<size_t>(std::ranges::find(grivvels, conditions.back()) - grivvels);
    if (index == std::size(grivvels)) return std::nullopt;
    return JinkiUnlock{.grivvel = GrivvelRoles[index],
                       .island = static_cast<int>(index) + 1,
                       .level = ParseNumber<int>(Split(conditions.front(), "_").back()).value_or(0)};
}

void EquipmenetList::ShowData() const {
    Log::Info(
        "|EquipmenetList| ID:{} [Name:{}] [EffectDescription:{}] [EquipmentType:{}] [Price:{}] [UnlockLimit:{}]\n",
        m_ID, m_EquipmentName, m_Description, EnumName(EquipmentType), Price, UnlockLimit);
}

// ---- What a character wears

Item EquipmenetPart::*EquipmenetPart::SlotOf(QavIkuseiEnums::EquipmentType type) {
    // A pointer to the member lets reading, setting and releasing share this one choice. Jinki
    // have no single slot and get null like other types without one, so each caller tests the
    // result.
    switch (type) {
        case Equipment_TYPE_WEAPON: return &EquipmenetPart::Weapon;
        case Equipment_TYPE_HEADGEAR: return &EquipmenetPart::HeadGear;
        case Equipment_TYPE_ARMOR: return &EquipmenetPart::Armor;
        case Equipment_TYPE_SHOES: return &EquipmenetPart::Shoes;
        case Equipment_TYPE_ACCESSORY: return &EquipmenetPart::Accessory;
        default: return nullptr;
    }
}

Item EquipmenetPart::GetEquipment(QavIkuseiEnums::EquipmentType type) const {
    const auto slot = SlotOf(type);
    return slot ? this->*slot : nullptr;
}

bool EquipmenetPart::HavingSameEquipment(const Item& item) const { return std::ranges::count(Slots(), item) > 0; }

void EquipmenetPart::SetEquipment(Item item) {
    // The item must not be null, as its type is read at once. Whatever the slot held before is
    // replaced.
    if (const auto slot = SlotOf(item->EquipmentType)) {
        this->*slot = std::move(item);
        return;
    }
    // Types with neither a slot nor a place among the Jinki are dropped silently. The count
    // compares pointers, so only the very same item is refused, not another one with its id.
    if (item->EquipmentType != Equipment_TYPE_JINKI || std::ranges::count(Jinki, item) > 0) return;
    // The search relies on Jinki being in order of id. A new 5 among 3, 5 and 8 goes between the 5
    // and the 8.
    Jinki.insert(std::ranges::upper_bound(Jinki, item->m_ID, {}, &SimpleEquipment::m_ID), item);
}

void EquipmenetPart::ReleaseEquipment(QavIkuseiEnums::EquipmentType type) {
    // A new empty item takes the place instead of null, because CreateSaveData reads m_ID through
    // every slot without a test.
    if (const auto slot = SlotOf(type)) this->*slot = std::make_shared<SimpleEquipment>(type);
}

void EquipmenetPart::ReleaseAllEquipment() {
    for (const auto type : {Equipment_TYPE_WEAPON, Equipment_TYPE_HEADGEAR, Equipment_TYPE_ARMOR, Equipment_TYPE_SHOES,
                            Equipment_TYPE_ACCESSORY}) {
        ReleaseEquipment(type);
    }
}

std::string EquipmenetPart::CreateSaveData() const {
    SaveEquipmenetPack pack{Weapon->m_ID, HeadGear->m_ID, Armor->m_ID, Shoes->m_ID, Accessory->m_ID, {}};
    for (const Item& item : Jinki) pack.Jimki.push_back(item->m_ID);
    // An unknown id returns to its slot only if nothing has been put on there since. Those from
    // the list go behind the known ones, so 7, 900, 8 with 900 unknown is saved as 7, 8, 900.
    for (const auto& [place, id] : Foreign) {
        if (place >= pack.Worn().size()) {
            pack.Jimki.push_back(id);
        } else if (int& worn = *pack.Worn()[place]; worn == -1) {
            worn = id;
        }
    }
    return ToJson(pack);
}

void EquipmenetPart::LoadData(const std::string& text, bool isIkusei) {
    auto pack = FromJson<SaveEquipmenetPack>(text);
    // Ids left over from an earlier text would otherwise be written into the next save.
    Foreign.clear();
    for (size_t place = 0; place < pack.Worn().size(); ++place) {
        const int id = *pack.Worn()[place];
        // An empty place in the text does not clear the slot, and what it held before stays.
        if (id == -1) continue;
        // Outside a run the empty party means that nobody counts as a wearer, so the first item
        // with the id is taken even if another character has it on. An id that the bag lacks is
        // then skipped and not kept in Foreign.
        if (const Item item = isIkusei ? NewTrainingItem(id) : ItemFromBag(id, {})) {
            SetEquipment(item);
        } else if (isIkusei) {
            Foreign[place] = id;
        }
    }
    // Outside a run the saved special weapons are not read, and Jinki stays as it was.
    if (!isIkusei) return;
    Jinki.clear();
    for (size_t i = 0; i < pack.Jimki.size(); ++i) {
        if (const Item item = NewTrainingItem(pack.Jimki[i])) {
            Jinki.push_back(item);
        } else {
            // The keys go on after the five slots: the second entry of the list gets 6, and by
            // that number CreateSaveData knows that it belongs to the list.
            Foreign[pack.Worn().size() + i] = pack.Jimki[i];  // behind the slots
        }
    }
}

void EquipmenetPart::LoadBattleEquipmentData(const std::string& text, QavIkuseiEnums::PartyIndex party) {
    auto pack = FromJson<SaveEquipmenetPack>(text);
    Foreign.clear();
    for (size_t place = 0; place < pack.Worn().size(); ++place) {
        const int id = *pack.Worn()[place];
        if (id == -1) continue;
        // Passing the party lets two of its characters with the same saved id take two different
        // items of the bag. If the bag has just one, the second goes without.
        if (const Item item = ItemFromBag(id, BattleRecords().PartyAt(party))) {
            SetEquipment(item);
        } else if (!IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentByID(id)) {
            Foreign[place] = id;
        }
    }
}

}  // namespace IkuseiEquipmentList

IkuseiEquipmentList::Item BattleEquipmentList::GetSimpleEquipment() const {
    auto item = std::make_shared<IkuseiEquipmentList::SimpleEquipment>(EquipmentType);
    item->Set(*this);
    return item;
}
