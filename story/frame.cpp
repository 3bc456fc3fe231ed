#include "story/frame.h"

#include <utility>

namespace Story {

Msg::CameraList::Types::CameraInfo& Frame::Camera() {
    auto& cameras = List<Msg::CameraList>().Camera;
    if (cameras.empty()) cameras.emplace_back().Screen0X = -canvas.width / 2;  // any other value splits the view
    return cameras.front();
}

MessageBatch Frame::TakeMessages() { return std::exchange(messages, {}); }

MessageBatch Frame::TakeLists() {
    MessageBatch batch;
    for (auto entry = lists.begin(); entry != lists.end();) {
        OpenList& list = entry->second;
        if (list.message) {
            batch.push_back(std::move(list.message));
            ++entry;
        } else {
            batch.push_back(list.makeEmpty());
            entry = lists.erase(entry);
        }
    }
    return batch;
}

}  // namespace Story
