/*
 * Draws one row of the skill list for a group of levels and passes the player's input back to the
 * screen. Init ties the row to its screen and group and must come first; Show then paints it from
 * the plan. The row keeps no plan of its own, so raising, lowering and selecting go to the screen
 * with the group number.
 */
#include "game/characters/screens/ui_skill_list_info.h"

#include "core/game_setting.h"
#include "engine/ui/scroll_view.h"
#include "game/characters/screens/character_skill_modal.h"
#include "ui/texts/phrase.h"

DESCRIBE(UiSkillListInfo) {
    using Row = UiSkillListInfo;
    c.Base<Component>();
    c.Field("Plate", &Row::Plate);
    c.Field("SkillName", &Row::SkillName);
    c.Field("MpCost", &Row::MpCost);
    c.Field("FragmentRedCost", &Row::FragmentRedCost);
    c.Field("FragmentBlueCost", &Row::FragmentBlueCost);
    c.Field("FragmentGreenCost", &Row::FragmentGreenCost);
    c.Field("Process", &Row::Process);
    c.Field("ArrowLeft", &Row::ArrowLeft);
    c.Field("ArrowRight", &Row::ArrowRight);
    c.Field("PlainSprite", &Row::PlainSprite);
    c.Field("SelectedSprite", &Row::SelectedSprite);
    c.Field("EmptyColor", &Row::EmptyColor);
    c.Field("PreViewColor", &Row::PreViewColor);
    c.Field("LearnedColors", &Row::LearnedColors);
    c.Field("CostColor", &Row::CostColor);
    c.Field("NoCostColor", &Row::NoCostColor);
    c.Operation("AddLevel_2", &Row::AddLevel_2);
    c.Operation("DownLevel", &Row::DownLevel);
    c.Operation("OnSelect", &Row::OnSelect);
    c.Operation("Press", &Row::Press);
}

void UiSkillListInfo::Init(Ref<CharacterSkillModal> screen, int groupId) {
    skillUiManager = screen;
    group = groupId;
    Viewport = &screen->ListScrollRect->GetObject();
}

void UiSkillListInfo::Show(const SkillPlan& plan, bool selected) {
    constexpr float dimmed = 0.25f;
    const int learned = plan.LearnedLevel(group), planned = plan.PlannedLevel(group);
    // With learned 2 and planned 4, the name and MP are those of level 4 and the costs those of
    // level 5. With planned 0, level 1 stands in, so the group must have a level 1.
    const CharacterSkillBase& shown = *SkillPlan::LevelOf(group, std::max(planned, 1));
    // Null when no level follows the planned one; the costs then show as dashes and the right
    // arrow dims.
    const CharacterSkillBase* next = SkillPlan::LevelOf(group, planned + 1);

    Plate->Sprite = selected ? SelectedSprite : PlainSprite;
    SkillName->SetText(Phrase(LanguageDataGroup::SkillName, shown.m_skillName));
    MpCost->SetText(shown.m_MpCost == 0 ? "-" : std::to_string(shown.m_MpCost));
    // Types count from 1 and colours from 0. A type of 0 would wrap around and make at() throw.
    ShowPips(learned, planned, LearnedColors.at(static_cast<size_t>(shown.m_SystemType) - 1));
    ArrowLeft->Color.a = planned > learned ? 1 : dimmed;
    ArrowRight->Color.a = next ? 1 : dimmed;

    const auto showCost = [&](Text& label, int CharacterSkillBase::*cost) {
        label.SetText(next ? std::to_string(next->*cost) : "-");
        label.Color = next && next->*cost > 0 ? CostColor : NoCostColor;
    };
    showCost(*FragmentRedCost, &CharacterSkillBase::m_FragmentRed);
    showCost(*FragmentBlueCost, &CharacterSkillBase::m_FragmentBlue);
    showCost(*FragmentGreenCost, &CharacterSkillBase::m_FragmentGreen);
}

void UiSkillListInfo::ShowPips(int learned, int planned, Color learnedColor) {
    int level = 0;
    for (const Ref<Image>& pip : Process) {
        level++;
        // With learned 2 and planned 4, pips 1 and 2 are learned, 3 and 4 previewed and the rest
        // empty. Each pip needs a first child, which is on just for the previewed ones.
        const bool isPlanned = level > learned && level <= planned;
        pip->Color = level <= learned ? learnedColor : isPlanned ? PreViewColor : EmptyColor;
        pip->GetObject().Children().front()->SetActive(isPlanned);
    }
}

float UiSkillListInfo::GetMoveY() const {
    const float halfView = Viewport->LocalRect().height / 2, y = GetObject().AnchoredPosition.y;
    // In a view 600 high, a row at -200 gives 0. One at -500 that is 80 high gives |300 - 500 +
    // 80| = 120.
    return y >= -halfView ? 0 : std::abs(halfView + y + GetObject().LocalRect().height);
}

void UiSkillListInfo::AddLevel_2() { skillUiManager->Raise(group); }

void UiSkillListInfo::DownLevel() { skillUiManager->Lower(group); }

// By touch only a press selects the row.
void UiSkillListInfo::OnSelect() {
    if (!GameSetting::IsTouchMode()) skillUiManager->SetSelected(group);
}

void UiSkillListInfo::Press() { skillUiManager->SetSelected(group); }
