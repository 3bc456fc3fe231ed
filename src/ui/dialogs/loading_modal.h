// What is shown while the game is busy with something long, and two small notices.
#pragma once

#include "engine/animation/tween.h"
#include "engine/sound/sound.h"
#include "ui/pages/page.h"

class AudioSource;
class SimpleAnimplayer;

// Silences the game, takes no gamepad input, and plays a sound of its own. Who showed it closes it with DoClose.
class LoadingModal : public Modal {
public:
    static inline Ref<LoadingModal> Instance;

    Ref<SimpleAnimplayer> simpleAnimplayer;  // its truth value "Out" leads to the end, which calls CloseModal

    bool isInitDone = false;  // it has opened

    void OnActivateWidget(ModalOptionPtr option) override;  // "?clearBgm=true": the music does not come back
    void DoClose();
    void CloseModal();
    static Routine CloseBehindFade(float fadeOut);  // if there is one; an error on the way doesn't leave it there
    void OnDestroy() override;

private:
    static Routine FadeAway(float fadeOut);
    void SilenceMusic();

    std::shared_ptr<Sound> oldMusic;
    bool isClearBgm = false;
    float defaultBgmVolume = 0, defaultAroundVolume = 0;
    Tween musicFade, loopFade;
};

// The banner at the beginning of a training run.
class GameStartModal : public Modal {
public:
    void DoClose() { Close(); }  // called by its animation
};

// Stands while changed settings are applied. Nothing opens it.
class QavRestartModal : public Modal {};
