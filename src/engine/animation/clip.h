// An authored animation: how described fields of an object and of its descendants change over time, and what is
// called when. Written as a map from fields to keys; docs/animation.md shows the form.
#pragma once

#include "engine/animation/ease.h"
#include "engine/objects/type.h"

// One field and its keys. Numbers, vectors and colours move from key to key, all other values hold until the next.
struct ClipTrack {
    std::string Target;                   // a descendant, by path or by name; the object itself when empty
    std::type_index Of = typeid(Object);  // the class with the field: Object, or that of a component
    std::string Field;
    std::string Part;  // "x" or "a", when only that part moves; "_Fade", a value of the material
    ::Ease Ease = DefaultEase;
    std::vector<float> Times;                   // rising
    std::vector<Vector4> Numbers;               // one for each time, or
    std::vector<std::shared_ptr<void>> Values;  // one for each time, of the field's type
};

// The numbers in a value that a track moves: the part with that name, or without a name all that the value has.
std::vector<float*> NumbersIn(void* value, const ValueType& type, std::string_view part);

// Calls an operation of a component on the object that plays the clip.
struct ClipEvent {
    float Time = -1;  // seconds; the clip's end when negative
    std::string Call;
    std::string Class;  // needed when several components there have such an operation
    Argument With;
};

class Clip : public Asset {
public:
    std::vector<ClipTrack> Fields;
    std::vector<ClipEvent> Events;  // in the order of their times, once loaded
    float Length = 0;               // seconds; when not given, up to the last key or event
    bool Loop = false;

    void OnLoad(AssetBytes bytes) override;
};

template <>
struct Value<std::vector<ClipTrack>> {
    static void Read(std::vector<ClipTrack>& tracks, const Data& data, Links& links);
    static Data Write(const std::vector<ClipTrack>&) { throw DataError("clips can't be stored"); }
    static void Copy(std::vector<ClipTrack>& to, const std::vector<ClipTrack>& from) { to = from; }
};

// A constant: a truth value, a number or a text.
template <>
struct Value<Argument> {
    static void Read(Argument& value, const Data& data, Links& links);
    static Data Write(const Argument&) { throw DataError("arguments can't be stored"); }
    static void Copy(Argument& to, const Argument& from) { to = from; }
};
