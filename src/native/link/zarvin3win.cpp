/*
 * Looks up two functions in the story library's file and calls them through pointers. Load has to
 * succeed before DllTest, which calls its pointer without a check.
 */
#include "native/link/zarvin3win.h"

#include <dlfcn.h>
#include <fmt/format.h>

#include <filesystem>

#include "native/link/sprite_mem.h"
#include "native/link/unicom_base.h"

namespace {

int32_t (*dllTest)(char* buf, int32_t length, Zarvin3Win::UnicomSendCallback send, void* sprites) = nullptr;
void (*onApplicationPause)(int32_t pause) = nullptr;

}  // namespace

// The handle is neither kept nor closed, so the library's code stays in memory even for a run that
// outlives its link.
void Zarvin3Win::Load(const std::string& file) {
    // a name without a folder would be looked for among the system's libraries
    void* library = dlopen(std::filesystem::absolute(file).c_str(), RTLD_NOW | RTLD_LOCAL);
    if (!library) throw LinkError(fmt::format("{} can't be loaded as a story library: {}", file, dlerror()));
    // The type comes from the pointer passed in. Neither compiler nor dlsym can compare it with
    // the library's real signature, so the declarations above must match.
    const auto find = [&](auto& entry, const char* name) {
        entry = reinterpret_cast<std::remove_reference_t<decltype(entry)>>(dlsym(library, name));
        if (!entry) throw LinkError(fmt::format("{} is no story library: it has no {}", file, name));
    };
    find(dllTest, "DllTest");
    find(onApplicationPause, "OnApplicationPause");
}

void Zarvin3Win::DllTest(std::span<char> buf, UnicomSendCallback sendCallback) {
    SpriteMemBlock* const sprites = nullptr;  // nothing shares one
    dllTest(buf.data(), static_cast<int32_t>(buf.size()), sendCallback, sprites);
}

void Zarvin3Win::OnApplicationPause(bool pause) {
    if (onApplicationPause) onApplicationPause(pause);
}
