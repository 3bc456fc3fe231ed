/*
 * Fights a battle in the middle of a story. FightInStory wraps TutorialBattle and sees to it that
 * the story resumes exactly once, whether a result came, none came or an error was thrown.
 * TutorialBattle finds the party set, draws its enemies, gathers the allies and opens the battle,
 * in that order, since the page for choosing a party names the foe already drawn.
 */
#include "game/battle/flow/story_battle.h"

#include <fmt/ranges.h>

#include "audio/audio_system.h"
#include "core/util/for_now.h"
#include "core/util/text.h"
#include "engine/services/log.h"
#include "game/battle/flow/fight.h"
#include "game/battle/party/qav_battle_party_page.h"
#include "game/battle/rules/battle_request.h"
#include "game/battle/tables/enemy_table.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/tutorial_party.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

using PartySet = TutorialMemberList::TutorialCharacterPartySet;

namespace {

const PartySet* FindPartySet(const std::string& eventNo) {
    const CharacterDataManager& characters = *CharacterDataManager::Instance;
    // Only a single character is read as an id: "7" looks up 7, and a letter becomes -1. Longer or
    // empty text is taken as an event name.
    if (eventNo.size() != 1) return characters.GetTutorialCharacterPartySetByEventName(eventNo);
    return characters.GetTutorialCharacterPartySetById(ParseNumber<int>(eventNo).value_or(-1));
}

// One group is a battle as on the board; several are waves, as in the menu. False when a group has nobody.
bool DrawEnemies(BattleData& request, const std::vector<int>& groups) {
    for (const int group : groups) {
        const auto battle = DrawBattleOfGroup(group, true);
        if (!battle) return false;
        // A blank scene leaves the one from an earlier group in place, so the last group that
        // names a scene decides.
        if (!Trim(battle->scene).empty()) request.BattleScene = battle->scene;
        if (groups.size() == 1) {
            request.IkuseiEnemyDatas = battle->enemies;
            return true;
        }
        Log::Info("BattleId =>{}", group);
        // Waves count from 1: the map is empty for the first group, which becomes wave 1, and the
        // next becomes wave 2.
        const int wave = static_cast<int>(request.BattleWaveEnemyDatas.size()) + 1;
        request.BattleWaveEnemyDatas[wave] = battle->enemies;
    }
    request.useDrakBackground = true;
    request.BeginWave(1);
    // With no groups the loop adds nothing, and the caller has to treat that as a failed draw.
    return !groups.empty();
}

// Of several waves the last is what the story leads to.
std::string NameOfFoe(const BattleData& request) {
    const EnemyRows& enemies =
        request.BattleWaveEnemyDatas.empty() ? request.IkuseiEnemyDatas : request.BattleWaveEnemyDatas.rbegin()->second;
    return enemies.empty() ? "" : Phrase(LanguageDataGroup::EnemyName, enemies.back()->nameKey);
}

// The set comes as a copy, which stays valid while the routine waits for the party page. A mode
// other than these two leaves the request without allies.
Routine GatherAllies(std::shared_ptr<BattleData> request, PartySet set) {
    constexpr int givenParty = 0, playersParty = 1;
    if (set.battleMode == givenParty) {
        request->IkuseiAllieDatas =
            set.partyMemberMid.empty() ? PartyMembers{QAVUserData::Instance->IkuseiData} : MakePartyForBattle(set);
    } else if (set.battleMode == playersParty) {
        co_await FormPartyAgainst(NameOfFoe(*request));
        // Read only after the page has finished, as the player may have changed the party there.
        request->BattleAllieDatas = BattleRecords().GetLastSelectParty();
    }
}

}  // namespace

Routine FightInStory(StoryBattleTerms terms) {
    // The story comes back as soon as the result is known, so that it stands behind the battle when that closes.
    const auto decided = std::make_shared<bool>(false);
    // The flag is shared because the callback is copied into a std::function: the copy called by
    // the battle and the one called below must see the same decision.
    const auto goOn = [terms, decided](bool won) {
        if (std::exchange(*decided, true)) return;
        QavEventDramaView::Resume();
        if (!won && terms.lossEndsStory) QavEventDramaView::EndEventRequest();
        if (terms.onResult) terms.onResult(won);
    };
    try {
        co_await TutorialBattle(terms.partySet, goOn, terms.enterEffect);
    } catch (const std::exception& error) {
        Log::Error("the battle of {}: {}", terms.partySet, error.what());
    }
    // Does nothing when the battle has reported its result. Otherwise, after an error, a missing
    // set or a failed draw, it counts as a loss and lets the story go on.
    goOn(false);
    co_await QavEventDramaView::LeaveEvent();
}

Routine TutorialBattle(int eventId, std::function<void(bool)> callback, bool ikuseiBattleEnterEffect) {
    // Only 0 to 9 give a single character and so an id; 12 becomes "12" and is looked up as an
    // event name.
    return TutorialBattle(std::to_string(eventId), std::move(callback), ikuseiBattleEnterEffect);
}

Routine TutorialBattle(std::string eventNo, std::function<void(bool)> callback, bool ikuseiBattleEnterEffect) {
    const PartySet* set = FindPartySet(eventNo);
    if (!set) co_return;
    // Holds until this routine ends. BattleSystem reads the flag when it closes the screen, which
    // is one reason to wait below until the modal is gone.
    const ForNow storyBattle(QAVUserData::Instance, QAVUserData::Instance->StoryBattle, true);
    AudioSystem::PlaySe("J7_SE_161");

    const auto request = std::make_shared<BattleData>();
    request->BackgroundBgAbFilePath = set->battleBackgroundFilePath;
    request->bgmName = "ZR5_BGM_035";
    request->IkuseiEffectEnable = ikuseiBattleEnterEffect;
    request->UseEventCurtain = true;
    const std::string groups = fmt::format("{}", fmt::join(set->battleId, ", "));
    Log::Info("{} || EnemyDataManager", groups);
    if (!DrawEnemies(*request, set->battleId)) {
        co_await Notice("バトルデータ異常でした ID:" + groups, {.yesNoWindowType = YesNoWindowType::Rectangle});
        co_return;
    }
    Trainee().ResetCurrentHp();
    co_await GatherAllies(request, *set);

    const auto result = co_await FightForStory(request);
    // Without a result the callback stays silent, and it is left to the caller to decide what that
    // means.
    if (result && callback) callback(result->IsBattleWin);
    co_await Until([] { return !Browser::ExistModal("BattleModal"); });
}
