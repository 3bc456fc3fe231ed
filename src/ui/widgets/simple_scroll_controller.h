// Scrolls a list with the gamepad: sticks drive it smoothly, the direction pad moves it in steps or pages. A list may
// have a ladder of places at which it stops.
#pragma once

#include "engine/ui/scroll_view.h"

class SimpleGamePadCatcher;

class SimpleScrollController : public Component {
public:
    bool UseLeftStick = false;  // the left one is the screen's: the right stick scrolls, the direction pad doesn't
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<::Scrollbar> scrollbar;  // 1 is the top
    Ref<ScrollView> scrollRect;

    bool UseVelocityScroll = true;  // else the sticks move it in steps, too
    float VelocityPower = 1250;     // units a second with a stick at its end
    bool DpadUpAndDownUseVelocityScroll = false;

    // Steps, as shares of the list
    float scrollSensitivityNormal = 0.02f, scrollSensitivitySpeedUp = 0.05f;  // the second while it is held
    float MoveSpeedChangeTime = 1.35f;                                        // seconds until then
    bool MoveSpeedChangeByUseVelocityScroll = false;  // and then the direction pad drives it smoothly
    float PerUpOrDownButtonMoveValue = 0;             // of the direction pad; 0: as above
    float OnePageJumpValue = 0.072f;                  // left and right
    float buttonValue = 0;                            // steps lead no further down
    float lerpSpeed = 0.1f;                           // the share of its way that it covers in each fixed step

    // The ladder, from 1 down to 0
    bool UseStepLerp = false;
    bool AutoCaculateSteps = true;  // its rungs are as far apart as the direction pad's steps
    std::vector<float> StepLerpData;

    void Init();
    void ResetDefauleScrollValue();  // back to the top
    void SetLerpSteps(std::vector<float> steps) { StepLerpData = std::move(steps); }

    void OnStart() override;
    void OnFixedStep() override;

private:
    void OnStick(Vector2 axis);
    void OnPad(Vector2 axis);
    void OnPadWithLadder(Vector2 axis);
    bool PadDrives() const { return DpadUpAndDownUseVelocityScroll || speedUp; }
    bool Drive();
    void Release(float speed);
    void Glide();
    void GlideTo(float value);
    void GoToRung(size_t rung, bool atOnce);
    size_t NearestRung() const;

    float scrollSensitivity = 0.2f;
    float nextMoveValue = 1;
    double startTime = 0;  // of the movement
    float scrollY = 0;     // speed
    bool gliding = false, speedUp = false, onDpadMove = false;
    size_t currentStepIndex = 0;
};
