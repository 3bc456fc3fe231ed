// The kinds of story event that a run meets. Each is a small record, made from a row of the event sheet.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/type_name.h"

namespace Ikusei {

struct Event {
    enum class Kinds { None, Individual, Story, Friend, Sr, Ur, Season, Happen, Tutorial, Test };

    Event(Kinds kind, std::string id) : Id(std::move(id)), SaveId(SaveIdOf(Id)), Kind(kind) {}

    // Stored progress holds these numbers: the same id must give the same one in every build.
    static int32_t SaveIdOf(std::string_view id);

    std::string Id;        // "fri_003_012": the parts after the first are the sprite ids of those who appear
    int32_t EngineId = 0;  // the story library's number for it; 0 while that is unknown
    int32_t SaveId;
    Kinds Kind;
};

}  // namespace Ikusei

// The turns in which an event may come. The first turn of a run is 1.
struct TurnWindow {
    int first, last;

    bool Fires(int turn) const;  // about every other time, and surely in the last turn
};

// The kinds that the gallery shows.
struct IEventGalleryEvent : Ikusei::Event {
    IEventGalleryEvent(Kinds kind, std::string id, std::string name)
        : Event(kind, std::move(id)), Name(std::move(name)) {}

    const std::string& GetEventId() const { return Id; }
    std::string GetEventName() const;  // in the player's language

    std::string Name;  // as the sheet has it
};

// What happens on an event square: two answers, each of which raises a stat.
struct IndividualEvent : Ikusei::Event {
    enum class Types { General, IslandFirst, IslandSecond, IslandThird, IslandForth, IslandFifth };
    enum class Results { None, Hp, Str, Vit, Int, End, Agl, Luk };
    static constexpr int GrowValue = 5;

    IndividualEvent(std::string id, Types type, Results first, Results second)
        : Event(Kinds::Individual, std::move(id)), Type(type), FirstChoice(first), SecondChoice(second) {}

    Types Type;
    Results FirstChoice, SecondChoice;
};

struct StoryEvent : Ikusei::Event {
    enum class Titles {
        None = -1,
        BeginningOfTrainingCamp,
        WelcomeToOstwickIsland,
        TavenroksSteak,
        ChangeIntoSwimsuits,
        TrainingCampStarts,
        FragmentOfDawn,
        FragmentOfZinnik,
        FragmentOfVarlo,
        FragmentOfCrodel,
        FragmentOfLumfy,
        FragmentOfTessun,
        Velmorrow,
        AmbitionOfTavenrok,
        ReWelcomeToOstwickIsland,
        LonelyBattle,
        AboutVoltLance,
        PeltarImrie,
        MasterSleuth,
        MemoriesOfTavenroks,
        FinalBattle,
        Epilogue,
        GameOver2 = 97,
        GameOver,
        FirstFestival,
    };

    explicit StoryEvent(std::string id);

    static std::optional<int> FragmentOfDawn(Titles title);  // how many a fragment story needs; none for other titles

    Titles Title;
};

// What happens on a friend square. Get-togethers are of this kind, too.
struct FriendEvent : IEventGalleryEvent {
    // For whoever has no event of their own left.
    static constexpr std::array<std::string_view, 5> GeneralEvents{"fri995", "fri996", "fri997", "fri998", "fri999"};

    FriendEvent(std::string id, std::string name, std::vector<std::string> appearCharacters);

    bool IsGeneral() const;

    std::string MainCharacter;                  // a sprite id; empty in a general event
    std::vector<std::string> AppearCharacters;  // by name
};

struct SrEvent : IEventGalleryEvent {
    static constexpr TurnWindow Turn{8, 10};
    static bool IsSrTurn(int turn) { return Turn.Fires(turn); }

    SrEvent(std::string id, std::string name);

    std::string MainCharacterId;  // a sprite id
};

struct UrEvent : IEventGalleryEvent {
    static constexpr int Turn = 48;

    UrEvent(std::string id, std::string name);

    std::string MainCharacterId;  // a sprite id
};

// Three a run, with three answers that each bring fragments of one colour.
struct SeasonEvent : IEventGalleryEvent {
    enum class SubKinds { None, FirstSeason, SecondSeason, ThirdSeason };
    enum class Fragment { None, Red, Blue, Green };
    static constexpr int GainValue = 10;

    static constexpr TurnWindow FirstSeason{14, 16}, SecondSeason{29, 31}, ThirdSeason{44, 46};
    static constexpr TurnWindow FirstBugSeason{8, 10}, SecondBugSeason{18, 20}, ThirdBugSeason{28, 30};
    static bool IsFirstSeason(int turn) { return FirstSeason.Fires(turn); }
    static bool IsSecondSeason(int turn) { return SecondSeason.Fires(turn); }
    static bool IsThirdSeason(int turn) { return ThirdSeason.Fires(turn); }
    static bool IsFirstBugSeason(int turn) { return FirstBugSeason.Fires(turn); }
    static bool IsSecondBugSeason(int turn) { return SecondBugSeason.Fires(turn); }
    static bool IsThirdBugSeason(int turn) { return ThirdBugSeason.Fires(turn); }

    SeasonEvent(std::string id, SubKinds subKind, std::string name, Fragment first, Fragment second, Fragment third)
        : IEventGalleryEvent(Kinds::Season, std::move(id), std::move(name)),
          SubKind(subKind),
          FirstChoice(first),
          SecondChoice(second),
          ThirdChoice(third) {}

    SubKinds SubKind;
    Fragment FirstChoice, SecondChoice, ThirdChoice;
};

// What may come by chance after any move.
struct HappenEvent : Ikusei::Event {
    enum class Titles {
        None = -1,
        TavenroksSurgery,
        ThreeBoxes,
        TavenrokThief,
        CrodelBlacksmith,
        CrodelCopy,
        MoneyDistributor,
        TessunWhimsical,
        LumfyLove,
        ZinnikRunaway,
    };
    enum class Ranks { None, RankA, RankB, RankC, RankEaster };
    static constexpr int SurgerySuccessValue = 15, SurgeryFailValue = -10;
    static constexpr int ThreeBoxBigValue = 20, ThreeBoxMiddleValue = 10, ThreeBoxSmallValue = 5;

    HappenEvent(std::string id, Ranks rank);

    void SetRank(Ranks rank) { Rank = rank; }  // nothing calls it

    Titles Title;
    Ranks Rank;
};

struct TutorialEvent : Ikusei::Event {
    enum class Titles { None = -1, EventBattle, TrainMode, BattleMode, Shop };

    explicit TutorialEvent(std::string id);

    Titles Title;
};

template <>
struct EnumRange<StoryEvent::Titles> {
    static constexpr int First = -1, Last = 99;
};
template <>
struct EnumRange<HappenEvent::Titles> {
    static constexpr int First = -1, Last = 8;
};
template <>
struct EnumRange<TutorialEvent::Titles> {
    static constexpr int First = -1, Last = 3;
};
