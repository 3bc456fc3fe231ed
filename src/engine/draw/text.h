// A label on a canvas.
#pragma once

#include "engine/draw/graphic.h"
#include "engine/draw/text_layout.h"

class Text : public Graphic, public TextFormat {
public:
    Text() { RaycastTarget = false; }

    void SetText(std::string text) { Content = std::move(text); }

    // What the text takes up, wrapped at the given width (0 is endless). May be asked before layout.
    Vector2 PreferredSize(float width = 0) const;
    // Where the caret stands before the given byte of the content, in the object's own space.
    Rect Caret(size_t byte) const;

    void Draw(DrawList& list, const Rect& rect) override;
    std::shared_ptr<::Material> DefaultMaterial() const override { return MaterialFor(*this); }

private:
    LaidText shown, measured;
};
