/*
 * Covers long work with a sound of its own and gives the old sound back afterwards. Opening locks
 * the gamepad, notes both volumes, and fades the music out and the loop in. DoClose reverses the
 * fades and starts the closing animation, whose end calls CloseModal to unlock, restore the
 * volumes and close. Each stage kills the tweens of the one before, since two on one source would
 * fight over its volume.
 */
#include "ui/dialogs/loading_modal.h"

#include "audio/audio_system.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/simple_animplayer.h"
#include "ui/pages/browser.h"

DESCRIBE(LoadingModal) {
    c.Base<Modal>();
    c.Field("simpleAnimplayer", &LoadingModal::simpleAnimplayer);
    c.Operation("CloseModal", &LoadingModal::CloseModal);
}
DESCRIBE(GameStartModal) {
    c.Base<Modal>();
    c.Operation("DoClose", &GameStartModal::DoClose);
}
DESCRIBE(QavRestartModal) { c.Base<Modal>(); }

namespace {

// Starts from the present volume, so a fade that replaces an unfinished one does not jump.
Tween Fade(const Ref<AudioSource>& source, float volume, float seconds) {
    return Tween::Number(source, source->Volume(), volume, seconds, [source](float v) { source->SetVolume(v); });
}

}  // namespace

void LoadingModal::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("loading", true);
    isClearBgm = option->GetBoolParam("clearBgm");

    AudioSystem& sound = *AudioSystem::Instance;
    // Remembered so that SilenceMusic can tell whether another piece was put in while the music
    // faded.
    oldMusic = sound.Bgm->Clip();
    AudioSystem::SwitchAroundBgm("all/sound/bgm/QAV_SE_048", true, true);
    sound.CheckPlayAroundBgm();
    // Both volumes must be read before the fades below change them, because CloseModal restores
    // them.
    defaultAroundVolume = sound.aroundBgm->Volume();
    defaultBgmVolume = sound.Bgm->Volume();
    musicFade = Fade(sound.Bgm, 0, 0.5f).OnEnd(this, [this] { SilenceMusic(); });
    sound.aroundBgm->SetVolume(0);
    loopFade = Fade(sound.aroundBgm, defaultAroundVolume, 1);
    AudioSystem::StopSe();
    isInitDone = true;
}

void LoadingModal::SilenceMusic() {
    const auto& music = AudioSystem::Instance->Bgm;
    if (!isClearBgm) {
        AudioSystem::PauseBgm();
    } else if (music->Clip() == oldMusic) {  // else the next one is there already
        music->SetClip(nullptr);
    }
}

void LoadingModal::DoClose() {
    if (musicFade.IsRunning()) {  // the work was done sooner than the music faded
        musicFade.Kill();
        // The killed fade can no longer be relied on to do this at its end, and it has to happen
        // before PlayBgm below.
        SilenceMusic();
    }
    loopFade.Kill();
    AudioSystem::PlayBgm();
    musicFade = Fade(AudioSystem::Instance->Bgm, defaultBgmVolume, 0.5f);
    loopFade = Fade(AudioSystem::Instance->aroundBgm, 0, 0.5f);
    simpleAnimplayer->SetBool("Out", true);
}

Routine LoadingModal::CloseBehindFade(float fadeOut) {
    // The fade runs as a separate routine on the browser, so that an error in it does not keep the
    // next line from closing the modal.
    if (Instance) co_await Browser::Instance->StartRoutine(FadeAway(fadeOut));
    if (Instance) Instance->CloseModal();
}

Routine LoadingModal::FadeAway(float fadeOut) {
    ScreenFade fade;
    co_await fade.Out(fadeOut);
    if (Instance) Instance->DoClose();
    // The screen stays dark until the closing animation has run and the modal is gone. Only then
    // does it brighten.
    co_await Until([] { return !Browser::ExistModal("LoadingModal"); });
    fade.In(0.5f);
    co_await NextFrame();
}

// However it was closed.
void LoadingModal::OnDestroy() {
    // An older modal destroyed after a newer one has opened must not release the newer one's lock.
    if (Instance == this) SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("loading", false);
}

void LoadingModal::CloseModal() {
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("loading", false);
    // The tweens have to stop before the volumes are set, or their next step would overwrite them.
    musicFade.Kill();
    loopFade.Kill();
    AudioSystem::PauseAroundBgm();
    AudioSystem::Instance->CheckPlayAroundBgm();  // or the waves would be heard at that volume once more
    AudioSystem::Instance->aroundBgm->SetVolume(defaultAroundVolume);
    AudioSystem::Instance->Bgm->SetVolume(defaultBgmVolume);
    ModalResult = 1;
    Close();
}
