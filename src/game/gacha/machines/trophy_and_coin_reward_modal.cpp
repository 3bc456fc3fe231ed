/*
 * Pays a set of coin and trophy counts into the coin manager and shows them in a modal. Two lists
 * of member pointers tie the counts to their enumeration values, so that setting, paying and
 * showing follow the same order. The modal works on its own copy of the option. A caller who pays
 * first must therefore hand the option over afterwards, with isPaid already set, or the same
 * counts are paid again when the modal opens.
 */
#include "game/gacha/machines/trophy_and_coin_reward_modal.h"

#include "audio/audio_system.h"
#include "engine/draw/text.h"
#include "ui/motion/ui_playable.h"

using Option = TrophyAndCoinRewardModalOption;

DESCRIBE(TrophyAndCoinRewardModal) {
    c.Base<CharacterModal>();
    c.Field("MedalCounts", &TrophyAndCoinRewardModal::MedalCounts);
    c.Field("TrophyCounts", &TrophyAndCoinRewardModal::TrophyCounts);
    c.Field("Trophies", &TrophyAndCoinRewardModal::Trophies);
    c.Field("GETTextObject", &TrophyAndCoinRewardModal::GETTextObject);
    c.Field("OKButton", &TrophyAndCoinRewardModal::OKButton);
    c.Operation("OKButtonClick", &TrophyAndCoinRewardModal::OKButtonClick);
}

namespace {

// In the order of their enumerations.
constexpr std::array Medals{&Option::TavenrokMedalCount, &Option::GoldTavenrokMedalCount, &Option::FelniaMedalCount};
constexpr std::array Cups{&Option::BronzeTrophyCount, &Option::SilverTrophyCount, &Option::GoldTrophyCount,
                          &Option::PlatinumTrophyCount};

}  // namespace

void Option::SetRewardCount(CoinType type, int count) {
    // A coin type past the third is dropped here, whereas a trophy type outside the list makes
    // Cups.at throw.
    if (static_cast<size_t>(type) < Medals.size()) this->*Medals[static_cast<size_t>(type)] = count;
}

void Option::SetRewardCount(TrophyType type, int count) { this->*Cups.at(static_cast<size_t>(type)) = count; }

void Option::Pay() {
    // The flag goes up before the first coin is added, so a second call on this option, or on a
    // copy made after the first call, adds nothing.
    if (std::exchange(isPaid, true)) return;
    for (size_t i = 0; i < Medals.size(); ++i) {
        QAVCoinManager::AddDataByEnum(static_cast<CoinType>(i), this->*Medals[i]);
    }
    for (size_t i = 0; i < Cups.size(); ++i) {
        QAVCoinManager::AddDataByEnum(static_cast<TrophyType>(i), this->*Cups[i]);
    }
}

void TrophyAndCoinRewardModal::OnActivateWidget(ModalOptionPtr option) {
    auto reward = std::any_cast<Option>(option->Param);
    reward.Pay();
    AudioSystem::PlaySe(reward.showTrophy ? "QAV_SE_014" : "J7_SE_168");
    Trophies->SetActive(reward.showTrophy);
    GETTextObject->SetActive(reward.showGET);
    for (size_t i = 0; i < Medals.size(); ++i) {
        const int count = reward.*Medals[i];
        MedalCounts.at(i)->SetText(fmt::format("X{}", count));
        // With showGET a count of 0 hides the text's parent, picture and all; without it the coin
        // stays and reads X0.
        MedalCounts.at(i)->GetObject().Parent()->SetActive(count != 0 || !reward.showGET);
    }
    for (size_t i = 0; i < Cups.size(); ++i) {
        TrophyCounts.at(i)->SetText(fmt::format("X{}", reward.*Cups[i]));
    }
    SGPC->BindDefaultButtonAndAutoSelect(OKButton, 0.3f);
}

void TrophyAndCoinRewardModal::OKButtonClick() {
    if (IsBusy()) return;
    ModalResult = true;
    AudioSystem::Common_DecideSe();
    OKButton->Get<UIPlayable>()->Play("fl_ok");
    PlayClose();
}
