#include "game/training/routines/inclination_events.h"

#include <fmt/ranges.h>

#include "audio/audio_system.h"
#include "content/sheets/game_main_parameter.h"
#include "core/util/for_now.h"
#include "core/util/weighted_draw.h"
#include "engine/draw/canvas_group.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/record_routines.h"
#include "input/simple_game_pad_catcher.h"
#include "save/qav_coin_manager.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

namespace {

constexpr float Interest = 0.2f;

// The board's commands rest meanwhile.
Routine Announce(std::string message, Routine afterwards = {}) {
    const Ref<TalentPlanGame> page = TalentPlanGame::Instance;
    {
        const PadLock pad(page->SGPC);
        const ForNow commands(page->operationsCanvasGroup, page->operationsCanvasGroup->Interactable, false);
        co_await DialogsAreGone();
        co_await Notice(message, {.AutoCloseTime = 2, .UesSizeMockup = YesNoSzieType::X1000_Y360});
        co_await std::move(afterwards);
    }
    page->ResetButton(1);
}

Routine PayInterest() {
    const auto coins = static_cast<float>(QAVCoinManager::GetDataByEnum(CoinType::Ikusei));
    QAVCoinManager::AddDataByEnum(CoinType::Ikusei, static_cast<int>(coins * Interest));
    TalentPlanGame::Instance->UpdateAllUi();
    co_return;
}

// Their names.
std::vector<std::string> GiveLuckyCards() {
    const auto cards = IkuseiCardDataManager::Instance->GetCardListsByGetCardMethod(
        QavIkuseiEnums::GetCardMethod::IKUSEI_INCLINATIONSKILL);
    std::vector<std::string> names;
    if (cards.empty()) return names;
    for (int i = 0; i < GameMainParameter::Instance.InclinationType_Variety_GetCardAmount; i++) {
        const IkuseiCardList::CardList& card = *DrawEvenly(cards);
        Trainee().CardBag.AddCard(card.GetSimpleCard());
        names.push_back(Phrase(LanguageDataGroup::IkuseiCard, card.m_ItemName));
    }
    return names;
}

}  // namespace

Routine SportsInclinationSkillEvent() { co_await Announce(Phrase("msg_shakariki")); }

Routine IntelligenceInclinationSkillEvent() { co_await Announce(Phrase("msg_tousi"), PayInterest()); }

Routine VarietyInclinationSkillEvent() {
    const std::string cards = fmt::format("{}", fmt::join(GiveLuckyCards(), "\n"));
    AudioSystem::PlaySe("J7_SE_156");
    co_await Announce(Phrase("msg_lucky", {{"card", cards}}), CheckCardbackpack());
}
