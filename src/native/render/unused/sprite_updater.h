// A picture in a view that follows the state of the library's screen.
#pragma once

#include "ui/views/base_game_view.h"

class Image;
class Sprite;
class Texture;

class SpriteUpdater : public KinetorEx, public IGameUpdate {
public:
    Ref<::Image> Image;
    std::shared_ptr<Texture> Atlas;  // for derived classes, like the id
    int Id = 0;

    void UpdateGame(const Msg::UpdateFrame& frame) override;

protected:
    virtual std::shared_ptr<Sprite> getSprite(const Msg::UpdateFrame& frame) = 0;
};
