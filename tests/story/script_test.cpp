// Stories as they are written, and as they are played.
#include "story/script.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "story/player.h"
#include "story/text_layout.h"
#include "tests/damage.h"

namespace {

const People people = ReadPeople("runa 1\n  ja ルーナ\n  en Runa\n  zh 露娜\n", "people.txt");

constexpr std::string_view story = R"(# The soup is getting cold.
background bg000
music J7_BGM_066
character runa left 1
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
choice stay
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

std::string ErrorOf(std::string_view text) {
    try {
        ReadScript(text, "a.story", people);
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
        {"chance 100 a\nlabel a\n", "a.story, line 1: a chance is 1 to 99 percent, not 100"},
        {"holding fish a\nlabel a\n", "a.story, line 1: the cards are success and dawn, not fish"},
        {"chance 50 away\n", "a.story, line 1: there is no label away"},
        {"  en Words\n", "a.story, line 1: an indented line belongs to the line above, and there is none"},
        {"line\n  fr Mots\n", "a.story, line 2: a text begins with ja, en or zh"},
        {"line\n  ja 1\n  en <b>\n", "a.story, line 3: a text can't hold < or >"},
        {"line\n  ja 言葉\n  en Words\n", "a.story, line 1: there is no text for zh"},
        {"line\n", "a.story, line 1: line needs its texts"},
        {"end\n  ja 1\n  en 2\n  zh 3\n", "a.story, line 1: end has no texts"},
        {"line pim\n  ja 1\n  en 2\n  zh 3\n", "a.story, line 1: nobody is called pim"},
        {"character runa above\n", "a.story, line 1: there is no place above"},
        {"character runa left 7\n", "a.story, line 1: there is no face 7"},
        {"wait long\n", "a.story, line 1: wait takes 0 to 60 seconds, not long"},
        {"music\n", "a.story, line 1: music takes 1 to 1 words, not 0"},
        {"outcome glory\n", "a.story, line 1: there is no result glory"},
        {"outcome fail\noutcome success luck+2\n", "a.story, line 2: luck+2 is no gain; write them like str+2"},
        {"label a\nlabel a\n", "a.story, line 2: there are two labels a"},
        {"\ngoto b\n", "a.story, line 2: there is no label b"},
    };
    for (const auto& c : cases) EXPECT_EQ(ErrorOf(c.text), c.error);
    EXPECT_EQ(ErrorOf(story), "none");
    EXPECT_THROW(ReadPeople("runa\n", "people.txt"), SourceError);

    WithDamagedCopies(std::string(story), 2000, ErrorOf);
}

// Without anything that happens.
void Steps(Player& player, int steps) {
    for (int i = 0; i < steps; ++i) player.Step({});
}

TEST(StoryPlayer, PlaysLinesChoicesAndBattles) {
    Player player(ReadScript(story, "a.story", people), 1);
    player.Step({});
    EXPECT_EQ(player.Background, "bg000");
    ASSERT_EQ(player.Figures.size(), 1u);
    EXPECT_EQ(player.Figures[0].place, "left");
    ASSERT_EQ(player.Cues.size(), 2u);
    EXPECT_EQ(player.Cues[0].name, "J7_BGM_066");
    EXPECT_EQ(player.Speaker, "runa");
    EXPECT_EQ(player.Line, "Take the pot.\nIt is hot.");

    // The letters come one after the other; "next" brings the rest, then leads on.
    Steps(player, 8);
    EXPECT_EQ(player.Letters, 5);
    EXPECT_FALSE(player.IsLineWhole());
    player.Step({.next = true});
    EXPECT_EQ(player.Letters, 24);
    EXPECT_TRUE(player.IsLineWhole());
    Steps(player, 1000);
    EXPECT_TRUE(player.Choices.empty());
    player.Step({.next = true});
    EXPECT_EQ(player.Choices, (std::vector<std::string>{"I carry it", "Soup has legs"}));
    EXPECT_EQ(player.Line, "Take the pot.\nIt is hot.");  // still there, below the question
    EXPECT_EQ(player.Cues.at(0).kind, Command::Voice);    // which has ended

    player.Step({.choice = 3});  // there is none
    EXPECT_EQ(player.Answer, 0);
    player.Step({.next = true});  // meant for the line; now the first one is marked
    EXPECT_EQ(player.Answer, 0);
    player.Step({.down = true});
    player.Step({.up = true});
    EXPECT_EQ(player.Cursor, 1);
    player.Step({.next = true});
    EXPECT_EQ(player.Answer, 1);
    Steps(player, 30);
    EXPECT_TRUE(player.StartsBattle);
    Steps(player, 1000);
    EXPECT_FALSE(player.StartsBattle);
    EXPECT_FALSE(player.IsOver());
    player.Step({.battleIsOver = true});
    EXPECT_TRUE(player.IsOver());
    EXPECT_EQ(player.Outcome, (std::vector<std::string>{"success", "str+2", "red+1"}));
}

TEST(StoryPlayer, GoesOnByItselfWhenAsked) {
    Player player(ReadScript(story, "a.story", people), 0);
    player.Auto = true;
    Steps(player, 200);
    ASSERT_EQ(player.Choices.size(), 2u);
    player.Step({.choice = 2});
    EXPECT_EQ(player.Cues.at(0).name, "movie_04.mp4");
    Steps(player, 1000);
    EXPECT_FALSE(player.IsOver());
    player.Step({.movieIsOver = true});
    EXPECT_EQ(player.Outcome.at(0), "fail");

    Player circle(ReadScript("label a\ngoto a\n", "a.story", people), 0);
    EXPECT_THROW(circle.Step({}), std::runtime_error);
}

TEST(StoryPlayer, ObeysWhatTheGameSaysOfTheRun) {
    const auto script = ReadScript(
        "holding dawn lit\nholding success well\nchance 40 ill\nlabel well\nbattle\nend\n"
        "label ill\noutcome fail\nend\nlabel lit\noutcome cancel\n",
        "a.story", people);
    const struct {
        Player::Circumstances given;
        int battles, outcomes, leeway;  // in 200 stories
    } cases[] = {{{}, 120, 80, 25},
                 {{.successCard = true}, 200, 0, 0},
                 {{.successCard = true, .hasGivenUp = true}, 0, 0, 0},
                 {{.dawnCard = true}, 0, 200, 0}};
    for (const auto& c : cases) {
        int battles = 0, outcomes = 0;
        for (unsigned seed = 0; seed < 200; ++seed) {
            Player player(script, 0);
            player.Given = c.given;
            player.Luck.seed(seed);
            player.Step({});
            battles += player.StartsBattle;
            outcomes += !player.Outcome.empty();
        }
        EXPECT_NEAR(battles, c.battles, c.leeway);
        EXPECT_NEAR(outcomes, c.outcomes, c.leeway);
    }
}

TEST(StoryText, StandsInRowsOfTheBlock) {
    const FontMeasures font;  // knows no letter: 0.55 of the size each, and 1 for Japanese
    const auto rowsOf = [&](std::string_view text) {
        std::string rows;
        const auto laid = Lay(text, {.x = 100, .y = 200, .width = 60, .size = 10, .rowHeight = 20}, font);
        const size_t letters = laid.Codes.size() - static_cast<size_t>(std::ranges::count(laid.Codes, '\n'));
        EXPECT_EQ(laid.Pos.size(), 4 * letters);
        EXPECT_EQ(laid.Vcolor.size(), 2 * letters);
        return Msg::TextOf(laid.Codes);
    };
    EXPECT_EQ(rowsOf("Take the pot away"), "Take the \npot away");
    EXPECT_EQ(rowsOf("Lighthousekeeper"), "Lighthouse\nkeeper");
    EXPECT_EQ(rowsOf("灯台がまだ燃えている"), "灯台がまだ燃\nえている");
    EXPECT_EQ(rowsOf("灯台はもう寝た。"), "灯台はもう寝\nた。");  // no row begins with a full stop
    EXPECT_EQ(rowsOf("a\n\nb"), "a\n\nb");

    const auto laid = Lay("灯台がまだ燃えて", {.x = 100, .y = 200, .width = 60, .size = 10, .rowHeight = 20}, font, 7);
    const std::vector<float> last(laid.Pos.end() - 4, laid.Pos.end());
    EXPECT_EQ(last, (std::vector<float>{100, 211.2f, 110, 221.2f}));
    const auto centred = Lay("ab", {.x = 100, .y = 200, .width = 60, .size = 10, .centred = true}, font);
    EXPECT_FLOAT_EQ(centred.Pos[0], 94.5f);
}

}  // namespace
