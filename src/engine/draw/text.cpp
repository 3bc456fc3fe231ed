/*
 * Passes a label's questions on to two kept layouts. Measuring has its own, since it uses another
 * rectangle and would otherwise throw away the shown one each time.
 */
#include "engine/draw/text.h"

#include "engine/objects/object.h"
#include "engine/objects/type.h"

DESCRIBE(Text) {
    c.Base<Graphic>();
    TextFormat::Describe(c);
    c.Operation("SetText", &Text::SetText);
}

Vector2 Text::PreferredSize(float width) const { return measured.For(*this, {0, 0, width, 0}).Size(); }

Rect Text::Caret(size_t byte) const { return shown.For(*this, GetObject().LocalRect()).Caret(byte); }

void Text::Draw(DrawList& list, const Rect& rect) { shown.For(*this, rect).Draw(list, DrawnMaterial(), Color); }
