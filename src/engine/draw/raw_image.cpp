/*
 * Draws a texture, or that of a render target, as one quad with the chosen Uv and colour.
 */
#include "engine/draw/raw_image.h"

#include "engine/draw/draw_list.h"
#include "engine/objects/object.h"
#include "engine/objects/type.h"

DESCRIBE(RawImage) {
    c.Base<Graphic>();
    c.Field("Texture", &RawImage::Texture);
    c.Field("Target", &RawImage::Target);
    c.Field("Uv", &RawImage::Uv);
    c.Operation("SetNativeSize", &RawImage::SetNativeSize);
}

void RawImage::SetNativeSize() {
    // Adds only the difference: with a rect 100 wide and a texture 256 wide, SizeDelta grows by
    // 156.
    if (Shown()) GetObject().SizeDelta += Shown()->Size() - GetObject().LocalRect().Size();
}

void RawImage::Draw(DrawList& list, const Rect& rect) {
    list.Use(DrawnMaterial(), Shown());
    list.AddQuad(rect, Uv, Color);
}
