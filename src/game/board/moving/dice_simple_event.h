// A flat die: an image that clips lead through rows of pictures. No template uses it yet.
#pragma once

#include <map>

#include "ui/motion/simple_event_base.h"

class Image;
class SimpleSEPlayer;
class Sprite;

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
