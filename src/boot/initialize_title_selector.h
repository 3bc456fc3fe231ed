// The developers' screen before the start: input mode, story library, region, emulated platform, window size. What was
// chosen holds for later starts too.
#pragma once

#include "engine/objects/component.h"

class Button;
class CanvasGroup;
class InitializeServerSelector;
class Object;
class SimpleGamePadCatcher;
class Text;
class Toggle;
class ToggleGroup;

class InitializeTitleSelector : public Component {
public:
    static inline float Timeout = 1;  // seconds until autostart, unless the screen is touched

    Ref<Toggle> AutostartToggle, UsePadToggle, UseDLLToggle, UseServerDataToggle;
    // Where the sheets are to come from. They are only remembered: the game reads the shipped ones.
    Ref<Toggle> UseOfflineDataToggle, AllowGoogleDataCatchToggle, ForceUpdateGoogleDataToggle,
        UpdateEditedGoogleDataOnlyToggle;
    Ref<ToggleGroup> RegionToggleGroup, PlatformToggleGroup, ResolutionToggleGroup;  // of toggles named "…:id"
    Ref<Button> StartButton;
    Ref<InitializeServerSelector> ServerSelector;
    Ref<Text> CommitMessage, ApplicationId;
    Ref<CanvasGroup> canvasGroup;
    Ref<SimpleGamePadCatcher> SGPC;

    bool Locked = true;  // the start waits

    void Unlock();  // applies the choices
    void OnStartButtonClick();
    void OnSelectServerButtonClick();

    // A missing value is stored with its default.
    static bool GetBoolSavePref(const std::string& key, bool byDefault);
    static void SetBoolSavePref(const std::string& key, bool value);
    static void SetLastTimeUrl(const std::string& url);

    void OnStart() override;
    void OnFrame() override;

private:
    void Load() const;
    void FixChoices() const;
    void Save() const;

    bool touched = false;
};
