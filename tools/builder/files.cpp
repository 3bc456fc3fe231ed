#include "files.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <set>

#include "cache.h"
#include "core/util/text.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "source.h"

namespace fs = std::filesystem;

namespace {

// Runs a script, and writes down beside its output which files and folders of the sources it has looked at.
constexpr const char* watcher = R"(
import os, runpy, sys
_, script, target, record = sys.argv
seen = {script}
def watch(event, arguments):
    if event in ("open", "os.listdir", "os.scandir") and isinstance(arguments[0], (str, os.PathLike)):
        if event == "open" or not sys._getframe(1).f_code.co_filename.startswith("<frozen importlib"):
            seen.add(os.fspath(arguments[0]))
sys.addaudithook(watch)
sys.argv = [script, target]
sys.path[0] = os.path.dirname(script)
try:
    runpy.run_path(script, run_name="__main__")
finally:
    foreign = (os.path.dirname(os.__file__), os.path.dirname(target))
    paths = {os.path.abspath(path) for path in list(seen) if os.path.exists(path)}
    with open(record, "w") as file:
        file.write("\n".join(sorted(os.path.relpath(path) for path in paths if not path.startswith(foreign))))
)";

std::string StateOf(const fs::path& path) {
    if (fs::is_regular_file(path)) return ReadFile(path);
    std::set<std::string> names;
    std::error_code absent;
    for (const auto& file : fs::directory_iterator(path, absent)) names.insert(file.path().filename());
    return fmt::format("{}", fmt::join(names, "/"));
}

// `inputs` has a path a line.
std::string Fingerprint(const fs::path& script, const std::string& inputs) {
    std::string all;
    for (const auto path : Split(inputs, "\n")) all += Cache::Key({path, StateOf(path)});
    return Cache::Key({"script 2", script.string(), all});
}

bool RunWatched(const fs::path& script, const fs::path& target, const fs::path& record) {
    std::string words[] = {"python3", "-B", "-c", watcher, script.string(), target.string(), record.string()};
    char* arguments[std::size(words) + 1] = {};
    for (size_t i = 0; i < std::size(words); ++i) arguments[i] = words[i].data();
    pid_t process;
    int status = 0;
    return posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments, environ) == 0 &&
           waitpid(process, &status, 0) == process && status == 0;
}

// The folder with what the script writes.
fs::path Run(const fs::path& script) {
    const auto inputsKey = Cache::Key({"inputs", script.string(), ReadFile(script)});
    if (const auto inputs = Cache::Find(inputsKey)) {
        if (const auto folder = Cache::FindFolder(Fingerprint(script, *inputs))) return *folder;
    }
    return Cache::AddFolder([&](const fs::path& target) {
        const fs::path record = target / ".inputs";
        if (!RunWatched(script, target, record)) throw Fault({script.string()}, "the script failed");
        const std::string inputs = ReadFile(record);
        fs::remove(record);
        Cache::Add(inputsKey, inputs);
        return Fingerprint(script, inputs);
    });
}

void Add(const fs::path& from, const fs::path& below, std::string_view extension, std::vector<SourceFile>& files) {
    for (const auto& file : fs::recursive_directory_iterator(from)) {
        const auto own = file.path().extension();
        const bool wanted = extension.empty() ? file.is_regular_file() && own != ".py" : own == extension;
        if (wanted) files.push_back({file.path(), (below / file.path().lexically_relative(from)).lexically_normal()});
    }
}

}  // namespace

std::vector<SourceFile> FindFiles(const fs::path& folder, std::string_view extension) {
    std::vector<SourceFile> files;
    if (!fs::exists(folder)) return files;
    Add(folder, {}, extension, files);
    std::vector<fs::path> scripts;
    for (const auto& file : fs::recursive_directory_iterator(folder)) {
        const bool runs = (file.status().permissions() & fs::perms::owner_exec) != fs::perms::none;
        if (file.path().extension() == ".py" && runs) scripts.push_back(file.path());
    }
    std::vector<fs::path> outputs(scripts.size());
    Jobs::ForEach(scripts.size(),
                  [&](size_t i) { Problems::Guard({scripts[i].string()}, [&] { outputs[i] = Run(scripts[i]); }); });
    for (size_t i = 0; i < scripts.size(); ++i) {
        if (!outputs[i].empty()) Add(outputs[i], scripts[i].parent_path().lexically_relative(folder), extension, files);
    }
    std::ranges::sort(files, {}, &SourceFile::name);
    return files;
}
