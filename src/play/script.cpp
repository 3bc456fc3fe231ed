#include "play/script.h"

#include <fmt/format.h>

#include <cmath>
#include <mutex>
#include <optional>
#include <sstream>

#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/input/application.h"
#include "engine/input/input.h"
#include "engine/objects/object_name.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"
#include "play/frame_times.h"

namespace {

constexpr double usualWait = 30;     // seconds until something must have come
constexpr double usualPatience = 5;  // until a screen that is just opening can be used
constexpr double longestLoop = 3600;

// The line can't be done now.
class NotYet : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

// ---- what stands on screen

template <class Visit>
void ForActive(std::span<Object* const> objects, const Visit& visit) {
    for (Object* object : objects) {
        if (!object->ActiveSelf()) continue;
        visit(*object);
        ForActive(object->PeekChildren(), visit);
    }
}

// "Row#2" is the second of that name.
Ref<Object> Find(std::string_view path) {
    const auto sign = path.rfind('#');
    int left = sign == path.npos ? 1 : std::atoi(std::string(path.substr(sign + 1)).c_str());
    Ref<Object> found;
    ForActive(World::Roots(), [&](Object& object) {
        if (left > 0 && IsCalled(object, path.substr(0, sign)) && --left == 0) found = &object;
    });
    return found;
}

// "Browser.Back": the button whose click calls that.
Ref<Object> FindBound(std::string_view call) {
    const auto dot = call.find('.');
    if (dot == call.npos) return nullptr;
    Ref<Object> found;
    for (const auto& button : World::FindAll<Button>()) {
        for (const Binding& binding : button->OnClick.Bindings) {
            const bool matches = binding.Target && binding.Call == call.substr(dot + 1) &&
                                 Type::Of(*binding.Target).name == call.substr(0, dot);
            if (matches && (!found || button->IsInteractable())) found = &button->GetObject();
        }
    }
    return found;
}

std::string PathOf(const Object& object) {
    const auto parent = object.Parent();
    return (parent ? PathOf(*parent) + '/' : "") + std::string(PlainName(object));
}

// As a player reads it: without tags, in one line.
std::string Shown(const std::string& content) {
    std::string text;
    for (size_t i = 0; i < content.size(); ++i) {
        const size_t end = content[i] == '<' ? content.find('>', i) : content.npos;
        if (end != content.npos) {
            i = end;
        } else if (content[i] == '\n' || content[i] == ' ') {
            if (!text.empty() && text.back() != ' ') text += ' ';
        } else {
            text += content[i];
        }
    }
    return text;
}

bool IsVisible(const Text& label) {
    return label.IsEnabled() && label.Color.a > 0.01f && CanvasGroup::Of(label.GetObject()).alpha > 0.01f;
}

std::vector<Ref<Text>> VisibleLabels() {
    auto labels = World::FindAll<Text>();
    std::erase_if(labels, [](const Ref<Text>& label) { return !IsVisible(*label) || label->Content.empty(); });
    return labels;
}

// ---- acting on it

Ref<Object> Need(std::string_view name) {
    auto found = Find(name);
    if (!found) found = FindBound(name);
    if (!found) throw NotYet(fmt::format("there is no {}", name));
    return found;
}

// What takes the pointer when it is pressed there.
const Object* ControlOf(const Object& object) {
    for (Ref<Object> at = const_cast<Object*>(&object); at; at = at->Parent()) {
        if (at->Get<IClick>() || at->Get<IPress>() || at->Get<IDrag>()) return at.Get();
    }
    return nullptr;
}

// Where the player would press: in the middle, or where else something of it is seen.
Vector2 PlaceOf(const Object& object) {
    if (!EventSystem::Instance || !EventSystem::Instance->IsEnabled()) throw NotYet("the screen takes no input");
    if (!object.IsRect) {
        const auto camera = Camera::Main();
        if (!camera) throw NotYet("no camera shows it");
        const Vector2 place = camera->WorldToScreen(object.WorldPosition());
        if (!Canvas::Under(place).empty())
            throw NotYet("it is covered by " + PathOf(Canvas::Under(place)[0]->GetObject()));
        return place;
    }
    if (const auto control = object.GetInParents<Selectable>(); control && !control->IsInteractable()) {
        throw NotYet("it is not interactable");
    }
    static constexpr Vector2 parts[] = {{0.5f, 0.5f}, {0.5f, 0.1f}, {0.5f, 0.9f}, {0.1f, 0.5f}, {0.9f, 0.5f}};
    const Rect screen{0, 0, float(Screen::Width()), float(Screen::Height())}, rect = object.LocalRect();
    std::string hindrance;
    for (const Vector2 part : parts) {
        const Vector2 place = Canvas::LocalToScreen(object, Vector2(rect.x, rect.y) + part * rect.Size());
        const auto under = Canvas::Under(place);
        if (screen.Contains(place) && !under.empty() && ControlOf(under[0]->GetObject()) == ControlOf(object))
            return place;
        if (!hindrance.empty()) continue;
        hindrance = !screen.Contains(place) ? "it is off the screen"
                    : under.empty()         ? "nothing takes the pointer there"
                                            : "it is covered by " + PathOf(under[0]->GetObject());
    }
    throw NotYet(hindrance);
}

void Sleep(double seconds) {
    for (const double end = Time::Unscaled() + seconds; Time::Unscaled() < end;) World::Frame();
}

void Drag(Vector2 from, Vector2 by) {
    constexpr int steps = 12;
    Input::InjectMouse(from);
    World::Frame();
    Input::InjectMouseButton(0, true);
    World::Frame();
    for (int i = 1; i <= steps && by != Vector2(0); ++i) {
        Input::InjectMouse(from + by * (float(i) / steps));
        World::Frame();
    }
    Input::InjectMouseButton(0, false);
    World::Frame();
    World::Frame();  // what it called has begun
}

void Press(const std::string& name, double seconds) {
    const auto key = EnumValueAnyCase<Key>(name);
    const auto hold = [&](bool down) { key ? Input::InjectKey(*key, down) : Input::InjectButton(name, down); };
    hold(true);
    World::Frame();
    Sleep(seconds);
    hold(false);
    World::Frame();
    World::Frame();
}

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

// The log's lines; worker threads write some.
std::mutex logMutex;
std::vector<std::string> logLines;

void KeepLog() {
    static Log::Sink former;
    if (former) return;
    former = Log::SetSink([](Log::Level level, std::string_view line) {
        {
            const std::lock_guard lock(logMutex);
            logLines.emplace_back(line);
        }
        former(level, line);
    });
}

bool IsLogged(std::string_view text) {
    const std::lock_guard lock(logMutex);
    return std::ranges::any_of(logLines, [&](const std::string& line) { return line.find(text) != line.npos; });
}

std::string_view Trim(std::string_view text) {
    const auto first = text.find_first_not_of(" \t\r");
    return first == text.npos ? std::string_view() : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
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
    static const std::string_view commands[] = {"wait", "gone", "click", "press", "see",   "expect", "sleep",  "shot",
                                                "run",  "log",  "drag",  "try",   "until", "end",    "measure"};
    return std::ranges::find(commands, word) != std::end(commands);
}

}  // namespace

Script::Script(const std::filesystem::path& file) : name(file.string()) {
    if (!std::filesystem::is_regular_file(file)) throw std::runtime_error("there is no script " + name);
    std::istringstream text(ReadFile(file));
    std::string line;
    for (int number = 1, open = 0; std::getline(text, line); ++number) {
        const std::string_view trimmed = Trim(line);
        if (trimmed.empty() || trimmed[0] == '#') continue;
        const auto word = trimmed.substr(0, trimmed.find(' '));
        if (!IsCommand(word)) throw std::runtime_error(fmt::format("{}:{}: {} is no command", name, number, word));
        open += word == "until" ? 1 : word == "end" ? -1 : 0;
        if (open < 0) throw std::runtime_error(fmt::format("{}:{}: end without until", name, number));
        lines.push_back({number, std::string(trimmed)});
    }
    KeepLog();
}

bool Script::Play() {
    try {
        PlayLines(0, lines.size());
        return true;
    } catch (const std::exception& error) {
        Report(lines[current], error.what());
        return false;
    }
}

size_t Script::EndOf(size_t until) const {
    int open = 0;
    for (size_t i = until; i < lines.size(); ++i) {
        if (lines[i].text.starts_with("until ")) ++open;
        if (lines[i].text == "end" && --open == 0) return i;
    }
    throw std::runtime_error("until without end");
}

void Script::PlayLines(size_t from, size_t to) {
    for (size_t i = from; i < to; ++i) {
        current = i;
        std::string_view rest = lines[i].text;
        if (!rest.starts_with("until ")) {
            Do(rest, usualPatience);
            continue;
        }
        TakeWord(rest);
        const size_t end = EndOf(i);
        for (const double limit = Time::Unscaled() + longestLoop; !Find(rest);) {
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
        Patiently(patience, [&] { Drag(PlaceOf(*Need(text)), Vector2(0)); });
    } else if (command == "drag") {
        const auto object = TakeWord(text);
        const Vector2 by(TakeNumber(text).value_or(0), TakeNumber(text).value_or(0));
        Patiently(patience, [&] { Drag(PlaceOf(*Need(object)), by); });
    } else if (command == "press") {
        const std::string key(TakeWord(text));
        Press(key, TakeNumber(text).value_or(0));
    } else if (command == "see") {
        Patiently(patience, [&] {
            const auto labels = VisibleLabels();
            Expect(
                std::ranges::any_of(labels, [&](auto& label) { return Shown(label->Content).find(text) != text.npos; }),
                "no label shows it");
        });
    } else if (command == "expect") {
        const auto object = TakeWord(text);
        Patiently(patience, [&] {
            const auto label = Need(object)->GetInChildren<Text>();
            if (!label) throw NotYet(fmt::format("there is no label in {}", object));
            Expect(Shown(label->Content) == text, fmt::format("it reads \"{}\"", Shown(label->Content)));
        });
    } else if (command == "sleep") {
        Sleep(TakeNumber(text).value_or(1));
    } else if (command == "shot") {
        Screen::Capture(std::string(text));
        World::Frame();
    } else if (command == "measure") {
        const double seconds = TakeNumber(text).value_or(1);
        fmt::print("{:<20} {}\n", text, MeasureFrames(seconds));
    } else if (command == "run") {
        Expect(RunCommand && RunCommand(std::string(text)), "there is no such debug command");
    } else if (command == "log") {
        Patiently(patience, [&] { Expect(IsLogged(text), "the log has no such line"); });
    } else if (command == "try") {
        try {
            Do(text, 0);
        } catch (const NotYet&) {
            // passed over
        }
    }
}

void Script::Report(const Line& line, const std::string& reason) const {
    std::string report = fmt::format("{}:{}: {}\n    {}\n", name, line.number, line.text, reason);
    report += "controls on screen:\n";
    for (const auto& control : World::FindAll<Selectable>()) {
        if (CanvasGroup::Of(control->GetObject()).alpha <= 0) continue;
        report += fmt::format("    {}{}\n", PathOf(control->GetObject()), control->IsInteractable() ? "" : " (off)");
    }
    report += "labels on screen:\n";
    for (const auto& label : VisibleLabels()) {
        report += fmt::format("    {}: {}\n", PathOf(label->GetObject()), Shown(label->Content));
    }
    report += "waiting routines:\n";
    for (const auto& waiting : RoutineQueue::Waiting()) report += fmt::format("    {}\n", waiting);
    fmt::print(stderr, "{}", report);
}
