#include "content/master/master_data.h"

#include <fmt/format.h>

#include "content/fs/file_system.h"
#include "engine/services/log.h"

namespace Game {

std::vector<std::string_view> SplitPbList(std::string_view file) {
    const auto take = [&](size_t count) {
        if (count > file.size()) throw std::runtime_error("a list of records ends within a record");
        const auto taken = file.substr(0, count);
        file.remove_prefix(count);
        return taken;
    };
    if (!file.starts_with('C')) throw std::runtime_error("Invalid stream header");
    take(1);
    take(static_cast<uint8_t>(take(1)[0]));

    std::vector<std::string_view> messages;
    while (!file.empty()) {
        uint32_t length = 0;
        for (const char byte : take(4)) length = length >> 8 | uint32_t{static_cast<uint8_t>(byte)} << 24;
        if (length == 0) break;  // some lists end so
        messages.push_back(take(length));
    }
    return messages;
}

std::vector<FileBytes> G::Files(std::string_view type) {
    const std::string ending = fmt::format("_{}.pb", type);
    std::vector<FileBytes> files;
    for (const auto& path : RogueFileSystem::Instance->GetFiles()) {
        if (path.ends_with(ending)) files.push_back(RogueFileSystem::Instance->ReadAllBytes(path));
    }
    if (files.empty()) Log::Error("no items found for {}", type);
    return files;
}

void G::FailTwice(std::string_view type, int32_t id) {
    throw std::runtime_error(fmt::format("Idがかぶっています, Type={}, ID={}", type, id));
}

}  // namespace Game
