/*
 * Stores the image as a header followed by chunks. Opening cuts the file back to its last whole
 * chunk, so that Commit can append; Rebuild puts a single chunk in place of them all, and Commit
 * calls it once the file has outgrown a threshold. When the file cannot take a chunk, the commit
 * number in memory goes back as well. Appending, rebuilding and ReadFile share fileLock, and the
 * hooks run outside of it, so they may call ReadFile.
 */
#include "save/cabinet/file_storage.h"

#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "save/cabinet/cabinet_reader.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>

namespace VelkorCabinet {

Cabinet::FileStorage::FileStorage(std::string file, size_t bufSize, size_t smallest, float growth, bool flush)
    : path(std::move(file)),
      minSize(smallest),
      factor(growth),
      flashOnCommit(flush),
      buf(std::make_shared<std::string>(bufSize, '\0')) {}

void Cabinet::FileStorage::open() {
    const auto image = ReadFile();
    Reader reader(cabinet, image);
    if (!image->empty()) cabinet->recoveryInfo = reader.ReadWithRecovery();

    // Anything left behind the last whole chunk would hide the next one.
    const size_t end = reader.LastSucceededPosition();
    auto rest = std::string_view(*image).substr(end);
    // A file that holds just the header has no whole chunk either, yet it is not damaged.
    if (end == 0 && rest.starts_with(Header)) rest.remove_prefix(Header.size());
    // Zeros alone are cut off without a copy. In a file of 100 bytes whose last whole chunk ends
    // at 80, any other byte among the last 20 has the file copied first.
    if (rest.find_first_not_of('\0') != rest.npos) {
        const auto copy = PlaceAside(path);
        ReplaceFile(copy, *image);
        Log::Warning("VelkorCabinet: {0} is damaged from byte {1} on, kept whole as {2}", path, end, copy.string());
    }
    if (end == 0) {
        ReplaceFile(path, Header);
    } else if (!rest.empty()) {
        std::filesystem::resize_file(path, end);
    }
    // The last compacted length is not known after opening, so a file already longer than minSize
    // is compacted by the first commit that writes, unless EnableRebuild is off.
    rebuildThreshold = minSize;
}

void Cabinet::FileStorage::Commit() {
    checkUsable();
    const int32_t formerId = cabinet->commitId;
    Writer writer(*cabinet, buf);
    if (!writer.Commit(false)) return;
    const auto chunk = std::string_view(*writer.Buf()).substr(0, writer.Position());
    size_t fileLength;
    try {
        fileLength = append(chunk);
    } catch (...) {
        cabinet->commitId = formerId;  // the changes stay for the next commit, which takes this number
        throw;
    }
    if (OnCommit) OnCommit(cabinet->commitId, chunk);
    if (EnableRebuild && fileLength > rebuildThreshold) Rebuild();
}

void Cabinet::FileStorage::Rebuild() {
    checkUsable();
    // Sizing needs no buffer; the image is then made exactly this long.
    const size_t size = Writer(*cabinet, nullptr).GetCommitSize(true, true);
    const auto image = std::make_shared<std::string>(size, '\0');
    Writer writer(*cabinet, image);
    writer.WriteHeader();
    // From here on the store's values refer into this image, so it must not be changed afterwards.
    writer.Commit(true);
    {
        const std::lock_guard lock(fileLock);
        std::filesystem::copy_file(path, PrevFilePath(), std::filesystem::copy_options::overwrite_existing);
        ReplaceFile(path, *image);
    }
    // With minSize 1024 and factor 8, an image of 500 bytes lets the file grow to 4000 bytes
    // before the next compaction, one of 100 bytes to 1024.
    rebuildThreshold = std::max(minSize, static_cast<size_t>(factor * static_cast<float>(size)));
    if (OnRebuild) OnRebuild(cabinet->commitId, ByteSpan(image, true), PrevFilePath());
}

ByteArray Cabinet::FileStorage::ReadFile() const {
    const std::lock_guard lock(fileLock);
    return std::make_shared<std::string>(std::filesystem::exists(path) ? ::ReadFile(path) : std::string());
}

void Cabinet::FileStorage::checkUsable() const {
    if (!cabinet) throw std::runtime_error("No cabinet connected");
    if (disposed) throw std::runtime_error("FileStorage already disposed");
}

// Gives back the file's new length. A failure leaves the file as it was.
size_t Cabinet::FileStorage::append(std::string_view chunk) {
    const std::lock_guard lock(fileLock);
    const size_t length = std::filesystem::file_size(path);
    const int file = ::open(path.c_str(), O_WRONLY | O_APPEND | O_CLOEXEC);
    bool written = file >= 0;
    for (auto rest = chunk; written && !rest.empty();) {
        const ssize_t count = write(file, rest.data(), rest.size());
        // A write may take only a part: if 60 of 100 bytes went out, the next round sends the
        // other 40.
        if (count > 0) rest.remove_prefix(count);
        written = count > 0 || errno == EINTR;
    }
    if (written && flashOnCommit) written = fsync(file) == 0;
    // Taken before ftruncate and close, which may overwrite errno.
    const std::error_code reason(errno, std::generic_category());
    if (file >= 0 && !written && ftruncate(file, length) != 0) disposed = true;  // the next chunk would be lost
    if (file >= 0) close(file);
    if (!written) throw std::filesystem::filesystem_error("cannot write file", path, reason);
    return length + chunk.size();
}

}  // namespace VelkorCabinet
