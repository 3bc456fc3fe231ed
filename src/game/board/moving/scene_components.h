// Small components that a board's scene or its screens may carry. The sample uses only the rainbow.
#pragma once

#include "core/util/singleton.h"
#include "engine/ui/pointer.h"
#include "game/characters/stats/qav_ikusei_enums.h"
#include "ui/motion/simple_event_base.h"

class Collider;
class Masu;
class PoolBehaviour;
class ScrollView;

// An arrow beside the pawn that shows a way to go.
class GoDirectionSimpleEvent : public SimpleEventBase {
public:
    Event<> showDirectionStartEvent, hideDirectionStartEvent, showDirectionEndEvent, hideDirectionEndEvent;

    void ShowDirection() { SetAnimationTriggerName("Show"); }
    void HideDirection();

    // Called by its clips.
    void ShowDirectionStart() { showDirectionStartEvent.Raise(); }
    void HideDirectionStart() { hideDirectionStartEvent.Raise(); }
    void ShowDirectionEnd() { showDirectionEndEvent.Raise(); }
    void HideDirectionEnd();

    void checkIsStairs(const Masu& current, const Masu& next);  // lifts it over stairs that lead up
    void checkMasu(const Masu& next, GoDirection direction);    // puts it one unit beyond that square

    void OnWake() override;

private:
    void LiftAbove(const Masu& square);

    Vector3 defaultPosition{0};
};

// On a row that takes drags itself: hands those of a single finger on to the list around it.
class SimpleEventTriggerScorllFixer : public Component, public IDrag {
public:
    Ref<ScrollView> Scroll;

    void OnStart() override;
    void OnDragStart(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer& pointer) override;
};

// Puts pooled objects somewhere into an area, again and again.
class RandomRangeSpawner : public Component {
public:
    Ref<Collider> SpawnArea;
    std::vector<Ref<PoolBehaviour>> SpawnObjects;
    float PerSpawnTime = 1;
    int SpawnTimes = -1;                // -1: without end
    bool useRandomSpawnObject = false;  // one of one pool each time; else one of each
    bool useAnimationEndToReleaseObject = true;

    void DoSpawn();
    void Release(const Ref<Object>& object);

    void OnStart() override;
    void OnFrame() override;

private:
    void SpawnFrom(PoolBehaviour& pool);

    double lastSpawnTime = 0;
};

// A rainbow that the developers' menu shows and moves.
class TQYRainbow : public TovixSingleton<TQYRainbow> {
public:
    Ref<Object> RainbowObj;

    void SetRainbowActive(bool active) { RainbowObj->SetActive(active); }
    void MoveRainbow(Vector3 forward) { MoveTo(RainbowObj->WorldPosition() + forward); }
    void ResetRainbowOriPosition() { MoveTo(oriPosition); }

    void OnStart() override { oriPosition = RainbowObj->WorldPosition(); }

private:
    void MoveTo(Vector3 place);

    Vector3 oriPosition{0};
};
