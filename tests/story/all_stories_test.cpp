// Every event of the sample, as it was built, through all its branches and in all languages.
#include <gtest/gtest.h>

#include "content/fs/pack_file_system.h"
#include "engine/services/paths.h"
#include "story/figure.h"
#include "story/performance.h"

namespace Story {
namespace {

struct Sample {
    std::string Read(const std::string& file) const {
        return std::string(pack.ReadAllBytes("zrj7_data/stories/" + file).Text());
    }

    const PackFileSystem pack{(Paths::Shipped() / "packs/content.vp").string()};
};

// The smallest box that holds both: {0, 0, 10, 10} and {5, 5, 10, 10} give {0, 0, 15, 15}.
Box Around(const Box& a, const Box& b) {
    const float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.Right(), b.Right()) - x, std::max(a.Bottom(), b.Bottom()) - y};
}

// Edges may touch here, while for Overlap boxes that only touch are apart.
bool Holds(const Box& outer, const Box& inner) {
    return inner.x >= outer.x && inner.y >= outer.y && inner.Right() <= outer.Right() &&
           inner.Bottom() <= outer.Bottom();
}

bool Overlap(const Box& a, const Box& b) {
    return a.x < b.Right() && b.x < a.Right() && a.y < b.Bottom() && b.y < a.Bottom();
}

Box BoxOf(const Sprite& sprite) {
    const auto& p = sprite.Pos;
    // Each corner has four numbers, with x and y first. The first corner is the upper left one,
    // and the last, from 12 on, is the lower right.
    return {p[0], p[1], p[12] - p[0], p[13] - p[1]};
}

Box BoxOf(const LaidText& text) {
    const auto& p = text.Pos;
    // Every letter has its left, top, right and bottom. The box starts at the first letter, as one
    // at 0, 0 would stretch to the corner of the screen. A text without letters makes at() throw.
    Box box{p.at(0), p[1], 0, 0};
    for (size_t i = 0; i < p.size(); i += 4) box = Around(box, {p[i], p[i + 1], p[i + 2] - p[i], p[i + 3] - p[i + 1]});
    return box;
}

// A plate's pieces follow one another, from its upper left corner on.
std::vector<Box> PlatesOf(const Msg::SpriteList& list, std::initializer_list<std::string_view> names) {
    std::vector<Box> plates;
    for (const Sprite& sprite : list.Sprites) {
        if (std::ranges::find(names, sprite.FilePath) == names.end()) continue;
        // The third and fourth number are the place in the picture, and 0, 0 is its upper left
        // corner, where a new plate begins. The first piece that matches has to be such a corner,
        // because the next line needs a plate to extend.
        if (sprite.Pos[2] == 0 && sprite.Pos[3] == 0) plates.push_back(BoxOf(sprite));
        plates.back() = Around(plates.back(), BoxOf(sprite));
    }
    return plates;
}

// Reads a story as fast as it can, and looks at every line and every question once.
class Proofreader {
public:
    Proofreader(const Script& script, const Fonts& fonts, size_t language)
        : script(script), fonts(fonts), language(language) {
        // Commands are known by their line in the file, so a line and a question never share an
        // entry.
        for (const Command& command : script.commands) {
            if (command.kind == Command::Line || command.kind == Command::Choice) Unread.insert(command.line);
        }
    }

    // The attempt decides on cards and answers, and on ways and luck when all of those have been tried.
    void ReadThrough(unsigned attempt) {
        // The cards and giving up repeat after 4, 3 and 5 attempts, so 60 attempts go through all
        // their combinations before the reading changes. Attempt 62 is reading 1 with the success
        // card only.
        constexpr unsigned circumstances = 60;
        Stage stage(language, fonts);
        Player player(script.commands, stage);
        player.SetReading(attempt / circumstances);
        player.Given = {.successCard = attempt % 4 == 2, .dawnCard = attempt % 3 == 1, .hasGivenUp = attempt % 5 == 4};
        player.Step({});
        for (int steps = 0; !player.IsOver(); ++steps) {
            ASSERT_LT(steps, 1000) << "it does not end";
            const auto count = static_cast<unsigned>(player.Choices.size());
            // Completes the letters, so that Look measures the whole text. With a question open
            // this is left out, as it could choose an answer.
            if (player.Line && !player.IsLineWhole() && count == 0) player.Step({.next = true});
            Frame frame;
            // The figures have to be in the frame before Look, which checks whether they stand
            // behind the choices.
            stage.Step(frame);
            if (IsNew(player)) Look(frame, stage, player);
            // Answers count from 1, and 0 is none: with two choices attempt 5 takes the second. A
            // battle is reported as over at once, since none is fought here.
            player.Step(
                {.skip = true, .choice = count ? static_cast<int>(attempt % count) + 1 : 0, .battleIsOver = true});
        }
    }

    std::set<int> Unread;  // by their lines in the file

private:
    // Takes what is on show out of Unread, so that each line is looked at only once. Choices are
    // found by their text in this language, so choices that read the same are ticked off together.
    bool IsNew(const Player& player) {
        size_t found = player.Line ? Unread.erase(player.Line->line) : 0;
        for (const Command& command : script.commands) {
            if (command.kind == Command::Choice && std::ranges::count(player.Choices, command.texts[language])) {
                found += Unread.erase(command.line);
            }
        }
        return found > 0;
    }

    void Look(Frame& frame, const Stage& stage, const Player& player) const {
        // IsNew has found a line or a choice, so without a line there is at least one choice.
        SCOPED_TRACE(player.Line ? player.Line->texts[language] : player.Choices[0]);
        EXPECT_TRUE(player.Line) << "a question follows its line directly";
        Sheet sheet(stage);
        Question question(stage);
        sheet.Step(frame, player);
        question.Step(frame, player);

        const auto& sprites = frame.List<Msg::SpriteList>();
        const auto& texts = frame.List<Msg::TextList>().Texts;
        const auto plates = PlatesOf(sprites, {"sheet", "name", "choice"});
        // Without this a text that was never drawn would go unnoticed, because the loop below
        // checks only those that are there.
        EXPECT_GE(texts.size(), player.Choices.size() + (player.Line ? 1 : 0));
        for (const LaidText& text : texts) {
            const Box box = BoxOf(text);
            EXPECT_TRUE(std::ranges::any_of(plates, [&](const Box& plate) { return Holds(plate, box); }))
                << Msg::TextOf(text.Codes) << " does not fit";
        }
        // A column from 900 to 1020 over the whole height. Faces that reach into it are covered
        // while choices are on show.
        const Box middle{900, 0, 120, canvas.height};
        for (const Sprite& sprite : sprites.Sprites) {
            const bool isHidden =
                !player.Choices.empty() && sprite.FilePath == "faces" && Overlap(BoxOf(sprite), middle);
            EXPECT_FALSE(isHidden) << sprite.QltPath << " stands behind the choices";
        }
    }

    // Only referred to, so the script and the fonts have to outlive the reader.
    const Script& script;
    const Fonts& fonts;
    const size_t language;
};

TEST(AllStories, EveryLineAndChoiceIsReachedAndFitsItsPlate) {
    const Sample sample;
    const People people = ReadPeople(sample.Read("people.txt"), "people.txt");
    Fonts fonts;
    fonts.Read(sample.Read("font.txt"), "font.txt");
    // Fonts that know no letter give i and m the same width, and then the check of the plates
    // would say little.
    ASSERT_LT(fonts.Of(Face::Regular, 1).Of('i').advance, fonts.Of(Face::Regular, 1).Of('m').advance);

    const auto events = ReadEntries(sample.Read("events.txt"), "events.txt");
    EXPECT_GE(events.size(), 450u);
    for (const Entry& event : events) {
        // The last word of an event names its story file.
        const std::string file = event.words.back() + ".story";
        SCOPED_TRACE(file);
        const Script script = ReadScript(ReadEntries(sample.Read(file), file), file, people);
        for (size_t language = 0; language < 3; ++language) {
            Proofreader reader(script, fonts, language);
            // Stops as soon as everything was seen. 1000 attempts cover the readings 0 to 16; what
            // is left then counts as out of reach.
            for (unsigned attempt = 0; attempt < 1000 && !reader.Unread.empty(); ++attempt) reader.ReadThrough(attempt);
            EXPECT_EQ(reader.Unread, std::set<int>()) << "these lines are never reached";
        }
    }
}

TEST(AllStories, EverybodyHasTheirPictures) {
    constexpr int firstOfStaff = 100;
    const Sample sample;
    const Fonts fonts;
    for (const auto& [id, person] : ReadPeople(sample.Read("people.txt"), "people.txt")) {
        Stage stage(0, fonts);
        stage.Speaker = person.id;
        Figure figure(person, Figure::Left, false);
        Frame frame;
        figure.Step(frame, stage, Order::people);
        // The second step adds to the same frame, so the pictures with and without oilskins are
        // both looked up. Staff, from number 100 on, go without them.
        figure.WearsOilskins = person.number < firstOfStaff;
        figure.Step(frame, stage, Order::people);
        for (const Sprite& sprite : frame.List<Msg::SpriteList>().Sprites) {
            EXPECT_TRUE(sample.pack.Exists("Android/all/" + sprite.QltPath + '/' + sprite.FilePath + ".ab")) << id;
        }
    }
}

}  // namespace
}  // namespace Story
