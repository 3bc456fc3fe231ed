/*
 * Gives the start square and the entrances their actions; the other squares here keep the base
 * behaviour. The start square may play a story and then its battle, whose result decides whether
 * both come again. An entrance switches the map and holds the pawn's routine until that is done.
 */
#include "game/board/squares/plain_squares.h"

#include "audio/audio_system.h"
#include "game/battle/flow/story_battle.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/run/qav_game_master.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"

DESCRIBE(NoneMasu) { c.Base<Masu>(); }
DESCRIBE(RoadMasu) { c.Base<Masu>(); }
DESCRIBE(StartMasu) { c.Base<Masu>(); }
DESCRIBE(EntranceMasu) { c.Base<Masu>(); }

namespace {

constexpr const char* beachMission = "ikusei_mission_sunahama";

void NoteMemoriesBattle(bool won) {
    EventManager::Instance->VsTavenrokVictory = won;
    // Only a win finishes the mission, which AreMemoriesDue checks: after a defeat the battle
    // waits here again.
    if (won) Trainee().FinishIkuseiMission(beachMission);
}

}  // namespace

// Runs on waking and again when ReplaceMasuType changes the kind later.
void StartMasu::DoAwake() {
    if (MapDataLoader::Instance) MapDataLoader::Instance->StartMasu = this;
}

bool StartMasu::AreMemoriesDue() {
    return InBugWorld() && QAVGameMaster::Instance->isGotBugSecretItem.size() == 2 &&
           !Trainee().IsFinishedMission(beachMission);
}

Routine StartMasu::BlockAction() {
    if (!AreMemoriesDue()) co_return;
    const StoryEvent story = EventManager::Instance->GetStoryEvent(StoryEvent::Titles::MemoriesOfTavenroks);
    co_await EventManager::Instance->PlayEvent(story, false, false);
    co_await FightInStory({.partySet = story.Id, .onResult = NoteMemoriesBattle});
}

Routine EntranceMasu::BlockAction() {
    // Read before the first wait. Nothing below touches the square, which may go with its map.
    const MasuType entrance = GetMasuType();
    co_await EndOfFrame();
    AudioSystem::PlaySe("QAV_SE_034");
    co_await Seconds(0.8f);

    const Ref<MapDataLoader> loader = MapDataLoader::Instance;
    // On the main map the number within the entrance's kind is the map to enter; on other maps,
    // each entrance leads back.
    const bool leadsIn = loader->CurrentMapName == MapName::MainMap;
    loader->PreviousEntranceType = entrance;
    loader->DoSwitchMap(leadsIn ? static_cast<MapName>(KindIndex(entrance)) : MapName::MainMap, false, true, true);
    co_await Until([loader] { return !loader->isSwitchMaping; });
    co_await NextFrame();
}
