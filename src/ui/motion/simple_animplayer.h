// Plays an animator's state at the start, and random ones whenever an animation ends.
#pragma once

#include "ui/motion/simple_event_base.h"

class SimpleAnimplayer : public SimpleEventBase {
public:
    std::string OnStartPlayAnimationName;  // may be empty
    std::vector<std::string> RanplayList;  // the same

    void PlayRandomAnimOnEnd();
    void PlayAnim(std::string state);
    void SetBool(const std::string& name, bool value);
    void SetBool_True(std::string name) { SetBool(name, true); }
    void SetBool_False(std::string name) { SetBool(name, false); }
    void DoDestory() { Destroy(&GetObject()); }

    void OnEnable() override;
    void OnStart() override;

private:
    void Begin();

    ListenerId playNext = 0;
};
