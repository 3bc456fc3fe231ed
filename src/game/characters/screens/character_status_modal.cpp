/*
 * Shows the trainee's sheet, belongings and fragments, and in its second mode carries the run to
 * its end. During the run, the handlers for options, help and cancel pass through TakesInput. At
 * the end, EndTraining either saves at once or sets up a choice between two characters, whose
 * focus marks hold the pick until AskSaveData saves it. Both ways meet in BackToTitle, which says
 * goodbye, closes the screen and lets the browser take the player off the board. A quick end goes
 * there directly, without saving here.
 */
#include "game/characters/screens/character_status_modal.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/objects/time.h"
#include "game/board/run/qav_game_master.h"   // upwards: it ends a run
#include "game/board/run/talent_plan_game.h"  // upwards: it ends a run
#include "game/characters/screens/character_belongings.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/screens/character_sheet.h"
#include "game/characters/screens/fragment_counts.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

using SaveChoice = CharacterStatusModal::SaveChoice;
DESCRIBE(SaveChoice) {
    c.Field("Choose", &SaveChoice::Choose);
    c.Field("Face", &SaveChoice::Face);
    c.Field("Lv", &SaveChoice::Lv);
    c.Field("Focus", &SaveChoice::Focus);
}

DESCRIBE(CharacterStatusModal) {
    using Status = CharacterStatusModal;
    c.Base<CharacterModal>();
    c.Field("Sheet", &Status::Sheet);
    c.Field("Belongings", &Status::Belongings);
    c.Field("Fragments", &Status::Fragments);
    c.Field("StatusContainer", &Status::StatusContainer);
    c.Field("GameEndContainer", &Status::GameEndContainer);
    c.Field("EndButtons", &Status::EndButtons);
    c.Field("goSkillButton", &Status::goSkillButton);
    c.Field("Kit", &Status::Kit);
    c.Field("EndSaveDataContainer", &Status::EndSaveDataContainer);
    c.Field("OriData", &Status::OriData);
    c.Field("NewData", &Status::NewData);
    c.Field("ItemInfoWindow", &Status::ItemInfoWindow);
    c.Field("ItemInfoImage", &Status::ItemInfoImage);
    c.Field("ItemName", &Status::ItemName);
    c.Field("ItemDescription", &Status::ItemDescription);
    c.Operation("CharacterSkill", &Status::CharacterSkill);
    c.Operation("OnSystemBtnClick", &Status::OnSystemBtnClick);
    c.Operation("OnHelpBtnClick", &Status::OnHelpBtnClick);
    c.Operation("Cancel", &Status::Cancel);
    c.Operation("CloseItemInfoWindow", &Status::CloseItemInfoWindow);
    c.Operation("EndIkusei", &Status::EndIkusei);
    c.Operation("OnSaveOriDataBtnClick", &Status::OnSaveOriDataBtnClick);
    c.Operation("OnSaveNewDataBtnClick", &Status::OnSaveNewDataBtnClick);
    c.Operation("OnSaveOriDataBtnSelect", &Status::OnSaveOriDataBtnSelect);
    c.Operation("OnSaveNewDataBtnSelect", &Status::OnSaveNewDataBtnSelect);
    c.Operation("OnSaveIkuseiDataBtnClick", &Status::OnSaveIkuseiDataBtnClick);
}

namespace {

constexpr float InputDelay = 0.75f, FirstSelectDelay = 0.5f, SelectDelay = 0.15f, FadeTime = 1;

YesNoDialogueOption SmallWindow() { return {.UseBackGround = true, .UesSizeMockup = YesNoSzieType::X800_Y360}; }

Promise<> TellOfTheEnd() {
    AudioSystem::PlaySe("QAV_SE_025");
    return Notice(Phrase("msg_ikusei_end"), SmallWindow());
}

void ShowChoice(const SaveChoice& choice, const CharacterIkuseiData& character) {
    const CharacterList& person = character.CharacterInfo;
    choice.Face->Sprite = CharacterPictures::GetCharacterByRareAndId(person.CardRarity, person.SpriteId);
    choice.Lv->SetText("Lv" + std::to_string(character.Property.BaseProperty.m_Lv));
}

// It outlives the screen.
Routine LeaveBoard(bool quickEnd) {
    auto& bugWorld = QAVUserData::Instance->bugWorldData;
    // Just a finished state is cleared; a state of another kind is left alone.
    if (bugWorld.LastState == QAVUserData::BugWorldState::Finished) {
        bugWorld.ChangeState(QAVUserData::BugWorldState::None);
    }
    // A quick end goes to the title and fades in here. Otherwise the menu is next, and this
    // routine starts no fade.
    co_await Browser::Instance->StartRoutine(BoardPassage::Leave(quickEnd ? "QavTitle" : "QavMenu", !quickEnd));
    if (quickEnd) Browser::FadeIn(0.5f);
}

}  // namespace

void CharacterStatusModal::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = false;
    isGameEnd = option->GetBoolParam("IsGameEnd");
    StatusContainer->SetActive(!isGameEnd);
    GameEndContainer->SetActive(isGameEnd);
    UpdateCharacterInfo(Trainee(), false);
    for (const auto& slot : GetObject().GetAll<StatusSlot>(true, true)) {
        slot->Get<Button>()->OnClick.Add(this, [this, slot] { ShowItemInfo(slot); });
    }
    SGPC->Cancel_ButtonDownAction = {this, [this] { Cancel(); }};

    // At the end allowInputAt keeps its 0, so there is no opening delay. The guide is locked and
    // hidden here, and BackToTitle undoes the lock.
    if (isGameEnd) {
        SGPC->BindDefaultButtonAndAutoSelect(goSkillButton, FirstSelectDelay);
        SimpleGuideController::LockTargetPageOrModal("CharacterStatusModal");
        SimpleGuideController::HideGuide();
        if (TalentPlanGame::Instance->useBugWorldQuickEnd) Begin(BugWorldQuickEnd());
        return;
    }
    // Opened at 10.0, the screen takes options, help and cancel from 10.75 on, though the first
    // slot is selected at about 10.5.
    allowInputAt = Time::Now() + InputDelay;
    SGPC->BindDefaultButtonAndAutoSelect(Belongings->AccessorySlots.at(0)->Get<Button>(), FirstSelectDelay);
    SGPC->Up_ButtonDownAction = {this, [this] { OnSystemBtnClick(); }};
    SGPC->Option_Start_ButtonDownUpAction = {this, [this] { OnHelpBtnClick(); }};
}

// The maximums and the purse come from the current trainee even when `data` is the earlier
// character. Without equipment, those slots keep what they last showed, which is enough for the
// save choice, where Kit is hidden.
void CharacterStatusModal::UpdateCharacterInfo(const CharacterIkuseiData& data, bool withoutEquipment) {
    Sheet->Show(data, Trainee().CharacterWakuwakuEffect.MaxProperty);
    Fragments->Show();
    Belongings->ShowSkills(data);
    if (!withoutEquipment) Belongings->ShowEquipment(data);
}

bool CharacterStatusModal::TakesInput() const { return !IsBusy() && Time::Now() >= allowInputAt; }

// The item window goes first, even at the end of a run. Beyond that, the end of a run can't be
// cancelled, since the player has to get through the saving.
void CharacterStatusModal::Cancel() {
    if (!TakesInput()) return;
    if (IsItemInfoOpen()) return CloseItemInfoWindow();
    if (isGameEnd) return;
    AudioSystem::J7_CancelSe();
    PlayClose();
}

// ---- What a slot holds

bool CharacterStatusModal::IsItemInfoOpen() const { return ItemInfoWindow->GetObject().ActiveSelf(); }

// Refusing while the window is open keeps lastSelectButton on the slot to which the focus must
// return.
void CharacterStatusModal::ShowItemInfo(const Ref<StatusSlot>& slot) {
    if (IsBusy() || IsItemInfoOpen()) return;
    if (!slot->Info) return AudioSystem::Common_ErrorSe();
    AudioSystem::Common_DecideSe();
    lastSelectButton = slot->Get<Button>();
    ItemInfoImage->Sprite = slot->Info->Icon;
    // Without an icon the image is switched off, so that no empty picture stands in the window.
    ItemInfoImage->GetObject().SetActive(slot->Info->Icon != nullptr);
    ItemName->SetText(slot->Info->Name);
    ItemDescription->SetText(slot->Info->Description);
    ItemInfoWindow->GetObject().SetActive(true);
    SGPC->ClearSelectButton();
    SGPC->BindDefaultButtonAndAutoSelect(ItemInfoWindow, SelectDelay, true);
    if (!isGameEnd) SimpleGuideController::ShowGudieByPageOrModalChange("StatusSlotInfo");
}

void CharacterStatusModal::CloseItemInfoWindow() {
    AudioSystem::Common_CancelSe();
    ItemInfoWindow->GetObject().SetActive(false);
    SGPC->ClearSelectButton();
    SGPC->BindDefaultButtonAndAutoSelect(lastSelectButton, SelectDelay, true);
    SimpleGuideController::ShowGudieByPageOrModalChange("CharacterStatusModal");
}

// ---- Other screens

Routine CharacterStatusModal::ShowSkills() {
    AudioSystem::Common_DecideSe();
    co_await Browser::ShowModalUntilGone("CharacterSkillModal");
    // Learning spends fragments and changes skills, so the screen is drawn anew, also when the
    // player merely looked.
    UpdateCharacterInfo(Trainee(), false);
}

void CharacterStatusModal::OnSystemBtnClick() {
    if (TakesInput() && !IsItemInfoOpen()) Begin(ShowOptions());
}

Routine CharacterStatusModal::ShowOptions() {
    AudioSystem::Common_DecideSe();
    ScreenFade fade;
    co_await fade.Out(FadeTime);
    // Not awaited yet, so that the options open under the dark screen and the fade can clear while
    // they are up. Awaiting at once would leave the player in the dark until they closed.
    const auto closed = Browser::ShowModalUntilGone("QavOption?SimpleMode=true");
    fade.In(FadeTime);
    co_await closed;
    QAVGameMaster::Instance->SwitchBgmByMapName();
}

void CharacterStatusModal::OnHelpBtnClick() {
    if (TakesInput() && !IsItemInfoOpen()) Begin(ShowHelp());
}

Routine CharacterStatusModal::ShowHelp() {
    AudioSystem::J7_DecideSe();
    ScreenFade fade;
    co_await fade.Out(FadeTime);
    const auto gone = Browser::ShowModalUntilGone("HelpIkusei?LastSelect=-1");
    co_await gone;
    if (!gone.IsRejected()) fade.HandOver();  // the help clears the screen, coming and going
}

// ---- The end of the run

Routine CharacterStatusModal::EndTraining() {
    // In the bug world, or where the master forbids it, the earlier character isn't even loaded,
    // so there is nothing to choose and the run is saved with false.
    const bool mayKeep = !InBugWorld() && QAVGameMaster::Instance->isAllowNormalSaveData;
    oldData = mayKeep ? Trainee().DoLoadOldIkuseiData() : nullptr;
    if (oldData) {
        AudioSystem::Common_DecideSe();
        co_await Notice(Phrase("msg_save_chara"), SmallWindow());
        // The routine ends here and the buttons take over; saving and leaving then go through
        // AskSaveData.
        OfferSaveChoice();
        co_return;
    }
    QAVUserData::Instance->SaveEndIkuseiData(mayKeep);
    co_await BackToTitle(true);
}

// Needs oldData, which EndTraining sets just before. Starts on the new character.
void CharacterStatusModal::OfferSaveChoice() {
    EndButtons->SetActive(false);
    Kit->SetActive(false);
    EndSaveDataContainer->SetActive(true);
    ShowChoice(OriData, *oldData);
    ShowChoice(NewData, Trainee());
    SelectDataBtn(true);
    SGPC->lastSelect = NewData.Choose;
}

// On touch this just marks the character, and a separate button asks about saving. Otherwise
// choosing asks at once.
void CharacterStatusModal::Choose(bool newData) {
    if (IsBusy()) return;
    SelectDataBtn(newData);
    if (!GameSetting::IsTouchMode()) OnSaveIkuseiDataBtnClick();
}

void CharacterStatusModal::OnSaveOriDataBtnSelect() {
    if (!GameSetting::IsTouchMode() && !IsBusy()) SelectDataBtn(false);
}

void CharacterStatusModal::OnSaveNewDataBtnSelect() {
    if (!GameSetting::IsTouchMode() && !IsBusy()) SelectDataBtn(true);
}

// One of the two focus marks is on at a time, and that mark is the record of the pick:
// OnSaveIkuseiDataBtnClick reads it back.
void CharacterStatusModal::SelectDataBtn(bool newData) {
    AudioSystem::Common_SelectSe();
    NewData.Focus->SetActive(newData);
    OriData.Focus->SetActive(!newData);
    UpdateCharacterInfo(newData ? Trainee() : *oldData, true);
}

// The mark is read before the question opens, so the answer applies to the character picked then.
void CharacterStatusModal::OnSaveIkuseiDataBtnClick() { Begin(AskSaveData(NewData.Focus->ActiveSelf())); }

Routine CharacterStatusModal::AskSaveData(bool overrideWithNew) {
    AudioSystem::Common_DecideSe();
    // Anything but a yes leaves the choice open with nothing saved.
    if (co_await Question(Phrase("msg_save_chara3"), SmallWindow()) != true) co_return;
    QAVUserData::Instance->SaveEndIkuseiData(overrideWithNew);
    co_await BackToTitle(true);
}

Routine CharacterStatusModal::BugWorldQuickEnd() {
    Window->GetObject().SetActive(false);
    co_await BackToTitle(false);
}

// The run is over already, so the board is left whatever breaks on the way.
Routine CharacterStatusModal::BackToTitle(bool needShowEndIkuseiMessage) {
    // Run as a routine of its own, so that a failure in the goodbye doesn't keep the steps below
    // from running.
    co_await StartRoutine(SayGoodbye(needShowEndIkuseiMessage));
    SimpleGuideController::UnlockTargetPageOrModal("CharacterStatusModal");
    Close();
    // The browser runs this routine because the screen is closed by now. The flag is read here and
    // passed as a value.
    Browser::Instance->StartRoutine(LeaveBoard(TalentPlanGame::Instance->useBugWorldQuickEnd));
}

Routine CharacterStatusModal::SayGoodbye(bool needShowEndIkuseiMessage) {
    using BoardPassage::Cover;
    QAVGameMaster::Instance->SGPC->ClearAllEvent();
    QAVGameMaster::HideCenterMark(true);
    if (needShowEndIkuseiMessage) {
        co_await TellOfTheEnd();
    } else {
        co_await NextFrame();  // a modal can't close while it opens
    }
    const bool quickEnd = TalentPlanGame::Instance->useBugWorldQuickEnd;
    co_await BoardPassage::CoverForLeaving(quickEnd ? Cover::AtOnce : Cover::BehindFade);
}
