/*
 * Keeps records in an index and collects pointers to the changed ones until Commit has the storage
 * write them. A deleted record stays in the index, marked and empty, so that its deletion can be
 * written too, and is removed only afterwards. A storage connects once and reads its image into
 * the new store during construction.
 */
#include "save/cabinet/cabinet.h"

#include "save/cabinet/cabinet_reader.h"
#include "save/cabinet/memory_storage.h"

#include <zlib.h>

namespace VelkorCabinet {

static constexpr size_t largestImage = 32 << 20;

Cabinet::Cabinet(std::unique_ptr<IStorage> storage) : Storage(std::move(storage)) { Storage->Connect(*this); }
Cabinet::Cabinet(size_t size) : Cabinet(std::make_unique<MemoryStorage>(size, largestImage)) {}
Cabinet::Cabinet(ByteArray image) : Cabinet(std::make_unique<MemoryStorage>(1024, largestImage, std::move(image))) {}
Cabinet::~Cabinet() = default;

ByteSpan Cabinet::Get(CabinetKey key) const {
    const Record* const record = data.Search(key.Value);
    return record ? record->Data : ByteSpan();
}

bool Cabinet::Exist(CabinetKey key) const {
    const Record* const record = data.Search(key.Value);
    return record && !record->IsDeleted;
}

void Cabinet::Put(CabinetKey key, const ByteSpan& value) {
    Record& record = data.Insert(key.Value, value.Freeze());
    // The record may still be there from a Delete since the last commit; with its mark left on,
    // Commit would remove it.
    record.IsDeleted = false;
    markChanged(record);
}

bool Cabinet::Delete(CabinetKey key) {
    Record* const record = data.Search(key.Value);
    if (!record) return false;
    record->Data = {};
    record->IsDeleted = true;
    markChanged(*record);
    return true;
}

void Cabinet::Commit() {
    if (changes.empty()) return;
    // Comes first: if it throws, the changes stay collected for another Commit.
    Storage->Commit();
    for (Record* const record : changes) {
        record->IsDirty = false;
        if (record->IsDeleted) data.Remove(record->Key);
    }
    changes.clear();
}

void Cabinet::markChanged(Record& record) {
    // A record listed twice would be touched again after Commit removed it.
    if (!std::exchange(record.IsDirty, true)) changes.push_back(&record);
}

std::vector<Cabinet::Chunk> Cabinet::SplitChunks(const ByteArray& image) { return Reader(nullptr, image).SplitChunk(); }

uint32_t Cabinet::Checksum(std::string_view bytes) {
    return static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

void Cabinet::IStorage::Connect(Cabinet& store) {
    if (cabinet) throw std::runtime_error("Cabinet already connected");
    cabinet = &store;
    open();
}

}  // namespace VelkorCabinet
