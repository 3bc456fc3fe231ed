#include <fmt/format.h>

#include "boot/program.h"

int main(int count, char** arguments) {
    try {
        return Program::Run(Program::Read({arguments + 1, arguments + count}));
    } catch (const std::exception& error) {
        fmt::print(stderr, "skarnholt: {}\n", error.what());
        return 2;
    }
}
