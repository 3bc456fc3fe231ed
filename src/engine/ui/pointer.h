// Pointers, and what components implement to take their events.
//
// An event goes to the topmost area under the pointer, and there to the nearest ancestor that has an enabled component
// for it; all components for it on that object get it. What took the press also gets the release.
#pragma once

#include "engine/objects/object.h"

// The mouse with one of its buttons, or a finger. Places are pixels of the screen, from its lower left corner.
struct Pointer {
    int Id = -1;  // -1 the mouse or its left button, -2 its right button, fingers from 0 up
    Vector2 Position{0}, PressPosition{0};
    Vector2 Delta{0};     // since the last frame
    Ref<Object> Hit;      // the topmost area under it
    Ref<Object> Over;     // the control of that area: its nearest ancestor that takes presses or clicks, else itself
    Ref<Object> Pressed;  // the same at the press; none while nothing is pressed
    Ref<Object> Dragged;  // what follows a drag that is under way
    bool IsLate = false;  // the second half of a double click, which counts once it is held: for no click and no tap

    bool IsLeft() const { return Id != -2; }  // the left button or a finger. Controls answer to no other
};

class IHover {
public:
    virtual ~IHover() = default;
    virtual void OnPointerEnter(const Pointer& pointer) {}
    virtual void OnPointerExit(const Pointer& pointer) {}
};

class IPress {
public:
    virtual ~IPress() = default;
    virtual void OnPointerDown(const Pointer& pointer) {}
    virtual void OnPointerUp(const Pointer& pointer) {}  // wherever it is released
};

// Pressed and released over the same control, unless a drag went to another one meanwhile.
class IClick {
public:
    virtual ~IClick() = default;
    virtual void OnPointerClick(const Pointer& pointer) = 0;
};

// A drag begins when the pointer has moved far enough from where it was pressed.
class IDrag {
public:
    virtual ~IDrag() = default;
    virtual void OnGrab(const Pointer& pointer) {}  // pressed; a drag may follow
    virtual void OnDragStart(const Pointer& pointer) {}
    virtual void OnDrag(const Pointer& pointer) = 0;
    virtual void OnDragEnd(const Pointer& pointer) {}
};

// On the object that becomes the selected one, or ceases to be it.
class ISelection {
public:
    virtual ~ISelection() = default;
    virtual void OnSelect() {}
    virtual void OnDeselect() {}
};
