/*
 * Pins down how bit fields are packed into a 64-bit key from the top bit downwards, and how a span
 * over shared bytes behaves when those bytes change. The key tests chain Store calls and take the
 * fields off again with Unstore. The span tests keep their own pointer to the underlying string,
 * so they can write to it after a span was made.
 */
#include "save/cabinet/cabinet_key.h"

#include "save/cabinet/byte_span.h"

#include <gtest/gtest.h>

#include <functional>

using VelkorCabinet::ByteSpan;
using VelkorCabinet::CabinetKey;

// Gives the message of the std::runtime_error the action throws, or an empty string if it returns
// normally. Other exceptions pass through and fail the test.
static std::string ErrorOf(const std::function<void()>& action) {
    try {
        action();
    } catch (const std::runtime_error& error) {
        return error.what();
    }
    return "";
}

TEST(CabinetKey, FillsFromTheTopAndGivesFieldsBack) {
    EXPECT_EQ(CabinetKey("ab").Value, 0x6162000000000000);
    EXPECT_EQ(CabinetKey("ab").Position, 16);
    EXPECT_EQ(CabinetKey("ab").AsString(), "ab");
    EXPECT_EQ(CabinetKey("12345678").AsString(), "12345678");
    EXPECT_EQ(CabinetKey().Store(64, 77).Value, 77);

    CabinetKey key = CabinetKey().Store(8, 1).Store(16, 5);
    EXPECT_EQ(key.Value, 0x0100050000000000);
    uint64_t slot = 0, kind = 0;
    // Fields come off in the reverse order of storing: the last 16 bits give 5, then the 8 before
    // them give 1.
    key = key.Unstore(16, slot).Unstore(8, kind);
    EXPECT_EQ(slot, 5);
    EXPECT_EQ(kind, 1);
    EXPECT_EQ(key.Position, 0);
    EXPECT_EQ(ErrorOf([&] { key.Unstore(8, kind); }), "Too long to unstore");
}

TEST(CabinetKey, RefusesWhatDoesNotFit) {
    EXPECT_EQ(ErrorOf([] { CabinetKey("123456789"); }), "Too long to store");
    // 32 bits are taken and five letters need 40 more, which makes 72.
    EXPECT_EQ(ErrorOf([] { CabinetKey().Store(32, 1).Store("12345"); }), "Too long to store");
    EXPECT_EQ(ErrorOf([] { CabinetKey().Store(0, 1); }), "Bits must 1~64");
    EXPECT_EQ(ErrorOf([] { CabinetKey().Store(65, 1); }), "Bits must 1~64");
}

TEST(CabinetKey, PrefixCoversItsKeys) {
    const CabinetKey prefix("S");
    EXPECT_TRUE(prefix.IsPrefixOf(CabinetKey("Sa").Value));
    EXPECT_FALSE(prefix.IsPrefixOf(CabinetKey("T").Value));
    // The end is the first value past the prefix: the top byte 0x53 goes up to 0x54, the letter T.
    EXPECT_EQ(prefix.EndOfPrefix(), CabinetKey("T").Value);
    EXPECT_TRUE(CabinetKey().IsPrefixOf(~0ull));
    EXPECT_TRUE(CabinetKey(7, 64).IsPrefixOf(7));
    EXPECT_FALSE(CabinetKey(7, 64).IsPrefixOf(6));
}

TEST(ByteSpan, FreezingKeepsTheBytesOfThatMoment) {
    const auto bytes = std::make_shared<std::string>("before");
    const ByteSpan open(bytes), frozen = open.Freeze();
    frozen.GetHashCode();
    *bytes = "after!";
    EXPECT_EQ(open.View(), "after!");
    EXPECT_EQ(frozen.View(), "before");
    EXPECT_TRUE(frozen.IsFrozen() && !open.IsFrozen());
    EXPECT_TRUE(frozen.HasPrefix("be") && !frozen.HasPrefix("before!") && !open.HasPrefix("be"));
    EXPECT_EQ(frozen.Freeze().RawData(), frozen.RawData());
    frozen.ValidateUnchanged();

    // The flag marks the span as frozen without copying, so the write that follows the hash still
    // reaches its bytes and ValidateUnchanged has something to report.
    const ByteSpan promised(bytes, true);
    promised.GetHashCode();
    (*bytes)[0] = '\xAB';
    EXPECT_EQ(ErrorOf([&] { promised.ValidateUnchanged(); }),
              "Span changed! data=<ByteSpan len=6 data=[AB,66,74,65,72,21]>");
}

TEST(ByteSpan, CopiesOnlyWhatItDoesNotOwnWhole) {
    const auto bytes = std::make_shared<std::string>("0123");
    EXPECT_EQ(ByteSpan(bytes, true).ToBytes(), bytes);
    const ByteSpan part(bytes, 1, 2, true);
    EXPECT_TRUE(part.IsShared());
    EXPECT_EQ(*part.ToBytes(), "12");
    EXPECT_FALSE(part.Unshare().IsShared());
    EXPECT_EQ(ByteSpan(bytes, 2, 0, false).RawData(), nullptr);
    EXPECT_EQ(ErrorOf([&] { ByteSpan(bytes, 4, 1, true); }), "Invalid start position 4, but data length 4");
    EXPECT_EQ(ErrorOf([&] { ByteSpan(bytes, 3, 2, true); }), "Invalid end position 5, but data length 4");
}

TEST(ByteSpan, OrdersDescendingWithEmptyLast) {
    // A positive sign puts a behind b. Bytes compare as unsigned, and only the common length
    // counts, so "ab" and "abc" come out equal.
    const struct {
        const char *a, *b;
        int sign;
    } cases[] = {
        {"", "", 0}, {"", "a", 1}, {"a", "", -1}, {"a", "b", 1}, {"\xFF", "a", -1}, {"ab", "abc", 0},
    };
    for (const auto& c : cases) {
        const int order = ByteSpan(c.a).CompareTo(c.b);
        EXPECT_EQ((order > 0) - (order < 0), c.sign) << c.a << " and " << c.b;
    }
}
