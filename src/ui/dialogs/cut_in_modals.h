// Pictures that cut into a scene. The player may close them as soon as they have come in; their animation says when.
#pragma once

#include "engine/draw/sprite.h"
#include "ui/pages/page.h"

class Image;
class SimpleAnimplayer;
class SimpleGamePadCatcher;

Promise<> ShowCutIn(std::shared_ptr<Sprite> picture);

class CutInModal : public Modal {
public:
    Ref<Image> mainImage;
    Ref<SimpleAnimplayer> Sa;
    Ref<SimpleGamePadCatcher> SGPC;
    bool isCanClose = false;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnCheckFinished();
    void PlayFadeOut();

    // Called by the animation.
    void UnLockClose() { isCanClose = true; }
    void DoClose() { Close(); }
};

// The secret code that a run has obtained.
class PasswordGutInModal : public Modal {
public:
    Ref<SimpleAnimplayer> Sa;
    Ref<SimpleGamePadCatcher> SGPC;
    bool AllowFadeOut = false;

    void OnActivateWidget(ModalOptionPtr option) override;
    void PlayFadeOut();

    // Called by the animation.
    void doAllowFadeOut() { AllowFadeOut = true; }
    void DoClose() { Close(); }
};
