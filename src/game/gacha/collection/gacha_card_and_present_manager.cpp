/*
 * Keeps the player's collection of character cards, frames and presents, stores it as one save
 * entry per reward kind, and answers what is owned, what is missing and how rare a reward is.
 * Changes touch only the lists in memory until Flush turns them into rows and stores the save.
 * Loading goes the other way, row by row through TakeRow. InitWrCardIndexDic and InitPrIndexDic
 * must have run before rarity is asked for, or rare frames and presents pass as ordinary ones.
 */
#include "game/gacha/collection/gacha_card_and_present_manager.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <set>

#include "core/json.h"
#include "core/util/text.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "save/damaged_entry.h"
#include "save/read_entry.h"
#include "save/simple_save_text_file.h"
#include "ui/texts/common_text_manager.h"

using enum RewardType;
using QavIkuseiEnums::CardRarity;
using GachaSaveData = GachaCardAndPresentManager::GachaSaveData;

DESCRIBE(GachaCardAndPresentManager) {
    c.Base<Component>();
    c.Static("LogEnabled", &GachaCardAndPresentManager::LogEnabled);
}
DESCRIBE(GachaSaveData) {
    c.Field("Key", &GachaSaveData::Key);
    c.Field("Value", &GachaSaveData::Value);
}

namespace {

constexpr RewardType allKinds[] = {REWARD_CARD_N,    REWARD_CARD_R,           REWARD_CARD_S,  REWARD_CARD_U,
                                   REWARD_WAKU_CARD, REWARD_WAKU_CARD_RARITY, REWARD_PRESENT, REWARD_PRESENT_RARITY};

// The entry is named after the enumerator, so renaming a RewardType cuts existing saves off from
// their entry.
std::string EntryOf(RewardType kind) { return fmt::format("GachaAndPresentFile/{}.data", EnumName(kind)); }
bool CheckSaveHas(const std::string& entry) { return !SimpleSaveTextFile::ReadTextFromMemory(entry).empty(); }

// This relies on the four character kinds standing first in RewardType. Their values also serve as
// positions in `cards`.
bool IsCharacterCard(RewardType kind) { return kind <= REWARD_CARD_U; }
bool IsPresent(RewardType kind) { return kind == REWARD_PRESENT || kind == REWARD_PRESENT_RARITY; }
std::string LetterOf(RewardType card) { return {EnumName(card).back()}; }

bool Holds(const std::vector<int>& list, int value) { return std::ranges::find(list, value) != list.end(); }
int CharacterCount() { return static_cast<int>(CharacterDataManager::Instance->GetCharacterListDictionary().size()); }
std::string SpriteIdOf(int character) { return CharacterDataManager::Instance->GetCharacterById(character).SpriteId; }

// A save can name cards that the tables lack. They stay in it, and count for nothing.
bool IsKnown(int number, int last) {
    if (number >= 1 && number <= last) return true;
    Log::Warning("The collection names the card {}, but they go from 1 to {}", number, last);
    return false;
}

int CountKnown(const std::vector<int>& numbers, int last) {
    // The set makes duplicates count once, and an unknown number is logged once per count: {3, 3,
    // 99} with a last number of 50 gives 1.
    const std::set<int> distinct(numbers.begin(), numbers.end());
    return static_cast<int>(std::ranges::count_if(distinct, [last](int number) { return IsKnown(number, last); }));
}

// "7_1_4", and "7_" for 7 alone.
std::optional<std::vector<int>> NumbersOf(std::string_view row) {
    // Rows writes a character without frames as "7_", whose last part would be empty and fail as a
    // number.
    if (row.ends_with('_')) row.remove_suffix(1);
    std::vector<int> numbers;
    for (const std::string_view part : Split(row, "_")) {
        const auto number = ParseNumber<int>(part);
        if (!number) return std::nullopt;
        numbers.push_back(*number);
    }
    return numbers;
}

}  // namespace

// ---- the save store

void GachaCardAndPresentManager::DoInit() {
    // The order matters. The starting state comes first, then it is saved only for kinds that have
    // no entry yet, then everything is read back. A new player thus gets the starting cards, and
    // an existing save replaces them.
    ResetCards();
    gachaOwnedPresentListRecord.clear();
    SaveGachaCardData(true);
    LoadGachaCardData();
}

void GachaCardAndPresentManager::ResetCards() {
    // The first list gets five character ids and the other rarities become empty. Presents aren't
    // touched, so DoInit clears them itself.
    cards = {{{1, 16, 18, 35, 54}}};
    gachaOwnedWakuCardListRecord.clear();
}

std::vector<std::string> GachaCardAndPresentManager::Rows(RewardType kind) const {
    std::vector<std::string> rows;
    if (IsCharacterCard(kind)) {
        for (const int id : GetOwnedCardListByRarity(kind)) rows.push_back(std::to_string(id));
    } else if (kind == REWARD_WAKU_CARD) {
        for (const auto& [id, frames] : gachaOwnedWakuCardListRecord) {
            rows.push_back(fmt::format("{}_{}", id, fmt::join(frames, "_")));
        }
    } else if (kind == REWARD_PRESENT) {
        for (const auto& [id, count] : gachaOwnedPresentListRecord) rows.push_back(fmt::format("{}_{}", id, count));
    }
    // The two rare kinds have no rows of their own: a rare frame or present is stored with the
    // ordinary ones. Their entries are still written, with an empty list.
    return rows;
}

// The kind decides how many numbers a row may have. "12_3" means three of present 12, or frame 3
// of character 12, but is refused as a character card. False means that nothing was taken from the
// row.
bool GachaCardAndPresentManager::TakeRow(RewardType kind, std::string_view row) {
    const auto numbers = NumbersOf(row);
    if (!numbers) return false;
    const int id = numbers->front();
    if (IsCharacterCard(kind)) {
        if (numbers->size() != 1) return false;
        cards[static_cast<size_t>(kind)].push_back(id);
    } else if (kind == REWARD_WAKU_CARD) {
        SetOwnedWakuCardById(id, {numbers->begin() + 1, numbers->end()});
    } else if (kind == REWARD_PRESENT) {
        if (numbers->size() != 2) return false;
        gachaOwnedPresentListRecord[id] = std::clamp(numbers->back(), 0, MostPresents);
    }
    return true;
}

// With `checkIsExist` an entry that already has text is left alone; without it each entry is
// overwritten. This only stocks the texts, and Flush calls StoreSaveData after it.
void GachaCardAndPresentManager::SaveGachaCardData(bool checkIsExist) const {
    for (const RewardType kind : allKinds) {
        if (checkIsExist && CheckSaveHas(EntryOf(kind))) continue;
        SimpleSaveTextFile::StockTextInMemory(EntryOf(kind), ToJson(GachaSaveData{static_cast<int>(kind), Rows(kind)}));
    }
}

void GachaCardAndPresentManager::LoadGachaCardData() {
    for (const RewardType kind : allKinds) Load(kind);
}

void GachaCardAndPresentManager::Load(RewardType kind) {
    const std::string entry = EntryOf(kind);
    if (!CheckSaveHas(entry)) return Log::Error("GachaCardAndPresentManager Load Data Error !!! FIX ME");
    GachaSaveData stored;
    if (!ReadEntry(entry, [&](const std::string& text) { stored = FromJson<GachaSaveData>(text); })) return;
    // TakeRow appends character cards, so the starting ones must go first. That happens only after
    // the entry was read, so an unreadable entry leaves the starting cards in place.
    if (IsCharacterCard(kind)) SetOwnedCardListByRarity(kind, {});
    for (const std::string& row : stored.Value) {
        // One bad row doesn't stop the others: the entry is reported as damaged and the loop goes
        // on.
        if (!TakeRow(kind, row)) KeepDamagedEntry(entry, fmt::format("\"{}\" can't be read", row));
    }
}

void GachaCardAndPresentManager::Flush() const {
    SaveGachaCardData(false);
    SimpleSaveTextFile::StoreSaveData();
}

// The starting cards come back and the presents stay, though Flush writes the entries of all kinds
// again.
void GachaCardAndPresentManager::ClearAllCardData() {
    ResetCards();
    Flush();
}

void GachaCardAndPresentManager::ClearAllPresentData() {
    gachaOwnedPresentListRecord.clear();
    Flush();
}

// ---- what the tables say

// The rare frame is the one whose text has the key "Name_4_WR".
void GachaCardAndPresentManager::InitWrCardIndexDic() {
    if (!WrCardIndexDic.empty()) return;
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        for (int frame = 1; frame <= Frames; ++frame) {
            const std::string key = fmt::format("{}_{}_WR", character->Name, frame);
            if (!CommonTextManager::HasText(LanguageDataGroup::CharaWakuCardInfo, key)) continue;
            // The key is the number of the sprite id, not the character's id. An unreadable one
            // lands on 0, while lookups fall back to -1 and so don't meet it. If several frames of
            // a character had the key, the last would win.
            WrCardIndexDic[ParseNumber<int>(character->SpriteId).value_or(0)] = frame;
        }
    }
}

void GachaCardAndPresentManager::InitPrIndexDic() {
    PrIndexList.clear();
    for (const auto* present : IkuseiCardDataManager::Instance->GetPresentList()) {
        if (present->ItemRarity == QavIkuseiEnums::ItemRarity::IKUSEI_ITEM_RARITY_RARE)
            PrIndexList.push_back(present->m_ID);
    }
}

std::optional<int> GachaCardAndPresentManager::RareFrameOf(int id) const {
    // Callers pass a character id here, and it is translated first. CheckIsWRCard expects the
    // sprite id itself.
    const auto found = WrCardIndexDic.find(ParseNumber<int>(SpriteIdOf(id)).value_or(-1));
    return found == WrCardIndexDic.end() ? std::nullopt : std::optional(found->second);
}

bool GachaCardAndPresentManager::CheckIsWRCard(const std::string& spriteId, const std::string& frame) const {
    const auto rare = WrCardIndexDic.find(ParseNumber<int>(spriteId).value_or(-1));
    // Frames are compared as text, so "5" matches frame 5 but "05" doesn't.
    return rare != WrCardIndexDic.end() && std::to_string(rare->second) == frame;
}

bool GachaCardAndPresentManager::CheckIsPR(const std::string& id) const {
    return Holds(PrIndexList, ParseNumber<int>(id).value_or(-1));
}

// ---- what is owned

void GachaCardAndPresentManager::SetOwnedCardListByRarity(RewardType kind, std::vector<int> ids) {
    cards.at(static_cast<size_t>(kind)) = std::move(ids);
}

bool GachaCardAndPresentManager::CheckHaveOwnedCardByRarityAndCharaId(RewardType kind, int id) const {
    // The kind is checked first because `at` would throw for a position outside the list.
    return IsCharacterCard(kind) && Holds(cards.at(static_cast<size_t>(kind)), id);
}

bool GachaCardAndPresentManager::CheckHaveOwnedCardByRarityAndCharaId(CardRarity rarity, int id) const {
    // The cast needs CardRarity and RewardType to number N, R, S and U alike.
    return CheckHaveOwnedCardByRarityAndCharaId(static_cast<RewardType>(rarity), id);
}

// Looks from U downwards and stops at the first hit. N is also the answer for a character of whom
// no card is owned.
CardRarity GachaCardAndPresentManager::GetCharaCardTopRarityById(int id) const {
    for (const RewardType kind : {REWARD_CARD_U, REWARD_CARD_S, REWARD_CARD_R}) {
        if (CheckHaveOwnedCardByRarityAndCharaId(kind, id)) return static_cast<CardRarity>(kind);
    }
    return CardRarity::IKUSEI_CARD_RARITY_N;
}

std::vector<CardRarity> GachaCardAndPresentManager::GetCharaCardTopRarityById(const std::vector<int>& ids) const {
    std::vector<CardRarity> rarities;
    for (const int id : ids) rarities.push_back(GetCharaCardTopRarityById(id));
    return rarities;
}

bool GachaCardAndPresentManager::CheckHaveOwnedWakuCardByCharaIdAndWakuId(int id, int frame) const {
    const auto frames = gachaOwnedWakuCardListRecord.find(id);
    return frames != gachaOwnedWakuCardListRecord.end() && Holds(frames->second, frame);
}

void GachaCardAndPresentManager::SetOwnedPresentListById(int id, int amount) {
    int& count = gachaOwnedPresentListRecord[id];
    // `amount` is a change, not the new count. The change is limited before it is added, so a huge
    // amount can't overflow: with 3 owned, -5 is cut to -3 and leaves 0. An id not seen before
    // starts at 0 and gets an entry.
    count = std::clamp(amount, -count, MostPresents - count) + count;
}

// Cards and frames are appended even if already owned, since the counts skip duplicates. The
// caller has to Flush to keep the reward.
void GachaCardAndPresentManager::Add(const QavVending::Reward& reward) {
    if (IsCharacterCard(reward.Rarity)) {
        cards.at(static_cast<size_t>(reward.Rarity)).push_back(reward.RewardID);
    } else if (reward.isCard) {
        GetOwnedWakuCardById(reward.RewardID).push_back(reward.WakuCardID);
    } else {
        SetOwnedPresentListById(reward.RewardID, 1);
    }
}

auto GachaCardAndPresentManager::CheckCharaCardEachRarityIsOwnedOrNotByCharaId(int id) const
    -> std::array<bool, Rarities + Frames> {
    std::array<bool, Rarities + Frames> owned{};
    for (size_t rarity = 0; rarity < Rarities; ++rarity) owned[rarity] = Holds(cards[rarity], id);
    for (int frame = 1; frame <= Frames; ++frame) {
        // Frames count from 1 and follow the rarities: frame 1 stands at position Rarities, frame
        // 3 at Rarities + 2.
        owned[static_cast<size_t>(Rarities + frame - 1)] = CheckHaveOwnedWakuCardByCharaIdAndWakuId(id, frame);
    }
    return owned;
}

int GachaCardAndPresentManager::GetOwnedCardTotalCount() const {
    int count = 0;
    // A character owned in two rarities counts twice, but two equal cards of one rarity count
    // once.
    for (const auto& ids : cards) count += CountKnown(ids, CharacterCount());
    return count;
}

int GachaCardAndPresentManager::GetOwnedWakuCardTotalCount() const {
    int count = 0;
    for (const auto& [id, frames] : gachaOwnedWakuCardListRecord) {
        if (IsKnown(id, CharacterCount())) count += CountKnown(frames, Frames);
    }
    return count;
}

int GachaCardAndPresentManager::GetRemainUnlockCardCount() const {
    // Each character has one card per rarity and one per frame. Duplicates and unknown numbers are
    // left out of both counts, so they can't push the remainder below 0.
    const int all = (Rarities + Frames) * CharacterCount();
    const int cardCount = GetOwnedCardTotalCount(), frameCount = GetOwnedWakuCardTotalCount();
    if (LogEnabled) Log::Info("Of {} cards the player owns {}, and {} frames", all, cardCount, frameCount);
    return all - cardCount - frameCount;
}

// Gives the numbers that `list` lacks: for frames, {1, 3} yields 2 and then 4 up to Frames. Kinds
// other than character cards and ordinary frames yield nothing, as `last` is 0.
std::vector<int> GachaCardAndPresentManager::Convert(RewardType kind, const std::vector<int>& list) {
    const int last = IsCharacterCard(kind) ? CharacterCount() : kind == REWARD_WAKU_CARD ? Frames : 0;
    std::vector<int> others;
    for (int number = 1; number <= last; ++number) {
        if (!Holds(list, number)) others.push_back(number);
    }
    return others;
}

// ---- how rare a reward is

RewardType GachaCardAndPresentManager::GetMostTopRarity(const std::vector<RewardType>& kinds) {
    RewardType top = REWARD_CARD_N;
    for (const RewardType kind : kinds) {
        // Frames and presents are passed over, so a draw of nothing else comes out as N.
        if (!IsFrame(kind) && !IsPresent(kind)) top = std::max(top, kind);
    }
    return top;
}

// `id` is a sprite id for a frame and a present's own id for a present. An ordinary kind is raised
// to its rare one first, then translated by name, so each RewardType that arrives here needs a
// RewardPermutation of the same name.
RewardPermutation GachaCardAndPresentManager::ConvertRewardTypeToPermutation(RewardType kind, const std::string& id,
                                                                             int frame) const {
    if (kind == REWARD_WAKU_CARD && CheckIsWRCard(id, std::to_string(frame))) kind = REWARD_WAKU_CARD_RARITY;
    if (kind == REWARD_PRESENT && CheckIsPR(id)) kind = REWARD_PRESENT_RARITY;
    return EnumValue<RewardPermutation>(EnumName(kind)).value();
}

RewardPermutation GachaCardAndPresentManager::GetTheTopPermutation(
    const std::vector<QavVending::Reward>& rewards) const {
    RewardPermutation top = RewardPermutation::REWARD_CARD_N;
    for (const QavVending::Reward& reward : rewards) {
        // A present's RewardID is used as it is; for cards and frames it is a character id and has
        // to become a sprite id.
        const std::string id = IsPresent(reward.Rarity) ? std::to_string(reward.RewardID) : SpriteIdOf(reward.RewardID);
        top = std::max(top, ConvertRewardTypeToPermutation(reward.Rarity, id, reward.WakuCardID));
    }
    return top;
}

std::string GachaCardAndPresentManager::GetNameWithRarity(const std::string& name, const std::string& id,
                                                          const std::string& listIndex, RewardType kind,
                                                          const std::string& frame) const {
    std::string mark;
    if (IsCharacterCard(kind)) mark = LetterOf(kind);
    // `frame` decides whether it is the rare one, but the number shown comes from `listIndex`: "3"
    // reads W03.
    if (IsFrame(kind)) mark = CheckIsWRCard(id, frame) ? "WR" : fmt::format("W{:0>2}", listIndex);
    if (IsPresent(kind)) mark = CheckIsPR(id) ? "PR" : "P";
    return name + "  " + mark;
}

// The numbers leave the rare frame out: the other eight read W01 to W08.
std::string GachaCardAndPresentManager::GetRarityText(RewardType kind, int frame, int characterId) const {
    if (IsCharacterCard(kind)) return LetterOf(kind);
    if (!IsFrame(kind)) return "";
    const auto rare = RareFrameOf(characterId);
    if (rare == frame) return "WR";
    // Frames after the rare one move down by one. If frame 4 is rare, 3 reads W03, 4 reads WR and
    // 5 reads W04. Without a known rare frame the number stays as it is.
    return fmt::format("W{:02}", rare && *rare < frame ? frame - 1 : frame);
}
