/*
 * Turns the end of an animation state and the closing of a card's modal into things that a routine
 * can await before it takes its next step.
 */
#include "game/training/setup/setup_steps.h"

#include "audio/audio_system.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"

namespace SetupSteps {

Promise<> Played(const Ref<UIPlayable>& control, const std::string& state) {
    Promise<> ended;
    control->Play(state, nullptr, [ended] { ended.Resolve(); });
    return ended;
}

Routine ShowCard(std::string query, QavVending::Reward card) {
    co_await Browser::ShowModalUntilGone("QavGachaShowDrawnCardModal?" + query, card);
    AudioSystem::Common_MenuCloseSe();
}

}  // namespace SetupSteps
