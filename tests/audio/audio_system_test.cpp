// Music and effects by name, from bundles in a folder of the test's own.
#include "audio/audio_system.h"

#include "audio_fixture.h"
#include "core/game_setting.h"

#include <algorithm>

namespace {

using AudioSystemTest = AudioFixture;

TEST_F(AudioSystemTest, NamesLeadToBundles) {
    // The number of an effect picks its folder: 99 still lies in 000 and 100 begins the folder
    // 100. What follows a second underscore does not count, and a part that is no number leads to
    // 000. An unknown kind or a name cut short gives an empty path.
    const std::pair<const char*, const char*> cases[] = {
        {"QAV_BGM_000", "all/sound/bgm/QAV_BGM_000"},
        {"J7_bgm_066", "all/sound/bgm/J7_bgm_066"},
        {"QAV_SE_001", "all/sound/se/000/QAV_SE_001"},
        {"QAV_SE_099", "all/sound/se/000/QAV_SE_099"},
        {"QAV_SE_100", "all/sound/se/100/QAV_SE_100"},
        {"QAV_SE_2345", "all/sound/se/230/QAV_SE_2345"},
        {"QAV_SE_035_2", "all/sound/se/000/QAV_SE_035_2"},
        {"QAV_SE_x", "all/sound/se/000/QAV_SE_x"},
        {"QAV_VOICE_1", ""},
        {"QAV", ""},
    };
    for (const auto& [name, path] : cases) EXPECT_EQ(AudioSystem::NormalAssetbundlePathConvert(name), path);
}

TEST_F(AudioSystemTest, MusicPlaysWhenItHasLoadedAndGoesOnAfterAPause) {
    AudioSystem::SwitchBgm("QAV_BGM_000", true);
    // The flag goes up within the call and comes down when the load is over, so it can be checked
    // before a frame has run.
    EXPECT_TRUE(AudioSystem::IsLoadingBgmAssetBound);
    Frames(3);
    EXPECT_FALSE(AudioSystem::IsLoadingBgmAssetBound);
    EXPECT_EQ(Playing(audio->Bgm), "QAV_BGM_000");
    EXPECT_FLOAT_EQ(audio->Bgm->Volume(), 0.25f);
    Frames(4);
    const int position = audio->Bgm->Position();
    EXPECT_GT(position, 0);
    // Asking for the tune that already plays must not start it again, or the position would fall
    // back below the one noted above.
    AudioSystem::SwitchBgm("QAV_BGM_000", true);  // the same: without a break
    Frames(1);
    EXPECT_GT(audio->Bgm->Position(), position);
    AudioSystem::PauseBgm();
    Frames(2);
    EXPECT_EQ(Playing(audio->Bgm), "");
    AudioSystem::PlayBgm();
    Frames(2);
    EXPECT_GT(audio->Bgm->Position(), position);
    // With MuteBGM set, PauseBgm leaves the music running.
    audio->MuteBGM = true;
    AudioSystem::PauseBgm();
    Frames(2);
    EXPECT_EQ(Playing(audio->Bgm), "QAV_BGM_000");
}

TEST_F(AudioSystemTest, ATuneThatComesBackGoesOnWhereItWas) {
    AudioSystem::SwitchBgm("QAV_BGM_000", true);
    Frames(12);
    const int left = audio->Bgm->Position();
    AudioSystem::SwitchBgm("QAV_BGM_001", true);
    // The new tune starts at its beginning, so after six frames it is still behind the place where
    // the first one was left after twelve.
    Frames(6);
    EXPECT_LT(audio->Bgm->Position(), left);
    AudioSystem::ReturnToBgm("QAV_BGM_000");
    Frames(3);
    EXPECT_EQ(Playing(audio->Bgm), "QAV_BGM_000");
    EXPECT_GE(audio->Bgm->Position(), left);
    // SwitchBgm begins the tune anew, while ReturnToBgm above went back to the remembered place.
    // Three frames after the switch the position is still less than half of the one noted.
    AudioSystem::SwitchBgm("QAV_BGM_001", true);  // which is only asked for
    Frames(3);
    EXPECT_LT(audio->Bgm->Position(), left / 2);
}

TEST_F(AudioSystemTest, TheNewestMusicWinsAndAMissingOneHoldsNobodyUp) {
    // The cases build on each other, so their order matters. The first two ask for the same names,
    // but the first starts from silence and the second while QAV_BGM_000 plays. The missing tune
    // and the empty name then leave that music alone.
    const struct {
        const char* name;
        Names asked;
        const char* playing;
    } cases[] = {
        {"two at once", {"QAV_BGM_001", "QAV_BGM_000"}, "QAV_BGM_000"},
        {"back to the one that plays", {"QAV_BGM_001", "QAV_BGM_000"}, "QAV_BGM_000"},
        {"a missing one", {"QAV_BGM_999"}, "QAV_BGM_000"},
        {"nothing", {""}, "QAV_BGM_000"},
        {"silence", {"J7_BGM_000"}, ""},
    };
    // A dash in the table stands for silence: unlike a missing tune, it ends the music that plays.
    audio->renamedFileNameDic = {{"J7_BGM_000", "-"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // The requests of a case are made without a frame between them, so a later one meets the
        // load of the one before.
        for (const auto& name : c.asked) AudioSystem::SwitchBgm(name, true);
        Frames(4);
        // The flag has to come down after a failed load too, or whoever waits for it would wait
        // forever.
        EXPECT_FALSE(AudioSystem::IsLoadingBgmAssetBound);
        EXPECT_EQ(Playing(audio->Bgm), c.playing);
    }
}

TEST_F(AudioSystemTest, TheAmbientLoopMayBeAnEffect) {
    audio->mainSEVolume = 0.5f;
    // The first name leads to an effect instead of music, so the loop is found among the effects.
    // The second one is silent.
    audio->renamedFileNameDic = {{"J7_SE_009", "QAV_SE_022"}, {"J7_SE_010", "-"}};
    AudioSystem::SwitchAroundBgm("J7_SE_009", true);
    Frames(4);
    EXPECT_EQ(Playing(audio->aroundBgm), "QAV_SE_022");
    EXPECT_FLOAT_EQ(audio->aroundBgm->Volume(), 0.208f);
    // The question is answered by the name that was asked for, not by QAV_SE_022, which it was
    // turned into.
    EXPECT_TRUE(AudioSystem::CheckAroundBgmIs("J7_SE_009"));
    EXPECT_FALSE(AudioSystem::CheckAroundBgmIs("J7_SE_010"));
    EXPECT_FALSE(AudioSystem::CheckAroundBgmIs(""));
    // This time a whole bundle path is given instead of a name.
    AudioSystem::SwitchAroundBgm("all/sound/bgm/QAV_BGM_001", true, true);
    Frames(4);
    EXPECT_EQ(Playing(audio->aroundBgm), "QAV_BGM_001");
}

TEST_F(AudioSystemTest, EffectsShareThePool) {
    // The five places fill from the back: QAV_SE_001 takes place 4 and QAV_SE_003 place 3. The
    // repeated QAV_SE_001 goes to place 4 again and uses up no third place.
    for (const char* name : {"QAV_SE_001", "QAV_SE_003", "QAV_SE_001"}) AudioSystem::PlaySe(name);
    Frames(2);
    EXPECT_EQ(Effects(),
              (Names{"", "", "", "QAV_SE_003", "QAV_SE_001"}));  // the last free one; the same sound again there
    // Three places are free for five clips. clip0 takes place 2, clip1 place 1 and clip2 place 0,
    // and the last two clips are dropped without pushing anything out.
    for (int i = 0; i < 5; ++i) {
        // 8000 samples at 8000 a second last one second, long enough to be playing still at the
        // checks below and over after the 25 frames.
        const auto clip = std::make_shared<Sound>(8000, 1, std::vector<std::int16_t>(8000));
        clip->Name = "clip" + std::to_string(i);
        AudioSystem::PlaySe(clip);
    }
    EXPECT_EQ(Effects(), (Names{"clip2", "clip1", "clip0", "QAV_SE_003", "QAV_SE_001"}));  // no room for more
    // Stopping by name frees the place at once, without a frame.
    AudioSystem::StopSe("clip1");
    EXPECT_EQ(Effects()[1], "");
    Frames(25);
    EXPECT_EQ(Effects(), Names(5));
}

TEST_F(AudioSystemTest, WhatIsHeardWhileEffectsAreMuted) {
    // The second argument of PlaySe gets through the mute. The delayed effect waits 0.1 seconds,
    // which the five frames have to cover for its silence to mean anything. J7_SE_003 is missing
    // from the table below, hence the complaint.
    const struct {
        const char* name;
        std::function<void()> play;
        bool heard, complains;
    } cases[] = {
        {"muted", [] { AudioSystem::PlaySe("QAV_SE_001"); }, false, false},
        {"forced", [] { AudioSystem::PlaySe("QAV_SE_001", true); }, true, false},
        {"of the interface", [] { AudioSystem::PlayUiSe("QAV_SE_001"); }, false, false},
        {"later", [&] { audio->PlaySeDelay("QAV_SE_001", 0.1f); }, false, false},
        {"renamed", [] { AudioSystem::PlaySe("J7_SE_001", true); }, true, false},
        {"silent", [] { AudioSystem::PlaySe("J7_SE_002", true); }, false, false},
        {"unknown", [] { AudioSystem::PlaySe("J7_SE_003", true); }, false, true},
    };
    audio->MuteSE = true;
    audio->renamedFileNameDic = {{"J7_SE_001", "QAV_SE_001"}, {"J7_SE_002", "-"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        errors.clear();
        c.play();
        Frames(5);
        // Names(5) is five empty places, so any difference means that something is heard.
        EXPECT_EQ(Effects() != Names(5), c.heard);
        EXPECT_EQ(!errors.empty() && errors[0] == "再生出来ないかもしれません　SE =>　J7_SE_003", c.complains);
        // Without this the sound of a forced case would still play in the next one and count as
        // heard there.
        AudioSystem::StopSe();
    }
}

TEST_F(AudioSystemTest, PitchFollowsTheTimeOrIsSetForOneEffect) {
    audio->SeMixer = std::make_shared<AudioMixer>();
    // Plays a one-second clip and gives back the pitch of its source. The pool fills from the
    // back, so a search from the front meets the newest effect. One must be playing, because the
    // result of the search is used unchecked.
    const auto pitch = [this] {
        const auto clip = std::make_shared<Sound>(8000, 1, std::vector<std::int16_t>(8000));
        clip->Name = "clip";
        AudioSystem::PlaySe(clip);
        return std::ranges::find_if(audio->GameSe, [](const auto& source) { return source->IsPlaying(); })
            ->Get()
            ->Pitch;
    };
    EXPECT_EQ(pitch(), 1);
    AudioSystem::ChangeSePitchOnce(0.5f);
    EXPECT_EQ(pitch(), 0.5f);
    // The mixer gets the reciprocal: 0.5 at the source times 2 at the mixer is 1 again. The next
    // effect is back at 1, since the change counts once.
    EXPECT_EQ(audio->SeMixer->Pitch, 2);
    EXPECT_EQ(pitch(), 1);
    Time::SetScale(4);
    // Without an argument the effects take the time scale, here 4. The call with 2 then wins over
    // the scale, and after the unlock the pitch is 1 although the scale is still 4.
    AudioSystem::LockPlaySeByTimeScaleOrTargetSpeed();
    EXPECT_EQ(pitch(), 4);
    AudioSystem::LockPlaySeByTimeScaleOrTargetSpeed(2);
    EXPECT_EQ(pitch(), 2);
    AudioSystem::UnLockPlaySeByTimeScale();
    EXPECT_EQ(pitch(), 1);
    // The scale belongs to the whole program and would speed up later tests.
    Time::SetScale(1);
}

TEST_F(AudioSystemTest, PreloadedSoundsPlayAtOnce) {
    audio->renamedFileNameDic = {{"J7_SE_001", "QAV_SE_001"}};
    AudioSystem::PreLoadBGMOrSe("J7_SE_001");
    AudioSystem::PreLoadBGMOrSe("QAV_SE_999");
    // An effect that is not in the cache yet is skipped, with no error needed from the caller.
    // After the frames below the same call plays at once.
    AudioSystem::DoPlaySeFromAbCache("J7_SE_001", 0.5f);  // not there yet
    EXPECT_EQ(Effects(), Names(5));
    Frames(2);
    AudioSystem::DoPlaySeFromAbCache("J7_SE_001", 0.5f);
    EXPECT_EQ(Effects()[4], "QAV_SE_001");
    EXPECT_FLOAT_EQ(audio->GameSe[4]->Volume(), 0.208f);
    EXPECT_FALSE(AudioSystem::GetPreLoadBGMOrSe("QAV_SE_999"));
    EXPECT_TRUE(ResourceCache::IsExistBundle("all/sound/se/000/qav_se_001"));
    // The release goes by the name that was asked for and lets go of the bundle as well as the
    // clip.
    AudioSystem::ReleaseTargetPreLoadBGMOrSe("J7_SE_001");
    EXPECT_FALSE(AudioSystem::GetPreLoadBGMOrSe("J7_SE_001"));
    EXPECT_FALSE(ResourceCache::IsExistBundle("all/sound/se/000/qav_se_001"));
}

TEST_F(AudioSystemTest, TheDefaultVoiceFollowsRegionAndLanguage) {
    GameSetting::Region = Master::Region::Asia;
    audio->SetDefaultVoiceLang();
    EXPECT_EQ(AudioSystem::VoiceLang, AudioSystem::VoiceLangs::Jp);
    // Japanese is already set here, so another language is chosen first to show that the reset
    // really changes it back.
    AudioSystem::VoiceLang = AudioSystem::VoiceLangs::En;
    AudioSystem::ResetDefaultVoiceLang();
    EXPECT_EQ(AudioSystem::VoiceLang, AudioSystem::VoiceLangs::Jp);
}

}  // namespace
