/*
 * Fills the slots that show a character's skills, equipment, presents and jinki.
 * CharacterBelongings picks what belongs in each StatusSlot, and the slot keeps it as Info and
 * draws icon, name and level through Write. An empty Info means that there is nothing to tell
 * about the slot; it sets the colour of the name and, for skills, whether the slot can be reached
 * at all. Info must therefore be set before Write runs.
 */
#include "game/characters/screens/character_belongings.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/objects/optional.h"
#include "engine/ui/button.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/character_ikusei_data.h"
#include "game/training/record/skill_plan.h"
#include "ui/texts/phrase.h"

DESCRIBE(StatusSlot) {
    c.Base<Component>();
    Optional(c, "Icon", &StatusSlot::Icon);
    Optional(c, "Name", &StatusSlot::Name);
    Optional(c, "Lv", &StatusSlot::Lv);
    Optional(c, "Lock", &StatusSlot::Lock);
    c.Field("About", &StatusSlot::About);
    c.Field("AboutIcon", &StatusSlot::AboutIcon);
    c.Field("FilledColor", &StatusSlot::FilledColor);
    c.Field("EmptyColor", &StatusSlot::EmptyColor);
    c.Operation("OnBtnSelect", &StatusSlot::OnBtnSelect);
}

DESCRIBE(CharacterBelongings) {
    c.Base<Component>();
    c.Field("LearnedSkills", &CharacterBelongings::LearnedSkills);
    c.Field("WeaponSlot", &CharacterBelongings::WeaponSlot);
    c.Field("ArmSlot", &CharacterBelongings::ArmSlot);
    c.Field("HeadSlot", &CharacterBelongings::HeadSlot);
    c.Field("ShoesSlot", &CharacterBelongings::ShoesSlot);
    c.Field("CharmSlot", &CharacterBelongings::CharmSlot);
    c.Field("AccessorySlots", &CharacterBelongings::AccessorySlots);
    c.Field("JinkiSlots", &CharacterBelongings::JinkiSlots);
    c.Field("SkillSprites", &CharacterBelongings::SkillSprites);
}

namespace {

using Sprites = std::vector<std::shared_ptr<Sprite>>;

// Indexes outside the list take the nearest end: with four sprites, -1 gives the first and 9 the
// last. The list must not be empty.
std::shared_ptr<Sprite> Nearest(const Sprites& sprites, int index) {
    return sprites.at(std::clamp(index, 0, static_cast<int>(sprites.size()) - 1));
}

// The description is found under the item's own key with info_ in front, so both texts must exist
// in the same group.
ItemInfo InfoOf(LanguageDataGroup group, const std::string& key, std::shared_ptr<Sprite> icon) {
    return {std::move(icon), Phrase(group, key), Phrase(group, "info_" + key)};
}

void ShowWorn(StatusSlot& slot, const IkuseiEquipmentList::SimpleEquipment& item) {
    if (item.IsEmpty()) {
        slot.ShowEmpty(Phrase(LanguageDataGroup::Status, "no_equip"));
    } else {
        slot.Show(InfoOf(LanguageDataGroup::IkuseiEquip, item.languageKey,
                         IkuseiEquipmenetDataManager::Instance->PictureOf(item.m_ID)));
    }
}

}  // namespace

void StatusSlot::OnStart() {
    // Slots with an About key get a fixed explanation at the start. Only Info is set, so the icon
    // and name on screen stay as they are.
    if (About.empty()) return;
    Info = {AboutIcon, Phrase(LanguageDataGroup::Status, About), Phrase(LanguageDataGroup::Status, "about_" + About)};
}

void StatusSlot::Show(ItemInfo info, const std::string& level) {
    Info = std::move(info);
    Write(Info->Name, level);
}

void StatusSlot::ShowEmpty(const std::string& word) {
    // Must come before Write, which would otherwise draw the old icon and the filled colour.
    Info.reset();
    Write(word, "");
}

// Goes through ShowEmpty first, so a locked slot keeps no Info from an earlier character.
void StatusSlot::ShowLocked() {
    ShowEmpty();
    Get<Button>()->Interactable = false;
    Lock->SetActive(true);
}

void StatusSlot::OnBtnSelect() {
    if (!GameSetting::IsTouchMode()) AudioSystem::Common_SelectSe();
}

void StatusSlot::Write(const std::string& name, const std::string& level) {
    Icon->Sprite = Info ? Info->Icon : nullptr;
    // Hides the icon also for an item that has Info but no picture, such as a present missing from
    // PresentCache.
    Icon->GetObject().SetActive(Icon->Sprite != nullptr);
    if (Lv) Lv->SetText(level);
    if (!Name) return;
    Name->SetText(name);
    // Info decides the colour, not the text, since an empty slot may carry a word too.
    Name->Color = Info ? FilledColor : EmptyColor;
}

void CharacterBelongings::ShowSkills(const CharacterIkuseiData& character) const {
    const auto& skills = character.LearnedSkills.LeranedSkills;
    // With a limit of 3, two skills and five slots, the first two show skills, the third is empty
    // and the last two are locked.
    const auto limit = static_cast<size_t>(SkillLimitOf(character));
    for (size_t i = 0; i < LearnedSkills.size(); i++) {
        StatusSlot& slot = *LearnedSkills[i];
        // Tested before the skills, so a skill beyond the limit is not shown.
        if (i >= limit) {
            slot.ShowLocked();
        } else if (i >= skills.size()) {
            slot.ShowEmpty(Phrase(LanguageDataGroup::Status, "no_skill"));
        } else {
            const SkillNamePack& skill = skills[i];
            // The types count from 1 and the sprites from 0; Nearest catches a type outside the
            // range.
            slot.Show({Nearest(SkillSprites, static_cast<int>(skill.m_SystemType) - 1),
                       Phrase(LanguageDataGroup::SkillName, skill.m_skillName),
                       skill.WithValues(Phrase(LanguageDataGroup::SkillInfo, skill.m_skillDescription))},
                      "Lv" + std::to_string(skill.m_Level));
        }
        // Reads the Info that the branches above have just set, so it has to follow them. Slots
        // without a skill take neither pointer nor navigation.
        slot.Get<CanvasGroup>()->BlocksRaycasts = slot.Info.has_value();
        slot.Get<Button>()->Navigation = slot.Info ? Button::Navigations::Automatic : Button::Navigations::None;
    }
}

void CharacterBelongings::ShowEquipment(const CharacterIkuseiData& character) const {
    // Each place must hold an item, as the pointers are followed unchecked; a bare place is an
    // item that IsEmpty.
    ShowWorn(*WeaponSlot, *character.EquipmentInfo.Weapon);
    ShowWorn(*ArmSlot, *character.EquipmentInfo.Armor);
    ShowWorn(*HeadSlot, *character.EquipmentInfo.HeadGear);
    ShowWorn(*ShoesSlot, *character.EquipmentInfo.Shoes);
    // The names cross here: the Accessory goes to CharmSlot, while AccessorySlots hold the
    // presents.
    ShowWorn(*CharmSlot, *character.EquipmentInfo.Accessory);
    ShowPresents(character);
    ShowJinki(character.EquipmentInfo.Jinki);
}

void CharacterBelongings::ShowPresents(const CharacterIkuseiData& character) const {
    const auto& presents = character.CharacterIkuseiPresent.PresentList;
    const auto& pictures = IkuseiCardDataManager::Instance->PresentCache;
    // Empties all slots first, so that nothing of a character shown before remains in those the
    // loop does not reach.
    for (const auto& slot : AccessorySlots) slot->ShowEmpty();
    // Presents beyond the number of slots are left out.
    for (size_t i = 0; i < std::min(presents.size(), AccessorySlots.size()); i++) {
        const auto picture = pictures.contains(presents[i].m_ID) ? pictures.at(presents[i].m_ID) : nullptr;
        AccessorySlots[i]->Show(InfoOf(LanguageDataGroup::IkuseiPresent, presents[i].Languagekey, picture));
    }
}

void CharacterBelongings::ShowJinki(const std::vector<IkuseiEquipmentList::Item>& jinki) const {
    for (const auto& slot : JinkiSlots) slot->ShowEmpty();
    // Jinki beyond the last slot are left out, and an empty one shows the no_equip word instead of
    // a blank.
    for (size_t i = 0; i < std::min(jinki.size(), JinkiSlots.size()); i++) ShowWorn(*JinkiSlots[i], *jinki[i]);
}
