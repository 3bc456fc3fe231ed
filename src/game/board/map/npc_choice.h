// Who may come onto the board. Nobody stands there twice, also not in the other form that some characters have.
#pragma once

#include <string>
#include <vector>

bool MayBeNpc(const std::string& spriteId, const std::vector<std::string>& takenSpriteIds);
