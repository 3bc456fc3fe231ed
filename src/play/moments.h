// What the next start finds when the game ends at this moment, killed or closed. While something changes hands that is
// what the player had before, or what they have after it.
#pragma once

namespace Moments {

void Watch();  // from the program's start on, to know what lies on the device

void Begin();  // something is about to change hands: from here on each moment is noted
void Judge();  // now it has: an error unless that came about at one of these moments, whole and to stay

}  // namespace Moments
