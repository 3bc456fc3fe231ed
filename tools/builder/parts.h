// Reuse in templates: `use: button` takes over the part of that name and changes what is written beside it.
#pragma once

#include <map>
#include <set>

#include "source.h"

class Parts {
public:
    // Every file below templates/ is a part with the file's name. constants.yaml serves all sources: `$ink` stands for
    // the value of `ink`. defaults.yaml has fields of components for whoever doesn't write them.
    explicit Parts(const std::filesystem::path& sources);

    const Node* Find(std::string_view name) const;
    const std::map<std::string, Node, std::less<>>& All() const { return parts; }

    // The same object without `use`, parameters and constants. Its children are a list, each with its name.
    Node Expand(const Node& object) const { return WithDefaults(ExpandFilled(Fill(object, {}), {})); }
    Node WithConstants(const Node& node) const { return Fill(node, {}); }

    // Children are written as a map from names to objects, or as a list.
    static std::vector<Node> ChildrenOf(const Node& object);

private:
    using Values = std::map<std::string, Node, std::less<>>;

    Node ExpandFilled(Node object, std::set<std::string> inside) const;
    Node WithDefaults(Node object) const;
    Node Fill(const Node& node, const Values& values) const;
    void RefuseBareName(std::string_view rest, const Place& place, const Values& values) const;
    const Node& ValueOf(std::string_view name, const Place& place, const Values& values) const;

    std::map<std::string, Node, std::less<>> parts;
    Values constants;
    Node defaults;
};
