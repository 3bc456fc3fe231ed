/*
 * Gives one StockWriter several stocks in turn, with entries added, changed and removed, and
 * compares each result with that of a fresh SaveCombie.
 */
#include "save/stock_writer.h"

#include <gtest/gtest.h>

#include "save/save_combie.h"

TEST(StockWriter, WritesWhatAFreshRecordWould) {
    const std::map<std::string, std::string> stocks[] = {
        {},
        {{"a/b.dat", R"({"say":"灯\n"})"}, {"empty", ""}},
        {{"a/b.dat", "changed\t"}, {"empty", ""}, {"new", "1"}},
        {{"new", "1"}},
    };
    StockWriter writer;
    for (const auto& stock : stocks) EXPECT_EQ(writer.ToJson(stock), SaveCombie().SetToJson(stock));
}
