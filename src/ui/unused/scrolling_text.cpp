/*
 * Slides an object along one axis by a growing share of its own width or height, written straight
 * into its anchored position, and starts again from nought past 1 + ResetMargin.
 */
#include "ui/unused/scrolling_text.h"

#include <cmath>

#include "engine/objects/type.h"

DESCRIBE(ScrollingText) {
    c.Base<Component>();
    c.Field("Direction", &ScrollingText::Direction);
    c.Field("Speed", &ScrollingText::Speed);
    c.Field("ResetMargin", &ScrollingText::ResetMargin);
}

void ScrollingText::OnEnable() {
    const float width = GetObject().LocalRect().width;
    if (width > 0) Progress = std::abs(GetObject().AnchoredPosition.x) / width;
}

void ScrollingText::OnFrame() {
    // Counted in frames, not in time: at 0.01 and without a margin a round takes about a hundred
    // frames.
    Progress += Speed;
    if (Progress > 1 + ResetMargin) Progress = 0;
    const Vector2 way = GetObject().LocalRect().Size() * Progress;
    Vector2& place = GetObject().AnchoredPosition;
    switch (Direction) {
        case ScrollDirection::Right: place.x = way.x; break;
        case ScrollDirection::Left: place.x = -way.x; break;
        case ScrollDirection::Up: place.y = way.y; break;
        case ScrollDirection::Down: place.y = -way.y; break;
    }
}
