// What shows an object of the world to the cameras.
//
// Opaque before transparent, then by sorting order, then by the material's queue, then by age.
#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/material.h"
#include "engine/objects/component.h"

class DrawList;

class Renderer : public Component {
public:
    std::vector<std::shared_ptr<Material>> Materials;
    int SortingOrder = 0;

    // Around the drawing of this one object. It may still be moved and turned.
    Event<Camera&> BeforeDraw, AfterDraw;

    // A private copy, made at the first call. The original is left alone.
    Material& OwnMaterial(size_t index = 0);

    Bounds WorldBounds() const;
    virtual Bounds LocalBounds() const = 0;
    virtual void Draw(DrawList& list, const Material& material, size_t part) = 0;
    virtual size_t PartCount() const { return 1; }  // each is drawn with the material of its number
    virtual std::shared_ptr<Material> DefaultMaterial() const = 0;

    void OnEnable() override;
    void OnDisable() override;

    static const std::vector<Renderer*>& Enabled() { return enabled; }

private:
    static inline std::vector<Renderer*> enabled;
};
