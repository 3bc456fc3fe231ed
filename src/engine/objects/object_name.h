// How people call objects. Names carry more than that: "YesButton:true(Clone)" is a copy of the YesButton whose id,
// which code reads, is "true".
#pragma once

#include <string_view>

#include "engine/objects/object.h"

inline std::string_view PlainName(const Object& object, bool withId = false) {
    const std::string_view name = object.Name;
    const auto end = name.find("(Clone)");
    return name.substr(0, withId ? end : std::min(end, name.find(':')));
}

// By name, with its id where that matters, or by a path of names: "Panel/Title" is a Title anywhere below a Panel.
inline bool IsCalled(const Object& object, std::string_view path) {
    const auto slash = path.rfind('/');
    const auto name = path.substr(slash == path.npos ? 0 : slash + 1);
    if (PlainName(object, name.find(':') != name.npos) != name) return false;
    if (slash == path.npos) return true;
    for (auto at = object.Parent(); at; at = at->Parent()) {
        if (IsCalled(*at, path.substr(0, slash))) return true;
    }
    return false;
}
