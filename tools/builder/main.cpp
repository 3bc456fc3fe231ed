// The content builder: turns the readable sources into what the game reads.
//
//     builder [--keep-going] SOURCES CONTENT
//     builder --site CONTENT SITE      what a content server serves, from content that was built before
//
// It goes through everything and lists all mistakes that it finds. It writes only when there are none, or all that is
// sound when it is to keep going.
#include <fmt/format.h>

#include <set>

#include "cache.h"
#include "content/sheets/data_convert_base.h"
#include "core/configure.h"
#include "core/util/qav_encoder.h"
#include "core/util/text.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "files.h"
#include "films.h"
#include "fonts.h"
#include "game/training/events/event_manager.h"
#include "meshes.h"
#include "pack.h"
#include "pictures.h"
#include "sheets.h"
#include "site.h"
#include "trees.h"

namespace fs = std::filesystem;

namespace {

template <class Visit>
void ForFiles(const fs::path& folder, const Visit& visit) {
    for (const SourceFile& file : FindFiles(folder, ".yaml")) {
        Problems::Guard({file.path.string()}, [&] { visit(file.name, ReadYaml(file.path)); });
    }
}

// Maps are joined key by key; any other value stands in one file only.
void Join(Node& whole, Node part) {
    if (part.kind == Node::Kind::None) return;
    if (whole.kind == Node::Kind::None) {
        whole = std::move(part);
        return;
    }
    if (whole.kind != Node::Kind::Map || part.kind != Node::Kind::Map) {
        throw Fault(part.place, fmt::format("{} has {} already", whole.place.file, part.key));
    }
    for (Node& item : part.items) {
        if (Node* present = whole.Find(item.key)) {
            Join(*present, std::move(item));
        } else {
            whole.items.push_back(std::move(item));
        }
    }
}

// By name. Each is NAME.yaml, joined with the files in the folder NAME.
std::map<std::string, Node> ReadScenes(const fs::path& folder) {
    std::map<std::string, Node> scenes;
    std::vector<std::pair<std::string, Node>> additions;
    ForFiles(folder, [&](const fs::path& name, Node file) {
        if (name.has_parent_path()) {
            additions.emplace_back(*name.begin(), std::move(file));
        } else {
            scenes[name.stem()] = std::move(file);
        }
    });
    for (auto& [name, file] : additions) Problems::Guard(file.place, [&] { Join(scenes[name], file); });
    return scenes;
}

// The game's readers of the sheets, from the scenes that name them.
class Readers {
public:
    Readers(const std::map<std::string, Node>& scenes, const fs::path& sheets) : sheets(sheets) {
        object->Add<EventManager>();  // the reader of events fills it
        for (const auto& [name, scene] : scenes) Add(scene);
        object->SetActive(true);
    }
    ~Readers() { World::Clear(); }

    SheetReaders BySheet;

private:
    void Add(const Node& node) {
        for (const Node& item : node.items) {
            const Node* sheet = item.Find("DataLink");
            const Type* type = sheet ? Type::Find(item.key) : nullptr;
            if (type && type->isComponent && type->create) {
                auto* const reader = dynamic_cast<SheetReader*>(object->Add(*type).Get());
                if (!reader) continue;
                if (!fs::exists(sheets / sheet->text)) {
                    Problems::Add(sheet->place, fmt::format("there is no sheet {}", sheet->text));
                }
                reader->SkipDownload = true;
                BySheet[reader->DataLink = sheet->text] = reader;
            } else {
                Add(item);
            }
        }
    }

    const fs::path sheets;
    const Ref<Object> object = Object::Create("Sheets", nullptr, false);
};

// The folder that the game reads. What is the same stays untouched, and what no source makes any more goes.
class Output {
public:
    explicit Output(fs::path folder) : folder(std::move(folder)) {}

    void Write(const fs::path& name, const std::string& content) {
        const auto path = folder / name;
        written.insert(name);
        if (!fs::exists(path) || ReadFile(path) != content) ReplaceFile(path, content);
    }
    void WritePack(const fs::path& name, const std::map<std::string, FileBytes>& files) {
        written.insert(name);
        WritePackIfNew(folder / name, files);
    }
    void RemoveOthers() const {
        std::vector<fs::path> others;
        for (const auto& file : fs::recursive_directory_iterator(folder)) {
            if (file.is_regular_file() && !written.contains(fs::relative(file.path(), folder)))
                others.push_back(file.path());
        }
        for (const auto& file : others) fs::remove(file);
    }

private:
    const fs::path folder;
    std::set<fs::path> written;
};

void Set(std::string_view setting) {
    const auto equals = setting.find('=');
    if (equals == setting.npos) throw DataError("expected Type.Field = value");
    const auto key = Trim(setting.substr(0, equals)), value = Trim(setting.substr(equals + 1));
    const StaticField* field = Configure::FindField(key);
    if (!field) throw DataError(fmt::format("there is no setting {}", key));
    // The game takes any other word for false.
    const bool isWord = field->type != &ValueType::Of<bool>() || ParseTruth(value);
    if (!isWord || !Configure::SetValue(key, value)) throw DataError(fmt::format("\"{}\" is no value for it", value));
}

// The lines also hold for the builder, which checks them by that.
std::map<std::string, std::string> ReadConfiguration(const fs::path& folder) {
    std::map<std::string, std::string> texts;
    for (const SourceFile& file : FindFiles(folder, ".txt")) {
        const std::string text = texts[file.name.string()] = ReadFile(file.path);
        int number = 0;
        for (const std::string_view line : Split(text, "\n")) {
            ++number;
            const auto setting = Trim(line.substr(0, line.find('#')));
            if (setting.empty()) continue;
            Problems::Guard({file.path.string(), number, 1}, [&] { Set(setting); });
        }
    }
    return texts;
}

// The first build draws and plays for a minute or two; later ones find it all in the cache.
void Tell(std::string_view step) {
    fmt::print("-- {}\n", step);
    std::fflush(stdout);
}

void Build(const fs::path& sources, const fs::path& content, bool keepGoing) {
    const Parts parts(sources);
    if (Problems::Losses() > 0 && !keepGoing) return;
    AssetBook assets;
    Tell("1/4 pictures");
    AddPictures(sources / "pictures", assets);
    AddFonts(sources / "fonts.yaml", assets);

    Tell("2/4 screens, islands and tables");
    // Each file holds assets by name, each with its class and fields.
    ForFiles(sources / "assets", [&](const fs::path&, const Node& file) {
        for (const Node& asset : file.items) {
            for (const Node& fields : asset.items) {
                if (Type::New<Asset>(fields.key)) {
                    assets.Add(fields.key, asset.key, parts.WithConstants(fields));
                } else {
                    Problems::Add(fields.place, fmt::format("there is no kind of asset {}", fields.key));
                }
            }
        }
    });
    for (const char* extension : {".glb", ".gltf"}) {
        for (const SourceFile& file : FindFiles(sources / "assets", extension)) AddMeshes(file.path, assets);
    }
    // Sounds that templates name. Those that the game asks for by their path lie in the pack.
    for (const SourceFile& file : FindFiles(sources / "assets", ".wav")) {
        assets.Add("Sound", file.name.stem().string(), {file.path.string()},
                   [path = file.path](AssetRecord& sound) { sound.bytes = ReadFile(path); });
    }
    for (const auto& [name, part] : parts.All()) {
        if (part.Find("parameters")) continue;  // to be used only
        Problems::Guard(part.place, [&, &name = name, &part = part] {
            Node object = parts.Expand(part);
            if (!object.Find("name")) object.Set("name", Node::Word(name, part.place));
            AddTree("Template", name, {object}, part.place, assets);
        });
    }
    const auto scenes = ReadScenes(sources / "scenes");
    for (const auto& [name, scene] : scenes) {
        Problems::Guard(scene.place, [&] {
            Node world;
            world.Set("children", scene);
            const Node expanded = parts.Expand(world);
            const Node* objects = expanded.Find("children");
            AddTree("Scene", name, objects ? objects->items : std::vector<Node>(), scene.place, assets);
        });
    }

    const auto configuration = ReadConfiguration(sources / "configuration");
    FieldLists lists;
    for (const auto& [name, scene] : scenes) AddLists(scene, lists);
    for (const auto& [name, part] : parts.All()) AddLists(part, lists);
    const fs::path tables = sources / "sheets";
    const auto sheets = BuildSheets(tables, Readers(scenes, tables).BySheet, lists);

    if (Problems::Losses() > 0 && !keepGoing) return;

    Tell("3/4 portraits, cards and sounds");
    const auto pack = BuildPack(sources, parts, lists, assets);
    const auto films = MakeFilms(sources / "films");

    Tell("4/4 letters, and the pack");
    const std::string shared = WriteBundle(assets.MakeAll());
    if (Problems::Count() > 0 && !keepGoing) return;
    Output output(content);
    output.Write("Scenes/shared.assets", shared);
    for (const auto& [name, text] : configuration) output.Write(fs::path("Scenes") / name, text);
    for (const auto& [name, text] : sheets) output.Write(fs::path("Data") / (name + ".dat"), QavEncoder::Encrypt(text));
    for (const auto& [name, font] : UsedFonts()) output.Write(name, ReadFile(font));
    for (const SourceFile& file : FindFiles(sources / "data", "")) output.Write(file.name, ReadFile(file.path));
    for (const auto& [name, film] : films) output.Write(name, film);
    output.WritePack("packs/content.vp", pack);
    output.RemoveOthers();
    Cache::RemoveOld();
}

}  // namespace

int main(int count, char** arguments) {
    if (count == 4 && arguments[1] == std::string_view("--site")) {
        WriteSite(arguments[2], arguments[3]);
        return 0;
    }
    const bool keepGoing = count == 4 && arguments[1] == std::string_view("--keep-going");
    if (count != 3 && !keepGoing) {
        fmt::print(stderr, "usage: builder [--keep-going] SOURCES CONTENT\n       builder --site CONTENT SITE\n");
        return 2;
    }
    Problems::Guard({"builder"}, [&] { Build(arguments[count - 2], arguments[count - 1], keepGoing); });
    Jobs::Stop();  // the libraries that they use clean up next
    Problems::Print();
    return Problems::Count() > 0 ? 1 : 0;
}
