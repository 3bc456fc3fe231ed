// Effects that work on the whole picture of a camera.
#pragma once

#include "engine/draw/material.h"
#include "engine/objects/component.h"

class Camera;

// A component beside a camera. While it is enabled it gets its turn when the camera has drawn, in the order of the
// object's components; one that draws nothing leaves the picture as it is.
class ImagePass : public Component {
public:
    virtual void OnImage(Camera& camera) = 0;
};

// Covers a texture to draw into with the source as the material shows it; without a material, with the source as it is.
void DrawInto(Texture& target, Texture& source, const Material* material = nullptr);
// The same for a rectangle, in pixels, of what is being drawn into.
void DrawOver(const Rect& pixels, Texture& source, const Material* material = nullptr);
void Cover(const Rect& pixels, const Material& material);  // without any source
