// The assets of one bundle by kind and name. Each is made when something refers to it, so that it stands before that in
// the file, and is checked by making the real thing.
#pragma once

#include <functional>
#include <map>

#include "engine/objects/bundle.h"
#include "source.h"

class AssetBook {
public:
    explicit AssetBook(AssetBook* shared = nullptr) : shared(shared) {}  // what the others may refer to as well

    enum class Ships { Always, WhenUsed };
    void Add(std::string kind, std::string name, Place place, std::function<void(AssetRecord&)> make,
             Ships ships = Ships::Always);
    // Described fields from a source.
    void Add(std::string kind, std::string name, const Node& fields);

    // A DataError when there is none.
    std::shared_ptr<Asset> Use(std::string_view kind, const std::string& name);

    std::vector<AssetRecord> MakeAll();

private:
    struct Entry {
        std::string kind, name;
        Place place;
        std::function<void(AssetRecord&)> make;
        Ships ships;
        enum { Waiting, Making, Made } state = Waiting;
        std::shared_ptr<Asset> asset;
    };
    void Make(Entry& entry);

    AssetBook* const shared;
    std::map<std::string, Entry> entries;  // by kind and name
    std::vector<AssetRecord> records;
};
