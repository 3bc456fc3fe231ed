// Leads through one story, sixty steps a second: its lines, questions and waits. It gives the stage its directions, and
// others show what stands here.
#pragma once

#include "story/script.h"

namespace Story {

// What has happened since the last step.
struct Input {
    bool next = false;              // the line to its end, or on to the next one
    bool skip = false;              // both at once
    bool up = false, down = false;  // among the choices
    bool isByPad = false;           // the player does not touch the screen
    int choice = 0;                 // picked directly, from 1
    bool battleIsOver = false, movieIsOver = false;
};

// What the game says about the run when it asks for the story.
struct Circumstances {
    bool successCard = false, dawnCard = false, hasGivenUp = false;
};

struct Cue {
    Command::Kind kind;  // Music, Sound, Voice or Movie
    std::string name;    // none: it ends
};

class Player {
public:
    Player(std::vector<Command> script, Stage& stage) : script(std::move(script)), stage(stage) {}

    // The next reading of a story goes the next of its ways, and has quite another luck.
    void SetReading(uint32_t number);

    void Step(const Input& input);
    bool IsOver() const { return waiting == Nothing; }
    bool IsLineWhole() const { return waiting == ForLine && Letters >= length; }  // and waits to be read
    bool IsInBattle() const { return waiting == ForBattle; }
    bool HasSaidAll() const;  // only pictures and captions may still come

    int TextSpeed = 4;  // 1 to 8
    bool Auto = false;  // lines go on by themselves
    Circumstances Given;

    const Command* Line = nullptr;     // that is being said, or that a question follows
    float Letters = 0;                 // how many of it have come
    std::vector<std::string> Choices;  // while a question waits
    int Cursor = 0;                    // from 1; none for who touches the screen
    int Answer = 0;                    // its place, in the step that answers the question
    int AnswerNumber = 0;              // by which the game knows it
    std::vector<Cue> Cues;             // of the last step
    Story::Outcome Outcome;

private:
    enum Waiting { Nothing, ToBegin, ForLine, ForAnswer, ForTime, ForStage, ForMovie, ForBattle };

    bool Waits(const Input& input);
    bool LineWaits(const Input& input);
    bool QuestionWaits(const Input& input);
    bool IsChoiceNext() const { return at < script.size() && script[at].kind == Command::Choice; }
    void Do(const Command& command);
    void TakeWay();
    void CallOut(const std::string& text);

    const std::vector<Command> script;
    Stage& stage;
    size_t at = 0;         // the next command
    uint32_t reading = 0;  // decides on the way
    double luck = 0;       // decides all chances, from 0 to 1
    Waiting waiting = ToBegin;
    float length = 0;      // of the line
    float time = 0;        // steps left
    bool speaks = false;   // a recording is heard with the line
    bool hurries = false;  // past the lines
    int call = 0;          // the last one's number
    std::string caller;    // whose it was
    float callTime = 0;    // steps in which it may still be heard
};

}  // namespace Story
