// The content builder: turns the readable sources into what the game reads.
//
//     builder SOURCES CONTENT
//
// It goes through everything and lists all mistakes that it finds; only then does it write.
#include <fmt/format.h>

#include "engine/local_file.h"
#include "pictures.h"
#include "trees.h"

namespace fs = std::filesystem;

namespace {

template <class Visit>
void ForFiles(const fs::path& folder, const Visit& visit) {
    if (!fs::exists(folder)) return;
    for (const auto& file : fs::recursive_directory_iterator(folder)) {
        if (file.path().extension() == ".yaml") {
            Problems::Guard({file.path().string()}, [&] { visit(file.path().stem().string(), ReadYaml(file.path())); });
        }
    }
}

void AddTree(std::string kind, const std::string& name, std::vector<Node> objects, const Place& place, AssetBook& assets,
             AssetBook::Ships ships) {
    assets.Add(std::move(kind), name, place, [objects = std::move(objects), &assets](AssetRecord& record) {
        StoredTree tree = BuildTree(objects, assets);
        record.fields.Set("Assets", Data::List(tree.assets.begin(), tree.assets.end()));
        record.bytes = ToBytes(tree.objects);
    }, ships);
}

void WriteIfNew(const fs::path& path, const std::string& content) {
    if (!fs::exists(path) || ReadFile(path) != content) ReplaceFile(path, content);
}

void Build(const fs::path& sources, const fs::path& content) {
    const Parts parts(sources / "templates", sources / "constants.yaml");
    AssetBook assets;
    AddPictures(sources / "pictures", assets);

    // Each file holds assets by name, each with its class and fields.
    ForFiles(sources / "assets", [&](const std::string&, const Node& file) {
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
            AddTree("Template", name, {object}, part.place, assets, AssetBook::Ships::WhenUsed);
        });
    }
    ForFiles(sources / "scenes", [&](const std::string& name, const Node& file) {
        Node world;
        world.Set("children", file);
        const Node expanded = parts.Expand(world);
        const Node* objects = expanded.Find("children");
        AddTree("Scene", name, objects ? objects->items : std::vector<Node>(), file.place, assets, AssetBook::Ships::Always);
    });

    const std::string shared = WriteBundle(assets.MakeAll());
    if (const int count = Problems::Print()) throw std::runtime_error(fmt::format("{} mistakes in the content", count));
    WriteIfNew(content / "Scenes/shared.assets", shared);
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
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
