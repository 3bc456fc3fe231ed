// Pages and modals: the order of their steps, the way back, and what fails without locking the game.
#include "ui/pages/browser.h"

#include "boot/dependency_resolver.h"
#include "tests/ui/ui_fixture.h"

namespace {

// The log is shared by pages and listener alike, so it holds their steps in one common order. It
// outlives a single test, which is why the fixture clears it; Told() empties it as it hands it
// over, and each comparison then sees just what came since the last call.
Lines told;
Lines Told() { return std::exchange(told, {}); }

// The steps that return a routine wait a frame before they write to the log. If the browser went
// on without waiting for them, "load" would stand after "start" and the order in the tests would
// break.
class First : public Page {
public:
    bool Stays = false;  // refuses to go back

    Routine OnLoadPage(PageOptionPtr option) override {
        co_await NextFrame();
        Tell("load");
    }
    void OnStartPage(PageOptionPtr option) override { Tell("start"); }
    // BackResult is a std::any, so the cast by pointer gives null when no int is in it, and the
    // "with" part is left out. The ending "not awake" tells a page that was newly made from one
    // that was already on screen.
    void OnChangeState(PageOptionPtr option) override {
        const auto* result = std::any_cast<int>(&option->BackResult);
        Tell("state " + option->GetStringParam("s") + (option->IsBack ? " back" : "") +
             (result ? " with " + std::to_string(*result) : "") + (GetObject().IsActive() ? "" : ", not awake"));
    }
    void OnActivatePage(PageOptionPtr option) override { Tell("activate"); }
    Routine AfterActivate(PageOptionPtr option) override {
        co_await NextFrame();
        Tell("after activate");
    }
    Routine OnFinishGoTo(PageOptionPtr option) override {
        Tell("finish go to");
        co_return;
    }
    bool OnBackKeyPushed(PageOptionPtr option) override { return !Stays; }
    Routine OnDeactivatePage() override {
        co_await NextFrame();
        Tell("deactivate");
    }
    void OnFinishPage() override { Tell("finish"); }
    void OnSaveState(PageOptionPtr option) override { Tell("save " + option->GetStringParam("s")); }

private:
    // ClassName() names the actual class, so the steps Second inherits are logged as "Second".
    void Tell(const std::string& what) const { told.push_back(ClassName() + ": " + what); }
};
DESCRIBE(First) { c.Base<Page>(); }

class Second : public First {};
DESCRIBE(Second) { c.Base<First>(); }

// The query chooses the step that fails: without "late" it is OnStartPage, with "late=true" it is
// OnActivatePage. Times is the number of failures still to come and must be set by the test, since
// it is static and keeps its value from one page object to the next.
class Sulking : public Page {
public:
    static inline int Times;

    void OnStartPage(PageOptionPtr option) override { Fail(!option->GetBoolParam("late")); }
    void OnActivatePage(PageOptionPtr option) override { Fail(option->GetBoolParam("late")); }

private:
    static void Fail(bool now) {
        // The count goes down just when the chosen step is reached, and also once it is at zero.
        // With Times = 1 the first try throws and leaves 0, the second passes and leaves -1, so a
        // test can read off how many tries there were.
        if (now && Times-- > 0) throw std::runtime_error("not today");
    }
};
DESCRIBE(Sulking) { c.Base<Page>(); }

// OnSaveState is a step of the page being left, so this failure strikes while another page is on
// its way.
class Forgetful : public Page {
public:
    void OnSaveState(PageOptionPtr option) override { throw std::runtime_error("what was it?"); }
};
DESCRIBE(Forgetful) { c.Base<Page>(); }

// Opens the next page and fails while that one is loading.
class Hasty : public Page {
public:
    Routine AfterActivate(PageOptionPtr option) override {
        Browser::GoTo("First");
        // A current window that isn't active itself is a page already made but not yet woken.
        // First spends a frame in its load step, which gives this condition a moment in which it
        // holds.
        co_await Until([] {
            const auto next = Browser::Instance->GetCurrentWindow();
            return next && !next->GetObject().ActiveSelf();
        });
        throw std::runtime_error("too late");
    }
};
DESCRIBE(Hasty) { c.Base<Page>(); }

// Stands in for the usual AppBrowser as the browser's listener. The size of the history is logged
// before the change to show that the history has its new length by then.
class Hearer : public AppBrowser {
public:
    void BeforeChange(PageOptionPtr option) override {
        AppBrowser::BeforeChange(option);
        told.push_back("listener: " + std::to_string(Browser::Instance->GetHistory().size()) + " in history");
    }
    Routine AfterLoadPage(PageOptionPtr option) override {
        told.push_back("listener: loaded");
        // There is nothing to wait for here, so an empty routine is returned instead of a
        // coroutine.
        return {};
    }
    Routine AfterActivate(PageOptionPtr option) override {
        told.push_back("listener: after activate");
        return {};
    }
};
DESCRIBE(Hearer) { c.Base<AppBrowser>(); }

class Enquiry : public Modal {
public:
    void OnStartWidget(ModalOptionPtr option) override {
        // ADD_FAILURE notes the failure without throwing. An exception here could pass for a modal
        // that can't be shown, which other tests expect.
        if (GetObject().IsActive()) ADD_FAILURE() << "woke before its first step";
    }
    void OnActivateWidget(ModalOptionPtr option) override {
        // Thrown at activation, when the modal already exists, so whoever shows it has to take it
        // away again.
        if (option->GetBoolParam("fails")) throw std::runtime_error("no question");
    }
};
DESCRIBE(Enquiry) { c.Base<Modal>(); }

class Notice : public Modal {};
DESCRIBE(Notice) { c.Base<Modal>(); }

// Fails with the screen dark and a window open.
class Desk : public Modal {
public:
    // Raised ahead of the first wait in Ask, so a second routine that was allowed to run at all
    // would make it 2.
    int Asked = 0;

    Routine Ask() {
        ++Asked;
        // Nothing in this routine brings the light back. After the throw it is left to the code
        // that ran the routine to end the fade.
        co_await Browser::FadeOut(0.1f);
        Browser::ShowModal("Notice");
        throw std::runtime_error("the ink is dry");
    }
};
DESCRIBE(Desk) { c.Base<Modal>(); }

class BrowserTest : public UiFixture {
protected:
    BrowserTest() {
        AddTemplate<First>();
        AddTemplate<Second>();
        AddTemplate<Sulking>();
        AddTemplate<Forgetful>();
        AddTemplate<Hasty>();
        AddTemplate<Enquiry>();
        AddTemplate<Notice>();
        // The test with the Desk looks at these two parts to see whether the controls are held
        // back, so the template must carry them.
        AddTemplate<Desk>([](Desk& desk) {
            desk.GetObject().Add<CanvasGroup>();
            desk.GetObject().Add<SimpleGamePadCatcher>();
        });
        told.clear();
    }
    // Settled means ended either way, so a page that was refused passes here too, and tests that
    // care look at the promise or the history. The ASSERT leaves this helper alone; the calling
    // test runs on after it.
    static void Open(const std::string& address, PageOptionPtr option = nullptr) {
        const auto done = Browser::GoTo(address, option);
        Pass(3);
        ASSERT_TRUE(done.IsSettled());
    }
    // Just the path is taken, without the query: "First?s=1" and "First?s=2" both read "First".
    static Lines History() {
        Lines paths;
        for (const auto& entry : Browser::Instance->GetHistory()) paths.push_back(entry->Uri.path);
        return paths;
    }
    static Lines Modals() { return NamesBelow(*Browser::Instance->PageTop); }
    // Both must hold: the root's own group accepts the pointer, and the event system can reach the
    // root.
    static bool PageTakesPointer() {
        const Object& pages = *Browser::Instance->PageRoot;
        return pages.Get<CanvasGroup>()->BlocksRaycasts && EventSystem::Reaches(pages);
    }
};

TEST_F(BrowserTest, OrderOfSteps) {
    Object& listener = *Object::Create("Hearer");
    // Hearer is an AppBrowser itself, so the fixture's one is destroyed at once, before the new
    // one is added, and the two never live side by side.
    DestroyNow(AppBrowser::Instance.Get());
    listener.Add<Hearer>()->BackgroundImage = listener.Add<Image>();
    Browser::Instance->Listener = &listener;
    Browser::Instance->OnFirstWake();

    Open("First?s=1");
    // The history has its new entry before the page is loaded, and the state reaches the page
    // while its object is still inactive.
    EXPECT_EQ(Told(), (Lines{"listener: 1 in history", "First: load", "First: start", "First: state 1, not awake",
                             "listener: loaded", "First: activate", "First: after activate", "listener: after activate",
                             "First: finish go to"}));
    Open("Second?s=2");
    // The old page is deactivated and finished before the history grows, yet saves its state after
    // that. "save 1" shows that it is handed its own option, not that of the page to come.
    EXPECT_EQ(Told(),
              (Lines{"First: deactivate", "First: finish", "listener: 2 in history", "First: save 1", "Second: load",
                     "Second: start", "Second: state 2, not awake", "listener: loaded", "Second: activate",
                     "Second: after activate", "listener: after activate", "Second: finish go to"}));
    EXPECT_EQ(NamesBelow(*Browser::Instance->PageRoot), Lines{"Second(Clone)"});

    // The 5 travels in the BackResult of the option of the page returned to, which shows as "back
    // with 5".
    const auto back = Browser::Back(5);
    Pass(1);
    // The first half asks whether the promise has a value at all, the second whether that value is
    // true, meaning that the browser did go back.
    ASSERT_TRUE(back.Value() && *back.Value());
    EXPECT_EQ(Told(),
              (Lines{"Second: deactivate", "Second: finish", "listener: 1 in history", "Second: save 2", "First: load",
                     "First: start", "First: state 1 back with 5, not awake", "listener: loaded", "First: activate",
                     "First: after activate", "listener: after activate", "First: finish go to"}));
}

TEST_F(BrowserTest, AStatePushedOntoAPageKeepsIt) {
    Open("First?s=1");
    const auto page = Browser::Instance->GetCurrentWindow();
    // Drops the steps of opening, so that the comparison below starts with the pushed state.
    Told();
    Browser::PushState("First?s=2");
    Pass(1);
    Browser::Back();
    Pass(1);
    // No load, start, activate, deactivate or finish appears here: the page stays and just changes
    // state, in both directions. The option it leaves is saved first each time.
    EXPECT_EQ(Told(), (Lines{"First: save 1", "First: state 2", "First: after activate", "First: finish go to",
                             "First: save 2", "First: state 1 back", "First: after activate", "First: finish go to"}));
    EXPECT_EQ(Browser::Instance->GetCurrentWindow(), page);
}

TEST_F(BrowserTest, BackNeedsSomewhereToGoAndAWillingPage) {
    Open("First");
    // The answer is read with no time passed, so a refusal must be known at once. With one entry
    // in the history there is nothing to go back to.
    EXPECT_FALSE(*Browser::Back().Value());
    Open("Second");
    Browser::Instance->GetCurrentWindow()->GetObject().Get<Second>()->Stays = true;
    EXPECT_FALSE(*Browser::Back().Value());
    EXPECT_EQ(History(), (Lines{"First", "Second"}));
}

// The named page and the current one stay, and what lies between them goes: b and c in the first
// case. When the path isn't in the history, the oldest entry and the current one are left.
TEST_F(BrowserTest, HistoryCanBeCut) {
    const struct {
        const char* since;
        Lines left;
    } cases[] = {{"menu/Second", {"a/First", "menu/Second", "d/First"}}, {"/nowhere", {"a/First", "d/First"}}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.since);
        // Both cases run in one browser. Clearing the history with the first page keeps the five
        // entries of one case out of the next.
        auto alone = std::make_shared<PageOption>();
        alone->ClearHistory = true;
        Open("a/First", alone);
        for (const char* page : {"menu/Second", "b/First", "c/First", "d/First"}) Open(page);
        Browser::Instance->RemoveHistorySincePath(c.since);
        EXPECT_EQ(History(), c.left);
    }
}

TEST_F(BrowserTest, GoesBackOverSeveralPages) {
    // This look belongs to the entry of menu/Second alone. The pages opened after it have options
    // of their own, so the background must be set again from that entry on the way back.
    auto dimmed = std::make_shared<PageOption>();
    dimmed->ShowBackgroundWithHeader();
    Open("a/First");
    Open("menu/Second", dimmed);
    for (const char* page : {"b/First", "c/First"}) Open(page);
    Browser::BackToPage("menu/Second");
    Frames(5);
    EXPECT_EQ(History(), (Lines{"a/First", "menu/Second"}));
    EXPECT_EQ(AppBrowser::Instance->BackgroundImage->Color.a, 0.9f) << "it looks as it did";
}

TEST_F(BrowserTest, InputRestsWhileAPageChanges) {
    auto option = std::make_shared<PageOption>();
    option->Fade = true;
    option->FadeDuration = 0.5f;
    Browser::GoTo("First", option);
    EXPECT_FALSE(TakesInput());
    // Longer than one fade of 0.5 seconds, so input must stay off beyond the darkening and not
    // come back with the first half of the change.
    Pass(0.9f);
    EXPECT_FALSE(TakesInput());
    Pass(1);
    EXPECT_TRUE(TakesInput());
    EXPECT_FALSE(ScreenLocker::Instance->IsLocked());
}

TEST_F(BrowserTest, APageThatFailsOnceComesAllTheSame) {
    Lines history;
    for (const char* address : {"Sulking", "Sulking?late=true"}) {  // before the first there is none
        SCOPED_TRACE(address);
        // One failure and then success: the retry must go through, and the history must grow by
        // one entry, not by one for each try.
        Sulking::Times = 1;
        Open(address);
        history.emplace_back("Sulking");
        EXPECT_EQ(Sulking::Times, -1) << "it was tried twice";
        EXPECT_EQ(NamesBelow(*Browser::Instance->PageRoot), Lines{"Sulking(Clone)"});
        EXPECT_EQ(History(), history);
        EXPECT_TRUE(TakesInput());
    }
}

TEST_F(BrowserTest, InPlaceOfAPageThatCantBeShownTheOneBeforeComesAgain) {
    // So many failures that no retry in this test can succeed, whichever step is chosen.
    Sulking::Times = INT_MAX;
    Open("First");
    for (const char* address : {"Nowhere", "Sulking", "Sulking?late=true"}) {
        // All six rounds share one browser, so each must leave it as it was found or the next one
        // fails. The rounds with a fade ask for a cleared history as well, and First must still be
        // in it after the failure.
        for (const bool fade : {false, true}) {
            SCOPED_TRACE(std::string(address) + (fade ? " with a fade" : ""));
            auto option = std::make_shared<PageOption>();
            option->Fade = fade;
            option->ClearHistory = fade;
            const auto done = Browser::GoTo(address, option);
            Pass(4);
            EXPECT_TRUE(done.IsRejected());
            EXPECT_EQ(History(), Lines{"First"});
            EXPECT_TRUE(TakesInput());
            // A change that fails in the dark must still lift the fader.
            EXPECT_EQ(Browser::Instance->Fader->Get<CanvasGroup>()->Alpha, 0);
            EXPECT_FALSE(ScreenLocker::Instance->IsLocked());
            EXPECT_EQ(NamesBelow(*Browser::Instance->PageRoot), Lines{"First(Clone)"});
        }
    }
}

// Forgetful throws while it is being left for First. The change goes on regardless, and its entry
// stays in the history.
TEST_F(BrowserTest, APageWhoseLastStepFailsIsLeftAllTheSame) {
    Open("Forgetful");
    Open("First");
    EXPECT_EQ(NamesBelow(*Browser::Instance->PageRoot), Lines{"First(Clone)"});
    EXPECT_EQ(History(), (Lines{"Forgetful", "First"}));
}

// The first entry of First was opened with s=1, the second pushed with s=2. When Sulking fails,
// First must be made anew with the latest state, and "not awake" proves that it is a new object.
TEST_F(BrowserTest, APageComesAgainAsItWasAfterAPushedState) {
    Sulking::Times = INT_MAX;
    Open("First?s=1");
    Browser::PushState("First?s=2");
    Pass(1);
    Told();
    Open("Sulking");
    EXPECT_EQ(NamesBelow(*Browser::Instance->PageRoot), Lines{"First(Clone)"});
    // These are the two states of one page; the failed page has left no entry between them.
    EXPECT_EQ(History(), (Lines{"First", "First"}));
    EXPECT_EQ(std::ranges::count(Told(), "First: state 2, not awake"), 1);
}

TEST_F(BrowserTest, AScreenThatNobodyKnowsIsCalledUnknown) {
    // The name appears in lower case as the file looked for: "Nowhere" gives nowhere.ab. Pages and
    // modals must give the same reason, though the modal's is there at once and the page's is read
    // after some time.
    const std::string reason = "no screen of that name is known to the navigator: no file nowhere.ab";
    const auto page = Browser::GoTo("Nowhere");
    Pass(1);
    EXPECT_EQ(MessageOf(page.Error()), reason);
    EXPECT_EQ(MessageOf(Browser::ShowModal("Nowhere").Error()), reason);
}

// By the time Hasty throws, First is the current window. Cleaning up after the failure must not
// take First away, though the promise of Hasty's own change is rejected.
TEST_F(BrowserTest, APageThatFailsLateLeavesTheNextOneAlone) {
    const auto done = Browser::GoTo("Hasty");
    Pass(3);
    EXPECT_TRUE(done.IsRejected());
    EXPECT_EQ(NamesBelow(*Browser::Instance->PageRoot), Lines{"First(Clone)"});
}

// ---- modals

TEST_F(BrowserTest, AModalAnswersWhenItCloses) {
    Open("First");
    const auto answer = Browser::ShowModal<int>("Enquiry");
    const auto question = Browser::Instance->PageTop->GetInChildren<Enquiry>();
    EXPECT_FALSE(PageTakesPointer());
    // The result has to be set before Close, which settles the promise with it. Setting 8 and
    // closing again changes nothing, as the answer has been given.
    question->ModalResult = 7;
    question->Close();
    EXPECT_EQ(*answer.Value(), 7);
    question->ModalResult = 8;
    question->Close();  // it is closing already
    EXPECT_EQ(*answer.Value(), 7);
    EXPECT_TRUE(Browser::ExistModal("Enquiry"));  // until the frame ends
    Frames(1);
    EXPECT_FALSE(Browser::ExistModal("Enquiry"));
    EXPECT_TRUE(PageTakesPointer());

    // Closed by name and with no result set, this modal never answered: its promise is still open
    // after the frames have passed, and code that awaits it would not go on.
    const auto silent = Browser::ShowModal("Notice");
    Browser::CloseModal("Notice");
    Frames(2);
    EXPECT_FALSE(silent.IsSettled());
}

TEST_F(BrowserTest, AHiddenPageTakesNoTouchesAfterAModal) {
    // Closing the last modal usually gives the page its pointer back. That must not undo the
    // hiding.
    Browser::HidePageRoot();
    Browser::ShowModal("Notice");
    Browser::CloseModal("Notice");
    EXPECT_FALSE(PageTakesPointer());
}

TEST_F(BrowserTest, ModalsCloseByName) {
    for (const char* name : {"Enquiry", "Notice", "Enquiry"}) Browser::ShowModal(name);
    // The two Enquiry modals have the same name, so a reference to the lower one is kept to prove
    // that the upper one was closed.
    const Ref<Object> lower = Browser::Instance->PageTop->Children().front();
    Browser::CloseHighestModal("Enquiry");
    Frames(1);
    EXPECT_EQ(Modals(), (Lines{"Enquiry(Clone)", "Notice(Clone)"}));
    EXPECT_TRUE(lower);
    Browser::ShowModal("Enquiry");
    // Unlike CloseHighestModal, this closes each modal of that name, wherever it lies: both
    // Enquiries go and the Notice between them stays.
    Browser::CloseModal("Enquiry");
    Frames(1);
    EXPECT_EQ(Modals(), Lines{"Notice(Clone)"});

    auto instead = std::make_shared<ModalOption>();
    // The modals already open, here two Notices, are closed as the new one is shown.
    instead->CloseWhenShow = true;
    Browser::ShowModal("Notice");
    Browser::ShowModal("Enquiry", instead);
    Frames(1);
    EXPECT_EQ(Modals(), Lines{"Enquiry(Clone)"});
}

TEST_F(BrowserTest, TheModalBeforeTheLastCanBeShownAgain) {
    auto option = std::make_shared<ModalOption>();
    Browser::ShowModal("Enquiry?about=fog", option);
    // One modal has been shown so far, so there is none before the last.
    EXPECT_THROW(Browser::ShowBeforeModal(), std::out_of_range);
    Browser::ShowModal("Notice");
    // The one before the last is the Enquiry, which comes a second time on top while the first
    // stays open. Its option must still have the query it was opened with.
    Browser::ShowBeforeModal();
    EXPECT_EQ(Modals(), (Lines{"Enquiry(Clone)", "Notice(Clone)", "Enquiry(Clone)"}));
    EXPECT_EQ(option->GetStringParam("about"), "fog");

    Browser::ShowModal("Notice");
    Browser::ShowModal("Notice");
    Frames(1);
    // Two more Notices push the Enquiry out of reach of ShowBeforeModal. A count of 1 means that
    // just this test holds the option, even though both Enquiries are still open.
    EXPECT_EQ(option.use_count(), 1) << "older options are let go";
}

TEST_F(BrowserTest, OnlyTheTopmostScreenTakesInput) {
    Open("First");
    Browser::ShowModal("Enquiry");
    Browser::ShowModal("Notice");
    const auto modals = Browser::Instance->PageTop->Children();
    Lines heard;
    // Each screen gets its own listener for cancel, from the page up to the highest modal, so that
    // an input reaching more than one of them would show as several names.
    for (const auto& screen : {Ref(&Browser::Instance->GetCurrentWindow()->GetObject()), modals[0], modals[1]}) {
        screen->Add<SimpleGamePadCatcher>()->Cancel_ButtonDownAction = {
            nullptr, [&heard, screen] { heard.push_back(ScreenName(*screen)); }};
    }
    const auto whoHears = [&] {
        Pass(1);
        Press(Key::Escape);
        return std::exchange(heard, {});
    };
    EXPECT_EQ(whoHears(), Lines{"Notice"});
    // Nothing was put on top by this, so the count of open modals must not change. After the
    // Notice closes, the Enquiry still covers the page.
    EXPECT_TRUE(Browser::ShowModal("Nowhere").IsRejected());
    Browser::CloseModal("Notice");
    EXPECT_FALSE(PageTakesPointer());
    EXPECT_EQ(whoHears(), Lines{"Enquiry"});
    {
        // The block bounds the life of the fade. One second of its five passes inside whoHears, so
        // the key is pressed in the middle of it, and when the block ends input must work again.
        ScreenFade fade;
        fade.Out(5);
        EXPECT_EQ(whoHears(), Lines{});
    }
    Browser::CloseModal("Enquiry");
    EXPECT_EQ(whoHears(), Lines{"First"});
}

TEST_F(BrowserTest, PageChangesWaitForEachOther) {
    Open("First");
    Browser::GoTo("Second");
    // The failure sits in the middle of the queue and must not hold up the change behind it.
    Browser::GoTo("Nowhere");
    Browser::GoTo("First");
    Pass(2);
    EXPECT_EQ(NamesBelow(*Browser::Instance->PageRoot), Lines{"First(Clone)"});
    EXPECT_TRUE(TakesInput());
    // Had something unlocked once too often, the count would be -1, this lock would bring it to 0,
    // and input would still be taken.
    const ScreenLock lock;  // the count is back at nought, not below
    EXPECT_FALSE(TakesInput());
}

TEST_F(BrowserTest, AChangeComesThoughItsWaitFails) {
    Open("First");
    // The predicate sees the place of a wait and picks the one inside a function with "WaitFor" in
    // its name, where a change waits for the one before it.
    RoutineQueue::Fails = [](const std::source_location& wait) {
        return std::string_view(wait.function_name()).find("WaitFor") != std::string_view::npos;
    };
    Browser::GoTo("Second");
    const auto done = Browser::GoTo("First?again");
    Pass(2);
    // The hook is empty again once it has struck. Without this check the test would also pass if
    // no wait had failed.
    EXPECT_FALSE(RoutineQueue::Fails) << "it has failed";
    EXPECT_TRUE(done.Value());
    EXPECT_FALSE(Browser::IsChangingPage());
    EXPECT_EQ(History(), (Lines{"First", "Second", "First"}));
}

TEST_F(BrowserTest, AScreenDoesOneThingAtATimeAndIsThePlayersAgainHoweverThatEnds) {
    Browser::ShowModal("Desk");
    const auto desk = Browser::Instance->PageTop->GetInChildren<Desk>();
    const auto controls = desk->Get<CanvasGroup>();
    desk->Begin(desk->Ask());
    // The first routine is still running, so this one is turned away and Asked stays at 1.
    desk->Begin(desk->Ask());
    Pass(2);
    EXPECT_EQ(desk->Asked, 1);
    EXPECT_TRUE(desk->IsBusy()) << "what was opened still lies over it";
    EXPECT_FALSE(controls->BlocksRaycasts);
    EXPECT_TRUE(desk->Get<SimpleGamePadCatcher>()->IsOnLockInput);

    // Ask ended with an exception long before, but the desk stays busy until the modal it opened
    // is gone. Then its controls and the screen must be free again.
    Browser::CloseModal("Notice");
    Pass(2);
    EXPECT_FALSE(desk->IsBusy());
    EXPECT_TRUE(controls->BlocksRaycasts);
    EXPECT_FALSE(desk->Get<SimpleGamePadCatcher>()->IsOnLockInput);
    EXPECT_TRUE(TakesInput()) << "the fade is gone";
}

TEST_F(BrowserTest, AModalThatCantBeShownLeavesThePageUsable) {
    // Three ways to fail: no such template, a throw at activation, and a template that is a page
    // and no modal.
    for (const char* address : {"Nowhere", "Enquiry?fails=true", "First"}) {
        SCOPED_TRACE(address);
        EXPECT_TRUE(Browser::ShowModal(address).IsRejected());
        EXPECT_TRUE(PageTakesPointer());
        // The frame lets what was half made be destroyed before the modals are counted.
        Frames(1);
        EXPECT_EQ(Modals(), Lines{});
    }
}

}  // namespace

TEST_F(BrowserTest, TheBackKeyBelongsToAnOpenModal) {
    Open("First");
    Open("Second");
    Browser::ShowModal("Enquiry");
    // The first press must neither go back nor leave something behind that does so later, hence
    // the time passed before the history is read.
    DependencyResolver::BackKeyHandler();
    Pass(3);
    EXPECT_EQ(History(), (Lines{"First", "Second"}));

    Browser::CloseModal("Enquiry");
    Pass(1);
    DependencyResolver::BackKeyHandler();
    Pass(3);
    EXPECT_EQ(History(), Lines{"First"});
}
