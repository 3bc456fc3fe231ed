#include "files.h"

#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>

#include "cache.h"
#include "engine/local_file.h"
#include "source.h"

namespace fs = std::filesystem;

namespace {

std::string Fingerprint(const fs::path& script, const std::vector<fs::path>& inputs) {
    std::vector<fs::path> files;
    for (const auto& folder : {script.parent_path(), script.parent_path().parent_path()}) {
        for (const auto& file : fs::directory_iterator(folder)) {
            if (file.path().extension() == ".py") files.push_back(file.path());
        }
    }
    for (const auto& folder : inputs) {
        for (const auto& file : fs::recursive_directory_iterator(folder)) {
            if (file.is_regular_file() && file.path().extension() != ".svg") files.push_back(file.path());
        }
    }
    std::ranges::sort(files);
    std::string all = script.string();
    for (const auto& file : files) all += Cache::Key({file.string(), ReadFile(file)});
    return Cache::Key({"script 1", all});
}

fs::path Run(const fs::path& script, const std::vector<fs::path>& inputs) {
    return Cache::Folder(Fingerprint(script, inputs), [&](const fs::path& target) {
        std::string words[] = {"python3", "-B", script.string(), target.string()};
        char* arguments[std::size(words) + 1] = {};
        for (size_t i = 0; i < std::size(words); ++i) arguments[i] = words[i].data();
        pid_t process;
        int status = 0;
        const bool ran = posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments, environ) == 0 &&
                         waitpid(process, &status, 0) == process && status == 0;
        if (!ran) throw Fault({script.string()}, "the script failed");
    });
}

void Add(const fs::path& from, const fs::path& below, std::string_view extension, std::vector<SourceFile>& files) {
    for (const auto& file : fs::recursive_directory_iterator(from)) {
        const auto own = file.path().extension();
        const bool wanted = extension.empty() ? file.is_regular_file() && own != ".py" : own == extension;
        if (wanted) files.push_back({file.path(), (below / fs::relative(file.path(), from)).lexically_normal()});
    }
}

}  // namespace

std::vector<SourceFile> FindFiles(const fs::path& folder, std::string_view extension,
                                  const std::vector<fs::path>& inputs) {
    std::vector<SourceFile> files;
    if (!fs::exists(folder)) return files;
    Add(folder, {}, extension, files);
    for (const auto& file : fs::recursive_directory_iterator(folder)) {
        const bool runs = (file.status().permissions() & fs::perms::owner_exec) != fs::perms::none;
        if (file.path().extension() != ".py" || !runs) continue;
        Problems::Guard({file.path().string()}, [&] {
            Add(Run(file.path(), inputs), fs::relative(file.path().parent_path(), folder), extension, files);
        });
    }
    std::ranges::sort(files, {}, &SourceFile::name);
    return files;
}
