/*
 * Binds clips to objects, moves them through time and writes their poses. StepAll does a frame in
 * three rounds: what is listed advances and collects the events it passes, then the enabled ones
 * show their poses, then the events fire. So what an event calls finds the frame's poses in place.
 * Components enter the list through GoOn, and StepAll drops those that are destroyed or no longer
 * take part.
 */
#include "engine/animation/played_clip.h"

#include "engine/animation/tween.h"
#include "engine/draw/graphic.h"
#include "engine/draw/renderer.h"
#include "engine/draw/sprite.h"
#include "engine/objects/run_surely.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"

#include <algorithm>
#include <cmath>

// ---- events

namespace {

std::vector<Component*> TargetsOf(const ClipEvent& event, const Object& object) {
    std::vector<Component*> targets;
    for (Component* component : object.Components()) {
        const Type& type = component->GetType();
        if (component->IsDestroyed() || !type.FindOperation(event.Call)) continue;
        // Find knows the class here, since Clip::OnLoad has refused the names that it doesn't.
        if (event.Class.empty() || type.DerivesFrom(Type::Find(event.Class)->id)) targets.push_back(component);
    }
    return targets;
}

}  // namespace

void CheckEvents(const std::shared_ptr<Clip>& clip, const Object& object) {
    if (!clip) return;
    for (const ClipEvent& event : clip->Events) {
        const auto targets = TargetsOf(event, object);
        if (targets.size() != 1) {
            throw DataError(fmt::format("clip {} calls {}, which {} here has", clip->Name, event.Call,
                                        targets.empty() ? "nothing" : "more than one component"));
        }
        if (detail::LacksArgument({targets.front(), event.Call, event.With})) {
            throw DataError(fmt::format("clip {} calls {} without its argument", clip->Name, event.Call));
        }
    }
}

void PassedEvent::Fire() const {
    if (!On) return;
    const auto targets = TargetsOf(*Event, *On);
    if (targets.empty()) {
        Log::Warning("clip {}: nothing on {} has an operation {}", From->Name, On->Name, Event->Call);
        return;
    }
    RunSurely({targets.front(), Event->Call, Event->With});
}

// ---- one clip

PlayedClip::PlayedClip(std::shared_ptr<const Clip> played, Object& object, float passes)
    : clip(std::move(played)), on(&object), time(static_cast<double>(passes) * clip->Length) {
    bound.reserve(clip->Fields.size());
    for (const ClipTrack& track : clip->Fields) Bind(track, object);
}

// What has the track's field.
static Entity* Find(const ClipTrack& track, Object& object) {
    Ref<Object> target = &object;
    if (!track.Target.empty()) target = object.Find(track.Target);
    if (!target) target = object.FindDeep(track.Target);
    if (!target || track.Of == typeid(Object)) return target.Get();
    for (Component* component : target->Components()) {
        if (!component->IsDestroyed() && component->GetType().DerivesFrom(track.Of)) return component;
    }
    return nullptr;
}

void PlayedClip::Bind(const ClipTrack& track, Object& object) {
    Entity* const entity = Find(track, object);
    if (!entity) return;  // a clip serves many objects, and not all have every part
    const Field* const field = Type::Of(*entity).FindField(track.Field);
    // The cast gives the start of the whole object, which can differ from the Entity pointer when
    // a class has several bases.
    Bound& b = bound.emplace_back(Bound{entity, &track, field, dynamic_cast<void*>(entity)});
    if (b.field->type == &ValueType::Of<std::shared_ptr<Sprite>>()) {
        for (const auto& value : track.Values) {  // to be there when it is their turn
            const auto& sprite = *static_cast<const std::shared_ptr<Sprite>*>(value.get());
            if (sprite && sprite->Texture) sprite->Texture->Prepare();
        }
    }
    if (track.Numbers.empty()) return;
    if (track.Part.starts_with('_')) {
        if (dynamic_cast<Graphic*>(entity)) {
            b.material = [](Entity& of) -> Material& { return static_cast<Graphic&>(of).OwnMaterial(); };
        } else {
            // ReadTrack lets only graphics and renderers have such parts, so this must be a
            // renderer.
            b.material = [](Entity& of) -> Material& { return static_cast<Renderer&>(of).OwnMaterial(); };
        }
        b.before = b.material(*entity).Get(ShaderId(track.Part));
        return;
    }
    void* value = b.field->In(b.object);
    // A field with a setter is changed in a copy, which Show hands to the setter. The numbers then
    // point into that copy, otherwise straight into the object.
    if (b.field->set) {
        b.changed = b.field->type->make();
        b.field->type->copy(b.changed.get(), value);
        value = b.changed.get();
    }
    b.numbers = NumbersIn(value, *b.field->type, track.Part);
    for (size_t i = 0; i < b.numbers.size(); ++i) b.before[int(i)] = *b.numbers[i];
}

float PlayedClip::Passes() const {
    return clip->Length > 0 ? static_cast<float>(time / clip->Length) : 1;  // nothing is over at once
}

void PlayedClip::Advance(float seconds, std::vector<PassedEvent>& events) {
    const bool loops = clip->Loop && clip->Length > 0;
    const double former = time;
    time += seconds;
    // In a clip of 2 seconds, 1.9 and a step of 0.3 end at 2, so Passes reaches exactly 1 there.
    // Loops go on counting, also below 0.
    if (!loops) time = std::clamp<double>(time, 0, clip->Length);
    const bool backwards = std::signbit(seconds);  // also in a step of no time
    // What is begun at its end holds the last pose, and has passed nothing.
    const bool first = !std::exchange(begun, true) && (loops || former < clip->Length || clip->Length <= 0);
    if (clip->Events.empty()) return;
    // Of the way from there to here, this end counts; the other one only in the first step, and only forwards, so that
    // what comes at a clip's end doesn't come when it is played backwards from there.
    const auto before = static_cast<std::ptrdiff_t>(events.size());
    const auto [low, high] = std::minmax(former, time);
    const auto passOf = [&](double at) { return loops ? std::floor(at / clip->Length) : 0; };
    // Each pass that the step touches is searched. In a loop of 2 seconds, a step from 1.8 to 2.7
    // touches passes 0 and 1: an event at 0.5 is too early in the first, but lies at 2.5 in the
    // second and is passed.
    for (double pass = passOf(low); pass <= passOf(high); ++pass) {
        for (const ClipEvent& event : clip->Events) {
            const double at = pass * clip->Length + event.Time;
            if (at < low || at > high || (at == former && !(first && !backwards))) continue;
            // The event lies in the clip's own list, so the clip goes along to keep it alive until
            // Fire.
            events.push_back({on, clip, &event});
        }
    }
    // They were found from early to late, but are met the other way round. Those already in the
    // list belong to others and keep their order.
    if (backwards) std::reverse(events.begin() + before, events.end());
}

void PlayedClip::Show(float weight) const {
    double at = time;
    // 4.5 in a loop of 2 seconds becomes 0.5, and -0.5 becomes 1.5.
    if (clip->Loop && clip->Length > 0) at -= std::floor(at / clip->Length) * clip->Length;
    for (const Bound& b : bound) {
        if (!b.entity) continue;
        const ClipTrack& track = *b.track;
        const auto later =
            static_cast<size_t>(std::upper_bound(track.Times.begin(), track.Times.end(), at) - track.Times.begin());
        const size_t last = later == 0 ? 0 : later - 1;
        if (track.Numbers.empty()) {
            b.field->Assign(b.object, track.Values[last].get());
            continue;
        }
        Vector4 value = track.Numbers[last];
        if (later > 0 && later < track.Times.size()) {
            // With keys at 0, 1 and 3, the time 1.5 lies a quarter of the way from the second to
            // the third; OutQuad makes 0.4375 of it.
            const float from = track.Times[last], part = (static_cast<float>(at) - from) / (track.Times[later] - from);
            value += (track.Numbers[later] - value) * Eased(track.Ease, part);
        }
        // From 10 to a pose of 20, a weight of 0.25 gives 12.5. Values that aren't numbers were
        // assigned in full above, whatever the weight.
        if (weight < 1) value = b.before + (value - b.before) * weight;
        if (b.material) b.material(*b.entity).Set(ShaderId(track.Part), value);
        // Taken afresh, so that parts which this track doesn't move keep what was set since the
        // last pose.
        if (b.changed) b.field->type->copy(b.changed.get(), b.field->In(b.object));
        for (size_t i = 0; i < b.numbers.size(); ++i) *b.numbers[i] = value[int(i)];
        if (b.changed) b.field->set(b.object, b.changed.get());
    }
}

// ---- all of them

namespace {

std::vector<Animated*> listed;  // by age

}  // namespace

Animated::~Animated() { std::erase(listed, this); }

void Animated::GoOn() {
    const auto at =
        std::lower_bound(listed.begin(), listed.end(), this, [](auto* a, auto* b) { return a->Id() < b->Id(); });
    if (at == listed.end() || *at != this) listed.insert(at, this);
}

void Animated::StepAll() {
    std::erase_if(listed, [](Animated* one) {
        return one->IsDestroyed() || (!one->IsEnabled() && !(one->GoesOnSwitchedOff() && one->GetObject().IsActive()));
    });
    // A copy, because showing a pose can lead to components being enabled, and an insertion into
    // the list would upset the loops.
    const std::vector<Animated*> all = listed;
    std::vector<PassedEvent> events;
    for (Animated* one : all) {
        // What was begun in this frame is seen with its first pose.
        Guarded(*one, [&] { one->Advance(one->fresh ? 0 : Time::Delta(), events); });
    }
    for (Animated* one : all) {
        // Cleared before Show, so that a clip begun during it still counts as fresh afterwards.
        one->fresh = false;
        if (one->IsEnabled()) Guarded(*one, [&] { one->Show(); });
    }
    for (const PassedEvent& event : events) event.Fire();
}

// Gives what has begun since the last step its first pose without moving it on. The next StepAll
// then advances it by the whole frame time.
void Animated::ShowFresh() {
    for (Animated* one : std::vector(listed)) {
        if (!one->fresh || !one->IsEnabled()) continue;
        one->fresh = false;
        Guarded(*one, [&] { one->Show(); });
    }
}
