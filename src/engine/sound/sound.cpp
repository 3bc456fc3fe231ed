/*
 * Decodes sounds, gives them to OpenAL and runs the sound device. Effects are decoded whole into
 * 16-bit samples, while a longer asset keeps its file, which AudioSource streams. StartSound opens
 * the device, and from then on each StepSound applies the sources' values, mixes or feeds, and
 * ends what was cut off. Before StartSound, StepSound does nothing and MixedSound is empty.
 */
#include "engine/sound/sound.h"

#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "engine/sound/audio_source.h"
#include "engine/sound/sound_file.h"
#include "engine/sound/time_stretch.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <dlfcn.h>

#include <algorithm>
#include <cmath>
#include <utility>

DESCRIBE(Sound) { c.Base<Asset>(); }

// ---- decoding

namespace {

constexpr float longestEffect = 6;  // seconds; what is longer is a tune, and is never stretched

}  // namespace

Sound::Sound(int rate, int channels, std::vector<std::int16_t> samples)
    : rate(rate),
      channels(channels),
      length(static_cast<int>(samples.size()) / channels),
      samples(std::move(samples)) {}

void Sound::OnLoad(AssetBytes bytes) {
    SoundFile from(bytes);
    rate = from.Rate();
    channels = from.Channels();
    length = from.Samples();
    if (Length() > longestEffect) {
        // The samples stay empty, so Buffer gives 0 and Stretched gives null for a tune.
        file = std::move(bytes);
        return;
    }
    samples.resize(static_cast<size_t>(length) * channels);
    samples.resize(from.Read(samples));
    // Counted again from what Read delivered: 88200 values in two channels are 44100 samples.
    length = static_cast<int>(samples.size()) / channels;
    if (alcGetCurrentContext()) Buffer();  // here nobody waits for it
}

unsigned Sound::Buffer() {
    if (buffer == 0 && !samples.empty()) {
        alGenBuffers(1, &buffer);
        alBufferData(buffer, channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                     static_cast<ALsizei>(samples.size() * sizeof(samples[0])), rate);
        // OpenAL has its own copy by now, and Stretched refuses a sound of this length, so nothing
        // needs the samples any more.
        if (Length() > longestEffect) samples = {};
    }
    return buffer;
}

Sound* Sound::Stretched(float factor) {
    if (samples.empty() || Length() > longestEffect) return nullptr;
    // One copy for each factor, made at its first use and kept as long as this sound. The caller
    // doesn't own it.
    auto& sound = stretched[factor];
    if (!sound) sound = std::make_unique<Sound>(rate, channels, TimeStretch(samples, rate, channels, factor));
    return sound.get();
}

Sound::~Sound() {
    // A sound may outlive the device, and without a context there is nothing to call.
    if (buffer && alcGetCurrentContext()) alDeleteBuffers(1, &buffer);
}

// ---- the device

namespace {

void Ignore(const char* /*file*/, int /*line*/, const char* /*function*/, int /*error*/, const char* /*format*/, ...) {}

// Where there is no device, the libraries below would fill the terminal with their search for one.
const int isQuiet [[maybe_unused]] = setenv("ALSOFT_LOGLEVEL", "0", 0);  // before another thread reads any variable
void SearchQuietly() {
    // Looked up at run time, so that the program also starts where this library is missing. It
    // stays open, as the handler is set inside it.
    void* const alsa = dlopen("libasound.so.2", RTLD_LAZY);
    void* const setHandler = alsa ? dlsym(alsa, "snd_lib_error_set_handler") : nullptr;
    if (setHandler) reinterpret_cast<int (*)(decltype(&Ignore))>(setHandler)(Ignore);
}

struct Device {
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    bool intoMemory = false;
    double heard = 0;  // real time up to which sound was mixed
    std::vector<float> mixed;

    Device() {
        if (!Time::IsVirtual()) {
            SearchQuietly();
            device = alcOpenDevice(nullptr);
            if (!device) Log::Warning("no sound device");
        }
        if (!device) {
            // Reached on the virtual clock or when no real device opened. The program then renders
            // the sound itself, in Mix.
            device = alcLoopbackOpenDeviceSOFT(nullptr);
            intoMemory = true;
        }
        // What is loud together is rounded off, not clipped.
        const ALCint usual[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
        // A loopback device has to be told its format. It must match mixed: floats, two to a
        // frame, at mixedRate.
        const ALCint memory[] = {ALC_FORMAT_CHANNELS_SOFT,
                                 ALC_STEREO_SOFT,
                                 ALC_FORMAT_TYPE_SOFT,
                                 ALC_FLOAT_SOFT,
                                 ALC_FREQUENCY,
                                 mixedRate,
                                 ALC_OUTPUT_LIMITER_SOFT,
                                 ALC_TRUE,
                                 0};
        if (device) context = alcCreateContext(device, intoMemory ? memory : usual);
        if (!context || !alcMakeContextCurrent(context)) {
            Log::Error("no sound: OpenAL error {:#x}", alcGetError(device));
            return;
        }
        alDistanceModel(AL_NONE);
        heard = Time::Real();
    }
    ~Device() {
        alcMakeContextCurrent(nullptr);
        if (context) alcDestroyContext(context);
        if (device) alcCloseDevice(device);
    }

    void Mix() {
        if (!context) return;
        // A real device mixes on its own and just needs the tunes' stores filled.
        if (!intoMemory) return AudioSource::FeedAll();
        heard = std::max(heard, Time::Real() - longestMix);
        const double frames = std::floor((Time::Real() - heard) * mixedRate);
        // Moves on by whole frames, so that the rest counts next time: 0.0101 seconds are 445.41
        // frames, of which 445 are mixed now and 0.41 is left over.
        heard += frames / mixedRate;
        mixed.resize(static_cast<size_t>(frames) * 2);
        // A frame of a test may last longer than what a tune has in store.
        constexpr size_t atOnce = mixedRate / 10;
        // Feeds the tunes before each tenth of a second: 10000 frames are rendered as 4410, 4410
        // and 1180.
        for (size_t done = 0; done * 2 < mixed.size(); done += atOnce) {
            AudioSource::FeedAll();
            alcRenderSamplesSOFT(device, &mixed[done * 2],
                                 static_cast<ALCsizei>(std::min(mixed.size() / 2 - done, atOnce)));
        }
    }

    static constexpr int mixedRate = 44100;
    static constexpr double longestMix = 1;  // seconds; a program that was stopped has missed the rest
};

Device* device = nullptr;

}  // namespace

void StartSound() {
    if (device) return;
    static Device opened;
    device = &opened;
}

void StepSound() {
    if (!device) return;
    // Comes before the mixing, so that the frames of this step already have the new values.
    AudioSource::ApplyAll();
    device->Mix();
    AudioSource::EndCutOff();
    if (HearSound) HearSound(device->mixed);
}

std::span<const float> MixedSound() {
    if (!device) return {};
    // Holds until the next StepSound, which may resize the vector. With a real device it stays
    // empty.
    return device->mixed;
}
