// Short ways for played scripts. From the title or the menu:
//
//     voyage [ID [RARITY]] [tutorials]   straight onto the board, past all stories: "voyage 18 U", "voyage any N"
//     carry ID …                         the trainee has these presents along
//     resume                             onto the board of the stored run
//
// and on the board, between two turns:
//
//     turns N      so many are left
//     hp N         the character's health
//     stopon UID   the pawn is put on that square and stops there
//     drowsy       the next stop ends in the sleep of a trap
//     happen TITLE this happening comes with the next stop or rest: "happen ZinnikRunaway"
//     lesson       the tutorial that follows the first boss
//     cutin [ID]   the picture of that character's awakening cuts in; without one, the secret word
//     where        logs turn, map, square, steps left, level and health
//
// "seek NAME" drags the board a little towards such an object, when there is one and none can be tapped.
// "finished" logs who has finished a run, and whether one is stored; "world" how it stands with the bug world.
#include <iterator>
#include <sstream>

#include "content/sheets/game_main_parameter.h"
#include "core/debug_command.h"
#include "core/util/promise_ex.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_tutorials.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/screens/character_pictures.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "play/gestures.h"
#include "play/onlooker.h"
#include "ui/pages/browser.h"

#include "core/util/weighted_draw.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/events/event_manager.h"

namespace {

Routine GoOnBoard() {
    co_await BoardPassage::CoverForEntering(BoardPassage::Cover::AtOnce);
    co_await BoardPassage::Enter();
}

const DebugCommand voyage("voyage", [](const std::string& arguments) {
    int id = GameMainParameter::Instance.DefaultCharacterId;
    auto rarity = AllRarities.front();
    bool withTutorials = false;
    std::istringstream words(arguments);
    for (std::string word; words >> word;) {
        const auto named = std::ranges::find(AllRarities, word[0], RarityLetter);
        if (named != AllRarities.end()) rarity = *named;
        if (word == "tutorials") withTutorials = true;
        if (word == "any") id = DrawEvenly(CharacterDataManager::Instance->GetCharacterListDictionary())->m_ID;
        if (const int number = std::atoi(word.c_str()); number > 0) id = number;
    }
    DebugCommand::Run("SkipIntroduction");
    if (!withTutorials) BoardTutorials::MarkAllAsSeen();
    QAVUserData::Instance->StartNewIkuseiCharacter(id, rarity);
    QAVUserData::Instance->ClearIkuseiData();
    PromiseEx::Worker().StartRoutine(GoOnBoard());
});

const DebugCommand carry("carry", [](const std::string& ids) {
    std::istringstream numbers(ids);
    Trainee().CharacterIkuseiPresent.SetUpPresentList({std::istream_iterator<int>(numbers), {}});
});

const DebugCommand resume("resume", [] {
    if (QAVGameMaster::Instance) return Log::Warning("a run is on the board");
    QAVUserData::Instance->IkuseiData = std::make_shared<CharacterIkuseiData>();
    if (!Trainee().DoLoadAll(true)) return Log::Warning("no run is stored");
    PromiseEx::Worker().StartRoutine(GoOnBoard());
});

const DebugCommand turns("turns", [](const std::string& count) {
    QAVGameMaster::Instance->SetRemainTurn(std::stoi(count));
    TalentPlanGame::Instance->UpdateTurnText();
});

const DebugCommand hp("hp", [](const std::string& health) {
    Trainee().CurrentHp = std::stoi(health);
    TalentPlanGame::Instance->UpdateCharacterStatus();
});

const DebugCommand stopOn("stopon", [](const std::string& uId) {
    QAVGameMaster& master = *QAVGameMaster::Instance;
    TalentPlanGame::Instance->HideOperations();
    master.Player->SetToMasuPosition(MasuSelecter::Instance->GetMasuByuId(std::stoi(uId)), true);
    master.DoResetCameraPosition();
    master.Player->DoStop();
});

const DebugCommand drowsy("drowsy", [] { QAVGameMaster::Instance->Player->isSleepByTrap = true; });

const DebugCommand happen("happen", [](const std::string& title) {
    EventManager::Instance->DebugForcePlayHappenEventNextTurn =
        EnumValue<HappenEvent::Titles>(title).value_or(HappenEvent::Titles::None);
});

const DebugCommand lesson("lesson", [] { QAVGameMaster::Instance->StartRoutine(BoardTutorials::KillBossTutorial()); });

const DebugCommand cutIn("cutin", [](const std::string& id) {
    if (id.empty()) return void(Browser::ShowModal("PasswordGutInModal"));
    Browser::ShowModalUntilGone("CutInModal", CharacterPictures::AwakeningCutIn(id));
});

const DebugCommand where("where", [] {
    const QAVGameMaster& master = *QAVGameMaster::Instance;
    Log::Info("voyage: {} turns left, {} {}, {} steps, level {}, {}", master.RemainTurn(),
              EnumName(master.mapLoader->CurrentMapName), master.Player->currentStopMasu->uId, master.canMoveAmount,
              Trainee().Property.BaseProperty.m_Lv, Trainee().CurrentHp < Trainee().MaxHp() ? "hurt" : "unhurt");
});

const DebugCommand seek("seek", [](const std::string& name) {
    const auto object = Onlooker::Find(name);
    if (!object || QAVGameMaster::Instance->AnyPopView()) return;
    try {
        Onlooker::PlaceOf(name);
    } catch (const NotYet&) {
        const Vector2 middle = Vector2(Screen::Width(), Screen::Height()) / 2.0f;
        const Vector2 away = middle - Vector2(Camera::Main()->WorldToScreen(object->WorldPosition()));
        if (glm::length(away) > middle.y / 2) Gestures::Drag(middle, glm::normalize(away) * middle.y / 2.0f);
    }
});

const DebugCommand finished("finished", [] {
    std::string names;
    for (const SaveName& name : CharacterSaves::Finished()) names += ' ' + name.Text();
    Log::Info("finished:{}; {} run is stored", names, CharacterSaves::IsRunInProgress() ? "a" : "no");
});

const DebugCommand world("world",
                         [] { Log::Info("world: {}", EnumName(QAVUserData::Instance->bugWorldData.LastState)); });

}  // namespace
