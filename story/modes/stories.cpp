// Offers the game its events, and plays the story of the one that it asks for.
#include <sstream>
#include <utility>

#include "messages/scene_jump.h"
#include "story/mode.h"
#include "story/performance.h"
#include "story/reader.h"

namespace Story {
namespace {

using Drama = Msg::QavEventDrama::Types;
using Kinds = Msg::QavEvent::Types;

constexpr const char *eventList = "stories/events.txt", *peopleList = "stories/people.txt",
                     *fontFile = "stories/font.txt", *readingsFile = "readings.txt";

// By the first letters of its name.
Kinds::Kind KindOf(std::string_view event) {
    // No two beginnings are alike, so their order doesn't matter. A name such as "friend_02" is a
    // QavFriend; one that matches none is a QavIndividual.
    constexpr std::pair<std::string_view, Kinds::Kind> kinds[] = {
        {"sto", Kinds::QavStory}, {"fri", Kinds::QavFriend}, {"dan", Kinds::QavDanwa},  {"srr", Kinds::QavSr},
        {"urr", Kinds::QavUr},    {"sea", Kinds::QavSeason}, {"hap", Kinds::QavHappen}, {"tut", Kinds::QavTutorial}};
    const auto kind = std::ranges::find_if(kinds, [&](const auto& known) { return event.starts_with(known.first); });
    return kind == std::end(kinds) ? Kinds::QavIndividual : kind->second;
}

// These are met where the pawn stands.
bool IsOnTheRoad(std::string_view event) {
    const Kinds::Kind kind = KindOf(event);
    return kind == Kinds::QavIndividual || kind == Kinds::QavHappen;
}

// A story that can't be played says why, where its author sees it.
std::vector<Command> Explanation(const std::runtime_error& error) {
    // The same words stand once for each language, since the player picks a text by its index.
    // There is no speaker, so no call is heard.
    return {{.kind = Command::Line, .texts = {error.what(), error.what(), error.what()}}};
}

// The handlers only note what the game asks for. Attend acts on it when no mode runs, and Perform
// looks at it again in each frame of a story.
class Stories : public Mode {
public:
    explicit Stories(Link& link);

    void Prepare() override;
    void Attend() override;

private:
    struct Event {
        std::string name, story;
    };

    void Hear(const Msg::QavEventDramaRequest& request);
    void ListEvents();
    void Play(const Event& event);
    Script ScriptOf(const std::string& story);
    uint32_t ReadingOf(const std::vector<Command>& commands);
    Outcome Perform(std::vector<Command> commands, const Event& event);
    void ReportOutcome(const Event& event, const Outcome& outcome);
    void BeReady();

    Link& link;
    // Refers to the link's own screen, so what is written here goes out with the next frame.
    Msg::QavEventDrama& drama;
    People people;
    Fonts fonts;
    std::map<int32_t, Event> events;           // by the numbers that the game knows
    std::map<int32_t, uint32_t> readings;      // of each story, by its first words
    Reader reader;

    // What the game has asked for.
    bool isListWanted = false;
    int32_t wantedEvent = 0;
    Circumstances circumstances;
    bool isEndWanted = false;
    int trainee = 0;
    size_t language = 0;
    int textSpeed = 4;
};

Stories::Stories(Link& link) : link(link), drama(link.Screens->QavEventDrama) {
    link.On<Msg::DebugSceneJumpRequest>([this](const auto& jump) { isListWanted |= jump.GoQavEventDrama; });
    link.On<Msg::QavEventDramaRequest>([this](const auto& request) { Hear(request); });
}

// A request may carry just a few wishes: a field that is 0 or false leaves what was noted before
// as it is.
void Stories::Hear(const Msg::QavEventDramaRequest& request) {
    if (request.EventMainCharacter != 0) {
        // The game counts from 1 and people from 0; a negative number also becomes 0.
        trainee = std::max(request.EventMainCharacter, 1) - 1;
        circumstances.hasGivenUp = false;
    }
    // Counts from 1, so 3 becomes index 2. Larger numbers also end at 2, as do negative ones,
    // which wrap round to huge ones.
    if (request.EventDramaLangReq != 0)
        language = std::min<size_t>(static_cast<size_t>(request.EventDramaLangReq) - 1, 2);
    if (request.EventTextSpeed != 0) textSpeed = std::clamp(request.EventTextSpeed, 1, 8);
    if (request.EventPlayReq != 0) {
        wantedEvent = request.EventPlayReq;
        // The game says it once, but the epilogue belongs to the same voyage.
        const bool hasGivenUp = circumstances.hasGivenUp || request.GiveUpBattleFlag;
        circumstances = {request.EventSuccessCardFlag, request.EventDawnCardFlag, hasGivenUp};
    }
    // After this Attend plays no event until BeReady has run again, which a request for the list
    // brings about.
    if (request.EventDramaCloseReq) drama.Mode = Drama::None;
    isListWanted |= request.EventsDataReq;
    isEndWanted |= request.EventEndReq;
}

void Stories::Prepare() {
    people = ReadPeople(link.ReadData(peopleList), peopleList);
    fonts.Read(link.ReadData(fontFile), fontFile);
    std::istringstream known(link.Recall(readingsFile));
    // Reads the pairs that ReadingOf writes, a story's number and its next reading, until no more
    // can be read.
    for (int32_t story = 0; known >> story;) known >> readings[story];
    for (const Entry& entry : ReadEntries(link.ReadData(eventList), eventList)) {
        const int32_t number = NumberOf(entry.words[0]);
        // The name is the first word and the story the last, so an entry of one word names both. 0
        // is refused because wantedEvent uses it for no event.
        if (number == 0 || !events.emplace(number, Event{entry.words.front(), entry.words.back()}).second) {
            throw SourceError(eventList, entry.line, "this event is listed twice, or needs another name");
        }
    }
}

void Stories::Attend() {
    // Comes before the event because listing makes the drama ready, so both can be asked for at
    // once.
    if (std::exchange(isListWanted, false)) ListEvents();
    // The wish is taken back whatever comes of it: an unknown event, or one asked for while the
    // drama isn't ready, is dropped and not kept for later.
    const auto event = events.find(std::exchange(wantedEvent, 0));
    if (event != events.end() && drama.Mode == Drama::Ready) Play(event->second);
}

void Stories::ListEvents() {
    BeReady();
    for (const auto& [number, event] : events) {
        auto& pair = drama.EventsData.emplace_back();
        pair.Hash = number;
        pair.QavEvent.Kind = KindOf(event.name);
        pair.QavEvent.Name.Codes = Msg::CodesOf(event.name);
    }
    link.NextFrame();
    // The list is there for a single frame.
    drama.EventsData.clear();
}

void Stories::Play(const Event& event) {
    // An end that was asked for before this story must not cut it short.
    isEndWanted = false;
    Script script = ScriptOf(event.story);
    std::set<std::string> needed{sheetArchive};
    for (const auto& [archive, line] : script.archives) needed.insert(archive);
    // Held until Play returns, so the pictures last as long as the performance. If the end is
    // asked for while they load, Perform still runs, cuts the story short, and the outcome is
    // reported as usual.
    const OpenArchives archives(link, needed);
    while (!archives.AreReady() && !isEndWanted) link.NextFrame();

    drama.Mode = Drama::RunEvent;
    ReportOutcome(event, Perform(std::move(script.commands), event));
}

Script Stories::ScriptOf(const std::string& story) {
    const std::string path = "stories/" + story + ".story";
    try {
        const auto entries = ReadEntries(link.ReadData(path), path);
        // Must come before ReadScript, which is given the people with "main" already cast for this
        // story.
        CastTrainee(people, trainee, entries);
        return ReadScript(entries, path, people);
    } catch (const std::runtime_error& error) {
        return {.commands = Explanation(error)};
    }
}

// Many events share a story, each with its own people, so it is known by what it says.
uint32_t Stories::ReadingOf(const std::vector<Command>& commands) {
    const auto line = std::ranges::find(commands, Command::Line, &Command::kind);
    const std::string words = line == commands.end() ? "" : line->texts[0];
    // No player hits the same frame twice; a played script does.
    const uint32_t reading = readings.try_emplace(NumberOf(words), link.FrameNumber()).first->second++;
    // Saved before the story is played, so a reading that is broken off counts too.
    std::ostringstream known;
    for (const auto& [story, next] : readings) known << story << ' ' << next << '\n';
    link.Remember(readingsFile, known.str());
    return reading;
}

Outcome Stories::Perform(std::vector<Command> commands, const Event& event) {
    const uint32_t reading = ReadingOf(commands);
    Performance performance(std::move(commands), fonts, language, IsOnTheRoad(event.name));
    performance.Player.Given = circumstances;
    // Must come before the first step, since chances and ways depend on it.
    performance.Player.SetReading(reading);
    while (!performance.IsOver()) {
        performance.Stage.Pad.Read(link.Frame);
        Input input = reader.Read(link.Frame, performance.Stage.Pad);
        // What has ended meanwhile must still be heard.
        if (Link::IsPaused && !input.battleIsOver && !input.movieIsOver) {
            // The step that would clear this is not reached while the game stands still, so a
            // battle would be asked for again.
            drama.StartBattle = false;
            link.StandStill();
            continue;
        }
        if (isEndWanted) performance.CutShort();
        // Set in each frame, as the game may change the speed in the middle of a story.
        performance.Player.TextSpeed = textSpeed;
        performance.Player.Auto = reader.WantsAuto;
        try {
            performance.Step(link.Frame, input, drama);
        } catch (const std::runtime_error& error) {
            // An error halfway ends this performance and plays its message as a story of its own,
            // whose outcome is then the event's.
            return Perform(Explanation(error), event);
        }
        link.NextFrame();
    }
    return performance.Player.Outcome;
}

// The outcome is shown for one frame between two resets: the first clears what the performance has
// left, the second clears the outcome and leaves the drama ready for the next event.
void Stories::ReportOutcome(const Event& event, const Outcome& outcome) {
    BeReady();
    drama.PlayedEventName.Codes = Msg::CodesOf(event.name);
    drama.EventResult = outcome.result;
    drama.Parameters = outcome.stats;
    drama.Fragments = outcome.fragments;
    link.NextFrame();
    BeReady();
}

void Stories::BeReady() {
    // Assigns through the reference, so the link's screen is emptied; whatever must be told has to
    // be set after this.
    drama = {};
    drama.Mode = Drama::Ready;
}

const KnownMode stories(MakeMode<Stories>);

}  // namespace
}  // namespace Story
