// Short ways for played scripts. From the title or the menu:
//
//     voyage [ID [RARITY]] [tutorials]   straight onto the board, past all stories: "voyage 18 U", "voyage any N"
//     carry ID [ID]                      the trainee has these presents along
//     resume                             onto the board of the stored run
//
// and on the board, between two turns:
//
//     turns N      so many are left
//     hp N         the character's health
//     stopon UID   the pawn is put on that square and stops there
//     drowsy       the next stop ends in the sleep of a trap
//     gift         the next evening begins with the gift of the trainee's inclination
//     happen TITLE this happening comes with the next stop or rest: "happen ZinnikRunaway"
//     lesson       the tutorial that follows the first boss
//     cutin [ID]   the picture of that character's awakening cuts in; without one, the secret word
//     where        logs turn, map, square, steps left, level and health
//
// "seek NAME" drags the board a little towards such an object, when there is one and none can be tapped.
// "finished" logs who has finished a run, and whether one is stored; "world" how it stands with the bug world.
#include "content/sheets/game_main_parameter.h"
#include "core/util/promise_ex.h"
#include "core/util/weighted_draw.h"
#include "debug/menu/script_arguments.h"
#include "debug/run/board_commands.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_tutorials.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "play/gestures.h"
#include "play/onlooker.h"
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

const ScriptCommand carry("carry 7 8", HasTrainee, [](Arguments& words) {
    std::vector<int> ids{ReadPresent(words)};
    if (words.AreLeft()) ids.push_back(ReadPresent(words));
    Trainee().CharacterIkuseiPresent.SetUpPresentList(ids);
});

const ScriptCommand resume("resume", IsAshore, [] {
    const auto before = std::exchange(QAVUserData::Instance->IkuseiData, std::make_shared<CharacterIkuseiData>());
    if (Trainee().DoLoadAll(true)) return void(PromiseEx::Worker().StartRoutine(GoOnBoard()));
    QAVUserData::Instance->IkuseiData = before;
    Log::Warning("no run is stored");
});

const ScriptCommand turns("turns 30", HasRun, [](Arguments& words) {
    QAVGameMaster::Instance->SetRemainTurn(words.Number(1, GameMainParameter::Instance.GameTotalTurn));
    TalentPlanGame::Instance->UpdateTurnText();
});

const ScriptCommand hp("hp 10", HasRun, [](Arguments& words) {
    Trainee().CurrentHp = words.Number(0, Trainee().MaxHp());
    TalentPlanGame::Instance->UpdateCharacterStatus();
});

const ScriptCommand stopOn("stopon 11", HasRun, [](Arguments& words) { StopPawnOn(ReadSquare(words)); });

const ScriptCommand drowsy("drowsy", HasRun, [] { QAVGameMaster::Instance->Player->isSleepByTrap = true; });

const ScriptCommand gift("gift", HasRun, [] { IkuseiInclinationSkill::DebugHappenBaseSkill = true; });

const ScriptCommand happen("happen MoneyDistributor", HasContent, [](Arguments& words) {
    EventManager::Instance->DebugForcePlayHappenEventNextTurn = words.Named<HappenEvent::Titles>();
});

const ScriptCommand lesson("lesson", HasRun,
                           [] { QAVGameMaster::Instance->StartRoutine(BoardTutorials::KillBossTutorial()); });

const ScriptCommand cutIn("cutin 1", HasContent, [](Arguments& words) {
    if (!words.AreLeft()) return void(Browser::ShowModal("PasswordGutInModal"));
    const CharacterList& character = CharacterDataManager::Instance->GetCharacterById(ReadCharacter(words));
    Browser::ShowModalUntilGone("CutInModal", CharacterPictures::AwakeningCutIn(character.SpriteId));
});

const ScriptCommand where("where", HasRun, [] {
    const QAVGameMaster& master = *QAVGameMaster::Instance;
    Log::Info("voyage: {} turns left, {} {}, {} steps, level {}, {}", master.RemainTurn(),
              EnumName(master.mapLoader->CurrentMapName), master.Player->currentStopMasu->uId, master.canMoveAmount,
              Trainee().Property.BaseProperty.m_Lv, Trainee().CurrentHp < Trainee().MaxHp() ? "hurt" : "unhurt");
});

const DebugCommand seek("seek", [](const std::string& name) {
    const auto object = Onlooker::Find(name);
    if (!object || !HasRun() || QAVGameMaster::Instance->AnyPopView()) return;
    try {
        Onlooker::PlaceOf(name);
    } catch (const NotYet&) {
        const Vector2 middle = Vector2(Screen::Width(), Screen::Height()) / 2.0f;
        const Vector2 away = middle - Vector2(Camera::Main()->WorldToScreen(object->WorldPosition()));
        if (glm::length(away) > middle.y / 2) Gestures::Drag(middle, glm::normalize(away) * middle.y / 2.0f);
    }
});

const ScriptCommand finished("finished", HasContent, [] {
    std::string names;
    for (const SaveName& name : CharacterSaves::Finished()) names += ' ' + name.Text();
    Log::Info("finished:{}; {} run is stored", names, CharacterSaves::IsRunInProgress() ? "a" : "no");
});

const ScriptCommand world("world", HasContent,
                          [] { Log::Info("world: {}", EnumName(QAVUserData::Instance->bugWorldData.LastState)); });

}  // namespace
