/*
 * Picks a random friend event for the trainee, plays it and then pays out in one of two ways. A
 * general event has fixed gains in a table, while the others add up what each appearing character
 * contributes. That contribution depends on the rarity of the character's card and on the square's
 * row for that rarity, so two friends in one event can count differently.
 */
#include "game/board/squares/friend_masu.h"

#include "game/board/map/masu_list_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/events/event_sheet_manager.h"
#include "game/training/events/square_gains.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/record_routines.h"
#include "save/qav_coin_manager.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

DESCRIBE(FriendMasu) { c.Base<Masu>(); }

Routine FriendMasu::BlockAction() {
    Trainee().MirelRecorder.AddMirelRecode(MirelType::FriendSquares, 1);
    // The visit has been recorded by now, so it counts in the bug world too, although no event is
    // played.
    if (InBugWorld()) co_return co_await Notice(Phrase("msg_nothing"), {.yesNoWindowType = YesNoWindowType::Rectangle});

    const FriendEvent* event = EventManager::Instance->TryGetRandomFriendEvent(Trainee().CharacterInfo.SpriteId);
    if (!event) co_return;
    co_await EventManager::Instance->PlayEvent(*event, false, false);
    co_await (event->IsGeneral() ? updateCharacterStatus(*event) : DanwaOrFriendEvent(*event));
}

// The others count with the best card of them that the player owns.
std::optional<AppearingFriend> FriendMasu::FriendCalled(const std::string& name) const {
    const CharacterList& character = CharacterDataManager::Instance->GetCharacterByName(name);
    // The lookup returns a reference even for an unknown name, so a miss shows only in a name that
    // differs from the one asked for.
    if (character.Name != name) {
        Log::Error("Input Character == null :{}", name);
        return std::nullopt;
    }
    const CharacterList& trainee = Trainee().CharacterInfo;
    // The trainee counts with the card that is being trained, even if the player owns a better one
    // of the same character.
    const auto rarity = character.m_ID == trainee.m_ID
                            ? trainee.CardRarity
                            : GachaCardAndPresentManager::Instance->GetCharaCardTopRarityById(character.m_ID);
    const auto& values = MasuListManager::Instance->GetMasuListDataByMasuType(masuType, rarity);
    Log::Info("[Friend] Show Character: {}", character.Name);
    Log::Info("FriendEventMagnification:{}", values.FriendEventMagnification);
    return AppearingFriend{EventSheetManager::Instance->GetFriendPropertyData(rarity, character.growType),
                           values.FriendEventMagnification, values.FragmentMagnification};
}

// Unlike other gains this one doesn't heal by the HP that it adds.
Routine FriendMasu::DanwaOrFriendEvent(FriendEvent event) {
    Log::Info("| Event Name :{}", event.Id);
    std::vector<AppearingFriend> friends;
    for (const std::string& name : event.AppearCharacters) {
        // An unknown name costs only its own share; the other friends still count.
        if (const auto one = FriendCalled(name)) friends.push_back(*one);
    }
    // The square's magnifications already travel with each friend, as they depend on that friend's
    // rarity. The common factor is therefore 1.
    const EventPropertyData gain = GainOfFriends(friends, GainFactors::OfFriendSquare(Trainee(), 1));
    gain.Property.ShowData();
    co_await CharacterStateChange(gain, false);

    // Only the properties are logged, not the fragments.
    Trainee().EventLog.AddEvent(gain.Property);
    QAVCoinManager::AddDataByEnum(FragmentType::Red, gain.FragmentRed);
    QAVCoinManager::AddDataByEnum(FragmentType::Blue, gain.FragmentBlue);
    QAVCoinManager::AddDataByEnum(FragmentType::Green, gain.FragmentGreen);
}

Routine FriendMasu::updateCharacterStatus(FriendEvent event) {
    const auto& gains = EventManager::Instance->GeneralFriendProperties;
    // A general event without an entry in the table has been played, but changes nothing.
    if (!gains.contains(event.Id)) return {};
    return CharacterStateChange(GainFactors::OfFriendSquare(Trainee(), 1).Scale({gains.at(event.Id).Property}));
}
