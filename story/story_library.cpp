/*
 * Keeps up the exchange with the game and plays events within it. Frame queues the drama state and
 * a frame start, and Exchange writes the batch into the shared buffer, lets the game answer there
 * and passes each record to Hear. Hear mostly just sets fields, which the loops in Work and Play
 * look at after each frame. Anything that has to wait, be it for a file, a fade or a player,
 * therefore does so by calling Frame. The end of the link is thrown as Ended and unwinds all of
 * this up to Run.
 */
#include "story_library.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>
#include <utility>

#include "messages/input.h"
#include "messages/link.h"
#include "messages/media.h"
#include "messages/scene_jump.h"
#include "messages/update_frame.h"

using Drama = Msg::QavEventDrama::Types;

namespace {

constexpr const char *eventList = "stories/events.txt", *peopleList = "stories/people.txt",
                     *fontFile = "stories/font.txt";
constexpr int fadeFrames = 20;
// Red, green, blue and opacity, a byte each. The casts keep the bits of values that are too large
// for a signed number.
constexpr int32_t ink = 0x1D2740FF, coral = static_cast<int32_t>(0xBF3F2BFF), paper = static_cast<int32_t>(0xF5EBD5FF);

// The kind of an event by the first letters of its name.
Msg::QavEvent::Types::Kind KindOf(std::string_view event) {
    using Kinds = Msg::QavEvent::Types;
    // Names that match no prefix count as individual events, which Play also tells the game
    // through IsIndividual.
    constexpr std::pair<std::string_view, Kinds::Kind> kinds[] = {
        {"sto", Kinds::QavStory}, {"fri", Kinds::QavFriend}, {"dan", Kinds::QavDanwa},  {"srr", Kinds::QavSr},
        {"urr", Kinds::QavUr},    {"sea", Kinds::QavSeason}, {"hap", Kinds::QavHappen}, {"tut", Kinds::QavTutorial}};
    const auto kind = std::ranges::find_if(kinds, [&](const auto& known) { return event.starts_with(known.first); });
    return kind == std::end(kinds) ? Kinds::QavIndividual : kind->second;
}

// A number for each event that stays the same from run to run.
int32_t NumberOf(std::string_view event) {
    // 32-bit FNV-1a. ListEvents offers the event under this number and the game asks for it by the
    // same one, so another way of counting would change the numbers of all events.
    uint32_t hash = 2166136261;
    for (const char letter : event) hash = (hash ^ static_cast<uint8_t>(letter)) * 16777619;
    return static_cast<int32_t>(hash);
}

Msg::UnicodeString ToUnicode(std::string_view text) {
    Msg::UnicodeString codes;
    codes.Codes = Msg::CodesOf(text);
    return codes;
}

}  // namespace

// Ended is no std::exception, so it has a handler of its own and ends the run quietly. Any
// standard exception is told to the game in one last exchange.
void StoryLibrary::Run() {
    try {
        Work();
    } catch (const Ended&) {
    } catch (const std::exception& error) {
        auto reason = std::make_shared<Msg::RuntimeError>();
        reason->Reason = error.what();
        // Replaces the batch, so that nothing the failed step had queued goes out with the reason.
        batch = {std::move(reason)};
        try {
            Exchange();
        } catch (const Ended&) {
        }
    }
}

void StoryLibrary::Work() {
    Prepare();
    for (;;) {
        Frame();
        // The flag is cleared before the list goes out, so a request heard during that very frame
        // is kept for the next round.
        if (std::exchange(isWanted, false)) ListEvents();
        // A request is used up here even if it can't be met: when its number is unknown, or while
        // the drama isn't ready. 0 means that nothing is asked, and Prepare lets no event have
        // that number.
        const auto event = events.find(std::exchange(play, 0));
        if (event != events.end() && drama.Mode == Drama::Ready) Play(event->second);
    }
}

// ---- at the start

void StoryLibrary::Prepare() {
    auto greeting = std::make_shared<Msg::FrameInfo>();  // the game drops the first batch unread
    greeting->Type = Msg::FrameInfo::Types::FrameEnd;
    Say(std::move(greeting));
    Exchange();

    // The response to this fills the folder, on which ReadData builds its paths. No data may be
    // read before the loop below has seen it.
    auto host = std::make_shared<Msg::LoadEnvConfig>();
    host->HostPathRequest = 1;
    Say(std::move(host));
    auto screen = std::make_shared<Msg::LoadConfig>();  // the game fits its interface to the library's screen
    screen->VoiceLanguage = 2;                          // leaves the player's choice
    Say(std::move(screen));
    while (folder.empty()) Frame();

    people = ReadPeople(ReadData(peopleList), peopleList);
    font.Read(ReadData(fontFile), fontFile);
    for (const Entry& entry : ReadEntries(ReadData(eventList), eventList)) {
        const int32_t number = NumberOf(entry.words[0]);
        // The first word is the event's name and the last its story, so an entry of one word uses
        // it for both. Two different names with the same number are refused like a repeated one,
        // as the game could not tell them apart.
        if (number == 0 || !events.emplace(number, Event{entry.words.front(), entry.words.back()}).second) {
            throw SourceError(eventList, entry.line, "this event is listed twice, or needs another name");
        }
    }
}

void StoryLibrary::ListEvents() {
    // Starts from an empty state, so that nothing from an earlier event goes along with the list.
    drama = {};
    drama.Mode = Drama::Ready;
    for (const auto& [number, event] : events) {
        auto& pair = drama.EventsData.emplace_back();
        pair.Hash = number;
        pair.QavEvent.Kind = KindOf(event.name);
        pair.QavEvent.Name = ToUnicode(event.name);
    }
    Frame();
    // Frame sends the whole drama state each time, so the list would otherwise go out again in
    // every later frame. Only the list is cleared, which keeps a close request that was heard
    // meanwhile.
    drama.EventsData.clear();
}

// ---- an event

void StoryLibrary::Play(const Event& event) {
    // An end request that came while no event was running must not stop this one. One heard during
    // the fade in does, before the first step.
    end = false;
    Player player(Script(event.story), language);
    player.Given = circumstances;
    player.Luck.seed(static_cast<uint32_t>(frame));  // no player hits the same frame twice; a played script does
    // Drops what was pressed before the event. What comes during the fade in is kept for the first
    // step.
    input = {};
    drama.Mode = Drama::RunEvent;
    drama.IsIndividual = KindOf(event.name) == Msg::QavEvent::Types::QavIndividual;
    Fade(Drama::In);
    while (!end) {
        // Both can change with any answer of the game, so they are handed over anew before each
        // step.
        player.TextSpeed = textSpeed;
        player.Auto = automatic;
        // Input is taken only when there is a step to use it. During a pause it gathers in the
        // field, while Show and Frame keep the exchange going.
        if (!IsPaused) player.Step(std::exchange(input, {}));
        if (player.IsOver()) break;
        Show(player);
        Frame();
    }
    // An empty name makes PlayCue send a stop. Sound effects are left to run out.
    for (const auto kind : {Command::Music, Command::Voice, Command::Movie}) PlayCue({kind, ""});
    drama.StartBattle = false;
    drama.EventChoice = {};
    // A fresh player without a script, so that the texts sent with the fade out are not those of
    // the ended story.
    ShowTexts(Player({}, language));
    Fade(Drama::Out);
    // Also reached when the game ended the event early; then the outcome holds what the player had
    // gathered by that time.
    ReportOutcome(event, player.Outcome);
}

// A story that can't be played says why, where its author sees it.
std::vector<Command> StoryLibrary::Script(const std::string& story) {
    const std::string path = "stories/" + story + ".story";
    // Catches a file that can't be read as well as a script with errors. Ended is no
    // runtime_error, so the end of the link while waiting for the file still gets through.
    try {
        return ReadScript(ReadData(path), path, people);
    } catch (const std::runtime_error& error) {
        // The reason is given once for each language, so that it shows in whichever the player
        // uses.
        return {{Command::Line, 0, {}, {error.what(), error.what(), error.what()}}};
    }
}

void StoryLibrary::Fade(Drama::Fade direction) {
    drama.Fade = direction;
    // The direction is repeated in 20 frames, during which requests are heard as usual. NoFade
    // reaches the game with the frame after these.
    for (int i = 0; i < fadeFrames; ++i) Frame();
    drama.Fade = Drama::NoFade;
}

void StoryLibrary::Show(Player& player) {
    using Choice = Msg::SuccessScriptChoice::Types;
    drama.StartBattle = player.StartsBattle;
    drama.EventChoice.SelectedChoice = player.Answer;
    // The answer is looked at first: once one is given the choice counts as ended, even if the
    // choices are still listed.
    drama.EventChoice.Mode = player.Answer != 0       ? Choice::ChoiceEnd
                             : player.Choices.empty() ? Choice::Ready
                                                      : Choice::ChoiceWait;
    ShowTexts(player);
    for (const auto& cue : player.Cues) PlayCue(cue);
}

void StoryLibrary::ShowTexts(const Player& player) {
    auto list = std::make_shared<Msg::TextList>();
    list->Fonts.emplace_back().FontName = Msg::CodesOf("text");
    const auto add = [&](std::string_view text, const Block& block, size_t letters = static_cast<size_t>(-1)) {
        if (text.empty()) return;
        list->Texts.push_back(Lay(text, block, font, letters));
        // The number is taken after the text is added, so the first gets 1001 and each later one a
        // higher number. Empty texts take none.
        list->Texts.back().Header.SortOrderNo = static_cast<int32_t>(1000 + list->Texts.size());
    };
    // The colons choose the name declared outside the class; without them the member, a number,
    // would hide it.
    const bool isMain = player.Speaker == ::mainCharacter;
    const auto speaker = std::ranges::find_if(people, [&](const auto& person) {
        // The main character's place in the story is filled by the person the game has chosen. The
        // game counts from 1 and the people from 0: a request for 3 finds the person with number
        // 2.
        return isMain ? person.second.number == mainCharacter - 1 : person.first == player.Speaker;
    });
    if (speaker != people.end()) {
        add(speaker->second.name[language],
            {.x = 440, .y = 745, .width = 400, .size = 44, .centred = true, .color = paper});
    }
    add(player.Line, lineBlock, static_cast<size_t>(player.Letters));
    if (player.IsLineWhole() && !automatic) {
        // Moves the mark up to 5 units up and down, once in about 63 frames, which is 10 times two
        // pi.
        const float bounce = 5 * std::sin(static_cast<float>(frame) / 10);
        add(goOnMark, {.x = 1640, .y = 1015 + bounce, .width = 40, .size = 36, .color = coral});
    }
    for (size_t i = 0; i < player.Choices.size(); ++i) {
        // The cursor counts from 1, so at 0 no choice is coloured.
        const bool isUnderCursor = static_cast<int>(i) + 1 == player.Cursor;
        // The choices stand 120 apart: at 255, 375, 495 and so on.
        add(player.Choices[i], {.x = 960,
                                .y = 255 + 120 * static_cast<float>(i),
                                .width = 1000,
                                .size = 46,
                                .centred = true,
                                .color = isUnderCursor ? coral : ink});
    }
    Say(std::move(list));
}

void StoryLibrary::PlayCue(const Player::Cue& cue) {
    constexpr int music = 0, firstSound = 3, sounds = 24, voice = 35, movie = 43;
    auto list = std::make_shared<Msg::MediaList>();
    auto& info = list->Media.emplace_back();
    // Music, voice and movie have one channel each, so a new one goes where the former was. Other
    // cues take channels 3 to 26 in turn: the 24th gets 26 and the 25th gets 3 again, which lets
    // up to 24 sounds overlap.
    info.Channel = cue.kind == Command::Music   ? music
                   : cue.kind == Command::Voice ? voice
                   : cue.kind == Command::Movie ? movie
                                                : firstSound + soundChannel++ % sounds;
    info.FilePath = cue.name;
    info.Command =
        cue.name.empty() ? Msg::MediaList::Types::MediaItemCommandStop : Msg::MediaList::Types::MediaItemCommandPlay;
    info.Volume = info.Pitch = info.Fade = 1;
    info.Loop = cue.kind == Command::Music;
    Say(std::move(list));
}

void StoryLibrary::ReportOutcome(const Event& event, const std::vector<std::string>& outcome) {
    drama = {};
    drama.Mode = Drama::Ready;
    drama.PlayedEventName = ToUnicode(event.name);
    // The position in a list of names becomes the enum's value, so each list must keep the order
    // of its enum. A name that isn't found gives the length of the list.
    const auto placeIn = [](const auto& names, const std::string& name) {
        return static_cast<int>(std::ranges::find(names, name) - std::begin(names));
    };
    for (const std::string& word : outcome) {
        const Gain gain = ReadGain(word);
        // A word for which ReadGain finds no name is the event's result. The others are gains,
        // looked for among the fragments first and otherwise taken for a stat.
        if (gain.name.empty()) {
            drama.EventResult = static_cast<Drama::Result>(placeIn(resultNames, word));
        } else if (std::ranges::find(fragmentNames, gain.name) != std::end(fragmentNames)) {
            auto& pair = drama.Fragments.emplace_back();
            pair.Fragment = static_cast<Drama::Fragment>(placeIn(fragmentNames, gain.name));
            pair.Value = gain.value;
        } else {
            auto& pair = drama.Parameters.emplace_back();
            pair.Param = static_cast<Drama::Param>(placeIn(statNames, gain.name));
            pair.Value = gain.value;
        }
    }
    // The outcome goes out in exactly one frame. The reset after it keeps the gains from being
    // reported twice.
    Frame();
    drama = {};
    drama.Mode = Drama::Ready;
}

// ---- the exchange

// The game makes a file ready first.
std::string StoryLibrary::ReadData(const std::string& path) {
    const auto ask = [&](Msg::FileAccessList::Types::FileAccessMode mode) {
        auto list = std::make_shared<Msg::FileAccessList>();
        auto& info = list->FileAccesses.emplace_back();
        info.FileAccessMode = mode;
        info.FilePath = path;
        Say(std::move(list));
    };
    ask(Msg::FileAccessList::Types::FileAccessOpen);
    while (opened.erase(path) == 0) Frame();
    std::ifstream file(folder + '/' + path, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    // Queued before the check, so the game is also told to close a file that could not be read. It
    // goes out with the next exchange.
    ask(Msg::FileAccessList::Types::FileAccessClose);
    if (!file) throw std::runtime_error(path + " can't be read");
    return text.str();
}

void StoryLibrary::Frame() {
    auto screens = std::make_shared<Msg::UpdateFrame>();
    screens->QavEventDrama = drama;
    Say(std::move(screens));
    auto start = std::make_shared<Msg::FrameInfo>();
    start->Type = Msg::FrameInfo::Types::FrameStart;
    // Counted up first, so the first frame has number 1. The same count seeds the player's luck
    // and moves the mark in ShowTexts.
    start->FrameNo = ++frame;
    Say(std::move(start));
    Exchange();
}

void StoryLibrary::Exchange() {
    size_t size = 0;
    // The batch is emptied before anything is heard, so whatever Hear queues belongs to the next
    // exchange.
    for (const auto& message : std::exchange(batch, {})) {
        size += static_cast<size_t>(UnicomSerializer::WriteRecord(buffer.subspan(size), *message));
    }
    // The game's answer arrives in the same buffer and overwrites the batch; its size is the
    // return value.
    const int32_t answer = send(static_cast<int32_t>(size));
    if (answer < 0) throw Ended();
    // Reads straight from the buffer. ReadInt and ReadRecord each shorten the rest by what they
    // take, which is what ends the loop.
    for (std::string_view rest(buffer.data(), static_cast<size_t>(answer)); !rest.empty();) {
        UnicomSerializer::ReadInt(rest);  // the record's length
        Hear(*UnicomSerializer::ReadRecord(rest));
    }
}

void StoryLibrary::Hear(const Msg::Message& message) {
    using Files = Msg::FileAccessList::Types;
    if (dynamic_cast<const Msg::TerminateRequest*>(&message)) {
        auto farewell = std::make_shared<Msg::NoResponse>();
        // The farewell goes alone. This exchange overwrites the buffer that the calling loop is
        // still reading, so Ended must be thrown afterwards instead of returning there.
        batch = {std::move(farewell)};
        Exchange();
        throw Ended();
    }
    if (const auto* host = dynamic_cast<const Msg::LoadEnvConfigResponse*>(&message)) {
        folder = host->HostPath;
    } else if (const auto* file = dynamic_cast<const Files::FileAccessInfo*>(&message)) {
        opened.insert(file->FilePath);
    } else if (const auto* jump = dynamic_cast<const Msg::DebugSceneJumpRequest*>(&message)) {
        isWanted |= jump->GoQavEventDrama;
    } else if (const auto* player = dynamic_cast<const Msg::UpdateFrameData*>(&message)) {
        HearPad(static_cast<uint32_t>(player->PadData));
        // Input is only added here, never taken back, so a short press outlasts several answers
        // until Play hands it to a step.
        if (player->AutoAnswer) input.next = true;
    } else if (const auto* request = dynamic_cast<const Msg::ControlPadRequest*>(&message)) {
        input.next |= request->TalkMessageNext || request->PadReturn;
    } else if (const auto* media = dynamic_cast<const Msg::MediaStatusList*>(&message)) {
        input.movieIsOver |=
            media->Channel == 43 && media->Status == Msg::MediaStatusList::Types::MediaItemStatusPlayend;
    } else if (const auto* request = dynamic_cast<const Msg::QavEventDramaRequest*>(&message)) {
        // In these requests 0 means that nothing is asked, and the former setting stays.
        if (request->EventMainCharacter != 0) mainCharacter = request->EventMainCharacter;
        if (request->EventDramaLangReq != 0)
            language = std::min(static_cast<size_t>(request->EventDramaLangReq) - 1, size_t{2});
        if (request->EventTextSpeed != 0) textSpeed = std::clamp(request->EventTextSpeed, 1, 8);
        if (request->EventPlayReq != 0) {
            play = request->EventPlayReq;
            // Taken only along with a request to play, so that a later message can't change them
            // for the event that is already chosen.
            circumstances = {request->EventSuccessCardFlag, request->EventDawnCardFlag, request->GiveUpBattleFlag};
        }
        if (request->EventChoiceReq.ChoiceSelectRes != 0) input.choice = request->EventChoiceReq.ChoiceSelectRes;
        // Work starts no event until the mode is Ready again.
        if (request->EventDramaCloseReq) drama.Mode = Drama::None;
        input.battleIsOver |= request->EventEndBattleReq;
        isWanted |= request->EventsDataReq;
        end |= request->EventEndReq;
    }
}

void StoryLibrary::HearPad(uint32_t word) {
    using Pad = Msg::UpdateFrameData::Types;
    // Picks the bits that are set now but were not in the last word: with 0110 after 0010 only
    // 0100 remains. A held button therefore counts once.
    const auto goesDown = [&](Pad::SpPadKeyIndex key) { return (word & ~pad) >> key & 1; };
    input.next |= goesDown(Pad::SpPadKeyidxButton2);
    // Unlike the others this looks at the word alone, so skipping goes on for as long as the
    // button is held.
    input.skip |= word >> Pad::SpPadKeyidxButton3 & 1;
    input.up |= goesDown(Pad::SpPadKeyidxUp) || goesDown(Pad::SpPadKeyidxStickLUp);
    input.down |= goesDown(Pad::SpPadKeyidxDown) || goesDown(Pad::SpPadKeyidxStickLDown);
    automatic ^= goesDown(Pad::SpPadKeyidxButtonR);
    // Comes last, because goesDown compares with the former word until here.
    pad = word;
}
