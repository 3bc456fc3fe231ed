// What takes long to make is kept in the user's cache folder, under a hash of everything it was made from. All build
// folders share it.
#pragma once

#include <filesystem>
#include <functional>
#include <string>

class Cache {
public:
    // The parts tell one input from another; the first names the step and the form of its result.
    static std::string Key(std::initializer_list<std::string_view> parts);

    static std::string Get(const std::string& key, const std::function<std::string()>& make);
    // A folder that a program fills.
    static std::filesystem::path Folder(const std::string& key,
                                        const std::function<void(const std::filesystem::path&)>& fill);

    static void RemoveOld();  // what was not used for a month
};
