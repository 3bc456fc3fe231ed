// The controls of a battle, as laid out for touch or for a gamepad: the four commands, the way back, and the switches
// in the upper corners. Their clicks go to the screen.
#pragma once

#include <array>

#include "engine/objects/object.h"

class Button;
class FighterSlot;
class Image;
class SlidingPanel;
class Sprite;
class Text;

class BattleCommandGroup : public Component {
public:
    Ref<SlidingPanel> ConnandGroup;
    Ref<Text> CurrentCharacterNameText;
    Ref<Button> NormalAttackBtn, SkillBtn, KakuseiBtn, InclinationSkillBtn;
    Ref<Text> KakuseiBtnText, InclinationSkillBtnText;
    Ref<Object> KakuseiMark;  // burns while the awakening is chosen
    Ref<Image> InclinationSkillImage;
    std::vector<std::shared_ptr<Sprite>> CharacterInclinationType;
    Ref<Button> BackToLastBtn;

    Ref<SlidingPanel> BattleOperation;
    Ref<Button> AutoButton, ManualButton;  // each is seen in its own mode, and leads to the other
    Ref<Button> MissionBtn, GiveUpBtn;

    void Prepare(const FighterSlot& member);
    // What the command does that is under the pointer, or else selected. Attack needs no words.
    std::string Explanation(const FighterSlot& member) const;
    bool IsPaleOneUnderPointer() const;
    void ShowAutomatic(bool automatic, bool switched);
    void ShowBackButton(bool shown, bool aboveParty = false);

private:
    std::array<Ref<Button>, 4> Commands() const;
};
