// What developers lay over the game, below their menu: a message with a log, a count of seconds, and a gamepad for
// fingers. The HUD is in debug_hud.h.
#pragma once

#include "content/cache/resource_cache.h"
#include "core/util/singleton.h"
#include "engine/objects/event.h"

class Text;
class TouchArea;

// The first call makes the template that is named like the class, and later ones hide and show it.
template <class T>
class ToggledOverlay : public Component {
public:
    static inline Ref<T> Instance;

    static void Toggle();
};

// One line, and below it a log with the newest entry on top.
class DebugMessage : public Component {
public:
    static inline Ref<DebugMessage> Instance;

    Ref<Text> Label;
    bool isShow = false;

    void AddMessage(std::string text) { debugText = std::move(text); }
    void AddLog(const std::string& text) { debugLog.insert(0, text + '\n'); }

    void OnWake() override;
    void OnLateStep() override;

private:
    std::string debugText, debugLog;
};

// Counts seconds of game time, from 1.
class DebugText : public TovixSingleton<DebugText> {
public:
    Ref<::Text> Text;
    bool IsShowing = false;

    void StartShowing();
    void StopShowing() { IsShowing = false; }  // it goes when its next number is due

    void OnStart() override;

private:
    Routine UpdateProcess();
};

// Its keys are the touch areas "Button:0" to "Button:13" below it. What it presses is added to the real gamepad.
class DebugVirtualPad : public ToggledOverlay<DebugVirtualPad> {
public:
    static inline bool ShownAtStart = false;  // a setting

    std::vector<Ref<TouchArea>> AnalogPads;  // the left stick and the right one

    void GameUpdate();  // once the gamepad of a frame has been read

    void OnWake() override;
    void OnDestroy() override;

private:
    std::vector<Ref<TouchArea>> buttons;
    ListenerId afterRead = 0;
};

void PutAmongOverlays(Object& overlay);

template <class T>
void ToggledOverlay<T>::Toggle() {
    if (Instance) return Instance->GetObject().SetActive(!Instance->GetObject().ActiveSelf());
    ResourceCache::CreateAsComponent<T>(std::string(TypeName<T>())).Then(nullptr, [](const Ref<T>& made) {
        Instance = made;
        PutAmongOverlays(made->GetObject());
    });
}
