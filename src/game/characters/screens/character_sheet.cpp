/*
 * Fills the sheet from a character's data. Show has ShowPerson set the card, the name and the
 * colours of the inclination, then writes level, HP, CP and stats, and lets the bars run to their
 * new lengths. The stat bars share one scale, which FullBar derives from the best stat.
 */
#include "game/characters/screens/character_sheet.h"

#include <fmt/format.h>

#include "engine/animation/tween.h"
#include "game/characters/screens/character_pictures.h"
#include "game/training/record/character_ikusei_data.h"
#include "game/training/record/level_up.h"
#include "ui/texts/phrase.h"

using StatRow = CharacterSheet::StatRow;
DESCRIBE(StatRow) {
    c.Field("Value", &StatRow::Value);
    c.Field("Bar", &StatRow::Bar);
}

using InclinationLook = CharacterSheet::InclinationLook;
DESCRIBE(InclinationLook) {
    c.Field("Name", &InclinationLook::Name);
    c.Field("Icon", &InclinationLook::Icon);
    c.Field("Plate", &InclinationLook::Plate);
    c.Field("OnPlate", &InclinationLook::OnPlate);
    c.Field("OnPaper", &InclinationLook::OnPaper);
}

DESCRIBE(CharacterSheet) {
    c.Base<Component>();
    c.Field("CardArt", &CharacterSheet::CardArt);
    c.Field("CharacterName", &CharacterSheet::CharacterName);
    c.Field("CharacterType", &CharacterSheet::CharacterType);
    c.Field("CharacterTypeWindowBase", &CharacterSheet::CharacterTypeWindowBase);
    c.Field("CharacterTypeIcon", &CharacterSheet::CharacterTypeIcon);
    c.Field("CharacterTypeText", &CharacterSheet::CharacterTypeText);
    c.Field("CharacterLv", &CharacterSheet::CharacterLv);
    c.Field("CharacterHp", &CharacterSheet::CharacterHp);
    c.Field("CharacterCp", &CharacterSheet::CharacterCp);
    c.Field("CharacterExp", &CharacterSheet::CharacterExp);
    c.Field("Stats", &CharacterSheet::Stats);
    c.Field("Looks", &CharacterSheet::Looks);
    c.Field("BarColor", &CharacterSheet::BarColor);
    c.Field("BestBarColor", &CharacterSheet::BestBarColor);
}

namespace {

constexpr float FillTime = 0.4f;

// The bars compare the stats with each other. They begin short, and are full only at the limit.
float FullBar(int bestStat, int statLimit) {
    // With a limit of 999, a best stat of 20 gives 40, so its bar is half full. 100 gives 120, a
    // bar of about 83 percent, and 900 would give 1080 but stops at 999.
    constexpr float shortest = 40, room = 1.2f;
    return std::min(std::max(static_cast<float>(bestStat) * room, shortest), static_cast<float>(statLimit));
}

}  // namespace

void CharacterSheet::Show(const CharacterIkuseiData& character, int statLimit) {
    ShowPerson(character);

    const CharacterBaseProperty full = character.GetFullPropertyWithoutEquipment(statLimit);
    CharacterLv->SetText(fmt::format("{}:{}", Phrase(LanguageDataGroup::Status, "level"), full.m_Lv));
    // The cast comes before the division, so that the fraction is kept.
    const float experience = static_cast<float>(character.Property.BaseProperty.m_exp) / ExperiencePerLevel;
    Tween::FillAmount(CharacterExp, experience, FillTime);
    CharacterHp->SetText(std::to_string(full.m_hp));
    // The recovery is padded to three places: 30 and 5 become "30/  5".
    CharacterCp->SetText(fmt::format("{}/{:3}", full.m_cp, full.m_cpRecover));

    int best = 0;
    // The best has to be known before the first bar is drawn, as each is measured against it.
    for (const auto stat : CharacterBaseProperty::SixStats) best = std::max(best, full.*stat);
    for (size_t i = 0; i < Stats.size(); i++) {
        // Rows are matched to stats by position, so Stats must follow the order of SixStats. A row
        // too many throws.
        const int value = full.*CharacterBaseProperty::SixStats.at(i);
        Stats[i].Value->SetText(std::to_string(value));
        // Stats that tie for the best all get its colour.
        Stats[i].Bar->Color = value == best ? BestBarColor : BarColor;
        Tween::FillAmount(Stats[i].Bar, static_cast<float>(value) / FullBar(best, statLimit), FillTime);
    }
}

void CharacterSheet::ShowPerson(const CharacterIkuseiData& character) {
    const CharacterList& person = character.CharacterInfo;
    // The rarity is cast straight to the card type, so both enums must keep the same order from N
    // to U.
    CardArt->Sprite = CharacterPictures::CardArt(static_cast<CardSpriteType>(person.CardRarity), person.SpriteId);
    CharacterName->SetText(Phrase(LanguageDataGroup::CharacterName, person.Name));
    CharacterType->SetText(CommonTextManager::GetCharaInfo(person.Name, static_cast<int>(person.CardRarity)));

    // Looks needs an entry for each inclination that can occur, in the order of the enum; at
    // throws when one is lacking.
    const InclinationLook& look = Looks.at(static_cast<size_t>(person.InclinationType));
    // An inclination without a name has no tag, so its plate is hidden.
    CharacterTypeWindowBase->GetObject().SetActive(!look.Name.empty());
    CharacterTypeWindowBase->Color = look.Plate;
    CharacterTypeIcon->Sprite = look.Icon;
    CharacterTypeText->SetText(look.Name.empty() ? "" : Phrase(look.Name));
    CharacterTypeText->Color = look.OnPlate;
    CharacterName->Color = CharacterLv->Color = look.OnPaper;
}

// Empties the whole cache of cards, not just this one, so other screens read theirs anew when they
// next ask.
void CharacterSheet::OnDestroy() { CharacterPictures::ForgetCards(); }
