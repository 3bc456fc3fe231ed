/*
 * Runs one choice of colour from the question to the closing clip. Opening fills in the question
 * and the counts, and a press on a colour starts ThrowDice, which hides the choice, throws, gives
 * the fragments and then closes. A look at the skills goes through Begin as well and leaves the
 * modal open. The flag isLeaving tells OnFree which of the two has happened: whether the choice
 * has to come back or the modal is on its way out.
 */
#include "game/board/squares/ability_masu_event_modal.h"

#include <fmt/format.h>

#include "audio/audio_system.h"
#include "core/util/text.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "game/board/moving/qav_player.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/squares/masu.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/routines/record_routines.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/simple_animplayer.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

namespace {

// Keeps the counters within the four digits of their format: 37 is shown as 0037, and 12000 as
// 9999. Only the display is capped, not what the player owns.
constexpr int mostShown = 9999;
constexpr float pressSeconds = 0.15f;
// Indexed by the value of FragmentType, so the order has to follow that enum.
constexpr const char* colourNames[] = {"kakera_select_r", "kakera_select_b", "kakera_select_g"};

std::string Invitation(bool isChallenge) {
    // Without a square under the pawn the text of the richer kind is used, as for every square
    // that isn't of type Ability.
    const Ref<Masu> square = QAVGameMaster::Instance->Player->currentStopMasu;
    const bool isPoor = square && square->GetMasuType() == MasuType::Ability;
    const std::string words = Phrase(isPoor ? "msg_skill1_stop" : "msg_skill2_stop");
    const auto lines = Split(words, "\n");
    // A challenge shows only the second line of the phrase. A phrase of a single line is shown
    // whole, so the message never depends on an index that isn't there.
    return isChallenge && lines.size() > 1 ? std::string(lines[1]) : words;
}

Routine GiveFragments(FragmentType colour, int face, int count) {
    EventPropertyData gain;
    switch (colour) {
        case FragmentType::Red: gain.FragmentRed = count; break;
        case FragmentType::Blue: gain.FragmentBlue = count; break;
        case FragmentType::Green: gain.FragmentGreen = count; break;
    }
    const std::string name = Phrase(colourNames[static_cast<int>(colour)]);
    const std::string message = Phrase("msg_skill_result", {{"dice", face}, {"kakera", name}, {"count", count}});
    co_await CharacterStateChange(gain, true, true, message);
}

}  // namespace

DESCRIBE(AbilityMasuEventModal) {
    using Self = AbilityMasuEventModal;
    c.Base<Modal>();
    c.Field("FragmentContainer", &Self::FragmentContainer);
    c.Field("MessageContainer", &Self::MessageContainer);
    c.Field("FragmentButtons", &Self::FragmentButtons);
    c.Field("FragmentCountTextList", &Self::FragmentCountTextList);
    c.Field("Message", &Self::Message);
    c.Field("CheckSkillBtn", &Self::CheckSkillBtn);
    c.Field("MainViewCanvasGroup", &Self::MainViewCanvasGroup);
    c.Field("SAplayer", &Self::SAplayer);
    c.Field("SGPC", &Self::SGPC);
    c.Operation("SelectFragment", &Self::SelectFragment);
    c.Operation("OnSkillBtnClick", &Self::CheckSkill);
    c.Operation("DoClose", &Self::DoClose);
}

void AbilityMasuEventModal::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = -1;
    GetFragmentPower = option->GetIntParam("FragmentPower", 1);
    Message->Content = Invitation(option->GetBoolParam("IsChallenge"));
    SetFragmentCounts();
    PadLinks::Row(PadLinks::Of(FragmentButtons), PadLinks::Ends::Joined);
    SGPC->BindDefaultButtonAndAutoSelect(FragmentButtons.front());
    SGPC->Left_ButtonDownAction = {this, [this] { CheckSkill(); }};
    AudioSystem::Common_WindowOpenSe();
}

void AbilityMasuEventModal::SetFragmentCounts() {
    for (size_t i = 0; i < FragmentCountTextList.size(); ++i) {
        const int owned = QAVCoinManager::GetDataByEnum(static_cast<FragmentType>(i));
        FragmentCountTextList[i]->Content = fmt::format("{:04}", std::min(owned, mostShown));
    }
}

void AbilityMasuEventModal::ShowChoice(bool show) {
    FragmentContainer->SetActive(show);
    MessageContainer->SetActive(show);
}

void AbilityMasuEventModal::OnFree() {
    // Once PlayClose has run, the choice must not reappear over the closing clip.
    if (isLeaving) return;
    ShowChoice(true);
    SetFragmentCounts();
    Modal::OnFree();
}

void AbilityMasuEventModal::SelectFragment(int id) {
    // A second press during a running throw is dropped here, before it can make a sound or start
    // another clip.
    if (IsBusy()) return;
    AudioSystem::Common_DecideSe();
    if (const auto look = FragmentButtons.at(id)->Get<UIPlayable>()) look->Play("fl_ok");
    Begin(ThrowDice(static_cast<FragmentType>(id)));
}

Routine AbilityMasuEventModal::ThrowDice(FragmentType colour) {
    co_await Seconds(pressSeconds);
    ShowChoice(false);

    SimpleGuideController::HideGuide();
    // The upper bound is exclusive, so the faces are 4, 5 and 6. With a power of 2, a throw of 5
    // gives 10 fragments. A throw that ends without a number becomes -1.
    const int face = (co_await ThrowForNumber({.MinNumber = 4, .MaxNumber = 7})).value_or(-1);
    // Nothing has been given yet and isLeaving is still false, so OnFree can offer the choice
    // again.
    if (face == -1) co_return;
    co_await StartRoutine(GiveFragments(colour, face, face * GetFragmentPower));  // the modal goes however that ends
    PlayClose();
}

void AbilityMasuEventModal::CheckSkill() { Begin(ShowSkills()); }

Routine AbilityMasuEventModal::ShowSkills() {
    AudioSystem::Common_DecideSe();
    co_await Browser::ShowModalUntilGone("CharacterSkillModal");
}

// The flag is set first, then mouse and pad are shut out, so that nothing can be chosen during the
// clip. The modal itself closes only when the clip calls DoClose.
void AbilityMasuEventModal::PlayClose() {
    isLeaving = true;
    MainViewCanvasGroup->Interactable = false;
    SGPC->LockGamePadInputAndClearSelect(true);
    SAplayer->PlayRandomAnimOnEnd();
}
