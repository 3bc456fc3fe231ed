/*
 * Works out where the program's data, cache and shipped content lie, and which names in the data
 * folder are taken. Each folder is a static that is made at first use from the environment or the
 * program's own place, and the setters overwrite it. The references handed out therefore show a
 * later change.
 */
#include "engine/services/paths.h"

#include <fcntl.h>
#include <sys/file.h>

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <fstream>
#include <string>
#include <vector>

namespace fs = std::filesystem;

namespace {

fs::path DataHome() {
    // An empty variable counts as a missing one. Without either variable the folder is
    // .local/share below the current one.
    if (const char* home = std::getenv("XDG_DATA_HOME"); home && *home) return home;
    const char* home = std::getenv("HOME");
    return fs::path(home && *home ? home : ".") / ".local/share";
}

fs::path ProgramFolder() {
    std::error_code error;
    const fs::path program = fs::read_symlink("/proc/self/exe", error);
    return error ? fs::current_path() : program.parent_path();
}

fs::path& PersistentFolder() {
    static fs::path folder = DataHome() / "skarnholt";
    return folder;
}

fs::path& ShippedFolder() {
    static fs::path folder = ProgramFolder() / "content";
    return folder;
}

fs::path& CacheFolder() {
    static fs::path folder = PersistentFolder() / "cache";
    return folder;
}

}  // namespace

const fs::path& Paths::Persistent() { return PersistentFolder(); }
const fs::path& Paths::Cache() { return CacheFolder(); }
const fs::path& Paths::Shipped() { return ShippedFolder(); }

constexpr auto mark = ".skarnholt";

void Paths::MarkPersistent() {
    const fs::path& folder = PersistentFolder();
    std::error_code error;
    // What already holds something is left as it is, so a foreign folder gets no mark and IsOurs
    // stays false for it.
    if (fs::exists(folder, error) && !fs::is_empty(folder, error)) return;
    fs::create_directories(folder, error);
    std::ofstream(folder / mark);
}

bool Paths::IsOurs() { return fs::exists(PersistentFolder() / mark); }

bool Paths::ClaimPersistent() {
    // The lock lasts as long as this descriptor, which is why it is never closed.
    const int folder = open(PersistentFolder().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);  // stays open
    return flock(folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;  // some file systems have no locks
}

void Paths::SetPersistent(fs::path folder) {
    PersistentFolder() = fs::absolute(folder);
    CacheFolder() = PersistentFolder() / "cache";
}

void Paths::SetShipped(fs::path folder) { ShippedFolder() = fs::absolute(folder); }

static std::vector<std::string>& OwnNames() {
    // Made at first use, because OwnName objects in other files may be constructed before the
    // statics of this one.
    static std::vector<std::string> names = {"cache"};
    return names;
}

OwnName::OwnName(const char* name) { OwnNames().emplace_back(name); }

bool OwnName::IsTaken(const fs::path& file) {
    const std::string top = *file.lexically_normal().begin();
    // With "log.txt" declared, "log.txt.old" and "log.txt/a" are taken, while "log.txt2" is free.
    return top.starts_with('.') || std::ranges::any_of(OwnNames(), [&](const std::string& name) {
               return top == name || top.starts_with(name + ".");
           });
}
