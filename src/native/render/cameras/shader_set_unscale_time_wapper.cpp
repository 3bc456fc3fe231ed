/*
 * Writes the unscaled clock into the global material in each frame while the component is switched
 * on.
 */
#include "native/render/cameras/shader_set_unscale_time_wapper.h"

#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"

DESCRIBE(ShaderSetUnscaleTimeWapper) {
    c.Base<Component>();
    Optional(c, "FindParent", &ShaderSetUnscaleTimeWapper::FindParent);
    c.Field("findTargetShaderNames", &ShaderSetUnscaleTimeWapper::findTargetShaderNames);
    c.Field("shardedMaterials", &ShaderSetUnscaleTimeWapper::shardedMaterials);
}

void ShaderSetUnscaleTimeWapper::OnStart() {
    // The lists are only tested for being empty, and one entry in either keeps the clock running.
    if (findTargetShaderNames.empty() && shardedMaterials.empty()) SetSwitchedOn(false);
}

void ShaderSetUnscaleTimeWapper::OnFrame() {
    Material::Global().Set("_UnscaledTime", static_cast<float>(Time::Unscaled()));
}
