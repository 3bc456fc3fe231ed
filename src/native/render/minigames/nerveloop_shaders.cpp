// The shaders of the driving game.
#include "engine/draw/shader_sources.h"

namespace {

// From the first picture to the second. Railings and painted lines are cut out of theirs.
constexpr std::string_view road = R"(
uniform sampler2D _samp0, _samp1;
uniform float _blend;
vec4 Pixel() {
    vec4 shown = texture(_samp0, pixelUv);
    if (_blend > 0.0) shown = mix(shown, texture(_samp1, pixelUv), _blend);
    if (shown.a < 0.5) discard;
    return vec4(shown.rgb, 1.0);
}
)";

constexpr std::string_view particle = R"(
uniform sampler2D _samp0, _samp1;
uniform vec4 _Color;
vec4 Pixel() { return texture(_samp0, pixelUv) * texture(_samp1, pixelUv2) * _Color; }
)";

constexpr std::string_view hexagon = R"(
uniform sampler2D _samp0;
uniform float _alpha;
vec4 Pixel() { return texture(_samp0, pixelUv) * vec4(1.0, 1.0, 1.0, _alpha); }
)";

const KnownShader shaders[] = {
    KnownShader({"DriveRoad", 2450, road}),
    KnownShader({"DriveParticle", 3000, particle, {}, {{"_Color", {1, 1, 1, 1}}}}),
    KnownShader({"DriveHexagon", 3000, hexagon}),
};

}  // namespace
