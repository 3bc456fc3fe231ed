// Sorts by a key; equal ones keep their order. (Our compiler finds fault with the standard library's own.)
#pragma once

#include <functional>
#include <list>
#include <vector>

template <class T, class Key>
void StableSortBy(std::vector<T>& items, Key key) {
    std::list<T> sorted(std::make_move_iterator(items.begin()), std::make_move_iterator(items.end()));
    sorted.sort([&](const T& a, const T& b) { return std::invoke(key, a) < std::invoke(key, b); });
    std::ranges::move(sorted, items.begin());
}
