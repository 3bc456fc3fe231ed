#include "engine/draw/sprite.h"

#include "engine/objects/type.h"

DESCRIBE(Sprite) {
    c.Base<Asset>();
    c.Field("Texture", &Sprite::Texture);
    c.Field("Rect", &Sprite::Rect);
    c.Field("Pivot", &Sprite::Pivot);
    c.Field("Border", &Sprite::Border);
    c.Field("PixelsPerUnit", &Sprite::PixelsPerUnit);
    c.Field("SolidParts", &Sprite::SolidParts);
    c.Field("OtherParts", &Sprite::OtherParts);
}

std::shared_ptr<Sprite> Sprite::Of(std::shared_ptr<::Texture> texture, Vector2 pivot) {
    auto made = std::make_shared<Sprite>();
    made->Name = texture->Name;
    made->Rect = {0, 0, float(texture->Width()), float(texture->Height())};
    made->Texture = std::move(texture);
    made->Pivot = pivot;
    return made;
}

Rect Sprite::Uv() const {
    if (!Texture || Texture->Width() == 0) return {0, 0, 1, 1};
    const Vector2 size = Texture->Size();
    return {Rect.x / size.x, Rect.y / size.y, Rect.width / size.x, Rect.height / size.y};
}
