/*
 * Fills the corner box of the board from the trainee's record. Init sets what depends on who the
 * character is (face, name, inclination colours) and then calls UpdateUi, which reads level,
 * health, experience and fighting figures afresh and may be called again at will. The bars glide
 * by tween, and the box remembers the level shown and the goal of each bar, so that an unchanged
 * value starts no new movement. ShowInclination and HideInclination fade the skill's sign and
 * switch the pawn's aura.
 */
#include "game/board/run/in_game_simple_character_ui.h"

#include <fmt/format.h>

#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/qav_game_master.h"
#include "game/characters/screens/character_pictures.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "ui/texts/phrase.h"

DESCRIBE(InGameSimpleCharacterUi) {
    using Box = InGameSimpleCharacterUi;
    c.Base<Component>();
    c.Field("Icon", &Box::Icon);
    c.Field("TypeBackground", &Box::TypeBackground);
    c.Field("TypeBuff", &Box::TypeBuff);
    c.Field("Name", &Box::Name);
    c.Field("Type", &Box::Type);
    c.Field("Lv", &Box::Lv);
    c.Field("Hp", &Box::Hp);
    c.Field("Atk", &Box::Atk);
    c.Field("Def", &Box::Def);
    c.Field("Exp", &Box::Exp);
    c.Field("HpBar", &Box::HpBar);
    c.Field("typeBackgrounds", &Box::typeBackgrounds);
    c.Field("typeBuffs", &Box::typeBuffs);
    c.Field("typeColor", &Box::typeColor);
    c.Field("BoostedColor", &Box::BoostedColor);
}

namespace {

using QavIkuseiEnums::InclinationType;

constexpr const char* TypeNames[] = {"", "sports", "intelli", "variety"};
constexpr float FillTime = 0.5f;
constexpr Color PlainColor{68 / 255.0f, 72 / 255.0f, 73 / 255.0f, 1};

// The inclination's number is the index into the sprite and colour lists set in the scene and into
// TypeNames. A list shorter than that makes `at` throw, while TypeNames is read without a check,
// so a new inclination needs an entry in each.
size_t TypeIndex() { return static_cast<size_t>(Trainee().CharacterInfo.InclinationType); }

}  // namespace

void InGameSimpleCharacterUi::Init() {
    const CharacterList& character = Trainee().CharacterInfo;
    const size_t type = TypeIndex();
    Icon->Sprite = CharacterPictures::GetDotFaceTextureById(character.SpriteId);
    TypeBackground->Sprite = typeBackgrounds.at(type);
    Name->SetText(Phrase(LanguageDataGroup::CharacterNameShort, character.Name));
    Name->Color = Lv->Color = typeColor.at(type);
    Type->SetText(character.InclinationType == InclinationType::None ? "" : Phrase(TypeNames[type]));
    UpdateUi();
    if (Trainee().InclinationSkill.isActiveInclination) ShowInclination();
}

void InGameSimpleCharacterUi::UpdateUi() {
    const CharacterIkuseiData& trainee = Trainee();
    const int maxHp = trainee.MaxHp();
    const CharacterBaseProperty& stats = trainee.Property.BaseProperty;
    Lv->SetText(fmt::format("LV:{}", stats.m_Lv));
    Hp->SetText(fmt::format("{}/{}", trainee.CurrentHp, maxHp));
    if (std::exchange(level, stats.m_Lv) != stats.m_Lv) {  // what a new level leaves fills the bar anew
        // A fill still running would overwrite the zero. The goal is zeroed too, so that MoveBar
        // compares with the emptied bar: at 0 experience it starts no tween, at half a level it
        // fills from 0 to 0.5.
        Tween::KillAll(Exp);
        Exp->FillAmount = expGoal = 0;
    }
    MoveBar(Exp, expGoal, static_cast<float>(stats.m_exp) / ExperiencePerLevel);
    MoveBar(HpBar, hpGoal, static_cast<float>(trainee.CurrentHp) / static_cast<float>(std::max(maxHp, 1)));

    const FightingFigures figures = BoardFigures(trainee);
    ShowFigure(*Atk, figures.Atk, figures.IsAtkTmpUp);
    ShowFigure(*Def, figures.Def, figures.IsDefTmpUp);
}

void InGameSimpleCharacterUi::MoveBar(const Ref<Image>& bar, float& goal, float value) {
    // The goal is compared, not the fill on screen, which lags behind during a tween. The header's
    // -1 lies below any real share, so the first health value sets its bar moving.
    if (std::exchange(goal, value) != value) Tween::FillAmount(bar, value, FillTime);
}

void InGameSimpleCharacterUi::ShowFigure(Text& label, int figure, bool isUp) const {
    label.SetText(std::to_string(figure));
    label.Color = isUp ? BoostedColor : PlainColor;
    label.GetObject().Find("Up")->SetActive(isUp);
}

void InGameSimpleCharacterUi::ShowInclination() {
    const bool isSporting = Trainee().CharacterInfo.InclinationType == InclinationType::Sports;
    if (isSporting) QAVGameMaster::Instance->Player->ShowAura(true);
    SetBuff(typeBuffs.at(TypeIndex()));
}

void InGameSimpleCharacterUi::HideInclination() {
    SetBuff(nullptr);
    QAVGameMaster::Instance->Player->ShowAura(false);
}

void InGameSimpleCharacterUi::SetBuff(const std::shared_ptr<Sprite>& sprite) {
    const auto group = TypeBuff->Get<CanvasGroup>();
    // On fading out the old sprite stays in place, since without it there would be nothing left to
    // see fade.
    if (sprite) TypeBuff->Sprite = sprite;
    if (!group) return;
    if (sprite) group->Alpha = 0;
    Tween::KillAll(group);
    Tween::Alpha(group, sprite ? 1 : 0, 1);
}
