/*
 * Decodes an image chunk by chunk into a list of blocks that point into it, and fills the store
 * only when the reading has ended. Damage is thrown as a RecoverableException, which
 * ReadWithRecovery turns into a report, keeping what the chunks before it brought. SplitChunk goes
 * another way: it needs no store and just cuts the image at the chunk lengths.
 */
#include "save/cabinet/cabinet_reader.h"

#include <fmt/format.h>

#include <algorithm>

namespace VelkorCabinet {
namespace {

// The decoders take their bytes off the front of the rest. Nothing: the rest ends too early.

std::optional<uint32_t> TakeNumber(std::string_view& rest) {
    uint32_t value = 0;
    for (int i = 0; i < 4; ++i) {
        if (i == static_cast<int>(rest.size())) return {};
        // Seven bits a byte, lowest first, and the high bit says that more follow: AC 02 is 44 + 2
        // * 128 = 300. Four bytes are the most, so values stay below 2^28.
        value |= (rest[i] & 127u) << 7 * i;
        if (rest[i] & 128) continue;
        rest.remove_prefix(i + 1);
        return value;
    }
    throw Cabinet::RecoverableException("Invalid number");
}

std::optional<std::string_view> TakeBytes(std::string_view& rest, size_t count) {
    if (count > rest.size()) return {};
    const auto bytes = rest.substr(0, count);
    rest.remove_prefix(count);
    return bytes;
}

std::optional<uint32_t> TakeFixed(std::string_view& rest) {
    const auto bytes = TakeBytes(rest, 4);
    if (!bytes) return {};
    uint32_t value = 0;
    // Without the cast to uint8_t a byte from 0x80 on could be sign-extended and set all the
    // higher bits.
    for (int i = 0; i < 4; ++i) value |= static_cast<uint32_t>(static_cast<uint8_t>((*bytes)[i])) << 8 * i;
    return value;
}

}  // namespace

std::optional<RecoveryInfo> Cabinet::Reader::ReadWithRecovery() {
    if (!readHeader()) return VelkorCabinet::RecoveryInfo{.Message = "Invalid file header"};
    std::optional<VelkorCabinet::RecoveryInfo> report;
    size_t whole = 0;
    blocks.reserve(buf->size() / 8);  // memory that stays unused costs nothing, moving the blocks does
    try {
        while (readChunk()) whole = blocks.size();
    } catch (const RecoverableException& damage) {
        // The damaged chunk may have added some blocks before it failed; they go, so that a commit
        // counts whole or not at all.
        blocks.resize(whole);
        report = {cabinet->commitId, damage.what(), lastSucceededPosition};
    }

    // The last block of each key counts. In the order of the index a million records take a tenth of a second, as they
    // come up to twenty times as long.
    std::ranges::sort(blocks, {}, [](const Block& block) { return std::pair(block.key / 2, block.value); });
    for (size_t i = 0; i < blocks.size(); ++i) {
        const auto& [key, value, size, isDeletion] = blocks[i];
        // A deletion that comes last adds nothing, and the older values before it are skipped
        // because a block follows them. So put, put, delete leaves no record.
        if (isDeletion || (i + 1 < blocks.size() && blocks[i + 1].key / 2 == key / 2)) continue;
        // Goes straight into the index, past Put, so the record is not marked as changed. The span
        // shares the image, which must not be altered from here on.
        cabinet->data.Insert(key, ByteSpan(buf, value - buf->data(), size, true));
    }
    return report;
}

// An image too short for a header passes.
bool Cabinet::Reader::readHeader() {
    if (buf->size() < Header.size()) return true;
    position = Header.size();
    return buf->starts_with(Header);
}

// False at the end of the image.
bool Cabinet::Reader::readChunk() {
    auto rest = std::string_view(*buf).substr(position);
    if (rest.empty()) return false;
    const auto length = TakeNumber(rest);
    // A zero in place of a length also ends the image.
    if (length == 0) return false;
    // The length counts the four bytes of the checksum but not itself. At least 4 makes it sure
    // that TakeFixed below has a value.
    if (!length || *length < 4 || *length > rest.size()) throw RecoverableException("Invalid chunk size");
    auto body = *TakeBytes(rest, *length);

    // The order matters: TakeFixed removes the saved sum from body, and Checksum then covers just
    // the number and the blocks.
    const uint32_t saved = *TakeFixed(body), computed = Checksum(body);
    if (saved != computed)
        throw InvalidCrcException(fmt::format("Invalid CRC error, saved {} but {}", saved, computed));
    const auto id = TakeNumber(body);
    // A new store has commit 0, so the first chunk may bring any number. If that is 7, the next
    // must be 8.
    const uint32_t expected = cabinet->commitId + 1;
    if (id && expected != 1 && id != expected)
        throw RecoverableException(fmt::format("Invalid commit ID, expect {} but {}", expected, *id));

    bool whole = id.has_value();
    while (whole && !body.empty()) {
        const auto block = takeBlock(body);
        if (block) blocks.push_back(*block);
        whole = block.has_value();
    }
    if (!whole)
        throw RecoverableException(fmt::format("Read size inconsit, expect {} but {}", *length, *length - body.size()));
    // Set only after the whole chunk is decoded, so that after damage both still describe the last
    // good one.
    cabinet->commitId = static_cast<int32_t>(*id);
    position = lastSucceededPosition = buf->size() - rest.size();
    return true;
}

// Nothing when the block does not end within the rest.
std::optional<Cabinet::Reader::Block> Cabinet::Reader::takeBlock(std::string_view& rest) {
    const auto keySize = TakeNumber(rest);
    if (!keySize) return {};
    // Sizes are stored one higher than they are: 1 to 9 stand for 0 to 8 key bytes. Missing low
    // bytes are zeros, so 41 42 gives 0x4142000000000000.
    if (*keySize < 1 || *keySize > 9) throw RecoverableException("Invalid key length");
    const auto keyBytes = TakeBytes(rest, *keySize - 1);
    if (!keyBytes || rest.empty()) return {};
    uint64_t key = 0;
    for (int shift = 56; const char byte : *keyBytes) {
        key |= uint64_t{static_cast<uint8_t>(byte)} << shift;
        shift -= 8;
    }
    // A size of 0 marks a deletion, while an empty value has 1. The pointer to this byte still
    // gives the block its place in the sorting.
    if (rest.front() == 0) return Block{key, TakeBytes(rest, 1)->data(), 0, true};
    const auto size = TakeNumber(rest);
    if (!size) return {};
    if (*size == 0) throw RecoverableException("Invalid span length");
    const auto value = TakeBytes(rest, *size - 1);
    if (!value) return {};
    return Block{key, value->data(), *size - 1, false};
}

std::vector<Cabinet::Chunk> Cabinet::Reader::SplitChunk() {
    if (!readHeader()) throw std::runtime_error("Invalid header");
    std::vector<Chunk> chunks;
    while (position < buf->size()) {
        auto rest = std::string_view(*buf).substr(position);
        const auto length = TakeNumber(rest);
        if (length == 0) break;
        // A missing length counts as 0, which leaves body empty and so ends in the error below.
        const size_t end = buf->size() - rest.size() + length.value_or(0);
        const ByteSpan chunk(buf, position, end - position, true);
        auto body = rest.substr(0, length.value_or(0));
        // The checksum is stepped over, not compared.
        const auto id = TakeFixed(body) ? TakeNumber(body) : std::nullopt;
        if (!id) throw std::runtime_error("Invalid chunk size");
        if (const uint32_t expected = chunks.empty() ? *id : chunks.back().CommitId + 1; id != expected)
            throw std::runtime_error(fmt::format("Invalid commit ID, expect {} but {}", expected, *id));
        chunks.push_back({static_cast<int32_t>(*id), chunk});
        position = end;
    }
    return chunks;
}

}  // namespace VelkorCabinet
