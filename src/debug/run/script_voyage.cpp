// For played scripts: a voyage, and what comes next in it. From the title or the menu:
//
//     voyage [ID [RARITY]] [tutorials]   straight onto the board, past all stories: "voyage 18 U", "voyage any N"
//     resume                             onto the board of the stored run
//     partyset SET                       the battle of a story, as "sto001"; logs how it ended
//
// and on the board, between two turns:
//
//     turns N                            so many are left
//     mission N                          that mission of the run is the current one
//     finish                             the final status, as after the last turn
//
//     calm                               no story and no happening follows the next stop
//     happen TITLE                       this happening comes with the next stop or rest: "happen ZinnikRunaway"
//     drowsy                             the next stop ends in the sleep of a trap
//     gift                               the next evening begins with the gift of the trainee's inclination
//     outcome ID RESULT [CHOICE]         what comes of that event, without its story: "outcome hap003 Fail"
//     reward                             the choice after a challenge, without its battle
//     lesson                             the tutorial that follows the first boss
//     secret                             the word for the door is known
//     memories                           those of Tavenrok are beaten, so the bug world's run ends in its last battles
//     cutin [ID]                         that character's awakening cuts in; without one, the secret word
//
//     where                              logs turn, map, square, steps left, level and health
//     finished                           logs who has finished a run, and whether one is stored
//     world                              logs how it stands with the bug world
//     flicker TAG                        logs after the tag whether the screen flickers, as it does there
#include "content/sheets/game_main_parameter.h"
#include "core/util/promise_ex.h"
#include "core/util/weighted_draw.h"
#include "debug/menu/script_arguments.h"
#include "engine/objects/world.h"
#include "game/battle/flow/story_battle.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_tutorials.h"
#include "game/board/run/event_outcomes.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "native/render/cameras/crt.h"
#include "ui/dialogs/cut_in_modals.h"
#include "ui/pages/browser.h"

namespace {

Routine GoOnBoard() {
    co_await BoardPassage::CoverForEntering(BoardPassage::Cover::AtOnce);
    co_await BoardPassage::Enter();
}

std::optional<QavIkuseiEnums::CardRarity> ReadRarity(Arguments& words) {
    for (const auto rarity : AllRarities) {
        if (words.Have({RarityLetter(rarity)})) return rarity;
    }
    return std::nullopt;
}

int ReadTrainee(Arguments& words) {
    if (words.Have("any")) return DrawEvenly(CharacterDataManager::Instance->GetCharacterListDictionary())->m_ID;
    return words.AreLeft() ? ReadCharacter(words) : GameMainParameter::Instance.DefaultCharacterId;
}

const ScriptCommand voyage("voyage 18 U", IsAshore, [](Arguments& words) {
    const bool withTutorials = words.Have("tutorials");
    const auto rarity = ReadRarity(words).value_or(AllRarities.front());
    const int id = ReadTrainee(words);
    Need(!words.AreLeft(), "the rarities are N, R, S and U");
    DebugCommand::Run("SkipIntroduction");
    if (!withTutorials) BoardTutorials::MarkAllAsSeen();
    QAVUserData::Instance->StartNewIkuseiCharacter(id, rarity);
    QAVUserData::Instance->ClearIkuseiData();
    PromiseEx::Worker().StartRoutine(GoOnBoard());
});

const ScriptCommand resume("resume", IsAshore, [] {
    const auto before = std::exchange(QAVUserData::Instance->IkuseiData, std::make_shared<CharacterIkuseiData>());
    if (Trainee().DoLoadAll(true)) return void(PromiseEx::Worker().StartRoutine(GoOnBoard()));
    QAVUserData::Instance->IkuseiData = before;
    Log::Warning("no run is stored");
});

const ScriptCommand partySet("partyset sto001", HasNoBattle, [](Arguments& words) {
    const std::string set = words.Word();
    Need(CharacterDataManager::Instance->GetTutorialCharacterPartySetByEventName(set), set + " has no battle");
    const auto tell = [](bool won) { Log::Info("the story's battle is {}", won ? "won" : "lost"); };
    PromiseEx::Worker().StartRoutine(TutorialBattle(set, tell, false));
});

const ScriptCommand turns("turns 30", HasRun, [](Arguments& words) {
    GameMaster().SetRemainTurn(words.Number(1, GameMainParameter::Instance.GameTotalTurn));
    TalentPlanGame::Instance->UpdateTurnText();
});

const ScriptCommand mission("mission 3", HasTrainee, [](Arguments& words) {
    const int number = words.Number();
    Need(MissionDataManager::Instance->GetProgressMissionData(number), fmt::format("there is no mission {}", number));
    Trainee().MissionProgress = number;
});

const ScriptCommand finish("finish", HasRun, [] { GameMaster().ShowEndResult(); });

// ---- what comes next

const ScriptCommand calm("calm", HasRun, [] { ThePawn().isSkipPlayTurnAndHappenEvent = true; });

const ScriptCommand happen("happen MoneyDistributor", HasContent, [](Arguments& words) {
    EventManager::Instance->DebugForcePlayHappenEventNextTurn = words.Named<HappenEvent::Titles>();
});

const ScriptCommand drowsy("drowsy", HasRun, [] { ThePawn().isSleepByTrap = true; });

const ScriptCommand gift("gift", HasRun, [] { IkuseiInclinationSkill::DebugHappenBaseSkill = true; });

const ScriptCommand outcome("outcome hap003 Fail", HasRun, [](Arguments& words) {
    const std::string id = words.Word();
    const Ikusei::Event* event = EventManager::Instance->FindEvent(id);
    Need(event, "there is no event " + id);
    const auto result = words.Named<EventManager::Result>();
    QavEventDramaView::CurrentChoice = words.NumberOr(QavEventDramaView::CurrentChoice, 0, 3);
    QavEventDramaView::Result = decltype(QavEventDramaView::Result)(result);
    ThePawn().StartRoutine(updateCharacterState(*event));
});

const ScriptCommand reward("reward", HasRun, [] { Browser::ShowModal("NPCBattleRewardSelectModal"); });

const ScriptCommand lesson("lesson", HasRun, [] { GameMaster().StartRoutine(BoardTutorials::KillBossTutorial()); });

const ScriptCommand secret("secret", HasRun, [] { GameMaster().isGotSecretCode = true; });

const ScriptCommand memories("memories", HasRun, [] { EventManager::Instance->VsTavenrokVictory = true; });

const ScriptCommand cutIn("cutin 1", HasContent, [](Arguments& words) {
    if (!words.AreLeft()) return void(Browser::ShowModal("PasswordGutInModal"));
    const CharacterList& character = CharacterDataManager::Instance->GetCharacterById(ReadCharacter(words));
    ShowCutIn(CharacterPictures::AwakeningCutIn(character.SpriteId));
});

// ---- for the log

const ScriptCommand where("where", HasRun, [] {
    Log::Info("voyage: {} turns left, {} {}, {} steps, level {}, {}", GameMaster().RemainTurn(),
              EnumName(GameMaster().mapLoader->CurrentMapName), ThePawn().currentStopMasu->uId,
              GameMaster().canMoveAmount, Trainee().Property.BaseProperty.m_Lv,
              Trainee().CurrentHp < Trainee().MaxHp() ? "hurt" : "unhurt");
});

const ScriptCommand finished("finished", HasContent, [] {
    std::string names;
    for (const SaveName& name : CharacterSaves::Finished()) names += ' ' + name.Text();
    Log::Info("finished:{}; {} run is stored", names, CharacterSaves::IsRunInProgress() ? "a" : "no");
});

const ScriptCommand world("world", HasContent,
                          [] { Log::Info("world: {}", EnumName(QAVUserData::Instance->bugWorldData.LastState)); });

const ScriptCommand flicker("flicker now", HasContent, [](Arguments& words) {
    const std::string tag = words.Word();
    const auto tube = World::Find("Tube");
    Log::Info("{}: the screen {}", tag, tube && tube->Get<CRT>()->IsEnabled() ? "flickers" : "is clear");
});

}  // namespace
