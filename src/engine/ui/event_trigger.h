// Relays what happens to its object to bindings and listeners.
#pragma once

#include <vector>

#include "engine/objects/event.h"
#include "engine/ui/pointer.h"

enum class TriggerKind { Enter, Exit, Down, Up, Click, DragStart, Drag, DragEnd, Select, Deselect };

struct TriggerEntry {
    TriggerKind On = TriggerKind::Click;
    Event<> Do;
};

class EventTrigger : public Component, public IHover, public IPress, public IClick, public IDrag, public ISelection {
public:
    using Kind = TriggerKind;

    std::vector<TriggerEntry> Entries;

    void Add(Kind kind, Owner owner, std::function<void()> listener);
    // It takes only the events for which it has entries; all others pass on to its ancestors.
    bool Relays(Kind kind) const;

    void OnPointerEnter(const Pointer& pointer) override { Raise(Kind::Enter); }
    void OnPointerExit(const Pointer& pointer) override { Raise(Kind::Exit); }
    void OnPointerDown(const Pointer& pointer) override { Raise(Kind::Down); }
    void OnPointerUp(const Pointer& pointer) override { Raise(Kind::Up); }
    void OnPointerClick(const Pointer& pointer) override { Raise(Kind::Click); }
    void OnDragStart(const Pointer& pointer) override { Raise(Kind::DragStart); }
    void OnDrag(const Pointer& pointer) override { Raise(Kind::Drag); }
    void OnDragEnd(const Pointer& pointer) override { Raise(Kind::DragEnd); }
    void OnSelect() override { Raise(Kind::Select); }
    void OnDeselect() override { Raise(Kind::Deselect); }

private:
    void Raise(Kind kind);

    std::vector<TriggerEntry> added;  // by code; copies go without
};
