// A set of events by their `SaveId`, and the entry of the save store that keeps it: "12,-5".
#pragma once

#include <cstdint>
#include <string>
#include <vector>

class SaveIdSet {
public:
    explicit SaveIdSet(std::string entry) : entry(std::move(entry)) {}

    bool Contains(int32_t saveId) const;
    void Add(int32_t saveId);
    bool Remove(int32_t saveId);  // false when it was not there
    void Clear() { saveIds.clear(); }

    // In the store's memory; whoever stores it next takes the entry to the device.
    void Load();  // adds what the entry holds. A part that is no number is passed over
    void Write() const;
    void DeleteEntry() const;

private:
    std::string entry;
    std::vector<int32_t> saveIds;  // in the order in which they came
};
