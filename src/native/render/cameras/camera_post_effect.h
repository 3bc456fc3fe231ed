// The effects that the story library has laid over one camera, each under its id, and copies of that camera's picture.
#pragma once

#include <array>
#include <cstdint>
#include <functional>

#include "engine/draw/camera.h"
#include "engine/draw/image_pass.h"

class CameraPostEffect : public ImagePass {
public:
    using Id = std::uint64_t;
    using OnCaptured = std::function<void(const std::shared_ptr<Texture>&)>;

    struct Pass {
        Id Key;
        std::shared_ptr<Material> Value;
    };
    struct StageFilter {
        Id Key;
        Camera::Stage CameraEvent;
        ListenerId listener;
    };

    std::shared_ptr<Shader> shader;  // of all effects; they differ by keywords and values

    // Both run in the order in which they were added. Of several with one id the first is meant.
    std::vector<Pass> PostEffectMaterialList;  // when the camera has drawn
    std::vector<StageFilter> PostEffectCommandBufferFilterMaterialList;

    std::shared_ptr<Material> GetPostEffectMaterial(Id id);  // added when there is none
    std::shared_ptr<Material> AddPostEffectMaterial(Id id);
    void RemovePostEffectMaterial(Id id);

    std::shared_ptr<Material> CreateCommandBufferMaterial() const { return std::make_shared<Material>(shader); }
    void AddCommandBufferFilter(Id id, std::shared_ptr<Material> material, Camera::Stage cameraEvent);
    void RemoveCommandBufferFilter(Id id);

    // Copies this frame's picture at that stage and reports it at the end of the frame. It stays as it is until the
    // capture after the next.
    void TakeCapture(Camera::Stage cameraEvent, bool flip, OnCaptured onComplete);

    void OnImage(Camera& camera) override;

private:
    void Apply(Camera& camera, const Material& effect);
    const Material* CopyMaterial();

    std::shared_ptr<Texture> unfiltered, blurred;
    std::shared_ptr<Material> m_blitCopyMat;
    std::array<std::shared_ptr<Texture>, 2> m_capturedTextures;
    size_t m_currentIndex = 0;
};
