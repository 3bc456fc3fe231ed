// The records of a table in the order of their lines, also found by a key. A record keeps its address.
#pragma once

#include <deque>
#include <unordered_map>
#include <vector>

#include "content/sheets/sheet.h"

template <class Key, class Row>
class KeyedRows {
public:
    // False when the key is taken; the first record stays.
    bool TryAdd(const Key& key, Row row) {
        if (!places.try_emplace(key, rows.size()).second) return false;
        rows.push_back(std::move(row));
        return true;
    }
    // A key that is taken is a mistake in that cell of the sheet.
    void Add(Key key, Row row, const SheetRow& line, size_t cell = 0) {
        if (!TryAdd(key, std::move(row))) line.Fail(cell, "an id that no line above has");
    }

    // None when there is no such key.
    const Row* Find(const Key& key) const {
        const auto place = places.find(key);
        return place == places.end() ? nullptr : &rows[place->second];
    }
    Row* Find(const Key& key) { return const_cast<Row*>(static_cast<const KeyedRows&>(*this).Find(key)); }

    template <class Test>
    const Row* First(Test matches) const {
        for (const Row& row : rows) {
            if (matches(row)) return &row;
        }
        return nullptr;
    }
    template <class Test>
    std::vector<const Row*> Where(Test matches) const {
        std::vector<const Row*> found;
        for (const Row& row : rows) {
            if (matches(row)) found.push_back(&row);
        }
        return found;
    }
    std::vector<const Row*> All() const {
        return Where([](const Row&) { return true; });
    }

    size_t size() const { return rows.size(); }
    bool empty() const { return rows.empty(); }
    const Row& at(size_t position) const { return rows.at(position); }
    auto begin() const { return rows.begin(); }
    auto end() const { return rows.end(); }
    auto begin() { return rows.begin(); }
    auto end() { return rows.end(); }

private:
    std::deque<Row> rows;
    std::unordered_map<Key, size_t> places;
};
