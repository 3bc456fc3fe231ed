/*
 * Lays a commit out as a length, a four-byte checksum, the commit number and the records.
 * writeBody serves both passes of a commit: first against an Output without memory, which gives
 * the length that must stand in front, then against the buffer. Both passes must meet the same
 * records, or the length would not fit the bytes behind it.
 */
#include "save/cabinet/cabinet_writer.h"

#include <ranges>

namespace VelkorCabinet {

// Takes encoded bytes to a place in memory, or only counts them: sizes and bytes come from the same code.
class Cabinet::Writer::Output {
public:
    explicit Output(char* place = nullptr) : to(place) {}

    void Bytes(std::string_view bytes) {
        size += bytes.size();
        if (to) to += bytes.copy(to, bytes.size());
    }
    void Byte(uint32_t value) {
        ++size;
        if (to) *to++ = static_cast<char>(value);
    }
    void Fixed(uint32_t value) {
        for (int shift = 0; shift < 32; shift += 8) Byte(value >> shift);
    }
    // Seven bits a byte, the lowest first. Each length ends one number early: 127 already takes two bytes.
    void Number(size_t value) {
        if (value > 268435454) throw std::runtime_error("too long");
        size_t rest = value;
        // 126 is the last value in one byte, 126 * 128 + 254 = 16382 the last in two, and
        // 268435454 the last in four. So 300 becomes the bytes 172, 2, and 127 becomes 255, 0.
        for (size_t limit = 126; value > limit; limit = limit * 128 + 254, rest >>= 7) Byte((rest & 127) | 128);
        Byte(rest);
    }

    char* to;
    size_t size = 0;
};

void Cabinet::Writer::WriteHeader() { position += Header.copy(buf->data() + position, Header.size()); }

bool Cabinet::Writer::Commit(bool dump) {
    if (!dump && cabinet.changes.empty()) return false;
    const size_t length = GetCommitSize(dump, false);
    Output out;
    out.Number(length);
    if (position + out.size + length > buf->size()) throw std::runtime_error("Buffer size over");

    out = Output(buf->data() + position);
    out.Number(length);
    // This copy remembers the place of the four checksum bytes, which can be filled only once the
    // body behind them is written. The checksum covers neither itself nor the length.
    Output checksum = out;
    out.Fixed(0);
    const char* const body = out.to;
    writeBody(out, dump);
    checksum.Fixed(Checksum({body, out.to}));
    position += out.size;
    if (!dump) ++cabinet.commitId;
    return true;
}

size_t Cabinet::Writer::GetCommitSize(bool dump, bool withHeader) const {
    Output out;
    out.Fixed(0);
    writeBody(out, dump);
    const size_t length = out.size;
    if (!withHeader) return length;
    out.Number(length);
    return Header.size() + out.size;
}

void Cabinet::Writer::writeBody(Output& out, bool dump) const {
    out.Number(dump ? cabinet.commitId : cabinet.commitId + 1);
    const auto write = [&](Record& record) {
        if (dump && record.IsDeleted) return;
        const std::string key = CabinetKey(record.Key).AsString();
        out.Number(key.size() + 1);
        out.Bytes(key);
        // Lengths are stored one higher, so a 0 in this place can mean a deletion, while an empty
        // value is stored as 1.
        if (record.IsDeleted) return out.Byte(0);
        const size_t length = record.Data.Length();
        out.Number(length + 1);
        out.Bytes(record.Data.View());
        // out.to stands behind the value just written, so going back by its length gives its
        // start. The counting pass must skip this: it has written nothing, and buf may be null, as
        // in FileStorage::Rebuild.
        if (dump && out.to) record.Data = ByteSpan(buf, out.to - buf->data() - length, length, true);
    };
    if (dump) {
        for (Record& record : cabinet.data.Items()) write(record);
    } else {
        for (Record* const record : cabinet.changes | std::views::reverse) write(*record);
    }
}

}  // namespace VelkorCabinet
