// Classes, fields and operations by name. One declaration per class, in its source file, serves templates, clips,
// bindings, settings and stored records:
//
//     DESCRIBE(QavMenu) {
//         c.Base<Page>();
//         c.Field("CoinText", &QavMenu::CoinText);
//         c.Operation("GoToTraining", &QavMenu::GoToTraining);
//     }
//
// Templates set, copies carry and clips drive described fields only. For a private field the class declares
// `friend void Describe(Class<QavMenu>&);`.
#pragma once

#include <bit>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeindex>
#include <variant>
#include <vector>

#include "engine/objects/object.h"
#include "engine/objects/routine.h"
#include "engine/objects/value.h"

// What a binding hands to an operation: a constant of the template, or the new value of the control.
using Argument =
    std::variant<std::monostate, bool, std::int64_t, double, std::string, Ref<Entity>, std::shared_ptr<Asset>>;

enum class ArgumentKind { None, Bool, Number, Text, Enum, Entity, Asset };

struct Field {
    std::string name;
    const ValueType* type;
    std::ptrdiff_t offset;
    std::function<void(void* object, const void* value)> set;  // for fields whose change has consequences

    void* In(void* object) const { return static_cast<char*>(object) + offset; }
    const void* In(const void* object) const { return static_cast<const char*>(object) + offset; }
    void Assign(void* object, const void* value) const { set ? set(object, value) : type->copy(In(object), value); }
};

struct StaticField {
    std::string name;
    const ValueType* type;
    void* address;
};

struct Operation {
    std::string name;
    ArgumentKind kind;
    const ValueType* argumentType;                                        // none without an argument
    std::function<Routine(void* object, const Argument& argument)> call;  // a routine comes back unstarted
};

// In a step, components run by their class's order, then by age.
enum class Step { Fixed, Frame, Late };

class Type {
public:
    std::string name;
    std::type_index id = typeid(void);
    std::vector<Field> fields;  // those of base classes first
    std::vector<StaticField> statics;
    std::vector<Operation> operations;
    std::function<void*()> create;  // none for abstract classes
    std::size_t size = 0;
    bool isComponent = false;
    bool hasStep[3] = {};
    int order[3] = {};

    const Field* FindField(std::string_view field) const;
    void CopyFields(void* to, const void* from) const;
    // The operation that takes this kind of argument, else the one without, else any of the name.
    const Operation* FindOperation(std::string_view operation, ArgumentKind kind = ArgumentKind::None) const;
    bool DerivesFrom(std::type_index base) const;
    void* Cast(void* object, std::type_index base) const;  // none when it is no base

    // Classes are looked up by their plain name. `Of` raises an error for a class without a declaration.
    static const Type* Find(std::string_view name);
    static const Type* FindAnyCase(std::string_view name);
    static const Type& Of(std::type_index id);
    static const Type& Of(const Entity& entity) { return Of(typeid(entity)); }
    template <class T>
    static const Type& Of() {
        static const Type& type = Of(typeid(T));
        return type;
    }
    static std::vector<const Type*> All();

    // A new plain object of the class with this name; none when it is unknown or no B.
    template <class B>
    static std::shared_ptr<B> New(std::string_view className) {
        const Type* type = Find(className);
        if (!type || !type->create || !type->DerivesFrom(typeid(B))) return nullptr;
        return std::shared_ptr<B>(static_cast<B*>(type->Cast(type->create(), typeid(B))));
    }

private:
    template <class T>
    friend class Class;

    void TakeOver(std::type_index base, std::ptrdiff_t offset);

    struct BasePart {
        std::type_index id;
        std::ptrdiff_t offset;
    };
    std::vector<BasePart> bases;  // and the class itself
};

// Calls an operation of an object or component by name. Unlike a binding it gives a routine back unstarted.
Routine CallByName(Entity& target, std::string_view operation, const Argument& argument = {});

namespace detail {

ArgumentKind KindOf(const Argument& argument);

template <class A>
constexpr ArgumentKind KindFor() {
    if constexpr (std::is_same_v<A, bool>) return ArgumentKind::Bool;
    if constexpr (std::is_arithmetic_v<A>) return ArgumentKind::Number;
    if constexpr (std::is_same_v<A, std::string>) return ArgumentKind::Text;
    if constexpr (std::is_enum_v<A>) return ArgumentKind::Enum;
    if constexpr (requires(A a) { Ref(a); }) return ArgumentKind::Entity;
    return ArgumentKind::Asset;
}

template <class T>
struct EntityArgument;
template <class T>
struct EntityArgument<Ref<T>> {
    static Ref<T> From(const Argument& argument) {
        const auto* entity = std::get_if<Ref<Entity>>(&argument);
        return entity && *entity ? Ref<T>(dynamic_cast<T*>(FindPart(
                                       entity->Get(), [](Entity* e) { return dynamic_cast<T*>(e) != nullptr; })))
                                 : Ref<T>();
    }
};

inline Argument ToArgument(bool value) { return value; }
inline Argument ToArgument(int value) { return std::int64_t{value}; }
inline Argument ToArgument(float value) { return double{value}; }
inline Argument ToArgument(std::string value) { return value; }
template <class T>
Argument ToArgument(const Ref<T>& value) {
    return Ref<Entity>(value);
}
template <class T>
Argument ToArgument(const T&) {  // bindings don't see other values
    return {};
}

double NumberFrom(const Argument& argument);
std::string TextFrom(const Argument& argument);

template <class A>
A ArgumentAs(const Argument& argument) {
    if constexpr (std::is_same_v<A, bool>) {
        return NumberFrom(argument) != 0;
    } else if constexpr (std::is_arithmetic_v<A>) {
        return static_cast<A>(NumberFrom(argument));
    } else if constexpr (std::is_same_v<A, std::string>) {
        return TextFrom(argument);
    } else if constexpr (std::is_enum_v<A>) {
        const auto* text = std::get_if<std::string>(&argument);
        return text ? EnumValue<A>(*text).value_or(A{}) : static_cast<A>(static_cast<int>(NumberFrom(argument)));
    } else if constexpr (requires { EntityArgument<A>::From(argument); }) {
        return EntityArgument<A>::From(argument);
    } else {
        const auto* asset = std::get_if<std::shared_ptr<Asset>>(&argument);
        return asset ? std::dynamic_pointer_cast<typename A::element_type>(*asset) : nullptr;
    }
}

struct Declaration {
    Declaration(std::string_view name, std::type_index id, std::function<Type()> make);
};

}  // namespace detail

template <class T>
class Class {
public:
    explicit Class(Type& type) : type(type) {
        type.name = TypeName<T>();
        type.id = typeid(T);
        type.size = sizeof(T);
        type.bases.push_back({typeid(T), 0});
        if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>) {
            type.create = []() -> void* { return new T(); };
        }
        if constexpr (std::is_base_of_v<Component, T>) {
            type.isComponent = true;
            type.hasStep[int(Step::Fixed)] = !std::is_same_v<decltype(&T::OnFixedStep), void (Component::*)()>;
            type.hasStep[int(Step::Frame)] = !std::is_same_v<decltype(&T::OnFrame), void (Component::*)()>;
            type.hasStep[int(Step::Late)] = !std::is_same_v<decltype(&T::OnLateStep), void (Component::*)()>;
        }
    }

    // Takes over what a base class declares. Interfaces without a declaration may be named too.
    template <class B>
    void Base() {
        static_assert(std::is_base_of_v<B, T> && !std::is_same_v<B, T>);
        type.TakeOver(typeid(B), OffsetOf<B>());
    }

    template <class M, class C>
        requires(std::is_base_of_v<C, T>)
    auto Field(std::string name, M C::*member) -> ::Field& {
        // A pointer to a data member is its offset.
        const auto offset = OffsetOf<C>() + std::bit_cast<std::ptrdiff_t>(member);
        type.fields.push_back({std::move(name), &ValueType::Of<M>(), offset, nullptr});
        return type.fields.back();
    }

    // A field whose change by clips has consequences: they go through the given operation.
    template <class M, class C, class Set>
    void Field(std::string name, M C::*member, Set C::*setter) {
        Field(std::move(name), member).set = [setter](void* object, const void* value) {
            (static_cast<T*>(object)->*setter)(*static_cast<const M*>(value));
        };
    }

    template <class M>
    void Static(std::string name, M* member) {
        type.statics.push_back({std::move(name), &ValueType::Of<M>(), member});
    }

    template <class R, class C>
        requires(std::is_base_of_v<C, T>)
    void Operation(std::string name, R (C::*operation)()) {
        Add<void>(std::move(name), [operation](T& object, const Argument&) { return Run(object, operation); });
    }
    template <class R, class C, class A>
        requires(std::is_base_of_v<C, T>)
    void Operation(std::string name, R (C::*operation)(A)) {
        using Plain = std::remove_cvref_t<A>;
        Add<Plain>(std::move(name), [operation](T& object, const Argument& argument) {
            return Run(object, operation, detail::ArgumentAs<Plain>(argument));
        });
    }

    // Among all components of a step, lower orders run first.
    void Order(Step step, int order) { type.order[int(step)] = order; }

private:
    template <class B>
    static std::ptrdiff_t OffsetOf() {
        if constexpr (std::is_same_v<B, T>) return 0;
        alignas(T) static char place[sizeof(T)];
        T* object = reinterpret_cast<T*>(place);
        return reinterpret_cast<char*>(static_cast<B*>(object)) - place;
    }

    template <class R, class C, class... A>
    static Routine Run(T& object, R (C::*operation)(A...), std::remove_cvref_t<A>... arguments) {
        if constexpr (std::is_same_v<R, Routine>) {
            return (object.*operation)(std::move(arguments)...);
        } else {
            (object.*operation)(std::move(arguments)...);
            return {};
        }
    }

    template <class A, class F>
    void Add(std::string name, F call) {
        ::Operation operation{std::move(name), ArgumentKind::None, nullptr, nullptr};
        if constexpr (!std::is_void_v<A>) {
            operation.kind = detail::KindFor<A>();
            operation.argumentType = &ValueType::Of<A>();
        }
        operation.call = [call](void* object, const Argument& argument) {
            return call(*static_cast<T*>(object), argument);
        };
        type.operations.push_back(std::move(operation));
    }

    Type& type;
};

#define DESCRIBE_JOINED(a, b) a##b
#define DESCRIBE_NAMED(T, name)                                          \
    void Describe(Class<T>&);                                            \
    static const detail::Declaration name(TypeName<T>(), typeid(T), [] { \
        Type type;                                                       \
        Class<T> c(type);                                                \
        Describe(c);                                                     \
        return type;                                                     \
    });                                                                  \
    void Describe([[maybe_unused]] Class<T>& c)
#define DESCRIBE_AT(T, line) DESCRIBE_NAMED(T, DESCRIBE_JOINED(declaration, line))
#define DESCRIBE(T) DESCRIBE_AT(T, __LINE__)
