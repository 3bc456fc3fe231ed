/*
 * Plays one sound at a time on a channel, as told by media commands, and reports when its status
 * changes. SetInfo stores the parameters and leads to Load, which fetches the bundle unless it is
 * already held; Play then applies the parameters and starts the source. The kinds of channels
 * differ in how Find turns a path into a bundle and in which parameters they take from the
 * message. TakeReport has to be called regularly, since it is also what notices that a sound has
 * ended.
 */
#include "audio/audio_type.h"

#include "audio/audio_manager.h"
#include "audio/audio_system.h"
#include "audio/voice_manager.h"
#include "core/util/text.h"

DESCRIBE(AudioTypeBgm) { c.Base<Component>(); }
DESCRIBE(AudioTypeJingle) { c.Base<Component>(); }
DESCRIBE(AudioTypeSe) { c.Base<Component>(); }
DESCRIBE(AudioTypeVoice) { c.Base<Component>(); }
DESCRIBE(AudioTypeMovie) { c.Base<Component>(); }

void AudioType::OnWake() { source_ = GetObject().Add<AudioSource>(); }

void AudioType::SetInfo(const Media::MediaInfo& mes) {
    switch (mes.Command) {
        case Media::MediaItemCommandNone: return;
        case Media::MediaItemCommandStop: return Stop();
        case Media::MediaItemCommandUpdate: UpdateParam(mes); return ReflectParams();
        case Media::MediaItemCommandPreload:
        case Media::MediaItemCommandPlay:
            // Only stored here. Play applies them to the source, which may be much later if the
            // bundle has to be loaded.
            UpdateParam(mes);
            if (mes.Command == Media::MediaItemCommandPlay) pause_ = false;  // it is heard all the same
            return Load(mes.FilePath, mes.Command == Media::MediaItemCommandPlay);
    }
}

void AudioType::Load(const std::string& filePath, bool autoPlay) {
    // Find may throw, so it comes before any state is changed.
    const Place place = Find(filePath);
    isAutoPlay_ = autoPlay;
    // Both are needed: heldBundle is set as soon as a load begins, when there is no clip to play
    // yet.
    if (place.bundle == heldBundle && isLoaded_) {
        status_ = Status::MediaItemStatusPlaywait;
        if (autoPlay) Play();
        return;
    }
    // Must run while heldBundle still names the old bundle, which it may release. It also raises
    // newestLoad, so the load below captures a number of its own.
    Forget();
    heldBundle = place.bundle;
    status_ = Status::MediaItemStatusPrepare;
    ResourceCache::LoadBundle(place.bundle)
        .Then(this,
              [this, load = newestLoad](const ResourceCache::Entry& bundle) {
                  // If load 5 is followed by another, newestLoad is 6 and the late arrival of 5 is
                  // ignored.
                  if (load != newestLoad) return;
                  const auto assets = bundle->LoadAllAssets();
                  const auto sound = assets.empty() ? nullptr : std::dynamic_pointer_cast<Sound>(assets[0]);
                  if (!sound) throw std::runtime_error("it holds no sound");
                  resource_ = ResourceCache::Reference(bundle);
                  source_->SetClip(sound);
                  isLoaded_ = true;
                  status_ = Status::MediaItemStatusPlaywait;
                  // Read now and not captured, so that a Stop during the load keeps the sound from
                  // starting.
                  if (isAutoPlay_) Play();
              })
        .Catch(this, [place](std::exception_ptr error) {
            Log::Error("[AudioType] [Load] load abort path:`{}` bundleName:`{}` {}", place.name, place.bundle,
                       MessageOf(error));
        });
}

void AudioType::Play() {
    ReflectParams();
    source_->Play();
    if (isPause_) source_->Pause();  // until then it was being loaded
    isPlayed_ = true;
    status_ = Status::MediaItemStatusPlaying;
}

// What is still being loaded does not begin to play either.
void AudioType::Stop() {
    // The clip stays loaded, so playing the same bundle again needs no new load.
    source_->Stop();
    isAutoPlay_ = isPlayed_ = isPause_ = false;
    status_ = Status::MediaItemStatusStop;
}

void AudioType::Forget() {
    // The source lets go of the clip before its bundle may be released.
    source_->SetClip(nullptr);
    resource_ = {};
    if (isLoaded_ && !IsWorthCaching()) ResourceCache::Release(ToLower(heldBundle));
    isLoaded_ = false;
    // Makes any load still under way outdated, so its sound cannot return to the emptied source.
    ++newestLoad;
}

void AudioType::UpdateParam(const Media::MediaInfo& mes) {
    loop_ = mes.Loop;
    pause_ = mes.Pause;
    volume_ = mes.Volume;
    pitch_ = mes.Pitch;
    panpot2d_ = mes.Panpot2d;
}

void AudioType::ReflectParams() {
    if (pause_) source_->Pause();
    // pause_ is what is wanted and isPause_ what was last applied. Resume is called only on the
    // change from paused to not paused.
    if (!pause_ && isPause_) source_->Resume();
    isPause_ = pause_;
    source_->Loop = loop_;
    source_->SetVolume(volume_ * AudioManager::VolumeBoost);
    source_->Pitch = pitch_;
    source_->Pan = panpot2d_;
}

std::shared_ptr<Msg::MediaStatusList> AudioType::TakeReport(int channel) {
    // A paused source must not count as ended, hence the check of isPause_.
    if (status_ == Status::MediaItemStatusPlaying && !source_->IsPlaying() && !isPause_) Stop();
    // Reports changes of status only: a new pause or volume alone gives null, as does a status
    // that changed and came back between two calls.
    if (std::exchange(oldStatus_, status_) == status_) return nullptr;
    auto report = std::make_shared<Msg::MediaStatusList>();
    report->Channel = channel;
    report->Status = status_;
    report->Played = isPlayed_;
    report->Ready = isLoaded_;
    report->Pause = isPause_;
    return report;
}

// ---- the kinds of channels

AudioType::Place AudioTypeBgm::Find(const std::string& filePath) const {
    return {filePath, "all/sound/bgm/" + filePath};
}

// Loop, pitch, pan and volume of the message are ignored. At full level with a Fade of 0.5 this
// gives 0.125, which ReflectParams doubles to 0.25 at the default boost.
void AudioTypeBgm::UpdateParam(const Media::MediaInfo& mes) {
    const AudioSystem& system = *AudioSystem::Instance;
    loop_ = true;
    pause_ = mes.Pause;
    volume_ = system.mainBGMVolume * system.defaultV3_BGMVolume * mes.Fade;
}

void AudioTypeBgm::OnWake() {
    // Comes first, as it creates the source that the next line sets.
    AudioType::OnWake();
    Source().FadeIn = 0.5f;
}

void AudioTypeBgm::CompulsionStop() {
    Stop();
    // Unlike a plain Stop this also empties the source and cancels a pending load.
    Forget();
}

AudioType::Place AudioTypeJingle::Find(const std::string& filePath) const {
    return {filePath, "all/sound/jingle/" + filePath};
}

// By the first digit of its number.
AudioType::Place AudioTypeSe::Find(const std::string& filePath) const {
    const auto parts = Split(filePath, "_");
    // The folder needs a leading digit: QAV_SE_140 lies in 100 and QAV_SE_035_2 in 000.
    if (parts.size() < 3 || parts[2].empty() || parts[2][0] < '0' || parts[2][0] > '9') {
        throw std::runtime_error(fmt::format("the effect {} has no number", filePath));
    }
    return {filePath, fmt::format("all/sound/se/{}00/{}", parts[2][0], filePath)};
}

void AudioTypeSe::UpdateParam(const Media::MediaInfo& mes) {
    AudioType::UpdateParam(mes);
    // Must follow the base call, whose volume from the message it replaces.
    volume_ = AudioSystem::Instance->mainSEVolume * AudioSystem::Instance->defaultV3_SEVolume;
}

std::string AudioTypeVoice::TakeOf(const std::string& line, AudioSystem::VoiceLangs language,
                                   AudioSystem::TavenrokVoiceTypes type) {
    // Other takes exist for Japanese only. A line that has none in the table keeps its own name.
    const bool isOther = language == AudioSystem::VoiceLangs::Jp && type == AudioSystem::TavenrokVoiceTypes::Alternate;
    const auto other = tavenrokVoiceHashMap.find(line);
    return isOther && other != tavenrokVoiceHashMap.end() ? other->second : line;
}

AudioType::Place AudioTypeVoice::Find(const std::string& filePath) const {
    const std::string cue = TakeOf(filePath, AudioSystem::VoiceLang, AudioSystem::TavenrokVoiceType);
    if (AudioManager::LogEnabled && cue != filePath) Log::Info("[AudioManager] voice {} -> {}", filePath, cue);
    return {cue, AudioSystem::VoiceBundle(cue, AudioSystem::VoiceLang)};
}

void AudioTypeVoice::UpdateParam(const Media::MediaInfo& mes) {
    const AudioSystem& system = *AudioSystem::Instance;
    pause_ = mes.Pause;
    pitch_ = mes.Pitch;
    panpot2d_ = mes.Panpot2d;
    // The multiplier goes by the line in the message, not by the take that Find may choose for it.
    // loop_ is left as it was.
    volume_ = system.VoiceVolume * system.defaultV3_VoiceVolume * VoiceManager::GetVoiceMultiplier(mes.FilePath);
}
