// Shows a die on a canvas, turned as its model is. It is drawn like everything else in the game, in flat inks with an
// outline, and needs no camera of its own: canvas groups fade it, and a screen may have several.
#pragma once

#include "engine/draw/graphic.h"
#include "engine/draw/sprite.h"
#include "engine/objects/object.h"

class DiceImage : public Graphic {
public:
    Ref<Object> Model;  // only its rotation counts; its faces are a rectangle's width apart
    // Seen from outside: right, left, top, bottom, far, near. They are clear round their rim, where the ink shows.
    std::vector<std::shared_ptr<Sprite>> Faces;
    ::Color Ink, Shade;  // Shade: of a face that is turned away from the light
    float Outline = 6;

    void Draw(DrawList& list, const Rect& rect) override;
};
