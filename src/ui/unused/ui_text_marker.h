// Gives the label of its object another size in other languages, and its authored text whenever it is shown.
#pragma once

#include "engine/objects/object.h"

class UiTextMarker : public Component {
public:
    bool FontSizeOnly = false;
    float EnFontSize = 0, ZhTwFontSize = 0;  // 0 leaves the size as it is

    void Resolve();  // after the language has changed

    void OnStart() override;
    void OnEnable() override;

private:
    float defaultFontSize_ = 0;  // once started
    std::string saveText_;
};
