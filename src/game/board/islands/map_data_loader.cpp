/*
 * Builds the board of a map and exchanges it when the player enters or leaves a building.
 * QAVInGameMainEnter() gathers the blocks, turns them into squares, sets down the pawn and then
 * begins or continues the run. Later changes go through DoSwitchMap(), whose routines gather and
 * build again for the target map. CurrentMapName, StartMasu and LoadDataStartMasu carry the state
 * between these steps, and isSwitchMaping keeps two changes from overlapping. Beaten squares are
 * replaced and their fogs lifted after each build, since that needs the squares.
 */
#include "game/board/islands/map_data_loader.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "content/sheets/game_main_parameter.h"
#include "core/scene_load_manager.h"
#include "core/util/for_now.h"
#include "core/util/promise_ex.h"
#include "core/util/text.h"
#include "engine/animation/tween.h"
#include "engine/draw/camera.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/world.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/effects/lens_flare_sensor.h"
#include "game/board/islands/map_data_converter.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/islands/scenery.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/people.h"
#include "game/board/run/board_tutorials.h"
#include "game/characters/skills/qav_character_property.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "ui/dialogs/loading_modal.h"
#include "ui/pages/browser.h"

namespace {

constexpr int dieFaces = 6;

void SetCameraFor(MapName map) {
    const bool isInside = map != MapName::MainMap;
    // Set even when there is no flare object at the moment.
    LensFlareSensor::IsInside = isInside;
    GameMaster().mainCamera->Fog = !isInside;  // seen where the scene gives it a stretch
    if (const auto flare = GameMaster().LensFlareSensor) {
        isInside ? flare->SetLensFlareUnvisable() : flare->SetLensFlareVisable();
    }
    BoardCameras().ChangeCameraMode(isInside ? CameraMode::InsideMode_01 : CameraMode::OutsideMode);
}

Promise<> CloseLoadingModal() {
    if (!LoadingModal::Instance) return Promise<>::Resolved();
    return PromiseEx::Delay(0.5f).Finally(nullptr, [] {
        // Looked up again, because the modal may have gone during the half second.
        if (LoadingModal::Instance) LoadingModal::Instance->DoClose();
    });
}

// A figure folds flat before the player's eyes. When the board is rebuilt it is just not there.
void RemoveFigure(Object& square, bool isWatched) {
    const auto figure = square.Find("Figure");
    if (!figure) return;
    const auto cutOut = figure->Get<CutOut>();
    // Without a cut-out, or when hidden or unwatched, there is nothing to fold, and the figure
    // goes at once. Otherwise it goes when the fold is done.
    if (!isWatched || !cutOut || !figure->IsActive()) return DestroyNow(figure.Get());
    cutOut->Fold().Then(figure, [figure] { Destroy(figure); });
}

}  // namespace

DESCRIBE(MapDataLoader) {
    c.Base<Component>();
    c.Field("CharacterPool", &MapDataLoader::CharacterPool);
    c.Field("mapDataConverter", &MapDataLoader::mapDataConverter);
    c.Field("masuSelecter", &MapDataLoader::masuSelecter);
    c.Field("characterSelecter", &MapDataLoader::characterSelecter);
    c.Field("islandCenterPoint", &MapDataLoader::islandCenterPoint);
    c.Field("Fogs", &MapDataLoader::Fogs);
    c.Field("Islands", &MapDataLoader::Islands);
    c.Field("Maps", &MapDataLoader::Maps);
}

void MapDataLoader::OnWake() {
    Instance = this;
    // "Fog_I3" is stored under 3. A name without a number throws here, as it does for the centres
    // below.
    for (const auto& fog : Fogs) fogCache[ParseNumber<int>(Replace(fog->Name, "Fog_I", "")).value()] = fog;
    for (const auto& centre : islandCenterPoint) islandCenterCache[ParseNumber<int>(centre->Name).value()] = centre;
}

// ---- entering the board

Routine MapDataLoader::QAVInGameMainEnter() {
    // When a grid is being written for authors, the saved run is not loaded.
    if (!mapDataConverter->AllowConverterData) GameMaster().LoadData(Trainee().InGameData);
    GameMaster().CheckSaveData();
    CurrentMapName = MapName::MainMap;
    ShowOnly(CurrentMapName);
    // The map is already the one shown, and BuildSquares() further down reads the rows that this
    // leaves.
    co_await mapDataConverter->GetAllBlocksInit();

    if (const auto* kinds =
            DataManager::Instance ? DataManager::Instance->GetDataByKey(MasterSubDataKeys::MapTileList) : nullptr) {
        // The kinds have to be known before spawnMapByMapPack() adds squares by their keys.
        masuSelecter->InitMasuSelecter(*kinds);
    }
    // Hides the objects before the map is built, because CheckUnlockMass() shows those of opened
    // islands again.
    setupIngoreObjects();
    SetCameraFor(CurrentMapName);
    spawnMapByMapPack(CurrentMapName);
    AdoptSubScenes(Islands, "_Object");
    if (GameMaster().QAV_INGAME_SAVE_DATA) {
        co_await ContinueRun();
    } else {
        BeginRun();
    }
    MoveHints().files.LoadCacheData();
    // Set last, so for a continued run it also waits for the change into a building.
    isDoneFirstLoadingMap = true;
}

void MapDataLoader::BeginRun() {
    Trainee().ResetCurrentHp();
    GameMaster().isNewIkusei = true;
    // The reach of one die, until dice power changes it.
    MoveHints().CalculateAllNextMovableMasu(dieFaces);
    People::MoveNPCToRandomMasu(GameMaster().PlayerNpcSpawnAmount(), 1);
}

Routine MapDataLoader::ContinueRun() {
    // A copy, so that the values hold while the routine waits and the master's data may change.
    const InGameSaveData saved = *GameMaster().QAV_INGAME_SAVE_DATA;
    GameMaster().Player->isGotChallengeCardState = saved.IsChallengeNPCState;
    GameMaster().Player->isSleepByTrap = saved.IsSleepByTrap;
    GameMaster().Player->isSkipPlayTurnAndHappenEvent = saved.IsSkipPlayTurnAndHappenEvent;
    // An id of -1 means that no challenger was saved.
    if (saved.IsChallengeNPCState && saved.ChallengeNPCid != -1) {
        const auto& challenger = CharacterDataManager::Instance->GetCharacterById(saved.ChallengeNPCid);
        CreateChallengeCardNPC(ParseNumber<int>(challenger.SpriteId).value_or(-1));
    }
    // An unknown map name gives no value, and the run then goes on in the main map.
    if (const auto map = EnumValue<MapName>(saved.LastMapName); map && map != MapName::MainMap) {
        DoSwitchMap(*map, true, false, false);
        BoardCameras().ForceUpdateCameraModeAndState();
        // DoSwitchMap() merely starts the change. The moves below must be worked out on the new
        // board, so this waits for its end.
        co_await Until([this] { return !isSwitchMaping; });
    }
    GameMaster().ResetDicePower();
    // A dice power of 2 gives a reach of 12.
    MoveHints().CalculateAllNextMovableMasu(GameMaster().DebugDicepower * dieFaces);
    SetLastNPC();
}

void MapDataLoader::spawnMapByMapPack(MapName targetMap) {
    BuildSquares(targetMap);
    // Squares under every fog are hidden first; CheckUnlockMass() then shows those of the islands
    // already opened. The fog's number is also the index into Islands.
    for (const auto& [island, fog] : fogCache) ShowSquares(island, false);
    SpawnPawn();
    CheckUnlockMass();
}

void MapDataLoader::SpawnPawn() {
    CharacterIkuseiData& trainee = Trainee();
    Log::Info(" Current M_ID = {}", trainee.CharacterInfo.m_ID);
    // An id below 1 means that no character has been chosen yet, so the default one steps in.
    if (trainee.CharacterInfo.m_ID < 1) {
        trainee.SetIkuseiCharacter(GameMainParameter::Instance.DefaultCharacterId,
                                   QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N);
        trainee.InitializeMissionLog();
    }
    const int id = trainee.CharacterInfo.m_ID;
    QavEventDramaView::SetMainCharacter(trainee.CharacterInfo.SpriteId);
    Log::Info(" Final M_ID ={}", id);

    // This is logged and not stopped: the lookup below still takes place.
    if (!CharacterDataManager::Instance->HasCharacter(id)) Log::Error(" Fail to load target character ID  => {}", id);
    const Ref<QavPlayer> pawn = TakeToken("Pawn");
    const QavSimpleCharacterPack pack{.BaseProperty = trainee.Property,
                                      .LearnedSkillList = std::make_shared<CharacterSkillPack>(trainee.LearnedSkills)};
    pawn->SetupPlayer(pack, trainee.CharacterInfo.InclinationType, characterSelecter->GetCharacterDataByKey(id));
    // A saved square is used up here, so that it places the pawn one time and later calls fall
    // back on StartMasu.
    pawn->SetToMasuPosition(LoadDataStartMasu ? std::exchange(LoadDataStartMasu, nullptr) : StartMasu, true);

    QAVGameMaster& master = GameMaster();
    master.Player = pawn;
    master.mainGameCameraStateMachine->SetFollowTarget(master.CameraFollowAndAimTarget);
    master.mainGameCameraStateMachine->SetAimTarget(master.CameraFollowAndAimTarget);
    master.DoResetCameraPosition();
}

// Tokens stand below the loader, so that they and their routines outlast the map.
Ref<QavPlayer> MapDataLoader::TakeToken(std::string name) {
    Object& token = CharacterPool->LoadOrCreate(&GetObject());
    token.Name = std::move(name);
    return token.Get<QavPlayer>();
}

// ---- building a map

void MapDataLoader::ShowOnly(MapName map) {
    // Maps must be in the order of the MapName values, as the index is compared with the number of
    // the map.
    for (size_t i = 0; i < Maps.size(); ++i) Maps[i]->SetActive(i == static_cast<size_t>(map));
}

void MapDataLoader::BuildSquares(MapName map) {
    // Without map data the grid is null, and ReadGrid() leaves the keys to chance.
    const SheetTable* grid = MapDataManager::Instance ? &MapDataManager::Instance->GetDataByKey(map) : nullptr;
    masuSelecter->ClearMapData();
    for (const auto& [block, key] : mapDataConverter->ReadGrid(grid)) masuSelecter->AddMasuTypeByKey(*block, key);
    // Comes after the loop, when all squares of the map have been added.
    masuSelecter->SetPath();
    masuSelecter->ResetAllMasuList();
}

// Scenery comes in scenes of its own. Each moves below the root that its tagger names, and the emptied scene goes.
void MapDataLoader::AdoptSubScenes(const std::vector<Ref<Object>>& roots, std::string_view sceneSuffix) {
    for (const auto& scenery : World::FindAllTagged("SubSceneObject")) {
        const auto tagger = scenery->Get<SceneTagger>();
        if (!tagger) continue;
        const auto root = std::ranges::find(roots, tagger->TagName, [](const auto& object) { return object->Name; });
        // Scenery for a root outside this list keeps its tagger, so a later call with other roots
        // can still take it.
        if (root == roots.end()) continue;
        scenery->SetParent(*root);
        scenery->Position = Vector3(0);
        // Started without waiting, after the scenery has left that scene.
        StartRoutine(SceneLoadManager::Instance->ReleaseTargetScene(tagger->TagName + std::string(sceneSuffix)));
        // Without its tagger the scenery is skipped in later calls.
        Destroy(tagger);
    }
}

// ---- into a building and out again

void MapDataLoader::DoSwitchMap(MapName targetMap, bool skipLoading, bool reSetNpc, bool checkTutorial) {
    // A request during a running change is dropped, not queued.
    if (isSwitchMaping) return;
    SetCameraFor(targetMap);
    // Changed before the routine starts, because ChooseStartMasu() reads it to tell inside from
    // outside.
    CurrentMapName = targetMap;
    StartRoutine(SwitchMap(targetMap, skipLoading, reSetNpc, checkTutorial));
}

Routine MapDataLoader::SwitchMap(MapName targetMap, bool skipLoading, bool reSetNpc, bool checkTutorial) {
    // Holds the flag until this routine ends, so no other change can begin while the tutorial
    // plays either.
    const ForNow switching(this, isSwitchMaping, true);
    if (!skipLoading && !Browser::ExistModal("LoadingModal")) Browser::ShowModal("LoadingModal");
    // Runs as a routine of its own, so that its failure does not end this one.
    co_await StartRoutine(ChangeBoard(targetMap, reSetNpc));
    if (!skipLoading) co_await CloseLoadingModal();  // also when that has failed
    co_await Seconds(0.15f);
    if (checkTutorial && BoardTutorials::NeedPlayEnterDungeonTutorial(targetMap)) {
        co_await BoardTutorials::EnterDungeonTutorial(targetMap);
    }
}

Routine MapDataLoader::ChangeBoard(MapName targetMap, bool reSetNpc) {
    co_await Seconds(0.2f);
    // The building's scene has to be there before its blocks can be gathered.
    if (targetMap != MapName::MainMap) co_await LoadBuilding(targetMap);
    co_await RebuildBoard(targetMap);

    co_await Seconds(0.5f);
    GameMaster().SwitchBgmByMapName();
    // The loading modal stays up until the music has been loaded, as SwitchMap() closes it after
    // this routine.
    co_await Until([] { return !AudioSystem::IsLoadingBgmAssetBound; });
    // Worked out anew, since RebuildBoard() has replaced the squares.
    MoveHints().CalculateAllNextMovableMasu(dieFaces);
    // Nobody comes along from the other board: until the people's next move the new one can be empty.
    People::MoveNPCToRandomMasu(reSetNpc ? GameMaster().PlayerNpcSpawnAmount() : 0, 1);
}

Routine MapDataLoader::LoadBuilding(MapName building) {
    // The insert fails for a building that has been here before, so its scene is loaded and
    // adopted a single time.
    if (!loadedMapsLog.insert(building).second) co_return;
    co_await SceneLoadManager::Instance->LoadTargetScene(std::string(EnumName(building)), LoadMode::Added);
    AdoptSubScenes(Maps, "");
}

Routine MapDataLoader::RebuildBoard(MapName targetMap) {
    ShowOnly(targetMap);
    co_await mapDataConverter->GetAllBlocksInit();
    BuildSquares(targetMap);
    // Beaten squares are replaced before a start is chosen; otherwise StartMasu could be a square
    // that is then exchanged.
    CheckUnlockMass();
    const bool isResumed = ChooseStartMasu();
    PutChallengerOnItsSquare();
    GameMaster().Player->SetToMasuPosition(StartMasu, isResumed);
    GameMaster().ExitCameraMoveMode();
    GameMaster().DoResetCameraPosition();
}

// True when it is the square on which a continued run left off.
bool MapDataLoader::ChooseStartMasu() {
    const auto first = [this](auto fits) {
        const auto found = std::ranges::find_if(masuSelecter->AllMasuList, fits);
        return found == masuSelecter->AllMasuList.end() ? nullptr : *found;
    };
    // First choice is the square of the kind stored in PreviousEntranceType, inside or outside. If
    // one is found, a saved square is left unused.
    Ref<Masu> start = first([this](const auto& square) { return square->GetMasuType() == PreviousEntranceType; });
    const bool isInside = CurrentMapName != MapName::MainMap;
    if (!start && isInside && LoadDataStartMasu) {
        // The saved square counts inside buildings, and is cleared so that it serves once.
        StartMasu = std::exchange(LoadDataStartMasu, nullptr);
        return true;
    }
    if (!start && isInside)
        start = first([](const auto& square) { return square->CompareMasuTypeByString("Entrance"); });
    // When nothing fits, StartMasu keeps its former value.
    if (start) StartMasu = start;
    return false;
}

// ---- what has been beaten

void MapDataLoader::CheckUnlockMass() {
    // A copy of the list, because ChangeToLevelMasu() exchanges squares while this loop runs.
    const auto squares = masuSelecter->AllMasuList;
    for (const auto& square : squares) {
        const MasuType kind = square->GetMasuType();
        if (!GameMaster().HasCleared(kind)) continue;
        if (const auto island = IslandOpenedBy(kind)) DoUnlockFog(*island);
        // Taken away at once, so that ChangeToLevelMasu() finds no figure to fold while the board
        // is being built.
        RemoveFigure(square->GetObject(), false);
        ChangeToLevelMasu(square, false);
    }
}

// Returns the square that now stands there, which is the given one if its kind does not change.
// Callers should go on with the result.
Ref<Masu> MapDataLoader::ChangeToLevelMasu(Ref<Masu> beaten, bool bindToPlayer) {
    const auto level = KindOnceBeaten(beaten->GetMasuType());
    if (!level) return beaten;
    RemoveFigure(beaten->GetObject(), true);
    // Compared before the exchange, while the old square is still in place. The saved stop then
    // moves to the new square.
    const bool isLastStop = LoadDataStartMasu == beaten;
    const Ref<Masu> square = masuSelecter->ReplaceMasu(beaten, *level, bindToPlayer);
    if (isLastStop) LoadDataStartMasu = square;
    return square;
}

void MapDataLoader::ClearForGood(Ref<Masu> beaten, bool bindToPlayer) {
    // Read first, since the square is exchanged at the end.
    const MasuType kind = beaten->GetMasuType();
    if (!KindOnceBeaten(kind)) return;
    // A kind that already counts as cleared is not entered again.
    if (!GameMaster().HasCleared(kind)) GameMaster().LastUnlockBossMap.emplace_back(EnumName(kind));
    ChangeToLevelMasu(beaten, bindToPlayer);
}

// ---- the fogs

void MapDataLoader::setupIngoreObjects() {
    for (int island = FirstFoggedIsland; island <= LastIsland; ++island) {
        // Island 2 looks for the tag "IgnoreI02". The list is kept, because it is what later shows
        // these objects again.
        auto& hidden = IgnoreIslandObjectsCache[island] = World::FindAllTagged(fmt::format("IgnoreI0{}", island));
        for (const auto& object : hidden) object->SetActive(false);
    }
}

Ref<Object> MapDataLoader::FogToLift(int islandID) const {
    Log::Info("Unlock Id :{}", islandID);
    const auto found = fogCache.find(islandID);
    if (found != fogCache.end()) return found->second;
    Log::Info("Not found Id :{}", islandID);
    return nullptr;
}

// Lifts the fog without any movement, as needed when a board is built. An island without a fog is
// left alone.
void MapDataLoader::DoUnlockFog(int islandID) {
    const auto fog = FogToLift(islandID);
    if (!fog) return;
    fog->SetActive(false);
    ShowHiddenObjects(islandID);
}

void MapDataLoader::DoNormalUnlockFog(int islandID) {
    const auto fog = FogToLift(islandID);
    // A fog that is already gone is not lifted again, so the scene does not play twice.
    if (!fog || !fog->IsActive()) return;
    Log::Info(fog->Name);
    SinkFog(fog);
    // The objects and squares are switched on before they are raised, so that their rise can be
    // seen.
    ShowHiddenObjects(islandID);
    for (const auto& scenery : IgnoreIslandObjectsCache[islandID]) {
        if (scenery) RaiseScenery(scenery);
    }
    RaiseSquares(*Islands.at(islandID));
}

void MapDataLoader::ShowHiddenObjects(int islandID) {
    for (const auto& object : IgnoreIslandObjectsCache[islandID]) {
        // The list may hold objects that have been destroyed since it was made.
        if (object) object->SetActive(true);
    }
    ShowSquares(islandID, true);
}

// Under the fog they are there all the same, with their numbers and links.
void MapDataLoader::ShowSquares(int islandID, bool show) {
    for (const auto& square : Islands.at(islandID)->GetAll<Masu>(true, true)) {
        // The mesh alone is switched; the square itself stays active.
        if (const auto block = square->Get<MeshRenderer>()) block->SetSwitchedOn(show);
    }
}

bool MapDataLoader::IsUnderFog(int islandID) const {
    const auto found = fogCache.find(islandID);
    // An island that has no fog counts as open.
    return found != fogCache.end() && found->second->ActiveSelf();
}

Vector3 MapDataLoader::GetIslandCenterPoint(int islandID) const {
    const auto found = islandCenterCache.find(islandID);
    // An unknown island gives the origin, which a caller cannot tell from a centre that lies
    // there.
    return found == islandCenterCache.end() ? Vector3(0) : found->second->WorldPosition();
}
