// Decides which control the player means: by pointer, or by direction and confirm. The scene holds one.
//
// Switching the component off stops the player's input; code may go on changing the selection.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>

#include "engine/ui/pointer.h"

class Selectable;

class EventSystem : public Component {
public:
    static inline Ref<EventSystem> Instance;  // the newest that woke

    static void Step();  // what pointers and keys did in this frame

    bool Directions = true;                           // whether directions and confirm do anything
    float DragThreshold = 10;                         // pixels
    float RepeatDelay = 0.5f, RepeatInterval = 0.1f;  // seconds of a held direction

    // The gamepad by the player's own mapping. None while nobody knows that; then the usual inputs count.
    struct Pad {
        Vector2 direction{0};
        bool confirms = false;
    };
    static inline std::function<std::optional<Pad>()> MappedPad;

    // What lies behind something else takes no input of any kind. Whoever stacks the screens knows what that is.
    OwnedFunction<bool(const Object&)> Covers;
    static bool IsCovered(const Object& object) { return Instance && Instance->Covers && Instance->Covers(object); }
    static Ref<Object> TopmostAt(Vector2 pixel);  // what a pointer meets there; none when that is covered
    static bool Reaches(const Object& object) { return !Instance || (Instance->IsEnabled() && !IsCovered(object)); }

    // ---- selection: one object, or none. It is always active.
    Ref<Object> Selected();
    template <class T>
    Ref<T> Selected() {
        const auto object = Selected();
        return object ? object->Get<T>() : Ref<T>();
    }
    // The old one hears of it, then the new one. Selecting the selected one does nothing. A change that is asked for
    // while they hear of another one follows after it.
    void Select(Ref<Object> object);
    void ClearSelection() { Select(nullptr); }
    bool IsSelectedByPress() const { return selectedByPress; }

    // ---- pointers
    // Whether a press there would be the second half of a double click whose first half has brought something else to
    // that place. It was meant for the first, and does nothing unless it is held.
    bool IsDoubled(Vector2 place) const;

    // -1 is the left mouse button or else the first finger. None while there is no such pointer.
    const Pointer* GetPointer(int id = -1) const;

    void OnWake() override;
    void OnDisable() override;

private:
    friend class Selectable;

    struct Tracked : Pointer {
        Ref<Object> hovered;             // got the enter event
        Ref<Object> pressing, clicking;  // take the release and the click
        Ref<Object> dragTarget;
        bool down = false;
    };

    struct Knock {  // the last press that counted
        Ref<Object> over;
        Vector2 place{0};
        double at = -1;
    };

    struct Sight {  // a pointer as the devices report it
        int id;
        Vector2 position;
        bool pressed, released;
    };

    void Process();
    void ProcessPointers();
    void Follow(Tracked& pointer, const Sight& sight);
    void Hover(Tracked& pointer, const Ref<Object>& over);
    bool IsDoubled(Vector2 place, const Ref<Object>& over) const;
    void Press(Tracked& pointer);
    void Drag(Tracked& pointer);
    void Release(Tracked& pointer, bool click);
    void ProcessDirections();
    void Forget(const Object& object);  // without a word

    Ref<Object> selected;
    bool selectedByPress = false;
    std::deque<Ref<Object>> changes;
    bool changing = false;
    std::map<int, Tracked> pointers;
    Knock lastPress;
    Vector2 direction{0};  // the one that is held
    double repeatAt = 0, choiceUntil = 0;
};
