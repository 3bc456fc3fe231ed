// A small movie that tests write themselves.
#pragma once

#include <gtest/gtest.h>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

#include <algorithm>
#include <filesystem>
#include <vector>

// Twenty pictures a second, 32 × 16, red above and blue below, with a second of sound.
class MovieFile {
public:
    // Writes the whole file and closes it before returning, so the object can be dropped at once.
    // The order is fixed by libavformat: streams, codecs and their parameters first, then the
    // header, the packets and the trailer.
    MovieFile(const std::filesystem::path& path, int pictures) {
        // The container is named outright, because the path need not have an extension to guess it
        // from.
        avformat_alloc_output_context2(&file, nullptr, "matroska", path.c_str());
        // FFV1 is lossless, so the colours set below come back from the decoder unchanged.
        AVCodecContext* video = Add(AV_CODEC_ID_FFV1, {1, 20});
        video->width = 32, video->height = 16, video->pix_fmt = AV_PIX_FMT_YUV420P;
        AVCodecContext* sound = Add(AV_CODEC_ID_PCM_S16LE, {1, 8000});
        sound->sample_rate = 8000, sound->sample_fmt = AV_SAMPLE_FMT_S16;
        av_channel_layout_default(&sound->ch_layout, 1);
        for (unsigned i = 0; i < 2; ++i) {
            avcodec_open2(codecs[i], codecs[i]->codec, nullptr);
            // Copied only after opening, since the encoder adds its own header data then, and the
            // file's header needs it.
            avcodec_parameters_from_context(file->streams[i]->codecpar, codecs[i]);
        }
        file->streams[0]->avg_frame_rate = {20, 1};
        avio_open(&file->pb, path.c_str(), AVIO_FLAG_WRITE);
        EXPECT_GE(avformat_write_header(file, nullptr), 0);
        AVFrame* frame = av_frame_alloc();
        frame->format = AV_PIX_FMT_YUV420P, frame->width = 32, frame->height = 16;
        av_frame_get_buffer(frame, 0);
        for (int y = 0; y < 16; ++y) std::fill_n(frame->data[0] + y * frame->linesize[0], 32, y < 8 ? 81 : 41);
        // The colour planes have half the width and height, so their border between red and blue
        // lies at row 4 instead of 8.
        for (int y = 0; y < 8; ++y) {
            std::fill_n(frame->data[1] + y * frame->linesize[1], 16, y < 4 ? 90 : 240);
            std::fill_n(frame->data[2] + y * frame->linesize[2], 16, y < 4 ? 240 : 110);
        }
        // Times count in twentieths of a second, so ten pictures last half a second, less than the
        // sound.
        for (frame->pts = 0; frame->pts < pictures; ++frame->pts) Write(0, frame);
        // An empty frame makes the encoder hand out whatever it still holds.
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
    // Streams and codecs grow together, so one index serves for both. The caller must fill in the
    // format before the codec is opened.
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
            // Writing the header may change the time base of a stream. Matroska counts in
            // milliseconds, so picture 3 moves from 3 to 150.
            av_packet_rescale_ts(packet, codecs[stream]->time_base, file->streams[stream]->time_base);
            // Takes over the packet's data and leaves the packet blank, ready for the next round.
            av_interleaved_write_frame(file, packet);
        }
        av_packet_free(&packet);
    }

    AVFormatContext* file = nullptr;
    std::vector<AVCodecContext*> codecs;
};
