/*
 * Collects the files of a folder and those that its executable Python scripts write, each named as
 * if it lay in the folder. A script runs under a Python wrapper that records what it opened or
 * listed. The record is cached by the script's own text, and the output by the state of what the
 * record names, which tells a later build whether to run the script again. A failure comes back as
 * a small report and becomes a Fault.
 */
#include "files.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <map>
#include <set>

#include "cache.h"
#include "core/util/text.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "source.h"

namespace fs = std::filesystem;

namespace {

// Runs a script, and writes down beside its output which files and folders of the sources it has looked at; or else
// what went wrong, and where in the sources.
constexpr const char* watcher = R"(
import os, runpy, sys, traceback
_, script, target, record, fault = sys.argv
seen = {script}
foreign = (os.path.dirname(os.__file__), os.path.dirname(target), "<")
def watch(event, arguments):
    if event in ("open", "os.listdir", "os.scandir") and isinstance(arguments[0], (str, os.PathLike)):
        if event == "open" or not sys._getframe(1).f_code.co_filename.startswith("<frozen importlib"):
            seen.add(os.fspath(arguments[0]))
sys.addaudithook(watch)
sys.argv = [script, target]
sys.path[0] = os.path.dirname(script)
try:
    runpy.run_path(script, run_name="__main__")
except (Exception, SystemExit) as error:
    if isinstance(error, SystemExit) and not error.code:
        pass
    else:
        own = [step for step in traceback.extract_tb(error.__traceback__) if not step.filename.startswith(foreign)]
        file, line = (own[-1].filename, own[-1].lineno) if own else (script, 0)
        reason = traceback.format_exception_only(error)[-1].strip()
        if isinstance(error, SystemExit):  # says it in words
            reason = str(error)
        if isinstance(error, (KeyError, IndexError)) and own:
            reason += f" in: {own[-1].line}"
        if isinstance(error, SyntaxError):  # also raised by scripts that find a mistake in a source
            file, line, reason = error.filename, error.lineno, error.msg
        with open(fault, "w") as report:
            report.write(f"{os.path.relpath(file)}\n{line}\n{reason}")
        sys.exit(1)
paths = {os.path.abspath(path) for path in list(seen) if os.path.exists(path)}
with open(record, "w") as file:
    file.write("\n".join(sorted(os.path.relpath(path) for path in paths if not path.startswith(foreign))))
)";

// The text of a file, or the sorted names in a folder, so that a file added or removed there
// counts as a change. A path that is gone yields an empty state instead of an error.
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
    return Cache::Key({CODE_HASH, script.string(), all});
}

void RunWatched(const fs::path& script, const fs::path& target, const fs::path& record, const fs::path& fault) {
    // `-B` keeps Python from writing compiled modules into the source folders, where they would
    // turn up as new files.
    std::string words[] = {"python3",       "-B",          "-c", watcher, script.string(), target.string(),
                           record.string(), fault.string()};
    char* arguments[std::size(words) + 1] = {};
    for (size_t i = 0; i < std::size(words); ++i) arguments[i] = words[i].data();
    pid_t process;
    int status = 0;
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments, environ) == 0 &&
        waitpid(process, &status, 0) == process && status == 0) {
        return;
    }
    Problems::SetLost();
    // No report means that Python did not start or ended before it could write one.
    if (!fs::exists(fault)) throw Fault({script.string()}, "the script failed");
    const std::string report = ReadFile(fault);
    const auto lines = Split(report, "\n");
    const int line = ParseNumber<int>(lines.at(1)).value_or(0);
    throw Fault({std::string(lines.at(0)), line, line > 0},
                fmt::format("{}", fmt::join(lines.begin() + 2, lines.end(), " ")));
}

// The folder with what the script writes.
fs::path Run(const fs::path& script) {
    // Two steps, since what a script reads is known only after a run. The script's text leads to
    // the paths it read last time, and their present state leads to the output. If it read `a.csv`
    // and that has changed, the list is still found but the fingerprint is new, so the script runs
    // again.
    const auto inputsKey = Cache::Key({CODE_HASH, "inputs", script.string(), ReadFile(script)});
    if (const auto inputs = Cache::Find(inputsKey)) {
        if (const auto folder = Cache::FindFolder(Fingerprint(script, *inputs))) return *folder;
    }
    return Cache::AddFolder([&](const fs::path& target) {
        const fs::path record = target / ".inputs";
        RunWatched(script, target, record, target / ".fault");
        // A failed script throws before this, so its output gets no key. The record is removed
        // because the folder is kept as output.
        const std::string inputs = ReadFile(record);
        fs::remove(record);
        Cache::Add(inputsKey, inputs);
        return Fingerprint(script, inputs);
    });
}

// What editors and file managers leave lying about.
bool IsLeftover(const std::string& name) {
    return name.starts_with('.') || name.ends_with('~') || name.ends_with(".bak");
}

void Add(const fs::path& from, const fs::path& below, std::string_view extension, std::vector<SourceFile>& files) {
    for (const auto& file : fs::recursive_directory_iterator(from)) {
        if (IsLeftover(file.path().filename())) continue;
        const auto own = file.path().extension();
        const bool wanted = extension.empty() ? file.is_regular_file() && own != ".py" : own == extension;
        // `A.SVG` is reported and left out when `.svg` is wanted, rather than passed over in
        // silence.
        if (!wanted && !extension.empty() && ToLower(own.string()) == extension) {
            Problems::Add({file.path().string()}, fmt::format("write the ending {} in small letters", extension));
            Problems::SetLost();
        }
        // A script `a/draw.py` that writes `b/c.svg` yields the name `a/b/c.svg`. For a script at
        // the top of the folder `below` is `.`, which the normal form drops.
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
        if (file.path().extension() != ".py") continue;
        if ((file.status().permissions() & fs::perms::owner_exec) != fs::perms::none) {
            scripts.push_back(file.path());
        } else if (ReadFile(file.path()).starts_with("#!")) {
            Problems::Add({file.path().string()}, "this script is not run: make it executable (chmod +x)");
        }
    }
    static std::map<fs::path, fs::path> outputs;  // by script: several steps of a build ask for the same
    // The entries are made before the jobs start, because inserting into the map from several
    // threads would be a data race. The jobs then look up and fill one value each.
    for (const fs::path& script : scripts) outputs[script];
    Jobs::ForEach(scripts.size(), [&](size_t i) {
        fs::path& output = outputs.at(scripts[i]);
        if (output.empty()) Problems::Guard({scripts[i].string()}, [&] { output = Run(scripts[i]); });
    });
    for (const fs::path& script : scripts) {
        const fs::path& output = outputs.at(script);
        if (output.empty()) continue;
        Problems::SetAuthor(output.string(), script.string());
        Add(output, script.parent_path().lexically_relative(folder), extension, files);
    }
    // Folders are walked in no certain order; sorting makes the result the same everywhere.
    std::ranges::sort(files, {}, &SourceFile::name);
    return files;
}
