// The dialogs and small modals that every part of the game opens: what they answer, and when they are gone.
#include "audio/audio_system.h"
#include "engine/draw/text.h"
#include "tests/ui/popup_template.h"
#include "tests/ui/ui_fixture.h"
#include "ui/dialogs/cut_in_modals.h"
#include "ui/dialogs/fade_modals.h"
#include "ui/dialogs/loading_modal.h"
#include "ui/dialogs/popup.h"
#include "ui/dialogs/simple_message_modal.h"
#include "ui/dialogs/yes_no_dialogue_modal.h"
#include "ui/motion/simple_animplayer.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/browser.h"
#include "ui/texts/language_swapers.h"

namespace {

// Reaches the modals through the Browser, as the game does. Each test first registers a template
// that wires up by hand the parts its modal needs.
class DialogTest : public UiFixture {
protected:
    template <class T>
    static Ref<T> Shown() {
        return Browser::Instance->GetObject().GetInChildren<T>();
    }
    static bool Open(const char* name) { return Browser::ExistModal(name); }
};

// ---- fades

TEST_F(DialogTest, AFadeModalPlaysOneFadeAndCloses) {
    AddTemplate<SimpleFadeModal>([](SimpleFadeModal& modal) {
        modal.GetObject().Add<CanvasGroup>();
        modal.FadeScreen = modal.GetObject().Add<Image>();
    });
    // A fade that goes in and out again takes its duration twice: type 3 with 0.5 is fully covered
    // after half a second and gone after one. The unknown type 9 fades nothing and never closes,
    // so it comes last; its open modal would spoil the check of any case after it.
    const struct {
        const char* query;
        float begin, middle;
        float seconds;  // until it is gone; 0: it stays
    } cases[] = {
        {"SimpleFadeType=1", 0, 0.5f, 0.5f},
        {"SimpleFadeType=2&Duration=1", 1, 0.5f, 1},
        {"SimpleFadeType=3&Duration=0.5&SimpleFadeColorType=1", 0, 1, 1},
        {"SimpleFadeType=9&Duration=0.5", 0, 0, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.query);
        const auto done = Browser::ShowModal<int>(std::string("SimpleFadeModal?") + c.query);
        const auto modal = Shown<SimpleFadeModal>();
        const auto group = modal->Get<CanvasGroup>();
        EXPECT_EQ(group->Alpha, c.begin);
        // Stops halfway to look at the alpha. A modal that stays has no end to halve, so one
        // second is taken for it.
        Pass((c.seconds > 0 ? c.seconds : 1) / 2);
        EXPECT_NEAR(group->Alpha, c.middle, 0.01f);
        EXPECT_FALSE(done.IsSettled());
        // Goes an eighth of a second past the end, so the closing does not hang on the exact
        // frame.
        Pass((c.seconds > 0 ? c.seconds : 1) / 2 + 0.125f);
        EXPECT_EQ(done.IsSettled(), c.seconds > 0);
        EXPECT_EQ(Open("SimpleFadeModal"), c.seconds == 0);
    }
}

// With the time scale at 0, game time does not move, so both the fade in and the fade out must go
// by real time.
TEST_F(DialogTest, AMessageFadesEvenWhileTheGameStandsStill) {
    AddTemplate<SimpleMessageModal>([](SimpleMessageModal& modal) {
        modal.canvasGroup = modal.GetObject().Add<CanvasGroup>();
        modal.textUi = modal.GetObject().Add<Text>();
    });
    // The text travels inside an address, where a bare & would start the next parameter.
    Browser::ShowModal("SimpleMessageModal?Message=" + EscapeForAddress("計算中 & more"));
    const auto modal = SimpleMessageModal::Instance;
    EXPECT_EQ(modal->textUi->Content, "計算中 & more");
    Time::SetScale(0);
    Pass(0.5f);
    EXPECT_EQ(modal->textUi->Color.a, 1);
    modal->DoClose();
    Pass(0.9f);
    // The way out takes about a second: the message is still there after 0.9 and gone by 1.15.
    EXPECT_TRUE(SimpleMessageModal::Instance);
    Pass(0.25f);
    EXPECT_FALSE(SimpleMessageModal::Instance);
    // The scale is shared by the whole program, so later tests would stand still without this.
    Time::SetScale(1);
}

// ---- modals that their animation closes

std::shared_ptr<Clip> ClipThatCalls(const char* operation, float seconds) {
    // Makes a clip whose only event calls the named operation, which is how an animation unlocks
    // or closes its modal.
    auto clip = std::make_shared<Clip>();
    clip->Length = seconds;
    clip->Events = {{.Call = operation}};
    clip->OnLoad({});
    return clip;
}

// The clip of the first state unlocks the closing, and the clip of the second closes the modal. A
// confirmation between the two starts the second state.
TEST_F(DialogTest, ACutInClosesAsSoonAsItMay) {
    AddTemplate<CutInModal>([](CutInModal& modal) {
        Object& root = modal.GetObject();
        auto looks = std::make_shared<AnimationController>();
        looks->States = {{"In", {.Clip = ClipThatCalls("UnLockClose", 0.5f)}},
                         {"FadeOut", {.Clip = ClipThatCalls("DoClose", 0.25f)}}};
        root.Add<Animator>()->Controller = looks;
        modal.Sa = root.Add<SimpleAnimplayer>();
        modal.SGPC = root.Add<SimpleGamePadCatcher>();
        modal.mainImage = root.Add<Image>();
    });
    auto option = std::make_shared<ModalOption>();
    const auto picture = std::make_shared<Sprite>();
    // The picture is an object and cannot be written into the address, so it goes along in the
    // option.
    option->Param = picture;
    Browser::ShowModal("CutInModal", option);
    const auto modal = Shown<CutInModal>();
    EXPECT_EQ(modal->mainImage->Sprite, picture);
    Pass(0.25f);
    Press(Key::Escape);  // the back key confirms with touch; too early
    Pass(0.5f);
    // The early key press was dropped and not kept for later, or the way out would have begun by
    // now.
    EXPECT_EQ(modal->Get<Animator>()->StateName(), "In");
    Press(Key::Escape);
    EXPECT_EQ(modal->Get<Animator>()->StateName(), "FadeOut");
    Pass(0.5f);
    EXPECT_FALSE(Open("CutInModal"));
}

// Adds an audio system with two sources, so that a test can watch what the loading modal does to
// the music.
class LoadingTest : public DialogTest {
protected:
    LoadingTest() {
        sound->Bgm = &Make<AudioSource>("Bgm", sound->GetObject());
        sound->aroundBgm = &Make<AudioSource>("aroundBgm", sound->GetObject());
        sound->Bgm->SetClip(std::make_shared<Sound>());
        sound->Bgm->SetVolume(0.5f);
        // A static switch; the destructor turns it back on for the tests that follow.
        AudioSystem::UseAssetboundleFile = false;
        AddTemplate<LoadingModal>(
            [](LoadingModal& modal) { modal.simpleAnimplayer = modal.GetObject().Add<SimpleAnimplayer>(); });
    }
    ~LoadingTest() override { AudioSystem::UseAssetboundleFile = true; }

    // Members are set up before the constructor's body runs, so the sources can be hung on this
    // object there.
    const Ref<AudioSystem> sound = Object::Create("Sound", ui.Get())->Add<AudioSystem>();
};

// While the modal is open the music is turned down and the game pad locked. Closing must undo both
// at once, even in the middle of a fade, and either keep the clip or drop it as the address says.
TEST_F(LoadingTest, TheMusicRestsAndComesBack) {
    const struct {
        const char* address;
        float seconds;  // until the work is done
        bool keepsMusic;
    } cases[] = {
        {"LoadingModal", 0.25f, true},
        {"LoadingModal", 2, true},
        {"LoadingModal?clearBgm=true", 2, false},
        {"LoadingModal?clearBgm=true", 0.25f, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(fmt::format("{} for {} s", c.address, c.seconds));
        const auto music = std::make_shared<Sound>();
        // A new clip for each case, since the one before may have been cleared, and so that the
        // comparison below means exactly this one.
        sound->Bgm->SetClip(music);
        const auto done = Browser::ShowModal<int>(c.address);
        EXPECT_TRUE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT);
        Pass(c.seconds);
        EXPECT_LT(sound->Bgm->Volume(), 0.2f);
        LoadingModal::Instance->DoClose();
        Pass(0.25f);
        // Closes at once, without waiting for the way out that DoClose began. The volume must jump
        // back to 0.5 rather than stay where the fade had brought it.
        LoadingModal::Instance->CloseModal();  // before the fades have ended
        EXPECT_EQ(sound->Bgm->Volume(), 0.5f);
        EXPECT_EQ(sound->Bgm->Clip(), c.keepsMusic ? music : nullptr);
        EXPECT_FALSE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT);
        EXPECT_EQ(*done.Value(), 1);
        Pass(1);
        // A fade that still ran after the closing would have moved the volume by now.
        EXPECT_EQ(sound->Bgm->Volume(), 0.5f);
    }
}

// ---- pop-ups

class PopupTest : public DialogTest {
protected:
    PopupTest() { AddTemplate<Popup>(BuildPopup); }
    // Raising the event directly would get past a locked button, so the check for it is made here.
    static void Click(const Ref<Button>& button) {
        if (button->IsInteractable()) button->OnClick.Raise();
    }
};

TEST_F(PopupTest, AnswersAfterItsDelay) {
    Lines told;
    const auto answer = Popup::Open({.Message = "本当に？",
                                     .NoButtonText = "nein",
                                     .FirstFocusYesButton = false,
                                     .WaitSecond = 1,
                                     .YesCallback = {nullptr, [&] { told.push_back("yes"); }},
                                     .NoCallback = {nullptr, [&] { told.push_back("no"); }}});
    const auto popup = Shown<Popup>();
    EXPECT_EQ(popup->MessageObj->Content, "本当に？");
    // No text was given for this button, so it shows the default one.
    EXPECT_EQ(popup->YesButtonText->Content, "はい");
    EXPECT_EQ(popup->NoButtonText->Content, "nein");
    // The popup was told not to focus the yes button, so the selection lies on the other.
    EXPECT_TRUE(popup->NoButton->IsSelected());
    Pass(0.9f);
    Click(popup->YesButton);
    Press(Key::Escape);
    EXPECT_FALSE(answer.IsSettled());
    Pass(0.2f);
    Click(popup->YesButton);
    EXPECT_TRUE(*answer.Value());
    // One entry shows that the click during the delay was not made up for later, and that the
    // other callback stayed silent.
    EXPECT_EQ(told, Lines{"yes"});
}

// The key goes to the popup on top only. The first popup refuses it while alone, and must not get
// it either when the second one is answered.
TEST_F(PopupTest, TheBackKeyMeansNoWhereItIsAllowed) {
    const auto fixed = Popup::Open({.Message = "stay", .BackKeyEnabled = false});
    Frames(2);
    Press(Key::Escape);
    EXPECT_FALSE(fixed.IsSettled());
    const auto upper = Popup::Open("and this?");
    const auto popup = Shown<Popup>();
    Frames(2);
    Press(Key::Escape);
    EXPECT_FALSE(*upper.Value());
    EXPECT_FALSE(fixed.IsSettled());
    EXPECT_EQ(ScreenLocker::Instance->ModelCount(), 1);
}

TEST_F(PopupTest, MayHaveNoButtonsAtAll) {
    Popup::OpenTextOnly("wait");
    const auto popup = Shown<Popup>();
    EXPECT_EQ(popup->MessageObj->Content, "wait");
    EXPECT_FALSE(popup->YesButton->GetObject().IsActive() || popup->NoButton->GetObject().IsActive());
}

// The second click reaches a popup that has already answered, with no frame in between. It must
// not take the popup below along with it.
TEST_F(PopupTest, TwoAnswersInOneFrameCloseOnePopup) {
    const auto lower = Popup::Open("lower");
    Frames(2);
    Popup::OpenSingle("upper", "well");
    Frames(2);
    // Both modals are of the same type, so the upper one is found by its place as the last child.
    const auto popup = ScreenLocker::Instance->GetObject().Children().back()->Get<Popup>();
    EXPECT_FALSE(popup->NoButton->GetObject().IsActive());
    Click(popup->YesButton);
    Click(popup->YesButton);
    EXPECT_EQ(ScreenLocker::Instance->ModelCount(), 1);
    EXPECT_FALSE(lower.IsSettled());
}

// ---- the game's own question

class YesNoTest : public DialogTest {
protected:
    // Builds the dialog with its three layouts in one window, then a text manager that has the
    // words for the buttons.
    YesNoTest() {
        AddTemplate<YesNoDialogueModal>([](YesNoDialogueModal& modal) {
            Object& root = modal.GetObject();
            modal.SGPC = root.Add<SimpleGamePadCatcher>();
            modal.SPSC = root.Add<SimplePlatformSubUiController>();
            modal.SPSC->SGPC = modal.SGPC;
            modal.FullScreenButton = &Make<Button>("FullScreenButton", root);
            modal.FullScreenButton->OnClick.Bindings = {{&modal, "Yes", {}}};
            auto& window = Make<UIPlayable>("Window", root);
            window.states = {{.name = "fl_in", .animation = ClipOf(0.25f)},
                             {.name = "fl_out", .animation = ClipOf(0.25f)}};
            // The dialog closes when the animation of the way out ends, so an answer is delivered
            // only after fl_out has played for its quarter of a second.
            window.states[1].onAnimationEnd.Bindings = {{&modal, "DoClose", {}}};
            modal.SPSC->TopLevelUiContainers = {{"Window", true, &window}};
            // The parts that all three layouts share. The image of the base is its background too,
            // so a layout that is not in use must have it switched off.
            const auto fill = [&](YesNoDialogueBase& layout, const char* name) {
                Object& base = Make<Image>(name, window.GetObject()).GetObject();
                layout.Base = &base;
                layout.blackGround = base.Get<Image>();
                layout.Message = &Make<Text>("Message", Make<Image>("Area", base).GetObject());
                Object& row = Make<Image>("Buttons", base).GetObject();
                layout.YesButton = &Make<Button>("YesButton", row);
                layout.NoButton = &Make<Button>("NoButton", row);
                layout.YesButtonMessage = &Make<Text>("Label", layout.YesButton->GetObject());
                layout.NoButtonMessage = &Make<Text>("Label", layout.NoButton->GetObject());
            };
            fill(modal.Square, "Square");
            fill(modal.Rectangle, "Rectangle");
            fill(modal.Shop, "Shop");
            modal.Shop.ItemImage = &Make<Image>("ItemImage", *modal.Shop.Base);
            modal.Shop.StatusSign = &Make<Image>("StatusSign", *modal.Shop.Base);
            modal.Shop.ItemName = &Make<Text>("ItemName", *modal.Shop.Base);
            modal.Shop.ItemDescription = &Make<Text>("ItemDescription", *modal.Shop.Base);
            Object& status = Make<Image>("Status", *modal.Shop.Base).GetObject();
            modal.Shop.ChangeStatusText = &Make<Text>("ChangeStatusText", status);
            modal.Shop.OriStatusValue = &Make<Text>("OriStatusValue", status);
            modal.Shop.NewStatusValue = &Make<Text>("NewStatusValue", status);
        });
        // Created inactive, so that the download is already turned off when the manager is
        // switched on.
        auto& texts = *Object::Create("Texts", nullptr, false)->Add<CommonTextManager>();
        texts.SkipDownload = true;
        texts.GetObject().SetActive(true);
        std::vector<SheetTable> tables(11);
        // Each row holds a key and its Japanese, English and Chinese text. All tables get the same
        // rows, so it does not matter in which of them a key is looked up.
        for (auto& table : tables) table.text = "yes,はい,Yes,是\nno,いいえ,No,否\nmsg_buy_atk,攻撃,Attack,攻";
        texts.DataProcess(tables);
        texts.AllLanguageFontSettings.resize(3);
    }
};

// No is answered before Yes, so the result must be false. After 0.2 seconds the way out of 0.25 is
// still running and the answer is open; after 0.4 it is there.
TEST_F(YesNoTest, TheFirstAnswerCountsAndComesAfterTheWayOut) {
    const auto answer = YesNoDialogueModal::Ask(
        YesNoDialogueOption{.UseBackGround = true, .UesSizeMockup = YesNoSzieType::X1000_Y360, .Message = "Leave?"});
    const auto modal = Shown<YesNoDialogueModal>();
    EXPECT_EQ(modal->Square.Message->Content, "Leave?");
    EXPECT_EQ(modal->Square.Base->SizeDelta, Vector2(1000, 360));
    EXPECT_TRUE(modal->Square.Base->IsActive());
    EXPECT_FALSE(modal->Rectangle.Base->IsActive());
    EXPECT_TRUE(modal->Square.blackGround->IsSwitchedOn());
    EXPECT_FALSE(modal->Rectangle.blackGround->IsSwitchedOn()) << "it would lie over the other one's window";
    Pass(0.5f);
    modal->No();
    modal->Yes();
    Pass(0.2f);
    EXPECT_FALSE(answer.IsSettled());
    Pass(0.2f);
    EXPECT_FALSE(*answer.Value());
    EXPECT_FALSE(Open("YesNoDialogueModal"));
}

// Where there is something to refuse, cancel means no. A dialog with only a yes button, or one
// that is a single large button, has no such answer, so cancel confirms it.
TEST_F(YesNoTest, CancelAnswersWhatTheDialogOffers) {
    const struct {
        const char* name;
        YesNoDialogueOption option;
        bool answer;
    } cases[] = {
        {"a question", {}, false},
        {"only yes", {.OnlyYes = true}, true},
        {"a notice", {.UseFullScreenButton = true}, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const auto answer = YesNoDialogueModal::Ask(c.option);
        Pass(1);
        Shown<YesNoDialogueModal>()->SGPC->Cancel_ButtonDownAction();
        Pass(0.5f);
        // Stops here if the answer is still missing, because the next line reads it.
        ASSERT_TRUE(answer.Value());
        EXPECT_EQ(*answer.Value(), c.answer);
    }
}

TEST_F(YesNoTest, ANoticeTakesATapOrClosesByItself) {
    GameSetting::CurrentPlatformCache = RunPlatform::WindowsPlayer;
    YesNoDialogueOption notice{.UseFullScreenButton = true, .AutoCloseTime = 2};
    const auto alone = YesNoDialogueModal::Ask(notice);
    Pass(1.9f);
    EXPECT_FALSE(alone.IsSettled());
    Pass(0.6f);
    EXPECT_TRUE(*alone.Value());

    const auto tapped = YesNoDialogueModal::Ask(notice);
    Pass(1);
    const auto modal = Shown<YesNoDialogueModal>();
    EXPECT_TRUE(modal->FullScreenButton->IsSelected());
    EXPECT_FALSE(modal->Square.YesButton->GetObject().IsActive());
    modal->SGPC->Enter_ButtonDownAction();
    // The second press falls into the way out and must change nothing.
    modal->SGPC->Enter_ButtonDownAction();
    Pass(0.5f);
    EXPECT_TRUE(*tapped.Value());
    // Goes well past the two seconds of the automatic answer, which would now act on a closed
    // dialog.
    Pass(2);  // the automatic answer is no more
}

TEST_F(YesNoTest, OnTheBoardItStandsBelowTheMiddleUnlessItDimsIt) {
    // An object of this name under the page root is enough for the dialog to take the board to be
    // open.
    Object::Create("TalentPlanGame", Browser::Instance->PageRoot.Get());
    for (const bool dims : {false, true}) {
        YesNoDialogueModal::Ask(YesNoDialogueOption{.UseBackGround = dims, .UesSizeMockup = YesNoSzieType::X1000_Y360});
        // The anchor 0 is the lower edge and 0.5 the middle of the parent.
        EXPECT_EQ(Shown<YesNoDialogueModal>()->Square.Base->AnchorMax.y, dims ? 0.5f : 0);
        Browser::CloseModal("YesNoDialogueModal");
        // Gives the closed dialog a frame to go, so that the next search finds the new one.
        Frames(1);
    }
}

// The option names a language for this dialog alone, so the buttons take the English column of the
// table.
TEST_F(YesNoTest, MayKeepToOneLanguage) {
    YesNoDialogueModal::Ask(YesNoDialogueOption{.UseSpecificLanguage = LanguageKey::US});
    const auto modal = Shown<YesNoDialogueModal>();
    EXPECT_EQ(modal->Square.YesButtonMessage->Content, "Yes");
    EXPECT_EQ(modal->Square.NoButtonMessage->Content, "No");
}

// Without values the row for the status stays hidden. An old value of 0 counts as a value, so a
// change from 0 to 12 is shown.
TEST_F(YesNoTest, TheShopShowsWhatChanges) {
    ShopYesNoDialogueOption option;
    option.yesNoWindowType = YesNoWindowType::Shop;
    option.ItemName = "Lantern";
    YesNoDialogueModal::Ask(option);
    auto modal = Shown<YesNoDialogueModal>();
    EXPECT_EQ(modal->Shop.ItemName->Content, "Lantern");
    EXPECT_FALSE(modal->Shop.ChangeStatusText->GetObject().IsActive());
    Browser::CloseModal("YesNoDialogueModal");
    Frames(1);

    option.OriStatusValue = 0;
    option.NewStatusValue = 12;
    YesNoDialogueModal::Ask(option);
    modal = Shown<YesNoDialogueModal>();
    EXPECT_TRUE(modal->Shop.ChangeStatusText->GetObject().IsActive());
    EXPECT_EQ(modal->Shop.NewStatusValue->Content, "12");
}

// ---- groups of controls

class SubUiTest : public DialogTest {
protected:
    SubUiTest() {
        // Kept inactive while the groups are put together; a test switches the screen on when its
        // own settings are made, and the controller starts from them.
        screen->SetActive(false);
        controller->SGPC = screen->Add<SimpleGamePadCatcher>();
        group = MakeControl("Main");
        // Two groups share a name on purpose: a search by name must take the first and leave the
        // second alone.
        controller->TopLevelUiContainers = {{"Main", true, group}, {"Main", true, MakeControl("Second of that name")}};
        for (int i = 0; i < 4; ++i) children.push_back(MakeControl("Child"));
        // Takes fl_out away from the third child, so that one control in the middle lacks a state
        // that the others have.
        children[2]->states.pop_back();
        controller->LowLevelUiPlayableChildObjcects = {{"Main", true, true, children, {}}};
    }
    Ref<UIPlayable> MakeControl(const char* name) {
        auto& control = Make<UIPlayable>(name, *screen);
        control.states = {{.name = "fl_in", .animation = ClipOf(0.25f)},
                          {.name = "fl_wait"},
                          {.name = "fl_wait_on"},
                          {.name = "fl_out", .animation = ClipOf(0.25f)}};
        return &control;
    }
    // Empty for a control that has not played anything yet, which is how a test sees that a group
    // was left out.
    static std::string StateOf(const Ref<UIPlayable>& control) {
        return control->currentState() ? control->currentState()->name : "";
    }

    const Ref<Object> screen = Object::Create("Screen", ui.Get());
    const Ref<SimplePlatformSubUiController> controller = screen->Add<SimplePlatformSubUiController>();
    Ref<UIPlayable> group;
    std::vector<Ref<UIPlayable>> children;
};

// A request by name goes to the group and, if wanted, to its children in order. What was asked for
// before the first frame is lost, because the start plays fl_in.
TEST_F(SubUiTest, PlaysGroupsByName) {
    controller->SetAfterStartPlayEvent("Main", "fl_wait", SimplePlatformSubUiController::LevelType::Low);
    screen->SetActive(true);
    controller->TopLevelDoPlay("Main", "fl_out");  // too early
    Frames(1);
    EXPECT_EQ(StateOf(group), "fl_in");
    EXPECT_EQ(StateOf(controller->TopLevelUiContainers[1].Container), "");
    EXPECT_EQ(StateOf(children[3]), "fl_wait");

    int ended = 0;
    // The third argument takes the children along. The end callback comes once the quarter of a
    // second of fl_out is over.
    controller->TopLevelDoPlayWithEndEvent("Main", "fl_out", true, nullptr, [&] { ++ended; });
    EXPECT_EQ(StateOf(children[1]), "fl_out");
    EXPECT_EQ(StateOf(children[2]), "fl_wait");  // it has no such state, and so ends the walk
    EXPECT_EQ(StateOf(children[3]), "fl_wait");
    Pass(0.5f);
    EXPECT_EQ(ended, 1);
    controller->TopLevelDoPlayWithEndEvent("Main", "fl_out", false, nullptr, [&] { ++ended; });  // shows it already
    Pass(0.5f);
    EXPECT_EQ(ended, 1);

    bool called = false;
    // A name that no group has does nothing, and the callback is not run either.
    controller->TopLevelDoNormalOut("Nowhere", [&] { called = true; });
    EXPECT_FALSE(called);
    // The callback has already run when the call returns; no time passes before the check.
    controller->AllTopLevelDoNormalOut([&] { called = true; });
    EXPECT_TRUE(called);
}

// A control shows fl_wait_on while it is selected and goes back to fl_wait when another one is.
// The sound belongs to each change of the selection.
TEST_F(SubUiTest, SelectedControlsShowIt) {
    screen->SetActive(true);
    Frames(1);
    int sounds = 0;
    controller->BindNewSelectSe(nullptr, [&] { ++sounds; });
    EventSystem::Instance->Select(&children[0]->GetObject());
    EventSystem::Instance->Select(&children[1]->GetObject());
    EXPECT_EQ(StateOf(children[0]), "fl_wait");
    EXPECT_EQ(StateOf(children[1]), "fl_wait_on");
    EXPECT_EQ(controller->CurrentSelect, children[1]);
    EXPECT_EQ(sounds, 2);
    controller->CurrentSelectPlay("fl_out");
    EXPECT_EQ(StateOf(children[1]), "fl_out");

    const auto item = MakeControl("Item");
    // This group is new and the controller has long started, so the control must be played in and
    // made to follow the selection at this point.
    controller->AddUiLowLevelUI("New group", item, true);
    EXPECT_EQ(StateOf(item), "fl_in");
    EventSystem::Instance->Select(&item->GetObject());
    EXPECT_EQ(StateOf(item), "fl_wait_on");
}

// The wait before the selection must work with the game pad catcher on and off alike.
TEST_F(SubUiTest, TheFirstControlCanBeSelectedAgain) {
    GameSetting::CurrentPlatformCache = RunPlatform::WindowsPlayer;
    controller->FirstSelect = &Make<Button>("First", *screen);
    screen->SetActive(true);
    // Lets the start settle, including a selection it may make, before the loop clears it.
    Pass(1);
    for (const bool withCatcher : {true, false}) {
        controller->SGPC->SetSwitchedOn(withCatcher);
        EventSystem::Instance->ClearSelection();
        controller->DoSelectFirest(0.5f);
        // Half of the delay: selecting too early shows here, and the check after 0.75 seconds
        // finds it too late.
        Pass(0.25f);
        EXPECT_FALSE(controller->FirstSelect->IsSelected());
        Pass(0.5f);
        EXPECT_TRUE(controller->FirstSelect->IsSelected());
    }
}

// The entry for this platform takes the place of the common groups, so Main is not played at all.
// An entry may list several platforms, and one that does not match is passed over.
TEST_F(SubUiTest, APlatformMayHaveGroupsOfItsOwn) {
    GameSetting::CurrentPlatformCache = RunPlatform::WindowsPlayer;
    const auto other = MakeControl("Other");
    controller->PlatFromSubUiInfos = {
        {{RunPlatform::IPhone}, {}, {}, {}},
        {{RunPlatform::Android, RunPlatform::WindowsPlayer}, {}, {{"Other", true, other}}, {}}};
    // Starts hidden. The Windows entry shows it and moves it to 5, 6, while the iPhone entry would
    // hide it and must not be applied.
    Object& shown = *Object::Create("Keys", ui.Get(), false);
    controller->AllPlatformSettings = {{{RunPlatform::WindowsPlayer}, {&shown}, {}, {{&shown, {5, 6}}}},
                                       {{RunPlatform::IPhone}, {}, {&shown}, {}}};
    screen->SetActive(true);
    Frames(1);
    EXPECT_EQ(StateOf(other), "fl_in");
    EXPECT_EQ(StateOf(group), "");
    EXPECT_TRUE(shown.IsActive());
    EXPECT_EQ(shown.AnchoredPosition, Vector2(5, 6));
}

}  // namespace
