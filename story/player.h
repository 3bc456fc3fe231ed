// Plays one story, sixty steps a second. It knows nothing of the game: others show what stands here.
#pragma once

#include <random>

#include "script.h"

class Player {
public:
    // What has happened since the last step.
    struct Input {
        bool next = false;              // the line to its end, or on to the next one
        bool skip = false;              // both at once
        bool up = false, down = false;  // among the choices
        int choice = 0;                 // picked directly, from 1
        bool battleIsOver = false, movieIsOver = false;
    };
    // What the game says about the run when it asks for the story.
    struct Circumstances {
        bool successCard = false, dawnCard = false, hasGivenUp = false;
    };
    struct Figure {
        std::string who, place = "middle";
        int face = 0;
    };
    struct Cue {
        Command::Kind kind;  // Music, Sound, Voice or Movie
        std::string name;    // none: it ends
    };

    Player(std::vector<Command> script, size_t language) : script(std::move(script)), language(language) {}

    void Step(const Input& input);
    bool IsOver() const { return waiting == Nothing; }
    bool IsLineWhole() const;  // and waits to be read

    int TextSpeed = 4;  // 1 to 8
    bool Auto = false;  // lines go on by themselves
    Circumstances Given;
    std::mt19937 Luck;

    std::string Background;
    std::vector<Figure> Figures;
    std::string Speaker, Line;
    float Letters = 0;                 // how many of the line have come
    std::vector<std::string> Choices;  // while a question waits
    int Cursor = 0;                    // counted from 1, once the player has moved it
    int Answer = 0;                    // in the step that answers the question
    bool StartsBattle = false;         // for one step
    std::vector<Cue> Cues;             // of the last step
    std::vector<std::string> Outcome;  // as it is written

private:
    enum Waiting { Nothing, ToBegin, ForLine, ForAnswer, ForTime, ForMovie, ForBattle };

    bool Waits(const Input& input);
    bool LineWaits(const Input& input);
    bool QuestionWaits(const Input& input);
    void Do(const Command& command);

    const std::vector<Command> script;
    const size_t language;
    size_t at = 0;  // the next command
    Waiting waiting = ToBegin;
    float time = 0;  // steps left
    bool speaks = false;
};
