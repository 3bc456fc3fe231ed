// The story library's entry points, as they are called inside the game's process.
#pragma once

#include <cstdint>
#include <span>
#include <string>

class Zarvin3Win {
public:
    using UnicomSendCallback = int32_t (*)(int32_t bufLen);

    static void Load(const std::string& file);  // raises an error that says what is wrong with it

    // Runs the library for its whole life on the calling thread.
    static void DllTest(std::span<char> buf, UnicomSendCallback sendCallback);
    // May be called while the library runs. Does nothing without a library in this process.
    static void OnApplicationPause(bool pause);
};
