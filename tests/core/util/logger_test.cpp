/*
 * Swaps the log's sink for one that gathers text, then compares what Logger and SimpleLogHandler
 * hand on. SetSink returns the sink it replaces, and each test that swaps it puts that one back at
 * its end, so that later tests log as before. A failed assertion is checked by the text of the
 * error it throws.
 */
#include "core/util/logger.h"

#include <gtest/gtest.h>

#include "core/unused/simple_log_handler.h"

using Game::Logger;

// Stands apart from the test so that the message has a function name of its own to show.
static void FailsHere() { Logger::Assert(false); }

TEST(Logger, SortsMessagesByLevel) {
    std::string lines;
    const auto former = Log::SetSink([&](Log::Level level, std::string_view line) {
        lines += fmt::format("{}:{}|", static_cast<int>(level), line);
    });
    Logger::Trace("dropped");
    // Without arguments the text is no format, so its braces stay; with arguments, as in the next
    // line, they are filled in.
    Logger::Info("a {brace} stays");
    Logger::Warn("{} and {}", 1, "two");
    Logger::Error("bad");
    Logger::Write(Logger::LogLevel::Fatal, "worse");
    Log::SetSink(former);
    EXPECT_EQ(lines, "0:a {brace} stays|1:1 and two|2:bad|0:worse|");
}

TEST(Logger, AssertNamesItsCaller) {
    Logger::Assert(true);
    try {
        FailsHere();
        FAIL();
    } catch (const std::runtime_error& error) {
        EXPECT_TRUE(std::string_view(error.what()).starts_with("Assert Failed in ")) << error.what();
        EXPECT_NE(std::string_view(error.what()).find("FailsHere"), std::string_view::npos) << error.what();
    }
}

TEST(SimpleLogHandler, MakesOneLineOfEachMessageOrPassesItOn) {
    std::string lines, passed;
    const auto formerLines = std::exchange(SimpleLog::simple_log, [&](const std::string& line) { lines += line; });
    // While Enable is false, the handler passes message and exception text to the sink given here;
    // while it is true, both go to simple_log instead, with line breaks inside a message written
    // as " | ".
    const SimpleLogHandler handler([&](Log::Level, std::string_view line) { passed += line; });
    const auto former = Log::SetSink(handler);
    for (const bool isOn : {false, true}) {
        SimpleLogHandler::Enable = isOn;
        Log::Warning("one\ntwo");
        handler.LogException(std::make_exception_ptr(std::runtime_error("three")));
    }
    Log::SetSink(former);
    SimpleLog::simple_log = formerLines;
    EXPECT_EQ(passed, "one\ntwothree");
    EXPECT_EQ(lines, "Warning:one | two\nException:three\n");
}
