/*
 * Carries out what an event changes for the trainee: values, fragments, cards, coins and
 * equipment. The event's kind picks the routine, and for happenings the title picks further. The
 * result and the player's answer are asked of the EventManager and not handed in, and some are
 * read only after a notice has closed, so they must still stand there until the routine is done.
 * Success uses up a held Seikou card, while a held Lumen card is spent to turn away a failure or
 * the thief.
 */
#include "game/board/run/event_outcomes.h"

#include "audio/audio_system.h"
#include "core/util/weighted_draw.h"
#include "game/board/map/masu_list_manager.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_notices.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/events/event_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/equipment_change.h"
#include "game/training/routines/record_routines.h"
#include "save/qav_coin_manager.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

namespace {

using namespace QavIkuseiEnums;
using Result = EventManager::Result;

constexpr EquipmentType weapon = EquipmentType::Equipment_TYPE_WEAPON, armour = EquipmentType::Equipment_TYPE_ARMOR;

// What stands in the place of the player's answer, or the last thing when there was none of the three.
template <class T>
T ByAnswer(T first, T second, T third, T otherwise) {
    const int choice = EventManager::CurrentChoice();
    return choice == 1 ? first : choice == 2 ? second : choice == 3 ? third : otherwise;
}

Promise<> Tell(std::string message) {
    // Line breaks at the end are cut, so "Done\n\n" becomes "Done". If there is nothing but line
    // breaks, the search finds no place, adding 1 gives 0, and the whole text goes.
    message.erase(message.find_last_not_of('\n') + 1);
    return Notice(std::move(message), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
}

Routine Gain(EventPropertyData gain, std::string message = "") {
    const CardRarity rarity = Trainee().CharacterInfo.CardRarity;
    // Every gain that passes here is scaled by the rarity, with the factor of the first event
    // square, whatever square the event came from. Losses do not come this way and keep their
    // plain value.
    gain.Multiply(
        MasuListManager::Instance->GetMasuListDataByMasuType(MasuType::Event_1, rarity).NormalEventMagnification);
    co_await CharacterStateChange(gain, true, true, message);
}

Routine GainFragments(EventPropertyData gain, std::string nameKey) {
    // Without a name the phrase gets a blank in its place, as happens when no answer to a season's
    // event was given.
    return Gain(gain, Phrase("msg_obtain_fragment", {{"kakera", nameKey.empty() ? "" : Phrase(nameKey)}}));
}

Routine GainCard(Card card, std::string messageKey) {
    const IkuseiCardList::HeldCard held = Trainee().CardBag.AddCard(card);
    // If the bag gives nothing back, no card is announced and the backpack is not checked.
    if (!held) co_return;
    co_await Tell(Phrase(messageKey, {{"card", Phrase(LanguageDataGroup::IkuseiCard, held->m_ItemName)}}));
    // The check follows the notice, so the player knows of the new card before the bag is looked
    // through.
    co_await CheckCardbackpack();
}

// Taking away wants a positive number: -30 becomes a decrease by 30. Zero goes to the adding side.
void ChangeCoins(int by) {
    by >= 0 ? QAVCoinManager::AddDataByEnum(CoinType::Ikusei, by)
            : QAVCoinManager::DecreaseDataByEnum(CoinType::Ikusei, -by);
}

// ---- the two cards that act by themselves

Routine useSeikouCard() {
    // The success is settled before this is called; the card is announced and then used up, and
    // without one the caller goes on at once.
    if (!Trainee().CardBag.CheckCardInCardBag(Card::IKUSEI_CARD_Seikou)) co_return;
    co_await BoardNotices::ShowAutoUsedCardMessage(AutoUsedCardType::CARD_Seikou);
    Trainee().CardBag.UseCard(Card::IKUSEI_CARD_Seikou);
}

// Asking already spends the card. It may be called only when there is something to turn away, and
// once for each mishap. That is why the callers test for the failure first and leave this on the
// right of the &&.
bool checkLumenCard() {
    if (!Trainee().CardBag.CheckCardInCardBag(Card::IKUSEI_CARD_Lumen)) return false;
    Trainee().CardBag.UseCard(Card::IKUSEI_CARD_Lumen);
    return true;
}

// ---- the events

Routine Season(SeasonEvent event) {
    constexpr int count = SeasonEvent::GainValue;
    // The answer picks the colour that the event has laid down for it, and the amount is the same
    // for all three. Without an answer the gain is empty.
    switch (ByAnswer(event.FirstChoice, event.SecondChoice, event.ThirdChoice, SeasonEvent::Fragment::None)) {
        case SeasonEvent::Fragment::Red: return GainFragments({.FragmentRed = count}, "kakera_select_r");
        case SeasonEvent::Fragment::Blue: return GainFragments({.FragmentBlue = count}, "kakera_select_b");
        case SeasonEvent::Fragment::Green: return GainFragments({.FragmentGreen = count}, "kakera_select_g");
        default: return GainFragments({}, "");
    }
}

Routine Surgery(Result result) {
    if (result == Result::Success) {
        // The card's notice closes before the gain is shown, so the two do not lie over each
        // other.
        co_await useSeikouCard();
        constexpr int gain = HappenEvent::SurgerySuccessValue;
        co_await Gain(EventManager::CreateHappenPropertyData(gain, gain));
    } else if (result == Result::Fail && checkLumenCard()) {
        co_await BoardNotices::ShowAutoUsedCardMessage(AutoUsedCardType::CARD_Lumen_Operation);
    } else if (result == Result::Fail) {
        // This branch is reached only without a Lumen card. The loss goes past Gain and so is not
        // scaled by the rarity.
        co_await CharacterStateChange(EventManager::CreateHappenPropertyData(HappenEvent::SurgeryFailValue, 0), true,
                                      false);
    }
}

Routine ThreeBoxes(Result result) {
    if (result != Result::Success) co_return;
    co_await useSeikouCard();
    // The first answer stands for the big box, the second for the middle and the third for the
    // small one. This is read after the card's notice, and without an answer the count is 0.
    const int count =
        ByAnswer(HappenEvent::ThreeBoxBigValue, HappenEvent::ThreeBoxMiddleValue, HappenEvent::ThreeBoxSmallValue, 0);
    co_await GainFragments(EventManager::CreateHappenPropertyData(0, count), "kakera");
}

// The turn goes on behind his notice.
Routine Thief() {
    // A third is rounded down: of 100 coins it is 33, and of 2 it is none. It is worked out before
    // anything changes, so the notice and the purse agree. A caught thief brings the player 33
    // more, 133 in all; otherwise 67 are left.
    const int amount = QAVCoinManager::GetDataByEnum(CoinType::Ikusei) / 3;
    const bool isCaught = checkLumenCard();
    if (isCaught) co_await BoardNotices::ShowAutoUsedCardMessage(AutoUsedCardType::CARD_Lumen_Steal);
    Tell(Phrase(isCaught ? "msg_ostcoin" : "msg_hap_002", {{"coin", amount}}));
    ChangeCoins(isCaught ? amount : -amount);
}

Routine NothingForged(std::string key) { co_await Question(Phrase(key), {.OnlyYes = true}); }

Routine Blacksmith(Result result) {
    if (result == Result::Success) {
        co_await useSeikouCard();
        // Weapon and armour each move by one rank and are awaited in turn, so their windows come
        // one after the other. Each brings its own words for the case that nothing is forged.
        co_await ChangeEquipmentRank(weapon, +1, "msg_rank_up_1", NothingForged("msg_rank_up_2"));
        co_await ChangeEquipmentRank(armour, +1, "msg_rank_up_3", NothingForged("msg_rank_up_4"));
    } else if (result == Result::Fail && checkLumenCard()) {
        co_await BoardNotices::ShowAutoUsedCardMessage(AutoUsedCardType::CARD_Lumen_Forging);
    } else if (result == Result::Fail) {
        co_await ChangeEquipmentRank(weapon, -1, "msg_trap7_1", NothingForged("msg_trap7_2"));
        co_await ChangeEquipmentRank(armour, -1, "msg_trap7_3", NothingForged("msg_trap7_4"));
    }
}

Routine CopyCard() {
    const auto& bag = Trainee().CardBag.CardBag;
    // With an empty bag there is nothing to copy, and the event ends without sound or notice.
    if (bag.empty()) return {};
    AudioSystem::PlaySe("J7_SE_156");
    // The card's id is taken by value before the copy is added, so a change of the bag cannot
    // disturb it.
    return GainCard(DrawEvenly(bag)->m_ID, "msg_hap_004");
}

Routine Benefactor() {
    // The amount is read once at the start, so what is told is also what is paid, though the coins
    // arrive only after the notice and the check of the backpack.
    const int amount = Trainee().GetNowHap005Money();
    co_await Tell(Phrase("msg_hap_006", {{"coin", amount}}));
    co_await CheckCardbackpack();
    ChangeCoins(amount);
}

Routine WhimsicalGift() {
    // Only cards that are meant for happenings are drawn from, all with the same chance. If none
    // is left after the selection, nothing is given.
    const auto cards = IkuseiCardDataManager::WithPlainKeys(
        IkuseiCardDataManager::Instance->GetCardListsByGetCardMethod(GetCardMethod::IKUSEI_HAPPENEVENT));
    if (cards.empty()) return {};
    AudioSystem::PlaySe("J7_SE_156");
    return GainCard(DrawEvenly(cards)->m_ID, "msg_hap_007");
}

Routine LoveGift() {
    // Numbers under 50 give the Fuukatsu card, 50 and above the HpRecover card.
    const Card card = Random::Range(0, 100) < 50 ? Card::IKUSEI_CARD_Fuukatsu : Card::IKUSEI_CARD_HpRecover;
    return GainCard(card, "msg_npc_find_card");
}

// The card carries the pawn off, and the stop over there spends the evening.
Routine Runaway() {
    if (EventManager::CurrentChoice() != 1) co_return;
    // This has to come before the card is played, because the stop at the other end happens while
    // PlayCard is still awaited.
    ThePawn().SkipPlayTurnAndHappenEvent();
    co_await GameMaster().PlayCard(Card::IKUSEI_CARD_Mokudekichi);
    ThePawn().isSkipPlayTurnAndHappenEvent = false;  // it may have come to nothing
}

Routine Happening(HappenEvent::Titles title) {
    using enum HappenEvent::Titles;
    // The result is read once, at the call, and handed to those happenings that can fail.
    const Result result = EventManager::EventResult();
    switch (title) {
        case TavenroksSurgery: return Surgery(result);
        // The leading colons are needed: inside this function the title of the same name hides the
        // routine.
        case ThreeBoxes: return ::ThreeBoxes(result);
        case TavenrokThief: return Thief();
        case CrodelBlacksmith: return Blacksmith(result);
        case CrodelCopy: return CopyCard();
        case MoneyDistributor: return Benefactor();
        case TessunWhimsical: return WhimsicalGift();
        case LumfyLove: return LoveGift();
        case ZinnikRunaway: return Runaway();
        case None: return {};
    }
    return {};
}

}  // namespace

// This is no coroutine itself. It reads the event at once and passes copies on, so the event need
// not outlast the call.
Routine updateCharacterState(const Ikusei::Event& event) {
    const GrowType growth = Trainee().CharacterInfo.growType;
    switch (event.Kind) {
        case Ikusei::Event::Kinds::Sr: return Gain(EventManager::Instance->GetSrPropertyData(growth));
        case Ikusei::Event::Kinds::Ur: return Gain(EventManager::Instance->GetUrPropertyData(growth));
        // The casts rely on the kind alone, so an event must carry the kind that belongs to its
        // class.
        case Ikusei::Event::Kinds::Season: return Season(static_cast<const SeasonEvent&>(event));
        case Ikusei::Event::Kinds::Happen: return Happening(static_cast<const HappenEvent&>(event).Title);
        default: return {};
    }
}
