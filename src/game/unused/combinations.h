// All subsets: number k holds the items whose bit is set in k.
#pragma once

#include <vector>

template <class T>
std::vector<std::vector<T>> Combinations(const std::vector<T>& items) {
    std::vector<std::vector<T>> subsets(1);
    for (const T& item : items) {
        for (std::vector<T> subset : std::vector(subsets)) {
            subset.push_back(item);
            subsets.push_back(std::move(subset));
        }
    }
    return subsets;
}
