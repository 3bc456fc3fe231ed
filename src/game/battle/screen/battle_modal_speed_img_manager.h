// The three marks of a battle's speed: one button for touch, between the shoulders' signs for a gamepad.
#pragma once

#include "engine/objects/object.h"

class Image;
class RowLayout;
class Sprite;

class BattleModalSpeedImgManager : public Component {
public:
    struct PlatformData {
        Vector2 Location{0};
        std::vector<std::shared_ptr<Sprite>> NormalSpeedSprite, HighlightSpeedSprite;
        Vector2 NormalImgSize{0}, HeightlightImgSize{0};
        int ImgSpace = 0;
    };

    PlatformData ConsoleData, SpData;  // Sp: for touch
    std::vector<Ref<Image>> NormalSpeedImg, HighlightSpeedImg;
    Ref<RowLayout> Marks;
    Ref<Object> ConsoleSpeedImg, SpeedBtn, LBtn, RBtn;

    void Show(int index);

    void OnWake() override;
};
