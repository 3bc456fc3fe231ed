/*
 * Sets the die's rotation straight from the face wanted, so the result is fixed before a clip
 * plays; stopping a spin sets it first and only then fires the trigger.
 */
#include "game/board/moving/dice_controller.h"

#include <algorithm>

#include "engine/services/log.h"
#include "game/board/moving/simple_se_player.h"

DESCRIBE(DiceController) {
    c.Base<SimpleAnimplayer>();
    c.Field("DiceTransform", &DiceController::DiceTransform);
    c.Field("pointRotationConstant", &DiceController::pointRotationConstant);
    c.Field("SEPlayer", &DiceController::SEPlayer);
    c.Field("FadeInEvent", &DiceController::FadeInEvent);
    c.Field("FadeOutEvent", &DiceController::FadeOutEvent);
    c.Operation("StopSE", &DiceController::StopSE);
}

void DiceController::TurnUp(int face) {
    // The clamp turns 0 into face 1 and 9 into face 6; at() still throws if the field holds fewer
    // angles than the face needs.
    DiceTransform->Rotation = pointRotationConstant.at(std::clamp(face, 1, 6) - 1);
}

void DiceController::PresetDiceResultPoint(int face) {
    Log::Info("{}", face);
    TurnUp(face);
    const Vector3 angles = DiceTransform->Rotation;
    Log::Info("X={} ,Y={} ,Z={}", angles.x, angles.y, angles.z);
}

void DiceController::StopLoopAndSetPoint(int face) {
    Log::Info("Managet Point = {}", face);
    TurnUp(face);
    SetAnimationTriggerName("StopLoop");
}

void DiceController::StopSE() { SEPlayer->StopSE(); }
