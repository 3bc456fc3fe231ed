/*
 * Carries out a list of effect entries on the effects of the cameras. An entry with the state 0
 * ends whatever has its id; any other is matched by its command to a row of the table in KindOf.
 * That row says how many numbers the entry must have, what the log tells, which function writes
 * the values into a material, and whether this becomes a filter before the transparent things or a
 * pass after the camera has drawn. Changes go to all of CameraPostEffects alike, so that a split
 * view shows the same effects as the whole one.
 */
#include "native/render/cameras/camera_post_effect_manager.h"

#include <algorithm>
#include <cmath>
#include <span>
#include <utility>

#include "engine/services/log.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/cameras/camera_post_effect.h"
#include "native/render/cameras/enum_text.h"

DESCRIBE(CameraPostEffectManager) {
    c.Base<Component>();
    c.Static("Enabled", &CameraPostEffectManager::Enabled);
    c.Static("LogEnabled", &CameraPostEffectManager::LogEnabled);
}

namespace {

const CameraPostEffectManager::Receiver filterLists;

using Entry = Msg::PostEffectFilter::Types::PostEffectFilterInfo;

// Widened before the addition, so that the greatest int does not overflow.
std::int64_t TypeOf(const Entry& entry) { return std::int64_t{entry.I[0]} + 1; }  // as the log counts
// Takes four numbers in a row without a test of its own; with 4 it reads F[4] to F[7]. The lengths
// have to be checked before.
Vector4 ColorFrom(const Entry& entry, size_t i) { return {entry.F[i], entry.F[i + 1], entry.F[i + 2], entry.F[i + 3]}; }

std::string Hex(Vector4 color) {
    // Clamping comes first, so that each part fits two digits: 1, 0.5, 0 and 1 give FF8000FF, as
    // 127.5 is rounded to 128.
    const glm::ivec4 bytes(glm::round(glm::clamp(color, 0.0f, 1.0f) * 255.0f));
    return fmt::format("{:02X}{:02X}{:02X}{:02X}", bytes.x, bytes.y, bytes.z, bytes.w);
}

// Leaves exactly one keyword on, either the chosen mode or `none`, and turns the others off, since
// a material may still have an earlier mode. With three modes, 1 turns on the second, while -1 or
// 3 turns on `none`.
void ChooseKeyword(Material& material, std::span<const std::string_view> modes, int mode, std::string_view none) {
    for (int i = 0; i < std::ssize(modes); ++i) material.SetKeyword(modes[static_cast<size_t>(i)], i == mode);
    material.SetKeyword(none, mode < 0 || mode >= std::ssize(modes));
}

// ---- what the kinds set, and what they tell

void PostEffectColorFilter(Material& material, const Entry& entry) {
    // The order is the meaning of I[0]: 0 scales, 3 adds, 5 reverses. Moving a line would change
    // what the library's numbers do.
    static constexpr std::string_view modes[] = {"_COLORMODE_SCALE",
                                                 "_COLORMODE_EXPONENTIAL",
                                                 "_COLORMODE_POWER",
                                                 "_COLORMODE_ADDITIONAL",
                                                 "_COLORMODE_SUBTRACT",
                                                 "_COLORMODE_REVERSAL",
                                                 "_COLORMODE_REVERSE_EXPONENTIAL",
                                                 "_COLORMODE_REVERSE_POWER"};
    ChooseKeyword(material, modes, entry.I[0], "_COLORMODE_NONE");
    material.Set("_Color1", ColorFrom(entry, 0));
    material.Set("_Color2", ColorFrom(entry, 4));
}

void PostEffectBlendColorFilter(Material& material, const Entry& entry) {
    static constexpr std::string_view modes[] = {"_BLENDCOLORMODE_ADDITIONAL", "_BLENDCOLORMODE_SUBTRACT",
                                                 "_BLENDCOLORMODE_REVERSAL"};
    ChooseKeyword(material, modes, entry.I[0], "_BLENDCOLORMODE_NONE");
    material.Set("_BlendColor", ColorFrom(entry, 0));
}

void PostEffectRadialBlur(Material& material, const Entry& entry) {
    // Only type 3 is drawn. Any other turns the keyword off, which ends a blur set earlier under
    // the same id.
    const bool isDrawn = entry.I[0] == 3;
    material.SetKeyword("_RADIAL_BLUR", isDrawn);
    if (!isDrawn) return;
    // Count and strength are fixed here, and the entry's own values reach only the log. In the
    // shader, a point at the middle of the right edge is 0.5 from the centre, so its steps are 0.5
    // * 0.5 * 0.3 / 10 = 0.0075 long, and the last of ten samples lies 0.0675 further in.
    material.Set("RadialBlueSampleCount_", 10.0f);
    material.Set("RadialBlueStrength_", 0.3f);
}

// The library counts from the top and the shader from the bottom: its upper band is the shader's lower one.
void PostEffectFastNoize(Material& material, const Entry& entry) {
    material.SetKeyword("_FAST_NOISE", true);
    material.Set("_down_sin_power", entry.F[0]);
    material.Set("_down_sin_y_min", entry.F[1]);
    material.Set("_down_sin_y_max", entry.F[2]);
    material.Set("_up_sin_power", entry.F[3]);
    material.Set("_up_sin_y_min", entry.F[4]);
    material.Set("_up_sin_y_max", entry.F[5]);
}

void PostEffectFill(Material& material, const Entry& entry) {
    material.SetKeyword("_FILL_COLOR", true);
    material.Set("_FillColor", ColorFrom(entry, 0));
}

std::string ColorFilterDetails(const Entry& e) {
    return fmt::format(" type:{} camera:{} c0:{} c1:{} intensity0:{} intensity1:{}", TypeOf(e), e.CameraNo,
                       Hex(ColorFrom(e, 0)), Hex(ColorFrom(e, 4)), e.F[8], e.F[9]);
}

std::string BlendColorDetails(const Entry& e) {
    return fmt::format(" type:{} camera:{} c:{}", TypeOf(e), e.CameraNo, Hex(ColorFrom(e, 0)));
}

std::string RadialBlurDetails(const Entry& e) {
    return fmt::format(" type:{} downsize_level:{} normalize_length:{} dispersion:{} intensity:{}", TypeOf(e), e.I[2],
                       e.I[1], e.F[5], e.F[6]);
}

std::string DofDetails(const Entry& e) {
    return fmt::format(" State:{} Command:{} Type:{}", e.State, NameOrNumber<Msg::PostProcessCommand>(e.Command),
                       TypeOf(e));
}

std::string FastNoizeDetails(const Entry& e) {
    // Told as the library counts, so "up" here is what the shader gets as its "down" values.
    return fmt::format(" state:{} up:{}:{}:{} down:{}:{}:{}", e.State, e.F[0], e.F[1], e.F[2], e.F[3], e.F[4], e.F[5]);
}

std::string FillDetails(const Entry&) { return " type:1"; }

// ---- the kinds

struct Kind {
    std::vector<Msg::PostProcessCommand> commands;
    std::string_view name;
    int integers = 0, floats = 0;  // an entry has at least so many
    std::string (*details)(const Entry&) = nullptr;
    void (*set)(Material&, const Entry&) = nullptr;  // none: the kind is checked, but not drawn
    bool beforeTransparent = false;                  // else it comes when the camera has drawn
};

// Gives null for a command that no row has. The table is built once and stays, so callers may keep
// the pointer.
const Kind* KindOf(Msg::PostProcessCommand command) {
    using enum Msg::PostProcessCommand;
    static const Kind kinds[] = {
        {{PostProcessColorFilter, PostProcessAnmColorFilter},
         "ColorFilter",
         1,
         10,
         ColorFilterDetails,
         PostEffectColorFilter,
         true},
        {{PostProcessBlendColorFilter}, "BlendColorFilter", 1, 4, BlendColorDetails, PostEffectBlendColorFilter, true},
        {{PostProcessRadialBlur, PostProcessAnmRadialBlur},
         "PostEffectRadialBlur",
         3,
         10,
         RadialBlurDetails,
         PostEffectRadialBlur},
        {{PostProcessFastNoize}, "FastNoize", 0, 6, FastNoizeDetails, PostEffectFastNoize},
        {{PostProcessFill}, "PostEffectFill", 0, 4, FillDetails, PostEffectFill},
        {{PostProcessBoxFilter, PostProcessAnmBoxFilter}, "BoxFilter", 0, 9},
        {{PostProcessSquareBlur, PostProcessAnmSquareBlur}, "SquareBlur", 1, 1},
        {{PostProcessGaussBlur, PostProcessAnmGaussBlur}, "GaussBlur", 2, 3},
        {{PostProcessBloom, PostProcessAnmBloom}, "Bloom", 1, 8},
        {{PostProcessGlare, PostProcessAnmGlare}, "Glare", 2, 6},
        {{PostProcessLensGodray, PostProcessAnmLensGodray}, "LensGodray", 3, 15},
        {{PostProcessHeatShimmer, PostProcessAnmHeatShimmer}, "HeatShimmer", 1, 12},
        {{PostProcessFxaa}, "Fxaa"},
        {{PostProcessFog, PostProcessAnmFog}, "Fog", 3, 20},
        {{PostProcessZFog, PostProcessAnmZFog}, "ZFog", 1, 14},
        {{PostProcessHFog, PostProcessAnmHFog}, "HFog", 1, 14},
        {{PostProcessDepthLinear}, "DepthLinear"},
        {{PostProcessDepthEdge, PostProcessAnmDepthEdge}, "DepthEdge", 1, 7},
        {{PostProcessDepthAA, PostProcessAnmDepthAA}, "DepthAA", 1, 2},
        {{PostProcessHighLuminance}, "HighLuminance"},
        {{PostProcessAverageLuminance}, "AverageLuminance"},
        {{PostProcessToneMap, PostProcessAnmToneMap}, "ToneMap", 0, 2},
        {{PostProcessGradationYColor, PostProcessAnmGradationYColor}, "GradationYColor", 1, 20},
        {{PostProcessDof, PostProcessAnmPhysicalDof, PostProcessAnmSeparateDof}, "DOF", 1, 14, DofDetails},
        {{PostProcessBloomNdr}, "BloomNdr", 1, 4},
        {{PostProcessTouchFilter}, "TouchFilter", 1, 1},
        {{PostProcessAlphaLuminance}, "AlphaLuminance"},
    };
    const auto isIt = [command](const Kind& kind) { return std::ranges::count(kind.commands, command) > 0; };
    const auto found = std::ranges::find_if(kinds, isIt);
    return found == std::end(kinds) ? nullptr : found;
}

void CheckAndTell(const Kind& kind, const Entry& entry) {
    // Reaching for the last number needed covers all before it, so the setters and log texts can
    // index freely afterwards. ColorFilter, with 1 and 10, asks for I[0] and F[9]; a kind with 0
    // asks for nothing.
    if (kind.integers > 0) At(entry.I, kind.integers - 1);
    if (kind.floats > 0) At(entry.F, kind.floats - 1);
    if (!CameraPostEffectManager::LogEnabled) return;
    Log::Info("[PostEffectFilter][{}]{}", kind.name, kind.details ? kind.details(entry) : "");
}

// A filter that is sent again takes the place of the old one, or one removal would not end it.
void AttachFilter(const Kind& kind, const Entry& entry) {
    CheckAndTell(kind, entry);
    // Entries for other cameras are checked and told, but not drawn. Those for camera 0 go to
    // every camera in the list.
    if (entry.CameraNo != 0) return;
    for (const auto& effects : CameraManager::Instance->CameraPostEffects) {
        // Each camera gets a new material each time, whereas a pass keeps its material and has it
        // changed.
        const auto material = effects->CreateCommandBufferMaterial();
        kind.set(*material, entry);
        // Removing and adding again also moves the filter behind the others of its stage, so
        // sending it again can change the order in which they work.
        effects->RemoveCommandBufferFilter(entry.Id);
        effects->AddCommandBufferFilter(entry.Id, material, Camera::Stage::BeforeTransparent);
    }
}

void SetPass(const Kind* kind, const Entry& entry) {
    // Asking for the materials adds the missing passes, even for an unknown kind or one that is
    // not drawn. Such a pass has no keyword on and is skipped in drawing, but stays until its id
    // is ended.
    const auto materials = CameraPostEffectManager::GetPostEffectMaterials(entry.Id);
    if (!kind) return;
    CheckAndTell(*kind, entry);
    if (!kind->set || entry.CameraNo != 0) return;
    // The values go into the material that the id already has, and what a kind does not set
    // remains: a fill followed by a fast noise under one id shows both.
    for (const auto& material : materials) kind->set(*material, entry);
}

}  // namespace

void CameraPostEffectManager::doRender(const Msg::PostEffectFilter& message) {
    Counted(std::ssize(message.Filters), "entries");
    bool hasWarned = false;  // a list may have thousands of unknown kinds
    for (const Entry& entry : message.Filters) {
        // Comes before the search for the kind, so an effect can be ended whatever command the
        // entry carries.
        if (entry.State == 0) {
            RemovePostEffectMaterials(entry.Id);
            continue;
        }
        const Kind* kind = KindOf(entry.Command);
        if (!kind && !std::exchange(hasWarned, true)) {
            Log::Warning("[CameraManager] unknown Command:{}", NameOrNumber<Msg::PostProcessCommand>(entry.Command));
        }
        // An unknown kind goes the way of the passes too, as SetPass accepts null.
        if (kind && kind->beforeTransparent) {
            AttachFilter(*kind, entry);
        } else {
            SetPass(kind, entry);
        }
    }
}

std::vector<std::shared_ptr<Material>> CameraPostEffectManager::GetPostEffectMaterials(std::uint64_t id) {
    std::vector<std::shared_ptr<Material>> materials;
    for (const auto& effects : CameraManager::Instance->CameraPostEffects) {
        materials.push_back(effects->GetPostEffectMaterial(id));
    }
    return materials;
}

// An ending entry does not tell which of the two lists its id is in, so both are tried; an id that
// is missing from one does no harm there.
void CameraPostEffectManager::RemovePostEffectMaterials(std::uint64_t id) {
    for (const auto& effects : CameraManager::Instance->CameraPostEffects) {
        effects->RemovePostEffectMaterial(id);
        effects->RemoveCommandBufferFilter(id);
    }
}

void CameraPostEffectManager::RemoveAll() {
    for (const auto& effects : CameraManager::Instance->CameraPostEffects) {
        effects->PostEffectMaterialList.clear();
        // Filters go one by one instead of by clearing the list, because each has a listener on
        // the camera that must come off. The front one is the first with its id, so every round
        // removes just that one.
        const auto& filters = effects->PostEffectCommandBufferFilterMaterialList;
        while (!filters.empty()) effects->RemoveCommandBufferFilter(filters.front().Key);
    }
}
