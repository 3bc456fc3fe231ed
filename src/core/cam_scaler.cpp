/*
 * Works out how the screen's pixels map onto an interface laid out for 1908 by 1080 units, and
 * keeps cameras and the story library in step with it. ResetAspect stores the result of
 * CalcResolution in CurrentScreenInfo, and OnFrame repeats that and sends the new sizes when the
 * screen changes. SetDefaultResolution copies the current result, which DeviceHeight prefers from
 * then on. ResetAspect has to run before any of the functions that dereference CurrentScreenInfo.
 */
#include "core/cam_scaler.h"

#include <algorithm>
#include <cmath>

#include "core/debug_log.h"
#include "core/outbox.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "messages/link.h"

DESCRIBE(CamScaler) {
    c.Base<Component>();
    c.Field("MainCam", &CamScaler::MainCam);
    c.Field("SelfCam", &CamScaler::SelfCam);
    c.Static("EmulatedNotchSize", &CamScaler::EmulatedNotchSize);
    c.Static("EmulatedPlatform", &CamScaler::EmulatedPlatform);
    c.Static("RoundBezelNotchSize", &CamScaler::RoundBezelNotchSize);
}

CamScaler::ResolutionInfo CamScaler::CalcResolution(int w, int h) {
    const auto ceil = [](float value) { return static_cast<int>(std::ceil(value)); };
    constexpr float tall = 0.56675065f;    // a little more than 16:9
    constexpr float widest = 0.42816365f;  // layouts are not made for wider screens

    ResolutionInfo info;
    info.OriginalWidth = info.DeviceScreenWidth = w;
    info.OriginalHeight = info.DeviceScreenHeight = h;
    const float ratio = info.AspectRatio = static_cast<float>(h) / static_cast<float>(w);
    // On taller screens the width is fixed and the visible height grows. 2048x1536 has ratio 0.75,
    // so the view is 1431 units high and FieldOfView is 1431 / 1080 = 1.325.
    if (ratio > tall) {
        info.Width = w;
        info.Height = ceil(ratio * static_cast<float>(w));
        info.UiViewWidth = info.UiFullWidth = info.UiWidth;
        info.UiViewHeight = info.UiFullHeight = ceil(ratio * static_cast<float>(info.UiWidth));
        info.FieldOfView = static_cast<float>(info.UiViewHeight) / MaxHeight;
        info.NativeToTarselScale = static_cast<float>(info.Width) / 480;
    } else {
        info.Height = h;
        info.Width = ceil(static_cast<float>(h) / ratio);
        info.UiViewHeight = info.UiFullHeight = info.UiHeight;
        info.UiFullWidth = ceil(MaxHeight / ratio);
        // The visible width stops at 2522 units while the full width keeps growing: 2880x1080 has
        // ratio 0.375, a full width of 2880 and a view of 2522.
        info.UiViewWidth = ratio <= widest ? 2522 : info.UiFullWidth;
        info.NativeToTarselScale = static_cast<float>(info.Height) / 272;
    }
    // The smaller factor lets the whole reference size fit both ways. For 1920x1080 the factors
    // are about 1.006 and 1, so one unit is one pixel.
    info.UiScale =
        std::min(static_cast<float>(w) / static_cast<float>(info.UiWidth), static_cast<float>(h) / MaxHeight);

    const Rect safe = Screen::SafeArea();
    // Without an emulated notch the larger of the left and right insets counts, so one margin is
    // enough for either side.
    const float notch = EmulatedNotchSize != 0 ? static_cast<float>(EmulatedNotchSize)
                                               : std::max(safe.x, static_cast<float>(w) - safe.XMax());
    info.UiNotchSize = static_cast<int>(notch / info.UiScale);
    const auto platform =
        EmulatedPlatform == RunPlatform::WindowsEditor ? GameSetting::CurrentPlatformCache : EmulatedPlatform;
    if (platform == RunPlatform::IPhone && info.UiNotchSize != 0 && ratio < 0.5625f) {
        info.UiRoundBezelNotchSize = static_cast<int>(static_cast<float>(RoundBezelNotchSize) / info.UiScale);
    }
    // Adding one before halving rounds odd sizes up: 2523 becomes 1262.
    info.ScreenWidth = (info.UiFullWidth + 1) / 2;
    info.ScreenHeight = (info.UiFullHeight + 1) / 2;
    return info;
}

void CamScaler::ResetAspect() {
    CurrentScreenInfo = CalcResolution(Screen::Width(), Screen::Height());
    const float view = CurrentScreenInfo->FieldOfView;
    if (MainCam) MainCam->FieldOfView = view;
    if (!SelfCam) return;
    if (SelfCam->Orthographic) {
        SelfCam->Size = view / 10 - SelfCam->Size / 10;
    } else {
        SelfCam->FieldOfView = view;
    }
}

int CamScaler::DeviceHeight() { return (DefaultScreenInfo ? DefaultScreenInfo : CurrentScreenInfo)->OriginalHeight; }

void CamScaler::SetDefaultResolution() {
    DefaultScreenInfo = CurrentScreenInfo;
    DebugLog::Put("Default Resolution h : {0} w: {1}", DefaultScreenInfo->OriginalHeight,
                  DefaultScreenInfo->OriginalWidth);
}

void CamScaler::SendResolutonInfo() {
    auto message = std::make_shared<Msg::ResolusionInfoRequest>();
    message->ScreenWidth = CurrentScreenInfo->ScreenWidth;
    message->ScreenHeight = CurrentScreenInfo->ScreenHeight;
    message->DeviceScreenWidth = CurrentScreenInfo->DeviceScreenWidth;
    message->DeviceScreenHeight = CurrentScreenInfo->DeviceScreenHeight;
    Outbox::Send(message);
}

void CamScaler::OnFrame() {
    const int width = Screen::Width(), height = Screen::Height();
    if (width == originalScreenWidth && height == originalScreenHeight) return;
    // A width of zero means no size has been seen yet. The first frame only records it, since
    // OnStart does the first calculation.
    if (originalScreenWidth != 0) {
        Log::Info("Resolution changed!");
        ResetAspect();
        SendResolutonInfo();
    }
    originalScreenWidth = width;
    originalScreenHeight = height;
}
