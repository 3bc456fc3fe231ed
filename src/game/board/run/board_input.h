// The player's hands on the board itself: a tap on a square, the right stick and the shoulder buttons. It also lets the
// camera follow drags and pinches, as long as nothing covers the board. It stands beside the run's master.
#pragma once

#include "core/util/timer.h"
#include "engine/objects/object.h"

class Masu;

class BoardInput : public Component {
public:
    void OnStart() override;
    void OnFrame() override;

private:
    bool UpdateCamera();  // false while the board takes no input
    void DoMoveCheck();
    Ref<Masu> TappedSquare();
    void GoTo(const Ref<Masu>& square);

    void Scroll(Vector2 axis);
    void StepCamera(int direction);  // 1 is up
    void LetCenterMarkFade();

    Vector2 mousePosition_{0};  // at the last press that counts
    Timer timer;
};
