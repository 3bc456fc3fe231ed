/*
 * Runs one draw's performance from the choice of a timeline to the machine at rest. SetReward
 * stops what is left of the last draw, chooses a performance, hands rewards and choice to the
 * three effect managers and starts Play, which waits for the timeline to finish. Meanwhile the
 * timeline calls the operations below; they work on the reward at CurrentShowRewardIndex, which
 * ShowRewardDone moves on. The end can come from Play, from ResetGachaModel or from an outside
 * Skip, and isEnd lets just one of them through.
 */
#include "game/gacha/performance/qav_gacha_machine_playable_director_manager.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "engine/animation/timeline_director.h"
#include "engine/objects/optional.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/collection/gacha_performance_data_manager.h"
#include "game/gacha/performance/capsule_effects.h"

using Director = QavGachaMachinePlayableDirectorManager;

DESCRIBE(QavGachaMachinePlayableDirectorManager) {
    c.Base<Component>();
    c.Field("One_PerformanceList", &Director::One_PerformanceList);
    c.Field("Ten_PerformanceList", &Director::Ten_PerformanceList);
    c.Field("LucklyID", &Director::LucklyID);
    c.Field("IsLucky", &Director::IsLucky);
    c.Field("MirelIndex", &Director::MirelIndex);
    Optional(c, "MirelDirector", &Director::MirelDirector);
    Optional(c, "ShowCardDirector", &Director::ShowCardDirector);
    c.Field("ResetDirector", &Director::ResetDirector);
    Optional(c, "CommonLightModel", &Director::CommonLightModel);
    Optional(c, "BrokenLightModel", &Director::BrokenLightModel);
    c.Field("CapsuleColorManager", &Director::CapsuleColorManager);
    c.Field("CapsuleLightEffectManager", &Director::CapsuleLightEffectManager);
    c.Field("ShowRewardManager", &Director::ShowRewardManager);
    c.Field("IsShowLog", &Director::IsShowLog);
    c.Operation("SetCapsuleColorAndOpenLight", &Director::SetCapsuleColorAndOpenLight);
    c.Operation("SetupNextReward", &Director::SetupNextReward);
    c.Operation("PlayShowRewardSe", &Director::PlayShowRewardSe);
    c.Operation("ResetGachaModel", &Director::ResetGachaModel);
    c.Operation("ShowRewardDone", &Director::ShowRewardDone);
    c.Operation("OnPlaySE", &Director::OnPlaySE);
    c.Operation("ResetPlayableDirector", &Director::ResetPlayableDirector);
    c.Operation("CheckMirel", &Director::CheckMirel);
    c.Operation("MirelChangeCapsuleToGold", &Director::MirelChangeCapsuleToGold);
    c.Operation("MirelEnd", &Director::MirelEnd);
    c.Operation("MirelShowCard", &Director::MirelShowCard);
    c.Operation("MirelCanPlayNextCupsule", &Director::MirelCanPlayNextCupsule);
}

// ---- beginning and end

void Director::SetReward(std::vector<QavVending::Reward> rewards, GachaType machine) {
    StopTimelines();
    ResetPlayableDirector();
    RewardDataList = std::move(rewards);
    // The rewards must be stored by now, since the choice depends on the best of them, and the
    // managers below need the finished choice.
    show = ChoosePerformance(machine);
    ShowRewardManager->SetShowRewardList(RewardDataList);
    CapsuleColorManager->SetAllCapSuleColor(RewardDataList, show);
    CapsuleLightEffectManager->SetupAllCupsuleLight(RewardDataList, show);

    const auto& performances = IsTenTurns() ? Ten_PerformanceList : One_PerformanceList;
    const auto index = static_cast<size_t>(show.performance);
    // An index without a timeline leaves the director null, as the reset above set it; Play then
    // goes straight to the end.
    if (index < performances.size()) CurrentPlayableDirector = performances[index];
    Log::Info("【Gacha】 CurrentPerformance ID = {}", index + 1);
    StartRoutine(Play());
}

// The drawn performance counts from 0, but LucklyID and MirelIndex count from 1, hence the + 1.
// With MirelIndex at 8, the mascot's performance is number 7 here, and only on tumbPorrine.
CapsuleShow Director::ChoosePerformance(GachaType machine) const {
    const RewardPermutation best = Collection().GetTheTopPermutation(RewardDataList);
    const auto& weights = GachaPerformanceDataManager::Instance->GetPerformanceProbabilityDic(machine, best);
    const int performance = CapsuleOdds::ProbabilityRandom(weights);
    return {.machine = machine,
            .performance = performance,
            .isLucky = IsLucky || std::ranges::count(LucklyID, performance + 1) > 0,
            .isMirel = machine == GachaType::tumbPorrine && performance + 1 == MirelIndex};
}

void Director::ResetPlayableDirector() {
    CurrentPlayableDirector = nullptr;
    IsPause = isEnd = show.isMirel = false;
    CurrentShowRewardIndex = 0;
}

Routine Director::Play() {
    // The routine keeps its own reference, so it still watches the same timeline when
    // ResetPlayableDirector clears the member.
    if (const auto timeline = CurrentPlayableDirector) {
        ShowAndPlay(*timeline);
        co_await Until([this, timeline] { return !timeline->IsPlaying() && !IsPause; });
    }
    Skip(0);
}

void Director::ResetGachaModel() {
    // Counts on being called before ShowRewardDone for the same reward: of ten rewards, indices 0
    // to 8 return here and 9 goes on to the end.
    if (CurrentShowRewardIndex + 1 < RewardDataList.size()) return;
    if (show.machine != GachaType::tumbPorrine) {
        // Machines other than tumbPorrine need both light models, although their fields are
        // optional.
        CommonLightModel->SetActive(true);
        BrokenLightModel->SetActive(false);
    }
    // The 2 is no length of time; Skip only compares it with zero.
    Skip(2);
}

void Director::Skip(float delay) {
    if (!isEnd) StartRoutine(End(delay == 0));
}

// The machine goes back to rest half a second later, behind the fade to the results.
Routine Director::End(bool atOnce) {
    if (!atOnce) co_await Seconds(0.5f);
    // Tested again because another end may have come during the wait. If Skip(2) is followed 0.2
    // seconds later by Skip(0), the second ends the performance and the first returns here. The
    // flag is also up before the timelines stop, since stopping them wakes Play, whose own Skip
    // must then do nothing.
    if (std::exchange(isEnd, true)) co_return;
    for (const auto& timeline : GetObject().GetAll<TimelineDirector>(true)) timeline->Stop();
    co_await Seconds(0.5f);
    CapsuleLightEffectManager->ClearDownLights();
    if (ResetDirector) ShowAndPlay(*ResetDirector);
    if (IsShowLog) Log::Info("【Gacha】 The machine rests");
}

// Nothing of one draw may go on in the next.
void Director::StopTimelines() {
    // Without this, a Play still waiting from the last draw would take its stopped timeline for a
    // finished one and end the new performance.
    StopRoutines();
    for (const auto& timeline : GetObject().GetAll<TimelineDirector>(true)) timeline->Stop();
}

// ---- one reward

void Director::SetCapsuleColorAndOpenLight(Ref<TimelineDirector> opening) {
    CapsuleLightEffectManager->SetCapsuleOpenLight(*opening, CurrentShowRewardIndex);
    CapsuleColorManager->SetOpenCupsuleColor(CurrentShowRewardIndex);
}

// Despite the name this fills the view with the current reward; the next one comes only after
// ShowRewardDone. Past the last reward this call does nothing, while PlayShowRewardSe throws.
void Director::SetupNextReward() { ShowRewardManager->SetNextReward(CurrentShowRewardIndex); }
void Director::PlayShowRewardSe() { ShowRewardManager->PlayShowRewardSe(CurrentShowRewardIndex); }
void Director::OnPlaySE(const std::string& name) { AudioSystem::PlaySe(name); }

// ---- the mascot

bool Director::IsMirelsTurn() const {
    // The index is checked before it is used, because ShowRewardDone can carry it to the end of
    // the list.
    return show.isMirel && CurrentShowRewardIndex < RewardDataList.size() &&
           RankOf(RewardDataList[CurrentShowRewardIndex]) == RewardPermutation::REWARD_CARD_U;
}

// Flag and timeline change together: Play tests IsPause as well, so that a held timeline does not
// count as finished. It needs a current timeline.
void Director::Hold(bool held) {
    IsPause = held;
    held ? CurrentPlayableDirector->Pause() : CurrentPlayableDirector->Resume();
}

void Director::CheckMirel() {
    Log::Info("【Gacha】 IsMirel = {}, {}, {}", show.isMirel, CurrentShowRewardIndex,
              EnumName(RewardDataList.at(CurrentShowRewardIndex).Rarity));
    if (!IsMirelsTurn() || !MirelDirector) return;
    Log::Info("【Gacha】 Mirel Show !!");
    Hold(true);
    ShowAndPlay(*MirelDirector);
}

// Paints rainbow, whatever the name says. Just the open capsule changes; the stored colours stay,
// so the next opening is painted by its own reward again.
void Director::MirelChangeCapsuleToGold() {
    if (show.machine == GachaType::tumbPorrine) CapsuleColorManager->SetOpenCupsuleToRainbow();
}

void Director::MirelEnd() {
    if (show.machine != GachaType::tumbPorrine) return;
    Hold(false);
    MirelDirector->GetObject().SetActive(false);
}

void Director::MirelShowCard() {
    if (IsTenTurns() && show.isMirel && ShowCardDirector) ShowAndPlay(*ShowCardDirector);
}

// Asks for the mascot's reward itself, where MirelShowCard is content with the mascot's
// performance. It must therefore come before ShowRewardDone moves the index on.
void Director::MirelCanPlayNextCupsule() {
    if (IsTenTurns() && IsMirelsTurn() && ShowCardDirector) StartRoutine(HoldWhileCardIsShown());
}

Routine Director::HoldWhileCardIsShown() {
    Hold(true);
    co_await Until([this] { return !ShowCardDirector->IsPlaying(); });
    Hold(false);
}
