// Tells over the boot screen which build this is.
#pragma once

#include "engine/objects/object.h"

class Text;

class InitializeDebugView : public Component {
public:
    static inline std::string DebugUserIds;  // a setting: those of the developers, with commas between

    Ref<Text> DebugText;

    static bool isDebugUser(const std::string& uid);  // nothing calls it
    void Redraw();
};
