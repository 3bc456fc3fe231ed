/*
 * Offers the cards of the square's table in a roulette and puts the winners into the bag. The
 * roulette knows cards only by their displayed names, so names go in and come out, and are matched
 * to the table's rows again afterwards. PrepareAction loads the screen and the pictures ahead and
 * changes nothing in the run.
 */
#include "game/board/squares/free_card_masu.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "audio/audio_system.h"
#include "engine/draw/sprite.h"
#include "engine/draw/texture.h"
#include "game/training/items/card_pictures.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/roulette/random_pick_modal.h"
#include "game/training/routines/record_routines.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/prepare_screen.h"
#include "ui/texts/phrase.h"

DESCRIBE(FreeCardMasu) { c.Base<Masu>(); }

namespace {

using Rows = std::vector<const IkuseiCardList::CardList*>;

std::string NameOf(const IkuseiCardList::CardList* card) {
    return Phrase(LanguageDataGroup::IkuseiCard, card->m_ItemName);
}

Rows RowsOf(const std::vector<std::string>& keys) {
    Rows rows;
    for (const std::string& key : keys) {
        const auto* row = IkuseiCardDataManager::Instance->FindCardByName(key);
        // An unknown key is logged and left out, so the result can be shorter than the list of
        // keys.
        row ? rows.push_back(row) : Log::Warning("There is no card {}", key);
    }
    return rows;
}

RandomPickParam RouletteOf(const Rows& offered, const Rows& certain) {
    RandomPickParam roulette{.WantPickAmount = 2, .WantRandomPick = true};
    for (const auto* card : offered) roulette.PickDatas.push_back({NameOf(card), CardPicture(card->m_ID)});
    for (const auto* card : certain) {
        Log::Info("{}", card->m_ItemName);
        // Cards from the final list are named as results in advance. With an empty list nothing is
        // fixed.
        roulette.SpecifiedResults.push_back(NameOf(card));
    }
    return roulette;
}

// Gives a line for each card.
std::vector<std::string> PutIntoBag(const Rows& offered, const std::vector<std::string>& winners) {
    Rows won;
    // NameOf is used in both directions, so the text has to be the same as when the roulette was
    // filled. If two offered cards share a name, the first one is taken.
    for (const std::string& name : winners) won.push_back(*std::ranges::find(offered, name, NameOf));
    const int copies = ReceiveCards(won);
    std::vector<std::string> lines;
    for (const std::string& name : winners) {
        // Each winner gets as many lines as copies were received: two winners with two copies each
        // make four lines.
        lines.insert(lines.end(), copies, Phrase("msg_npc_find_card", {{"card", name}}));
    }
    return lines;
}

}  // namespace

void FreeCardMasu::PrepareAction() {
    PrepareScreen("RandomPickModal");
    for (const auto* card : RowsOf(IkuseiCardDataManager::Instance->GetCardMasuTableByMasuType(masuType).pickList)) {
        // A card may lack a picture, or the picture a texture; such cards are simply not prepared.
        if (const auto picture = CardPicture(card->m_ID); picture && picture->Texture) picture->Texture->Prepare();
    }
}

Routine FreeCardMasu::BlockAction() {
    const auto& table = IkuseiCardDataManager::Instance->GetCardMasuTableByMasuType(masuType);
    const Rows offered = RowsOf(table.pickList);
    if (offered.empty()) co_return;
    const auto winners = co_await SpinRoulette(RouletteOf(offered, RowsOf(table.finalPickList)));
    // Without winners the bag stays as it is, and no sound or notice follows.
    if (!winners || winners->empty()) co_return;
    const auto lines = PutIntoBag(offered, *winners);
    AudioSystem::PlaySe("J7_SE_156");

    // Two lines fit the lower window. Three or more, such as the four of a doubled win, take the
    // higher one.
    const auto size = lines.size() < 3 ? YesNoSzieType::X1000_Y360 : YesNoSzieType::X1000_Y500;
    co_await DialogsAreGone();
    co_await Notice(fmt::format("{}", fmt::join(lines, "\n")), {.UesSizeMockup = size});
    co_await Seconds(0.35f);
    // Comes last, when the new cards are in the bag and the player has read about them.
    co_await CheckCardbackpack();
}
