#include "frontend/logbook/gallery_thumb_nail.h"

#include "content/cache/pool_behaviour.h"
#include "engine/draw/image.h"
#include "frontend/logbook/thumbnail_cast.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/events/event_gallery_manager.h"

DESCRIBE(EventGalleryViewImg) {
    c.Base<Component>();
    c.Field("RightLimit", &EventGalleryViewImg::RightLimit);
    c.Field("LeftLimit", &EventGalleryViewImg::LeftLimit);
    c.Field("Img", &EventGalleryViewImg::Img);
}

DESCRIBE(GalleryThumbNail) {
    c.Base<Component>();
    c.Field("GalleryImgPool", &GalleryThumbNail::GalleryImgPool);
    c.Field("Background", &GalleryThumbNail::Background);
    c.Field("NothingHere", &GalleryThumbNail::NothingHere);
    c.Field("UnknownView", &GalleryThumbNail::UnknownView);
}

namespace {

// Null when there is no preview; SetGallery then leaves a plain white panel instead of failing.
const EventThumbnail* FindThumbnail(const std::string& eventId) {
    try {
        return &EventThumbnail::GetEventThumbnailData(eventId);
    } catch (const std::out_of_range& error) {
        Log::Warning("The logbook has no preview: {}", error.what());
        return nullptr;
    }
}

// Portraits lie by town. Of somebody who is not in the character table, the number tells it.
QavIkuseiEnums::ProductTag TownOf(int spriteId) {
    using enum QavIkuseiEnums::ProductTag;
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        if (character->SpriteId == std::to_string(spriteId)) return character->Tag;
    }
    // So 25 falls to J7, 26 to 119 to J5, 120 to 159 to J6, and 160 upwards to QXT.
    if (spriteId < 26) return J7;
    if (spriteId < 120) return J5;
    return spriteId < 160 ? J6 : QXT;
}

}  // namespace

void EventGalleryViewImg::SetImage(const EventThumbnail::Character& character, int ratio) {
    // The sign picks the limit and the size how far to go: with RightLimit at x = 400, a ratio of
    // 50 gives 200. Zero leaves x as it is.
    if (ratio != 0) {
        const float limit = (ratio > 0 ? RightLimit : LeftLimit)->AnchoredPosition.x;
        GetObject().AnchoredPosition.x = limit * std::abs(static_cast<float>(ratio)) / 100;
    }
    CharacterPictures::GetBustupSpriteById(*Img, TownOf(character.Id), ThreeDigits(character.Id),
                                           ThreeDigits(character.FaceId), CharacterPictures::resizeType::UseNativeSize);
}

void GalleryThumbNail::SetGallery(const CharacterEventGalleryData& data, const std::string& focusSpriteId) {
    // Counted before the early returns, so that a blank or unseen event also outdates a background
    // still on its way.
    ++shown;
    GalleryImgPool->DestroyAll();
    NothingHere->SetActive(data.IsEmpty);
    Background->Color = data.IsEmpty ? Color::Black() : Color::White();
    Background->Sprite = data.IsEmpty || data.CanView ? nullptr : UnknownView;
    if (data.IsEmpty || !data.CanView) return;
    const EventThumbnail* thumbnail = FindThumbnail(data.scriptNumber);
    if (!thumbnail) return;
    SetThumbnailBackground(*thumbnail);
    SetCharacterThumbnail(*thumbnail, focusSpriteId);
}

void GalleryThumbNail::SetThumbnailBackground(const EventThumbnail& thumbnailData) {
    const int place = thumbnailData.BgId;
    const std::string bundle = fmt::format("all/minigame/rsc/bg/bg{0:03}/bg{0:03}", place);
    ResourceCache::Load<Sprite>(bundle).Then(this, [this, place, askedFor = shown](const auto& loaded) {
        // askedFor is the count at the time of the request; if another event has been set since,
        // the two differ.
        if (IsDestroyed() || askedFor != shown) return;
        places[place] = loaded.Resource;
        Background->Sprite = loaded.Value;
    });
}

void GalleryThumbNail::SetCharacterThumbnail(const EventThumbnail& thumbnailData, const std::string& focusSpriteId) {
    // Only the first scene's people are shown. The first value of each pair is the percentage that
    // SetImage takes.
    for (const auto& [x, character] : GetThumbnailPosData(FirstScene(thumbnailData.Characters), focusSpriteId)) {
        GalleryImgPool->LoadOrCreate().Get<EventGalleryViewImg>()->SetImage(character, x);
    }
}
