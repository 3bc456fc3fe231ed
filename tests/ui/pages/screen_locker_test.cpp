// Who may keep the interface from taking input, and when it takes input again.
#include "ui/pages/screen_locker.h"

#include "engine/ui/button.h"
#include "tests/ui/ui_fixture.h"

namespace {

// The shared log of what the tests observe. Content objects, back key handlers and the
// continuations of closed barriers append to it in the order in which they run, so one comparison
// checks both what happened and in which order. It outlives a test, which is why the fixture
// clears it first.
Lines told;
// Reading also empties the log, so an expectation covers only what was told since the previous
// one.
Lines Told() { return std::exchange(told, {}); }

class Content : public Component, public ScreenLocker::IModalEventHandler {
public:
    void OnModalOpen() override { told.push_back(GetObject().Name + " opens"); }
    void OnModalClose() override { told.push_back(GetObject().Name + " closes"); }
    void OnModalBackKeyPushed() override { told.push_back(GetObject().Name + ": back key"); }
};
DESCRIBE(Content) { c.Base<Component>(); }

class ScreenLockerTest : public UiFixture {
protected:
    ScreenLockerTest() {
        told.clear();
        // Pushed first, this handler lies beneath those that a test adds and hears the key when no
        // barrier, lock or newer handler takes it.
        ScreenLocker::PushBackKeyHandler([] { told.push_back("back key"); });
    }
    static Ref<Object> MakeContent(const std::string& name) {
        Object& object = *Object::Create(name);
        object.Add<Content>();
        return &object;
    }
    // Null content opens a bare barrier. The name is copied into the continuation, so its message
    // does not depend on the content outliving the barrier.
    static void Open(const Ref<Object>& content, std::optional<ScreenLocker::Option> option = {}) {
        const std::string name = content ? content->Name : "barrier";
        ScreenLocker::Modal(content, option).Then(nullptr, [name] { told.push_back(name + " has closed"); });
    }
    static void ClickBarrier() {
        // Raises the event itself, past raycasts and the event system, so it works whatever the
        // lock says. A barrier must be open, or there is nothing to find.
        ScreenLocker::Instance->GetObject().FindDeep("ScreenBarrier")->Get<Button>()->OnClick.Raise();
    }
};

TEST_F(ScreenLockerTest, EachLockNeedsItsUnlock) {
    ScreenLocker::Lock();
    ScreenLocker::Lock();
    // Locks are counted: two taken and one returned leave one, and input stays off.
    ScreenLocker::Unlock();
    EXPECT_FALSE(TakesInput());
    ScreenLocker::Unlock();
    EXPECT_TRUE(TakesInput());

    const Promise<int> work;
    const auto result = WithScreenLock(work);
    EXPECT_FALSE(TakesInput());
    // A rejection must give the lock back just as a success would, and still reach the caller
    // through the result. Both hold at once, without a frame in between.
    work.Reject("it went wrong");
    EXPECT_TRUE(TakesInput());
    EXPECT_TRUE(result.IsRejected());
}

TEST_F(ScreenLockerTest, BarriersCloseInReverse) {
    Open(MakeContent("lower"));
    Open(MakeContent("upper"));
    EXPECT_EQ(ScreenLocker::Instance->ModelCount(), 2);
    ScreenLocker::Unmodal();
    ScreenLocker::Unmodal();
    // The topmost goes first, and its content hears of the closing before the promise of Modal
    // settles.
    EXPECT_EQ(Told(), (Lines{"lower opens", "upper opens", "upper closes", "upper has closed", "lower closes",
                             "lower has closed"}));
    ScreenLocker::Unmodal();  // one too many
    Frames(1);
    EXPECT_EQ(ScreenLocker::Instance->GetObject().FindDeep("ScreenBarrier"), nullptr);
}

TEST_F(ScreenLockerTest, TheBackKeyReachesTheTopmostOnly) {
    Press(Key::Escape);
    EXPECT_EQ(Told(), Lines{"back key"});
    Open(MakeContent("dialog"));
    Press(Key::Escape);
    EXPECT_EQ(Told(), (Lines{"dialog opens", "dialog: back key"}));
    // A barrier without content still swallows the key: neither the dialog beneath nor the handler
    // at the bottom hears it.
    Open(nullptr);
    Press(Key::Escape);
    EXPECT_EQ(Told(), Lines{});
    // Drops both barriers without OnModalClose and without settling into "has closed"; the empty
    // log below proves it. The plain lock that follows swallows the key as well.
    ScreenLocker::UnlockAll();  // without a word
    ScreenLocker::Lock();
    Press(Key::Escape);
    EXPECT_EQ(Told(), Lines{});
}

TEST_F(ScreenLockerTest, TheNewestBackKeyHandlerHearsItUntilItIsTakenAway) {
    const int older = ScreenLocker::PushBackKeyHandler([] { told.push_back("older"); });
    const int newer = ScreenLocker::PushBackKeyHandler([] { told.push_back("newer"); });
    // Taking away older leaves newer on top, and taking it away again changes nothing, hence
    // "newer" twice. Once newer goes, the key falls to the handler of the fixture.
    for (const int gone : {older, older, newer}) {
        ScreenLocker::PopBackKeyHandler(gone);
        Press(Key::Escape);
    }
    EXPECT_EQ(Told(), (Lines{"newer", "newer", "back key"}));
    // Relies on handles that count up by one: older - 1 is then the handler pushed in the
    // constructor. With that gone none is left, and a further pop throws.
    ScreenLocker::PopBackKeyHandler(older - 1);
    EXPECT_THROW(ScreenLocker::PopBackKeyHandler(newer), std::logic_error);
}

TEST_F(ScreenLockerTest, AClickBesideTheContentMayCloseIt) {
    Open(MakeContent("fixed"));
    ClickBarrier();
    EXPECT_EQ(Told(), Lines{"fixed opens"});
    ScreenLocker::UnlockAll();
    // The barrier is looked up by name, so the earlier one gets a frame to leave before the next
    // click.
    Frames(1);
    // The same option that shows a back button lets a click on the barrier close the content;
    // without it the click above did nothing.
    Open(MakeContent("loose"), ScreenLocker::Option{.ShowBackButton = true});
    ClickBarrier();
    EXPECT_EQ(Told(), (Lines{"loose opens", "loose closes", "loose has closed"}));
}

TEST_F(ScreenLockerTest, WhatLiesBeneathRestsAndComesBack) {
    auto& group = Make<CanvasGroup>("menu", *ui);
    Button& entry = Make<Button>("entry", group.GetObject());
    entry.Select();
    Open(MakeContent("dialog"), ScreenLocker::Option{.RestoredObject = &group});
    EXPECT_FALSE(group.Interactable);
    // With the selection emptied here, the last check can only pass if closing the dialog selects
    // the entry again.
    EventSystem::Instance->ClearSelection();
    ScreenLocker::Unmodal();
    EXPECT_TRUE(group.Interactable);
    EXPECT_TRUE(entry.IsSelected());
}

// ---- fader

class FaderTest : public UiFixture {
protected:
    // Base classes are constructed before members, so the browser and its fader already exist
    // here.
    const Ref<Fader> fader = Browser::Instance->Fader;
    float Alpha() const { return fader->Get<CanvasGroup>()->Alpha; }
};

TEST_F(FaderTest, HoldsTheLockUntilTheScreenIsClear) {
    fader->FadeOut(0.25f);
    fader->FadeOut(0.25f, Color::White());
    // Eight frames, twice the length of the fade. The second call wins over the first, hence
    // white.
    Pass(0.5f);
    EXPECT_EQ(Alpha(), 1);
    EXPECT_EQ(fader->Board->Color, Color::White());
    EXPECT_FALSE(TakesInput());

    const auto clear = fader->FadeIn(0.25f);
    Frames(1);
    const auto dark = fader->FadeOut(0.25f);  // overtakes it
    Pass(0.5f);
    // The overtaken fade-in settles too, so nobody waits for it forever.
    EXPECT_TRUE(clear.IsSettled() && dark.IsSettled());
    EXPECT_EQ(fader->Board->Color, Color::Black());
    EXPECT_FALSE(TakesInput());

    fader->FadeIn(0);
    Frames(2);
    EXPECT_EQ(Alpha(), 0);
    // Three fade-outs came before, yet one finished fade-in frees the input: the lock does not add
    // up per call.
    EXPECT_TRUE(TakesInput());
}

TEST_F(FaderTest, TurnsBackOnTheWay) {
    const auto dark = fader->FadeOut(1);
    Pass(0.5f);
    // The tolerance leaves room for one frame, which moves the alpha by 0.0625.
    EXPECT_NEAR(Alpha(), 0.5f, 0.07f);
    const auto clear = fader->FadeIn(1);
    Pass(0.25f);
    EXPECT_FALSE(dark.IsSettled() || clear.IsSettled());
    // Turning back at half way leaves half a second to go: unfinished after 0.25, finished after
    // 0.75. A fade that began anew would need the full second.
    Pass(0.5f);
    EXPECT_TRUE(dark.IsSettled() && clear.IsSettled());
    EXPECT_TRUE(TakesInput());
}

TEST_F(FaderTest, ACoverSetAtOnceLocksNothing) {
    ScreenLocker::Lock();
    // Sets the cover without a fade and without a lock, so the fade-in after it has none to
    // return.
    fader->SetFader(Color::Black(), 1);
    EXPECT_EQ(Alpha(), 1);
    fader->FadeIn(0.1f);
    Pass(0.5f);
    EXPECT_EQ(Alpha(), 0);
    EXPECT_FALSE(TakesInput());  // the lock was somebody else's
}

}  // namespace
