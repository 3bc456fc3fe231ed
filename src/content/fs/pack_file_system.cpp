/*
 * Parses the table of a pack once, on construction, and answers lookups from the resulting map.
 * Both public constructors lead to the private one, which keeps the bytes, runs ReadTable over
 * them and adds the pack's path to its errors. ReadTable checks each name and range up front, so
 * ReadAllBytes can slice without checking again.
 */
#include "content/fs/pack_file_system.h"

#include "engine/services/local_file.h"

#include <fmt/format.h>

#include <stdexcept>

namespace {

// Takes the header apart, piece by piece, and never reads past the end.
class HeaderReader {
public:
    explicit HeaderReader(std::span<const uint8_t> pack) : rest(pack) {}

    std::span<const uint8_t> Bytes(size_t count) {
        // Compares with what is left instead of adding to an offset, so a large count can't
        // overflow.
        if (count > rest.size()) throw std::runtime_error("Invalid file size");
        const auto taken = rest.first(count);
        rest = rest.subspan(count);
        return taken;
    }
    uint8_t Byte() { return Bytes(1)[0]; }
    // Little-endian: the hex bytes 10 01 00 00 give 16 + 256 = 272. FF FF FF FF gives -1, so
    // ReadTable has to test counts, positions and sizes for negative values.
    int32_t Int() {
        const auto b = Bytes(4);
        return static_cast<int32_t>(b[0] | b[1] << 8 | b[2] << 16 | uint32_t{b[3]} << 24);
    }
    std::string Name() {
        const auto name = Bytes(Byte());
        return {name.begin(), name.end()};
    }

private:
    std::span<const uint8_t> rest;
};

std::map<std::string, PackFileSystem::FileInfo> ReadTable(const FileBytes& pack) {
    if (!pack.Text().starts_with("VP")) throw std::runtime_error("Invalid VP header");
    HeaderReader header(pack);
    // Steps over the two letters that were compared above.
    header.Bytes(2);
    if (const int version = header.Byte(); version != 1)
        throw std::runtime_error(fmt::format("Invalid version {}", version));
    header.Int();  // reserved
    const int32_t count = header.Int();
    if (count < 0) throw std::runtime_error(fmt::format("Invalid file count {}", count));

    std::map<std::string, PackFileSystem::FileInfo> files;
    for (int32_t i = 0; i < count; i++) {
        PackFileSystem::FileInfo file;
        file.Filename = header.Name();
        file.Position = header.Int();
        file.Size = header.Int();
        file.Hash = Cfs::Hash128(header.Bytes(16).first<16>());
        if (!StaysInFolder(file.Filename))
            throw std::runtime_error(fmt::format("Invalid file name '{}'", file.Filename));
        // The signs are tested before the casts, which would turn negative values into huge ones.
        // Two non-negative int32_t values can't overflow size_t, even at 32 bits. A file at 272
        // with 100 bytes needs a pack of at least 372.
        if (file.Position < 0 || file.Size < 0 || size_t(file.Position) + size_t(file.Size) > pack.size())
            throw std::runtime_error(fmt::format("Invalid range of file '{}'", file.Filename));
        const auto [place, isNew] = files.emplace(file.Filename, file);
        if (!isNew) throw std::runtime_error(fmt::format("Repeated file '{}'", file.Filename));
    }
    return files;
}

}  // namespace

PackFileSystem::PackFileSystem(const std::string& path) : PackFileSystem(MapFile(path), path) {}
PackFileSystem::PackFileSystem(FileBytes data) : PackFileSystem(std::move(data), "") {}

// The bytes are moved into the pack before the table is read from them. An error from MapFile
// arises earlier, outside this try, and passes unchanged.
PackFileSystem::PackFileSystem(FileBytes data, std::string path) : filePath(std::move(path)), pack(std::move(data)) {
    try {
        Files = ReadTable(pack);
    } catch (const std::runtime_error& error) {
        throw std::runtime_error(fmt::format("{} in pack '{}'", error.what(), filePath));
    }
}

std::vector<std::string> PackFileSystem::GetFiles() const {
    std::vector<std::string> names;
    for (const auto& [name, file] : Files) names.push_back(name);
    return names;
}

std::optional<Game::FileInfo> PackFileSystem::GetFileInfo(const std::string& path) const {
    const auto found = Files.find(path);
    if (found == Files.end()) return std::nullopt;
    const auto& file = found->second;
    // Position counts from the start of the pack, not from the end of its table. For a pack in
    // memory the path is empty.
    return Game::FileInfo{file.Filename, file.Hash, Game::FileType::Packed, filePath, file.Position, file.Size};
}

FileBytes PackFileSystem::ReadAllBytes(const std::string& path) const {
    const auto found = Files.find(path);
    if (found == Files.end()) return {};
    return pack.Slice(size_t(found->second.Position), size_t(found->second.Size));
}

std::optional<PackFileSystem::RangeInfo> PackFileSystem::GetRange(const std::string& path) const {
    // Tested before the lookup, so a pack in memory throws for unknown names too.
    if (filePath.empty()) throw std::logic_error("a pack in memory lies in no file");
    const auto found = Files.find(path);
    if (found == Files.end()) return std::nullopt;
    return RangeInfo{filePath, found->second.Position, found->second.Size};
}
