// One story from its opening to its close, a frame at a time: what is seen and heard, and what the game is told.
#pragma once

#include "story/loudspeaker.h"
#include "story/question.h"
#include "story/sheet.h"

namespace Story {

class Performance {
public:
    // A story opens out of the dark and closes into it, or else fades in and out over the game's board.
    Performance(std::vector<Command> script, const Fonts& fonts, size_t language, bool isOverBoard);

    void Step(Frame& frame, const Input& input, Msg::QavEventDrama& drama);
    void CutShort();
    bool IsOver() const { return phase == Over; }

    Story::Stage Stage;
    Story::Player Player;

private:
    enum Phase { Beginning, Opening, Playing, LeavingForBattle, InBattle, Closing, Over };

    void Enter(Phase next, float seconds = 1.0f / 3);
    void GoOn(Frame& frame, const Input& input, Msg::QavEventDrama& drama);
    void StepPlayer(Frame& frame, const Input& input);
    void Play(Frame& frame, const Cue& cue);
    void Draw(Frame& frame);
    void Report(Msg::QavEventDrama& drama) const;

    const bool isOverBoard;
    Sheet sheet{Stage};
    Question question{Stage};
    Phase phase = Beginning;
    Glide presence;
    Loudspeaker loudspeaker;
};

}  // namespace Story
