/*
 * Sets up the speed marks of a battle for touch or for a gamepad and lights the one that matches
 * the current speed. OnWake asks once for the input mode, picks SpData or ConsoleData, and uses it
 * for sprites, sizes, spacing and position. Show can then be called with each new speed and
 * changes only which highlighted mark is active.
 */
#include "game/battle/screen/battle_modal_speed_img_manager.h"

#include "core/game_setting.h"
#include "engine/draw/image.h"
#include "engine/objects/type.h"
#include "engine/ui/layout.h"

using PlatformData = BattleModalSpeedImgManager::PlatformData;

DESCRIBE(PlatformData) {
    c.Field("Location", &PlatformData::Location);
    c.Field("NormalSpeedSprite", &PlatformData::NormalSpeedSprite);
    c.Field("HighlightSpeedSprite", &PlatformData::HighlightSpeedSprite);
    c.Field("NormalImgSize", &PlatformData::NormalImgSize);
    c.Field("HeightlightImgSize", &PlatformData::HeightlightImgSize);
    c.Field("ImgSpace", &PlatformData::ImgSpace);
}

DESCRIBE(BattleModalSpeedImgManager) {
    using Manager = BattleModalSpeedImgManager;
    c.Base<Component>();
    c.Field("ConsoleData", &Manager::ConsoleData);
    c.Field("SpData", &Manager::SpData);
    c.Field("NormalSpeedImg", &Manager::NormalSpeedImg);
    c.Field("HighlightSpeedImg", &Manager::HighlightSpeedImg);
    c.Field("Marks", &Manager::Marks);
    c.Field("ConsoleSpeedImg", &Manager::ConsoleSpeedImg);
    c.Field("SpeedBtn", &Manager::SpeedBtn);
    c.Field("LBtn", &Manager::LBtn);
    c.Field("RBtn", &Manager::RBtn);
}

namespace {

// The marks set the pace: `at` throws when there are fewer sprites than marks, while surplus
// sprites are ignored. Both lists of PlatformData must therefore be as long as the lists of marks
// they dress.
void Dress(const std::vector<Ref<Image>>& marks, const std::vector<std::shared_ptr<Sprite>>& sprites, Vector2 size) {
    for (size_t i = 0; i < marks.size(); ++i) {
        marks[i]->Sprite = sprites.at(i);
        marks[i]->GetObject().SizeDelta = size;
    }
}

}  // namespace

void BattleModalSpeedImgManager::OnWake() {
    const bool touch = GameSetting::IsTouchMode();
    SpeedBtn->SetActive(touch);
    // These three are the counterpart of SpeedBtn, so one group or the other is active.
    for (const auto& sign : {ConsoleSpeedImg, LBtn, RBtn}) sign->SetActive(!touch);

    const PlatformData& data = touch ? SpData : ConsoleData;
    Dress(NormalSpeedImg, data.NormalSpeedSprite, data.NormalImgSize);
    Dress(HighlightSpeedImg, data.HighlightSpeedSprite, data.HeightlightImgSize);
    Marks->Spacing = static_cast<float>(data.ImgSpace);
    GetObject().AnchoredPosition = data.Location;
}

void BattleModalSpeedImgManager::Show(int index) {
    // The index counts from 0 and leaves the normal marks alone. With three marks, index 1 lights
    // the second; an index outside the list, such as -1, puts out every highlight.
    for (int i = 0; const auto& mark : HighlightSpeedImg) mark->GetObject().SetActive(i++ == index);
}
