// The record store's index: all records in the order of their keys. The lowest bit of a key takes no part in it, so two
// keys that differ in nothing else name the same record.
#pragma once

#include "save/cabinet/byte_span.h"

#include <array>
#include <cstdint>
#include <iterator>
#include <memory>
#include <random>
#include <ranges>

namespace VelkorCabinet {

struct Record {
    uint64_t Key = 0;
    ByteSpan Data;
    uint8_t Levels = 1;
    bool IsDirty = false;    // changed since the last commit
    bool IsDeleted = false;  // leaves the index with the next commit

    // The next record on each level. They stand behind the record, in the same piece of memory: a second piece for each
    // of a million records would double the time to open them.
    Record** Forward() { return reinterpret_cast<Record**>(this + 1); }

    static Record* New(uint64_t key, ByteSpan data, int levels);
    static void Delete(Record* record);
};

class RecordSkipList {
public:
    static constexpr int MaxLevel = 20;
    class Range;

    RecordSkipList() = default;
    RecordSkipList(const RecordSkipList&) = delete;
    RecordSkipList& operator=(const RecordSkipList&) = delete;
    ~RecordSkipList() { Clear(); }

    Record* Search(uint64_t key) const;
    Record& Insert(uint64_t key, ByteSpan data);  // replaces the value of a record that is there
    bool Remove(uint64_t key);
    void Clear();

    Range Items() const;                                     // fails when records come or go meanwhile
    Range SearchRange(uint64_t first, uint64_t last) const;  // both included; goes on among whatever records there are

private:
    using Path = std::array<Record*, MaxLevel + 1>;  // on each level the last record before a key

    Record* find(uint64_t key, Path& before) const;

    const std::unique_ptr<Record, decltype(&Record::Delete)> head{Record::New(0, {}, MaxLevel + 1), Record::Delete};
    int topLevel = 0;
    uint32_t version = 0;  // counts the records that came or went
    std::mt19937 random;
};

class RecordSkipList::Range : public std::ranges::view_interface<Range> {
public:
    class Iterator {
    public:
        using value_type = Record;
        using difference_type = std::ptrdiff_t;

        Record& operator*() const { return *at; }
        Iterator& operator++();
        void operator++(int) { ++*this; }
        bool operator==(std::default_sentinel_t) const { return !at || at->Key / 2 > last / 2; }

    private:
        friend Range;
        Iterator(const Range& range, Record* record)
            : list(range.list),
              at(record),
              key(record ? record->Key : 0),
              last(range.last),
              version(list->version),
              strict(range.strict) {}

        const RecordSkipList* list;
        Record* at;
        uint64_t key, last;
        uint32_t version;
        bool strict;
    };

    Iterator begin() const;
    std::default_sentinel_t end() const { return {}; }

private:
    friend RecordSkipList;
    Range(const RecordSkipList& source, uint64_t from, uint64_t to, bool isStrict)
        : list(&source), first(from), last(to), strict(isStrict) {}

    const RecordSkipList* list;
    uint64_t first, last;
    bool strict;
};

}  // namespace VelkorCabinet
