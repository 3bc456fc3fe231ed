/*
 * Draws offered items on the places of the display: the picture, its tint, the ground behind a
 * frame and the cursor. A place is emptied by HidePicture, which sets the alpha to 0, and filled
 * by InitImage, which swaps the sprite and fades the alpha back to 1. The catcher applies hiding
 * and cursor removal to all the places beneath it.
 */
#include "game/gacha/vending/slanted_ui.h"

#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "ui/motion/ui_playable.h"

DESCRIBE(SlantedUiItem) {
    c.Base<Component>();
    c.Field("UIPlayable", &SlantedUiItem::UIPlayable);
    c.Field("Cursor", &SlantedUiItem::Cursor);
    c.Field("CharaCanvasGroup", &SlantedUiItem::CharaCanvasGroup);
}
DESCRIBE(SlantedCharacterUiItem) {
    c.Base<SlantedUiItem>();
    c.Field("CharacterImg", &SlantedCharacterUiItem::CharacterImg);
    c.Field("BackgroundImg", &SlantedCharacterUiItem::BackgroundImg);
    c.Field("WakuBgSprites", &SlantedCharacterUiItem::WakuBgSprites);
    c.Field("WrBgSprites", &SlantedCharacterUiItem::WrBgSprites);
}
DESCRIBE(SlantedUiCatcher) {
    c.Base<Component>();
    c.Field("TopThreeUiItems", &SlantedUiCatcher::TopThreeUiItems);
    c.Field("WakuCardUiItems", &SlantedUiCatcher::WakuCardUiItems);
}

namespace {

constexpr float FadeSeconds = 0.25f;

CharacterPictures::Picture PictureOf(const UiData& data) {
    if (IsFrame(data.Rarity)) {
        // Frames count from 1 and their thumbnails from 0, so WakuId 1 asks for "0".
        return CharacterPictures::FrameThumbnail(data.uId, std::to_string(data.WakuId - 1));
    }
    // The cast carries the number over unchanged, so the card values of RewardType must match
    // those of CardRarity.
    return CharacterPictures::GetCharacterByRareAndId(static_cast<QavIkuseiEnums::CardRarity>(data.Rarity), data.uId);
}

}  // namespace

void SlantedUiItem::InitAni(bool isUnlock) { UIPlayable->Play(isUnlock ? "fl_disable" : "fl_wait"); }

void SlantedUiItem::HidePicture() {
    // A fade still running from InitImage would go on raising the alpha after it was set to 0.
    Tween::KillAll(CharaCanvasGroup);
    CharaCanvasGroup->Alpha = 0;
}

void SlantedCharacterUiItem::InitImage(const UiData& data) {
    // Relies on the order of the enum: anything above the rare frame is turned away before the
    // place is touched, so a hidden picture stays hidden.
    if (data.Rarity > RewardType::REWARD_WAKU_CARD_RARITY) return Log::Warning("Rarity is out range");
    // If no picture is found the old sprite remains, but the tint and the fade still follow.
    if (auto picture = PictureOf(data)) CharacterImg->Sprite = std::move(picture);
    Tint(data.isUnlock);
    Tween::Alpha(CharaCanvasGroup, 1, FadeSeconds);
}

void SlantedCharacterUiItem::SetFrameBackground(const UiData& data) {
    const auto& grounds = data.Rarity == RewardType::REWARD_WAKU_CARD_RARITY ? WrBgSprites : WakuBgSprites;
    const auto inclination = CharacterDataManager::Instance->GetCharacterBySpriteId(data.uId).InclinationType;
    // Inclinations count from 1. A value of 0 would wrap around to a huge index, which at()
    // answers with an exception instead of reading outside the list.
    BackgroundImg->Sprite = grounds.at(static_cast<size_t>(inclination) - 1);
}

// Black leaves only the outline of an item that the player does not own yet.
void SlantedCharacterUiItem::Tint(bool isUnlock) { CharacterImg->Color = isUnlock ? Color::White() : Color::Black(); }

void SlantedUiCatcher::HidePictures() {
    for (const auto& item : GetObject().GetAll<SlantedUiItem>(true)) item->HidePicture();
}

void SlantedUiCatcher::InitCharacter() {
    for (const auto& item : GetObject().GetAll<SlantedUiItem>(true)) item->Cursor->SetActive(false);
}
