// The story library against a game that records what it gets.
#include <gtest/gtest.h>

#include <fstream>

#include "messages/link.h"
#include "messages/media.h"
#include "messages/models.h"
#include "messages/scene_jump.h"
#include "messages/texts.h"
#include "story/mode.h"
#include "tests/temp_folder.h"

namespace {

using Drama = Msg::QavEventDrama::Types;

// Answers what every game answers. What it does besides, a test says frame by frame.
class RecordingGame {
public:
    // The folder starts out with a cast, a list of events and a font, which is enough for the
    // usual test. The event ind001 has no story file of its own but tells sto001. A test adds the
    // story, or replaces one of these files, before it calls Run.
    explicit RecordingGame(std::function<void(RecordingGame&)> play) : play(std::move(play)) {
        std::filesystem::create_directories(data / "stories");
        Write("people.txt", "runa 1\n  ja ルーナ\n  en Runa\n  zh 露娜\n");
        Write("events.txt", "sto001\nind001 sto001\n");
        Write("font.txt", "font text\n84 0.5 0.1 0 0.4 0.8\n");
    }

    // Replaces a file that is already there. The stream is a temporary, so the text is written out
    // and the file closed by the end of the statement, before the library reads it.
    void Write(const std::string& file, std::string_view text) {
        std::ofstream(data / "stories" / file, std::ios::binary) << text;
    }

    // The callback captures nothing and finds its game through the static pointer, so only one
    // game can run at a time. When Run returns, the public fields still hold what the last
    // messages left in them.
    void Run() {
        game = this;
        Story::RunLibrary(buffer, [](int32_t size) { return game->Exchange(size); });
    }

    // Queues an answer and hands it out to be filled in. The queue holds a pointer to the message,
    // so the reference stays good while further answers are added, but it must not be used after
    // Exchange has sent the batch. Two calls with the same type queue two separate messages.
    template <class T>
    T& Say() {
        auto message = std::make_shared<T>();
        answers.push_back(message);
        return *message;
    }

    int frames = 0;
    bool isOver = false;
    Msg::QavEventDrama drama;  // as the last frame showed it
    std::vector<std::string> texts;
    std::vector<Msg::SpriteList::Types::SpriteInfo> sprites;
    Msg::RscMapSpriteList map;  // the last changes
    Msg::LineList lines;
    Msg::ModelList models;
    std::set<std::string> openFiles;
    // Grows over the whole run, where texts and sprites keep only the last list.
    std::vector<std::string> media;
    std::string error;

private:
    // One round trip. The library's records fill the first size bytes of the buffer, and the
    // answers are written back into the same buffer. All records are taken before the test's
    // function is called, so it sees a complete frame. An exchange without a FrameStart record is
    // answered without calling it and does not count as a frame.
    int32_t Exchange(int32_t size) {
        // The request to end still goes out with an ordinary batch of answers; the exchange after
        // it gets -1.
        if (isOver && ++exchangesAfterTheEnd > 0) return -1;
        bool starts = false;
        for (std::string_view rest(buffer.data(), static_cast<size_t>(size)); !rest.empty();) {
            starts |= Take(*UnicomSerializer::ReadRecord(rest));
        }
        if (starts) ++frames, play(*this);
        // Ends a story that would otherwise run for ever, so that a broken one fails its test
        // instead of hanging it.
        if (frames > 5000) Say<Msg::TerminateRequest>();
        for (const auto& answer : answers) isOver |= answer->GetClass().name == "Msg.TerminateRequest";
        // Taking the batch out also empties the queue, so no answer is sent twice.
        return UnicomSerializer::SerializeMessageList(buffer, std::exchange(answers, {}));
    }

    // Records one message, answers it where the library waits for something, and tells whether it
    // starts a frame. A message of a type that has no branch here changes nothing.
    bool Take(const Msg::Message& message) {
        if (dynamic_cast<const Msg::LoadEnvConfig*>(&message)) Say<Msg::LoadEnvConfigResponse>().HostPath = data.path;
        if (const auto* list = dynamic_cast<const Msg::FileAccessList*>(&message)) {
            for (const auto& file : list->FileAccesses) {
                // Mode 0 closes a file, and any other mode opens it and is confirmed by an answer
                // of its own. Taking the path out first serves both cases, so the set holds just
                // what was opened and not closed since.
                openFiles.erase(file.FilePath);
                if (file.FileAccessMode == 0) continue;
                openFiles.insert(file.FilePath);
                auto& opened = Say<Msg::FileAccessList::Types::FileAccessInfo>();
                opened.FileAccessMode = Msg::FileAccessList::Types::FileAccessOpen;
                opened.FilePath = file.FilePath;
            }
        }
        if (const auto* screens = dynamic_cast<const Msg::UpdateFrame*>(&message)) drama = screens->QavEventDrama;
        if (const auto* list = dynamic_cast<const Msg::TextList*>(&message)) {
            texts.clear();
            for (const auto& text : list->Texts) texts.push_back(Msg::TextOf(text.Codes));
        }
        if (const auto* list = dynamic_cast<const Msg::SpriteList*>(&message)) sprites = list->Sprites;
        if (const auto* list = dynamic_cast<const Msg::RscMapSpriteList*>(&message)) map = *list;
        if (const auto* list = dynamic_cast<const Msg::LineList*>(&message)) lines = *list;
        if (const auto* list = dynamic_cast<const Msg::ModelList*>(&message)) models = *list;
        if (const auto* list = dynamic_cast<const Msg::MediaList*>(&message)) {
            for (const auto& info : list->Media) {
                // A paused update on channel 0 that names no file is noted as "0 rests"; a cue for
                // J7_BGM_066 on that channel becomes "0 J7_BGM_066".
                const bool rests = info.Command == Msg::MediaList::Types::MediaItemCommandUpdate && info.Pause;
                media.push_back(std::to_string(info.Channel) + " " + info.FilePath + (rests ? "rests" : ""));
            }
        }
        if (const auto* failure = dynamic_cast<const Msg::RuntimeError*>(&message)) error = failure->Reason;
        const auto* frame = dynamic_cast<const Msg::FrameInfo*>(&message);
        return frame && frame->Type == Msg::FrameInfo::Types::FrameStart;
    }

    static inline RecordingGame* game;
    TempFolder data;
    std::vector<char> buffer = std::vector<char>(1 << 20);
    std::function<void(RecordingGame&)> play;
    MessageBatch answers;
    int exchangesAfterTheEnd = 0;
};

// Goes the whole way: the jump to the event screen, the list, the request, the text, a choice, a
// battle and the outcome. The function is called once a frame and tells from the drama message
// alone how far things are.
TEST(StoryLibrary, PlaysAnEventFromListToOutcome) {
    std::map<std::string, int32_t> events;
    std::vector<std::string> seen;
    RecordingGame game([&](RecordingGame& g) {
        if (g.frames == 20) g.Say<Msg::DebugSceneJumpRequest>().GoQavEventDrama = true;
        for (const auto& pair : g.drama.EventsData) events[Msg::TextOf(pair.QavEvent.Name.Codes)] = pair.Hash;
        if (!g.drama.EventsData.empty()) {
            g.Say<Msg::QavEventDramaRequest>().EventDramaLangReq = Msg::QavEventDramaRequest::Types::EnUs;
            g.Say<Msg::QavEventDramaRequest>().EventMainCharacter = 2;  // the person with number 1
            // An event is asked for by the hash that was listed with its name, so the map has to
            // be filled first.
            g.Say<Msg::QavEventDramaRequest>().EventPlayReq = events["ind001"];
        }
        if (g.drama.Mode != Drama::RunEvent) {
            // The name of the played event appears once the story is over; before that it is
            // empty, and there is nothing to do but wait.
            if (!g.drama.PlayedEventName.Codes.empty()) {
                seen.push_back("played " + Msg::TextOf(g.drama.PlayedEventName.Codes));
                g.Say<Msg::TerminateRequest>();
            }
            return;
        }
        // The speaker's name comes first and the newest text last. When only one text is left, it
        // is both, which gives "Go on: Go on" after the choice.
        const std::string text = g.texts.empty() ? "" : g.texts.front() + ": " + g.texts.back();
        // A text that stays for many frames is noted once, so the list shows the order of changes
        // and does not depend on the pace.
        if (seen.empty() || seen.back() != text) seen.push_back(text);
        if (g.drama.EventChoice.Mode == Msg::SuccessScriptChoice::Types::ChoiceWait) {
            g.Say<Msg::QavEventDramaRequest>().EventChoiceReq.ChoiceSelectRes = 1;
        } else if (g.frames % 20 == 0) {
            // Pressing only in every twentieth frame leaves time for the letters to appear one by
            // one.
            g.Say<Msg::ControlPadRequest>().TalkMessageNext = true;
        }
        if (g.drama.StartBattle) g.Say<Msg::QavEventDramaRequest>().EventEndBattleReq = true;
    });
    game.Write("sto001.story", R"(music J7_BGM_066
line main
    ja はい。
    en Yes.
    zh 好。
choice on
    ja 進む
    en Go on
    zh 走
label on
battle
outcome fail agi+2 blue-1
)");
    game.Run();
    EXPECT_EQ(game.error, "");
    EXPECT_EQ(events.size(), 2u);
    EXPECT_EQ(seen, (std::vector<std::string>{"Runa: ", "Runa: Y", "Runa: Ye", "Runa: Yes", "Runa: <x>▼",
                                              "Runa: Go on", "Go on: Go on", "", "played ind001"}));
    // Only the first seven cues matter here. A shorter list is filled up with empty strings and
    // then fails the comparison.
    game.media.resize(7);
    EXPECT_EQ(game.media, (std::vector<std::string>{"0 J7_BGM_066", "35 vic_runa_call_1", "3 QAV_SE_004",
                                                    "4 QAV_SE_001", "0 rests", "0 ", "0 "}));
    EXPECT_EQ(game.drama.EventResult, Drama::Fail);
    ASSERT_EQ(game.drama.Parameters.size(), 1u);
    EXPECT_EQ(game.drama.Parameters[0].Param, Drama::ParamAgi);
    ASSERT_EQ(game.drama.Fragments.size(), 1u);
    EXPECT_EQ(game.drama.Fragments[0].Value, -1);
}

// Asks for the event as soon as it is offered.
void AskFor(std::string_view event, RecordingGame& game) {
    // Meant to be called in each frame: it requests the jump once, then answers whenever a list of
    // events arrives. A name that is not in the list asks for nothing.
    if (game.frames == 20) game.Say<Msg::DebugSceneJumpRequest>().GoQavEventDrama = true;
    for (const auto& pair : game.drama.EventsData) {
        if (Msg::TextOf(pair.QavEvent.Name.Codes) == event)
            game.Say<Msg::QavEventDramaRequest>().EventPlayReq = pair.Hash;
    }
}

// No test that uses this story presses a key, so it stays at its line until it is ended from
// outside.
constexpr std::string_view onTheQuay =
    "background bg000\ncharacter runa left\nshake 60\nline runa\n ja a\n en b\n zh c\n";

// The window grows around the fixed centre 960, 540. At 1920 x 1440 it reaches from -180 to 1260,
// so the background must cover that range and the sheet must start at 1260 - 290 = 970.
TEST(StoryLibrary, ThePlaceCoversTheWindowAndTheSheetKeepsToItsLowerEdge) {
    for (const auto [width, height] : {std::pair{1920, 1080}, {1920, 1440}, {2400, 1080}, {1920, 3412}}) {
        SCOPED_TRACE(testing::Message() << width << " x " << height);
        const float left = 960.0f - width / 2, right = 960.0f + width / 2, top = 540.0f - height / 2,
                    bottom = 540.0f + height / 2;
        int looks = 0;
        RecordingGame game([&](RecordingGame& g) {
            AskFor("sto001", g);
            if (g.frames == 60) {  // in the middle of the story
                auto& window = g.Say<Msg::ResolusionInfoRequest>();
                // Half the size in both directions keeps the proportions, so the expected edges
                // hold only if the library goes by the ratio and not by the number of pixels.
                window.ScreenWidth = width / 2;
                window.ScreenHeight = height / 2;
            }
            if (g.frames == 100) g.Say<Msg::TerminateRequest>();
            // The new size is sent with the answers of frame 60, so the layout is judged from
            // frame 62 on.
            if (g.frames <= 61) return;
            const auto named = [&](const char* file) {
                return std::ranges::find(g.sprites, file, [](const auto& sprite) { return sprite.FilePath; });
            };
            ASSERT_TRUE(named("bg000") != g.sprites.end() && named("sheet") != g.sprites.end());
            const auto& place = named("bg000")->Pos;
            EXPECT_TRUE(place[0] <= left && place[1] <= top && place[12] >= right && place[13] >= bottom);
            EXPECT_EQ(named("sheet")->Pos[1], bottom - 290);
            ++looks;
        });
        game.Write("sto001.story", onTheQuay);
        game.Run();
        // Proves that the checks above were really reached; without it a run that never got that
        // far would pass.
        EXPECT_GT(looks, 30);
    }
}

// Ends the story from outside while a line is still standing, and looks at what is left over.
TEST(StoryLibrary, AStoryThatIsCutShortLeavesNothingBehind) {
    std::vector<std::string> board;  // what the game makes of the fades
    RecordingGame game([&](RecordingGame& g) {
        AskFor("ind001", g);
        for (const auto& sprite : g.sprites) {
            // A sprite that names such a file may be drawn only while that file is open, so files
            // must be opened before the first use and closed after the last.
            EXPECT_TRUE(sprite.QltPath.empty() || g.openFiles.contains(sprite.QltPath + ".xqc")) << sprite.QltPath;
        }
        const std::string state = g.drama.IsIndividual ? "drawn" : "hidden";
        // Only frames with a fade count. The board is drawn as the screen fades towards the story,
        // hidden behind the story's place, and drawn again on the way back.
        if (g.drama.Fade != Drama::NoFade && (board.empty() || board.back() != state)) board.push_back(state);
        if (g.frames == 100) g.Say<Msg::QavEventDramaRequest>().EventEndReq = true;
        if (g.frames == 130) g.Say<Msg::TerminateRequest>();
    });
    game.Write("sto001.story", onTheQuay);
    game.Run();
    EXPECT_EQ(board, (std::vector<std::string>{"drawn", "hidden", "drawn"}));
    EXPECT_EQ(game.drama.Mode, Drama::Ready);
    EXPECT_TRUE(game.sprites.empty() && game.texts.empty() && game.openFiles.empty());
}

// This story has no background command, so the board has to be shown in exactly those frames in
// which the event runs.
TEST(StoryLibrary, TheBoardStaysBehindAStoryWithoutAPlace) {
    int frames = 0;
    RecordingGame game([&](RecordingGame& g) {
        AskFor("ind001", g);
        frames += g.drama.Mode == Drama::RunEvent;
        EXPECT_EQ(g.drama.IsIndividual, g.drama.Mode == Drama::RunEvent);
        if (g.frames == 100) g.Say<Msg::TerminateRequest>();
    });
    game.Write("sto001.story", "character runa left\nwait 60\n");
    game.Run();
    EXPECT_GT(frames, 50);
}

TEST(StoryLibrary, TheChartFadesWithAStoryOverTheBoard) {
    std::map<uint32_t, int> alphaOfHash;  // the game keeps the first colours that it gets with a hash
    int faintestMap = 255, faintestLine = 255;
    bool isDeleted = false;
    RecordingGame game([&](RecordingGame& g) {
        AskFor("ind001", g);
        if (g.frames == 150) g.Say<Msg::QavEventDramaRequest>().EventEndReq = true;
        if (g.frames == 180) g.Say<Msg::TerminateRequest>();
        for (const auto& sprite : g.map.Sprites) {
            // emplace keeps the first alpha for a hash. Had the library changed the colours
            // without a new hash, the old alpha would be found here, and the map would never count
            // as faint.
            const int alpha = alphaOfHash.emplace(sprite.VertexHash, sprite.ColorMul[0].A).first->second;
            if (g.frames > 150) faintestMap = std::min(faintestMap, alpha);
        }
        if (g.frames <= 150) return;
        // The lowest byte of a line's colour is its alpha.
        for (const auto& line : g.lines.Lines) faintestLine = std::min(faintestLine, line.Color & 255);
        // Gathered over the frames, because map holds only the last changes and a later message
        // may no longer carry the flag.
        isDeleted |= g.map.DeleteMap;
    });
    game.Write("sto001.story", "chart ostwick chalk\nwait 60\n");
    game.Run();
    EXPECT_LT(faintestMap, 20);
    EXPECT_LT(faintestLine, 20);
    EXPECT_TRUE(isDeleted);
}

// The name stands on the side of the speaker's figure. Once the figure is off, the name goes back
// to the left and no model is lit.
TEST(StoryLibrary, NameAndSpotlightFollowWhoSpeaksInARoom) {
    const struct {
        std::string directions, seen;
    } cases[] = {{"figure runa left\n", "left, lit"},
                 {"figure runa right\n", "right, lit"},
                 {"figure runa right\nwait 0.5\nfigure runa off\n", "left, unlit"}};
    for (const auto& [directions, expected] : cases) {
        std::string seen;
        RecordingGame game([&](RecordingGame& g) {
            AskFor("sto001", g);
            if (g.frames != 200) return;
            // Said before the assertion, which would leave the function, so the run ends in either
            // case.
            g.Say<Msg::TerminateRequest>();
            const auto name = std::ranges::find(g.sprites, "name", [](const auto& sprite) { return sprite.FilePath; });
            ASSERT_TRUE(name != g.sprites.end());
            const bool isLit = std::ranges::any_of(g.models.Models, [](const auto& model) { return model.Spotlight; });
            seen = std::string(name->Pos[0] < 960 ? "left" : "right") + (isLit ? ", lit" : ", unlit");
        });
        game.Write("sto001.story", "room lamp_room\n" + directions + "line runa\n ja a\n en b\n zh c\n");
        game.Run();
        EXPECT_EQ(seen, expected) << directions;
    }
}

// A story must last as long in seconds at any frame rate, and a step shorter than a frame must not
// swallow what stands around it.
TEST(StoryLibrary, KeepsItsPaceInASlowerGameWhichMissesNothing) {
    for (const int rate : {60, 45, 30, 20}) {
        SCOPED_TRACE(rate);
        int frames = 0, battles = 0;
        RecordingGame game([&](RecordingGame& g) {
            AskFor("sto001", g);
            if (!g.drama.PlayedEventName.Codes.empty()) g.Say<Msg::TerminateRequest>();
            if (g.drama.Mode != Drama::RunEvent) return;
            ++frames;
            g.Say<Msg::UpdateFrameData>().FrameSeconds = 1.0f / static_cast<float>(rate);
            battles += g.drama.StartBattle;
            if (g.drama.StartBattle) g.Say<Msg::QavEventDramaRequest>().EventEndBattleReq = true;
        });
        // At 20 frames a second a frame lasts 0.05 seconds, so the wait of 0.01 falls within one;
        // the battle and both bells must still come through.
        game.Write("sto001.story", "wait 4\nsound bell\nbattle\nwait 0.01\nsound bell\nwait 4\n");
        game.Run();
        // The two waits make eight seconds. At a rate of 20 the ten seconds are 200 frames, give
        // or take five.
        EXPECT_NEAR(static_cast<double>(frames) / rate, 8 + 2, 0.25);  // four fades take two seconds
        EXPECT_EQ(battles, 1);
        EXPECT_EQ(std::ranges::count_if(game.media, [](const auto& cue) { return cue.ends_with("bell"); }), 2);
    }
}

// The story can go on below its way commands or at label a or b, and the points tell which it was:
// 1, 2 or 3. The two events are played in turn, so the choice has to be remembered across both of
// them.
TEST(StoryLibrary, TellsAStoryAnotherWayWhenItComesAgain) {
    std::vector<int32_t> events;
    std::vector<int> ways;
    RecordingGame game([&](RecordingGame& g) {
        if (g.frames == 20) g.Say<Msg::DebugSceneJumpRequest>().GoQavEventDrama = true;
        if (g.frames % 10 == 0) g.Say<Msg::ControlPadRequest>().TalkMessageNext = true;
        for (const auto& pair : g.drama.EventsData) events.push_back(pair.Hash);
        const bool isOver = !g.drama.PlayedEventName.Codes.empty();
        // Runs in each frame that shows a played event, so the name must be shown for one frame
        // only; a second one would note the same way twice.
        if (isOver) ways.push_back(g.drama.Parameters.at(0).Value);
        if (ways.size() == 9) {
            g.Say<Msg::TerminateRequest>();
        } else if (isOver || !g.drama.EventsData.empty()) {
            // An even number of finished stories asks for the first event of the list, an odd
            // number for the second.
            g.Say<Msg::QavEventDramaRequest>().EventPlayReq = events.at(ways.size() % 2);
        }
    });
    const std::string ends =
        "outcome success hp+1\nend\nlabel a\noutcome success hp+2\nend\n"
        "label b\noutcome success hp+3\n";
    game.Write("events.txt", "sto001\nsto002\n");  // the same story with other people
    game.Write("sto001.story", "way a\nway b\nline runa\n ja a\n en b\n zh c\n" + ends);
    game.Write("sto002.story", "way a\nway b\nline\n ja a\n en b\n zh c\n" + ends);
    game.Run();
    EXPECT_EQ(ways.size(), 9u);
    // Any three in a row must differ: 1, 2, 3, 1 passes, while 1, 2, 1 makes a set of two and
    // fails.
    for (size_t i = 2; i < ways.size(); ++i) EXPECT_EQ(std::set({ways[i - 2], ways[i - 1], ways[i]}).size(), 3u) << i;
}

TEST(StoryLibrary, AVoyageThatWasGivenUpIsSoInItsEpilogueToo) {
    int32_t story = 0;
    std::vector<Drama::Result> results;
    RecordingGame game([&](RecordingGame& g) {
        const bool isOver = !g.drama.PlayedEventName.Codes.empty();
        if (isOver) results.push_back(static_cast<Drama::Result>(g.drama.EventResult));
        if (g.frames == 20) g.Say<Msg::DebugSceneJumpRequest>().GoQavEventDrama = true;
        if (results.size() == 3) return void(g.Say<Msg::TerminateRequest>());
        if (!isOver && g.drama.EventsData.empty()) return;
        auto& request = g.Say<Msg::QavEventDramaRequest>();
        request.EventPlayReq = story = isOver ? story : g.drama.EventsData.at(0).Hash;
        // Set for the first story only. The second must end in Cancel all the same, so the library
        // has to keep it; the third is a success because its request names the main character -1.
        request.GiveUpBattleFlag = results.empty();
        if (results.size() == 2) request.EventMainCharacter = -1;  // back in the harbour
    });
    // A voyage that was given up jumps to early and is cancelled. Any other waits and ends without
    // an outcome command, which counts as a success.
    game.Write("sto001.story", "forfeit early\nwait 0.1\nend\nlabel early\noutcome cancel\n");
    game.Run();
    EXPECT_EQ(results, (std::vector{Drama::Cancel, Drama::Cancel, Drama::Success}));
}

TEST(StoryLibrary, ShowsWhatIsWrongWithAStory) {
    std::string shown;
    RecordingGame game([&](RecordingGame& g) {
        AskFor("sto001", g);
        if (g.frames == 200) shown = g.texts.at(0), g.Say<Msg::QavEventDramaRequest>().EventEndReq = true;
        if (!g.drama.PlayedEventName.Codes.empty()) g.Say<Msg::TerminateRequest>();
    });
    game.Write("sto001.story", "\nsing\n");
    game.Run();
    std::erase(shown, '\n');  // it takes two rows
    EXPECT_EQ(shown, "stories/sto001.story, line 2: there is no command sing");
}

// The person lacks a number and texts. The game does nothing by itself here, so the reason has to
// arrive as a RuntimeError message.
TEST(StoryLibrary, GivesUpWithoutItsData) {
    RecordingGame game([](RecordingGame&) {});
    game.Write("people.txt", "runa\n");
    game.Run();
    EXPECT_EQ(game.error, "stories/people.txt, line 1: a person has a name, a number and texts");
}

}  // namespace
