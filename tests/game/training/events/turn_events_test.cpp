/*
 * Checks which story, if any, a turn of the training brings for a given character. The functions
 * under test look at the card's rarity, the turn and what the EventManager holds as played, so a
 * test marks events as played and asks again. As chance decides on some turns, the answers are
 * gathered over many tries into a set of turns.
 */
#include "game/training/events/turn_events.h"

#include <set>

#include "game/training/events/event_manager.h"
#include "game/training/events/event_sheet_manager.h"
#include "tests/game/training/events/store_fixture.h"

namespace {

using namespace TurnEvents;
using enum QavIkuseiEnums::CardRarity;
using Turns = std::set<int>;

class TurnStories : public StoreFixture {
protected:
    TurnStories() {
        // The tables stand in the order that EventSheetManager expects; empty ones keep their
        // heading, and the four ranks must be present even with zeros.
        Read<EventSheetManager>({"h", "h\n1,sto015\n2,sto016\n3,sto017\n4,sto099", "h\n1,fri_005_012,Oar,A|B", "h",
                                 "h\n1,srr_005,Watch", "h\n1,urr_005,Lamp",
                                 "h\n1,sea1_005,Frost,1,2,3\n2,sea2_005,Fair,1,2,3\n3,sea3_005,Thaw,3,2,1", "h", "h",
                                 "", "h\nh\nh", "h", "h", "h\nA,0,0,0\nB,0,0,0\nC,0,0,0\nEaster,0,0,0"});
    }

    static CharacterList Apprentice(QavIkuseiEnums::CardRarity rarity) {
        return {.SpriteId = "5", .CardRarity = rarity};
    }

    // In which a story came at least once in many tries.
    static Turns TurnsOf(const auto& story) {
        Turns turns;
        // Goes through turns 1 to 50 forty times. A turn that fires about every other time is then
        // missed with a chance of roughly one in a trillion.
        for (int tries = 0; tries < 50 * 40; ++tries) {
            if (story(tries % 50 + 1)) turns.insert(tries % 50 + 1);
        }
        return turns;
    }

    // Member initializers run before the constructor's body, so the manager exists when the sheet
    // is read.
    EventManager& events = *Object::Create("Events")->Add<EventManager>();
};

TEST_F(TurnStories, OnlyRareCardsHaveTheirOwnAndOnlyOnce) {
    const auto of = [](auto rarity) { return [rarity](int turn) { return canPlaySrEvent(Apprentice(rarity), turn); }; };
    EXPECT_EQ(TurnsOf(of(IKUSEI_CARD_RARITY_R)), Turns{});
    // Asking does not mark the event as played, so all three turns of the window show up until
    // AddPlayedEvent is called.
    EXPECT_EQ(TurnsOf(of(IKUSEI_CARD_RARITY_S)), (Turns{8, 9, 10}));
    EXPECT_EQ(TurnsOf(of(IKUSEI_CARD_RARITY_U)), (Turns{8, 9, 10}));
    events.AddPlayedEvent("srr_005");
    EXPECT_EQ(TurnsOf(of(IKUSEI_CARD_RARITY_U)), Turns{});
}

TEST_F(TurnStories, TheRarestCardsLastStoryWaitsForAllItsFriends) {
    const auto of = [](auto rarity) { return [rarity](int turn) { return canPlayUrEvent(Apprentice(rarity), turn); }; };
    EXPECT_EQ(TurnsOf(of(IKUSEI_CARD_RARITY_U)), Turns{});
    // This is the character's one friend event in the sheet, so playing it opens turn 48, though
    // not for a card of rarity S.
    events.AddPlayedEvent("fri_005_012");
    EXPECT_EQ(TurnsOf(of(IKUSEI_CARD_RARITY_U)), Turns{48});
    EXPECT_EQ(TurnsOf(of(IKUSEI_CARD_RARITY_S)), Turns{});
}

TEST_F(TurnStories, EachSeasonComesUntilItHasBeenPlayed) {
    events.AddPlayedEvent("sea2_005");
    events.AddPlayedEvent("sto016");
    const auto season = [](int turn) { return canPlaySeasonEvent(Apprentice(IKUSEI_CARD_RARITY_N), turn); };
    // The second season is missing because sea2_005 was played; the first and third keep their
    // windows. The bug stories lose their middle window in the same way through sto016.
    EXPECT_EQ(TurnsOf(season), (Turns{14, 15, 16, 44, 45, 46}));
    EXPECT_EQ(season(46)->Id, "sea3_005");
    EXPECT_EQ(TurnsOf(canPlayBugSeasonEvent), (Turns{8, 9, 10, 28, 29, 30}));
    EXPECT_EQ(canPlayBugSeasonEvent(30)->Id, "sto017");
}

TEST_F(TurnStories, TheFestivalFollowsTheSecondSeasonOnce) {
    const auto& second = events.GetSeasonEvent(SeasonEvent::SubKinds::SecondSeason, "5");
    // Both the season and the turn must fit: the first season fails on turn 29, and the second
    // fails on turn 28.
    EXPECT_FALSE(canPlayFirstFestival(events.GetSeasonEvent(SeasonEvent::SubKinds::FirstSeason, "5"), 29));
    EXPECT_FALSE(canPlayFirstFestival(second, 28));
    EXPECT_TRUE(canPlayFirstFestival(second, 29));
    events.AddPlayedEvent("sto099");
    EXPECT_FALSE(canPlayFirstFestival(second, 29));
}

}  // namespace
