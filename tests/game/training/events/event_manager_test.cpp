/*
 * Exercises EventManager with a small set of tables: what is read from them, which event is drawn
 * for a friend, square or happening, and what is remembered. Reading the EventSheetManager fills
 * the manager created just before it; played events, fragment levels and chances then change in
 * the manager and are saved as entries of the text store. Starting a new manager on the same store
 * shows what outlasts the old one. The gallery is a separate singleton with an entry of its own.
 */
#include "game/training/events/event_manager.h"

#include <set>

#include "game/characters/stats/character_data_manager.h"
#include "game/training/events/event_gallery_manager.h"
#include "game/training/events/event_gallery_save_data.h"
#include "game/training/events/event_sheet_manager.h"
#include "game/training/events/event_thumbnail.h"
#include "tests/game/training/events/store_fixture.h"
#include "ui/texts/common_text_manager.h"

namespace {

using Titles = StoryEvent::Titles;
using Ranks = HappenEvent::Ranks;
using Ids = std::set<std::string>;
using enum QavIkuseiEnums::GrowType;

// Positions in smallSheet, which must follow the order of its tables.
enum { individuals = 0, srs = 4, seasons = 6, thumbnails = 9, srGrowth = 11, ranks = 13 };

// Some rows are odd on purpose: a second any, a note without a number, spaces around names, an x
// in place of a growth value and a rank D. The thumbnail table, the tenth, has no heading.
const std::vector<std::string> smallSheet = {
    "h\n1,any,0,2,3\n2,heath,2,1,7\n,note,0,0,0\n3,any,1,1,1",
    "h\n1,sto004\n2,sto015\n3,sto018",
    "h\n1,fri_012_005,Oar, Yrsa|Isbet \n2,fri_005_115,Own,A|B\n3,fri_115_136,Both,A|B\n4,fri995,Wood,,,,,,,3,x,,0,0,1",
    "h\n1,dan_005_001_002,Stove,A|B|C",
    "h\n1,srr_005,Watch",
    "h\n1,urr_005,Lamp",
    "h\n1,sea1_005,Frost,1,2,3\n2,sea3_005_010,Thaw,3,0,1",
    "h\n1,hap000,,Easter\n2,hap001,,A\n3,hap004,,B\n4,hap005,,B\n5,hap002,,C\n6,hap006,,D",
    "h\n1,tut001",
    "srr_005,NOTE\nsrr_005,ADV_BG,12\nsrr_005,ADV_CHAR,26,3,Ratio,-40\nsrr_005,ADV_CHAR,5,0,Polar,left\n",
    "h\nh\nh\nN,1,2,3,4,5,6,7,8,9,10,0,0,0,0,0,0,0,0,0,4\nR",
    "h\n,,1,4,10,4,4,4,4,4",
    "h",
    "h\nA,5,3,30\nB,8,4,14\nC,12,5,50\nEaster,0,2,20\nD,1,1,1",
};

// A set, because the order of the events found does not matter.
Ids IdsOf(const auto& events) {
    Ids ids;
    for (const auto* event : events) ids.insert(event->Id);
    return ids;
}

class Events : public StoreFixture {
protected:
    Events() { Start(); }
    // The gallery is a singleton, so what was seen would otherwise reach the next test.
    ~Events() override { EventGallerySaveData::Instance().Clear(); }

    // Also serves as a restart: the old manager goes first, and the new one has to exist before
    // the sheet is read into it. The store keeps its entries.
    void Start(const std::vector<std::string>& sheet = smallSheet) {
        if (events) DestroyNow(&events->GetObject());
        events = Object::Create("Events")->Add<EventManager>();
        Read<EventSheetManager>(sheet);
    }
    void SetChances(float a, float b, float c, float easter) {
        events->SetHappenProbabilitiesSavedata(fmt::format("{},{},{},{},0", a, b, c, easter));
    }
    // Draws 60 times, so that with several possible events each has ample chance to appear; an
    // empty draw is noted as none.
    Ids Happenings(const HappenCircumstances& run) {
        Ids drawn;
        for (int i = 0; i < 60; ++i) {
            const HappenEvent* event = events->CanPlayHappenEvent(run);
            drawn.insert(event ? event->Id : "none");
        }
        return drawn;
    }
    // Fragment stories depend on how many characters have finished training, so the entry is
    // stocked with that many ids.
    static void Finish(int characters) {
        std::string list;
        for (int id = 1; id <= characters; ++id) list += fmt::format("ikusei_card_rarity_n_{}|", id);
        Stock("EndIkuseiChara.dat", list);
    }

    Ref<EventManager> events;
};

TEST_F(Events, ComeFromTheSheet) {
    EXPECT_EQ(events->IndividualEvents.size(), 2u);
    // The first any, of type 0, wins over the later row of type 1, which is only logged.
    EXPECT_EQ(events->IndividualEvents.Find("any")->Type, IndividualEvent::Types::General);
    EXPECT_TRUE(Logged("ID: any は既に登録した"));
    const FriendEvent& pair = *events->FriendEvents.Find("fri_012_005");
    EXPECT_EQ(pair.MainCharacter, "012");
    EXPECT_EQ(pair.AppearCharacters, (std::vector<std::string>{"Yrsa", "Isbet"}));
    // The unreadable x counts as 0 here and does not stop the sheet.
    EXPECT_EQ(events->GeneralFriendProperties.at("fri995").Property, GrothTable({}, 0, 3, 0, 0, 0, 0, 1));
    // Characters are asked for without leading zeros: 10 finds sea3_005_010.
    EXPECT_EQ(events->GetSeasonEvent(SeasonEvent::SubKinds::ThirdSeason, "10").FirstChoice,
              SeasonEvent::Fragment::Green);
    EXPECT_EQ(events->GetSrEvent("5").Id, "srr_005");
    EXPECT_EQ(events->GetSrPropertyData(GROW_TYPE_STRENGTH).Property.eStr, 10);
    EXPECT_THROW(events->GetUrPropertyData(GROW_TYPE_STRENGTH), std::out_of_range);
    EXPECT_THROW(events->GetUrEvent("6"), std::out_of_range);
    EXPECT_THROW(events->GetStoryEvent(Titles::Epilogue), std::out_of_range);

    const auto& sheet = *EventSheetManager::Instance;
    const auto normal = QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N;
    // A rarity row has ten columns for each stat: 1 to 7 are growth and the tenth is the green
    // fragment. The row stops after vitality, so agility is out of range.
    EXPECT_EQ(sheet.GetFriendPropertyData(normal, GROW_TYPE_STRENGTH).Property,
              GrothTable(GROW_TYPE_STRENGTH, 1, 2, 3, 4, 5, 6, 7));
    EXPECT_EQ(sheet.GetFriendPropertyData(normal, GROW_TYPE_VITALITY).FragmentGreen, 4);
    EXPECT_THROW(sheet.GetFriendPropertyData(normal, GROW_TYPE_AGILITY), std::out_of_range);

    const EventThumbnail& picture = EventThumbnail::GetEventThumbnailData("srr_005");
    EXPECT_EQ(picture.BgId, 12);
    ASSERT_EQ(picture.Characters.size(), 2u);
    EXPECT_EQ(picture.Characters[0].PosX, -40);
    // An unknown coordinate type is logged, and the character is kept without one.
    EXPECT_EQ(picture.Characters[1].CoordType, EventThumbnail::Character::ECoordType::None);
    EXPECT_TRUE(Logged("EventThumbnail: Type Polar is not defined"));
}

TEST_F(Events, AWrongTableNamesItsPlace) {
    const struct {
        size_t table;
        const char *text, *place;
    } cases[] = {
        {individuals, "h\n1,any,6,1,1", "0, line 2, column 3"},
        {srs, "h\n1,srr005,Watch", "4, line 2, column 2"},
        {seasons, "h\n1,sea_005,Frost,1,2,3", "6, line 2, column 2"},
        {thumbnails, "a,WND_BG,1", "9, line 1, column 2"},
        {srGrowth, "h\n,,1,0,0,0,0,0,0,0\n,,1,0,0,0,0,0,0,0", "11, line 3, column 3"},
        {ranks, "h\nA,5,3,30", "13, line 1, column 1"},
    };
    for (const auto& c : cases) {
        auto sheet = smallSheet;
        sheet[c.table] = c.text;
        EXPECT_EQ(PlaceOfMistake<EventSheetManager>(sheet), c.place);
    }
}

TEST_F(Events, OnlyStoriesStayPlayedBeyondARun) {
    // An unknown id is accepted without an exception, unlike in the gallery.
    for (const char* id : {"any", "heath", "sto004", "sto015", "tut001", "srr_005", "unknown"})
        events->AddPlayedEvent(id);
    events->WriteAllEventsSaveData();
    EXPECT_EQ(Entry("Event/Sr.dat"), std::to_string(Ikusei::Event::SaveIdOf("srr_005")));
    Start();
    EXPECT_TRUE(events->HasPlayedSrEvent("5"));

    // This reset clears the SR event but keeps heath, the tutorial and TrainingCampStarts. The
    // general event any is not in the entry afterwards, and AboutVoltLance counts as not played.
    events->ResetAllEventsSaveData(false);
    Start();
    EXPECT_FALSE(events->HasPlayedSrEvent("5"));
    EXPECT_TRUE(events->HasPlayedStoryEvent(Titles::TrainingCampStarts));
    EXPECT_FALSE(events->HasPlayedStoryEvent(Titles::AboutVoltLance));
    EXPECT_TRUE(events->HasPlayedTutorialEvent(TutorialEvent::Titles::TrainMode));
    EXPECT_EQ(Entry("Event/Individual.dat"), std::to_string(Ikusei::Event::SaveIdOf("heath")));
}

TEST_F(Events, DamagedEntriesCostOnlyThemselves) {
    // A list loses just its unreadable parts, and sto004 after the x still counts. The fragment
    // pair has no such parts to save: one bad number resets both to -1. In either case the old
    // text is kept under .damaged.
    const std::string stories = fmt::format("12,x,{}", Ikusei::Event::SaveIdOf("sto004"));
    Stock("Event/Story.dat", stories);
    Stock("Event/Fragment.dat", "7,x");
    Start();
    EXPECT_TRUE(events->HasPlayedStoryEvent(Titles::TrainingCampStarts));
    EXPECT_EQ(Entry("Event/Story.dat.damaged"), stories);
    EXPECT_EQ(Entry("Event/Fragment.dat"), "-1,-1");
    EXPECT_EQ(Entry("Event/Fragment.dat.damaged"), "7,x");

    // Even a readable pair can be adjusted at the start: 7,5 is stored again as 7,6.
    Stock("Event/Fragment.dat", "7,5");
    Start();
    EXPECT_EQ(Entry("Event/Fragment.dat"), "7,6");
}

TEST_F(Events, FriendsHaveTheirOwnEventsFirst) {
    // Character 5 gets fri_012_005, where it comes second, but not fri_005_115, where it comes
    // first. Numbers are compared whole, so 11 does not match 115.
    EXPECT_EQ(IdsOf(events->GetFriendEvents("5", true)), (Ids{"fri_012_005", "dan_005_001_002"}));
    EXPECT_EQ(IdsOf(events->GetFriendEvents("115", true)), Ids{"fri_005_115"});
    EXPECT_TRUE(events->GetFriendEvents("11", true).empty());
    EXPECT_EQ(events->TryGetRandomFriendEvent("12")->Id, "fri_012_005");
    // With no unplayed event of its own left, the character gets the general fri995.
    events->DebugPlayedAllFriendEvents();
    EXPECT_EQ(events->TryGetRandomFriendEvent("12")->Id, "fri995");
}

TEST_F(Events, GeneralEventsComeAgainWhenAllArePlayed) {
    const auto heath = IndividualEvent::Types::IslandSecond;
    events->AddPlayedEvent("any");
    EXPECT_EQ(events->GetRandomIndividualEvent(heath).Id, "heath");
    events->AddPlayedEvent("heath");
    // A general event may repeat, but heath does not.
    EXPECT_EQ(events->GetRandomIndividualEvent(heath).Id, "any");

    auto sheet = smallSheet;
    sheet[individuals] = "h\n2,heath,2,1,7";
    Start(sheet);
    EXPECT_EQ(events->GetRandomIndividualEvent(heath).Id, "");  // and does not search for ever
}

TEST_F(Events, AHappeningIsOfTheFirstRankThatFiresAndFitsTheRun) {
    const struct {
        float a, b, c, easter;
        HappenCircumstances run;
        Ids drawn;
    } cases[] = {
        {0, 0, 0, 100, {}, {"none"}},
        {100, 100, 100, 100, {}, {"hap001"}},
        {0, 100, 100, 0, {}, {"hap005"}},
        {0, 100, 100, 0, {.holdsCard = true}, {"hap004", "hap005"}},
        {0, 0, 100, 0, {}, {"none"}},
        {0, 0, 100, 0, {.hasCoins = true}, {"hap002"}},
        {100, 100, 0, 0, {.holdsSurgeryPresent = true}, {"hap005"}},
        {100, 0, 0, 100, {.holdsSurgeryPresent = true}, {"hap000", "hap001"}},
    };
    for (const auto& c : cases) {
        SetChances(c.a, c.b, c.c, c.easter);
        EXPECT_EQ(Happenings(c.run), c.drawn) << &c - cases;
    }
    SetChances(0, 0, 0, 0);
    // Forcing works once and ignores both the zero chance and the missing coins; later draws give
    // none.
    events->DebugForcePlayHappenEventNextTurn = HappenEvent::Titles::TavenrokThief;
    EXPECT_EQ(Happenings({}), (Ids{"hap002", "none"}));
}

TEST_F(Events, ChancesGrowToTheirCapAndAreStoredWithTheRun) {
    // The rank table gives start, step and cap. The bonus of 50 percent enlarges the steps of B
    // and C: B goes from 8 by 6 to its cap 14, C from 12 by 7.5 to 19.5. A and Easter take their
    // plain steps, 3 and 2.
    events->AddHappenProbabilities({.bonus = 50});
    EXPECT_EQ(events->GetHappenProbabilitiesSavedata(), "8,14,19.5,2,0");
    events->AddHappenProbabilities({});
    events->ResetHappenProbability(Ranks::RankC);
    EXPECT_EQ(events->GetHappenProbabilitiesSavedata(), "11,14,12,4,0");
    // At the x, C and Easter keep their present values, while the numbers before it and the final
    // 1 are taken. The text that is too short, further down, puts everything back to the start
    // values.
    events->SetHappenProbabilitiesSavedata("10,20,x,40,1");
    EXPECT_EQ(events->GetHappenProbabilitiesSavedata(), "10,20,12,4,1");
    events->SetHappenProbabilitiesSavedata("10,20");
    EXPECT_EQ(events->GetHappenProbabilitiesSavedata(), "5,8,12,0,0");
    // Setting a chance directly is not held to the cap of 30.
    events->SetHappenProbability(Ranks::RankA, 2000);
    EXPECT_EQ(events->GetHappenProbabilities(), "A: 2,000.0％、B: 8.0％、C: 12.0％、Easter: 0.0%");
}

TEST_F(Events, FragmentStoriesComeInOrder) {
    using enum StoryEvent::Titles;
    const struct {
        int fragments;
        Titles won;
        std::optional<Titles> due;
    } cases[] = {
        {9, None, {}},
        {62, None, FragmentOfZinnik},
        {25, FragmentOfVarlo, {}},
        {30, FragmentOfVarlo, FragmentOfCrodel},
        {62, Velmorrow, Velmorrow},
        {62, AmbitionOfTavenrok, {}},
    };
    for (const auto& c : cases) {
        Finish(c.fragments);
        events->SetFragmentStoryEventLevel(c.won);
        EXPECT_EQ(events->TryGetFragmentStoryEvent(), c.due) << &c - cases;
    }
    events->ResetFragmentStoryEvent();
    // Asking with false leaves the message due, so the next question still gets true. After the
    // store is read again and a new manager started, it is no longer due.
    EXPECT_TRUE(events->IsShowFragmentStoryEventMessage(false));
    EXPECT_TRUE(events->IsShowFragmentStoryEventMessage(true));
    SimpleSaveTextFile::ReadSaveData();
    Start();
    EXPECT_FALSE(events->IsShowFragmentStoryEventMessage(true));
}

TEST_F(Events, TheGalleryKeepsWhatWasEverSeen) {
    EventGallerySaveData& gallery = EventGallerySaveData::Instance();
    for (const char* id : {"fri995", "fri_012_005", "sea3_005_010", "sto004"}) gallery.Add(id);
    gallery.WriteEventGallerySaveData();
    const std::string stored = Entry("Event/EventGallery.dat");
    gallery.Clear();
    EXPECT_EQ(events->GetPlayedTrainingcampEventCount(), 0);

    // The unreadable part in front must not cost the ids behind it.
    Stock("Event/EventGallery.dat", "?," + stored);
    gallery.Init();
    EXPECT_EQ(events->GetPlayedTrainingcampEventCount(), 2);
    EXPECT_EQ(events->GetCharacterPlayedEventCount("10"), 1);
    EXPECT_THROW(gallery.Add("unknown"), std::out_of_range);
    gallery.AddAll();
    // Seven events bear the number 005: two fri, one dan, two sea, one srr and one urr.
    EXPECT_EQ(events->GetCharacterPlayedEventCount("5"), 7);
}

TEST_F(Events, TheGallerysSearchNamesOnlyWhatWasSeenByThen) {
    Read<CharacterDataManager>({"h\n1,Runa,Runa,,,,1,1,000,,,,\n2,Osk,Osk,,,,1,5,000,,,,\n3,Yrsa,Yrsa,,,,1,10,000,,,,",
                                "", "", "", "", "", "", ""});
    Read<CommonTextManager>(std::vector<std::string>(10));
    EventGalleryManager& gallery = EventGalleryManager::Instance();
    const auto& people = *CharacterDataManager::Instance;

    // The character with id 3 has the sprite number 10, and event ids are matched by that. The
    // name Yrsa in the cast of fri_012_005 does not add a hit.
    gallery.Search(people.GetCharacterById(3));
    ASSERT_EQ(gallery.SearchedData.size(), 1u);
    EXPECT_FALSE(gallery.SearchedData[0].CanView);
    EXPECT_EQ(gallery.SearchedData[0].GalleryShowUpString, "???");
    ASSERT_EQ(gallery.SearchedData[0].characters.size(), 2u);
    EXPECT_EQ(gallery.SearchedData[0].characters[1].SpriteID, "10");

    EventGallerySaveData::Instance().Add("sea3_005_010");
    // Each search replaces the last result. Among the seven events of sprite 5, Thaw alone has
    // been seen, so the others are listed by script number.
    gallery.Search(people.GetCharacterById(2));
    std::vector<std::string> listed;
    for (const auto& event : gallery.SearchedData)
        listed.push_back(event.CanView ? event.GalleryShowUpString : event.scriptNumber);
    EXPECT_EQ(listed, (std::vector<std::string>{"fri_012_005", "fri_005_115", "dan_005_001_002", "sea1_005", "Thaw",
                                                "srr_005", "urr_005"}));
}

}  // namespace
