// Shows the filters that a story asks for.
#pragma once

#include "core/util/singleton.h"

namespace Msg {
struct SuccessScriptCommandFilterRequest;
}

class FilterManager : public SerializedTovixSingleton<FilterManager> {
public:
    std::string WaveLineName = "SceneTransitionUISetter";
    std::string SandStormName = "CRT";

    void ResvMessage(const Msg::SuccessScriptCommandFilterRequest& mes) const;
};
