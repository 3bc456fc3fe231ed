// A store of records: byte values under 64-bit keys. Changes are collected in memory and written by Commit as one chunk
// at the end of an image, which a storage keeps in a file or in memory. One thread owns a store with its storage.
//
// An image is "VC" and a version byte, then chunks: length, CRC-32, number of the commit, blocks of key and value. A
// commit's chunk holds what changed; a compacted image begins with one chunk that holds everything.
#pragma once

#include "save/cabinet/byte_span.h"
#include "save/cabinet/cabinet_key.h"
#include "save/cabinet/record_skip_list.h"

#include <optional>
#include <stdexcept>
#include <utility>
#include <vector>

namespace VelkorCabinet {

// What opening a damaged image found and kept.
struct RecoveryInfo {
    int32_t CommitId = 0;
    std::string Message;
    size_t LastValidCommitPosition = 0;  // where the undamaged part ends
};

class Cabinet {
public:
    struct KeyValuePair {
        uint64_t Key;
        ByteSpan Data;
    };

private:
    // Stands here because the listings below take their type from it.
    static auto live(RecordSkipList::Range records) {
        return records | std::views::filter([](const Record& record) { return !record.IsDeleted; }) |
               std::views::transform([](const Record& record) {
                   return KeyValuePair{record.Key, record.Data};
               });
    }

public:
    static constexpr std::string_view Header = "VC\1";

    class IStorage;
    class FileStorage;
    class MemoryStorage;
    class Writer;
    class Reader;

    struct Chunk {
        int32_t CommitId;
        ByteSpan Data;  // whole, with its length
    };
    struct RecoverableException : std::runtime_error {  // damage in an image
        using std::runtime_error::runtime_error;
    };
    struct InvalidCrcException : RecoverableException {
        using RecoverableException::RecoverableException;
    };

    explicit Cabinet(std::unique_ptr<IStorage> storage);
    explicit Cabinet(size_t size);      // in memory
    explicit Cabinet(ByteArray image);  // in memory, going on from an image
    Cabinet(const Cabinet&) = delete;
    Cabinet& operator=(const Cabinet&) = delete;
    ~Cabinet();

    ByteSpan Get(CabinetKey key) const;  // empty when there is none
    bool Exist(CabinetKey key) const;
    auto All() const { return live(data.Items()); }
    auto GetPrefixed(CabinetKey prefix) const {
        return live(data.SearchRange(prefix.Value & ~prefix.RestMask(), prefix.Value | prefix.RestMask()));
    }
    auto Keys() const {
        return All() | std::views::transform([](const KeyValuePair& record) { return record.Key; });
    }
    size_t Count() const { return std::ranges::distance(All()); }

    void Put(CabinetKey key, const ByteSpan& value);
    bool Delete(CabinetKey key);
    void Commit();

    size_t DirtyCount() const { return changes.size(); }
    int32_t CommitId() const { return commitId; }
    bool IsRecovered() const { return recoveryInfo.has_value(); }
    const std::optional<VelkorCabinet::RecoveryInfo>& RecoveryInfo() const { return recoveryInfo; }

    static std::vector<Chunk> SplitChunks(const ByteArray& image);
    static uint32_t Checksum(std::string_view bytes);  // of a chunk: CRC-32

    const std::unique_ptr<IStorage> Storage;

private:
    void markChanged(Record& record);

    RecordSkipList data;
    std::vector<Record*> changes;  // since the last commit, each record once
    int32_t commitId = 0;
    std::optional<VelkorCabinet::RecoveryInfo> recoveryInfo;
};

// Where a store's image lives.
class Cabinet::IStorage {
public:
    virtual ~IStorage() = default;
    void Connect(Cabinet& store);  // reads what is there into the new store
    virtual void Commit() = 0;     // writes the store's changes

protected:
    virtual void open() = 0;

    Cabinet* cabinet = nullptr;
};

}  // namespace VelkorCabinet
