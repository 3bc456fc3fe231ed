// A shader as the graphics driver runs it, one for each set of keywords.
#pragma once

#include "engine/draw/fingerprint.h"
#include "engine/draw/material.h"

struct Usage {
    bool isMask = false;    // leaves no colour, only where it is solid
    bool isShrunk = false;  // the texture is shown smaller than it is; reading its smaller versions takes longer
};

// What the device is told of a material. It has the values of now, whatever becomes of the material before it is used.
class Ink {
public:
    // The texture stands in for the material's own "_MainTex"; none keeps that.
    void Fill(const Material& material, Texture* texture, Usage usage);
    // Makes the next drawing use it. The transform leads from the corners to the edges of the picture.
    void Use(const Matrix& transform) const;
    void LetGo() { textures.clear(); }

    Fingerprint Look() const;
    bool MovesCorners() const;  // they may be drawn elsewhere than they are

private:
    const struct ShaderProgram* program = nullptr;
    std::vector<Vector4> values;
    std::vector<std::shared_ptr<DeviceTexture>> textures;
    bool isShrunk = false;
};
