/*
 * Hands pointer, drag and selection callbacks on to listeners by kind. The overrides all end in
 * Raise, which runs the described Entries first and then those that Add put in from code.
 */
#include "engine/ui/event_trigger.h"

DESCRIBE(TriggerEntry) {
    c.Field("On", &TriggerEntry::On);
    c.Field("Do", &TriggerEntry::Do);
}

DESCRIBE(EventTrigger) {
    c.Base<Component>();
    c.Field("Entries", &EventTrigger::Entries);
}

void EventTrigger::Add(Kind kind, Owner owner, std::function<void()> listener) {
    added.emplace_back(kind).Do.Add(std::move(owner), std::move(listener));
}

bool EventTrigger::Relays(Kind kind) const {
    const auto isKind = [kind](const TriggerEntry& entry) { return entry.On == kind; };
    return std::any_of(Entries.begin(), Entries.end(), isKind) || std::any_of(added.begin(), added.end(), isKind);
}

void EventTrigger::Raise(Kind kind) {
    for (const auto* entries : {&Entries, &added}) {
        // Each list is copied as its turn comes, so what a listener in Entries adds for this kind
        // still runs in this raise, while what one in added adds waits for the next.
        for (const TriggerEntry& entry : std::vector(*entries)) {  // a listener may add others
            if (entry.On == kind) entry.Do.Raise();
        }
    }
}
