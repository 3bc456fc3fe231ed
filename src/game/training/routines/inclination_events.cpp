/*
 * Gives the trainee the gift of an inclination and announces it in a notice that closes itself
 * after two seconds. Coins and cards are booked before the notice opens, so they don't depend on
 * how it is closed. The sports event changes nothing here and shows its message.
 */
#include "game/training/routines/inclination_events.h"

#include <fmt/ranges.h>

#include "audio/audio_system.h"
#include "content/sheets/game_main_parameter.h"
#include "core/util/weighted_draw.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "save/qav_coin_manager.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

namespace {

constexpr float Interest = 0.2f;

Routine Announce(std::string message) {
    co_await Notice(std::move(message), {.AutoCloseTime = 2, .UesSizeMockup = YesNoSzieType::X1000_Y360});
}

// Their names.
std::vector<std::string> GiveLuckyCards() {
    const auto cards = IkuseiCardDataManager::Instance->GetCardListsByGetCardMethod(
        QavIkuseiEnums::GetCardMethod::IKUSEI_INCLINATIONSKILL);
    std::vector<std::string> names;
    if (cards.empty()) return names;
    // Each card is drawn from the full list, so the same one can come twice and is then named
    // twice. The empty list has been turned away above, as there would be nothing to draw.
    for (int i = 0; i < GameMainParameter::Instance.InclinationType_Variety_GetCardAmount; i++) {
        const IkuseiCardList::CardList& card = *DrawEvenly(cards);
        Trainee().CardBag.AddCard(card.GetSimpleCard());
        names.push_back(Phrase(LanguageDataGroup::IkuseiCard, card.m_ItemName));
    }
    return names;
}

}  // namespace

Routine SportsInclinationSkillEvent() { co_await Announce(Phrase("msg_shakariki")); }

Routine IntelligenceInclinationSkillEvent() {
    const auto coins = static_cast<float>(QAVCoinManager::GetDataByEnum(CoinType::Ikusei));
    // The cast drops the fraction: 37 coins bring 7, and 4 bring none.
    QAVCoinManager::AddDataByEnum(CoinType::Ikusei, static_cast<int>(coins * Interest));
    co_await Announce(Phrase("msg_tousi"));
}

Routine VarietyInclinationSkillEvent() {
    const std::string cards = fmt::format("{}", fmt::join(GiveLuckyCards(), "\n"));
    AudioSystem::PlaySe("J7_SE_156");
    co_await Announce(Phrase("msg_lucky", {{"card", cards}}));
}
