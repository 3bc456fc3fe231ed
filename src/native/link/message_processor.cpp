/*
 * Keeps one step for each message class, with the address of its MessageClass as the key.
 */
#include "native/link/message_processor.h"

#include <fmt/format.h>

#include <stdexcept>
#include <unordered_map>

namespace MessageProcessors {

// A local static is built at the first call, so static objects of other source files can register
// in whatever order they are constructed.
static auto& Steps() {
    static std::unordered_map<const Msg::MessageClass*, Process> steps;
    return steps;
}

void Add(const Msg::MessageClass& type, Process process) {
    if (!Steps().emplace(&type, std::move(process)).second) {
        throw std::logic_error(fmt::format("{} has two processing steps", type.name));
    }
}

const Process* Find(const Msg::MessageClass& type) {
    const auto found = Steps().find(&type);
    return found == Steps().end() ? nullptr : &found->second;
}

}  // namespace MessageProcessors
