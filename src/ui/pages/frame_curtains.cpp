/*
 * Derives from one frame of game state how the curtains should look: the name prefix of their
 * pictures, whether the bottom one is shown, and flags for the trial. CurtainsOf is the entry and
 * asks the helpers above it; nothing is stored between frames. The curtain manager turns the
 * prefix into pictures.
 */
#include "ui/pages/frame_curtains.h"

namespace {

bool ShowsCasinoMenu(const auto& game) {
    return game.CasinoTitle.IsActive() || game.CasinoOdds.IsActive() || game.CasinoResult.IsActive();
}

bool IsInCasino(const Msg::UpdateFrame& frame) {
    return ShowsCasinoMenu(frame.SakeNoTukamidori) || ShowsCasinoMenu(frame.SelmarRun) ||
           ShowsCasinoMenu(frame.Monolith) || frame.CasinoPrizeExchange.IsActive() || frame.SlotMachine.IsActive() ||
           frame.SakeNoTukamidori.SakeTukaGame.IsActive() || frame.Monolith.MonolithGame.IsActive() ||
           frame.CasinoWindow.IsActive();
}

bool HasMessageWindow(const Msg::UpdateFrame& frame) {
    const auto& script = frame.PndScriptManager;
    // With the Techou open, no window counts, so the bottom curtain stays.
    if (script.IsTechouOpen()) return false;
    return script.TrialFlashManager.TrialMessage.IsActive() ||
           script.TansakuFlashManager.AdvFlashManager.AdvMessage.IsActive() ||
           script.TansakuFlashManager.DuetrideFlashManager.DuetrideMessage.IsActive() ||
           frame.SuccessUi.SuccessOpeningEventUi.IsActive();
}

// The first match wins: a frame that is both Rpg and in the casino gets "Rpg". An empty string
// means that no mode applies and lets the debate decide.
const char* PrefixOfMode(const Msg::UpdateFrame& frame) {
    if (frame.TabloriaSceneMain.IsActive()) return "Tabloria";
    if (frame.SuccessUi.IsActive) return "Success";
    if (frame.IsRpg) return "Rpg";
    if (IsInCasino(frame)) return "Casino";
    if (frame.PndScriptManager.IsTechouOpen()) return "Techou";
    return "";
}

}  // namespace

FrameCurtains CurtainsOf(const Msg::UpdateFrame& frame, bool isWidescreen) {
    FrameCurtains curtains;
    curtains.IsSaiban = frame.PndScriptManager.Mode == Msg::PndScriptManager::Types::PndScriptSaiban;
    curtains.HasBottom = !HasMessageWindow(frame);
    // Mode and bottom curtain are settled by now. The prefix stays empty, for which the manager
    // shows plain black sides.
    if (isWidescreen) return curtains;

    curtains.Prefix = PrefixOfMode(frame);
    if (!curtains.Prefix.empty()) return curtains;
    const auto& debate = frame.SaibanManager.SaibanGiron;
    // Reached only when no mode gave a prefix. A rapid debate has pictures of its own; an ordinary
    // one sets just its flag and leaves the prefix empty.
    if (debate.IsActive() && debate.IsRapid()) {
        curtains.isRapid = true;
        curtains.Prefix = "Zrj7Rapid";
    } else {
        curtains.isGiron = debate.IsActive();
        curtains.isHanron = frame.SaibanManager.SaibanHanron.IsActive();
    }
    return curtains;
}
