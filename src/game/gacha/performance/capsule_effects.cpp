/*
 * Turns the ranks of a draw's rewards into capsule colours, lights, pictures and sounds. The
 * colour and light managers are set up once for a draw and keep a list with one entry for each
 * reward; later calls only look up that list, so the setup has to come first. Colours and the
 * opening light are looked up by the reward's index, while the lights of falling capsules follow a
 * counter of their own. The reward manager keeps the rewards themselves and fills the card or
 * present view when asked.
 */
#include "game/gacha/performance/capsule_effects.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "engine/animation/timeline_director.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"

using Colors = QavGachaMachineCapsuleColorManager;
using Lights = QavGachaMachineCapsuleLightEffectManager;
using Display = QavGachaMachineTimelineShowRewardManager;
using QavVending::Reward;

DESCRIBE(CapsuleModel) {
    c.Base<Component>();
    c.Field("TopCup", &CapsuleModel::TopCup);
    c.Field("BottomCup", &CapsuleModel::BottomCup);
}
DESCRIBE(QavGachaMachineCapsuleColorManager) {
    c.Base<Component>();
    c.Field("CapusuleMesh", &Colors::CapusuleMesh);
    c.Field("OpenCapsule", &Colors::OpenCapsule);
    c.Field("ColorsMaterial", &Colors::ColorsMaterial);
    c.Field("WhiteMaterial", &Colors::WhiteMaterial);
    c.Field("GoldMaterial", &Colors::GoldMaterial);
    c.Field("GoldWhiteMaterial", &Colors::GoldWhiteMaterial);
    c.Field("RainbowMaterial", &Colors::RainbowMaterial);
    c.Field("RainbowWhiteMaterial", &Colors::RainbowWhiteMaterial);
    c.Field("GoldPermutation", &Colors::GoldPermutation);
    c.Field("RainbowCapId", &Colors::RainbowCapId);
}
DESCRIBE(ReplaceBendingData) {
    c.Field("ReplaceIndex", &ReplaceBendingData::ReplaceIndex);
    c.Field("ReplaceObj", &ReplaceBendingData::ReplaceObj);
}
DESCRIBE(QavGachaMachineCapsuleLightEffectManager) {
    c.Base<Component>();
    c.Field("GoldPermutation", &Lights::GoldPermutation);
    c.Field("RainbowPermutation", &Lights::RainbowPermutation);
    c.Field("DownLightEffect", &Lights::DownLightEffect);
    c.Field("Container", &Lights::Container);
    c.Field("CommonBindingItem", &Lights::CommonBindingItem);
    c.Field("GoldBindingData", &Lights::GoldBindingData);
    c.Field("RainbowBindingData", &Lights::RainbowBindingData);
    c.Operation("OnShowCupsuleDownLight", &Lights::OnShowCupsuleDownLight);
}
DESCRIBE(QavGachaMachineTimelineShowRewardManager) {
    c.Base<Component>();
    c.Field("CardImage", &Display::CardImage);
    c.Field("PresentImage", &Display::PresentImage);
    c.Field("UrUpperSE", &Display::UrUpperSE);
    c.Field("SrUpperSE", &Display::SrUpperSE);
    c.Field("isShowLog", &Display::isShowLog);
}
DESCRIBE(QavGachaMachinePorrinAnimatorController) {
    c.Base<Component>();
    c.Field("animator", &QavGachaMachinePorrinAnimatorController::animator);
    c.Operation("OnIdle", &QavGachaMachinePorrinAnimatorController::OnIdle);
    c.Operation("OnShake", &QavGachaMachinePorrinAnimatorController::OnShake);
    c.Operation("OnShakeLoop", &QavGachaMachinePorrinAnimatorController::OnShakeLoop);
}

// Finds the first track with "Mark" in its name and shifts the objects from there on by one. With
// the marks on track 1, three objects go to tracks 0, 2 and 3. Without such a track nothing is
// shifted. A second track of marks would not be passed over.
void BindTracks(TimelineDirector& director, const std::vector<Ref<Object>>& objects) {
    const auto holdsMarks = [](const TimelineTrack& track) { return track.Name.find("Mark") != std::string::npos; };
    const auto marks = static_cast<size_t>(std::ranges::find_if(director.Tracks, holdsMarks) - director.Tracks.begin());
    for (size_t i = 0; i < objects.size(); ++i) director.Bind(i < marks ? i : i + 1, objects[i]);
}

void ShowAndPlay(TimelineDirector& director) {
    director.GetObject().SetActive(true);
    director.Play();
}

// ---- colours

void CapsuleModel::SetPaint(Paint top, Paint bottom) {
    TopCup->Sprite = std::move(top);
    BottomCup->Sprite = std::move(bottom);
}

void Colors::SetAllCapSuleColor(const std::vector<Reward>& rewards, const CapsuleShow& show) {
    // RainbowCapId counts performances from 0, as show.performance does, so the two are compared
    // without an offset.
    const bool allRainbow = std::ranges::count(RainbowCapId, show.performance) > 0;
    AllCapsuleColors.clear();
    for (size_t i = 0; i < rewards.size(); ++i) {
        AllCapsuleColors.push_back(ColorOfCapsule(show, allRainbow, RankOf(rewards[i]), GoldPermutation));
        // The list grows for each reward, even when there are fewer meshes, because the open
        // capsule is painted from it by reward index. Meshes beyond the number of rewards keep the
        // paint they had.
        if (i < CapusuleMesh.size()) ChangeCupColor(*CapusuleMesh[i], AllCapsuleColors.back());
    }
}

void Colors::ChangeCupColor(CapsuleModel& capsule, CapsuleColor color) const {
    if (color == CapsuleColor::Gold) return capsule.SetPaint(GoldMaterial, GoldWhiteMaterial);
    if (color == CapsuleColor::Rainbow) return capsule.SetPaint(RainbowMaterial, RainbowWhiteMaterial);
    // A plain colour's enumeration value is its place in ColorsMaterial, so the order of that list
    // must match the enumeration; a value past its end throws.
    capsule.SetPaint(ColorsMaterial.at(static_cast<size_t>(color)), WhiteMaterial);
}

// ---- lights

void Lights::ClearDownLights() {
    cupDownCount = 0;
    for (const auto& pool : DownLightEffect) pool->DestroyAll();
}

void Lights::SetupAllCupsuleLight(const std::vector<Reward>& rewards, const CapsuleShow& show) {
    // The counter must be back at 0 before the new list is used, or the first capsule to fall
    // would take the light of a later reward.
    ClearDownLights();
    gachaType = show.machine;
    AllLightTypeList.clear();
    for (const Reward& reward : rewards) {
        AllLightTypeList.push_back(LightOfCapsule(show, RankOf(reward), GoldPermutation, RainbowPermutation));
    }
}

// Works on a copy, so CommonBindingItem stays as it was for the next capsule. Common items a, b, c
// with x for index 1 give a, x, c. An index outside the common list throws, and of two
// replacements for one index the later wins.
std::vector<Ref<Object>> Lights::CommonItemsWith(const std::vector<ReplaceBendingData>& replacements) const {
    auto items = CommonBindingItem;
    for (const auto& [index, object] : replacements) items.at(static_cast<size_t>(index)) = object;
    return items;
}

void Lights::SetCapsuleOpenLight(TimelineDirector& opening, size_t reward) const {
    const CapsuleLight light = AllLightTypeList.at(reward);
    Log::Info("Is {}", EnumName(light));
    // The common items are bound as well, not just left in place, since the same opening may still
    // hold the objects of a gold or rainbow capsule before it.
    if (light == CapsuleLight::Common) BindTracks(opening, CommonBindingItem);
    if (light == CapsuleLight::Gold) BindTracks(opening, CommonItemsWith(GoldBindingData));
    if (light == CapsuleLight::Rainbow) BindTracks(opening, CommonItemsWith(RainbowBindingData));
}

void Lights::OnShowCupsuleDownLight() {
    // The nth call since the setup takes the light of the nth reward, and the light's value picks
    // the pool. One call more than there are rewards throws, so the timeline must not report more
    // falling capsules than were drawn.
    DownLightEffect.at(static_cast<size_t>(AllLightTypeList.at(cupDownCount++)))->LoadOrCreate(Container);
    AudioSystem::PlaySe(gachaType == GachaType::tumbPorrine ? "QAV_SE_196" : "QAV_SE_195");
}

// ---- the reward

// Pictures are read ahead as far as the first present; later ones when they are shown.
void Display::SetShowRewardList(std::vector<Reward> rewards) {
    rewardDataList = std::move(rewards);
    for (const auto& icon : CardImage->IconTypeList) icon->Texture->Prepare();
    for (const Reward& reward : rewardDataList) {
        if (!reward.isCard) break;
        if (const auto art = QavGachaMachineRewardResultsThumbnailCardTemp::ArtOf(reward)) art->Texture->Prepare();
    }
}

void Display::SetNextReward(size_t index) {
    // Past the last reward the views keep what they show, so a timeline may ask once too often.
    if (index >= rewardDataList.size()) return;
    const Reward& reward = rewardDataList[index];
    ShowReward(reward, *CardImage, *PresentImage);
    if (!isShowLog) return;
    Log::Info("Reward {}: {} {}", index, EnumName(reward.Rarity), reward.RewardID);
    if (!reward.isCard) Log::Info("Owned: {}", Collection().GetOwnedPresentCountByID(reward.RewardID));
}

void Display::PlayShowRewardSe(size_t index) const {
    const RewardPermutation rank = RankOf(rewardDataList.at(index));
    // The higher limit is tested first, because a rank that reaches it may reach the lower one
    // too. By default a reward of rank REWARD_PRESENT_RARITY gets QAV_SE_194. Setting UrUpperSE at
    // or below SrUpperSE would silence the middle sound.
    AudioSystem::PlaySe(rank >= UrUpperSE ? "QAV_SE_194" : rank >= SrUpperSE ? "QAV_SE_193" : "QAV_SE_192");
}

void QavGachaMachinePorrinAnimatorController::OnShake() {
    animator->SetTrigger("Shake");
    AudioSystem::PlaySe("QAV_SE_205");
}
