// The library's one door.
#include "engine/movie/ffmpeg/movie_scaler.h"
#include "engine/movie/ffmpeg/movie_track.h"
#include "engine/movie/movie_reader.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
}

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace {

// Turns the whole track into 16 bit stereo at SoundRate. A frame of 1024 samples at 48000 Hz
// becomes about 941 for each side, which is 1882 values in the result.
std::vector<std::int16_t> Decode(MovieTrack& track) {
    const AVCodecContext& codec = track.Codec();
    AVChannelLayout stereo{}, layout = codec.ch_layout;
    av_channel_layout_default(&stereo, 2);
    SwrContext* made = nullptr;
    swr_alloc_set_opts2(&made, &stereo, AV_SAMPLE_FMT_S16, MovieReader::SoundRate, &layout, codec.sample_fmt,
                        codec.sample_rate, 0, nullptr);
    const std::unique_ptr<SwrContext, void (*)(SwrContext*)> converter(made, [](SwrContext* c) { swr_free(&c); });
    if (!made || swr_init(made) < 0) throw std::runtime_error("movie: its sound can't be converted");
    std::vector<std::int16_t> samples;
    const auto convert = [&](const AVFrame* frame) {
        // This is an upper limit, as the converter holds some samples back. The vector grows by it
        // and is then cut to what really came; a failed conversion adds nothing.
        const int most = swr_get_out_samples(converter.get(), frame ? frame->nb_samples : 0);
        const size_t before = samples.size();
        samples.resize(before + static_cast<size_t>(most) * 2);
        auto* to = reinterpret_cast<std::uint8_t*>(samples.data() + before);
        const int count = swr_convert(converter.get(), &to, most,
                                      frame ? const_cast<const std::uint8_t**>(frame->extended_data) : nullptr,
                                      frame ? frame->nb_samples : 0);
        samples.resize(before + static_cast<size_t>(std::max(count, 0)) * 2);
    };
    while (const AVFrame* frame = track.Next()) convert(frame);
    // Without a frame the converter gives out the samples it held back; the end of the sound would
    // be lost otherwise.
    convert(nullptr);  // what is left
    return samples;
}

// The pictures are decoded one ahead.
class Reader : public MovieReader {
public:
    explicit Reader(AssetBytes from) : bytes(std::move(from)), track(bytes, MovieTrack::Kind::Picture) {
        if (!track) throw std::runtime_error("movie: no pictures");
    }

    int Width() const override { return track.Codec().width; }
    int Height() const override { return track.Codec().height; }
    double FrameRate() const override {
        // An unknown rate is 0/0 or 0/1, which gives no number or 0. Neither is above 0, so both
        // end up as 25.
        const double told = av_q2d(track.Stream().avg_frame_rate);
        return told > 0 ? told : 25;
    }
    int CountPictures() override { return track.CountPictures(); }
    std::vector<std::int16_t> DecodeSound() override {
        // A second track over the same bytes has a reading position of its own, so the pictures
        // stay where they are.
        MovieTrack sound(bytes, MovieTrack::Kind::Sound);
        return sound ? Decode(sound) : std::vector<std::int16_t>();
    }

    // Moves on to the last picture that is due and keeps the one after it in next. At 25 a second,
    // a first GoTo(0.1) passes those of 0, 0.04 and 0.08 and returns 3, with 0.12 waiting. It
    // never goes back; that takes a Rewind. A negative time before the first picture decodes it
    // but shows nothing.
    int GoTo(double time) override {
        int passed = 0;
        time += small;
        if (!std::exchange(isBegun, true)) next = track.Next();
        for (; next && track.TimeOf(*next) <= time; next = track.Next(), ++passed) {
            end = track.TimeOf(*next) + 1 / FrameRate();
            av_frame_unref(now.get());
            // The track fills its frame anew in the next step of the loop, so the present picture
            // needs its own reference.
            av_frame_ref(now.get(), next);
        }
        return passed;
    }
    // The last picture stays for the length of one frame, so running out of pictures isn't yet the
    // end.
    bool IsOver(double time) const override { return isBegun && !next && time + small >= end; }
    void Rewind() override {
        track.Rewind();
        // The next GoTo fetches the first picture again. The present one stays until then.
        isBegun = false;
    }
    std::span<const std::uint8_t> Picture(int width, int height, bool keepProportions) override {
        // A new frame has no width until GoTo has passed a picture.
        if (now->width == 0) return {};
        return scaler.Scale(*now, width, height, keepProportions);
    }

private:
    static constexpr double small = 0.001;  // sums of frame times fall a little short

    const AssetBytes bytes;
    MovieTrack track;
    bool isBegun = false;
    const AVFrame* next = nullptr;
    double end = 0;  // of the last picture so far
    std::unique_ptr<AVFrame, void (*)(AVFrame*)> now{av_frame_alloc(), [](AVFrame* f) { av_frame_free(&f); }};
    MovieScaler scaler;
};

}  // namespace

// C linkage keeps the name plain, so that dlsym finds it. The caller owns the reader.
extern "C" __attribute__((visibility("default"))) MovieReader* OpenMovie(AssetBytes bytes) {
    return new Reader(std::move(bytes));
}
