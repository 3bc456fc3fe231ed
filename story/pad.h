// The pad as the game reports it, once a frame.
#pragma once

#include "messages/input.h"
#include "story/frame.h"

namespace Story {

class Pad {
public:
    using Keys = Msg::UpdateFrameData::Types;

    void Read(const Frame& frame) {
        before = held;
        if (const auto* data = frame.Heard<Msg::UpdateFrameData>()) held = static_cast<uint32_t>(data->PadData);
    }

    bool Holds(Keys::SpPadKeyIndex key) const { return held >> key & 1; }
    bool GoesDown(Keys::SpPadKeyIndex key) const { return (held & ~before) >> key & 1; }

private:
    uint32_t held = 0, before = 0;
};

}  // namespace Story
