// One channel on which the story library plays its sounds. It loads what it is told to play, and knows what to report.
#pragma once

#include "audio/audio_system.h"
#include "content/cache/resource_cache.h"
#include "engine/sound/audio_source.h"
#include "messages/media.h"

class AudioType : public Component {
public:
    using Media = Msg::MediaList::Types;
    using Status = Msg::MediaStatusList::Types;

    void SetInfo(const Media::MediaInfo& mes);
    virtual void CompulsionStop() { Stop(); }  // the music of another channel begins

    AudioSource& Source() const { return *source_; }
    // Notices the end of a sound. Gives the state when it is another than last time.
    std::shared_ptr<Msg::MediaStatusList> TakeReport(int channel);

    void OnWake() override;

protected:
    // The name of the recording for a file of the library, and where it lies.
    struct Place {
        std::string name, bundle;
    };
    virtual Place Find(const std::string& filePath) const { return {filePath, ""}; }
    virtual void UpdateParam(const Media::MediaInfo& mes);
    virtual bool IsWorthCaching() const { return true; }

    void Stop();
    void Forget();  // the sound, with its bundle

    bool pause_ = false, loop_ = false;
    float volume_ = 1, pitch_ = 1, panpot2d_ = 0;

private:
    void Load(const std::string& filePath, bool autoPlay);
    void Play();
    void ReflectParams();

    Ref<AudioSource> source_;
    std::string heldBundle;  // of the sound in the source, or on its way there
    ResourceCache::Reference resource_;
    Status::MediaItemStatus status_{}, oldStatus_{};
    int newestLoad = 0;
    bool isAutoPlay_ = false, isLoaded_ = false, isPlayed_ = false, isPause_ = false;
};

class AudioTypeBgm : public AudioType {  // always loops
public:
    void OnWake() override;
    void CompulsionStop() override;

protected:
    Place Find(const std::string& filePath) const override;
    void UpdateParam(const Media::MediaInfo& mes) override;
    // A decoded tune takes megabytes, and the cache would keep it for good.
    bool IsWorthCaching() const override { return false; }
};

class AudioTypeJingle : public AudioType {
protected:
    Place Find(const std::string& filePath) const override;
    void UpdateParam(const Media::MediaInfo& mes) override { volume_ = mes.Volume; }
};

class AudioTypeSe : public AudioType {
protected:
    Place Find(const std::string& filePath) const override;
    void UpdateParam(const Media::MediaInfo& mes) override;
};

class AudioTypeVoice : public AudioType {
public:
    // Lines of the mascot that were recorded a second time, by the first recording's name. They come with the voices.
    static inline std::map<std::string, std::string> tavenrokVoiceHashMap;
    static std::string TakeOf(const std::string& line, AudioSystem::VoiceLangs language,
                              AudioSystem::TavenrokVoiceTypes type);

protected:
    Place Find(const std::string& filePath) const override;
    void UpdateParam(const Media::MediaInfo& mes) override;
};

class AudioTypeMovie : public AudioType {};  // the movie player uses its source
