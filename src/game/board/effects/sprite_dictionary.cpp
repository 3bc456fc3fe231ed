/*
 * Fills the frame table for a sheet of four by four cells, with corners in steps of 0.25. States
 * with two poses repeat the first as their third frame, and Non has none. Until CreateSprite() has
 * run, lookups throw.
 */
#include "game/board/effects/sprite_dictionary.h"

void Sprite4_x_4::CreateSprite() {
    using enum CharacterAnimactionStates;
    texture2dDictionary = {
        {Non, {}},
        {Idle, {{0.75f, 0.75f}, {0.75f, 0.5f}, {0.75f, 0.75f}}},
        {MovingUp, {{0, 0.5f}, {0.25f, 0.5f}, {0.5f, 0.5f}}},
        {MovingDown, {{0, 0.75f}, {0.25f, 0.75f}, {0.5f, 0.75f}}},
        {MovingLeft, {{0, 0.25f}, {0.25f, 0.25f}, {0, 0.25f}}},
        {MovingRight, {{0.5f, 0.25f}, {0.75f, 0.25f}, {0.5f, 0.25f}}},
        {Happy, {{0, 0}, {0.25f, 0}, {0, 0}}},
        {Sad, {{0.5f, 0}, {0.75f, 0}, {0.5f, 0}}},
    };
    isInit = true;
}
