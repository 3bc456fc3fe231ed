// A marker on something that can be looked into, or the button that stands for it in the overlay's list.
#pragma once

#include "engine/animation/clip_player.h"
#include "native/render/models/model_info.h"

class ObservationInfoParam : public Component {
public:
    enum class Kind { RightUp, RightDown, LeftDown, LeftUp, Num };

    ObservationInfo Info;
    Ref<ClipPlayer> Anim;
    Kind LayoutKind = Kind::RightUp;
    std::vector<Ref<Object>> DirectionSet;  // one for each kind, with the children "Object" and "Chara"
    Ref<Object> LineObj, MarkerObj;         // of a marker: the thread to its button, and the knot at its end
    Ref<Object> IconObj;                    // that button

    void SetParam(const ObservationInfo& info, Kind kind, const Ref<Object>& icon);
    Routine playIdleAnim();  // nothing calls it

    void OnFrame() override;
};
