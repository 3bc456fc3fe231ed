// Recorded lists, for whoever works on a renderer.
#include "core/debug_command.h"
#include "core/util/promise_ex.h"
#include "native/render/recorded_list.h"

namespace {

// "list sprites": plays sample/lists/sprites.list.
const DebugCommand list("list", [](const std::string& name) {
    PromiseEx::Worker().StartRoutine(RecordedList::Play(RecordedList::Read(name)));
});

}  // namespace
