/*
 * Hands a received message to the step registered for its class and queues the step's answer among
 * the game's own messages, until the derived link takes the list for its next hand-over.
 */
#include "native/link/unicom_base.h"

#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "messages/link.h"
#include "native/link/message_processor.h"

DESCRIBE(UnicomBase) { c.Static("TimeoutMilliseconds", &UnicomBase::TimeoutMilliseconds); }

void UnicomBase::WriteMessage(std::shared_ptr<const Msg::Message> msg) {
    // Once the link has finished, no hand-over would empty the list again, so nothing more is
    // added.
    if (!finished_) writeMessageList_.push_back(std::move(msg));
}

std::pair<int32_t, int64_t> UnicomBase::GetStatistics() {
    return {std::exchange(receiveCount_, 0), std::exchange(receiveSize_, 0)};
}

void UnicomBase::TellTooLarge(std::string_view type) { Log::Error("{} is left out: it takes too much memory.", type); }

bool UnicomBase::Dispatch(const std::shared_ptr<const Msg::Message>& message) {
    const auto& type = message->GetClass();
    if (const auto* process = MessageProcessors::Find(type)) {
        try {
            if (auto answer = (*process)(message)) WriteMessage(std::move(answer));
        } catch (const std::exception& error) {
            Log::Error("{}: {}", type.name, error.what());
        }
    } else {
        Log::Error("{} is not IMessageProcessor/IResponseMessageProcessor", type.name);
    }
    // Looked at after the step and apart from it: a frame still starts when the step is missing or
    // has failed.
    const auto* frame = dynamic_cast<const Msg::FrameInfo*>(message.get());
    return frame && frame->Type == Msg::FrameInfo::Types::FrameStart;
}
