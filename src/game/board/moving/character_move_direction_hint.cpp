#include "game/board/moving/character_move_direction_hint.h"

#include <algorithm>

#include "content/cache/pool_behaviour.h"
#include "core/util/for_now.h"
#include "engine/draw/camera.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/screen.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "engine/space/collider.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/cameras/off_screen_arrow_marker.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/stored_walks.h"
#include "game/board/moving/calculating_message.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(CharacterMoveDirectionHint) {
    c.Base<Component>();
    c.Field("MoveableHintObject", &CharacterMoveDirectionHint::MoveableHintObject);
    c.Field("unSelectMarkSprite", &CharacterMoveDirectionHint::unSelectMarkSprite);
    c.Field("onSelectMarkSprite", &CharacterMoveDirectionHint::onSelectMarkSprite);
    c.Field("allowLog", &CharacterMoveDirectionHint::allowLog);
    c.Field("forceCheckMasuList", &CharacterMoveDirectionHint::forceCheckMasuList);
}

namespace {

constexpr int markersInStock = 150;
constexpr float pinHeight = 0.15f, pinHeightOverPeople = 1.2f;
constexpr float clearPawn = 0.6f, fadeTime = 0.2f;

std::string Arrows(const MasuPath& path) {
    static constexpr const char* signs[] = {"", "上", "下", "左", "右"};
    std::string text;
    for (const moveableMasuInfo& step : path) text += signs[static_cast<int>(step.goDirectionFromCharacter)];
    return text;
}

Object& PinHolderOf(const Object& marker) { return *marker.PeekChildren().front(); }

// The pawn's figure covers two squares behind its own.
bool IsCoveredByPawn(const moveableMasuInfo& offer) {
    if (!offer.masu) return false;
    const Vector3 behind = GameMaster().Player->GetPosition() - offer.masu->GetPosition();
    return behind.z > 0.5f && behind.z < 2.5f && std::abs(behind.x) < 0.5f;
}

// Of the screen, on the board.
Vector3 PointInTheMiddle() {
    const Ray ray = GameMaster().mainCamera->ScreenRay(Screen::Size() / 2.0f);
    const auto hit = Raycast(ray, EndlessRay, GameMaster().RaycastWorkableLayer);
    return hit ? hit->point : GameMaster().CameraFollowAndAimTarget->WorldPosition();
}

bool NpcMayStandOn(const Masu& square) {
    const auto* kind = MasuSelecter::Instance->GetMasuDataByMasuType(square.masuType);
    return kind && kind->AllowSetNpc && &square != GameMaster().Player->currentStopMasu.Get() &&
           !IsChallengeSquare(square) && !GameMaster().mapLoader->IsUnderFog(square.islandID);
}

}  // namespace

void CharacterMoveDirectionHint::OnWake() {
    Instance = this;
    StartRoutine(PreparePool());
}

// One a frame, so that no throw has to make any.
Routine CharacterMoveDirectionHint::PreparePool() {
    std::vector<Ref<Object>> markers;
    while (std::ssize(markers) < markersInStock) {
        markers.emplace_back(&MoveableHintObject->LoadOrCreate())->SetActive(false);
        co_await Seconds(0.005f);
    }
    for (const Ref<Object>& marker : markers) {
        if (marker) MoveableHintObject->Release(*marker);
    }
}

// ---- searching

SquareIndex CharacterMoveDirectionHint::BeginSearch(const Ref<Masu>& startMasu) {
    const Ref<Masu> start = startMasu ? startMasu : GameMaster().Player->currentStopMasu;
    auto squares = MasuSelecter::Instance->GetAllMasuList();
    squares.push_back(start);
    board = BoardSquares(std::move(squares));
    nextMovableMasuDictionary = {};
    AutoMoveDictionary.clear();
    return board.IndexOf(start);
}

void CharacterMoveDirectionHint::CalculateNextMovableMasu(int maxLootCount, bool replaceLast, Ref<Masu> startMasu) {
    if (isOnCalculating) return;
    if (replaceLast) lastCalculateMasuAmount = maxLootCount;
    if (maxLootCount >= ShortestStoredWalk && GameMaster().mapLoader->CurrentMapName == MapName::MainMap) {
        StartRoutine(CheckMasuPathCache(startMasu, maxLootCount));
    } else {
        CalculateAllNextMovableMasu(maxLootCount, startMasu);
    }
}

void CharacterMoveDirectionHint::CalculateAllNextMovableMasu(int maxLootCount, Ref<Masu> startMasu) {
    const SquareIndex start = BeginSearch(startMasu);
    nextMovableMasuDictionary = SearchSteps(board.Graph(), start, maxLootCount);
}

Routine CharacterMoveDirectionHint::CheckMasuPathCache(Ref<Masu> startMasu, int maxLootCount) {
    const ForNow calculating(this, isOnCalculating, true);
    co_await Seconds(0.01f);
    const SquareIndex start = BeginSearch(startMasu);
    const BoardGraph& graph = board.Graph();
    Log::Info("Masu uId:{} | Check Move Amout:{}", graph[start].uId, maxLootCount);

    const StoredPaths* paths = files.Find(graph[start].uId, maxLootCount);
    auto stored = paths ? StepsFromStoredPaths(graph, start, *paths) : std::nullopt;
    nextMovableMasuDictionary = stored ? std::move(*stored) : SearchSteps(graph, start, maxLootCount);
}

Routine CharacterMoveDirectionHint::DoCalculateNextMovableMasu(int moveAmount) {
    std::optional<CalculatingMessage> message;
    if (moveAmount >= ShortestStoredWalk && moveAmount <= LongestStoredWalk) {
        message.emplace();
        co_await Seconds(moveAmount == LongestStoredWalk ? 0.5f : 0.15f);
    }
    co_await SearchInTurn(moveAmount);
    if (message) SimpleGuideController::SkipHideGuideOnce();
}

Routine CharacterMoveDirectionHint::SearchInTurn(int steps, Ref<Masu> startMasu) {
    while (isOnCalculating) co_await NextFrame();
    CalculateNextMovableMasu(steps, true, startMasu);
    while (isOnCalculating) co_await NextFrame();
}

void CharacterMoveDirectionHint::ReCalcuateNextMoveableMasu() {
    RemoveAllHint();
    CalculateNextMovableMasu(lastCalculateMasuAmount);
}

Ref<Masu> CharacterMoveDirectionHint::getDirectionMasu(const Ref<Masu>& start, GoDirection dir) {
    const BoardSquares squares({start});
    const auto step = CrossRoads(squares.Graph(), {.square = squares.IndexOf(start), .direction = dir});
    return step ? squares.At(step->square) : nullptr;
}

// ---- offering

void CharacterMoveDirectionHint::CheckNewMovableMasu(int checkMoveAmount) {
    currentMoveableMasuList.clear();
    for (const Walk* walk : nextMovableMasuDictionary.Offers(board.Graph(), checkMoveAmount)) {
        const Ref<Masu> square = board.At(walk->back().square);
        if (!IsHitMoveableMaus(square)) AddNewMoveableMasu({square, walk->back().direction});
        KeepWay(*walk);
    }
    skipSpawnHint = false;
}

void CharacterMoveDirectionHint::CheckNewStopMasuAndShowDirection() {
    RemoveAllHint();
    CheckNewMovableMasu(GameMaster().canMoveAmount);
    ShowDirectionsByMasu();
}

void CharacterMoveDirectionHint::CheckMoveableMasuWithMoveStep(int lootCount) {
    for (const Walk& walk : nextMovableMasuDictionary.Walks()) {
        if (std::ssize(walk) == lootCount) AddNewMoveableMasu({board.At(walk.back().square), walk.back().direction});
        KeepWay(walk);
    }
}

bool CharacterMoveDirectionHint::AddNewMoveableMasu(const moveableMasuInfo& masuInfo) {
    if (!masuInfo.masu) return false;
    currentMoveableMasuList.push_back(masuInfo);
    if (skipSpawnHint) return true;
    const Ref<Object> marker = &MoveableHintObject->LoadOrCreate();
    marker->SetWorldPosition(masuInfo.masu->GetPosition());
    PinHolderOf(*marker).Position.y = masuInfo.masu->NPCdata ? pinHeightOverPeople : pinHeight;
    masuInfo.masu->HintMark = marker;
    allHints.push_back(marker);
    return true;
}

bool CharacterMoveDirectionHint::IsHitMoveableMaus(const Ref<Masu>& masu) const {
    return std::ranges::count(currentMoveableMasuList, masu, &moveableMasuInfo::masu) > 0;
}

void CharacterMoveDirectionHint::KeepWay(const Walk& walk) {
    const Ref<Masu> square = board.At(walk.back().square);
    if (std::ranges::count(AutoMoveDictionary, square, &Way::to) == 0) {
        AutoMoveDictionary.push_back({square, board.PathOf(walk)});
    }
}

void CharacterMoveDirectionHint::AddSpecialPath(const Ref<Masu>& targetMasu, MasuPath path) {
    std::erase_if(AutoMoveDictionary, [&](const Way& way) { return way.to == targetMasu; });
    AutoMoveDictionary.push_back({targetMasu, std::move(path)});
}

std::optional<MasuPath> CharacterMoveDirectionHint::GetTargetAutoMovePath(const Ref<Masu>& hitMasu) const {
    const auto way = std::ranges::find(AutoMoveDictionary, hitMasu, &Way::to);
    return way == AutoMoveDictionary.end() ? std::nullopt : std::optional(way->path);
}

void CharacterMoveDirectionHint::OfferAll(const std::vector<Ref<Masu>>& squares) {
    for (const Ref<Masu>& square : squares) AddNewMoveableMasu({square});
}

void CharacterMoveDirectionHint::SetAllMasuMoveable() {
    currentMoveableMasuList.clear();
    OfferAll(MasuSelecter::Instance->GetAllMasuList());
}

void CharacterMoveDirectionHint::SetUnlockIslandMasuMoveable() {
    OfferAll(MasuSelecter::Instance->GetUnlockIslandMasu());
}

void CharacterMoveDirectionHint::SetShopMasuMoveable() { OfferAll(MasuSelecter::Instance->GetAllShopMasuList()); }

// ---- the markers

Ref<Masu> CharacterMoveDirectionHint::SquareAt(const Object& touched) const {
    for (const moveableMasuInfo& offer : currentMoveableMasuList) {
        if (offer.masu && offer.masu->HintMark && touched.IsBelow(*offer.masu->HintMark)) return offer.masu;
    }
    return touched.Get<Masu>();
}

Ref<Masu> CharacterMoveDirectionHint::OfferInTheMiddle() const {
    if (currentMoveableMasuList.empty()) return nullptr;
    const auto distance = [middle = PointInTheMiddle()](const moveableMasuInfo& offer) {
        return glm::distance(offer.masu->GetPosition(), middle);
    };
    const Ref<Masu> nearest = std::ranges::min(currentMoveableMasuList, {}, distance).masu;
    return nearest->HintMark && nearest->HintMark->IsActive() ? nearest : nullptr;
}

void CharacterMoveDirectionHint::MarkAsChosen(const Ref<Masu>& square) {
    const Ref<Object> marker = square ? square->HintMark : nullptr;
    if (marker == chosenHint) return;
    const auto paint = [](const Ref<Object>& hint, const std::shared_ptr<Texture>& picture) {
        if (!hint) return;
        Object& pin = *PinHolderOf(*hint).PeekChildren().front();
        pin.Get<MeshRenderer>()->OwnMaterial().Set("_MainTex", picture);
    };
    paint(std::exchange(chosenHint, marker), unSelectMarkSprite);
    paint(marker, onSelectMarkSprite);
}

void CharacterMoveDirectionHint::RemoveAllHint() {
    if (allHints.empty()) return;
    if (const auto arrows = OffScreenArrowMarker::Instance) arrows->CloearAllArrowMarker();
    GameMaster().Player->FadeTo(1, fadeTime);
    MarkAsChosen(nullptr);
    for (const Ref<Object>& marker : std::exchange(allHints, {})) {
        if (!marker) continue;
        PinHolderOf(*marker).Position.y = pinHeight;
        MoveableHintObject->Release(*marker);
    }
}

void CharacterMoveDirectionHint::EnableShowDirections(bool enable) {
    if (allHints.empty()) return;
    if (const auto arrows = OffScreenArrowMarker::Instance) {
        enable ? arrows->ShowArrowMarker(allHints) : arrows->CloearAllArrowMarker();
    }
    for (const Ref<Object>& marker : allHints) marker->SetActive(enable);
    const bool covers = enable && std::ranges::any_of(currentMoveableMasuList, IsCoveredByPawn);
    GameMaster().Player->FadeTo(covers ? clearPawn : 1, fadeTime);
}

void CharacterMoveDirectionHint::ShowDirectionsByMasu() {
    GameMaster().mainGameCameraStateMachine->ChangeToExploreMapState();
    if (!allowLog) return;
    Log::Info("----------------------");
    for (const Way& way : AutoMoveDictionary) Log::Info("{}||{}", way.to->GetObject().Name, Arrows(way.path));
}

// ---- squares for the other people

NowActiveNpcInfo CharacterMoveDirectionHint::PlaceAtEndOf(const Walk& walk) const {
    return {.currentMasu = board.At(walk.back().square),
            .distanceToPlayer = static_cast<int>(walk.size()),
            .path = board.PathOf(walk)};
}

std::vector<NowActiveNpcInfo> CharacterMoveDirectionHint::GetRandomNPCMasu(int masuCnt, int dicePower) const {
    const auto isFree = [this](SquareIndex square) { return board.At(square) && NpcMayStandOn(*board.At(square)); };
    std::vector<NowActiveNpcInfo> places;
    for (const Walk* walk : DrawSquares(nextMovableMasuDictionary, masuCnt, dicePower, isFree)) {
        places.push_back(PlaceAtEndOf(*walk));
    }
    if (std::ssize(places) < masuCnt) Log::Info("NPC BUGGGGGGGGGGGG!!!");  // usual in small rooms
    return places;
}

void CharacterMoveDirectionHint::MoveNPCToRandomMasu(int NPCCnt, int dicePower) const {
    GameMaster().mapLoader->ChangeNPCMasu(GetRandomNPCMasu(NPCCnt, dicePower));
}

std::vector<NowActiveNpcInfo> CharacterMoveDirectionHint::GetTargetMasuList(const std::vector<int>& uIds) const {
    const std::vector<Walk>& walks = nextMovableMasuDictionary.Walks();
    const auto uIdAtEnd = [this](const Walk& walk) { return board.Graph()[walk.back().square].uId; };
    std::vector<NowActiveNpcInfo> places;
    for (const int uId : uIds) {
        const auto walk = std::ranges::find(walks, uId, uIdAtEnd);
        if (walk != walks.end()) places.push_back(PlaceAtEndOf(*walk));
    }
    return places;
}
