// The page that wipes parts of the player's progress, or all of it, and that deals with the files of old saves.
#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "debug/records/save_old_files.h"
#include "engine/services/preferences.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/events/event_gallery_save_data.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/character_saves.h"
#include "game/training/record/qav_user_data.h"
#include "save/prefs_formatter.h"
#include "save/qav_option_data_manager.h"
#include "save/simple_save_text_file.h"
#include "ui/texts/common_text_manager.h"

namespace {

EventManager& Events() { return *EventManager::Instance; }

// Both the wipe of everything and the page's own choice go through this list, so a new tutorial
// entry needs adding only here.
void ForgetTutorials() {
    for (const char* entry : {"FirstTimeIkusei.dat", "FirstTimeKillDungeonBoss.dat", "FirstTimeEnterDungeon.dat"}) {
        SimpleSaveTextFile::DeleteStockText(entry);
    }
}

// The stored text of the current entry and the records held by QAVUserData are separate, so both
// have to go; clearing one would leave the other behind.
void ForgetCharacters() {
    SimpleSaveTextFile::DeleteStockText(CharacterSaves::CurrentEntry);
    QAVUserData::Instance->ClearAllCharacterData();
}

// State and mute flag are both set before the single DoSaveData, so they are stored together.
void LeaveBugWorld() {
    auto& bugWorld = QAVUserData::Instance->bugWorldData;
    bugWorld.ChangeState(QAVUserData::BugWorldState::None);
    bugWorld.ChangeBugWorldAudioMuteState(0);
    bugWorld.DoSaveData();
}

// The deletions come first and the steps that save come last. LeaveBugWorld ends in DoSaveData, so
// running it after Preferences::DeleteAll keeps what it saves from being wiped again.
void WipeEverything() {
    BattleRecords().ClearAllData();
    CommonTextManager::ClearAllData();
    QAVOptionDataManager::ClearAllData();
    QavMirelDataManager::ClearAllData();
    // Where the game did not make the data folder, this only logs a warning and the rest of the
    // wipe goes on.
    OldSaveFiles::DeleteFolder("Event");
    QAVCoinManager::ClearAllCoinData();
    SimpleSaveTextFile::DeleteStockText("FirstOptionSettings.dat");
    ForgetTutorials();
    ForgetCharacters();
    Collection().ClearAllCardData();
    Collection().ClearAllPresentData();
    Events().ResetAllEventsSaveData(true);
    EventGallerySaveData::Instance().Clear();
    Preferences::DeleteAll();
    LeaveBugWorld();
    Events().ResetFragmentStoryEvent();  // writes the store, after all else has gone
}

void WipeCharacters() {
    ForgetCharacters();
    Events().ResetFragmentStoryEvent();
}

void WipeCards() {
    Collection().ClearAllCardData();
    Events().ResetFragmentStoryEvent();
}

void ResetBugWorld() {
    LeaveBugWorld();
    Events().DebugUnplayStoryEvents(StoryEvent::Titles::Velmorrow);
    Events().DebugUnplayStoryEvents(StoryEvent::Titles::AmbitionOfTavenrok);
}

// The list is split anew at each press, so reading and deleting both follow what RecoverData holds
// at that moment.
std::vector<std::string> OldFiles() { return OldSaveFiles::PathsOf(DebugMenu::Instance->RecoverData); }

// The old texts must be in the stock before it is stored, and the managers load again only after
// that, so that they pick up the entries just read instead of keeping their earlier data.
void ReadOldFiles() {
    OldSaveFiles::ReadIntoStock(OldFiles());
    SimpleSaveTextFile::StoreSaveData();
    Events().LoadAllEventsSaveData();
    EventGallerySaveData::Instance().Init();
    QAVCoinManager::DoInit();
    Collection().LoadGachaCardData();
}

void ScGameDataClear() {
    // Attached to the whole list below, so a new choice needs no flush or hide of its own.
    const auto finish = [] {
        PlayerSlot::Flush();
        DebugMenu::Instance->Hide();
    };
    std::vector<DebugMenu::Choice> choices = {
        {"データを全消去", WipeEverything},
        {"バトルデータ全消去", [] { BattleRecords().ClearAllData(); }},
        {"キャラデータを全消去", WipeCharacters},
        {"キャラカードデータを全消去", WipeCards},
        {"プレゼントデータを全消去", [] { Collection().ClearAllPresentData(); }},
        {"育成チュートリアルデータを全消去", ForgetTutorials},
        {"バグ世界記録リセット", ResetBugWorld},
        {"古い分散データをまとめて読み込む", ReadOldFiles},
        {"古い分散データを全削除", [] { OldSaveFiles::Delete(OldFiles()); }},
    };
    DebugMenu::OpenTestPage(DebugMenu::EachThen(finish, std::move(choices)));
}

// The choices use the managers' instances without asking, so the page depends on this condition.
const DebugCommand dataClear("ScGameDataClear", OnlyIf(HasContent, ScGameDataClear));

}  // namespace
