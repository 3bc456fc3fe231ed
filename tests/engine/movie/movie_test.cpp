// Movies that this test writes itself, played on the virtual clock.
#include <gtest/gtest.h>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

#include <fstream>

#include "../../temp_folder.h"
#include "engine/local_file.h"
#include "engine/draw/texture.h"
#include "engine/jobs.h"
#include "engine/movie/movie_scaler.h"
#include "engine/movie/movie_track.h"
#include "engine/movie/video_player.h"
#include "engine/time.h"
#include "engine/world.h"

namespace {

// Twenty pictures a second, 32 × 16, red above and blue below, with a second of sound.
class MovieFile {
public:
    MovieFile(const std::filesystem::path& path, int pictures) {
        avformat_alloc_output_context2(&file, nullptr, "matroska", path.c_str());
        AVCodecContext* video = Add(AV_CODEC_ID_FFV1, {1, 20});
        video->width = 32, video->height = 16, video->pix_fmt = AV_PIX_FMT_YUV420P;
        AVCodecContext* sound = Add(AV_CODEC_ID_PCM_S16LE, {1, 8000});
        sound->sample_rate = 8000, sound->sample_fmt = AV_SAMPLE_FMT_S16;
        av_channel_layout_default(&sound->ch_layout, 1);
        for (unsigned i = 0; i < 2; ++i) {
            avcodec_open2(codecs[i], codecs[i]->codec, nullptr);
            avcodec_parameters_from_context(file->streams[i]->codecpar, codecs[i]);
        }
        file->streams[0]->avg_frame_rate = {20, 1};
        avio_open(&file->pb, path.c_str(), AVIO_FLAG_WRITE);
        EXPECT_GE(avformat_write_header(file, nullptr), 0);
        AVFrame* frame = av_frame_alloc();
        frame->format = AV_PIX_FMT_YUV420P, frame->width = 32, frame->height = 16;
        av_frame_get_buffer(frame, 0);
        for (int y = 0; y < 16; ++y) std::fill_n(frame->data[0] + y * frame->linesize[0], 32, y < 8 ? 81 : 41);
        for (int y = 0; y < 8; ++y) {
            std::fill_n(frame->data[1] + y * frame->linesize[1], 16, y < 4 ? 90 : 240);
            std::fill_n(frame->data[2] + y * frame->linesize[2], 16, y < 4 ? 240 : 110);
        }
        for (frame->pts = 0; frame->pts < pictures; ++frame->pts) Write(0, frame);
        Write(0, nullptr);
        av_frame_free(&frame);
        frame = av_frame_alloc();
        frame->format = AV_SAMPLE_FMT_S16, frame->nb_samples = 8000, frame->sample_rate = 8000, frame->pts = 0;
        av_channel_layout_default(&frame->ch_layout, 1);
        av_frame_get_buffer(frame, 0);
        Write(1, frame);
        av_frame_free(&frame);
        av_write_trailer(file);
        avio_closep(&file->pb);
        for (AVCodecContext* codec : codecs) avcodec_free_context(&codec);
        avformat_free_context(file);
    }

private:
    AVCodecContext* Add(AVCodecID id, AVRational time) {
        avformat_new_stream(file, nullptr)->time_base = time;
        codecs.push_back(avcodec_alloc_context3(avcodec_find_encoder(id)));
        codecs.back()->time_base = time;
        return codecs.back();
    }
    void Write(int stream, const AVFrame* frame) {
        AVPacket* packet = av_packet_alloc();
        EXPECT_GE(avcodec_send_frame(codecs[stream], frame), 0);
        while (avcodec_receive_packet(codecs[stream], packet) == 0) {
            packet->stream_index = stream;
            av_packet_rescale_ts(packet, codecs[stream]->time_base, file->streams[stream]->time_base);
            av_interleaved_write_frame(file, packet);
        }
        av_packet_free(&packet);
    }

    AVFormatContext* file = nullptr;
    std::vector<AVCodecContext*> codecs;
};

class MovieTest : public testing::Test {
protected:
    void SetUp() override {
        Time::UseVirtualClock(0.05);
        static const bool started = (Jobs::Start(), StartSound(), true);
        (void)started;
        MovieFile(file, 10);
        player->Url = file;
        const std::pair<const char*, Event<>&> events[] = {
            {"prepared", player->Prepared}, {"started", player->Started}, {"end", player->EndReached}};
        for (auto& [name, event] : events) event.Add(nullptr, [this, name = name] { told.push_back(name); });
        player->Failed.Add(nullptr, [this](std::string) { told.push_back("failed"); });
    }
    void TearDown() override { World::Clear(); }
    static void Frames(int count) {
        while (count-- > 0) World::Frame();
    }

    const TempFolder folder;
    const std::filesystem::path file = folder / "movie";
    Ref<VideoPlayer> player = &Object::Create("player").Add<VideoPlayer>();
    std::vector<std::string> told;
    using Lines = std::vector<std::string>;
};

TEST_F(MovieTest, PlaysWithItsSoundUntilTheEnd) {
    player->Target = std::make_shared<Texture>();
    EXPECT_EQ(player->Frame(), -1);
    player->Play();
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
    EXPECT_NEAR(sound->Position(), 0.2 * 44100, 2300);
    player->Pause();
    Frames(3);
    EXPECT_FALSE(player->IsPlaying());
    EXPECT_FALSE(sound->IsPlaying());
    EXPECT_EQ(player->Frame(), 4);
    player->Speed = 2;
    player->Play();
    Frames(2);
    EXPECT_EQ(player->Frame(), 8);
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
    MovieTrack track({bytes->Text(), bytes}, MovieTrack::Kind::Picture);
    const AVFrame* picture = track.Next();
    ASSERT_TRUE(picture);
    MovieScaler scaler;
    const struct {
        int width, height;
        bool keepProportions;
        int x, y;
        const char* color;
    } cases[] = {
        {32, 16, true, 5, 0, "blue"},     {32, 16, true, 5, 15, "red"},     {64, 64, true, 5, 15, "black"},
        {64, 64, true, 5, 18, "blue"},    {64, 64, true, 5, 45, "red"},     {64, 64, true, 5, 48, "black"},
        {64, 16, true, 15, 15, "black"},  {64, 16, true, 18, 15, "red"},    {64, 64, false, 0, 63, "red"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.width << " x " << c.height << " at " << c.x << ", " << c.y);
        const auto pixels = scaler.Scale(*picture, c.width, c.height, c.keepProportions);
        const std::uint8_t* pixel = &pixels[static_cast<size_t>(c.y * c.width + c.x) * 4];
        const std::string_view color = pixel[0] > 240 && pixel[2] < 15 ? "red" : pixel[0] < 15 && pixel[2] > 240 ? "blue"
                                     : pixel[0] + pixel[1] + pixel[2] == 0 ? "black" : "other";
        EXPECT_EQ(color, c.color);
        EXPECT_EQ(pixel[3], 255);
    }
}

}  // namespace
