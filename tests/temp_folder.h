// A folder of its own for one test, gone with it.
#pragma once

#include <stdlib.h>

#include <filesystem>
#include <stdexcept>
#include <string>

class TempFolder {
public:
    TempFolder() {
        // mkdtemp writes the name it chose over the six X's, so it needs a string that may be
        // changed.
        std::string pattern = (std::filesystem::temp_directory_path() / "test-XXXXXX").string();
        if (!mkdtemp(pattern.data())) throw std::runtime_error("no temporary folder");
        path = pattern;
    }
    ~TempFolder() { std::filesystem::remove_all(path); }
    // A copy would delete the same folder a second time, perhaps while the other still uses it.
    TempFolder(const TempFolder&) = delete;
    TempFolder& operator=(const TempFolder&) = delete;

    std::filesystem::path operator/(const std::string& name) const { return path / name; }

    std::filesystem::path path;
};
