/*
 * Offers the rewards of a won battle and pays out the chosen one. The rewards table ties a label
 * to a routine, and an entry's index also picks its sign and travels through the button to
 * SelectReward. Choosing hides the modal first, then awaits the reward with its own dialogs, and
 * closes last. The reward routines work on the trainee and the run, not on the modal.
 */
#include "game/board/squares/npc_battle_reward_select_modal.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/services/random.h"
#include "game/board/map/masu_list_manager.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_notices.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/events/square_gains.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/record_routines.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "save/qav_coin_manager.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/simple_animplayer.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

DESCRIBE(NPCBattleRewardSelectModal) {
    c.Base<Modal>();
    c.Field("CardItemObj", &NPCBattleRewardSelectModal::CardItemObj);
    c.Field("RewardSigns", &NPCBattleRewardSelectModal::RewardSigns);
    c.Field("SAplayer", &NPCBattleRewardSelectModal::SAplayer);
    c.Field("SGPC", &NPCBattleRewardSelectModal::SGPC);
}

namespace {

// A roll of 3 levels is worth 3000 experience before scaling, whatever the trainee's level.
constexpr int experiencePerRolledLevel = 1000;

const IkuseiMasuList::MasuList& ValuesOf(MasuType kind) {
    return MasuListManager::Instance->GetMasuListDataByMasuType(kind, Trainee().CharacterInfo.CardRarity);
}

// The text of a level square begins with words about that square.
std::string WithoutFirstSentence(const std::string& text) {
    // A line break is tried before the full stop. An end mark with nothing after it doesn't count,
    // so "A。B" becomes "B" while "A。" stays whole. The mark's length is in bytes, as the full stop
    // takes three.
    for (const std::string_view end : {"\n", "。"}) {
        const size_t at = text.find(end);
        if (at != text.npos && at + end.size() < text.size()) return text.substr(at + end.size());
    }
    return text;
}

// At the cap no experience is given. The hint comes once for each cap, and after that the choice
// passes without a word.
Routine DoLevelUpReward() {
    CharacterIkuseiData& trainee = Trainee();
    const auto& values = ValuesOf(MasuType::Level_1);
    const int gain = ScaleReward(trainee, experiencePerRolledLevel * Random::Range(values.MinValue, values.MaxValue));
    const int cap = GameMaster().LevelCap();
    const LevelUp up = CountLevels(trainee, gain, cap, LevelCounting::UpToCap);
    if (!up.wasAtCap) {
        co_await ShowLevelUp(up, Phrase("msg_battle_grow", {{"level", up.gained}}));
    } else if (GameMaster().NoteLevelMaxHint(fmt::format("{}_NPC", cap))) {
        co_await BoardNotices::TellInPassing(WithoutFirstSentence(Phrase("msg_grow1_stop_max")));
    }
}

Routine DoAbilityUpReward() {
    const float magnification = ValuesOf(MasuType::Ability).FragmentMagnification;
    const int power = RivalFragmentPower(magnification, Trainee().CardLog.IsDoubleEffect);
    // The power goes to the modal in its address, and the reward lasts until that modal is gone.
    co_await Browser::ShowModalUntilGone(fmt::format("AbilityMasuEventModal?IsChallenge=true&FragmentPower={}", power));
}

Routine DoMoneyReward() {
    const CharacterIkuseiData& trainee = Trainee();
    const int coins = RivalCoins(trainee.MissionProgress, trainee.CharacterGlintPieceEffect.CoinAndExpPower,
                                 trainee.CardLog.IsDoubleEffect);
    // Booked before the notice, so the coins don't wait for the player to dismiss it.
    QAVCoinManager::AddDataByEnum(CoinType::Ikusei, coins);
    ThePawn().AnimationManager->DoHappy();
    co_await Notice(Phrase("msg_ostcoin", {{"coin", coins}}), {.yesNoWindowType = YesNoWindowType::Rectangle});
    ThePawn().AnimationManager->DoIdle();
}

struct Reward {
    const char* textKey;
    Routine (*give)();
};
// The order here is the order of the buttons and must match that of RewardSigns.
constexpr Reward rewards[] = {
    {"level_up_choice", DoLevelUpReward},
    {"kakera", DoAbilityUpReward},
    {"ost_coin", DoMoneyReward},
};

}  // namespace

void NPCBattleRewardSelectModal::OnActivateWidget(ModalOptionPtr) {
    ModalResult = -1;
    std::vector<Ref<Button>> buttons;
    for (int id = 0; id < std::ssize(rewards); ++id) {
        const Object& row = CardItemObj->LoadOrCreate();
        row.GetInChildren<Text>()->SetText(Phrase(rewards[id].textKey));
        // With fewer signs than rewards, at() throws.
        row.FindDeep("Sign")->Get<Image>()->Sprite = RewardSigns.at(id);
        // The id is captured by value, since the loop variable is gone by the time of a click.
        buttons.emplace_back(row.Get<Button>())->OnClick.Add(this, [this, id] { StartRoutine(SelectReward(id)); });
    }
    PadLinks::Column(PadLinks::Of(buttons));
    SGPC->BindDefaultButtonAndAutoSelect(buttons.front(), 0.5f);
}

Routine NPCBattleRewardSelectModal::SelectReward(int id) {
    // A second click, on the same row or another, ends here, so only one reward is paid.
    if (std::exchange(hasChosen, true)) co_return;
    AudioSystem::Common_DecideSe();
    PlayClose();
    co_await StartRoutine(rewards[id].give());  // the modal goes however that ends
    DoClose();
}

void NPCBattleRewardSelectModal::PlayClose() {
    // The pad is locked before the clip starts, so that it can't press a button that is fading
    // out.
    SGPC->LockGamePadInputAndClearSelect(true);
    SAplayer->PlayRandomAnimOnEnd();
}
