/*
 * Runs the button that lets a pawn with steps left go through the entrance it stands on. The
 * Interactable flag of the canvas group doubles as the record of whether the button is offered:
 * ShowButton and HideButton test it first, so neither animation starts twice. A press asks the
 * player, and a yes clears the hints, closes the dice modal and stops the pawn where it is.
 */
#include "game/board/moving/passing_entrance_button_controller.h"

#include "audio/audio_system.h"
#include "core/util/for_now.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/services/log.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/character_move_direction_hint.h"
#include "game/board/moving/qav_player.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/qav_game_master.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/ui_playable.h"
#include "ui/texts/phrase.h"

DESCRIBE(PassingEntranceButtonController) {
    c.Base<Component>();
    c.Field("textMesh", &PassingEntranceButtonController::textMesh);
    c.Field("uiPlayable", &PassingEntranceButtonController::uiPlayable);
    c.Field("canvasGroup", &PassingEntranceButtonController::canvasGroup);
    c.Operation("OnButtonClick", &PassingEntranceButtonController::OnButtonClick);
}

bool PassingEntranceButtonController::NeedShowButton() {
    const QAVGameMaster& master = *QAVGameMaster::Instance;
    return master.canMoveAmount != 0 && IsEntranceKind(master.Player->currentStopMasu->masuType);
}

void PassingEntranceButtonController::InitializeButtonSetting() {
    if (!NeedShowButton()) return Log::Error("Did not need show PassingEntranceButton , Please check!");
    // The same kinds of square work both ways: on the main map they lead in, on any other map out.
    const bool leadsIn = QAVGameMaster::Instance->mapLoader->CurrentMapName == MapName::MainMap;
    textMesh->SetText(Phrase(leadsIn ? "btn_enter" : "btn_esc"));
    Log::Info("{}{}", leadsIn ? "InitializeForIntoDungeon" : "InitializeForOutToMainMap", textMesh->Content);
    canvasGroup->Interactable = canvasGroup->BlocksRaycasts = true;
    uiPlayable->Play("fl_in");
}

bool PassingEntranceButtonController::IsOffered() const { return canvasGroup->Interactable; }

void PassingEntranceButtonController::ShowButton() {
    if (!IsOffered()) InitializeButtonSetting();
}

void PassingEntranceButtonController::ShowButtonIfNeeded() {
    if (NeedShowButton()) ShowButton();
}

void PassingEntranceButtonController::HideButton() {
    if (!IsOffered()) return;
    canvasGroup->Interactable = canvasGroup->BlocksRaycasts = false;
    uiPlayable->Play("fl_stop");
}

void PassingEntranceButtonController::OnButtonClick() {
    // While its question is open AskToPass switches off BlocksRaycasts alone. A second press is
    // then ignored, though the button still counts as offered.
    if (IsOffered() && canvasGroup->BlocksRaycasts) StartRoutine(AskToPass());
}

Routine PassingEntranceButtonController::AskToPass() {
    const Ref<QAVGameMaster> master = QAVGameMaster::Instance;
    const Acting asking(Act::BlockMasuCheck);
    // Lives as long as the routine, so the button takes presses again after either answer.
    const ForNow pressed(canvasGroup, canvasGroup->BlocksRaycasts, false);
    AudioSystem::Common_DecideSe();
    uiPlayable->Play("fl_ok");
    canvasGroup->Alpha = 1;  // it may have been fading in
    // The answer may also come back without a value; comparing with true makes that count as no.
    if (co_await Question(Phrase("msg_deguchi_battle_stop") + "\n" + Phrase("msg_stop")) != true) {
        ThrowDiceModal::Instance->ShowGuide();
        co_return;
    }

    CharacterMoveDirectionHint::Instance->RemoveAllHint();
    if (ThrowDiceModal::Instance) ThrowDiceModal::Instance->DoClose();
    // The question may have been open for many frames, so the square is looked up anew before the
    // pawn is stopped on it.
    if (IsEntranceKind(master->Player->currentStopMasu->masuType)) master->Player->DoStop();
}
