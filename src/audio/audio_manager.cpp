/*
 * Passes each entry of an incoming media list to the channel it names, and reports back what the
 * channels play. The handler gives the movie channel's entries to VideoManager and the others to
 * AudioManager, which looks up the channel in audio_. OnFirstWake fills that list and must have
 * run before entries or frames can use it. OnFrame sends the channels' reports and the music
 * positions through Outbox.
 */
#include "audio/audio_manager.h"

#include "audio/video_manager.h"
#include "core/outbox.h"
#include "native/link/message_processor.h"

DESCRIBE(AudioManager) {
    c.Base<Component>();
    c.Static("LogEnabled", &AudioManager::LogEnabled);
    c.Static("Enabled", &AudioManager::Enabled);
    c.Static("VolumeBoost", &AudioManager::VolumeBoost);
}

// A wrong entry costs only itself.
static const MessageProcessor<Msg::MediaList> media([](const auto& list) {
    for (const auto& info : list->Media) {
        try {
            info.Channel == AudioManager::MovieChannel ? VideoManager::Instance->ResvMessage(info)
                                                       : AudioManager::Instance->ResvMessage(info);
        } catch (const std::exception& error) {
            Log::Error("[AudioManager] channel:{} filePath:`{}` {}", info.Channel, info.FilePath, error.what());
        }
    }
});

// The order of these calls fixes the channel numbers: 0 and 1 are BGM, 2 is Jingle, 3 to 26 SE, 27
// to 34 SE(3D), 35 to 42 Voice and 43 Movie. Inserting a channel shifts all that follow.
void AudioManager::OnFirstWake() {
    const auto add = [this]<class T>(std::type_identity<T>, int count, const char* kind) {
        for (; count > 0; --count) {
            audio_.push_back(Object::Create(fmt::format("{:02}:{}", audio_.size(), kind), &GetObject())->Add<T>());
        }
    };
    add(std::type_identity<AudioTypeBgm>(), 2, "BGM");
    add(std::type_identity<AudioTypeJingle>(), 1, "Jingle");
    add(std::type_identity<AudioTypeSe>(), 24, "SE");
    add(std::type_identity<AudioTypeSe>(), 8, "SE(3D)");
    add(std::type_identity<AudioTypeVoice>(), 8, "Voice");
    add(std::type_identity<AudioTypeMovie>(), 1, "Movie");
}

void AudioManager::ResvMessage(const AudioType::Media::MediaInfo& mes) {
    if (!Enabled) return;
    if (LogEnabled) {
        Log::Info(
            "[AudioManager] cmd:{0} channel:{1} filePath:`{2}` Pause:{3} Mute:{4} Volume:{5} Pitch:{6} Panpot2d:{7}",
            EnumName(mes.Command), mes.Channel, mes.FilePath, mes.Pause, mes.Mute, mes.Volume, mes.Pitch, mes.Panpot2d);
    }
    // There is one music at a time.
    const bool isMusic = mes.Channel == 0 || mes.Channel == 1;
    // A play command on channel 0 stops channel 1 and the reverse, before the new music gets its
    // command.
    if (isMusic && mes.Command == AudioType::Media::MediaItemCommandPlay) audio_[1 - mes.Channel]->CompulsionStop();
    // A number outside the list, even a negative one, throws here; the handler above logs it and
    // goes on with the next entry.
    audio_.at(static_cast<size_t>(mes.Channel))->SetInfo(mes);
}

void AudioManager::OnFrame() {
    // Without a carrier the reports are not taken from the channels at all.
    if (!Enabled || !Outbox::Carrier) return;
    for (size_t i = 0; i < audio_.size(); ++i) {
        if (auto report = audio_[i]->TakeReport(static_cast<int>(i))) Outbox::Send(std::move(report));
    }
    const auto position = [this](size_t channel) {
        const AudioSource& source = audio_[channel]->Source();
        // Converts samples to sixtieths of a second: 66,150 at a rate of 44,100 gives 90. The
        // product is computed in 64 bits, as 32 would overflow after about 13 minutes at that
        // rate. A channel without a clip counts as 0.
        return source.Clip() ? std::int64_t{source.Position()} * 60 / source.Clip()->Rate() : 0;
    };
    auto times = std::make_shared<Msg::SoundTimeInFrameData>();
    times->TimeInFrame_0 = position(0);
    times->TimeInFrame_1 = position(1);
    Outbox::Send(std::move(times));
}
