/*
 * Packs numbers and bytes into a key from the top bit down, takes them off again in reverse and
 * turns a key into text, with Store and Unstore each returning a new key.
 */
#include "save/cabinet/cabinet_key.h"

#include <stdexcept>
#include <utility>

namespace VelkorCabinet {

CabinetKey CabinetKey::Store(std::string_view bytes) const {
    if (bytes.size() > static_cast<size_t>(64 - Position) / 8) throw std::runtime_error("Too long to store");
    CabinetKey key = *this;
    for (const char byte : bytes) key = key.Store(8, static_cast<uint8_t>(byte));
    return key;
}

CabinetKey CabinetKey::Store(int bits, uint64_t number) const {
    if (bits < 1 || bits > 64) throw std::runtime_error("Bits must 1~64");
    if (bits > 64 - Position) throw std::runtime_error("Too long to store");
    // The left shift drops surplus bits: 8 bits of 0x1AB at Position 8 put 0xAB into the second
    // byte.
    return {Value | number << (64 - bits) >> Position, Position + bits};
}

CabinetKey CabinetKey::Unstore(int bits, uint64_t& number) const {
    if (bits < 1 || bits > 64) throw std::runtime_error("Bits must 1~64");
    if (bits > Position) throw std::runtime_error("Too long to unstore");
    // Shifts out the fields stored earlier, then moves the last one down.
    number = Value << (Position - bits) >> (64 - bits);
    return {Value, Position - bits};
}

std::string CabinetKey::AsString() const {
    std::string bytes(ByteLength(), '\0');
    for (int shift = 56; char& byte : bytes) byte = static_cast<char>(Value >> std::exchange(shift, shift - 8));
    return bytes;
}

}  // namespace VelkorCabinet
