// Addresses of screens, as code and launch links write them.
#include "ui/pages/page_address.h"

#include <gtest/gtest.h>

#include "ui/pages/page_option.h"

// The cases fix the lenient rules: a scheme and leading slash are dropped, empty parts between two
// "&" are skipped, a second "=" cuts the value ("x=y" gives "x"), a plus stays a plus, and a "%"
// without two digits stays as it is.
TEST(PageAddress, NamesTemplateAndQuery) {
    const struct {
        const char *address, *path, *page;
        Query query;
    } cases[] = {
        {"TitlePage?omake=success", "TitlePage", "TitlePage", {{"omake", "success"}}},
        {"Folder/Name?flag", "Folder/Name", "Name", {{"flag", ""}}},
        {"/Name?a=1&&b=%41", "Name", "Name", {{"a", "1"}, {"b", "A"}}},
        {"Name?a=x=y&p=1+1", "Name", "Name", {{"a", "x"}, {"p", "1+1"}}},
        {"skh:///Name?a=1", "Name", "Name", {{"a", "1"}}},
        {"Name?t=%E5%BE%85%E3%81%A3%E3%81%A6", "Name", "Name", {{"t", "待って"}}},
        {"Name?t=50%", "Name", "Name", {{"t", "50%"}}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.address);
        const auto address = PageAddress::Parse(c.address);
        EXPECT_EQ(address.path, c.path);
        EXPECT_EQ(address.page, c.page);
        EXPECT_EQ(address.query, c.query);
    }
    // A name given twice is refused, so neither value silently wins.
    EXPECT_THROW(PageAddress::Parse("Name?a=1&a=2"), std::invalid_argument);
}

TEST(PageAddress, EscapedValuesComeBack) {
    // Holds the characters that would otherwise split or end a query, along with some of several
    // bytes.
    const std::string value = "50% & more = 「霧」?#/+";
    EXPECT_EQ(PageAddress::Parse("Name?v=" + EscapeForAddress(value)).query.at("v"), value);
}

TEST(PageOption, ReadsTheQuery) {
    PageOption option;
    // For booleans, an empty value is false even when the default is true, "FALSE" counts in any
    // case, and "0" is true. Numbers may have blanks around them, but "0,75" is not read as 0:
    // what can't be read whole gives the default.
    option.Uri = PageAddress::Parse("P?yes=true&empty=&no=FALSE&zero=0&half=0.75&comma=0,75&n= -4 &word=x");
    EXPECT_TRUE(option.GetBoolParam("yes"));
    EXPECT_FALSE(option.GetBoolParam("empty", true));
    EXPECT_FALSE(option.GetBoolParam("no", true));
    EXPECT_TRUE(option.GetBoolParam("zero"));
    EXPECT_TRUE(option.GetBoolParam("missing", true));
    EXPECT_EQ(option.GetFloatParam("half"), 0.75f);
    EXPECT_EQ(option.GetFloatParam("comma", 2), 2);
    EXPECT_EQ(option.GetIntParam("n"), -4);
    EXPECT_EQ(option.GetIntParam("word", 7), 7);
    EXPECT_EQ(option.GetStringParam("missing", "none"), "none");
}
