/*
 * Finds a card's classes in a constant table, by a word of the enumerator's name. Play makes the
 * card with Create and awaits its action. Create calls SetInit, which comes back here through
 * CreateBehavior for the descriptor, so one lookup, EntryOf, settles both the class and the
 * descriptor.
 */
#include "game/training/cards/card_class_registry.h"

#include <algorithm>

#include "core/util/text.h"
#include "engine/services/log.h"
#include "game/training/cards/card_behaviors.h"
#include "game/training/cards/dokodemo_card.h"
#include "game/training/cards/effect_cards.h"
#include "game/training/cards/move_cards.h"
#include "game/training/cards/passive_cards.h"
#include "game/training/cards/warp_cards.h"

namespace CardClassRegistry {

namespace {

// Plain function pointers, which a lambda without captures converts to; that lets the whole table
// be constexpr.
struct Entry {
    std::string_view token;
    std::shared_ptr<Card> (*createCard)();
    std::unique_ptr<CardBehaviorBase> (*createBehavior)(CardId);
};

template <class Behavior>
std::unique_ptr<CardBehaviorBase> NewBehavior(CardId card) {
    // A BehaviorOfOne carries its card in its type, so the argument goes unused there.
    if constexpr (std::is_constructible_v<Behavior, CardId>) {
        return std::make_unique<Behavior>(card);
    } else {
        return std::make_unique<Behavior>();
    }
}

template <class Kind, class Behavior = BehaviorOfFamily<Kind>>
constexpr Entry Classes(std::string_view token) {
    return {token, []() -> std::shared_ptr<Card> { return std::make_shared<Kind>(); }, NewBehavior<Behavior>};
}

// Tokens are compared whole: "Susumu" doesn't catch a BaisokuSusumu card. The order is free as
// long as no token occurs twice.
constexpr Entry entries[] = {
    Classes<SusumuCard, SusumuBehaviorCard>("Susumu"),
    Classes<BaisokuSusumuCard, BaisokuSusumuBehaviorCard>("BaisokuSusumu"),
    Classes<LumenCard, LumenBehaviorCard>("Lumen"),
    Classes<DeaiCard, DeaiBehaviorCard>("Deai"),
    Classes<SayonaraCard, SayonaraBehaviorCard>("Sayonara"),
    Classes<TakatobiCard, TakatobiBehaviorCard>("Takatobi"),
    Classes<MaasukuCard, MaasukuBehaviorCard>("Maasuku"),
    Classes<SeikouCard, SeikouBehaviorCard>("Seikou"),
    Classes<MasubaiCard, MasubaiBehaviorCard>("Masubai"),
    Classes<FuukatsuCard, FuukatsuBehaviorCard>("Fuukatsu"),
    Classes<SyoopueidouCard, SyoopueidouBehaviorCard>("Syoopueidou"),
    Classes<OkanemochiCard, OkanemochiBehaviorCard>("Okanemochi"),
    Classes<ShimaDensouCard, ShimaDensouBehaviorCard>("ShimaDensou"),
    Classes<DokodemoCard, DokodemoBehaviorCard>("Dokodemo"),
    Classes<MokudekichiCard, MokudekichiBehaviorCard>("Mokudekichi"),
    Classes<PropertyupCard, PropertyupBehaviorCard>("Propertyup"),
    Classes<PropertyupTmpCard, PropertyupTmpBehaviorCard>("PropertyupTmp"),
    Classes<HpRecoverCard, HpRecoverBehaviorCard>("HpRecover"),
    Classes<ShinsennaSakeCard, ShinsennaSakeBehaviorCard>("ShinsennaSake"),
    Classes<KusaatanaSakeCard, KusaatanaSakeBehaviorCard>("KusaatanaSake"),
    Classes<HatasichoCard, HatasichoBehaviorCard>("Hatasicho"),
};

const Entry* EntryOf(CardId card) {
    const auto words = Split(EnumName(card), "_");
    // IKUSEI_CARD_Susumu_3 splits into four words, with Susumu at index 2. A shorter name has no
    // such word and counts as a card without a class.
    if (words.size() < 3) return nullptr;
    const auto entry = std::ranges::find(entries, words[2], &Entry::token);
    return entry == std::end(entries) ? nullptr : entry;
}

}  // namespace

std::shared_ptr<Card> Create(CardId card) {
    const Entry* entry = EntryOf(card);
    // The plain Card has an empty action. Its warning comes out of SetInit, when CreateBehavior
    // finds no entry either.
    const auto made = entry ? entry->createCard() : std::make_shared<Card>();
    made->SetInit(card);
    return made;
}

std::unique_ptr<CardBehaviorBase> CreateBehavior(CardId card) {
    const Entry* entry = EntryOf(card);
    return entry ? entry->createBehavior(card) : nullptr;
}

Routine Play(CardId card) {
    // Held in the routine's frame for as long as the action runs: CardAction works on the card's
    // members across its waits, and nothing else here owns the card.
    const auto played = Create(card);
    co_await played->CardAction();
}

}  // namespace CardClassRegistry
