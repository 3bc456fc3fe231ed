// The shaders of the program: plain text, apart from the code that uses it.
//
// Each source defines the GLSL function `vec4 Pixel()`, and may define `vec3 Moved(vec3)` for its corners; what they
// may use stands in the two heads. Values of materials are uniforms of the same name, and `NAMEPlace` holds the scale
// (xy) and offset (zw) of a texture NAME. `_Time` is the game's time. A keyword that a material switches on is defined
// while its variant is compiled.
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
    bool frontsOnly = false;
    std::string_view corners;
};

// Makes a shader known. The parts of the game keep their own as constants of this class.
class KnownShader {
public:
    explicit KnownShader(ShaderSource source);
    KnownShader(const KnownShader&) = delete;

private:
    const ShaderSource source;
};

extern const std::string_view ShaderHeadOfCorners, ShaderHeadOfPixels;

const std::vector<const ShaderSource*>& ShaderSources();
