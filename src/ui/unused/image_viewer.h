// Pictures that are looked at: fitted into their place, and over the whole screen to be dragged, pinched and turned.
#pragma once

#include "engine/objects/object.h"

class Image;
class Sprite;
class TouchAreaOld;

class ImageFit : public Component {
public:
    void Fit();  // as large as the parent allows, in the picture's proportions
};

class ImageViewer : public Component {
public:
    Ref<TouchAreaOld> touchArea;
    Ref<Image> ImageFullSize;
    std::vector<Ref<Object>> Buttons;  // come and go with the two actions below

    void SetSprite(std::shared_ptr<Sprite> sprite);
    void ResetSprite();
    void ResetDefault(bool playSe);  // its own size, in the middle
    void ChangeRotation();           // a quarter turn, and back

    void SetTouchStartAction(Owner owner, std::function<void()> action);
    // Runs in every frame once nothing has been touched for so long. 0 keeps the time.
    void SetTouchEndWaitAction(Owner owner, std::function<void()> action, float second = 0);

    bool Touching() const;
    bool TouchStart() const { return touchStart; }  // for one frame

    void OnFrame() override;

private:
    void UpdateButtons();
    void RestartIdleTime();
    void Drag();
    void Pinch();
    Vector2 Reach() const;  // how far from the middle the picture may go

    OwnedFunction<void()> touchStartAction, touchEndWaitAction;
    float touchEndWaitSecond = 2;
    double idleAt = 0;
    bool wasTouching = false, touchStart = false, isPinching = false;
    Vector2 positionAtTouch{0};
    float scaleAtPinch = 1, pinchedScale = 1;
};
