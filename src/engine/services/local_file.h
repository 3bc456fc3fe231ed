// Whole files on the device. Failures are std::filesystem::filesystem_error, which names the file and the reason.
#pragma once

#include "engine/services/file_bytes.h"

#include <filesystem>
#include <string>
#include <string_view>

// Looks into the file instead of reading it. Only for files that are replaced or deleted: one that is rewritten in
// place changes under its readers, and reads as zeros where it has become shorter.
FileBytes MapFile(const std::filesystem::path& path);

std::string ReadFile(const std::filesystem::path& path);

// Where a symbolic link leads; any other path as it is. A link to nothing is an error.
std::filesystem::path BehindLink(const std::filesystem::path& path);

// Writes the file with its folders. The content goes to a file beside it, is flushed and renamed over the old one, so
// that the old or the new content is there whole, whenever the program or the device stops. A symbolic link stays, and
// its target is written.
void ReplaceFile(const std::filesystem::path& path, std::string_view content);
// For many files: safe from a device that stops only when FlushFiles has returned, with any folder on the same device.
void ReplaceUnflushed(const std::filesystem::path& path, std::string_view content);
void FlushFiles(const std::filesystem::path& folder);

// Keeps a file that can't be read under a new name, which it gives.
std::filesystem::path PutAside(const std::filesystem::path& path);
std::filesystem::path PlaceAside(const std::filesystem::path& path);  // such a name that no file has yet

// Unicode text as UTF-8: a byte-order mark tells another encoding and is dropped.
std::string DecodeText(std::string_view bytes);

// False for a name that leads out of the folder it is put below.
bool StaysInFolder(std::string_view name);
