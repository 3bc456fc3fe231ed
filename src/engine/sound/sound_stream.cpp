/*
 * Plays a long sound through twenty small OpenAL buffers that go round. Feed takes back those the
 * source has played, and has Fill decode a tenth of a second into each one it queues again.
 * `first` moves on with the buffers taken back, and Position adds the source's own offset to it.
 */
#include "engine/sound/sound_stream.h"

#include "engine/objects/time.h"

#include <AL/al.h>
#include <AL/alc.h>

#include <algorithm>

SoundStream::SoundStream(AssetBytes bytes, unsigned source, int from)
    : beganAt(Time::Real()),
      file(std::move(bytes)),
      source(source),
      buffers(20),
      part(static_cast<size_t>(file.Rate() / 10 * file.Channels())),
      first(from) {
    alGenBuffers(static_cast<ALsizei>(buffers.size()), buffers.data());
    idle = buffers;
    if (from > 0) file.GoTo(from);
}

SoundStream::~SoundStream() {
    if (alcGetCurrentContext()) alDeleteBuffers(static_cast<ALsizei>(buffers.size()), buffers.data());
}

void SoundStream::Feed(bool loops) {
    ALint state = AL_INITIAL, played = 0;
    alGetSourcei(source, AL_SOURCE_STATE, &state);  // first: one that stopped has played all
    alGetSourcei(source, AL_BUFFERS_PROCESSED, &played);
    for (; played > 0; --played) {
        ALuint buffer = 0;
        alSourceUnqueueBuffers(source, 1, &buffer);
        idle.push_back(buffer);
        first += file.Rate() / 10;
    }
    for (int i = 0; i < 3 && !idle.empty() && Fill(idle.back(), loops); ++i) {  // the store fills over a few frames
        alSourceQueueBuffers(source, 1, &idle.back());
        idle.pop_back();
    }
    // The game may have stood still for longer than the store lasts.
    if (state == AL_STOPPED && idle.size() < buffers.size()) alSourcePlay(source);
}

bool SoundStream::Fill(unsigned buffer, bool loops) {
    if (isReadOut) return false;
    size_t filled = file.Read(part);
    // Reads on from the start within the same part, so a loop leaves no gap.
    while (filled < part.size() && loops) {
        file.GoTo(0);
        const size_t more = file.Read(std::span(part).subspan(filled));
        // A file that yields nothing even from its start would keep this going forever.
        if (more == 0) break;
        filled += more;
    }
    isReadOut = filled < part.size();
    alBufferData(buffer, file.Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, part.data(),
                 static_cast<ALsizei>(filled * sizeof(part[0])), file.Rate());
    return filled > 0;
}

int SoundStream::Position() const {
    ALint inStore = 0;
    alGetSourcei(source, AL_SAMPLE_OFFSET, &inStore);
    // With 441000 samples in the file, a `first` of 485100 and an offset of 100 give 44200, in the
    // second round.
    return static_cast<int>((first + inStore) % std::max(file.Samples(), 1));
}
