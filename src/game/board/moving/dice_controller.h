// A die that is thrown by its animator. The face is chosen beforehand: the clips tumble it so that it ends as it was
// set.
#pragma once

#include "ui/motion/simple_animplayer.h"

class SimpleSEPlayer;

class DiceController : public SimpleAnimplayer {
public:
    Ref<Object> DiceTransform;
    // The angles that bring the faces 1 to 6 to the top.
    std::vector<Vector3> pointRotationConstant{{180, -45, 0}, {0, -45, -90}, {-90, -45, 0},
                                               {0, -45, 90},  {90, -45, 0},  {0, -45, 0}};
    Ref<SimpleSEPlayer> SEPlayer;
    Event<> FadeInEvent, FadeOutEvent;

    void PresetDiceResultPoint(int face);
    void StopLoopAndSetPoint(int face);  // of a die that spins until it is told
    void StopSE();

private:
    void TurnUp(int face);
};
