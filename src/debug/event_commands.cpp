// For played scripts and developers: the way past the introduction, and a collection to choose from.
#include "core/debug_command.h"
#include "core/util/text.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/events/event_manager.h"

namespace {

// "SkipIntroduction": from now on the title leads to the menu.
const DebugCommand skipIntroduction("SkipIntroduction", [] {
    EventManager& events = *EventManager::Instance;
    events.AddPlayedEvent(events.GetTutorialEvent(TutorialEvent::Titles::TrainMode).Id);
    events.WriteAllEventsSaveData();
});

// "cards U": the player owns everybody's card of that rarity.
const DebugCommand cards("cards", [](const std::string& rarity) {
    const auto kind = EnumValue<RewardType>("REWARD_CARD_" + rarity);
    if (!kind) return Log::Error("There is no rarity {}; there are N, R, S and U.", rarity);
    GachaCardAndPresentManager& collection = *GachaCardAndPresentManager::Instance;
    collection.SetOwnedCardListByRarity(*kind, GachaCardAndPresentManager::Convert(*kind, {}));
    collection.Flush();
});

// "present 8": one more of it.
const DebugCommand present("present", [](const std::string& id) {
    GachaCardAndPresentManager::Instance->SetOwnedPresentListById(ParseNumber<int>(id).value_or(0), 1);
    GachaCardAndPresentManager::Instance->Flush();
});

}  // namespace
