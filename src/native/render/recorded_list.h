// Lists as a story library might send them, kept as content: they show a renderer at work without any library.
#pragma once

#include <map>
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

    // For a renderer whose message the link does not take, so that only recorded lists reach it.
    template <class Renderer, class List>
    struct Receiver {
        Receiver() {
            Receivers()[&List::Class] = [](const std::shared_ptr<const Msg::Message>& list) {
                if (Renderer::Instance) Renderer::Instance->ResvMessage(std::static_pointer_cast<const List>(list));
            };
        }
    };

private:
    using Receive = void (*)(const std::shared_ptr<const Msg::Message>&);
    static std::map<const Msg::MessageClass*, Receive>& Receivers();
};
