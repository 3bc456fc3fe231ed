/*
 * Pins the rules tied to event ids and growth values: the number an id is saved under, the title
 * an id bears, the turns on which an SR event may fire, and how growth is scaled and logged. Saved
 * games depend on the first and the last, so a change in those results would make stored data
 * unreadable or give it another meaning.
 */
#include "game/training/events/event_kinds.h"

#include <gtest/gtest.h>

#include "engine/objects/data.h"
#include "engine/services/random.h"
#include "game/training/events/event_property_data.h"
#include "game/training/events/ikusei_event_data.h"

namespace {

TEST(EventKinds, SaveIdsNeverChange) {
    const std::pair<std::string_view, int32_t> cases[] = {
        {"", 371857150}, {"a", 372029373}, {"abc", 1099313834}, {"abcd", -1664220650}, {{"a\0bc", 4}, 372029373}};
    for (const auto& [id, saveId] : cases) EXPECT_EQ(Ikusei::Event::SaveIdOf(id), saveId) << id;
}

TEST(EventKinds, OnlyAnExactIdBearsATitle) {
    using enum StoryEvent::Titles;
    // An id needs lower case letters and exactly three digits. The signed ones have the right
    // length and would pass a lenient number parser; sto021 is well formed but has no title.
    const std::pair<const char*, StoryEvent::Titles> cases[] = {
        {"sto000", BeginningOfTrainingCamp},
        {"sto020", Epilogue},
        {"sto097", GameOver2},
        {"sto099", FirstFestival},
        {"sto021", None},
        {"STO001", None},
        {"sto1", None},
        {"sto0001", None},
        {"sto-01", None},
        {"sto+01", None},
    };
    for (const auto& [id, title] : cases) EXPECT_EQ(StoryEvent(id).Title, title) << id;
    EXPECT_EQ(HappenEvent("hap008", {}).Title, HappenEvent::Titles::ZinnikRunaway);
    EXPECT_EQ(HappenEvent("hap009", {}).Title, HappenEvent::Titles::None);
    EXPECT_EQ(TutorialEvent("tut003").Title, TutorialEvent::Titles::Shop);
}

TEST(EventKinds, AWindowFiresAboutEveryOtherTimeAndSurelyAtItsEnd) {
    Random::SetSeed(1);
    const std::pair<int, int> cases[] = {{7, 0}, {8, 490}, {9, 490}, {10, 1000}, {11, 0}};
    for (const auto& [turn, expected] : cases) {
        int fired = 0;
        for (int i = 0; i < 1000; ++i) fired += SrEvent::IsSrTurn(turn);
        // Turns 8 and 9 get a tolerance of 50 in 1000 tries; the other turns must match exactly,
        // with turn 10 firing each time.
        EXPECT_NEAR(fired, expected, expected == 490 ? 50 : 0) << turn;
    }
}

TEST(EventGrowth, IsScaledAndFloored) {
    // Rounding goes down, not towards zero: 7 becomes 10.5 and then 10, while -3 becomes -4.5 and
    // then -5.
    EventPropertyData gain{{{}, 7, -3, 0, 0, 0, 0, 0}, 5, 0, -1};
    gain.Multiply(1.5f);
    EXPECT_EQ(std::tuple(gain.Property.eHp, gain.Property.eStr, gain.FragmentRed, gain.FragmentGreen),
              std::tuple(10, -5, 7, -2));
}

TEST(EventGrowth, TheLogIsStoredAListForEachStat) {
    IkuseiEventData::EventLogList log, read;
    log.AddEvent(GrothTable({}, 0, 5, 0, 0, 0, 0, 0));
    log.AddEvent(GrothTable({}, 3, 0, 0, 0, 0, 0, -1));
    const std::string text = log.CreateSaveData();
    EXPECT_EQ(text, R"({"_eHp":[0,3],"_eCp":[0,0],"_eCpRecover":[0,0],"_eStr":[5,0],"_eVit":[0,0],"_eInt":[0,0],)"
                    R"("_eEnd":[0,0],"_eAgi":[0,0],"_eLck":[0,-1]})");
    read.LoadData(text);
    // A text lacking the other stats is refused and leaves the log loaded before it untouched.
    EXPECT_THROW(read.LoadData(R"({"_eHp":[1]})"), DataError);
    EXPECT_EQ(read.CreateSaveData(), text);
}

}  // namespace
