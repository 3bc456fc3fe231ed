// What the menus do with parties, bags and records. Their stored forms are in character_battle_saves.cpp.
#include "game/training/record/character_battle_data.h"

#include <algorithm>

#include "core/util/weighted_draw.h"
#include "engine/services/log.h"
#include "engine/services/random.h"
#include "game/battle/tables/element_data_manager.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/character_ikusei_data.h"
#include "save/qav_coin_manager.h"

using Item = CharacterBattleData::Item;
using Party = CharacterBattleData::Party;

namespace {

// Works on the parties, bags, records and rankings in memory; Save calls then stock the matching
// entries. A material id is routed by kind: a coin id, less FirstCoin, becomes a CoinType for
// QAVCoinManager, and other ids are counted in ElementBag or, failing that, as pieces in
// EquipmentBag found through the material's name key. A piece in the bag may be worn at the same
// time, so spending one also takes it off the party members. Random parties draw on the same
// tables and bag.
CoinType CoinOf(int elementId) { return static_cast<CoinType>(elementId - ElementList::FirstCoin); }

// A material that is a piece of equipment shares its name with it.
std::string NameKeyOf(int elementId) {
    // An id without a row gives an empty key instead of a null dereference.
    const ElementList* element = ElementDataManager::Instance->GetElementByID(elementId);
    return element ? element->name_Key : "";
}

}  // namespace

// ---- Parties

Party& CharacterBattleData::GetParty(PartyIndex index) {
    Party& party = PartyAt(index);
    // Looking a party up here also selects it; PartyAt has no such effect.
    lastSelectPartyIndex = index;
    SaveLastSelectPartyIndex();
    return party;
}

// Steps from the last selected party and turns over at both ends, but not by modulo: from the
// fifth party +1 gives index 5 and so the first, and from the fourth +3 gives 6 and also the
// first.
Party& CharacterBattleData::GetNextParty(int offset) {
    const int index = static_cast<int>(lastSelectPartyIndex) + offset;
    if (index < 0) return GetParty(PartyIndex::PARTY_05);
    if (index >= static_cast<int>(PartyCount)) return GetParty(PartyIndex::PARTY_01);
    return GetParty(static_cast<PartyIndex>(index));
}

// A full party drops the member without telling the caller.
void CharacterBattleData::AddMemberToParty(PartyIndex index, Member member) {
    if (PartyAt(index).size() < PartySize) PartyAt(index).push_back(std::move(member));
}

void CharacterBattleData::RemoveMemberFromParty(PartyIndex index, const Member& member) {
    std::erase(PartyAt(index), Member(member));  // a copy: the caller's may be the party's own
}

void CharacterBattleData::ChangeMemberToParty(PartyIndex index, Member member, size_t slot) {
    if (slot >= PartySize) return;
    Party& party = PartyAt(index);
    // The twin is the same character by id, perhaps as another object. Its equipment must be
    // copied before the assignments below overwrite its place.
    const auto twin = std::ranges::find_if(
        party, [&](const Member& other) { return other->CharacterInfo.m_ID == member->CharacterInfo.m_ID; });
    if (twin != party.end()) member->EquipmentInfo = (*twin)->EquipmentInfo;

    // The place is taken, so its holder moves to where the twin stood: putting B into slot 0 of A,
    // B, C gives B, A, C. Without a twin the holder leaves the party.
    if (slot < party.size()) {
        if (twin != party.end()) *twin = party[slot];
        party[slot] = std::move(member);
    } else if (twin != party.end()) {
        *twin = std::move(member);
    } else {
        // Appended, so the party has no gaps: slot 3 of a party of two is filled as its third
        // member.
        AddMemberToParty(index, std::move(member));
    }
}

void CharacterBattleData::UpdatePartyMemberData() {
    for (const Party& party : PartyCharacterBattleDataDictionary) {
        // The result is ignored, so a member whose save can't be loaded keeps its place.
        for (const Member& member : party) member->DoLoadAll(false);
    }
}

int CharacterBattleData::GetBattleValue(const Party& party) {
    int sum = 0;
    for (const Member& member : party) sum += member->GetBattleValue();
    return sum;
}

// ---- Equipment

void CharacterBattleData::AddEquipment(Item item) {
    EquipmentBag.push_back(std::move(item));
    SaveEquipmentData();
}

bool CharacterBattleData::IsEquipmentInParty(const Party& party, const Item& item) {
    return std::ranges::any_of(party,
                               [&](const Member& member) { return member->EquipmentInfo.HavingSameEquipment(item); });
}

std::vector<Item> CharacterBattleData::GetUnEquipmentedList(std::string_view languageKey) const {
    const auto isWorn = [this](const Item& item) {
        return std::ranges::any_of(PartyCharacterBattleDataDictionary,
                                   [&](const Party& party) { return IsEquipmentInParty(party, item); });
    };
    std::vector<Item> items;
    for (const Item& item : EquipmentBag) {
        if (item->languageKey == languageKey && !isWorn(item)) items.push_back(item);
    }
    return items;
}

void CharacterBattleData::AllCharacterReleaseEquipment(Item item) {
    for (const Party& party : PartyCharacterBattleDataDictionary) {
        for (const Member& member : party) {
            auto& worn = member->EquipmentInfo;
            // ReleaseEquipment is told just the type, so the test before it keeps a different
            // piece of that type on.
            if (worn.HavingSameEquipment(item)) worn.ReleaseEquipment(item->EquipmentType);
        }
    }
}

// ---- Materials

int CharacterBattleData::GetElementCount(int id) const {
    if (ElementList::IsCoin(id)) return QAVCoinManager::GetDataByEnum(CoinOf(id));
    // An entry in this bag hides equipment of the same name; MinusElement looks in the same order.
    if (ElementBag.contains(id)) return ElementBag.at(id);
    const auto* equipment = IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentByLangungeKey(NameKeyOf(id));
    if (!equipment) return 0;
    return static_cast<int>(
        std::ranges::count(EquipmentBag, equipment->m_ID, &IkuseiEquipmentList::SimpleEquipment::m_ID));
}

void CharacterBattleData::AddElement(int id, int count) {
    if (ElementList::IsCoin(id)) {
        QAVCoinManager::AddDataByEnum(CoinOf(id), count);
    } else {
        ElementBag[id] += count;
    }
    SaveElementData();
}

void CharacterBattleData::MinusElement(int id, int count) {
    if (CheckMinusCoin(id, count)) return;
    if (!ElementBag.contains(id)) {
        MinusEquipment(id, count);
        return;
    }
    // Spending more than is held isn't refused: 3 less 5 is -2, and the entry goes. With the entry
    // gone, the next call turns to the equipment.
    if ((ElementBag[id] -= count) <= 0) ElementBag.erase(id);
    SaveElementData();
}

bool CharacterBattleData::CheckMinusCoin(int id, int count) {
    if (!ElementList::IsCoin(id)) return false;
    QAVCoinManager::DecreaseDataByEnum(CoinOf(id), count);
    return true;
}

void CharacterBattleData::MinusEquipment(int id, int count) {
    const std::string key = NameKeyOf(id);
    for (int i = 0; i < count; i++) {
        // Listed anew for each piece, since the one just erased must not be picked again.
        const std::vector<Item> unworn = GetUnEquipmentedList(key);
        // When no piece is unworn, the first in the bag with this key is taken off whoever wears
        // it.
        const auto spent =
            unworn.empty() ? std::ranges::find(EquipmentBag, key, &IkuseiEquipmentList::SimpleEquipment::languageKey)
                           : std::ranges::find(EquipmentBag, unworn.front());
        if (spent == EquipmentBag.end()) throw std::runtime_error(fmt::format("the bags hold no material {}", id));
        // Has to come before the erase, which invalidates the iterator.
        AllCharacterReleaseEquipment(*spent);
        EquipmentBag.erase(spent);
    }
}

// ---- Levels

int CharacterBattleData::GetBattleMissionTotalClearCount() const {
    int count = 0;
    // Counts stars, not levels: two stars on one level and three on another make 5.
    for (const auto& [level, stars] : BattleMissionClearRecord) count += std::ranges::count(stars, true);
    return count;
}

void CharacterBattleData::UpdateBattleMissionRecord(int level, Stars stars) {
    BattleMissionClearRecord[level] = stars;
    SaveMissionRecordData();
}

void CharacterBattleData::UpdateBattleHighestLevel(int level) {
    // A lower level changes nothing. The clamp below caps one past the last: with 50 as
    // MaxHierarchyID, 51 is kept as 50.
    if (level < HighestBattleLevel) return;
    HighestBattleLevel = std::clamp(level, 1, MissionDataManager::Instance->MaxHierarchyID);
    SaveHightestLevelData();
}

void CharacterBattleData::UpdateGotRewardLevel(int level) {
    if (std::ranges::count(GotRewardLevel, level) == 0) GotRewardLevel.push_back(level);
    SaveGotRewardLevel();
}

// ---- The arena

int CharacterBattleData::SetNewTougiData(const TougiRecordData& record) {
    std::vector<TougiRecordData>& ranking = TougiRecord[record.HierarchyId];
    // Strictly lower, so a tie goes behind the earlier record: 70 against 90, 70, 50 gets place 2.
    const auto beaten =
        std::ranges::find_if(ranking, [&](const TougiRecordData& other) { return other.Score < record.Score; });
    // Taken before the insert, which invalidates the iterator.
    const auto place = static_cast<size_t>(beaten - ranking.begin());
    ranking.insert(beaten, record);
    // With 20 better or equal scores the new record stands at place 20, is cut off here, and -1 is
    // returned.
    if (ranking.size() > RankingSize) ranking.resize(RankingSize);
    SaveTougiData();
    return place < RankingSize ? static_cast<int>(place) : -1;
}

std::vector<TougiRecordData> CharacterBattleData::GetTougiRecord(int level) const {
    if (TougiRecord.contains(level)) return TougiRecord.at(level);
    Log::Info("登録してない闘技場記録 : {}", level);
    return {};
}

int CharacterBattleData::GetHighestRecord(int level) const {
    const auto ranking = TougiRecord.find(level);
    // The front is the best because SetNewTougiData inserts in descending order; a level without
    // records gives 0.
    return ranking == TougiRecord.end() || ranking->second.empty() ? 0 : ranking->second.front().Score;
}

// ---- Random parties

bool CharacterBattleData::CreateRandomParty() {
    // The first of these four parties that has members is refilled with random ones. The fifth
    // isn't tried, and nothing is stocked.
    for (const PartyIndex index :
         {PartyIndex::PARTY_01, PartyIndex::PARTY_02, PartyIndex::PARTY_03, PartyIndex::PARTY_04}) {
        if (PartyAt(index).empty()) continue;
        ClearParty(index);
        while (PartyAt(index).size() < PartySize) AddMemberToParty(index, RandomMember());
        return true;
    }
    return false;
}

CharacterBattleData::Member CharacterBattleData::RandomMember() const {
    auto member = std::make_shared<CharacterIkuseiData>();
    const int character = GetRandomCharacter();
    member->SetIkuseiCharacter(character, DrawEvenly(AllRarities));
    SetRandomSkill(*member);
    SetRandomEquipment(*member);
    return member;
}

int CharacterBattleData::GetRandomCharacter() {
    return DrawEvenly(CharacterDataManager::Instance->GetCharacterListDictionary())->m_ID;
}

void CharacterBattleData::SetRandomSkill(CharacterIkuseiData& member) {
    constexpr int mostSkills = 5;
    std::vector<SkillNamePack> learnable;
    for (const auto id : SkillDataManager::Instance->GetActiveSkillIDList()) {
        const CharacterSkillBase& skill = SkillDataManager::Instance->GetSkillBySkillId(id);
        if (skill.m_PlayerEnable == 1) learnable.push_back(skill.GetNamePack());
    }
    member.LearnedSkills = {};
    for (int left = Random::Range(1, mostSkills + 1); left > 0; left--) {
        member.LearnedSkills.SetNewLeranedSkills({DrawEvenly(learnable)});
    }
}

void CharacterBattleData::SetRandomEquipment(CharacterIkuseiData& member) const {
    member.EquipmentInfo = {};
    for (const Item& slot : member.EquipmentInfo.Slots()) {
        if (Random::Range(0, 2) == 0) continue;
        // A copy to filter: the bag keeps its pieces, and those worn by others can be drawn too.
        std::vector<Item> fitting = EquipmentBag;
        std::erase_if(fitting, [&](const Item& item) { return item->EquipmentType != slot->EquipmentType; });
        if (!fitting.empty()) member.EquipmentInfo.SetEquipment(DrawEvenly(fitting));
    }
}
