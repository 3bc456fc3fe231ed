/*
 * Lists what a draw brought and answers its caller with true to leave or false to draw again.
 * Activation fills the cells, links them for the pad and fades them in; while isFade holds, cell
 * clicks and DoClose do nothing. A click on a cell opens its reward large. The again button asks
 * the machine's screen for coins and, when they are granted, fades this list out and closes it
 * with the other answer. Leaving is passed on to the machine's screen instead of being done here.
 */
#include "game/gacha/machines/qav_gacha_machine_reward_results_modal.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/animation/tween.h"
#include "game/characters/screens/character_pictures.h"
#include "game/gacha/collection/capsule_looks.h"
#include "game/gacha/machines/machine_coins.h"
#include "game/gacha/machines/qav_gacha_machine_modal.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

using Results = QavGachaMachineRewardResultsModal;

DESCRIBE(QavGachaMachineRewardBase) {
    c.Base<Component>();
    c.Field("Card", &QavGachaMachineRewardBase::Card);
    c.Field("Present", &QavGachaMachineRewardBase::Present);
    c.Field("SpecialLightType", &QavGachaMachineRewardBase::SpecialLightType);
    c.Field("SpecialLight", &QavGachaMachineRewardBase::SpecialLight);
    c.Field("Cursor", &QavGachaMachineRewardBase::Cursor);
}
DESCRIBE(QavGachaMachineRewardResultsModal) {
    c.Base<Modal>();
    c.Field("delayDuration", &Results::delayDuration);
    c.Field("FadeDuration", &Results::FadeDuration);
    c.Field("MainPanel", &Results::MainPanel);
    c.Field("RewardsPanel", &Results::RewardsPanel);
    c.Field("RewardBaseList", &Results::RewardBaseList);
    c.Field("AgainButton", &Results::AgainButton);
    c.Field("BackButton", &Results::BackButton);
    c.Field("AgainText", &Results::AgainText);
    c.Field("Coins", &Results::Coins);
    c.Field("SGPC", &Results::SGPC);
    c.Operation("OnTenTurnAgain", &Results::OnTenTurnAgain);
    c.Operation("DoClose", &Results::DoClose);
    c.Operation("OnPlaySelectingSE", &Results::OnPlaySelectingSE);
}

Promise<bool> ShowResults(RewardResultsParam draw) {
    return Browser::ShowModalUntilGone<bool>("QavGachaMachineRewardResultsModal", std::move(draw));
}

void QavGachaMachineRewardBase::SetRewardInfo(const QavVending::Reward& shown) {
    reward = shown;
    Card->GetObject().SetActive(reward.isCard);
    Present->GetObject().SetActive(!reward.isCard);
    reward.isCard ? Card->SetImageByRewardRarity(reward) : Present->Initialize(reward);
    // The comparison leans on the order of RewardPermutation: the light is on for the threshold
    // rank itself and for every rank after it.
    SpecialLight->SetActive(RankOf(reward) >= SpecialLightType);
}

void Results::OnActivateWidget(ModalOptionPtr option) {
    GetObject().SetSiblingIndex(1);  // over the machine, under the fade
    AudioSystem::Common_WindowOpenSe();
    // Here only AskForMore turns this to false, so a list that is closed along with its machine
    // answers that the player has left.
    ModalResult = true;
    const auto& draw = std::any_cast<const RewardResultsParam&>(option->Param);
    GachaModal = draw.Modal;
    // The smaller count keeps both lists within their bounds. It is also the number of turns
    // AskForMore asks for: twelve rewards in ten cells would show ten and offer ten more.
    TurnTime = std::min(draw.RewardList.size(), RewardBaseList.size());
    AgainText->SetText(Phrase(LanguageDataGroup::OutGameAll, TurnTime == 1 ? "gacha1_again" : "gacha10_again"));
    ShowCells(draw.RewardList);
    SetNavigation();
    Coins->ShowOnly(GachaModal->gachaType);

    // With the default durations the cells stay locked for about a second, 0.5 of delay and 0.5 of
    // fade.
    isFade = true;
    RewardsPanel->Alpha = 0;
    Tween::Alpha(RewardsPanel, 1, FadeDuration).Delay(delayDuration).Ease(Ease::InOutQuart).OnEnd(this, [this] {
        isFade = false;
        ShowHints();
    });
    SGPC->BindDefaultButtonAndAutoSelect(AgainButton, 0.5f);
    SGPC->Cancel_ButtonDownAction = {this, [this] { DoClose(); }};
}

void Results::ShowCells(const std::vector<QavVending::Reward>& rewards) {
    for (size_t i = 0; i < RewardBaseList.size(); ++i) {
        const auto cell = RewardBaseList[i];
        cell->GetObject().SetActive(i < TurnTime);
        if (i >= TurnTime) continue;
        cell->SetRewardInfo(rewards[i]);
        // The cell is captured by value because the handler outlives the loop, and isFade is
        // tested at the click, not here.
        cell->Get<Button>()->OnClick.Add(this, [this, cell] {
            if (!isFade) Begin(ShowRewardDetail(cell));
        });
    }
    if (TurnTime == 1) RewardBaseList.front()->GetObject().Scale = Vector3(1.8f);
}

void Results::SetNavigation() {
    constexpr size_t columns = 5, columnsOverBack = 2;
    PadLinks::Controls cells;
    for (size_t i = 0; i < TurnTime; ++i) cells.push_back(RewardBaseList[i]->Get<Button>());
    PadLinks::Grid(cells, columns, PadLinks::Ends::Open);
    for (size_t i = 0; i < cells.size(); ++i) {
        // Cells with no row beneath them lead down to the buttons. Of ten cells, 5 and 6 go to
        // BackButton and 7, 8 and 9 to AgainButton; a lone cell goes to BackButton.
        if (i + columns >= cells.size()) cells[i]->DownLink = i % columns < columnsOverBack ? BackButton : AgainButton;
    }
    // With two full rows the way up lands in the lower one, on its second or fourth cell;
    // otherwise both buttons lead to the first. At least one cell is needed, since at() throws on
    // an empty list.
    const bool isFull = cells.size() == 2 * columns;
    BackButton->UpLink = cells.at(isFull ? 6 : 0);
    AgainButton->UpLink = cells.at(isFull ? 8 : 0);
}

Routine Results::ShowRewardDetail(Ref<QavGachaMachineRewardBase> cell) {
    if (GameSetting::IsTouchMode()) {
        for (const auto& each : RewardBaseList) each->Cursor->SetActive(each == cell);
    }
    co_await Browser::ShowModalUntilGone("QavGachaShowDrawnCardModal", cell->reward);
}

Routine Results::AskForMore() {
    AudioSystem::J7_DecideSe();
    // A refusal leaves the list open and its answer unchanged.
    if (co_await GachaModal->AskForCoins(static_cast<int>(TurnTime), true) != true) co_return;
    isLeaving = true;
    ModalResult = false;
    // The pictures are forgotten after the fade, as the cells still show them until then.
    co_await Tween::Alpha(MainPanel, 0, FadeDuration).Ease(Ease::InOutQuart).Ended().Finally(this, [this] {
        CharacterPictures::ForgetFrameThumbnails();
        CharacterPictures::ForgetCards();
        Close();
    });
}

// The machine closes this list together with itself.
void Results::DoClose() {
    if (isFade) return;
    AudioSystem::Common_WindowCloseSe();
    // False because the closing sound has just been played here.
    GachaModal->DoClose(false);
}

void Results::OnPlaySelectingSE() {
    // The first selection after opening is the automatic one on AgainButton, so it stays silent
    // and uses up the flag.
    if (!std::exchange(skipSeOnceAtFirstIntoModal, false)) AudioSystem::Common_SelectSe();
}
