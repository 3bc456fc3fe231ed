/*
 * Binds the members of four independent components to names and implements what they do in the
 * scene. The arrow remembers its resting position on waking, is moved from there to suit the next
 * square, and returns when its hide clip ends. The drag component passes events on to a scroll
 * view as long as no second finger is down. The spawner runs from its start and frame calls
 * through DoSpawn to SpawnFrom, and objects whose animation has ended go back to their pool
 * through Release. The rainbow is simply placed and its position logged.
 */
#include "game/board/moving/scene_components.h"

#include "content/cache/pool_behaviour.h"
#include "content/sheets/game_main_parameter.h"
#include "core/util/util.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/services/log.h"
#include "engine/services/random.h"
#include "engine/space/collider.h"
#include "engine/ui/scroll_view.h"
#include "game/board/moving/board_squares.h"
#include "game/board/squares/masu.h"
#include "input/input_components.h"
#include "ui/motion/simple_animplayer.h"

DESCRIBE(GoDirectionSimpleEvent) {
    c.Base<SimpleEventBase>();
    c.Field("showDirectionStartEvent", &GoDirectionSimpleEvent::showDirectionStartEvent);
    c.Field("hideDirectionStartEvent", &GoDirectionSimpleEvent::hideDirectionStartEvent);
    c.Field("showDirectionEndEvent", &GoDirectionSimpleEvent::showDirectionEndEvent);
    c.Field("hideDirectionEndEvent", &GoDirectionSimpleEvent::hideDirectionEndEvent);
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
DESCRIBE(TQYRainbow) {
    c.Base<Component>();
    c.Field("RainbowObj", &TQYRainbow::RainbowObj);
}

// ---- GoDirectionSimpleEvent

void GoDirectionSimpleEvent::OnWake() {
    SimpleEventBase::OnWake();
    // LiftAbove and HideDirectionEnd both start from this value, so it has to be taken before
    // anything moves the arrow.
    defaultPosition = GetObject().Position;
}

void GoDirectionSimpleEvent::HideDirection() {
    if (animator && animator->StateName() != "DirectionArrawHide") SetAnimationTriggerName("Hide");
}

// The arrow goes back only when the hide clip is over, so it does not jump while still visible,
// and before the event, so listeners find it at rest.
void GoDirectionSimpleEvent::HideDirectionEnd() {
    GetObject().Position = defaultPosition;
    hideDirectionEndEvent.Raise();
}

// Takes x and z from the resting position, which also undoes an earlier shift by checkMasu. Only
// the height follows the square.
void GoDirectionSimpleEvent::LiftAbove(const Masu& square) {
    const float height = square.GetPosition().y + GameMainParameter::Instance.GoDirectionHighOffsetWhenOnStairs;
    GetObject().Position = {defaultPosition.x, height, defaultPosition.z};
}

void GoDirectionSimpleEvent::checkIsStairs(const Masu& current, const Masu& next) {
    // Equal height counts as leading up; for stairs that lie lower the arrow is left where it is.
    if (next.GetPosition().y >= current.GetPosition().y && IsStairs(next)) LiftAbove(next);
}

void GoDirectionSimpleEvent::checkMasu(const Masu& next, GoDirection direction) {
    // Indexed by the number of the GoDirection, so the order must match the enum, and a direction
    // added there needs an entry here.
    static constexpr Vector3 beyond[] = {{0, 0, 0}, {0, 0, 1}, {0, 0, -1}, {-1, 0, 0}, {1, 0, 0}};
    LiftAbove(next);
    // LiftAbove must have run, as its height is reused. With the next square at x 3, z 5 and index
    // 1, the arrow lands at x 3, z 6.
    const Vector3 above(next.GetPosition().x, GetObject().Position.y, next.GetPosition().z);
    GetObject().SetWorldPosition(above + beyond[static_cast<int>(direction)]);
}

// ---- SimpleEventTriggerScorllFixer

void SimpleEventTriggerScorllFixer::OnStart() {
    Util::GetComponentSafe<SimpleScrollRectMultiTouchFixer>(Scroll->GetObject());
}

void SimpleEventTriggerScorllFixer::OnDragStart(const Pointer& pointer) {
    // A count of 0 passes too, so a drag without any touch still scrolls.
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
    // The interval runs from the last spawn, so a DoSpawn called from elsewhere also puts off the
    // next one.
    if (Time::Now() - lastSpawnTime >= PerSpawnTime && (SpawnTimes > 0 || SpawnTimes == -1)) DoSpawn();
}

// One call uses up one of SpawnTimes, however many pools it serves: 3 times with two pools gives
// six objects, then the component switches itself off. At -1 neither test below applies, so it
// goes on.
void RandomRangeSpawner::DoSpawn() {
    if (!useRandomSpawnObject) {
        for (const Ref<PoolBehaviour>& pool : SpawnObjects) SpawnFrom(*pool);
    } else if (!SpawnObjects.empty()) {
        SpawnFrom(*SpawnObjects[Random::Range(0, static_cast<int>(SpawnObjects.size()))]);
    }
    if (SpawnTimes > 0) --SpawnTimes;
    if (SpawnTimes == 0) SetSwitchedOn(false);
    lastSpawnTime = Time::Now();
}

void RandomRangeSpawner::SpawnFrom(PoolBehaviour& pool) {
    const Ref<Object> object = &pool.LoadOrCreate(&SpawnArea->GetObject());
    if (const auto player = object->GetInChildren<SimpleAnimplayer>(true); player && useAnimationEndToReleaseObject) {
        // A pooled object can come back with the listener of its last use; without this it would
        // be released more than once.
        player->AnimationEndEvent.RemoveAll();
        player->AnimationEndEvent.Add(this, [this, object] { Release(object); });
    }
    const Vector3 half = SpawnArea->WorldBounds().Size() / 2.0f;
    Vector3 place = SpawnArea->GetObject().WorldPosition();
    // Each axis is drawn separately around the area's own position: a width of 4 at x 10 gives 8
    // to 12.
    for (int axis = 0; axis < 3; ++axis) place[axis] += Random::Range(-half[axis], half[axis]);
    object->SetWorldPosition(place);
}

void RandomRangeSpawner::Release(const Ref<Object>& object) {
    for (const Ref<PoolBehaviour>& pool : SpawnObjects) {
        // The pool is found by its name within the object's name, and the first hit wins, so no
        // pool's name should contain another's. Without a hit the object stays out.
        if (object->Name.find(pool->GetObject().Name) != std::string::npos) return pool->Release(*object);
    }
}

// ---- TQYRainbow

void TQYRainbow::MoveTo(Vector3 place) {
    RainbowObj->SetWorldPosition(place);
    Log::Info("rainbow Position : ({:.2f}, {:.2f}, {:.2f})", place.x, place.y, place.z);
}
