/*
 * Shows one fighter in battle by turning the steps given to Perform into pictures, clips, sounds
 * and counting labels. A Fighter step lays out the slot anew; later steps compare the fighter's
 * present numbers with those last held in the counters, and show the difference. The fallen flag,
 * set by a fall and cleared by standing up or by a new fighter, keeps blows and turns from moving
 * whoever is down. Enemies are placed from positions stored in OnWake, so that must run before the
 * first step.
 */
#include "game/battle/screen/battle_character_slot.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/animation/clip_player.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/space/particle_system.h"
#include "engine/ui/button.h"
#include "game/battle/screen/battle_status_icons.h"
#include "game/battle/screen/enemy_layout.h"
#include "game/characters/screens/character_pictures.h"
#include "game/training/record/character_ikusei_data.h"

DESCRIBE(BattleCharacterSlot) {
    using Slot = BattleCharacterSlot;
    c.Base<Component>();
    c.Field("Figure", &Slot::Figure);
    c.Field("CharacterImage", &Slot::CharacterImage);
    c.Field("OnSelect", &Slot::OnSelect);
    c.Field("SelectArea", &Slot::SelectArea);
    c.Field("Cursor", &Slot::Cursor);
    // Not the same as "StatusContainer" below: this one holds the icons, that one an enemy's
    // numbers. They differ only in the case of one letter.
    c.Field("statusContainer", &Slot::statusContainer);
    c.Field("Name", &Slot::Name);
    c.Field("Hp", &Slot::Hp);
    c.Field("Mp", &Slot::Mp);
    c.Field("ValueChangeValue", &Slot::ValueChangeValue);
    c.Field("HpUpColor", &Slot::HpUpColor);
    c.Field("MpUpColor", &Slot::MpUpColor);
    c.Field("HpDownColor", &Slot::HpDownColor);
    c.Field("DebugKakuseiAddValue", &Slot::DebugKakuseiAddValue);
    c.Field("Lv", &Slot::Lv);
    c.Field("MaxHp", &Slot::MaxHp);
    c.Field("MaxMp", &Slot::MaxMp);
    c.Field("Type", &Slot::Type);
    c.Field("Ground", &Slot::Ground);
    c.Field("Plate", &Slot::Plate);
    c.Field("SpecialSkillProcess", &Slot::SpecialSkillProcess);
    c.Field("KakuseiSun", &Slot::KakuseiSun);
    c.Field("CharacterTypeSprites", &Slot::CharacterTypeSprites);
    c.Field("GroundColors", &Slot::GroundColors);
    c.Field("FallenPlateColor", &Slot::FallenPlateColor);
    c.Field("Stand", &Slot::Stand);
    c.Field("Shadow", &Slot::Shadow);
    c.Field("StatusContainer", &Slot::StatusContainer);
    c.Field("Fog", &Slot::Fog);
}

namespace {

// CpAfterHp is half of PopUpSeconds, so a CP number starts when the HP number before it is halfway
// through its time.
constexpr float RaisedBy = 45, CountSeconds = 0.45f, TintSeconds = 0.35f, PopUpSeconds = 1.5f, CpAfterHp = 0.75f;
constexpr float RivalHeight = 64 * 7.2f;  // whatever the size of the picture
constexpr float PawnMargin = 28;          // below a rival's feet
constexpr float HalfStage = 960;
constexpr int MiddleSlot = 1;
constexpr Vector2 LargestArea{436, 604}, LargestAside{436, 500};  // clear of the prompt, switches and way back
constexpr float LowestArea = -188;                                // above the hat of whoever has the turn
constexpr Vector2 IconsOfTall{0, 216};
constexpr Color Grey{0.3529412f, 0.3529412f, 0.3529412f, 1};

}  // namespace

void BattleCharacterSlot::OnWake() {
    // These three are changed during a battle, by low HP and by ShowEnemy. Without the stored
    // copies each enemy would be placed from where the last one was put.
    hpColor = Hp->Color;
    home = GetObject().AnchoredPosition.x;
    iconsPlace = statusContainer->GetObject().AnchoredPosition;
    if (!GameSetting::IsTouchMode()) return;
    SelectArea->NormalColor.a = SelectArea->HighlightedColor.a = 1;
    SelectArea->Navigation = Selectable::Navigations::None;
}

// Asked anew each frame, so the cursor follows the selection without the button having to report
// it.
void BattleCharacterSlot::OnFrame() { Cursor->SetActive(GameSetting::IsTouchMode() || SelectArea->IsSelected()); }

Vector2 BattleCharacterSlot::Heart() const {
    return (IsEnemy() ? CharacterImage : Ground)->GetObject().WorldPosition();
}

void BattleCharacterSlot::Perform(const ShowStep& step) {
    // The meaning of value depends on the kind: a status for the icons, yes or no for Action, the
    // size of a killing blow for Numbers.
    switch (step.kind) {
        case ShowStep::Fighter: return ShowFighter();
        case ShowStep::Numbers: return ShowNumbers(step.value);
        case ShowStep::Fall: return ShowFall();
        case ShowStep::Stand: return ShowStanding();
        case ShowStep::Icon: return ShowStatusIcon(static_cast<StatusEffectKind>(step.value), true);
        case ShowStep::NoIcon: return ShowStatusIcon(static_cast<StatusEffectKind>(step.value), false);
        case ShowStep::Action: return ShowTurn(step.value);
        case ShowStep::Damage: return ShowBlow();
        default: return;
    }
}

// ---- somebody new

void BattleCharacterSlot::ShowFighter() {
    // Cleared first, since Appear does nothing for the fallen: an enemy taking the place of a
    // fallen one would otherwise not rise.
    fallen = acting = false;
    // An empty slot only hides its picture and shadow; the labels keep their last text.
    if (!Property) return SetVisiable(false);
    Name->SetText(GetCharacterName());
    Count(hp, Hp, Property->CurrentHp(), 0);
    Count(cp, Mp, Property->battle_property.m_cp, 0);
    IsEnemy() ? ShowEnemy() : ShowMember();
}

void BattleCharacterSlot::ShowMember() {
    const CharacterBaseProperty& stats = Property->battle_property;
    Lv->SetText(fmt::format("Lv {}", stats.m_Lv));
    MaxHp->SetText(fmt::format("/{}", stats.m_hp));
    MaxMp->SetText(fmt::format("/{}", stats.GetMaxCp()));
    ShowGauge(0);
    Type->Sprite = CharacterTypeSprites.at(static_cast<size_t>(Inclination));
    Ground->Color = GroundColors.at(static_cast<size_t>(Inclination));

    const auto& character = Data->CharacterInfo;
    // The rarity also serves as an index below, so an invalid one is replaced by the default.
    const auto rarity = IsRarity(character.GetCardRarity()) ? character.GetCardRarity() : QavIkuseiEnums::CardRarity{};
    CharacterPictures::ShowPortrait(*CharacterImage, character, rarity);
    // x and y place the portrait; z is its scale, not a depth.
    const Vector3 place = character.BattleModeFacePositions.at(static_cast<size_t>(rarity));
    Object& portrait = CharacterImage->GetObject();
    portrait.AnchoredPosition = place;
    portrait.Scale = {place.z, place.z, portrait.Scale.z};
}

void BattleCharacterSlot::ShowEnemy() {
    Log::Info("index => {}", Position);
    CharacterImage->Sprite = CharacterPictures::OfEnemy(*EnemyData);
    // Without a picture a square of 256 stands in, so that the layout still has a height to work
    // with.
    Vector2 size = CharacterImage->Sprite ? CharacterImage->Sprite->CanvasSize() : Vector2(256);
    // A rival's picture of 512 by 1024 is multiplied by 460.8 / 1024 = 0.45 and becomes 230.4 by
    // 460.8.
    if (EnemyData->isNPC) size *= RivalHeight / size.y;
    const EnemyLayout layout = LayoutOfEnemy(size.y);
    size *= layout.scale;
    // layout.y is the middle of the picture. With y at 100 and a height of 460, a rival's feet are
    // at 100 - 230 + 28 = -102.
    const float feet = layout.y - size.y / 2 + (EnemyData->isNPC ? PawnMargin : 0);
    Object& picture = CharacterImage->GetObject();
    picture.SizeDelta = size;
    picture.AnchoredPosition = {0, layout.y};
    Shadow->GetObject().SizeDelta.x = layout.shadowWidth;
    Shadow->GetObject().AnchoredPosition.y = feet;

    // The picture above keeps its unshrunk size, because the scale of Stand shrinks it at the
    // sides. The marks below take the shrunken size and middle instead.
    const float scale = Position == MiddleSlot ? 1 : layout.aside, middle = layout.y * scale;
    size *= scale;
    // With home at 700 and a width of 600, min(700, 960 - 300) moves the slot to 660. Only the
    // right side is limited.
    GetObject().AnchoredPosition.x = std::min(home, HalfStage - size.x / 2);  // a wide one stays in sight
    // Comes after the slot has its final x, which is copied to Stand.
    StandAmongOthers(size, scale);
    SelectArea->GetObject().SizeDelta = glm::min(size, Position == MiddleSlot ? LargestArea : LargestAside);
    // The area starts at the feet but no lower than the limit: feet at -230 give -188.
    SelectArea->GetObject().AnchoredPosition.y = std::max(feet * scale, LowestArea);
    statusContainer->GetObject().AnchoredPosition = layout.isTall ? IconsOfTall : iconsPlace;
    ValueChangeValue->AnchoredPosition.y = middle + size.y / 4;
    Fog->GetObject().AnchoredPosition.y = middle - size.y / 8;
    Fog->GetObject().Scale = Vector3(size.y / 350);
    // Needs the sprite to be set already, since an enemy without one stays switched off.
    SetVisiable(true);
    Appear();
}

// Whoever is larger stands behind, so that all faces are seen.
void BattleCharacterSlot::StandAmongOthers(Vector2 size, float scale) {
    Stand->AnchoredPosition = GetObject().AnchoredPosition;
    Stand->SizeDelta = size;
    Stand->Scale = {scale, scale, 1};
    const auto isLarger = [size](const Object* other) { return other->SizeDelta.y > size.y; };
    // The number of larger ones becomes the place in the drawing order, and earlier siblings are
    // drawn behind. A height of 400 beside 500 and 300 gets index 1. The comparison is strict, so
    // the stand does not count itself.
    Stand->SetSiblingIndex(static_cast<int>(std::ranges::count_if(Stand->Parent()->PeekChildren(), isLarger)));
}

void BattleCharacterSlot::SetVisiable(bool visible) {
    CharacterImage->SetSwitchedOn(visible && CharacterImage->Sprite);
    if (Shadow) Shadow->SetSwitchedOn(visible);
}

// ---- movements

void BattleCharacterSlot::Move(const std::string& clip) {
    // A rise still waiting would otherwise replace this clip when its delay ends.
    rising.Stop();
    Figure->Play(clip);
}

void BattleCharacterSlot::Appear(float delay) {
    if (!Property || fallen) return;
    Move("battle_unseen");
    // Enemies rise one after another: with no delay, position 0 at once and position 2 after 0.2
    // seconds. Started after Move, which would stop it.
    rising = StartRoutine(RiseAfter(delay + 0.1f * static_cast<float>(Position)));
}

Routine BattleCharacterSlot::RiseAfter(float seconds) {
    co_await Seconds(seconds);
    // Plays directly, because Move would stop the very routine that is running here.
    Figure->Play("battle_rise");
}

void BattleCharacterSlot::SetAction(bool selectAble, bool skipUpDown) {
    if (IsEnemy()) return OnSelect->SetActive(selectAble);
    const bool raised = selectAble && !skipUpDown;
    OnSelect->SetActive(raised);
    // Ends the running movement, so that two do not pull at the same height. The goal is absolute,
    // 45 or 0, so repeated calls do not add up.
    raising.Kill();
    raising = Tween::Y(&GetObject(), raised ? RaisedBy : 0, raised ? 0.35f : 0.25f).Ease(Ease::InOutQuart);
}

void BattleCharacterSlot::ShowTurn(bool acts) {
    acting = acts;
    OnSelect->SetActive(acts);
    if (acts && !fallen) Move(IsEnemy() ? "battle_lunge" : "battle_hop");
}

void BattleCharacterSlot::ShowBlow() {
    AudioSystem::PlaySe("J7_SE_228");
    // The sound is heard in any case, but a clip would replace the one that shows the fall.
    if (!fallen) Move(IsEnemy() ? "battle_struck" : "battle_member_struck");
}

void BattleCharacterSlot::ShowFall() {
    fallen = true;
    AudioSystem::PlaySe(IsEnemy() ? "QAV_SE_148" : "QAV_SE_149");
    if (!IsEnemy()) {
        Move("battle_member_fall");
        return Tint(true);
    }
    if (EnemyData->withdraws) return Move("battle_withdraw");
    Move("battle_fall");
    Fog->Play();
}

void BattleCharacterSlot::ShowStanding() {
    // Reads fallen before it is cleared below, so an enemy already on its feet does not rise
    // again.
    if (IsEnemy() && fallen) Move("battle_rise");
    if (!IsEnemy()) Tint(false);
    fallen = false;
}

void BattleCharacterSlot::Tint(bool down) {
    Tween::Color(CharacterImage, down ? Grey : Color::White(), TintSeconds);
    Tween::Color(Plate, down ? FallenPlateColor : Color::White(), TintSeconds);
    // Entry 0 of the ground colours serves whoever is down.
    Tween::Color(Ground, GroundColors.at(down ? 0 : static_cast<size_t>(Inclination)), TintSeconds);
}

// ---- numbers

void BattleCharacterSlot::ShowNumbers(int killingBlow) {
    // HP goes first, because its result decides the delay of the CP number. Only that number
    // waits; the CP label starts counting at once.
    ShowCp(ShowHp(killingBlow) ? CpAfterHp : 0);
    if (SpecialSkillProcess) ShowGauge(CountSeconds);
}

bool BattleCharacterSlot::ShowHp(int killingBlow) {
    // The value last counted towards, not the number seen at the moment, so a count still running
    // does not distort the difference.
    const int before = hp.value, now = Property->CurrentHp();
    if (before > 0 && now > before) AudioSystem::PlaySe("QAV_SE_165");
    if (before == 0 && now > 0) ShowStanding();

    // A killing blow is shown in full: with 30 HP left and a blow of 120, 120 rises rather than
    // 30. Otherwise going from 30 to 50 gives -20, shown as 20 in the colour of healing.
    const int lost = killingBlow > 0 ? killingBlow : before - now;
    if (lost != 0) StartRoutine(PopUp(std::abs(lost), lost > 0 ? HpDownColor : HpUpColor, 0));
    Count(hp, Hp, now, CountSeconds);
    return now != before;
}

void BattleCharacterSlot::ShowCp(float delay) {
    const int now = Property->battle_property.m_cp;
    // Must read the old value before Count replaces it. Spent CP gets no rising number.
    if (now > cp.value && !IsEnemy()) StartRoutine(PopUp(now - cp.value, MpUpColor, delay));
    Count(cp, Mp, now, CountSeconds);
}

void BattleCharacterSlot::ShowGauge(float seconds) {
    const int points = Property->battle_property.m_kakusei;
    // Points beyond the full gauge still fill it just once. The sun below goes by the raw points
    // and does not wait for the filling.
    const float share = std::clamp(static_cast<float>(points) / FullKakuseiGauge, 0.0f, 1.0f);
    Tween::FillAmount(SpecialSkillProcess, share, seconds).Ease(Ease::InQuart);
    KakuseiSun->SetActive(points >= HalfKakuseiGauge);
}

void BattleCharacterSlot::AddSkillProcess(float share) { SpecialSkillProcess->FillAmount += share; }

void BattleCharacterSlot::Count(Counter& counter, const Ref<Text>& label, int to, float seconds) {
    // With zero seconds the label is written even for an equal value, since a new fighter may have
    // another maximum and so another colour.
    if (to == counter.value && seconds > 0) return;
    const auto show = [this, &counter, label](float number) {
        counter.shown = number;
        label->SetText(std::to_string(std::lround(number)));
        // The warning colour starts below a quarter: of 200, 49 has it and 50 does not. The label
        // is checked because CP counts through the same function.
        if (label == Hp) Hp->Color = number * 4 < static_cast<float>(fullHp) ? HpDownColor : hpColor;
    };
    fullHp = Property->battle_property.m_hp;
    counter.value = to;
    counter.counting.Kill();
    if (seconds == 0) return show(static_cast<float>(to));
    // Starts from the number now shown. A count from 100 to 60 that is interrupted at 80 by a new
    // goal of 40 goes on from 80 without a jump.
    counter.counting = Tween::Number(this, counter.shown, static_cast<float>(to), seconds, show).Ease(Ease::InQuart);
}

// Those of a series of hits stand beside one another.
Routine BattleCharacterSlot::PopUp(int value, Color color, float delay) {
    static constexpr Vector2 besides[] = {{0, 0}, {-110, 50}, {70, 90}, {-60, -60}};
    if (delay > 0) co_await Seconds(delay);
    const Ref<Object> number = Copy(*ValueChangeValue, &GetObject());
    // The first number in the air has no offset, the second goes to (-110, 50), and a fifth starts
    // over. The offset is added while the copy still belongs to the slot; the change of parent
    // then keeps its place in the world.
    number->AnchoredPosition += besides[static_cast<size_t>(popUps++) % std::size(besides)];
    number->SetParent(NumberLayer, true);
    const Ref<Text> label = number->GetInChildren<Text>(true);
    label->SetText(std::to_string(value));
    label->Color = color;
    number->SetActive(true);
    co_await Seconds(PopUpSeconds);
    Destroy(number);
    --popUps;
}

// ---- statuses

void BattleCharacterSlot::CheckStatusAndPlaySe(StatusEffectKind kind) {
    using enum StatusEffectKind;
    const bool harms = IsBadStatus(kind) || kind == STATUS_EFFECT_KIND_ID_KIZETSU;
    if (harms && kind != STATUS_EFFECT_KIND_ID_SOKUSHI) AudioSystem::PlaySe("QAV_SE_166");
}

void BattleCharacterSlot::ShowStatusIcon(StatusEffectKind kind, bool visible) {
    if (visible) CheckStatusAndPlaySe(kind);
    visible ? statusContainer->Add(kind) : statusContainer->Remove(kind);
    // Level and icons take turns: the level returns when the last icon is gone. An enemy has no
    // level label.
    if (Lv) Lv->SetSwitchedOn(statusContainer->IsEmpty());
}

void BattleCharacterSlot::ShowKakuseiNote(const std::string& text) {
    if (DebugKakuseiAddValue) DebugKakuseiAddValue->SetText(text);
}

void BattleCharacterSlot::SetKakuseiNoteVisible(bool visible) {
    // Hides the parent, so the text can go on being updated meanwhile.
    if (DebugKakuseiAddValue) DebugKakuseiAddValue->GetObject().Parent()->SetActive(visible);
}
