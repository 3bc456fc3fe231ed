// Draws the story library's thin straight lines, which add their light to what lies below. Unlike the other lists
// theirs is drawn as soon as it comes.
#pragma once

#include "core/util/singleton.h"
#include "messages/sprites.h"
#include "native/render/object_pool.h"
#include "native/render/sprites/shape_renderer.h"

class LineInfo : public ShapeRenderer {
public:
    void Join(Vector2 from, Vector2 to, Color color);
};

class LineManager : public SerializedTovixSingleton<LineManager> {
public:
    Ref<Object> ObjectPlaces;

    void ResvMessage(const Msg::LineList& list);

    void OnFirstWake() override;

private:
    void Draw(const Msg::LineList& list);

    std::shared_ptr<Material> material;
    ObjectPool<LineInfo> lineList_;
};
