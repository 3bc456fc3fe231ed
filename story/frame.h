// One frame as the library sees it: what the game has just said, and what goes back to it.
#pragma once

#include <map>
#include <memory>
#include <typeindex>

#include "messages/screen.h"
#include "native/messages/unicom_serializer.h"

namespace Story {

constexpr float framesPerSecond = 60;

// On the canvas of 1920 x 1080, y down.
struct Box {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr float Right() const { return x + width; }
    constexpr float Bottom() const { return y + height; }
};

constexpr Box canvas{0, 0, 1920, 1080};

class Frame {
public:
    // This frame's list of a kind, for all to add to. The game shows a list until the next one comes, so an empty one
    // follows in the first frame in which nobody asks for it.
    template <class T>
    T& List() {
        OpenList& list = lists[typeid(T)];
        if (!list.message) {
            list.message = MakeList<T>();
            list.makeEmpty = MakeList<T>;
        }
        return static_cast<T&>(*list.message);
    }

    // A message that is sent once, before the lists.
    template <class T>
    T& Send() {
        const auto message = std::make_shared<T>();
        messages.push_back(message);
        return *message;
    }

    // What the game has answered to the last frame, if it is of that kind.
    template <class T>
    const T* Heard() const {
        for (const auto& message : Answers) {
            if (const auto* wanted = dynamic_cast<const T*>(message.get())) return wanted;
        }
        return nullptr;
    }

    // The main camera in space. The game leaves it where it is as long as `PositionX` is 0.
    Msg::CameraList::Types::CameraInfo& Camera();

    MessageBatch TakeMessages();  // of `Send`
    MessageBatch TakeLists();
    void Skip();  // its lists go with the next frame, unless that has newer ones

    Box Window = canvas;  // what the player sees: the canvas, and more on two of its sides
    MessageBatch Answers;

private:
    struct OpenList {
        std::shared_ptr<Msg::Message> message, skipped;
        std::shared_ptr<Msg::Message> (*makeEmpty)() = nullptr;
    };

    template <class T>
    static std::shared_ptr<Msg::Message> MakeList() {
        const auto list = std::make_shared<T>();
        if constexpr (requires { list->DummyData; }) list->DummyData = 1;  // without any content it might not arrive
        return list;
    }

    MessageBatch messages;
    std::map<std::type_index, OpenList> lists;
};

}  // namespace Story
