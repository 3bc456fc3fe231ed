/*
 * Feeds a movie held in memory to FFmpeg and decodes one of its streams, frame by frame. The
 * constructor opens the container over Input, picks the best stream of the kind and opens its
 * decoder; Next then moves packets from the container to the decoder until a frame comes out.
 * Next, Rewind and CountPictures share one reading position and one packet, so they affect each
 * other. All of them need a track that was found, so test for it first.
 */
#include "engine/movie/ffmpeg/movie_track.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <string>

// What FFmpeg reads from.
struct MovieTrack::Input {
    AssetBytes bytes;
    std::int64_t at = 0;
    AVIOContext* io = nullptr;

    explicit Input(AssetBytes from) : bytes(std::move(from)) {
        constexpr int block = 32768;
        // FFmpeg keeps this address for its callbacks, so an Input must stay where it was made;
        // the track holds it by pointer.
        io = avio_alloc_context(static_cast<unsigned char*>(av_malloc(block)), block, 0, this, Read, nullptr, Seek);
    }
    ~Input() {
        // FFmpeg may have put another buffer in place of the first, so the one to free is taken
        // from the context, which doesn't free it itself.
        av_freep(&io->buffer);
        avio_context_free(&io);
    }

    static int Read(void* user, std::uint8_t* to, int count) {
        auto& input = *static_cast<Input*>(user);
        const auto size = static_cast<std::int64_t>(input.bytes.view.size());
        count = static_cast<int>(std::min<std::int64_t>(count, size - input.at));
        // The end has to be told by this code, as a count of 0 doesn't stand for it.
        if (count <= 0) return AVERROR_EOF;
        std::memcpy(to, input.bytes.view.data() + input.at, static_cast<size_t>(count));
        input.at += count;
        return count;
    }
    static std::int64_t Seek(void* user, std::int64_t offset, int whence) {
        auto& input = *static_cast<Input*>(user);
        const auto size = static_cast<std::int64_t>(input.bytes.view.size());
        // This is a question for the size and must not move the position.
        if (whence & AVSEEK_SIZE) return size;
        whence &= ~AVSEEK_FORCE;
        // An offset of -100 from the end of 1000 bytes gives 900; anything outside lands on the
        // nearest end, so Read never starts beyond the bytes.
        return input.at = std::clamp<std::int64_t>(offset + (whence == SEEK_CUR   ? input.at
                                                             : whence == SEEK_END ? size
                                                                                  : 0),
                                                   0, size);
    }
};

namespace {

void Check(int result) {
    if (result >= 0) return;
    char text[AV_ERROR_MAX_STRING_SIZE] = {};
    av_strerror(result, text, sizeof text);
    throw std::runtime_error(std::string("movie: ") + text);
}

}  // namespace

// The members go in reverse order of their declaration, so the container is closed while the input
// it reads from still exists.
MovieTrack::MovieTrack(AssetBytes bytes, Kind kind)
    : input(std::make_shared<Input>(std::move(bytes))),
      format(avformat_alloc_context(), [](AVFormatContext* f) { avformat_close_input(&f); }),
      codec(nullptr, [](AVCodecContext* c) { avcodec_free_context(&c); }),
      packet(av_packet_alloc(), [](AVPacket* p) { av_packet_free(&p); }),
      frame(av_frame_alloc(), [](AVFrame* f) { av_frame_free(&f); }) {
    av_log_set_level(AV_LOG_FATAL);  // errors are told by us
    format->pb = input->io;
    AVFormatContext* opened = format.release();  // gone when it can't be opened
    Check(avformat_open_input(&opened, nullptr, nullptr, nullptr));
    format.reset(opened);
    Check(avformat_find_stream_info(opened, nullptr));
    const AVCodec* decoder = nullptr;
    const int index = av_find_best_stream(opened, kind == Kind::Picture ? AVMEDIA_TYPE_VIDEO : AVMEDIA_TYPE_AUDIO, -1,
                                          -1, &decoder, 0);
    // Without such a stream the track stays empty and converts to false. A stream that has no
    // decoder is an error instead.
    if (index == AVERROR_STREAM_NOT_FOUND) return;
    Check(index);
    codec.reset(avcodec_alloc_context3(decoder));
    Check(avcodec_parameters_to_context(codec.get(), opened->streams[index]->codecpar));
    codec->thread_count = 0;  // as many as there are
    Check(avcodec_open2(codec.get(), decoder, nullptr));
    stream = opened->streams[index];
}

// The frame belongs to the track and is filled again by the next call; whoever wants it longer
// takes a reference of their own.
const AVFrame* MovieTrack::Next() {
    for (;;) {
        const int result = avcodec_receive_frame(codec.get(), frame.get());
        if (result == 0) return frame.get();
        if (result == AVERROR_EOF) return nullptr;
        if (result != AVERROR(EAGAIN)) Check(result);
        // It wants more data, or nothing when there is none.
        if (av_read_frame(format.get(), packet.get()) < 0) {
            // The null packet makes the decoder give out the frames it still holds back. After
            // them it reports its end, and the loop returns null.
            Check(avcodec_send_packet(codec.get(), nullptr));
        } else {
            if (packet->stream_index == stream->index)
                avcodec_send_packet(codec.get(), packet.get());  // bad ones are left out
            av_packet_unref(packet.get());
        }
    }
}

void MovieTrack::Rewind() {
    Check(av_seek_frame(format.get(), stream->index, stream->start_time == AV_NOPTS_VALUE ? 0 : stream->start_time,
                        AVSEEK_FLAG_BACKWARD));
    // Drops frames from before the jump, and lets a decoder that has reached its end take packets
    // again.
    avcodec_flush_buffers(codec.get());
}

double MovieTrack::TimeOf(const AVFrame& of) const {
    const std::int64_t start = stream->start_time == AV_NOPTS_VALUE ? 0 : stream->start_time;
    // Times count from the start of the stream: with a time base of 1/90000 and a start of 3000,
    // the timestamp 93000 is 1 second.
    return static_cast<double>(of.best_effort_timestamp - start) * av_q2d(stream->time_base);
}

int MovieTrack::CountPictures() {
    if (stream->nb_frames > 0) return static_cast<int>(stream->nb_frames);
    int count = 0;
    // Counts packets without decoding them. This uses up the file, so the track goes back to its
    // start afterwards and the next frame is the first one.
    for (; av_read_frame(format.get(), packet.get()) >= 0; av_packet_unref(packet.get())) {
        if (packet->stream_index == stream->index) ++count;
    }
    Rewind();
    return count;
}
