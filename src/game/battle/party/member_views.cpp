/*
 * Puts trained characters on the screen from the battle records: a face with its ground, the
 * selected party, and one member's full status. PartyPanel reads the party anew each time and
 * hands every face a character or null, so places left empty are cleared too. CharacterStatusPanel
 * is given its member from outside; it renews texts and numbers on each call, but the portrait
 * only when another card comes.
 */
#include "game/battle/party/member_views.h"

#include "audio/audio_system.h"
#include "core/debug_log.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/screens/inclination_tag.h"
#include "game/training/record/qav_user_data.h"
#include "ui/texts/phrase.h"

DESCRIBE(MemberFace) {
    c.Base<Component>();
    c.Field("CharacterImg", &MemberFace::CharacterImg);
    c.Field("TeamMemberBG", &MemberFace::TeamMemberBG);
}

DESCRIBE(PartyPanel) {
    c.Base<Component>();
    c.Field("TeamPage", &PartyPanel::TeamPage);
    c.Field("BattleValue", &PartyPanel::BattleValue);
    c.Field("TeamMember", &PartyPanel::TeamMember);
}

DESCRIBE(CharacterStatusPanel) {
    using Panel = CharacterStatusPanel;
    c.Base<Component>();
    c.Field("Person", &Panel::Person);
    c.Field("CharacterImg", &Panel::CharacterImg);
    c.Field("Background", &Panel::Background);
    c.Field("RareBG", &Panel::RareBG);
    c.Field("Rare", &Panel::Rare);
    c.Field("Name", &Panel::Name);
    c.Field("CharacterTitle", &Panel::CharacterTitle);
    c.Field("Lv", &Panel::Lv);
    c.Field("Type", &Panel::Type);
    c.Field("parameter", &Panel::parameter);
    c.Field("TypeColors", &Panel::TypeColors);
    c.Field("NRareBG", &Panel::NRareBG);
    c.Field("OtherRareBG", &Panel::OtherRareBG);
    c.Field("RareSprite", &Panel::RareSprite);
}

namespace {

// One character has another face on the U card.
std::string FaceIdOf(const CharacterList& character) {
    // Both must hold: sprite 116 becomes 117 on the U card and stays 116 on other rarities.
    const bool isU = character.CardRarity == QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_U;
    return isU && character.SpriteId == "116" ? "117" : character.SpriteId;
}

// Goes to the debug log only. It splits the strength shown on the panel into its sources, to check
// the sum by.
void TellWhereStrengthComesFrom(const CharacterIkuseiData& member) {
    constexpr int limit = CharacterBaseProperty::StatLimit;
    const int bare = member.GetFullPropertyWithoutEquipment(limit).m_str;
    const auto power = static_cast<float>(member.CharacterWakuwakuEffect.EquipmentPower);
    DebugLog::PutPassing("STR without equipment: {}", bare);
    DebugLog::PutPassing("from cards: {}", member.GetCardLogProperty().m_str);
    DebugLog::PutPassing("from events: {}", member.GetEventLogProperty().m_str);
    DebugLog::PutPassing("from equipment: {}", member.GetEquipmentProperty(false, power, limit).m_str);
    DebugLog::PutPassing("weapon: {} x {} x (1 + {} / 100)", bare, member.EquipmentInfo.Weapon->property.m_str, power);
}

}  // namespace

std::string NameOf(const CharacterList& character) { return Phrase(LanguageDataGroup::CharacterName, character.Name); }

void MemberFace::Show(const CharacterList* character) {
    // Place 0 is the ground for nobody, and a character's inclination is used as the index just as
    // it is; one beyond the list throws.
    Get<Image>()->Sprite = TeamMemberBG.at(character ? static_cast<size_t>(character->InclinationType) : 0);
    CharacterImg->Sprite = character ? CharacterPictures::GetDotFaceTextureById(FaceIdOf(*character)) : nullptr;
    // Nobody, or a face without a texture, leaves just the ground visible.
    CharacterImg->SetSwitchedOn(CharacterImg->Sprite != nullptr);
}

// ---- the party

void PartyPanel::ShowTeam() {
    // The number of faces in the template decides how many are drawn. With four faces and a party
    // of three, the last gets null and is emptied.
    const CharacterBattleData::Party& party = BattleRecords().GetLastSelectParty();
    TeamPage->SetText(fmt::format("PARTY{}", BattleRecords().LastTeamPage()));
    BattleValue->SetText(std::to_string(CharacterBattleData::GetBattleValue(party)));
    for (size_t i = 0; i < TeamMember.size(); ++i)
        TeamMember[i]->Show(i < party.size() ? &party[i]->CharacterInfo : nullptr);
}

void PartyPanel::ChangeTeam(int movePage) {
    // Moves the selection in the records first, since ShowTeam reads the party and its page from
    // there.
    BattleRecords().GetNextParty(movePage);
    AudioSystem::Common_TabMenuSwithcSe();
    ShowTeam();
}

// ---- one member

void CharacterStatusPanel::SetPanel(const CharacterIkuseiData* member) {
    Person->SetActive(member != nullptr);
    if (!member) {
        for (const auto& value : parameter) value->SetText("");
        // With the name forgotten, the next member gets a fresh portrait, even if it is the same
        // one.
        portraitShown.clear();
        return;
    }
    const CharacterList& character = member->CharacterInfo;
    // The exchange stores the new name and hands back the old one, so the portrait is set only
    // when they differ. Going by the save and not by the character tells two cards of one
    // character apart.
    if (std::exchange(portraitShown, member->GetSaveFileName()) != member->GetSaveFileName()) SetPortrait(character);
    Name->SetText(IsBrief ? Phrase(LanguageDataGroup::CharacterNameShort, character.Name) : NameOf(character));
    CharacterTitle->SetText(CommonTextManager::GetCharaInfo(character.Name, static_cast<int>(character.CardRarity)));
    const int level = member->GetFullProperty(false).m_Lv;
    Lv->SetText(IsBrief ? fmt::format("LV{}", level) : Phrase("name_plate_lv", {{"level", level}}));
    Type->Show(character.InclinationType);
    SetProperty(*member);
}

void CharacterStatusPanel::SetPortrait(const CharacterList& character) {
    const auto rarity = static_cast<size_t>(character.CardRarity);
    const auto inclination = static_cast<size_t>(character.InclinationType);
    Background->Color = TypeColors.at(inclination);
    // Rarity 0 picks its ground by inclination. The others have one for each rarity, starting at
    // index 0, so rarity 2 takes entry 1 whatever the inclination.
    RareBG->Sprite = rarity == 0 ? NRareBG.at(inclination) : OtherRareBG.at(rarity - 1);
    Rare->Sprite = RareSprite.at(rarity);

    // One entry for each rarity: x and y are the position, and z is the scale for both directions.
    const Vector3 place = character.BattleMemberSelectFacePositions.at(rarity);
    CharacterImg->GetObject().AnchoredPosition = Vector2(place);
    CharacterImg->GetObject().Scale = {place.z, place.z, 1};
    CharacterPictures::ShowPortrait(*CharacterImg, character, character.CardRarity);
}

void CharacterStatusPanel::SetProperty(const CharacterIkuseiData& member) {
    const CharacterBaseProperty full = member.GetFullProperty(false, CharacterBaseProperty::StatLimit);
    // The order must match that of the text fields, which are filled by index. There are four
    // values here and six stats after them, so an eleventh field would throw, while fewer fields
    // show only the first values.
    std::vector values{member.GetBattleValueProperty().m_hp, member.GetBattleValue(), full.m_cp, full.m_cpRecover};
    // The stats have a second limit, the member's own: a stat of 1300 with a MaxProperty of 1200
    // is shown as 1200. The four values before them are not cut by it.
    for (const auto stat : CharacterBaseProperty::SixStats)
        values.push_back(std::min(full.*stat, member.CharacterWakuwakuEffect.MaxProperty));
    for (size_t i = 0; i < parameter.size(); ++i) parameter[i]->SetText(std::to_string(values.at(i)));
    TellWhereStrengthComesFrom(member);
}
