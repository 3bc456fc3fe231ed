// A shader as the graphics driver runs it, one for each set of keywords.
#pragma once

#include "engine/draw/material.h"

struct Usage {
    bool isMask = false;    // leaves no colour, only where it is solid
    bool isShrunk = false;  // the texture is shown smaller than it is; reading its smaller versions takes longer
};
// Makes the next drawing use a material. The texture stands in for the material's own "_MainTex"; none keeps that. The
// transform leads from the corners to the edges of the picture.
void UseMaterial(const Material& material, Texture* texture, const Matrix& transform, Usage usage);
