/*
 * Writes the sources of the sprite shaders while the program starts. The tables pair each shader's
 * name with feature bits; Shaders turns the bits into #define lines and puts them before the
 * common text and one of the pieces that supply Painted. The common text does what surrounds that
 * call: corner colours, added colour, alpha, mask, scissor and dropped pixels. A further shader
 * with known features therefore needs only a line in a table and a larger array size.
 */
#include "native/render/sprites/sprite_shaders.h"

#include <deque>
#include <string>

#include "engine/draw/shader_sources.h"

using enum SpriteShader::Feature;

// Usual is a picture tinted by the corners, plus an added colour. Letters take only their cover
// from the picture, red times alpha, and their colour from the corners: red 0.5 at alpha 1 shows
// the corner colour at half its alpha.
constexpr unsigned Usual = Corners | Picture | Added, Letters = Corners | Picture | Cover;

// The General bit changes what the others do: the common text then weighs the corner colours by
// _UseVertexColor, adds _Color in place of _sp_color, and multiplies by alpha at the end when
// _Premultiply is 1. In this table and the two below the size is written by hand. Too many lines
// do not compile, but too few leave entries without a name, which the constructor would add all
// the same.
constexpr std::array<SpriteShader, 8> GeneralShaders = {{
    {"Vyx/Sprite/TransparentUberShader", Usual | General},
    {"Vyx/Sprite/TransparentUberStencilBaseShader", Usual | General},
    {"Vyx/Sprite/TransparentUberStencilTargetShader", Usual | General | DropsClear},
    {"VYX/Sprite3d", Usual | General},
    {"VYX/Sprite3d_add", Usual | General},
    {"VYX/Sprite3dAlways", Usual | General},
    {"VYX/Sprite3d_mask_base", Usual | General},
    {"VYX/Sprite3d_mask_texture", Usual | General | DropsClear},
}};

// From the fourth on these do not line up with the names of the types. Libraries count on the numbers.
constexpr std::array<SpriteShader, 12> spFlashPixelShaderTypeNames = {{
    {"VYX/game_flash_pixel_shader_n_c_c_1", Corners | Added},
    {"VYX/game_flash_pixel_shader_n_c_ct_1", Usual},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_gray_scale", Usual | Gray},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_at", Usual | DropsClear},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_gray_scale_at", Usual | Gray | DropsClear},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_atr", Usual | DropsFaint},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_gray_scale_atr", Usual | Gray | DropsFaint},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_at_mask", Usual | DropsClear},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_binary_aa", Usual | Threshold},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_binary_aa_atr", Usual | Threshold | DropsFaint},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_binary_aa_mul", Usual | Threshold | Multiplied},
    {"VYX/game_flash_pixel_shader_n_c_ct_1_binary_aa_atr_mul", Usual | Threshold | Multiplied | DropsFaint},
}};

// Nothing is lit here and there are no cubes of pictures: such shaders show their picture as it is.
constexpr std::array<SpriteShader, 56> spPixelShaderNames_ = {{
    {"VYX/sp_pixel_shader_n_n_c_1", Corners},
    {"VYX/sp_pixel_shader_n_n_t_1", Picture},
    {"VYX/sp_pixel_shader_n_n_h_1", Picture},
    {"VYX/sp_pixel_shader_n_n_ct_1", Corners | Picture},
    {"VYX/sp_pixel_shader_n_n_ch_1", Corners | Picture},
    {"VYX/sp_pixel_shader_n_n_st_1", Picture},
    {"VYX/sp_pixel_shader_n_n_sh_1", Picture},
    {"VYX/sp_pixel_shader_n_n_cst_1", Corners | Picture},
    {"VYX/sp_pixel_shader_n_n_csh_1", Corners | Picture},
    {"VYX/sp_pixel_shader_n_c_n_1", Corners | Added},
    {"VYX/sp_pixel_shader_n_c_t_1", Usual},
    {"VYX/sp_pixel_shader_n_c_h_1", Usual},
    {"VYX/sp_pixel_shader_n_c_st_1", Usual},
    {"VYX/sp_pixel_shader_n_c_sh_1", Usual},
    {"VYX/sp_pixel_shader_h_n_c_1", Corners},
    {"VYX/sp_pixel_shader_h_n_t_1", Picture},
    {"VYX/sp_pixel_shader_h_n_h_1", Picture},
    {"VYX/sp_pixel_shader_h_n_ct_1", Corners | Picture},
    {"VYX/sp_pixel_shader_h_n_ch_1", Corners | Picture},
    {"VYX/sp_pixel_shader_h_n_st_1", Picture},
    {"VYX/sp_pixel_shader_h_n_sh_1", Picture},
    {"VYX/sp_pixel_shader_h_n_cst_1", Corners | Picture},
    {"VYX/sp_pixel_shader_h_n_csh_1", Corners | Picture},
    {"VYX/sp_pixel_shader_h_c_n_1", Corners | Added},
    {"VYX/sp_pixel_shader_h_c_t_1", Usual},
    {"VYX/sp_pixel_shader_h_c_h_1", Usual},
    {"VYX/sp_pixel_shader_h_c_st_1", Usual},
    {"VYX/sp_pixel_shader_h_c_sh_1", Usual},
    {"VYX/sp_pixel_shader_n_n_n_1"},
    {"VYX/sp_pixel_shader_b_d1_ttnt_1", Picture},
    {"VYX/sp_pixel_shader_b_d1_cttnt_1", Corners | Picture},
    {"VYX/sp_pixel_shader_d_n_t_1", Picture},
    {"VYX/sp_pixel_shader_nc_n_n_1"},
    {"VYX/sp_pixel_shader_debug_print", Letters},
    {"VYX/sp_pixel_shader_font_x8", Letters},
    {"VYX/sp_pixel_shader_font_one_x8", Letters},
    {"VYX/sp_pixel_shader_font_frame_x8", Letters},
    {"VYX/sp_pixel_shader_font_frame_lite_x8", Letters},
    {"VYX/sp_pixel_shader_font_bc1", Letters},
    {"VYX/sp_pixel_shader_font_one_bc1", Letters},
    {"VYX/sp_pixel_shader_font_frame_bc1", Letters},
    {"VYX/sp_pixel_shader_font_frame_lite_bc1", Letters},
    {"VYX/sp_pixel_shader_font_bc4", Letters},
    {"VYX/sp_pixel_shader_font_one_bc4", Letters},
    {"VYX/sp_pixel_shader_font_frame_bc4", Letters},
    {"VYX/sp_pixel_shader_font_frame_lite_bc4", Letters},
    {"VYX/sp_pixel_shader_movie", Corners | Picture | Solid},
    {"VYX/sp_pixel_shader_n_n_tr_1", Picture | RedOnly},
    {"VYX/sp_pixel_shader_n_n_tg_1", Picture | GreenOnly},
    {"VYX/sp_pixel_shader_n_n_tb_1", Picture | BlueOnly},
    {"VYX/sp_pixel_shader_n_n_ta_1", Picture | AlphaOnly},
    {"VYX/sp_pixel_shader_cubemap_n_n_1", Picture},
    {"VYX/sp_pixel_shader_cubemap_n_n_r", Picture | RedOnly},
    {"VYX/sp_pixel_shader_cubemap_n_n_g", Picture | GreenOnly},
    {"VYX/sp_pixel_shader_cubemap_n_n_b", Picture | BlueOnly},
    {"VYX/sp_pixel_shader_cubemap_n_n_a", Picture | AlphaOnly},
}};

namespace {

// In the order of the features' bits.
constexpr std::string_view switches[] = {
    "CORNERS", "PICTURE", "ADDED",    "GRAY",       "DROPS_CLEAR", "DROPS_FAINT", "THRESHOLD",   "MULTIPLIED",
    "COVER",   "SOLID",   "RED_ONLY", "GREEN_ONLY", "BLUE_ONLY",   "ALPHA_ONLY",  "ADDED_ALPHA", "GENERAL"};

// What all have in common. They differ in `Painted`. pixelUv2 is the place on the canvas: x from its middle, y from its
// lower edge.
constexpr std::string_view common = R"(
uniform vec4 _Color, _sp_color;
uniform float _sp_alpha, _alpha_test_value, _UseVertexColor, _Premultiply;
uniform vec4 _scissor2d_0, _scissor2d_3;
uniform sampler2D _sampMask;
uniform vec4 mask_position0, mask_position3, mask_position_ex0, mask_position_ex3;

vec4 Painted();

bool IsInside(vec2 point, vec2 corner, vec2 opposite) {
    return all(greaterThanEqual(point, min(corner, opposite))) && all(lessThan(point, max(corner, opposite)));
}
// Sprites have a corner in each of the two values, maps both in the first.
bool IsInScissor() {
    bool hasBoth = _scissor2d_0.zw != vec2(0.0);
    return IsInside(gl_FragCoord.xy, _scissor2d_0.xy, hasBoth ? _scissor2d_0.zw : _scissor2d_3.xy);
}
// The mask's picture lies between its two positions. The other two, unless they are equal, bound what it lets through.
float MaskCover() {
    vec2 share = (pixelUv2 - mask_position0.xy) / (mask_position3.xy - mask_position0.xy);
    vec2 onCanvas = vec2(pixelUv2.x + 960.0, 1080.0 - pixelUv2.y);
    float cover = texture(_sampMask, share).a;
    bool isBounded = mask_position_ex0 != mask_position_ex3;
    if (isBounded && !IsInside(onCanvas, mask_position_ex0.xy, mask_position_ex3.xy)) return 0.0;
    return IsInside(share, vec2(0.0), vec2(1.0)) ? cover : 0.0;
}

vec4 Pixel() {
    vec4 painted = Painted(), shown = painted;
#if defined(GENERAL)
    shown *= mix(vec4(1.0), pixelColor, _UseVertexColor);
    shown.rgb = min(shown.rgb + _Color.rgb, 1.0);
#elif defined(CORNERS)
    shown *= pixelColor;
#endif
#if defined(ADDED) && !defined(GENERAL)
    shown.rgb += _sp_color.rgb;
#endif
#ifdef ADDED_ALPHA
    shown.a = min(shown.a + _sp_color.a * painted.a, 1.0);
#endif
    shown.a *= _sp_alpha;
#ifdef MASK_ON
    shown.a *= MaskCover();
#endif
#ifdef SCISSOR_ON
    if (!IsInScissor()) discard;
#endif
#if defined(DROPS_FAINT) || defined(ONLY_OUTLINE_ON)
    if (shown.a <= _alpha_test_value) discard;
#elif defined(DROPS_CLEAR)
    if (shown.a <= 0.0) discard;
#endif
#ifdef GENERAL
    shown.rgb *= mix(1.0, shown.a, _Premultiply);
#endif
    return shown;
}
)";

// The branches from GRAY to ALPHA_ONLY exclude one another, and the first that is defined wins.
// THRESHOLD turns red into cover: with weights 0.2 and 0.6 and power 2, red 0.4 reaches 0.5 and
// keeps 0.25 of the alpha. Equal weights would divide by zero, so they make a hard step instead,
// and the lower bound on the power avoids pow(0, 0), which GLSL leaves undefined. MULTIPLIED comes
// afterwards: a blend of 0 changes nothing, 1 multiplies fully by the second picture.
constexpr std::string_view onePicture = R"(
uniform sampler2D _samp, add_samp;
uniform float _sp_weight0, _sp_weight1, _sp_power, _sp_blend;
vec4 Painted() {
    vec4 painted = vec4(1.0);
#ifdef PICTURE
    painted = texture(_samp, pixelUv);
#endif
#if defined(GRAY)
    painted.rgb = vec3(dot(painted.rgb, vec3(0.299, 0.587, 0.114)));
#elif defined(THRESHOLD)
    float width = _sp_weight1 - _sp_weight0;
    float reached = width == 0.0 ? step(_sp_weight0, painted.r) : (painted.r - _sp_weight0) / width;
    painted = vec4(vec3(1.0), painted.a * pow(clamp(reached, 0.0, 1.0), max(_sp_power, 0.01)));
#elif defined(COVER)
    painted = vec4(vec3(1.0), painted.r * painted.a);
#elif defined(SOLID)
    painted.a = 1.0;
#elif defined(RED_ONLY)
    painted = vec4(painted.rrr, 1.0);
#elif defined(GREEN_ONLY)
    painted = vec4(painted.ggg, 1.0);
#elif defined(BLUE_ONLY)
    painted = vec4(painted.bbb, 1.0);
#elif defined(ALPHA_ONLY)
    painted = vec4(painted.aaa, 1.0);
#endif
#ifdef MULTIPLIED
    painted *= mix(vec4(1.0), texture(add_samp, pixelUv), _sp_blend);
#endif
    return painted;
}
)";

// A ground in the dark and the same in the light: a spot shows the second, and a wave bends both. The wave lies on the
// canvas, the spot on the screen.
constexpr std::string_view catchGround = R"(
uniform sampler2D _samp0, _samp1, _samp2, _CatchGameWaveTexture, _CatchGameSpotTexture;
uniform float _CatchGameWaveLeft, _CatchGameWaveTop, _CatchGameWaveRight, _CatchGameWaveBottom;
uniform float _CatchGameSpotLeft, _CatchGameSpotTop, _CatchGameSpotRight, _CatchGameSpotBottom;
uniform float _ratio;
float CoverAt(sampler2D picture, vec2 point, vec2 corner, vec2 opposite) {
    float cover = texture(picture, (point - corner) / (opposite - corner)).a;
    return IsInside(point, corner, opposite) ? cover : 0.0;
}
vec4 Painted() {
    float wave = CoverAt(_CatchGameWaveTexture, vec2(pixelUv2.x + 960.0, 1080.0 - pixelUv2.y),
                         vec2(_CatchGameWaveLeft, _CatchGameWaveBottom), vec2(_CatchGameWaveRight, _CatchGameWaveTop));
    float light = CoverAt(_CatchGameSpotTexture, gl_FragCoord.xy, vec2(_CatchGameSpotLeft, _CatchGameSpotTop),
                          vec2(_CatchGameSpotRight, _CatchGameSpotBottom));
    vec2 bent = pixelUv + vec2(0.0, wave * 0.01);
    vec4 lit = texture(_samp1, bent);
#ifdef THIRD
    lit = mix(lit, texture(_samp2, bent), _ratio);
#endif
    return mix(texture(_samp0, bent), lit, light);
}
)";

// The second picture shines on the first; a black one leaves it as it is.
constexpr std::string_view anagramItem = R"(
uniform sampler2D _samp0, _samp1;
vec4 Painted() {
    vec4 item = texture(_samp0, pixelUv), shine = texture(_samp1, pixelUv);
    return vec4(1.0 - (1.0 - item.rgb) * (1.0 - shine.rgb * shine.a), item.a);
}
)";

// Of the two captures the second is enough: the flat camera paints over the picture that the first one holds.
constexpr std::string_view burst = R"(
uniform sampler2D _samp1;
vec4 Painted() { return vec4(texture(_samp1, pixelUv).rgb, 1.0); }
)";

// Owns the shader texts and the known shaders made from them. Everything happens in the
// constructor, and nothing is added or changed later.
class Shaders {
public:
    // The table entries share onePicture and differ in their bits alone; the general ones get no
    // twin. The last five bring a Painted of their own. Both anagram shaders have the same one and
    // differ in the textures set for them: an item with a separate shine, or the item twice.
    Shaders() {
        for (const SpriteShader& shader : GeneralShaders) Add(shader, onePicture);
        for (const SpriteShader& shader : spFlashPixelShaderTypeNames) AddTwins(shader, onePicture);
        for (const SpriteShader& shader : spPixelShaderNames_) AddTwins(shader, onePicture);
        Add({CatchGroundShader, Corners}, catchGround);
        // The joined string is a temporary that ends with this statement, which is enough because
        // Add copies it into its own text. THIRD switches on the blend towards _samp2 by _ratio.
        Add({CatchGroundOfThreeShader, Corners}, "#define THIRD\n" + std::string(catchGround));
        Add({AnagramItemShader, Corners | Added}, anagramItem);
        Add({AnagramDoubledShader, Corners | Added}, anagramItem);
        Add({BurstShader, Corners}, burst);
    }

private:
    // The twin ending in _alpha also raises alpha, by the added alpha times the picture's, so what
    // is clear in the picture gains nothing: shown alpha 0.25, picture alpha 0.5 and added alpha
    // 0.4 give 0.25 + 0.2 = 0.45. Its name is a newly made string, so it has to be kept in texts
    // as well.
    void AddTwins(const SpriteShader& shader, std::string_view painted) {
        Add(shader, painted);
        Add({texts.emplace_back(std::string(shader.name) + "_alpha"), shader.features | AddedAlpha}, painted);
    }

    void Add(const SpriteShader& shader, std::string_view painted) {
        std::string& text = texts.emplace_back();
        // Bit and switch share their index: features of 5, binary 101, define CORNERS and ADDED. A
        // feature put in the middle of the enum therefore needs its switch at the same place, or
        // all later ones define the wrong name.
        for (size_t bit = 0; bit < std::size(switches); ++bit) {
            if (shader.features >> bit & 1) text += "#define " + std::string(switches[bit]) + "\n";
        }
        // The defines must stand before the code that tests them, and the common text before
        // Painted, which may call its IsInside. In the common text the pixels are dropped after
        // the mask has lowered their alpha, so those that the mask clears go too, and the
        // multiplication by alpha comes last.
        text.append(common).append(painted);
        const Vector4 one(1);
        // A uniform that nobody sets is 0 in GLSL. Without these two defaults such a sprite would
        // be wholly clear, or a general one would lose its corner colours. The text has to be
        // finished by now, as the source only views it.
        ShaderSource source{shader.name, 3000, text, {}, {{"_sp_alpha", one}, {"_UseVertexColor", one}}};
        // Matches SpriteManager, which calls SetDrawState only for sprites that do not use a
        // general shader: the others need no variants for scissor, mask or outline.
        if (!(shader.features & General)) source.keywords = {ScissorKeyword, MaskKeyword, OutlineKeyword};
        known.emplace_back(std::move(source));
    }

    // A deque leaves its elements where they are when it grows at the end; a vector would move the
    // strings and could leave views of short ones dangling. Declared before known, the texts are
    // also destroyed after it.
    std::deque<std::string> texts;  // the sources only view them
    std::deque<KnownShader> known;
};

// The tables and source pieces are constexpr, so they are ready before this constructor runs.
const Shaders shaders;

}  // namespace
