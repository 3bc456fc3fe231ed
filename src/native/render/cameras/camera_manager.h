// The cameras through which the story library's things are seen, and its list that places them.
#pragma once

#include <array>

#include "engine/draw/camera.h"
#include "engine/draw/mesh_renderer.h"
#include "messages/screen.h"
#include "native/render/render_manager.h"

class CameraPostEffect;
class TouchMaterialRender;

class CameraManager : public RenderManager<CameraManager, Msg::CameraList> {
public:
    static inline bool LogEnabled = false, PostEffectLogEnabled = false;

    // The library's cameras 0, 1 and 2, and the one that stands in for 0 in a split view.
    std::vector<Ref<Camera>> Camera3D;
    Ref<Camera> Camera2D, Camera2DBg;
    Ref<Camera> Camera3Dminigame;  // the driving game switches and places it

    // In a split view each camera draws into a texture, and a window in the screen shows a part of that.
    std::vector<Ref<Camera>> m_camera3dRenderTextureTargets;
    std::vector<std::shared_ptr<Texture>> m_camera3dRenderTextures;
    std::vector<Ref<Object>> RapidCameras;          // add flat words to those textures
    std::vector<Ref<MeshRenderer>> RenderCamera3D;  // the windows, by camera number
    std::vector<Ref<MeshRenderer>> RenderMesh;      // the pictures behind them
    Ref<Object> ObjSeparateCamera;                  // sees both
    bool IsRapidMode = false;                       // the split view of a rapid debate
    bool IsHanronMode = false;                      // that of a rebuttal; nothing sets it

    std::vector<Ref<::CameraPostEffect>> CameraPostEffects;  // of each in Camera3D
    Ref<::CameraPostEffect> CameraPostEffect() const { return CameraPostEffects.at(0); }

    // Who stands under a point. The camera that finds it out enters itself here.
    Ref<TouchMaterialRender> touchMaterialRender_;
    bool HitCheck(float x, float y, int& type, int& no, Color& color);
    // Nothing calls these.
    void SetEnableOffscreen(bool enable);
    int GetHitColor(float x, float y);
    std::shared_ptr<Texture> GetOffscreenTexture() const;

    static Vector2 GetCaptureTextureSize();  // nothing calls it

    void OnFirstWake() override;
    void OnFrame() override;

private:
    using Entry = Msg::CameraList::Types::CameraInfo;

    void MakeOffscreenTextures();
    void doRender(const Msg::CameraList& list) override;
    void FitToScreen();
    bool IsSplit() const { return IsRapidMode || IsHanronMode; }
    bool PassesOver(const Entry& entry) const;
    void ApplyMain(const Entry& entry);
    void ApplyFurther(const Entry& entry);
    void LayOutWindow(const Entry& entry, const Camera& camera);

    float fovAdjustValue = 0.625f;
    float fittedAspect = 0;
    std::array<float, 4> lastCornersX{};  // of the window of camera 0
    Vector2 m_scale{0}, m_screenOffset{0};
};

// The stage's cameras, which are on only while a story is shown.
class NativeCameraController : public Component {
public:
    static inline Ref<NativeCameraController> Instance;

    std::vector<Ref<Camera>> cameraList;

    static void OnCameraList() { Switch(true); }
    static void OffCameraList() { Switch(false); }

    void OnWake() override;

private:
    static void Switch(bool on);
};
