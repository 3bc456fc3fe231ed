// A second way to perform a draw: it strings short timelines together, section by section, where the director plays one
// long one. The machines don't use it; only its two entries for developers start it.
#pragma once

#include "game/gacha/performance/capsule_effects.h"

namespace Performance {

struct SectionClip {
    Ref<TimelineDirector> Director;
    RewardType Rarity = RewardType::REWARD_CARD_N;  // the draw's best card must be at least this
    float Probability = 0;                          // percent; the first 0 of a section takes the rest
};

struct Section {
    std::string Name;
    bool IsLoop = false;
    int LoopTime = 0;
    float LoopStartFrame = 0;  // where repeats begin, in sixtieths of a second
    std::vector<SectionClip> Clips;
};

struct ReplaceSection {
    std::string ReplaceName;
    Performance::Section Section;
};

struct InsertSection {
    std::string InsertName;
    Performance::Section Section;
    bool IsInsertToBack = false, IsInsertAndReplace = false, IsRemoveFrontSection = false;
};

struct SpecialClip {
    bool isUsed = false;
    bool isSpHappen = false;  // whether it belongs to draws in which a section took another clip than its first
    float Probability = 0;
    RewardType TargetRewardType = RewardType::REWARD_CARD_N;
    std::string InsertName;
    SectionClip InsertClip;
    bool IsCapuseluShowGoldLight = false;
};

struct BindingItemData {
    Ref<TimelineDirector> WantChangeBindDirector;
    std::vector<Ref<Object>> bindingItems, GlodBindingItems;
};

}  // namespace Performance

class QavGachaMachineTimelineManager : public Component {
public:
    static inline Ref<QavGachaMachineTimelineManager> Instance;

    std::vector<Performance::Section> ClipsOne;
    std::vector<Performance::ReplaceSection> TenReplaceSection;
    std::vector<Performance::InsertSection> InsertSectionToResult;
    Performance::SpecialClip LucklyClip, NoSpeciallyClip;
    bool useDefault = false;  // always the first clip of a section
    std::vector<Performance::BindingItemData> ReplaceBindingItemList;
    std::vector<Ref<TimelineDirector>> CardDirectorList, PresentDirectorList;  // for one turn, and for more
    Ref<TimelineDirector> MirelDirector;
    Ref<QavGachaCardImage> CardImage;
    Ref<QavGachaPresentImage> PresentImage;
    Ref<CapsuleModel> RisingCapsule;
    std::vector<Ref<CapsuleModel>> CapsuleOut10Meshs;
    std::vector<CapsuleModel::Paint> CapsuleMaterial;
    CapsuleModel::Paint WhiteMaterials, GoldMaterials, GoldWhiteMaterials;
    Ref<Object> LightModel, BrokenLightModel;
    bool ShowLog = false;

    bool isEnd = false;

    void Play(std::vector<QavVending::Reward> rewards);
    void DebugPlay_UR(int count);
    void DebugPlay_PR(int count);

    // ---- for timelines

    void ShowReward();
    void SetNextReward();
    void SetCapsuleOutClolor();
    void SetNextCapsuleUpClolor();
    void ResetGachaModel();
    Routine ShowMirel();
    void PlayOnLastCardTimeline(Ref<TimelineDirector> director);
    void PlayShowRewardSe();
    void NoLight() {}  // the capsules' lights are part of the clips here

    void OnWake() override { Instance = this; }

private:
    struct ResultClip {
        std::string Name;
        Ref<TimelineDirector> Director;
        float StartFrame = 0;  // seconds, in spite of the name
    };
    struct CupsuleData {
        CapsuleModel::Paint CupsuleA, CupsuleB;
    };

    std::vector<Performance::Section> Sections() const;
    void Expand(const Performance::Section& section);
    bool Happens(const Performance::SpecialClip& special) const;
    void InsertSpecialClips();
    void ChooseCapsuleColors();
    bool Earns(size_t reward, const Performance::SpecialClip& special) const;
    bool HasReward() const { return currentIndex < AllShowCard.size(); }
    void BindItems(TimelineDirector& director) const;
    Routine PlayAll();
    Routine PlayClip(ResultClip clip);

    std::vector<QavVending::Reward> AllShowCard;
    RewardType topRarity = RewardType::REWARD_CARD_N;
    std::vector<ResultClip> ResultClips;
    std::vector<CupsuleData> AllCupsuleColor;
    size_t currentIndex = 0;
    bool IsSpecialHappen = false, IsLuckly = false, IsNoSpecially = false;
    Ref<TimelineDirector> CurrentPlayableDirector;
    bool IsPasue = false;  // the mascot holds the performance
};
