/*
 * Turns the shader that a message describes into one that can be drawn with, and builds materials
 * whose state fits it. A name is made from the message, looked up among those already found, then
 * searched for, with the plain general shader as the last resort. A null shader is no failure but
 * the sign to use a general one, which the item's mask status then picks. The general shaders are
 * loaded on first wake, and everything else relies on them.
 */
#include "native/render/sprites/shader_manager.h"

#include "content/cache/pkg_resource_manager.h"
#include "core/util/text.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "native/render/sprites/sprite_shaders.h"

DESCRIBE(ShaderManager) {
    c.Base<Component>();
    c.Static("UseSpShader", &ShaderManager::UseSpShader);
    c.Static("LogEnabled", &ShaderManager::LogEnabled);
    c.Field("useGeneralShaderItems_", &ShaderManager::useGeneralShaderItems_);
}

namespace {

// A number outside the table, negative ones included, gets no entry's name instead of reading past
// the end.
std::string NameAt(const auto& shaders, int index) {
    return index >= 0 && index < std::ssize(shaders) ? std::string(At(shaders, index).name) : "";
}

bool WantsAddedAlpha(const Msg::ShaderParam& param, const std::string& qltPath) {
    return Mentions(qltPath, "success_chara_course_dialog") ||
           (Mentions(qltPath, "br_window") && param.ExShaderParam == 1);
}

}  // namespace

void ShaderManager::OnFirstWake() {
    // Both GeneralShaders and the values of General index this array, so their orders must agree.
    for (size_t i = 0; i < shaders_.size(); ++i) shaders_[i] = Shader::Find(GeneralShaders[i].name);
}

std::string ShaderManager::GetPixelShaderName(const Msg::ShaderParam& param) {
    CheckName(param.PixelShaderName);
    // A name in the message goes before any number: "a.pcg" becomes "VYX/a".
    if (!param.PixelShaderName.empty()) return "VYX/" + Replace(param.PixelShaderName, ".pcg", "");
    // This type says that the shader's id counts. With any other, the type itself is the index
    // into the flash names.
    if (param.FlashPixelShaderType == Msg::PixelShaderTypeNum) return NameAt(spPixelShaderNames_, param.PixelShaderId);
    return NameAt(spFlashPixelShaderTypeNames, param.FlashPixelShaderType);
}

bool ShaderManager::useGeneralShader(const std::string& qltPath, const std::string& filePath,
                                     bool unUseSpShaderReturnValue) const {
    // With special shaders off the caller's value decides, and the pattern is not looked at.
    if (!UseSpShader) return unUseSpShaderReturnValue;
    if (useGeneralShaderItems_.empty() || qltPath.empty()) return false;
    return MatchesPattern(qltPath, useGeneralShaderItems_) || MatchesPattern(filePath, useGeneralShaderItems_);
}

std::shared_ptr<Shader> ShaderManager::getShader(const Msg::ShaderParam& param, const std::string& qltPath,
                                                 const std::string& filePath) {
    CheckName(qltPath);
    CheckName(filePath);
    // Passing true makes the switch send every item to a general shader.
    if (useGeneralShader(qltPath, filePath, true)) return nullptr;
    // The ending is part of the cache key, so a shader and its alpha variant are kept apart.
    const std::string name = GetPixelShaderName(param) + (WantsAddedAlpha(param, qltPath) ? "_alpha" : "");
    if (const auto known = shaderCache_.find(name); known != shaderCache_.end()) return known->second;
    // Only shaders that were found are kept. An unknown name is searched for again each time it
    // comes.
    if (const auto found = Shader::Find(name)) return shaderCache_[name] = found;
    if (unknownName.IsDue()) Log::Error("could not found shader: `{}`, `{}`, `{}`, ", name, qltPath, filePath);
    return shaders_[Plain];
}

std::shared_ptr<Shader> ShaderManager::GetGeneralShader(int generalIndex) const { return At(shaders_, generalIndex); }

std::shared_ptr<Shader> ShaderManager::GeneralShaderFor(StatusBits status) const {
    // An item that is both masked and a mask counts as masked.
    return shaders_[status.IsMasked() ? MaskBase : status.IsMask() ? MaskTexture : Plain];
}

std::shared_ptr<Material> ShaderManager::NewMaterial(std::shared_ptr<Shader> shader) const {
    const auto is = [&](General general) { return shader == shaders_[general]; };
    const auto material = std::make_shared<Material>(shader);
    RenderState& state = material->State;
    // Whatever queue the library asks for, sprites blend and hide nothing by their depth.
    state.Blend = Blending::Of(is(InSpaceAdding) ? Blending::Usual::Add : Blending::Usual::Alpha);
    state.DepthWrite = false;
    if (is(InSpaceAlways)) state.DepthTest = Comparison::Always;
    // A mask writes 1 into the stencil and masked sprites show only where 1 stands, so the mask
    // has to be drawn first.
    if (is(MaskBase) || is(InSpaceMaskBase)) state.Stencil = StencilMasks::InsideOf(1);
    if (is(MaskTexture) || is(InSpaceMask)) state.Stencil = StencilMasks::Writing(1);
    return material;
}

std::shared_ptr<Material> ShaderManager::NewMaterialFor(std::shared_ptr<Shader> own, const Msg::ShaderParam& param,
                                                        StatusBits status) const {
    // The status picks the shader only here; an item with its own shader gets no stencil from its
    // status in this method.
    if (!own) return NewMaterial(GeneralShaderFor(status));
    const auto material = NewMaterial(std::move(own));
    if (param.IsMaskShader) {
        material->Set("_sampMask",
                      PkgResourceManager::Instance->GetTexture(param.MaskTextureQltPath, param.MaskTextureFilePath));
    }
    return material;
}
