/*
 * Places the stage's cameras as the story library's camera list asks and, when the view is split,
 * lays out the windows they are shown in. OnFrame refits the factors if the screen has changed its
 * shape, then hands over to the base class. doRender switches off the further cameras, chooses the
 * rapid mode and works through the entries in order. That order counts, because ApplyMain stores
 * the corners against which PassesOver compares later entries. Point tests are handed on to the
 * touch renderer.
 */
#include "native/render/cameras/camera_manager.h"

#include <algorithm>

#include "core/cam_scaler.h"
#include "engine/draw/screen.h"
#include "engine/services/log.h"
#include "native/render/cameras/camera_post_effect.h"
#include "native/render/cameras/enum_text.h"
#include "native/render/library_values.h"
#include "native/render/models/touch_material_render.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/curtains.h"

DESCRIBE(CameraManager) {
    c.Base<Component>();
    c.Order(Step::Frame, -70);  // the other renderers look through this frame's cameras
    c.Field("Camera3D", &CameraManager::Camera3D);
    c.Field("Camera2D", &CameraManager::Camera2D);
    c.Field("Camera2DBg", &CameraManager::Camera2DBg);
    c.Field("Camera3Dminigame", &CameraManager::Camera3Dminigame);
    c.Field("m_camera3dRenderTextureTargets", &CameraManager::m_camera3dRenderTextureTargets);
    c.Field("RapidCameras", &CameraManager::RapidCameras);
    c.Field("RenderCamera3D", &CameraManager::RenderCamera3D);
    c.Field("RenderMesh", &CameraManager::RenderMesh);
    c.Field("ObjSeparateCamera", &CameraManager::ObjSeparateCamera);
    c.Static("Enabled", &CameraManager::Enabled);
    c.Static("LogEnabled", &CameraManager::LogEnabled);
    c.Static("PostEffectLogEnabled", &CameraManager::PostEffectLogEnabled);
}

DESCRIBE(NativeCameraController) {
    c.Base<Component>();
    c.Field("cameraList", &NativeCameraController::cameraList);
}

namespace {

const CameraManager::Receiver cameraLists;

using Entry = Msg::CameraList::Types::CameraInfo;

constexpr int splitMainCamera = 3;       // its place in Camera3D
constexpr float wholeScreenLeft = -960;  // a first entry that begins elsewhere splits the view
constexpr float widescreen = 0.5625f;

// NO0 to NO2 are 0 to 2 and serve directly as places in Camera3D, RenderCamera3D and RenderMesh.
enum eGameCameraNo : int {
    GAME_CAMERA_FOREGROUND = -2,
    GAME_CAMERA_DISPLAY,
    GAME_CAMERA_NO0,
    GAME_CAMERA_NO1,
    GAME_CAMERA_NO2,
    GAME_CAMERA_NO0_BG = 10,
    GAME_CAMERA_NO1_BG,
    GAME_CAMERA_NO2_BG,
    GAME_CAMERA_NO0_2D_MODEL = 20,
    GAME_CAMERA_NO1_2D_MODEL,
    GAME_CAMERA_NO2_2D_MODEL,
    GAME_CAMERA_NO_ALL = 30,
    GAME_CAMERA_NO_ALL_BG,
    GAME_CAMERA_NO_ALL_2D_MODEL,
};
enum class CameraType { Top = -2, Ui, None, Back, In, Front };

}  // namespace

template <>
struct EnumRange<eGameCameraNo> {
    static constexpr int First = GAME_CAMERA_FOREGROUND, Last = GAME_CAMERA_NO_ALL_2D_MODEL;
};
template <>
struct EnumRange<CameraType> {
    static constexpr int First = int(CameraType::Top), Last = int(CameraType::Front);
};

namespace {

void LogList(const Msg::CameraList& list) {
    std::string text = fmt::format("[CameraManager] count:{}", list.Camera.size());
    for (const Entry& e : list.Camera) {
        text += fmt::format("\nsortNo:{} no:{} [{}] type:({}){} mat:{}", e.Header.SortOrderNo,
                            NameOrNumber<eGameCameraNo>(e.CamNo), e.Priority, e.CamType,
                            NameOrNumber<CameraType>(e.CamType), e.Mat.size());
        text += fmt::format(" screen:{},{},{},{},{},{},{},{}", e.Screen0X, e.Screen0Y, e.Screen1X, e.Screen1Y,
                            e.Screen2X, e.Screen2Y, e.Screen3X, e.Screen3Y);
        text += fmt::format(" display:{},{},{},{},{},{},{},{}", e.Display0X, e.Display0Y, e.Display1X, e.Display1Y,
                            e.Display2X, e.Display2Y, e.Display3X, e.Display3Y);
    }
    Log::Info("{}", text);
}

void LogCorners(const Mesh& window) {
    for (size_t i = 0; i < window.Positions.size(); ++i) {
        Log::Info("xy{}:{},{}", i, window.Positions[i].x, window.Positions[i].y);
    }
}

std::array<float, 4> CornersX(const Entry& entry) {
    return {entry.Display0X, entry.Display1X, entry.Display2X, entry.Display3X};
}

// Windows are measured from the middle of a canvas that is 1088 high.
Vector3 WindowCorner(float x, float y) { return {(x + 960) / 100, (1088 - (y + 544)) / 100, 0}; }

void Place(Camera& camera, const Entry& entry, float fieldOfView) {
    Object& object = camera.GetObject();
    object.Position = {entry.PositionX, entry.PositionY, entry.PositionZ};
    object.Rotation = {entry.RotationX, entry.RotationY, entry.RotationZ};
    camera.FieldOfView = std::clamp(fieldOfView, 0.01f, 179.0f);  // beyond these there is no projection
    object.SetActive(true);
}

// Large screens are not drawn again at their full size.
int OffscreenSide(int screen, int large) {
    // A side that just reaches the limit shrinks too: with a limit of 1500, 1499 stays and 1500
    // becomes 1000.
    return screen < large ? screen : static_cast<int>(static_cast<float>(screen) * 0.6666667f);
}

bool IsTrial() {
    const auto curtains = AppBrowser::Instance ? AppBrowser::Instance->CurtainManager : nullptr;
    return curtains && curtains->OfLastFrame().IsSaiban;
}

}  // namespace

void CameraManager::OnFirstWake() {
    // The list gets one entry for each camera, even one without an effect, so that both lists
    // share their indices.
    for (const auto& camera : Camera3D) CameraPostEffects.push_back(camera->Get<::CameraPostEffect>());
    MakeOffscreenTextures();
    const bool isSmall = Screen::Width() < DllRenderWidth || Screen::Height() < DllRenderHeight;
    const Vector2 canvas(DllRenderWidth, DllRenderHeight), size = isSmall ? canvas : Screen::Size();
    m_scale = size * 0.001f;
    // The size cancels out here: the offset is half the canvas in hundredths, while m_scale grows
    // with the screen.
    m_screenOffset = size * 0.005f * (canvas / size);
}

// They take memory only once something is drawn into them.
void CameraManager::MakeOffscreenTextures() {
    const int width = OffscreenSide(Screen::Width(), DllRenderWidth);
    const int height = OffscreenSide(Screen::Height(), DllRenderHeight);
    for (size_t i = 0; i < m_camera3dRenderTextureTargets.size(); ++i) {
        const auto texture = Texture::ToDrawInto(width, height, {.shortColor = true, .samples = 2});
        m_camera3dRenderTextures.push_back(texture);
        m_camera3dRenderTextureTargets[i]->Target = texture;
        // The rapid camera draws into the same texture as the target with its index, so there must
        // be at least as many rapid cameras as targets.
        RapidCameras.at(i)->Get<Camera>()->Target = texture;
    }
}

Vector2 CameraManager::GetCaptureTextureSize() {
    const auto& screen = CamScaler::CurrentScreenInfo.value();
    return {screen.UiFullWidth * DllRenderWidth / 1960, screen.UiFullHeight};
}

// A window may change its shape while the library has nothing new to say.
void CameraManager::OnFrame() {
    if (CamScaler::CurrentScreenInfo && CamScaler::CurrentScreenInfo->AspectRatio != fittedAspect) {
        FitToScreen();
        // doRender works the factor from FitToScreen into the angles, so a list applied before the
        // change no longer fits.
        prevMessage = nullptr;
    }
    RenderManager::OnFrame();
}

void CameraManager::FitToScreen() {
    const auto& screen = CamScaler::CurrentScreenInfo;
    if (!screen) return;
    fittedAspect = screen->AspectRatio;
    const bool isWide = screen->AspectRatio <= widescreen;
    // With UiFullHeight equal to MaxHeight this is 5.44 / 1.0074075, about 5.4, the same as for a
    // wide screen; half that height gives 2.7.
    const float tallSize = static_cast<float>(screen->UiFullHeight) / CamScaler::MaxHeight * 272 / 50 / 1.0074075f;
    // An entry with a FovY of 40 is shown at 25 degrees on a wide screen and at 32 on others.
    fovAdjustValue = isWide ? 0.625f : 0.79999995f;
    Camera2D->Size = Camera2DBg->Size = isWide ? 5.4f : tallSize;
}

void CameraManager::doRender(const Msg::CameraList& list) {
    // This comes first because the entries below are placed with fovAdjustValue; it runs for an
    // empty list too.
    FitToScreen();
    if (list.Camera.empty()) return;
    if (LogEnabled) LogList(list);
    // Place switches back on those that the list uses. Camera 0 is not among them, so it keeps its
    // view when the list has nothing for it.
    for (int i = 1; i <= splitMainCamera; ++i) At(Camera3D, i)->GetObject().SetActive(false);
    // Only the first entry decides: for NO0, a Screen0X of -480 turns the mode on and -960 leaves
    // it off.
    IsRapidMode = list.Camera[0].CamNo == GAME_CAMERA_NO0 && list.Camera[0].Screen0X != wholeScreenLeft;
    for (const auto& camera : RapidCameras) camera->SetActive(IsRapidMode);

    for (const Entry& entry : list.Camera) {
        if (entry.CamType != int(CameraType::None) || PassesOver(entry)) continue;
        if (entry.CamNo == GAME_CAMERA_NO0) ApplyMain(entry);
        if (entry.CamNo == GAME_CAMERA_NO1 || entry.CamNo == GAME_CAMERA_NO2) ApplyFurther(entry);
    }

    if (!ObjSeparateCamera) return;
    ObjSeparateCamera->SetActive(IsSplit());
    // ApplyMain may have switched camera 0 on through Place, so this has to follow the loop; the
    // camera at splitMainCamera takes over its view.
    if (ObjSeparateCamera->IsActive()) Camera3D[0]->GetObject().SetActive(false);
}

// The main camera is never passed over. A further one with priority 0 or more is, if its four x
// values exactly equal those last stored by ApplyMain. One with priority -1 is passed over during
// a trial while the view is not split; lower priorities never are.
bool CameraManager::PassesOver(const Entry& entry) const {
    if (entry.CamNo < GAME_CAMERA_NO1) return false;
    if (entry.Priority >= 0) return CornersX(entry) == lastCornersX;
    return entry.Priority == -1 && !IsSplit() && IsTrial();
}

void CameraManager::ApplyMain(const Entry& entry) {
    if (entry.PositionX == 0) return;  // how the library says that it has no camera
    Place(*Camera3D[0], entry, fovAdjustValue * entry.FovY);
    lastCornersX = CornersX(entry);
    if (!IsSplit()) return;
    // 5 * 0.125 is 0.625, the factor of a wide screen, used here whatever the shape of the screen.
    Place(*Camera3D[splitMainCamera], entry, entry.FovY * 5 * 0.125f);
    // CamNo is 0 here, so window and picture 0 show what the camera at splitMainCamera draws.
    LayOutWindow(entry, *Camera3D[splitMainCamera]);
}

void CameraManager::ApplyFurther(const Entry& entry) {
    // doRender has already switched the camera off, so a disabled entry leaves it off.
    if (!entry.Enable) return;
    Camera& camera = *At(Camera3D, entry.CamNo);
    Place(camera, entry, fovAdjustValue * entry.FovY);
    if (IsSplit()) LayOutWindow(entry, camera);
}

void CameraManager::LayOutWindow(const Entry& entry, const Camera& camera) {
    Mesh& window = At(RenderCamera3D, entry.CamNo)->OwnMesh();
    if (LogEnabled && entry.CamNo == GAME_CAMERA_NO0) LogCorners(window);
    // A corner at -960, -544 becomes 0, 10.88: the origin moves to the edge and y turns to run
    // upward. The corners go in as 2, 1, 0, 3, so the two triangles below share the line from
    // corner 2 to corner 1.
    window.Positions = {WindowCorner(entry.Display2X, entry.Display2Y), WindowCorner(entry.Display1X, entry.Display1Y),
                        WindowCorner(entry.Display0X, entry.Display0Y), WindowCorner(entry.Display3X, entry.Display3Y)};
    window.Parts = {{.Indices = {0, 2, 1, 0, 1, 3}}};
    window.Changed();

    MeshRenderer& picture = *At(RenderMesh, entry.CamNo);
    picture.OwnMaterial().Set("_MainTex", camera.Target);
    // The picture moves by the gap between the display and screen corners: Display0X -480 with
    // Screen0X -960 shifts it by 4.8. The y gap is subtracted because y runs downward in the
    // entry.
    picture.GetObject().Position = {m_screenOffset.x + (entry.Display0X - entry.Screen0X) / 100,
                                    m_screenOffset.y - (entry.Display0Y - entry.Screen0Y) / 100, 0};
    picture.GetObject().Scale = {-m_scale.x, 1, -m_scale.y};
}

// ---- who stands under a point

void CameraManager::SetEnableOffscreen(bool enable) { touchMaterialRender_->OffscreenEnable = enable; }

bool CameraManager::HitCheck(float x, float y, int& type, int& no, Color& color) {
    return touchMaterialRender_->HitCheck(x, y, type, no, color);
}

int CameraManager::GetHitColor(float x, float y) { return touchMaterialRender_->GetHitColor2(x, y); }

std::shared_ptr<Texture> CameraManager::GetOffscreenTexture() const { return touchMaterialRender_->RenderTexture(); }

// ---- on and off

void NativeCameraController::OnWake() {
    Instance = this;
    OffCameraList();
}

// Without an Instance the call is dropped, not remembered for a later OnWake.
void NativeCameraController::Switch(bool on) {
    if (!Instance) return;
    for (const auto& camera : Instance->cameraList) {
        if (camera) camera->SetSwitchedOn(on);
    }
}
