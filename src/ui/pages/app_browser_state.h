// What one layer says of the furniture around the screens. Higher layers override lower ones where they say anything.
#pragma once

#include <functional>

#include "core/util/mergeable.h"

struct AppBrowserState {
    Mergeable<std::function<void()>> ShowBackButton;  // offered when there is an action
    Mergeable<bool> ShowMenuButton, ShowMapButton, ShowExitButton, ShowNextButton;
    Mergeable<bool> ShowCurtain, ShowVrCurtain;

    static AppBrowserState GetDefault();
    void Merge(const AppBrowserState& layer);
};
