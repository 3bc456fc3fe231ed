// Stories as the game sees them: the real story library behind the real link, with a view made in code.
#include "game/training/routines/qav_event_drama_view.h"

#include "audio/audio_manager.h"
#include "audio/audio_system.h"
#include "content/cache/pkg_resource_manager.h"
#include "core/cam_scaler.h"
#include "core/util/for_now.h"
#include "core/util/promise_ex.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "engine/ui/button.h"
#include "game/battle/flow/story_battle.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/game_manager.h"
#include "game/training/events/event_gallery_save_data.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "messages/scene_jump.h"
#include "native/render/text/text_manager.h"
#include "tests/temp_folder.h"
#include "tests/ui/ui_fixture.h"

namespace {

using Drama = QavEventDramaView;

// The first choice leads through a battle, where the event pauses, to a success that changes two
// values. The second ends at once as cancelled. The tests compare the Japanese texts, so a change
// here must be made there too.
constexpr const char* story = R"(line runa
    ja はい。
    en Yes.
    zh 好。
choice fight
    ja 戦う
    en Fight
    zh 打
choice leave
    ja 帰る
    en Leave
    zh 走
label fight
battle
line runa
    ja 勝った。
    en Won.
    zh 贏了。
outcome success str+2 red+1
end
label leave
outcome cancel
)";

// Needs no fonts.
struct PlainWords : TextManager {
    // Each message replaces all texts, so an empty one leaves nothing shown. Text without a '>'
    // stays whole, because npos + 1 wraps to 0.
    void doRender(const Msg::TextList& list) override {
        Texts.clear();
        for (const auto& item : list.Texts) {
            const std::string text = Msg::TextOf(item.Codes);
            Texts.push_back(text.substr(text.find('>') + 1));  // without a look
        }
    }

    std::vector<std::string> Texts;
};

DESCRIBE(PlainWords) { c.Base<TextManager>(); }

class StoryTest : public UiFixture {
protected:
    // The files and settings are in place before the game manager starts the link. The name sto001
    // ties together the list of events, the story's file, the event manager's entry and the
    // requests below, so it has to be the same in each.
    StoryTest() {
        ReplaceFile(data / "stories/people.txt", "runa 1\n  ja ルーナ\n  en Runa\n  zh 露娜\n");
        ReplaceFile(data / "stories/events.txt", "sto001\n");
        ReplaceFile(data / "stories/font.txt", "");
        ReplaceFile(data / "stories/sto001.story", story);

        CamScaler::CurrentScreenInfo = CamScaler::ResolutionInfo{};
        GameSetting::KvNativeEnabled = true;
        GameSetting::EnableDownload = false;
        Object::Create("Sounds")->Add<AudioSystem>();
        Object::Create("Channels")->Add<AudioManager>();
        Object::Create("Events")->Add<EventManager>()->StoryEvents.Add(StoryEvent("sto001"));
        Object::Create("Files")->Add<PkgResourceManager>();
        Object::Create("Words")->Add<PlainWords>();
        // A view made from the template needs a holder to stand in, so this exists before any
        // event is asked for.
        AppBrowser::Instance->ViewHolder = Object::Create("ViewHolder", ui.Get());
        // The view gets just the parts that the events here touch: its contents with a canvas
        // group, and three choice lists. They are set in the template, so no test has to fill a
        // view itself.
        AddTemplate<Drama>([](Drama& view) {
            Object& contents = *Object::Create("Contents", &view.GetObject());
            view.ViewContents = contents.Add<ViewContents>();
            view.ViewContents->CanvasGroup = contents.Add<CanvasGroup>();
            AddList(view.SuccessScriptAdvChoiceFull, contents);
            AddList(view.SuccessScriptAdvChoiceMini, contents);
            AddList(view.SuccessScriptWndChoice, contents);
        });
        Object::Create("GameManager")->Add<GameManager>()->Init(false);
        // The sink writes into this fixture, so the destructor has to put the former one back
        // before the log is gone.
        formerSink = Log::SetSink([this](Log::Level, std::string_view line) { log += std::string(line) + '\n'; });
    }
    // The link is closed first, while the game manager still exists. The gallery and the flags of
    // the view are shared by the whole program, so they are cleared here; otherwise the next test
    // could find an event still running.
    ~StoryTest() override {
        GameManager::Instance->UnicomDispose();
        EventGallerySaveData::Instance().Clear();
        Log::SetSink(formerSink);
        Drama::IsActive = Drama::IsRunEvent = Drama::IsPaused = Drama::IsFading = false;
    }

    template <class List>
    static void AddList(Ref<List>& list, Object& parent) {
        list = &Make<List>(std::string(TypeName<List>()), parent);
        list->CanvasGroup = list->GetObject().template Add<CanvasGroup>();
        // Two buttons are enough for the story's two choices. They are added in order, which Pick
        // relies on when it turns a choice into an index.
        for (const char* name : {"Choice:1", "Choice:2"}) {
            Object& button = *Object::Create(name, &list->GetObject());
            button.Add<Image>();
            list->Buttons.push_back(button.Add<Button>());
        }
    }

    // The title page's request, and the library's answer.
    static void EnterDramas() {
        auto request = std::make_shared<Msg::DebugSceneJumpRequest>();
        request->DebugStartOmakeGame = Msg::Progress::Types::ProgressSuccessMode;
        request->GoQavEventDrama = true;
        GameManager::WriteMessage(std::move(request));
        // A hash other than 0 shows that the library has answered and knows the event. Requests
        // made before this point end as EngineNotReady.
        Until([] { return Drama::GetEventHash("sto001") != 0; });
    }
    // Only the last switch matters to these tests. It lets a story go on past its battle without
    // waiting for Resume.
    static auto Play(bool skipBattle = false) {
        return Drama::PlayEventRequest("sto001", false, false, false, false, skipBattle);
    }
    static bool IsPlayed() {
        return EventManager::Instance->HasPlayedStoryEvent(StoryEvent::Titles::WelcomeToOstwickIsland);
    }
    // Tests the condition before each frame, so one that already holds costs no frame, and gives
    // up after 1000. The condition is asked once more at the end, so it must not change anything.
    // A failed assertion leaves only this helper, and the test goes on.
    static void Until(const std::function<bool()>& condition) {
        for (int i = 0; i < 1000 && !condition(); ++i) World::Frame();
        ASSERT_TRUE(condition());
    }
    static std::vector<std::string> Shown() { return static_cast<PlainWords&>(*TextManager::Instance).Texts; }
    // Choices count from 1, so choice 1 is Buttons[0]. The button has to be ready before it is
    // selected, and the list is told directly, without a click.
    static void Pick(int choice) {
        const auto list = GameManager::Instance->GetGameView<Drama>()->SuccessScriptAdvChoiceFull;
        const auto& button = list->Buttons[static_cast<size_t>(choice) - 1];
        Until([&] { return button->IsInteractable(); });
        list->OnSelect(&button->GetObject());
    }
    // The push is only a request, and the two frames let it take effect before the test looks at
    // the texts.
    static void Next() {
        VirtualInputManager::Instance().PushTalkMessageNext();
        Frames(2);
    }

    const std::filesystem::path data = Paths::Persistent();
    Log::Sink formerSink;
    std::string log;
};

TEST_F(StoryTest, AnEventRunsFromRequestToOutcome) {
    // Before the dramas are entered the answer comes at once, so the value can be read without
    // running a frame.
    EXPECT_EQ(*Play().Value(), Drama::RequestResult::EngineNotReady);
    EnterDramas();
    EXPECT_EQ(*Drama::PlayEventRequest("sto999", false, false, false, false, false).Value(),
              Drama::RequestResult::HashNotFound);

    const auto played = Play();
    // The lock is set by the request itself, before any frame has run.
    EXPECT_TRUE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT);
    // The mark at the end shows that the line is complete, and the fade has to be over too. Only
    // then does the test ask for the next text.
    Until([] { return !Drama::IsFading && Shown() == std::vector<std::string>{"ルーナ", "はい。", "▼"}; });
    Next();
    EXPECT_EQ(Shown(), (std::vector<std::string>{"ルーナ", "はい。", "戦う", "帰る"}));
    Pick(1);

    // The battle is fought by others; the event waits.
    Until([&] { return played.IsSettled(); });
    // The promise settles at the battle, not at the end of the story. From here on the test
    // follows the event through the view's static state.
    EXPECT_EQ(*played.Value(), Drama::RequestResult::Pause);
    EXPECT_EQ(Drama::CurrentChoice, 1);
    EXPECT_FALSE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT);
    // The frames give the story a chance to go on by itself; it must stay hidden until Resume.
    Frames(10);
    const auto buttons = GameManager::Instance->GetGameView<Drama>()->ViewContents;
    EXPECT_FALSE(buttons->IsShow());
    Drama::Resume();
    Until([] { return Shown() == std::vector<std::string>{"ルーナ", "勝った。", "▼"}; });
    EXPECT_TRUE(buttons->IsShow());
    Next();
    Until([] { return !Drama::IsRunEvent; });
    EXPECT_EQ(Drama::Result, Msg::QavEventDrama::Types::Success);
    EXPECT_TRUE(IsPlayed());
    EXPECT_TRUE(EventGallerySaveData::Instance().OwnGalleryEvent("sto001"));
    // These come from the outcome line: str+2 gives 2 and red+1 gives 1, while a value that the
    // line doesn't name stays 0.
    EXPECT_EQ(Drama::Parameters[Msg::QavEventDrama::Types::ParamStr], 2);
    EXPECT_EQ(Drama::Parameters[Msg::QavEventDrama::Types::ParamHp], 0);
    EXPECT_EQ(Drama::Fragments[Msg::QavEventDrama::Types::Red], 1);
    EXPECT_FALSE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT);
    EXPECT_TRUE(Shown().empty());

    // Another one, without the battle.
    const auto again = Play(true);
    // The same first line appears again, which shows that a played event can be asked for once
    // more.
    Until([] { return Shown() == std::vector<std::string>{"ルーナ", "はい。", "▼"}; });
    Next();
    Pick(1);
    Until([] { return Shown() == std::vector<std::string>{"ルーナ", "勝った。", "▼"}; });
    // This time the event is ended from outside while its line still stands, and that too is
    // answered with Success.
    Drama::EndEventRequest();
    Until([&] { return again.IsSettled(); });
    EXPECT_EQ(*again.Value(), Drama::RequestResult::Success);
}

TEST_F(StoryTest, AStoryThatIsReadAgainIsStillToComeInTheVoyage) {
    EnterDramas();
    // The gallery flag is on while the story is read, and with it the end of the event doesn't
    // count as played.
    const ForNow reading(nullptr, Drama::IsEventGallery, true);
    const auto read = Play();
    Until([] { return !Drama::IsFading && !Shown().empty(); });
    Drama::EndEventRequest();
    Until([&] { return read.IsSettled(); });
    EXPECT_FALSE(IsPlayed());
}

TEST_F(StoryTest, ABattleThatCantBeginIsLostAndEndsTheStory) {
    Object::Create("Player")->Add<QAVUserData>();
    // The object starts inactive so that SkipDownload is set before the component wakes.
    const auto tables = Object::Create("Sheets", nullptr, false);  // without any party
    tables->Add<CharacterDataManager>()->SkipDownload = true;
    tables->SetActive(true);
    EnterDramas();
    for (const bool hasTables : {true, false}) {  // without them, asking for the party is an error
        // The second round goes on without the tables, so the battle now fails on an error instead
        // of a missing party.
        if (!hasTables) DestroyNow(tables.Get());
        Play();
        Until([] { return !Drama::IsFading && !Shown().empty() && Shown().back() == "▼"; });
        Next();
        Pick(1);
        // The promise from Play isn't kept, so the pause is seen through the static flag.
        Until([] { return Drama::IsPaused; });

        std::vector<bool> results;
        // The callback writes into a local list, so the test waits for the fight to settle before
        // it reads the list or leaves the round. Exactly one result is expected, and it is a loss.
        const auto fought = PromiseEx::AsPromise(
            FightInStory({.partySet = "sto001", .onResult = [&](bool won) { results.push_back(won); }}));
        Until([&] { return fought.IsSettled(); });
        EXPECT_EQ(results, std::vector{false});
        // The loss also ends the paused story; without that the input would stay locked.
        EXPECT_FALSE(Drama::IsRunEvent);
        EXPECT_FALSE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT);
    }
}

TEST_F(StoryTest, TheGameGoesOnWhenTheLibraryIsGone) {
    EnterDramas();
    const auto played = Play();
    Until([] { return !Shown().empty(); });
    // The event is well under way by now, so the failure meets a running story.
    Frames(60);
    GameManager::WriteMessage(std::make_shared<Msg::QavEventDramaRequest>());
    // The library reads what it can't understand, and gives up.
    struct Damaged : Msg::Message {
        // The link needs a class to write the message, and this one has a name that the library
        // doesn't know.
        const Msg::MessageClass& GetClass() const override {
            static const Msg::MessageClass unknown{"Msg.Nothing", {}, nullptr};
            return unknown;
        }
    };
    GameManager::WriteMessage(std::make_shared<Damaged>());
    // The failure switches the native side off for good, which the last request below depends on.
    Until([] { return !GameSetting::KvNativeEnabled; });
    EXPECT_NE(log.find("RuntimeError reson=There is no message \"Msg.Nothing\"."), std::string::npos);
    EXPECT_FALSE(Drama::IsActive);
    EXPECT_FALSE(Drama::IsRunEvent);
    EXPECT_FALSE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT);
    // The waiting caller gets an answer although the library can't send one any more.
    Until([&] { return played.IsSettled(); });
    EXPECT_EQ(*played.Value(), Drama::RequestResult::EngineNotReady);
    EXPECT_EQ(Drama::Result, Msg::QavEventDrama::Types::Cancel);
    EXPECT_FALSE(IsPlayed());
    EXPECT_EQ(*Play().Value(), Drama::RequestResult::KvNativeDisabled);  // from now on events only count as played
    EXPECT_TRUE(IsPlayed());
}

// Here the test says what the library shows.
class OddStoryTest : public StoryTest {
protected:
    using Shows = Msg::QavEventDrama::Types;

    // The dramas are entered with the real library, and then the link is closed. The event is
    // asked for only afterwards, so nothing but the frames from Tell can move it.
    OddStoryTest() {
        EnterDramas();
        GameManager::Instance->UnicomDispose();
        played = Play();
    }
    // Hands the game one frame as if it came from the library. With the defaults it names no
    // finished event.
    static void Tell(Shows::Mode mode, std::vector<int32_t> playedName = {}, Shows::Result result = {}) {
        Msg::UpdateFrame frame;
        frame.QavEventDrama.Mode = mode;
        frame.QavEventDrama.PlayedEventName.Codes = std::move(playedName);
        frame.QavEventDrama.EventResult = result;
        GameManager::Instance->UpdateFrame(frame);
    }
    // However an event fails, the caller must get its answer, the input must be free, the page
    // must be visible and the event must not count as played.
    void ExpectReleased(Drama::RequestResult answer, Shows::Result result) {
        Until([&] { return played.IsSettled(); });
        ASSERT_TRUE(played.Value());
        EXPECT_EQ(*played.Value(), answer);
        EXPECT_EQ(Drama::Result, result);
        EXPECT_FALSE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT);
        EXPECT_EQ(Browser::Instance->PageRoot->Get<CanvasGroup>()->Alpha, 1);
        EXPECT_FALSE(IsPlayed());
    }

    Promise<Drama::RequestResult> played;
};

TEST_F(OddStoryTest, TheLinkEndsBeforeTheEventBegins) {
    // None is the mode without a running link, and it comes before the event has ever been shown.
    Tell(Shows::None);
    ExpectReleased(Drama::RequestResult::EngineNotReady, Shows::Cancel);
}

TEST_F(OddStoryTest, TheEventNeverBegins) {
    // Sixty frames of Ready are still taken as waiting. The view gives up somewhere in the
    // thousand after them, so the test doesn't fix the exact limit.
    for (int frame = 0; frame < 60; ++frame) Tell(Shows::Ready);
    EXPECT_TRUE(Drama::IsRunEvent);
    for (int frame = 0; frame < 1000; ++frame) Tell(Shows::Ready);
    ExpectReleased(Drama::RequestResult::EngineNotReady, Shows::Cancel);
}

TEST_F(OddStoryTest, TheEventEndsUnderANameThatIsNoText) {
    Tell(Shows::RunEvent);
    // Hiding the page first makes the check of its alpha in ExpectReleased mean something.
    Browser::HidePageRoot();
    // The code -1 can't be turned into text, yet the result that comes with it must still arrive.
    Tell(Shows::Ready, {-1}, Shows::Fail);
    ExpectReleased(Drama::RequestResult::Success, Shows::Fail);
}

TEST_F(OddStoryTest, TheEventEndsUnderAnUnknownNameAndIsResumedTooLate) {
    Tell(Shows::RunEvent);
    Tell(Shows::Ready, {'x'});
    // The event is already over, so this must neither start it again nor change its answer.
    Drama::Resume();
    ExpectReleased(Drama::RequestResult::Success, Shows::Success);
}

TEST_F(OddStoryTest, ItsMusicEndsWithTheLibrary) {
    StartSound();
    const auto music = AudioManager::Instance->GetObject().GetInChildren<AudioSource>(true);
    Tell(Shows::RunEvent);
    // One second of silence, 8000 samples at 8000 a second. It loops, so it can't run out by
    // itself and only the end of the library can stop it.
    music->SetClip(std::make_shared<Sound>(8000, 1, std::vector<std::int16_t>(8000)));
    music->Loop = true;
    music->Play();
    ASSERT_TRUE(music->IsPlaying());
    Tell(Shows::None);
    EXPECT_FALSE(music->IsPlaying());
}

TEST_F(StoryTest, TextSpeedKeepsToItsRange) {
    // A speed outside 1 to 8 becomes 8, even when it is too low: 0 gives 8, not 1.
    for (const auto [wanted, kept] : {std::pair{1, 1}, {8, 8}, {0, 8}, {9, 8}, {3, 3}}) {
        Drama::SetTextSpeed(wanted);
        EXPECT_EQ(Drama::TextSpeed(), kept);
    }
}

}  // namespace
