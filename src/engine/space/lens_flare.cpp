/*
 * Draws a sprite that faces the camera and adds its light to the picture, with Brightness scaling
 * its alpha.
 */
#include "engine/space/lens_flare.h"

#include "engine/objects/type.h"

DESCRIBE(LensFlare) {
    c.Base<SpriteRenderer>();
    c.Field("Brightness", &LensFlare::Brightness);
}

LensFlare::LensFlare() {
    FacesCamera = true;
    SortingOrder = 10000;
}

void LensFlare::Draw(DrawList& list, const Material& material, size_t) {
    DrawSprite(list, material, Color.WithAlpha(Color.a * Brightness));
}

std::shared_ptr<Material> LensFlare::DefaultMaterial() const {
    static const auto material = [] {
        const auto made = std::make_shared<Material>(Shader::Find("Sprite"));
        // Without a depth test, nothing standing nearer cuts the flare off.
        made->State = {.Blend = Blending::Of(Blending::Usual::Add), .DepthTest = Comparison::Always};
        return made;
    }();
    return material;
}
