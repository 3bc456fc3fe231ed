// A story as it is written, checked as a whole before it is played. docs/stories.md has the commands. Those that lead
// through the story and make it heard are read here; those that show something are acts (act.h).
#pragma once

#include <map>

#include "messages/event_drama.h"
#include "story/people.h"
#include "story/stage.h"

namespace Story {

struct Outcome {
    Msg::QavEventDrama::Types::Result result{};
    std::vector<Msg::QavEventDrama::Types::ParamPair> stats;
    std::vector<Msg::QavEventDrama::Types::FragmentPair> fragments;
};

struct Command {
    enum Kind {
        Line,
        Choice,
        Label,
        Goto,
        Way,
        Chance,
        Holding,
        Forfeit,
        End,
        Music,
        Sound,
        Voice,
        Movie,
        Wait,
        Battle,
        Outcome,
        Act
    };

    Kind kind;
    int line = 0;
    std::string name;  // of a card or a recording; none for "off"
    float number = 0;  // seconds, a percentage, or that by which the game knows an answer
    Person speaker;    // without an id if nobody says the line
    Texts texts;
    std::string label;
    size_t target = 0;  // the command after that label
    Story::Outcome outcome;
    Direction direction;
};

struct Script {
    std::vector<Command> commands;
    std::map<std::string, int> archives;  // that its acts need, and the first line that does
};

// Refuses what can't be played, also a story that never ends.
Script ReadScript(const std::vector<Entry>& entries, const std::string& file, const People& people);

}  // namespace Story
