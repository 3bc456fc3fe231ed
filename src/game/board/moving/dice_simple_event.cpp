/*
 * Shows a flat die by swapping the sprite of one image. Two patterns hold rows of pictures: a
 * random pick chooses the idle row and hands the same index to the throw, and each step call then
 * shows one picture and moves on, wrapping at the row's end. Pictures can also be set directly, by
 * face number or by a name from a lookup that SetNameCache has to fill first. Without an image
 * these changes do nothing.
 */
#include "game/board/moving/dice_simple_event.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/services/random.h"
#include "game/board/moving/simple_se_player.h"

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

void AnimationPatterInfo::SetPlayPatternIndexByRandom() {
    SetPlayPatternIndex(Random::Range(0, static_cast<int>(AnimationPattern.size())));
}

void AnimationPatterInfo::SetPlayPatternIndex(int index) {
    // Held at 0 for an empty pattern, since clamp needs an upper bound that is not below the lower
    // one. With 3 rows an index of 5 plays row 2, and a check value of 1 plays row 1 whatever the
    // index.
    const int last = std::max(static_cast<int>(AnimationPattern.size()) - 1, 0);
    PlayPatternIndex = std::clamp(PatternIndex_FORCHECK >= 0 ? PatternIndex_FORCHECK : index, 0, last);
}

void AnimationPatterInfo::ChangeIdleSpriteByStep(Image& image) {
    if (AnimationPattern.empty()) return;
    const auto& sprites = AnimationPattern[PlayPatternIndex].sprites;
    if (sprites.empty()) return;
    // With the index at 5 and a row of 4, picture 1 is shown and 2 comes next.
    image.Sprite = sprites[animationIndex % sprites.size()];  // the row may have changed for a shorter one
    animationIndex = (animationIndex + 1) % static_cast<int>(sprites.size());
}

void DiceSimpleEvent::OnWake() {
    SimpleEventBase::OnWake();
    // An image set in the field wins; the object's own only fills the gap.
    if (!diceImage) diceImage = Get<Image>();
}

void DiceSimpleEvent::SetNameCache() {
    // try_emplace keeps the first entry under a name. A second call therefore replaces nothing,
    // and a picture already named "1" wins over the first face.
    for (const auto& sprite : DiceAnimationSprites) diceAnimationSpriteDic.try_emplace(sprite->Name, sprite);
    for (size_t i = 0; i < DiceNumbers.size(); ++i)
        diceAnimationSpriteDic.try_emplace(std::to_string(i + 1), DiceNumbers[i]);
}

void DiceSimpleEvent::ChangeDiceSpriteByName(std::string name) {
    // An unknown name leaves the picture as it is.
    if (diceAnimationSpriteDic.contains(name)) ChangeSprite(diceAnimationSpriteDic.at(name));
}

// Numbers count from 1, so 3 takes entry 2, while 0 and 9 end at the first and the sixth.
void DiceSimpleEvent::ChangeDiceNumber(int number) { ChangeSprite(DiceNumbers.at(std::clamp(number - 1, 0, 5))); }

void DiceSimpleEvent::ChangeSprite(std::shared_ptr<Sprite> sprite) {
    if (diceImage) diceImage->Sprite = std::move(sprite);
}

void DiceSimpleEvent::RandomPickIdleAnimationPattern() {
    IdleAnimationPattern.SetPlayPatternIndexByRandom();
    // The index is clamped again to the rows of the throw: if idle plays row 4 and the throw has
    // only 3 rows, it plays row 2.
    ThrowDiceAnimationPattern.SetPlayPatternIndex(IdleAnimationPattern.PlayPatternIndex);
}

void DiceSimpleEvent::ChangeIdleSpriteByStep() {
    if (diceImage) IdleAnimationPattern.ChangeIdleSpriteByStep(*diceImage);
}

void DiceSimpleEvent::ChangeThrowIdleSpriteByStep() {
    if (diceImage) ThrowDiceAnimationPattern.ChangeIdleSpriteByStep(*diceImage);
}

void DiceSimpleEvent::ClearDiceAnimationIndex() {
    // This puts the pattern back on row 0 as well as on its first picture, so a random row has to
    // be picked again afterwards.
    IdleAnimationPattern.ClearIdleIndex();
    ThrowDiceAnimationPattern.ClearIdleIndex();
}

void DiceSimpleEvent::StopSE() { SEPlayer->StopSE(); }
