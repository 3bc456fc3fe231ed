// The player gives up one skill to make room for another.
#pragma once

#include "engine/draw/text.h"
#include "game/characters/screens/character_modal.h"
#include "game/characters/skills/qav_character_skill.h"

class CanvasGroup;
class PoolBehaviour;

Promise<int> ChooseSkillToGiveUp(std::vector<SkillNamePack> from);  // its group, or -1 for none

class ReplaceSkillInfo : public Component {
public:
    Ref<Text> SkillName, SkillLv;
    SkillNamePack Data;

    void SetSkillInfo(const SkillNamePack& skill);
};

class ReplaceSkillModal : public CharacterModal {
public:
    Ref<PoolBehaviour> SkillObj;
    Ref<CanvasGroup> MainContainerCanvasGroup;
    Ref<Object> CheckDialogueContainer;
    Ref<Text> CheckDialogueMessage;
    Ref<Button> CheckDialogueYesButton;

    void SendReplaceSkill();
    void CloseDialogue();
    void Cancel();  // the question if it is open, else the screen

    void OnActivateWidget(ModalOptionPtr option) override;

private:
    void Choose(const Ref<ReplaceSkillInfo>& entry);

    Ref<ReplaceSkillInfo> LastSelectSkill;
};
