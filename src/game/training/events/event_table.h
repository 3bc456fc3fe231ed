// The events of one kind, in the order of their table, and which of them have been played.
#pragma once

#include <algorithm>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <vector>

#include "core/util/weighted_draw.h"
#include "engine/services/log.h"
#include "game/training/events/event_kinds.h"
#include "game/training/events/save_id_set.h"

// What can be done without knowing the kind.
class AnyEventTable {
public:
    explicit AnyEventTable(std::string entry) : Played(std::move(entry)) {}
    virtual ~AnyEventTable() = default;

    SaveIdSet Played;  // may also hold events that have left the table

    size_t size() const { return places.size(); }
    bool empty() const { return places.empty(); }
    virtual void Clear() = 0;  // the events, not what has been played
    virtual Ikusei::Event& At(size_t place) = 0;
    Ikusei::Event* FindEvent(const std::string& id) { return places.contains(id) ? &At(places.at(id)) : nullptr; }

    bool HasPlayed(const Ikusei::Event& event) const { return Played.Contains(event.SaveId); }
    // Both write the entry.
    void ForgetPlayed() {
        Played.Clear();
        Played.Write();
    }
    void MarkAllPlayed() {
        Played.Clear();
        for (size_t place = 0; place < size(); ++place) Played.Add(At(place).SaveId);
        Played.Write();
    }

protected:
    std::unordered_map<std::string, size_t> places;  // by id
};

template <class Kind>
class EventTable : public AnyEventTable {
public:
    using AnyEventTable::AnyEventTable;

    // The first event with an id keeps it.
    bool Add(Kind event) {
        if (!places.emplace(event.Id, events.size()).second) {
            Log::Error("ID: {0} は既に登録した", event.Id);
            return false;
        }
        events.push_back(std::move(event));
        return true;
    }
    void Clear() override {
        events.clear();
        places.clear();
    }

    auto begin() const { return events.begin(); }
    auto end() const { return events.end(); }
    Kind& At(size_t place) override { return events.at(place); }
    const Kind* Find(const std::string& id) const { return places.contains(id) ? &events[places.at(id)] : nullptr; }

    template <class Test>
    std::vector<const Kind*> Where(const Test& test) const {
        std::vector<const Kind*> found;
        for (const Kind& event : events) {
            if (test(event)) found.push_back(&event);
        }
        return found;
    }

private:
    std::vector<Kind> events;
};

// Each as likely as the others; none from an empty list.
template <class Kind>
const Kind* AnyOf(const std::vector<const Kind*>& events) {
    return events.empty() ? nullptr : DrawEvenly(events);
}

template <class Kind>
const Kind& WithTitle(const EventTable<Kind>& table, typename Kind::Titles title) {
    const auto found = std::ranges::find(table, title, &Kind::Title);
    if (found == table.end()) throw std::out_of_range(fmt::format("key {0} is not found.", EnumName(title)));
    return *found;
}
