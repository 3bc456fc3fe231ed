#include "engine/ui/event_trigger.h"

DESCRIBE(TriggerEntry) {
    c.Field("On", &TriggerEntry::On);
    c.Field("Do", &TriggerEntry::Do);
}

DESCRIBE(EventTrigger) {
    c.Base<Component>();
    c.Field("Entries", &EventTrigger::Entries);
}

ListenerId EventTrigger::Add(Kind kind, Owner owner, std::function<void()> listener) {
    return Entries.emplace_back(kind).Do.Add(std::move(owner), std::move(listener));
}

bool EventTrigger::Relays(Kind kind) const {
    return std::any_of(Entries.begin(), Entries.end(), [kind](const TriggerEntry& entry) { return entry.On == kind; });
}

void EventTrigger::Raise(Kind kind) {
    for (const TriggerEntry& entry : std::vector(Entries)) {  // a listener may add others
        if (entry.On == kind) entry.Do.Raise();
    }
}
