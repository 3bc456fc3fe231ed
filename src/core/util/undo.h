// What a destructor gives back may fail, and an error that left the destructor would end the program:
//
//     ~HiddenPage() {
//         Undo([] { Browser::ShowPageRoot(); });
//     }
#pragma once

#include "engine/objects/promise.h"

template <class F>
void Undo(F&& step) noexcept {
    try {
        step();
    } catch (...) {
        Log::Error("something stays undone: {}", MessageOf(std::current_exception()));
    }
}
