#include "story/frame.h"

#include <utility>

#include "messages/input.h"

namespace Story {

Msg::CameraList::Types::CameraInfo& Frame::Camera() {
    auto& cameras = List<Msg::CameraList>().Camera;
    if (cameras.empty()) cameras.emplace_back().Screen0X = -canvas.width / 2;  // any other value splits the view
    return cameras.front();
}

MessageBatch Frame::TakeMessages() { return std::exchange(messages, {}); }

void Frame::Skip() {
    for (auto& [type, list] : lists) {
        const bool holdsChanges = type == typeid(Msg::PostEffectFilter);  // of which none may be lost
        if (list.message && !holdsChanges) list.skipped = std::move(list.message);
    }
    // Keys stay as they are held, but nothing else is heard twice.
    std::erase_if(Answers, [](const auto& answer) { return !dynamic_cast<const Msg::UpdateFrameData*>(answer.get()); });
}

MessageBatch Frame::TakeLists() {
    MessageBatch batch;
    for (auto entry = lists.begin(); entry != lists.end();) {
        OpenList& list = entry->second;
        if (list.message || list.skipped) {
            batch.push_back(list.message ? list.message : list.skipped);
            list.message = list.skipped = nullptr;
            ++entry;
        } else {
            batch.push_back(list.makeEmpty());
            entry = lists.erase(entry);
        }
    }
    return batch;
}

}  // namespace Story
