/*
 * Keeps one Writer on the buffer, positioned behind the last chunk. Commit first makes sure that
 * the changes fit; if they do not, rebuild moves the store into a new buffer, and the changes are
 * then written behind that image as usual.
 */
#include "save/cabinet/memory_storage.h"

#include "save/cabinet/cabinet_reader.h"

#include <algorithm>
#include <bit>

namespace VelkorCabinet {

Cabinet::MemoryStorage::MemoryStorage(size_t minSize, size_t maxSize, ByteArray image)
    : buf(std::move(image)), hasInitialData(buf != nullptr) {
    if (buf && buf->size() > maxSize) throw std::runtime_error("Invalid buffer size");
    if (buf && buf->size() >= minSize) return;
    // Works on a copy, so that the caller's shorter image is not resized.
    buf = std::make_shared<std::string>(buf ? *buf : std::string());
    buf->resize(minSize);
}

void Cabinet::MemoryStorage::open() {
    size_t end = 0;
    if (hasInitialData) {
        Reader reader(cabinet, buf);
        cabinet->recoveryInfo = reader.ReadWithRecovery();
        end = reader.LastSucceededPosition();
    }
    std::fill(buf->begin() + end, buf->end(), '\0');  // damage must not follow the next chunk
    writer.emplace(*cabinet, buf, end);
    if (end == 0) writer->WriteHeader();
}

void Cabinet::MemoryStorage::Commit() {
    if (!cabinet) throw std::runtime_error("No cabinet connected");
    // The size includes a header, which the buffer already has, so the test asks for slightly more
    // room than the chunk takes.
    if (buf->size() < writer->Position() + writer->GetCommitSize(false, true)) rebuild();
    writer->Commit(false);
}

// Moves everything as one chunk into a larger buffer that has room for the changes behind it, deletions included.
void Cabinet::MemoryStorage::rebuild() {
    const size_t image = writer->GetCommitSize(true, true), next = writer->GetCommitSize(false, true);
    // An image of 1000 bytes with 300 bytes of changes needs 2000, rounded up to 2048; with 1500
    // bytes of changes, 2500 becomes 4096. The buffer does not shrink.
    const size_t size = std::max(buf->size(), std::bit_ceil(image + std::max(image, next)));
    buf = std::make_shared<std::string>(size, '\0');
    writer.emplace(*cabinet, buf);
    writer->WriteHeader();
    writer->Commit(true);
}

std::string Cabinet::MemoryStorage::Dump() {
    cabinet->Commit();
    return buf->substr(0, BinarySize());
}

}  // namespace VelkorCabinet
