// What the game does with a message from the story library. Each subsystem keeps the step for its messages beside its
// own code, as a static object in a source file:
//
//     static const MessageProcessor<Msg::SpriteList> spriteLists(
//         [](const auto& list) { SpriteManager::Instance->ResvMessage(list); });
//
// A step that returns a message answers the library; it may return none.
#pragma once

#include <functional>
#include <memory>
#include <type_traits>

#include "native/messages/message.h"

namespace MessageProcessors {

using Process = std::function<std::shared_ptr<const Msg::Message>(const std::shared_ptr<const Msg::Message>&)>;

void Add(const Msg::MessageClass& type, Process process);
const Process* Find(const Msg::MessageClass& type);

}  // namespace MessageProcessors

template <class T>
struct MessageProcessor {
    template <class Step>
    explicit MessageProcessor(Step step) {
        MessageProcessors::Add(T::Class, [step](const std::shared_ptr<const Msg::Message>& message) {
            const auto typed = std::static_pointer_cast<const T>(message);
            if constexpr (std::is_void_v<decltype(step(typed))>) {
                step(typed);
                return std::shared_ptr<const Msg::Message>();
            } else {
                return std::shared_ptr<const Msg::Message>(step(typed));
            }
        });
    }
};
