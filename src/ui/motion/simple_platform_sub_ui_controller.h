// One layout of a screen for touch and for gamepads: what differs between platforms, and the groups of animated
// controls that a screen moves in and out by name.
#pragma once

#include "core/game_setting.h"
#include "core/util/singleton.h"
#include "ui/motion/ui_playable.h"

class Button;
class SimpleGamePadCatcher;

// Shows, hides and moves objects when the screen starts, as the platform wants it. Every matching record applies.
class SimplePlatformObjectController : public KinetorEx {
public:
    struct ResetUiPositionInfo {
        Ref<::Object> Object;
        Vector2 NewPosition{0};
    };
    struct Platforms {
        std::vector<RunPlatform> TargetPlatform;
        std::vector<Ref<Object>> SetActiveList, SetOffActiveList;
        std::vector<ResetUiPositionInfo> ResetUiPositionList;
    };
    std::vector<Platforms> AllPlatformSettings;

    void OnStart() override;
};

// Top-level groups are animated objects of the screen; a child group of the same name holds the controls inside one.
//
// A group that already shows a state is not played again, and its end action is not run then. Groups can be played from
// the start step on; what a screen wants earlier it queues.
class SimplePlatformSubUiController : public SimplePlatformObjectController {
public:
    enum class LevelType { Top, Low };
    struct TopLevelUiPlayableContainer {
        std::string GroupKeyName;
        bool AutoFadeInOnStart = false;
        Ref<UIPlayable> Container;
    };
    struct LowLevelUiPlayableChildObject {
        std::string GroupKeyName;
        bool AutoAddOnSelectEvent = false, AutoAddDeSelectEvent = false;  // looks of the selected control
        std::vector<Ref<UIPlayable>> UiObjects;                           // fixed
        std::vector<Ref<UIPlayable>> UiListObjects;                       // those of a list, registered as they come
    };
    // Takes the place of the controller's own fields on these platforms.
    struct PlatFromSubUiInfo {
        std::vector<RunPlatform> TargetPlatform;
        Ref<Button> FirstSelect;
        std::vector<TopLevelUiPlayableContainer> TopLevelUiContainers;
        std::vector<LowLevelUiPlayableChildObject> LowLevelUiPlayableChildObjcects;
    };

    Ref<SimpleGamePadCatcher> SGPC;
    Ref<Button> FirstSelect;
    std::vector<TopLevelUiPlayableContainer> TopLevelUiContainers;
    std::vector<LowLevelUiPlayableChildObject> LowLevelUiPlayableChildObjcects;
    std::vector<PlatFromSubUiInfo> PlatFromSubUiInfos;
    Ref<UIPlayable> CurrentSelect;  // the child selected last

    // ---- top-level groups, with their children where asked
    void TopLevelDoPlay(const std::string& group, const std::string& state, bool alsoChildren = false);
    void TopLevelDoPlayWithEndEvent(const std::string& group, const std::string& state, bool alsoChildren, Owner owner,
                                    std::function<void()> endAction);
    void AllTopLevelPlay(const std::string& state);
    void AllTopLevelPlayOut() { AllTopLevelPlay("fl_out"); }
    // These play "fl_out" and call back at once.
    void AllTopLevelDoNormalOut(const std::function<void()>& callback, bool alsoChildren = false);
    void TopLevelDoNormalOut(const std::string& group, const std::function<void()>& callback,
                             bool alsoChildren = false);
    Ref<UIPlayable> TopLevel(std::string_view group) const;  // none when the screen has no such group

    // ---- controls inside a group
    void LowLevelDoPlay(const std::string& group, const std::string& state);      // the fixed ones
    void LowLevelListDoPlay(const std::string& group, const std::string& state);  // those of the list
    void AllLowLevelDoPlay(const std::string& group, const std::string& state);
    void LowLevelDoAllChildNoramlOut(const std::string& group) { AllLowLevelDoPlay(group, "fl_out"); }
    void CurrentSelectPlay(const std::string& state);
    void AddUiLowLevelUI(const std::string& group, const Ref<UIPlayable>& control, bool playIn);

    void SetAfterStartPlayEvent(const std::string& group, const std::string& state, LevelType level);
    void DoSelectFirest(float delay);

    // The sound of a moving selection. Without another one it is the common cursor's. The first selection is silent.
    void BindNewSelectSe(Owner owner, std::function<void()> sound);
    void ResetSelectSeToNoneAndAutoRebind();

    void OnStart() override;

private:
    using Playing = std::pair<std::string, std::string>;  // a group and a state

    LowLevelUiPlayableChildObject* FindLow(std::string_view group);
    void AddLooks(const Ref<UIPlayable>& control, bool onSelect, bool onDeselect, bool playIn);
    void OnSelect(const Ref<UIPlayable>& control);
    void CheckAndBindDefaultSe();

    // In use since the start; the first of each name.
    std::vector<TopLevelUiPlayableContainer> topLevelCatch;
    std::vector<LowLevelUiPlayableChildObject> lowLevelCatch;
    std::vector<Playing> afterStartTop, afterStartLow;
    OwnedFunction<void()> selectSe;
    bool selectSeBound = false;
};
