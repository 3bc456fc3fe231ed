/*
 * Builds the whole pack in memory and then replaces the target. The first loop measures the table,
 * the second writes it with the positions to come, and the third appends the contents there, so
 * all three must walk the map in the same order.
 */
#include "content/fs/pack_writer.h"

#include "core/util/hash128.h"
#include "engine/services/local_file.h"

#include <fmt/format.h>

#include <cstdint>
#include <stdexcept>

namespace {

void AppendInt(std::string& out, size_t value) {
    for (int shift = 0; shift < 32; shift += 8) out += static_cast<char>(value >> shift);
}

// Rounds up to a multiple of 16: 17 gives 32, and 16 stays 16.
size_t Aligned(size_t position) { return (position + 15) & ~size_t{15}; }

}  // namespace

void WritePack(const std::filesystem::path& path, const std::map<std::string, FileBytes>& files) {
    // Two letters, a version byte, four reserved bytes and a four-byte count.
    size_t end = 11;
    for (const auto& [name, content] : files) {
        if (name.size() > 255 || !StaysInFolder(name))
            throw std::runtime_error(fmt::format("a pack cannot hold a file named '{}'", name));
        // Besides the name: one length byte, two four-byte numbers and a 16-byte hash.
        end += 25 + name.size();
    }

    std::string pack("VP\1\0\0\0\0", 7);
    AppendInt(pack, files.size());
    for (const auto& [name, content] : files) {
        const size_t position = Aligned(end);
        end = position + content.size();
        if (end > INT32_MAX) throw std::runtime_error("a pack cannot hold more than 2 GB: " + path.string());
        pack += static_cast<char>(name.size());
        pack += name;
        AppendInt(pack, position);
        AppendInt(pack, content.size());
        for (const uint8_t byte : Cfs::Md5(content.Text()).ToBytes()) pack += static_cast<char>(byte);
    }
    pack.reserve(end);
    for (const auto& [name, content] : files) {
        // Repeats the rounding of the table loop, so the bytes land at the positions written
        // there.
        pack.resize(Aligned(pack.size()));
        pack += content.Text();
    }
    ReplaceFile(path, pack);
}
