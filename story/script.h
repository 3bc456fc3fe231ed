// A story as it is written, checked as a whole before it is played. The commands:
//
//     background PICTURE            until the next one; "off" takes it away
//     character WHO [PLACE] [FACE]  PLACE is left, middle or right, or "off"; FACE is 0 to 2
//     line [WHO]                    and its texts; without WHO nobody says it
//     choice LABEL                  and its texts; choices that follow one another are one question
//     label NAME, goto LABEL, end
//     chance PERCENT LABEL          goes there so often
//     holding CARD LABEL            goes there when the trainee holds the card: success or dawn
//     music TUNE, sound EFFECT      "music off" ends it
//     voice RECORDING               is heard with the next line
//     movie FILE
//     wait SECONDS
//     battle                        the game fights it; who loses it does not come back to the story, who has
//                                   given up is spared it
//     outcome RESULT [STAT+N …]     success, fail or cancel, and what it brings: str+2 red+1
#pragma once

#include <map>

#include "source.h"

// Who appears in the stories.
struct Person {
    int number = 0;
    Texts name;
};
using People = std::map<std::string, Person, std::less<>>;

People ReadPeople(std::string_view text, const std::string& file);

struct Command {
    enum Kind {
        Background,
        Character,
        Line,
        Choice,
        Label,
        Goto,
        Chance,
        Holding,
        End,
        Music,
        Sound,
        Voice,
        Movie,
        Wait,
        Battle,
        Outcome
    };

    Kind kind;
    int line;
    std::vector<std::string> arguments;
    Texts texts;
    size_t target = 0;  // the command to go on with, for choices and jumps

    bool NamesLabel() const { return kind == Choice || kind == Goto || kind == Chance || kind == Holding; }  // last
};

// Whoever is the main character of a story goes by this name in it.
constexpr std::string_view mainCharacter = "main";

// In the order of the numbers by which the game knows them.
constexpr std::string_view statNames[] = {"hp", "cp", "str", "vit", "int", "end", "agi", "lck", "lv"};
constexpr std::string_view fragmentNames[] = {"red", "blue", "green"};
constexpr std::string_view resultNames[] = {"success", "fail", "cancel"};

struct Gain {
    std::string name;
    int value;
};
Gain ReadGain(const std::string& word);  // "str+2"

std::vector<Command> ReadScript(std::string_view text, const std::string& file, const People& people);
