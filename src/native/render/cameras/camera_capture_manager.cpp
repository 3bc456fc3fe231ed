/*
 * Answers the library's requests for pictures of the stage by leaving a callback with a camera's
 * CameraPostEffect. doRender fills in the response at once; the callback later stores the texture
 * in the manager and then sends the response, so the texture is in place before the library hears
 * of it. Where no camera can take the picture, the response goes out immediately and the stored
 * textures stay as they were.
 */
#include "native/render/cameras/camera_capture_manager.h"

#include "core/outbox.h"
#include "engine/services/log.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/cameras/camera_post_effect.h"
#include "native/render/recorded_list.h"

DESCRIBE(CameraCaptureManager) {
    c.Base<Component>();
    c.Order(Step::Frame, -60);  // after the cameras are placed
    c.Static("Enabled", &CameraCaptureManager::Enabled);
    c.Static("LogEnabled", &CameraCaptureManager::LogEnabled);
}

DESCRIBE(CameraTakeCaptureManager) {
    c.Base<Component>();
    c.Order(Step::Frame, -60);
    c.Static("Enabled", &CameraTakeCaptureManager::Enabled);
}

namespace {

const CameraCaptureManager::Receiver captureRequests;
const RecordedList::Receiver<CameraTakeCaptureManager, Msg::TakeScreenCaptureRequest> takeRequests;

struct Moment {
    Ref<Camera> camera;
    Camera::Stage stage{};
    bool flip = false;
};

Moment MomentOf(const Msg::TakeScreenCaptureRequest& request) {
    using enum Camera::Stage;
    const CameraManager& cameras = *CameraManager::Instance;
    // A number outside the list falls back to camera 0; this matters only for the two timings that
    // use inSpace.
    const bool isKnown = request.CamNo >= 0 && request.CamNo < std::ssize(cameras.Camera3D);
    const Ref<Camera> inSpace = At(cameras.Camera3D, isKnown ? request.CamNo : 0);
    switch (request.Timing) {
        case Msg::TakeScreenCaptureTiming_Camera3d: return {inSpace, AfterTransparent, false};
        case Msg::TakeScreenCaptureTiming_CameraDisplay: return {inSpace, AfterEverything, true};
        case Msg::TakeScreenCaptureTiming_Integrate: return {cameras.Camera2D, BeforeImagePasses, true};
        case Msg::TakeScreenCaptureTiming_Display: return {cameras.Camera2D, AfterEverything, true};
        // With no camera, doRender answers without taking a picture.
        default: return {};
    }
}

}  // namespace

void CameraCaptureManager::doRender(const Msg::ScreenCaptureRequest& mes) {
    if (LogEnabled) Log::Info("[ResvMessage][ScreenCaptureRequest] type:{} mode:{}", mes.CaptureType, mes.CaptureMode);
    // Both captures share this one response, and the callbacks' copies of the pointer keep it
    // alive until they are done.
    const auto response = std::make_shared<Msg::ScreenCaptureResponse>();
    response->CaptureType = mes.CaptureType;

    const auto inSpace = CameraManager::Instance->CameraPostEffect();
    const auto flat = CameraManager::Instance->Camera2D->Get<CameraPostEffect>();
    if (!inSpace && !flat) return Outbox::Send(response);
    const auto keepIn = [&](std::shared_ptr<Texture> CameraCaptureManager::*kept) {
        // The callback can outlive this call, so it holds its own copies of kept and response; the
        // outer lambda is used only before the return and may work by reference.
        return [self = Ref(this), kept, response](const std::shared_ptr<Texture>& texture) {
            (*self).*kept = texture;
            Outbox::Send(response);
        };
    };
    using enum Camera::Stage;
    if (inSpace) inSpace->TakeCapture(AfterTransparent, false, keepIn(&CameraCaptureManager::CaptureTex3D));
    if (flat) flat->TakeCapture(AfterEverything, false, keepIn(&CameraCaptureManager::CaptureTex2D));
}

void CameraTakeCaptureManager::doRender(const Msg::TakeScreenCaptureRequest& mes) {
    const auto response = std::make_shared<Msg::TakeScreenCaptureResponse>();
    response->Kind = mes.Kind;
    response->Timing = mes.Timing;
    response->CamNo = mes.CamNo;

    const Moment moment = MomentOf(mes);
    const auto effects = moment.camera ? moment.camera->Get<CameraPostEffect>() : nullptr;
    if (!effects) return Outbox::Send(response);
    At(m_captured, mes.Kind);  // an unknown kind ends here, not at the end of the frame
    effects->TakeCapture(moment.stage, moment.flip, [self = Ref(this), response](const auto& texture) {
        // The kind comes from the response, because mes is a reference that may be gone when the
        // callback runs.
        At(self->m_captured, response->Kind) = texture;
        Outbox::Send(response);
    });
}
