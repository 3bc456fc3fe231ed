// All that a story shows behind its words: the acts that its commands have begun.
#pragma once

#include <functional>

#include "story/frame.h"
#include "story/pad.h"
#include "story/text_layout.h"

namespace Story {

class Stage;

// One thing that is shown, such as the place or a tint. A story has one of a kind, from the first command that asks
// for it to the story's end.
class Act {
public:
    virtual ~Act() = default;

    // Goes on by one frame, and adds to the frame's lists what is to be seen in it.
    virtual void Step(Frame& frame, Stage& stage) = 0;

    // While this holds, the story waits and its sheet is away. A player who won't wait hurries it.
    virtual bool HoldsStory() const { return false; }
    virtual void Hurry() {}

    // In the story's last frame, also when it is cut short: takes back what an empty list does not.
    virtual void End(Frame&) {}
};

using Direction = std::function<void(Stage&)>;

class Stage {
public:
    Stage(size_t language, const Fonts& fonts) : Language(language), Font(fonts, language) {}

    template <class T>
    T& Get() {
        if (T* act = Find<T>()) return *act;
        return static_cast<T&>(*acts.emplace_back(std::make_unique<T>()));
    }

    template <class T>
    T* Find() const {
        for (const auto& act : acts) {
            if (T* wanted = dynamic_cast<T*>(act.get())) return wanted;
        }
        return nullptr;
    }

    void Step(Frame& frame);
    bool HoldsStory() const;
    void Hurry();
    void End(Frame& frame);

    const size_t Language;  // of `Texts`
    const Typefaces Font;   // in that language
    Story::Pad Pad;
    std::string Speaker;           // of the line on the sheet, if it has one
    float SpeakerSide = -1;        // from -1 on the left to 1 on the right; whoever shows them says so in every frame
    bool IsSpeaking = false;       // its letters are still coming
    bool HasBegun = false;         // what is directed before the first frame needs no entrance
    float ShiftX = 0, ShiftY = 0;  // by how much place and people are shaken
    float Opacity = 1;             // when it fades over the board. Sprites and words follow by themselves
    bool HasPlace = false;         // which fills the window

private:
    std::vector<std::unique_ptr<Act>> acts;
};

}  // namespace Story
