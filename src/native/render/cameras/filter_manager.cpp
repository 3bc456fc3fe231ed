/*
 * Turns a script's request for a filter into calls on the current screen effects, under names held
 * in fields. Requests that arrive while there is no manager, or no screen effects, are dropped and
 * not kept for later.
 */
#include "native/render/cameras/filter_manager.h"

#include "engine/objects/type.h"
#include "messages/event_drama.h"
#include "native/link/message_processor.h"
#include "native/render/cameras/screen_effects.h"

DESCRIBE(FilterManager) {
    c.Base<Component>();
    c.Field("WaveLineName", &FilterManager::WaveLineName);
    c.Field("SandStormName", &FilterManager::SandStormName);
}

static const MessageProcessor<Msg::SuccessScriptCommandFilterRequest> filterRequests([](const auto& request) {
    if (FilterManager::HasInstance()) FilterManager::Instance->ResvMessage(*request);
});

void FilterManager::ResvMessage(const Msg::SuccessScriptCommandFilterRequest& mes) const {
    using Kinds = Msg::SuccessScriptCommandFilterRequest::Types;
    const auto effects = IScreenEffects::Current;
    if (!effects) return;
    if (mes.Kind == Kinds::None) {
        // The request does not say which effect is running, so both are stopped.
        effects->StopEffect(WaveLineName);
        effects->StopEffect(SandStormName);
    } else if (mes.Kind == Kinds::WaveLine) {
        effects->PlayEffect(WaveLineName);
    } else if (mes.Kind == Kinds::SandStorm) {
        // Unlike the wave line, this one is started through PlayOnce.
        effects->PlayOnce(SandStormName);
    }
}
