// Recorded lists, for whoever works on a renderer.
#include "core/util/for_now.h"
#include "debug/menu/script_command.h"
#include "debug/stories/borrowed_stage.h"
#include "native/render/recorded_list.h"

namespace {

std::optional<RecordedList> wanted;
bool isShowing = false;

Routine ShowLists(std::shared_ptr<BorrowedStage> stage) {
    const ForNow showing(nullptr, isShowing, true);
    RecordedList list;
    for (size_t frame = 0; !stage->IsLeft(); ++frame) {
        if (wanted) list = *std::exchange(wanted, std::nullopt), frame = 0;
        if (frame < list.frames.size()) std::ranges::for_each(list.frames[frame], RecordedList::HandOver);
        co_await NextFrame();
    }
}

// "list sprites" plays sample/lists/sprites.list in the page's place. Its last frame stays until the stage is left.
const ScriptCommand list("list sprites", HasContent, [](Arguments& words) {
    const std::string name = words.Word();
    Need(std::ranges::count(RecordedList::Names(), name) > 0, "there is no recorded list " + name);
    wanted = RecordedList::Read(name);
    if (!isShowing) BorrowedStage::Open(ShowLists);
});

}  // namespace
