// Tunes as the builder plays them.
#include "tools/builder/tunes.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/local_file.h"
#include "engine/sound/audio_source.h"
#include "tests/temp_folder.h"

namespace {

// Of its first quarter of a second, as the game mixes it.
double LoudnessOf(const std::string& score) {
    const TempFolder folder;
    ReplaceFile(folder / "a.tune", score);
    // The score goes the whole way: rendered to the bytes of a sound file, loaded, and played
    // through a source.
    const std::string bytes = PlayTune(folder / "a.tune");
    const auto sound = std::make_shared<Sound>();
    sound->OnLoad({bytes, nullptr});
    const auto source = Object::Create("source")->Add<AudioSource>();
    source->SetClip(sound);
    source->Play();
    double energy = 0;
    // Five frames of 0.05 seconds, the step of the virtual clock set in the test, make the quarter
    // second.
    for (int frame = 0; frame < 5; ++frame) {
        World::Frame();
        for (const float sample : MixedSound()) energy += sample * sample;
    }
    // The source must be gone before the next call, or its sound would be mixed into that
    // measurement.
    World::Clear();
    World::Frame();
    return std::sqrt(energy);
}

TEST(Tunes, AnEffectThatLoopsIsAsLoudAsItsScoreSays) {
    Time::UseVirtualClock(0.05);
    StartSound();
    World::Frame();
    const std::string notes = "woodblock 0.3 A4 C5 . B4\n", softNotes = "woodblock 0.1 A4 C5 . B4\n";
    const double once = LoudnessOf("tempo 600\n\n" + notes);
    EXPECT_GT(once, 0);
    EXPECT_NEAR(LoudnessOf("tempo 600\nloop\n\n" + notes) / once, 1, 0.15);
    // The root of the summed squares grows in line with the amplitude, so 0.1 against 0.3 gives a
    // third and not a ninth.
    EXPECT_NEAR(LoudnessOf("tempo 600\nloop\n\n" + softNotes) / once, 1.0 / 3, 0.05);
}

}  // namespace
