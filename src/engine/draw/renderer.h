// What shows an object of the world to the cameras.
//
// Opaque before transparent, then by sorting order, then by the material's queue, then what is transparent from far to
// near, then by age.
#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/material.h"
#include "engine/objects/component.h"

class DrawList;

class Renderer : public Component {
public:
    std::vector<std::shared_ptr<Material>> Materials;
    int SortingOrder = 0;
    bool FacesCamera = false;           // x is the screen's right and y its top; the object's own rotation comes on top
    std::optional<Bounds> FixedBounds;  // in place of those of what it shows

    // Raised for each camera that has it in view, also in frames that are not drawn. Before, anything about it may
    // still be changed.
    Event<Camera&> BeforeDraw, AfterDraw;

    // A private copy, made at the first call. The original is left alone.
    Material& OwnMaterial(size_t index = 0);

    Matrix PlaceFor(const Matrix& view) const;  // in the world, as a camera with this view draws it
    Bounds GetBounds() const { return FixedBounds ? *FixedBounds : LocalBounds(); }
    Bounds WorldBounds() const;
    virtual Bounds LocalBounds() const = 0;
    virtual void Draw(DrawList& list, const Material& material, size_t part) = 0;
    virtual size_t PartCount() const { return 1; }  // each is drawn with the material of its number
    virtual std::shared_ptr<Material> DefaultMaterial() const;

    void OnEnable() override;
    void OnDisable() override;

    static const std::vector<Renderer*>& Enabled() { return enabled; }  // in no order

private:
    size_t placeInEnabled = 0;

    static inline std::vector<Renderer*> enabled;
};
