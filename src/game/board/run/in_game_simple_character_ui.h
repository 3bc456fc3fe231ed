// The box in the corner of the board that shows the character in training.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/math.h"

class Image;
class Sprite;
class Text;

class InGameSimpleCharacterUi : public Component {
public:
    Ref<Image> Icon;
    Ref<Image> TypeBackground, TypeBuff;  // the second has a canvas group
    Ref<Text> Name, Type, Lv, Hp, Atk, Def;
    Ref<Image> Exp, HpBar;
    // One for each inclination.
    std::vector<std::shared_ptr<Sprite>> typeBackgrounds, typeBuffs;
    std::vector<Color> typeColor;
    Color BoostedColor{1, 0, 0, 1};  // of attack and defence while they are raised

    void Init();
    void UpdateUi();

    // The sign of the inclination's skill, and a sporting pawn's glow.
    void ShowInclination();
    void HideInclination();

private:
    static void MoveBar(const Ref<Image>& bar, float& goal, float value);
    void ShowFigure(Text& label, int figure, bool isUp) const;
    void SetBuff(const std::shared_ptr<Sprite>& sprite);  // none fades it out

    int level = 0;                    // the one shown
    float expGoal = -1, hpGoal = -1;  // where the bars stand or go
};
