// Modals that darken the screen: a single fade by itself, and the notice at start-up.
#pragma once

#include "ui/pages/page.h"

class Image;

// Plays one fade and closes. Its address says which: "SimpleFadeModal?SimpleFadeType=2&Duration=0.85".
class SimpleFadeModal : public Modal {
public:
    Ref<Image> FadeScreen;

    void OnActivateWidget(ModalOptionPtr option) override;
    void CloseModal();
};

class TitleWarningModal : public Modal {
public:
    static inline Ref<TitleWarningModal> Instance;

    void OnActivateWidget(ModalOptionPtr option) override;
    void DoClose();  // called by its template
};
