/*
 * Turns a frame's keys, touches and messages into the Input for the player. Read looks at the keys
 * first, if the frame carries its data, and then lets ReadAnswers add what the messages say. How
 * long a key is held and how long ago the last touch was are counted from frame to frame, so it
 * wants to be called once for each.
 */
#include "story/reader.h"

#include "messages/media.h"
#include "story/loudspeaker.h"

namespace Story {
namespace {

using Keys = Pad::Keys;

constexpr int tapFrames = 10;  // a tap comes as a key, at most so long after the touch

// Who hurries means to hold the key, and wants to see where to let go.
constexpr int framesToHurry = 15, framesALine = 4;

void ReadAnswers(const Frame& frame, Input& input) {
    for (const auto& message : frame.Answers) {
        if (const auto* request = dynamic_cast<const Msg::QavEventDramaRequest*>(message.get())) {
            // 0 is no choice, and must not wipe out one from an earlier message.
            if (request->EventChoiceReq.ChoiceSelectRes != 0) input.choice = request->EventChoiceReq.ChoiceSelectRes;
            input.battleIsOver |= request->EventEndBattleReq;
        } else if (const auto* control = dynamic_cast<const Msg::ControlPadRequest*>(message.get())) {
            input.next |= control->TalkMessageNext || control->PadReturn;
        } else if (const auto* media = dynamic_cast<const Msg::MediaStatusList*>(message.get())) {
            input.movieIsOver |= media->Channel == Loudspeaker::movieChannel &&
                                 media->Status == Msg::MediaStatusList::Types::MediaItemStatusPlayend;
        }
    }
}

}  // namespace

bool Reader::Hurries(const Pad& pad) {
    framesHeld = pad.Holds(Keys::SpPadKeyidxButton3) ? framesHeld + 1 : 0;
    // First true at the 16th frame of holding, the first multiple of 4 from 15 on, then at 20, 24
    // and so on.
    return framesHeld >= framesToHurry && framesHeld % framesALine == 0;
}

Input Reader::Read(const Frame& frame, const Pad& pad) {
    Input input;
    if (const auto* data = frame.Heard<Msg::UpdateFrameData>()) {
        input.next = pad.GoesDown(Keys::SpPadKeyidxButton2) || data->AutoAnswer;
        input.skip = Hurries(pad);
        input.up = pad.GoesDown(Keys::SpPadKeyidxUp) || pad.GoesDown(Keys::SpPadKeyidxStickLUp);
        input.down = pad.GoesDown(Keys::SpPadKeyidxDown) || pad.GoesDown(Keys::SpPadKeyidxStickLDown);
        WantsAuto ^= pad.GoesDown(Keys::SpPadKeyidxButtonR);
        framesSinceTouch = data->CameraTouch ? 0 : std::min(framesSinceTouch + 1, tapFrames);
        // Needs both counters brought up to date above. A key 4 frames after a touch counts as a
        // tap, one after 10 or more as the pad's; if nothing happens, the last finding stays.
        if (input.next || framesHeld > 0 || data->CameraTouch) isByPad = framesSinceTouch == tapFrames;
    }
    input.isByPad = isByPad;
    ReadAnswers(frame, input);
    return input;
}

}  // namespace Story
