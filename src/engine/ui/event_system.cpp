/*
 * Turns fingers, mouse and pad into events for objects, and keeps the one selection. In each frame
 * Process first has ProcessPointers match the devices' reports with the known pointers, and Follow
 * takes each through Hover, Press, Drag and Release; then ProcessDirections moves or confirms the
 * selection. An event climbs from the object that was hit to the nearest one that takes its kind,
 * and Send calls the handlers there. Handlers may select something or disable the component in the
 * midst of this, so much of the state is changed before they are called.
 */
#include "engine/ui/event_system.h"

#include "engine/draw/canvas.h"
#include "engine/draw/graphic.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "engine/ui/event_trigger.h"
#include "engine/ui/selectable.h"

DESCRIBE(EventSystem) {
    c.Base<Component>();
    c.Field("Directions", &EventSystem::Directions);
    c.Field("DragThreshold", &EventSystem::DragThreshold);
    c.Field("RepeatDelay", &EventSystem::RepeatDelay);
    c.Field("RepeatInterval", &EventSystem::RepeatInterval);
}

namespace {

constexpr double DoubleClickTime = 0.4;    // seconds
constexpr float DoubleClickDistance = 30;  // pixels; a finger is less exact than a mouse

bool Relays(const EventTrigger& trigger, std::initializer_list<TriggerKind> kinds) {
    return std::any_of(kinds.begin(), kinds.end(), [&](TriggerKind kind) { return trigger.Relays(kind); });
}

// One relayed kind of a group is enough. For handlers outside the four groups, such as ISelection,
// a trigger always counts.
template <class Handler>
bool Relays(const EventTrigger& trigger) {
    using enum TriggerKind;
    if constexpr (std::is_same_v<Handler, IHover>) return Relays(trigger, {Enter, Exit});
    if constexpr (std::is_same_v<Handler, IPress>) return Relays(trigger, {Down, Up});
    if constexpr (std::is_same_v<Handler, IClick>) return Relays(trigger, {Click});
    if constexpr (std::is_same_v<Handler, IDrag>) return Relays(trigger, {DragStart, Drag, DragEnd});
    return true;
}

// The component's own handler for such events, if it takes them at present.
template <class Handler>
Handler* HandlerOf(Component& component) {
    if (!component.IsEnabled()) return nullptr;
    auto* handler = dynamic_cast<Handler*>(&component);
    const auto* trigger = handler ? dynamic_cast<EventTrigger*>(&component) : nullptr;
    // A trigger that relays nothing of this group counts as no handler, so that Nearest climbs
    // past it to a parent that wants the event.
    return trigger && !Relays<Handler>(*trigger) ? nullptr : handler;
}

template <class Handler>
bool Takes(const Object& object) {
    const auto& parts = object.Components();
    return std::any_of(parts.begin(), parts.end(), [](Component* part) { return HandlerOf<Handler>(*part); });
}

// Begins with the object itself; null if neither it nor an ancestor takes such events.
template <class Handler>
Ref<Object> Nearest(Ref<Object> at) {
    while (at && !Takes<Handler>(*at)) at = at->Parent();
    return at;
}

template <class Handler, class Call>
void Send(const Ref<Object>& to, Call&& call) {
    if (!to) return;
    // Goes over a copy, since a handler may add or remove components. HandlerOf is asked just
    // before each call, so one that an earlier handler has disabled is left out.
    for (Component* component : std::vector(to->Components())) {  // memory stays until the end of the frame
        if (Handler* handler = HandlerOf<Handler>(*component)) Guarded(*component, [&] { call(*handler); });
    }
}

// The control that would be pressed there, whatever else takes the press.
Ref<Selectable> ControlAt(const Ref<Object>& from) {
    // Passes over disabled controls, but not over those that are not interactable; Press checks
    // that itself.
    for (Ref<Object> at = from; at; at = at->Parent()) {
        if (const auto control = at->Get<Selectable>(); control && control->IsEnabled()) return control;
    }
    return nullptr;
}

// What takes presses or clicks there, else what lies there.
Ref<Object> ControlOver(const Ref<Object>& hit) {
    Ref<Object> over = hit;
    while (over && !Takes<IPress>(*over) && !Takes<IClick>(*over)) over = over->Parent();
    return over ? over : hit;
}

}  // namespace

Ref<Object> EventSystem::TopmostAt(Vector2 pixel) {
    const auto under = Canvas::Under(pixel);
    // Only the front one counts: if it is covered, nothing further back is tried.
    if (under.empty() || IsCovered(under.front()->GetObject())) return nullptr;
    return &under.front()->GetObject();
}

void EventSystem::Step() {
    if (Instance) Instance->Process();
}

void EventSystem::OnWake() { Instance = this; }

// What is pressed is let go, so that nobody waits for a release that never comes.
void EventSystem::OnDisable() {
    // The pointers stay in the map with nothing pressed or hovered; GetPointer gives none of them
    // while the component is disabled.
    for (auto& [id, pointer] : pointers) {
        Release(pointer, false);
        Hover(pointer, nullptr);
    }
}

void EventSystem::Process() {
    if (IsEnabled()) ProcessPointers();
    // Runs even when disabled, so that a direction held all the while does not count as new
    // afterwards.
    ProcessDirections();
}

// ---- selection

Ref<Object> EventSystem::Selected() {
    // An object that has become inactive is dropped here, without OnDeselect.
    if (selected && !selected->IsActive()) selected = nullptr;
    return selected;
}

void EventSystem::Select(Ref<Object> object) {
    selectedByPress = false;
    changes.push_back(std::move(object));
    // A call out of OnSelect or OnDeselect only joins the queue and returns before its change is
    // made; the loop of the outer call gets to it.
    if (changing) return;
    changing = true;
    while (!changes.empty()) {
        const Ref<Object> next = changes.front();
        changes.pop_front();
        // Checked when its turn comes, not when it was asked for, as the changes before it may
        // have selected or deactivated the object.
        if (Selected() == next || (next && !next->IsActive())) continue;
        Send<ISelection>(selected, [](ISelection& handler) { handler.OnDeselect(); });
        selected = next;
        // Selected() and not next: if OnDeselect has made the new one inactive, this gives null
        // and nobody is told.
        Send<ISelection>(Selected(), [](ISelection& handler) { handler.OnSelect(); });
    }
    changing = false;
}

void EventSystem::Forget(const Object& object) {
    if (selected == &object) selected = nullptr;
}

// ---- pointers

const Pointer* EventSystem::GetPointer(int id) const {
    if (!IsEnabled()) return nullptr;
    auto found = pointers.find(id);
    // Without a mouse pointer, -1 stands for the finger with the id 0.
    if (found == pointers.end() && id == -1) found = pointers.find(0);
    return found == pointers.end() ? nullptr : &found->second;
}

void EventSystem::ProcessPointers() {
    std::vector<Sight> seen;
    for (const Touch& touch : Input::Touches()) {
        if (touch.Id < 0) continue;  // the mouse
        seen.push_back(
            {touch.Id, touch.Position, touch.State == Touch::Phase::Began, touch.State == Touch::Phase::Ended});
    }
    // The mouse counts only while there are no fingers.
    if (seen.empty() && Input::HasMouse()) {
        for (const int button : {0, 1}) {
            // Button 0 becomes pointer -1 and button 1 pointer -2, so they never meet a finger's
            // id, which is 0 or more.
            seen.push_back({-1 - button, Input::MousePosition(), Input::MouseDown(button), Input::MouseUp(button)});
        }
    }
    // Pointers that vanished without a release, such as the mouse's when a finger comes down, are
    // let go without a click. They are erased only afterwards, because the handlers still get them
    // by reference.
    for (auto& [id, pointer] : pointers) {
        if (std::none_of(seen.begin(), seen.end(), [&](const Sight& s) { return s.id == id; })) {
            Release(pointer, false);
            Hover(pointer, nullptr);
        }
    }
    std::erase_if(pointers, [&](const auto& known) {
        return std::none_of(seen.begin(), seen.end(), [&](const Sight& s) { return s.id == known.first; });
    });
    // May point into the map while others are added: std::map does not move its entries.
    const Pointer* former = nullptr;
    for (const Sight& sight : seen) {
        if (!IsEnabled()) return;  // a handler switched the player's input off
        const auto [known, isNew] = pointers.try_emplace(sight.id);
        // A new pointer begins where it is seen, so its first Delta is 0 and not a leap from the
        // origin.
        if (isNew) known->second.Id = sight.id, known->second.Position = sight.position;
        // The mouse's two pointers are at one place.
        known->second.Hit = former && former->Position == sight.position ? former->Hit : TopmostAt(sight.position);
        Follow(known->second, sight);
        former = &known->second;
    }
}

void EventSystem::Follow(Tracked& pointer, const Sight& sight) {
    // Needs the old position, so it comes before the next line.
    pointer.Delta = sight.position - pointer.Position;
    pointer.Position = sight.position;
    pointer.Over = ControlOver(pointer.Hit);
    // A control that comes to lie under a resting mouse must not light up: it would look like a second cursor.
    const bool rests = pointer.Delta == Vector2(0) && !sight.pressed && !pointer.down;
    // Only something new is held off; what is hovered already stays so while the mouse rests.
    const bool staysOut = rests && Nearest<IHover>(pointer.Hit) != pointer.hovered;
    // The right button's pointer shares its place with the left one's, and would send each enter
    // and exit a second time.
    if (pointer.Id != -2) Hover(pointer, staysOut ? nullptr : pointer.Hit);
    if (sight.pressed) {
        // A late press sends nothing yet. It may still become a hold, below.
        pointer.IsLate = IsDoubled(pointer.Position, pointer.Over);
        if (!pointer.IsLate) Press(pointer);
    } else if (pointer.IsLate && !pointer.down && !sight.released &&
               Time::Unscaled() >= lastPress.at + DoubleClickTime) {
        // After a press at 10.0, a late one at 10.2 is made up for at 10.4 if it is still held.
        Press(pointer);
        // Press has just set it. A late press may hold and drag, but its release is no click.
        pointer.clicking = nullptr;
    }
    // Comes before the release, so that the last movement still reaches the drag. A press and a
    // release in one frame go through all steps at once.
    if (pointer.down) Drag(pointer);
    if (!sight.released) return;
    Release(pointer, !Input::IsLetGo());
    // A lifted finger is nowhere, while the mouse goes on hovering.
    if (pointer.Id >= 0) Hover(pointer, nullptr);
}

void EventSystem::Hover(Tracked& pointer, const Ref<Object>& over) {
    const Ref<Object> next = Nearest<IHover>(over);
    // Moving between two children of the same taker sends nothing.
    if (pointer.hovered == next) return;
    const Ref<Object> former = std::exchange(pointer.hovered, next);
    Send<IHover>(former, [&](IHover& handler) { handler.OnPointerExit(pointer); });
    Send<IHover>(next, [&](IHover& handler) { handler.OnPointerEnter(pointer); });
}

bool EventSystem::IsDoubled(Vector2 place) const { return IsDoubled(place, ControlOver(TopmostAt(place))); }

bool EventSystem::IsDoubled(Vector2 place, const Ref<Object>& over) const {
    // Only a press on something else is doubled; quick clicks on the same control all count.
    return Time::Unscaled() < lastPress.at + DoubleClickTime && over != lastPress.over &&
           glm::distance(place, lastPress.place) < DoubleClickDistance;
}

void EventSystem::Press(Tracked& pointer) {
    lastPress = {pointer.Over, pointer.Position, Time::Unscaled()};
    pointer.down = true;
    pointer.PressPosition = pointer.Position;
    pointer.Pressed = pointer.Over;
    // Each is sought alone, so they may differ: for a button in a list that can be dragged, press
    // and click go to the button and the drag to the list.
    pointer.pressing = Nearest<IPress>(pointer.Hit);
    pointer.clicking = Nearest<IClick>(pointer.Hit);
    pointer.dragTarget = Nearest<IDrag>(pointer.Hit);
    if (const auto control = ControlAt(pointer.Hit); control && pointer.IsLeft() && control->IsInteractable() &&
                                                     control->Navigation != Selectable::Navigations::None) {
        control->Select();
        // EventSystem::Select clears this mark, so it can be set only afterwards.
        selectedByPress = true;
    }
    Send<IPress>(pointer.pressing, [&](IPress& handler) { handler.OnPointerDown(pointer); });
    // OnPointerDown may have disabled the component, which releases the pointer; then there is
    // nothing left to grab.
    if (pointer.down) Send<IDrag>(pointer.dragTarget, [&](IDrag& handler) { handler.OnGrab(pointer); });
}

void EventSystem::Drag(Tracked& pointer) {
    if (!pointer.Dragged) {
        // Measured from the place of the press, not from the last frame: with the default of 10, a
        // slow drag begins too once it is 10 pixels away.
        if (!pointer.dragTarget || glm::distance(pointer.Position, pointer.PressPosition) < DragThreshold) return;
        // A drag that belongs to something else than what was pressed takes the press away.
        if (pointer.clicking != pointer.dragTarget) pointer.clicking = nullptr;
        if (pointer.pressing != pointer.dragTarget) {
            const Ref<Object> pressing = std::exchange(pointer.pressing, nullptr);
            pointer.Pressed = nullptr;
            Send<IPress>(pressing, [&](IPress& handler) { handler.OnPointerUp(pointer); });
        }
        pointer.Dragged = pointer.dragTarget;
        // Sets the time to -1, and -1 + 0.4 lies before any time of the clock.
        lastPress = {};  // no half of a double click: lists are flicked faster than that
        Send<IDrag>(pointer.Dragged, [&](IDrag& handler) { handler.OnDragStart(pointer); });
    }
    // The frame that starts a drag also sends its movement, right after OnDragStart. A resting
    // pointer sends nothing.
    if (pointer.Delta != Vector2(0)) Send<IDrag>(pointer.Dragged, [&](IDrag& handler) { handler.OnDrag(pointer); });
}

void EventSystem::Release(Tracked& pointer, bool click) {
    // Cleared even if the pointer never went down: a late press that was let go early ends here
    // without any event.
    pointer.IsLate = false;
    // The state is taken out before any handler runs. If one disables the component, OnDisable
    // comes back here, finds down false and sends nothing twice.
    if (!std::exchange(pointer.down, false)) return;
    const Ref<Object> pressing = std::exchange(pointer.pressing, nullptr);
    const Ref<Object> clicking = std::exchange(pointer.clicking, nullptr);
    const Ref<Object> dragged = std::exchange(pointer.Dragged, nullptr);
    pointer.dragTarget = nullptr;
    Send<IPress>(pressing, [&](IPress& handler) { handler.OnPointerUp(pointer); });
    // A click needs the release over the same taker as the press; sliding off a button before
    // letting go cancels it.
    if (click && clicking && Nearest<IClick>(pointer.Hit) == clicking) {
        const auto control = clicking->Get<Selectable>();
        // Asked after OnPointerUp, which may have changed it. A taker without a Selectable is not
        // held back.
        if (!control || control->IsInteractable()) {
            Send<IClick>(clicking, [&](IClick& handler) { handler.OnPointerClick(pointer); });
        }
    }
    Send<IDrag>(dragged, [&](IDrag& handler) { handler.OnDragEnd(pointer); });
    // Cleared last, so that the handlers above can still read it.
    pointer.Pressed = nullptr;
}

// ---- direction and confirm

static EventSystem::Pad ReadPad() {
    // An unset function and one that returns nothing both lead to the inputs below.
    if (const auto mapped = EventSystem::MappedPad ? EventSystem::MappedPad() : std::nullopt) return *mapped;
    const auto held = [](const char* name) { return Input::ButtonHeld(name) ? 1.0f : 0.0f; };
    // Axis and buttons are added up, so opposite buttons cancel each other.
    return {{Input::Axis("A01") + held("B14") - held("B13"), Input::Axis("A02") + held("B11") - held("B12")},
            Input::ButtonDown("B01")};
}

void EventSystem::ProcessDirections() {
    auto [way, confirms] = ReadPad();
    // Only the stronger axis is kept, and y if they are equal: (0.8, 0.6) becomes (0.8, 0), and
    // then (1, 0).
    way = std::abs(way.x) > std::abs(way.y) ? Vector2(way.x, 0) : Vector2(0, way.y);
    way = glm::length(way) > 0.5f ? glm::sign(way) : Vector2(0);

    const double now = Time::Unscaled();
    // Also true on letting go; way is 0 then, and no step follows.
    const bool isNew = std::exchange(direction, way) != way;
    if (isNew) repeatAt = now + RepeatDelay;
    const bool hasChoice = Directions && Selected() && !IsCovered(*selected);
    // Without a choice repeatAt becomes infinite, so a held direction does nothing until it
    // changes.
    if (!IsEnabled() || !hasChoice) {
        // What is held until there is a choice counts after it was let go. A list that turns a page is quicker.
        if (!hasChoice && now >= choiceUntil) repeatAt = INFINITY;
        return;
    }
    // Renewed in each frame with a choice. A gap shorter than RepeatInterval thus leaves the
    // repeat running.
    choiceUntil = now + RepeatInterval;
    // With the defaults a direction held from 10.0 steps at 10.0, at 10.5 and then about every 0.1
    // seconds.
    if (way != Vector2(0) && (isNew || now >= repeatAt)) {
        if (!isNew) repeatAt = now + RepeatInterval;
        const auto control = Selected<Selectable>();
        if (const auto next = control ? control->Neighbour(way) : nullptr) next->Select();
    }
    if (!confirms) return;
    // Asked for again, since the step above may have moved the selection; a confirm in the same
    // frame goes to the new one.
    if (const auto control = Selected<Selectable>(); control && control->IsEnabled() && control->IsInteractable()) {
        Guarded(*control, [&] { control->OnConfirm(); });
    }
}
