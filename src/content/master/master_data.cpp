/*
 * Splits list files into messages and gives the templates of G their paths, checks and errors.
 * Records loads a type on first use and keeps it until it is unloaded, so the union must be
 * mounted before that.
 */
#include "content/master/master_data.h"

#include <fmt/format.h>

namespace Game {

// The views point into the caller's bytes, which must outlive them.
std::vector<std::string_view> SplitPbList(std::string_view file) {
    const auto take = [&](size_t count) {
        if (count > file.size()) throw std::runtime_error("a list of records ends within a record");
        const auto taken = file.substr(0, count);
        file.remove_prefix(count);
        return taken;
    };
    if (!file.starts_with('C')) throw std::runtime_error("Invalid stream header");
    take(1);
    // The inner take reads the header's length, the outer one skips the header. Without the cast,
    // a length of 200 could turn negative where char is signed.
    take(static_cast<uint8_t>(take(1)[0]));

    std::vector<std::string_view> messages;
    while (!file.empty()) {
        uint32_t length = 0;
        // Little-endian: each byte enters at the top and pushes the earlier ones down, so 05 00 00
        // 00 starts as 0x05000000 and ends as 5.
        for (const char byte : take(4)) length = length >> 8 | uint32_t{static_cast<uint8_t>(byte)} << 24;
        if (length == 0) break;  // some lists end so
        messages.push_back(take(length));
    }
    return messages;
}

std::vector<std::string> G::PathsOf(std::string_view type) {
    if (!RogueFileSystem::Instance) throw std::logic_error("master data can't be read before the content is there");
    auto paths = RogueFileSystem::Instance->GetFiles();
    // The underscore keeps out types whose names merely end with this one.
    std::erase_if(paths, [ending = fmt::format("_{}.pb", type)](const auto& path) { return !path.ends_with(ending); });
    return paths;
}

void G::CheckIds(std::string_view type, std::vector<int32_t> ids) {
    // Sorting brings equal ids together: 7, 3, 7 becomes 3, 7, 7 and reports 7.
    std::ranges::sort(ids);
    const auto twice = std::ranges::adjacent_find(ids);
    if (twice != ids.end()) throw std::runtime_error(fmt::format("Idがかぶっています, Type={}, ID={}", type, *twice));
}

void G::FailMissing(std::string_view type, const std::string& id) {
    throw std::runtime_error(fmt::format("{} が見つかりません。 Id = {}", type, id));
}

namespace {

template <class... Types>
struct RecordTypes {
    static void Load() { (G::Records<Types>(), ...); }
    static void Unload() { (G::Unload<Types>(), ...); }
};
using AllTypes = RecordTypes<Master::DebugMenuInfo, Master::SpRemoteDebug, Master::Character, Master::CharacterGallery,
                             Master::CharacterGalleryMessage, Master::PinnacleGallery, Master::PinnacleGalleryMessage,
                             Master::I18nMessage>;

}  // namespace

void G::LoadAll() {
    // Otherwise Records would return the lists it already holds. This invalidates references and
    // pointers obtained from them.
    UnloadAll();
    AllTypes::Load();
}

void G::UnloadAll() { AllTypes::Unload(); }

// Returns a list because text ids skip the uniqueness check and languages share them.
std::vector<Master::I18nMessage> G::FindI18nMessageById(const std::string& id, bool errorIfNotFound) {
    std::vector<Master::I18nMessage> messages;
    for (const auto& message : Records<Master::I18nMessage>()) {
        if (message.Id == id) messages.push_back(message);
    }
    if (messages.empty() && errorIfNotFound) FailMissing("I18nMessage", id);
    return messages;
}

}  // namespace Game
