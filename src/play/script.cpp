/*
 * Reads script files into one flat list of checked lines, then plays them one after another. A
 * line's first word picks a function from a table, and Do calls it again frame by frame for as
 * long as it throws NotYet and time is left; other errors go up at once. Loops are played by
 * PlayLines calling itself on the lines between until and end. Play turns an error that gets
 * through into a report on the line at `current`, so whoever plays lines must keep that index
 * right.
 */
#include "play/script.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <map>
#include <optional>
#include <sstream>

#include "boot/boot_movie.h"  // upwards: nobody can hurry the opening film
#include "core/util/for_now.h"
#include "core/util/text.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/input/application.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/local_file.h"
#include "engine/ui/event_system.h"
#include "play/early_hand.h"
#include "play/frame_times.h"
#include "play/gestures.h"
#include "play/heard_log.h"
#include "play/listener.h"
#include "play/mishap.h"
#include "play/moments.h"
#include "play/monkey.h"
#include "play/onlooker.h"

using namespace Gestures;
using namespace Onlooker;

namespace {

constexpr double usualWait = 30;     // seconds until something must have come
constexpr double usualPatience = 5;  // until a screen that is just opening can be used
constexpr double longestLoop = 3600;
constexpr int deepestInclude = 8;

// Cuts at the first blank: "drag Lid 30" gives "drag" and leaves "Lid 30". An empty text gives an
// empty word.
std::string_view TakeWord(std::string_view& text) {
    const auto word = text.substr(0, text.find(' '));
    text = Trim(text.substr(word.size()));
    return word;
}

// Nothing stands for a missing number, so that callers can put in their default. A word that is
// only partly a number, like 5s, is an error and not retried.
std::optional<double> TakeNumber(std::string_view& text) {
    if (text.empty()) return std::nullopt;
    const std::string word(TakeWord(text));
    char* end = nullptr;
    const double number = std::strtod(word.c_str(), &end);
    if (*end != 0) throw std::runtime_error(fmt::format("\"{}\" is no number", word));
    return number;
}

// ---- the commands

void Expect(bool holds, const std::string& reason) {
    // NotYet asks Do to try again in a later frame, while a runtime_error ends the attempt for
    // good.
    if (!holds) throw NotYet(reason);
}

void AwaitObject(std::string_view text) {
    const std::string name(TakeWord(text));
    Expect(bool(Find(name)), name + " did not come");
}

void AwaitItsEnd(std::string_view text) {
    const std::string name(TakeWord(text));
    Expect(!Find(name), name + " is still there");
}

// A script means each of its clicks, however soon after the last it comes.
Vector2 PlaceToPress(std::string_view name) {
    const Vector2 place = PlaceOf(name);
    // As NotYet this only delays the press: Do asks again each frame until it would count as a new
    // one or the patience ends.
    Expect(!EventSystem::Instance->IsDoubled(place), "a press would count as the second half of a double click");
    return place;
}

void Hammer(std::string_view name) {
    const Vector2 place = PlaceToPress(name);
    for (int i = 0; i < 3; ++i) Tap(place), Sleep(0.08);
}

void DragObject(std::string_view text) {
    const Vector2 from = PlaceToPress(TakeWord(text));
    // The declarators are evaluated from left to right, so x takes the first number and y the
    // second; as arguments of one call their order would be open.
    const double x = TakeNumber(text).value_or(0), y = TakeNumber(text).value_or(0);
    Drag(from, Vector2(x, y));
}

void Hold(std::string_view text) {
    const Vector2 place = PlaceToPress(TakeWord(text));
    Drag(place, Vector2(0), TakeNumber(text).value_or(1));
}

void PressKey(std::string_view text) {
    const std::string key(TakeWord(text));
    Press(key, TakeNumber(text).value_or(0));
}

void See(std::string_view text) {
    const auto holds = [&](const std::string& words) { return words.find(text) != text.npos; };
    Expect(std::ranges::any_of(VisibleWords(), holds), "no label shows it");
}

void ExpectText(std::string_view text) {
    const auto object = TakeWord(text);
    const auto label = Need(object)->GetInChildren<Text>();
    if (!label) throw NotYet(fmt::format("there is no label in {}", object));
    Expect(Shown(*label) == text, fmt::format("it reads \"{}\"", Shown(*label)));
}

void StayQuiet(std::string_view) {
    if (const auto warning = HeardLog::FirstWarning()) throw std::runtime_error("the log warns: " + *warning);
}

void ChangeWindow(std::string_view text) {
    Window(std::string(text));
    // The program must be quitting by the time Window returns. Do refuses to play further lines
    // while it quits, so a close belongs at the end of a script.
    if (text == "close" && !Application::IsQuitting()) throw std::runtime_error("the program goes on");
}

void Shoot(std::string_view file) {
    Screen::Capture(std::string(file));
    World::Frame();
}

void Measure(std::string_view text) {
    const double seconds = TakeNumber(text).value_or(1);
    fmt::print("{:<20} {}\n", text, MeasureFrames(seconds));
}

void Compare(std::string_view text) {
    const double seconds = TakeNumber(text).value_or(1);
    fmt::print("{:<32} {}\n", text, CompareWaysToDraw(seconds));
}

void Run(std::string_view command) {
    const bool known = Script::RunCommand && Script::RunCommand(std::string(command));
    if (!known) throw std::runtime_error("there is no such debug command");
}

void Do(std::string_view line, double patience);

void Try(std::string_view line) {
    try {
        // No patience means one attempt. Only NotYet is passed over; a malformed number or the
        // error for a mishap that came still gets through.
        Do(line, 0);
    } catch (const NotYet&) {
        // passed over
    }
}

// Each gets the rest of its line.
const std::map<std::string_view, void (*)(std::string_view text)> commands = {
    {"wait", AwaitObject},
    {"gone", AwaitItsEnd},
    {"click", [](auto name) { Tap(PlaceToPress(name)); }},
    {"hammer", Hammer},
    {"drag", DragObject},
    {"hold", Hold},
    {"press", PressKey},
    {"see", See},
    {"expect", ExpectText},
    {"log", [](auto text) { Expect(HeardLog::Has(text), "the log has no such line"); }},
    {"quiet", StayQuiet},
    {"sleep", [](auto text) { Sleep(TakeNumber(text).value_or(1)); }},
    {"window", ChangeWindow},
    {"shot", Shoot},
    {"listen", [](auto file) { Listener::Start(std::string(file)); }},
    {"measure", Measure},
    {"compare", Compare},
    {"monkey", [](auto text) { Monkey().Play(TakeNumber(text).value_or(60)); }},
    {"before", [](auto) { Moments::Begin(); }},
    {"after", [](auto) { Moments::Judge(); }},
    {"early", [](auto text) { EarlyHand().Play(TakeNumber(text).value_or(60)); }},
    {"mishap", [](auto place) { Mishap::Await(std::string(place)); }},
    {"waits", [](auto file) { Mishap::ListPlaces(std::string(file)); }},
    {"run", Run},
    {"try", Try},
};

bool untilMishap = false;  // the lines that lead to a mishap end with it, wherever they are

// A line that can't be done yet is repeated while the patience lasts: so many seconds.
void Do(std::string_view line, double patience) {
    const auto name = TakeWord(line);
    const auto act = commands.at(name);
    // Waiting lines bring their own patience, as in "wait Door 12", read from a copy so that the
    // command still gets its whole text. Under try the patience is 0 and stays so.
    if (patience > 0 && (name == "wait" || name == "gone")) {
        std::string_view seconds = line;
        TakeWord(seconds);
        patience = TakeNumber(seconds).value_or(usualWait);
    }
    for (double end = Time::Unscaled() + patience;; World::Frame()) {
        // While the film plays the deadline moves along, so the patience counts from its end.
        if (GameVideoPlayer::Instance) end = Time::Unscaled() + patience;
        // Thrown to leave the block from any depth of loops; PlayUntilMishap catches it.
        if (untilMishap && Mishap::HasCome()) throw std::runtime_error("the mishap came");
        if (Application::IsQuitting()) throw std::runtime_error("the program has ended");
        try {
            return act(line);
        } catch (const NotYet&) {
            if (Time::Unscaled() >= end) throw;
        }
    }
}

}  // namespace

Script::Script(const std::filesystem::path& file) {
    Read(file, 0);
    // Report reads lines[current] even if nothing was played, so one line must exist.
    if (lines.empty()) throw std::runtime_error(file.string() + " has nothing to play");
    HeardLog::Start();
    Moments::Watch();
}

void Script::Read(const std::filesystem::path& file, int depth) {
    const std::string name = file.string();
    if (!std::filesystem::is_regular_file(file)) throw std::runtime_error("there is no script " + name);
    // The first file has depth 0, so eight levels below it pass and the ninth counts as a circle.
    if (depth > deepestInclude) throw std::runtime_error(name + " includes itself");
    std::istringstream text(ReadFile(file));
    std::string line;
    // Counted for each file alone: a loop can't begin in one file and end in an included one.
    int open = 0;
    for (int number = 1; std::getline(text, line); ++number) {
        const std::string_view trimmed = Trim(line);
        if (trimmed.empty() || trimmed[0] == '#') continue;
        std::string_view rest = trimmed;
        auto word = TakeWord(rest);
        if (word == "include") {
            // The path is relative to the including file, and the lines land in the same list at
            // this place.
            Read(file.parent_path() / rest, depth + 1);
            continue;
        }
        // Judged before try is taken off, so "try until" falls through to the check below and is
        // refused, as until is not in the table.
        const int opens = word == "until" ? 1 : word == "end" ? -1 : 0;
        while (word == "try") word = TakeWord(rest);
        if (opens == 0 && !commands.contains(word)) {
            throw std::runtime_error(fmt::format("{}:{}: {} is no command", name, number, word));
        }
        open += opens;
        // Checked at every line, since an end before its until would still add up to 0.
        if (open < 0) throw std::runtime_error(fmt::format("{}:{}: end without until", name, number));
        lines.push_back({name, number, std::string(trimmed)});
    }
    if (open > 0) throw std::runtime_error(name + ": until without end");
}

bool Script::Play() {
    try {
        PlayLines(0, lines.size());
        Mishap::CheckLast();
        if (const auto error = HeardLog::UnexpectedError()) throw std::runtime_error("the log has an error: " + *error);
        if (const auto& complaints = Listener::Complaints(); !complaints.empty()) {
            throw std::runtime_error(fmt::format("it was heard:\n    {}", fmt::join(complaints, "\n    ")));
        }
        return true;
    } catch (const std::exception& error) {
        Report(lines[current], error.what());
        return false;
    }
}

bool Script::HasEndedWell() const {
    const auto error = HeardLog::UnexpectedError();
    if (error) fmt::print(stderr, "when the program ended, the log had an error: {}\n", *error);
    return !error;
}

// Counts nesting from the line after until: for until, click, until, end, end at 0 to 4 the count
// goes 1, 2, 1, 0 and gives 4. There is no bound check, as Read lets only balanced loops in.
size_t Script::EndOf(size_t until) const {
    size_t i = until;
    for (int open = 1; open > 0;) {
        std::string_view line = lines[++i].text;
        const auto word = TakeWord(line);
        open += word == "until" ? 1 : word == "end" ? -1 : 0;
    }
    return i;
}

// What a loop waits for: an object, or "log TEXT".
static bool HasCome(std::string_view awaited) {
    // The blank after log matters: an object called logo is still looked up by name.
    if (!awaited.starts_with("log ")) return static_cast<bool>(Find(awaited));
    TakeWord(awaited);
    return HeardLog::Has(awaited);
}

void Script::PlayLines(size_t from, size_t to) {
    // The monkey may end the program itself, and that counts as success while current still points
    // to its line.
    const auto monkeyQuit = [&] { return Application::IsQuitting() && lines[current].text.starts_with("monkey"); };
    for (size_t i = from; i < to; ++i) {
        if (monkeyQuit()) return;  // a good end of that
        current = i;
        std::string_view rest = lines[i].text;
        if (TakeWord(rest) != "until") {
            Do(lines[i].text, usualPatience);
            continue;
        }
        const size_t end = EndOf(i);
        if (rest.starts_with("mishap ")) {
            PlayUntilMishap(rest.substr(7), i + 1, end);
            if (Application::IsQuitting()) return;
            current = i = end;
            continue;
        }
        // The condition is tested before the first pass, so nothing is played if it already holds.
        // The limit is tested once a pass.
        for (const double limit = Time::Unscaled() + longestLoop; !HasCome(rest);) {
            if (Time::Unscaled() > limit) throw std::runtime_error(fmt::format("no {} came in an hour", rest));
            // Lets time go on even when the lines inside take no frame; otherwise the loop might
            // never end.
            World::Frame();
            PlayLines(i + 1, end);
            // Must come before current is set back, as monkeyQuit looks at the line that was
            // played last.
            if (monkeyQuit()) return;
            current = i;
        }
        i = end;
    }
}

void Script::PlayUntilMishap(std::string_view place, size_t from, size_t to) {
    Mishap::Await(std::string(place));
    const ForNow leading(nullptr, untilMishap, true);
    try {
        PlayLines(from, to);
    } catch (const std::exception&) {
        if (!Mishap::HasCome()) throw;  // else it is a consequence, which the lines that follow look at
    }
    Mishap::CheckLast();
}

void Script::Report(const Line& line, const std::string& reason) const {
    fmt::print(stderr, "{}:{}: {}\n    {}\n{}", line.file, line.number, line.text, reason, Survey());
}
