#include "ui/widgets/scenery.h"

#include <algorithm>

#include "engine/draw/canvas.h"
#include "engine/draw/draw_list.h"
#include "engine/objects/object.h"
#include "engine/objects/type.h"

DESCRIBE(Scenery) {
    c.Base<Image>();
    c.Field("Grows", &Scenery::Grows);
}

void Scenery::Draw(DrawList& list, const Rect& rect) {
    const auto canvas = Canvas::Of(GetObject());
    if (!canvas) return Image::Draw(list, rect);
    const Vector2 share = canvas->GetObject().LocalRect().Size() / BackdropSize;
    const float most = std::max(share.x, share.y);
    if (most <= 1) return Image::Draw(list, rect);

    const Matrix place = list.Place;
    if (Grows) {
        list.Place = glm::scale(Matrix(1), Vector3(most)) * place;
        Image::Draw(list, rect);
        list.Place = place;
        return;
    }
    const glm::ivec2 beyond(glm::ceil((share - 1.0f) / 2.0f));  // the middle one
    const auto clip = list.Clip;
    for (int y = -beyond.y; y <= beyond.y; ++y) {
        for (int x = -beyond.x; x <= beyond.x; ++x) {
            const Vector2 middle = Vector2(x, y) * BackdropSize;
            const Vector2 low = glm::max(middle - BackdropSize / 2.0f, {clip->x, clip->y});
            const Vector2 high = glm::min(middle + BackdropSize / 2.0f, {clip->XMax(), clip->YMax()});
            if (high.x <= low.x || high.y <= low.y) continue;
            const Vector3 mirror(x % 2 ? -1 : 1, y % 2 ? -1 : 1, 1);
            list.Place = glm::scale(glm::translate(Matrix(1), Vector3(middle, 0)), mirror) * place;
            list.Clip = Rect{low.x, low.y, high.x - low.x, high.y - low.y};
            Image::Draw(list, rect);
        }
    }
    list.Place = place;
    list.Clip = clip;
}
