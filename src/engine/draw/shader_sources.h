// The shaders of the program: plain text, apart from the code that uses it.
//
// Each source is the body of two GLSL functions, `void Corner()` and `vec4 Pixel()`; what they may use stands in
// `ShaderHead`. Values of materials are uniforms of the same name, and `NAMEPlace` holds the scale (xy) and offset (zw)
// of a texture NAME. A keyword that a material switches on is defined while its variant is compiled.
#pragma once

#include <string_view>
#include <vector>

#include "engine/objects/math.h"

struct ShaderSource {
    struct Default {
        std::string_view name;
        Vector4 value;
    };

    std::string_view name;
    int queue;  // up to 2500 opaque, above it transparent
    std::string_view text;
    std::vector<std::string_view> keywords;
    std::vector<Default> defaults;  // of values that no material sets
};

extern const std::string_view ShaderHeadOfCorners, ShaderHeadOfPixels;

const std::vector<ShaderSource>& ShaderSources();
