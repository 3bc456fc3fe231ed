// The choices of a question, in the middle of the screen, where the game lays its unseen buttons over them.
#pragma once

#include "story/player.h"

namespace Story {

class Question {
public:
    explicit Question(const Stage& stage) : stage(stage) {}

    static bool HasRoomFor(std::string_view choice, const Typefaces& faces);

    void Step(Frame& frame, const Player& player);
    bool CanBeTouched() const;  // not at once: the finger may still be hurrying through the lines
    void Clear() { choices.clear(); }

private:
    void Take(const std::vector<std::string>& newChoices);
    float OpacityOf(int number) const;
    void DrawChoice(Frame& frame, int number, bool isMarked) const;

    const Stage& stage;
    std::vector<std::string> choices;  // the answer stays for a moment
    float width = 0;
    int answer = 0;
    float frames = 0;  // since it was asked, or answered
};

}  // namespace Story
