/*
 * Reads a file of recorded messages, splits it into frames and plays them, one frame of messages
 * for each frame drawn. HandOver passes a message to its receiver as the link would.
 */
#include "native/render/recorded_list.h"

#include <algorithm>

#include "engine/services/local_file.h"
#include "engine/services/paths.h"
#include "messages/link.h"
#include "native/link/message_processor.h"
#include "native/messages/unicom_serializer.h"

static std::filesystem::path Folder() { return Paths::Shipped() / "Lists"; }

std::vector<std::string> RecordedList::Names() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(Folder())) names.push_back(file.path().stem());
    std::ranges::sort(names);
    return names;
}

RecordedList RecordedList::Read(const std::string& name) {
    if (!std::ranges::binary_search(Names(), name)) throw std::runtime_error("There is no recorded list " + name);
    const std::string bytes = ReadFile(Folder() / (name + ".batch"));
    // One empty frame stands ready, so back() is valid from the start. The records A, B,
    // FrameInfo, C give the frames {A, B} and {C}.
    RecordedList list{.frames = {{}}};
    for (std::string_view rest = bytes; !rest.empty();) {
        auto message = UnicomSerializer::ReadRecord(rest);
        if (&message->GetClass() == &Msg::FrameInfo::Class) {
            list.frames.emplace_back();
        } else {
            list.frames.back().push_back(std::move(message));
        }
    }
    return list;
}

std::map<const Msg::MessageClass*, RecordedList::Receive>& RecordedList::Receivers() {
    // Being local, the map exists as soon as a static Receiver in another file asks for it,
    // whatever the order of initialisation.
    static std::map<const Msg::MessageClass*, Receive> receivers;
    return receivers;
}

void RecordedList::HandOver(const std::shared_ptr<const Msg::Message>& message) {
    if (const auto own = Receivers().find(&message->GetClass()); own != Receivers().end()) return own->second(message);
    const auto* process = MessageProcessors::Find(message->GetClass());
    if (!process) throw std::runtime_error(fmt::format("Nobody takes a {}", message->GetClass().name));
    (*process)(message);
}

// The list is taken by value, so that the routine owns it while it waits between frames.
Routine RecordedList::Play(RecordedList list) {
    for (const Frame& frame : list.frames) {
        for (const auto& message : frame) HandOver(message);
        co_await NextFrame();
    }
}
