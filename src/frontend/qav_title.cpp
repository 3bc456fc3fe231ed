/*
 * Runs the title from its activation to the next page. OnActivatePage fills in the texts and
 * pictures and starts Open, which loads behind a loading modal and only then lets Greet lift the
 * black screen, start the music and voice, and admit input. A press goes from OnFrame to
 * PlayStart, which merely plays the prompt's state; GoToMainMenu then starts Leave, towards the
 * menu or the introduction. isOnChange is shared by loading and leaving and holds off both steps
 * meanwhile. musicVolume is filled only while the voice keeps the music lowered.
 */
#include "frontend/qav_title.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/scene_load_manager.h"
#include "core/util/for_now.h"
#include "engine/objects/time.h"
#include "frontend/introduction.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/character_saves.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/hid.h"
#include "ui/dialogs/loading_modal.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/pages/replace_page.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/pages/ui_loading.h"
#include "ui/texts/common_text_manager.h"

DESCRIBE(QavTitle) {
    c.Base<Page>();
    c.Field("VersionNumber", &QavTitle::VersionNumber);
    c.Field("BlackScreen", &QavTitle::BlackScreen);
    c.Field("StartBtnImg", &QavTitle::StartBtnImg);
    c.Field("StartWords", &QavTitle::StartWords);
    c.Field("ConsoleStartBtnSprite", &QavTitle::ConsoleStartBtnSprite);
    c.Field("TouchStartBtnSprite", &QavTitle::TouchStartBtnSprite);
    c.Field("JPTitleVoice", &QavTitle::JPTitleVoice);
    c.Field("OtherTitleVoice", &QavTitle::OtherTitleVoice);
    c.Field("Runa", &QavTitle::Runa);
    c.Field("RunasInks", &QavTitle::RunasInks);
    c.Operation("PlayStart", &QavTitle::PlayStart);
    c.Operation("GoToMainMenu", &QavTitle::GoToMainMenu);
}

namespace {

// What the title may be asked to load. The address can come from outside, and most jumps of the story name no scene.
constexpr std::string_view board = "QavMainGame";
constexpr std::string_view knownScenes[] = {board,          "Cottage",           "BeachHouse",    "Hospital",
                                            "QuibbelHouse", "Factory",           "VendingTQM",    "VendingGTQ",
                                            "VendingTQY",   "TestHidController", "TestPlayerSlot"};

// An unknown name becomes the empty string, which Load takes as no scene. So "Cottage" passes,
// while the "3:5" of a story jump, which TitlePage hands on as well, just opens the title.
std::string KnownScene(const std::string& name) {
    return std::ranges::find(knownScenes, name) == std::end(knownScenes) ? "" : name;
}

}  // namespace

void QavTitle::OnActivatePage(PageOptionPtr option) {
    const bool touch = GameSetting::IsTouchMode();
    VersionNumber->SetText("ver " + GameSetting::BuildVersion);
    StartBtnImg->Sprite = touch ? TouchStartBtnSprite : ConsoleStartBtnSprite;
    if (CharacterSaves::IsRunInProgress()) StartWords->Key = "title_continue";
    StartWords->DoUpdate();
    Runa->SetActive(!InBugWorld());
    RunasInks->SetActive(InBugWorld());
    AudioSystem::StopBGMAndAroundBGM();
    BlackScreen->Color = Color::Black();
    StartRoutine(Open(KnownScene(option->GetStringParam("scene"))));
    Collection().InitWrCardIndexDic();
    Collection().InitPrIndexDic();
    if (GameSetting::Is43Ratio()) Log::Info("4:3");
}

// It opens, whatever could not be loaded.
Routine QavTitle::Open(std::string scene) {
    co_await StartRoutine(LoadBehindWaves(std::move(scene)));
    Greet();
}

Routine QavTitle::LoadBehindWaves(std::string scene) {
    // Covers the wait for the modal's end too, so neither PlayStart nor GoToMainMenu acts before
    // the loading screen is gone.
    const ForNow loading(this, isOnChange, true);
    co_await StartRoutine(Load(std::move(scene)));
    if (LoadingModal::Instance) LoadingModal::Instance->DoClose();
    co_await Until([] { return !Browser::ExistModal("LoadingModal"); });
}

Routine QavTitle::Load(std::string scene) {
    UiLoading::SetEnable(false);
    AudioSystem::Instance->Bgm->SetClip(nullptr);  // or the board's tune comes back until the title's is there
    AudioSystem::Instance->aroundBgm->SetClip(nullptr);
    if (!LoadingModal::Instance) Browser::ShowModal("LoadingModal");  // which brings the waves back
    // The board is left out here because it is entered below through its stored run, not as a
    // scene by itself.
    if (!scene.empty() && scene != board) co_await SceneLoadManager::Instance->LoadTargetScene(scene, LoadMode::Alone);
    if (GameSetting::KvNativeEnabled) co_await QavEventDramaView::WaitForReady();
    // The order matters: the stored run is loaded only if the board was asked for and a run is in
    // progress. With "Cottage", with no scene, or when loading the run fails, the routine ends
    // here and the title greets as usual.
    if (scene != board || !CharacterSaves::IsRunInProgress() || !BoardPassage::LoadStoredRun()) co_return;
    co_await BoardPassage::CoverForEntering(BoardPassage::Cover::AtOnce);
    if (InBugWorld()) QAVUserData::BugWorldData::SetAudioMuteState(false);
    co_await BoardPassage::Enter();
}

void QavTitle::Greet() {
    // Until now the limit was HUGE_VAL, so OnFrame let nothing through. One more second keeps a
    // press made during loading from starting the game at once.
    allowInputAt = Time::Now() + 1;
    Tween::Alpha(BlackScreen, 0, 0.5f);
    auto& bugWorld = QAVUserData::Instance->bugWorldData;
    if (bugWorld.FinalBUGWorldMode) {
        bugWorld.SetBGMState(1);
        bugWorld.SetSEState(0);
    }
    AudioSystem::SetMute(false);
    AudioSystem::SwitchBgm("QAV_BGM_001", true);
    // Ends a voice routine still running from an earlier greeting, so that two never lower the
    // music together.
    titleVoice.Stop();
    titleVoice = StartRoutine(PlayTitleVoice());
    BugWorldEffectManager::ShowFlicker(bugWorld.FinalBUGWorldMode);
}

void QavTitle::OnFrame() {
    // A held button counts like a fresh press, so one kept down since loading starts the game as
    // soon as the second is over.
    if (Time::Now() < allowInputAt || !Hid::Enabled || !(Hid::AnyDown() || Hid::AnyHold())) return;
    PlayStart();
}

void QavTitle::PlayStart() {
    const auto prompt = StartBtnImg->Get<UIPlayable>();
    // OnFrame calls this on every frame a button is held; the check for "fl_ok" keeps the state
    // and its sound from starting over.
    if (isOnChange || prompt->IsCurrent("fl_ok")) return;
    prompt->Play("fl_ok");
    AudioSystem::J7_DecideSe();
}

void QavTitle::GoToMainMenu() {
    if (!isOnChange && !Browser::ExistModal("LoadingModal")) StartRoutine(Leave());
}

// The next page ends it. Until one comes, the player may try again.
Routine QavTitle::Leave() {
    {
        // The block ends before the prompt goes back to "fl_wait", so isOnChange is already
        // cleared when the player can press again.
        const ForNow leaving(this, isOnChange, true);
        co_await StartRoutine(HasSeenIntroduction() ? GoToMenu() : PlayIntroduction());
        co_await Until([] { return !Browser::IsChangingPage(); });
    }
    Browser::FadeIn(0.5f);
    // Takes back the black that PlayIntroduction has laid over the screen; after a failed way to
    // the menu it changes nothing.
    Tween::Alpha(BlackScreen, 0, 0.5f);
    StartBtnImg->Get<UIPlayable>()->Play("fl_wait");
}

Routine QavTitle::GoToMenu() {
    const auto option = std::make_shared<PageOption>();
    option->ClearHistory = option->Fade = true;
    option->FadeColor = Color::White();
    co_await Browser::GoTo("QavMenu", option);
}

// No coroutine itself: the fade and the end of the voice happen at the call, and only the returned
// story routine is waited for.
Routine QavTitle::PlayIntroduction() {
    Tween::Alpha(BlackScreen, 1, 0.5f);
    StopTitleVoice();
    return playBeginningStoryEvent();
}

void QavTitle::OnFinishPage() {
    StopTitleVoice();
    // The menu begins with a notice, and shows its hints after that.
    if (EventManager::Instance->IsShowFragmentStoryEventMessage(false)) {
        SimpleGuideController::LockTargetPageOrModal("QavMenu");
    }
}

// ---- the voice, and the music below it

const std::shared_ptr<Sound>& QavTitle::TitleVoice() const {
    // In the Asia region the Japanese voice is used whatever the text language.
    const bool japanese = CommonTextManager::CurrentUseLanguage == LanguageKey::JP;
    return GameSetting::Region == Master::Region::Asia || japanese ? JPTitleVoice : OtherTitleVoice;
}

Routine QavTitle::PlayTitleVoice() {
    co_await Seconds(2);
    const auto voice = TitleVoice();
    if (!voice) co_return;
    AudioSystem& sound = *AudioSystem::Instance;
    // Keeps the full volume for RaiseMusic and marks the music as lowered. From 0.8, for example,
    // it fades to 0.16.
    musicVolume = sound.Bgm->Volume();
    FadeMusic(*musicVolume * 0.2f);
    // It is a voice, but it goes the way of the effects.
    const float effects = std::exchange(sound.mainSEVolume, sound.VoiceVolume);
    AudioSystem::PlaySe(voice);
    // Nothing is awaited between the swap and this line, so no other routine gets to play an
    // effect at the voice's volume.
    sound.mainSEVolume = effects;
    // The music starts to rise shortly before the voice ends: after 9.5 seconds of a voice of 10.
    co_await Seconds(voice->Length() * 0.95);
    RaiseMusic();
}

void QavTitle::FadeMusic(float volume) {
    // The old fade has to go first, or both would set the volume. The new one starts from the
    // current volume, so breaking off halfway makes no jump.
    musicFade.Kill();
    const auto music = AudioSystem::Instance->Bgm;
    musicFade = Tween::Number(music, music->Volume(), volume, 1.5f, [music](float v) { music->SetVolume(v); });
}

void QavTitle::RaiseMusic() {
    // Emptying musicVolume makes a second call do nothing, and before the voice has lowered the
    // music there is nothing to raise.
    if (musicVolume) FadeMusic(*std::exchange(musicVolume, std::nullopt));
}

void QavTitle::StopTitleVoice() {
    // The routine is stopped before the music is raised, so it can't lower it again afterwards. On
    // the way into the introduction this method may run twice, there and in OnFinishPage.
    titleVoice.Stop();
    RaiseMusic();
    if (const auto& voice = TitleVoice()) AudioSystem::StopSe(voice->Name);
}
