// Clips on a clip player whose end somebody waits for.
#pragma once

#include "engine/animation/clip_player.h"
#include "engine/objects/event.h"
#include "engine/objects/promise.h"

class AnimationEx {
public:
    // The first clip when the name is empty. Resolves in the first frame in which nothing plays any more.
    static Promise<> PlayAndWait(const Ref<ClipPlayer>& animation, const std::string& name = "");
    static Promise<> ReversePlay(const Ref<ClipPlayer>& animation, const std::string& name = "");
};

// Beside a clip player: tells when it has come to its end.
class AnimationExtension : public Component {
public:
    bool DestroyOnFinish = false;  // the object
    std::vector<std::string> SoundNames;
    Event<> OnFinished;

    Promise<> Finished();
    void FinishEvent();  // for an event at a clip's end

    void PlaySound(int n);
    void PlaySound0() { PlaySound(0); }  // for events without an argument
    void PlaySound1() { PlaySound(1); }
    void PlaySound2() { PlaySound(2); }
    void PlaySound3() { PlaySound(3); }
    void PlaySound4() { PlaySound(4); }
    void PlaySound5() { PlaySound(5); }

    void OnWake() override;
    void OnFrame() override;

private:
    bool playing_ = true;
    Ref<ClipPlayer> animation_;
    std::vector<Promise<>> waiting;  // for the next end
};

// The clips of a loaded model: the default one, then its own.
class AnimationClipHolder : public Component {
public:
    std::vector<std::shared_ptr<Clip>> Clips;
};
