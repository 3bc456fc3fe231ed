// The end of a battle on the board: coins, experience, what the enemies drop, and new levels. The screen fades at once
// but closes last, so whoever waits for the battle goes on with all of that done.
#include "audio/audio_system.h"
#include "core/util/for_now.h"
#include "game/battle/flow/battle_states.h"
#include "game/battle/flow/board_link.h"
#include "game/battle/rules/spoils.h"
#include "game/characters/combat/combat_log.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "game/training/record/wearing.h"
#include "game/training/routines/record_routines.h"
#include "save/qav_coin_manager.h"
#include "ui/dialogs/cut_in_modals.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/app_browser.h"

using BoardLink::Pose;
using Equipment = IkuseiEquipmentList::EquipmenetList;

namespace {

constexpr int HighestLevel = 100;
const YesNoDialogueOption Staying{.yesNoWindowType = YesNoWindowType::Rectangle};
const YesNoDialogueOption Passing{.AutoCloseTime = 2, .yesNoWindowType = YesNoWindowType::Rectangle};

int LevelCap() { return RunState::Current ? RunState::Current->LevelCap() : RunState::OrdinaryLevelCap; }

void ReleaseCurtain() {
    AppBrowser::Instance->ShowCurtanByPage(false);
    Browser::SkipCheckCurtain = true;
}

Routine ShowLoss(Ref<BattleSystem> battle) {
    AudioSystem::PlaySe("QAV_SE_034");
    BoardLink::ShowPose(Pose::Sad);
    co_await Seconds(1);
    battle->RestoreMusic();
    BoardLink::ShowPose(Pose::Idle);
    ReleaseCurtain();
}

// ---- drops

// 0 to 4; none for other equipment.
std::optional<int> SpecialWeaponNumber(const Equipment& row) {
    if (row.languageKey.find("jingi") == std::string::npos) return std::nullopt;
    return row.languageKey.back() - '0';
}

bool HoldsSpecialWeapon(const Equipment& row) {
    return std::ranges::any_of(Trainee().EquipmentInfo.Jinki, [&](const auto& held) { return held->m_ID == row.m_ID; });
}

// In the bug world the first two special weapons come with a shard. Gives the shard's name.
std::string TakeShard(int weapon) {
    const int shard = weapon + 1;
    if (RunState::Current) {
        std::vector<int>& shards = RunState::Current->isGotBugSecretItem;
        if (std::ranges::find(shards, shard) == shards.end()) shards.push_back(shard);
    }
    Trainee().FinishIkuseiMission(fmt::format("ikusei_mission_hikking{}", shard));
    return Phrase(LanguageDataGroup::IkuseiEquip, fmt::format("hahen00{}", shard));
}

// Whatever is worn replaces what was there before, so only better pieces are taken.
Routine TakeDrops(Ref<BattleSystem> battle, std::vector<int> drops) {
    const auto rows = IkuseiEquipmenetDataManager::Instance->GetEquipmenetLists();
    std::vector<std::string> names;
    std::string use;  // of a new special weapon; the first one's is told on the board
    for (const int drop : drops) {
        const Equipment& row = *rows.at(drop);
        if (!IsAboveWorn(row)) continue;
        const std::optional<int> weapon = SpecialWeaponNumber(row);
        const bool isNew = !weapon || !HoldsSpecialWeapon(row);
        if (isNew) names.push_back(Phrase(LanguageDataGroup::IkuseiEquip, row.languageKey));
        if (weapon && isNew) {
            Trainee().FinishIkuseiMission(fmt::format("ikusei_mission_jinki{}", *weapon + 1));
            co_await ShowCutIn(battle->battleModal->JinkiCutIn(*weapon));
            if (*weapon > 0 && !InBugWorld()) use = Phrase(LanguageDataGroup::IkuseiEquip, "info_" + row.languageKey);
        }
        if (weapon && *weapon < 2 && InBugWorld()) names.push_back(TakeShard(*weapon));
        if (isNew) WearFound(row);
    }
    if (names.empty()) co_return;
    const char* comma = CommonTextManager::CurrentUseLanguage == LanguageKey::US ? ", " : "、";
    co_await Notice(Phrase("msg_obtain_fragment", {{"kakera", fmt::format("{}", fmt::join(names, comma))}}), Passing);
    if (!use.empty()) co_await Notice(use, {.UesSizeMockup = YesNoSzieType::X1000_Y360});
}

// ---- levels

Routine ShowLevelCapOnce() {
    if (LevelCap() == HighestLevel || !RunState::Current) co_return;
    if (!RunState::Current->NoteLevelMaxHint(fmt::format("{}_Battle", LevelCap()))) co_return;
    co_await Notice(Phrase("already_lv_max"), Passing);
}

// The character's box comes into sight as it was, and shows the gain when the player has read of it.
Routine GiveSpoils(Ref<BattleSystem> battle, TrainingSpoils spoils) {
    const ForNow untold(nullptr, RunState::HasUntoldNews, true);
    QAVCoinManager::AddDataByEnum(CoinType::Ikusei, spoils.AllCoins);
    Trainee().Property.BaseProperty.AddExp(spoils.AllExps);

    BoardLink::ShowPose(Pose::Happy);
    co_await battle->battleModal->DoHideBattleModal();
    co_await Seconds(0.75f);
    if (!spoils.GotItemList.empty()) co_await TakeDrops(battle, spoils.GotItemList);

    BoardLink::ShowStatusPanel();
    co_await Notice(BattleLine("battle_end_ikusei", {{"coin", spoils.AllCoins}, {"exp", spoils.AllExps}}), Staying);
}

Routine Reward(Ref<BattleSystem> battle) {
    BoardLink::ResetBeatenBoss();
    AudioSystem::BattleWinSe();
    battle->RestoreMusic();

    const TrainingSpoils spoils = RollTrainingSpoils(battle->Request->IkuseiEnemyDatas, battle->Result.IsDoubleResult,
                                                     Trainee().CharacterGlintPieceEffect.CoinAndExpPower);
    const LevelUp up = CountLevels(Trainee(), spoils.AllExps, LevelCap(), LevelCounting::OnePastCap);
    co_await GiveSpoils(battle, spoils);
    BoardLink::ShowPose(Pose::Idle);
    co_await Seconds(0.5f);

    if (up.counted < 1 || BoardLink::IsAtDoor()) co_return;  // the door gives its own level
    if (up.wasAtCap) co_return co_await ShowLevelCapOnce();
    co_await ShowLevelUp(up, Phrase("msg_battle_grow", {{"level", up.counted}}) + "\n" + Phrase("msg_event_result"));
}

}  // namespace

Routine IkuseiEndAction(Ref<BattleSystem> battle) {
    // A winner stays, even one whom poison has felled in the last turn.
    Trainee().CurrentHp = std::max<int>(battle->Field.Party.front()->Property->CurrentHp(), battle->Result.IsBattleWin);
    BoardLink::RefreshRunPage();  // the player has watched the HP; what follows is news
    if (!battle->Result.IsBattleWin) co_return co_await ShowLoss(battle);
    ReleaseCurtain();
    if (battle->Request->isNPCBattle) co_return battle->RestoreMusic();  // the rival's square has its own reward
    co_await Reward(battle);
}
