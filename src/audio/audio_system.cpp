/*
 * Plays music, an ambient loop, effects and single voice lines by name. Music works by request: a
 * call sets a flag and may start a load, a finished load exchanges the clip, and OnFrame starts or
 * pauses the source to match the flag. Effects keep no request: their name leads to a clip, and
 * DoSe picks a source for it out of GameSe. OnStart keeps the scene's levels as defaults before
 * ApplyOptions puts the saved ones over them, so that order matters.
 */
#include "audio/audio_system.h"

#include "audio/voice_manager.h"
#include "content/cache/resource_cache.h"
#include "content/sheets/data_manager.h"
#include "core/debug_log.h"
#include "core/game_setting.h"
#include "core/util/promise_ex.h"
#include "core/util/text.h"
#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/services/preferences.h"
#include "save/qav_option_data_manager.h"

#include <algorithm>
#include <array>
#include <utility>

// defaultV3_SEVolume is not described here, so it starts from the header's 0.416 and not from a
// field of this list.
DESCRIBE(AudioSystem) {
    c.Base<Component>();
    c.Field("Bgm", &AudioSystem::Bgm);
    c.Field("aroundBgm", &AudioSystem::aroundBgm);
    c.Field("Voice", &AudioSystem::Voice);
    c.Field("SeMixer", &AudioSystem::SeMixer);
    Optional(c, "GameSe", &AudioSystem::GameSe);
    Optional(c, "AnimaSe", &AudioSystem::AnimaSe);
    c.Field("BgmList", &AudioSystem::BgmList);
    c.Field("SeList", &AudioSystem::SeList);
    c.Field("MuteBGM", &AudioSystem::MuteBGM);
    c.Field("MuteSE", &AudioSystem::MuteSE);
    c.Field("defaultV3_BGMVolume", &AudioSystem::defaultV3_BGMVolume);
    c.Field("defaultV3_VoiceVolume", &AudioSystem::defaultV3_VoiceVolume);
    c.Field("mainBGMVolume", &AudioSystem::mainBGMVolume);
    c.Field("mainAroundBGMVolume", &AudioSystem::mainAroundBGMVolume);
    c.Field("mainSEVolume", &AudioSystem::mainSEVolume);
    c.Field("VoiceVolume", &AudioSystem::VoiceVolume);
    c.Static("UseAssetboundleFile", &AudioSystem::UseAssetboundleFile);
}

namespace {

// A missing source or an empty one holds nothing, so callers need not check for either.
bool Holds(const Ref<AudioSource>& source, const std::string& name) {
    return source && source->Clip() && source->Clip()->Name == name;
}

}  // namespace

// ---- life

void AudioSystem::OnStart() {
    // These must be copied before ApplyOptions runs, as it overwrites the main levels. Without a
    // source the default stays at the header's 1.
    if (Bgm) defaultBgmVolume = mainBGMVolume;
    if (aroundBgm) defaultAroundBgmVolume = mainAroundBGMVolume;
    defaultSEVolume = mainSEVolume;
    defaultVoiceVolume = VoiceVolume;

    // Gives each source an object of its own and sends it through SeMixer, whose pitch DoSe sets.
    // A null clip makes a free source.
    const auto add = [this](Object& parent, std::string name, std::shared_ptr<Sound> clip) {
        auto& source = *Object::Create(std::move(name), &parent)->Add<AudioSource>();
        source.Output = SeMixer;
        source.SetClip(std::move(clip));
        GameSe.push_back(&source);
    };
    Object& ofClips = *Object::Create("SEAudioSources", &GetObject());
    for (const auto& clip : SeList) add(ofClips, clip->Name, clip);
    // Too few sources would drop effects that overlap. With 3 from the scene and 2 from SeList
    // there are 5, so 5 empty ones follow and make 10; with 6 none are added.
    if (GameSe.size() <= 5) {
        Object& spare = *Object::Create("SEAudioSources", &GetObject());
        for (int i = 0; i < 5; ++i) add(spare, fmt::format("SEAudioSource:{0}", i), nullptr);
    }

    TavenrokVoiceType = TavenrokVoiceTypes::Standard;
    StartRoutine(ApplyOptions());
}

Routine AudioSystem::ApplyOptions() {
    while (!QAVOptionDataManager::IsInitFinished) co_await NextFrame();
    // One saved value serves both the tune and the ambient loop. The fallback is the tune's
    // default for both.
    mainBGMVolume = mainAroundBGMVolume = QAVOptionDataManager::GetFloat("mainBGMVolume", defaultBgmVolume);
    ChangeBgmVolume(mainBGMVolume);
    ChangeAroundBgmVolume(mainAroundBGMVolume);
    mainSEVolume = QAVOptionDataManager::GetFloat("mainSEVolume", defaultSEVolume);
    VoiceVolume = QAVOptionDataManager::GetFloat("VoiceVolume", defaultVoiceVolume);
    TavenrokVoiceType = static_cast<TavenrokVoiceTypes>(QAVOptionDataManager::GetInt("TavenrokVoiceType", 0));
}

void AudioSystem::OnFrame() {
    // The requests are kept while muted but not acted on. Otherwise a standing request would start
    // the music again in the frame after PauseBGMAndAroundBGM.
    if (MuteBGM) return;
    Fulfil(needPlay_, Bgm);
    Fulfil(needPlayAroundBgm_, aroundBgm);
}

void AudioSystem::Fulfil(bool request, const Ref<AudioSource>& source) {
    if (!source) return;
    // A tune that already plays goes on while its successor loads, but a silent source is not
    // started then, or the old clip would be heard for a moment. The loading flag is shared, so a
    // load for one source also holds back the start of the other.
    if (request && source->Clip()) {
        if (!source->IsPlaying() && !IsLoadingBgmAssetBound) source->Play();
    } else if (source->IsPlaying()) {
        source->Pause();
    }
}

// ---- names

void AudioSystem::InitAudioFileNameDictionary() {
    const SheetTable* table = DataManager::Instance->GetDataByKey(MasterSubDataKeys::AudioRenamer);
    if (!table) return;
    for (const SheetRow& row : table->Rows(1)) {
        // With emplace the first row for a name wins, and a second call changes no entry that is
        // there already.
        if (row.Has(0)) renamedFileNameDic.emplace(row.Text(0), row.Has(1) ? row.Text(1) : "-");  // "-" is silence
    }
}

std::string AudioSystem::PlayedName(const std::string& name) const {
    // Only one step is taken: if A leads to B and B to C, A is played as B.
    const auto renamed = renamedFileNameDic.find(name);
    return renamed == renamedFileNameDic.end() ? name : renamed->second;
}

std::string AudioSystem::NormalAssetbundlePathConvert(const std::string& name) {
    const auto parts = Split(name, "_");
    // The second part decides the kind, in upper or lower case. A name without one gets the empty
    // path.
    const std::string kind = parts.size() < 2 ? "" : ToLower(parts[1]);
    if (kind == "bgm") return "all/sound/bgm/" + name;
    if (kind != "se") return "";
    // A missing or unreadable number counts as 0. The hundreds digit is padded with zeros on its
    // right: QAV_SE_140 gives 1 and the folder 100, QAV_SE_035_2 gives 0 and the folder 000.
    const int number = parts.size() < 3 ? 0 : ParseNumber<int>(parts[2]).value_or(0);
    return fmt::format("all/sound/se/{:0<3}/{}", std::to_string(number / 100), name);
}

// ---- music

Promise<std::shared_ptr<Sound>> AudioSystem::LoadMusic(const std::string& name, bool useAbsolutePath) {
    const std::string path = useAbsolutePath ? name : NormalAssetbundlePathConvert(name);
    const std::string clipName = useAbsolutePath ? ResourceCache::AssetName(name) : name;
    DebugLog::Put("Load asset bundle name : {}", path);
    const auto bundle = ResourceCache::LoadBundle(path);
    // Counted before Finally is attached, so that the count cannot fall below zero. With two loads
    // under way the first to end leaves 1 and the flag stays on; the second leaves 0 and clears
    // it, whether it succeeded or failed.
    ++musicLoads;
    IsLoadingBgmAssetBound = true;
    return bundle.Finally(nullptr, [] { IsLoadingBgmAssetBound = --musicLoads > 0; })
        .Then(nullptr, [path, clipName](const ResourceCache::Entry& bundle) {
            Log::Info("{} loaded", path);
            const auto clip = bundle->LoadAsset<Sound>(clipName);
            // Holds compares by this name, so the clip must carry the one that it was asked for
            // by.
            if (clip) clip->Name = clipName;
            return clip;
        });
}

void AudioSystem::SetMusic(const Ref<AudioSource>& source, int& newest, float volume, const std::string& name,
                           bool useAbsolutePath) {
    // Raised even if nothing is loaded below. A request for silence, or for the tune that is
    // already held, thereby also cancels an older load that is still under way.
    const int request = ++newest;
    if (name == "-" || Holds(source, name)) return;
    if (!UseAssetboundleFile) {
        for (const auto& clip : BgmList) {
            // The search does not stop at a match, so of several clips with one name the last
            // stays set.
            if (clip->Name != name) continue;
            source->SetVolume(volume);
            source->SetClip(clip);
        }
        return;
    }
    // The new volume applies at once, also to the old clip that sounds until the load is done.
    source->SetVolume(volume);
    LoadMusic(name, useAbsolutePath).Then(this, [this, source, &newest, request](const std::shared_ptr<Sound>& clip) {
        // If tune A is request 4 and B is request 5, A may arrive last but finds newest at 5 and
        // is dropped.
        if (source && clip && request == newest) Exchange(source, clip);
    });
}

void AudioSystem::Exchange(const Ref<AudioSource>& source, const std::shared_ptr<Sound>& clip) {
    // Both must be read before SetClip, since afterwards the source no longer has the old clip.
    const auto former = source->Clip();
    const int position = source->Position();
    source->SetClip(clip);
    if (source != Bgm) return;
    // The flag is spent by any exchange of the tune, matching or not, so it cannot affect a later
    // one. leftBgm is read before the next line replaces it: if A was left at position 48000 for
    // B, returning to A starts at 48000 and then records B.
    if (std::exchange(returnsToBgm, false) && leftBgm.tune == clip->Name) source->SetPosition(leftBgm.position);
    if (former) leftBgm = {former->Name, position};
}

void AudioSystem::SwitchBgm(const std::string& name, bool autoPlay) {
    if (name.empty()) return;
    // No frame passes between this and PlayBgm below, so with autoPlay the old tune is not
    // interrupted. Without it, or for silence, the request stays off and the next OnFrame pauses
    // the source.
    PauseBgm();
    SetBgm(name);
    if (autoPlay && Instance->PlayedName(name) != "-") PlayBgm();
}

void AudioSystem::SetBgm(const std::string& name, bool useAbsolutePath) {
    if (name.empty()) return;
    AudioSystem& self = *Instance;
    self.SetMusic(self.Bgm, self.newestBgm, self.mainBGMVolume * self.defaultV3_BGMVolume, self.PlayedName(name),
                  useAbsolutePath);
}

void AudioSystem::PauseBgm() {
    if (Instance) Instance->needPlay_ = false;
}

void AudioSystem::ReplayBgm() {
    Instance->Bgm->Stop();
    Instance->Bgm->SetPosition(0);  // or it would go on
    // Only the request is set here; the next OnFrame that is not muted starts the source.
    Instance->needPlay_ = true;
}

void AudioSystem::ReturnToBgm(const std::string& name) {
    AudioSystem& self = *Instance;
    // If the tune is already held, SetMusic exchanges nothing and the flag would be left over for
    // some later tune. It must be set before SwitchBgm, which may lead to the exchange.
    self.returnsToBgm = !Holds(self.Bgm, self.PlayedName(name));
    SwitchBgm(name, true);
}

void AudioSystem::PreloadBgmFromAbFile(const std::string& name, bool useAbsolutePath) {
    // This counts as a music load too, so sources that are silent do not start until it ends.
    LoadMusic(name, useAbsolutePath);
}

void AudioSystem::ChangeBgmVolume(float level) {
    AudioSystem& self = *Instance;
    // Stored relative to the default: a level of 0.4 with a default of 0.8 is written as 0.5. It
    // is written even while the music is muted. The member mainBGMVolume is left to the caller.
    Preferences::SetFloat("MusicLevel", level / self.defaultBgmVolume);  // of the film before the save is read
    if (self.Bgm && !self.MuteBGM) self.Bgm->SetVolume(self.defaultV3_BGMVolume * level);
}

void AudioSystem::SwitchAroundBgm(const std::string& name, bool autoPlay, bool useAbsolutePath) {
    if (name.empty()) return;
    PauseAroundBgm();
    SetAroundBgm(name, useAbsolutePath);
    if (autoPlay && Instance->PlayedName(name) != "-") PlayAroundBgm();
}

void AudioSystem::SetAroundBgm(const std::string& name, bool useAbsolutePath) {
    if (name.empty()) return;
    AudioSystem& self = *Instance;
    const std::string played = self.PlayedName(name);
    self.SetMusic(self.aroundBgm, self.newestAroundBgm, self.mainAroundBGMVolume * self.defaultV3_BGMVolume, played,
                  useAbsolutePath);
    // These are effects.
    constexpr std::array<std::string_view, 4> effects = {"QAV_SE_020", "QAV_SE_022", "QAV_SE_023", "QAV_SE_035_2"};
    // Must follow SetMusic, which has just set the music's volume. At full levels these get 0.416
    // in place of 0.25. The name is compared after aliasing, so an alias of one of them counts as
    // well.
    if (std::ranges::find(effects, played) != effects.end()) {
        self.aroundBgm->SetVolume(self.mainSEVolume * self.defaultV3_SEVolume);
    }
}

void AudioSystem::PauseAroundBgm() {
    if (Instance) Instance->needPlayAroundBgm_ = false;
}

void AudioSystem::ReplayAroundBgm() {
    Instance->aroundBgm->Stop();
    Instance->aroundBgm->SetPosition(0);
    Instance->needPlayAroundBgm_ = true;
}

bool AudioSystem::CheckAroundBgmIs(const std::string& name) {
    const std::string played = Instance->PlayedName(name);
    // Silence and the empty name are never held, so a request for either answers false. A loop
    // that is still loading does not count yet.
    return !played.empty() && played != "-" && Holds(Instance->aroundBgm, played);
}

void AudioSystem::ChangeAroundBgmVolume(float level) {
    AudioSystem& self = *Instance;
    if (self.aroundBgm && !self.MuteBGM) self.aroundBgm->SetVolume(self.defaultV3_BGMVolume * level);
}

void AudioSystem::CheckPlayAroundBgm() {
    if (!MuteBGM) Fulfil(needPlayAroundBgm_, aroundBgm);
}

void AudioSystem::PauseBGMAndAroundBGM() {
    // Set first, as it keeps OnFrame from undoing the two pauses. The requests stay as they were.
    Instance->MuteBGM = true;
    Instance->Bgm->Pause();
    Instance->aroundBgm->Pause();
}

void AudioSystem::ResumeBGMAndAroundBGM() {
    Instance->MuteBGM = false;
    // Both sources are started whatever was requested. The next OnFrame pauses the one whose
    // request is off.
    Instance->Bgm->Play();
    Instance->aroundBgm->Play();
}

void AudioSystem::StopBGMAndAroundBGM() {
    Instance->Bgm->Stop();
    Instance->aroundBgm->Stop();
}

// ---- effects

void AudioSystem::PlaySe(const std::string& name, bool forcePlaySe) {
    // forcePlaySe overrides MuteSE only; an empty name or a missing service still ends the call.
    if (!Instance || (Instance->MuteSE && !forcePlaySe) || name.empty()) return;
    const bool isAlias = Instance->renamedFileNameDic.contains(name);
    // This only warns, and the effect is tried all the same. J7_SE_226 without an alias is logged,
    // while qav_se_001 is not, as case is ignored.
    if (!isAlias && ToLower(name).find("qav_") == std::string::npos)
        Log::Error("再生出来ないかもしれません　SE =>　{}", name);
    const std::string played = Instance->PlayedName(name);
    if (played != "-") DoPlaySe(played);
}

void AudioSystem::PlaySe(const std::shared_ptr<Sound>& clip) {
    if (Instance && !Instance->MuteSE) DoSe(clip, 1);
}

void AudioSystem::PlayUiSe(const std::string& name) {
    // The name goes on as it is, without a look at the aliases.
    if (Instance && !Instance->MuteSE) DoPlaySe(name);
}

void AudioSystem::PlaySeDelay(const std::string& name, float delay) {
    // MuteSE is consulted when the call is made and not when the delay ends. Aliases are not
    // applied.
    if (!MuteSE) PromiseEx::Delay(delay).Then(nullptr, [name] { DoPlaySe(name); });
}

void AudioSystem::DoPlaySe(const std::string& name) {
    if (name.empty()) return;
    if (UseAssetboundleFile) return DoPlaySeFromAbFile(name);
    for (const auto& clip : Instance->SeList) {
        if (clip->Name == name) DoSe(clip, 1);
    }
}

void AudioSystem::DoPlaySeFromAbFile(const std::string& name) {
    ResourceCache::LoadBundle(NormalAssetbundlePathConvert(name))
        .Then(nullptr, [name](const ResourceCache::Entry& bundle) {
            const auto clip = bundle->LoadAsset<Sound>(name);
            // DoSe tells by this name whether a source already plays the effect. If the bundle had
            // no such clip, DoSe gets null and does nothing.
            if (clip) clip->Name = name;
            DoSe(clip, 1);
        });
}

void AudioSystem::DoSe(const std::shared_ptr<Sound>& clip, float controlVolume) {
    if (!clip || !Instance) return;
    AudioSystem& self = *Instance;
    // The source that plays this sound already, else the last free one.
    Ref<AudioSource> chosen;
    // Take four sources: A playing, free, B playing, free. Effect B gets the third and ends the
    // search, effect C gets the fourth. If all play other sounds, the effect is dropped before
    // tmpPitch is used up.
    for (const auto& source : self.GameSe) {
        if (!source->Clip() || !source->IsPlaying()) {
            chosen = source;
        } else if (source->Clip()->Name == clip->Name) {
            chosen = source;
            break;
        }
    }
    const auto log = [](std::string_view what, const std::string& name) {
        if (GameSetting::DebugMenuEnabled) Log::Info("{}{}", what, name);
    };
    if (!chosen) return log("!! Audio Not Empty !!", "");
    // Also true for a free source that still has this clip from last time, which then needs no new
    // SetClip.
    if (Holds(chosen, clip->Name)) {
        chosen->Stop();
        log("Replay: ", clip->Name);
    } else {
        chosen->SetClip(clip);
        log("Play: ", clip->Name);
    }
    chosen->SetVolume(self.mainSEVolume * self.defaultV3_SEVolume * controlVolume);
    // Put back to 1 here, so the pitch serves one effect. It is spent even if the time scale
    // replaces it on the next lines.
    chosen->Pitch = std::exchange(self.tmpPitch, 1);
    if (self.playSeByTimeScale)
        chosen->Pitch = self.specialTimeScaleValue == none ? Time::Scale() : self.specialTimeScaleValue;
    // The two pitches multiply to 1: a source at 2 puts the mixer at 0.5. The mixer is shared, so
    // the newest effect decides it for all that go through it.
    if (self.SeMixer) self.SeMixer->Pitch = 1 / chosen->Pitch;
    chosen->Play();
}

void AudioSystem::StopSe() {
    for (const auto& source : Instance->GameSe) {
        if (source->Clip()) source->Stop();
    }
}

void AudioSystem::StopSe(const std::string& name) {
    const auto& all = Instance->GameSe;
    // The name is compared with that of the clip, without aliases, and only the first source that
    // holds it is stopped.
    const auto found = std::ranges::find_if(all, [&](const auto& source) { return Holds(source, name); });
    if (found != all.end()) (*found)->Stop();
}

void AudioSystem::LockPlaySeByTimeScaleOrTargetSpeed(float speed) {
    Instance->playSeByTimeScale = true;
    // Without a speed, one that was given earlier stays in force until UnLockPlaySeByTimeScale
    // clears it.
    if (speed != none) Instance->specialTimeScaleValue = speed;
}

void AudioSystem::UnLockPlaySeByTimeScale() {
    Instance->playSeByTimeScale = false;
    Instance->specialTimeScaleValue = none;
}

void AudioSystem::SetMute(bool flag) {
    // Works on the sources alone: MuteBGM and MuteSE keep their values, and Voice is not touched.
    const auto mute = [flag](const Ref<AudioSource>& source) {
        if (source) source->Mute = flag;
    };
    mute(Instance->Bgm);
    mute(Instance->aroundBgm);
    std::ranges::for_each(Instance->GameSe, mute);
    std::ranges::for_each(Instance->AnimaSe, mute);
}

// ---- sounds that must be there at once

void AudioSystem::PreLoadBGMOrSe(const std::string& name) {
    const std::string played = Instance->PlayedName(name);
    // The empty entry marks the load as under way, so asking again for the same sound starts no
    // second one.
    if (played == "-" || !Instance->tmpAsssetBundleAudioClipCache.emplace(played, nullptr).second) return;
    ResourceCache::LoadBundle(NormalAssetbundlePathConvert(played))
        .Then(nullptr,
              [played](const ResourceCache::Entry& bundle) {
                  if (!Instance) return;
                  auto& cache = Instance->tmpAsssetBundleAudioClipCache;
                  const auto entry = cache.find(played);  // gone when it was released meanwhile
                  if (entry != cache.end()) entry->second = bundle->LoadAsset<Sound>(played);
              })
        .Catch(nullptr, [played](std::exception_ptr error) {
            Log::Error("{}", MessageOf(error));
            // Without this the empty entry would stay and block each later attempt to load the
            // sound.
            if (Instance) Instance->tmpAsssetBundleAudioClipCache.erase(played);
        });
}

std::shared_ptr<Sound> AudioSystem::GetPreLoadBGMOrSe(const std::string& name) {
    const auto& cache = Instance->tmpAsssetBundleAudioClipCache;
    const auto found = cache.find(Instance->PlayedName(name));
    // Null means either that the sound was not asked for or that it is still loading.
    return found == cache.end() ? nullptr : found->second;
}

void AudioSystem::DoPlaySeFromAbCache(const std::string& name, float controlVolume) {
    // A sound that is not there yet is skipped and not played later. MuteSE is not consulted on
    // this way.
    DoSe(GetPreLoadBGMOrSe(name), controlVolume);
}

void AudioSystem::ReleaseTargetPreLoadBGMOrSe(const std::string& name) {
    auto& cache = Instance->tmpAsssetBundleAudioClipCache;
    const auto found = cache.find(Instance->PlayedName(name));
    if (found == cache.end()) return;
    // The path is made from the entry's key, so this must come before the erase. An entry without
    // a clip is only removed, and its load then finds nothing to fill.
    if (found->second) ResourceCache::Release(ToLower(NormalAssetbundlePathConvert(found->first)));
    cache.erase(found);
}

void AudioSystem::ReleaseAllPerLoadBGMOrSe() {
    for (const auto& [name, clip] : Instance->tmpAsssetBundleAudioClipCache) {
        if (clip) ResourceCache::Release(ToLower(NormalAssetbundlePathConvert(name)));
    }
    Instance->tmpAsssetBundleAudioClipCache.clear();
}

// ---- volumes and voices

void AudioSystem::ResetVolumeToDefault() {
    AudioSystem& self = *Instance;
    // MuteBGM protects the music levels, MuteSE those of the effects and also of the voices.
    if (!self.MuteBGM) {
        // The assignment inside the call is needed, because ChangeBgmVolume sets the source but
        // not the member.
        if (self.Bgm) ChangeBgmVolume(self.mainBGMVolume = self.defaultBgmVolume);
        if (self.aroundBgm) ChangeAroundBgmVolume(self.mainAroundBGMVolume = self.defaultAroundBgmVolume);
    }
    if (self.MuteSE) return;
    self.mainSEVolume = self.defaultSEVolume;
    self.VoiceVolume = self.defaultVoiceVolume;
}

std::string AudioSystem::VoiceBundle(const std::string& line, VoiceLangs language) {
    return fmt::format("{}/sound/voice/{}", language == VoiceLangs::En ? "us" : "jp", line);
}

void AudioSystem::PlayVoice(const std::string& line, VoiceLangs language) {
    ResourceCache::LoadBundle(VoiceBundle(line, language)).Then(Instance, [line](const ResourceCache::Entry& bundle) {
        const AudioSystem& self = *Instance;
        if (!self.Voice) return;
        self.Voice->SetClip(bundle->LoadAsset<Sound>(line));
        // The line's own multiplier comes on top of the player's level and the factor: 0.5 with
        // 1.2 and a multiplier of 1 gives 0.6.
        self.Voice->SetVolume(self.VoiceVolume * self.defaultV3_VoiceVolume * VoiceManager::GetVoiceMultiplier(line));
        self.Voice->Play();
    });
}

void AudioSystem::SetDefaultVoiceLang() {
    Log::Info("******************** set default voice ********************");
    const bool english = GameSetting::PlatformSystemLanguageKey() == LanguageKey::US;
    // Must be set before InitVoiceLang, which falls back on it. On an English system without a
    // saved choice the voices become En; a saved 0 still gives Jp.
    defaultVoiceLanguage = english ? VoiceLangs::En : VoiceLangs::Jp;
    InitVoiceLang();
}

void AudioSystem::InitVoiceLang() {
    Log::Info("******************** init voice ********************");
    VoiceLang =
        static_cast<VoiceLangs>(QAVOptionDataManager::GetInt("VoiceLang", static_cast<int>(defaultVoiceLanguage)));
}
