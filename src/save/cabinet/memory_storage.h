// Keeps a store's image in a buffer that grows in powers of two.
#pragma once

#include "save/cabinet/cabinet_writer.h"

namespace VelkorCabinet {

class Cabinet::MemoryStorage final : public IStorage {
public:
    // An image that is large enough becomes the buffer itself. maxSize bounds the image, not the growth.
    MemoryStorage(size_t minSize, size_t maxSize, ByteArray image = nullptr);

    void Commit() override;
    std::string Dump();  // commits the store; its image without the zeros behind it

    size_t BinarySize() const { return writer->Position(); }
    const ByteArray& BinaryBuffer() const { return buf; }

private:
    void open() override;
    void rebuild();

    ByteArray buf;  // zeros behind the image
    bool hasInitialData;
    std::optional<Writer> writer;
};

}  // namespace VelkorCabinet
