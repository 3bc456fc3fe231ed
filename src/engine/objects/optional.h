// References that templates may leave empty. The content builder refuses a template in which any other stays so. These
// it never fills by their names alone: a misspelt one would pass.
//
//     DESCRIBE(Toggle) { Optional(c, "Group", &Toggle::Group); }
#pragma once

#include "engine/objects/type.h"

// The type of such a field is called "Ref<ToggleGroup>?".
template <class T, class M, class C>
void Optional(Class<T>& c, std::string name, M C::*member) {
    static const std::string typeName = std::string(ValueType::Of<M>().name) + '?';
    static const ValueType type = [] {
        ValueType optional = ValueType::Of<M>();
        optional.name = typeName;
        return optional;
    }();
    c.Field(std::move(name), member).type = &type;
}
