/*
 * Fills one of three window layouts from the caller's option, offers the answers and resolves with
 * the one given. Activation hides every layout, picks one by window type, sets its texts and then
 * its buttons, and plays the opening animation last. Buttons, gamepad, keyboard and timer may all
 * lead to an answer; Answer lets the first through, stores the result and starts the way out. The
 * window itself closes later, in DoClose.
 */
#include "ui/dialogs/yes_no_dialogue_modal.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/input/input.h"
#include "engine/ui/event_system.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/language_swapers.h"
#include "ui/texts/phrase.h"

DESCRIBE(YesNoDialogueBase) {
    c.Field("blackGround", &YesNoDialogueBase::blackGround);
    c.Field("Base", &YesNoDialogueBase::Base);
    c.Field("GoOn", &YesNoDialogueBase::GoOn);
    c.Field("Message", &YesNoDialogueBase::Message);
    c.Field("YesButtonMessage", &YesNoDialogueBase::YesButtonMessage);
    c.Field("NoButtonMessage", &YesNoDialogueBase::NoButtonMessage);
    c.Field("YesButton", &YesNoDialogueBase::YesButton);
    c.Field("NoButton", &YesNoDialogueBase::NoButton);
}
DESCRIBE(ShopYesNoDialogueBase) {
    c.Base<YesNoDialogueBase>();
    c.Field("ItemImage", &ShopYesNoDialogueBase::ItemImage);
    c.Field("ItemName", &ShopYesNoDialogueBase::ItemName);
    c.Field("ItemDescription", &ShopYesNoDialogueBase::ItemDescription);
    c.Field("ChangeStatusText", &ShopYesNoDialogueBase::ChangeStatusText);
    c.Field("OriStatusValue", &ShopYesNoDialogueBase::OriStatusValue);
    c.Field("NewStatusValue", &ShopYesNoDialogueBase::NewStatusValue);
    c.Field("StatusSign", &ShopYesNoDialogueBase::StatusSign);
    c.Field("WeaponSprite", &ShopYesNoDialogueBase::WeaponSprite);
    c.Field("ArmorSprite", &ShopYesNoDialogueBase::ArmorSprite);
}
DESCRIBE(YesNoDialogueModal) {
    c.Base<Modal>();
    c.Field("FullScreenButton", &YesNoDialogueModal::FullScreenButton);
    c.Field("Square", &YesNoDialogueModal::Square);
    c.Field("Rectangle", &YesNoDialogueModal::Rectangle);
    c.Field("Shop", &YesNoDialogueModal::Shop);
    c.Field("SGPC", &YesNoDialogueModal::SGPC);
    c.Field("SPSC", &YesNoDialogueModal::SPSC);
    c.Operation("Yes", &YesNoDialogueModal::Yes);
    c.Operation("No", &YesNoDialogueModal::No);
    c.Operation("PlayClose", &YesNoDialogueModal::PlayClose);
    c.Operation("DoClose", &YesNoDialogueModal::DoClose);
}

namespace {

// Objects without a UIPlayable and inactive ones are passed over, so callers need not know which
// buttons a layout currently shows.
void PlayIfShown(const Object& object, const std::string& state) {
    const auto playable = object.Get<UIPlayable>();
    if (playable && object.IsActive()) playable->Play(state);
}

// "X1000_Y650"
Vector2 SizeOf(YesNoSzieType type) {
    // X1000_Y650 splits into "X1000" and "Y650"; without their first letters they give {1000,
    // 650}. None has no second part, so callers must rule it out first.
    const auto sides = Split(EnumName(type), "_");
    return {*ParseNumber<float>(sides[0].substr(1)), *ParseNumber<float>(sides[1].substr(1))};
}

// Beginning where the rectangular window does, so that it leaves the panel at the lower left in sight, too. With a
// gamepad a question stands above the strip that says what its buttons do, which is wide then.
void StandLow(Object& window, bool asks) {
    // Anchored to the middle of the lower edge with the pivot in the window's own lower left
    // corner: the left side lies 362 units left of the middle, the bottom 26 units up, or 112 for
    // a question with a gamepad.
    window.AnchorMin = window.AnchorMax = {0.5f, 0};
    window.Pivot = {0, 0};
    window.AnchoredPosition = {-362, asks && !GameSetting::IsTouchMode() ? 112 : 26};
}

}  // namespace

Promise<bool> YesNoDialogueModal::Show(std::any param) {
    // The option travels as std::any, and its exact type matters: OnActivateWidget tells a shop
    // option from a plain one by it.
    auto option = std::make_shared<ModalOption>();
    option->Param = std::move(param);
    return Browser::ShowModal<bool>("YesNoDialogueModal", option);
}

void YesNoDialogueModal::OnActivateWidget(ModalOptionPtr modalOption) {
    // The result stays no until an answer replaces it.
    ModalResult = false;
    HideLayouts();
    // Leaves with every layout hidden and current still null, which is why Answer checks current.
    if (!modalOption->Param.has_value()) return Log::Error("Param Is Null");
    // The pointer form gives null for another type, and the plain option is tried next. There the
    // reference form throws std::bad_any_cast if the parameter is neither of the two.
    const auto* shop = std::any_cast<ShopYesNoDialogueOption>(&modalOption->Param);
    const YesNoDialogueOption& option = shop ? *shop : std::any_cast<const YesNoDialogueOption&>(modalOption->Param);
    Log::Info("{}", EnumName(option.yesNoWindowType));
    // The enum's values are the indices into Layouts, so both must keep the same order: Square 0,
    // Rectangle 1, Shop 2.
    current = Layouts().at(static_cast<size_t>(option.yesNoWindowType));
    if (current == &Shop) {
        // A plain option has no item to show. The other way round is allowed: a shop option in
        // another window has just its common fields read.
        if (!shop) throw std::invalid_argument("the shop's window needs a ShopYesNoDialogueOption");
        SetShopDialogueMessage(*shop);
    }

    current->Base->SetActive(true);
    current->blackGround->SetSwitchedOn(option.UseBackGround);
    current->Message->SetText(option.Message);
    // Sizes apply to the square window alone; None keeps the authored size.
    if (current == &Square && option.UesSizeMockup != YesNoSzieType::None) {
        current->Base->SizeDelta = SizeOf(option.UesSizeMockup);
    }
    // On the board, whoever it speaks of stands in the middle of the screen.
    if (current == &Square && !option.UseBackGround && Browser::ExistPage("TalentPlanGame")) {
        StandLow(*current->Base, !option.UseFullScreenButton);
    }
    // Before the animations, because it switches buttons off and PlayIfShown then skips them.
    OfferAnswers(option);
    PlayIfShown(*current->Base, "fl_in");
    PlayIfShown(current->NoButton->GetObject(), "fl_in");
    PlayIfShown(current->YesButton->GetObject(), "fl_in");
    // Comes last, so its fonts and button words replace what was set above.
    if (option.UseSpecificLanguage) UseLanguage(*option.UseSpecificLanguage);
}

void YesNoDialogueModal::HideLayouts() {
    for (const YesNoDialogueBase* layout : Layouts()) {
        // A layout that is not set up in this window has no Base and is left alone.
        if (!layout->Base) continue;
        layout->Base->SetActive(false);
        layout->blackGround->SetSwitchedOn(false);  // it would dim another layout's window
    }
    FullScreenButton->GetObject().SetActive(false);
}

void YesNoDialogueModal::OfferAnswers(const YesNoDialogueOption& option) {
    if (option.OnlyYes) {
        current->NoButton->GetObject().SetActive(false);
        // The key is changed rather than the text, so the swaper still finds the word in its
        // language.
        if (const auto word = current->YesButtonMessage->Get<SimpleLanguageSwaper>()) word->Key = "ok";
    }
    if (option.UseFullScreenButton) {
        SetUpNotice();
        // Zero counts as a time, too: the notice then answers right after opening. The default of
        // -1 starts no timer.
        if (option.AutoCloseTime >= 0) {
            if (current->GoOn) current->GoOn->SetActive(false);  // it goes by itself
            StartRoutine(AnswerAfter(option.AutoCloseTime));
        }
    } else {
        // A question begins with yes selected for the gamepad.
        SGPC->BindDefaultButtonAndAutoSelect(current->YesButton, 0.5f);
    }
    // With nothing to refuse, cancelling means yes as well; it means no for a real question.
    const bool alwaysYes = option.UseFullScreenButton || option.OnlyYes;
    if (alwaysYes) {
        const char* hints = option.UseFullScreenButton ? "YesNoDialogueModalNotice" : "YesNoDialogueModalOk";
        // Hints appear while the window waits for the player. With a time set they are hidden, as
        // no button needs to be pressed.
        option.AutoCloseTime < 0 ? SimpleGuideController::ShowGudieByPageOrModalChange(hints)
                                 : SimpleGuideController::HideGuide();
        SimpleGuideController::SkipShowGuideOnce();  // the one for questions
    }
    SGPC->Cancel_ButtonDownAction = {this, [this, alwaysYes] { Answer(alwaysYes); }};
}

void YesNoDialogueModal::SetUpNotice() {
    // The parent holds both buttons, so their whole row goes, not just the buttons themselves.
    current->NoButton->GetObject().Parent()->SetActive(false);
    current->NoButton->GetObject().SetActive(false);
    current->YesButton->GetObject().SetActive(false);
    FullScreenButton->GetObject().SetActive(true);
    SGPC->SetWaitForSecondToAllowGamePadInput(0.5f);
    // Enter goes through PressFullScreen rather than to Yes directly, so that it counts as a press
    // of the full-screen button and is locked after the first time.
    SGPC->Enter_ButtonDownAction = {this, [this] { PressFullScreen(); }};
    SGPC->BindDefaultButtonAndAutoSelect(FullScreenButton, 0.5f, true);
    if (current->GoOn) {
        current->GoOn->SetActive(true);
        const char* how = GameSetting::IsTouchMode() ? "go_on_touch" : "go_on_pad";
        current->GoOn->GetInChildren<Text>()->SetText(Phrase(LanguageDataGroup::OutGameAll, how));
    }
    if (GameSetting::IsTouchMode()) StartRoutine(AnswerByKey());
    const auto area = current->Message->GetObject().Parent();
    area->SizeDelta = area->AnchoredPosition = Vector2(0);  // the text takes the room of the buttons, too
}

void YesNoDialogueModal::UseLanguage(LanguageKey language) {
    // The language's main font is the fallback; a label's own setting for the same language wins
    // below.
    const auto& font =
        CommonTextManager::Instance->AllLanguageFontSettings.at(static_cast<size_t>(language)).mainFontAsset;
    for (const auto& label : {current->Message, current->YesButtonMessage, current->NoButtonMessage}) {
        label->Font = font;
        const auto swaper = label->Get<SimpleLanguageSwaper>();
        if (!swaper) continue;
        // From here on the font and the words are set by hand, so the swaper must not work on this
        // label any more.
        swaper->SetSwitchedOn(false);
        for (const auto& own : swaper->SpecialLanguageFontSwapSettings) {
            // An entry without a font keeps the main one. If several entries match, the last one
            // with a font counts.
            if (own.targetLanguage == language && own.mainFontAsset) label->Font = own.mainFontAsset;
        }
    }
    const auto text = [language](const char* key) {
        return CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup::IkuseiAll, key, language);
    };
    // Just the button words are looked up. The message stays as the caller passed it, so it must
    // already be in this language.
    current->YesButtonMessage->SetText(text("yes"));
    current->NoButtonMessage->SetText(text("no"));
}

void YesNoDialogueModal::SetShopDialogueMessage(const ShopYesNoDialogueOption& option) {
    // Compares displayed words, not keys: ChangeStatus has to be exactly the text that the current
    // language has for attack or defence, or no sign is shown.
    const auto isStatus = [&](const char* key) {
        return option.ChangeStatus ==
               CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup::IkuseiAll, key);
    };
    Shop.ItemImage->Sprite = option.ItemImageSprite;
    Shop.StatusSign->Sprite = isStatus("msg_buy_atk")   ? Shop.WeaponSprite
                              : isStatus("msg_buy_def") ? Shop.ArmorSprite
                                                        : nullptr;
    for (const auto& picture : {Shop.ItemImage, Shop.StatusSign}) {
        // A picture without a sprite would otherwise still be drawn as an empty area.
        picture->GetObject().SetActive(picture->Sprite != nullptr);
    }
    Shop.ItemName->SetText(option.ItemName);
    Shop.ItemDescription->SetText(option.ItemDescription);
    // The row is hidden when both values are -1. One real value is enough to show it.
    const bool changes = option.OriStatusValue != -1 || option.NewStatusValue != -1;
    Shop.ChangeStatusText->GetObject().Parent()->SetActive(changes);
    Shop.ChangeStatusText->SetText(option.ChangeStatus);
    Shop.OriStatusValue->SetText(std::to_string(option.OriStatusValue));
    Shop.NewStatusValue->SetText(std::to_string(option.NewStatusValue));
    const bool isGain = option.NewStatusValue > option.OriStatusValue;
    // From 10 to 15 the new value keeps its own colour; from 10 to 10 or to 8 it takes the colour
    // of the old one.
    if (!isGain) Shop.NewStatusValue->Color = Shop.OriStatusValue->Color;
}

// ---- answers

void YesNoDialogueModal::PressFullScreen() {
    // Turned off below by the first press, so a second one does nothing.
    if (!FullScreenButton->Interactable) return;
    SGPC->LockGamePadInputAndClearSelect();
    FullScreenButton->Interactable = false;
    // Raises the same click as a tap, so both take one path to the answer.
    FullScreenButton->OnClick.Raise();
}

// Whoever plays with the mouse has a keyboard, too.
Routine YesNoDialogueModal::AnswerByKey() {
    co_await Until([this] {
        // Reaches keeps a key from answering while something else takes this window's input.
        return (Input::KeyDown(Key::Return) || Input::KeyDown(Key::Space)) && EventSystem::Reaches(GetObject());
    });
    Yes();
}

Routine YesNoDialogueModal::AnswerAfter(float seconds) {
    // The timer is not stopped by an earlier answer; Answer then drops this late one.
    co_await Seconds(seconds);
    Yes();
}

void YesNoDialogueModal::Yes() { Answer(true); }
void YesNoDialogueModal::No() { Answer(false); }

void YesNoDialogueModal::Answer(bool yes) {
    // Sets the flag and reads its old value in one step. Every way to answer ends here, so a
    // double click or a timer running out during the way out changes neither the result nor the
    // sound.
    if (std::exchange(isPlayingEnd, true)) return;
    // On a notice the buttons are off, so just the sound is heard.
    if (current) PlayIfShown((yes ? current->YesButton : current->NoButton)->GetObject(), "fl_ok");
    yes ? AudioSystem::J7_DecideSe() : AudioSystem::J7_CancelSe();
    // Must be set before the way out begins, since DoClose closes with whatever stands here.
    ModalResult = yes;
    PlayClose();
}

// Starts the closing animation and returns at once.
void YesNoDialogueModal::PlayClose() { SPSC->AllTopLevelPlayOut(); }
