// How a value of any registered type is read from data, written to data, copied, and driven by clips.
//
// `Value<T>` holds the rules for one type; `ValueType` is the same without the type. New kinds of value add a
// specialisation of `Value` beside their class.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/objects/asset.h"
#include "engine/objects/data.h"
#include "engine/objects/entity.h"
#include "engine/objects/math.h"
#include "engine/objects/type_name.h"

class Type;

// Finds what a template refers to: objects and components of the same scene, and assets by kind and name.
class Links {
public:
    virtual ~Links() = default;
    // Value<Ref<T>> hands the reference over unread, apart from none, so its form in the data is a
    // matter for the implementation.
    virtual Entity* FindEntity(const Data& reference) = 0;
    virtual std::shared_ptr<Asset> FindAsset(std::string_view kind, const std::string& name) = 0;
    // Sources spell bindings shorter than they are stored. The content builder knows the long form.
    virtual const Data& LongForm(const Data& bindings) { return bindings; }

    static Links& None();  // for records that hold no references; each look-up is an error
};

// A specialisation must be seen before its type is first read, written or copied; otherwise the
// general form below is taken for it.
template <class T>
struct Value;

// The containers below pass their links on, so a reference deep inside a vector or map is looked
// up in the same place as one at the top.
template <class T>
void FromData(T& value, const Data& data, Links& links = Links::None()) {
    Value<T>::Read(value, data, links);
}

template <class T>
Data ToData(const T& value) {
    return Value<T>::Write(value);
}

// Assigns, and turns references into a tree that is being copied towards the copy.
template <class T>
void CopyValue(T& to, const T& from) {
    // Plain classes, vectors, maps and references bring a Copy of their own, which carries the
    // turning of references down to nested values. Numbers, text, optionals and assets have none
    // and are assigned; a copied asset pointer therefore shares the asset.
    if constexpr (requires { Value<T>::Copy(to, from); }) {
        Value<T>::Copy(to, from);
    } else {
        to = from;
    }
}

// The pointers passed in must be addresses of exactly the T that Of() was called with. The
// functions cast them straight back to T* and can't notice a mistake, such as the address of a
// base class.
struct ValueType {
    std::string_view name;
    void (*read)(void* value, const Data& data, Links& links);
    Data (*write)(const void* value);
    void (*copy)(void* to, const void* from);
    std::shared_ptr<void> (*make)();                        // a value of its own, at its default
    // The result points into the value itself, so it holds only while that value stays where it
    // is; an item of a vector, for example, moves when the vector grows.
    float* (*channel)(void* value, std::string_view part);  // a number in it that clips may drive; none if no such
    void (*dropListeners)(void* value);                     // of the events in it; none where there are no events

    template <class T>
    static const ValueType& Of();
};

namespace detail {

// The entity itself, or the first component of the object that matches.
Entity* FindPart(Entity* entity, bool (*matches)(Entity*));

void ReadRecord(std::type_index type, void* record, const Data& data, Links& links);
Data WriteRecord(std::type_index type, const void* record);
void CopyRecord(std::type_index type, void* to, const void* from);
// For callers that hold the Type already, as world.cpp does for a component; the overload below
// serves Value<T>, which knows only the typeid.
void DropListeners(const Type& type, void* record);
void DropListeners(std::type_index type, void* record);

Color ReadColor(const Data& data);

}  // namespace detail

// A described plain class.
template <class T>
struct Value {
    static_assert(std::is_class_v<T>, "this type has no rules for reading and writing");
    // typeid(T) is the declared type, whatever class the object really has, so a record held
    // through its base is treated as that base.
    static void Read(T& value, const Data& data, Links& links) { detail::ReadRecord(typeid(T), &value, data, links); }
    static Data Write(const T& value) { return detail::WriteRecord(typeid(T), &value); }
    static void Copy(T& to, const T& from) { detail::CopyRecord(typeid(T), &to, &from); }
    static void DropListeners(T& value) { detail::DropListeners(typeid(T), &value); }
};

// True for plain classes, through the general Value above, and for vectors of them, since the
// vector's DropListeners depends on this same test. The specialisations without a DropListeners,
// such as those for numbers, text and maps, make it false.
template <class T>
concept HoldsEvents = requires(T& value) { Value<T>::DropListeners(value); };

template <>
struct Value<bool> {
    static void Read(bool& value, const Data& data, Links&) { value = data.Bool(); }
    static Data Write(bool value) { return value; }
};

template <class T>
    requires(std::is_arithmetic_v<T> && !std::is_same_v<T, bool>)
struct Value<T> {
    static void Read(T& value, const Data& data, Links&) {
        if constexpr (std::is_integral_v<T>) {
            const std::int64_t number = data.Integer();
            value = static_cast<T>(number);
            // The cast may cut bits off, so the result is turned back and compared: 300 read into
            // an unsigned 8-bit number becomes 44, which is not 300, and throws. By then the value
            // has already been overwritten.
            if (static_cast<std::int64_t>(value) != number) throw DataError("number out of range");
        } else {
            value = static_cast<T>(data.Number());
        }
    }
    static Data Write(T value) {
        if constexpr (std::is_integral_v<T>) return static_cast<std::int64_t>(value);
        return static_cast<double>(value);
    }
};

// Written as numbers, read as numbers or names in any letter case.
template <class T>
    requires std::is_enum_v<T>
struct Value<T> {
    static void Read(T& value, const Data& data, Links&) {
        if (data.IsNumber()) {
            // A number is taken without asking for its name, so values that have none can still be
            // read back after Write has stored them.
            value = static_cast<T>(data.Integer());
        } else if (const auto named = EnumValueAnyCase<T>(data.Text())) {
            value = *named;
        } else {
            throw DataError("\"" + data.Text() + "\" is no " + std::string(TypeName<T>()));
        }
    }
    // Stored data depends on the numbers: renaming a value leaves it readable, renumbering changes
    // its meaning.
    static Data Write(T value) { return static_cast<std::int64_t>(value); }
};

template <>
struct Value<std::string> {
    static void Read(std::string& value, const Data& data, Links&) { value = data.Text(); }
    static Data Write(const std::string& value) { return value; }
};

template <int N>
struct Value<glm::vec<N, float, glm::defaultp>> {
    using Vector = glm::vec<N, float, glm::defaultp>;
    static void Read(Vector& value, const Data& data, Links&) {
        // Checked before the first number is assigned, so a list of the wrong length leaves the
        // vector as it was.
        if (data.Items().size() != N) throw DataError("expected " + std::to_string(N) + " numbers");
        for (int i = 0; i < N; ++i) value[i] = static_cast<float>(data.Items()[i].Number());
    }
    static Data Write(const Vector& value) {
        Data::List list;
        for (int i = 0; i < N; ++i) list.emplace_back(static_cast<double>(value[i]));
        return list;
    }
};

// "#RRGGBB", "#RRGGBBAA", or a list of three or four numbers from 0 to 1.
template <>
struct Value<Color> {
    static void Read(Color& value, const Data& data, Links&) { value = detail::ReadColor(data); }
    // The list has four numbers even if the colour was read from text or from three, so the
    // spelling of the source is not kept.
    static Data Write(const Color& c) { return Data::List{double(c.r), double(c.g), double(c.b), double(c.a)}; }
};

template <>
struct Value<Rect> {
    static void Read(Rect& value, const Data& data, Links& links) {
        Vector4 v;
        // Goes through a vector of four, which also brings the check for exactly four numbers: x,
        // y, width, height.
        FromData(v, data, links);
        value = {v.x, v.y, v.z, v.w};
    }
    static Data Write(const Rect& r) { return ToData(Vector4(r.x, r.y, r.width, r.height)); }
};

template <class T>
struct Value<std::vector<T>> {
    static void Read(std::vector<T>& value, const Data& data, Links& links) {
        value.clear();
        for (const Data& item : data.Items()) {
            // Read on its own first, because an item of a vector<bool> is no real bool that
            // FromData could take by reference. If reading throws, the items before this one stay
            // in the vector.
            T read{};
            FromData(read, item, links);
            value.push_back(std::move(read));
        }
    }
    static Data Write(const std::vector<T>& value) {
        Data::List list;
        for (const T& item : value) list.push_back(ToData<T>(item));
        return list;
    }
    // Item by item rather than by assignment, so that references inside the items turn to the
    // copied tree as well.
    static void Copy(std::vector<T>& to, const std::vector<T>& from) {
        to.resize(from.size());
        for (size_t i = 0; i < from.size(); ++i) {
            if constexpr (std::is_same_v<T, bool>) {
                to[i] = from[i];
            } else {
                CopyValue(to[i], from[i]);
            }
        }
    }
    static void DropListeners(std::vector<T>& value)
        requires HoldsEvents<T>
    {
        for (T& item : value) Value<T>::DropListeners(item);
    }
};

// Maps from texts that keep their order.
template <class T>
struct Value<std::vector<std::pair<std::string, T>>> {
    using Map = std::vector<std::pair<std::string, T>>;
    static void Read(Map& value, const Data& data, Links& links) {
        value.clear();
        // The pair is put in place first and its value read there. A key that came twice would
        // make two pairs, unlike in the std::map below, where both would be read into one entry.
        for (const auto& [key, entry] : data.Entries()) FromData(value.emplace_back(key, T{}).second, entry, links);
    }
    static Data Write(const Map& value) {
        Data::Map map;
        for (const auto& [key, entry] : value) map.emplace_back(key, ToData(entry));
        return map;
    }
    static void Copy(Map& to, const Map& from) {
        to.resize(from.size());
        for (size_t i = 0; i < from.size(); ++i) {
            to[i].first = from[i].first;
            CopyValue(to[i].second, from[i].second);
        }
    }
};

template <class T>
struct Value<std::map<std::string, T>> {
    using Map = std::map<std::string, T>;
    static void Read(Map& value, const Data& data, Links& links) {
        value.clear();
        for (const auto& [key, entry] : data.Entries()) FromData(value[key], entry, links);
    }
    static Data Write(const Map& value) {
        Data::Map map;
        for (const auto& [key, entry] : value) map.emplace_back(key, ToData(entry));
        return map;
    }
    static void Copy(Map& to, const Map& from) {
        // Keys that only the target has would otherwise outlive the copy.
        to.clear();
        for (const auto& [key, entry] : from) CopyValue(to[key], entry);
    }
};

template <class T>
struct Value<std::optional<T>> {
    static void Read(std::optional<T>& value, const Data& data, Links& links) {
        value.reset();
        // emplace() makes a default T first, so what the data leaves unsaid keeps the default.
        if (!data.IsNone()) FromData(value.emplace(), data, links);
    }
    static Data Write(const std::optional<T>& value) { return value ? ToData(*value) : Data(); }
};

// A reference to an object or a component. A template may name an object where a component is wanted.
template <class T>
struct Value<Ref<T>> {
    static void Read(Ref<T>& value, const Data& data, Links& links) {
        // Emptied first, so a look-up that fails leaves no old reference behind.
        value = nullptr;
        if (data.IsNone()) return;
        Entity* found =
            detail::FindPart(links.FindEntity(data), [](Entity* e) { return dynamic_cast<T*>(e) != nullptr; });
        if (!found) throw DataError("the object has no " + std::string(TypeName<T>()));
        value = dynamic_cast<T*>(found);
    }
    // Throws for an empty reference too, so a record that writes such a field can't be stored at
    // all.
    static Data Write(const Ref<T>&) { throw DataError("references can't be stored"); }
    // While a tree is being copied, `life->copy` of each original in it names its counterpart. A
    // reference to a child inside the tree thus becomes one to the copied child, while one to an
    // object outside, whose `copy` is null, stays as it is. This needs all counterparts to exist
    // before the first field is copied.
    static void Copy(Ref<T>& to, const Ref<T>& from) {
        T* old = from.Get();
        Entity* copy = old ? dynamic_cast<Entity*>(old)->life->copy : nullptr;
        to = copy ? Ref<T>(dynamic_cast<T*>(copy)) : from;
    }
};

template <class T>
    requires std::is_base_of_v<Asset, T>
struct Value<std::shared_ptr<T>> {
    static void Read(std::shared_ptr<T>& value, const Data& data, Links& links) {
        value = nullptr;
        if (data.IsNone()) return;
        // The class name doubles as the kind of asset, so renaming the class changes what is
        // looked up. An asset of another class fails the cast and ends in the same error as a
        // missing one.
        value = std::dynamic_pointer_cast<T>(links.FindAsset(TypeName<T>(), data.Text()));
        if (!value) throw DataError("no " + std::string(TypeName<T>()) + " \"" + data.Text() + "\"");
    }
    // Only the name is stored; the kind comes from the field's type when it is read again.
    static Data Write(const std::shared_ptr<T>& value) { return value ? Data(value->Name) : Data(); }
};

template <class T>
const ValueType& ValueType::Of() {
    // Made at the first call and kept until the program ends, so references and pointers to it
    // stay valid.
    static const ValueType type{
        TypeName<T>(),
        [](void* value, const Data& data, Links& links) { FromData(*static_cast<T*>(value), data, links); },
        [](const void* value) { return ToData(*static_cast<const T*>(value)); },
        [](void* to, const void* from) { CopyValue(*static_cast<T*>(to), *static_cast<const T*>(from)); },
        []() -> std::shared_ptr<void> { return std::make_shared<T>(); },
        [](void* value, std::string_view part) -> float* {
            T& v = *static_cast<T*>(value);
            if constexpr (std::is_same_v<T, float>) {
                // A lone float has no parts and answers to the empty name only.
                return part.empty() ? &v : nullptr;
            } else if constexpr (std::is_same_v<T, Color>) {
                return part == "r" ? &v.r : part == "g" ? &v.g : part == "b" ? &v.b : part == "a" ? &v.a : nullptr;
            } else if constexpr (std::is_same_v<T, Vector2> || std::is_same_v<T, Vector3> ||
                                 std::is_same_v<T, Vector4>) {
                // "z" gives index 2: the third number of a Vector3, but none for a Vector2, whose
                // length is 2. Unknown letters and longer parts give npos, which fails the same
                // comparison.
                const auto index = part.size() == 1 ? std::string_view("xyzw").find(part[0]) : std::string_view::npos;
                return index < static_cast<size_t>(v.length()) ? &v[static_cast<int>(index)] : nullptr;
            } else {
                return nullptr;
            }
        },
        [] {
            // Chosen once per type. The pointer stays null where Value<T> has no DropListeners,
            // and `if constexpr` keeps the call from being compiled there, so callers must test it
            // before use.
            void (*drop)(void*) = nullptr;
            if constexpr (HoldsEvents<T>) drop = [](void* v) { Value<T>::DropListeners(*static_cast<T*>(v)); };
            return drop;
        }()};
    return type;
}
