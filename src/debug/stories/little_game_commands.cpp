// The small games that no story library plays, shown by their recorded lists.
#include "core/debug_command.h"
#include "debug/stories/borrowed_stage.h"
#include "messages/media.h"
#include "native/render/recorded_list.h"

namespace {

constexpr size_t framesOfRest = 90;  // between two rounds

// Closes what a list has opened.
void CloseFiles(const RecordedList& list) {
    for (const auto& message : list.frames.front()) {
        const auto opened = std::dynamic_pointer_cast<Msg::FileAccessList>(message);
        if (!opened) continue;
        for (auto& file : opened->FileAccesses) file.FileAccessMode = Msg::FileAccessList::Types::FileAccessClose;
        RecordedList::HandOver(opened);
    }
}

// Round after round, until the stage is left. A list opens its files in its first frame, and once is enough.
Routine Repeat(std::shared_ptr<BorrowedStage> stage, std::string name) {
    RecordedList list = RecordedList::Read(name);
    list.frames.resize(list.frames.size() + framesOfRest);
    for (size_t frame = 0; !stage->IsLeft(); frame = frame + 1 < list.frames.size() ? frame + 1 : 1) {
        for (const auto& message : list.frames[frame]) RecordedList::HandOver(message);
        co_await NextFrame();
    }
    CloseFiles(list);
}

const DebugCommand slotMachine("SlotMachine", [] {
    BorrowedStage::Open([](std::shared_ptr<BorrowedStage> stage) { return Repeat(stage, "slot_machine"); });
});
const DebugCommand argumentChain("ArgumentChain", [] {
    BorrowedStage::Open([](std::shared_ptr<BorrowedStage> stage) { return Repeat(stage, "argument_chain"); });
});
const DebugCommand catchGame("CatchGame", [] {
    BorrowedStage::Open([](std::shared_ptr<BorrowedStage> stage) { return Repeat(stage, "catch"); });
});

}  // namespace
