// Small values that outlive the program. Changes reach the device by themselves, at the latest when the program ends.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

class Preferences {
public:
    static bool Has(std::string_view key);
    // A missing value, or one of another type, gives the default.
    static std::string Text(std::string_view key, std::string fallback = {});
    static std::int64_t Integer(std::string_view key, std::int64_t fallback = 0);
    static float Float(std::string_view key, float fallback = 0);

    static void SetText(std::string key, std::string value);
    static void SetInteger(std::string key, std::int64_t value);
    static void SetFloat(std::string key, float value);
    static void Delete(std::string_view key);
    static void DeleteAll();

    static void StoreChanges();  // begins to, and waits only on the virtual clock; each frame ends with it
    static void Flush();         // returns when all is stored
};
