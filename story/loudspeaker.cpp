#include "story/loudspeaker.h"

#include "messages/media.h"

namespace Story {

void Loudspeaker::Play(Frame& frame, int channel, const std::string& name) {
    using Media = Msg::MediaList::Types;
    auto& info = frame.Send<Msg::MediaList>().Media.emplace_back();
    info.Channel = channel;
    info.FilePath = name;
    info.Command = name.empty() ? Media::MediaItemCommandStop : Media::MediaItemCommandPlay;
    info.Volume = info.Pitch = info.Fade = 1;
    info.Loop = channel == musicChannel;
}

}  // namespace Story
