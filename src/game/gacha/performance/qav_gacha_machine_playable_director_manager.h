// Directs a machine's performance: it chooses a timeline by the best reward of the draw and plays it. The timeline
// calls back at its moments, reward after reward.
#pragma once

#include "engine/objects/object.h"
#include "game/gacha/collection/capsule_looks.h"

class QavGachaMachineCapsuleColorManager;
class QavGachaMachineCapsuleLightEffectManager;
class QavGachaMachineTimelineShowRewardManager;
class TimelineDirector;

class QavGachaMachinePlayableDirectorManager : public Component {
public:
    std::vector<Ref<TimelineDirector>> One_PerformanceList, Ten_PerformanceList;  // as the rows of the machine's table
    std::vector<int> LucklyID;                                                    // performances, from 1
    bool IsLucky = false;                                                         // all of them
    int MirelIndex = 8;                                                           // the mascot's performance, from 1
    Ref<TimelineDirector> MirelDirector, ShowCardDirector, ResetDirector;
    Ref<Object> CommonLightModel, BrokenLightModel;
    Ref<QavGachaMachineCapsuleColorManager> CapsuleColorManager;
    Ref<QavGachaMachineCapsuleLightEffectManager> CapsuleLightEffectManager;
    Ref<QavGachaMachineTimelineShowRewardManager> ShowRewardManager;
    bool IsShowLog = false;

    bool isEnd = false;

    void SetReward(std::vector<QavVending::Reward> rewards, GachaType machine);
    void Skip(float delay);  // with any delay, the last reward stays for half a second more

    // ---- for timelines

    void SetCapsuleColorAndOpenLight(Ref<TimelineDirector> opening);
    void SetupNextReward();
    void PlayShowRewardSe();
    void ResetGachaModel();  // at the end of each reward; after the last the performance ends
    void ShowRewardDone() { ++CurrentShowRewardIndex; }
    void OnPlaySE(const std::string& name);
    void ResetPlayableDirector();

    void CheckMirel();
    void MirelChangeCapsuleToGold();
    void MirelEnd();
    void MirelShowCard();
    void MirelCanPlayNextCupsule();

private:
    CapsuleShow ChoosePerformance(GachaType machine) const;
    Routine Play();
    Routine End(bool atOnce);
    Routine HoldWhileCardIsShown();
    void StopTimelines();
    void Hold(bool held);
    bool IsTenTurns() const { return RewardDataList.size() == 10; }
    bool IsMirelsTurn() const;

    std::vector<QavVending::Reward> RewardDataList;
    CapsuleShow show;
    Ref<TimelineDirector> CurrentPlayableDirector;
    size_t CurrentShowRewardIndex = 0;
    bool IsPause = false;  // the mascot holds the performance
};
