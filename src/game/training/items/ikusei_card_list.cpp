/*
 * Keeps the cards that a trainee holds and the log of those played, and turns both into JSON and
 * back. PlayCard takes a card out of the bag and passes it to the log, either at once or by way of
 * WaitForUseCard. While certain effects last, the log blocks cards of the same kind in the bag by
 * changing their CardType, and its TurnCost frees them when the time is up. The bag's own TurnCost
 * ages only the fish. Cards are built from the rows of IkuseiCardDataManager, so its sheet must be
 * read before cards are added by id or loaded.
 */
#include "game/training/items/ikusei_card_list.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "core/json.h"
#include "core/util/text.h"
#include "engine/services/log.h"
#include "game/characters/stats/card_id.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"

namespace {

// The two lists run side by side: the time at an index belongs to the card at the same index.
struct SaveCharacterCardPack {
    std::vector<int> Cards;
    std::vector<int> EffectTimes;
};

struct SaveCardLogPack {
    std::vector<int> totalUsedCard;
    std::vector<int> totalEffectTime;
    bool IsDoubleEffect = false;
};

}  // namespace

DESCRIBE(SaveCharacterCardPack) {
    c.Field("Cards", &SaveCharacterCardPack::Cards);
    c.Field("EffectTimes", &SaveCharacterCardPack::EffectTimes);
}

DESCRIBE(SaveCardLogPack) {
    c.Field("totalUsedCard", &SaveCardLogPack::totalUsedCard);
    c.Field("totalEffectTime", &SaveCardLogPack::totalEffectTime);
    c.Field("IsDoubleEffect", &SaveCardLogPack::IsDoubleEffect);
}

namespace IkuseiCardList {

using enum QavIkuseiEnums::CardType;
using CardId = QavIkuseiEnums::Card;

namespace {

constexpr CardId DoubleCard = CardId::IKUSEI_CARD_Masubai;
constexpr CardId FreshFish = CardId::IKUSEI_CARD_ShinsennaSake;
constexpr CardId RottenFish = CardId::IKUSEI_CARD_KusaatanaSake;
constexpr int TurnsOfFreshFish = 15;

// Kinds of card are told apart by the spelling of their enumerators, so renaming one can change
// how the card behaves.
bool NameHolds(CardId card, std::string_view part) { return EnumName(card).find(part) != std::string_view::npos; }

// IKUSEI_CARD_ShimaDensou_3 gives 3; a name that doesn't end in a number gives 0.
int NumberInName(CardId card) { return ParseNumber<int>(Split(EnumName(card), "_").back()).value_or(0); }

// The kinds that can't be played again while one of them is still in effect.
bool BlocksItsLike(CardId card) { return card == DoubleCard || RaisesStatForATurn(card); }

const CardList* RowOf(CardId card) { return IkuseiCardDataManager::Instance->GetCardListByCardId(card); }

// A list of times may be shorter than its list of cards; the missing times count as 0.
int TimeAt(const std::vector<int>& times, size_t index) { return index < times.size() ? times[index] : 0; }

}  // namespace

bool RaisesStatForGood(CardId card) { return NameHolds(card, "Propertyup_"); }

bool RaisesStatForATurn(CardId card) { return NameHolds(card, "Tmp_"); }

// A card that raises a stat for a turn has its number of turns at the end of its name, fresh fish
// has 15 and DoubleCard 1. Zero means that nothing is counted down.
void SimpleCard::CheckEffectTime() {
    if (RaisesStatForATurn(m_ID)) {
        m_EffectTime = NumberInName(m_ID);
    } else if (m_ID == FreshFish) {
        m_EffectTime = TurnsOfFreshFish;
    } else {
        m_EffectTime = m_ID == DoubleCard ? 1 : 0;
    }
}

// Each call makes a new object, so a later change of a held card's type or time doesn't reach the
// sheet's row. The time stays 0 until AddCard sets it.
HeldCard CardList::GetSimpleCard() const {
    return std::make_shared<SimpleCard>(
        SimpleCard{m_ID, 0, m_ItemName, m_ItemDescription, m_EffectDescription, CardType});
}

void CardList::ShowData() const {
    Log::Info("|CardList| ID:{} [Name:{}] [Description:{}] [EffectDescription:{}] [CardType:{}] [Price:{}]\n",
              static_cast<int>(m_ID), m_ItemName, m_ItemDescription, m_EffectDescription, EnumName(CardType), Price);
}

void PresentList::ShowData() const {
    Log::Info("|PresentList| ID:{} [Name:{}] [EffectDescription:{}] [m_Value_1:{}] [ItemRarity:{}] [Price:{}]\n", m_ID,
              m_ItemName, Languagekey, m_Value_1, EnumName(ItemRarity), Price);
}

// ---- The bag

void CharacterCardPack::AddCard(HeldCard card) {
    // This overwrites the time that the card came with, so a saved time has to be put back after
    // the card is added.
    card->CheckEffectTime();
    CardBag.push_back(std::move(card));
}

HeldCard CharacterCardPack::AddCard(CardId card) {
    const CardList* row = RowOf(card);
    if (!row) return nullptr;
    AddCard(row->GetSimpleCard());
    return CardBag.back();
}

void CharacterCardPack::RemoveCard(const HeldCard& card) {
    // This compares pointers, not ids: of two cards of one kind only the given object goes, and a
    // card that isn't in the bag changes nothing.
    const auto found = std::ranges::find(CardBag, card);
    if (found != CardBag.end()) CardBag.erase(found);
}

HeldCard CharacterCardPack::Find(CardId card) const {
    const auto found = std::ranges::find(CardBag, card, &SimpleCard::m_ID);
    return found == CardBag.end() ? nullptr : *found;
}

std::vector<HeldCard> CharacterCardPack::GetCardBag() {
    // Islands may open between two calls, so the marks are renewed each time. The copied list
    // still shares its cards with the bag: changing a card changes the bag's card, while removing
    // an entry does not.
    SetShimadensouCardUseable();
    return CardBag;
}

void CharacterCardPack::SetShimadensouCardUseable() {
    for (const CardId card : {CardId::IKUSEI_CARD_ShimaDensou_2, CardId::IKUSEI_CARD_ShimaDensou_3,
                              CardId::IKUSEI_CARD_ShimaDensou_4, CardId::IKUSEI_CARD_ShimaDensou_5}) {
        // The number in the name is that of the island. Without a current run all four count as
        // closed.
        const bool open = RunState::Current && RunState::Current->IsIslandOpen(NumberInName(card));
        SetCardType(card, open ? IKUSEI_CARD_USEABLE_TIMEEND : IKUSEI_CARD_UNUSEABLE_SELLABLE_CANTHROW);
    }
}

void CharacterCardPack::SetCardType(CardId card, QavIkuseiEnums::CardType type) {
    for (const HeldCard& held : CardBag) {
        if (held->m_ID == card) held->CardType = type;
    }
}

void CharacterCardPack::PlayCard(HeldCard card) {
    CharacterIkuseiData& trainee = Trainee();
    // The card leaves the bag before it is logged, so that SetCard blocks only the others of its
    // kind. The parameter holds its own reference and keeps the object alive for the lines below.
    RemoveCard(card);
    if (RaisesStatForGood(card->m_ID)) {
        // This has to be set before RunState::UseCard starts the routine, since the routine is
        // what has the card logged.
        trainee.CardLog.SetWaitForAddCard(card);
    } else {
        trainee.CardLog.SetCard(card, *this);
    }
    AudioSystem::PlaySe("J7_SE_156");
    if (RunState::Current) RunState::Current->UseCard(card->m_ID);
    AudioSystem::PlaySe("J7_SE_157");
    trainee.MirelRecorder.AddGetTypeMirelRecode(MirelType::CardsUsed, static_cast<int>(card->m_ID));
}

void CharacterCardPack::UseCard(CardId card) {
    if (const HeldCard held = Find(card)) {
        PlayCard(held);
    } else {
        Log::Warning("The bag holds no {}", EnumName(card));
    }
}

void CharacterCardPack::TurnCost() {
    for (HeldCard& card : CardBag) {
        if (card->m_ID != FreshFish) continue;
        // A new fish goes from 15 to 14 on the first call and rots on the fifteenth. One that
        // already stands at 0 rots on the next call.
        if (card->m_EffectTime > 0) card->m_EffectTime--;
        if (card->m_EffectTime > 0) continue;
        const CardList* rotten = RowOf(RottenFish);
        // Without a row for the rotten fish the fresh one stays at 0, and the change is tried
        // again next turn.
        if (!rotten) continue;
        // The loop variable is a reference, so the rotten fish takes the same place in the bag.
        // Whoever still holds the old object keeps a fresh fish.
        card = rotten->GetSimpleCard();
        if (RunState::Current) RunState::Current->IsShowFishRotMessage = true;
    }
}

std::string CharacterCardPack::CreateSaveData() const {
    SaveCharacterCardPack pack;
    for (const HeldCard& card : CardBag) {
        pack.Cards.push_back(static_cast<int>(card->m_ID));
        pack.EffectTimes.push_back(card->m_EffectTime);
    }
    // Cards without a row here are written back with their times, after the known ones, so that
    // saving doesn't lose them.
    for (const auto& [id, time] : Foreign) {
        pack.Cards.push_back(id);
        pack.EffectTimes.push_back(time);
    }
    return ToJson(pack);
}

void CharacterCardPack::LoadData(const std::string& json) {
    const auto pack = FromJson<SaveCharacterCardPack>(json);
    CardBag.clear();
    Foreign.clear();
    for (size_t i = 0; i < pack.Cards.size(); i++) {
        const int time = TimeAt(pack.EffectTimes, i);
        if (const HeldCard card = AddCard(static_cast<CardId>(pack.Cards[i]))) {
            // AddCard has just given the time of a new card: a fish saved with 4 turns left would
            // otherwise start again at 15.
            card->m_EffectTime = time;
        } else {
            Foreign.emplace_back(pack.Cards[i], time);
        }
    }
}

// ---- The log

void CardLog::SetCard(HeldCard card, CharacterCardPack& bag) {
    // The entry copies the time, so the countdown in the log runs apart from the card object.
    totalUsedCard.push_back({card->m_ID, card->m_EffectTime});
    if (card->m_ID == DoubleCard) IsDoubleEffect = true;
    if (BlocksItsLike(card->m_ID)) CardUnuseable(card->m_ID, bag);
    // The card is moved last because the lines above still read it.
    LastUsedCard = std::move(card);
}

void CardLog::CheckWaitForUseCard(CharacterCardPack& bag) {
    // The exchange empties WaitForUseCard as it hands the card over, so a second call logs
    // nothing.
    if (WaitForUseCard) SetCard(std::exchange(WaitForUseCard, nullptr), bag);
}

void CardLog::CardUnuseable(CardId card, CharacterCardPack& bag) {
    bag.SetCardType(card, IKUSEI_CARD_UNUSEABLE_SELLABLE);
}

bool CardLog::IsInEffect(CardId card) const {
    // Entries stay in the log after their effect ends, so the id alone isn't enough; some entry
    // must have turns left.
    return std::ranges::any_of(totalUsedCard,
                               [&](const CardLogInfo& entry) { return entry.m_ID == card && entry.m_EffectTime > 0; });
}

void CardLog::TurnCost(CharacterCardPack& bag) {
    for (CardLogInfo& entry : totalUsedCard) {
        // Finished entries must be passed over, or an old DoubleCard would switch off the effect
        // of a newer one every turn.
        if (entry.m_EffectTime <= 0) continue;
        // An entry with 3 turns goes to 2, then 1, and ends on the third call; only at that step
        // is its kind freed in the bag.
        if (--entry.m_EffectTime > 0) continue;
        if (entry.m_ID == DoubleCard) IsDoubleEffect = false;
        if (BlocksItsLike(entry.m_ID)) bag.SetCardType(entry.m_ID, IKUSEI_CARD_USEABLE);
    }
}

void CardLog::ClearAllEffectTime() {
    for (CardLogInfo& entry : totalUsedCard) entry.m_EffectTime = 0;
}

std::string CardLog::CreateSaveData() const {
    SaveCardLogPack pack{.IsDoubleEffect = IsDoubleEffect};
    for (const CardLogInfo& entry : totalUsedCard) {
        pack.totalUsedCard.push_back(static_cast<int>(entry.m_ID));
        pack.totalEffectTime.push_back(entry.m_EffectTime);
    }
    return ToJson(pack);
}

void CardLog::LoadData(const std::string& json, CharacterCardPack& bag) {
    const auto pack = FromJson<SaveCardLogPack>(json);
    totalUsedCard.clear();
    for (size_t i = 0; i < pack.totalUsedCard.size(); i++) {
        const CardList* row = RowOf(static_cast<CardId>(pack.totalUsedCard[i]));
        // An id without a row is dropped here, whereas the bag keeps such ids in Foreign.
        if (row) totalUsedCard.push_back({row->m_ID, TimeAt(pack.totalEffectTime, i)});
    }
    IsDoubleEffect = pack.IsDoubleEffect;
    // The bag's save holds no card types, so the block is set again from the flag. The bag must be
    // loaded before the log, or there are no cards yet to block.
    if (IsDoubleEffect) CardUnuseable(DoubleCard, bag);
}

}  // namespace IkuseiCardList
