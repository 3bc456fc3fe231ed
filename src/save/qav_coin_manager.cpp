/*
 * Holds named counters in a list that DoInit fills from an entry of "name:amount" lines. Later
 * changes go through Set, which limits the amount to 32 bits and writes the whole list back to the
 * in-memory store. DoInit has to run first, since Count raises an error for a name that is not in
 * the list.
 */
#include "save/qav_coin_manager.h"

#include "core/json.h"
#include "core/util/text.h"
#include "engine/services/log.h"
#include "engine/services/preferences.h"
#include "save/damaged_entry.h"
#include "save/simple_save_text_file.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <stdexcept>

DESCRIBE(IkuseiCoinData) {
    c.Field("OCoin", &IkuseiCoinData::OCoin);
    c.Field("Rkakera", &IkuseiCoinData::Rkakera);
    c.Field("Gkakera", &IkuseiCoinData::Gkakera);
    c.Field("Bkakera", &IkuseiCoinData::Bkakera);
}

namespace {

constexpr auto EntryName = "CoinData.dat";

// Limits instead of wrapping round: 3000000000 becomes 2147483647.
int32_t WithinRange(int64_t amount) { return static_cast<int32_t>(std::clamp<int64_t>(amount, INT32_MIN, INT32_MAX)); }

}  // namespace

// Overwrites all four fields with the present counters, so values set in the record beforehand do
// not reach the JSON.
std::string IkuseiCoinData::SetToJson() {
    OCoin = QAVCoinManager::GetDataByEnum(CoinType::Ikusei);
    Rkakera = QAVCoinManager::GetDataByEnum(FragmentType::Red);
    Gkakera = QAVCoinManager::GetDataByEnum(FragmentType::Green);
    Bkakera = QAVCoinManager::GetDataByEnum(FragmentType::Blue);
    return ToJson(*this);
}

void QAVCoinManager::DoInit() {
    // Must outlive `stored`, whose keys are views into this text.
    const auto entry = SimpleSaveTextFile::ReadTextFromMemory(EntryName);
    std::map<std::string_view, int32_t> stored;
    for (const auto line : Split(entry, "\n")) {
        // The text ends with a line break, so a blank last piece is normal and no damage.
        if (Trim(line).empty()) continue;
        const auto parts = Split(line, ":");
        // Read as 64 bits so that an amount too large for a counter is limited rather than
        // reported as damage.
        if (const auto amount = parts.size() < 2 ? std::nullopt : ParseNumber<int64_t>(parts[1])) {
            // With a repeated name the first line counts: emplace leaves the existing amount
            // alone.
            stored.emplace(parts[0], WithinRange(*amount));
        } else {
            KeepDamagedEntry(EntryName, fmt::format("\"{}\" can't be read", line));
        }
    }
    coinDictionary.clear();
    const auto add = [&](const auto& names) {
        // A counter without a stored line starts at 0. A stored name that none of the enumerations
        // has is dropped when the entry is written below.
        for (const auto name : names)
            if (!name.empty()) coinDictionary.emplace_back(name, stored[name]);
    };
    add(EnumNames<CoinType>());
    add(EnumNames<TrophyType>());
    add(EnumNames<FragmentType>());
    setSaveData();
}

// Counters are found by name alone, so a name may occur only once across the three enumerations;
// otherwise two of them would share the first match.
int32_t& QAVCoinManager::Count(Key key) {
    for (auto& [name, amount] : coinDictionary)
        if (name == key.name) return amount;
    throw std::runtime_error(fmt::format("there is no counter '{}' yet", key.name));
}

void QAVCoinManager::Set(Key key, int64_t amount) {
    Count(key) = WithinRange(amount);
    setSaveData();
}

void QAVCoinManager::SetDataByEnum(Key key, int32_t amount) { Set(key, std::max(amount, 0)); }

void QAVCoinManager::AddDataByEnum(Key key, int32_t amount, int32_t max) {
    // Adds in 64 bits, as two int32_t amounts can overflow. With 95 held, 10 added and a max of
    // 100, the result is 100.
    const int64_t sum = int64_t{GetDataByEnum(key)} + amount;
    Set(key, max > 0 ? std::min<int64_t>(sum, max) : sum);
    if (key.name == EnumName(CoinType::Ikusei) && amount > 0 && OnRunCoinsEarned) OnRunCoinsEarned(amount);
}

void QAVCoinManager::DecreaseDataByEnum(Key key, int32_t amount) {
    // Taking 8 from 5 leaves 0, not -3.
    Set(key, std::max<int64_t>(int64_t{GetDataByEnum(key)} - amount, 0));
}

void QAVCoinManager::LoadIkuseiData(const std::string& data) {
    // The JSON is read completely before a counter changes, so a text that can't be read leaves
    // them all as they were.
    const auto run = FromJson<IkuseiCoinData>(data);
    SetDataByEnum(CoinType::Ikusei, run.OCoin);
    SetDataByEnum(FragmentType::Red, run.Rkakera);
    SetDataByEnum(FragmentType::Blue, run.Bkakera);
    SetDataByEnum(FragmentType::Green, run.Gkakera);
}

void QAVCoinManager::ClearIkuseiData() {
    Set(CoinType::Ikusei, 0);
    RESET_FragmentData();
}

void QAVCoinManager::RESET_FragmentData() {
    for (const Key key : {FragmentType::Red, FragmentType::Blue, FragmentType::Green}) Set(key, 0);
}

void QAVCoinManager::LoadDataByEnum(Key key) {
    Set(key, Preferences::Integer(key.name));
    if (useLog) Log::Info("[CoinType:{0} = {1}]", key.name, Count(key));
}

void QAVCoinManager::ClearAllCoinData() {
    ClearIkuseiData();
    for (const Key key : {CoinType::Lumen, CoinType::Tavenrok, CoinType::Felnia, CoinType::GoldTavenrok}) Set(key, 0);
}

void QAVCoinManager::setSaveData() {
    std::string text;
    // Reaches memory only; SimpleSaveTextFile::StoreSaveData brings it to the device.
    for (const auto& [name, amount] : coinDictionary) text += fmt::format("{}:{}\n", name, amount);
    SimpleSaveTextFile::StockTextInMemory(EntryName, std::move(text));
}
