/*
 * A press sets a bit in one of two bitsets, and the GameUpdate calls merge those bits into the
 * library's words until ClearInputData empties them, so pressing one button twice in between
 * counts once.
 */
#include "input/virtual_input_manager.h"

#include <algorithm>

#include "engine/services/random.h"

namespace {

// The draw happens only with debugPush, so an ordinary press is never lost.
bool IsLost(bool debugPush) { return debugPush && Random::Range(0.0f, 1.0f) > 0.5f; }

}  // namespace

void VirtualInputManager::PushKeyControl(int ctrl) { pad.set(size_t(ctrl)); }  // raises an error for an unknown one
void VirtualInputManager::ClickMouseControl(int ctrl) { mouse.set(size_t(ctrl)); }

void VirtualInputManager::ClearInputData() {
    pad.reset();
    mouse.reset();
    PadLeftAxisX = PadLeftAxisY = 0;
}

void VirtualInputManager::SetPadLeftAxisX(float x) { PadLeftAxisX = std::clamp(x, -1.0f, 1.0f); }
void VirtualInputManager::SetPadLeftAxisY(float y) { PadLeftAxisY = std::clamp(y, -1.0f, 1.0f); }

void VirtualInputManager::PushReturn(bool debugPush) {
    if (!IsLost(debugPush)) PushCircle();
}

void VirtualInputManager::PushOpenMenu(bool debugPush) {
    if (!IsLost(debugPush)) PushSquare();
}
