// Messages for the story library. They travel with the next exchange; without a link they are dropped.
#pragma once

#include <functional>
#include <memory>

namespace Msg {
class Message;
}

class Outbox {
public:
    using Letter = std::shared_ptr<const Msg::Message>;

    static void Send(Letter message) {
        if (Carrier) Carrier(std::move(message));
    }

    static inline std::function<void(Letter)> Carrier;  // the game manager, while there is one
};
