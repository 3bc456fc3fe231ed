// The debug pages that change a run in progress without playing it: turns, meetings, equipment, skills and bosses.
#include <fmt/format.h>

#include "content/sheets/game_main_parameter.h"
#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "engine/animation/tween.h"
#include "engine/objects/time.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/cameras/vantry_moving_controller.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/people.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/wearing.h"
#include "game/training/shop/dice_duel.h"
#include "game/training/shop/ikuse_equipment_shop_modal.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

namespace {

using namespace QavIkuseiEnums;
using Choices = std::vector<DebugMenu::Choice>;

// Outside a run none of the choices does anything.
void OpenRunPage(Choices choices) { DebugMenu::OpenTestPage(DebugMenu::EachIf(HasRun, std::move(choices))); }

// ---- turns

Routine LetPeopleMoveOn() {
    // Held in the routine's own frame, so the act lasts until the people have finished moving.
    const Acting passing(Act::onMasuEvent);
    co_await People::DoMoveNpcAnimation();
}

// The turns are gone at once, while the people's walk runs on as a routine of the game master. The
// turn text is therefore renewed without waiting for them.
void Spend(int turns) {
    QAVGameMaster::Instance->CostGameTurnSilent(turns);
    QAVGameMaster::Instance->StartRoutine(LetPeopleMoveOn());
    TalentPlanGame::Instance->UpdateTurnText();
}

void SpendAllTurns() {
    Spend(999);
    DebugMenu::Instance->Hide();
}

// The speeds are absolute: 2 and then 3 gives threefold, not sixfold. Like the turns they need a
// run, because the whole page goes through OpenRunPage.
void ChangeTurn() {
    OpenRunPage({
        {"次のターン終わる", SpendAllTurns},
        {"1ターンコスト", [] { Spend(1); }},
        {"5ターンコスト", [] { Spend(5); }},
        {"通常ゲーム速度", [] { Time::SetScale(1); }},
        {"ゲーム速度2倍", [] { Time::SetScale(2); }},
        {"ゲーム速度3倍", [] { Time::SetScale(3); }},
    });
}

// ---- meetings

void Meet(const IkuseiNPCList::NPCList& npc) {
    // The page has only asked for a run; a meeting also needs the turn.
    if (!HasTurn()) return;
    People::DoMatchNpc(npc);
    DebugMenu::Instance->HideForAction();
}

void IkuseiDeau(CardRarity rarity) {
    constexpr int GivesNothing = 999;
    Choices choices;
    for (const auto& npc : CharacterDataManager::Instance->GetNPCListByCardRarity(rarity)) {
        // People whose GiveCard is 999 are left out of the page.
        if (npc.GiveCard == GivesNothing) continue;
        // The choice holds a reference to the row, not a copy, so the rows must outlive the page.
        choices.push_back({Phrase(LanguageDataGroup::CharacterName, npc.Name), [&npc] { Meet(npc); }});
    }
    // The last of the people found is dropped, so four of them make a page of three. Taking from
    // an empty list would be undefined behaviour, hence the return before it.
    if (choices.empty()) return;
    choices.pop_back();
    OpenRunPage(std::move(choices));
}

// The people of a rank are gathered only when it is chosen. This page asks for no run; the one
// that follows does.
void ScIkuseiDeau() {
    Choices choices;
    for (const CardRarity rarity : AllRarities) {
        choices.push_back({fmt::format("{} RANK", RarityLetter(rarity)), [rarity] { IkuseiDeau(rarity); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

// ---- equipment and skills

void Equip(const IkuseiEquipmentList::EquipmenetList& row) {
    WearFound(row);
    // Saved after the wearing, so that the stored run has the new piece too.
    Trainee().DoSave(true);
}

void ScIkuseiEquipment() {
    Choices choices;
    for (const auto* row : IkuseiEquipmenetDataManager::Instance->GetEquipmenetLists()) {
        choices.push_back({row->m_EquipmentName, [row] { Equip(*row); }});
    }
    OpenRunPage(std::move(choices));
}

// Fills up to five slots and then overwrites the first each time: with five learned, teaching two
// more leaves the later one in front and the other four untouched. Nothing stops the same skill
// from being taught twice, and nothing is saved here.
void Teach(const CharacterSkillBase& skill) {
    constexpr size_t Slots = 5;
    auto& learned = Trainee().LearnedSkills.LeranedSkills;
    if (learned.size() < Slots) return learned.push_back(skill.GetNamePack());
    learned.front() = skill.GetNamePack();
}

void SetIkuseiSkillByInclination(SkillInclination inclination) {
    Choices choices;
    for (const auto* skill : SkillDataManager::Instance->GetSingleSkillListByType(inclination, true)) {
        choices.push_back({fmt::format("{} Lv:{}", skill->m_skillName, skill->m_Level), [skill] { Teach(*skill); }});
    }
    OpenRunPage(std::move(choices));
}

void ScIkuseiSkill() {
    using enum SkillInclination;
    Choices choices;
    for (const auto kind :
         {SKILL_INCLINATION_SPORTS, SKILL_INCLINATION_INTELLI, SKILL_INCLINATION_VARIETY, SKILL_INCLINATION_PASSIVE}) {
        choices.push_back({std::string(EnumName(kind)), [kind] { SetIkuseiSkillByInclination(kind); }});
    }
    // Wrapped before the last choice is added, so the four kinds need a run, while forgetting all
    // skills asks only for content.
    choices = DebugMenu::EachIf(HasRun, std::move(choices));
    choices.push_back({"覚えたスキルを全消す", OnlyIf(HasContent, [] { Trainee().LearnedSkills.ReplaceAll({}); })});
    DebugMenu::OpenTestPage(std::move(choices));
}

// ---- bosses

void KillAllEventBoss() {
    using enum MasuType;
    QAVGameMaster& master = *QAVGameMaster::Instance;
    for (const auto boss : {BattleBoss_10, BattleBoss_20, BattleBoss_30, BattleBoss_40, BattleBoss_50}) {
        // A boss already cleared gets no second entry, so this can be run again in the same
        // voyage.
        if (!master.HasCleared(boss)) master.LastUnlockBossMap.emplace_back(EnumName(boss));
    }
    master.mapLoader->CheckUnlockMass();
    // Island 1 is not in the list; only the four after it have their fog lifted here.
    for (const int island : {2, 3, 4, 5}) master.mapLoader->DoUnlockFog(island);
}

void GiveCardsForAnywhere(int count) {
    for (int i = 0; i < count; ++i) Trainee().CardBag.AddCard(Card::IKUSEI_CARD_Dokodemo);
}

void KillGrivvels() {
    KillAllEventBoss();
    GiveCardsForAnywhere(2);
}

void OpenTheLastDoor() {
    CharacterIkuseiData& trainee = Trainee();
    // Emptied as a whole first, so that nothing gained so far in the other properties stays beside
    // the new base values.
    trainee.Property = {};
    trainee.Property.BaseProperty.Set(
        CharacterDataManager::Instance->GetGrowthTableByGrowType(trainee.CharacterInfo.growType).at(99));
    // The same flag that the script command "secret" sets.
    QAVGameMaster::Instance->isGotSecretCode = true;
    KillAllEventBoss();
    // The names are completed below: "bugboss1" finishes ikusei_mission_bugboss1.
    for (const char* mission : {"hikking1", "bugboss1", "hikking2", "sunahama"}) {
        trainee.FinishIkuseiMission(fmt::format("ikusei_mission_{}", mission));
    }
    GiveCardsForAnywhere(1);
}

// ---- the rest

void ShowAwakening(int state, int language) {
    // The character travels in the option, the two numbers in the address: state 1 and language 2
    // open BattleKakuseiModal?KakuseiState=1&DebugLanguage=2.
    const auto option = std::make_shared<ModalOption>();
    option->Param = Trainee().CharacterInfo;
    Browser::ShowModal(fmt::format("BattleKakuseiModal?KakuseiState={}&DebugLanguage={}", state, language), option);
}

void KakuseiTest() {
    // The places in these arrays are what the modal receives, so "100%EN" sends state 1 and
    // language 1. Reordering the labels would change the numbers sent.
    constexpr const char *languages[] = {"JP", "EN", "ZH"}, *levels[] = {"50", "100"};
    Choices choices;
    for (int language = 0; language < std::ssize(languages); ++language) {
        for (int state = 0; state < std::ssize(levels); ++state) {
            choices.push_back({fmt::format("{}%{}", levels[state], languages[language]),
                               [state, language] { ShowAwakening(state, language); }});
        }
    }
    OpenRunPage(std::move(choices));
}

// The tween serves only as a clock of half a second, and its number is ignored. Each step is
// scaled by the frame's time, so the way covered hardly depends on the frame rate. A direction of
// 1 scrolls up, -1 down.
void ScrollCamera(float direction) {
    const auto cameras = QAVGameMaster::Instance->mainGameCameraStateMachine;
    Tween::Number(cameras, 0, 1, 0.5f, [cameras, direction](float) {
        const GameMainParameter& tuning = GameMainParameter::Instance;
        const float step = tuning.CameraZoomPreFrameChangeValue * Time::Delta() * tuning.CameraZoomChangeSpeed;
        // Fetched anew at each step, as there may be no such controller at that moment; the step
        // is then left out.
        const auto explorer = cameras->currentxploreCameraController;
        if (explorer) explorer->AddTraceOffsetPosition({0, direction * step, 0}, true);
    });
}

void WinTheNextDuel() {
    const auto shop = IkuseEquipmentShopModal::Instance;
    // The flag belongs to the shop that is open now, so the shop must be opened before this choice
    // is taken.
    if (Able(shop, "no shop is open")) shop->AttackUI->DebugAttackWin = true;
}

// Everything here needs a run, even the links to ScMission and ScIkuseiShop, whose own commands do
// not ask for one.
void ScIkuseiOther() {
    OpenRunPage({
        DebugMenu::PageChoice("カメラ", "ScCamera"),
        DebugMenu::PageChoice("エフェクト", "ScEffect"),
        DebugMenu::PageChoice("Mission", "ScMission"),
        DebugMenu::PageChoice("バトルモード進行によるショップ解放", "ScIkuseiShop"),
        DebugMenu::PageChoice("NPC生成", "ScSetNewNpc"),
        {"全ぐりゔぇるを始末する", KillGrivvels},
        {"隠しボス事前条件をクリア", OpenTheLastDoor},
        {"覚醒テスト", KakuseiTest},
        {"果たし状発生ON", [] { QAVGameMaster::Instance->Player->debugChallenge = true; }},
        {"ショップ襲う勝", WinTheNextDuel},
        {"ラッキー、シャカリキ、投資を発動", [] { IkuseiInclinationSkill::DebugHappenBaseSkill = true; }},
        {"Camera Scroll down", [] { ScrollCamera(-1); }},
        {"Camera Scroll up", [] { ScrollCamera(1); }},
    });
}

// Asks for no run itself; the link in ScIkuseiData does that.
void ScIkuseiItem() {
    DebugMenu::OpenTestPage({DebugMenu::PageChoice("サイコロ", "ScDice"), DebugMenu::PageChoice("カード", "ScCard"),
                             DebugMenu::PageChoice("通貨", "ScIkuseiCoins")});
}

void ScIkuseiData() {
    // Takes only the action out of an ordinary link and puts the check for a run before it. Pages
    // that check their own choices do so again, which matters if the run ends while they are open.
    const auto inRun = [](const char* label, const char* command) {
        return DebugMenu::Choice{label, InRun(DebugMenu::PageChoice(label, command).Action)};
    };
    // The battles are the one link without that check, so they can be reached outside a run.
    Choices choices = {
        inRun("ザ・ワールド", "ChangeTurn"),
        inRun("ステータス", "ScIkuseiStatusManu"),
        inRun("装備系", "ScIkuseiEquipment"),
        inRun("スキル", "ScIkuseiSkill"),
        inRun("出会う系", "ScIkuseiDeau"),
        DebugMenu::PageChoice("バトル", "ScIkuseiBattle"),
        inRun("道具（サイコロ、カード、通貨）", "ScIkuseiItem"),
        inRun("ダンジョン", "ScIsland"),
        inRun("ランダム宝箱", "ScIkuseiRandomTeasure"),
        inRun("その他", "ScIkuseiOther"),
    };
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScCreateParty() {
    DebugMenu::OpenTestPage({{"ランダムパーティ生成", [] {
                                  // When no party comes of it, a line in the log is the only sign.
                                  if (!BattleRecords().CreateRandomParty())
                                      DebugLog::Put("No party has been formed yet.");
                              }}});
}

// Links find these by name, so both must agree. KillAllEventBoss is the one that works on the game
// master directly instead of opening a page, so its check for a run stands here; from the menu
// OpenRunPage has already made it.
const DebugCommand commands[] = {
    {"ScIkuseiData", ScIkuseiData},
    {"ChangeTurn", ChangeTurn},
    {"ScIkuseiDeau", ScIkuseiDeau},
    {"ScIkuseiItem", ScIkuseiItem},
    {"ScIkuseiOther", ScIkuseiOther},
    {"KakuseiTest", KakuseiTest},
    {"KillAllEventBoss", InRun(KillAllEventBoss)},
    {"ScIkuseiEquipment", ScIkuseiEquipment},
    {"ScIkuseiSkill", ScIkuseiSkill},
    {"ScCreateParty", ScCreateParty},
};

}  // namespace
