/*
 * Shows a stat change row by row. The screen unpacks a before-and-after pair from its option,
 * fills in the trainee's picture, the message and the giver, then hands each pair of numbers to a
 * row. A row answers whether it changed, and the screen uses that answer to space out the
 * highlights. Confirm closes the screen, but a short opening routine keeps it busy first.
 */
#include "game/characters/screens/character_status_change_modal.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/animation/tween.h"
#include "engine/services/log.h"
#include "game/characters/screens/character_pictures.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/status_change_data.h"

DESCRIBE(StatusChange) {
    c.Base<Component>();
    c.Field("StartValue", &StatusChange::StartValue);
    c.Field("NewValue", &StatusChange::NewValue);
    c.Field("GrowTriangle", &StatusChange::GrowTriangle);
    c.Field("Plate", &StatusChange::Plate);
    c.Field("UpColor", &StatusChange::UpColor);
    c.Field("DownColor", &StatusChange::DownColor);
}

DESCRIBE(CharacterStatusChangeModal) {
    using Change = CharacterStatusChangeModal;
    c.Base<CharacterModal>();
    c.Field("Lv", &Change::Lv);
    c.Field("Hp", &Change::Hp);
    c.Field("CpStart", &Change::CpStart);
    c.Field("CpRecover", &Change::CpRecover);
    c.Field("Str", &Change::Str);
    c.Field("Vit", &Change::Vit);
    c.Field("Int", &Change::Int);
    c.Field("Ent", &Change::Ent);
    c.Field("Agi", &Change::Agi);
    c.Field("Lck", &Change::Lck);
    c.Field("FragmentRed", &Change::FragmentRed);
    c.Field("FragmentBlue", &Change::FragmentBlue);
    c.Field("FragmentGreen", &Change::FragmentGreen);
    c.Field("CharacterImage", &Change::CharacterImage);
    c.Field("GiverFace", &Change::GiverFace);
    c.Field("Message", &Change::Message);
    c.Operation("Confirm", &Change::Confirm);
}

// A return of false leaves colours and tweens untouched, so the caller gives that row no turn in
// the sequence. Going from 12 to 15 paints the number and the triangle in UpColor; from 12 to 9,
// in DownColor.
bool StatusChange::SetValue(int before, int after, float delay) {
    if (after == 0) after = before;
    StartValue->SetText(std::to_string(before));
    NewValue->SetText(std::to_string(after));
    if (after == before) return false;

    NewValue->Color = GrowTriangle->Color = after > before ? UpColor : DownColor;
    Tween::Alpha(Plate, 1, 0.15f).Delay(delay);
    Tween::Scale(&NewValue->GetObject(), Vector3(1.35f), 0.1f).Delay(delay).BackAndForth(2);
    return true;
}

void CharacterStatusChangeModal::OnActivateWidget(ModalOptionPtr option) {
    // The cast throws if the option carries another type. The two names refer into the option's
    // own value, so nothing is copied.
    const auto& [before, after] = std::any_cast<const StatusComparison&>(option->Param);
    ModalResult = true;
    AudioSystem::PlaySe("J7_SE_158");
    Log::Info(" New Property => {}", after.NewProperty.ToJSON());
    ShowTrainee();
    Message->SetText(after.Message);
    GiverFace->GetObject().Parent()->SetActive(!after.Giver.empty());
    if (!after.Giver.empty()) GiverFace->Sprite = CharacterPictures::GetDotFaceTextureById(after.Giver);

    // The rows that change light up one after the other.
    float delay = 0.2f;
    // The delay is captured by reference and grows just after a row that changed. If Lv and Str
    // alone change, they light up at 0.2 and 0.25 seconds, with no gap for the rows between.
    const auto show = [&delay](StatusChange& row, int from, int to) {
        if (row.SetValue(from, to, delay)) delay += 0.05f;
    };
    using Stats = CharacterBaseProperty;
    // Pointers to members let one loop read the same stat from both sides. The order here is the
    // order of lighting up.
    const std::pair<Ref<StatusChange>, int Stats::*> rows[] = {
        {Lv, &Stats::m_Lv},   {Hp, &Stats::m_hp},   {CpStart, &Stats::m_cp}, {CpRecover, &Stats::m_cpRecover},
        {Str, &Stats::m_str}, {Vit, &Stats::m_vit}, {Int, &Stats::m_int},    {Ent, &Stats::m_end},
        {Agi, &Stats::m_agi}, {Lck, &Stats::m_lck},
    };
    for (const auto& [row, stat] : rows) show(*row, before.NewProperty.*stat, after.NewProperty.*stat);
    // Fragments sit outside the property record, so they follow by hand and carry on with the same
    // delay.
    show(*FragmentRed, before.NewFragmentInfo.Red, after.NewFragmentInfo.Red);
    show(*FragmentBlue, before.NewFragmentInfo.Blue, after.NewFragmentInfo.Blue);
    show(*FragmentGreen, before.NewFragmentInfo.Green, after.NewFragmentInfo.Green);

    SGPC->Enter_ButtonDownAction = {this, [this] { Confirm(); }};
    // Busy for a quarter of a second, during which Confirm returns at once.
    Begin(LetPlayerLook());
}

void CharacterStatusChangeModal::ShowTrainee() {
    constexpr float placeOn43 = -440;  // wherever the template has it on wider screens
    if (GameSetting::Is43Ratio()) CharacterImage->GetObject().AnchoredPosition.x = placeOn43;
    const CharacterList& person = Trainee().CharacterInfo;
    const bool inOilskins = person.CardRarity == QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_S;
    CharacterPictures::GetBustupSpriteById(*CharacterImage, person.Tag, person.SpriteId, inOilskins ? "500" : "000");
}

// The tap that ended what came before must not end this too.
Routine CharacterStatusChangeModal::LetPlayerLook() { co_await Seconds(0.25); }

void CharacterStatusChangeModal::Confirm() {
    if (IsBusy()) return;
    AudioSystem::J7_DecideSe();
    PlayClose();
}
