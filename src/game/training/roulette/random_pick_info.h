// One slot of a roulette. Its looks are "fl_wait", "fl_wait_on" while it is lit, and "fl_ok" when it has won.
#pragma once

#include "engine/objects/object.h"
#include "game/training/roulette/random_pick_param.h"

class Image;
class Text;
class UIPlayable;

class RandomPickInfo : public Component {
public:
    std::vector<Ref<Text>> Texts;
    Ref<Object> HightLight;         // the shine of a winner
    std::vector<Ref<Image>> Cards;  // marks; in a roulette of cards the second one is on while the slot is lit
    Ref<Image> Icon, BgImg, HightLightBgImg;
    std::vector<std::shared_ptr<Sprite>> BgSprites, HightLightBgSprites;  // the second of each is used
    Ref<::UIPlayable> UIPlayable;

    void Init(QavIkuseiEnums::RandomPickerMode mode);
    void SetText(const std::string& text);
    void SetIcon(std::shared_ptr<Sprite> sprite);

    void ResetCardIcon();
    void SetHightLightImg();
    void PlayOnSelectAnimation();

private:
    void SwitchMarksOff();

    QavIkuseiEnums::RandomPickerMode Mode{};
};
