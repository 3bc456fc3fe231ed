// The shaders of the story library's effects over a camera.
#include "engine/draw/shader_sources.h"

namespace {

// A colour filter works with _Color1, as strongly as that is opaque, and then lifts the picture by _Color2.
constexpr std::string_view postEffect = R"(
uniform sampler2D _MainTex;
uniform highp float _Time;
uniform vec4 _Color1, _Color2, _BlendColor, _FillColor;
uniform float RadialBlueSampleCount_, RadialBlueStrength_;
uniform float _up_sin_power, _up_sin_y_min, _up_sin_y_max, _down_sin_power, _down_sin_y_min, _down_sin_y_max;

// How far a row within a band is moved sideways.
float Wobble(float power, float low, float high) {
    return step(low, pixelUv.y) * step(pixelUv.y, high) * power * sin(pixelUv.y * 90.0 + _Time * 30.0);
}

vec3 Seen() {
    highp vec2 at = pixelUv;
#ifdef _FAST_NOISE
    at.x += Wobble(_up_sin_power, _up_sin_y_min, _up_sin_y_max);
    at.x += Wobble(_down_sin_power, _down_sin_y_min, _down_sin_y_max);
#endif
#ifdef _RADIAL_BLUR
    highp vec2 outwards = at - 0.5;
    highp vec2 stride = outwards * length(outwards) * RadialBlueStrength_ / RadialBlueSampleCount_;
    vec3 sum = vec3(0.0);
    for (float i = 0.0; i < RadialBlueSampleCount_; ++i) sum += textureLod(_MainTex, at - stride * i, 0.0).rgb;
    return sum / RadialBlueSampleCount_;
#else
    return texture(_MainTex, at).rgb;
#endif
}

vec3 Filtered(vec3 seen, vec3 made) { return mix(seen, made, _Color1.a) + _Color2.rgb * _Color2.a; }

vec4 Pixel() {
    vec3 seen = Seen();
#if defined(_COLORMODE_SCALE)
    seen = Filtered(seen, seen * _Color1.rgb);
#elif defined(_COLORMODE_EXPONENTIAL)
    seen = Filtered(seen, exp2(seen * _Color1.rgb) - 1.0);
#elif defined(_COLORMODE_POWER)
    seen = Filtered(seen, pow(max(seen, 0.001), _Color1.rgb));
#elif defined(_COLORMODE_ADDITIONAL)
    seen = Filtered(seen, seen + _Color1.rgb);
#elif defined(_COLORMODE_SUBTRACT)
    seen = Filtered(seen, seen - _Color1.rgb);
#elif defined(_COLORMODE_REVERSAL)
    seen = Filtered(seen, (1.0 - seen) * _Color1.rgb);
#elif defined(_COLORMODE_REVERSE_EXPONENTIAL)
    seen = Filtered(seen, exp2((1.0 - seen) * _Color1.rgb) - 1.0);
#elif defined(_COLORMODE_REVERSE_POWER)
    seen = Filtered(seen, pow(max(1.0 - seen, 0.001), _Color1.rgb));
#endif
#if defined(_BLENDCOLORMODE_ADDITIONAL)
    seen += _BlendColor.rgb * _BlendColor.a;
#elif defined(_BLENDCOLORMODE_SUBTRACT)
    seen -= _BlendColor.rgb * _BlendColor.a;
#elif defined(_BLENDCOLORMODE_REVERSAL)
    seen = mix(seen, 1.0 - seen, _BlendColor.rgb * _BlendColor.a);
#endif
#ifdef _FILL_COLOR
    seen = mix(seen, _FillColor.rgb, _FillColor.a);
#endif
    return vec4(seen, 1.0);
}
)";

// Reads each row from its mirror image, so a height of 0.25 shows what was at 0.75; the columns
// stay. TakeCapture draws with it when a flipped copy is wanted.
constexpr std::string_view upsideDown = R"(
uniform sampler2D _MainTex;
vec4 Pixel() { return texture(_MainTex, vec2(pixelUv.x, 1.0 - pixelUv.y)); }
)";

// The names and keywords here must match the strings used elsewhere: TakeCapture looks for
// "Hidden/Vyx/BlitCopy", and the setters of the effect manager turn on the keywords. A keyword
// left out of this list would be overlooked by ChangesPicture, and an effect that has only that
// one would not be drawn. In StoryEffect the steps build on each other: rows are moved and blurred
// first, then come the colour mode, the blend colour and last the fill, which at full opacity
// hides all the rest. Of the colour modes, as of the blend modes, just one branch takes effect.
const KnownShader shaders[] = {
    // The modes "NONE" are no keywords here: with them nothing needs to be drawn.
    KnownShader({"StoryEffect",
                 2000,
                 postEffect,
                 {"_COLORMODE_SCALE", "_COLORMODE_EXPONENTIAL", "_COLORMODE_POWER", "_COLORMODE_ADDITIONAL",
                  "_COLORMODE_SUBTRACT", "_COLORMODE_REVERSAL", "_COLORMODE_REVERSE_EXPONENTIAL",
                  "_COLORMODE_REVERSE_POWER", "_BLENDCOLORMODE_ADDITIONAL", "_BLENDCOLORMODE_SUBTRACT",
                  "_BLENDCOLORMODE_REVERSAL", "_RADIAL_BLUR", "_FAST_NOISE", "_FILL_COLOR"}}),
    KnownShader({"Hidden/Vyx/BlitCopy", 2000, upsideDown}),
};

}  // namespace
