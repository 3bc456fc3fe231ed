#include "engine/draw/sprite_renderer.h"

#include "engine/draw/draw_list.h"
#include "engine/objects/type.h"

DESCRIBE(SpriteRenderer) {
    c.Base<Renderer>();
    c.Field("Sprite", &SpriteRenderer::Sprite);
    c.Field("Color", &SpriteRenderer::Color);
}

Bounds SpriteRenderer::LocalBounds() const {
    if (!Sprite) return {};
    const Vector2 size = Sprite->Rect.Size() / Sprite->PixelsPerUnit, low = -Sprite->Pivot * size;
    return {Vector3(low, 0), Vector3(low + size, 0)};
}

void SpriteRenderer::Draw(DrawList& list, const Material& material, size_t) {
    if (!Sprite) return;
    const Bounds bounds = LocalBounds();
    list.Use(material, Sprite->Texture.get());
    list.AddQuad({bounds.min.x, bounds.min.y, bounds.Size().x, bounds.Size().y}, Sprite->Uv(), Color);
}

std::shared_ptr<Material> SpriteRenderer::DefaultMaterial() const {
    static const auto material = std::make_shared<Material>(Shader::Find("Sprite"));
    return material;
}
