/*
 * Decides which story, season or character event is due in a turn. The functions weigh the turn,
 * the trainee and what has been played, and return a pointer to an event of the registry, or null
 * when none is due. They read the registry through a const reference and do not mark an event as
 * played.
 */
#include "game/training/events/turn_events.h"

#include "core/game_setting.h"
#include "game/training/events/event_manager.h"

namespace TurnEvents {

namespace {

using QavIkuseiEnums::CardRarity;
using Title = StoryEvent::Titles;

constexpr int FragmentsForTheFestival = 29;

constexpr std::pair<TurnWindow, SeasonEvent::SubKinds> Seasons[] = {
    {SeasonEvent::FirstSeason, SeasonEvent::SubKinds::FirstSeason},
    {SeasonEvent::SecondSeason, SeasonEvent::SubKinds::SecondSeason},
    {SeasonEvent::ThirdSeason, SeasonEvent::SubKinds::ThirdSeason},
};
constexpr std::pair<TurnWindow, Title> BugSeasons[] = {
    {SeasonEvent::FirstBugSeason, Title::AboutVoltLance},
    {SeasonEvent::SecondBugSeason, Title::PeltarImrie},
    {SeasonEvent::ThirdBugSeason, Title::MasterSleuth},
};

const EventManager& Events() { return *EventManager::Instance; }

const StoryEvent* IfUnplayed(Title title) {
    return Events().HasPlayedStoryEvent(title) ? nullptr : &Events().GetStoryEvent(title);
}

}  // namespace

const SrEvent* canPlaySrEvent(const CharacterList& trainee, int turn) {
    const CardRarity rarity = trainee.CardRarity;
    if (rarity != CardRarity::IKUSEI_CARD_RARITY_S && rarity != CardRarity::IKUSEI_CARD_RARITY_U) return nullptr;
    // The debug setting overrides the turn and the played mark, but not the test of the rarity
    // above.
    const bool isDue = GameSetting::DebugAlwaysHappenSrEvent ||
                       (SrEvent::IsSrTurn(turn) && !Events().HasPlayedSrEvent(trainee.SpriteId));
    return isDue ? &Events().GetSrEvent(trainee.SpriteId) : nullptr;
}

const UrEvent* canPlayUrEvent(const CharacterList& trainee, int turn) {
    if (trainee.CardRarity != CardRarity::IKUSEI_CARD_RARITY_U || turn != UrEvent::Turn) return nullptr;
    // An empty list is what counts as having met all friends, so one remaining friend event holds
    // the UR event back.
    const bool hasMetAllFriends = Events().GetFriendEvents(trainee.SpriteId, true).empty();
    return hasMetAllFriends ? &Events().GetUrEvent(trainee.SpriteId) : nullptr;
}

const SeasonEvent* canPlaySeasonEvent(const CharacterList& trainee, int turn) {
    for (const auto& [window, season] : Seasons) {
        // A season already played for this trainee does not end the search; the later windows are
        // still tried.
        if (!window.Fires(turn) || Events().HasPlayedSeasonEvent(season, trainee.SpriteId)) continue;
        return &Events().GetSeasonEvent(season, trainee.SpriteId);
    }
    return nullptr;
}

const StoryEvent* canPlayBugSeasonEvent(int turn) {
    for (const auto& [window, title] : BugSeasons) {
        // Here the first window that fires decides, even if its story has been played and the
        // result is null.
        if (window.Fires(turn)) return IfUnplayed(title);
    }
    return nullptr;
}

const StoryEvent* canPlayFirstFestival(const SeasonEvent& season, int fragmentsOfDawn) {
    // The threshold itself is enough: 29 fragments pass, 28 do not.
    if (fragmentsOfDawn < FragmentsForTheFestival) return nullptr;
    return season.SubKind == SeasonEvent::SubKinds::SecondSeason ? IfUnplayed(Title::FirstFestival) : nullptr;
}

}  // namespace TurnEvents
