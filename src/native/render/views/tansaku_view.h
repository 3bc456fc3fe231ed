// The controls over a room that the story library lets the player search. A tap picks who or what is under it; a long
// press lists what is near. The pick goes to the library as `SelectNo`. No story of the sample has such a room, so the
// game manager does not load this view.
#pragma once

#include "native/render/views/observation_info_param.h"
#include "ui/views/base_game_view.h"

class CanvasGroup;
class PoolBehaviour;

class TansakuView : public BaseGameView<Msg::Tansaku::Types::Mode> {
public:
    static inline bool LogEnabled = false;

    Ref<Object> ObservationButton, ObservationButtonOn;
    Ref<::CanvasGroup> SuperObservationFilter;  // closes in on a press that lasts
    Ref<Object> SuperObservationWidget;         // the overlay; its "ButtonRoot" goes to the press
    Ref<TouchArea> VashkiGun;                   // held while walking, it aims at the middle of the screen
    Ref<PoolBehaviour> BaseObsItem;             // markers
    Ref<PoolBehaviour> BaseObsListButton;       // beside it stand the lists "Right" and "Left"

    void OnObservationButtonClick();
    void OnClickObsButton(const ObservationInfoParam& param);
    void OnClickCanceButton();

    void Setup(std::vector<ObservationInfo> list);  // in pixels of the screen
    void Clear();
    void DisableShootTime();  // for a moment no tap picks anything

    // Nothing calls these.
    Vector2 GetObservePos() const { return lastObservePos_; }
    ObservationInfoParam::Kind GetDirection();  // each in turn

    void OnDestroy() override { Release(); }

private:
    using Mode = Msg::Tansaku::Types::Mode;

    Mode getMode(const Msg::UpdateFrame& mes) override { return mes.Tansaku.Mode; }
    void beforeProcess(const Msg::UpdateFrame& mes) override;
    Mergeable<bool> exitButtonEnabled(const Msg::UpdateFrame& mes) override;
    void process(Mode mode, const Msg::UpdateFrame& mes) override;
    void exitMode(Mode, const Msg::UpdateFrame&) override { ShowSplitView(true); }

    void Release();
    void ShowSplitView(bool show);
    void FollowTouch();
    void Aim();
    void Shoot();
    std::optional<Vector2> Tap() const;
    void CheckLongPress();
    void OpenOverlay();
    void CloseOverlay();
    void AddObsItem(const ObservationInfo& info, ObservationInfoParam::Kind dir);

    Vector2 InView(Vector2 pixel) const;
    bool IsReloading() const;

    bool isObserve = false;
    bool hasHiddenSplitView = false;
    double lastShootTime = 0;

    // Of the current touch.
    double lastTouchBeginTime = 0;
    Vector2 lastTouchPos_{0};
    bool lastTouchArea = false;               // it is on the room, and on no control
    bool superObservationTouchStart = false;  // it may open the overlay
    bool isNoCheckObservation = false;        // it has moved too far for that

    bool superObservationMode = false;  // the overlay is open
    Vector2 lastObservePos_{0};
    int dir_counter = 0;
};
