// What nobody asks for: no template has these components, and nothing calls these functions.
#pragma once

#include <map>

#include "engine/ui/pointer.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "ui/motion/simple_event_base.h"

class CharacterFootPrint;
class Collider;
class Image;
class PoolBehaviour;
class ScrollView;
class SimpleSEPlayer;
class Sprite;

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

// Several rows of pictures, one of which is played.
struct AnimationPatterInfo {
    struct SpriteArray {
        std::vector<std::shared_ptr<Sprite>> sprites;
    };

    std::vector<SpriteArray> AnimationPattern;
    int PatternIndex_FORCHECK = -1;  // from 0 up it is always this row, for a look at it
    int PlayPatternIndex = 0;
    int animationIndex = 0;  // the next picture

    void SetPlayPatternIndexByRandom();
    void SetPlayPatternIndex(int index);
    void ChangeIdleSpriteByStep(Image& image);
    void ClearIdleIndex() { PlayPatternIndex = animationIndex = 0; }
};

// A flat die: an image that clips lead through rows of pictures.
class DiceSimpleEvent : public SimpleEventBase {
public:
    Ref<SimpleSEPlayer> SEPlayer;
    Ref<Image> diceImage;  // the object's own when not set
    std::vector<std::shared_ptr<Sprite>> DiceAnimationSprites;
    std::vector<std::shared_ptr<Sprite>> DiceNumbers;  // the faces 1 to 6
    AnimationPatterInfo IdleAnimationPattern, ThrowDiceAnimationPattern;
    Event<> FadeInEvent, FadeOutEvent;

    void SetNameCache();  // the pictures by their names, the faces by their numbers
    void ChangeDiceSpriteByName(std::string name);
    void ChangeDiceNumber(int number);
    void ChangeSprite(std::shared_ptr<Sprite> sprite);

    void RandomPickIdleAnimationPattern();  // the throw takes the row of the same number
    void ChangeIdleSpriteByStep();
    void ChangeThrowIdleSpriteByStep();
    void ClearDiceAnimationIndex();

    void DoFadeInEvent() { FadeInEvent.Raise(); }
    void DoFadeOutEvent() { FadeOutEvent.Raise(); }
    void StopSE();

    void OnWake() override;

private:
    std::map<std::string, std::shared_ptr<Sprite>> diceAnimationSpriteDic;
};

namespace Unused {

// ---- the pawn and its footprints
inline bool CheckIsCanAutoMove(const Ref<Masu>& square) { return ThePawn().TakeWayTo(square); }
void AutoMovingWithReverseDirection(GoDirection direction);
inline void DoBackLastMasu() {}
Ref<Masu> GetRandomMass();
inline bool levelupAbility() { return false; }
Ref<Masu> GetFirstMasu(const CharacterFootPrint& prints);  // of the oldest

// ---- the squares in reach
void ReCalcuateNextMoveableMasu();
void CheckMoveableMasuWithMoveStep(int lootCount);
void SetShopMasuMoveable();
void AddSpecialPath(const Ref<Masu>& targetMasu, MasuPath path);  // which ends there

// ---- their path files
using FileText = std::pair<int, std::string>;  // with the id of its square
inline bool IsOnLoadingCaculateData = false;
inline std::map<int, std::string> masuRawDataCache;

void FixBorkenData();  // fills the amounts that were looked up and came out empty
Routine loadCache_promise(Promise<FileText> promise, int masuUid, std::string fileName);  // from a web address
Routine DoDataParse(std::vector<FileText> data);
Routine makeCache(Promise<bool> promise, int masuId);

}  // namespace Unused
