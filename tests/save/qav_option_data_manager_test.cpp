/*
 * Keeps options as "key:value" lines, sorted by key, in the optionData.dat entry. Load stocks a
 * text and reads it, setters write the entry unless told not to, and a second LoadDataFile plays
 * the part of the next start.
 */
#include "save/qav_option_data_manager.h"

#include "engine/input/input.h"
#include "save/simple_save_text_file.h"

#include <gtest/gtest.h>

using Options = QAVOptionDataManager;

namespace {

std::string Entry() { return SimpleSaveTextFile::ReadTextFromMemory("optionData.dat"); }

void Load(const std::string& entry) {
    SimpleSaveTextFile::StockTextInMemory("optionData.dat", entry);
    Options::LoadDataFile();
}

}  // namespace

TEST(Options, KeepTheirValuesAcrossStarts) {
    Load("");
    // With false the value stays in memory for now; the next SetInt writes it along with its own.
    Options::SetInt("FPS", 60, false);
    EXPECT_EQ(Entry(), "");
    Options::SetInt("VoiceLang", -1);
    Options::SetFloat("mainBGMVolume", 0.8f);
    Options::SetFloat("mainSEVolume", 1);
    Options::SetFloat("VoiceVolume", 0);
    // Floats are stored 0.001 lower, 0.8 as 0.799 and 1 as 0.999, and raised again on reading. The
    // whole numbers used here so keep a point, which tells them from integers.
    EXPECT_EQ(Entry(), "FPS:60\nVoiceLang:-1\nVoiceVolume:-0.001\nmainBGMVolume:0.799\nmainSEVolume:0.999\n");

    Options::LoadDataFile();
    EXPECT_EQ(Options::GetInt("VoiceLang", 7), -1);
    EXPECT_FLOAT_EQ(Options::GetFloat("mainBGMVolume", 7), 0.8f);
    EXPECT_FLOAT_EQ(Options::GetFloat("mainSEVolume", 7), 1);
    EXPECT_NEAR(Options::GetFloat("VoiceVolume", 7), 0, 1e-6);
    EXPECT_EQ(Options::GetInt("mainSEVolume", 7), 7) << "a float is no integer";
}

TEST(Options, ForOneBattleAreNotStored) {
    Load("AutoSystemSetting:2\n");
    {
        // While this object lives, changes are seen by the getters but not written. At the end of
        // the block 2 comes back, and the key that was new is gone.
        const Options::ForOneBattle byHand;
        Options::SetInt("AutoSystemSetting", 0);
        Options::SetInt("LastIkuseiBattleAutoSystemSetting", 0);
        EXPECT_EQ(Options::GetInt("AutoSystemSetting"), 0);
        EXPECT_EQ(Entry(), "AutoSystemSetting:2\n");
    }
    EXPECT_EQ(Options::GetInt("AutoSystemSetting"), 2);
    EXPECT_FALSE(Options::HasKey("LastIkuseiBattleAutoSystemSetting"));
}

TEST(Options, LoseNoVolumeWhenAFloatWasStoredWithoutAPoint) {
    Load("VoiceLang:1\nnonsense\nmainSEVolume:x\n:5\nmainBGMVolume:2\n");
    EXPECT_EQ(Options::GetInt("mainBGMVolume"), 2);
    // The value was read as the integer 2. The float has to take its place, or the old integer
    // could come back at the next reading.
    Options::SetFloat("mainBGMVolume", 0.5f);
    Options::LoadDataFile();
    EXPECT_FLOAT_EQ(Options::GetFloat("mainBGMVolume"), 0.5f);
    EXPECT_EQ(Options::GetInt("VoiceLang"), 1);
    EXPECT_FALSE(Options::HasKey("mainSEVolume"));
}

TEST(Options, ResetKeepsVolumesAndVoices) {
    Load("FPS:60\nVoiceLang:1\nmainBGMVolume:0.499\n");
    Options::ResetAllData();
    EXPECT_EQ(Entry(),
              "AutoSystemSetting:1\nFPS:60\nHighestResolution:1\nIkuseiMoveSpeed:0\n"
              "LastIkuseiBattleAutoSystemSetting:1\nResolution:1080\nTextSpeed:4\nVoiceLang:1\nmainBGMVolume:0.499\n");

    Input::InjectFinger(1, {10, 10}, true);  // phones draw less
    Input::Pump();
    Options::ResetAllData();
    EXPECT_EQ(Options::GetInt("Resolution"), 720);
    EXPECT_EQ(Options::GetInt("HighestResolution"), 0);
    EXPECT_EQ(Options::GetInt("FPS"), 30);
    Input::Reset();
}
