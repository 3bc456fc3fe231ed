// How device pixels, the units of the interface and the story library's canvas relate on this screen.
#pragma once

#include <optional>

#include "core/game_setting.h"
#include "core/util/singleton.h"

class Camera;

class CamScaler : public TovixSingleton<CamScaler> {
public:
    struct ResolutionInfo {
        static constexpr int UiPtbWidth = 1920, UiPtbHeight = 1080;  // the story library's canvas

        int OriginalWidth = 0, OriginalHeight = 0;       // the screen in pixels
        int Width = 0, Height = 0;                       // the picture fitted to 16:9, in pixels
        int UiWidth = 1908, UiHeight = 1080;             // the interface's reference size
        int UiViewWidth = 0, UiViewHeight = 0;           // what is visible of it
        int UiFullWidth = 0, UiFullHeight = 0;           // the same on screens beyond the widest layout
        float UiScale = 1;                               // pixels per unit of the interface
        float FieldOfView = 1;                           // above 1 on screens taller than 16:9
        float AspectRatio = 0;                           // height by width
        float NativeToTarselScale = 1;                   // pixels per unit of the library's low resolution
        int UiNotchSize = 0, UiRoundBezelNotchSize = 0;  // margins at the side, in units
        int ScreenWidth = 0, ScreenHeight = 0;           // half-size screen that the library is told of
        int DeviceScreenWidth = 0, DeviceScreenHeight = 0;
    };

    static constexpr float MaxHeight = 1080;
    static inline int EmulatedNotchSize = 0;
    static inline RunPlatform EmulatedPlatform = RunPlatform::WindowsEditor;  // this value emulates nothing
    static inline int RoundBezelNotchSize = 40;
    static inline std::optional<ResolutionInfo> CurrentScreenInfo;
    static inline std::optional<ResolutionInfo> DefaultScreenInfo;  // the screen at the start

    Ref<Camera> MainCam, SelfCam;

    static ResolutionInfo CalcResolution(int width, int height);
    void ResetAspect();
    static void SetDefaultResolution();
    static int DeviceHeight();  // the most that can be drawn: the screen's height at the start
    static void SendResolutonInfo();

    void OnStart() override { ResetAspect(); }
    void OnFrame() override;

private:
    int originalScreenWidth = 0, originalScreenHeight = 0;  // as last seen
};
