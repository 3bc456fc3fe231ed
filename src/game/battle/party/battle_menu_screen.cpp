/*
 * Gives the tower's screens what they share: buttons for touch mode, the gamepad's cursor,
 * closing, and making way for another screen until it has gone.
 */
#include "game/battle/party/battle_menu_screen.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "engine/draw/canvas_group.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"

DESCRIBE(BattleMenuScreen) {
    c.Base<CharacterModal>();
    c.Field("CanvasGroup", &BattleMenuScreen::CanvasGroup);
    c.Field("TouchOnly", &BattleMenuScreen::TouchOnly);
    c.Operation("PlaySelectSe", &BattleMenuScreen::PlaySelectSe);
}

void BattleMenuScreen::OnWake() {
    for (const auto& control : TouchOnly) control->SetActive(GameSetting::IsTouchMode());
}

void BattleMenuScreen::PlaySelectSe() {
    if (!GameSetting::IsTouchMode()) AudioSystem::Common_SelectSe();
}

void BattleMenuScreen::Select(const Ref<Button>& button) { SGPC->BindDefaultButtonAndAutoSelect(button, 0, true); }

void BattleMenuScreen::Leave() {
    // Stops touches from reaching the window while its closing animation still plays.
    Window->Get<::CanvasGroup>()->BlocksRaycasts = false;
    PlayClose();
}

Routine BattleMenuScreen::Visit(std::string address, std::any param) {
    ScreenFade fade;
    co_await fade.Out(1);
    {
        // The old alpha comes back at the end of this block, so the screen is visible again before
        // OnReturn refreshes it, but still under the dark fade.
        const ForNow hidden(CanvasGroup, CanvasGroup->Alpha, 0);
        co_await Browser::ShowModalUntilGone(address, std::move(param));
    }
    OnReturn();
    Window->Play("fl_in");
    co_await fade.In(1);  // in case the other one has left it dark, or never came
}
