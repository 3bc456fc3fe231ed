// Damaged copies of valid input, the same ones in every run: for readers that must refuse or cope, never crash.
#pragma once

#include <random>
#include <string>

template <class Read>
void WithDamagedCopies(const std::string& valid, int count, Read read) {
    std::mt19937 random(20240229);
    const auto below = [&](size_t limit) { return limit ? random() % limit : 0; };
    for (int i = 0; i < count; i++) {
        std::string text = valid;
        for (size_t changes = 1 + below(3); changes > 0; changes--) {
            const size_t place = below(text.size());
            switch (below(5)) {
                case 0: text.resize(place); break;
                case 1: text.erase(place, 1 + below(8)); break;
                case 2: text.insert(place, valid, below(valid.size()), below(40)); break;
                case 3: text.replace(place, 1, 1, "\0\x7F\x80\xFF"[below(4)]); break;
                default: text.replace(place, 1, 1, static_cast<char>(random())); break;
            }
        }
        read(text);
    }
}
