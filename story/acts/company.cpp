// The people on the stage.
//
//     character WHO [PLACE] [FACE]   comes in, or goes there; "character WHO off" leaves
//     face WHO FACE [MOVE …]         and what goes with it
//     move WHO MOVE …                a gesture, or a sign beside the head
//     oilskins WHO [off]             an apprentice puts them on, or takes them off
//     slip WHO                       is printed out of register from now on
#include <optional>

#include "story/act.h"
#include "story/figure.h"

namespace Story {
namespace {

// In the order of the figure's enumerations.
constexpr std::string_view places[] = {"left", "middle", "right"};
constexpr std::string_view faces[] = {"plain", "glad", "sad", "wink", "cross", "amazed"};
constexpr std::string_view moves[] = {"hop", "shiver", "nod", "lean", "alarm", "query", "drop", "note"};
constexpr size_t firstSign = 4;

class Company : public Act {
public:
    Figure* Find(const Person& who) {
        const auto figure = std::ranges::find(figures, who.id, [](const Figure& each) { return each.Who.id; });
        return figure == figures.end() ? nullptr : &*figure;
    }

    Figure& Bring(const Person& who, Figure::Place place, bool makesEntrance) {
        Figure* figure = Find(who);
        if (!figure) return figures.emplace_back(who, place, makesEntrance);
        figure->GoTo(place);
        return *figure;
    }

    void Step(Frame& frame, Stage& stage) override {
        std::erase_if(figures, [](const Figure& figure) { return figure.IsGone(); });
        int order = Order::people;
        for (Figure& figure : figures) {
            const bool speaks = figure.Who.id == stage.Speaker;
            order += 4;  // for its layers
            figure.Step(frame, stage, speaks ? Order::people + 90 : order);
            if (speaks) stage.SpeakerSide = figure.Side();
        }
    }

private:
    std::vector<Figure> figures;
};

// Who is not on the stage does nothing.
Direction Tell(const Person& who, std::function<void(Figure&)> what) {
    return [=](Stage& stage) {
        if (Figure* figure = stage.Get<Company>().Find(who)) what(*figure);
    };
}

Figure::Face ReadFace(Arguments& words) { return static_cast<Figure::Face>(words.OneOf("a face", faces)); }

Direction ReadMoves(Arguments& words, const Person& who, std::optional<Figure::Face> face) {
    std::vector<size_t> wanted;
    while (!words.IsAtEnd() || (!face && wanted.empty())) wanted.push_back(words.OneOf("a move", moves));
    return Tell(who, [=](Figure& figure) {
        figure.Look = face.value_or(figure.Look);
        for (const size_t move : wanted) {
            if (move < firstSign) figure.Make(static_cast<Figure::Gesture>(move));
            if (move >= firstSign) figure.Show(static_cast<Figure::Sign>(move - firstSign));
        }
    });
}

const ActCommand character("character", [](Arguments& words) -> Direction {
    const Person who = words.Who();
    if (words.Takes("off")) return Tell(who, &Figure::Leave);
    words.Needs(Figure::ArchiveOf(who));
    const auto place = words.IsAtEnd() ? Figure::Middle : static_cast<Figure::Place>(words.OneOf("a place", places));
    const auto face = words.IsAtEnd() ? Figure::Plain : ReadFace(words);
    return [=](Stage& stage) { stage.Get<Company>().Bring(who, place, stage.HasBegun).Look = face; };
});

const ActCommand face("face", [](Arguments& words) {
    const Person who = words.Who();
    return ReadMoves(words, who, ReadFace(words));
});

const ActCommand move("move", [](Arguments& words) {
    const Person who = words.Who();
    return ReadMoves(words, who, std::nullopt);
});

const ActCommand oilskins("oilskins", [](Arguments& words) {
    const Person who = words.Who();
    const bool wears = !words.Takes("off");
    words.Needs(Figure::ArchiveOf(who, wears));
    return Tell(who, [=](Figure& figure) { figure.WearsOilskins = wears; });
});

const ActCommand slip("slip", [](Arguments& words) {
    return Tell(words.Who(), [](Figure& figure) { figure.IsOutOfRegister = true; });
});

}  // namespace
}  // namespace Story
