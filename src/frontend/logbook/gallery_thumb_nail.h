// A picture pasted into the logbook: the place of an event, with its people in front of it.
#pragma once

#include "content/cache/resource_cache.h"
#include "engine/objects/component.h"
#include "game/training/events/event_thumbnail.h"

class Image;
class PoolBehaviour;
class Sprite;
struct CharacterEventGalleryData;

class EventGalleryViewImg : public Component {
public:
    Ref<Object> RightLimit, LeftLimit;  // the outermost places
    Ref<Image> Img;

    void SetImage(const EventThumbnail::Character& character, int ratio);  // percent of the way to a limit
};

class GalleryThumbNail : public Component {
public:
    Ref<PoolBehaviour> GalleryImgPool;
    Ref<Image> Background;
    Ref<Object> NothingHere;              // before the first event and after the last
    std::shared_ptr<Sprite> UnknownView;  // for an event that has not been seen

    void SetGallery(const CharacterEventGalleryData& data, const std::string& focusSpriteId);

private:
    void SetThumbnailBackground(const EventThumbnail& thumbnailData);
    void SetCharacterThumbnail(const EventThumbnail& thumbnailData, const std::string& focusSpriteId);

    int shown = 0;  // counts the events, so that a place which arrives late is known as such
    std::map<int, ResourceCache::Reference> places;  // stay loaded while the page is open
};
