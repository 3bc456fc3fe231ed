// The sound service of the game's screens: music, an ambient loop, effects by name, and the volumes and voices that the
// player chose.
//
// A sound is named by its clip: a title mark, the kind and a number, as in "QAV_SE_001". It lies in a bundle whose path
// follows from that name. A table of aliases may lead a name to another one, or to "-", which is silence.
#pragma once

#include "core/util/singleton.h"
#include "engine/objects/promise.h"
#include "engine/sound/audio_source.h"

#include <map>

class AudioSystem : public TovixSingleton<AudioSystem> {
public:
    enum class VoiceLangs { Jp, En };
    enum class TavenrokVoiceTypes { Standard, Alternate };

    Ref<AudioSource> Bgm, aroundBgm, Voice;               // set in the scene, like all up to the lists
    std::shared_ptr<AudioMixer> SeMixer;                  // what the effects go through
    std::vector<Ref<AudioSource>> GameSe;                 // the effects' sources; the service adds its own
    std::vector<Ref<AudioSource>> AnimaSe;                // those of animations
    std::vector<std::shared_ptr<Sound>> BgmList, SeList;  // used while `UseAssetboundleFile` is off

    bool MuteBGM = false, MuteSE = false;

    float defaultV3_BGMVolume = 0.25f, defaultV3_SEVolume = 0.416f, defaultV3_VoiceVolume = 1.2f;  // factors
    // The player's levels, and what they were at the start.
    float mainBGMVolume = 1, mainAroundBGMVolume = 1, mainSEVolume = 1, VoiceVolume = 1;
    float defaultBgmVolume = 1, defaultAroundBgmVolume = 1, defaultSEVolume = 1, defaultVoiceVolume = 1;
    VoiceLangs defaultVoiceLanguage = VoiceLangs::Jp;

    std::map<std::string, std::string> renamedFileNameDic;

    static inline bool UseAssetboundleFile = true;
    static inline bool IsLoadingBgmAssetBound = false;  // screens wait until no music is being loaded
    static inline VoiceLangs VoiceLang = VoiceLangs::Jp;
    static inline TavenrokVoiceTypes TavenrokVoiceType = TavenrokVoiceTypes::Standard;

    // Music. Playing and pausing are requests, fulfilled each frame once the clip is there. An absolute path is that of
    // a bundle, in place of a name.
    static void SwitchBgm(const std::string& name, bool autoPlay);
    static void SetBgm(const std::string& name, bool useAbsolutePath = false);
    static void PlayBgm() { Instance->needPlay_ = true; }
    static void PauseBgm();
    static void ReplayBgm();
    static void ReturnToBgm(const std::string& name);  // which goes on where the newest tune took its place
    static void PreloadBgmFromAbFile(const std::string& name, bool useAbsolutePath = false);
    static void ChangeBgmVolume(float level);

    // The ambient loop, which may be an effect.
    static void SwitchAroundBgm(const std::string& name, bool autoPlay, bool useAbsolutePath = false);
    static void SetAroundBgm(const std::string& name, bool useAbsolutePath = false);
    static void PlayAroundBgm() { Instance->needPlayAroundBgm_ = true; }
    static void PauseAroundBgm();
    static void ReplayAroundBgm();
    static bool CheckAroundBgmIs(const std::string& name);
    static void ChangeAroundBgmVolume(float level);
    void CheckPlayAroundBgm();  // fulfils the request at once

    static void PauseBGMAndAroundBGM();
    static void ResumeBGMAndAroundBGM();
    static void StopBGMAndAroundBGM();

    // Effects. They are silent where there is no service.
    static void PlaySe(const std::string& name, bool forcePlaySe = false);
    static void PlaySe(const std::shared_ptr<Sound>& clip);
    static void PlayUiSe(const std::string& name);
    void PlaySeDelay(const std::string& name, float delay);
    static void DoPlaySe(const std::string& name);
    static void DoPlaySeFromAbFile(const std::string& name);
    static void DoSe(const std::shared_ptr<Sound>& clip, float controlVolume);
    static void StopSe();
    static void StopSe(const std::string& name);
    static void ChangeSePitchOnce(float pitch) { Instance->tmpPitch = pitch; }
    // From now on effects follow the game's time scale, or a given speed.
    static void LockPlaySeByTimeScaleOrTargetSpeed(float speed = none);
    static void UnLockPlaySeByTimeScale();
    static void SetMute(bool flag);

    static void Common_ErrorSe() { PlaySe("QAV_SE_000"); }
    static void Common_DecideSe() { PlaySe("QAV_SE_001"); }
    static void Common_CancelSe() { PlaySe("QAV_SE_003"); }
    static void Common_SelectSe() { PlaySe("QAV_SE_004"); }
    static void Common_TabMenuSwithcSe() { PlaySe("QAV_SE_005"); }
    static void Common_MenuOpenSe() { PlaySe("QAV_SE_006"); }
    static void Common_MenuCloseSe() { PlaySe("QAV_SE_007"); }
    static void Common_WindowOpenSe() { PlaySe("QAV_SE_009"); }
    static void Common_WindowCloseSe() { PlaySe("QAV_SE_010"); }
    static void DefaultCursorSelectSe() { PlaySe("QAV_SE_004"); }
    static void BattleCursorSelectSe() { PlaySe("QAV_SE_140"); }
    static void BattleDecideSe() { PlaySe("QAV_SE_141"); }
    static void BattleWinSe() { PlaySe("J7_SE_226"); }
    static void NoneSelectSe() {}
    // Three of these occasions by the names of J7, for which content may have sounds of its own.
    static void J7_ErrorSe() { PlaySe("J7_SE_000"); }
    static void J7_DecideSe() { PlaySe("J7_SE_001"); }
    static void J7_CancelSe() { PlaySe("J7_SE_004"); }

    // Sounds that must be there at once.
    static void PreLoadBGMOrSe(const std::string& name);
    static std::shared_ptr<Sound> GetPreLoadBGMOrSe(const std::string& name);
    static void DoPlaySeFromAbCache(const std::string& name, float controlVolume = 1);
    static void ReleaseTargetPreLoadBGMOrSe(const std::string& name);
    static void ReleaseAllPerLoadBGMOrSe();

    // Volumes and voices
    static void ResetVolumeToDefault();
    static std::string VoiceBundle(const std::string& line, VoiceLangs language);
    static void PlayVoice(const std::string& line, VoiceLangs language);  // outside of any story
    void SetDefaultVoiceLang();
    void InitVoiceLang();
    static void ResetDefaultVoiceLang() { VoiceLang = Instance->defaultVoiceLanguage; }

    void InitAudioFileNameDictionary();
    static std::string NormalAssetbundlePathConvert(const std::string& name);  // empty for a name of no known kind

    void OnStart() override;
    void OnFrame() override;

private:
    static constexpr float none = -99;
    Routine ApplyOptions();
    std::string PlayedName(const std::string& name) const;
    void SetMusic(const Ref<AudioSource>& source, int& newest, float volume, const std::string& name,
                  bool useAbsolutePath);
    void Exchange(const Ref<AudioSource>& source, const std::shared_ptr<Sound>& clip);
    static Promise<std::shared_ptr<Sound>> LoadMusic(const std::string& name, bool useAbsolutePath);
    static void Fulfil(bool request, const Ref<AudioSource>& source);

    float tmpPitch = 1;  // of the next effect only
    bool playSeByTimeScale = false;
    float specialTimeScaleValue = none;  // in its place
    bool needPlay_ = false, needPlayAroundBgm_ = false;
    int newestBgm = 0, newestAroundBgm = 0;  // what was asked for last wins, however long it takes to load
    static inline int musicLoads = 0;
    struct {
        std::string tune;
        int position = 0;
    } leftBgm;  // the one before the newest
    bool returnsToBgm = false;
    std::map<std::string, std::shared_ptr<Sound>> tmpAsssetBundleAudioClipCache;  // without a clip while it is loading
};
