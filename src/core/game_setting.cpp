/*
 * Makes the game's settings reachable by name and applies those that depend on the device: touch
 * mode, language, frame rate and resolution. For the resolution, SettingDefaultResolution chooses
 * between the stored option and the screen's own height, SettingResolution postpones the change,
 * and ChangeResolution checks the height and applies it. Frame rate and resolution are left alone
 * outside touch mode. CamScaler must have calculated the screen before a resolution is set, since
 * its stored result is dereferenced.
 */
#include "core/game_setting.h"

#include <SDL_locale.h>
#include <SDL_stdinc.h>

#include <cmath>

#include "core/cam_scaler.h"
#include "core/debug_log.h"
#include "core/util/promise_ex.h"
#include "engine/draw/screen.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "save/qav_option_data_manager.h"  // upwards: the player's resolution is an option

DESCRIBE(GameSetting) {
// Takes the registered name from the member itself, so renaming a member also renames the key by
// which a configuration sets it.
#define SETTING(name) c.Static(#name, &GameSetting::name)
    SETTING(CfsUrl);
    SETTING(CfsTag);
    SETTING(EnableDownload);
    SETTING(EmulateResourceCacheDelay);
    SETTING(UseEffectAbFile);
    SETTING(UseSceneAssetbundle);
    SETTING(IsOnUseSceneAssetbundle);
    SETTING(TextLang);
    SETTING(Lang);
    SETTING(VoiceLang);
    SETTING(Region);
    SETTING(BuildVersion);
    SETTING(BuildType);
    SETTING(BuildNumber);
    SETTING(CommitId);
    SETTING(RomType);
    SETTING(IsAlphaVersion);
    SETTING(UseDebugPlatform);
    SETTING(DebugPlatform);
    SETTING(CurrentPlatformCache);
    SETTING(TouchEnabled);
    SETTING(HidePadUi);
    SETTING(IsUsingHover);
    SETTING(FadeSpeed);
    SETTING(SkipLogo);
    SETTING(KvNativeEnabled);
    SETTING(UseNativeDataFromLocal);
    SETTING(UseNativeDataFromLite);
    SETTING(SaveDataAllOpen);
    SETTING(UseAlternateOpeningSong);
    SETTING(BootUrlProgress);
    SETTING(UseEncodeSaveData);
    SETTING(DebugMenuEnabled);
    SETTING(DebugSpeedUpEnabled);
    SETTING(ILoggerEnabled);
    SETTING(ITouchableEnabled);
    SETTING(DebugAlwaysHappenSrEvent);
    SETTING(TrialClear);
    SETTING(TrialClearOnce);
    SETTING(TrialTimeOut);
    SETTING(TrialDead);
    SETTING(TrialImmortal);
    SETTING(TrialInferenceDifficulty);
    SETTING(TrialIActionDifficulty);
    SETTING(DebugAutoLoadNo);
    SETTING(DebugAutoSelectMenuNo);
    SETTING(DebugStartEnabled);
    SETTING(DebugStartChapter);
    SETTING(DebugStartScene);
    SETTING(DebugStartSubscene);
#undef SETTING
}

namespace {

bool IsMobile(RunPlatform platform) { return platform == RunPlatform::Android || platform == RunPlatform::IPhone; }

// "ja", "zh" or "en" and so on.
std::string SystemLanguage() {
    SDL_Locale* locales = SDL_GetPreferredLocales();
    // SDL may return no list, and an entry may have no language; both give "en". The text is
    // copied into a string before the list is freed.
    const std::string language = locales && locales->language ? locales->language : "en";
    SDL_free(locales);
    return language;
}

void ChangeResolution(int wanted) {
    const int own = CamScaler::DeviceHeight();
    // -1 stands for the screen's own height. With an own height of 1080, a wish for 720 sets 720,
    // while 1080 and -1 both set 0. A wish for 1440 is refused and leaves the resolution as it
    // was.
    const int height = wanted == -1 ? own : wanted;
    if (height > own) {
        DebugLog::Put("元の解像度{0}より高い {1}p は設定できません", own, height);
        Log::Error("元の解像度より高い {0}p は設定できません", height);
        return;
    }
    Screen::SetHeight(height == own ? 0 : height);  // the highest goes with the window
    DebugLog::Put("{0}で解像度を {1}x{2} に設定しました", Screen::IsFullScreen() ? 1 : 0, Screen::Width(),
                  Screen::Height());
}

}  // namespace

bool GameSetting::IsMobilePlatform() { return IsMobile(CurrentPlatformCache); }

// With UseDebugPlatform on, DebugPlatform alone decides, so touch mode can be tried on a desktop
// or turned off on a phone.
bool GameSetting::IsTouchMode() { return UseDebugPlatform ? IsMobile(DebugPlatform) : IsMobilePlatform(); }

bool GameSetting::Is43Ratio() {
    // The tolerance of 0.1 admits near shapes: 1280x1024 is 1.25 and counts, while 3:2 is 1.5 and
    // doesn't. A portrait screen of 3:4 doesn't count either.
    return std::abs(4.0f / 3 - static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height())) < 0.1f;
}

LanguageKey GameSetting::PlatformSystemLanguageKey() {
    const std::string language = SystemLanguage();
    Log::Info("Check Platform System Language Key : {0}", language);
    const bool chinese = language == "zh", japanese = language == "ja";
    // The region limits which languages can result. An English system in Asia gets JP, and a
    // Chinese one in Europe gets US; only Global can yield all three.
    switch (Region) {
        case Master::Region::Asia: return chinese ? LanguageKey::ZH : LanguageKey::JP;
        case Master::Region::NorthAmerica:
        case Master::Region::Europe: return japanese ? LanguageKey::JP : LanguageKey::US;
        case Master::Region::Global: return chinese ? LanguageKey::ZH : japanese ? LanguageKey::JP : LanguageKey::US;
    }
    // Reached only when Region holds none of the values above.
    return LanguageKey::JP;
}

void GameSetting::SettingFrameRate(int value) {
    if (!IsTouchMode()) return;
    Time::SetTargetFrameRate(value);
    Log::Info("{0}FPS に設定しました", value);
}

void GameSetting::SettingResolution(int height) {
    if (!IsTouchMode()) return;
    DebugLog::Put("解像度変更 ori:{0} target:{1}", CamScaler::CurrentScreenInfo->OriginalHeight, height);
    // The height is captured by value because the change runs after this call has returned. Until
    // then Screen still reports the old size.
    PromiseEx::Delay(1).Then(nullptr, [height] { ChangeResolution(height); });
}

void GameSetting::SettingDefaultResolution() {
    Log::Info("Setting Default Resolution");
    const int own = -1;
    if (QAVOptionDataManager::HasKey("Resolution")) {
        const bool highest = QAVOptionDataManager::GetInt("HighestResolution") == 1;
        const int stored = QAVOptionDataManager::GetInt("Resolution");
        const bool fits = stored <= CamScaler::DeviceHeight();  // it may have been chosen for a larger window
        // A stored height of 1080 on a screen 720 high falls back to the screen's own. The option
        // itself isn't rewritten, so the choice applies again once it fits.
        SettingResolution(highest || !fits ? own : stored);
        return;
    }
    SettingResolution(own);
    // Records the highest resolution as the choice on a first start, but leaves an existing entry
    // untouched.
    if (!QAVOptionDataManager::HasKey("HighestResolution")) QAVOptionDataManager::SetInt("HighestResolution", 1);
}
