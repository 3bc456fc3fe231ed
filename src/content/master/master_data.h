// Master data: lists of records, each type in files of its own that are named "…_Type.pb". A type is read when it is
// first asked for.
#pragma once

#include <algorithm>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/objects/type_name.h"
#include "engine/services/file_bytes.h"

namespace Game {

// The messages of one list: the letter C, the length of a header and the header, then each message after its length.
std::vector<std::string_view> SplitPbList(std::string_view file);

class G {
public:
    // In the order of files and records.
    template <class T>
    static const std::vector<T>& Records() {
        auto& records = Loaded<T>();
        if (!records) records = Load<T>();
        return *records;
    }

    // None when there is no such record.
    template <class T>
    static const T* FindById(const decltype(T::Id)& id) {
        const auto& records = Records<T>();
        const auto found = std::ranges::find(records, id, &T::Id);
        return found == records.end() ? nullptr : &*found;
    }

    template <class T>
    static void Unload() {
        Loaded<T>().reset();
    }

private:
    template <class T>
    static std::optional<std::vector<T>>& Loaded() {
        static std::optional<std::vector<T>> records;
        return records;
    }

    template <class T>
    static std::vector<T> Load() {
        std::vector<T> records;
        for (const FileBytes& file : Files(TypeName<T>())) {
            for (const auto message : SplitPbList(file.Text())) records.emplace_back().MergeFrom(message);
        }
        if constexpr (requires(T record) { record.Id + 0; }) CheckIds(records);
        return records;
    }

    template <class T>
    static void CheckIds(const std::vector<T>& records) {
        std::vector<int32_t> ids;
        for (const T& record : records) ids.push_back(record.Id);
        std::ranges::sort(ids);
        const auto twice = std::ranges::adjacent_find(ids);
        if (twice != ids.end()) FailTwice(TypeName<T>(), *twice);
    }

    static std::vector<FileBytes> Files(std::string_view type);
    [[noreturn]] static void FailTwice(std::string_view type, int32_t id);
};

}  // namespace Game
