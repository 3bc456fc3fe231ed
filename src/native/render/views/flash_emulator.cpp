/*
 * Plays the animation that the library's label names, once for each change of label. UpdateGame
 * gets the label, lets canPlay decide and remembers what was played. An empty label leaves that
 * memory alone, so the same label coming back after a pause does not start again.
 */
#include "native/render/views/flash_emulator.h"

DESCRIBE(FlashEmulator) {
    c.Base<Component>();
    c.Field("UIPlayable", &FlashEmulator::UIPlayable);
    c.Field("chopNumber_", &FlashEmulator::chopNumber_);
    c.Field("NotOutputMissingLabelWarning", &FlashEmulator::NotOutputMissingLabelWarning);
    c.Field("logEnabled_", &FlashEmulator::logEnabled_);
}

void FlashEmulator::UpdateGame(const Msg::UpdateFrame& frame) {
    const std::string label = getLabel(frame);
    if (!canPlay(label)) return;
    if (logEnabled_) DebugLog::PutPassing("[{}] play flash: {}", GetObject().Name, label);
    UIPlayable->Play(label);
    currentLabel = label;
}

std::string FlashEmulator::getLabel(const Msg::UpdateFrame& frame) const {
    const Msg::FlashAnim* flash = GetObject().IsActive() ? getFlash(frame) : nullptr;
    if (!flash) return "";
    return chopNumber_ ? chopNumber(flash->Label) : flash->Label;
}

// Cuts off a number only with its underscore: "fl_in_12" becomes "fl_in", while "fl_in12",
// "fl_in_" and "123" stay whole.
std::string FlashEmulator::chopNumber(const std::string& label) {
    const size_t last = label.find_last_not_of("0123456789");
    const bool hasNumber = last != label.npos && label[last] == '_' && last + 1 < label.size();
    return hasNumber ? label.substr(0, last) : label;
}

bool FlashEmulator::canPlay(const std::string& label) {
    // Checked before the empty label, so missing states are reported even while there is nothing
    // to play.
    if (UIPlayable->states.empty()) {
        Log::Error("[{}] not registered state", GetObject().Name);
        return false;
    }
    if (label.empty()) return false;
    if (!UIPlayable->Find(label)) {
        if (!NotOutputMissingLabelWarning) Log::Error("[{}] missing label: {}", GetObject().Name, label);
        return false;
    }
    if (label == currentLabel && logEnabled_) DebugLog::PutPassing("called label equal current label: {}", label);
    return label != currentLabel;
}
