#include "player.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "text_layout.h"

namespace {

constexpr float stepsPerSecond = 60;

// How long an automatic line stays: a moment, and more for a longer one.
float ReadingTime(size_t letters) { return stepsPerSecond * (1 + static_cast<float>(letters) * 0.04f); }

}  // namespace

void Player::Step(const Input& input) {
    Cues.clear();
    StartsBattle = false;
    Answer = 0;
    if (Waits(input)) return;
    waiting = Nothing;
    for (size_t done = 0; waiting == Nothing && at < script.size(); ++done) {
        if (done > script.size()) throw std::runtime_error("the story goes round in a circle");
        Do(script[at++]);
    }
}

bool Player::IsLineWhole() const { return waiting == ForLine && Letters >= static_cast<float>(CountLetters(Line)); }

bool Player::Waits(const Input& input) {
    switch (waiting) {
        case ForLine: return LineWaits(input);
        case ForAnswer: return QuestionWaits(input);
        case ForTime: return !input.skip && --time > 0;
        case ForMovie:
            if (input.next || input.skip) Cues.push_back({Command::Movie, ""});
            return !input.movieIsOver && !input.next && !input.skip;
        case ForBattle: return !input.battleIsOver;
        case ToBegin: return false;
        case Nothing: return true;
    }
    return false;
}

bool Player::LineWaits(const Input& input) {
    const size_t whole = CountLetters(Line);
    const auto length = static_cast<float>(whole);
    if (Letters < length) {
        Letters = input.next || input.skip ? length : std::min(length, Letters + static_cast<float>(TextSpeed) / 8);
        time = ReadingTime(whole);
        if (!input.skip) return true;
    } else if (!input.next && !input.skip && !(Auto && --time <= 0)) {
        return true;
    }
    // The words stay below a question that follows them.
    if (at >= script.size() || script[at].kind != Command::Choice) Line = Speaker = "";
    if (std::exchange(speaks, false)) Cues.push_back({Command::Voice, ""});
    return false;
}

bool Player::QuestionWaits(const Input& input) {
    const int count = static_cast<int>(Choices.size());
    if (input.up) Cursor = std::max(1, Cursor - 1);
    if (input.down) Cursor = std::min(count, Cursor + 1);
    const int picked = input.choice != 0 ? input.choice : input.next ? Cursor : 0;
    if (input.next && Cursor == 0) Cursor = 1;  // whoever hurries through the lines has chosen nothing yet
    if (picked < 1 || picked > count) return true;
    Answer = picked;
    at = script[at - static_cast<size_t>(count - picked + 1)].target;
    Choices.clear();
    Line = Speaker = "";
    return false;
}

void Player::Do(const Command& command) {
    const auto& words = command.arguments;
    const auto nameOrNone = [&] { return words[0] == "off" ? "" : words[0]; };
    switch (command.kind) {
        case Command::Background: Background = nameOrNone(); return;
        case Command::Character: {
            std::erase_if(Figures, [&](const Figure& figure) { return figure.who == words[0]; });
            if (words.size() > 1 && words[1] == "off") return;
            Figure figure{.who = words[0]};
            if (words.size() > 1) figure.place = words[1];
            if (words.size() > 2) figure.face = ReadNumber<int>(words[2]).value_or(0);
            Figures.push_back(std::move(figure));
            return;
        }
        case Command::Line:
            Speaker = words.empty() ? "" : words[0];
            Line = command.texts[language];
            Letters = 1;
            waiting = ForLine;
            return;
        case Command::Choice:
            Choices.push_back(command.texts[language]);
            Cursor = 0;
            if (at >= script.size() || script[at].kind != Command::Choice) waiting = ForAnswer;
            return;
        case Command::Label: return;
        case Command::Goto: at = command.target; return;
        case Command::Chance:
            if (Luck() % 100 < static_cast<unsigned>(ReadNumber<int>(words[0]).value_or(0))) at = command.target;
            return;
        case Command::Holding:
            if (words[0] == "success" ? Given.successCard : Given.dawnCard) at = command.target;
            return;
        case Command::End: at = script.size(); return;
        case Command::Voice: speaks = true; [[fallthrough]];
        case Command::Music:
        case Command::Sound: Cues.push_back({command.kind, nameOrNone()}); return;
        case Command::Movie:
            Cues.push_back({command.kind, words[0]});
            waiting = ForMovie;
            return;
        case Command::Wait:
            time = ReadNumber<float>(words[0]).value_or(0) * stepsPerSecond;
            waiting = ForTime;
            return;
        case Command::Battle:
            if (Given.hasGivenUp) return;
            StartsBattle = true;
            waiting = ForBattle;
            return;
        case Command::Outcome: Outcome = words; return;
    }
}
