// The trainee learns skills for fragments. The player plans levels on any of the tabs and pays for all of them at once.
#pragma once

#include <optional>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/characters/screens/character_modal.h"
#include "game/training/record/skill_plan.h"

class FragmentCounts;
class PoolBehaviour;
class ScrollView;
class UiSkillListInfo;

class CharacterSkillModal : public CharacterModal {
public:
    std::vector<Ref<Button>> AllTabs;       // the four kinds of skill, then the learned ones
    std::vector<Ref<Object>> AllFrontTabs;  // how each looks while it is open
    Ref<Image> TopBanner;
    std::vector<Color> OnTopBannerColor;
    Ref<PoolBehaviour> SkillPoolObject;
    Ref<ScrollView> ListScrollRect;
    Ref<Object> NoSkills;
    Ref<Object> HowToPlan;  // says why nothing can be learned yet
    Ref<FragmentCounts> Fragments;
    Ref<Image> Portrait;
    Ref<Text> SkillTitle, SkillDescriptionText, SkillValueText;
    Ref<Button> LearnSkillBtn;
    bool FreeToLearn = false;  // for developers: too few fragments will do

    void LearnSkill();
    void DoBack();

    // For the rows, each of which shows one group of levels.
    void SetSelected(int group);
    void Raise(int group);
    void Lower(int group);

    void OnActivateWidget(ModalOptionPtr option) override;

private:
    static constexpr int NoGroup = -1;

    void BindPad();
    void ChangeTab(int index);
    void UpdateTabData(int index);
    void Refresh();
    void ShowDescription();
    void ScrollToSelected();

    Routine Refuse(SkillPlan::Raising why);
    Routine AskToReplace();
    Routine Learn();
    Routine AskToLeave();

    std::optional<SkillPlan> plan;
    std::vector<Ref<UiSkillListInfo>> rows;
    int lastTabIndex = -1;
    int selectedGroup = NoGroup;
};
