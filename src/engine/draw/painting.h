// The picture of the screen. All lists of a frame come here, and when they are complete it is decided how much of them
// is drawn.
//
// The picture is divided into small fields. Each has a fingerprint of all that shows in it, in the order in which it
// covers each other. Where that is the same as in the last picture, the pixels are the same. So
//
// - nothing is drawn when no field differs,
// - only the rectangle around the fields that differ when that is small,
// - else the whole picture. But what stands still at its beginning, as the land of the board does, is kept with its
//   depth and copied back.
//
// A graphics card draws a picture that differs whole: it may have handed over what it drew last. So does whoever wants
// several samples a pixel.
#pragma once

#include "engine/draw/draw_list.h"

class Painting {
public:
    enum class Ways {
        Parts,  // as above
        Whole,  // every picture, to compare how long it takes
        Both,   // both ways; an error is logged where they differ
    };
    static inline Ways Way = Ways::Parts;

    // In each frame that has a picture, while the screen's framebuffer is bound.
    static void Begin(Vector2 size, bool inParts);
    static Rect End();  // the part that differs from the last picture; nothing when none does

    // What goes into a texture meanwhile is drawn at once, and before it all that waits.
    static void Clear(const Rect& pixels, const std::optional<Color>& background);  // always with depth and stencil
    static void Add(DrawList& list, const DrawList::Target& target);                // and empties it
    static void DrawWaiting();  // before the picture is read while it is put together

    static void Forget();  // the last picture is lost
};
