// Gives a variable another value until the scope ends, however that comes about:
//
//     const ForNow busy(this, isBusy, true);
//     co_await Question(…);
#pragma once

#include <type_traits>
#include <utility>

#include "engine/objects/entity.h"

template <class T>
class [[nodiscard]] ForNow {
public:
    // The owner is whose member the variable is; its memory is kept meanwhile.
    ForNow(Owner owner, T& variable, std::type_identity_t<T> value)
        : owner(std::move(owner)), variable(variable), before(std::exchange(variable, std::move(value))) {}
    ~ForNow() { variable = std::move(before); }

    ForNow(const ForNow&) = delete;
    ForNow& operator=(const ForNow&) = delete;

private:
    Owner owner;
    T& variable;
    T before;
};
