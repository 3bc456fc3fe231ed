// The content builder: turns the readable sources into what the game reads.
//
//     builder SOURCES CONTENT
//
// It goes through everything and lists all mistakes that it finds; only then does it write.
#include <fmt/format.h>

#include "core/configure.h"
#include "core/util/text.h"
#include "engine/local_file.h"
#include "files.h"
#include "fonts.h"
#include "pack.h"
#include "pictures.h"
#include "save/qav_encoder.h"
#include "sheets.h"
#include "trees.h"

namespace fs = std::filesystem;

namespace {

template <class Visit>
void ForFiles(const fs::path& sources, const char* folder, const Visit& visit) {
    for (const SourceFile& file : FindFiles(sources / folder, ".yaml", {sources / "scenes", sources / "sheets"})) {
        Problems::Guard({file.path.string()}, [&] { visit(file.name.stem().string(), ReadYaml(file.path)); });
    }
}

void WriteIfNew(const fs::path& path, const std::string& content) {
    if (!fs::exists(path) || ReadFile(path) != content) ReplaceFile(path, content);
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
            const auto equals = std::min(setting.find('='), setting.size());
            if (setting.empty()) continue;
            if (!Configure::SetValue(Trim(setting.substr(0, equals)), Trim(setting.substr(std::min(equals + 1, setting.size()))))) {
                Problems::Add({file.path.string(), number, 1}, "there is no such setting, or the value is none for it");
            }
        }
    }
    return texts;
}

void Build(const fs::path& sources, const fs::path& content) {
    const Parts parts(sources);
    AssetBook assets;
    AddPictures(sources / "pictures", assets);
    AddFonts(sources / "fonts.yaml", assets);

    // Each file holds assets by name, each with its class and fields.
    ForFiles(sources, "assets", [&](const std::string&, const Node& file) {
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
    for (const auto& [name, part] : parts.All()) {
        if (part.Find("parameters")) continue;  // to be used only
        Problems::Guard(part.place, [&, &name = name, &part = part] {
            Node object = parts.Expand(part);
            if (!object.Find("name")) {
                Node named;
                named.kind = Node::Kind::Scalar;
                named.text = name;
                object.Set("name", named);
            }
            AddTree("Template", name, {object}, part.place, assets);
        });
    }
    ForFiles(sources, "scenes", [&](const std::string& name, const Node& file) {
        Node world;
        world.Set("children", file);
        const Node expanded = parts.Expand(world);
        const Node* objects = expanded.Find("children");
        AddTree("Scene", name, objects ? objects->items : std::vector<Node>(), file.place, assets);
    });

    const auto configuration = ReadConfiguration(sources / "configuration");
    const auto sheets = BuildSheets(sources / "sheets");

    const auto pack = BuildPack(sources, parts, assets);

    const std::string shared = WriteBundle(assets.MakeAll());
    if (const int count = Problems::Count()) throw std::runtime_error(fmt::format("{} mistakes in the content", count));
    WriteIfNew(content / "Scenes/shared.assets", shared);
    ShipFonts(content);
    for (const auto& [name, text] : configuration) WriteIfNew(content / "Scenes" / name, text);
    for (const SourceFile& file : FindFiles(sources / "data", "")) WriteIfNew(content / file.name, ReadFile(file.path));
    WritePackIfNew(content / "packs/content.vp", pack);
    for (const auto& [name, text] : sheets) WriteIfNew(content / "Data" / (name + ".dat"), QavEncoder::Encrypt(text));
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        fmt::print(stderr, "usage: builder SOURCES CONTENT\n");
        return 2;
    }
    try {
        Build(arguments[1], arguments[2]);
        return 0;
    } catch (const std::exception& error) {
        Problems::Print();
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
