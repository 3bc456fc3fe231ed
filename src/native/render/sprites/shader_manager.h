// Finds the shader that the story library asks for, and keeps eight general ones that stand in for any.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>

#include "core/util/singleton.h"
#include "engine/draw/material.h"
#include "native/render/sprites/draw_state.h"

class ShaderManager : public SerializedTovixSingleton<ShaderManager> {
public:
    enum General { Plain, MaskBase, MaskTexture, InSpace, InSpaceAdding, InSpaceAlways, InSpaceMaskBase, InSpaceMask };

    static inline bool UseSpShader = true;  // off: everything is drawn with a general shader
    static inline bool LogEnabled = false;  // nothing reads it

    // Values for all shaders of the catch minigame.
    static inline const int CatchGameWaveTextureId = ShaderId("_CatchGameWaveTexture");
    static inline const int CatchGameWaveLeftId = ShaderId("_CatchGameWaveLeft");
    static inline const int CatchGameWaveTopId = ShaderId("_CatchGameWaveTop");
    static inline const int CatchGameWaveRightId = ShaderId("_CatchGameWaveRight");
    static inline const int CatchGameWaveBottomId = ShaderId("_CatchGameWaveBottom");
    static inline const int CatchGameSpotTextureId = ShaderId("_CatchGameSpotTexture");
    static inline const int CatchGameSpotLeftId = ShaderId("_CatchGameSpotLeft");
    static inline const int CatchGameSpotTopId = ShaderId("_CatchGameSpotTop");
    static inline const int CatchGameSpotRightId = ShaderId("_CatchGameSpotRight");
    static inline const int CatchGameSpotBottomId = ShaderId("_CatchGameSpotBottom");

    std::string useGeneralShaderItems_;  // a pattern of the archives and files that get a general shader

    // An item is a flat sprite, one in space or one of a map. None: it is to use a general shader. For a name that is
    // unknown there is the plain general shader, and an error in the log if it is the frame's first.
    std::shared_ptr<Shader> GetShader(const auto& item) { return getShader(item.Shader, item.QltPath, item.FilePath); }
    std::shared_ptr<Shader> getShader(const Msg::ShaderParam& param, const std::string& qltPath,
                                      const std::string& filePath);
    static std::string GetPixelShaderName(const Msg::ShaderParam& param);

    bool UseGernalShader(const auto& item, bool unUseSpShaderReturnValue) const {
        return useGeneralShader(item.QltPath, item.FilePath, unUseSpShaderReturnValue);
    }
    bool useGeneralShader(const std::string& qltPath, const std::string& filePath, bool unUseSpShaderReturnValue) const;

    std::shared_ptr<Shader> GetGeneralShader(int generalIndex) const;
    std::shared_ptr<Shader> GeneralShaderFor(StatusBits status) const;  // plain, masked or mask

    // With the blending, depth test and stencil that belong to the shader.
    std::shared_ptr<Material> NewMaterial(std::shared_ptr<Shader> shader) const;
    // With the item's own shader and the picture of its mask, else with the general shader for its status.
    std::shared_ptr<Material> NewMaterialFor(const auto& item) {
        return NewMaterialFor(GetShader(item), item.Shader, item.Status);
    }

    void OnFirstWake() override;

private:
    std::shared_ptr<Material> NewMaterialFor(std::shared_ptr<Shader> own, const Msg::ShaderParam& param,
                                             StatusBits status) const;

    std::array<std::shared_ptr<Shader>, 8> shaders_;
    std::map<std::string, std::shared_ptr<Shader>> shaderCache_;
    OnceAFrame unknownName;
};
