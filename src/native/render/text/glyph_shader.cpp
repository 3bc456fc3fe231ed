/*
 * Holds the value ids and the pixel shader for letters kept as distance fields. A sample of 0.5 is
 * the letter's edge; with a reach of 8 pixels, 0.75 means 4 pixels inside. Coverage comes from
 * that depth, blurred over about one screen pixel. The face is laid down first, then the outline
 * and the underlay are put behind it, each only where what is in front lets it through. The
 * corner's alpha multiplies the final result, so rim and underlay fade together with the letter.
 */
#include "native/render/text/glyph_shader.h"

#include "engine/draw/shader_sources.h"

namespace GlyphShader {

const int FaceColor = ShaderId("_FaceColor"), FaceDilate = ShaderId("_FaceDilate");
// The keyword's name has to match both the #ifdef in the shader and the list given to KnownShader.
// OutlineWidth is added to FaceDilate, so a bolder face pushes the rim outwards too.
const int OutlineOn = ShaderId("OUTLINE_ON"), OutlineColor = ShaderId("_OutlineColor");
const int OutlineWidth = ShaderId("_OutlineWidth"), OutlineSoftness = ShaderId("_OutlineSoftness");
const int UnderlayOn = ShaderId("UNDERLAY_ON"), UnderlayColor = ShaderId("_UnderlayColor");
// The offset is subtracted from the sampling position, so a positive one moves the underlay right
// and up; 0.2 is 3 pixels of the atlas.
const int UnderlayOffset = ShaderId("_UnderlayOffset"), UnderlayDilate = ShaderId("_UnderlayDilate");
const int UnderlaySoftness = ShaderId("_UnderlaySoftness");

}  // namespace GlyphShader

// Labels know their size on the screen; the library's quads may be bent and far away, so each pixel finds it out.
// uv2.x is how many pixels of the atlas the field reaches from the letter's edge.
static const char* const pixels = R"(
uniform sampler2D _MainTex;
uniform vec4 _FaceColor, _OutlineColor, _UnderlayColor;
uniform float _FaceDilate, _OutlineWidth, _OutlineSoftness, _UnderlayDilate, _UnderlaySoftness;
uniform vec2 _UnderlayOffset;
const float unit = 15.0;
float grain;  // pixels of the atlas in one of the screen

float DepthInside(vec2 uv) { return (texture(_MainTex, uv).r * 2.0 - 1.0) * pixelUv2.x; }

// No letter grows to the end of its field, where it would become a box.
float Cover(float depth, float wider, float softness) {
    float blur = min(grain + softness * unit, pixelUv2.x);
    float reach = min((_FaceDilate + wider) * unit, pixelUv2.x - 0.5 - blur * 0.5);
    return clamp((depth + reach) / blur + 0.5, 0.0, 1.0);
}

vec4 Before(vec4 front, vec4 back, float cover) {
    float behind = back.a * cover * (1.0 - front.a), alpha = front.a + behind;
    return vec4(mix(front.rgb, back.rgb, behind / max(alpha, 0.001)), alpha);
}

vec4 Pixel() {
    vec2 size = vec2(textureSize(_MainTex, 0)), across = dFdx(pixelUv) * size, up = dFdy(pixelUv) * size;
    grain = sqrt((dot(across, across) + dot(up, up)) * 0.5) + 0.001;
    float depth = DepthInside(pixelUv);
    vec4 shown = vec4(pixelColor.rgb, Cover(depth, 0.0, 0.0)) * _FaceColor;
#ifdef OUTLINE_ON
    shown = Before(shown, _OutlineColor, Cover(depth, _OutlineWidth, _OutlineSoftness));
#endif
#ifdef UNDERLAY_ON
    float under = DepthInside(pixelUv - _UnderlayOffset * unit / size);
    shown = Before(shown, _UnderlayColor, Cover(under, _UnderlayDilate, _UnderlaySoftness));
#endif
    return vec4(shown.rgb, shown.a * pixelColor.a);
}
)";

// White is the neutral start for the face, since the shader multiplies the corner colours by it.
static const KnownShader glyph({"Glyph", 3000, pixels, {"OUTLINE_ON", "UNDERLAY_ON"}, {{"_FaceColor", Vector4(1)}}});
