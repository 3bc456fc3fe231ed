#include "play/script.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <optional>
#include <sstream>

#include "core/util/text.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/input/application.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/local_file.h"
#include "play/frame_times.h"
#include "play/gestures.h"
#include "play/heard_log.h"
#include "play/listener.h"
#include "play/monkey.h"
#include "play/onlooker.h"

using namespace Gestures;
using namespace Onlooker;

namespace {

constexpr double usualWait = 30;     // seconds until something must have come
constexpr double usualPatience = 5;  // until a screen that is just opening can be used
constexpr double longestLoop = 3600;
constexpr int deepestInclude = 8;

// Repeats a line that can't be done yet while the time lasts.
template <class F>
void Patiently(double seconds, const F& act) {
    for (const double end = Time::Unscaled() + seconds;;) {
        try {
            return act();
        } catch (const NotYet&) {
            if (Time::Unscaled() >= end || Application::IsQuitting()) throw;
        }
        World::Frame();
    }
}

void Expect(bool holds, const std::string& reason) {
    if (!holds) throw NotYet(reason);
}

std::string_view TakeWord(std::string_view& text) {
    const auto word = text.substr(0, text.find(' '));
    text = Trim(text.substr(word.size()));
    return word;
}

std::optional<double> TakeNumber(std::string_view& text) {
    if (text.empty()) return std::nullopt;
    const std::string word(TakeWord(text));
    char* end = nullptr;
    const double number = std::strtod(word.c_str(), &end);
    if (*end != 0) throw std::runtime_error(fmt::format("\"{}\" is no number", word));
    return number;
}

bool IsCommand(std::string_view word) {
    static const std::string_view commands[] = {"wait",    "gone",   "click", "press", "see",    "expect", "sleep",
                                                "shot",    "run",    "log",   "drag",  "try",    "until",  "end",
                                                "measure", "monkey", "quiet", "hold",  "listen", "window"};
    return std::ranges::find(commands, word) != std::end(commands);
}

}  // namespace

Script::Script(const std::filesystem::path& file) {
    Read(file, 0);
    HeardLog::Start();
}

void Script::Read(const std::filesystem::path& file, int depth) {
    const std::string name = file.string();
    if (!std::filesystem::is_regular_file(file)) throw std::runtime_error("there is no script " + name);
    if (depth > deepestInclude) throw std::runtime_error(name + " includes itself");
    std::istringstream text(ReadFile(file));
    std::string line;
    for (int number = 1, open = 0; std::getline(text, line); ++number) {
        const std::string_view trimmed = Trim(line);
        if (trimmed.empty() || trimmed[0] == '#') continue;
        std::string_view rest = trimmed;
        const auto word = TakeWord(rest);
        if (word == "include") {
            Read(file.parent_path() / rest, depth + 1);
            continue;
        }
        if (!IsCommand(word)) throw std::runtime_error(fmt::format("{}:{}: {} is no command", name, number, word));
        open += word == "until" ? 1 : word == "end" ? -1 : 0;
        if (open < 0) throw std::runtime_error(fmt::format("{}:{}: end without until", name, number));
        lines.push_back({name, number, std::string(trimmed)});
    }
}

bool Script::Play() {
    try {
        PlayLines(0, lines.size());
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

size_t Script::EndOf(size_t until) const {
    int open = 0;
    for (size_t i = until; i < lines.size(); ++i) {
        if (lines[i].text.starts_with("until ")) ++open;
        if (lines[i].text == "end" && --open == 0) return i;
    }
    throw std::runtime_error("until without end");
}

// What a loop waits for: an object, or "log TEXT".
static bool HasCome(std::string_view awaited) {
    if (!awaited.starts_with("log ")) return static_cast<bool>(Find(awaited));
    TakeWord(awaited);
    return HeardLog::Has(awaited);
}

void Script::PlayLines(size_t from, size_t to) {
    for (size_t i = from; i < to; ++i) {
        if (Application::IsQuitting() && lines[current].text.starts_with("monkey")) return;  // a good end of that
        current = i;
        std::string_view rest = lines[i].text;
        if (!rest.starts_with("until ")) {
            Do(rest, usualPatience);
            continue;
        }
        TakeWord(rest);
        const size_t end = EndOf(i);
        for (const double limit = Time::Unscaled() + longestLoop; !HasCome(rest);) {
            if (Time::Unscaled() > limit) throw std::runtime_error(fmt::format("no {} came in an hour", rest));
            World::Frame();
            PlayLines(i + 1, end);
            current = i;
        }
        i = end;
    }
}

void Script::Do(std::string_view text, double patience) {
    if (Application::IsQuitting()) throw std::runtime_error("the program has ended");
    const auto command = TakeWord(text);
    if (command == "wait" || command == "gone") {
        const std::string object(TakeWord(text));
        const bool wanted = command == "wait";
        Patiently(patience > 0 ? TakeNumber(text).value_or(usualWait) : 0, [&] {
            Expect(bool(Find(object)) == wanted, object + (wanted ? " did not come" : " is still there"));
        });
    } else if (command == "click") {
        Patiently(patience, [&] { Tap(PlaceOf(text)); });
    } else if (command == "drag") {
        const auto object = TakeWord(text);
        const double x = TakeNumber(text).value_or(0), y = TakeNumber(text).value_or(0);
        Patiently(patience, [&] { Drag(PlaceOf(object), Vector2(x, y)); });
    } else if (command == "hold") {
        const auto object = TakeWord(text);
        const double seconds = TakeNumber(text).value_or(1);
        Patiently(patience, [&] { Drag(PlaceOf(object), Vector2(0), seconds); });
    } else if (command == "press") {
        const std::string key(TakeWord(text));
        Press(key, TakeNumber(text).value_or(0));
    } else if (command == "see") {
        Patiently(patience, [&] {
            Expect(std::ranges::any_of(VisibleWords(), [&](auto& words) { return words.find(text) != text.npos; }),
                   "no label shows it");
        });
    } else if (command == "expect") {
        const auto object = TakeWord(text);
        Patiently(patience, [&] {
            const auto label = Need(object)->GetInChildren<Text>();
            if (!label) throw NotYet(fmt::format("there is no label in {}", object));
            Expect(Shown(*label) == text, fmt::format("it reads \"{}\"", Shown(*label)));
        });
    } else if (command == "sleep") {
        Sleep(TakeNumber(text).value_or(1));
    } else if (command == "shot") {
        Screen::Capture(std::string(text));
        World::Frame();
    } else if (command == "measure") {
        const double seconds = TakeNumber(text).value_or(1);
        fmt::print("{:<20} {}\n", text, MeasureFrames(seconds));
    } else if (command == "monkey") {
        Monkey().Play(TakeNumber(text).value_or(60));
    } else if (command == "window") {
        Window(std::string(text));
        if (text == "close" && !Application::IsQuitting()) throw std::runtime_error("the program goes on");
    } else if (command == "quiet") {
        if (const auto warning = HeardLog::FirstWarning()) throw std::runtime_error("the log warns: " + *warning);
    } else if (command == "listen") {
        Listener::Start(std::string(text));
    } else if (command == "run") {
        Expect(RunCommand && RunCommand(std::string(text)), "there is no such debug command");
    } else if (command == "log") {
        Patiently(patience, [&] { Expect(HeardLog::Has(text), "the log has no such line"); });
    } else if (command == "try") {
        try {
            Do(text, 0);
        } catch (const NotYet&) {
            // passed over
        }
    }
}

void Script::Report(const Line& line, const std::string& reason) const {
    fmt::print(stderr, "{}:{}: {}\n    {}\n{}", line.file, line.number, line.text, reason, Survey());
}
