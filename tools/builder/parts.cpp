/*
 * Expands the templates that objects name with `use` into complete trees of nodes. The constructor
 * reads constants, defaults and templates; the templates stay unfilled until they are used.
 * ExpandFilled then works from the inside out: it expands an object's children, fills the template
 * with the given parameters, expands that too, and lays the object over it with Merge. Fill puts
 * in the values behind $ signs, and WithDefaults adds fields that nobody wrote.
 */
#include "parts.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/util/text.h"
#include "engine/objects/type.h"
#include "files.h"

namespace {

bool IsNameLetter(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; }

// A scalar child such as "Title: none" has its name as its key; other children have it in a field,
// where ChildrenOf puts it. Without either the result is empty.
std::string NameOf(const Node& object) {
    if (object.kind == Node::Kind::Scalar) return object.key;
    const Node* name = object.Find("name");
    return name ? name->text : std::string();
}

// Lays what is written in a template over the part that it uses.
void Merge(Node& base, Node&& over);

// A name may lead down: "Panel/Title" changes the Title in the part's Panel. The word none takes a child out.
void MergeChild(Node& base, std::string_view path, Node&& child) {
    Node* children = base.Find("children");
    const auto slash = path.find('/');
    const auto name = path.substr(0, slash);
    // The first child with the name is the one that gets changed.
    const auto found = !children ? std::vector<Node>::iterator()
                                 : std::find_if(children->items.begin(), children->items.end(),
                                                [&](const Node& c) { return NameOf(c) == name; });
    const bool exists = children && found != children->items.end();
    const bool removes = child.kind == Node::Kind::Scalar && child.text == "none";
    // A base that still has its `use` is one whose expansion failed, so its children are unknown.
    // The fault then gets an empty place instead of that of the child.
    if (!exists && (slash != path.npos || removes))
        throw Fault(base.Find("use") ? Place() : child.place, fmt::format("there is no {} to change", name));
    if (slash != path.npos) {
        // Goes down one step: for "Panel/Title" the child Panel becomes the base and "Title" the
        // path.
        MergeChild(*found, path.substr(slash + 1), std::move(child));
    } else if (removes) {
        children->items.erase(found);
    } else if (exists) {
        child.Remove("name");  // which may be a path
        Merge(*found, std::move(child));
    } else {
        if (!children) {
            children = &base.Set("children", {});
            children->kind = Node::Kind::List;
        }
        if (!name.empty()) child.Set("name", Node::Word(std::string(name), child.place));
        children->items.push_back(std::move(child));
    }
}

// Keys with a capital are components, and their maps are joined field by field: {a: 1, b: 2} under
// {b: 3} gives {a: 1, b: 3}. Children are matched by name. Any other value replaces the old one
// whole.
void Merge(Node& base, Node&& over) {
    for (Node& value : over.items) {
        const std::string key = value.key;
        Node* old = base.Find(key);
        const bool isComponent = std::isupper(static_cast<unsigned char>(key[0]));
        if (key == "children") {
            for (Node& child : value.items) {
                // A copy, because MergeChild only views the path and removes the child's own name
                // while it works.
                const std::string name = NameOf(child);
                MergeChild(base, name, std::move(child));
            }
        } else if (old && isComponent && old->kind == Node::Kind::Map && value.kind == Node::Kind::Map) {
            for (Node& field : value.items) old->Set(field.key, std::move(field));
        } else if (old && isComponent && value.kind == Node::Kind::None) {
            // named without a change
        } else {
            base.Set(key, std::move(value));
        }
    }
    // From here on, messages about the object point to where the template is used.
    if (!over.place.file.empty()) base.place = over.place;
}

}  // namespace

Parts::Parts(const std::filesystem::path& sources) {
    // A missing file counts as an empty one, so constants and defaults are optional.
    const auto read = [&](const char* name) {
        const auto file = sources / name;
        return std::filesystem::exists(file) ? ReadYaml(file) : Node();
    };
    for (const Node& value : read("constants.yaml").items) constants[value.key] = value;
    // The constants have to be read before this, as the defaults may refer to them.
    defaults = Fill(read("defaults.yaml"), {});
    for (const Node& component : defaults.items) {
        const Type* type = Type::Find(component.key);
        if (!type || !type->isComponent) Problems::Add(component.place, "there is no component " + component.key);
    }
    for (const SourceFile& file : FindFiles(sources / "templates", ".yaml")) {
        // Folders don't count for the name, so two files with the same stem clash wherever they
        // lie. The first one stays.
        const std::string name = file.name.stem().string();
        const int mistakes = Problems::Count();
        Problems::Guard({file.path.string()}, [&] {
            if (const Node* other = Find(name)) {
                throw Fault({file.path.string()}, fmt::format("{} has this name too", other->place.file));
            }
            Node part = ReadYaml(file.path);
            if (part.kind != Node::Kind::Map) throw Fault(part.place, "a template is one object");
            parts[name] = std::move(part);
        });
        // Lost means that no template of this name exists after the mistake. For a duplicate the
        // first one still does, so nothing is marked.
        if (Problems::Count() > mistakes && !Find(name)) Problems::SetLost();
    }
}

const Node* Parts::Find(std::string_view name) const {
    const auto found = parts.find(name);
    return found == parts.end() ? nullptr : &found->second;
}

// Returns a copy in which "Title: {...}" has become an object with the name Title and no key.
// Scalars keep their key, since NameOf reads it there.
std::vector<Node> Parts::ChildrenOf(const Node& object) {
    const Node* children = object.Find("children");
    if (!children) return {};
    std::vector<Node> list = children->items;
    for (Node& child : list) {
        if (child.key.empty() || child.kind == Node::Kind::Scalar) continue;
        const std::string name = std::exchange(child.key, {});
        if (child.Find("name")) throw Fault(child.place, "the name stands before the colon already");
        child.Set("name", Node::Word(name, child.place));
    }
    return list;
}

// The set holds the templates that are being expanded around this object. It is passed by value,
// so siblings may use the same template, while A using B using A is caught at the second A.
Node Parts::ExpandFilled(Node object, std::set<std::string> inside) const {
    if (object.kind == Node::Kind::Scalar) return object;  // "none" takes a child out of a part
    if (object.kind != Node::Kind::Map) throw Fault(object.place, "expected an object: a map of its properties");
    auto children = ChildrenOf(object);
    if (!children.empty()) {
        Node list;
        list.kind = Node::Kind::List;
        for (const Node& child : children) {
            Node expanded;  // after a mistake it keeps its `use`, and nobody knows what it holds
            expanded.Set("name", Node::Word(NameOf(child), child.place));
            expanded.Set("use", {});
            // Guarded one by one, so that a mistake in one child doesn't hide those in the next.
            // The placeholder is replaced only when the expansion succeeds.
            Problems::Guard(child.place, [&] { expanded = ExpandFilled(child, inside); });
            list.items.push_back(std::move(expanded));
        }
        object.Set("children", std::move(list));
    }
    const Node* use = object.Find("use");
    if (!use) return object;

    // Name and place are copied, since removing `use` below ends the node that they come from.
    const std::string name = use->Text();
    const Place place = use->place;
    const Node* part = Find(name);
    if (!part) {
        // Looks again without regard to case, so that for "button" the message can point to the
        // file of "Button".
        const auto alike =
            std::ranges::find(parts, ToLower(name), [](const auto& item) { return ToLower(item.first); });
        const std::string hint = alike == parts.end() ? "" : fmt::format(", but {}", alike->second.place.file);
        throw Fault(place, fmt::format("there is no template {} to use{}", name, hint));
    }
    if (!inside.insert(name).second) throw Fault(place, fmt::format("{} uses itself", name));
    object.Remove("use");

    Values values;
    if (const Node* parameters = part->Find("parameters")) {
        for (const Node& standard : parameters->items) {
            const Node* given = object.Find(standard.key);
            // A standard value may name constants but no other parameters, since it is filled with
            // an empty set of values.
            values[standard.key] = given ? *given : Fill(standard, {});
            // Once taken, a parameter has to leave the object, or Merge would write it into the
            // result as a property.
            object.Remove(standard.key);
        }
    }
    Node base = *part;
    base.Remove("parameters");
    base = ExpandFilled(Fill(base, values), std::move(inside));
    // The template's name stands in when it gives its root none; a name in the object still
    // replaces it in Merge.
    if (!base.Find("name")) base.Set("name", Node::Word(name, place));
    Merge(base, std::move(object));
    return base;
}

// Adds only fields that are absent, here and in all children. Before a Merge this would do harm:
// the defaults would count as written and cover what the template sets. Components written as a
// list get none.
Node Parts::WithDefaults(Node object) const {
    for (const Node& component : defaults.items) {
        Node* present = object.Find(component.key);
        if (!present || present->kind == Node::Kind::List) continue;
        for (const Node& field : component.items) {
            if (!present->Find(field.key)) present->Set(field.key, field);
        }
    }
    if (Node* children = object.Find("children")) {
        for (Node& child : children->items) child = WithDefaults(std::move(child));
    }
    return object;
}

// Parameters hide constants of the same name. An unknown name is reported and yields an empty
// node, so the work goes on and finds further mistakes. That node is static because a reference is
// returned.
const Node& Parts::ValueOf(std::string_view name, const Place& place, const Values& values) const {
    if (const auto found = values.find(name); found != values.end()) return found->second;
    if (const auto found = constants.find(name); found != constants.end()) return found->second;
    static const Node nothing;
    Problems::Add(place, fmt::format("nothing is called ${}", name));
    return nothing;
}

// Only names that exist are reported, so a $ before any other word stays plain text.
void Parts::RefuseBareName(std::string_view rest, const Place& place, const Values& values) const {
    const std::string_view name(rest.begin(), std::ranges::find_if_not(rest, IsNameLetter));
    if (!values.contains(name) && !constants.contains(name)) return;
    Problems::Add(place, fmt::format("${} is a whole value: inside a longer text write ${{{}}}", name, name));
}

Node Parts::Fill(const Node& node, const Values& values) const {
    Node filled = node;
    if (node.kind == Node::Kind::Scalar && node.text.find('$') != node.text.npos) {
        const std::string_view text = node.text;
        const auto isName = [](std::string_view word) {
            return !word.empty() && std::ranges::all_of(word, IsNameLetter);
        };
        // A text that is nothing but $name takes over the whole value, which may be a map or a
        // list. It keeps the key of the place that it fills.
        if (text[0] == '$' && isName(text.substr(1))) {
            filled = ValueOf(text.substr(1), node.place, values);
            filled.key = node.key;
            return filled;
        }
        filled.text.clear();
        // With n as 3, "a${n}b" gives "a3b": the brace is found at 4, the name is the one letter
        // at 3, and reading goes on at 5. The inserted text isn't searched again. A "${" that is
        // never closed is copied as it stands.
        for (size_t at = 0; at < text.size();) {
            const auto end = text.substr(at, 2) == "${" ? text.find('}', at) : text.npos;
            if (end == text.npos) {
                if (text[at] == '$') RefuseBareName(text.substr(at + 1), node.place, values);
                filled.text += text[at++];
            } else {
                filled.text += ValueOf(text.substr(at + 2, end - at - 2), node.place, values).text;
                at = end + 1;
            }
        }
        return filled;
    }
    for (Node& item : filled.items) {
        // Standard values wait until the template is used, when ExpandFilled fills those that
        // weren't given.
        if (item.key != "parameters") item = Fill(item, values);
    }
    return filled;
}
