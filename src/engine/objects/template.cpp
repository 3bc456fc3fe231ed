/*
 * Turns stored trees of objects into live ones. OnLoad parses the data and indexes the assets by
 * class and name; Make then builds the objects in two passes, first the objects with their own
 * fields and bare components, then the components' fields, and wakes the tops at the end. While
 * fields are read, LinksOf resolves references against the objects made so far and assets against
 * the index. Template uses Make once to get an original for others to copy.
 */
#include "engine/objects/template.h"

#include <fmt/format.h>

#include "engine/objects/type.h"
#include "engine/objects/world.h"

DESCRIBE(ObjectTree) {
    c.Base<Asset>();
    c.Field("Assets", &ObjectTree::Assets);
}

DESCRIBE(Template) { c.Base<ObjectTree>(); }

namespace {

// For error messages: a Play below a root Menu gives "Menu/Play". The path begins anew below a
// parent without a name.
std::string PathOf(const Object& object) {
    const auto parent = object.Parent();
    return parent && !parent->Name.empty() ? PathOf(*parent) + "/" + object.Name : object.Name;
}

void ReadField(const Type& type, void* of, const std::string& name, const Data& value, Links& links) {
    const Field* field = type.FindField(name);
    if (!field) throw DataError("no field " + name);
    try {
        field->type->read(field->In(of), value, links);
    } catch (const DataError& error) {
        // Each level puts its name in front, so an error deep in a record reads from the outer
        // field to the inner one.
        throw DataError(name + ": " + error.what());
    }
}

}  // namespace

// Holds the list of objects by reference, so it sees the list grow while Make fills it. An
// object's own field can thus refer only to objects made by then; components' fields can refer to
// all.
class ObjectTree::LinksOf : public Links {
public:
    LinksOf(const ObjectTree& tree, const std::vector<Object*>& objects) : tree(tree), objects(objects) {}

    Entity* FindEntity(const Data& reference) override {
        const auto& place = reference.Items();
        const auto at = [&](size_t i, size_t count) {
            // A negative index becomes a huge unsigned one, so the single comparison below catches
            // both ends.
            const auto index = static_cast<std::uint64_t>(place[i].Integer());
            if (index >= count) throw DataError("a reference beyond the end");
            return static_cast<size_t>(index);
        };
        if (place.empty()) throw DataError("an empty reference");
        Object& object = *objects[at(0, objects.size())];
        if (place.size() == 1) return &object;
        // [2] is object 2 itself, [2, 0] its first component.
        return object.Components()[at(1, object.Components().size())];
    }
    std::shared_ptr<Asset> FindAsset(std::string_view kind, const std::string& name) override {
        const auto found = tree.byName.find(std::string(kind) + ' ' + name);
        return found == tree.byName.end() ? nullptr : found->second;
    }

private:
    const ObjectTree& tree;
    const std::vector<Object*>& objects;
};

void ObjectTree::OnLoad(AssetBytes bytes) {
    objects = FromBytes(bytes.view);
    for (const auto& asset : Assets) {
        const Asset& named = *asset;
        // The key is the class the asset has at run time, a space and its name, such as "Template
        // Popup"; FindAsset builds the same. Assets must be filled before this runs, and of two
        // with the same key the later stays.
        byName[Type::Of(typeid(named)).name + ' ' + named.Name] = asset;
    }
}

std::vector<Ref<Object>> ObjectTree::Make(Object* parent) const {
    const auto& items = objects["objects"].Items();
    const Type& objectType = Type::Of<Object>();
    std::vector<Object*> made;
    std::vector<Ref<Object>> tops, active;  // the tops stay inactive until all is in place
    LinksOf links(*this, made);
    const Object* current = nullptr;
    const Type* part = nullptr;
    try {
        for (const Data& item : items) {
            const Data* above = item.Find("parent");
            const auto index = above ? static_cast<std::uint64_t>(above->Integer()) : 0;
            // Item 3 may name only 0 to 2 as its parent, which is why parents have to come first.
            if (above && index >= made.size()) throw DataError("a parent beyond the end");
            Object& object = *Object::Create({}, above ? made[index] : parent, above != nullptr);
            current = &object;
            made.push_back(&object);
            if (!above) {
                tops.push_back(&object);
                // A top without an Active entry counts as active. One stored as inactive is left
                // out of the list and so isn't woken below.
                if (!item.Find("Active") || item["Active"].Bool()) active.push_back(&object);
            }
            for (const auto& [key, value] : item.Entries()) {
                if (key == "parent" || key == "components" || (key == "Active" && !above)) continue;
                ReadField(objectType, &object, key, value, links);
            }
            if (!item.Find("components")) continue;
            for (const Data& component : item["components"].Items()) {
                const Type* type = Type::Find(component["class"].Text());
                if (!type || !type->isComponent) throw DataError("unknown component " + component["class"].Text());
                object.Add(*type);
            }
        }
        // Fields may refer to any object, so they come when all are there.
        for (size_t i = 0; i < items.size(); ++i) {
            current = made[i];
            // Pairs the components with the stored entries by position. This needs a new object to
            // begin without components and Add to append exactly one, in the stored order.
            for (size_t c = 0; c < current->Components().size(); ++c) {
                Component& component = *current->Components()[c];
                part = &component.GetType();
                for (const auto& [key, value] : items[i]["components"].Items()[c].Entries()) {
                    // The cast leads to the start of the whole object, from which field offsets
                    // count; a Component pointer may point further in.
                    if (key != "class") ReadField(*part, dynamic_cast<void*>(&component), key, value, links);
                }
            }
            part = nullptr;
        }
    } catch (const std::exception& error) {
        // Gives a place such as "Menu/Play.Button", or the tree's own name when no object was made
        // yet. All that was made hangs below the tops, so only these are destroyed.
        const std::string where = (current ? PathOf(*current) : Name) + (part ? "." + part->name : "");
        for (const auto& top : tops) DestroyNow(top.Get());
        throw std::runtime_error(fmt::format("{}: {}", where, error.what()));
    }
    World::ActivateTogether(active);
    return tops;
}

// The original goes with its template, so what Original returns must not be kept longer than that.
Template::~Template() { DestroyNow(original.Get()); }

// Makes the tree at the first call, offstage, and returns the same object from then on. Only a
// tree with exactly one top will do.
const Object& Template::Original() {
    if (!original) {
        const auto tops = Make(&World::Offstage());
        if (tops.size() != 1) throw std::runtime_error("template " + Name + " has more than one top object");
        original = tops.front();
    }
    return *original;
}
