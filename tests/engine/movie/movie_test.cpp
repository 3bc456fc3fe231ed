// Movies that this test writes itself, played on the virtual clock.
#include "engine/draw/texture.h"
#include "engine/movie/movie_reader.h"
#include "engine/movie/video_player.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "movie_file.h"
#include "tests/temp_folder.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {

class MovieTest : public testing::Test {
protected:
    void SetUp() override {
        // A frame of the world lasts exactly as long as a picture of the movie, so at normal speed
        // the two counts go up together.
        Time::UseVirtualClock(0.05);
        StartSound();
        MovieFile(file, 10);
        player->Url = file;
        const std::pair<const char*, Event<>&> events[] = {
            {"prepared", player->Prepared}, {"started", player->Started}, {"end", player->EndReached}};
        for (auto& [name, event] : events) event.Add(nullptr, [this, name = name] { told.push_back(name); });
        player->Failed.Add(nullptr, [this](std::string) { told.push_back("failed"); });
    }
    // Removes the player while the list its listeners write to still exists.
    void TearDown() override { World::Clear(); }
    static void Frames(int count) {
        while (count-- > 0) World::Frame();
    }

    const TempFolder folder;
    // Must stay behind the folder, since members are initialised in the order of their
    // declaration.
    const std::filesystem::path file = folder / "movie";
    Ref<VideoPlayer> player = Object::Create("player")->Add<VideoPlayer>();
    std::vector<std::string> told;
    using Lines = std::vector<std::string>;
};

TEST_F(MovieTest, PlaysWithItsSoundUntilTheEnd) {
    player->Target = std::make_shared<Texture>();
    EXPECT_EQ(player->Frame(), -1);
    player->Play();
    // Counts as playing from the call on, although the movie is opened and its first picture shown
    // only in the next frame.
    EXPECT_TRUE(player->IsPlaying());
    Frames(1);
    EXPECT_EQ(told, (Lines{"prepared", "started"}));
    EXPECT_EQ(player->Frame(), 0);
    EXPECT_EQ(player->Target->Size(), Vector2(32, 16));
    Frames(4);
    EXPECT_EQ(player->Frame(), 4);
    const auto sound = player->Get<AudioSource>();
    ASSERT_TRUE(sound);
    EXPECT_TRUE(sound->IsPlaying());
    // Four frames are 0.2 seconds, or 8820 samples at 44100, the rate in which the position is
    // counted whatever the file has. The tolerance is a little more than one frame, 2205 samples.
    EXPECT_NEAR(sound->Position(), 0.2 * 44100, 2300);
    player->Pause();
    Frames(3);
    EXPECT_FALSE(player->IsPlaying());
    EXPECT_FALSE(sound->IsPlaying());
    EXPECT_EQ(player->Frame(), 4);
    player->Speed = 2;
    player->Play();
    // At double speed two frames add 4 pictures to the 4 before the pause. One more reaches 10,
    // which is the count and no longer a picture, as the last is number 9.
    Frames(2);
    EXPECT_EQ(player->Frame(), 8);
    // Going on after a pause tells neither "prepared" nor "started" again.
    EXPECT_EQ(told.size(), 2u);
    Frames(1);
    EXPECT_EQ(told.back(), "end");
    EXPECT_FALSE(player->IsPlaying());
    EXPECT_EQ(player->Frame(), player->FrameCount());
    EXPECT_EQ(player->FrameCount(), 10);
}

TEST_F(MovieTest, Loops) {
    player->Loop = true;
    player->OwnSound = false;
    player->Play();
    // 25 frames are 1.25 seconds and the movie lasts 0.5, so its end is passed twice. Without a
    // sound of its own the player adds no AudioSource.
    Frames(25);
    EXPECT_TRUE(player->IsPlaying());
    EXPECT_EQ(std::ranges::count(told, "end"), 2);
    EXPECT_FALSE(player->Get<AudioSource>());
}

TEST_F(MovieTest, WhatCannotBePlayedFails) {
    std::ofstream(folder / "text") << "no movie at all";
    for (const std::string name : {"missing", "text"}) {
        SCOPED_TRACE(name);
        told.clear();
        player->Url = folder / name;
        player->Play();
        Frames(1);
        // The failure is the only thing told: "prepared" must not come before it.
        EXPECT_EQ(told, (Lines{"failed"}));
        EXPECT_FALSE(player->IsPlaying());
    }
    player->Url = file;
    player->Play();
    player->Stop();  // also while it is being opened
    told.clear();
    Frames(2);
    EXPECT_TRUE(told.empty());
}

TEST_F(MovieTest, PicturesStandInTheMiddleWithTheLowestRowFirst) {
    const auto bytes = std::make_shared<FileBytes>(MapFile(file));
    // The reader gets the text together with the owner of the mapped bytes.
    const auto reader = MovieReader::Open({bytes->Text(), bytes});
    reader->GoTo(0);
    const struct {
        int width, height;
        bool keepProportions;
        int x, y;
        const char* color;
    } cases[] = {
        {32, 16, true, 5, 0, "blue"},    {32, 16, true, 5, 15, "red"},  {64, 64, true, 5, 15, "black"},
        {64, 64, true, 5, 18, "blue"},   {64, 64, true, 5, 45, "red"},  {64, 64, true, 5, 48, "black"},
        {64, 16, true, 15, 15, "black"}, {64, 16, true, 18, 15, "red"}, {64, 64, false, 0, 63, "red"},
    };
    // Y counts from the bottom. In 64 × 64 the movie grows to 64 × 32 and fills rows 16 to 47, so
    // rows 15 and 48 are black. In 64 × 16 it keeps its size and fills columns 16 to 47. Without
    // its proportions it fills everything, up to the red in row 63.
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.width << " x " << c.height << " at " << c.x << ", " << c.y);
        const auto pixels = reader->Picture(c.width, c.height, c.keepProportions);
        ASSERT_EQ(pixels.size(), size_t(c.width * c.height * 4));
        const std::uint8_t* pixel = &pixels[static_cast<size_t>(c.y * c.width + c.x) * 4];
        // The bounds leave room for rounding between the movie's colours and RGB, but the bars at
        // the sides must be exactly black.
        const std::string_view color = pixel[0] > 240 && pixel[2] < 15       ? "red"
                                       : pixel[0] < 15 && pixel[2] > 240     ? "blue"
                                       : pixel[0] + pixel[1] + pixel[2] == 0 ? "black"
                                                                             : "other";
        EXPECT_EQ(color, c.color);
        EXPECT_EQ(pixel[3], 255);
    }
}

}  // namespace
