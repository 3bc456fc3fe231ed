/*
 * Keeps the registry of described classes and does the work by name that is built on it.
 * Declarations enter a class by type and by name while the program starts; the Type itself is made
 * when it is first looked up, which in turn makes those of its bases through TakeOver. Records,
 * copies and listeners then walk a Type's fields, and CallByName picks an operation and runs it.
 * Offsets count from the start of the whole object, so callers must pass that address.
 */
#include "engine/objects/type.h"

#include <fmt/format.h>
#include <strings.h>

#include <algorithm>
#include <cmath>
#include <unordered_map>

namespace {

// A class is described at its first use, when all declarations are known.
struct Entry {
    std::string_view name;
    std::type_index id;
    std::function<Type()> make;
    // Held by pointer and never replaced, so references to a Type stay good.
    std::unique_ptr<Type> type;

    const Type& Get() {
        if (!type) type = std::make_unique<Type>(make());
        return *type;
    }
};

// A static inside a function, because declarations in other source files may run before this
// file's own globals are set up. The map's nodes don't move when it grows, so Names can point to
// its entries.
std::unordered_map<std::type_index, Entry>& Entries() {
    static std::unordered_map<std::type_index, Entry> entries;
    return entries;
}

// The keys are views: the text of a name must outlive the map.
std::unordered_map<std::string_view, Entry*>& Names() {
    static std::unordered_map<std::string_view, Entry*> names;
    return names;
}

const Type* FindType(std::type_index id) {
    const auto found = Entries().find(id);
    return found == Entries().end() ? nullptr : &found->second.Get();
}

}  // namespace

namespace detail {

Declaration::Declaration(std::string_view name, std::type_index id, std::function<Type()> make) {
    auto& entry = Entries().emplace(id, Entry{name, id, std::move(make), nullptr}).first->second;
    if (!Names().emplace(name, &entry).second) {  // before the program has begun: nobody could catch an error
        fmt::print(stderr, "two described classes are called {}\n", name);
        std::abort();
    }
}

// Indexed by the position of the alternative in Argument, so the two lists must keep the same
// order. Enum never comes out, as enums arrive as text or number.
ArgumentKind KindOf(const Argument& argument) {
    static constexpr ArgumentKind kinds[] = {ArgumentKind::None,   ArgumentKind::Bool, ArgumentKind::Number,
                                             ArgumentKind::Number, ArgumentKind::Text, ArgumentKind::Entity,
                                             ArgumentKind::Asset};
    return kinds[argument.index()];
}

// What is neither a truth value nor a number counts as 0, so a text handed to an operation that
// takes a bool means false.
double NumberFrom(const Argument& argument) {
    if (const auto* b = std::get_if<bool>(&argument)) return *b ? 1 : 0;
    if (const auto* i = std::get_if<std::int64_t>(&argument)) return static_cast<double>(*i);
    if (const auto* d = std::get_if<double>(&argument)) return *d;
    return 0;
}

std::string TextFrom(const Argument& argument) {
    const auto* text = std::get_if<std::string>(&argument);
    return text ? *text : std::string();
}

// Sets only the fields the data names; the others keep their values. An error leaves those read
// before it changed.
void ReadRecord(std::type_index id, void* record, const Data& data, Links& links) {
    const Type& type = Type::Of(id);
    for (const auto& [key, value] : data.Entries()) {
        const Field* field = type.FindField(key);
        if (!field && &links == &Links::None()) continue;  // a stored record may come from another version
        if (!field) throw DataError(type.name + " has no field " + key);
        try {
            field->type->read(field->In(record), value, links);
        } catch (const DataError& error) {
            throw DataError(key + ": " + error.what());
        }
    }
}

Data WriteRecord(std::type_index id, const void* record) {
    Data::Map map;
    for (const Field& field : Type::Of(id).fields) map.emplace_back(field.name, field.type->write(field.In(record)));
    return map;
}

void CopyRecord(std::type_index id, void* to, const void* from) { Type::Of(id).CopyFields(to, from); }

void DropListeners(const Type& type, void* record) {
    for (const Field& field : type.fields) {
        if (field.type->dropListeners) field.type->dropListeners(field.In(record));
    }
}

// A class without a declaration has no fields to go through, so it is passed over where Type::Of
// would raise an error.
void DropListeners(std::type_index id, void* record) {
    if (const Type* type = FindType(id)) DropListeners(*type, record);
}

// Tries the entity itself, then, if it is an object, its components in order. A component that
// doesn't match isn't a way to its siblings.
Entity* FindPart(Entity* entity, bool (*matches)(Entity*)) {
    if (!entity || matches(entity)) return entity;
    if (auto* object = dynamic_cast<Object*>(entity)) {
        for (Component* component : object->Components()) {
            if (matches(component)) return component;
        }
    }
    return nullptr;
}

Color ReadColor(const Data& data) {
    if (data.IsList()) {
        const auto& parts = data.Items();
        if (parts.size() != 3 && parts.size() != 4) throw DataError("a colour has three or four numbers");
        const auto part = [&](size_t i) { return static_cast<float>(parts[i].Number()); };
        // Numbers in a list are taken as they are; only the text form is divided by 255.
        return {part(0), part(1), part(2), parts.size() == 4 ? part(3) : 1};
    }
    const std::string& text = data.Text();
    // Only hex digits may follow the #, so stoi below can't fail.
    const bool sound =
        text.size() > 1 && text[0] == '#' && text.find_first_not_of("0123456789abcdefABCDEF", 1) == text.npos;
    if (!sound || (text.size() != 7 && text.size() != 9)) throw DataError("\"" + text + "\" is no colour");
    // "#FF8000" gives 255/255 = 1, 128/255 = about 0.5 and 0, with alpha 1; two more digits would
    // set alpha.
    const auto part = [&](size_t at) { return static_cast<float>(std::stoi(text.substr(at, 2), nullptr, 16)) / 255; };
    return {part(1), part(3), part(5), text.size() == 9 ? part(7) : 1};
}

}  // namespace detail

Links& Links::None() {
    struct NoLinks : Links {
        Entity* FindEntity(const Data&) override { throw DataError("no references here"); }
        std::shared_ptr<Asset> FindAsset(std::string_view, const std::string&) override {
            throw DataError("no assets here");
        }
    };
    // There is one instance, which ReadRecord recognises by its address.
    static NoLinks none;
    return none;
}

// Copies all that the base has, its own bases included, so a class needs to name only its direct
// ones. Offsets add up: a field at 8 in a base that lies at 16 ends up at 24.
void Type::TakeOver(std::type_index id, std::ptrdiff_t offset) {
    const Type* base = FindType(id);
    if (!base) {  // an interface without a declaration
        // Known to DerivesFrom and Cast only; it brings no fields or operations.
        bases.push_back({id, offset});
        return;
    }
    for (const BasePart& part : base->bases) bases.push_back({part.id, part.offset + offset});
    for (Field field : base->fields) {
        field.offset += offset;
        if (field.set && offset != 0) {
            // The setter was made for the base class and casts the bare pointer to it, so the
            // pointer has to be moved to the base part first. The same holds for the operations
            // below.
            field.set = [set = field.set, offset](void* object, const void* value) {
                set(static_cast<char*>(object) + offset, value);
            };
        }
        fields.push_back(std::move(field));
    }
    for (Operation operation : base->operations) {
        if (offset != 0) {
            operation.call = [call = operation.call, offset](void* object, const Argument& argument) {
                return call(static_cast<char*>(object) + offset, argument);
            };
        }
        operations.push_back(std::move(operation));
    }
    // Overwrites all three orders, so a class must call Base before its own Order.
    if (base->isComponent) std::ranges::copy(base->order, order);
}

// Copies the values directly and, unlike Field::Assign, doesn't go through setters.
void Type::CopyFields(void* to, const void* from) const {
    for (const Field& field : fields) field.type->copy(field.In(to), field.In(from));
}

const Field* Type::FindField(std::string_view field) const {
    const auto found = std::find_if(fields.begin(), fields.end(), [&](const Field& f) { return f.name == field; });
    return found == fields.end() ? nullptr : &*found;
}

// The first operation of the name that fits the argument wins; an enum one fits text and numbers
// too, since both can be turned into its value. If only Number and None exist, a text gets the
// None one. None is returned only when the name is unknown.
const Operation* Type::FindOperation(std::string_view operation, ArgumentKind kind) const {
    const Operation *any = nullptr, *without = nullptr;
    for (const Operation& o : operations) {
        if (o.name != operation) continue;
        if (o.kind == kind) return &o;
        if (o.kind == ArgumentKind::Enum && (kind == ArgumentKind::Text || kind == ArgumentKind::Number)) return &o;
        if (o.kind == ArgumentKind::None && !without) without = &o;
        if (!any) any = &o;
    }
    return without ? without : any;
}

// True for the class itself as well, which Class enters among the bases at offset 0.
bool Type::DerivesFrom(std::type_index base) const {
    return std::any_of(bases.begin(), bases.end(), [&](const BasePart& part) { return part.id == base; });
}

void* Type::Cast(void* object, std::type_index base) const {
    for (const BasePart& part : bases) {
        if (part.id == base) return static_cast<char*>(object) + part.offset;
    }
    return nullptr;
}

const Type* Type::Find(std::string_view name) {
    const auto found = Names().find(name);
    return found == Names().end() ? nullptr : &found->second->Get();
}

const Type* Type::FindAnyCase(std::string_view name) {
    if (const Type* exact = Find(name)) return exact;
    for (const auto& [known, entry] : Names()) {
        // Views need not end in a zero, so the lengths are compared first. If several names differ
        // only in case, which one is found depends on the map's order.
        if (known.size() == name.size() && strncasecmp(known.data(), name.data(), name.size()) == 0)
            return &entry->Get();
    }
    return nullptr;
}

const Type& Type::Of(std::type_index id) {
    if (const Type* type = FindType(id)) return *type;
    throw std::logic_error(fmt::format("class {} has no declaration", id.name()));
}

// Describes every class not yet used, then sorts by name, because the map has no dependable order.
std::vector<const Type*> Type::All() {
    std::vector<const Type*> all;
    for (auto& [id, entry] : Entries()) all.push_back(&entry.Get());
    std::sort(all.begin(), all.end(), [](auto* a, auto* b) { return a->name < b->name; });
    return all;
}

// Looks in the class the target has at run time. When the operation found takes another kind of
// argument, it gets a converted or empty value, such as 0 or a null reference, and no error is
// raised.
Routine CallByName(Entity& target, std::string_view name, const Argument& argument) {
    const Type& type = Type::Of(target);
    const Operation* operation = type.FindOperation(name, detail::KindOf(argument));
    if (!operation) throw std::runtime_error(fmt::format("{} has no operation {}", type.name, name));
    return operation->call(dynamic_cast<void*>(&target), argument);
}
