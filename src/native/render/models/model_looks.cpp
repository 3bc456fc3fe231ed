/*
 * Changes how models are painted: single colours, pictures in the player's language, and the
 * one-ink look of concentration. ConcentrationLook keeps a wardrobe for each renderer with its own
 * materials and their concentrated copies. PutOn fills it once and puts the copies on, TakeOff
 * gives the own materials back, and Forget drops the entry without changing what the renderer
 * wears, so TakeOff has to come before it if the model is to look as it did.
 */
#include "native/render/models/model_looks.h"

#include <algorithm>

#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "core/util/app_util.h"
#include "engine/draw/renderer.h"
#include "engine/draw/shader_sources.h"
#include "engine/services/log.h"
#include "native/render/models/model_info.h"

const int ModelValues::Picture = ShaderId("_MainTex");
const int ModelValues::MainColor = ShaderId("_Color");
const int ModelValues::OffColor = ShaderId("_OffColor");
const int ModelValues::ColorMap = ShaderId("_ColorMap");
const int ModelValues::Shadow = ShaderId("_Shadow");

namespace {

// People. With "_Shadow" they stand in the shade.
constexpr std::string_view figure = R"(
uniform sampler2D _MainTex;
uniform vec4 _Color, _OffColor;
uniform float _ColorMap, _Shadow;
vec4 Pixel() {
    vec4 painted = texture(_MainTex, pixelUv) * pixelColor;
    if (_ColorMap > 0.5) return vec4(_OffColor.rgb, step(0.5, painted.a));
    return vec4(painted.rgb * (1.0 - 0.25 * _Shadow), painted.a) * _Color;
}
)";

// All in one ink, and as light as it was.
constexpr std::string_view concentration = R"(
uniform sampler2D _MainTex;
uniform vec4 _Dark, _Light;
vec4 Pixel() {
    vec4 painted = texture(_MainTex, pixelUv) * pixelColor;
    return vec4(mix(_Dark.rgb, _Light.rgb, dot(painted.rgb, vec3(0.299, 0.587, 0.114))), painted.a);
}
)";

const KnownShader shaders[] = {
    KnownShader({"Figure", 3000, figure, {}, {{"_Color", Vector4(1)}, {"_OffColor", Vector4(0)}}}),
    KnownShader({"Concentration", 2000, concentration}),
};

// A value counts as known if the material has it set or its shader lists a default for it.
// SetIfKnown quietly passes over the others.
bool Knows(const Material& material, int id) {
    const auto isIt = [id](const ShaderSource::Default& value) { return ShaderId(value.name) == id; };
    return material.Find(id) || (material.Shader && std::ranges::any_of(material.Shader->Source().defaults, isIt));
}

// Such a renderer is left out by PutOn and keeps its colours. One without a ModelInfo never stands
// out.
bool StandsOut(const Renderer& renderer) {
    const auto info = renderer.Get<ModelInfo>();
    return info && info->IsCollision && !info->IsReaction;
}

// It is drawn when and how the other was: what shone through goes on doing so.
std::shared_ptr<Material> InPlaceOf(const std::shared_ptr<Material>& own, const Material& look) {
    // A copy is needed because each one gets the picture and state of the material it replaces.
    // Without such a material it is just the look.
    auto copy = look.Clone();
    if (!own) return copy;
    copy->Set(ModelValues::Picture, own->GetTexture(ModelValues::Picture));
    copy->Queue = own->DrawnQueue();
    copy->State = own->State;
    // This has to follow the copying of the whole state, which would overwrite it.
    copy->State.Cull = own->DrawnCulling();
    return copy;
}

}  // namespace

std::vector<Ref<Renderer>> RenderersOf(const Object& model) { return model.GetAll<Renderer>(true, true); }

void SetIfKnown(Renderer& renderer, int id, Color color) {
    if (Material& material = renderer.OwnMaterial(); Knows(material, id)) material.Set(id, color);
}

void localizeModel(const Object& model) {
    if (GameSetting::TextLang == Master::LangType::Ja || !model.Name.starts_with("id")) return;
    // Without "(Clone)" rfind gives npos, and the whole name is kept; "id100(Clone)" becomes
    // "id100".
    const std::string name = model.Name.substr(0, model.Name.rfind("(Clone)"));
    const std::string path = fmt::format("{0}/model/bg_texture/{1}", AppUtil::LangToDir(GameSetting::TextLang), name);
    const auto bundle = ResourceCache::GetBundle(path);
    // The model then keeps the pictures it has. Nothing here tries again, so a caller who wants
    // the local ones must call once the bundle is loaded.
    if (!bundle->IsLoaded) return Log::Warning("{} not yet loaded", path);
    for (const auto& renderer : RenderersOf(model)) {
        for (auto& material : renderer->Materials) {
            const auto picture = material ? material->GetTexture(ModelValues::Picture) : nullptr;
            // Pictures are matched by name. Empty material slots, materials without a picture and
            // pictures that the bundle lacks stay as they are.
            const auto local = picture ? bundle->LoadAsset<Texture>(ResourceCache::AssetName(picture->Name)) : nullptr;
            if (local) OwnMaterial(material).Set(ModelValues::Picture, local);
        }
    }
}

void ConcentrationLook::PutOn(const Object& model, const Material& look) {
    for (const auto& renderer : RenderersOf(model)) {
        // An empty list of own materials is the sign of a new wardrobe below, so renderers without
        // materials must not get one.
        if (renderer->Materials.empty() || StandsOut(*renderer)) continue;
        Wardrobe& wardrobe = wardrobes[renderer];
        // Only the first call notes the own materials. A second one while the look is on would
        // take the copies for them, and TakeOff could not bring the old ones back. So a different
        // look, or materials changed since, count only after Forget.
        if (wardrobe.own.empty()) {
            wardrobe.own = renderer->Materials;
            for (const auto& own : wardrobe.own) wardrobe.concentrated.push_back(InPlaceOf(own, look));
        }
        renderer->Materials = wardrobe.concentrated;
    }
}

void ConcentrationLook::TakeOff(const Object& model) {
    for (const auto& renderer : RenderersOf(model)) {
        // The wardrobe stays, so that the next PutOn need not copy again. Renderers that never had
        // the look on are not touched.
        if (const auto found = wardrobes.find(renderer); found != wardrobes.end()) {
            renderer->Materials = found->second.own;
        }
    }
}

void ConcentrationLook::Forget(const Object& model) {
    for (const auto& renderer : RenderersOf(model)) wardrobes.erase(renderer);
}
