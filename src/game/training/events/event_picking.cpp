// Which event a square, a turn or the training menu gets.
#include <algorithm>

#include "core/util/text.h"
#include "engine/objects/data.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "save/read_entry.h"
#include "save/simple_save_text_file.h"

namespace {

// Holds the won and the announced level as two numbers, such as "7,6".
constexpr auto fragmentEntry = "Event/Fragment.dat";

// The first match in table order wins. `charaId` serves only the error text; the choice is up to
// `test`.
template <class Kind, class Test>
const Kind& FirstOf(const EventTable<Kind>& table, const std::string& charaId, const Test& test) {
    const auto found = std::ranges::find_if(table, test);
    if (found != table.end()) return *found;
    throw std::out_of_range(fmt::format("there is no such {} for the character {}", TypeName<Kind>(), charaId));
}

template <class Kind>
const Kind& OwnEvent(const EventTable<Kind>& table, const std::string& charaId) {
    // MainCharacterId is compared whole, so "7" has to become "007" first. Unlike IsCharaInEvent,
    // this finds no event in which the person is merely the second to appear.
    const std::string padded = fmt::format("{:0>3}", charaId);
    return FirstOf(table, charaId, [&](const Kind& event) { return event.MainCharacterId == padded; });
}

EventPropertyData GrowthOf(const std::map<EventManager::GrowType, EventPropertyData>& table,
                           EventManager::GrowType type) {
    const auto found = table.find(type);
    if (found == table.end()) throw std::out_of_range(fmt::format("{} が見つかりませんでした", EnumName(type)));
    return found->second;
}

StoryEvent::Titles AsFragmentLevel(StoryEvent::Titles title) {
    using enum StoryEvent::Titles;
    // None is kept apart because clamping would lift it from -1 to FragmentOfZinnik and count that
    // story as won. Other titles are drawn into the range: 3 becomes 6, and 20 becomes 12.
    return title == None ? None : std::clamp(title, FragmentOfZinnik, AmbitionOfTavenrok);
}

}  // namespace

// ---- friend squares

std::vector<const FriendEvent*> EventManager::GetFriendEvents(const std::string& charaId, bool unplayed) const {
    return FriendEvents.Where([&](const FriendEvent& event) {
        // `unplayed` picks one half or the other: true gives only events not yet played, false
        // only played ones.
        if (!IsCharaInEvent(event.Id, charaId) || FriendEvents.HasPlayed(event) == unplayed) return false;
        return std::ranges::none_of(std::array{HALVANE, DROSSEL, MIREL}, [&](const char* exclusive) {
            // An event that one of the three appears in is kept for that person: "fri_007_115" is
            // offered to "115", but not to "7".
            return charaId != exclusive && IsCharaInEvent(event.Id, exclusive);
        });
    });
}

std::vector<const FriendEvent*> EventManager::GetGeneralFriendEvents() const {
    std::vector<const FriendEvent*> events;
    for (const std::string_view id : FriendEvent::GeneralEvents) {
        // An id that the sheet lacks is skipped, so the list may be shorter than GeneralEvents, or
        // empty.
        if (const FriendEvent* event = FriendEvents.Find(std::string(id))) events.push_back(event);
    }
    return events;
}

const FriendEvent* EventManager::TryGetRandomFriendEvent(const std::string& charaId) const {
    const FriendEvent* own = AnyOf(GetFriendEvents(charaId, true));
    // General events are not filtered by what has been played, so they can come again and again
    // once a person's own are used up.
    return own ? own : TryGetRandomGeneralFriendEvent();
}

const FriendEvent* EventManager::TryGetRandomGeneralFriendEvent() const { return AnyOf(GetGeneralFriendEvents()); }

// ---- event squares

std::vector<const IndividualEvent*> EventManager::GetIndividualEvents(IndividualEvent::Types type,
                                                                      bool unplayed) const {
    return IndividualEvents.Where([&](const IndividualEvent& event) {
        return event.Type == type && IndividualEvents.HasPlayed(event) != unplayed;
    });
}

const IndividualEvent& EventManager::GetRandomIndividualEvent(IndividualEvent::Types type) {
    using Results = IndividualEvent::Results;
    // Static, because the method returns a reference to it. Callers can tell it by its empty id.
    static const IndividualEvent placeholder("", IndividualEvent::Types::General, Results::None, Results::None);
    const auto draw = [&] {
        // General events join those of the asked type in one pool, so an island square can bring
        // either.
        auto events = GetIndividualEvents(type, true);
        const auto general = GetIndividualEvents(IndividualEvent::Types::General, true);
        events.insert(events.end(), general.begin(), general.end());
        return AnyOf(events);
    };
    // Leaves before the reset below, which would write the played entry for nothing.
    if (IndividualEvents.empty()) return placeholder;
    if (const IndividualEvent* event = draw()) return *event;
    // Nothing is left to draw, so the general events become unplayed again and the draw is
    // repeated. Island events stay played, which means that they do not come back this way. If the
    // sheet has no general event, the second draw fails as well and the placeholder goes out.
    ResetPlayedIndividualEvents(false);
    const IndividualEvent* again = draw();
    return again ? *again : placeholder;
}

// ---- turns

const SeasonEvent& EventManager::GetSeasonEvent(SeasonEvent::SubKinds subKind, const std::string& charaId) const {
    return FirstOf(SeasonEvents, charaId, [&](const SeasonEvent& event) {
        return event.SubKind == subKind && IsCharaInEvent(event.Id, charaId);
    });
}

bool EventManager::HasPlayedSeasonEvent(SeasonEvent::SubKinds subKind, const std::string& charaId) const {
    // A person without an event for this season raises the error of GetSeasonEvent; the answer is
    // not false.
    return SeasonEvents.HasPlayed(GetSeasonEvent(subKind, charaId));
}

const SrEvent& EventManager::GetSrEvent(const std::string& charaId) const { return OwnEvent(SrEvents, charaId); }
const UrEvent& EventManager::GetUrEvent(const std::string& charaId) const { return OwnEvent(UrEvents, charaId); }

EventPropertyData EventManager::GetSrPropertyData(GrowType type) const { return GrowthOf(srProperties, type); }
EventPropertyData EventManager::GetUrPropertyData(GrowType type) const { return GrowthOf(urProperties, type); }

// ---- fragment stories

void EventManager::SetFragmentStoryEventLevel(StoryEvent::Titles title) {
    fragmentStoryEventLevel = AsFragmentLevel(title);
    StoreFragmentLevels();
}

void EventManager::SetFragmentStoryEventMessageLevel(StoryEvent::Titles title) {
    fragmentStoryEventMessageLevel = AsFragmentLevel(title);
    StoreFragmentLevels();
}

void EventManager::ResetFragmentStoryEvent() {
    // Both levels fall together: an announced level left behind would keep
    // IsShowFragmentStoryEventMessage silent for stories that come due anew.
    fragmentStoryEventLevel = fragmentStoryEventMessageLevel = StoryEvent::Titles::None;
    StoreFragmentLevels();
}

void EventManager::StockFragmentLevels() const {
    const std::string text = fmt::format("{},{}", static_cast<int>(fragmentStoryEventLevel),
                                         static_cast<int>(fragmentStoryEventMessageLevel));
    // Changes only the store's memory; StoreFragmentLevels adds the step to the device.
    SimpleSaveTextFile::StockTextInMemory(fragmentEntry, text);
}

void EventManager::StoreFragmentLevels() const {
    StockFragmentLevels();
    SimpleSaveTextFile::StoreSaveData();
}

// Reading changes nothing that the next start would not change in the same way, so the device is left alone.
void EventManager::LoadFragmentLevels() {
    // Set first, so that both are None if the entry gives no usable text.
    fragmentStoryEventLevel = fragmentStoryEventMessageLevel = StoryEvent::Titles::None;
    ReadEntry(fragmentEntry, [this](const std::string& text) {
        const auto parts = Split(text, ",");
        const auto level = ParseNumber<int>(parts.front()), messageLevel = ParseNumber<int>(parts.back());
        // The count of parts must be checked as well: in "7" the first and the last part are the
        // same, and both would parse. Neither level is assigned before the whole text has passed.
        if (parts.size() != 2 || !level || !messageLevel) throw DataError("it should be two numbers");
        fragmentStoryEventLevel = AsFragmentLevel(static_cast<StoryEvent::Titles>(*level));
        fragmentStoryEventMessageLevel = AsFragmentLevel(static_cast<StoryEvent::Titles>(*messageLevel));
    });
    // Puts the clamped levels back in memory, so that a stored "99,-1" becomes "12,-1".
    StockFragmentLevels();
}

std::optional<StoryEvent::Titles> EventManager::TryGetFragmentStoryEvent() const {
    using enum StoryEvent::Titles;
    if (fragmentStoryEventLevel == AmbitionOfTavenrok) return std::nullopt;
    // Velmorrow is offered until the story that follows it at once has been seen as well.
    const auto following = static_cast<StoryEvent::Titles>(static_cast<int>(fragmentStoryEventLevel) + 1);
    // From None, -1 + 1 gives 0, which is lifted to FragmentOfZinnik at 6. From FragmentOfZinnik
    // the next is FragmentOfVarlo at 7.
    const StoryEvent::Titles next = std::clamp(following, FragmentOfZinnik, Velmorrow);
    // The count is compared with a total and nothing is spent. With 25 fragments FragmentOfVarlo
    // is due, as it needs 20; once it is won, FragmentOfCrodel waits for 30.
    if (QAVUserData::GetFragmentOfDawns() < *StoryEvent::FragmentOfDawn(next)) return std::nullopt;
    return next;
}

bool EventManager::IsShowFragmentStoryEventMessage(bool autoSet) {
    const auto due = TryGetFragmentStoryEvent();
    // Titles compare by their numbers, and None lies below them all. If FragmentOfVarlo (7) is due
    // and 6 was announced last, the message shows. With `autoSet` the level becomes 7 and is
    // stored, and further calls give false until FragmentOfCrodel (8) is due; without it, they
    // keep giving true.
    if (!due || *due <= fragmentStoryEventMessageLevel) return false;
    if (autoSet) SetFragmentStoryEventMessageLevel(*due);
    return true;
}
