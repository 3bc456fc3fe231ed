// The shaders of the screen filters.
#include "engine/draw/shader_sources.h"

namespace {

constexpr std::string_view tube = R"(
uniform sampler2D _MainTex;
uniform highp float _UnscaledTime;
uniform highp float _NoiseX, _RGBNoise, _SinNoiseScale, _SinNoiseWidth, _SinNoiseOffset, _NoiseSize;
uniform highp vec4 _Offset;
uniform float _ScanGridAlpha, _ScanLineTail, _ScanLineTailAlpha, _ScanLineSpeed, _Vignet, _VignetRange, _NoiseAmount;

highp float Chance(highp vec2 place) {
    highp vec2 mixed = fract(place * vec2(0.1373, 0.2719));
    mixed += dot(mixed, mixed.yx + 27.31);
    return fract(mixed.x * mixed.y);
}
vec4 Pixel() {
    highp float moment = mod(floor(_UnscaledTime * 20.0), 97.0);
    highp vec2 at = pixelUv + _Offset.xy;
    at.x += (Chance(vec2(floor(pixelUv.y * 54.0), moment)) - 0.5) * _NoiseX;
    if (_SinNoiseScale != 0.0) at.x += sin(pixelUv.y * _SinNoiseWidth + _SinNoiseOffset) * _SinNoiseScale;
    at.y = fract(at.y);
    vec3 shown = texture(_MainTex, at).rgb;
    shown.r = texture(_MainTex, at + vec2(_RGBNoise, 0.0)).r;

    highp vec2 grain = floor(pixelUv * vec2(1.8, 1.0) * _NoiseSize * 4.0);
    shown = mix(shown, vec3(Chance(grain + moment * 13.0)), _NoiseAmount);
    shown *= 1.0 - _ScanGridAlpha * step(0.5, fract(pixelUv.y * 180.0));
    float band = fract(pixelUv.y + _UnscaledTime * _ScanLineSpeed * 0.2);
    shown += max(1.0 - band * 6.0 / max(_ScanLineTail, 0.01), 0.0) * _ScanLineTailAlpha * 0.5;
    vec2 fromMiddle = pixelUv - 0.5;
    shown *= 1.0 - max(dot(fromMiddle, fromMiddle) - _VignetRange * _VignetRange, 0.0) * _Vignet;
    return vec4(shown, 1.0);
}
)";

// At a height of 2160 an amount of 20 makes blocks of 40 pixels. The lower limit of one pixel also
// keeps the division by block from being one by zero. The grid is laid out from the middle of the
// picture. _PixelatePower moves the place that is read and does not blend two colours, so at 0
// each pixel reads itself.
constexpr std::string_view blocks = R"(
uniform sampler2D _MainTex;
uniform highp float _PixelateAmount;
uniform float _PixelatePower;
vec4 Pixel() {
    highp vec2 size = vec2(textureSize(_MainTex, 0));
    highp vec2 block = max(_PixelateAmount * size.y / 1080.0, 1.0) / size;
    highp vec2 middle = (floor((pixelUv - 0.5) / block) + 0.5) * block + 0.5;
    return vec4(texture(_MainTex, mix(pixelUv, middle, _PixelatePower)).rgb, 1.0) * pixelColor;
}
)";

// The darkest shades are covered first, or the brightest when reverted. Stretching _Step by the
// soft edge makes both ends exact: at 0 nothing is covered, at 1 all is. With a _Step of 0.5 and
// an edge of 0.2, reached is 0.6, so shades up to 0.4 are covered and those from 0.6 on are not.
// The edge never gets to 0, because smoothstep is undefined between equal limits.
constexpr std::string_view waveLine = R"(
uniform sampler2D _TransitionTexture;
uniform highp vec4 _TransitionTexturePlace;
uniform float _Step, _SmoothStep, _TransitionTextureRevert, _UseMainTextureColor;
vec4 Pixel() {
    highp vec2 at = fract(pixelUv * _TransitionTexturePlace.xy + _TransitionTexturePlace.zw);
    vec3 shade = textureLod(_TransitionTexture, at, 0.0).rgb;
    float turn = mix(shade.r, 1.0 - shade.r, _TransitionTextureRevert);
    float soft = max(_SmoothStep, 0.001), reached = _Step * (1.0 + soft);
    float hidden = 1.0 - smoothstep(reached - soft, reached, turn);
    return vec4(mix(vec3(1.0), shade, _UseMainTextureColor), hidden) * pixelColor;
}
)";

// The place given for the wavy lines is a tiling of 1 and an offset of 0. With a tiling of 0 every
// pixel would read the same spot of the texture.
const KnownShader shaders[] = {
    KnownShader({"CRT", 2000, tube}),
    KnownShader({"Pixelate", 3000, blocks}),
    KnownShader({"WaveLine", 3000, waveLine, {}, {{"_TransitionTexturePlace", {1, 1, 0, 0}}}}),
};

}  // namespace
