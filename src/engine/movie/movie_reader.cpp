/*
 * Finds the function that opens movies in a library next to the executable, whatever the working
 * directory, and calls it for each movie. The search runs once; when it throws, the next call
 * tries again.
 */
#include "engine/movie/movie_reader.h"

#include <dlfcn.h>

#include <filesystem>
#include <stdexcept>

std::unique_ptr<MovieReader> MovieReader::Open(AssetBytes bytes) {
    static const auto open = [] {
        const auto program = std::filesystem::read_symlink("/proc/self/exe");
        void* const library = dlopen((program.parent_path() / "libmovies.so").c_str(), RTLD_NOW);
        void* const found = library ? dlsym(library, "OpenMovie") : nullptr;
        if (!found) throw std::runtime_error(dlerror());
        return reinterpret_cast<MovieReader* (*)(AssetBytes)>(found);
    }();
    return std::unique_ptr<MovieReader>(open(std::move(bytes)));
}
