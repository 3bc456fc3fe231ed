// Films are drawn like all pictures: a folder of them, thirty a second, and a tune of the same name.
#pragma once

#include <filesystem>
#include <map>
#include <string>

// By the names of their files. The sound ends with the pictures.
std::map<std::string, std::string> MakeFilms(const std::filesystem::path& folder);
