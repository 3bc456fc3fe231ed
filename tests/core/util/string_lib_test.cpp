/*
 * Compares the hashes of short texts with fixed values and checks how numbers are written in
 * hexadecimal. The bit_cast keeps the bits of a hash and only gives it the unsigned type of the
 * comparison.
 */
#include "core/util/string_lib.h"

#include <gtest/gtest.h>

TEST(StringLib, HashesAsPublished) {
    EXPECT_EQ(std::bit_cast<uint32_t>(FNV1Hash32("foobar").Hash()), 0x31F0B262);
    EXPECT_EQ(std::bit_cast<uint32_t>(FNV1aHash32("foobar").Hash()), 0xBF9CF968);
    EXPECT_EQ(std::bit_cast<uint64_t>(FNV1Hash64("foobar").Hash()), 0x340D8765A4DDA9C2);
    EXPECT_EQ(std::bit_cast<uint64_t>(FNV1aHash64("foobar").Hash()), 0x85944171F73967E8);

    const std::array<uint8_t, 6> bytes{'f', 'o', 'o', 'b', 'a', 'r'};
    EXPECT_EQ(StringLib::GenHashLiteBytes(bytes), 0x62B2F031u);
    // A text hashes like its bytes, so both calls expect one value.
    EXPECT_EQ(StringLib::GenHashLite("foobar").Hash32(), 0x62B2F031u);
    EXPECT_EQ(StringLib::GenHashLite("").Hash32(), 0xC59D1C81u);
    EXPECT_EQ(StringLib::GenHash("abc").ToString(), "900150983cd24fb0d6963f7d28e17f72");
}

TEST(StringLib, WritesNumbersInHexadecimal) {
    // A negative number shows its two's complement in eight digits; bytes get two digits each,
    // with blanks between them.
    EXPECT_EQ(StringLib::Conv16(-2), "FFFFFFFE");
    EXPECT_EQ(StringLib::Conv16(std::vector{1, 171, 255}), "01 AB FF");
}
