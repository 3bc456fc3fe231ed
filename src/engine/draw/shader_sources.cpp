/*
 * Holds the GLSL text of the built-in shaders and registers it, with queues, keywords and default
 * values, in one list while the program starts. Two heads contain main() and the varyings; each
 * shader adds only a Pixel() that the second head calls. Shader::Find makes its table from the
 * list, so registration must be over before the first search.
 */
#include "engine/draw/shader_sources.h"

// The text starts right behind the parenthesis because #version 300 es must stand on the first
// line. Moved is only declared, so a program links only when some text added to the head defines
// it. Fog runs from 0 to 1 over the range: from 10 to 60, a w of 35 gives 0.5. It is left
// unclamped here and clamped for each pixel, since values clamped at the corners would bend the
// ramp across a large triangle.
const std::string_view ShaderHeadOfCorners = R"(#version 300 es
precision highp float;
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec2 uv2;
layout(location = 3) in vec4 color;
uniform mat4 _Transform;
out vec2 pixelUv;
out vec2 pixelUv2;
out vec4 pixelColor;
#ifdef FOG_ON
uniform vec2 _FogRange;
out float pixelFog;
#endif
vec3 Moved(vec3 at);
void main() {
    gl_Position = _Transform * vec4(Moved(position), 1.0);
#ifdef FOG_ON
    pixelFog = (gl_Position.w - _FogRange.x) / (_FogRange.y - _FogRange.x);
#endif
    pixelUv = uv;
    pixelUv2 = uv2;
    pixelColor = color;
}
)";

// CUT is defined for the pictures of masks: they leave no colour, only their outline counts.
const std::string_view ShaderHeadOfPixels = R"(#version 300 es
precision highp float;
in highp vec2 pixelUv;
in highp vec2 pixelUv2;
in vec4 pixelColor;
out vec4 result;
#ifdef FOG_ON
uniform vec4 _FogColor;
in highp float pixelFog;
#endif
vec4 Pixel();
void main() {
    result = Pixel();
#ifdef FOG_ON
    result.rgb = mix(result.rgb, _FogColor.rgb, clamp(pixelFog, 0.0, 1.0));
#endif
#ifdef CUT
    if (result.a < 0.5) discard;
#endif
}
)";

namespace {

// The place scales first and shifts then: with (2, 2, 0.5, 0) a uv of (0.25, 0.25) reads the
// texture at (1, 0.5).
constexpr std::string_view plain = R"(
uniform sampler2D _MainTex;
uniform highp vec4 _MainTexPlace;
uniform vec4 _Color;
vec4 Pixel() { return texture(_MainTex, pixelUv * _MainTexPlace.xy + _MainTexPlace.zw) * pixelColor * _Color; }
)";

constexpr std::string_view flat = R"(
uniform vec4 _Color;
vec4 Pixel() { return pixelColor * _Color; }
)";

// A pixel is either dropped or covers fully, so nothing needs blending and the shader can stand in
// a queue for opaque things. The tint counts for the cut as well: fading _Color makes more pixels
// vanish, not the whole paler.
constexpr std::string_view cutout = R"(
uniform sampler2D _MainTex;
uniform highp vec4 _MainTexPlace;
uniform vec4 _Color;
uniform float _Cutoff;
vec4 Pixel() {
    vec4 shown = texture(_MainTex, pixelUv * _MainTexPlace.xy + _MainTexPlace.zw) * pixelColor * _Color;
    if (shown.a < _Cutoff) discard;
    return vec4(shown.rgb, 1.0);
}
)";

// Takes neither a place nor a _Color: the corners must bring the final uv and the tint with them.
constexpr std::string_view sprite = R"(
uniform sampler2D _MainTex;
vec4 Pixel() { return texture(_MainTex, pixelUv) * pixelColor; }
)";

// The field runs from 0 to 1 across the outline. uv2 turns it into what the letter covers of a pixel: field * x + y.
// Face colour and dilation are in the corners already. Widths and offsets of 1 reach as far as the field does.
constexpr std::string_view text = R"(
uniform sampler2D _MainTex;
#ifdef OUTLINE_ON
uniform vec4 _OutlineColor;
uniform float _OutlineWidth;
uniform float _OutlineSoftness;
#endif
#ifdef UNDERLAY_ON
uniform vec4 _UnderlayColor;
uniform vec2 _UnderlayOffset;
uniform float _UnderlayDilation;
uniform float _UnderlaySoftness;
#endif

// Of a letter that is wider by a share of its field.
float Cover(float field, float wider, float softness) {
    float edge = (field + wider * 0.5) * pixelUv2.x + pixelUv2.y - 0.5;
    return clamp(edge / (1.0 + softness * pixelUv2.x) + 0.5, 0.0, 1.0);
}
// A colour in front of another, both without their alpha multiplied in.
vec4 Over(vec4 front, vec4 back) {
    float alpha = front.a + back.a * (1.0 - front.a);
    return vec4(mix(back.rgb, front.rgb, front.a / max(alpha, 0.001)), alpha);
}
vec4 Pixel() {
    float field = texture(_MainTex, pixelUv).r;
    vec4 shown = pixelColor;
    shown.a *= clamp(field * pixelUv2.x + pixelUv2.y, 0.0, 1.0);
#ifdef OUTLINE_ON
    vec4 outline = vec4(_OutlineColor.rgb, _OutlineColor.a * pixelColor.a);
    outline.a *= Cover(field, _OutlineWidth, _OutlineSoftness);
    shown = Over(shown, outline);
#endif
#ifdef UNDERLAY_ON
    highp vec2 offset = _UnderlayOffset * pixelUv2.x * 0.5;  // in pixels of the screen
    highp vec2 under = pixelUv - dFdx(pixelUv) * offset.x - dFdy(pixelUv) * offset.y;
    vec4 underlay = vec4(_UnderlayColor.rgb, _UnderlayColor.a * pixelColor.a);
    underlay.a *= Cover(texture(_MainTex, under).r, _UnderlayDilation, _UnderlaySoftness);
    shown = Over(shown, underlay);
#endif
    return shown;
}
)";

// The shade's red tells when a pixel is covered, dark ones first, or bright ones first when
// reverted. Step 0 hides nothing and step 1 everything, because the way is longer by the soft
// band: with softness 0.2 and step 0.5 the band lies from 0.4 to 0.6, and a shade of 0.5 is half
// hidden. The least softness keeps the two edges of smoothstep apart; equal ones have no defined
// result. Covered pixels show the shade's own colours, or black when _UseMainTextureColor is 1.
constexpr std::string_view transition = R"(
uniform sampler2D _MainTex;
uniform sampler2D _TransitionTexture;
uniform float _Step;
uniform float _SmoothStep;
uniform float _TransitionTextureRevert;
uniform float _UseMainTextureColor;
vec4 Pixel() {
    vec3 picture = texture(_MainTex, pixelUv).rgb, shade = texture(_TransitionTexture, pixelUv).rgb;
    float turn = mix(shade.r, 1.0 - shade.r, _TransitionTextureRevert);
    float soft = max(_SmoothStep, 0.001), reached = _Step * (1.0 + soft);
    float hidden = 1.0 - smoothstep(reached - soft, reached, turn);
    return vec4(mix(picture, shade * (1.0 - _UseMainTextureColor), hidden), 1.0);
}
)";

// Neutral values: white leaves the colour as it is, and the place has scale 1 and offset 0.
constexpr ShaderSource::Default white{"_Color", Vector4(1)}, whole{"_MainTexPlace", {1, 1, 0, 0}};
constexpr std::string_view fog = "FOG_ON";

// A static inside a function exists from its first use on. As a plain global it might not be
// constructed yet when a KnownShader of another source file registers itself at startup.
std::vector<const ShaderSource*>& Known() {
    static std::vector<const ShaderSource*> known;
    return known;
}

// Mesh and Transparent share one text and differ in their queue, which makes the one opaque and
// the other transparent. The last value of Flat is frontsOnly. A shader reacts to fog only if it
// lists the keyword.
const KnownShader shaders[] = {
    KnownShader({"Sprite", 3000, sprite, {fog}}),
    KnownShader({"Flat", 2000, flat, {fog}, {white}, true}),
    KnownShader({"Mesh", 2000, plain, {fog}, {white, whole}}),
    KnownShader({"Cutout", 2450, cutout, {fog}, {white, whole, {"_Cutoff", Vector4(0.5f)}}}),
    KnownShader({"Transparent", 3000, plain, {fog}, {white, whole}}),
    KnownShader({"SceneTransition", 3000, transition}),
    KnownShader({"Text",
                 3000,
                 text,
                 {"OUTLINE_ON", "UNDERLAY_ON"},
                 {{"_OutlineColor", {0, 0, 0, 1}}, {"_UnderlayColor", {0, 0, 0, 1}}}}),
};

}  // namespace

// The list holds the address of the member, not a copy. So the object must stay where it is for as
// long as the list is used, and copying is forbidden.
KnownShader::KnownShader(ShaderSource known) : source(std::move(known)) { Known().push_back(&source); }

const std::vector<const ShaderSource*>& ShaderSources() { return Known(); }
