/*
 * Draws a sprite as quads and tests the pointer against the same layout. Except for tiles, Fit
 * places the picture, CutsOf divides each axis into parts, and Draw fills the cells between the
 * cuts. Covers goes the other way, from a point through the cuts to a pixel, so a change to CutsOf
 * changes both. Unit, Fit and CutsOf use Shown() unchecked: callers must make sure that there is a
 * sprite.
 */
#include "engine/draw/image.h"

#include <algorithm>

#include "engine/draw/draw_list.h"
#include "engine/draw/text.h"
#include "engine/objects/object.h"
#include "engine/objects/type.h"

DESCRIBE(Image) {
    c.Base<Graphic>();
    c.Field("Sprite", &Image::Sprite);
    c.Field("OverrideSprite", &Image::OverrideSprite);
    c.Field("Type", &Image::Type);
    c.Field("PreserveAspect", &Image::PreserveAspect);
    c.Field("PixelsPerUnitMultiplier", &Image::PixelsPerUnitMultiplier);
    c.Field("FillAmount", &Image::FillAmount);
    c.Field("Fill", &Image::Fill);
    c.Field("FillReversed", &Image::FillReversed);
    c.Field("AlphaThreshold", &Image::AlphaThreshold);
    c.Operation("SetNativeSize", &Image::SetNativeSize);
}

void Image::SetNativeSize() {
    if (!Shown()) return;
    Object& object = GetObject();
    // Only the difference is added: if the rectangle is 120 wide and the sprite 100, SizeDelta.x
    // falls by 20.
    object.SizeDelta += Shown()->CanvasSize() - object.LocalRect().Size();
}

// In canvas units: 200 pixels per unit with a multiplier of 1 give 0.5. The lower limit keeps a
// multiplier of 0 from dividing by zero.
float Image::Unit() const { return 100 / Shown()->PixelsPerUnit / std::max(PixelsPerUnitMultiplier, 0.01f); }

Rect Image::Fit(const Rect& rect) const {
    if (!PreserveAspect || Type == Types::Sliced || Type == Types::Tiled) return rect;
    const Vector2 picture = Shown()->Rect.Size();
    // The smaller ratio lets the whole picture fit. One of 100 x 50 in 300 x 100 is scaled by
    // min(3, 2) to 200 x 100, with 50 left free on either side.
    const Vector2 size = picture * std::min(rect.width / picture.x, rect.height / picture.y);
    return {rect.x + (rect.width - size.x) / 2, rect.y + (rect.height - size.y) / 2, size.x, size.y};
}

Image::Cuts Image::CutsOf(int axis, const Rect& rect) const {
    const float from = axis ? rect.y : rect.x, length = axis ? rect.height : rect.width;
    const float pixels = Shown()->Rect.Size()[axis];
    Cuts cuts{2, {from, from + length}, {0, pixels}};
    // True only for the axis along which the image fills; the other keeps its full length.
    if (Type == Types::Filled && (Fill == Fills::Vertical) == (axis == 1)) {
        const float amount = Clamp01(FillAmount);
        // Reversed, the beginning moves instead of the end. With an amount of 0.25 and a length of
        // 200 the end goes to 50, or the beginning to 150. The pixels are cut by the same share,
        // so the picture is cropped and not squeezed.
        const int moved = FillReversed ? 0 : 1;
        const float end = FillReversed ? 1 - amount : amount;
        cuts.at[moved] = from + length * end;
        cuts.pixel[moved] = pixels * end;
    } else if (Type == Types::Sliced) {
        // Border holds the low edges of both axes first, then the high ones.
        const float low = Shown()->Border[axis], high = Shown()->Border[axis + 2];
        // Borders that don't fit shrink.
        const float unit = std::min(Unit(), length / std::max(low + high, 0.001f));
        cuts = {
            4, {from, from + low * unit, from + length - high * unit, from + length}, {0, low, pixels - high, pixels}};
    }
    return cuts;
}

void Image::DrawTiles(DrawList& list, const Rect& rect) const {
    const ::Sprite& sprite = *Shown();
    const Vector2 tile = sprite.Rect.Size() * Unit();
    // Counts may be fractions: 250 across with tiles of 100 is 2.5. Taking tiles as at least 1 in
    // size bounds the number of quads.
    const Vector2 count = rect.Size() / glm::max(tile, 1.0f);
    if (sprite.Texture->Wrap == Texture::Wraps::Repeat) {  // which only whole textures can
        // Coordinates beyond 1 make the sampler repeat the texture, so one quad is enough.
        return list.AddQuad(rect, {0, 0, count.x, count.y}, Color);
    }
    const Rect uv = sprite.Uv();
    for (float y = 0; y < count.y; ++y) {
        for (float x = 0; x < count.x; ++x) {
            // The last tile of a row or column may be partial. Its quad and its texture
            // coordinates shrink by the same share, so it is cut off at its natural scale.
            const Vector2 share(std::min(count.x - x, 1.0f), std::min(count.y - y, 1.0f));
            list.AddQuad({rect.x + x * tile.x, rect.y + y * tile.y, share.x * tile.x, share.y * tile.y},
                         {uv.x, uv.y, uv.width * share.x, uv.height * share.y}, Color);
        }
    }
}

void Image::Draw(DrawList& list, const Rect& rect) {
    const ::Sprite* sprite = Shown().get();
    const bool isDense = !Material && Color.a * list.Tint.a >= 1;  // as solid as its picture
    if (!sprite || !sprite->Texture) {
        list.Use(DrawnMaterial(), nullptr, isDense);
        list.AddQuad(rect, {0, 0, 1, 1}, Color);
        return;
    }
    // Not marked as dense, since the sprite may have see-through pixels; the solid parts get their
    // own Use below.
    list.Use(DrawnMaterial(), sprite->Texture.get());
    if (Type == Types::Tiled) return DrawTiles(list, rect);
    const Rect uv = sprite->Uv(), place = Fit(rect);
    const Cuts x = CutsOf(0, place), y = CutsOf(1, place);
    const Vector2 pixel = uv.Size() / sprite->Rect.Size(), corner(uv.x, uv.y);
    // Draws the cells between the cuts: whole when there are no parts, otherwise only where a
    // part, in pixels of the sprite, overlaps the cell.
    const auto add = [&](const std::vector<::Rect>& parts) {
        for (int row = 0; row + 1 < y.count; ++row) {
            for (int column = 0; column + 1 < x.count; ++column) {
                const Vector2 low(x.at[column], y.at[row]), high(x.at[column + 1], y.at[row + 1]);
                // Cells without area occur for an empty bar, a missing border or a middle that
                // shrunken borders have used up.
                if (high.x <= low.x || high.y <= low.y) continue;
                const Vector2 from(x.pixel[column], y.pixel[row]), to(x.pixel[column + 1], y.pixel[row + 1]);
                if (parts.empty()) list.AddQuad(low, high, corner + from * pixel, corner + to * pixel, Color);
                const Vector2 unit = (high - low) / (to - from);
                // For a cell from pixel 10 to 30 that lies at 100 to 160, pixel 20 goes to 130.
                // Pixel 30 gives the stored 160 itself instead of a product that rounding could
                // shift.
                const auto at = [&](Vector2 p) {  // neighbours must meet exactly
                    return Vector2(p.x < to.x ? low.x + (p.x - from.x) * unit.x : high.x,
                                   p.y < to.y ? low.y + (p.y - from.y) * unit.y : high.y);
                };
                for (const ::Rect& part : parts) {
                    // A part that crosses a cut is clipped to each cell, because every cell has
                    // its own scale.
                    const Vector2 first = glm::max(from, {part.x, part.y});
                    const Vector2 last = glm::min(to, {part.XMax(), part.YMax()});
                    if (last.x <= first.x || last.y <= first.y) continue;
                    list.AddQuad(at(first), at(last), corner + first * pixel, corner + last * pixel, Color);
                }
            }
        }
    };
    if (!list.IsUpright() || (sprite->SolidParts.empty() && sprite->OtherParts.empty())) return add({});
    // These still go under the Use without the dense mark; only the solid ones may carry it.
    if (!sprite->OtherParts.empty()) add(sprite->OtherParts);
    if (sprite->SolidParts.empty()) return;
    list.Use(DrawnMaterial(), sprite->Texture.get(), isDense);
    add(sprite->SolidParts);
}

bool Image::Covers(Vector2 point, const Rect& rect) const {
    const ::Sprite* sprite = Shown().get();
    if (AlphaThreshold <= 0 || !sprite || !sprite->Texture) return true;
    const Rect place = Fit(rect);
    Vector2 pixel;
    for (int axis = 0; axis < 2; ++axis) {
        // Tiles start at the corner of the full rectangle. With a unit of 0.5 and a sprite 64
        // pixels wide, a point 40 from the left is at pixel 80, which wraps to 16.
        if (Type == Types::Tiled) {
            const float from = axis ? rect.y : rect.x;
            pixel[axis] = std::fmod((point[axis] - from) / Unit(), sprite->Rect.Size()[axis]);
            continue;
        }
        const Cuts cuts = CutsOf(axis, place);
        // The search stops at the last part, so a point beyond the end stays there and fails the
        // test of its share.
        int part = 0;
        while (part + 2 < cuts.count && point[axis] >= cuts.at[part + 1]) ++part;
        const float share = (point[axis] - cuts.at[part]) / (cuts.at[part + 1] - cuts.at[part]);
        // Written as a negation so that a part of no length, where 0 / 0 is not a number, also
        // counts as a miss. Points outside the fitted picture or the filled share miss as well.
        if (!(share >= 0 && share < 1)) return false;
        pixel[axis] = Lerp(cuts.pixel[part], cuts.pixel[part + 1], share);
    }
    // Cuts count from the sprite's own corner, so its place in the texture is added.
    return sprite->Texture->AlphaAt(int(sprite->Rect.x + pixel.x), int(sprite->Rect.y + pixel.y)) >= AlphaThreshold;
}

void PreparePictures(const Object& screen) {
    for (const auto& image : screen.GetAll<Image>(true, true)) {
        if (const auto& sprite = image->Shown(); sprite && sprite->Texture) sprite->Texture->Prepare();
    }
    for (const auto& text : screen.GetAll<Text>(true, true)) {
        // Only the first atlas of a text's own font is prepared, not further ones or those of
        // fallbacks.
        if (text->Font && !text->Font->Atlases.empty()) text->Font->Atlases.front()->Prepare();
    }
}
