// Base of everything that is seen on a canvas.
#pragma once

#include "engine/draw/material.h"
#include "engine/objects/component.h"

class DrawList;

class Graphic : public Component {
public:
    ::Color Color;
    ::Color Tint;                          // multiplies the colour: how a control shows its state. Not authored
    std::shared_ptr<::Material> Material;  // none: the usual one of its kind
    bool RaycastTarget = true;             // whether the pointer finds it

    // A private copy, made at the first call. The original is left alone.
    ::Material& OwnMaterial();

    // Whether a point of the screen, in pixels, lies on it. Groups and masks are not asked; Canvas::Under does.
    bool Contains(Vector2 screenPoint) const;
    // The same for a point in the object's own space.
    bool Contains(Vector2 point, const Rect& rect) const { return rect.Contains(point) && Covers(point, rect); }

    // Draws in the object's own space, whose origin is the pivot; `rect` is the object's rectangle there.
    virtual void Draw(DrawList& list, const Rect& rect) = 0;
    virtual std::shared_ptr<::Material> DefaultMaterial() const;

protected:
    const ::Material& DrawnMaterial() const { return Material ? *Material : *DefaultMaterial(); }
    virtual bool Covers(Vector2 point, const Rect& rect) const { return true; }  // for a point inside the rectangle
};
