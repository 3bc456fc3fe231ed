// Assets in a file, or in a part of one.
//
// The file is looked into, not read whole. Assets are decoded on worker threads, refer to others of their bundle or to
// those that are shipped beside the program, and live as long as somebody uses them.
#pragma once

#include <filesystem>
#include <mutex>
#include <unordered_map>

#include "engine/objects/promise.h"
#include "engine/objects/type.h"
#include "engine/services/file_bytes.h"

class Bundle {
public:
    // Comes with all its assets decoded, and keeps them until it goes itself. A missing or damaged file rejects the
    // promise. A size of 0 reaches to the end of the file; messages call a part of it by its name.
    static Promise<std::shared_ptr<Bundle>> Load(std::filesystem::path file, size_t position = 0, size_t size = 0,
                                                 const std::string& name = {});

    // What scenes refer to, shipped beside the program. Each asset is decoded when it is first needed.
    static std::shared_ptr<Bundle> Shipped();

    // By name and type; none when there is no such asset. On the shipped ones this may take a while: use a job.
    template <class T>
    std::shared_ptr<T> Get(std::string_view name) {
        return std::dynamic_pointer_cast<T>(Find(TypeName<T>(), name));
    }
    std::shared_ptr<Asset> Find(std::string_view kind, std::string_view name);
    std::vector<std::shared_ptr<Asset>> All();  // in the order of the file

    // Looks into the file; raises an error when it is damaged.
    Bundle(std::string label, FileBytes bytes);

private:
    struct Entry {
        std::string kind, name;
        Data fields;
        AssetBytes bytes;
        std::mutex mutex;
        std::weak_ptr<Asset> asset;
    };
    class LinksOf;

    std::shared_ptr<Asset> Decode(size_t index);

    const std::string label;  // for messages
    std::vector<std::unique_ptr<Entry>> entries;
    std::unordered_map<std::string, size_t> places;  // by kind and name
    std::vector<std::shared_ptr<Asset>> kept;
};

// For the content builder. References must lead to earlier records.
struct AssetRecord {
    std::string kind, name;
    Data fields;
    std::string bytes;
};
std::string WriteBundle(const std::vector<AssetRecord>& records);

// A text file shipped beside the program, such as a configuration; none when there is no such file.
std::optional<std::string> ShippedText(const std::string& name);
