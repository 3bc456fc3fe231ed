// Sounds on a device that mixes into memory.
#include "engine/sound/sound.h"

#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "engine/services/local_file.h"
#include "engine/sound/audio_source.h"
#include "tests/temp_folder.h"

#include <gtest/gtest.h>
#include <sndfile.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <functional>
#include <numbers>

namespace {

// Dividing i by channels as whole numbers gives all channels of one moment the same value. A wave
// takes 2 pi / 0.06, about 105 samples, and its peak is 16000 of 32768, about 0.49.
std::vector<std::int16_t> Tone(int samples, int channels = 1) {
    std::vector<std::int16_t> tone;
    for (int i = 0; i < samples * channels; ++i)
        tone.push_back(static_cast<std::int16_t>(std::sin(i / channels * 0.06) * 16000));
    return tone;
}

// Finds clicks. Left and right alternate, so i, i - 2 and i - 4 are three successive samples of
// one side, and their second difference is near zero on a smooth curve. For the test tone it stays
// around 0.49 * 0.06 * 0.06 = 0.0018, while a sudden drop from 0.2 to silence gives about 0.2. The
// tests draw the line at 0.01.
float HardestBend(std::span<const float> heard) {
    float hardest = 0;
    for (size_t i = 4; i < heard.size(); ++i)
        hardest = std::max(hardest, std::abs(heard[i] - 2 * heard[i - 2] + heard[i - 4]));
    return hardest;
}

class SoundTest : public testing::Test {
protected:
    void SetUp() override {
        // At 0.05 seconds a frame covers 2205 samples of a sound with 44100 a second, so the clip
        // below lasts 20 frames. The expected positions in the tests are counted from this.
        Time::UseVirtualClock(0.05);
        StartSound();
        World::Frame();
        source->SetClip(std::make_shared<Sound>(44100, 1, Tone(44100)));
    }
    void TearDown() override { World::Clear(); }
    static void Frames(int count) {
        while (count-- > 0) World::Frame();
    }
    // How loud the left and the right side were in the last frame.
    static std::pair<float, float> Loudness() {
        Frames(2);  // a change is faded in over one
        // The root of the mean square for each side. Each side has half of the mixed values, hence
        // the factor 2. Measuring moves the sound on by two frames, which the counts in the tests
        // include.
        double left = 0, right = 0;
        const auto mixed = MixedSound();
        for (size_t i = 0; i + 1 < mixed.size(); i += 2)
            left += mixed[i] * mixed[i], right += mixed[i + 1] * mixed[i + 1];
        return {std::sqrt(left / mixed.size() * 2), std::sqrt(right / mixed.size() * 2)};
    }

    // Made with the fixture, so it exists before SetUp sets the clock and starts the sound.
    Ref<AudioSource> source = Object::Create("source")->Add<AudioSource>();
};

TEST_F(SoundTest, AMixerKeepsTheToneOfWhatPlaysFaster) {
    // Counts how often the left side rises through zero in the last of three frames. A usual frame
    // holds about 2205 / 105 = 21 waves.
    const auto wavesInAFrame = [] {
        Frames(3);
        const auto mixed = MixedSound();
        int waves = 0;
        for (size_t i = 2; i < mixed.size(); i += 2) waves += mixed[i - 2] < 0 && mixed[i] >= 0;
        return waves;
    };
    source->Play();
    const int usual = wavesInAFrame();

    source->Pitch = 3;
    source->Play();
    EXPECT_NEAR(wavesInAFrame(), 3 * usual, 3);

    source->Output = std::make_shared<AudioMixer>();
    // A third of the pitch in the mixer takes back the threefold tone but not the threefold speed.
    source->Output->Pitch = 1 / source->Pitch;
    source->Play();
    EXPECT_NEAR(wavesInAFrame(), usual, 1);
    // Three frames at triple speed are 19845 samples, so Play had begun the clip anew. The margin
    // is half a frame at normal speed.
    EXPECT_NEAR(source->Position(), 3 * 3 * 2205, 1100);
    Frames(5);
    EXPECT_FALSE(source->IsPlaying());  // a third of its second is over
}

TEST_F(SoundTest, PlaysToItsEndWithTheClock) {
    EXPECT_FALSE(source->IsPlaying());
    source->Play();
    EXPECT_TRUE(source->IsPlaying());
    Frames(10);
    EXPECT_NEAR(source->Position(), 22050, 1100);
    source->Pause();
    const int paused = source->Position();
    Frames(5);
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_EQ(source->Position(), paused);
    source->Play();  // goes on
    Frames(5);
    EXPECT_NEAR(source->Position(), paused + 11025, 1100);
    // Together with the 15 frames played before the pause and after it, this passes the 20 frames
    // of the clip.
    Frames(10);
    EXPECT_FALSE(source->IsPlaying());
    source->Loop = true;
    source->Pitch = 2;
    source->Play();
    Frames(15);
    EXPECT_TRUE(source->IsPlaying());
    // 15 frames at double speed are 66150 samples, which is 22050 past the first round of 44100.
    EXPECT_NEAR(source->Position(), 22050, 2300);
    source->SetClip(std::make_shared<Sound>(44100, 1, Tone(100)));
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(SoundTest, WhatIsCutOffDoesNotClick) {
    const auto silence = std::make_shared<Sound>(44100, 1, std::vector<std::int16_t>(44100));
    const std::pair<const char*, std::function<void()>> cuts[] = {
        {"stopped", [&] { source->Stop(); }},
        {"paused", [&] { source->Pause(); }},
        {"replaced", [&] { source->SetClip(silence), source->Play(); }},
        {"hidden", [&] { source->GetObject().SetActive(false); }},
        {"destroyed", [&] { DestroyNow(&source->GetObject()); }},
    };
    for (const auto& [name, cut] : cuts) {
        SCOPED_TRACE(name);
        // A new source for each way of cutting, since the one before may be hidden or destroyed.
        source = Object::Create("source")->Add<AudioSource>();
        source->SetClip(std::make_shared<Sound>(44100, 1, Tone(44100)));
        source->Play();
        Frames(5);  // to the crest of a wave
        // Copied, because the next frame mixes anew. The frame after the cut is appended so that
        // the seam lies inside what is measured.
        std::vector<float> wave(MixedSound().begin(), MixedSound().end());
        // Cut near zero, a wave would hardly bend even without a fade, and the test would prove
        // nothing.
        ASSERT_GT(std::abs(wave.back()), 0.2f);
        cut();
        Frames(1);
        wave.insert(wave.end(), MixedSound().begin(), MixedSound().end());
        EXPECT_LT(HardestBend(wave), 0.01f);
        Frames(2);
        EXPECT_EQ(MixedSound().back(), 0);
    }
}

TEST_F(SoundTest, WhatGoesOnInItsMiddleFadesIn) {
    source->FadeIn = 0.5f;
    source->Play();
    // Played from its start the sound is at full strength at once, in spite of FadeIn.
    const float whole = Loudness().first;
    EXPECT_GT(whole, 0.1f);
    source->Pause();
    Frames(2);
    source->Play();
    // Two frames are 0.1 of the 0.5 seconds of the fade, so the sound is still faint.
    EXPECT_LT(Loudness().first, whole / 4);
    Frames(8);
    // By now 12 frames or 0.6 seconds have passed since Play, and the fade is over.
    EXPECT_NEAR(Loudness().first, whole, 0.01f);
    source->Stop();
    // A start from a chosen position counts as the middle too and fades in as after a pause.
    source->SetPosition(30000);
    source->Play();
    EXPECT_GE(source->Position(), 30000);
    EXPECT_LT(Loudness().first, whole / 4);
}

TEST_F(SoundTest, VolumePanAndMuteAreHeard) {
    source->Loop = true;
    source->Play();
    const auto [left, right] = Loudness();
    EXPECT_GT(left, 0.1f);
    EXPECT_NEAR(left, right, 0.01f);
    source->SetVolume(0.5f);
    EXPECT_NEAR(Loudness().first, left / 2, 0.01f);
    // Shared by all sources: twice the loudness makes up for half the volume. It has to go back to
    // 1, or later tests would hear it.
    AudioSource::Loudness = 2;
    EXPECT_NEAR(Loudness().first, left, 0.01f);
    AudioSource::Loudness = 1;
    source->SetVolume(1.8f);
    EXPECT_EQ(source->Volume(), 1);
    // A stereo clip must move to one side just as a mono one does.
    for (const int channels : {1, 2}) {
        SCOPED_TRACE(channels);
        source->SetClip(std::make_shared<Sound>(44100, channels, Tone(44100, channels)));
        source->Play();
        source->Pan = -1;
        const auto [leftAtLeft, rightAtLeft] = Loudness();
        source->Pan = 1;
        const auto [leftAtRight, rightAtRight] = Loudness();
        EXPECT_GT(leftAtLeft, 4 * rightAtLeft);
        EXPECT_GT(rightAtRight, 4 * leftAtRight);
        source->Pan = 0;
    }
    source->Mute = true;
    EXPECT_NEAR(Loudness().first, 0, 1e-4f);
    EXPECT_TRUE(source->IsPlaying());
}

constexpr int tuneLength = 8 * 44100;

// What is that long comes out of its file while it plays.
std::shared_ptr<Sound> Tune(const TempFolder& folder) {
    const auto file = (folder.path / "tune").string();
    std::vector<std::int16_t> wave(tuneLength);
    // A wave is 100 samples long and the tune holds exactly 3528 of them, so its end fits its
    // beginning. A bend at the loop can then only come from the playing.
    for (int i = 0; i < tuneLength; ++i)
        wave[i] = static_cast<std::int16_t>(std::sin(i * 2 * std::numbers::pi / 100) * 16000);
    SF_INFO info{.samplerate = 44100, .channels = 1, .format = SF_FORMAT_FLAC | SF_FORMAT_PCM_16};
    SNDFILE* out = sf_open(file.c_str(), SFM_WRITE, &info);
    sf_writef_short(out, wave.data(), tuneLength);
    // Closing completes the file, so it must come before the mapping.
    sf_close(out);
    const auto tune = std::make_shared<Sound>();
    const auto bytes = std::make_shared<FileBytes>(MapFile(file));
    // The text is only a view into the mapping; the shared pointer beside it can keep the mapping
    // alive while the tune plays.
    tune->OnLoad({bytes->Text(), bytes});
    return tune;
}

TEST_F(SoundTest, ATuneLoopsWithoutASeam) {
    const TempFolder folder;
    source->SetClip(Tune(folder));
    source->Loop = true;
    source->SetPosition(tuneLength - 44100);
    source->Play();
    Frames(2);
    std::vector<float> heard;
    for (int i = 0; i < 60; ++i) {  // three seconds, more than it reads ahead
        Frames(1);
        heard.insert(heard.end(), MixedSound().begin(), MixedSound().end());
    }
    EXPECT_LT(HardestBend(heard), 0.01f);
    // 62 frames are 3.1 seconds, and the first of them went to the end of the tune.
    EXPECT_NEAR(source->Position(), 2.1 * 44100, 2300);

    source->SetPosition(tuneLength - 22050);  // while it plays
    source->Loop = false;
    Frames(5);
    // Five frames are 11025 of the 22050 samples that were left. Ten more pass the end, and
    // without Loop the position returns to 0.
    EXPECT_NEAR(source->Position(), tuneLength - 11025, 2300);
    Frames(10);
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_EQ(source->Position(), 0);
}

TEST_F(SoundTest, WhoBeginsTheTuneThatWasJustLeftGoesOnWithIt) {
    const TempFolder folder;
    const Ref<AudioSource> other = Object::Create("other")->Add<AudioSource>();
    for (const auto& one : {source, other}) one->SetClip(Tune(folder)), one->Loop = true, one->FadeIn = 0.5f;
    source->Play();
    Frames(20);
    std::vector<float> heard(MixedSound().begin(), MixedSound().end());
    // The other source takes over after one second, at the same place and without a bend, and the
    // first one falls silent.
    other->Play();
    EXPECT_FALSE(source->IsPlaying());
    Frames(1);
    heard.insert(heard.end(), MixedSound().begin(), MixedSound().end());
    EXPECT_LT(HardestBend(heard), 0.01f);
    Frames(19);
    EXPECT_NEAR(other->Position(), 2 * 44100, 2300);
    other->Stop();
    Frames(2);
    source->Play();  // not where it was paused
    // Two seconds were played by both together, and the tune ran on for the two frames after Stop.
    // The source itself had left it at one second.
    EXPECT_NEAR(source->Position(), 2.1 * 44100, 2300);
    source->Play();  // once more
    EXPECT_NEAR(source->Position(), 2.1 * 44100, 2300);
    source->Pause();
    Frames(8);
    source->Play();
    // The eight frames of the pause do not count, unlike the two frames after Stop above.
    EXPECT_NEAR(source->Position(), 2.1 * 44100, 2300);
    EXPECT_LT(Loudness().first, 0.1f) << "after a pause of its own it fades in";
    source->Stop();
    // These are 1.1 seconds, too long for the next source to go on with the tune.
    Frames(22);
    other->Play();
    EXPECT_EQ(other->Position(), 0) << "that was long ago";
}

TEST_F(SoundTest, ATuneSinks) {
    const TempFolder folder;
    source->SetClip(Tune(folder));
    source->Loop = true;
    source->FadeIn = 0.5f;
    source->Play();
    const float whole = Loudness().first;
    source->Stop();
    Frames(1);
    EXPECT_EQ(Loudness().first, 0) << "it had hardly begun";
    source->Play();
    Frames(10);
    source->Stop();
    // Each call takes two frames, so these are the second and the fourth frame after Stop. The
    // check for silence further down hears the eighth, 0.4 seconds after it.
    const float soon = Loudness().first, later = Loudness().first;
    EXPECT_GT(soon, whole / 2);
    EXPECT_LT(later, soon);
    EXPECT_GT(later, 0.01f);
    Frames(2);
    EXPECT_EQ(Loudness().first, 0);

    source->Play();
    Frames(10);
    source->Pause();
    Frames(3);
    source->Play();  // still heard, it goes on and swells again
    // The swelling starts from the loudness still left, not from silence, and ten frames after
    // Play it is complete.
    EXPECT_GT(Loudness().first, whole / 2);
    Frames(6);
    EXPECT_NEAR(Loudness().first, whole, 0.01f);
}

TEST_F(SoundTest, ReadsItsFormats) {
    const TempFolder folder;
    const auto file = folder.path / "sound";
    for (const int format :
         {SF_FORMAT_WAV | SF_FORMAT_PCM_16, SF_FORMAT_FLAC | SF_FORMAT_PCM_16, SF_FORMAT_OGG | SF_FORMAT_VORBIS}) {
        SCOPED_TRACE(format);
        SF_INFO info{.samplerate = 22050, .channels = 2, .format = format};
        SNDFILE* out = sf_open(file.c_str(), SFM_WRITE, &info);
        sf_writef_short(out, Tone(5000, 2).data(), 5000);
        sf_close(out);
        std::ifstream in(file, std::ios::binary);
        const std::string bytes(std::istreambuf_iterator<char>(in), {});
        auto sound = std::make_shared<Sound>();
        sound->OnLoad({bytes, nullptr});
        EXPECT_EQ(sound->Rate(), 22050);
        EXPECT_EQ(sound->Channels(), 2);
        // Samples are counted for each channel, so the 10000 values written make 5000.
        EXPECT_EQ(sound->Samples(), 5000);
        source->SetClip(sound);
        source->Play();
        // The sound lasts 5000 / 22050 = 0.23 seconds, a little over four frames. These two and
        // the two of Loudness just fit in.
        Frames(2);
        EXPECT_GT(Loudness().first, 0.1f);
        // A piece from the middle has lost the header, so loading must throw.
        EXPECT_THROW(std::make_shared<Sound>()->OnLoad({std::string_view(bytes).substr(40, 100), nullptr}),
                     std::runtime_error);
    }
}

}  // namespace
