// How a command that shows something is added: in one file of acts/, which nothing else needs to know of.
//
//     class Flash : public Act { … };
//
//     const ActCommand flash("flash", [](Arguments& words) -> Direction {
//         const Colour colour = words.IsAtEnd() ? Inks::paper : words.Ink();
//         return [=](Stage& stage) { stage.Get<Flash>().Strike(colour); };
//     });
//
// The words are read when the story is, by the content builder as well; the direction is given when the story gets
// there. acts/jolts.cpp is a short example.
#pragma once

#include <functional>
#include <string_view>

#include "story/arguments.h"
#include "story/drawing.h"
#include "story/stage.h"

namespace Story {

class ActCommand {
public:
    using Read = Direction (*)(Arguments& words);

    ActCommand(std::string_view name, Read read);

    static Read Find(std::string_view name);  // none for a name that no command has
};

}  // namespace Story
