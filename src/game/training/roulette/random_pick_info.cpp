/*
 * Shows one slot of a roulette: its text, its icon and the marks of its cards. Init puts the slot
 * at rest and keeps the mode, which later decides whether a lit slot also switches a mark on.
 * After that each look is an animation on UIPlayable, and the caller moves the slot from one to
 * the next.
 */
#include "game/training/roulette/random_pick_info.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "ui/motion/ui_playable.h"

DESCRIBE(RandomPickInfo) {
    c.Base<Component>();
    c.Field("Texts", &RandomPickInfo::Texts);
    c.Field("HightLight", &RandomPickInfo::HightLight);
    c.Field("Cards", &RandomPickInfo::Cards);
    c.Field("Icon", &RandomPickInfo::Icon);
    c.Field("BgImg", &RandomPickInfo::BgImg);
    c.Field("HightLightBgImg", &RandomPickInfo::HightLightBgImg);
    c.Field("BgSprites", &RandomPickInfo::BgSprites);
    c.Field("HightLightBgSprites", &RandomPickInfo::HightLightBgSprites);
    c.Field("UIPlayable", &RandomPickInfo::UIPlayable);
}

void RandomPickInfo::Init(QavIkuseiEnums::RandomPickerMode mode) {
    Mode = mode;
    HightLight->SetActive(false);
    SwitchMarksOff();
    Icon->GetObject().SetActive(true);
    // at() throws std::out_of_range when a list holds fewer than two pictures.
    BgImg->Sprite = BgSprites.at(1);
    HightLightBgImg->Sprite = HightLightBgSprites.at(1);
}

void RandomPickInfo::SetText(const std::string& text) {
    for (const Ref<Text>& label : Texts) label->SetText(text);
}

void RandomPickInfo::SetIcon(std::shared_ptr<Sprite> sprite) { Icon->Sprite = std::move(sprite); }

void RandomPickInfo::SwitchMarksOff() {
    for (const Ref<Image>& mark : Cards) mark->SetSwitchedOn(false);
}

void RandomPickInfo::ResetCardIcon() {
    UIPlayable->Play("fl_wait");
    SwitchMarksOff();
}

// Switches no mark off, so a slot that loses the light needs ResetCardIcon.
void RandomPickInfo::SetHightLightImg() {
    UIPlayable->Play("fl_wait_on");
    if (Mode == QavIkuseiEnums::RandomPickerMode::Card) Cards.at(1)->SetSwitchedOn(true);
}

void RandomPickInfo::PlayOnSelectAnimation() { UIPlayable->Play("fl_ok"); }
