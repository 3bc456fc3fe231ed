/*
 * Treats the eight event tables as one registry: an id is looked for table by table, and loading,
 * writing and forgetting go through the set of played save ids that each table owns. The tables
 * must be filled before Initialize runs. The gallery gathers pointers into four of the tables,
 * picks a person's events by the parts of their ids, and counts the seen ones through
 * EventGallerySaveData, which in turn asks this registry for save ids. What a run has played and
 * what the gallery has seen are thus separate records.
 */
#include "game/training/events/event_manager.h"

#include <algorithm>

#include "core/debug_log.h"
#include "engine/objects/type.h"
#include "game/training/events/event_gallery_save_data.h"

DESCRIBE(EventManager) {
    c.Base<Component>();
    c.Static("IsSkipFirstFourStoryEvent", &EventManager::IsSkipFirstFourStoryEvent);
}

namespace {

using GalleryEvents = std::vector<const IEventGalleryEvent*>;

// The events come out in the order of the arguments, as pointers into the tables, so a list must
// not outlive their contents.
template <class... Kinds>
GalleryEvents AllOf(const EventTable<Kinds>&... tables) {
    GalleryEvents events;
    const auto add = [&](const auto& table) {
        for (const auto& event : table) events.push_back(&event);
    };
    (add(tables), ...);
    return events;
}

// Pads to three digits, so "7" and "007" both give "_007".
std::string IdPartOf(std::string_view charaId) { return fmt::format("_{:0>3}", charaId); }

// A part must end at an underscore or at the end of the id: "_007" is not found in "fri_0071". The
// search goes on after such a miss, so "fri_0030_003" still matches "_003" at its second place.
bool HasPart(std::string_view id, std::string_view part) {
    for (size_t at = 0; (at = id.find(part, at)) != id.npos; ++at) {
        const size_t end = at + part.size();
        if (end == id.size() || id[end] == '_') return true;
    }
    return false;
}

int CountSeen(const GalleryEvents& events) {
    return static_cast<int>(std::ranges::count_if(events, [](const IEventGalleryEvent* event) {
        return EventGallerySaveData::Instance().OwnGalleryEvent(event->Id);
    }));
}

}  // namespace

std::array<AnyEventTable*, 8> EventManager::Tables() {
    return {&IndividualEvents, &StoryEvents,  &FriendEvents, &SrEvents,
            &UrEvents,         &SeasonEvents, &HappenEvents, &TutorialEvents};
}

void EventManager::ClearTables() {
    // It may point into a table that is about to be emptied.
    CurrentEvent = nullptr;
    for (AnyEventTable* table : Tables()) table->Clear();
    GeneralFriendProperties.clear();
    srProperties.clear();
    urProperties.clear();
    happenProperties.clear();
}

void EventManager::Initialize() {
    LoadAllEventsSaveData();
    ResetAllHappenProbabilities();
    DebugForcePlayHappenEventNextTurn = HappenEvent::Titles::None;
}

void EventManager::SetEngineIds(const std::function<int32_t(const std::string&)>& hashOf) {
    for (AnyEventTable* table : Tables()) {
        for (size_t place = 0; place < table->size(); ++place) table->At(place).EngineId = hashOf(table->At(place).Id);
    }
}

// ---- looking up

const Ikusei::Event* EventManager::FindEvent(const std::string& id) {
    for (AnyEventTable* table : Tables()) {
        if (const auto* event = table->FindEvent(id)) return event;
    }
    return nullptr;
}

int32_t EventManager::GetEventSaveId(const std::string& id) {
    const auto* event = FindEvent(id);
    if (!event) throw std::out_of_range("Event " + id + " not found.");
    return event->SaveId;
}

const StoryEvent& EventManager::GetStoryEvent(StoryEvent::Titles title) const { return WithTitle(StoryEvents, title); }

const TutorialEvent& EventManager::GetTutorialEvent(TutorialEvent::Titles title) const {
    return WithTitle(TutorialEvents, title);
}

bool EventManager::IsCharaInEvent(std::string_view id, std::string_view charaId) {
    return HasPart(id, IdPartOf(charaId));
}

// ---- what has been played

void EventManager::AddPlayedEvent(const std::string& id) {
    // An id that no table knows is passed over here, whereas GetEventSaveId raises an error for
    // it.
    for (AnyEventTable* table : Tables()) {
        if (const auto* event = table->FindEvent(id)) return table->Played.Add(event->SaveId);
    }
}

bool EventManager::HasPlayedTutorialEvent(TutorialEvent::Titles title) const {
    return TutorialEvents.HasPlayed(GetTutorialEvent(title));
}

void EventManager::LoadAllEventsSaveData() {
    for (AnyEventTable* table : Tables()) table->Played.Load();
    LoadFragmentLevels();
}

void EventManager::WriteAllEventsSaveData() {
    for (AnyEventTable* table : Tables()) table->Played.Write();
}

// Island events on event squares stay played even with `resetStory`. Without it, story events stay
// too, except the three that ResetPlayedBugWorldSeasonEvents takes back. The gallery's record is
// not touched.
void EventManager::ResetAllEventsSaveData(bool resetStory) {
    ResetPlayedIndividualEvents(false);
    if (resetStory) {
        ResetPlayedStoryEvents();
        ResetPlayedTutorialEvents();
    }
    ResetPlayedFriendEvents();
    ResetPlayedSrEvents();
    ResetPlayedUrEvents();
    ResetPlayedSeasonEvents();
    ResetPlayedBugWorldSeasonEvents();
    ResetPlayedHappenEvents();
    DebugLog::Put("全部再生しなかったことにしました");
}

void EventManager::ResetPlayedIndividualEvents(bool all) {
    if (all) return IndividualEvents.ForgetPlayed();
    for (const IndividualEvent& event : IndividualEvents) {
        if (event.Type == IndividualEvent::Types::General) IndividualEvents.Played.Remove(event.SaveId);
    }
    IndividualEvents.Played.Write();
}

void EventManager::ResetPlayedBugWorldSeasonEvents() {
    using enum StoryEvent::Titles;
    for (const StoryEvent& event : StoryEvents) {
        // Relies on the order of the enum: the range covers the titles 15 to 17, "sto015" to
        // "sto017".
        if (event.Title >= AboutVoltLance && event.Title <= MasterSleuth) StoryEvents.Played.Remove(event.SaveId);
    }
    StoryEvents.Played.Write();
}

void EventManager::DebugUnplayStoryEvents(StoryEvent::Titles title) {
    if (StoryEvents.Played.Remove(GetStoryEvent(title).SaveId)) StoryEvents.Played.Write();
}

// ---- the gallery

GalleryEvents EventManager::GetCharacterEventGalleryDataBySpriteId(const std::string& charaId) const {
    // Season events come before the Sr and Ur ones here, but last in GetAllEventGalleryEvents.
    GalleryEvents events = AllOf(FriendEvents, SeasonEvents, SrEvents, UrEvents);
    const std::string part = IdPartOf(charaId);
    // General friend events such as "fri995" have no underscore, so they drop out for everybody.
    std::erase_if(events, [&](const IEventGalleryEvent* event) { return !HasPart(event->Id, part); });
    return events;
}

GalleryEvents EventManager::GetAllEventGalleryEvents() const {
    return AllOf(FriendEvents, SrEvents, UrEvents, SeasonEvents);
}

int EventManager::GetCharacterPlayedEventCount(const std::string& charaId) const {
    return CountSeen(GetCharacterEventGalleryDataBySpriteId(charaId));
}

int EventManager::GetPlayedTrainingcampEventCount() const {
    const auto general = GetGeneralFriendEvents();
    // General events sit in the friend table and are therefore in the first count. With 12 seen
    // events, 2 of them general, the result is 10.
    return CountSeen(GetAllEventGalleryEvents()) - CountSeen({general.begin(), general.end()});
}
