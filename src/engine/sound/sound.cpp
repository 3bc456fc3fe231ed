#include "engine/sound/sound.h"

#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "engine/sound/audio_source.h"
#include "engine/sound/time_stretch.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <dlfcn.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

DESCRIBE(Sound) { c.Base<Asset>(); }

// ---- decoding

namespace {

constexpr float longestStretched = 6;  // seconds: effects, not tunes

// What libsndfile sees of bytes in memory.
struct Reader {
    std::string_view bytes;
    sf_count_t at = 0;

    static SF_VIRTUAL_IO* Io() {
        static SF_VIRTUAL_IO io{
            [](void* user) { return static_cast<sf_count_t>(static_cast<Reader*>(user)->bytes.size()); },
            [](sf_count_t offset, int whence, void* user) {
                auto& r = *static_cast<Reader*>(user);
                const auto size = static_cast<sf_count_t>(r.bytes.size());
                r.at = std::clamp<sf_count_t>(offset + (whence == SEEK_CUR   ? r.at
                                                        : whence == SEEK_END ? size
                                                                             : 0),
                                              0, size);
                return r.at;
            },
            [](void* to, sf_count_t count, void* user) {
                auto& r = *static_cast<Reader*>(user);
                count = std::min(count, static_cast<sf_count_t>(r.bytes.size()) - r.at);
                std::memcpy(to, r.bytes.data() + r.at, static_cast<size_t>(count));
                r.at += count;
                return count;
            },
            [](const void*, sf_count_t, void*) { return sf_count_t{0}; },
            [](void* user) { return static_cast<Reader*>(user)->at; }};
        return &io;
    }
};

}  // namespace

Sound::Sound(int rate, int channels, std::vector<std::int16_t> samples)
    : rate(rate),
      channels(channels),
      length(static_cast<int>(samples.size()) / channels),
      samples(std::move(samples)) {}

void Sound::OnLoad(AssetBytes bytes) {
    Reader reader{bytes.view};
    SF_INFO info{};
    const std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> file(sf_open_virtual(Reader::Io(), SFM_READ, &info, &reader),
                                                           sf_close);
    if (!file) throw DataError(std::string("no sound: ") + sf_strerror(nullptr));
    if (info.channels > 2) throw DataError("a sound has one or two channels");
    constexpr sf_count_t mostExpected = 1 << 26;  // a damaged file may tell any length
    samples.reserve(static_cast<size_t>(std::clamp<sf_count_t>(info.frames, 0, mostExpected) * info.channels));
    std::vector<float> block(static_cast<size_t>(info.channels) * 4096);
    while (const sf_count_t read = sf_readf_float(file.get(), block.data(), 4096)) {
        for (sf_count_t i = 0; i < read * info.channels; ++i) {
            const float sample = std::clamp(block[static_cast<size_t>(i)], -1.0f, 1.0f);
            samples.push_back(static_cast<std::int16_t>(std::lrint(sample * 32767)));
        }
    }
    rate = info.samplerate;
    channels = info.channels;
    length = static_cast<int>(samples.size()) / channels;
    if (alcGetCurrentContext()) Buffer();  // here nobody waits for it
}

unsigned Sound::Buffer() {
    if (buffer == 0 && !samples.empty()) {
        alGenBuffers(1, &buffer);
        alBufferData(buffer, channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                     static_cast<ALsizei>(samples.size() * sizeof(samples[0])), rate);
        if (Length() > longestStretched) samples = {};
    }
    return buffer;
}

Sound* Sound::Stretched(float factor) {
    if (samples.empty() || Length() > longestStretched) return nullptr;
    auto& sound = stretched[factor];
    if (!sound) sound = std::make_unique<Sound>(rate, channels, TimeStretch(samples, rate, channels, factor));
    return sound.get();
}

Sound::~Sound() {
    if (buffer && alcGetCurrentContext()) alDeleteBuffers(1, &buffer);
}

// ---- the device

namespace {

void Ignore(const char* /*file*/, int /*line*/, const char* /*function*/, int /*error*/, const char* /*format*/, ...) {}

// Where there is no device, the libraries below would fill the terminal with their search for one.
void SearchQuietly() {
    setenv("ALSOFT_LOGLEVEL", "0", 0);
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
            device = alcLoopbackOpenDeviceSOFT(nullptr);
            intoMemory = true;
        }
        const ALCint usual[] = {0};
        const ALCint memory[] = {ALC_FORMAT_CHANNELS_SOFT,
                                 ALC_STEREO_SOFT,
                                 ALC_FORMAT_TYPE_SOFT,
                                 ALC_FLOAT_SOFT,
                                 ALC_FREQUENCY,
                                 mixedRate,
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
        if (!context || !intoMemory) return;
        heard = std::min(heard, Time::Real());  // the clock may have been exchanged
        const double frames = std::floor((Time::Real() - heard) * mixedRate);
        heard += frames / mixedRate;
        mixed.resize(static_cast<size_t>(frames) * 2);
        alcRenderSamplesSOFT(device, mixed.data(), static_cast<ALCsizei>(frames));
    }

    static constexpr int mixedRate = 44100;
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
    AudioSource::ApplyAll();
    device->Mix();
    AudioSource::EndCutOff();
    if (HearSound) HearSound(device->mixed);
}

std::span<const float> MixedSound() {
    if (!device) return {};
    return device->mixed;
}
