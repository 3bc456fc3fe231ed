/*
 * Runs the screen of one capsule machine, from loading its scene to fading out. A draw asks for
 * consent and coins, takes the coins and saves the rewards, and only then shows the performance
 * and the results, so breaking off the show loses nothing. `gachaType` selects scene, texts, coin
 * and odds throughout. The odds panel lies over the same screen and borrows its cancel button for
 * a while.
 */
#include "game/gacha/machines/qav_gacha_machine_modal.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "engine/objects/scene.h"
#include "engine/objects/world.h"
#include "game/gacha/machines/machine_coins.h"
#include "game/gacha/machines/qav_gacha_machine_dialogs.h"
#include "game/gacha/machines/qav_gacha_machine_reward_results_modal.h"
#include "game/gacha/performance/qav_gacha_machine_playable_director_manager.h"
#include "game/gacha/vending/purchase_modals.h"  // upwards: the cabinet's dialog tells of missing coins
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"
#include "ui/pages/prepare_screen.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(GachaBannerController) {
    c.Base<Component>();
    c.Field("Cards", &GachaBannerController::Cards);
    c.Field("Characters", &GachaBannerController::Characters);
}
DESCRIBE(QavGachaMachineModal) {
    c.Base<Modal>();
    c.Field("MainContainer", &QavGachaMachineModal::MainContainer);
    c.Field("SGPC", &QavGachaMachineModal::SGPC);
    c.Field("gacha", &QavGachaMachineModal::gacha);
    c.Field("Coins", &QavGachaMachineModal::Coins);
    c.Field("TitleText", &QavGachaMachineModal::TitleText);
    c.Field("Banner", &QavGachaMachineModal::Banner);
    c.Field("OneTurnButton", &QavGachaMachineModal::OneTurnButton);
    c.Field("TenTurnButton", &QavGachaMachineModal::TenTurnButton);
    c.Field("ProbabilityButton", &QavGachaMachineModal::ProbabilityButton);
    c.Field("ProbabilityCloseButton", &QavGachaMachineModal::ProbabilityCloseButton);
    c.Field("OneTurnText", &QavGachaMachineModal::OneTurnText);
    c.Field("TenTurnText", &QavGachaMachineModal::TenTurnText);
    c.Field("OneCostText", &QavGachaMachineModal::OneCostText);
    c.Field("TenCostText", &QavGachaMachineModal::TenCostText);
    c.Field("ProbabilityText", &QavGachaMachineModal::ProbabilityText);
    c.Field("ProbabilityValues", &QavGachaMachineModal::ProbabilityValues);
    c.Field("CoinImages", &QavGachaMachineModal::CoinImages);
    c.Field("CoinSprites", &QavGachaMachineModal::CoinSprites);
    c.Operation("OnTurnBtnSelect", &QavGachaMachineModal::OnTurnBtnSelect);
    c.Operation("OnProbabilityBtnSelect", &QavGachaMachineModal::OnProbabilityBtnSelect);
    c.Operation("OnProbabilityDialogClose", &QavGachaMachineModal::OnProbabilityDialogClose);
    c.Operation("OnPlaySelectingSE", &QavGachaMachineModal::OnPlaySelectingSE);
    c.Operation("DoClose", &QavGachaMachineModal::DoClose);
}

namespace {

// The scene to load, the title and the message for too few coins, by `GachaType`.
struct Machine {
    const char *scene, *titleKey, *shortageKey;
};
constexpr std::array<Machine, CapsuleOdds::Machines> machines{{{"VendingTQY", "capsules_title_coral", "msg_not_tqm"},
                                                               {"VendingTQM", "capsules_title_silver", "msg_not_tvk"},
                                                               {"VendingGTQ", "capsules_title_gold", "msg_not_gtvk"}}};

const Machine& MachineOf(GachaType type) { return machines.at(static_cast<size_t>(type)); }

}  // namespace

// `Characters` is one flat list with a run of entries for each machine. With three cards, the last
// card of the machine with value 1 takes entry 1 * 3 + 2 = 5. The kinds are fixed by the card's
// place: S, R, U.
void GachaBannerController::Show(GachaType machine) {
    constexpr std::array kinds{RewardType::REWARD_CARD_S, RewardType::REWARD_CARD_R, RewardType::REWARD_CARD_U};
    for (size_t i = 0; i < Cards.size(); ++i) {
        const int character = Characters.at(static_cast<size_t>(machine) * Cards.size() + i);
        Cards[i]->Sprite = QavGachaMachineRewardResultsThumbnailCardTemp::ArtOf({true, kinds.at(i), character});
    }
}

// ---- opening

void QavGachaMachineModal::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    ModalResult = false;
    GetObject().SetSiblingIndex(0);
    // Must be read before the calls below, which choose their texts, pictures and scene by it.
    gachaType = static_cast<GachaType>(option->GetIntParam("gachaType"));
    Log::Info("Gacha Machine OnActivateWidget");
    SetupControls();
    SetupTopPanel();
    Banner->Show(gachaType);
    StartRoutine(Open());
    if (gachaType == GachaType::tumbPorrine) AudioSystem::SwitchBgm("QAV_SE_049", true);
    SGPC->BindDefaultButtonAndAutoSelect(OneTurnButton, 0.5f);
    CancelCloses();
}

// The fade-in waits for the scene, so the player doesn't see it being loaded.
Routine QavGachaMachineModal::Open() {
    co_await StartRoutine(LoadMachine());
    Browser::FadeIn(0.5f);
}

Routine QavGachaMachineModal::LoadMachine() {
    Log::Info("ChangeSceneAndFindReference()");
    co_await Scenes::Load(MachineOf(gachaType).scene);
    Log::Info("SceneLoaded");
    // If the scene has no object with this tag, `DirectorManager` stays unset and
    // `WatchPerformance` returns at once.
    if (const auto machine = World::FindTagged("GachaMachine")) {
        DirectorManager = machine->Get<QavGachaMachinePlayableDirectorManager>();
    }
}

void QavGachaMachineModal::SetupControls() {
    const std::string times = Phrase(LanguageDataGroup::Purchase, "pur_time");
    const bool isLong = CommonTextManager::CurrentUseLanguage == LanguageKey::US;
    OneTurnText->SetText("<size=80>1</size>" + times);
    // The word after the number is set smaller for this language, and just on the button for ten
    // turns.
    TenTurnText->SetText("<size=80>10</size>" + (isLong ? "<size=15>" + times + "</size>" : times));
    OneCostText->SetText("x1");
    TenCostText->SetText("x10");
    for (const auto& coin : CoinImages) coin->Sprite = CoinSprites.at(static_cast<size_t>(gachaType));
}

// Called again after each draw, since the balance has changed by then.
void QavGachaMachineModal::SetupTopPanel() {
    Coins->ShowOnly(gachaType);
    TitleText->SetText(Phrase(LanguageDataGroup::Purchase, MachineOf(gachaType).titleKey));
}

// Also gives the cancel button back after the odds panel has used it for itself.
void QavGachaMachineModal::CancelCloses() {
    SGPC->Cancel_ButtonDownAction = {this, [this] { DoClose(true); }};
}

void QavGachaMachineModal::OnPlaySelectingSE() {
    // Silent for the first selection, which the screen makes by itself on opening.
    if (!std::exchange(skipSeOnceAtFirstIntoModal, false) && !GameSetting::IsTouchMode())
        AudioSystem::Common_SelectSe();
}

// ---- a draw

Routine QavGachaMachineModal::TakeTurns(int turns) {
    AudioSystem::J7_DecideSe();
    AudioSystem::Common_MenuOpenSe();
    // Anything but a clear yes ends here with no coins spent. `CoinEnough` finishes the whole draw
    // before the performance begins.
    if (co_await AskForCoins(turns, false) == true) co_await ShowGachaPreformace(CoinEnough(turns, true));
}

Promise<bool> QavGachaMachineModal::AskForCoins(int turns, bool proposeNo) {
    // Checks the coins but takes none. A refusal gives false, enough coins give true, and a
    // shortage shows its message and then gives false. Machine and turns are captured by value, so
    // the callback doesn't reach back into this modal.
    return AskForTurns(gachaType, turns, proposeNo).Then(nullptr, [machine = gachaType, turns](bool agreed) {
        if (!agreed) {
            AudioSystem::Common_MenuCloseSe();
            return Promise<bool>::Resolved(false);
        }
        if (QavGachaMachineSystem::CheckCostMedalIsEnough(machine, turns)) return Promise<bool>::Resolved(true);
        AudioSystem::J7_ErrorSe();
        const std::string shortage = Phrase(LanguageDataGroup::Purchase, MachineOf(machine).shortageKey);
        return QavVendingPurchaseResultModal::Show({.IsUseOtherMsg = true, .Message = shortage}).Then(nullptr, [] {
            return false;
        });
    });
}

// Takes the coins and grants the rewards, so it must follow a yes from `AskForCoins`.
QavGachaMachineModal::Rewards QavGachaMachineModal::CoinEnough(int turns, bool playSE) {
    if (playSE) AudioSystem::J7_DecideSe();
    Rewards rewards = gacha->GachaMachine->DrowCard(gachaType, turns, true);
    SetupTopPanel();
    return rewards;
}

// Goes on for as long as the player asks for the same again.
Routine QavGachaMachineModal::ShowGachaPreformace(Rewards rewards) {
    // The menu is kept invisible over all the rounds of the loop, not shown again between them.
    const ForNow hidden(MainContainer, MainContainer->Alpha, 0);
    while (true) {
        co_await StartRoutine(WatchPerformance(rewards));
        // The offer to skip is still open if the performance ran to its end. Closing it answers
        // false, so `Skip` is not called.
        Browser::CloseModal("QavGachaMachinePerformModal");
        Browser::ShowModal("SimpleFadeModal?Duration=0.5&SimpleFadeType=3");
        PrepareScreen("QavGachaMachineRewardResultsModal");
        // A little longer than the fade of 0.5 seconds, so the results take over when it is done.
        co_await Seconds(0.6f);
        // Only false asks for another round; other answers leave the loop.
        if (co_await ShowResults({this, rewards}) != false) co_return;
        // One turn gives one reward, so the number of rewards is the number of turns to repeat.
        rewards = CoinEnough(static_cast<int>(rewards.size()), false);
    }
}

// The rewards are the player's already, so without a performance the results follow at once.
Routine QavGachaMachineModal::WatchPerformance(Rewards rewards) {
    if (!DirectorManager) co_return;
    SimpleGuideController::HideGuide();
    DirectorManager->SetReward(rewards, gachaType);
    co_await Seconds(0.6f);
    // A performance may be over within those 0.6 seconds, and then there is nothing left to skip.
    if (!DirectorManager || DirectorManager->isEnd) co_return;  // a modal that is still loading can't be closed
    // Not awaited: the offer stays open beside the performance. A skip goes to the director, and
    // the wait below ends when that reports its end.
    OfferToSkip().Then(this, [this](bool skipped) {
        if (skipped && DirectorManager) DirectorManager->Skip(0);
    });
    // Also ends when the director is gone, or the routine would wait forever.
    co_await Until([this] { return !DirectorManager || DirectorManager->isEnd; });
}

// ---- the odds

void QavGachaMachineModal::OnProbabilityBtnSelect() {
    if (IsBusy()) return;
    AudioSystem::J7_DecideSe();
    // `OddsText` rebuilds pools and odds, so the list takes in what was won on this screen a
    // moment ago.
    ShowOdds(gacha->GachaMachine->OddsText(gachaType));
    ProbabilityCloseButton->GetObject().SetActive(true);
    // The menu below must not react while the panel is open, and the cancel button now closes the
    // panel instead of the machine.
    MainContainer->Interactable = false;
    SGPC->BindDefaultButtonAndAutoSelect(ProbabilityCloseButton, 0.5f, true);
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnProbabilityDialogClose(); }};
    SimpleGuideController::ShowGudieByPageOrModalChange("QavGachaMachineOdds");
}

// In two columns, so that the numbers stand below each other.
void QavGachaMachineModal::ShowOdds(const std::string& lines) {
    // The lines "N ：20%" and "R ：7.5%" give "N ：" and "R ：" on the left, "20%" and "7.5%" on the
    // right. The wide colon takes more than one byte, hence its `size()` in the sums. A line
    // counts only with its line break, which `OddsText` puts after each.
    constexpr std::string_view colon = "：";
    std::string kinds, values;
    for (size_t from = 0, end; (end = lines.find('\n', from)) != std::string::npos; from = end + 1) {
        const size_t value = lines.find(colon, from) + colon.size();
        kinds += lines.substr(from, value - from) + '\n';
        values += lines.substr(value, end + 1 - value);
    }
    ProbabilityText->SetText(kinds);
    ProbabilityValues->SetText(values);
}

// Undoes what opening the panel did and returns the selection to the button that opened it.
void QavGachaMachineModal::OnProbabilityDialogClose() {
    AudioSystem::Common_CancelSe();
    ProbabilityCloseButton->GetObject().SetActive(false);
    MainContainer->Interactable = true;
    SGPC->BindDefaultButtonAndAutoSelect(ProbabilityButton, 0.1f, true);
    CancelCloses();
    ShowHints();
}

// ---- leaving

void QavGachaMachineModal::DoClose(bool playSE) {
    // A second close, or one during a running fade, is ignored; otherwise two fades could overlap.
    if (Browser::ExistModal("SimpleFadeModal") || isClosing) return;
    if (playSE) AudioSystem::Common_CancelSe();
    StartRoutine(FadeAndClose());
}

Routine QavGachaMachineModal::FadeAndClose() {
    // The flag and the pad lock last as long as this routine, so no input gets in during the fade.
    const ForNow closing(this, isClosing, true);
    const PadLock pad(SGPC);
    const int white = gachaType == GachaType::tumbPorrine;
    Browser::ShowModal(fmt::format("SimpleFadeModal?SimpleFadeType=3&Duration=0.5&SimpleFadeColorType={}", white));
    // As long as the fade itself, so both modals vanish behind a covered screen.
    co_await Seconds(0.5f);
    Browser::CloseModal("QavGachaMachineRewardResultsModal");
    Close();
}

// ---- for developers

void QavGachaMachineModal::DebugDrowParticularCard(RewardType kind, int turns) {
    if (IsBusy()) return;
    AudioSystem::J7_DecideSe();
    // Costs no coins, but the rewards are kept. If the player asks for the same again, the loop
    // goes on with `CoinEnough`, an ordinary draw that is paid for.
    Begin(ShowGachaPreformace(gacha->GachaMachine->DrowParticularRarityCard(gachaType, turns, kind)));
}

std::string QavGachaMachineModal::DebugDrowMillionTime() {
    constexpr std::array names{"_N", "_R", "_S", "_U", "WAKU_", "WAKU__RARITY", "PRESENT", "PRESENT_RARITY"};
    AudioSystem::J7_DecideSe();
    // Ten thousand turns without cost, all of them granted and saved. Cards leave their pools on
    // the way, so their counts stop at what the player lacked and the rest falls to the presents;
    // the result doesn't mirror the sheet's odds.
    const Rewards rewards = gacha->GachaMachine->DrowCard(gachaType, 10000, false);
    std::string lines;
    for (size_t kind = 0; kind < names.size(); ++kind) {
        // `names` follows the order of `RewardType`, so the index can serve as the kind.
        const auto count = std::ranges::count(rewards, static_cast<RewardType>(kind), &QavVending::Reward::Rarity);
        lines += fmt::format("Rarity => {0} , Count => {1} \n", names[kind], count);
    }
    return lines;
}
