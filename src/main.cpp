#include "boot/program.h"
#include "engine/services/log.h"

int main(int count, char** arguments) {
    try {
        return Program::Run(Program::Read({arguments + 1, arguments + count}));
    } catch (const std::exception& error) {
        Log::Error(error.what());  // log.txt has it, too, once there is one
        return 2;
    }
}
