// A row of the screen of skills: one skill, its learned and planned levels, and the price of the next.
#pragma once

#include "engine/draw/image.h"
#include "engine/draw/text.h"

class CharacterSkillModal;
class SkillPlan;

class UiSkillListInfo : public Component {
public:
    Ref<Image> Plate;
    Ref<Text> SkillName, MpCost;
    Ref<Text> FragmentRedCost, FragmentBlueCost, FragmentGreenCost;
    std::vector<Ref<Image>> Process;  // a pip for each level; its child marks it as planned
    Ref<Image> ArrowLeft, ArrowRight;
    std::shared_ptr<Sprite> PlainSprite, SelectedSprite;
    Color EmptyColor, PreViewColor;
    std::vector<Color> LearnedColors;  // by kind, from sports on
    Color CostColor, NoCostColor;

    void Init(Ref<CharacterSkillModal> screen, int groupId);
    int GroupId() const { return group; }
    void Show(const SkillPlan& plan, bool selected);
    // Nothing calls it.
    float GetMoveY() const;  // how far the list must move for the row to be seen

    void AddLevel_2();
    void DownLevel();
    void OnSelect();
    void Press();

private:
    void ShowPips(int learned, int planned, Color learnedColor);

    Ref<CharacterSkillModal> skillUiManager;
    Ref<Object> Viewport;
    int group = -1;
};
