// What takes long to make is kept in the user's cache folder, under a hash of everything it was made from. All build
// folders share it.
#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>

class Cache {
public:
    // The parts tell one input from another. The key of an entry begins with CODE_HASH, the hash of the code that makes
    // it, so that nobody finds what former code has made.
    static std::string Key(std::initializer_list<std::string_view> parts);

    static std::optional<std::string> Find(const std::string& key);
    static void Add(const std::string& key, const std::string& content);
    static std::string Get(const std::string& key, const std::function<std::string()>& make);

    // Folders that a program fills. `fill` returns the key, which may depend on what the program did.
    static std::optional<std::filesystem::path> FindFolder(const std::string& key);
    static std::filesystem::path AddFolder(const std::function<std::string(const std::filesystem::path&)>& fill);

    static void RemoveOld();  // what was not used for a month
};
