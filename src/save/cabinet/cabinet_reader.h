// Reads an image into a new store, as far as it is undamaged.
#pragma once

#include "save/cabinet/cabinet.h"

namespace VelkorCabinet {

class Cabinet::Reader {
public:
    Reader(Cabinet* store, ByteArray image) : cabinet(store), buf(std::move(image)) {}  // no store: only to split

    // Stops at the first damage and reports it. The store's values refer into the image.
    std::optional<VelkorCabinet::RecoveryInfo> ReadWithRecovery();
    size_t LastSucceededPosition() const { return lastSucceededPosition; }

    std::vector<Chunk> SplitChunk();  // without checking their content

private:
    struct Block {
        uint64_t key;
        const char* value;
        uint32_t size;
        bool isDeletion;
    };

    bool readHeader();
    bool readChunk();
    static std::optional<Block> takeBlock(std::string_view& rest);

    Cabinet* cabinet;
    ByteArray buf;
    std::vector<Block> blocks;
    size_t position = 0;
    size_t lastSucceededPosition = 0;  // the end of the last undamaged chunk
};

}  // namespace VelkorCabinet
