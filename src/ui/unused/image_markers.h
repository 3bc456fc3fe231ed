// Give the image of their object another picture in English and in Chinese. Where there is none, its own one shows.
#pragma once

#include "engine/objects/event.h"
#include "engine/objects/object.h"

class Image;
class Sprite;

// Finds them by name: "logo" has "logoEn" and "logoZhTw" beside it.
class UiAtlasMarker : public Component {
public:
    std::vector<std::shared_ptr<Sprite>> Atlas;
    Ref<::Image> Image;  // else that of the same object

    void Resolve();  // for the image's own picture
    void SetSprite(const std::string& name);
    std::shared_ptr<Sprite> GetSprite(const std::string& name) const;
    bool Equals(const std::string& name) const { return name == spriteName; }  // whether it was set last

    void OnEnable() override;

private:
    std::string spriteName;
};

class UiImageMarker : public Component {
public:
    std::shared_ptr<Sprite> En, ZhTw;

    void Resolve();

    void OnEnable() override;
    void OnDisable() override;

private:
    ListenerId onFocus = 0;
};
