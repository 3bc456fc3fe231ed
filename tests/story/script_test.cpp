// Stories as they are written, and as they are played.
#include "story/script.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>

#include "story/player.h"
#include "story/text_layout.h"
#include "tests/damage.h"

namespace Story {
namespace {

const Fonts noFonts;  // know no letter: 0.55 of the size each, and 1 for Japanese
const People people =
    ReadPeople("runa 1\n  ja ルーナ\n  en Runa\n  zh 露娜\nosk 2\n  ja オスク\n  en Osk\n  zh 奧斯克\n", "people.txt");

// The two en lines become one text with a line break. Only the second choice has a number of its
// own, 4, and each choice leads to its own ending: one through a battle, the other through a
// movie.
constexpr std::string_view story = R"(# The soup is getting cold.
background bg000
music J7_BGM_066
character runa left glad
voice vic_runa_001
line runa
    ja 鍋を持って。
    en Take the pot.
    en It is hot.
    zh 拿著鍋。
choice carry
    ja 持つ
    en I carry it
    zh 我拿
choice stay 4
    ja いやだ
    en Soup has legs
    zh 湯有腳

label carry
wait 0.5
battle
outcome success str+2 red+1
end

label stay
movie movie_04.mp4
outcome fail hp-5
)";

// The texts of a command are in the order ja, en, zh, so texts[1] is the English one.
std::vector<Command> Read(std::string_view text) {
    return ReadScript(ReadEntries(text, "a.story"), "a.story", people).commands;
}

// Catches only SourceError. Any other exception leaves this function and fails the test, which is
// what the damaged copies below rely on.
std::string ErrorOf(std::string_view text) {
    try {
        Read(text);
    } catch (const SourceError& error) {
        return error.what();
    }
    return "none";
}

TEST(StoryScript, NamesTheLineOfAMistake) {
    const struct {
        const char *text, *error;
    } cases[] = {
        {"wait 1\n\nsing\n", "a.story, line 3: there is no command sing"},
        {"chance 100 a\nlabel a\n", "a.story, line 1: a chance in percent is 1 to 99, not 100"},
        {"holding fish a\nlabel a\n", "a.story, line 1: a card is one of success, dawn, not fish"},
        {"chance 50 away\n", "a.story, line 1: there is no label away"},
        {"  en Words\n", "a.story, line 1: an indented line belongs to the line above, and there is none"},
        {"line\n  fr Mots\n", "a.story, line 2: a text begins with ja, en or zh"},
        {"line\n  ja 1\n  en <b>\n", "a.story, line 3: a text can't hold < or >"},
        {"line\n  ja 言葉\n  en Words\n", "a.story, line 1: there is no text for zh"},
        {"line\n", "a.story, line 1: line needs its texts"},
        {"end\n  ja 1\n  en 2\n  zh 3\n", "a.story, line 1: end has no texts"},
        {"line pim\n  ja 1\n  en 2\n  zh 3\n", "a.story, line 1: nobody is called pim"},
        {"character runa above\n", "a.story, line 1: a place is one of left, middle, right, not above"},
        {"character runa off left\n", "a.story, line 1: character has no use for left"},
        {"move runa\n", "a.story, line 1: move needs a move"},
        {"flash 12345\n", "a.story, line 1: there is no colour 12345"},
        {"wait long\n", "a.story, line 1: a time in seconds is 0 to 60, not long"},
        {"music\n", "a.story, line 1: music needs a recording"},
        {"outcome glory\n", "a.story, line 1: a result is one of success, fail, cancel, not glory"},
        {"outcome fail\noutcome success luck+2\n", "a.story, line 2: luck+2 is no gain; write them like str+2"},
        {"label a\nlabel a\n", "a.story, line 2: there are two labels a"},
        {"\ngoto b\n", "a.story, line 2: there is no label b"},
        {"choice a 2\n  ja 1\n  en 2\n  zh 3\nchoice a\n  ja 1\n  en 2\n  zh 3\nlabel a\n",
         "a.story, line 5: there are two answers 2"},
    };
    for (const auto& c : cases) EXPECT_EQ(ErrorOf(c.text), c.error);
    EXPECT_EQ(ErrorOf(story), "none");
    EXPECT_THROW(ReadPeople("runa\n", "people.txt"), SourceError);

    WithDamagedCopies(std::string(story), 2000, ErrorOf);
}

// Without anything that happens.
void Steps(Player& player, int steps) {
    // Only lets time pass, as the input is empty.
    for (int i = 0; i < steps; ++i) player.Step({});
}

TEST(StoryPlayer, PlaysLinesChoicesAndBattles) {
    Stage stage(1, noFonts);
    Player player(Read(story), stage);
    // One step carries out everything up to the first line. Music and voice give the two cues.
    player.Step({});
    ASSERT_EQ(player.Cues.size(), 2u);
    EXPECT_EQ(player.Cues[0].name, "J7_BGM_066");
    EXPECT_EQ(stage.Speaker, "runa");
    EXPECT_EQ(player.Line->texts[1], "Take the pot.\nIt is hot.");

    // The letters come one after the other; "next" brings the rest, then leads on.
    Steps(player, 8);
    EXPECT_EQ(player.Letters, 4);
    EXPECT_FALSE(player.IsLineWhole());
    player.Step({.next = true});
    // 13 letters and 10, with spaces and full stops counted but not the line break.
    EXPECT_EQ(player.Letters, 23);
    EXPECT_TRUE(player.IsLineWhole());
    // Time alone doesn't lead on to the question; that takes another press.
    Steps(player, 1000);
    EXPECT_TRUE(player.Choices.empty());
    player.Step({.next = true});
    EXPECT_EQ(player.Choices, (std::vector<std::string>{"I carry it", "Soup has legs"}));
    EXPECT_EQ(player.Line->texts[1], "Take the pot.\nIt is hot.");  // still there, below the question
    EXPECT_EQ(player.Cues.at(0).kind, Command::Voice);              // which has ended
    EXPECT_EQ(player.Cues.at(1).kind, Command::Sound);              // reading on is heard

    player.Step({.choice = 3});  // there is none
    EXPECT_EQ(player.Answer, 0);
    // Three presses in 33 steps come too soon after the question appeared and must not answer it.
    for (int press = 0; press < 3; ++press) {  // meant for the lines
        for (int i = 0; i < 10; ++i) player.Step({.isByPad = true});
        player.Step({.next = true, .isByPad = true});
        ASSERT_EQ(player.Answer, 0);
    }
    Steps(player, 100);
    EXPECT_EQ(player.Cursor, 0);  // a finger needs none
    // The first sign of a pad brings the cursor to the first choice.
    player.Step({.isByPad = true});
    EXPECT_EQ(player.Cursor, 1);
    player.Step({.down = true});
    player.Step({.up = true});
    EXPECT_EQ(player.Cursor, 1);
    // The wait is over by now, so this press takes the choice under the cursor.
    player.Step({.next = true});
    EXPECT_EQ(player.Answer, 1);
    EXPECT_FALSE(player.HasSaidAll());  // after the battle there may be more
    // Enough for the wait of 0.5 seconds that stands before the battle.
    Steps(player, 30);
    EXPECT_TRUE(player.IsInBattle());
    // A battle ends only when the game says so, however long it takes. The step that says so also
    // carries out the outcome.
    Steps(player, 1000);
    EXPECT_FALSE(player.IsOver());
    player.Step({.battleIsOver = true});
    EXPECT_TRUE(player.IsOver());
    EXPECT_EQ(player.Outcome.stats.at(0).Value, 2);
    EXPECT_EQ(player.Outcome.fragments.at(0).Value, 1);
}

TEST(StoryPlayer, WhoeverSpeaksIsHeard) {
    // A recorded voice comes before a call, and a line without a speaker is silent. Here plain
    // sentences get the calls 1 to 3, a question 4 and an exclamation 5. The Japanese and Chinese
    // texts are all alike, so the difference comes from the English.
    const struct {
        const char* line;
        const char* english;
        std::string call;
    } cases[] = {{"line runa", "It is hot.", "vic_runa_call_1"},
                 {"line runa", "It is hot.", "vic_runa_call_2"},
                 {"line runa", "Is it hot?", "vic_runa_call_4"},
                 {"line runa", "Hot!", "vic_runa_call_5"},
                 {"line", "The soup steams.", ""},
                 {"voice hm\nline runa", "Hm!", "hm"},
                 {"line runa", "It steams.", "vic_runa_call_3"},
                 {"line osk", "So it is.", "vic_osk_call_2"}};
    std::string text;
    for (const auto& c : cases) text += fmt::format("{}\n  ja 。\n  en {}\n  zh 。\n", c.line, c.english);
    Stage stage(1, noFonts);
    // Cues belong to a single step, so this has to be asked after every step; it gives an empty
    // string when no voice began.
    const auto voiceOf = [](const Player& player) {
        std::string heard;
        for (const Cue& cue : player.Cues) heard += cue.kind == Command::Voice ? cue.name : "";
        return heard;
    };
    Player player(Read(text), stage);
    player.Step({});
    for (const auto& c : cases) {
        SCOPED_TRACE(c.english);
        EXPECT_EQ(voiceOf(player), c.call);
        // The longest line has 16 letters and is whole well before 60 steps. So the press below
        // leads on to the next line, whose cue the next round checks.
        for (int i = 0; i < 60; ++i) player.Step({});
        player.Step({.next = true});
    }
    // Whoever hurries misses most calls, and whoever skips misses all of them, but the recorded hm
    // is heard by both. Each name is followed by a space.
    const struct {
        const char* reader;
        Input input;
        const char* heard;
    } readers[] = {{"quick", {.next = true}, "vic_runa_call_1 hm vic_osk_call_3 "}, {"hasty", {.skip = true}, "hm "}};
    for (const auto& c : readers) {
        SCOPED_TRACE(c.reader);
        Player one(Read(text), stage);
        std::string heard;
        while (!one.IsOver()) {
            one.Step(c.input);
            if (const std::string voice = voiceOf(one); !voice.empty()) heard += voice + " ";
        }
        EXPECT_EQ(heard, c.heard);
    }
}

TEST(StoryPlayer, GoesOnByItselfWhenAsked) {
    Stage stage(0, noFonts);
    Player player(Read(story), stage);
    player.Auto = true;
    // Lines pass without a press, but the question still waits for an answer.
    Steps(player, 200);
    ASSERT_EQ(player.Choices.size(), 2u);
    player.Step({.choice = 2});
    EXPECT_EQ(player.Answer, 2);
    // Answer is the place among the choices, AnswerNumber the number written in the story.
    EXPECT_EQ(player.AnswerNumber, 4);
    EXPECT_EQ(player.Cues.back().name, "movie_04.mp4");
    // No text follows the movie, unlike the battle, behind which there may be more.
    EXPECT_TRUE(player.HasSaidAll());
    // The story waits for the movie until it is told that it is over.
    Steps(player, 1000);
    EXPECT_FALSE(player.IsOver());
    player.Step({.movieIsOver = true});
    EXPECT_EQ(player.Outcome.result, Msg::QavEventDrama::Types::Fail);

    // A circle without a condition is refused on reading. One that hangs on a card shows only
    // while playing, where the step has to throw instead of going round forever.
    EXPECT_THROW(Read("label a\ngoto a\n"), SourceError);
    Player circle(Read("label a\nholding success a\n"), stage);
    circle.Given.successCard = true;
    EXPECT_THROW(circle.Step({}), std::runtime_error);
}

TEST(StoryPlayer, ObeysWhatTheGameSaysOfTheRun) {
    const auto script = Read(
        "holding dawn lit\nholding success well\nchance 40 ill\nlabel well\nbattle\nend\n"
        "label ill\noutcome fail\nend\nlabel lit\noutcome cancel\n");
    // Without cards 40 percent of 200 readings, 80, go to ill and the other 120 into battle, give
    // or take 25. A card decides without luck. Whoever has given up gets no battle, and the result
    // stays a success.
    const struct {
        Circumstances given;
        int battles, outcomes, leeway;  // in 200 readings
    } cases[] = {{{}, 120, 80, 25},
                 {{.successCard = true}, 200, 0, 0},
                 {{.successCard = true, .hasGivenUp = true}, 0, 0, 0},
                 {{.dawnCard = true}, 0, 200, 0}};
    for (const auto& c : cases) {
        int battles = 0, outcomes = 0;
        for (unsigned reading = 0; reading < 200; ++reading) {
            Stage stage(0, noFonts);
            Player player(script, stage);
            player.Given = c.given;
            // Luck hangs on the number of the reading, so counting it up gives a spread of
            // outcomes.
            player.SetReading(reading);
            player.Step({});
            battles += player.IsInBattle();
            outcomes += player.Outcome.result != Msg::QavEventDrama::Types::Success;
        }
        EXPECT_NEAR(battles, c.battles, c.leeway);
        EXPECT_NEAR(outcomes, c.outcomes, c.leeway);
    }
}

TEST(StoryText, StandsInRowsOfTheBlock) {
    const Typefaces font(noFonts, 0);
    // A row of 60 at size 10 holds ten Latin letters of 5.5 each or six Japanese ones of 10.
    const auto rowsOf = [&](std::string_view text, bool atPauses = false) {
        const auto laid =
            Lay(text, {.x = 100, .y = 200, .width = 60, .size = 10, .rowHeight = 20, .breaksAtPauses = atPauses}, font);
        // Row breaks are among the codes but have no place or colour. Spaces have both, so they
        // count as letters.
        const size_t letters = laid.Codes.size() - static_cast<size_t>(std::ranges::count(laid.Codes, '\n'));
        EXPECT_EQ(laid.Pos.size(), 4 * letters);
        EXPECT_EQ(laid.Vcolor.size(), 2 * letters);
        return Msg::TextOf(laid.Codes);
    };
    // With pot the row would be 12 letters or 66 wide, so it moves down whole. The space stays at
    // the end of the upper row.
    EXPECT_EQ(rowsOf("Take the pot away"), "Take the \npot away");
    // A word longer than a row is cut where the row is full, after ten letters.
    EXPECT_EQ(rowsOf("Lighthousekeeper"), "Lighthouse\nkeeper");
    EXPECT_EQ(rowsOf("灯台がまだ燃えている"), "灯台がまだ燃\nえている");
    EXPECT_EQ(rowsOf("灯台はもう寝た。"), "灯台はもう寝\nた。");  // no row begins with a full stop
    // The closing quote belongs to its sentence, so the row ends behind it and not behind the full
    // stop.
    EXPECT_EQ(rowsOf("\"Go.\" It is hot", true), "\"Go.\" \nIt is hot");
    EXPECT_EQ(rowsOf("朝だ。さあ、起きろ", true), "朝だ。\nさあ、起きろ");  // rather than after the comma
    EXPECT_EQ(rowsOf("朝だ。……起きろ", true), "朝だ。\n……起きろ");
    EXPECT_EQ(rowsOf("Take a pot away"), "Take a pot \naway");
    EXPECT_EQ(rowsOf("Take a pot away", true), "Take a \npot away");    // no word stands alone
    EXPECT_EQ(rowsOf("灯台はもう寝た。", true), "灯台はも\nう寝た。");  // nor do a few letters
    EXPECT_EQ(rowsOf("a\n\nb"), "a\n\nb");

    const auto laid = Lay("灯台がまだ燃え", {.x = 100, .y = 200, .width = 60, .size = 10, .rowHeight = 20}, font);
    const std::vector<float> last(laid.Pos.end() - 4, laid.Pos.end());
    // The seventh letter begins the second row at the left edge. Its top is 200 + 20 - 8.8 =
    // 211.2, and it is 10 wide and high.
    EXPECT_EQ(last, (std::vector<float>{100, 211.2f, 110, 221.2f}));
    const auto centred = Lay("ab", {.x = 100, .y = 200, .width = 60, .size = 10, .centred = true}, font);
    // When centred, x is the middle of the row: two letters are 11 wide, so the first begins at
    // 100 - 5.5.
    EXPECT_FLOAT_EQ(centred.Pos[0], 94.5f);
}

TEST(StoryPeople, NobodyMeetsThemselves) {
    People three =
        ReadPeople("runa 1\n ja a\n en a\n zh a\nosk 2\n ja b\n en b\n zh b\npim 3 -20\n ja c\n en c\n zh c\n", "");
    // The trainee plays the main part unless the story has them in it already; then somebody else
    // steps in. Number 3 is pim, who isn't in the story, but number 2 is osk, who is, so runa
    // plays. There is no number 0, and runa plays then too.
    const struct {
        int trainee;
        const char *story, *plays;
    } cases[] = {{3, "line osk", "pim"}, {2, "line osk", "runa"}, {1, "line runa", "osk"}, {0, "end", "runa"}};
    for (const auto& c : cases) {
        // The same people are cast again each time, so a new cast has to replace the former main.
        CastTrainee(three, c.trainee, ReadEntries(c.story, ""));
        EXPECT_EQ(three.at("main").id, c.plays) << c.trainee;
    }
}

}  // namespace
}  // namespace Story
