/*
 * Runs the two sorts of chest. A plain chest turns its kind into cards, hands them over, lists
 * them and then clears its square for good. A random chest leaves its contents to OpenOddChest and
 * may reveal a secret code afterwards. Both wait for their dialogs, so what follows in a routine
 * can rely on these being over.
 */
#include "game/board/squares/treasure_masu.h"

#include <fmt/ranges.h>

#include "audio/audio_system.h"
#include "core/util/text.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/run/board_notices.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/chests/random_treasure_chest_modal.h"  // upwards: one square holds such a chest
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/items/treasure_chest_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "game/training/routines/record_routines.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/pages/prepare_screen.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(TreasureMasu) { c.Base<Masu>(); }
DESCRIBE(RandomTreasureMasu) { c.Base<Masu>(); }

using IkuseiCardList::CardList;

namespace {

std::vector<const CardList*> CardsInChest(MasuType kind) {
    const TreasureChestDataManager& chests = *TreasureChestDataManager::Instance;
    std::vector<const CardList*> cards;
    for (const std::string& name : chests.GetTeasuresListByMasuType(kind)) {
        const auto* content = chests.GetTreasureChestListByName(name);
        // Names without data and ids without a card are left out, so the list can be shorter than
        // the chest's or empty.
        if (!content) continue;
        // For these chests the amount is a card's id and not a count.
        const auto id = static_cast<QavIkuseiEnums::Card>(content->Amount());
        if (const auto* card = IkuseiCardDataManager::Instance->GetCardListByCardId(id)) cards.push_back(card);
    }
    return cards;
}

// Fills the places card1, card2 and so on. With two copies, a name stands twice in its place, on
// separate lines.
std::string ListOf(const std::vector<const CardList*>& cards, int copies) {
    if (cards.empty()) return Phrase("msg_chest_empty");
    std::string text = CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup::IkuseiAll, "msg_cardmas");
    for (size_t i = 0; i < cards.size(); i++) {
        const std::vector names(copies, Phrase(LanguageDataGroup::IkuseiCard, cards[i]->m_ItemName));
        text = FillIn(text, {{fmt::format("card{}", i + 1), fmt::format("{}", fmt::join(names, "\n"))}});
    }
    // With two cards, the text is cut before "${card3"; if no place is left over, find gives npos
    // and the whole text stays.
    return std::string(Trim(text.substr(0, text.find("${card"))));  // the text may have room for more
}

// No member of the square: that is replaced at its end.
Routine OpenChest(Ref<TreasureMasu> square) {
    const auto cards = CardsInChest(square->GetMasuType());
    // The number of copies is decided here, and both the list and the dialog's size follow it.
    const int copies = ReceiveCards(cards);
    if (!cards.empty()) AudioSystem::PlaySe("J7_SE_156");

    const auto size = copies == 1 ? YesNoSzieType::X800_Y360 : YesNoSzieType::X800_Y500;
    co_await DialogsAreGone();
    co_await Notice(ListOf(cards, copies), {.UesSizeMockup = size});
    co_await Seconds(0.35f);
    co_await CheckCardbackpack();
    // Has to be last, as the square is replaced by it.
    square->ResetMasu(true);
}

Routine ShowSecretCode() {
    AudioSystem::PlaySe("J7_SE_227");
    co_await Browser::ShowModalUntilGone("PasswordGutInModal");
    co_await BoardNotices::TellInPassing(Phrase("msg_last_boss1"));
}

}  // namespace

// Hands on the free routine without being a coroutine itself, so no member code is resumed once
// the square is gone.
Routine TreasureMasu::BlockAction() { return OpenChest(this); }

void TreasureMasu::ResetMasu(bool bindToPlayer) { MapDataLoader::Instance->ClearForGood(this, bindToPlayer); }

void RandomTreasureMasu::PrepareAction() { PrepareScreen("RandomTreasureChestPickModal"); }

Routine RandomTreasureMasu::BlockAction() {
    SimpleGuideController::SkipShowGuideOnce();
    // Found before the chest opens: a defeat by its trap is stored at once.
    const bool findsCode = HidesSecretCode() && !std::exchange(RunState::Current->isGotSecretCode, true);
    // The list is fetched through the square's kind before the wait begins.
    co_await OpenOddChest(TreasureChestDataManager::Instance->GetRandomTeasuresListByMasuType(GetMasuType()));
    // Uses only the local answer from before the chest opened. The run's flag was set then, so a
    // later chest doesn't show the code again.
    if (findsCode) co_await ShowSecretCode();
}

bool RandomTreasureMasu::HidesSecretCode() const {
    // The kind alone is not enough: the object's name must contain "key", in upper or lower case.
    return GetMasuType() == MasuType::RandomTreasure_8 && ToLower(GetObject().Name).find("key") != std::string::npos;
}
