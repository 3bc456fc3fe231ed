/*
 * Keeps the counters and the achievements that watch them in step. At the start the stored
 * counters are read and each achievement is derived from them; later AddMirelProgress moves both
 * sides together. Rewards are not paid here, only handed out and marked as taken.
 */
#include "game/training/achievements/mirel_manager.h"

#include <algorithm>

#include "engine/services/log.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"

namespace {

constexpr int topLevel = 99;

bool ReachedTopLevel(const SaveName& name) { return CharacterSaves::FinishedLevel(name) >= topLevel; }

// The constant exists only to make the assignment run at program start. Coins can be earned
// without a current run, hence the test.
[[maybe_unused]] const auto countsCoins = QAVCoinManager::OnRunCoinsEarned = [](int32_t amount) {
    if (QAVUserData::HasInstance()) Trainee().MirelRecorder.AddMirelRecode(MirelType::CoinsEarned, amount);
};

}  // namespace

void MirelManager::InitMirelData() {
    // The counters must be there before the list is built, since each entry takes its progress
    // from them.
    MirelProgressDictionary = QavMirelDataManager::GetMirelProgressRecord();
    CreateAccurateMirelList();
    KilledGrivvel = QavMirelDataManager::GetGrivvelRecord();
}

void MirelManager::CreateAccurateMirelList() {
    MirelList.clear();
    if (QavMirelDataManager::Instance) MirelList = QavMirelDataManager::Instance->GetAllMirelData();
    const std::vector<int> taken = QavMirelDataManager::GetGottedIDList();
    for (const auto& entry : MirelList) {
        // The entries are shared with the sheet's data, so they may still carry the state of an
        // earlier build.
        entry->Reset();
        entry->SetUpNowProgress(GetMirelProgress(entry->Type()));
        entry->RewardBeenGetted = std::ranges::count(taken, entry->ID) > 0;
        entry->IsNew = !entry->RewardBeenGetted && entry->NowProgress == entry->ProgressGoal();
        // A reward once taken keeps its achievement unlocked, even if the counter stands below the
        // goal.
        entry->IsUnLocked = entry->RewardBeenGetted || entry->IsNew;
    }
}

void MirelManager::AddMirelProgress(int type, int amount, bool save) {
    for (const auto& entry : MirelList) {
        if (entry->Type() == type) entry->IncreaseNowProgress(amount);
    }
    // The counter has no cap: with a goal of 5 it may stand at 7 while the entry stays at 5. A
    // type without a counter starts from 0.
    MirelProgressDictionary[type] += amount;
    Log::Info("Mirel Data : {0} increasing {1}", type, amount);
    if (save) QavMirelDataManager::UpdateMirelProgressFile();
}

void MirelManager::RaiseMirelProgress(int type, int total) {
    // From 3 to a total of 5 this adds 2. Unlike a run's best, a total of 0 creates no counter.
    if (GetMirelProgress(type) < total) AddMirelProgress(type, total - GetMirelProgress(type), false);
}

int MirelManager::GetMirelProgress(int type) const {
    const int* counter = MirelProgressDictionary.Find(type);
    return counter ? *counter : 0;
}

void MirelManager::RaiseToWhatIsOwned() {
    const EventManager& events = *EventManager::Instance;
    const std::vector<SaveName> finished = CharacterSaves::Finished();
    RaiseMirelProgress(MirelType::Cards, Collection().GetOwnedCardTotalCount());
    RaiseMirelProgress(MirelType::FrameCards, Collection().GetOwnedWakuCardTotalCount());
    RaiseMirelProgress(MirelType::TopLevelCharacters,
                       static_cast<int>(std::ranges::count_if(finished, ReachedTopLevel)));
    RaiseMirelProgress(MirelType::FinishedCharacters, static_cast<int>(finished.size()));
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        // EventsOf adds 27 to the character's id, so character 1 counts under type 28.
        RaiseMirelProgress(MirelType::EventsOf(character->m_ID),
                           events.GetCharacterPlayedEventCount(character->SpriteId));
    }
    RaiseMirelProgress(MirelType::CampEvents, events.GetPlayedTrainingcampEventCount());
    RaiseMirelProgress(MirelType::BattleMissions, BattleRecords().GetBattleMissionTotalClearCount());
    // The steps above pass `save` as false, so the file is updated once for all of them.
    QavMirelDataManager::UpdateMirelProgressFile();
}

bool MirelManager::HavingNewReward() const {
    return std::ranges::any_of(MirelList, [](const auto& entry) { return entry->IsNew; });
}

std::vector<RewardStruct> MirelManager::GetNewMirelRewards() {
    std::vector<RewardStruct> rewards;
    for (const auto& entry : MirelList) {
        if (!entry->IsNew) continue;
        rewards.push_back(entry->GetReward());
        // Clears IsNew, so a second call does not hand out the same reward again.
        entry->CancelNew();
    }
    return rewards;
}

void MirelManager::UpdateKilledGrivvel() {
    for (const int role : Trainee().MirelRecorder.Collected(MirelType::Grivvels)) {
        // Roles known from earlier runs are skipped, so the call may be repeated. It changes only
        // the list in memory.
        if (std::ranges::count(KilledGrivvel, role) == 0) KilledGrivvel.push_back(role);
    }
}
