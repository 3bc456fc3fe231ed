// For played scripts: the collection, the capsule machines and their performances.
#include "debug/menu/script_arguments.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/machines/qav_gacha_machine_modal.h"
#include "game/gacha/performance/qav_gacha_machine_timeline_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"

namespace {

// So many coins for each machine, and the shop has been explained.
const ScriptCommand coins("capsule_coins 30", HasContent, [](Arguments& words) {
    const int count = words.Number();
    for (const CoinType coin : {CoinType::Tavenrok, CoinType::GoldTavenrok, CoinType::Felnia}) {
        QAVCoinManager::SetDataByEnum(coin, count);
    }
    EventManager& events = *EventManager::Instance;
    events.AddPlayedEvent(events.GetTutorialEvent(TutorialEvent::Titles::Shop).Id);
    if (QavGachaMachineModal::Instance) QavGachaMachineModal::Instance->SetupTopPanel();
});

// Logs the silver coins, and how many cards, frames and presents are owned in all.
const ScriptCommand stock("capsule_stock", HasContent, [] {
    int things = Collection().GetOwnedCardTotalCount() + Collection().GetOwnedWakuCardTotalCount();
    for (const auto* present : IkuseiCardDataManager::Instance->GetPresentList()) {
        things += Collection().GetOwnedPresentCountByID(present->m_ID);
    }
    Log::Info("capsule stock: {} silver, {} things", QAVCoinManager::GetDataByEnum(CoinType::Tavenrok), things);
});

// The player owns everybody's card of that rarity.
const ScriptCommand cards("cards U", HasContent, [](Arguments& words) {
    const auto kind = words.Named<RewardType>("REWARD_CARD_");
    Collection().SetOwnedCardListByRarity(kind, Collection().Convert(kind, {}));
    Collection().Flush();
});

// One more of it.
const ScriptCommand present("present 8", HasContent, [](Arguments& words) {
    Collection().SetOwnedPresentListById(ReadPresent(words), 1);
    Collection().Flush();
});

bool HasMachine() { return Able(QavGachaMachineModal::Instance, "no machine is open"); }

int ReadDraws(Arguments& words) {
    const int count = words.NumberOr(1);
    Need(count == 1 || count == 10, "a machine draws once or ten times");
    return count;
}

// The open machine gives that kind, once or ten times.
const ScriptCommand draw("capsule_draw REWARD_CARD_U 10", HasMachine, [](Arguments& words) {
    const auto kind = words.Named<RewardType>();
    Need(kind != RewardType::REWARD_TYPE_COUNTER, "that is no reward");
    const auto machine = QavGachaMachineModal::Instance;
    machine->DebugDrowParticularCard(kind, ReadDraws(words));
});

// The performance that is made of sections, with cards or presents.
const ScriptCommand sections("capsule_sections card 10", HasMachine, [](Arguments& words) {
    const auto player = QavGachaMachineTimelineManager::Instance;
    Need(static_cast<bool>(player), "only Tavenrok's machine has sections");
    const std::string kind = words.Word();
    Need(kind == "card" || kind == "present", "the kinds are card and present");
    const int count = ReadDraws(words);
    kind == "present" ? player->DebugPlay_PR(count) : player->DebugPlay_UR(count);
});

}  // namespace
