/*
 * Gathers a run's deeds in three lists by type: sums, flags that hold until something happens, and
 * ids without duplicates. CheckIkuseiMirel compares them with the counters of MirelManager and
 * adds only what this run has beyond them, then updates the progress file. Ids are stored as they
 * come and judged only when they are counted, so the run's text may hold ids that count for
 * nothing.
 */
#include "game/training/achievements/ikusei_mirel_recoder.h"

#include <algorithm>

#include "core/util/text.h"
#include "engine/objects/data.h"
#include "engine/services/log.h"
#include "game/characters/stats/card_id.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "save/stored_words.h"

namespace {

using QavIkuseiEnums::EquipmentType;

void LogUnknown(int type) { Log::Warning("知らないミレルフラワー : {}", type); }

// Rows of one name are one thing to collect.
int FirstEquipmentLike(int id) {
    // If rows 12 and 30 share a language key and the lookup by key gives 12, both ids become 12.
    // An id without a row comes back unchanged.
    const auto& table = *IkuseiEquipmenetDataManager::Instance;
    const auto* row = table.GetEquipmenetById(id);
    return row ? table.GetEquipmenetByLanguageKey(row->languageKey)->m_ID : id;
}

bool BelongsToCollection(int type, int id) {
    if (type == MirelType::CardsUsed)
        return id >= 0 && id < static_cast<int>(QavIkuseiEnums::Card::IKUSEI_CARD_COUNTER);
    if (type == MirelType::Grivvels) {
        return std::ranges::count(GrivvelRoles, static_cast<QavIkuseiEnums::EnemyRole>(id)) > 0;
    }
    const auto* row = IkuseiEquipmenetDataManager::Instance->GetEquipmenetById(id);
    if (!row || row->EquipmentType == EquipmentType::Equipment_TYPE_NONE) return false;
    // Equipment of this type counts as a special weapon and never as found equipment, whichever
    // list holds it.
    if (row->EquipmentType == EquipmentType::Equipment_TYPE_JINKI) return type == MirelType::SpecialWeapons;
    // The second test matters for ids read from a save: they do not pass through
    // AddGetTypeMirelRecode, so two rows of one name could otherwise count twice.
    return type == MirelType::EquipmentFound && FirstEquipmentLike(id) == id;
}

// The counter keeps the best single run. It is there from now on, even at 0.
void OfferAsBest(int type, int value) {
    MirelManager& manager = MirelManager::Instance();
    const int* best = manager.MirelProgressDictionary.Find(type);
    // With a best of 5, a run of 8 adds 3 and a run of 4 adds 0. Offering the 8 again adds 0 too,
    // which is why a check may be repeated.
    manager.AddMirelProgress(type, best ? std::max(0, value - *best) : value, false);
}

std::vector<int> Ids(std::string_view text) {
    std::vector<int> ids;
    for (const std::string_view id : Split(text, ",")) {
        // CreateSaveData puts a comma after each id, so the last part is empty and is skipped.
        // "3,5,3," gives 3 and 5.
        if (!id.empty() && std::ranges::count(ids, StoredNumber(id)) == 0) ids.push_back(StoredNumber(id));
    }
    return ids;
}

// "type|value;type|value;"
template <class Value>
void ReadLine(std::string_view line, ByMirelType<Value>& values, Value (*read)(std::string_view)) {
    for (const std::string_view entry : Split(line, ";")) {
        if (entry.empty()) continue;
        const auto halves = Split(entry, "|");
        if (halves.size() != 2) throw DataError(fmt::format("\"{}\" is no type with its value", entry));
        // A type that the text lacks keeps the value it had; of a type that comes twice, the last
        // value stays.
        values[StoredNumber(halves[0])] = read(halves[1]);
    }
}

}  // namespace

void IkuseiMirelRecoder::AddMirelRecode(int type, int value) {
    if (progressTypeMirel.Find(type)) {
        progressTypeMirel[type] += value;
    } else if (noneDoTypeMirel.Find(type)) {
        // The value plays no part: any call ends the flag, and only loading a save can set it
        // again.
        noneDoTypeMirel[type] = false;
    } else {
        LogUnknown(type);
    }
}

void IkuseiMirelRecoder::AddGetTypeMirelRecode(int type, int id) {
    if (!getItemTypeMirel.Find(type)) return LogUnknown(type);
    if (type == MirelType::EquipmentFound) id = FirstEquipmentLike(id);
    std::vector<int>& ids = getItemTypeMirel[type];
    if (std::ranges::count(ids, id) == 0) ids.push_back(id);
    // Also for an id that was there already, as the flag is about finding anything at all.
    if (type == MirelType::EquipmentFound) AddMirelRecode(MirelType::NoEquipment, 1);
    if (type == MirelType::CardsUsed) AddMirelRecode(MirelType::NoCard, 1);
}

std::vector<int> IkuseiMirelRecoder::Collected(int type) const {
    const auto* ids = getItemTypeMirel.Find(type);
    return ids ? *ids : std::vector<int>();
}

void IkuseiMirelRecoder::CheckIkuseiMirel(bool checkEndGame) const {
    if (checkEndGame) {
        MirelManager& manager = MirelManager::Instance();
        for (const auto& [type, value] : progressTypeMirel) OfferAsBest(type, value);
        for (const auto& [type, never] : noneDoTypeMirel) {
            // Adds 1 only where there is no counter yet, so neither a second check nor a later run
            // can raise it to 2.
            if (never && !manager.MirelProgressDictionary.Find(type)) manager.AddMirelProgress(type, 1, false);
        }
    }
    for (const int type :
         {MirelType::CardsUsed, MirelType::EquipmentFound, MirelType::SpecialWeapons, MirelType::Grivvels}) {
        // Collections are counted at each check, while the sums and flags above wait for the end
        // of the run: a flag that still holds halfway proves nothing.
        const auto count =
            std::ranges::count_if(Collected(type), [&](int id) { return BelongsToCollection(type, id); });
        OfferAsBest(type, static_cast<int>(count));
    }
    QavMirelDataManager::UpdateMirelProgressFile();
}

// Writes one line for each list, in the order LoadSaveData reads them. After a card with id 3 in a
// new run, the second line is "18|False;17|True;19|True;22|True;" and the third begins with
// "8|3,;".
std::string IkuseiMirelRecoder::CreateSaveData() const {
    std::string text;
    for (const auto& [type, value] : progressTypeMirel) text += fmt::format("{0}|{1};", type, value);
    text += '\n';
    for (const auto& [type, never] : noneDoTypeMirel) text += fmt::format("{0}|{1};", type, never ? "True" : "False");
    text += '\n';
    for (const auto& [type, ids] : getItemTypeMirel) {
        text += fmt::format("{0}|", type);
        for (const int id : ids) text += fmt::format("{0},", id);
        text += ';';
    }
    return text;
}

void IkuseiMirelRecoder::LoadSaveData(const std::string& text) {
    if (text.empty()) return;
    const auto lines = Split(text, "\n");
    if (lines.size() < 3) throw DataError("the run's achievements should have three lines");
    // ReadLine can throw after it has stored some entries. Reading into a copy keeps this object
    // whole until all three lines are through.
    IkuseiMirelRecoder loaded = *this;
    ReadLine(lines[0], loaded.progressTypeMirel, StoredNumber);
    ReadLine(lines[1], loaded.noneDoTypeMirel, StoredTruth);
    ReadLine(lines[2], loaded.getItemTypeMirel, Ids);
    *this = std::move(loaded);
}
