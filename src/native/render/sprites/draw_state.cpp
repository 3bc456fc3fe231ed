/*
 * Translates the draw state of listed sprites into material settings: blending, colours and
 * written channels, stencil masks, scissors and mask rectangles. Materials are used again, so the
 * mask and scissor steps also take off what an earlier sprite left. StencilMasks carries state
 * from sprite to sprite and has to be asked in drawing order. MaterialCache expects BeginList,
 * then Get or Keep for each key in use, then DropUnused.
 */
#include "native/render/sprites/draw_state.h"

#include <fmt/format.h>

#include <map>
#include <regex>

#include "core/util/app_util.h"
#include "engine/draw/screen.h"
#include "engine/objects/time.h"
#include "native/render/library_values.h"
#include "native/render/sprites/sprite_shaders.h"

const int SpriteValues::Picture = ShaderId("_samp");
const int SpriteValues::MainColor = ShaderId("_Color");
const int SpriteValues::AddedColor = ShaderId("_sp_color");
const int SpriteValues::Alpha = ShaderId("_sp_alpha");

namespace {

const int scissorOn = ShaderId(ScissorKeyword), maskOn = ShaderId(MaskKeyword), outlineOn = ShaderId(OutlineKeyword);
const int scissor0 = ShaderId("_scissor2d_0"), scissor3 = ShaderId("_scissor2d_3");
const int mask0 = ShaderId("mask_position0"), mask3 = ShaderId("mask_position3");
const int maskBound0 = ShaderId("mask_position_ex0"), maskBound3 = ShaderId("mask_position_ex3");

constexpr int onlyAlpha = 0b1000, allButAlpha = 0b0111;

void SetPoint(Material& material, int id, Vector2 point) { material.Set(id, Vector4(point, 0, 0)); }

// Values that were never set stay away: the fewer there are, the sooner two materials are found alike.
void Clear(Material& material, int keyword, std::initializer_list<int> values = {}) {
    // With the keyword at 0 nothing is written, not even the zeros.
    if (material.GetFloat(keyword) == 0) return;
    material.Set(keyword, 0.0f);
    for (const int id : values) material.Set(id, 0.0f);
}

std::optional<BlendRule::Operations> KnownOperation(Msg::SpDrawStateBlendFunc operation) {
    using enum BlendRule::Operations;
    switch (operation) {
        case Msg::SpDrawStateBlendFuncAdd: return Add;
        case Msg::SpDrawStateBlendFuncSub: return Subtract;
        case Msg::SpDrawStateBlendFuncMin: return Minimum;
        case Msg::SpDrawStateBlendFuncMax: return Maximum;
        case Msg::SpDrawStateBlendFuncReverseSub: return ReverseSubtract;
        default: return std::nullopt;
    }
}

// The canvas is as wide as such a screen, and as high as any other.
bool IsTallerThanCanvas() { return Screen::Size().y / Screen::Size().x > 0.5625f; }

// The upper left and the lower right corner in pixels of the screen. The library measures a scissor against 1088 rows.
std::pair<Vector2, Vector2> ScissorCorners(const std::vector<float>& edges) {
    // The result counts y from the bottom, hence the subtractions from height. At 1920 by 1200 the
    // scale is 1 and the margin 56, so top 0 becomes 1144 and bottom 1088 becomes 56. At 2560 by
    // 1080 the margin of 320 is at the sides, and left 0 becomes 320.
    const float left = At(edges, 0), top = At(edges, 1), right = At(edges, 2), bottom = At(edges, 3);
    const float width = Screen::Size().x, height = Screen::Size().y;
    if (IsTallerThanCanvas()) {
        constexpr float stretch = 1.0074075f;
        const float scale = width / 1920, margin = (height - 1088 * scale) / 2;
        return {{left / stretch * 0.99375f * scale, height - (top * scale + margin)},
                {((right - 480) * stretch + 480) * scale, height - (margin + bottom * scale)}};
    }
    const float scale = height / 1080, margin = (width - 1920 * scale) / 2;
    return {{left * scale + margin, height - top * height / 1088},
            {margin + right * scale, height - bottom * height / 1088}};
}

// Like ScissorCorners, but measured against 1080 rows and without stretching. At 1920 by 1200, (0,
// 0) becomes (0, 1140), below a bar of 60 pixels; at 2560 by 1080 it becomes (320, 1080).
Vector2 ScreenPointOf(float x, float y) {
    const float width = Screen::Size().x, height = Screen::Size().y;
    if (IsTallerThanCanvas()) {
        return {x * width / 1920, height - (y * width / 1920 + (height - 1080 * width / 1920) / 2)};
    }
    return {x * height / 1080 + (width - 1920 * height / 1080) / 2, height - y * height / 1080};
}

}  // namespace

bool MatchesPattern(const std::string& text, const std::string& regularExpression) {
    static std::map<std::string, std::regex> compiled;  // patterns come from scenes and settings: there are few
    // try_emplace compiles a pattern only when it is new. A malformed one throws std::regex_error
    // and leaves no entry behind.
    return std::regex_search(text, compiled.try_emplace(regularExpression, regularExpression).first->second);
}

// True for the first call in a frame, then false until the frame number changes. The empty start
// makes the very first call true.
bool OnceAFrame::IsDue() { return std::exchange(lastFrame, Time::Frame()) != Time::Frame(); }

int CalcSortingOrder(const Msg::SpriteList::Types::SpriteInfo& sprite) {
    const auto isFrom = [&](std::string_view archive) { return Mentions(sprite.QltPath, archive); };
    int lift = 0;
    if (isFrom("t_hkt_mondai")) lift += 500;
    if (isFrom("help_page") || isFrom("help_tutorial_")) lift += 1010;
    if (isFrom("help_black") || isFrom("help_top")) lift += 1000;
    if (Mentions(sprite.FilePath, "Curtain")) lift += 2000;
    // Lifts add up. The sort number is capped before the lift is added, so the sum stops at the
    // largest int instead of overflowing. Number 5 with a lift of 1010 gives 1015.
    return std::min(sprite.Header.SortOrderNo, std::numeric_limits<int>::max() - lift) + lift;
}

// ---- blending

BlendRule::Factor ConvertBlendParam(Msg::SpDrawStateBlend factor) {
    using enum BlendRule::Factor;
    switch (factor) {
        case Msg::SpDrawStateBlendOne: return One;
        case Msg::SpDrawStateBlendSrcColor: return SourceColor;
        case Msg::SpDrawStateBlendInvSrcColor: return OneMinusSourceColor;
        case Msg::SpDrawStateBlendSrcAlpha: return SourceAlpha;
        case Msg::SpDrawStateBlendInvSrcAlpha: return OneMinusSourceAlpha;
        case Msg::SpDrawStateBlendDestColor: return TargetColor;
        case Msg::SpDrawStateBlendInvDestColor: return OneMinusTargetColor;
        case Msg::SpDrawStateBlendDestAlpha: return TargetAlpha;
        case Msg::SpDrawStateBlendInvDestAlpha: return OneMinusTargetAlpha;
        case Msg::SpDrawStateBlendSrcAlphaSaturate: return SourceAlphaSaturate;
        default: return Zero;
    }
}

BlendRule::Operations ConverdBlendFunc(Msg::SpDrawStateBlendFunc operation) {
    if (const auto known = KnownOperation(operation)) return *known;
    const bool hasName = operation == Msg::SpDrawStateBlendFuncEnumMax;
    const std::string name = hasName ? "SpDrawStateBlendFuncEnumMax" : std::to_string(operation);
    throw std::invalid_argument(fmt::format("Unknown SpDrawStateBlendFunc: {0}", name));
}

BlendRule::Operations ConvertBlendOp(Msg::SpDrawStateBlendFunc operation) {
    return KnownOperation(operation).value_or(BlendRule::Operations::Add);
}

// convertOperation decides what an unknown operation does: ConverdBlendFunc throws, ConvertBlendOp
// falls back to Add. Unknown factors become Zero either way.
Blending BlendingOf(const Msg::ShaderParam& param, decltype(ConverdBlendFunc) convertOperation) {
    return {.color = {ConvertBlendParam(param.BlendParamSrcColor), ConvertBlendParam(param.BlendParamDestColor),
                      convertOperation(param.BlendFuncColor)},
            .alpha = {ConvertBlendParam(param.BlendParamSrcAlpha), ConvertBlendParam(param.BlendParamDestAlpha),
                      convertOperation(param.BlendFuncAlpha)}};
}

void SetColors(StatusBits status, const Msg::ShaderParam& param, std::int32_t colorAdd, Material& material) {
    const Color added = ColorParse(colorAdd);
    material.Set(SpriteValues::MainColor, added);
    material.Set(SpriteValues::AddedColor, added);
    material.Set(SpriteValues::Alpha, param.SpAlpha);
    // A mask writes alpha alone, whatever its other bits. For other sprites the target's alpha
    // stays as it is when the mask shader cuts them or their alpha bit is off.
    const bool keepsAlpha = (status.IsMasked() && param.IsMaskShader) || !status.HasAlpha();
    material.State.ColorMask = status.IsMask() ? onlyAlpha : keepsAlpha ? allButAlpha : RenderState::AllColors;
}

// ---- masks and scissors

void StencilMasks::stencil(StatusBits status, const Msg::SortHeader& header, Material& material) {
    // Each mask gets a new number, so that areas written by earlier masks no longer pass the test.
    // A mask of priority 5 writes 1, and masked sprites of priority 5 are drawn where 1 stands.
    // Once a mask of priority 7 has written 2, those of priority 5 are not cut any more. A sprite
    // that is both mask and masked writes nothing and is treated as masked.
    if (status.IsMask() && !status.IsMasked()) {
        stencelPriority_ = header.PriorityNo;
        material.State.Stencil = Writing(++stencilId_);
        material.Set(outlineOn, 1.0f);
        return;
    }
    const bool isCut = status.IsMasked() && header.PriorityNo == stencelPriority_;
    material.State.Stencil = isCut ? std::optional(InsideOf(stencilId_)) : std::nullopt;
    Clear(material, outlineOn);
}

void scissor(const Msg::ShaderParam& param, Material& material) {
    const std::vector<float>& edges = param.Scissor2d;
    // A scissor with left and top at 0 counts as none, whatever right and bottom say.
    if (edges.empty() || (edges[0] == 0 && At(edges, 1) == 0)) return Clear(material, scissorOn, {scissor0, scissor3});
    const auto [upperLeft, lowerRight] = ScissorCorners(edges);
    material.Set(scissorOn, 1.0f);
    SetPoint(material, scissor0, upperLeft);
    SetPoint(material, scissor3, lowerRight);
}

void positonMask(const Msg::ShaderParam& param, Material& material) {
    if (!param.IsMaskShader) return Clear(material, maskOn, {mask0, mask3, maskBound0, maskBound3});
    const std::vector<float>&corners = param.MaskPosition, &bounds = param.MaskVert;
    material.Set(maskOn, 1.0f);
    // The x of the first corner goes with the y of the last, and the other way round below. With
    // 100, 50 first and 300, 250 last, the points are (100, 250) and (300, 50) before conversion.
    SetPoint(material, mask0, AppUtil::NativeToWorldPosition({At(corners, 0), At(corners, 7)}));
    SetPoint(material, mask3, AppUtil::NativeToWorldPosition({At(corners, 6), At(corners, 1)}));
    SetPoint(material, maskBound0, 2.0f * Vector2(At(bounds, 0), At(bounds, 1)));
    SetPoint(material, maskBound3, 2.0f * Vector2(At(bounds, 2), At(bounds, 3)));
}

bool SpriteManagerEx::IsFullScreen(const std::vector<float>& positions) {
    if (positions.empty()) return true;
    const Vector2 from(At(positions, 0), At(positions, 1)), to(At(positions, 2), At(positions, 3));
    return from == Vector2(0) && (to == Vector2(1920, 1080) || to == Vector2(1920, 1088) || to == Vector2(960, 544));
}

// One vector holds both corners here, left and bottom before right and top, where scissor() uses
// two. On a screen of 1920 by 1080 the positions 100, 200, 300, 400 give (100, 680, 300, 880).
// Empty positions count as full screen and never reach the lookups by index.
bool SpriteManagerEx::Scissor(Material& material, const std::vector<float>& positions) {
    const bool isFullScreen = IsFullScreen(positions);
    material.Set(scissorOn, isFullScreen ? 0.0f : 1.0f);
    if (isFullScreen) {
        material.Set(scissor0, Vector4(Vector2(0), glm::max(Vector2(1920, 1080), Screen::Size())));
    } else {
        material.Set(scissor0,
                     Vector4(ScreenPointOf(positions[0], positions[3]), ScreenPointOf(positions[2], positions[1])));
    }
    return isFullScreen;
}

// ---- shared materials

void MaterialCache::BeginList() {
    // This has to run before `used` is cleared, or it would drop every material.
    DropUnused();  // the last list may have ended early
    used.clear();
}

std::shared_ptr<Material> MaterialCache::Get(std::uint64_t key,
                                             const std::function<std::shared_ptr<Material>()>& make) {
    Keep(key);
    std::shared_ptr<Material>& material = materials[key];
    // The pointer is tested, not the presence of the key: if `make` throws, the empty entry stays
    // and the next Get tries again.
    if (!material) material = make();
    return material;
}

void MaterialCache::DropUnused() {
    std::erase_if(materials, [this](const auto& entry) { return !used.contains(entry.first); });
}
