// Copies of what the stage's cameras have drawn. The story library asks for them, and shows them later on its sprites.
#pragma once

#include <array>

#include "engine/draw/texture.h"
#include "messages/screen.h"
#include "native/render/render_manager.h"

// Answers twice, once for each camera, at the end of the frame.
class CameraCaptureManager : public RenderManager<CameraCaptureManager, Msg::ScreenCaptureRequest> {
public:
    static inline bool LogEnabled = false;

    std::shared_ptr<Texture> CaptureTex3D;  // the background and what stands in space; none before the first capture
    std::shared_ptr<Texture> CaptureTex2D;  // the same with all that lies flat in front

    const std::shared_ptr<Texture>& ScreenCaptureTexture3D() const { return CaptureTex3D; }
    const std::shared_ptr<Texture>& ScreenCaptureTexture2D() const { return CaptureTex2D; }

private:
    void doRender(const Msg::ScreenCaptureRequest& mes) override;
};

// One camera at a chosen moment, kept by kind. The link does not hand it any request.
class CameraTakeCaptureManager : public RenderManager<CameraTakeCaptureManager, Msg::TakeScreenCaptureRequest> {
public:
    std::shared_ptr<Texture> GetCapturedTexture(int kind) const { return At(m_captured, kind); }

private:
    void doRender(const Msg::TakeScreenCaptureRequest& mes) override;

    std::array<std::shared_ptr<Texture>, 3> m_captured;
};
