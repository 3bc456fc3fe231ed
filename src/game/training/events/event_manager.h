// The registry of all story events: which there are, which have been played, and which one a caller gets.
//
// The event sheet fills it at the start, and its events stay where they are from then on. Asking for an event that the
// sheet must hold, and doesn't, raises std::out_of_range. A character is given by its sprite id, "7" or "007".
//
// event_manager.cpp keeps the books, event_picking.cpp and happenings.cpp choose, and board/run/play_event.cpp shows
// events to the player.
#pragma once

#include <array>
#include <map>

#include "core/util/singleton.h"
#include "game/training/events/event_property_data.h"
#include "game/training/events/event_table.h"

struct HappenProperty {
    HappenEvent::Ranks Rank = HappenEvent::Ranks::None;
    float BaseProbability = 0, Addition = 0;  // percent: after a reset, and more with each try
    int MaxProbability = 0;
};

// What of a run decides whether a happening can come.
struct HappenCircumstances {
    bool holdsCard = false, wearsWeaponOrArmour = false, hasCoins = false;
    bool canBeCarriedOff = false;  // there is a turn left to come back in, the trainee is up, and knows the buildings
    bool holdsSurgeryPresent = false;
    float bonus = 0;  // percent, from the presents

    static HappenCircumstances OfTheRun();
    bool Allow(HappenEvent::Titles title) const;
};

class EventManager : public TovixSingleton<EventManager> {
public:
    using GrowType = QavIkuseiEnums::GrowType;
    enum class Result { Success, Fail, Cancel };

    // Their friend events go to nobody else.
    static constexpr const char *HALVANE = "115", *DROSSEL = "136", *MIREL = "138";
    static inline bool IsSkipFirstFourStoryEvent = false;  // for developers: the title leaves the introduction out

    EventTable<IndividualEvent> IndividualEvents{"Event/Individual.dat"};
    EventTable<StoryEvent> StoryEvents{"Event/Story.dat"};
    EventTable<FriendEvent> FriendEvents{"Event/Friend.dat"};
    EventTable<SrEvent> SrEvents{"Event/Sr.dat"};
    EventTable<UrEvent> UrEvents{"Event/Ur.dat"};
    EventTable<SeasonEvent> SeasonEvents{"Event/Season.dat"};
    EventTable<HappenEvent> HappenEvents{"Event/Happen.dat"};
    EventTable<TutorialEvent> TutorialEvents{"Event/Tutorial.dat"};

    std::map<std::string, EventPropertyData> GeneralFriendProperties;  // by id
    std::map<GrowType, EventPropertyData> srProperties, urProperties;
    std::map<HappenEvent::Ranks, HappenProperty> happenProperties;

    const Ikusei::Event* CurrentEvent = nullptr;  // the last known one that was played
    bool VsTavenrokVictory = false;               // in this run
    bool GiveUpBattleFlag = false;                // for the next event only
    HappenEvent::Titles DebugForcePlayHappenEventNextTurn = HappenEvent::Titles::None;

    std::array<AnyEventTable*, 8> Tables();  // in the order in which an id is looked for
    void ClearTables();
    void Initialize();  // when the tables are filled: reads what has been played, and sets the chances to their base
    void SetEngineIds(const std::function<int32_t(const std::string& id)>& hashOf);

    // ---- playing

    // Ends with the story, or when that waits for a battle: see battle/flow/story_battle.h.
    Routine PlayEvent(Ikusei::Event event, bool autoSave, bool skipCurtainFade);
    static int CurrentChoice();   // from 1
    static Result EventResult();  // of the last story that came to its end

    // ---- looking up

    bool eventExist(const std::string& id) { return FindEvent(id) != nullptr; }
    const Ikusei::Event* FindEvent(const std::string& id);
    int32_t GetEventSaveId(const std::string& id);
    const StoryEvent& GetStoryEvent(StoryEvent::Titles title) const;
    const TutorialEvent& GetTutorialEvent(TutorialEvent::Titles title) const;
    static bool IsCharaInEvent(std::string_view id, std::string_view charaId);

    // ---- what has been played. All but `AddPlayedEvent` write their entries, in the store's memory.

    void AddPlayedEvent(const std::string& id);
    bool HasPlayedStoryEvent(StoryEvent::Titles title) const { return StoryEvents.HasPlayed(GetStoryEvent(title)); }
    bool HasPlayedTutorialEvent(TutorialEvent::Titles title) const;
    void LoadAllEventsSaveData();
    void WriteAllEventsSaveData();

    void ResetAllEventsSaveData(bool resetStory);  // without it: what counts for one run only
    void ResetPlayedIndividualEvents(bool all);    // else only the general ones
    void ResetPlayedStoryEvents() { StoryEvents.ForgetPlayed(); }
    void ResetPlayedTutorialEvents() { TutorialEvents.ForgetPlayed(); }
    void ResetPlayedFriendEvents() { FriendEvents.ForgetPlayed(); }
    void ResetPlayedSrEvents() { SrEvents.ForgetPlayed(); }
    void ResetPlayedUrEvents() { UrEvents.ForgetPlayed(); }
    void ResetPlayedSeasonEvents() { SeasonEvents.ForgetPlayed(); }
    void ResetPlayedHappenEvents() { HappenEvents.ForgetPlayed(); }
    void ResetPlayedBugWorldSeasonEvents();
    void DebugPlayedAllIndividualEvents() { IndividualEvents.MarkAllPlayed(); }
    void DebugPlayedAllFriendEvents() { FriendEvents.MarkAllPlayed(); }
    void DebugPlayedAllStoryEvents() { StoryEvents.MarkAllPlayed(); }
    void DebugUnplayStoryEvents(StoryEvent::Titles title);

    std::string GetVsTavenrokVictory() const { return VsTavenrokVictory ? "1" : "0"; }
    void SetVsTavenrokVictory(const std::string& text) { VsTavenrokVictory = text == "1"; }

    // ---- the gallery

    std::vector<const IEventGalleryEvent*> GetCharacterEventGalleryDataBySpriteId(const std::string& charaId) const;
    std::vector<const IEventGalleryEvent*> GetAllEventGalleryEvents() const;
    int GetCharacterPlayedEventCount(const std::string& charaId) const;
    int GetPlayedTrainingcampEventCount() const;

    // ---- squares and turns

    std::vector<const FriendEvent*> GetFriendEvents(const std::string& charaId, bool unplayed) const;
    std::vector<const FriendEvent*> GetGeneralFriendEvents() const;
    const FriendEvent* TryGetRandomFriendEvent(const std::string& charaId) const;  // an unplayed, else a general one
    const FriendEvent* TryGetRandomGeneralFriendEvent() const;

    std::vector<const IndividualEvent*> GetIndividualEvents(IndividualEvent::Types type, bool unplayed) const;
    const IndividualEvent& GetRandomIndividualEvent(IndividualEvent::Types type);  // without an id when none is left

    const SeasonEvent& GetSeasonEvent(SeasonEvent::SubKinds subKind, const std::string& charaId) const;
    const SrEvent& GetSrEvent(const std::string& charaId) const;
    const UrEvent& GetUrEvent(const std::string& charaId) const;
    bool HasPlayedSeasonEvent(SeasonEvent::SubKinds subKind, const std::string& charaId) const;
    bool HasPlayedSrEvent(const std::string& charaId) const { return SrEvents.HasPlayed(GetSrEvent(charaId)); }
    bool HasPlayedUrEvent(const std::string& charaId) const { return UrEvents.HasPlayed(GetUrEvent(charaId)); }
    EventPropertyData GetSrPropertyData(GrowType type) const;
    EventPropertyData GetUrPropertyData(GrowType type) const;

    // ---- happenings. Chances are in percent.

    const HappenEvent* CanPlayHappenEvent(const HappenCircumstances& run = HappenCircumstances::OfTheRun());
    void AddHappenProbabilities(const HappenCircumstances& run = HappenCircumstances::OfTheRun());  // after every try
    void ResetHappenProbability(HappenEvent::Ranks rank);
    void ResetAllHappenProbabilities();
    float GetHappenProbability(HappenEvent::Ranks rank) const;
    void SetHappenProbability(HappenEvent::Ranks rank, float chance) { happenProbabilities[rank] = chance; }
    std::string GetHappenProbabilities() const;  // for developers
    std::string GetHappenProbabilitiesSavedata() const;
    void SetHappenProbabilitiesSavedata(const std::string& text);
    static EventPropertyData CreateHappenPropertyData(int value, int fragments);

    // ---- fragment stories. A change of a level reaches the device at once.

    StoryEvent::Titles FragmentStoryEventLevel() const { return fragmentStoryEventLevel; }
    StoryEvent::Titles FragmentStoryEventMessageLevel() const { return fragmentStoryEventMessageLevel; }
    void SetFragmentStoryEventLevel(StoryEvent::Titles title);
    void SetFragmentStoryEventMessageLevel(StoryEvent::Titles title);
    void ResetFragmentStoryEvent();
    std::optional<StoryEvent::Titles> TryGetFragmentStoryEvent() const;  // the one that is due
    bool IsShowFragmentStoryEventMessage(bool autoSet);                  // `autoSet`: from now on it counts as shown
    static Routine ShowFragmentStoryEventMessage();

private:
    const HappenEvent* TakeForcedHappening();
    void LoadFragmentLevels();
    void StockFragmentLevels() const;
    void StoreFragmentLevels() const;

    std::map<HappenEvent::Ranks, float> happenProbabilities;
    bool playedEasterSurgery = false;                                              // in this run
    StoryEvent::Titles fragmentStoryEventLevel = StoryEvent::Titles::None;         // the last one that was won
    StoryEvent::Titles fragmentStoryEventMessageLevel = StoryEvent::Titles::None;  // the last one that was announced
};
