// The entries in which parties, bags and records are stored. One that can't be read costs only itself.
#include <fmt/ranges.h>

#include "core/util/qav_encoder.h"
#include "core/util/text.h"
#include "engine/objects/data.h"
#include "engine/services/log.h"
#include "game/battle/tables/element_data_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/character_battle_data.h"
#include "game/training/record/character_ikusei_data.h"
#include "save/read_entry.h"
#include "save/simple_save_text_file.h"
#include "save/stored_words.h"

namespace {

// Turns parties, bags and records into short delimited texts and back; samples of the forms stand
// beside the entries. Saving builds the text, and Stock enciphers it and lays it in memory.
// Loading goes through Read, where helpers cut the text and throw DataError on parts that don't
// fit. Equipment and members unknown to the tables are kept as raw text in ForeignEquipment and
// ForeignMembers and appended on saving, so they outlive a load and a save. The bag has to be
// loaded before the parties.
constexpr auto PartyEntry = "UserDataFile/party.data";                  // 0_12|3|{…}_7|0|{…}_;1_;…
constexpr auto LastPartyEntry = "UserDataFile/lastPartyIndex.data";     // lastSelectPartyIndex:2
constexpr auto EquipmentEntry = "UserDataFile/Equipment.data";          // type:id;…
constexpr auto ElementEntry = "UserDataFile/Element.data";              // id:count;…
constexpr auto MissionEntry = "UserDataFile/MissionRecord.data";        // 3:True:False:True;…
constexpr auto RewardEntry = "UserDataFile/GotRewardLevel.data";        // 5,10,
constexpr auto HighestEntry = "UserDataFile/HighestBattleLevel.data";   // 12
constexpr auto ArenaEntry = "UserDataFile/tougiRecord.data";            // level:12,7;value;score:…, one a line
constexpr auto BattleMenuEntry = "UserDataFile/BattleMenuRecord.data";  // the battle menu's own

// Nothing reaches the store here; of the methods below, ClearAllData alone also calls
// StoreSaveData.
void Stock(const char* entry, const std::string& text) {
    SimpleSaveTextFile::StockTextInMemory(entry, QavEncoder::Encrypt(text));
}

// False when the entry is absent, or damaged and put aside.
bool Read(const char* entry, const std::function<void(std::string_view)>& read) {
    // Decrypts inside the callback, so an exception from it reaches ReadEntry just like one from
    // parsing. The decrypted text lives until read returns, so views into it must be copied to be
    // kept.
    return ReadEntry(entry, [&](const std::string& text) { read(QavEncoder::Decrypt(text)); });
}

// The pieces of a text in which each is followed by the mark.
std::vector<std::string_view> EndedBy(std::string_view text, std::string_view mark) {
    // Cutting "5:1;6:2;" at the marks leaves an empty piece at the end, which pop_back removes. A
    // last piece without its mark would be dropped in the same way.
    auto pieces = Split(text, mark);
    pieces.pop_back();
    return pieces;
}

// Guarantees the caller that indices below count exist; further parts are tolerated.
std::vector<std::string_view> Fields(std::string_view text, std::string_view separator, size_t count) {
    auto fields = Split(text, separator);
    if (fields.size() < count) throw DataError(fmt::format("\"{}\" has fewer than {} parts", text, count));
    return fields;
}

// Skips what isn't a number, such as the empty piece after the last comma of "5,10,", instead of
// reporting damage.
std::vector<int> NumbersIn(std::string_view list) {
    std::vector<int> numbers;
    for (const auto piece : Split(list, ",")) {
        if (const auto number = ParseNumber<int>(piece)) numbers.push_back(*number);
    }
    return numbers;
}

// The number indexes arrays later, so it is tested before the cast: with five parties 0 to 4 pass,
// and -1 or 5 throws.
QavIkuseiEnums::PartyIndex PartyNumber(std::string_view text) {
    const int index = StoredNumber(text);
    if (index < 0 || index >= static_cast<int>(CharacterBattleData::PartyCount)) {
        throw DataError(fmt::format("there is no party {}", index));
    }
    return static_cast<QavIkuseiEnums::PartyIndex>(index);
}

// None for somebody unknown.
CharacterBattleData::Member LoadMember(std::string_view text, QavIkuseiEnums::PartyIndex party) {
    // Too few parts throw and so spoil the whole entry, while an unknown character or rarity gives
    // null, which lets the caller keep the text.
    const auto fields = Fields(text, "|", 3);
    const int id = StoredNumber(fields[0]);
    const auto rarity = static_cast<QavIkuseiEnums::CardRarity>(StoredNumber(fields[1]));
    if (!CharacterDataManager::Instance->HasCharacter(id) || !IsRarity(rarity)) {
        Log::Warning("A stored party holds the unknown character {} at rarity {}", id, fields[1]);
        return nullptr;
    }
    auto member = std::make_shared<CharacterIkuseiData>();
    // Id and rarity come first, for they name the finished save that DoLoadAll reads; the party's
    // equipment comes last, so that the load can't replace it.
    member->SetIkuseiCharacter(id, rarity);
    member->DoLoadAll(false);
    member->EquipmentInfo.LoadBattleEquipmentData(std::string(fields[2]), party);
    return member;
}

}  // namespace

void CharacterBattleData::LoadAllData() {
    LoadElementData();
    LoadEquipmentData();  // the parties dress from this bag
    LoadMissionRecordData();
    LoadPartyData();
    LoadLastSelectPartyIndex();
    LoadHighestBattleLevelData();
    LoadTougiData();
    LoadGotRewardLevel();
}

void CharacterBattleData::ClearAllData() {
    // Also drops the battle menu's entry, which has no member here. The coins aren't among these
    // entries.
    for (const char* entry : {PartyEntry, LastPartyEntry, EquipmentEntry, ElementEntry, MissionEntry, RewardEntry,
                              HighestEntry, ArenaEntry, BattleMenuEntry}) {
        SimpleSaveTextFile::DeleteStockText(entry);
    }
    *this = {};
    // With the entries gone the loaders leave the starting values; HighestBattleLevel, for one,
    // goes from 0 to 1.
    LoadAllData();
    SimpleSaveTextFile::StoreSaveData();
}

void CharacterBattleData::SavePartyData() const {
    std::string text;
    for (size_t index = 0; index < PartyCount; index++) {
        // Empty parties are written too: the second one without members is "1_;" and loads as
        // empty.
        text += fmt::format("{}_", index);
        for (const Member& member : PartyCharacterBattleDataDictionary[index]) {
            const SaveName name = member->GetSaveName();
            text += fmt::format("{}|{}|{}_", name.id, static_cast<int>(name.rarity),
                                member->EquipmentInfo.CreateSaveData());
        }
        // Unknown members go behind the known ones, so A, X, B with X unknown is stored as A, B,
        // X.
        for (const std::string& member : ForeignMembers[index]) text += member + '_';
        text += ';';
    }
    Stock(PartyEntry, text);
}

void CharacterBattleData::LoadPartyData() {
    // Read returns false for an absent entry as well, and that one must not be treated as damaged
    // below.
    if (!SimpleSaveTextFile::CheckStockTextExists(PartyEntry)) return;
    const bool whole = Read(PartyEntry, [this](std::string_view text) {
        for (const auto party : EndedBy(text, ";")) {
            const auto pieces = Split(party, "_");
            const PartyIndex index = PartyNumber(pieces.front());
            ClearParty(index);
            std::vector<std::string>& foreign = ForeignMembers.at(static_cast<size_t>(index));
            foreign.clear();
            // Piece 0 is the party's number, and "0_A_B_" ends in an empty piece that stops the
            // loop. At most four members are read, known and unknown together.
            for (size_t i = 1; i < pieces.size() && i <= PartySize && !pieces[i].empty(); i++) {
                if (const Member member = LoadMember(pieces[i], index)) {
                    AddMemberToParty(index, member);
                } else {
                    foreign.emplace_back(pieces[i]);
                }
            }
        }
    });
    if (whole) return;
    SimpleSaveTextFile::DeleteStockText(PartyEntry);
    Log::Info(" clear party Data");
}

void CharacterBattleData::SaveLastSelectPartyIndex() const {
    Stock(LastPartyEntry, fmt::format("lastSelectPartyIndex:{}", static_cast<int>(lastSelectPartyIndex)));
}

void CharacterBattleData::LoadLastSelectPartyIndex() {
    // Stands when the entry is absent or damaged, since PartyNumber throws before anything is
    // assigned.
    lastSelectPartyIndex = PartyIndex::PARTY_01;
    Read(LastPartyEntry,
         [this](std::string_view text) { lastSelectPartyIndex = PartyNumber(Split(text, ":").back()); });
}

void CharacterBattleData::SaveEquipmentData() const {
    std::string text;
    for (const Item& item : EquipmentBag)
        text += fmt::format("{}:{};", static_cast<int>(item->EquipmentType), item->m_ID);
    for (const std::string& item : ForeignEquipment) text += item + ';';
    Stock(EquipmentEntry, text);
}

void CharacterBattleData::LoadEquipmentData() {
    EquipmentBag.clear();
    ForeignEquipment.clear();
    Read(EquipmentEntry, [this](std::string_view text) {
        for (const auto item : EndedBy(text, ";")) {
            // The type in front isn't read: "2:15" is looked up by 15 alone, and the piece is made
            // from that row.
            const int id = StoredNumber(Fields(item, ":", 2)[1]);
            if (const auto* row = IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentByID(id)) {
                EquipmentBag.push_back(row->GetSimpleEquipment());
            } else {
                Log::Warning("The stored bag holds the unknown equipment {}", id);
                ForeignEquipment.emplace_back(item);
            }
        }
    });
}

void CharacterBattleData::SaveElementData() const {
    std::string text;
    for (const auto& [id, count] : ElementBag) text += fmt::format("{}:{};", id, count);
    Stock(ElementEntry, text);
}

void CharacterBattleData::LoadElementData() {
    ElementBag.clear();
    Read(ElementEntry, [this](std::string_view text) {
        for (const auto element : EndedBy(text, ";")) {
            const auto fields = Fields(element, ":", 2);
            const int id = StoredNumber(fields[0]);
            // Kept under its id even when the table has no such material, so the count is written
            // again on saving; the check below just warns.
            ElementBag[id] = StoredNumber(fields[1]);
            if (!ElementDataManager::Instance->GetElementByID(id))
                Log::Warning("The stored bag holds the unknown material {}", id);
        }
    });
}

void CharacterBattleData::SaveMissionRecordData() const {
    std::string text;
    for (const auto& [level, stars] : BattleMissionClearRecord) {
        text += std::to_string(level);
        for (const bool star : stars) text += star ? ":True" : ":False";
        text += ';';
    }
    Stock(MissionEntry, text);
}

void CharacterBattleData::LoadMissionRecordData() {
    BattleMissionClearRecord.clear();
    Read(MissionEntry, [this](std::string_view text) {
        for (const auto level : EndedBy(text, ";")) {
            const auto fields = Fields(level, ":", 4);
            BattleMissionClearRecord[StoredNumber(fields[0])] = {StoredTruth(fields[1]), StoredTruth(fields[2]),
                                                                 StoredTruth(fields[3])};
        }
    });
}

void CharacterBattleData::SaveGotRewardLevel() const {
    std::string text;
    for (const int level : GotRewardLevel) text += fmt::format("{},", level);
    Stock(RewardEntry, text);
}

void CharacterBattleData::LoadGotRewardLevel() {
    GotRewardLevel.clear();
    Read(RewardEntry, [this](std::string_view text) { GotRewardLevel = NumbersIn(text); });
}

void CharacterBattleData::SaveHightestLevelData() const { Stock(HighestEntry, std::to_string(HighestBattleLevel)); }

void CharacterBattleData::LoadHighestBattleLevelData() {
    HighestBattleLevel = 1;
    Read(HighestEntry, [this](std::string_view text) {
        // "12" gives 12; text that isn't a number and anything below 1 give 1, without counting as
        // damage.
        HighestBattleLevel = std::max(ParseNumber<int>(text).value_or(1), 1);  // the first floor is always open
    });
}

void CharacterBattleData::SaveTougiData() const {
    std::string text;
    // Level 3 with one record of characters 12 and 7, value 500 and score 80 becomes
    // "3:12,7;500;80". A record's HierarchyId isn't written, as the level in front stands for it.
    for (const auto& [level, ranking] : TougiRecord) {
        text += std::to_string(level);
        for (const TougiRecordData& record : ranking) {
            text += fmt::format(":{};{};{}", fmt::join(record.TeamMemberId, ","), record.BattleValue, record.Score);
        }
        text += '\n';
    }
    Stock(ArenaEntry, text);
}

void CharacterBattleData::LoadTougiData() {
    Read(ArenaEntry, [this](std::string_view text) {
        for (const auto line : Split(text, "\n")) {
            if (line.empty()) continue;
            const auto pieces = Split(line, ":");
            const int level = StoredNumber(pieces.front());
            std::vector<TougiRecordData> ranking;
            for (size_t i = 1; i < pieces.size(); i++) {
                const auto fields = Fields(pieces[i], ";", 3);
                // Stored as members, value, score, but the struct takes level, score, value,
                // members, so the fields are picked crosswise.
                ranking.push_back({level, StoredNumber(fields[2]), StoredNumber(fields[1]), NumbersIn(fields[0])});
            }
            // Assigned once the whole line is read, so a broken record leaves no half ranking. The
            // stored order is kept, and SetNewTougiData relies on the best being first.
            TougiRecord[level] = std::move(ranking);
        }
    });
}
