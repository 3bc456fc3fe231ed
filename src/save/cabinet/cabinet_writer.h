// Writes a store's records as chunks of its image into a buffer.
#pragma once

#include "save/cabinet/cabinet.h"

namespace VelkorCabinet {

class Cabinet::Writer {
public:
    Writer(Cabinet& store, ByteArray buffer, size_t start = 0)
        : cabinet(store), buf(std::move(buffer)), position(start) {}

    const ByteArray& Buf() const { return buf; }
    size_t Position() const { return position; }
    void Reset() { position = 0; }

    void WriteHeader();
    // Everything as one chunk (dump), or what has changed; false when nothing has. Changes take the next commit number.
    // After a dump the store's values refer into the buffer.
    bool Commit(bool dump);
    // Of the next chunk without its length, or of a whole image that holds just that chunk.
    size_t GetCommitSize(bool dump, bool withHeader) const;

private:
    class Output;

    void writeBody(Output& out, bool dump) const;

    Cabinet& cabinet;
    ByteArray buf;
    size_t position;
};

}  // namespace VelkorCabinet
