/*
 * Keeps assets by kind and name and builds each at most once, when it is first needed. Add stores
 * an entry with the function that will fill its record; Use looks an entry up, turns to the shared
 * book if it has none, and makes it. While fields are read, AssetLinks leads references back to
 * Use, so an asset's record comes after those of the assets it refers to. MakeAll makes what
 * always ships and hands over the records gathered so far.
 */
#include "assets.h"

#include <fmt/format.h>

namespace {

class AssetLinks : public Links {
public:
    explicit AssetLinks(AssetBook& book) : book(book) {}
    Entity* FindEntity(const Data&) override { throw DataError("an asset can't refer to objects"); }
    std::shared_ptr<Asset> FindAsset(std::string_view kind, const std::string& name) override {
        if (kind != "Asset") return book.Use(kind, name);
        // Kind "Asset" leaves the kind open and has it before the first space of the name: "Sprite
        // Big Logo" looks up the Sprite "Big Logo".
        const auto space = name.find(' ');
        return book.Use(name.substr(0, space), name.substr(space + 1));
    }

private:
    AssetBook& book;
};

}  // namespace

void AssetBook::Add(std::string kind, std::string name, Place place, std::function<void(AssetRecord&)> make,
                    Ships ships) {
    const std::string key = kind + ' ' + name;
    if (const auto known = entries.find(key); known != entries.end()) {
        Problems::Add(place, fmt::format("{} {} is there already, in {}", kind, name, known->second.place.file));
        return;
    }
    entries[key] = {std::move(kind), std::move(name), std::move(place), std::move(make), ships};
}

void AssetBook::Add(std::string kind, std::string name, const Node& fields) {
    Add(kind, name, fields.place, [this, kind, fields](AssetRecord& record) {
        const Type& type = *Type::Find(kind);
        // Each field is first read into this throwaway asset, so a value that doesn't fit is
        // reported and stays out of the record, while the others go on.
        const auto probe = Type::New<Asset>(kind);
        AssetLinks links(*this);
        record.fields = Data::Map();
        for (const Node& value : fields.items) {
            if (!value.IsWhole()) continue;
            Problems::Guard(value.place, [&] {
                const Field* field = type.FindField(value.key);
                if (!field) throw Fault(value.place, fmt::format("{} has no field {}", kind, value.key));
                Data data = value.ToData();
                field->type->read(field->In(dynamic_cast<void*>(probe.get())), data, links);
                record.fields.Set(value.key, std::move(data));
            });
        }
    });
}

std::shared_ptr<Asset> AssetBook::Use(std::string_view kind, const std::string& name) {
    const auto found = entries.find(fmt::format("{} {}", kind, name));
    if (found == entries.end()) {
        if (shared) return shared->Use(kind, name);
        throw DataError(fmt::format("there is no {} \"{}\"", kind, name));
    }
    Make(found->second);
    return found->second.asset;
}

void AssetBook::Make(Entry& entry) {
    if (entry.state == Entry::Making) throw DataError(fmt::format("{} {} refers to itself", entry.kind, entry.name));
    if (entry.state != Entry::Waiting) return;
    // Set before anything is read, so that a chain of references leading back here throws instead
    // of recursing without end.
    entry.state = Entry::Making;
    entry.asset = Type::New<Asset>(entry.kind);
    entry.asset->Name = entry.name;
    AssetRecord record{entry.kind, entry.name, {}, {}};
    Problems::Guard(entry.place, [&] {
        entry.make(record);
        AssetLinks links(*this);
        const Asset& fresh = *entry.asset;
        if (!record.fields.IsNone()) {
            detail::ReadRecord(typeid(fresh), dynamic_cast<void*>(entry.asset.get()), record.fields, links);
        }
        if (record.bytes.empty()) entry.asset->OnLoad({});  // has nothing but its fields, and may find fault with them
    });
    entry.state = Entry::Made;
    records.push_back(std::move(record));
}

std::vector<AssetRecord> AssetBook::MakeAll() {
    for (auto& [key, entry] : entries) {
        if (entry.ships == Ships::Always) Make(entry);
    }
    return std::move(records);
}
