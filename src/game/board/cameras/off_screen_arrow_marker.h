// Points from the edge of the screen to the squares in reach that lie beyond it or behind a panel there, with an arrow
// for each or with one for each of four directions. It also keeps the mark in the middle of the screen by which the pad
// chooses.
#pragma once

#include <optional>

#include "engine/objects/object.h"

class Camera;
class CanvasGroup;
class Image;
class PoolBehaviour;

struct EdgeArrow {
    Vector2 place;  // in pixels
    float angle;    // degrees from straight up, against the clock: 0 to 360
};

// For a point in pixels, with its distance before the camera as z. None for one in sight. No arrow lies on the covered
// parts of the screen.
std::optional<EdgeArrow> ArrowTowards(Vector3 point, Vector2 screen, float margin,
                                      const std::vector<Rect>& covered = {});

class OffScreenArrowMarker : public Component {
public:
    static inline Ref<OffScreenArrowMarker> Instance;

    Ref<PoolBehaviour> UiArrowPoolObject;
    float ArrowDistanceToEdge = 45;  // pixels
    Ref<CanvasGroup> canvasGroup;
    bool onlyShowFourDirection = false;
    Ref<Image> UpDirection, DownDirection, LeftDirection, RightDirection;
    Ref<Image> CenterMark;

    void BindRenderCamera(const Ref<Camera>& camera);

    void ShowArrowMarker(std::vector<Ref<Object>> targets);
    void CloearAllArrowMarker();
    void ShowEnable(bool isEnable);              // never while the pawn walks
    void SetShowEnableWithCache(bool isEnable);  // only while it has steps left

    void SetMoveCenterMarkEnable(bool isEnable, bool forceClose = false);
    void ForceMarkVisable() { forceCenterMarkOn = true; }
    void StopForceMarkVisable() { forceCenterMarkOn = false; }

    void OnStart() override { Instance = this; }
    void OnLateStep() override;

private:
    std::optional<EdgeArrow> ArrowTo(const Ref<Object>& target) const;
    void PlaceArrows() const;
    void LightDirections() const;

    Ref<Camera> mainCamera;
    std::vector<Ref<Object>> IkuseiMasuHintArrows;  // the targets
    std::vector<Ref<Image>> UiArrows;               // one for each
    std::vector<Rect> panels;                       // where no arrow may lie in this frame
    bool AllowShowAllArrowMarker = false;
    bool forceCenterMarkOn = false;
};
