/*
 * Opens the battle screen, shows what the flow reports during the rounds, and closes with the
 * flow's result. An accepted request gets its party slots and controls first, then the flow is
 * started, and last a routine that loads the pictures and fades the screen in. The frame update
 * sees that routine stop and only then marks the loading as ended. Cut-ins and banners are
 * separate modals opened through the browser, and effects are spawned by routines of their own, so
 * the flow need not wait for them. The canvas group's alpha is shared state: opening, hiding,
 * closing and the drawing of the board all go by it.
 */
#include "game/battle/screen/battle_modal.h"

#include <set>

#include "content/cache/pool_behaviour.h"
#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "core/util/text.h"
#include "engine/animation/clip_player.h"
#include "engine/draw/camera.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/texture_loader.h"
#include "engine/space/particle_system.h"
#include "game/battle/flow/battle_system.h"
#include "game/battle/flow/fight.h"
#include "game/battle/screen/battle_character_slot.h"
#include "game/battle/screen/battle_command_group.h"
#include "game/battle/screen/battle_cut_ins.h"
#include "game/battle/screen/battle_log.h"
#include "game/battle/screen/battle_modal_speed_img_manager.h"
#include "game/battle/screen/battle_skill_list.h"
#include "game/battle/screen/sliding_panel.h"
#include "game/board/effects/effect_spawn_manager.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/training/record/character_ikusei_data.h"
#include "input/simple_game_pad_catcher.h"
#include "native/render/cameras/pixelate_effect.h"
#include "ui/pages/browser.h"
#include "ui/pages/prepare_screen.h"

// `BattleCharacterSlots` is not listed with the enemies' slots, because AddPartySlots fills it
// while the battle opens.
DESCRIBE(BattleModal) {
    c.Base<Modal>();
    c.Field("stateMachine", &BattleModal::stateMachine);
    c.Field("SGPC", &BattleModal::SGPC);
    c.Field("canvasGroup", &BattleModal::canvasGroup);
    c.Field("BattleBackground", &BattleModal::BattleBackground);
    c.Field("BattleScene", &BattleModal::BattleScene);
    c.Field("BattleBackgroundView", &BattleModal::BattleBackgroundView);
    c.Field("BattleEnemySlots", &BattleModal::BattleEnemySlots);
    c.Field("EnemyFigures", &BattleModal::EnemyFigures);
    c.Field("CharacterSlotObj", &BattleModal::CharacterSlotObj);
    c.Field("CharacterAOESkillCenterMark", &BattleModal::CharacterAOESkillCenterMark);
    c.Field("EffectLayer", &BattleModal::EffectLayer);
    c.Field("NumberLayer", &BattleModal::NumberLayer);
    c.Field("Streak", &BattleModal::Streak);
    c.Field("BattleLogContainer", &BattleModal::BattleLogContainer);
    c.Field("ConsoleCommandGroup", &BattleModal::ConsoleCommandGroup);
    c.Field("TouchCommandGroup", &BattleModal::TouchCommandGroup);
    c.Field("SkillGroup", &BattleModal::SkillGroup);
    c.Field("TargetPrompt", &BattleModal::TargetPrompt);
    c.Field("SpeedPanel", &BattleModal::SpeedPanel);
    c.Field("Speed", &BattleModal::Speed);
    c.Field("jinkiCutingSprites", &BattleModal::jinkiCutingSprites);
    c.Field("UpButtonWaitTime", &BattleModal::UpButtonWaitTime);
    c.Operation("OnAttackActionClick", &BattleModal::OnAttackActionClick);
    c.Operation("OnSkillActionClick", &BattleModal::OnSkillActionClick);
    c.Operation("OnSpecialSkillActionClick", &BattleModal::OnSpecialSkillActionClick);
    c.Operation("OnInclinationSkillClick", &BattleModal::OnInclinationSkillClick);
    c.Operation("OnBackBtnClick", &BattleModal::OnBackBtnClick);
    c.Operation("OnGiveUpBtnClick", &BattleModal::OnGiveUpBtnClick);
    c.Operation("OnCheckMissionBtnClick", &BattleModal::OnCheckMissionBtnClick);
    c.Operation("ChangeOptionType", &BattleModal::ChangeOptionType);
    c.Operation("ChangeBattleSpeed", &BattleModal::ChangeBattleSpeed);
    c.Operation("ChooseBattleSpeed", &BattleModal::ChooseBattleSpeed);
    c.Operation("ChangeBattleStrategy", &BattleModal::ChangeBattleStrategy);
    c.Operation("PlaySelectSe", &BattleModal::PlaySelectSe);
    c.Operation("RefusePaleCommand", &BattleModal::RefusePaleCommand);
}

namespace {

constexpr float FadeSeconds = 0.5f, PartySpacing = 480, Dimming = 0.63f;

// Keeps the order, so an index means the same fighter on both sides. ShowTargets and ShowEffect
// cast these pointers back, which holds only as long as each is a BattleCharacterSlot.
Slots AsSlots(const std::vector<Ref<BattleCharacterSlot>>& slots) {
    Slots plain;
    for (const auto& slot : slots) plain.push_back(slot.Get());
    return plain;
}

// Those of blows and of everybody's skills. What a summoned enemy brings is loaded when it is first shown.
std::vector<std::string> EffectsOf(const BattleData& request) {
    // A set, because fighters share skills: an effect named by three enemies is loaded once. Names
    // are trimmed before they go in, or one with a stray blank would count as another.
    std::set<std::string> names{"effect_001", "effect_002", "effect_003", "effect_004",
                                "effect_053", "effect_008", "effect_010"};
    const auto addEnemies = [&](const EnemyRows& enemies) {
        for (const auto* enemy : enemies) {
            for (const auto id : enemy->m_Skills)
                names.emplace(Trim(SkillDataManager::Instance->GetSkillBySkillId(id).Effect_Name));
        }
    };
    addEnemies(request.FirstEnemies());
    for (const auto& [wave, enemies] : request.BattleWaveEnemyDatas) addEnemies(enemies);
    for (const auto& member : request.Party()) {
        for (const auto& skill : member->LearnedSkills.LeranedSkills) names.emplace(Trim(skill.GetBase().Effect_Name));
    }
    return {names.begin(), names.end()};
}

}  // namespace

// ---- the opening

std::string BattleModal::CurtainName() const {
    // The request is still null until one has been accepted; the second name is given then.
    const bool ofTraining = request && (request->UseEventCurtain || request->IsBoardBattle());
    return ofTraining ? "Ikusei_BattleModal" : "Tavenrok_BattleModal";
}

void BattleModal::OnActivateWidget(ModalOptionPtr option) {
    canvasGroup->Alpha = 0;
    // Set before the first return, so whoever opened the modal finds a BattleResultData even if no
    // battle takes place.
    ModalResult = BattleResultData{};
    // This form of the cast gives null for a parameter of another type instead of throwing.
    const auto* asked = std::any_cast<std::shared_ptr<BattleData>>(&option->Param);
    if (!asked || !*asked) return;
    ModalResult = BattleResultData{.IsDoubleResult = (*asked)->isDoubleResult};
    if (!(*asked)->IsComplete()) {
        // `request` is still unset here, so a refused battle gets no slots, no controls and no
        // flow. The result already says whether it would have counted double.
        RefuseBattle(**asked);
        return Close();
    }
    request = *asked;

    // Must come before AllSlots, SetUpControls and the flow's Begin, which all work on the
    // finished list of slots.
    AddPartySlots(request->Party().size());
    for (const auto& slot : AllSlots()) slot->NumberLayer = NumberLayer;
    for (const auto& slot : BattleEnemySlots) {
        slot->Stand->SetParent(EnemyFigures);
        slot->StatusContainer->SetActive(option->GetBoolParam("DebugDetial"));
    }
    BattleBackground->Color.a = Dimming;
    BattleBackground->SetSwitchedOn(request->useDrakBackground || request->EnemyDatas.empty());
    SetUpControls();

    stateMachine->useDebugWin = option->GetBoolParam("DebugWin");
    // The controls have to be in place, since the flow may call this screen from here on.
    stateMachine->Begin(this, request, AsSlots(BattleCharacterSlots), AsSlots(BattleEnemySlots));
    opening = StartRoutine(Open());
}

void BattleModal::AddPartySlots(size_t count) {
    for (size_t i = 0; i < count; ++i) {
        Object& slot = CharacterSlotObj->LoadOrCreate();
        // Three members stand at -16, 464 and 944.
        slot.AnchoredPosition = {PartySpacing * static_cast<float>(i) - 16, 0};
        BattleCharacterSlots.push_back(slot.Get<BattleCharacterSlot>());
    }
}

// Enemies come first, then the party. It is a new list each time, so changing it does not touch
// the slots of the screen.
std::vector<Ref<BattleCharacterSlot>> BattleModal::AllSlots() const {
    auto all = BattleEnemySlots;
    all.insert(all.end(), BattleCharacterSlots.begin(), BattleCharacterSlots.end());
    return all;
}

Routine BattleModal::Open() {
    // Both ways return with the pictures loaded. From a menu the alpha is 1 already, so the fade
    // below changes nothing to be seen and only takes its time.
    co_await (request->IsBoardBattle() ? OpenOverBoard() : OpenFromMenu());
    Log::Info("the battle fades in");
    for (const auto& enemy : BattleEnemySlots) enemy->Appear(FadeSeconds);
    co_await Tween::Alpha(canvasGroup, 1, FadeSeconds).Ended();
}

// Whatever has failed in the opening, the battle begins.
void BattleModal::Begin() {
    // Set first, as this is what keeps OnFrame from beginning again and what tells the flow that
    // it may go on.
    isLoadEnd = true;
    // An alpha below 1 means that the opening broke off. Over a board the fog may then still be
    // shut, and nothing else would part it.
    if (canvasGroup->Alpha < 1 && request->IsBoardBattle()) UncoverBoard();
    canvasGroup->Alpha = 1;
    StartRoutine(SpareWorld());
}

// The board is not drawn while nothing of it can be seen.
Routine BattleModal::SpareWorld() {
    const Ref<Camera> camera = Camera::Main();
    // With neither picture on, the board itself is the backdrop and has to be drawn.
    if (!camera || !(BattleScene->IsSwitchedOn() || BattleBackgroundView->IsSwitchedOn())) co_return;
    // Takes every layer from the camera for as long as this routine waits. The wait ends with the
    // first step of the closing fade, so the board is back while the battle still covers most of
    // it.
    const ForNow unseen(camera, camera->Layers, decltype(Camera::Layers){});
    co_await Until([this] { return canvasGroup->Alpha < 1; });
}

Routine BattleModal::OpenOverBoard() {
    if (request->IkuseiEffectEnable) Browser::ShowModal("EncounterModal?loadingEffect=true");
    co_await Seconds(0.5f);
    // Loaded while the fog hides the board; it is parted only after this.
    co_await StartRoutine(LoadPictures());
    UncoverBoard();
}

void BattleModal::UncoverBoard() {
    if (const auto encounter = Browser::Instance->PageTop->GetInChildren<EncounterModal>()) {
        // Cleared before anything else, so a fog that is still closing no longer has to wait. One
        // that already loops must be sent on by hand.
        encounter->IsBattleModalLoadingEffect = false;
        if (encounter->IsLooping) encounter->GoAnimationEnd();
    }
    Browser::FadeIn(0.5f);
    // There may be no such effect in the scene, in which case the fade alone has to do.
    if (const auto blocks = PixelateEffect::Instance) {
        blocks->SetSwitchedOn(true);
        blocks->DoPlayCurveAnimation();
    }
}

Routine BattleModal::OpenFromMenu() {
    ScreenFade fade;
    co_await fade.Out(1);
    // Happens between fading out and fading in, so the player sees neither the menu nor a
    // half-loaded battle.
    co_await StartRoutine(LoadPictures());
    canvasGroup->Alpha = 1;  // else the menu would be seen once more
    fade.In(0.75f);
}

Routine BattleModal::LoadPictures() {
    Log::Info("Current Scene:{}", request->BattleScene);
    Log::Info("Wait Load Effect");
    if (GameSetting::UseEffectAbFile) EffectSpawnManager::ClearHoldTextures();
    // Readies the textures of the effects that already sit under the spawn manager; those loaded
    // by name follow below.
    for (const auto& blow : EffectSpawnManager::Instance->GetObject().GetAll<ParticleSystem>(true, true)) {
        if (blow->Sprite) blow->Sprite->Texture->Prepare();
    }
    if (!request->IsBoardBattle()) PrepareScreen("QavBattleConfirmModal");
    co_await EffectSpawnManager::LoadEffects(EffectsOf(*request));
    Log::Info("End Load Effect");
    co_await CheckBackground(BattleBackgroundView, request->BackgroundBgAbFilePath);
    // The story's backdrop goes first. Only if it has no name or cannot be loaded is the place
    // itself tried, with battle_bg_000 for an empty name.
    if (!BattleBackgroundView->IsSwitchedOn()) {
        co_await CheckBackground(BattleScene, request->BattleScene.empty() ? "battle_bg_000" : request->BattleScene);
    }
    // The fade must not start while textures are still on their way.
    co_await TextureLoader::CaughtUp();
}

// The image stays off when the pack lacks the picture.
Routine BattleModal::CheckBackground(Ref<Image> image, std::string name) {
    if (name.empty()) co_return;
    // The name serves as folder and as file: battle_bg_000 gives
    // all/minigame/rsc/bg/battle_bg_000/battle_bg_000.
    const std::string bundle = fmt::format("all/minigame/rsc/bg/{0}/{0}", name);
    const auto picture = co_await ResourceCache::LoadAndRefCount<Sprite>(bundle, &GetObject());
    if (!picture) co_return;
    image->Sprite = *picture;
    image->SetSwitchedOn(true);
}

// ---- what lies over it

bool BattleModal::IsDialogOpen() const {
    return Browser::ExistModal("YesNoDialogueModal") || Browser::ExistModal("QavBattleConfirmModal");
}

bool BattleModal::IsEncounterOpen() const { return Browser::ExistModal("EncounterModal"); }
bool BattleModal::IsWaveBannerOpen() const { return Browser::ExistModal("BattleWaveModal"); }

void BattleModal::ShowWaveBanner(int wave) {
    // The flow counts waves from 1 and the banner from 0: wave 1 of 3 becomes "Wave=0&Waves=3".
    // The lookup below uses the flow's number unchanged and throws if there is no such wave.
    Browser::ShowModal(fmt::format("BattleWaveModal?Wave={}&Waves={}", wave - 1, request->BattleWaveEnemyDatas.size()));
    for (const EnemyTable::EnemyList* enemy : request->BattleWaveEnemyDatas.at(wave)) {  // they come when it has gone
        const auto picture = CharacterPictures::GetEnemySpriteBySpriteId(std::to_string(enemy->spriteID));
        // Readied behind the banner, so the new enemies need not wait for their textures. A
        // missing picture is passed over.
        if (picture && picture->Texture) picture->Texture->Prepare();
    }
}

void BattleModal::PrepareKakuseiCutIn(const CharacterIkuseiData& member, int strength) {
    BattleKakuseiModal::Prepare(member.CharacterInfo, strength);
}

// The pointer is held by value, which keeps the character alive until the cut-in has gone.
Routine BattleModal::ShowKakuseiCutIn(std::shared_ptr<CharacterIkuseiData> member, int strength) {
    if (!member) co_return;
    co_await Browser::ShowModalUntilGone(fmt::format("BattleKakuseiModal?KakuseiState={}", strength),
                                         member->CharacterInfo);
}

// ---- the round

void BattleModal::AddBattleMessage(const std::string& text, int iconIndex) { BattleLogContainer->Add(text, iconIndex); }
void BattleModal::ClearBattleLogMessage(bool clearHistory) { BattleLogContainer->Clear(clearHistory); }
void BattleModal::ShowBattleLog(bool visible) { BattleLogContainer->SetVisible(visible); }

void BattleModal::ShowEffect(const std::string& name, const FighterSlot& target) {
    const auto& slot = static_cast<const BattleCharacterSlot&>(target);
    ShowStreak(slot);
    // The place is taken now, so the effect appears where the target stood at the call even if it
    // must be loaded first.
    StartRoutine(SpawnEffect(name, slot.Heart()));
}

void BattleModal::ShowAreaEffect(const std::string& name, TargetGroup group) {
    const Vector2 middle = GetObject().WorldPosition(), party = CharacterAOESkillCenterMark->WorldPosition();
    // The second of the three enemy slots stands for the middle of their side, whether or not
    // anyone is in it.
    const Vector2 enemies = BattleEnemySlots.at(1)->GetObject().WorldPosition();
    StartRoutine(SpawnEffect(name, group == TargetGroup::ALL      ? middle
                                   : group == TargetGroup::ALLIES ? party
                                                                  : enemies));
}

void BattleModal::ShowStreak(const BattleCharacterSlot& target) {
    const auto slots = AllSlots();
    const auto actor = std::ranges::find_if(slots, [](const auto& slot) { return slot->IsActing(); });
    // Nobody acting, or a healer and a friend on the same side: no streak is drawn.
    if (actor == slots.end() || (*actor)->IsEnemy() == target.IsEnemy()) return;

    Object& streak = Streak->GetObject();
    // The streak is put on the target only to read that place in its own anchored coordinates. It
    // is then moved to the actor, where it stays, and the difference is the way to cover.
    streak.SetWorldPosition(Vector3(target.Heart(), 0));
    const Vector2 end = streak.AnchoredPosition;
    streak.SetWorldPosition(Vector3((*actor)->Heart(), 0));
    const Vector2 way = end - streak.AnchoredPosition;
    // A way of (300, 400) gives a length of 500 and a turn of about 53 degrees.
    streak.SizeDelta.x = glm::length(way);
    streak.Rotation.z = glm::degrees(std::atan2(way.y, way.x));
    // A way of (-300, 0) turns it by 180 degrees, which would put it upside down; the negative
    // scale turns it back.
    streak.Scale.y = way.x < 0 ? -1 : 1;  // it always sags
    Streak->Play();
}

Routine BattleModal::SpawnEffect(std::string name, Vector2 place) {
    // Effects that the opening did not foresee are fetched here, before the spawn that needs them.
    co_await EffectSpawnManager::LoadEffects({name});
    EffectSpawnManager::SpawnEffect(name, place, false, EffectLayer);
}

// ---- the end

Routine BattleModal::DoHideBattleModal() { co_await Tween::Alpha(canvasGroup, 0, FadeSeconds).Ended(); }

std::shared_ptr<Sprite> BattleModal::JinkiCutIn(int weapon) const {
    return jinkiCutingSprites.at(static_cast<size_t>(weapon));
}

void BattleModal::DOCLOSE(bool fade) {
    Browser::SkipCheckCurtain = false;
    // Copied before the modal closes, as the result is handed over with it.
    ModalResult = stateMachine->Result;
    const auto close = [this] { Close(); };
    // After DoHideBattleModal the alpha is 0 already, so the modal closes at once instead of
    // spending another half second on a fade that nobody sees.
    fade && canvasGroup->Alpha > 0 ? void(Tween::Alpha(canvasGroup, 0, FadeSeconds).OnEnd(this, close)) : close();
    if (GameSetting::UseEffectAbFile) EffectSpawnManager::ReleaseAllCacheTextures();
}
