#include "engine/movie/movie.h"

#include "engine/movie/movie_track.h"
#include "engine/objects/type.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
}

#include <algorithm>

DESCRIBE(Movie) { c.Base<Asset>(); }

namespace {

std::shared_ptr<Sound> DecodeSound(MovieTrack& track) {
    constexpr int rate = 44100;
    const AVCodecContext& codec = track.Codec();
    AVChannelLayout stereo{}, layout = codec.ch_layout;
    av_channel_layout_default(&stereo, 2);
    SwrContext* made = nullptr;
    swr_alloc_set_opts2(&made, &stereo, AV_SAMPLE_FMT_S16, rate, &layout, codec.sample_fmt, codec.sample_rate, 0,
                        nullptr);
    const std::unique_ptr<SwrContext, void (*)(SwrContext*)> converter(made, [](SwrContext* c) { swr_free(&c); });
    if (!made || swr_init(made) < 0) throw std::runtime_error("movie: its sound can't be converted");
    std::vector<std::int16_t> samples;
    const auto convert = [&](const AVFrame* frame) {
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
    convert(nullptr);  // what is left
    return std::make_shared<Sound>(rate, 2, std::move(samples));
}

}  // namespace

void Movie::OnLoad(AssetBytes content) {
    bytes = std::move(content);
    MovieTrack pictures(bytes, MovieTrack::Kind::Picture);
    if (!pictures) throw std::runtime_error("movie: no pictures");
    width = pictures.Codec().width;
    height = pictures.Codec().height;
    frameRate = av_q2d(pictures.Stream().avg_frame_rate);
    if (!(frameRate > 0)) frameRate = 25;  // it doesn't tell
    frameCount = pictures.CountPictures();
    MovieTrack sound(bytes, MovieTrack::Kind::Sound);
    if (!sound) return;
    track = DecodeSound(sound);
    track->Name = Name;
}
