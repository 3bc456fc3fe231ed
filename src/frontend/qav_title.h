// The title screen. Behind a loading screen it waits until the game is ready, then greets with music and a voice, and
// leads to the main menu, or a new player into the introduction.
#pragma once

#include "engine/animation/tween.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/sound/sound.h"
#include "ui/pages/page.h"
#include "ui/texts/language_swapers.h"

class QavTitle : public Page {
public:
    Ref<Text> VersionNumber;
    Ref<Image> BlackScreen;  // covers everything until all is ready
    // The prompt. A tap plays its state "fl_ok", as any input of a gamepad does; that state ends with GoToMainMenu.
    Ref<Image> StartBtnImg;
    Ref<SimpleLanguageSwaper> StartWords;
    std::shared_ptr<Sprite> ConsoleStartBtnSprite, TouchStartBtnSprite;
    std::shared_ptr<Sound> JPTitleVoice, OtherTitleVoice;
    Ref<Object> Runa, RunasInks;  // she, and what is left of her in the bug world

    void PlayStart();
    void GoToMainMenu();

    void OnActivatePage(PageOptionPtr option) override;
    void OnFinishPage() override;
    void OnFrame() override;

private:
    Routine Open(std::string scene);
    Routine LoadBehindWaves(std::string scene);
    Routine Load(std::string scene);
    void Greet();
    Routine Leave();
    Routine GoToMenu();
    Routine PlayIntroduction();
    Routine PlayTitleVoice();
    const std::shared_ptr<Sound>& TitleVoice() const;
    void StopTitleVoice();
    void FadeMusic(float volume);
    void RaiseMusic();

    bool isOnChange = false;         // loading, or on the way to the menu
    double allowInputAt = HUGE_VAL;  // that of a gamepad, any of which starts the game
    RoutineHandle titleVoice;
    std::optional<float> musicVolume;  // before the voice lowered it
    Tween musicFade;
};
