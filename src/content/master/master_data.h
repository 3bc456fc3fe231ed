// Master data: lists of records, each type in files of its own that are named "…_Type.pb". A type is read when it is
// first asked for.
#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "content/fs/file_system.h"
#include "content/master/records.h"
#include "core/util/logger.h"
#include "engine/objects/type_name.h"

namespace Game {

// The messages of one list: the letter C, the length of a header and the header, then each message after its length.
std::vector<std::string_view> SplitPbList(std::string_view file);

struct PbFile {
    template <class T>
    static std::vector<T> ReadPbList(std::string_view file) {
        std::vector<T> records;
        for (const auto message : SplitPbList(file)) records.emplace_back().MergeFrom(message);
        return records;
    }
};

class G {
public:
    using PathFilter = std::function<bool(const std::string& path)>;

    // In the order of files and records.
    template <class T>
    static const std::vector<T>& Records() {
        auto& records = Loaded<T>();
        if (!records) records = WithUniqueIds(LoadPbFiles<T>());
        return *records;
    }
    template <class T>
    static void Unload() {
        Loaded<T>().reset();
    }

    // Reads them anew and keeps nothing.
    template <class T>
    static std::vector<T> LoadPbFiles(const PathFilter& filter = nullptr) {
        std::vector<T> records;
        const auto paths = PathsOf(TypeName<T>());
        for (const std::string& path : paths) {
            if (filter && !filter(path)) continue;
            const FileBytes file = RogueFileSystem::Instance->ReadAllBytes(path);
            std::ranges::move(PbFile::ReadPbList<T>(file.Text()), std::back_inserter(records));
        }
        if (records.empty() && !paths.empty()) Logger::Error("no items found for {}", TypeName<T>());
        return records;
    }

    // Nothing calls the rest.
    static void LoadAll();  // anew
    static void UnloadAll();

    // None when there is no such record, unless that is to be an error.
    template <class T>
    static const T* FindById(int32_t id, bool errorIfNotFound = false) {
        const auto& records = Records<T>();
        const auto found = std::ranges::find(records, id, &T::Id);
        if (found != records.end()) return &*found;
        if (errorIfNotFound) FailMissing(TypeName<T>(), std::to_string(id));
        return nullptr;
    }
    static constexpr auto FindCharacterById = FindById<Master::Character>;
    static constexpr auto FindCharacterGalleryById = FindById<Master::CharacterGallery>;
    static constexpr auto FindCharacterGalleryMessageById = FindById<Master::CharacterGalleryMessage>;
    static constexpr auto FindPinnacleGalleryById = FindById<Master::PinnacleGallery>;
    static constexpr auto FindPinnacleGalleryMessageById = FindById<Master::PinnacleGalleryMessage>;
    static std::vector<Master::I18nMessage> FindI18nMessageById(const std::string& id, bool errorIfNotFound = false);

    // Where the markers of texts would have them translated. The game has text tables, so an id is its own text.
    static std::string ResolveMessage(std::string messageId) { return messageId; }

private:
    template <class T>
    static std::optional<std::vector<T>>& Loaded() {
        static std::optional<std::vector<T>> records;
        return records;
    }

    template <class T>
    static std::vector<T> WithUniqueIds(std::vector<T> records) {
        if constexpr (requires(T record) { int32_t{record.Id}; }) {
            std::vector<int32_t> ids;
            for (const T& record : records) ids.push_back(record.Id);
            CheckIds(TypeName<T>(), std::move(ids));
        }
        return records;
    }

    static std::vector<std::string> PathsOf(std::string_view type);
    static void CheckIds(std::string_view type, std::vector<int32_t> ids);
    [[noreturn]] static void FailMissing(std::string_view type, const std::string& id);
};

}  // namespace Game
