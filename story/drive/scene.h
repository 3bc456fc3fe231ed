// What is seen of a drive, in the game's message for it.
#pragma once

#include "messages/minigames.h"
#include "story/drive/ride.h"
#include "story/frame.h"

namespace Story::Drive {

constexpr const char* archive = "story/drive";  // of the pictures; each model has one of its own
constexpr const char* allArchives[] = {archive, "story/soup_cart", "story/finish_gate", "story/selmar_enemy_barrel"};

// The sky, the causeway, and the cart from behind. Coins that were gathered fly to the purse.
void DrawScene(Frame& frame, Msg::NerveloopInfo& scene, const Course& course, const Ride& ride, const Box& purse);

// Cells that close over the window from the left: none at 0, all at 1.
void DrawHoneycomb(Msg::NerveloopInfo& scene, const Box& window, float closed);

}  // namespace Story::Drive
