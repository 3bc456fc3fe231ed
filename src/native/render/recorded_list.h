// Lists as a story library might send them, kept as content: they show a renderer at work without any library.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/objects/routine.h"
#include "native/messages/message.h"

struct RecordedList {
    using Frame = std::vector<std::shared_ptr<Msg::Message>>;
    std::vector<Frame> frames;

    static std::vector<std::string> Names();
    static RecordedList Read(const std::string& name);  // an error when there is none

    static void HandOver(const std::shared_ptr<const Msg::Message>& message);  // to whoever gets it from the library
    static Routine Play(RecordedList list);                                    // frame by frame
};
