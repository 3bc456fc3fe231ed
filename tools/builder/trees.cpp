/*
 * Turns the written nodes of a tree into the data stored for it, by making real objects offstage
 * and reading the fields into them. Builder first makes the objects with their components, then
 * reads the components' fields, then runs the checks. While a field is read, its type can call
 * back through Links to find objects and assets, and references are rewritten as numbers. Mistakes
 * go to Problems and the work goes on where it can; what only follows from a mistake told before
 * is kept quiet. AddTree hands this work to the AssetBook as the maker of one asset.
 */
#include "trees.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>
#include <unordered_map>

#include "engine/draw/canvas.h"
#include "engine/draw/graphic.h"
#include "engine/objects/checked.h"
#include "engine/objects/event.h"
#include "engine/objects/object_name.h"
#include "engine/objects/world.h"
#include "frontend/option_words.h"
#include "game/characters/screens/character_belongings.h"
#include "rects.h"
#include "ui/texts/language_swapers.h"
#include "words.h"

namespace {

using Kind = Node::Kind;

// The cast is needed: isupper takes no negative values, and a char of a UTF-8 letter may be one.
bool IsComponentKey(std::string_view key) { return std::isupper(static_cast<unsigned char>(key[0])); }

template <class Visit>
void ForTree(Object& object, const Visit& visit) {
    visit(object);
    for (Object* child : object.PeekChildren()) ForTree(*child, visit);
}

struct StoredTree {
    Data objects;
    std::set<std::string> assets;  // kind and name of each that a field names
};

// Both pointers are borrowed: the component belongs to its object below top, and fields points
// into the nodes given to Build, which must stay where they are until it is done.
struct Part {
    Component* component;
    const Node* fields;
};

class Builder : private Links {
public:
    explicit Builder(AssetBook& assets) : assets(assets) {}

    StoredTree Build(const std::vector<Node>& roots) {
        // The objects have to exist before any component field is read, since a field may name an
        // object written further down.
        for (const Node& root : roots) Make(root, nullptr);
        Data::List list;
        for (size_t i = 0; i < objects.size(); ++i) {
            Data::List components;
            for (const Part& part : parts[i]) components.push_back(ReadComponent(part));
            if (!components.empty()) stored[i].Set("components", std::move(components));
        }
        for (const auto& ofObject : parts) {
            for (const Part& part : ofObject) {
                const auto* checked = dynamic_cast<const IChecked*>(part.component);
                // The checks wait until the fields of all components are read, so one that looks
                // at another component finds it filled.
                if (checked) Problems::Guard(part.fields->place, [&] { checked->Check(); });
                CheckWords(part);
            }
        }
        for (Data& object : stored) list.push_back(std::move(object));
        tree.objects.Set("objects", std::move(list));
        // From here the pointers in objects and parts lead nowhere, and tree is moved away below,
        // so a Builder serves for one Build.
        top.reset();
        return std::move(tree);
    }

private:
    // ---- objects

    void Make(const Node& source, Object* parent) {
        const Node* name = source.Find("name");
        Object& object = *Object::Create(name ? name->Text() : DefaultName(source), parent ? parent : top.get());
        // The index is kept instead of references to the elements, because making the children
        // lets the vectors grow. An object gets its number before its children: a root 0 with
        // children A and B, A having a child C, gives A 1, C 2 and B 3.
        const size_t index = objects.size();
        objects.push_back(&object);
        places[&object] = Data::List{static_cast<std::int64_t>(index)};
        stored.emplace_back();
        parts.emplace_back();
        stored[index].Set("Name", object.Name);
        if (parent) stored[index].Set("parent", places.at(parent).Items()[0]);
        if (source.Find("use")) {  // it could not be made
            // The object stays as a bare name without components or children. hasGaps then
            // silences complaints about names that can't be found, as they may belong to the part
            // that wasn't made.
            hasGaps = true;
            incomplete.insert(&object);
            return;
        }
        // Components come first, because Properties asks the object for a Graphic or Canvas to
        // decide whether it has a rect.
        AddComponents(source, object, index);
        Problems::Guard(source.place, [&] {  // what is below it is sound all the same
            for (const auto& [field, value] : Properties(source, object, parent)) {
                stored[index].Set(field, value);
                const Field* described = Type::Of<Object>().FindField(field);
                described->type->read(described->In(&object), value, *this);
            }
        });
        if (const Node* children = source.Find("children")) {
            for (const Node& child : children->items) Problems::Guard(child.place, [&] { Make(child, &object); });
        }
    }

    static std::string DefaultName(const Node& source) {
        for (const Node& value : source.items) {
            if (IsComponentKey(value.key)) return value.key;
        }
        return "Object";
    }

    void AddComponents(const Node& source, Object& object, size_t index) {
        for (const Node& value : source.items) {
            const std::string& key = value.key;
            if (!IsComponentKey(key)) continue;
            const Type* type = Type::Find(key);
            if (!type || !type->isComponent || !type->create) {
                Problems::Add(value.place, fmt::format("there is no component {}", key));
                // Noted twice so that it is told once: unknownClasses quiets bindings to the
                // class, incomplete quiets references to the object.
                unknownClasses.insert(key);
                incomplete.insert(&object);
                continue;
            }
            // A list stands for several of one class.
            const bool several = value.kind == Kind::List;
            for (size_t i = 0; i < (several ? value.items.size() : 1); ++i) {
                Component& component = *object.Add(*type);
                // The stored form of a component is the number of its object and its place on it,
                // such as 3, 1 for the second one of object 3. The new one is taken to be the
                // last, so Add has to append.
                places[&component] = Data::List{static_cast<std::int64_t>(index),
                                                static_cast<std::int64_t>(object.Components().size() - 1)};
                parts[index].push_back({&component, several ? &value.items[i] : &value});
            }
        }
    }

    static constexpr std::pair<std::string_view, const char*> plainProperties[] = {
        {"tag", "Tag"}, {"layer", "Layer"}, {"active", "Active"}, {"position", "Position"}};

    // What is written in small letters, as fields of the object.
    Data::Map Properties(const Node& source, const Object& object, const Object* parent) {
        Data::Map fields;
        bool hasRect = false;
        for (const Node& value : source.items) {
            const std::string& key = value.key;
            if (IsComponentKey(key) || key == "name" || key == "children") continue;
            const auto plain =
                std::ranges::find(plainProperties, key, &std::pair<std::string_view, const char*>::first);
            if (plain != std::end(plainProperties)) {
                fields.emplace_back(plain->second, value.ToData());
            } else if (key == "rotation") {
                fields.emplace_back("Rotation", ToVector(value, {0, 0}));
            } else if (key == "scale") {
                fields.emplace_back("Scale", ToVector(value, {}));
            } else if (key == "rect" || key == "at" || key == "size" || key == "margin" || key == "pivot") {
                hasRect = true;
            } else {
                Problems::Add(value.place, fmt::format("an object has no {}", key));
            }
        }
        // An object below a rect, or one with a Graphic or Canvas, gets a rect even if it writes
        // none of the keys. The parent's own fields are read before its children are made, so its
        // IsRect is settled by now.
        const bool belowRect = parent && parent->IsRect;
        if (hasRect || belowRect || object.Get<Graphic>() || object.Get<Canvas>()) {
            std::ranges::move(ReadRect(source, SpriteOf(source).get()), std::back_inserter(fields));
        }
        return fields;
    }

    // A single number turns about z, or scales all three.
    static Data ToVector(const Node& value, Data::List before) {
        // A rotation of 90 becomes 0, 0, 90 and a scale of 2 becomes 2, 2, 2; a list is taken as
        // written.
        if (value.kind != Kind::Scalar) return value.ToData();
        if (before.empty()) return Data::List{value.ToData(), value.ToData(), value.ToData()};
        before.push_back(value.ToData());
        return before;
    }

    std::shared_ptr<Sprite> SpriteOf(const Node& source) {
        const Node* image = source.Find("Image");
        if (!image) image = source.Find("Scenery");
        const Node* name = image ? image->Find("Sprite") : nullptr;
        if (!name || name->kind != Kind::Scalar) return nullptr;
        try {
            return std::static_pointer_cast<Sprite>(assets.Use("Sprite", name->text));
        } catch (const DataError&) {
            return nullptr;  // reported with the field
        }
    }

    // ---- components

    Data ReadComponent(const Part& part) {
        const Type& type = part.component->GetType();
        // The cast to void gives the start of the whole object, which field.In is given; a
        // Component pointer may lead elsewhere into it when a class has several bases.
        void* const component = dynamic_cast<void*>(part.component);
        current = part.component;
        Data data;
        data.Set("class", type.name);
        // Reading comes before storing: FindEntity and LongForm may rewrite value into its stored
        // form, and a value that throws is not stored.
        const auto read = [&](const Field& field, Data value) {
            field.type->read(field.In(component), value, *this);
            data.Set(field.name, std::move(value));
        };
        if (part.fields->kind == Kind::Scalar || part.fields->kind == Kind::List) {
            Problems::Add(part.fields->place, fmt::format("expected the fields of {}", type.name));
        }
        for (const Node& value : part.fields->items) {
            if (!value.IsWhole()) continue;
            const std::string& key = value.key;
            const Field* field = type.FindField(key);
            if (!field) {
                Problems::Add(value.place, fmt::format("{} has no field {}", type.name, key));
                continue;
            }
            currentPlace = value.place;
            // A string field takes a scalar as it is written, so 12 stays a text whatever ToData
            // would make of it.
            const bool isText = field->type == &ValueType::Of<std::string>() && value.kind == Kind::Scalar;
            Problems::Guard(value.place, [&] {
                try {
                    read(*field, isText ? Data(value.text) : value.ToData());
                } catch (const DataError& error) {
                    throw Fault(value.place, fmt::format("{}.{}: {}", type.name, key, error.what()));
                }
            });
        }
        for (const Field& field : type.fields) {
            if (!part.fields->Find(field.name)) FillByName(field, part, read);
        }
        return data;
    }

    // A reference that isn't written takes the object of its own name below; a list takes all of them. One that may
    // stay empty takes none: if it did, a misspelt name would pass.
    template <class Read>
    void FillByName(const Field& field, const Part& part, const Read& read) {
        const std::string_view type = field.type->name;
        const bool isList = type.starts_with("vector<Ref<");
        if ((!isList && !type.starts_with("Ref<")) || type.ends_with('?')) return;
        Data::List found;
        for (Object* child : current->GetObject().PeekChildren()) {
            ForTree(*child, [&](Object& object) {
                if (PlainName(object) == field.name) found.push_back(places.at(&object));
            });
        }
        std::string reason = fmt::format("there is no object {} below it", field.name);
        if (found.size() > 1 && !isList) {
            reason = fmt::format("there are {} objects {} below it", found.size(), field.name);
        } else if (!found.empty()) {
            try {
                // The places go back through FindEntity, which takes a list as already found.
                // Success leaves the method here; no object at all, or several for a single
                // reference, ends in the complaint below.
                return read(field, isList ? Data(found) : found[0]);
            } catch (const DataError& error) {  // the object of this name is something else
                reason = error.what();
            } catch (const Fault&) {  // reported with the class that it lacks
                return;
            }
        }
        if (hasGaps) return;
        Problems::Add(part.fields->place, fmt::format("{}.{}: {}", current->GetType().name, field.name, reason));
    }

    // A key that no table has would be shown as it stands.
    static void CheckWords(const Part& part) {
        // A key that comes from the class and isn't written in the tree has no node, so the
        // component's place is told.
        const auto check = [&](const char* name, const std::string& key) {
            if (key.empty() || IsTextKey(key)) return;
            const Node* field = part.fields->Find(name);
            Problems::Add(field ? field->place : part.fields->place, fmt::format("there is no text {}", key));
        };
        if (const auto* words = dynamic_cast<const SimpleLanguageSwaper*>(part.component)) check("Key", words->Key);
        if (const auto* slot = dynamic_cast<const StatusSlot*>(part.component)) check("About", slot->About);
        if (const auto* option = dynamic_cast<const OptionWords*>(part.component)) {
            for (const std::string& key : option->Words) check("Words", key);
        }
    }

    // ---- what fields refer to

    // The nearest: below the component's own object, then below its parent, and so on.
    Object* FindObject(std::string_view path) {
        if (path == ".") return &current->GetObject();
        // Each round takes in a wider part of the tree, and one match ends the search, so nearer
        // objects hide farther ones of the same name. If two panels each hold a Title, a component
        // on a panel finds its own, while one on their parent gets the complaint and must write a
        // path.
        for (Ref<Object> scope = &current->GetObject(); scope; scope = scope->Parent()) {
            std::vector<Object*> found;
            ForTree(*scope, [&](Object& object) {
                if (&object != top.get() && IsCalled(object, path)) found.push_back(&object);
            });
            if (found.size() > 1)
                throw Missing(fmt::format("there are {} objects {} here: give a path", found.size(), path));
            if (found.size() == 1) return found[0];
        }
        return nullptr;
    }

    // Nobody complains of what a part may hold that couldn't be made.
    DataError Missing(const std::string& what) const {
        // Callers throw what this returns, but with gaps it throws by itself: a Fault without a
        // place, which the handlers for DataError in ReadComponent and FillByName don't turn into
        // a complaint.
        if (hasGaps) throw Fault({}, what);
        return DataError(what);
    }

    Component* FindClass(std::string_view name) {
        const Type* type = Type::Find(name);
        if (!type || !type->isComponent) return nullptr;
        const auto on = [&](const Object& object) -> Component* {
            for (Component* component : object.Components()) {
                if (component->GetType().DerivesFrom(type->id)) return component;
            }
            return nullptr;
        };
        // Own object, then its parents, then all objects in the order they were made; the first
        // match wins, and several are no mistake, unlike in FindObject. A component of a derived
        // class matches too.
        for (Ref<Object> at = &current->GetObject(); at; at = at->Parent()) {
            if (Component* component = on(*at)) return component;
        }
        for (Object* object : objects) {
            if (Component* component = on(*object)) return component;
        }
        return nullptr;
    }

    Entity* FindEntity(const Data& reference) override {
        if (reference.IsList()) {  // found before
            const auto& place = reference.Items();
            Object* object = objects[static_cast<size_t>(place[0].Integer())];
            if (place.size() == 1) return object;
            return object->Components()[static_cast<size_t>(place[1].Integer())];
        }
        Entity* found = FindObject(reference.Text());
        if (!found) found = FindClass(reference.Text());
        if (!found) throw Missing(fmt::format("there is no object {}", reference.Text()));
        if (incomplete.contains(found)) throw Fault({}, "");  // reported with the class
        // Rewrites the value that read in ReadComponent holds, so what gets stored is the place
        // and not the name.
        const_cast<Data&>(reference) = places.at(found);      // the stored form
        return found;
    }

    std::shared_ptr<Asset> FindAsset(std::string_view kind, const std::string& name) override {
        auto asset = assets.Use(kind, name);
        tree.assets.insert(kind == "Asset" ? name : fmt::format("{} {}", kind, name));
        return asset;
    }

    // "Panel/Title.SetText(ready)": the target, perhaps its class, the operation, perhaps an argument.
    Data ReadBinding(const std::string& text) {
        const auto bracket = text.ends_with(')') ? text.find('(') : text.npos;
        const std::string_view call = std::string_view(text).substr(0, bracket);
        // The dot is searched in call, which ends before the bracket, so one inside the argument,
        // as in (0.5), doesn't count. The example above gives the target Panel/Title and the
        // operation SetText.
        const auto dot = call.rfind('.');
        if (dot == call.npos) throw DataError(fmt::format("expected Target.Operation, found {}", text));
        const std::string operation(call.substr(dot + 1));
        Data binding;
        binding.Set("target", places.at(FindTarget(std::string(call.substr(0, dot)), operation)));
        binding.Set("call", operation);
        // Empty brackets give no argument: in A.B() the bracket is at 3, and 3 + 2 is the size.
        if (bracket != text.npos && bracket + 2 < text.size()) {
            const std::string argument = text.substr(bracket + 1, text.size() - bracket - 2);
            // Quotes keep an argument a text: '12' is stored as the text 12, while a bare 12 goes
            // through ReadScalar.
            const bool quoted = argument.size() > 1 && argument.front() == argument.back() &&
                                (argument.front() == '"' || argument.front() == '\'');
            binding.Set("with", quoted ? Data(argument.substr(1, argument.size() - 2)) : ReadScalar(argument));
        }
        return binding;
    }

    Entity* FindTarget(const std::string& target, const std::string& operation) {
        const auto has = [&](const Entity* entity) { return entity && Type::Of(*entity).FindOperation(operation); };
        if (unknownClasses.contains(target)) throw Fault({}, "");  // reported with the class
        Component* const ofClass = FindClass(target);
        if (has(ofClass)) return ofClass;
        const auto dot = target.rfind('.');
        Object* object = FindObject(target.substr(0, dot));
        // The class may be there without the operation; then another component on its object may
        // have it.
        if (!object && ofClass) object = &ofClass->GetObject();
        if (!object) throw Missing(fmt::format("there is no object or class {}", target.substr(0, dot)));
        std::vector<Entity*> able;
        for (Component* component : object->Components()) {
            if (dot != target.npos && component->ClassName() != target.substr(dot + 1)) continue;
            if (has(component)) able.push_back(component);
        }
        // The object's own operation counts only if no component has it and no class is written:
        // for Panel.Image the component must be an Image.
        if (able.empty() && dot == target.npos && has(object)) return object;
        if (able.empty()) throw DataError(fmt::format("{} has no operation {}", target, operation));
        if (able.size() > 1)
            throw DataError(
                fmt::format("{} has several of {}: write {}.Class.{}", target, operation, target, operation));
        return able[0];
    }

    const Data& LongForm(const Data& bindings) override {
        Data::List list;
        // A single text counts as a list of one. Each binding is guarded for itself, so a bad one
        // is told at currentPlace and left out while the others stay.
        for (const Data& binding : bindings.IsText() ? Data::List{bindings} : bindings.Items()) {
            Problems::Guard(currentPlace,
                            [&] { list.push_back(binding.IsText() ? ReadBinding(binding.Text()) : binding); });
        }
        return const_cast<Data&>(bindings) = std::move(list);
    }

    struct Remover {
        void operator()(Object* object) const {
            DestroyNow(object);
            World::Clear();
        }
    };

    AssetBook& assets;
    std::unique_ptr<Object, Remover> top{Object::Create("", &World::Offstage()).Get()};
    // objects, stored and parts grow together and share one index, the number by which references
    // are stored.
    std::vector<Object*> objects;
    std::vector<Data> stored;
    std::vector<std::vector<Part>> parts;            // of each object
    std::unordered_map<const Entity*, Data> places;  // the stored form of a reference to it
    std::set<std::string> unknownClasses;
    std::set<const Entity*> incomplete;  // objects that lack one of these, or what they use
    bool hasGaps = false;                // one of them may hold anything
    Component* current = nullptr;        // whose fields are read
    Place currentPlace;                  // of the field
    StoredTree tree;
};

}  // namespace

void AddTree(std::string kind, const std::string& name, std::vector<Node> objects, const Place& place,
             AssetBook& assets) {
    // The nodes move into the function, since Builder keeps pointers into them while it runs;
    // assets is held by reference and must outlive it.
    assets.Add(std::move(kind), name, place, [objects = std::move(objects), &assets](AssetRecord& record) {
        const StoredTree tree = Builder(assets).Build(objects);
        record.fields.Set("Assets", Data::List(tree.assets.begin(), tree.assets.end()));
        record.bytes = ToBytes(tree.objects);
    });
}
