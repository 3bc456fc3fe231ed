// A strip at the upper edge that tells of trouble with the stored progress. Play goes on below it.
#pragma once

#include "engine/objects/component.h"

class CanvasGroup;
class Text;

class SaveNotice : public Component {
public:
    Ref<CanvasGroup> Strip;
    Ref<Text> Message;

    void OnStart() override { StartRoutine(Watch()); }

private:
    Routine Watch();
    Routine Show(std::string key);
};
