// Values that move by themselves over game time:
//
//     Tween::Alpha(Group, 1, 0.5f).Delay(1).Ease(Ease::OutQuad).OnEnd(this, [this] { Browser::Back(); });
//
// A movement begins at the value that it finds when its delay is over. It ends without a word when its target is
// destroyed. Several may drive one value; the youngest then wins.
#pragma once

#include "engine/animation/ease.h"
#include "engine/objects/object.h"
#include "engine/objects/promise.h"

#include <functional>
#include <memory>
#include <optional>

class Tween {
public:
    Tween() = default;  // none; it counts as ended

    // Places below the parent; of rectangles the anchored position.
    static Tween Position(const Ref<Object>& target, Vector3 to, float seconds);
    static Tween X(const Ref<Object>& target, float to, float seconds);
    static Tween Y(const Ref<Object>& target, float to, float seconds);
    static Tween Z(const Ref<Object>& target, float to, float seconds);
    static Tween WorldPosition(const Ref<Object>& target, Vector3 to, float seconds);
    static Tween Scale(const Ref<Object>& target, Vector3 to, float seconds);
    // Throws the object about its place, less and less, and leaves it there. `strength` is the farthest distance,
    // `jolts` their number in a second.
    static Tween Shake(const Ref<Object>& target, float strength, float seconds, int jolts = 30);

    // Of a graphic; the alpha also of a canvas group. Here and below, the target is a reference or a pointer.
    template <class T>
    static Tween Color(const T& target, ::Color to, float seconds) {
        return Member(target, target->Color, to, seconds);
    }
    template <class T>
    static Tween Alpha(const T& target, float to, float seconds) {
        if constexpr (requires { target->Alpha; }) {
            return Member(target, target->Alpha, to, seconds);
        } else {
            return Member(target, target->Color.a, to, seconds);
        }
    }
    template <class T>
    static Tween FillAmount(const T& target, float to, float seconds) {
        return Member(target, target->FillAmount, to, seconds);
    }

    // A field of an object or component: a number, vector or colour.
    template <class T, class V>
    static Tween Member(const T& of, V& member, std::type_identity_t<V> to, float seconds) {
        return Start(of, EntityOf(of), seconds, [&member, to, from = std::optional<V>()](float part) mutable {
            if (!from) from = member;
            member = Between(*from, to, part);
        });
    }

    // A number that a function takes. Its owner counts as the target.
    template <class T>
    static Tween Number(const T& owner, float from, float to, float seconds, std::function<void(float)> set) {
        return Start(owner, EntityOf(owner), seconds,
                     [from, to, set = std::move(set)](float part) { set(Between(from, to, part)); });
    }

    Tween Delay(float seconds) const;
    Tween Ease(::Ease ease) const;
    Tween BackAndForth(int passes = Endless) const;  // each pass takes the whole time and goes the other way
    Tween UnscaledTime() const;
    // The first when the delay is over, the second after each change. The last only when the movement was completed,
    // and never inside the call that began it.
    Tween OnStart(Owner owner, std::function<void()> function) const;
    Tween OnUpdate(Owner owner, std::function<void()> function) const;
    Tween OnEnd(Owner owner, std::function<void()> function) const;
    Promise<> Ended() const;  // stays pending when the tween is killed

    bool IsRunning() const;  // waiting for its delay, too
    void Kill() const;       // the value stays where it is
    static void KillAll(const Entity* target);
    template <class T>
    static void KillAll(const Ref<T>& target) {
        if (target) KillAll(target.Get());
    }
    static void KillAll();

    static void StepAll();

    static constexpr int Endless = 0;

private:
    struct Run;
    explicit Tween(std::shared_ptr<Run> run) : run(std::move(run)) {}

    // The function gets the eased part of the way.
    static Tween Start(Owner owner, Entity* target, float seconds, std::function<void(float)> move);

    static Entity* EntityOf(std::nullptr_t) { return nullptr; }
    static Entity* EntityOf(const SharedOwner*) { return nullptr; }
    static Entity* EntityOf(Entity* entity) { return entity; }
    template <class T>
    static Entity* EntityOf(const Ref<T>& ref) {
        return dynamic_cast<Entity*>(&*ref);
    }

    template <class V>
    static V Between(const V& from, const V& to, float part) {
        return part == 1 ? to : from + (to - from) * part;  // the end is exact
    }
    static ::Color Between(const ::Color& from, const ::Color& to, float part) {
        return {Between(from.r, to.r, part), Between(from.g, to.g, part), Between(from.b, to.b, part),
                Between(from.a, to.a, part)};
    }

    static std::vector<std::shared_ptr<Run>> all;  // the oldest first

    std::shared_ptr<Run> run;
};
