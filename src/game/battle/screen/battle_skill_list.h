// The skills that the acting member may choose from, with what they cost and do.
#pragma once

#include "engine/objects/event.h"
#include "engine/objects/object.h"
#include "game/characters/skills/qav_character_skill.h"

class BattleMessage;
class Button;
class Image;
class PoolBehaviour;
class SlidingPanel;
class Text;

// One entry.
class BattleCharacterSkillInfo : public Component {
public:
    Ref<Text> Name, Lv, MpCost;
    Ref<Button> Self, DetialBtn;
    Ref<Object> OnSelectMark;  // its description is the one that is shown
    Ref<Object> Refusal;       // it can't be used now
    Color CostColor, TooDearColor;

    const CharacterSkillBase* Data = nullptr;

    void SetData(const CharacterSkillBase& skill, const BattleMessage& action);
    void UseSkill();
    void ShowSkillDescription();  // by its small button
    void OnSelect();              // a gamepad needs none
    void OnHover();               // nor does a mouse

private:
    std::string refusal;  // `RefusalOf` it
};

class BattleSkillList : public Component {
public:
    Ref<SlidingPanel> SkillsContainer;
    Ref<PoolBehaviour> SkillSlotObj;
    Ref<Object> SkillDescriptionContainer;
    Ref<Text> SkillDescription;

    OwnedFunction<void(const CharacterSkillBase&)> OnChosen;

    Ref<Button> Open(const BattleMessage& action);  // tells the first entry's button
    void Close();
    bool IsOpen() const;
    void Explain(const BattleCharacterSkillInfo& entry);
    void Describe(const std::string& words);  // also while it is closed; no words take the description away

    void OnDestroy() override { OnChosen = {}; }

private:
    std::vector<Ref<BattleCharacterSkillInfo>> currentActiveSkillInfo;
};
