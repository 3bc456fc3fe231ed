/*
 * Runs the start-up as one long coroutine, StartUp, which takes its steps in a fixed order and
 * waits for them. The loading steps go through Try, which shows an error and repeats the step
 * until it succeeds; Tell puts up the panel and waits for the flag that TryAgain sets. Sheets,
 * templates and native data report to the same gauges through RedrawGauge. At the end the first
 * page or the first question opens, and the component destroys its own object.
 */
#include "boot/initialize_scene.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "boot/boot_movie.h"
#include "boot/dependency_resolver.h"
#include "boot/initialize_download_panel.h"
#include "boot/initialize_title_selector.h"
#include "boot/native_data.h"
#include "content/sheets/data_downloader.h"
#include "core/cam_scaler.h"
#include "core/debug_command.h"
#include "core/debug_log.h"
#include "core/game_setting.h"
#include "core/scene_load_manager.h"
#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/image_pass.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/input/application.h"
#include "engine/objects/scene.h"
#include "engine/services/paths.h"
#include "engine/services/preferences.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"
#include "engine/ui/slider.h"
#include "game/board/effects/effect_spawn_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/game_manager.h"
#include "game/training/events/event_gallery_save_data.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "input/hid.h"
#include "save/qav_coin_manager.h"
#include "save/qav_option_data_manager.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/fade_modals.h"
#include "ui/dialogs/yes_no_dialogue_modal.h"
#include "ui/pages/browser.h"
#include "ui/pages/curtains.h"
#include "ui/pages/prepare_screen.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/common_text_manager.h"

DESCRIBE(InitializeScene) {
    c.Base<Component>();
    c.Field("Root", &InitializeScene::Root);
    c.Field("ProgressPanel", &InitializeScene::ProgressPanel);
    c.Field("ProgressSlider", &InitializeScene::ProgressSlider);
    c.Field("ProgressText", &InitializeScene::ProgressText);
    c.Field("LoadingProgressSlider", &InitializeScene::LoadingProgressSlider);
    c.Field("LoadingProgressText", &InitializeScene::LoadingProgressText);
    c.Field("BackgroundGray", &InitializeScene::BackgroundGray);
    c.Field("Loading", &InitializeScene::Loading);
    c.Field("TitleSelector", &InitializeScene::TitleSelector);
    c.Field("DownloadPanel", &InitializeScene::DownloadPanel);
    c.Field("ErrorPanel", &InitializeScene::ErrorPanel);
    c.Field("ErrorText", &InitializeScene::ErrorText);
    c.Field("Again", &InitializeScene::Again);
    c.Operation("TryAgain", &InitializeScene::TryAgain);
    c.Operation("Quit", &InitializeScene::Quit);
    c.Static("StartUrl", &InitializeScene::StartUrl);
    c.Static("TitleSelectorEnabled", &InitializeScene::TitleSelectorEnabled);
    c.Static("SkipTitleMovie", &InitializeScene::SkipTitleMovie);
}

namespace {

constexpr int gaugeMaximum = 30;
constexpr const char* firstStartOptions = "FirstOptionSettings.dat";  // in the progress of who has started before

// Those of ordinary play, with what is switched on in them.
struct UsualShader {
    const char* name;
    std::vector<const char*> keywords;
};
// One entry is one drawing with one set of keywords, so a shader used both with and without a
// keyword stands here twice, as Glyph does.
const UsualShader usualShaders[] = {
    {"Text", {"OUTLINE_ON", "UNDERLAY_ON"}},
    {"Flat", {}},
    {"Mesh", {}},
    {"Transparent", {}},
    {"Pixelate", {}},
    {"CRT", {}},
    {"Glyph", {}},
    {"Glyph", {"OUTLINE_ON"}},
    {"VYX/game_flash_pixel_shader_n_c_ct_1", {}},
    {"VYX/game_flash_pixel_shader_n_c_c_1", {}},
};

// A driver may take longer for a new shader than a frame has. Drawn once, into a pixel, it is ready.
void WarmUp(const UsualShader& shader) {
    Material material(Shader::Find(shader.name));
    for (const char* keyword : shader.keywords) material.SetKeyword(keyword, true);
    const auto pixel = Texture::ToDrawInto(1, 1), picture = Texture::ToDrawInto(1, 1);
    DrawInto(*pixel, *picture, &material);
}

Routine WatchMovie(Ref<GameVideoPlayer> movie) {
    movie->FadeIn();
    // Gives the film time to begin; if IsPlaying were still false at the first look, the wait
    // below would end at once.
    co_await Seconds(1);
    co_await Until([movie] { return !movie->IsPlaying(); });
}

}  // namespace

// Both begin unseen: RedrawGauge decides whether the text is shown, and ShowLoading fades the
// panel in.
void InitializeScene::OnWake() {
    ProgressText->GetObject().SetActive(false);
    ProgressPanel->Get<CanvasGroup>()->Alpha = 0;
}

void InitializeScene::Quit() { Application::Quit(); }

Routine InitializeScene::StartUp() {
    const bool hasSave = SimpleSaveTextFile::CheckFileExistBase("QavSaveData.dat", SimpleDirRoot::PersistentDataPath);
    progressTotal = hasSave ? 2 : 3;
    // Only a starting value: the title selector's Save replaces it when a platform to try out is
    // chosen.
    GameSetting::CurrentPlatformCache = RunPlatform::WindowsPlayer;
    // Off while loading. The title selector turns it on for its own buttons, and its start button
    // turns it off again.
    Hid::Enabled = false;

    co_await Try(&InitializeScene::Configure);
    co_await StartRoutine(PlayOpeningMovie());
    SimpleGuideController::CheckPlatform();
    co_await Try(&InitializeScene::LoadProgress);
    ShowLoading();
    co_await Try(&InitializeScene::PreloadGamePages);
    co_await Try(&InitializeScene::LoadContent);
    EventGallerySaveData::Instance().Init();
    co_await Try(&InitializeScene::LoadSheets);
    co_await Try(&InitializeScene::PreloadAssets);
    co_await Try(&InitializeScene::CreateNativeData);

    Hid::Enabled = true;
    BackgroundGray->SetActive(true);
    ProgressPanel->SetActive(false);
    co_await StartRoutine(CloseBootScreen());
    if (!SkipTitleMovie) co_await StartRoutine(ShowTitleWarning());
    if (TitleWarningModal::Instance) TitleWarningModal::Instance->Close();  // an error has left it there
    if (CurtainView::HasInstance()) Browser::SetFaderParent(&CurtainView::Instance->GetObject());
    // Asked for only after the preloading, since an address from outside is checked against the
    // names of the preloaded templates.
    const std::string startUrl = GetStartUrl();
    CamScaler::SetDefaultResolution();
    if (GameSetting::IsTouchMode()) {
        if (QAVOptionDataManager::HasKey("FPS")) GameSetting::SettingFrameRate(QAVOptionDataManager::GetInt("FPS"));
        GameSetting::SettingDefaultResolution();
    }

    if (SimpleSaveTextFile::CheckStockTextExists(firstStartOptions)) {
        if (GameSetting::KvNativeEnabled) co_await Try(&InitializeScene::OpenStoryLibrary);
        const auto option = std::make_shared<PageOption>();
        option->Param = startUrl;
        Browser::GoTo(startUrl, option);
    } else {
        co_await Try(&InitializeScene::AskFirstQuestion);
    }
    if (TitleSelector) Destroy(&TitleSelector->GetObject());
    Destroy(&ErrorPanel->Root());
    // Comes last, because nothing after it may touch the members of this component.
    Destroy(&GetObject());
}

Routine InitializeScene::Configure() {
    DependencyResolver::ResolveConfig();
    DebugLog::Put("init resolution value {0}", CamScaler::CurrentScreenInfo->OriginalHeight);
    DebugCommand::Run("DebugTools");
    if (GameSetting::RomType == 2) {
        // In this build the title selector hides itself and starts at once, so the boot screen is
        // covered and made transparent, too.
        Browser::Instance->Fader->SetFader(Color::Black(), 1);
        Root->Alpha = 0;
    }
    // A selector that is switched off neither starts by itself nor loads its choices. Without this
    // call the wait below would not end.
    if (TitleSelector && !TitleSelectorEnabled) TitleSelector->Unlock();
    // The selector, when enabled, writes the region and the input and data switches into
    // GameSetting as it unlocks, so what follows must not run before that.
    co_await Until([this] { return !TitleSelector || !TitleSelector->Locked; });
    co_await DependencyResolver::ResolveConfigCoroutine();
    DebugCommand::Run("DebugTools");
    co_await Seconds(0.1);
}

// Each new try runs the step from its beginning, so a step must bear being run more than once,
// even after it got halfway. Only a std::exception is caught; anything else leaves StartUp.
Routine InitializeScene::Try(Step step) {
    for (;;) {
        std::string error;
        try {
            co_await (this->*step)();
            co_return;
        } catch (const std::exception& e) {
            // The text is kept for later because C++ allows no co_await inside a handler, and the
            // player's answer has to be awaited.
            error = e.what();
        }
        Log::Error("start-up: {}", error);
        // Decided by the text alone: an error that names a path inside the persistent folder gets
        // the advice without a new installation, since that would not replace the file.
        const bool isPlayersOwn = error.find(Paths::Persistent().string()) != error.npos;
        error += isPlayersOwn
                     ? "\n\nPut that right and try again. It lies in your own folder, which a new installation "
                       "leaves as it is."
                     : "\n\nPut that right and try again, or install the game anew.";
        co_await Tell(error, "Try again");
    }
}

// The texts are taken by value, since a coroutine may outlive a temporary passed by reference. The
// one button serves for trying again and for going on, so its label is set each time.
Routine InitializeScene::Tell(std::string what, std::string answer) {
    Browser::Instance->Fader->SetFader(Color::Black(), 0);  // a cover would hold back the answer, too
    ErrorText->SetText(what);
    Again->GetObject().GetInChildren<Text>(true)->SetText(answer);
    ErrorPanel->SetActive(true);
    if (EventSystem::Instance) EventSystem::Instance->Select(&Again->GetObject());
    // TryAgain only sets this flag. It is cleared before the wait, so that an earlier press does
    // not answer the new message.
    tryAgain = false;
    co_await Until([this] { return tryAgain; });
    ErrorPanel->SetActive(false);
}

// ---- the steps

Routine InitializeScene::PlayOpeningMovie() {
    const auto movie = GameVideoPlayer::Instance;
    if (!movie) co_return;
    const auto sound = movie->VideoPlayer->Get<AudioSource>();
    // The player's level scales the volume the source already has: 0.8 with a level of 0.5 gives
    // 0.4. Without a stored level the factor is 1 and nothing changes.
    sound->SetVolume(sound->Volume() * Preferences::Float("MusicLevel", 1));
    co_await StartRoutine(WatchMovie(movie));
    movie->HideVideo();
    Destroy(&movie->GetObject());
}

Routine InitializeScene::LoadProgress() {
    SimpleSaveTextFile::ReadSaveData();
    // Before anything is stored, so that who quits here is told again.
    if (const std::string damaged = SimpleSaveTextFile::DamagedSave().string(); !damaged.empty())
        co_await Tell("The stored progress was damaged. It was kept as " + damaged + "; a new game begins.", "Go on");
    // From now on nothing that was won is lost with the window.
    static const ListenerId stores [[maybe_unused]] = Application::OnQuit.Add(nullptr, [] {
        // The static above is initialised once, so a step repeated by Try does not add a second
        // listener and store twice.
        if (RunState::StoresWhenClosed()) SimpleSaveTextFile::StoreSaveData();
    });
    CharacterSaves::PutDamagedNamesAside();
    QAVUserData::Instance->CheckDataAndLoad();
    QAVCoinManager::DoInit();
    GachaCardAndPresentManager::Instance->DoInit();
    QAVOptionDataManager::DoInit();
    EffectSpawnManager::DoInit();
    // Who starts for the first time gets the language of the system. This must be settled before
    // LoadContent, where TextLang decides which language package counts and which files are
    // fetched.
    if (!SimpleSaveTextFile::CheckStockTextExists(firstStartOptions)) {
        const LanguageKey language = GameSetting::PlatformSystemLanguageKey();
        GameSetting::Lang = GameSetting::TextLang = GameManager::LanguageKeyToLangType(language);
    }
}

void InitializeScene::ShowLoading() {
    // The cover goes up first, so that the change from the boot screen to the loading screen
    // happens behind it. The fade that follows is not awaited here; its promise is kept for
    // CloseBootScreen.
    Browser::Instance->Fader->SetFader(Color::Black(), 1);
    loadingShown = Browser::FadeIn(1);
    Loading->GetObject().SetActive(true);
    Root->GetObject().SetActive(false);
    Root->Alpha = 0;
    Tween::Alpha(ProgressPanel->Get<CanvasGroup>(), 1, 0.5f).Delay(1);
}

Routine InitializeScene::PreloadGamePages() { co_await PreloadScene("GamePages"); }

Routine InitializeScene::LoadContent() {
    // Without downloads the panel is not called at all, so nothing is mounted here, not even the
    // embedded packs.
    if (!GameSetting::EnableDownload) co_return;
    // If the second call fails, Try begins here again. The package is there by then, so no dialog
    // opens and the packs are only mounted anew.
    co_await DownloadPanel->DownloadInitialPack();
    co_await DownloadPanel->DownloadCfs();
}

Routine InitializeScene::LoadSheets() {
    AudioSystem::SwitchAroundBgm("all/sound/bgm/QAV_SE_048", true, true);  // the waves, until the title
    const auto redraw = [this](const std::string& text, int done, int of) { RedrawGauge(text, done, of); };
    co_await DataDownloader::DoInitializeDownload(redraw, progressTotal);
    CommonTextManager::Instance->CheckLocationId();
    if (AudioSystem::HasInstance()) AudioSystem::Instance->InitAudioFileNameDictionary();
}

// The holders in these scenes hand their templates over as soon as they wake.
Routine InitializeScene::PreloadScene(std::string scene) {
    const Promise<> loaded = Scenes::Load(scene, LoadMode::Added);
    loaded.Catch(nullptr, [](std::exception_ptr) {});  // raised here
    co_await loaded;
    // Hands a failed load on to Try. The unloading below is reached only by a scene that was
    // loaded.
    if (loaded.Error()) std::rethrow_exception(loaded.Error());
    co_await Scenes::Unload(scene);
}

Routine InitializeScene::PreloadAssets() {
    co_await SceneLoadManager::Instance->LoadUiAbFiles();
    const char* const scenes[] = {"QavCommonViews",  "QavInGameViews", "QavOutGameViews", "QavOutGameBattleViews",
                                  "QavVendingViews", "QavHelpViews",   "QavViews"};
    int done = 0;
    for (const char* scene : scenes) {
        // The seven scenes give 2, 6, 10 and so on up to 26 of 30, so the gauge is not empty at
        // the first scene and not yet full at the last.
        RedrawGauge("2/" + std::to_string(progressTotal), 4 * done++ + 2, gaugeMaximum);
        co_await PreloadScene(scene);
    }
}

Routine InitializeScene::CreateNativeData() {
    if (!GameSetting::EnableDownload) co_return;
    const auto redraw = [this](float part) {
        // The part runs from 0 to 1, and the cast cuts off the fraction: 0.5 gives 15 of 30, 0.99
        // gives 29.
        RedrawGauge(fmt::format("3/{}", progressTotal), static_cast<int>(part * gaugeMaximum), gaugeMaximum);
    };
    co_await NativeData::Extract(redraw);
    // Fills the gauge whatever the last report was; the frame awaited after it lets the full gauge
    // be seen.
    RedrawGauge(fmt::format("{0}/{0}", progressTotal), gaugeMaximum, gaugeMaximum);
    co_await NextFrame();
}

Routine InitializeScene::CloseBootScreen() {
    co_await loadingShown;  // a quick start would only flicker
    // ShowLoading has switched this object on. If it is off by now, black is set at once and the
    // boot screen's own alpha goes to 0 instead.
    if (Loading->GetObject().IsActive()) {
        Loading->SetBool("Out", true);
        co_await Browser::FadeOut(0.5f);
    } else {
        Browser::Instance->Fader->SetFader(Color::Black(), 1);
        co_await Tween::Alpha(Root, 0, 0.5f / GameSetting::FadeSpeed).Ended();
    }
}

// Opens the notice first and prepares pages and shaders behind it, one shader a frame, while the
// player reads. With SkipTitleMovie this work is left out as well.
Routine InitializeScene::ShowTitleWarning() {
    Browser::ShowModal("TitleWarningModal");
    PrepareScreen("EmptyPage");
    PrepareScreen("YesNoDialogueModal");
    // Only AskFirstQuestion leads to this page, and only for players without that entry.
    if (!SimpleSaveTextFile::CheckStockTextExists(firstStartOptions)) PrepareScreen("QavFirstTimeOption");
    for (const UsualShader& shader : usualShaders) {
        if (Screen::IsHeadless()) break;
        WarmUp(shader);
        co_await NextFrame();
    }
    // The picture is complete only at the end of the frame. The copy is dropped afterwards; what
    // counts is that one has been made.
    co_await EndOfFrame();
    std::shared_ptr<Texture> copy;  // such as a battle begins with
    Screen::CopyPicture(copy);
    co_await Until([] { return !Browser::ExistModal("TitleWarningModal"); });
}

Routine InitializeScene::OpenStoryLibrary() {
    GameManager::Instance->Init(false);
    // With nothing to await, this alone makes the method a coroutine, so that it has a Routine to
    // give to Try.
    co_return;
}

Routine InitializeScene::AskFirstQuestion() {
    co_await Until([] { return GameManager::HasInstance(); });
    // Takes away the cover that CloseBootScreen leaves, which would hide the question.
    Browser::Instance->Fader->SetFader(Color::Black(), 0);
    co_await Browser::GoTo("EmptyPage");
    YesNoDialogueOption question;
    question.Message = CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup::OutGameAll, "first_start");
    question.UesSizeMockup = YesNoSzieType::X1000_Y360;
    question.UseBackGround = question.UseFullScreenButton = question.OnlyYes = true;
    // Not awaited: StartUp goes on and destroys this component while the question is still open,
    // so the callback captures nothing of it.
    YesNoDialogueModal::Ask(question).Then(nullptr, [] {
        const auto page = std::make_shared<PageOption>();
        page->ClearHistory = true;
        Browser::GoTo("QavFirstTimeOption", page);
    });
}

// ---- small things

void InitializeScene::RedrawGauge(const std::string& text, int done, int total) {
    // A total of 0 is taken as 1, so 0 of 0 shows an empty gauge instead of dividing by zero.
    const float part = static_cast<float>(done) / static_cast<float>(std::max(1, total));
    ProgressSlider->SetValue(part);
    LoadingProgressSlider->SetValue(part);
    ProgressText->SetText(text);
    LoadingProgressText->SetText(text);
    LoadingProgressText->GetObject().Parent()->SetActive(true);
    ProgressText->GetObject().SetActive(GameSetting::DebugMenuEnabled);
    // Reports can come very often, so only each sixtieth call is logged, counted through all
    // steps, and those that fill the gauge.
    if (++redraws % 60 == 0 || done == total) Log::Info("progress: {}", text);
}

// Goes from one source to the next: a link from outside, then StartUrl, then the title page. A
// refused link leaves StartUrl in force.
std::string InitializeScene::GetStartUrl() {
    std::string url = StartUrl;
    if (const std::string left = UrlSchemeReceiver::GetUrlScheme(); !left.empty()) {
        // From outside, only a page that exists may be opened. A template bears its class's name.
        const std::string page = PageAddress::Parse(left).page;
        const auto templates = ResourceCache::PreloadedNames();
        const Type* type = Type::Find(page);
        // Both are needed: a class that derives from Page, and a preloaded template of the same
        // name.
        const bool known = type && type->DerivesFrom(typeid(Page)) && std::ranges::count(templates, page) > 0;
        if (known) url = left;
        if (!known) Log::Warning("no page {}; the title opens", left);
    }
    if (url.empty()) return "TitlePage?omake=success";
    Log::Info("URLが指定されました, url={0}", url);
    return url;
}
