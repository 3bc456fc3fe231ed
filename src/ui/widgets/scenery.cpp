/*
 * Draws a backdrop layer so that it also covers canvases larger than BackdropSize. Such a layer is
 * either scaled as a whole or repeated in columns, each made of the picture and a stretched strip
 * beyond its two edges. Place and Clip of the list change for each part and are put back at the
 * end.
 */
#include "ui/widgets/scenery.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/canvas.h"
#include "engine/draw/draw_list.h"
#include "engine/objects/object.h"
#include "engine/objects/type.h"

DESCRIBE(Scenery) {
    c.Base<Image>();
    c.Field("Grows", &Scenery::Grows);
}

namespace {

// The last units of a picture that are drawn out, and how far that reaches.
constexpr float Seam = 4, Farthest = 4000;

Matrix DrawnOut(float edge, float from) {
    constexpr float times = Farthest / Seam;
    // Maps y to edge + (y - from) * times. With edge 720 and from 716, 716 lands on 720 and 720 on
    // 4720.
    return glm::scale(glm::translate(Matrix(1), {0, edge - from * times, 0}), {1, times, 1});
}

}  // namespace

void Scenery::Draw(DrawList& list, const Rect& rect) {
    const auto canvas = Canvas::Of(GetObject());
    if (!canvas) return Image::Draw(list, rect);
    const Vector2 share = canvas->GetObject().LocalRect().Size() / BackdropSize;
    const float most = std::max(share.x, share.y);
    if (most <= 1) return Image::Draw(list, rect);

    const Matrix place = list.Place;
    if (Grows) {
        // Scaling after place makes the layer grow about the canvas's origin, so its offset grows
        // too.
        list.Place = glm::scale(Matrix(1), Vector3(most)) * place;
        Image::Draw(list, rect);
        list.Place = place;
        return;
    }
    // A canvas 1.5 times as wide gives 0.25, rounded up to one more column on each side.
    const int beyond = static_cast<int>(std::ceil((share.x - 1) / 2));  // the middle one
    const float edge = BackdropSize.y / 2;
    const auto clip = list.Clip;
    for (int x = -beyond; x <= beyond; ++x) {
        const float middle = static_cast<float>(x) * BackdropSize.x;
        const float left = std::max(middle - BackdropSize.x / 2, clip->x);
        const float right = std::min(middle + BackdropSize.x / 2, clip->XMax());
        // Odd columns are mirrored, so that equal edges meet; x % 2 is -1 for those on the left,
        // which counts as true too.
        const Matrix column = glm::scale(glm::translate(Matrix(1), {middle, 0, 0}), {x % 2 ? -1 : 1, 1, 1});
        const auto draw = [&](float low, float high, const Matrix& part) {
            low = std::max(low, clip->y);
            high = std::min(high, clip->YMax());
            if (high <= low || right <= left) return;
            list.Place = column * part * place;
            list.Clip = Rect{left, low, right - left, high - low};
            Image::Draw(list, rect);
        };
        draw(-edge, edge, Matrix(1));
        draw(edge, Farthest, DrawnOut(edge, edge - Seam));
        draw(-Farthest, -edge, DrawnOut(-edge, Seam - edge));
    }
    list.Place = place;
    list.Clip = clip;
}
