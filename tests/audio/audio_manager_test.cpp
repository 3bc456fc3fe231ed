// The story library's channels.
#include "audio/audio_manager.h"

#include "audio/voice_manager.h"
#include "audio_fixture.h"
#include "native/link/message_processor.h"

namespace {

using Media = Msg::MediaList::Types;
using Status = Msg::MediaStatusList::Types;

// Each test gets its own manager, whose channels are child objects. Messages are handed straight
// to the manager, and frames are then run so that loads can finish before a channel's source is
// looked at.
class AudioManagerTest : public AudioFixture {
protected:
    void SetUp() override {
        AudioFixture::SetUp();
        // The Japanese and the English folder both hold vic_tav_001, so the name of a clip does
        // not tell which of the two was loaded. The 501 recording exists in Japanese alone.
        for (const char* sound :
             {"all/sound/bgm/QAV_BGM_000", "all/sound/bgm/QAV_BGM_001", "all/sound/jingle/QAV_JGL_000",
              "all/sound/se/100/QAV_SE_156", "jp/sound/voice/vic_tav_001", "jp/sound/voice/vic_tav_501",
              "us/sound/voice/vic_tav_001"}) {
            AddSound(sound);
        }
        manager = Object::Create("channels")->Add<AudioManager>();
    }
    void TearDown() override {
        // Both tables are static and outlive the test. Entries left behind would change which
        // voice a later test hears, or how loud it is.
        AudioTypeVoice::tavenrokVoiceHashMap.clear();
        VoiceManager::verySmallVoices.clear();
        AudioFixture::TearDown();
    }

    // The channel number is the index of the child and goes unchecked, so a test must ask for a
    // channel that exists.
    AudioType& Channel(int channel) const {
        return *manager->GetObject().Children()[static_cast<size_t>(channel)]->Get<AudioType>();
    }
    static Media::MediaInfo Entry(int channel, Media::MediaItemCommand command, const std::string& file) {
        Media::MediaInfo info;
        info.Channel = channel;
        info.Command = command;
        info.FilePath = file;
        info.Volume = info.Pitch = info.Fade = 1;
        return info;
    }
    // The changes of fill come after the defaults of Entry and therefore win over them, as with a
    // volume of 0.25 in place of 1.
    void Send(int channel, Media::MediaItemCommand command, const std::string& file = "",
              const std::function<void(Media::MediaInfo&)>& fill = nullptr) const {
        Media::MediaInfo info = Entry(channel, command, file);
        if (fill) fill(info);
        manager->ResvMessage(info);
    }
    // The reports of so many frames: "2 ready", "0".
    std::string Reports(int channel, int frames) const {
        std::string reports;
        while (frames-- > 0) {
            // The report is taken before the frame runs, so the first round sees what the message
            // itself has caused. Frames without a report leave no trace in the string.
            if (const auto report = Channel(channel).TakeReport(channel)) {
                reports += fmt::format("{}{}{} ", static_cast<int>(report->Status), report->Played ? " played" : "",
                                       report->Ready ? " ready" : "");
            }
            Frames(1);
        }
        return reports;
    }
    static std::string Heard(const AudioType& channel) { return Playing(&channel.Source()); }

    Ref<AudioManager> manager;
};

TEST_F(AudioManagerTest, ASoundIsLoadedPlayedAndReported) {
    EXPECT_EQ(manager->GetObject().Children()[3]->Name, "03:SE");
    EXPECT_EQ(manager->GetObject().Children()[43]->Name, "43:Movie");
    Send(2, Media::MediaItemCommandPreload, "QAV_JGL_000");
    // Four frames give two reports: status 1 while the sound is not ready, then status 2 when it
    // is. Nothing has been played yet.
    EXPECT_EQ(Reports(2, 4), "1 2 ready ");
    Send(2, Media::MediaItemCommandPlay, "QAV_JGL_000", [](auto& info) { info.Volume = 0.25f; });
    EXPECT_EQ(Heard(Channel(2)), "QAV_JGL_000");  // it was there already
    // A volume of 0.25 in the message arrives at the source as 0.5, so the number is not passed on
    // as it is.
    EXPECT_FLOAT_EQ(Channel(2).Source().Volume(), 0.5f);
    // Status 3 comes with the start and status 0 with the end. The sound stays ready after its
    // end.
    EXPECT_EQ(Reports(2, 30), "3 played ready 0 ready ");  // a second long

    Send(4, Media::MediaItemCommandPlay, "QAV_SE_156", [](auto& info) { info.Panpot2d = -1, info.Volume = 0; });
    Frames(3);
    EXPECT_EQ(Heard(Channel(4)), "QAV_SE_156");
    EXPECT_FLOAT_EQ(Channel(4).Source().Volume(), 0.832f);  // the player's level counts, not the library's
    EXPECT_EQ(Channel(4).Source().Pan, -1);
    // Three bad entries end in different ways. A name without a number and a channel past 43 throw
    // out of ResvMessage, while a well-formed name without a bundle is written to the errors and
    // throws nothing.
    EXPECT_THROW(Send(4, Media::MediaItemCommandPlay, "QAV_SE"), std::runtime_error);
    EXPECT_THROW(Send(44, Media::MediaItemCommandStop), std::out_of_range);
    Send(4, Media::MediaItemCommandPlay, "QAV_SE_999");
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(AudioManagerTest, AWrongEntryCostsOnlyItself) {
    const auto list = std::make_shared<Msg::MediaList>();
    // The first two entries are the ones that throw when sent directly. Sent as a list, they
    // become one error apiece, in list order, and the third entry still plays.
    list->Media = {Entry(4, Media::MediaItemCommandPlay, "QAV_SE"), Entry(44, Media::MediaItemCommandPlay, "QAV_SE_156"),
                   Entry(5, Media::MediaItemCommandPlay, "QAV_SE_156")};
    (*MessageProcessors::Find(Msg::MediaList::Class))(list);
    Frames(3);
    EXPECT_EQ(Heard(Channel(5)), "QAV_SE_156");
    ASSERT_EQ(errors.size(), 2u);
    EXPECT_NE(errors[0].find("`QAV_SE`"), std::string::npos);
}

TEST_F(AudioManagerTest, OnlyAnUpdatePausesASound) {
    const auto paused = [](auto& info) { info.Pause = true; };
    // The pause flag in a play entry has no effect, so channel 3 is heard.
    Send(3, Media::MediaItemCommandPlay, "QAV_SE_156", paused);
    Send(4, Media::MediaItemCommandPlay, "QAV_SE_156");
    // This update comes before the clip is there, so the channel has to remember the pause and
    // begin silent.
    Send(4, Media::MediaItemCommandUpdate, "", paused);  // while it loads
    Frames(3);
    EXPECT_EQ(Heard(Channel(3)), "QAV_SE_156");
    EXPECT_EQ(Heard(Channel(4)), "");
    // Entry leaves Pause unset, so a plain update resumes the sound, and does so without a frame
    // in between.
    Send(4, Media::MediaItemCommandUpdate);
    EXPECT_EQ(Heard(Channel(4)), "QAV_SE_156");
}

TEST_F(AudioManagerTest, ThereIsOneMusicAtATime) {
    Send(0, Media::MediaItemCommandPlay, "QAV_BGM_000");
    Frames(3);
    EXPECT_EQ(Heard(Channel(0)), "QAV_BGM_000");
    EXPECT_FLOAT_EQ(Channel(0).Source().Volume(), 0.5f);
    Send(0, Media::MediaItemCommandUpdate, "", [](auto& info) { info.Pause = true; });
    EXPECT_EQ(Heard(Channel(0)), "");
    // Nobody has taken a report since the start, so the one of the start is still waiting. No
    // status 0 follows it, although the source is silent.
    EXPECT_EQ(Reports(0, 3), "3 played ready ");  // a pause is no end
    Send(0, Media::MediaItemCommandUpdate);
    EXPECT_EQ(Heard(Channel(0)), "QAV_BGM_000");

    Send(1, Media::MediaItemCommandPlay, "QAV_BGM_001");
    // Channel 0 loses its clip as soon as channel 1 is asked to play, before the new music has
    // loaded.
    EXPECT_FALSE(Channel(0).Source().Clip());
    Frames(40);
    EXPECT_EQ(Heard(Channel(1)), "QAV_BGM_001");  // music begins again
}

TEST_F(AudioManagerTest, WhatIsStoppedOrReplacedWhileItLoadsIsNeverHeard) {
    Send(0, Media::MediaItemCommandPlay, "QAV_BGM_000");
    Send(0, Media::MediaItemCommandStop);
    Frames(4);
    EXPECT_EQ(Heard(Channel(0)), "");

    // The load on channel 0 is still running when channel 1 takes over the music, so its result
    // has to be dropped when it arrives.
    Send(0, Media::MediaItemCommandPlay, "QAV_BGM_001");
    Send(1, Media::MediaItemCommandPlay, "QAV_BGM_000");
    Frames(4);
    EXPECT_EQ(Heard(Channel(0)), "");
    EXPECT_EQ(Heard(Channel(1)), "QAV_BGM_000");

    Send(2, Media::MediaItemCommandPlay, "QAV_JGL_000");
    // The replacement does not exist, but the request alone is enough to drop the jingle that was
    // loading.
    Send(2, Media::MediaItemCommandPlay, "QAV_JGL_999");
    Frames(4);
    EXPECT_EQ(Heard(Channel(2)), "");
}

TEST_F(AudioManagerTest, VoicesFollowLanguageAndRecording) {
    using System = AudioSystem;
    // The table leads from the standard recording to the alternate one. The cases show that it
    // counts for Japanese with the alternate type, while English keeps the plain name.
    AudioTypeVoice::tavenrokVoiceHashMap["vic_tav_001"] = "vic_tav_501";
    const struct {
        System::VoiceLangs language;
        System::TavenrokVoiceTypes type;
        const char* heard;
    } cases[] = {
        {System::VoiceLangs::Jp, System::TavenrokVoiceTypes::Standard, "vic_tav_001"},
        {System::VoiceLangs::Jp, System::TavenrokVoiceTypes::Alternate, "vic_tav_501"},
        {System::VoiceLangs::En, System::TavenrokVoiceTypes::Alternate, "vic_tav_001"},
    };
    for (const auto& c : cases) {
        System::VoiceLang = c.language;
        System::TavenrokVoiceType = c.type;
        Send(35, Media::MediaItemCommandPlay, "vic_tav_001");
        Frames(3);
        EXPECT_EQ(Heard(Channel(35)), c.heard);
    }
    // The loop ends with the English line on the channel. The Japanese one has the same name, so
    // the clips themselves are compared.
    const auto english = Channel(35).Source().Clip();
    System::VoiceLang = System::VoiceLangs::Jp;
    System::TavenrokVoiceType = System::TavenrokVoiceTypes::Standard;
    Send(35, Media::MediaItemCommandPlay, "vic_tav_001");
    Frames(3);
    EXPECT_NE(Channel(35).Source().Clip(), english) << "the line of the language before";

    VoiceManager::verySmallVoices = {"tav"};
    // The middle part of the name is looked up: tav is in the list and gives 1.5, osk is not and
    // gives 1. A name without such parts also gives 1, but with an error.
    EXPECT_EQ(VoiceManager::GetVoiceMultiplier("vic_tav_001"), 1.5f);
    EXPECT_EQ(VoiceManager::GetVoiceMultiplier("vic_osk_001"), 1);
    EXPECT_TRUE(errors.empty());
    EXPECT_EQ(VoiceManager::GetVoiceMultiplier("hello"), 1);
    EXPECT_EQ(errors.size(), 1u);
}

}  // namespace
