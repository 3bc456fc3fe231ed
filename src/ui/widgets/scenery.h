// A layer of a backdrop. Backdrops are drawn for usual windows, about the middle of the canvas. In a wider one they go
// on in their mirror image, and no layer sticks out over the others; in a higher one their edges are drawn out, so that
// the sky stays above and the water below.
#pragma once

#include "engine/draw/image.h"

class Scenery : public Image {
public:
    static constexpr Vector2 BackdropSize{2400, 1440};

    bool Grows = false;  // until it covers the window, in place of going on: for rays and maps

    void Draw(DrawList& list, const Rect& rect) override;
};
