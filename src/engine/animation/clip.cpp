/*
 * Turns authored data into clips and refuses what could not be played. Each entry of the map of
 * fields becomes a track: its address is resolved first, because the type found there decides
 * whether the keys are read as numbers or as whole values. OnLoad then settles the length and puts
 * the events in order. Playback relies on what is checked here, such as rising times and at least
 * one key in each track.
 */
#include "engine/animation/clip.h"

#include "engine/draw/graphic.h"
#include "engine/draw/renderer.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

DESCRIBE(ClipEvent) {
    c.Field("Time", &ClipEvent::Time);
    c.Field("Call", &ClipEvent::Call);
    c.Field("Class", &ClipEvent::Class);
    c.Field("With", &ClipEvent::With);
}

DESCRIBE(Clip) {
    c.Base<Asset>();
    c.Field("Fields", &Clip::Fields);
    c.Field("Events", &Clip::Events);
    c.Field("Length", &Clip::Length);
    c.Field("Loop", &Clip::Loop);
}

void Clip::OnLoad(AssetBytes) {
    if (Length <= 0) {
        // back() needs a key in each track, which ReadTrack ensures. With a last key at 0.5 and an
        // event at 0.8 the length becomes 0.8; events with a negative time don't add to it.
        for (const ClipTrack& track : Fields) Length = std::max(Length, track.Times.back());
        for (const ClipEvent& event : Events) Length = std::max(Length, event.Time);
    }
    for (ClipEvent& event : Events) {
        // Only now is the length final, so -1 in a clip of 0.8 seconds becomes 0.8.
        if (event.Time < 0) event.Time = Length;
        if (event.Time > Length) throw DataError(fmt::format("event {} lies behind the end", event.Call));
        if (event.Class.empty()) continue;
        const Type* type = Type::Find(event.Class);
        if (!type) throw DataError("no class " + event.Class);
        if (!type->FindOperation(event.Call)) throw DataError(event.Class + " has no operation " + event.Call);
    }
    // Those of one time keep their order.
    const auto earlier = [](const ClipEvent& a, const ClipEvent& b) { return a.Time < b.Time; };
    // An insertion sort: upper_bound finds the place behind all events of the same or an earlier
    // time, and the rotation moves the event there. Times of 0, 0.5 and 0.2 become 0, 0.2 and 0.5.
    for (auto event = Events.begin(); event != Events.end(); ++event) {
        std::rotate(std::upper_bound(Events.begin(), event, *event, earlier), event, event + 1);
    }
}

void Value<Argument>::Read(Argument& value, const Data& data, Links&) {
    if (data.IsBool()) {
        value = data.Bool();
    } else if (data.IsNumber()) {
        value = data.Number();
    } else {
        value = data.Text();
    }
}

std::vector<float*> NumbersIn(void* value, const ValueType& type, std::string_view part) {
    // The pointers lead into the value itself, so they last only as long as it does. None come
    // back when the type has no such part, or no numbers to move.
    if (float* const single = type.channel(value, part)) return {single};
    std::vector<float*> numbers;
    if (!part.empty()) return numbers;
    for (const std::string_view name : {"x", "y", "z", "w", "r", "g", "b", "a"}) {
        if (float* const number = type.channel(value, name)) numbers.push_back(number);
    }
    return numbers;
}

namespace {

// "Panel/Icon/Image.Color.a": the object, the component's class, its field and the part. Without a class it is a field
// of the object itself.
const Field& ReadAddress(ClipTrack& track, std::string_view address) {
    if (const auto slash = address.rfind('/'); slash != address.npos) {
        track.Target = address.substr(0, slash);
        address.remove_prefix(slash + 1);
    }
    const auto next = [&address] {
        const auto word = address.substr(0, address.find('.'));
        address.remove_prefix(std::min(word.size() + 1, address.size()));
        return word;
    };
    const Type* type = &Type::Of<Object>();
    std::string_view field = next();
    // The first word is a class only when more follows and Object has no field of that name.
    // Otherwise it is the field, and the rest is the part.
    if (!address.empty() && !type->FindField(field)) {
        type = Type::Find(field);
        if (!type || !type->isComponent) throw DataError(fmt::format("no component {}", field));
        field = next();
    }
    track.Of = type->id;
    track.Field = field;
    track.Part = address;
    const Field* found = type->FindField(field);
    if (!found) throw DataError(fmt::format("{} has no field {}", type->name, field));
    return *found;
}

// A count of 0 stands for one to four.
Vector4 ReadNumbers(const Data& data, int count) {
    if (count == 1 || (count == 0 && data.IsNumber())) return Vector4(static_cast<float>(data.Number()), 0, 0, 0);
    if (data.IsText()) {
        const Color color = detail::ReadColor(data);
        return {color.r, color.g, color.b, color.a};
    }
    Vector4 numbers(1);  // an alpha that is not given
    const auto& items = data.Items();
    const int size = static_cast<int>(items.size());
    // Three numbers do where four are expected: [0.2, 0.4, 0.6] becomes (0.2, 0.4, 0.6, 1).
    const bool fits = count == 0 ? size >= 1 && size <= 4 : size == count || (size == 3 && count == 4);
    if (!fits) throw DataError(fmt::format("expected {} numbers", count));
    for (int i = 0; i < size; ++i) numbers[i] = static_cast<float>(items[static_cast<size_t>(i)].Number());
    return numbers;
}

void ReadTrack(ClipTrack& track, const Field& field, const Data& keys, Links& links) {
    const bool ofMaterial = track.Part.starts_with('_') && field.name.starts_with("Material");
    const Type& type = Type::Of(track.Of);
    if (ofMaterial && !type.DerivesFrom(typeid(Graphic)) && !type.DerivesFrom(typeid(Renderer))) {
        throw DataError("clips reach the materials of graphics and renderers only");
    }
    // Made only to count the numbers that the part has in this type. A count of 0 for a named part
    // is an error, except for a material's value, whose size the field's type doesn't tell.
    const auto sample = field.type->make();
    const int parts = static_cast<int>(NumbersIn(sample.get(), *field.type, track.Part).size());
    if (!track.Part.empty() && parts == 0 && !ofMaterial) throw DataError("no part " + track.Part);
    for (const auto& [key, value] : keys.Entries()) {
        if (key == "Ease") {
            FromData(track.Ease, value, links);
            continue;
        }
        float time = 0;
        const auto [end, error] = std::from_chars(key.data(), key.data() + key.size(), time);
        if (error != std::errc() || end != key.data() + key.size()) throw DataError("\"" + key + "\" is no time");
        // Equal times are refused, too. Show finds its keys by binary search, which needs this
        // order.
        if (!track.Times.empty() && time <= track.Times.back()) throw DataError("the times must rise");
        track.Times.push_back(time);
        // Just one of the two lists is filled, in step with Times. Show tells the tracks apart by
        // whether Numbers is empty.
        if (parts > 0 || ofMaterial) {
            track.Numbers.push_back(ReadNumbers(value, parts));
        } else {
            track.Values.push_back(field.type->make());
            field.type->read(track.Values.back().get(), value, links);
        }
    }
    if (track.Times.empty()) throw DataError("no keys");
}

}  // namespace

void Value<std::vector<ClipTrack>>::Read(std::vector<ClipTrack>& tracks, const Data& data, Links& links) {
    tracks.clear();
    for (const auto& [address, keys] : data.Entries()) {
        try {
            ClipTrack track;
            const Field& field = ReadAddress(track, address);
            ReadTrack(track, field, keys, links);
            tracks.push_back(std::move(track));
        } catch (const DataError& error) {
            throw DataError(address + ": " + error.what());
        }
    }
}
