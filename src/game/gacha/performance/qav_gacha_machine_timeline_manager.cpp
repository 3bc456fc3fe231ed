/*
 * Puts a performance together from sections of short timelines and plays them one after another.
 * Play works out the best rarity, turns the sections into a flat list of clips, adds the special
 * clips and chooses the capsule colours; PlayAll then runs the list. While it runs, the timelines
 * call the operations at the end, which show the reward at currentIndex. ShowReward is what moves
 * that index, so what is called before it concerns the same reward and what is called after it the
 * next.
 */
#include "game/gacha/performance/qav_gacha_machine_timeline_manager.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "core/util/for_now.h"
#include "core/util/weighted_draw.h"
#include "engine/animation/timeline_director.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"

using Player = QavGachaMachineTimelineManager;
using Performance::BindingItemData, Performance::InsertSection, Performance::ReplaceSection, Performance::Section,
    Performance::SectionClip, Performance::SpecialClip;

DESCRIBE(SectionClip) {
    c.Field("Director", &SectionClip::Director);
    c.Field("Rarity", &SectionClip::Rarity);
    c.Field("Probability", &SectionClip::Probability);
}
DESCRIBE(Section) {
    c.Field("Name", &Section::Name);
    c.Field("IsLoop", &Section::IsLoop);
    c.Field("LoopTime", &Section::LoopTime);
    c.Field("LoopStartFrame", &Section::LoopStartFrame);
    c.Field("Clips", &Section::Clips);
}
DESCRIBE(ReplaceSection) {
    c.Field("ReplaceName", &ReplaceSection::ReplaceName);
    c.Field("Section", &ReplaceSection::Section);
}
DESCRIBE(InsertSection) {
    c.Field("InsertName", &InsertSection::InsertName);
    c.Field("Section", &InsertSection::Section);
    c.Field("IsInsertToBack", &InsertSection::IsInsertToBack);
    c.Field("IsInsertAndReplace", &InsertSection::IsInsertAndReplace);
    c.Field("IsRemoveFrontSection", &InsertSection::IsRemoveFrontSection);
}
DESCRIBE(SpecialClip) {
    c.Field("isUsed", &SpecialClip::isUsed);
    c.Field("isSpHappen", &SpecialClip::isSpHappen);
    c.Field("Probability", &SpecialClip::Probability);
    c.Field("TargetRewardType", &SpecialClip::TargetRewardType);
    c.Field("InsertName", &SpecialClip::InsertName);
    c.Field("InsertClip", &SpecialClip::InsertClip);
    c.Field("IsCapuseluShowGoldLight", &SpecialClip::IsCapuseluShowGoldLight);
}
DESCRIBE(BindingItemData) {
    c.Field("WantChangeBindDirector", &BindingItemData::WantChangeBindDirector);
    c.Field("bindingItems", &BindingItemData::bindingItems);
    c.Field("GlodBindingItems", &BindingItemData::GlodBindingItems);
}
DESCRIBE(QavGachaMachineTimelineManager) {
    c.Base<Component>();
    c.Field("ClipsOne", &Player::ClipsOne);
    c.Field("TenReplaceSection", &Player::TenReplaceSection);
    c.Field("InsertSectionToResult", &Player::InsertSectionToResult);
    c.Field("LucklyClip", &Player::LucklyClip);
    c.Field("NoSpeciallyClip", &Player::NoSpeciallyClip);
    c.Field("useDefault", &Player::useDefault);
    c.Field("ReplaceBindingItemList", &Player::ReplaceBindingItemList);
    c.Field("CardDirectorList", &Player::CardDirectorList);
    c.Field("PresentDirectorList", &Player::PresentDirectorList);
    c.Field("MirelDirector", &Player::MirelDirector);
    c.Field("CardImage", &Player::CardImage);
    c.Field("PresentImage", &Player::PresentImage);
    c.Field("RisingCapsule", &Player::RisingCapsule);
    c.Field("CapsuleOut10Meshs", &Player::CapsuleOut10Meshs);
    c.Field("CapsuleMaterial", &Player::CapsuleMaterial);
    c.Field("WhiteMaterials", &Player::WhiteMaterials);
    c.Field("GoldMaterials", &Player::GoldMaterials);
    c.Field("GoldWhiteMaterials", &Player::GoldWhiteMaterials);
    c.Field("LightModel", &Player::LightModel);
    c.Field("BrokenLightModel", &Player::BrokenLightModel);
    c.Field("ShowLog", &Player::ShowLog);
    c.Operation("DebugPlay_UR", &Player::DebugPlay_UR);
    c.Operation("DebugPlay_PR", &Player::DebugPlay_PR);
    c.Operation("ShowReward", &Player::ShowReward);
    c.Operation("SetNextReward", &Player::SetNextReward);
    c.Operation("SetCapsuleOutClolor", &Player::SetCapsuleOutClolor);
    c.Operation("SetNextCapsuleUpClolor", &Player::SetNextCapsuleUpClolor);
    c.Operation("ResetGachaModel", &Player::ResetGachaModel);
    c.Operation("ShowMirel", &Player::ShowMirel);
    c.Operation("PlayOnLastCardTimeline", &Player::PlayOnLastCardTimeline);
    c.Operation("PlayShowRewardSe", &Player::PlayShowRewardSe);
    // Three names lead to the same method, so timelines that call any of them still find an
    // operation.
    for (const char* name : {"SetCapsulLight", "SetCapsuleOutLight", "SetCapsuleOutTenLight"}) {
        c.Operation(name, &Player::NoLight);
    }
}

namespace {

using enum RewardType;

// Inserts next to the first section of the given name; if there is none, the list stays as it is.
// With A, B, C and the name B, X gives A, X, B, C, or A, B, X, C with IsInsertToBack. With
// IsInsertAndReplace the section at that place goes: A, X, C in front, A, B, X behind.
void Insert(std::vector<Section>& sections, const InsertSection& insert) {
    const auto named = std::ranges::find(sections, insert.InsertName, &Section::Name);
    if (named == sections.end()) return;
    auto position = named - sections.begin() + insert.IsInsertToBack;
    if (position == std::ssize(sections)) {
        Log::Info("inset to the End item");
        // Behind the last section there is nothing to replace, so the place moves back by one and
        // the named section itself gives way. Without this step the erase below would run past the
        // end.
        if (insert.IsInsertAndReplace) --position;
    }
    if (insert.IsInsertAndReplace) sections.erase(sections.begin() + position);
    sections.insert(sections.begin() + position, insert.Section);
    // Removes the section just before the new one, but not when the new one stands at index 0 or
    // 1, so the opening section survives.
    if (insert.IsRemoveFrontSection && position > 1) sections.erase(sections.begin() + position - 1);
}

}  // namespace

// Fills the draw with count copies of one made-up reward. A count of 1 or 10 takes the ways meant
// for a single or a tenfold draw.
void Player::DebugPlay_UR(int count) { Play({static_cast<size_t>(count), {true, REWARD_CARD_U, 1, -1, true}}); }
void Player::DebugPlay_PR(int count) { Play({static_cast<size_t>(count), {false, REWARD_PRESENT, 5, -1, true}}); }

// ---- the list of clips

void Player::Play(std::vector<QavVending::Reward> rewards) {
    // Must come before ResultClips is touched, because a PlayAll left from the last draw is still
    // walking that list by reference.
    StopRoutines();
    isEnd = IsSpecialHappen = false;
    currentIndex = 0;
    AllShowCard = std::move(rewards);
    // Capsules start in the first plain colour, so none shows the last draw's paint until a
    // timeline colours it.
    RisingCapsule->SetPaint(CapsuleMaterial.at(0), WhiteMaterials);
    for (const auto& capsule : CapsuleOut10Meshs) capsule->SetPaint(CapsuleMaterial[0], WhiteMaterials);
    topRarity = REWARD_CARD_N;
    for (const auto& reward : AllShowCard) topRarity = Collection().GetMostTopRarity({topRarity, reward.Rarity});

    ResultClips.clear();
    for (const Section& section : Sections()) Expand(section);
    // The order matters from here: Expand has settled IsSpecialHappen, which the special clips
    // test, and they in turn settle IsLuckly, which the capsule colours need.
    InsertSpecialClips();
    ChooseCapsuleColors();
    Log::Info("【This Result】 isSpHappen = {0}, isluck = {1}  ,isNoSP = {2}", IsSpecialHappen, IsLuckly,
              IsNoSpecially);
    for (const auto& reward : AllShowCard) {
        Log::Info("【Card】 ID = {0}, rarity = {1}", reward.RewardID, EnumName(reward.Rarity));
    }
    StartRoutine(PlayAll());
}

// Changes a copy, so ClipsOne serves the next draw unaltered. Replacements apply to draws of
// exactly ten and bring their own names, and it is those names that the insertions after them look
// for. Insertions apply to any draw, in order, each on the result of the one before.
std::vector<Section> Player::Sections() const {
    auto sections = ClipsOne;
    for (const auto& [name, replacement] : TenReplaceSection) {
        const auto named = std::ranges::find(sections, name, &Section::Name);
        if (AllShowCard.size() == 10 && named != sections.end()) *named = replacement;
    }
    for (const InsertSection& insert : InsertSectionToResult) Insert(sections, insert);
    return sections;
}

void Player::Expand(const Section& section) {
    std::vector<Ref<TimelineDirector>> candidates;
    std::vector<float> weights;
    for (const SectionClip& clip : section.Clips) {
        // Clips above the draw's best rarity are left out, so a timeline cannot promise more than
        // was drawn.
        if (clip.Rarity > topRarity) continue;
        candidates.push_back(clip.Director);
        weights.push_back(clip.Probability);
    }
    for (int pass = 0; pass < (section.IsLoop ? section.LoopTime : 1); ++pass) {
        // Falls back on the first clip, even if its rarity was too high, so that a section is
        // never left without one. A section must therefore have at least one clip.
        if (section.Clips.size() < 2 || useDefault || candidates.empty()) {
            if (pass > 0) Log::Info("index ={} ,Set initialTime", pass);
            // Repeats skip the lead-in: with a LoopStartFrame of 120 the first pass starts at 0
            // and the later ones at 2.
            ResultClips.push_back(
                {section.Name, section.Clips.at(0).Director, pass > 0 ? section.LoopStartFrame / 60 : 0});
            continue;
        }
        // The result is an index into the candidates, not into section.Clips. If the second of
        // three clips was too rare, 1 means the third. Anything but the first candidate counts as
        // special, and one such draw marks the whole performance.
        const int chosen = CapsuleOdds::ProbabilityRandom(weights, true);
        IsSpecialHappen |= chosen != 0;
        ResultClips.push_back({section.Name, candidates[static_cast<size_t>(chosen)]});
    }
}

// The roll comes last, so it is made only when the other conditions hold. isSpHappen has to match,
// not merely be allowed: a clip with false there is ruled out once a section has drawn something
// special.
bool Player::Happens(const SpecialClip& special) const {
    return special.isUsed && special.isSpHappen == IsSpecialHappen && topRarity >= special.TargetRewardType &&
           special.Probability >= static_cast<float>(Random::Range(0, 100));
}

// The lucky clip comes once, the other before the clip of each reward that is good enough.
void Player::InsertSpecialClips() {
    // Rebuilds the list from its old contents. The place counts only clips whose name contains
    // InsertName, so the callback is told the first, second or nth such clip and not a position in
    // the list. Without a director nothing is inserted, yet the flags set below stay and still
    // affect the colours.
    const auto insert = [this](const SpecialClip& special, const auto& comesBefore) {
        const auto director = special.InsertClip.Director;
        if (!director) return;
        size_t place = 0;
        for (const ResultClip& clip : std::exchange(ResultClips, {})) {
            const bool isPlace = clip.Name.find(special.InsertName) != std::string::npos;
            if (isPlace && comesBefore(place++)) ResultClips.push_back({director->GetObject().Name, director});
            ResultClips.push_back(clip);
        }
    };
    IsLuckly = Happens(LucklyClip);
    if (IsLuckly) insert(LucklyClip, [](size_t place) { return place == 0; });
    // This second pass also sees the lucky clip, which is named after its director's object. That
    // name must not contain this clip's InsertName, or it would count as a reward's place and
    // shift those behind it.
    IsNoSpecially = Happens(NoSpeciallyClip);
    if (!IsNoSpecially) return;
    // Takes the nth matching clip for the nth reward, so the sections must hold one such clip for
    // each reward, in order. If only the second reward reaches the target, the clip comes before
    // the second match.
    insert(NoSpeciallyClip, [this](size_t reward) {
        return reward < AllShowCard.size() && AllShowCard[reward].Rarity >= NoSpeciallyClip.TargetRewardType;
    });
}

// An index past the last reward earns nothing, so callers may ask after the end. The single rarity
// goes through GetMostTopRarity because topRarity did, which keeps both comparable with the same
// target.
bool Player::Earns(size_t reward, const SpecialClip& special) const {
    return reward < AllShowCard.size() &&
           Collection().GetMostTopRarity({AllShowCard[reward].Rarity}) >= special.TargetRewardType;
}

// Colours are drawn once, ahead of playing, so that a reward's capsule has the same colour when it
// drops out and when it rises. Gold needs both a lucky draw and a reward that earns it.
void Player::ChooseCapsuleColors() {
    AllCupsuleColor.clear();
    for (size_t i = 0; i < AllShowCard.size(); ++i) {
        const bool isGold = IsLuckly && Earns(i, LucklyClip);
        Log::Info("Id = {},Cup = {} Color", i, isGold ? "Gold" : "rgby");
        AllCupsuleColor.push_back(isGold ? CupsuleData{GoldMaterials, GoldWhiteMaterials}
                                         : CupsuleData{DrawEvenly(CapsuleMaterial), WhiteMaterials});
    }
}

// ---- playing it

Routine Player::PlayAll() {
    for (const ResultClip& clip : ResultClips) {
        // Set for the clips of the list but not for those that ShowReward starts, so ShowMirel
        // pauses the performance and not a card's timeline.
        CurrentPlayableDirector = clip.Director;
        co_await PlayClip(clip);
    }
    isEnd = true;
}

// Takes the clip by value, since ShowReward and PlayOnLastCardTimeline pass a temporary that is
// gone while the routine still waits.
Routine Player::PlayClip(ResultClip clip) {
    const auto director = clip.Director;
    BindItems(*director);
    director->StartTime = clip.StartFrame;
    ShowAndPlay(*director);
    if (ShowLog) Log::Info("Name ={}", director->GetObject().Name);
    co_await Until([this, director] { return !director->IsPlaying() && !IsPasue; });
    director->GetObject().SetActive(false);
}

// Binds for the reward at currentIndex, the one still to be shown. Directors without an entry keep
// their bindings; the others are bound in the normal case too, which takes back the gold of an
// earlier reward.
void Player::BindItems(TimelineDirector& director) const {
    const bool isGold =
        (IsLuckly && Earns(currentIndex, LucklyClip)) ||
        (IsNoSpecially && NoSpeciallyClip.IsCapuseluShowGoldLight && Earns(currentIndex, NoSpeciallyClip));
    for (const BindingItemData& items : ReplaceBindingItemList) {
        if (items.WantChangeBindDirector.Get() != &director) continue;
        Log::Info("is {}", isGold ? "Gold" : "Normal");
        BindTracks(director, isGold ? items.GlodBindingItems : items.bindingItems);
    }
}

// ---- for timelines

void Player::ShowReward() {
    if (!HasReward()) return;
    const auto& directors = AllShowCard[currentIndex].isCard ? CardDirectorList : PresentDirectorList;
    // The first director serves a single draw, the second any other number, so both lists need two
    // entries for larger draws.
    StartRoutine(PlayClip({"", directors.at(AllShowCard.size() == 1 ? 0 : 1)}));
    PlayShowRewardSe();
    // Comes last because the sound above still reads the current reward.
    ++currentIndex;
}

void Player::SetNextReward() {
    // The leading colons reach the free function; without them the name would mean this class's
    // own ShowReward.
    if (HasReward()) ::ShowReward(AllShowCard[currentIndex], *CardImage, *PresentImage);
}

void Player::SetCapsuleOutClolor() {
    if (AllShowCard.size() == 1) RisingCapsule->SetPaint(AllCupsuleColor[0].CupsuleA, AllCupsuleColor[0].CupsuleB);
    if (AllShowCard.size() != 10) return;
    for (size_t i = 0; i < AllShowCard.size(); ++i) {
        // Of ten capsules only the upper cup takes the colour, and the lower stays white even for
        // gold; the rising capsule gets both. Draws of neither 1 nor 10 change nothing here.
        CapsuleOut10Meshs.at(i)->SetPaint(AllCupsuleColor[i].CupsuleA, WhiteMaterials);
    }
}

void Player::SetNextCapsuleUpClolor() {
    if (HasReward())
        RisingCapsule->SetPaint(AllCupsuleColor[currentIndex].CupsuleA, AllCupsuleColor[currentIndex].CupsuleB);
}

void Player::ResetGachaModel() {
    // While rewards remain the light stays broken, so this can be called after each one.
    if (HasReward()) return;
    LightModel->SetActive(true);
    BrokenLightModel->SetActive(false);
}

Routine Player::ShowMirel() {
    if (!IsNoSpecially || !Earns(currentIndex, NoSpeciallyClip)) co_return;
    Log::Info("Pasue");
    // Keeps PlayClip waiting while its director is paused; otherwise it could take the pause for
    // the end, switch the object off and start the next clip. It lasts until the routine ends,
    // which is after Resume.
    const ForNow held(this, IsPasue, true);
    CurrentPlayableDirector->Pause();
    ShowAndPlay(*MirelDirector);
    co_await Until([this] { return !MirelDirector->IsPlaying(); });
    MirelDirector->GetObject().SetActive(false);
    CurrentPlayableDirector->Resume();
}

void Player::PlayOnLastCardTimeline(Ref<TimelineDirector> director) {
    // Takes effect only once ShowReward has counted the last reward, so a call before that is
    // ignored.
    if (!HasReward()) StartRoutine(PlayClip({"", director}));
}

void Player::PlayShowRewardSe() {
    if (!HasReward()) return;
    const RewardType kind = AllShowCard[currentIndex].Rarity;
    // Names the three kinds one by one instead of comparing with a limit, so a new rare kind has
    // to be added here by hand.
    const bool isRare = kind == REWARD_CARD_U || kind == REWARD_WAKU_CARD_RARITY || kind == REWARD_PRESENT_RARITY;
    AudioSystem::PlaySe(isRare ? "J7_SE_166" : "J7_SE_165");
}
