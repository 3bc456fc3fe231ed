// Moves of the pawn that no die has thrown, for the pages and commands that need them.
#pragma once

#include "engine/objects/entity.h"

class Masu;

void StopPawnOn(const Ref<Masu>& square);  // between two turns: it is put there and stops, as after a walk
