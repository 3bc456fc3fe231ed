// The frame of a scene in which developers try one facility. It lies over the game, which hears neither pointer nor
// gamepad meanwhile and goes on when the scene is closed. Only one is open at a time.
#pragma once

#include "engine/objects/object.h"

class Text;

class TestScene : public Component {
public:
    Ref<Text> Said;  // shows what comes into the debug menu's log from now on
    Ref<Object> FirstSelected;

    static void Open(const std::string& scene);
    static void CloseOpenOne();
    static bool IsOpen() { return !opened.empty(); }

    void Close() { CloseOpenOne(); }

    void OnWake() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    static inline std::string opened;

    Ref<Object> selectedInGame;
    size_t saidBefore = 0;
};
