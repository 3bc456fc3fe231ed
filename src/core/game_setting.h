// The settings of the whole game. The configuration resources set any of them by name at start-up; the boot selector
// and the options change some later.
#pragma once

#include <string>
#include <vector>

#include "core/master.h"

// What the program runs on, or pretends to.
enum class RunPlatform { WindowsPlayer = 2, WindowsEditor = 7, IPhone = 8, Android = 11 };

class GameSetting {
public:
    // content
    static inline std::string CfsUrl = "https://content.skarnholt.example/";
    static inline std::string CfsTag;
    static inline bool EnableDownload = false;  // content comes from packs or a server, not from the plain folder
    static inline bool EmulateResourceCacheDelay = false;  // nothing reads it
    static inline bool UseEffectAbFile = true;
    static inline bool UseSceneAssetbundle = false;
    static inline bool IsOnUseSceneAssetbundle = false;

    // languages and region
    static inline Master::LangType TextLang = Master::LangType::Ja;
    static inline Master::LangType Lang = Master::LangType::Ja;
    static inline Master::LangType VoiceLang = Master::LangType::Ja;  // nothing reads it
    static inline Master::Region Region = Master::Region::Asia;

    // the build
    static inline std::string BuildVersion = "0.9.9";
    static inline std::string BuildType = "Editor";
    static inline int BuildNumber = 0;
    static inline std::string CommitId;
    static inline int RomType = 0;  // 2: boots without showing the selector
    static inline bool IsAlphaVersion = false;

    // platform, touch, screen
    static inline bool UseDebugPlatform = false;
    static inline RunPlatform DebugPlatform = RunPlatform::Android;
    static inline RunPlatform CurrentPlatformCache = RunPlatform::Android;
    static inline bool TouchEnabled = true;
    static inline bool HidePadUi = true;  // nothing reads it
    static inline bool IsUsingHover = true;
    static inline float FadeSpeed = 1;
    // Nothing reads these two.
    static inline bool SkipLogo = true;
    static inline std::vector<int> SupportResolution = {360, 540, 720, 1080};

    // the story library
    static inline bool KvNativeEnabled = false;  // it runs in this process; else the link goes over TCP
    static inline std::string StoryLibrary;      // its file, or "tcp"; empty for the one beside the program
    static inline bool UseNativeDataFromLocal = true;
    static inline bool UseNativeDataFromLite = false;  // nothing reads it
    static inline bool SaveDataAllOpen = false;
    static inline bool UseAlternateOpeningSong = false;
    static inline int BootUrlProgress = 0;  // nothing reads it

    static inline bool UseEncodeSaveData = true;

    // for developers
    static inline bool DebugMenuEnabled = true;
    static inline bool DebugSpeedUpEnabled = false;
    static inline bool ILoggerEnabled = false;     // one-shot: every component that can log begins to
    static inline bool ITouchableEnabled = false;  // one-shot: touch areas become visible
    static inline bool DebugAlwaysHappenSrEvent = false;
    static inline bool TrialClear = false;
    static inline bool TrialClearOnce = false;
    // Nothing reads the rest.
    static inline bool TrialTimeOut = false;
    static inline bool TrialDead = false;
    static inline bool TrialImmortal = false;
    static inline int TrialInferenceDifficulty = -1;
    static inline int TrialIActionDifficulty = -1;
    static inline int DebugAutoLoadNo = 0;
    static inline int DebugAutoSelectMenuNo = 0;
    static inline bool DebugStartEnabled = false;
    static inline int DebugStartChapter = 0;
    static inline int DebugStartScene = 0;
    static inline int DebugStartSubscene = 0;

    static bool IsMobilePlatform();
    static bool IsConsolePlatform() { return !IsMobilePlatform(); }
    static bool IsTouchMode();  // touch layouts, else gamepad layouts
    static bool Is43Ratio();
    static LanguageKey PlatformSystemLanguageKey();  // the text language of a first start

    // These three act in touch mode only.
    static void SettingFrameRate(int value);
    static void SettingResolution(int height);  // one second later; -1 is the screen's own height
    static void SettingDefaultResolution();
};
