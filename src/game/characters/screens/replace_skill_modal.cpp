/*
 * Asks the player to pick one skill from a list and returns its group. ChooseSkillToGiveUp opens
 * the screen with the list as its parameter and turns the outcome into a number. Inside, a click
 * on an entry remembers it and opens a question; yes stores its group as the result and closes the
 * screen, while no goes back to the list.
 */
#include "game/characters/screens/replace_skill_modal.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "engine/draw/canvas_group.h"
#include "input/pad_links.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

DESCRIBE(ReplaceSkillInfo) {
    c.Base<Component>();
    c.Field("SkillName", &ReplaceSkillInfo::SkillName);
    c.Field("SkillLv", &ReplaceSkillInfo::SkillLv);
}

DESCRIBE(ReplaceSkillModal) {
    c.Base<CharacterModal>();
    c.Field("SkillObj", &ReplaceSkillModal::SkillObj);
    c.Field("MainContainerCanvasGroup", &ReplaceSkillModal::MainContainerCanvasGroup);
    c.Field("CheckDialogueContainer", &ReplaceSkillModal::CheckDialogueContainer);
    c.Field("CheckDialogueMessage", &ReplaceSkillModal::CheckDialogueMessage);
    c.Field("CheckDialogueYesButton", &ReplaceSkillModal::CheckDialogueYesButton);
    c.Operation("SendReplaceSkill", &ReplaceSkillModal::SendReplaceSkill);
    c.Operation("CloseDialogue", &ReplaceSkillModal::CloseDialogue);
    c.Operation("Cancel", &ReplaceSkillModal::Cancel);
}

namespace {

constexpr float SelectDelay = 0.15f;
constexpr int NoGroup = -1;

}  // namespace

Promise<int> ChooseSkillToGiveUp(std::vector<SkillNamePack> from) {
    // A screen gone without a result counts as no choice. Otherwise the result must be an int, as
    // both assignments to ModalResult in this class are.
    return Browser::ShowModalUntilGone("ReplaceSkillModal", std::move(from)).Then(nullptr, [](const std::any& group) {
        return group.has_value() ? std::any_cast<int>(group) : NoGroup;
    });
}

void ReplaceSkillInfo::SetSkillInfo(const SkillNamePack& skill) {
    Data = skill;
    SkillName->SetText(Phrase(LanguageDataGroup::SkillName, skill.m_skillName));
    SkillLv->SetText("LV:" + std::to_string(skill.m_Level));
}

void ReplaceSkillModal::OnActivateWidget(ModalOptionPtr option) {
    // Set first, so that leaving by Cancel reports -1.
    ModalResult = NoGroup;
    PadLinks::Controls buttons;
    for (const SkillNamePack& skill : std::any_cast<const std::vector<SkillNamePack>&>(option->Param)) {
        const auto entry = SkillObj->LoadOrCreate().Get<ReplaceSkillInfo>();
        const auto button = entry->Get<Button>();
        entry->SetSkillInfo(skill);
        button->OnClick.Add(this, [this, entry] { Choose(entry); });
        // The pad starts on the first entry. An empty list gives it no button, and Cancel is the
        // way out.
        if (buttons.empty()) SGPC->BindDefaultButtonAndAutoSelect(button, 0.5f);
        buttons.push_back(button);
    }
    PadLinks::Column(buttons);
    SGPC->Cancel_ButtonDownAction = {this, [this] { Cancel(); }};
}

void ReplaceSkillModal::Choose(const Ref<ReplaceSkillInfo>& entry) {
    if (IsBusy()) return;
    AudioSystem::Common_DecideSe();
    LastSelectSkill = entry;
    CheckDialogueMessage->SetText(
        Phrase(LanguageDataGroup::Status, "replace_question", {{"skill", entry->SkillName->Content}}));
    // The list behind the question takes no clicks, so they can't change LastSelectSkill under it.
    MainContainerCanvasGroup->BlocksRaycasts = false;
    CheckDialogueContainer->SetActive(true);
    SGPC->ClearSelectButton();
    SGPC->BindDefaultButtonAndAutoSelect(CheckDialogueYesButton, SelectDelay, true);
}

// Relies on LastSelectSkill, which Choose sets before it shows the question.
void ReplaceSkillModal::SendReplaceSkill() {
    if (IsBusy()) return;
    AudioSystem::Common_DecideSe();
    ModalResult = LastSelectSkill->Data.GroupId;
    PlayClose();
}

void ReplaceSkillModal::CloseDialogue() {
    if (IsBusy()) return;
    AudioSystem::Common_CancelSe();
    CheckDialogueContainer->SetActive(false);
    MainContainerCanvasGroup->BlocksRaycasts = true;
    SGPC->ClearSelectButton();
    // The focus goes back to the entry that was asked about, not to the top of the list.
    SGPC->BindDefaultButtonAndAutoSelect(LastSelectSkill->Get<Button>(), SelectDelay, true);
}

void ReplaceSkillModal::Cancel() {
    if (IsBusy()) return;
    if (CheckDialogueContainer->ActiveSelf()) return CloseDialogue();
    AudioSystem::Common_CancelSe();
    PlayClose();
}
