// How the interface fits screens of other shapes.
#include "core/cam_scaler.h"

#include <gtest/gtest.h>

#include "core/util/app_util.h"

TEST(CamScaler, MeasuresTheInterfaceOnScreensOfAllShapes) {
    // The view keeps the screen's shape and the scale is screen width over view width. The library
    // usually gets half the view, with 715.5 rounded up to 716, but the widest screen gets 1280
    // where half would be 1261.
    const struct {
        int width, height, viewWidth, viewHeight, libraryWidth, libraryHeight;
        float scale;
    } cases[] = {
        {1920, 1080, 1920, 1080, 960, 540, 1},
        {2048, 1536, 1908, 1431, 954, 716, 2048.0f / 1908},
        {2560, 1080, 2522, 1080, 1280, 540, 1},  // wider than any layout
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.width);
        const auto info = CamScaler::CalcResolution(c.width, c.height);
        EXPECT_EQ(info.UiViewWidth, c.viewWidth);
        EXPECT_EQ(info.UiViewHeight, c.viewHeight);
        EXPECT_EQ(info.ScreenWidth, c.libraryWidth);
        EXPECT_EQ(info.ScreenHeight, c.libraryHeight);
        EXPECT_FLOAT_EQ(info.UiScale, c.scale);
    }
}

TEST(AppUtil, PlacesTravelToTheLibraryAndBack) {
    // Both conversions read this static. Interface places count from the middle with y upwards,
    // native ones from the top left with y downwards: 540 - 1080 gives -540.
    CamScaler::CurrentScreenInfo = CamScaler::CalcResolution(1920, 1080);
    EXPECT_EQ(AppUtil::UiToNativePosition({-960, 540}), Vector2(0, 0));
    EXPECT_EQ(AppUtil::NativeToUiPosition({960, 1080}), Vector2(0, -540));
}
