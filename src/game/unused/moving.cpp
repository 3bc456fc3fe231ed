/*
 * Holds four components and a set of free functions for the board. The components are an arrow
 * that shows a direction, a forwarder of drags, a timed spawner and a flat die; their DESCRIBE
 * tables list fields and operations by name, and much of their work starts from such operations.
 * The free functions keep little state themselves: they act on the shared pawn, the movement hints
 * and the list of squares, and one of them repairs cached paths in a routine spread over time.
 */
#include "game/unused/moving.h"

#include <algorithm>

#include "content/cache/pool_behaviour.h"
#include "content/sheets/game_main_parameter.h"
#include "core/util/for_now.h"
#include "core/util/util.h"
#include "engine/draw/image.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/services/http.h"
#include "engine/services/log.h"
#include "engine/services/random.h"
#include "engine/space/collider.h"
#include "engine/ui/scroll_view.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/stored_walks.h"
#include "game/board/moving/character_foot_print.h"
#include "game/board/moving/simple_se_player.h"
#include "input/input_components.h"
#include "ui/motion/simple_animplayer.h"

DESCRIBE(GoDirectionSimpleEvent) {
    c.Base<SimpleEventBase>();
    c.Field("showDirectionStartEvent", &GoDirectionSimpleEvent::showDirectionStartEvent);
    c.Field("hideDirectionStartEvent", &GoDirectionSimpleEvent::hideDirectionStartEvent);
    c.Field("showDirectionEndEvent", &GoDirectionSimpleEvent::showDirectionEndEvent);
    c.Field("hideDirectionEndEvent", &GoDirectionSimpleEvent::hideDirectionEndEvent);
    // Operations are listed under strings, so renaming a method in the code doesn't rename its
    // operation.
    c.Operation("ShowDirection", &GoDirectionSimpleEvent::ShowDirection);
    c.Operation("HideDirection", &GoDirectionSimpleEvent::HideDirection);
    c.Operation("ShowDirectionStart", &GoDirectionSimpleEvent::ShowDirectionStart);
    c.Operation("HideDirectionStart", &GoDirectionSimpleEvent::HideDirectionStart);
    c.Operation("ShowDirectionEnd", &GoDirectionSimpleEvent::ShowDirectionEnd);
    c.Operation("HideDirectionEnd", &GoDirectionSimpleEvent::HideDirectionEnd);
}
DESCRIBE(SimpleEventTriggerScorllFixer) {
    c.Base<Component>();
    c.Field("Scroll", &SimpleEventTriggerScorllFixer::Scroll);
}
DESCRIBE(RandomRangeSpawner) {
    c.Base<Component>();
    c.Field("SpawnArea", &RandomRangeSpawner::SpawnArea);
    c.Field("SpawnObjects", &RandomRangeSpawner::SpawnObjects);
    c.Field("PerSpawnTime", &RandomRangeSpawner::PerSpawnTime);
    c.Field("SpawnTimes", &RandomRangeSpawner::SpawnTimes);
    c.Field("useRandomSpawnObject", &RandomRangeSpawner::useRandomSpawnObject);
    c.Field("useAnimationEndToReleaseObject", &RandomRangeSpawner::useAnimationEndToReleaseObject);
    c.Operation("DoSpawn", &RandomRangeSpawner::DoSpawn);
}
DESCRIBE(AnimationPatterInfo::SpriteArray) { c.Field("sprites", &AnimationPatterInfo::SpriteArray::sprites); }
DESCRIBE(AnimationPatterInfo) {
    c.Field("AnimationPattern", &AnimationPatterInfo::AnimationPattern);
    c.Field("PatternIndex_FORCHECK", &AnimationPatterInfo::PatternIndex_FORCHECK);
}
DESCRIBE(DiceSimpleEvent) {
    c.Base<SimpleEventBase>();
    c.Field("SEPlayer", &DiceSimpleEvent::SEPlayer);
    c.Field("diceImage", &DiceSimpleEvent::diceImage);
    c.Field("DiceAnimationSprites", &DiceSimpleEvent::DiceAnimationSprites);
    c.Field("DiceNumbers", &DiceSimpleEvent::DiceNumbers);
    c.Field("IdleAnimationPattern", &DiceSimpleEvent::IdleAnimationPattern);
    c.Field("ThrowDiceAnimationPattern", &DiceSimpleEvent::ThrowDiceAnimationPattern);
    c.Field("FadeInEvent", &DiceSimpleEvent::FadeInEvent);
    c.Field("FadeOutEvent", &DiceSimpleEvent::FadeOutEvent);
    c.Operation("SetNameCache", &DiceSimpleEvent::SetNameCache);
    c.Operation("ChangeDiceSpriteByName", &DiceSimpleEvent::ChangeDiceSpriteByName);
    c.Operation("ChangeDiceNumber", &DiceSimpleEvent::ChangeDiceNumber);
    c.Operation("ChangeSprite", &DiceSimpleEvent::ChangeSprite);
    c.Operation("RandomPickIdleAnimationPattern", &DiceSimpleEvent::RandomPickIdleAnimationPattern);
    c.Operation("ChangeIdleSpriteByStep", &DiceSimpleEvent::ChangeIdleSpriteByStep);
    c.Operation("ChangeThrowIdleSpriteByStep", &DiceSimpleEvent::ChangeThrowIdleSpriteByStep);
    c.Operation("ClearDiceAnimationIndex", &DiceSimpleEvent::ClearDiceAnimationIndex);
    c.Operation("DoFadeInEvent", &DiceSimpleEvent::DoFadeInEvent);
    c.Operation("DoFadeOutEvent", &DiceSimpleEvent::DoFadeOutEvent);
    c.Operation("StopSE", &DiceSimpleEvent::StopSE);
}

// ---- GoDirectionSimpleEvent

void GoDirectionSimpleEvent::OnWake() {
    SimpleEventBase::OnWake();
    // The place at waking is the arrow's resting place: HideDirectionEnd returns to it, and
    // LiftAbove takes x and z from it.
    defaultPosition = GetObject().Position;
}

void GoDirectionSimpleEvent::HideDirection() {
    // An arrow already in its hidden state isn't triggered again. Without an animator nothing
    // happens.
    if (animator && animator->StateName() != "DirectionArrawHide") SetAnimationTriggerName("Hide");
}

void GoDirectionSimpleEvent::HideDirectionEnd() {
    // The arrow goes back before the event is raised, so listeners find it in its resting place.
    GetObject().Position = defaultPosition;
    hideDirectionEndEvent.Raise();
}

void GoDirectionSimpleEvent::LiftAbove(const Masu& square) {
    const float height = square.GetPosition().y + GameMainParameter::Instance.GoDirectionHighOffsetWhenOnStairs;
    // The height is set, not added, so repeated calls don't pile up: a square at 2 with an offset
    // of 0.5 always gives 2.5.
    GetObject().Position = {defaultPosition.x, height, defaultPosition.z};
}

void GoDirectionSimpleEvent::checkIsStairs(const Masu& current, const Masu& next) {
    // A next square at the same height counts too. If it is lower or has no stairs, the arrow
    // stays where it is.
    if (next.GetPosition().y >= current.GetPosition().y && IsStairs(next)) LiftAbove(next);
}

void GoDirectionSimpleEvent::checkMasu(const Masu& next, GoDirection direction) {
    // Indexed by the number of the direction, so the rows must keep the order of GoDirection.
    // Number 3 moves the arrow from x 5 to x 4, and number 0 leaves it above the square.
    static constexpr Vector3 beyond[] = {{0, 0, 0}, {0, 0, 1}, {0, 0, -1}, {-1, 0, 0}, {1, 0, 0}};
    // Has to come first, because the next line reads the height it sets.
    LiftAbove(next);
    const Vector3 above(next.GetPosition().x, GetObject().Position.y, next.GetPosition().z);
    GetObject().SetWorldPosition(above + beyond[static_cast<int>(direction)]);
}

// ---- SimpleEventTriggerScorllFixer

void SimpleEventTriggerScorllFixer::OnStart() {
    Util::GetComponentSafe<SimpleScrollRectMultiTouchFixer>(Scroll->GetObject());
}

void SimpleEventTriggerScorllFixer::OnDragStart(const Pointer& pointer) {
    // Allowing zero touches lets through a drag that doesn't come from a finger, such as one with
    // a mouse.
    if (Input::Touches().size() <= 1) Scroll->OnDragStart(pointer);
}

void SimpleEventTriggerScorllFixer::OnDrag(const Pointer& pointer) {
    if (Input::Touches().size() <= 1) Scroll->OnDrag(pointer);
}

void SimpleEventTriggerScorllFixer::OnDragEnd(const Pointer& pointer) {
    if (Input::Touches().size() <= 1) Scroll->OnDragEnd(pointer);
}

// ---- RandomRangeSpawner

void RandomRangeSpawner::OnStart() { SpawnArea ? DoSpawn() : SetSwitchedOn(false); }

void RandomRangeSpawner::OnFrame() {
    // The wait counts from the last spawn, whoever asked for it, because DoSpawn sets the time
    // itself.
    if (Time::Now() - lastSpawnTime >= PerSpawnTime && (SpawnTimes > 0 || SpawnTimes == -1)) DoSpawn();
}

void RandomRangeSpawner::DoSpawn() {
    if (!useRandomSpawnObject) {
        for (const Ref<PoolBehaviour>& pool : SpawnObjects) SpawnFrom(*pool);
    } else if (!SpawnObjects.empty()) {
        // The index stays in range only because Range leaves out its upper end.
        SpawnFrom(*SpawnObjects[Random::Range(0, static_cast<int>(SpawnObjects.size()))]);
    }
    // Counts rounds, not objects: a round that takes one from each of three pools still uses up
    // one. With 2 the spawner switches off after the second round, while -1 is never counted down.
    if (SpawnTimes > 0) --SpawnTimes;
    if (SpawnTimes == 0) SetSwitchedOn(false);
    lastSpawnTime = Time::Now();
}

void RandomRangeSpawner::SpawnFrom(PoolBehaviour& pool) {
    const Ref<Object> object = &pool.LoadOrCreate(&SpawnArea->GetObject());
    if (const auto player = object->GetInChildren<SimpleAnimplayer>(true); player && useAnimationEndToReleaseObject) {
        // A pooled object may still carry the handler from its last use. Without clearing, each
        // reuse would add one more call to Release. Handlers that others have added go as well.
        player->AnimationEndEvent.RemoveAll();
        player->AnimationEndEvent.Add(this, [this, object] { Release(object); });
    }
    const Vector3 half = SpawnArea->WorldBounds().Size() / 2.0f;
    Vector3 place = SpawnArea->GetObject().WorldPosition();
    // Each axis is drawn on its own within the box around the collider, whatever its real shape. A
    // width of 4 around x 10 gives places from 8 to 12.
    for (int axis = 0; axis < 3; ++axis) place[axis] += Random::Range(-half[axis], half[axis]);
    object->SetWorldPosition(place);
}

void RandomRangeSpawner::Release(const Ref<Object>& object) {
    for (const Ref<PoolBehaviour>& pool : SpawnObjects) {
        // An object finds its way back by name: the first pool whose name occurs in the object's
        // name takes it. A pool called Coin listed ahead of CoinBig would therefore get the
        // objects of both. Without a match the object is left as it is.
        if (object->Name.find(pool->GetObject().Name) != std::string::npos) return pool->Release(*object);
    }
}

// ---- DiceSimpleEvent

void AnimationPatterInfo::SetPlayPatternIndexByRandom() {
    SetPlayPatternIndex(Random::Range(0, static_cast<int>(AnimationPattern.size())));
}

void AnimationPatterInfo::SetPlayPatternIndex(int index) {
    // Without rows this gives 0 rather than -1, since clamp needs an upper bound that isn't below
    // the lower one.
    const int last = std::max(static_cast<int>(AnimationPattern.size()) - 1, 0);
    // A fixed row wins over the index asked for, but is clamped as well: with three rows, 7
    // becomes 2.
    PlayPatternIndex = std::clamp(PatternIndex_FORCHECK >= 0 ? PatternIndex_FORCHECK : index, 0, last);
}

void AnimationPatterInfo::ChangeIdleSpriteByStep(Image& image) {
    // Without rows or pictures the image keeps what it shows.
    if (AnimationPattern.empty()) return;
    const auto& sprites = AnimationPattern[PlayPatternIndex].sprites;
    if (sprites.empty()) return;
    image.Sprite = sprites[animationIndex % sprites.size()];  // the row may have changed for a shorter one
    // Wraps around, so three pictures run 0, 1, 2 and then 0 again.
    animationIndex = (animationIndex + 1) % static_cast<int>(sprites.size());
}

void DiceSimpleEvent::OnWake() {
    SimpleEventBase::OnWake();
    if (!diceImage) diceImage = Get<Image>();
}

void DiceSimpleEvent::SetNameCache() {
    // The first entry under a name stays. A picture named "1" therefore hides the face of that
    // number, which is added afterwards.
    for (const auto& sprite : DiceAnimationSprites) diceAnimationSpriteDic.try_emplace(sprite->Name, sprite);
    for (size_t i = 0; i < DiceNumbers.size(); ++i)
        diceAnimationSpriteDic.try_emplace(std::to_string(i + 1), DiceNumbers[i]);
}

void DiceSimpleEvent::ChangeDiceSpriteByName(std::string name) {
    // Finds nothing until SetNameCache has run, and an unknown name leaves the image unchanged.
    if (diceAnimationSpriteDic.contains(name)) ChangeSprite(diceAnimationSpriteDic.at(name));
}

// Face 4 is at index 3. Numbers outside the die are pulled to its ends, so 0 shows face 1 and 9
// shows face 6. All six faces must be set, since at() throws for a missing one.
void DiceSimpleEvent::ChangeDiceNumber(int number) { ChangeSprite(DiceNumbers.at(std::clamp(number - 1, 0, 5))); }

void DiceSimpleEvent::ChangeSprite(std::shared_ptr<Sprite> sprite) {
    if (diceImage) diceImage->Sprite = std::move(sprite);
}

void DiceSimpleEvent::RandomPickIdleAnimationPattern() {
    IdleAnimationPattern.SetPlayPatternIndexByRandom();
    // Copies the row the idle pattern really ended up with, after its clamping. The throw clamps
    // it again to its own rows and puts its own fixed row first.
    ThrowDiceAnimationPattern.SetPlayPatternIndex(IdleAnimationPattern.PlayPatternIndex);
}

void DiceSimpleEvent::ChangeIdleSpriteByStep() {
    if (diceImage) IdleAnimationPattern.ChangeIdleSpriteByStep(*diceImage);
}

void DiceSimpleEvent::ChangeThrowIdleSpriteByStep() {
    if (diceImage) ThrowDiceAnimationPattern.ChangeIdleSpriteByStep(*diceImage);
}

void DiceSimpleEvent::ClearDiceAnimationIndex() {
    // Resets the chosen row along with the picture, so a random pick has to come after this, not
    // before.
    IdleAnimationPattern.ClearIdleIndex();
    ThrowDiceAnimationPattern.ClearIdleIndex();
}

void DiceSimpleEvent::StopSE() { SEPlayer->StopSE(); }

namespace Unused {

void AutoMovingWithReverseDirection(GoDirection direction) {
    QavPlayer& pawn = ThePawn();
    // Without a direction the pawn goes on the way it is heading, and nothing is reversed.
    pawn.AutoMovingWithDirection(direction == GoDirection::None ? pawn.currentGoDirection : Reversed(direction));
}

Ref<Masu> GetRandomMass() {
    const auto squares = MasuSelecter::Instance->GetAllMasuList();
    // Null when the board has no squares.
    return squares.empty() ? nullptr : squares[Random::Range(0, static_cast<int>(squares.size()))];
}

Ref<Masu> GetFirstMasu(const CharacterFootPrint& prints) {
    // Takes the square from the footprint's parent, so prints have to hang directly under their
    // squares. Null when there are none.
    return prints.footprints.empty() ? nullptr : prints.footprints.front()->Parent()->Get<Masu>();
}

void ReCalcuateNextMoveableMasu() {
    // Old hints go first, so that none from the last calculation stay among the new ones.
    MoveHints().RemoveAllHint();
    MoveHints().CalculateNextMovableMasu(MoveHints().lastCalculateMasuAmount);
}

void CheckMoveableMasuWithMoveStep(int lootCount) {
    CharacterMoveDirectionHint& hints = MoveHints();
    for (const Walk& walk : hints.nextMovableMasuDictionary.Walks()) {
        const WalkStep& end = walk.back();
        // Only a walk with exactly lootCount entries marks its last square, while shorter and
        // longer ones are just kept. With 3, a walk of two entries gets no hint. Walks must not be
        // empty, as the last entry is read before the length is checked.
        if (std::ssize(walk) == lootCount) hints.AddNewMoveableMasu({hints.board.At(end.square), end.direction});
        hints.KeepWay(walk);
    }
}

void SetShopMasuMoveable() {
    // Adds to the hints already there, and gives no direction with the square.
    for (const Ref<Masu>& shop : MasuSelecter::Instance->GetAllShopMasuList()) MoveHints().AddNewMoveableMasu({shop});
}

void AddSpecialPath(const Ref<Masu>& targetMasu, MasuPath path) {
    auto& ways = MoveHints().AutoMoveDictionary;
    // Removes every earlier way to the target, so that the new one is the only way there. Stored
    // ways must not be empty, because their last square is read here on each call; that holds for
    // the path being added too.
    std::erase_if(ways, [&](const MasuPath& way) { return way.back().masu == targetMasu; });
    ways.push_back(std::move(path));
}

static Routine fixZeroData(Ref<CharacterMoveDirectionHint> hints) {
    const ForNow calculating(hints, hints->isOnCalculating, true);
    Log::Info("!!!!!!!!!!!! Start Calculating !!!!!!!!!!!!");
    // Built once ahead of the loop and used for all searches.
    const BoardSquares map(MasuSelecter::Instance->GetAllMasuList());
    for (auto [uId, amounts] : std::map(hints->files.masuCacheDic)) {  // a stop may empty the cache meanwhile
        const SquareIndex start = FindByUid(map.Graph(), uId);
        // The cache may hold an id that isn't among the current squares; such an entry is left
        // alone.
        if (start == NoSquare) continue;
        for (auto& [amount, paths] : amounts) {
            // Only amounts without paths are searched again. Those already filled stay as they
            // were.
            if (!paths.empty()) continue;
            paths = AllPathsOf(map.Graph(), start, amount);
            Log::Info("!!!!!!!!!!!! FIX : {} |move amount:{} |New Length =>{} !!!!!!!!!!!!", uId, amount, paths.size());
            // Pauses after each search, so that a long repair doesn't hold up the game in one
            // piece.
            co_await Seconds(0.01f);
        }
        // The work was done on a copy, so it has to be put back. This also restores the entry if
        // the cache was emptied during a pause.
        hints->files.masuCacheDic[uId] = amounts;
        // Written for each square found on the board, even if none of its amounts needed a search.
        PathFiles::Write(PathFiles::RepairFolder, uId, amounts);
    }
    Log::Info("!!!!!!!!!!!! End Calculating !!!!!!!!!!!!");
}

void FixBorkenData() {
    // fixZeroData works under the same flag, which keeps a second repair from starting beside the
    // first.
    if (!MoveHints().isOnCalculating) MoveHints().StartRoutine(fixZeroData(&MoveHints()));
}

// The parameters are taken by value because the routine goes on after its caller has returned.
Routine loadCache_promise(Promise<FileText> promise, int masuUid, std::string fileName) {
    const HttpRequest request({.Url = fileName});
    co_await request;
    // Resolves after a failure as well, with empty text, so that whoever waits for the promise can
    // go on.
    promise.Resolve({masuUid, request.Error().empty() ? request.Text() : ""});
}

Routine DoDataParse(std::vector<FileText> data) {
    // Insert doesn't overwrite: text already stored for a square stays, and of two entries with
    // the same id the first one counts.
    masuRawDataCache.insert(data.begin(), data.end());
    IsOnLoadingCaculateData = false;
    co_await NextFrame();
}

// Answers true at once without using the id. The co_await after it is what makes this function a
// coroutine.
Routine makeCache(Promise<bool> promise, int) {
    promise.Resolve(true);
    co_await NextFrame();
}

}  // namespace Unused
