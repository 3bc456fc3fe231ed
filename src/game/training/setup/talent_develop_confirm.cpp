/*
 * Asks whether to sail and, after a yes, leads from the set-up to the board. Ok and Cancel both go
 * through TakeAnswer, which lets one of them pass, once. GoGame then keeps a fixed order: the
 * screens play out, the set-up is closed, the story plays, the loading screen covers everything,
 * the new run is stored and the board is entered. The modal closes only after all that, with the
 * answer in ModalResult.
 */
#include "game/training/setup/talent_develop_confirm.h"

#include "audio/audio_system.h"
#include "core/scene_load_manager.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/objects/world.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "game/training/setup/select_base_card.h"
#include "game/training/setup/select_base_character.h"
#include "game/training/setup/select_character.h"
#include "input/simple_game_pad_catcher.h"
#include "save/simple_save_text_file.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(TalentDevelopConfirm) {
    c.Base<Modal>();
    c.Field("mainCanvasGroup", &TalentDevelopConfirm::mainCanvasGroup);
    c.Field("Message", &TalentDevelopConfirm::Message);
    c.Field("SGPC", &TalentDevelopConfirm::SGPC);
    c.Field("SPSC", &TalentDevelopConfirm::SPSC);
    c.Operation("Ok", &TalentDevelopConfirm::Ok);
    c.Operation("Cancel", &TalentDevelopConfirm::Cancel);
    c.Operation("GoGame", &TalentDevelopConfirm::GoGame);
}

namespace {

constexpr auto boardScene = "QavMainGame";

// In one store this run takes the place of the one before. Whatever fails or ends from now on, it can be continued.
void BeginAnew(const PresentSlots& presents) {
    SimpleSaveTextFile::StoreLater([&] {
        EventManager::Instance->ResetPlayedIndividualEvents(true);
        QAVUserData::Instance->ClearIkuseiData();
        // The presents are spent here and not at the yes, so a game that ends during the opening
        // story hasn't reached this point yet.
        presents.Spend();
    });
    Trainee().DoSave(true);
}

Routine ShowLoadingScreen() {
    co_await BoardPassage::CoverForEntering(BoardPassage::Cover::AtOnce);
    co_await Seconds(0.5);
}

}  // namespace

Promise<bool> AskToSetSail(PresentSlots presents) {
    // The cast holds even if the modal closes without an answer, since OnActivateWidget puts a
    // bool into ModalResult from the start.
    return Browser::ShowModalUntilGone("TalentDevelopConfirm", std::move(presents))
        .Then(nullptr, [](const std::any& answer) { return std::any_cast<bool>(answer); });
}

void TalentDevelopConfirm::OnActivateWidget(ModalOptionPtr option) {
    // The pointer form of any_cast gives null for a parameter of another type; presentSlots then
    // stays as it was initialised.
    if (const auto* slots = std::any_cast<PresentSlots>(&option->Param)) presentSlots = *slots;
    ModalResult = false;
    // This is the character in training, so SelectCharacter::StartTrainee has to run before the
    // modal opens. BeginAnew saves the same one.
    const std::string name = Phrase(LanguageDataGroup::CharacterName, Trainee().CharacterInfo.Name);
    // One that only another version can continue is given up, too.
    const bool isRunStored = !SimpleSaveTextFile::ReadTextFromMemory(CharacterSaves::CurrentEntry).empty();
    Message->SetText(Phrase(isRunStored ? "title_msg_start" : "select_chara", {{"chara", name}}));
    SGPC->Cancel_ButtonDownAction = {this, [this] { StartRoutine(Cancel()); }};
}

// True for the first call alone: exchange gives back the old false and leaves true behind, so a
// second press, or a cancel during the way out, gets false and its routine ends at once.
bool TalentDevelopConfirm::TakeAnswer() {
    SGPC->LockGamePadInputAndClearSelect(true);
    mainCanvasGroup->Interactable = false;
    return !std::exchange(isAnswered, true);
}

Routine TalentDevelopConfirm::Cancel() {
    if (!TakeAnswer()) co_return;
    AudioSystem::J7_CancelSe();
    // Finally closes the modal even if the animation fails; otherwise it would stay there with its
    // input locked.
    co_await SPSC->TopLevel("Main")->Played("fl_out").Finally(this, [this] { Close(); });
}

Routine TalentDevelopConfirm::Ok() {
    if (!TakeAnswer()) co_return;
    AudioSystem::Common_DecideSe();
    ModalResult = true;
    co_await GoGame(boardScene);
}

Routine TalentDevelopConfirm::GoGame(std::string target) {
    co_await StartRoutine(PlayOut());  // what breaks here, or in the story, doesn't keep the run from beginning
    // This has to follow PlayOut, which still animates these screens through their Instance.
    CloseSetUp();
    co_await StartRoutine(PlayOpeningStory());
    co_await StartRoutine(ShowLoadingScreen());
    // Only the way to the board stores a new run and spends the presents. Any other scene is
    // loaded without BeginAnew.
    if (target == boardScene) {
        Guarded(*this, [this] { BeginAnew(presentSlots); });
        co_await BoardPassage::Enter();
    } else {
        co_await SceneLoadManager::Instance->LoadTargetScene(target, LoadMode::Alone);
    }
    Close();
}

// Each screen is looked up first, as it needn't be open. Their animations are only started; the
// wait is for this modal's own "fl_out", and CloseSetUp follows as soon as that one ends.
Routine TalentDevelopConfirm::PlayOut() {
    SimpleGuideController::HideGuide();
    if (const auto presents = SelectBaseCard::Instance) presents->SPSC->AllTopLevelPlayOut();
    if (const auto characters = SelectBaseCharacter::Instance) characters->SPSC->AllTopLevelPlayOut();
    if (const auto page = SelectCharacter::Instance) page->SPSC->AllTopLevelPlayOut();
    co_await SPSC->TopLevel("Main")->Played("fl_out");
}

// This modal stays, unseen, as the host of what follows.
void TalentDevelopConfirm::CloseSetUp() {
    if (const auto presents = SelectBaseCard::Instance) presents->DoClose();
    if (const auto characters = SelectBaseCharacter::Instance) characters->DoClose();
    if (const auto page = SelectCharacter::Instance) Destroy(&page->GetObject());
    mainCanvasGroup->BlocksRaycasts = false;
    LetsInputThrough = true;
}

Routine TalentDevelopConfirm::PlayOpeningStory() {
    using enum StoryEvent::Titles;
    const auto events = EventManager::Instance;
    AudioSystem::Instance->Bgm->SetClip(nullptr);  // or a scrap of the harbour's tune follows each story
    // The ordinary opening plays before each run. In the bug world a story that has been played is
    // passed over: with the first one seen and the second not, only LonelyBattle plays.
    if (!InBugWorld()) {
        co_await events->PlayEvent(events->GetStoryEvent(TrainingCampStarts), false, false);
        co_return;
    }
    for (const auto title : {ReWelcomeToOstwickIsland, LonelyBattle}) {
        if (!events->HasPlayedStoryEvent(title)) co_await events->PlayEvent(events->GetStoryEvent(title), true, false);
    }
}
