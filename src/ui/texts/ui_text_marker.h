// Gives the label of its object another size in other languages.
#pragma once

#include "core/util/singleton.h"

class UiTextMarker : public Component {
public:
    float EnFontSize = 0, ZhTwFontSize = 0;  // 0 leaves the size as it is

    void Resolve();  // after the language has changed

    void OnStart() override;
    void OnEnable() override;

private:
    float defaultFontSize_ = 0;  // once started
};
