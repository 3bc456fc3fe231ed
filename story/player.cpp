/*
 * Runs a script, frame by frame. Step asks Waits whether the last command still holds the story;
 * if not, it does commands until one sets a new wait or the script ends. Commands change the line,
 * the choices, the stage and the cues, which the caller must play before the next step clears
 * them. Every jump just sets the place from which the loop goes on. The number given to SetReading
 * decides chances and ways.
 */
#include "story/player.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace Story {
namespace {

// Until then no choice is marked, so whoever hurries through the lines does not choose by accident.
constexpr float cursorDelay = 0.6f * framesPerSecond;

constexpr const char *cursorSound = "QAV_SE_004", *answerSound = "QAV_SE_001";

// How long an automatic line stays: a moment, and more for a longer one. A character says more than a letter.
float ReadingTime(float letters, size_t language) {
    // One entry for each language, so the index must be 0, 1 or 2. In language 0 a line of 20
    // letters stays for 2.8 seconds.
    constexpr float secondsPerLetter[] = {0.09f, 0.04f, 0.11f};
    return framesPerSecond * (1 + letters * secondsPerLetter[language]);
}

}  // namespace

void Player::SetReading(uint32_t number) {
    constexpr uint32_t goldenSection = 0x9E3779B9;  // of all numbers
    reading = number;
    // The product wraps at 32 bits and becomes a fraction: 1 gives about 0.618 and 2 about 0.236,
    // so readings in a row lie far apart.
    luck = number * goldenSection / 0x1p32;
}

void Player::Step(const Input& input) {
    Cues.clear();
    Answer = 0;
    hurries = input.skip;
    // Runs on while the story waits, so a call ends in its own time.
    --callTime;
    if (!Waits(input)) {
        waiting = Nothing;
        for (size_t done = 0; waiting == Nothing && at < script.size(); ++done) {
            // Counts the commands done in this one step. Jumps that never meet a wait would hang
            // the game; this way Perform catches the error and shows it.
            if (done > 1000 * script.size()) throw std::runtime_error("the story goes round in a circle");
            // The place moves on before the command is done, so a jump can simply overwrite it.
            Do(script[at++]);
        }
    }
    stage.Speaker = Line ? Line->speaker.id : "";
    stage.IsSpeaking = waiting == ForLine && !IsLineWhole();
}

// Looks ahead without doing anything. A jump or a label counts as more to come, even if only
// wordless commands follow it.
bool Player::HasSaidAll() const {
    constexpr Command::Kind wordless[] = {Command::Music, Command::Sound,   Command::Voice, Command::Movie,
                                          Command::Wait,  Command::Outcome, Command::Act};
    if (Line || !Choices.empty()) return false;
    size_t next = at;
    while (next < script.size() && std::ranges::count(wordless, script[next].kind) > 0) ++next;
    return next == script.size() || script[next].kind == Command::End;
}

bool Player::Waits(const Input& input) {
    switch (waiting) {
        case ForLine: return LineWaits(input);
        case ForAnswer: return QuestionWaits(input);
        // Time runs down by one a frame, and skipping ends it at once.
        case ForTime: return !input.skip && --time > 0;
        case ForStage:
            if (input.next || input.skip) stage.Hurry();
            return stage.HoldsStory();
        case ForMovie:
            // A tap may still have been meant for the line before it.
            if (input.skip) Cues.push_back({Command::Movie, ""});
            return !input.movieIsOver && !input.skip;
        case ForBattle: return !input.battleIsOver;
        case ToBegin: return false;
        // The loop in Step leaves this only when the script has run out, so the player then rests
        // for good.
        case Nothing: return true;
    }
    return false;
}

// At TextSpeed 8 a letter appears in each frame, at 4 one in two frames. The first tap completes
// the line and the next one leaves it, while skipping does both at once. The time of an automatic
// line runs only once the line is whole.
bool Player::LineWaits(const Input& input) {
    if (Letters < length) {
        Letters = input.next || input.skip ? length : std::min(length, Letters + static_cast<float>(TextSpeed) / 8);
        if (!input.skip) return true;
    } else if (!input.next && !input.skip && !(Auto && --time <= 0)) {
        return true;
    }
    // A line before a question stays up until the question is answered.
    if (!IsChoiceNext()) Line = nullptr;
    // A recorded voice is cut off when its line is left.
    if (std::exchange(speaks, false)) Cues.push_back({Command::Voice, ""});
    if (input.next && !input.skip) Cues.push_back({Command::Sound, cursorSound});
    return false;
}

bool Player::QuestionWaits(const Input& input) {
    const int count = static_cast<int>(Choices.size()), former = Cursor;
    if (input.up) Cursor = std::max(1, Cursor - 1);
    if (input.down) Cursor = std::min(count, Cursor + 1);
    if (Cursor != former) Cues.push_back({Command::Sound, cursorSound});
    const int picked = input.choice != 0 ? input.choice : input.next ? Cursor : 0;
    // Comes after the pick, so a press in this same frame can't choose what it has only just
    // marked.
    if (--time <= 0 && Cursor == 0 && input.isByPad) Cursor = 1;
    if (picked < 1 || picked > count) return true;
    // The choices lie right before the current place: with three of them and the place at 10, they
    // are 7, 8 and 9, and picking 1 gives 7.
    const Command& choice = script[at - static_cast<size_t>(count - picked + 1)];
    Answer = picked;
    AnswerNumber = static_cast<int>(choice.number);
    Cues.push_back({Command::Sound, answerSound});
    at = choice.target;
    Choices.clear();
    Line = nullptr;
    return false;
}

void Player::Do(const Command& command) {
    switch (command.kind) {
        case Command::Line:
            // Points into the script, which must therefore not change while the story plays.
            Line = &command;
            Letters = 0;
            length = static_cast<float>(CountLetters(command.texts[stage.Language]));
            time = ReadingTime(length, stage.Language);
            waiting = ForLine;
            // No call over a recorded voice, while skipping, or for a line without a speaker.
            if (!speaks && !hurries && !command.speaker.id.empty()) CallOut(command.texts[stage.Language]);
            return;
        case Command::Choice:
            Choices.push_back(command.texts[stage.Language]);
            Cursor = 0;
            time = cursorDelay;
            // Choices in a row gather without a wait, and only the last one puts the question.
            if (!IsChoiceNext()) waiting = ForAnswer;
            return;
        case Command::Label: return;
        case Command::Goto: at = command.target; return;
        case Command::Way: return TakeWay();
        case Command::Chance: {
            const double part = command.number / 100;
            const bool goes = luck < part;
            // The rest is stretched over 0 to 1 again: luck 0.618 misses a chance of 50, and
            // (0.618 - 0.5) / 0.5 leaves 0.236. At 100 a luck below 1 hits, so the division by 0
            // isn't reached.
            luck = goes ? luck / part : (luck - part) / (1 - part);  // what is left decides the next one
            if (goes) at = command.target;
            return;
        }
        case Command::Holding:
            if (command.name == "success" ? Given.successCard : Given.dawnCard) at = command.target;
            return;
        case Command::Forfeit:
            if (Given.hasGivenUp) at = command.target;
            return;
        case Command::End: at = script.size(); return;
        // Remembered until the line is left, so that it makes no call and the voice can be
        // stopped; the cue itself is sent below.
        case Command::Voice: speaks = true; [[fallthrough]];
        case Command::Music:
        case Command::Sound: Cues.push_back({command.kind, command.name}); return;
        case Command::Movie:
            Cues.push_back({command.kind, command.name});
            waiting = ForMovie;
            return;
        case Command::Wait:
            time = command.number * framesPerSecond;
            waiting = ForTime;
            return;
        case Command::Battle:
            // After giving up there is no battle, and the story goes on in the same step.
            if (!Given.hasGivenUp) waiting = ForBattle;
            return;
        case Command::Outcome: Outcome = command.outcome; return;
        case Command::Act:
            command.direction(stage);
            if (stage.HoldsStory()) waiting = ForStage;
            return;
    }
}

// Those in a row and the one that follows them take turns, so each is read before any comes again.
void Player::TakeWay() {
    const size_t first = at - 1;
    while (at < script.size() && script[at].kind == Command::Way) ++at;
    // With two ways there are three turns: reading 6 goes on past them, 7 takes the first and 8
    // the second.
    const size_t way = reading % (at - first + 1);
    if (way != 0) at = script[first + way - 1].target;
}

// Everybody has a few calls, so that one knows who speaks without looking: three for saying something, which never
// come twice in a row, one for asking and one for exclaiming. A quick reader hears each to its end, unless somebody
// else breaks in.
void Player::CallOut(const std::string& text) {
    constexpr float longest = 0.8f * framesPerSecond;
    if (callTime > 0 && caller == Line->speaker.id) return;
    caller = Line->speaker.id;
    callTime = longest;
    const auto ends = [&](std::string_view a, std::string_view b) { return text.ends_with(a) || text.ends_with(b); };
    constexpr int plain = 3, asking = 4, exclaiming = 5;
    if (ends("?", "？") || ends("!", "！")) {
        call = ends("?", "？") ? asking : exclaiming;
    } else {
        // Moves one or two places on in the circle of three, so never back to the same call: from
        // 1, a line of 4 letters gives 2 and one of 5 gives 3.
        call = (call + static_cast<int>(length) % (plain - 1)) % plain + 1;
    }
    Cues.push_back({Command::Voice, fmt::format("vic_{}_call_{}", caller, call)});
}

}  // namespace Story
