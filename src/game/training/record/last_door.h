// The door to the hidden boss.
#pragma once

class CharacterIkuseiData;
class RunState;

// With the secret code, the five Grivvels' squares beaten, and at level 99 exactly.
bool IsLastDoorOpen(const CharacterIkuseiData& character, const RunState& run);
// The mission that leads there is named with the code, the Grivvels' missions done, and from level 99 on.
bool IsLastDoorMissionNamed(const CharacterIkuseiData& character, const RunState& run);
