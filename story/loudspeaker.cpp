/*
 * Turns every request into one entry of the media list that the frame sends, with a channel and a
 * command.
 */
#include "story/loudspeaker.h"

#include "messages/media.h"

namespace Story {

using Media = Msg::MediaList::Types;

static Media::MediaInfo& Tell(Frame& frame, int channel, Media::MediaItemCommand command) {
    auto& info = frame.Send<Msg::MediaList>().Media.emplace_back();
    info.Channel = channel;
    info.Command = command;
    info.Volume = info.Pitch = info.Fade = 1;
    return info;
}

void Loudspeaker::Play(Frame& frame, int channel, const std::string& name) {
    auto& info = Tell(frame, channel, name.empty() ? Media::MediaItemCommandStop : Media::MediaItemCommandPlay);
    info.FilePath = name;
    // Only the music channel repeats; a voice, an effect or a movie plays through once.
    info.Loop = channel == musicChannel;
}

void Loudspeaker::RestMusic(Frame& frame, bool rests) {
    Tell(frame, musicChannel, Media::MediaItemCommandUpdate).Pause = rests;
}

}  // namespace Story
