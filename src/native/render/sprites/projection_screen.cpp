// Shows what the projection camera sees, as light on a part of the canvas.
#include "engine/draw/draw_list.h"
#include "engine/draw/renderer.h"
#include "engine/objects/type.h"

class ProjectionScreen : public Renderer {
public:
    std::shared_ptr<RenderTarget> Source;
    Rect Area;

    Bounds LocalBounds() const override { return {{Area.x, Area.y, 0}, {Area.XMax(), Area.YMax(), 0}}; }
    void Draw(DrawList& list, const Material& material, size_t) override {
        list.Use(material, Source->GetTexture().get());
        list.AddQuad(Area, {0, 0, 1, 1});
    }
};

DESCRIBE(ProjectionScreen) {
    c.Base<Renderer>();
    c.Field("Source", &ProjectionScreen::Source);
    c.Field("Area", &ProjectionScreen::Area);
}
