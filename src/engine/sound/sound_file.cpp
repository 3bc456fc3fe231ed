/*
 * Lets libsndfile decode a sound whose bytes lie in memory, and gives it out as 16-bit values.
 * Reader holds the bytes and a place in them, which the callbacks read and move. The constructor
 * opens the file and refuses what can't be decoded or has more than two channels. GoTo and Read
 * share one position, so a Read goes on where the last one ended.
 */
#include "engine/sound/sound_file.h"

#include "engine/objects/data.h"

#include <sndfile.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>
#include <limits>
#include <string>

// What libsndfile sees of bytes in memory.
struct SoundFile::Reader {
    AssetBytes bytes;
    sf_count_t at = 0;
    SF_INFO info{};
    SNDFILE* file = nullptr;

    // Opening already calls back through `this`, so `file` must stay declared below the members
    // that the callbacks use.
    explicit Reader(AssetBytes from) : bytes(std::move(from)), file(sf_open_virtual(Io(), SFM_READ, &info, this)) {}
    ~Reader() { sf_close(file); }

    static SF_VIRTUAL_IO* Io() {
        static SF_VIRTUAL_IO io{
            [](void* user) { return static_cast<sf_count_t>(static_cast<Reader*>(user)->bytes.view.size()); },
            [](sf_count_t offset, int whence, void* user) {
                auto& r = *static_cast<Reader*>(user);
                const auto size = static_cast<sf_count_t>(r.bytes.view.size());
                // A place outside the bytes is pulled back to the nearer end, so the count in the
                // read callback can't become negative.
                r.at = std::clamp<sf_count_t>(offset + (whence == SEEK_CUR   ? r.at
                                                        : whence == SEEK_END ? size
                                                                             : 0),
                                              0, size);
                return r.at;
            },
            [](void* to, sf_count_t count, void* user) {
                auto& r = *static_cast<Reader*>(user);
                count = std::min(count, static_cast<sf_count_t>(r.bytes.view.size()) - r.at);
                std::memcpy(to, r.bytes.view.data() + r.at, static_cast<size_t>(count));
                r.at += count;
                return count;
            },
            [](const void*, sf_count_t, void*) { return sf_count_t{0}; },
            [](void* user) { return static_cast<Reader*>(user)->at; }};
        return &io;
    }
};

SoundFile::SoundFile(AssetBytes bytes) : reader(std::make_unique<Reader>(std::move(bytes))) {
    if (!reader->file) throw DataError(std::string("no sound: ") + sf_strerror(nullptr));
    if (Channels() > 2) throw DataError("a sound has one or two channels");
}

SoundFile::~SoundFile() = default;

int SoundFile::Rate() const { return reader->info.samplerate; }
int SoundFile::Channels() const { return reader->info.channels; }
int SoundFile::Samples() const {
    return static_cast<int>(std::clamp<sf_count_t>(reader->info.frames, 0, std::numeric_limits<int>::max()));
}

void SoundFile::GoTo(int sample) { sf_seek(reader->file, sample, SEEK_SET); }

// Counts single values: one stereo sample is two of them.
size_t SoundFile::Read(std::span<std::int16_t> to) {
    std::array<float, 4096> block;
    size_t done = 0;
    while (done < to.size()) {
        const auto wanted = static_cast<sf_count_t>(std::min(to.size() - done, block.size()));
        const sf_count_t read = sf_read_float(reader->file, block.data(), wanted);
        if (read <= 0) break;
        for (sf_count_t i = 0; i < read; ++i) {
            // Decoded values may lie beyond 1. Unclamped, 1.2 would become 39320, which 16 bits
            // can't hold.
            const float sample = std::clamp(block[static_cast<size_t>(i)], -1.0f, 1.0f);
            to[done++] = static_cast<std::int16_t>(std::lrint(sample * 32767));
        }
    }
    return done;
}
