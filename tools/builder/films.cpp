/*
 * Makes a QuickTime film in memory from each folder of drawings and the tune of the same name.
 * MakeFilms draws the pictures, plays the tune and looks in the cache by a hash of both; when
 * nothing is found, Make decodes the pictures and cuts and fades the sound. Film needs its calls
 * in order: the constructor writes the header, the two Add methods send packets, and End writes
 * the trailer and gives the bytes.
 */
#include "films.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <set>
#include <utility>
#include <vector>

#include "cache.h"
#include "engine/draw/picture.h"
#include "engine/services/jobs.h"
#include "engine/sound/sound_file.h"
#include "files.h"
#include "pictures.h"
#include "source.h"
#include "tunes.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace fs = std::filesystem;

namespace {

constexpr int pictureRate = 30;

int Check(int result) {
    if (result < 0) throw std::runtime_error(fmt::format("the film can't be written: FFmpeg error {}", result));
    return result;
}

template <auto Free>
struct FreeBy {
    void operator()(auto* it) const { Free(&it); }
};
using Packet = std::unique_ptr<AVPacket, FreeBy<av_packet_free>>;

// Flat inks, as runs of one colour that differ from the picture before: they stay as they were printed, and are read in
// a moment.
class Film {
public:
    Film(int width, int height, int soundRate) {
        Check(avformat_alloc_output_context2(&file, nullptr, "mov", nullptr));
        // Keeps details such as the library's version out of the file.
        file->flags |= AVFMT_FLAG_BITEXACT;
        encoder.reset(avcodec_alloc_context3(avcodec_find_encoder(AV_CODEC_ID_QTRLE)));
        encoder->width = width;
        encoder->height = height;
        encoder->pix_fmt = AV_PIX_FMT_RGB24;
        encoder->time_base = {1, pictureRate};
        // At 30 pictures a second, whole pictures are at most about 33 seconds apart.
        encoder->gop_size = 1000;
        Check(avcodec_open2(encoder.get(), nullptr, nullptr));
        AVStream& pictures = *avformat_new_stream(file, nullptr);
        pictures.time_base = encoder->time_base;
        pictures.avg_frame_rate = {pictureRate, 1};
        Check(avcodec_parameters_from_context(pictures.codecpar, encoder.get()));
        AVStream& sound = *avformat_new_stream(file, nullptr);
        sound.time_base = {1, soundRate};
        AVCodecParameters& waves = *sound.codecpar;
        // The samples are stored as they are, so no encoder fills in these values. A block is one
        // sample for each of the two channels, 2 × 2 = 4 bytes.
        waves.codec_type = AVMEDIA_TYPE_AUDIO;
        waves.codec_id = AV_CODEC_ID_PCM_S16LE;
        waves.format = AV_SAMPLE_FMT_S16;
        waves.sample_rate = soundRate;
        waves.bits_per_coded_sample = 16;
        waves.block_align = 4;
        av_channel_layout_default(&waves.ch_layout, 2);
        Check(avio_open_dyn_buf(&file->pb));
        Check(avformat_write_header(file, nullptr));
    }
    ~Film() {
        if (file->pb) End();
        avformat_free_context(file);
    }

    void Add(const Picture& picture, int number) {
        const std::unique_ptr<AVFrame, FreeBy<av_frame_free>> frame(av_frame_alloc());
        frame->format = encoder->pix_fmt;
        frame->width = picture.width;
        frame->height = picture.height;
        frame->pts = number;
        Check(av_frame_get_buffer(frame.get(), 0));
        for (int y = 0; y < picture.height; ++y) {  // the picture begins below
            const auto* from = &picture.pixels[size_t(picture.height - 1 - y) * picture.width * picture.channels];
            // Lines of the frame may be padded, so each starts by `linesize`. A fourth channel is
            // skipped, as the film has none.
            auto* to = frame->data[0] + y * frame->linesize[0];
            for (int x = 0; x < picture.width; ++x, from += picture.channels, to += 3) std::copy_n(from, 3, to);
        }
        Check(avcodec_send_frame(encoder.get(), frame.get()));
        const Packet packet(av_packet_alloc());
        // Relies on the encoder giving a packet for each picture at once: if it held one back,
        // Check would throw. For the same reason End has nothing to flush.
        Check(avcodec_receive_packet(encoder.get(), packet.get()));
        packet->duration = 1;
        Write(*packet, 0, encoder->time_base);
    }
    void Add(const std::vector<std::int16_t>& sound) {
        const Packet packet(av_packet_alloc());
        const size_t size = sound.size() * sizeof(sound[0]);
        Check(av_new_packet(packet.get(), static_cast<int>(size)));
        std::memcpy(packet->data, sound.data(), size);
        packet->pts = packet->dts = 0;
        // The samples of both channels alternate, so a moment takes two of them.
        packet->duration = static_cast<std::int64_t>(sound.size() / 2);
        Write(*packet, 1, file->streams[1]->time_base);
    }
    std::string End() {
        Check(av_write_trailer(file));
        std::uint8_t* bytes = nullptr;
        // Closing hands over the buffer, which must be freed here. `pb` becomes null, by which the
        // destructor sees that the film has ended.
        const int size = avio_close_dyn_buf(std::exchange(file->pb, nullptr), &bytes);
        const std::string all(reinterpret_cast<const char*>(bytes), static_cast<size_t>(size));
        av_free(bytes);
        return all;
    }

private:
    void Write(AVPacket& packet, int stream, AVRational time) {
        packet.stream_index = stream;
        // Writing the header may have changed the time base that the constructor asked for.
        av_packet_rescale_ts(&packet, time, file->streams[stream]->time_base);
        Check(av_interleaved_write_frame(file, &packet));
    }

    AVFormatContext* file = nullptr;
    std::unique_ptr<AVCodecContext, FreeBy<avcodec_free_context>> encoder;
};

std::string Make(const std::vector<std::string>& pictures, const std::string& tune) {
    SoundFile sound({tune, nullptr});
    // The sound is as long as the pictures: 90 of them at 48000 samples a second give 144000 for
    // each channel, or three seconds.
    const size_t length = pictures.size() * sound.Rate() / pictureRate;
    std::vector<std::int16_t> samples(length * 2);
    sound.Read(samples);
    const size_t fade = std::min<size_t>(length, sound.Rate() / 3);
    // The last third of a second fades out, or the whole film if that is shorter. `i` counts back
    // over both channels, so the last sample becomes 0 and the one halfway keeps half.
    for (size_t i = 0; i < 2 * fade; ++i) {  // from the end
        std::int16_t& sample = samples[samples.size() - 1 - i];
        sample = static_cast<std::int16_t>(sample * double(i) / double(2 * fade));
    }
    const Picture first = ReadPicture(pictures.front());
    // The encoder is opened for the first picture's size, so the others must share it.
    Film film(first.width, first.height, sound.Rate());
    film.Add(samples);
    for (size_t i = 0; i < pictures.size(); ++i) film.Add(ReadPicture(pictures[i]), static_cast<int>(i));
    return film.End();
}

}  // namespace

std::map<std::string, std::string> MakeFilms(const fs::path& folder) {
    std::map<std::string, std::set<fs::path>> drawn;
    // The set puts the pictures in the order of their paths, where `10.svg` comes before `9.svg`,
    // so numbers need leading zeros.
    for (const SourceFile& file : FindFiles(folder, ".svg")) drawn[file.name.parent_path()].insert(file.path);
    std::map<std::string, std::string> films;
    for (const auto& [name, all] : drawn) {
        const fs::path score = folder / (name + ".tune");
        Problems::Guard({score.string()}, [&, &name = name, &all = all] {
            const std::vector<fs::path> files(all.begin(), all.end());
            std::vector<std::string> pictures(files.size());
            Jobs::ForEach(files.size(), [&](size_t i) { pictures[i] = DrawPng(files[i]); });
            const std::string tune = PlayTune(score);
            std::string key = CODE_HASH + tune;
            for (const std::string& picture : pictures) key += picture;
            films[name + ".mov"] = Cache::Get(Cache::Key({key}), [&] { return Make(pictures, tune); });
        });
    }
    return films;
}
