/*
 * Sets up the command buttons for the party member who is to choose, and finds the words for the
 * command the player is looking at. Prepare turns the choices from CommandsOf into texts,
 * pictures, paleness and gamepad links. Explanation later reads the state of those same buttons
 * and of KakuseiMark, so Prepare must have run for the same member before it. The mode switches
 * and the way back are shown independently of this.
 */
#include "game/battle/screen/battle_command_group.h"

#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "game/battle/rules/commands.h"
#include "game/battle/screen/sliding_panel.h"
#include "game/characters/combat/combat_log.h"
#include "input/pad_links.h"

DESCRIBE(BattleCommandGroup) {
    using Group = BattleCommandGroup;
    c.Base<Component>();
    c.Field("ConnandGroup", &Group::ConnandGroup);
    c.Field("CurrentCharacterNameText", &Group::CurrentCharacterNameText);
    c.Field("NormalAttackBtn", &Group::NormalAttackBtn);
    c.Field("SkillBtn", &Group::SkillBtn);
    c.Field("KakuseiBtn", &Group::KakuseiBtn);
    c.Field("InclinationSkillBtn", &Group::InclinationSkillBtn);
    c.Field("KakuseiBtnText", &Group::KakuseiBtnText);
    c.Field("InclinationSkillBtnText", &Group::InclinationSkillBtnText);
    c.Field("KakuseiMark", &Group::KakuseiMark);
    c.Field("InclinationSkillImage", &Group::InclinationSkillImage);
    c.Field("CharacterInclinationType", &Group::CharacterInclinationType);
    c.Field("BackToLastBtn", &Group::BackToLastBtn);
    c.Field("BattleOperation", &Group::BattleOperation);
    c.Field("AutoButton", &Group::AutoButton);
    c.Field("ManualButton", &Group::ManualButton);
    c.Field("MissionBtn", &Group::MissionBtn);
    c.Field("GiveUpBtn", &Group::GiveUpBtn);
}

void BattleCommandGroup::Prepare(const FighterSlot& member) {
    const CommandChoices choices = CommandsOf(member);
    CurrentCharacterNameText->SetText(member.GetCharacterName());
    const std::string percent =
        Phrase(LanguageDataGroup::OutGameAll, "battle_screen_percent", {{"percent", choices.kakuseiPercent}});
    // The percentage is added only while the awakening is offered; otherwise the name stands
    // alone.
    KakuseiBtnText->SetText(BattleLine("battle_menu_kakusei") + (choices.kakusei ? " " + percent : ""));
    KakuseiMark->SetActive(member.Property->isKakusei);
    InclinationSkillBtn->GetObject().SetActive(member.isAtIkusei);
    InclinationSkillBtnText->SetText(InclinationSkillName(member.Inclination));
    InclinationSkillImage->Sprite = CharacterInclinationType.at(static_cast<size_t>(member.Inclination));

    // The order here is also the order of the gamepad column.
    const std::pair<Ref<Button>, bool> commands[] = {{NormalAttackBtn, choices.attack},
                                                     {SkillBtn, choices.skill},
                                                     {KakuseiBtn, choices.kakusei},
                                                     {InclinationSkillBtn, choices.inclination}};
    PadLinks::Controls active;
    for (const auto& [button, offered] : commands) {
        button->Interactable = offered;
        button->Get<CanvasGroup>()->Alpha = offered ? 1 : 0.7f;
        // Cleared on each button, offered or not, since links left from the previous member could
        // lead to a command that is now pale.
        button->UpLink = button->DownLink = nullptr;
        if (offered) active.push_back(button);
    }
    // Only offered commands are linked. If the skill alone is missing, the column goes from attack
    // straight to the awakening.
    if (!GameSetting::IsTouchMode()) PadLinks::Column(active);
}

std::array<Ref<Button>, 4> BattleCommandGroup::Commands() const {
    return {NormalAttackBtn, SkillBtn, KakuseiBtn, InclinationSkillBtn};
}

std::string BattleCommandGroup::Explanation(const FighterSlot& member) const {
    // Kept in a local array, because the searches below return iterators into it.
    const auto commands = Commands();
    auto meant = std::ranges::find_if(commands, [](const auto& button) { return button->IsUnderPointer(); });
    if (meant == commands.end()) {
        // The selection counts only when the pointer is on none of the buttons, so pointing at one
        // command explains it even while another is selected.
        meant = std::ranges::find_if(commands, [](const auto& button) { return button->IsSelected(); });
    }
    if (meant == commands.end() || *meant == NormalAttackBtn) return "";
    if (*meant == InclinationSkillBtn) return InclinationSkillInfo(member.Inclination);
    const auto words = [](const char* key) { return Phrase(LanguageDataGroup::OutGameAll, key); };
    if (*meant == SkillBtn) {
        return words(ActiveSkillsOf(member).empty() ? "battle_screen_no_skill" : "battle_screen_about_skill");
    }
    // Only the awakening is left here. Its mark, set in Prepare, tells whether it has been chosen
    // already.
    return words(KakuseiMark->ActiveSelf() ? "battle_screen_kakusei_chosen" : "battle_screen_about_kakusei");
}

bool BattleCommandGroup::IsPaleOneUnderPointer() const {
    // Being pale does not keep a button from being found under the pointer, so both conditions are
    // checked.
    return std::ranges::any_of(Commands(),
                               [](const auto& button) { return button->IsUnderPointer() && !button->Interactable; });
}

void BattleCommandGroup::ShowAutomatic(bool automatic, bool switched) {
    AutoButton->GetObject().SetActive(automatic);
    ManualButton->GetObject().SetActive(!automatic);
    // Without a switch the right button simply appears, with no pulse to draw the eye.
    if (!switched) return;
    Object& shown = (automatic ? AutoButton : ManualButton)->GetObject();
    shown.Scale = Vector3(1.1f);
    // Unscaled, so the pulse lasts 0.2 seconds whatever the speed of the battle.
    Tween::Scale(&shown, Vector3(1), 0.2f).UnscaledTime();
}

void BattleCommandGroup::ShowBackButton(bool shown, bool aboveParty) {
    BackToLastBtn->GetObject().SetActive(shown);
    // Only the touch layout moves the button, to 428 above the party or else 328; with a gamepad
    // it keeps its authored height.
    if (GameSetting::IsTouchMode()) BackToLastBtn->GetObject().AnchoredPosition.y = aboveParty ? 428 : 328;
}
