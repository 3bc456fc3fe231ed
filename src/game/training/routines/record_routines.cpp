#include "game/training/routines/record_routines.h"

#include <fmt/ranges.h>

#include "audio/audio_system.h"
#include "core/util/for_now.h"
#include "core/util/text.h"
#include "engine/services/log.h"
#include "game/battle/rules/battle_request.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/combat/enemy_table.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/event_gain.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "game/training/record/tutorial_party.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

using PartySet = TutorialMemberList::TutorialCharacterPartySet;

namespace {

Routine UntilGone(std::string modal) {
    co_await NextFrame();
    if (Browser::ExistModal(modal)) co_await Until([modal] { return !Browser::ExistModal(modal); });
}

const PartySet* FindPartySet(const std::string& eventNo) {
    const CharacterDataManager& characters = *CharacterDataManager::Instance;
    if (eventNo.size() != 1) return characters.GetTutorialCharacterPartySetByEventName(eventNo);
    return characters.GetTutorialCharacterPartySetById(ParseNumber<int>(eventNo).value_or(-1));
}

// One group is a battle as on the board; several are waves, as in the menu. False when a group has nobody.
bool DrawEnemies(BattleData& request, const std::vector<int>& groups) {
    for (const int group : groups) {
        const auto battle = DrawBattleOfGroup(group, true);
        if (!battle) return false;
        if (!Trim(battle->scene).empty()) request.BattleScene = battle->scene;
        if (groups.size() == 1) {
            request.IkuseiEnemyDatas = battle->enemies;
            return true;
        }
        Log::Info("BattleId =>{}", group);
        const int wave = static_cast<int>(request.BattleWaveEnemyDatas.size()) + 1;
        request.BattleWaveEnemyDatas[wave] = battle->enemies;
    }
    request.useDrakBackground = true;
    request.BeginWave(1);
    return !groups.empty();
}

// Of several waves the last is what the story leads to.
std::string NameOfFoe(const BattleData& request) {
    const EnemyRows& enemies =
        request.BattleWaveEnemyDatas.empty() ? request.IkuseiEnemyDatas : request.BattleWaveEnemyDatas.rbegin()->second;
    return enemies.empty() ? "" : Phrase(LanguageDataGroup::EnemyName, enemies.back()->nameKey);
}

Routine LetPlayerFormParty(std::string foe) {
    BattleRecords().LoadAllData();
    for (const char* address : {"QavBattleBackgroundModal", "QavBattlePartyPage?tutorialBattle=true"}) {
        const auto option = std::make_shared<ModalOption>();
        option->ClearHistory = true;
        option->Param = foe;
        Browser::ShowModal(address, option);
    }
    co_await UntilGone("QavBattlePartyPage");
}

Routine GatherAllies(std::shared_ptr<BattleData> request, PartySet set) {
    constexpr int givenParty = 0, playersParty = 1;
    if (set.battleMode == givenParty) {
        request->IkuseiAllieDatas =
            set.partyMemberMid.empty() ? PartyMembers{QAVUserData::Instance->IkuseiData} : MakePartyForBattle(set);
    } else if (set.battleMode == playersParty) {
        co_await LetPlayerFormParty(NameOfFoe(*request));
        request->BattleAllieDatas = BattleRecords().GetLastSelectParty();
    }
}

}  // namespace

// ---- New stats

void OpenStatusChange(StatusChangeData change) {
    const auto option = std::make_shared<ModalOption>();
    option->Param = StatusComparison{CurrentStatus(Trainee()), std::move(change)};
    Browser::ShowModal("CharacterStatusChangeModal", option);
}

Routine WaitForStatusChange() { return UntilGone("CharacterStatusChangeModal"); }

Routine CharacterStateChange(EventPropertyData gain, bool doSave, bool parameterUp, std::string message) {
    StatusChangeData change = StatusAfterGain(Trainee(), gain);
    change.Message = message.empty() ? Phrase(parameterUp ? "msg_event_result" : "msg_param_down") : message;
    Trainee().Property.BaseProperty.AddCurrentHp(gain.Property.eHp);
    OpenStatusChange(std::move(change));
    if (doSave) {
        ApplyGain(Trainee(), gain);
        if (TalentPlanGame::Instance) TalentPlanGame::Instance->UpdateCharacterStatus();
    }
    co_await WaitForStatusChange();
}

Routine ShowLevelUp(LevelUp up, std::string message) {
    OpenStatusChange({StatsAfterLevelUp(Trainee(), up), {}, std::move(message)});
    ApplyLevelUp(Trainee(), up);
    if (TalentPlanGame::Instance) TalentPlanGame::Instance->UpdateAllUi();
    co_await WaitForStatusChange();
}

// ---- The bag

int ReceiveCards(const std::vector<const IkuseiCardList::CardList*>& cards) {
    const int copies = Trainee().CardLog.IsDoubleEffect ? 2 : 1;
    for (const auto* card : cards) {
        for (int copy = 0; copy < copies; ++copy) Trainee().CardBag.AddCard(card->GetSimpleCard());
    }
    return copies;
}

Routine CheckCardbackpack() {
    while (std::ssize(Trainee().CardBag.CardBag) > RunState::PlayerMaxCardStacks()) {
        if (!co_await Browser::ShowModalUntilGone("CardItemBackpackModal?RplaceCard=true")) co_return;
        co_await Seconds(0.35);
    }
}

// ---- The battles of stories

Routine TutorialBattle(int eventId, std::function<void(bool)> callback, bool ikuseiBattleEnterEffect) {
    return TutorialBattle(std::to_string(eventId), std::move(callback), ikuseiBattleEnterEffect);
}

Routine TutorialBattle(std::string eventNo, std::function<void(bool)> callback, bool ikuseiBattleEnterEffect) {
    const PartySet* set = FindPartySet(eventNo);
    if (!set) co_return;
    const ForNow storyBattle(QAVUserData::Instance, QAVUserData::Instance->StoryBattle, true);
    AudioSystem::PlaySe("J7_SE_161");

    const auto request = std::make_shared<BattleData>();
    request->BackgroundBgAbFilePath = set->battleBackgroundFilePath;
    request->bgmName = "ZR5_BGM_035";
    request->IkuseiEffectEnable = ikuseiBattleEnterEffect;
    request->UseEventCurtain = request->canUseGiveUp = true;
    const std::string groups = fmt::format("{}", fmt::join(set->battleId, ", "));
    Log::Info("{} || EnemyDataManager", groups);
    if (!DrawEnemies(*request, set->battleId)) {
        co_await Notice("バトルデータ異常でした ID:" + groups, {.yesNoWindowType = YesNoWindowType::Rectangle});
        co_return;
    }
    Trainee().CurrentHp = -1;
    co_await GatherAllies(request, *set);

    const auto option = std::make_shared<ModalOption>();
    option->Param = request;
    const auto result = co_await Browser::ShowModal<BattleResultData>("BattleModal", option);
    if (result && callback) callback(result->IsBattleWin);
    co_await UntilGone("BattleModal");
}

// ---- Special weapons

Routine CheckIsJinkiUnlock(QavIkuseiEnums::EnemyRole currentEnemyRole) {
    const auto unlock = IkuseiEquipmenetDataManager::Instance->GetJinkiUnlock(currentEnemyRole);
    if (!unlock || BattleRecords().HighestBattleLevel < unlock->level) co_return;
    if (std::ranges::count(MirelManager::Instance().KilledGrivvel, static_cast<int>(currentEnemyRole)) == 0) co_return;
    const std::string mark = QavMirelDataManager::UnlockMarkEntry(currentEnemyRole);
    if (SimpleSaveTextFile::CheckStockTextExists(mark)) co_return;

    SimpleSaveTextFile::StockTextInMemory(mark, "unlocked");
    co_await UntilGone("YesNoDialogueModal");
    co_await Notice(Phrase(LanguageDataGroup::OutGameAll, fmt::format("msg_shop_jingi0{}", unlock->island)));
}
