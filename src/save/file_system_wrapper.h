// Whole files in the data folder, by name. A name that leads out of the folder is an error, as is a failure of the
// device.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "engine/services/file_bytes.h"

class FileSystemWrapper {
public:
    static std::filesystem::path GetFilepath(const std::string& filename);
    static bool Holds(const std::filesystem::path& path);  // it lies below the folder, and no step of it is a link
    static bool IsExist(const std::string& filename);
    static void Delete(const std::string& filename);  // if it is there; an error when the way to it passes a link

    static FileBytes LoadBinary(const std::string& filename);    // none when it is missing
    static std::string LoadString(const std::string& filename);  // empty when it is missing

    // Whenever the program stops, the old content is there or the new. Nothing calls these two.
    static void SaveBinary(const std::string& filename, const FileBytes& data) { SaveString(filename, data.Text()); }
    static void SaveString(const std::string& filename, std::string_view text);
};
