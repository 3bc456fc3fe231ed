/*
 * Writes and reads bundles, single files that hold many assets behind an index. Opening one reads
 * only the index; Decode makes an asset when it is asked for, reads its fields, resolves its
 * references through LinksOf and gives it its bytes. An entry remembers its asset weakly, so an
 * asset in use is shared and an unused one goes away, unless Load keeps them all. References reach
 * back to earlier entries or over to the shipped bundle, and this order is what keeps the locks of
 * decoding threads from waiting in a circle.
 */
#include "engine/objects/bundle.h"

#include <cstring>

#include "engine/draw/texture.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "engine/services/paths.h"

namespace {

// The file: this mark, the size of the index, the index, and the assets' own bytes. All begin at a multiple of 16.
constexpr std::string_view mark = "ASSETS 1";
// The mark takes 8 bytes and the size of the index another 8.
constexpr size_t headSize = 16;

// Rounds up to the next multiple: 17 gives 32, and 16 stays 16.
size_t Aligned(size_t position) { return (position + 15) / 16 * 16; }

// The first space divides the two, so a name may hold spaces but a kind may not.
std::string KeyOf(std::string_view kind, std::string_view name) { return std::string(kind) + ' ' + std::string(name); }

// Names the asset already; those that refer to it pass it on as it is.
class DamagedAsset : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

size_t CheckedSize(const Data& number, size_t limit) {
    const std::int64_t value = number.Integer();
    // The limit itself is allowed, so that an empty asset can stand at the very end.
    if (value < 0 || static_cast<std::uint64_t>(value) > limit) throw DataError("damaged data: a place beyond the end");
    return static_cast<size_t>(value);
}

}  // namespace

// An asset sees the earlier ones of its bundle, so no two can wait for each other.
class Bundle::LinksOf : public Links {
public:
    LinksOf(Bundle& bundle, size_t index) : bundle(bundle), index(index) {}

    Entity* FindEntity(const Data&) override { throw DataError("an asset can't refer to objects"); }
    std::shared_ptr<Asset> FindAsset(std::string_view kind, const std::string& name) override {
        // Where any kind of asset may stand, its name follows its kind.
        const auto found = bundle.places.find(kind == "Asset" ? name : KeyOf(kind, name));
        // While entry 5 is decoded its lock is held, so it gets entry 4 from here but neither
        // itself nor 7. Those are treated as not found in this bundle.
        if (found != bundle.places.end() && found->second < index) return bundle.Decode(found->second);
        const auto shipped = Shipped();
        // Asking the shipped bundle from within itself would go round the rule of order above.
        if (shipped.get() == &bundle) return nullptr;
        // Takes a name such as "Sound door" apart into kind and name.
        const auto space = name.find(' ');
        return kind == "Asset" ? shipped->Find(name.substr(0, space), name.substr(space + 1))
                               : shipped->Find(kind, name);
    }

private:
    Bundle& bundle;
    const size_t index;
};

Bundle::Bundle(std::string label, FileBytes file) : label(std::move(label)) {
    try {
        const auto text = file.Text();
        if (!text.starts_with(mark) || text.size() < headSize) throw DataError("no bundle");
        std::uint64_t indexSize;
        std::memcpy(&indexSize, text.data() + mark.size(), sizeof indexSize);
        if (indexSize > text.size() - headSize) throw DataError("damaged data: ends too early");
        const Data index = FromBytes(text.substr(headSize, indexSize));
        // A bundle without assets ends with its index, say at 21, before the aligned 32; the start
        // must not lie beyond the text.
        const auto content = text.substr(std::min(Aligned(headSize + indexSize), text.size()));
        // Assets hold this pair through their bytes, so the file and the label they point into
        // outlive the bundle.
        const auto keep = std::make_shared<const std::pair<FileBytes, std::string>>(file, this->label);
        for (const Data& item : index.Items()) {
            auto entry = std::make_unique<Entry>();
            entry->kind = item["kind"].Text();
            entry->name = item["name"].Text();
            entry->fields = item["fields"];
            const size_t position = CheckedSize(item["at"], content.size());
            // Only what follows the position is left for the size. The position was checked just
            // before, so the difference can't go below zero.
            const size_t size = CheckedSize(item["size"], content.size() - position);
            entry->bytes = {content.substr(position, size), keep, keep->second};
            places.emplace(KeyOf(entry->kind, entry->name), entries.size());
            entries.push_back(std::move(entry));
        }
    } catch (const DataError& error) {
        throw std::runtime_error(fmt::format("{}: {}", this->label, error.what()));
    }
}

// Opens a part of a file as a bundle and decodes all of it in a job. A size of 0 means everything
// from the position to the end.
Promise<std::shared_ptr<Bundle>> Bundle::Load(std::filesystem::path file, size_t position, size_t size,
                                              const std::string& name) {
    std::string label = name.empty() ? file.string() : fmt::format("{} in {}", name, file.string());
    return Jobs::Run([file = std::move(file), position, size, label = std::move(label)] {
        const FileBytes whole = MapFile(file);
        if (position > whole.size() || size > whole.size() - position) {
            throw std::runtime_error(label + ": the file ends before it");
        }
        const auto bundle =
            std::make_shared<Bundle>(label, whole.Slice(position, size ? size : whole.size() - position));
        // The entries hold their assets only weakly; without this they would be gone again when
        // the job ends.
        bundle->kept = bundle->All();
        for (const auto& asset : bundle->kept) {
            if (const auto texture = std::dynamic_pointer_cast<Texture>(asset)) texture->Prepare();
        }
        return bundle;
    });
}

// Opens the shared bundle on first use, and again when its path has changed. The lock is held
// while it opens, so threads that ask at once get the same one. An earlier bundle lives on for
// those who still hold it.
std::shared_ptr<Bundle> Bundle::Shipped() {
    static std::mutex mutex;
    static std::filesystem::path openPath;
    static std::shared_ptr<Bundle> open;
    const std::lock_guard lock(mutex);
    const auto path = Paths::Shipped() / "Scenes/shared.assets";
    if (!open || path != openPath) {
        if (!std::filesystem::exists(path)) {
            throw std::runtime_error(
                fmt::format("the game's content is missing: there is no {}; install the game anew", path.string()));
        }
        open = std::make_shared<Bundle>(path.string(), MapFile(path));
        openPath = path;
    }
    return open;
}

// Null means that there is no such asset; one that can't be decoded raises an error.
std::shared_ptr<Asset> Bundle::Find(std::string_view kind, std::string_view name) {
    const auto found = places.find(KeyOf(kind, name));
    return found == places.end() ? nullptr : Decode(found->second);
}

std::vector<std::shared_ptr<Asset>> Bundle::All() {
    if (!kept.empty()) return kept;
    std::vector<std::shared_ptr<Asset>> all(entries.size());
    Jobs::ForEach(all.size(), [&](size_t i) { all[i] = Decode(i); });
    return all;
}

std::shared_ptr<Asset> Bundle::Decode(size_t index) {
    Entry& entry = *entries[index];
    // A second thread that wants the same asset waits here and then finds it finished, so it isn't
    // decoded twice.
    const std::lock_guard lock(entry.mutex);
    if (auto known = entry.asset.lock()) return known;
    try {
        auto asset = Type::New<Asset>(entry.kind);
        if (!asset) throw DataError("unknown kind of asset");
        asset->Name = entry.name;
        LinksOf links(*this, index);
        // A scene names many assets. They are decoded side by side before it takes them one by one.
        std::vector<std::shared_ptr<Asset>> needed;
        // The list holds these assets until the fields have taken them. The entries know them only
        // weakly, so they would have to be decoded a second time otherwise.
        if (const Data* names = entry.fields.Find("Assets")) {
            needed.resize(names->Items().size());
            Jobs::ForEach(needed.size(),
                          [&](size_t i) { needed[i] = links.FindAsset("Asset", names->Items()[i].Text()); });
        }
        if (!entry.fields.IsNone()) {
            Asset& fresh = *asset;
            // The cast gives the address of the whole object, which matches the type that typeid
            // tells, not that of its Asset part.
            detail::ReadRecord(typeid(fresh), dynamic_cast<void*>(&fresh), entry.fields, links);
        }
        asset->OnLoad(entry.bytes);
        // Noted only after OnLoad, so an asset that failed is never handed out half read, and the
        // next request tries again.
        entry.asset = asset;
        return asset;
    } catch (const DamagedAsset&) {
        // The error already names the asset at fault, so those that refer to it don't wrap it once
        // more.
        throw;
    } catch (const std::exception& error) {
        throw DamagedAsset(fmt::format("{}: {} \"{}\": {}", label, entry.kind, entry.name, error.what()));
    }
}

// Lays the file out the way the constructor reads it. Positions count from the start of the
// content and not of the file, so the index doesn't depend on its own length. Records of 20 and 5
// bytes stand at 0 and 32. References reach only earlier records, so the order given here matters.
std::string WriteBundle(const std::vector<AssetRecord>& records) {
    Data::List index;
    size_t position = 0;
    for (const AssetRecord& record : records) {
        Data item;
        item.Set("kind", record.kind);
        item.Set("name", record.name);
        if (!record.fields.IsNone()) item.Set("fields", record.fields);
        item.Set("at", static_cast<std::int64_t>(position));
        item.Set("size", static_cast<std::int64_t>(record.bytes.size()));
        index.push_back(std::move(item));
        position = Aligned(position + record.bytes.size());
    }
    const std::string head = ToBytes(std::move(index));
    const std::uint64_t headLength = head.size();
    std::string file(mark);
    file.append(reinterpret_cast<const char*>(&headLength), sizeof headLength);
    file += head;
    for (const AssetRecord& record : records) {
        // Fills up with zeros to the same steps as above. The content starts at a multiple of 16,
        // so the places in the file agree with those in the index.
        file.resize(Aligned(file.size()));
        file += record.bytes;
    }
    return file;
}

// Gives nothing for a missing file, and equally for a name that StaysInFolder turns down.
std::optional<std::string> ShippedText(const std::string& name) {
    const auto path = Paths::Shipped() / "Scenes" / (name + ".txt");
    if (!StaysInFolder(name) || !std::filesystem::exists(path)) return std::nullopt;
    return ReadFile(path);
}
