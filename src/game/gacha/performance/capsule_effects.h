// What the performances show around a draw's rewards: the capsules' colours, their lights, and the reward that comes
// out.
#pragma once

#include "engine/animation/animator.h"
#include "game/gacha/collection/capsule_looks.h"
#include "game/gacha/machines/reward_views.h"  // upwards: a capsule shows its card

class PoolBehaviour;
class TimelineDirector;

// Two cups. The machines are prints, so what colours a cup is its picture.
class CapsuleModel : public Component {
public:
    using Paint = std::shared_ptr<Sprite>;

    Ref<Image> TopCup, BottomCup;

    void SetPaint(Paint top, Paint bottom);
};

class QavGachaMachineCapsuleColorManager : public Component {
public:
    std::vector<Ref<CapsuleModel>> CapusuleMesh;  // one for each turn
    Ref<CapsuleModel> OpenCapsule;
    std::vector<CapsuleModel::Paint> ColorsMaterial;  // the four plain ones
    CapsuleModel::Paint WhiteMaterial, GoldMaterial, GoldWhiteMaterial, RainbowMaterial, RainbowWhiteMaterial;
    RewardPermutation GoldPermutation = RewardPermutation::REWARD_CARD_S;
    std::vector<int> RainbowCapId;  // performances, from 0, whose capsules are all rainbow

    void SetAllCapSuleColor(const std::vector<QavVending::Reward>& rewards, const CapsuleShow& show);
    void SetOpenCupsuleColor(size_t reward) { ChangeCupColor(*OpenCapsule, AllCapsuleColors.at(reward)); }
    void SetOpenCupsuleToRainbow() { ChangeCupColor(*OpenCapsule, CapsuleColor::Rainbow); }

private:
    void ChangeCupColor(CapsuleModel& capsule, CapsuleColor color) const;

    std::vector<CapsuleColor> AllCapsuleColors;
};

struct ReplaceBendingData {
    int ReplaceIndex = 0;
    Ref<Object> ReplaceObj;
};

class QavGachaMachineCapsuleLightEffectManager : public Component {
public:
    RewardPermutation GoldPermutation = RewardPermutation::REWARD_CARD_S;
    RewardPermutation RainbowPermutation = RewardPermutation::REWARD_WAKU_CARD_RARITY;
    std::vector<Ref<PoolBehaviour>> DownLightEffect;  // by light
    Ref<Object> Container;
    std::vector<Ref<Object>> CommonBindingItem;  // what the opening's first tracks move
    std::vector<ReplaceBendingData> GoldBindingData, RainbowBindingData;

    void SetupAllCupsuleLight(const std::vector<QavVending::Reward>& rewards, const CapsuleShow& show);
    void SetCapsuleOpenLight(TimelineDirector& opening, size_t reward) const;
    void OnShowCupsuleDownLight();  // the next capsule has dropped
    void ClearDownLights();

private:
    std::vector<Ref<Object>> CommonItemsWith(const std::vector<ReplaceBendingData>& replacements) const;

    std::vector<CapsuleLight> AllLightTypeList;
    size_t cupDownCount = 0;
    GachaType gachaType = GachaType::tumbPorrine;
};

class QavGachaMachineTimelineShowRewardManager : public Component {
public:
    Ref<QavGachaCardImage> CardImage;
    Ref<QavGachaPresentImage> PresentImage;
    RewardPermutation UrUpperSE = RewardPermutation::REWARD_PRESENT_RARITY;  // the lowest ranks of the two fanfares
    RewardPermutation SrUpperSE = RewardPermutation::REWARD_CARD_R;
    bool isShowLog = false;

    void SetShowRewardList(std::vector<QavVending::Reward> rewards);
    void SetNextReward(size_t index);
    void PlayShowRewardSe(size_t index) const;

private:
    std::vector<QavVending::Reward> rewardDataList;
};

// Felnia sleeps, starts up and rattles.
class QavGachaMachinePorrinAnimatorController : public Component {
public:
    Ref<Animator> animator;

    void OnIdle() { animator->SetTrigger("Idle"); }
    void OnShake();
    void OnShakeLoop() { animator->SetTrigger("ShakeLoop"); }
};

// The first tracks take these objects, in order. A track of marks moves nothing and is passed over.
void BindTracks(TimelineDirector& director, const std::vector<Ref<Object>>& objects);

// Timelines rest on objects that are switched off.
void ShowAndPlay(TimelineDirector& director);
