// Plays single clips on its object, forwards or backwards.
#pragma once

#include "engine/animation/played_clip.h"

class ClipPlayer : public Animated {
public:
    std::vector<std::shared_ptr<Clip>> Clips;  // the first is played when no name is given
    bool PlayOnWake = false;

    // From its beginning, or from its end backwards; a name that none of the clips has does nothing.
    void Play(const std::string& name);
    void PlayBackwards(const std::string& name);
    void Play() { Play(""); }
    void PlayBackwards() { PlayBackwards(""); }
    void Stop();  // the object stays as it is
    bool IsPlaying() const { return playing != nullptr; }

    void OnWake() override;
    void OnDisable() override;
    void Check() const override;

protected:
    void Advance(float seconds, std::vector<PassedEvent>& events) override;
    void Show() override;

private:
    void Begin(const std::string& name, float speed);

    std::shared_ptr<PlayedClip> playing;
    float speed = 1;
};
