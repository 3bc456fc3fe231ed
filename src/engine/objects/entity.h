// What objects and components have in common: a life that can be asked after, and memory that outlasts it while
// something of the entity still runs.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <utility>

#include "engine/objects/type_name.h"

class Entity;

// One block for each entity, shared by all references to it. It stays until the last of them is gone.
struct Life {
    Entity* entity;          // none once the memory is freed
    std::uint32_t refs = 1;  // references, and the entity itself
    std::uint32_t pins = 0;  // running operations and stored functions that need the memory
    bool alive = true;
    Entity* copy = nullptr;  // used while a tree is copied: what this entity became

    void Release() {
        if (--refs == 0) delete this;
    }
};

class Entity {
public:
    Entity() : life(new Life{this}) {}
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;
    virtual ~Entity();

    bool IsDestroyed() const { return !life->alive; }
    std::uint64_t Id() const { return id; }  // unique for the run

    Life* const life;

private:
    static std::uint64_t nextId;
    const std::uint64_t id = nextId++;
};

// A call through a reference to nothing. It ends the running step and is logged; it is never undefined behaviour.
class EmptyReference : public std::logic_error {
public:
    explicit EmptyReference(std::string_view type, bool wasDestroyed)
        : std::logic_error(std::string(wasDestroyed ? "destroyed " : "no ") + std::string(type)) {}
};

// A checked reference to an object, a component, or an interface that a component implements. It reads as none
// when it was never set, and also as soon as the entity is destroyed.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* to) : pointer(to), life(to ? LifeOf(to) : nullptr) { Take(); }
    Ref(const Ref& o) : pointer(o.pointer), life(o.life) { Take(); }
    Ref(Ref&& o) noexcept : pointer(std::exchange(o.pointer, nullptr)), life(std::exchange(o.life, nullptr)) {}
    template <class U>
        requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>)
    Ref(const Ref<U>& o) : pointer(o.Get()), life(o.life) {
        Take();
    }
    ~Ref() {
        if (life) life->Release();
    }
    Ref& operator=(Ref o) noexcept {
        std::swap(pointer, o.pointer);
        std::swap(life, o.life);
        return *this;
    }

    T* Get() const { return life && life->alive ? pointer : nullptr; }
    T* operator->() const {
        if (T* to = Get()) return to;
        throw EmptyReference(TypeName<T>(), life != nullptr);
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Get() != nullptr; }

    // Set once, but destroyed since. (A reference that was never set is not.)
    bool IsDestroyed() const { return life && !life->alive; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return a.Get() == nullptr; }

private:
    template <class U>
    friend class Ref;
    friend struct std::hash<Ref>;
    friend struct std::equal_to<Ref>;

    static Life* LifeOf(T* to) {
        if constexpr (std::is_base_of_v<Entity, T>) {
            return to->life;
        } else {
            return dynamic_cast<Entity&>(*to).life;
        }
    }
    void Take() {
        if (life) ++life->refs;
    }

    T* pointer = nullptr;
    Life* life = nullptr;
};

// As a key a reference stays what it was set to, also when that is destroyed.
template <class T>
struct std::hash<Ref<T>> {
    size_t operator()(const Ref<T>& ref) const { return std::hash<Life*>()(ref.life); }
};
template <class T>
struct std::equal_to<Ref<T>> {
    bool operator()(const Ref<T>& a, const Ref<T>& b) const { return a.life == b.life; }
};

// Keeps an entity's memory, not its life.
class Pin {
public:
    Pin() = default;
    explicit Pin(Entity* to) : life(to ? to->life : nullptr) { Take(); }
    Pin(const Pin& o) : life(o.life) { Take(); }
    Pin(Pin&& o) noexcept : life(std::exchange(o.life, nullptr)) {}
    ~Pin() { Drop(); }
    Pin& operator=(Pin o) noexcept {
        std::swap(life, o.life);
        return *this;
    }

private:
    void Take() {
        if (life) ++life->refs, ++life->pins;
    }
    void Drop();

    Life* life = nullptr;
};

// A handle to functions that wait to be run: a promise, a routine that was not started. As a member of the entity that
// owns these functions it would keep that entity's memory for ever, so the world looks for such members when an
// entity is destroyed and stays pinned. Main thread only.
class Holder {
public:
    // Drops the functions that nobody can run any more, because only this memory has handles to them.
    static void LetGoWithin(const void* memory, std::size_t size);

protected:
    Holder() noexcept;
    Holder(const Holder&) noexcept : Holder() {}
    Holder& operator=(const Holder&) noexcept { return *this; }
    virtual ~Holder();

    struct Held {
        const void* what;
        long handles;
    };
    virtual Held Holding() const = 0;
    virtual std::shared_ptr<void> LetGo() = 0;  // the functions go with the result

private:
    static Holder* first;
    Holder *previous = nullptr, *next;
};

// Base of plain classes that have routines or hand out functions of their own: whoever runs them keeps the object.
class SharedOwner : public std::enable_shared_from_this<SharedOwner> {
public:
    virtual ~SharedOwner() = default;
};

// Who a stored function belongs to. Whatever keeps a function for later takes its owner first and keeps the owner's
// memory as long as the function; the owner may be destroyed by then, and references inside read as none.
class Owner {
public:
    Owner(std::nullptr_t) {}  // a function that refers to nobody's members
    Owner(Entity* entity) : pin(entity) {}
    Owner(SharedOwner* owner);  // an error when no shared_ptr holds it: nothing could keep it then
    template <class T>
    Owner(const Ref<T>& ref) : pin(ref.Get()) {}

private:
    Pin pin;
    std::shared_ptr<SharedOwner> shared;
};

template <class Signature>
struct OwnedFunction;

template <class Result, class... Args>
struct OwnedFunction<Result(Args...)> {
    Owner owner = nullptr;
    std::function<Result(Args...)> function;

    Result operator()(Args... args) const { return function(std::forward<Args>(args)...); }
    explicit operator bool() const { return static_cast<bool>(function); }
};
