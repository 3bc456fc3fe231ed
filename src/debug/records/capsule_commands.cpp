// Short ways to the capsule machines and their performances.
#include "core/debug_command.h"
#include "core/util/text.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/machines/qav_gacha_machine_modal.h"
#include "game/gacha/performance/qav_gacha_machine_timeline_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"

namespace {

// "capsule_coins 30": so many coins for each machine, and the shop has been explained.
const DebugCommand coins("capsule_coins", [](const std::string& count) {
    for (const CoinType coin : {CoinType::Tavenrok, CoinType::GoldTavenrok, CoinType::Felnia}) {
        QAVCoinManager::SetDataByEnum(coin, ParseNumber<int>(count).value_or(0));
    }
    EventManager& events = *EventManager::Instance;
    events.AddPlayedEvent(events.GetTutorialEvent(TutorialEvent::Titles::Shop).Id);
    if (QavGachaMachineModal::Instance) QavGachaMachineModal::Instance->SetupTopPanel();
});

// "capsule_stock": logs the silver coins, and how many cards, frames and presents are owned in all.
const DebugCommand stock("capsule_stock", [] {
    GachaCardAndPresentManager& collection = *GachaCardAndPresentManager::Instance;
    int things = collection.GetOwnedCardTotalCount() + collection.GetOwnedWakuCardTotalCount();
    for (const auto* present : IkuseiCardDataManager::Instance->GetPresentList()) {
        things += collection.GetOwnedPresentCountByID(present->m_ID);
    }
    Log::Info("capsule stock: {} silver, {} things", QAVCoinManager::GetDataByEnum(CoinType::Tavenrok), things);
});

// "capsule_draw REWARD_CARD_U 10": the open machine gives that kind, once or ten times.
const DebugCommand draw("capsule_draw", [](const std::string& line) {
    const auto words = Split(line, " ");
    const auto kind = EnumValue<RewardType>(words.front());
    const auto machine = QavGachaMachineModal::Instance;
    if (!machine || !kind || kind == RewardType::REWARD_TYPE_COUNTER) {
        return Log::Warning("capsule_draw needs an open machine and a kind of reward");
    }
    machine->StartRoutine(machine->DebugDrowParticularCard(*kind, words.back() == "10" ? 10 : 1));
});

// "capsule_sections card 10", "capsule_sections present": the performance that is made of sections.
const DebugCommand sections("capsule_sections", [](const std::string& line) {
    const auto player = QavGachaMachineTimelineManager::Instance;
    if (!player) return Log::Warning("capsule_sections needs Tavenrok's machine");
    const int count = line.ends_with("10") ? 10 : 1;
    line.starts_with("present") ? player->DebugPlay_PR(count) : player->DebugPlay_UR(count);
});

}  // namespace
