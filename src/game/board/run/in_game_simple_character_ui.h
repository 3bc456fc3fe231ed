// The box in the corner of the board that shows the character in training.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/math.h"

class Image;
class RawImage;
class Sprite;
class Text;

class InGameSimpleCharacterUi : public Component {
public:
    struct AtkAndDefData {
        float atk = 0, def = 0;
        bool IsAtkTmpUp = false, IsDefTmpUp = false;
    };

    Ref<RawImage> Icon;
    Ref<Image> TypeBackground, TypeBuff;  // the second has a canvas group
    Ref<Text> Name, Type, Lv, Hp, Atk, Def;
    Ref<Image> Exp, HpBar;
    // One for each inclination.
    std::vector<std::shared_ptr<Sprite>> typeBackgrounds, typeBuffs;
    std::vector<Color> typeColor;

    void Init();
    void UpdateUi();
    static AtkAndDefData GetCurrentData();

    void ShowInclination();  // the skill's sign, and the sporting pawn's glow
    void SetBuff(const std::shared_ptr<Sprite>& sprite);  // none fades it out
};
