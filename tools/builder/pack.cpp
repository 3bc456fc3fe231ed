/*
 * Gathers the files of the pack in memory and writes them only when they differ from the pack on
 * disk. ReadSources first makes the content of every source in parallel; BuildPack then sorts the
 * results one by one into asset books, one for each bundle, or plain files. The lists, the story
 * checks and the bundles follow, since they need the full set of names. The version comes last, as
 * it is computed from the finished files.
 */
#include "pack.h"

#include <fmt/format.h>

#include "cache.h"
#include "content/fs/pack_file_system.h"
#include "content/fs/pack_writer.h"
#include "core/util/text.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "files.h"
#include "pictures.h"
#include "stories.h"
#include "trees.h"
#include "tunes.h"

namespace fs = std::filesystem;

namespace {

constexpr std::string_view bundles = "Android/";
// Compared with the parent folder of a name, so a file in a deeper folder doesn't count as a
// story. It has to match the target of the stories in roots.
const std::string storyFolder = "zrj7_data/stories";

// Where the folders of sample/ go.
constexpr std::pair<const char*, const char*> roots[] = {
    {"pack", ""},
    {"sounds", "Android/all/sound"},
    {"stories", "zrj7_data/stories"},
};

// The path keeps the extension of the source, which decides how it is treated. The content is
// already converted: PNG for a drawing, sound for a tune, otherwise the bytes of the file.
struct Source {
    fs::path path;
    fs::path name;                       // in the pack
    std::optional<std::string> content;  // none after a mistake
};

std::vector<Source> ReadSources(const fs::path& sources) {
    std::vector<Source> all;
    for (const auto& [folder, target] : roots) {
        for (const SourceFile& file : FindFiles(sources / folder, ""))
            all.push_back({file.path, target / file.name, {}});
    }
    // Side by side, since most take long.
    Jobs::ForEach(all.size(), [&](size_t i) {
        // Each job touches only its own element and the vector no longer grows, so no lock is
        // needed and the order stays that of the search.
        Source& source = all[i];
        Problems::Guard({source.path.string()}, [&] {
            if (source.path.extension() == ".svg") {
                source.content = DrawPng(source.path);
                // Only a drawing for a bundle goes on to AddPicture; the others are done with
                // their PNG.
                if (source.name.string().starts_with(bundles)) PreparePicture(source.path);
            } else if (source.path.extension() == ".tune") {
                source.content = PlayTune(source.path);
            } else {
                source.content = ReadFile(source.path);
            }
        });
    });
    return all;
}

// The source needs content and must outlive the book, because the callback for films and sounds
// keeps a reference to it and reads it when the record is made.
void AddToBundle(const Source& source, const Parts& parts, AssetBook& assets) {
    const std::string name = source.name.stem().string(), extension = source.path.extension().string();
    const Place place{source.path.string()};
    const auto add = [&](const char* kind) {
        assets.Add(kind, name, place, [&source](AssetRecord& record) { record.bytes = *source.content; });
    };
    if (extension == ".svg") {
        AddPicture(source.path, name, assets);
    } else if (extension == ".yaml") {
        Node object = parts.Expand(ReadYaml(source.path));
        if (!object.Find("name")) object.Set("name", Node::Word(name, place));
        AddTree("Template", name, {object}, place, assets);
    } else if (extension == ".pack") {
        assets.Add("PkgObjectData", name, ReadYaml(source.path));
    } else if (extension == ".avi" || extension == ".mp4" || extension == ".webm") {
        add("Movie");
    } else if (extension == ".tune" || extension == ".wav" || extension == ".ogg" || extension == ".flac") {
        add("Sound");
    } else {
        throw Fault(place, fmt::format("nothing is made from {} files: draw pictures as .svg", extension));
    }
}

// With equal counts, finding every new name in the old pack proves that the old one has no others.
// The contents are compared in full.
bool Holds(const fs::path& pack, const std::map<std::string, FileBytes>& files) {
    if (!fs::exists(pack)) return false;
    try {
        const PackFileSystem old(pack.string());
        if (old.Files.size() != files.size()) return false;
        for (const auto& [name, content] : files) {
            const auto found = old.Files.find(name);
            if (found == old.Files.end() || old.ReadAllBytes(name).Text() != content.Text()) return false;
        }
        return true;
    } catch (const std::runtime_error&) {
        // A pack that can't be read counts as different, so it gets written anew.
        return false;
    }
}

}  // namespace

std::map<std::string, FileBytes> BuildPack(const fs::path& sources, const Parts& parts, const FieldLists& lists,
                                           AssetBook& shared) {
    const std::vector<Source> all = ReadSources(sources);
    std::map<std::string, FileBytes> files;
    std::map<std::string, AssetBook> books;
    std::vector<StoryFile> stories;
    std::set<std::string> names;  // of the bundles
    StoryModels models;
    for (const Source& source : all) {
        Problems::Guard({source.path.string()}, [&] {
            fs::path name = source.name;
            if (name.string().starts_with(bundles)) {
                // Android/UI/Icon.svg becomes Android/ui/icon.ab: the extension goes and all after
                // the prefix is made lower case. Sources that agree in the result share one
                // bundle.
                name.replace_extension(".ab");
                const std::string bundle = std::string(bundles) + ToLower(name.string().substr(bundles.size()));
                names.insert(bundle);  // also after a mistake, or whoever needs it would complain too
                if (!source.content) return;
                if (source.path.extension() == ".yaml") models[bundle] = StatesOf(parts.Expand(ReadYaml(source.path)));
                // The book is created for the first source of a bundle and reused for the later
                // ones.
                AddToBundle(source, parts, books.try_emplace(bundle, &shared).first->second);
                return;
            }
            if (!source.content) return;
            if (name.extension() == ".svg") name.replace_extension(".png");
            if (name.parent_path() == storyFolder) stories.push_back({source.path, name.filename(), *source.content});
            files[name.string()] = FileBytes(*source.content);
        });
    }
    // Adds lines to the end of a file in the pack, or starts the file when no source gave one. It
    // returns the whole text, which the checks of the archives need.
    const auto append = [&](const std::string& name, const std::string& lines) {
        const std::string text = std::string(files[name].Text()) + lines;
        files[name] = FileBytes(text);
        return text;
    };
    const std::string archives = append("map/xqc_dependency.txt", ListStoryArchives(names));
    if (Problems::Losses() == 0) {
        CheckStoryArchives(archives, (sources / "pack/map/xqc_dependency.txt").string(), names);
        CheckVoices(lists, names);
    }
    append("map/fbx_list.txt", ListStoryModels(models));
    if (!stories.empty()) {
        files[storyFolder + "/font.txt"] = FileBytes(CheckStories(stories, names, models, archives, shared));
    }
    // The callbacks of the books run here, while the sources they refer to still exist.
    for (auto& [name, book] : books) files[name] = FileBytes(WriteBundle(book.MakeAll()));
    // While it stays the same, the game keeps the copies that it has made.
    std::string data;
    // The map is sorted by name, so the same files give the same text in each build.
    for (const auto& [name, content] : files) {
        if (name.starts_with("zrj7_data/")) data += fmt::format("{}\n{}\n", name, content.Text());
    }
    // The first eight hex digits as a decimal number: 00000100 would give 256. The entry is added
    // after the loop, so the version doesn't depend on itself.
    files["zrj7_data/version"] = FileBytes(fmt::format("{}", std::stoul(Cache::Key({data}).substr(0, 8), nullptr, 16)));
    return files;
}

void WritePackIfNew(const fs::path& pack, const std::map<std::string, FileBytes>& files) {
    if (!Holds(pack, files)) WritePack(pack, files);
}
