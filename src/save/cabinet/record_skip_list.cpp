/*
 * Keeps the records sorted in linked lists stacked by level: level 0 links all of them, and higher
 * levels skip over more and more. find walks from the top level down and notes the last record
 * ahead of the key on each, which is where Insert and Remove relink. A version number lets
 * iterators notice that records came or went.
 */
#include "save/cabinet/record_skip_list.h"

#include <algorithm>
#include <bit>
#include <stdexcept>
#include <utility>

namespace VelkorCabinet {

Record* Record::New(uint64_t key, ByteSpan data, int levels) {
    // With pointers of 8 bytes, three levels take 24 bytes behind the record. Memory obtained this
    // way must go back through Delete, not through a delete expression.
    void* const place = ::operator new(sizeof(Record) + levels * sizeof(Record*));
    const auto record = new (place) Record{.Key = key, .Data = std::move(data), .Levels = static_cast<uint8_t>(levels)};
    std::uninitialized_fill_n(record->Forward(), levels, nullptr);
    return record;
}

void Record::Delete(Record* record) {
    record->~Record();
    ::operator delete(record);
}

// The first record that does not come before the key.
Record* RecordSkipList::find(uint64_t key, Path& before) const {
    Record* at = head.get();
    for (int level = topLevel; level >= 0; --level) {
        for (Record* next; (next = at->Forward()[level]) && next->Key / 2 < key / 2;) at = next;
        // Entries above topLevel stay unset, so Insert has to fill them with the head before it
        // uses them.
        before[level] = at;
    }
    return at->Forward()[0];
}

Record* RecordSkipList::Search(uint64_t key) const {
    Path before;
    Record* const record = find(key, before);
    return record && record->Key / 2 == key / 2 ? record : nullptr;
}

Record& RecordSkipList::Insert(uint64_t key, ByteSpan data) {
    Path before;
    if (Record* const found = find(key, before); found && found->Key / 2 == key / 2) {
        // The record keeps its former Key, lowest bit included, and version stays the same, so
        // running iterators go on undisturbed.
        found->Data = std::move(data);
        return *found;
    }
    // Counts the ones at the low end: a number ending in binary 0111 gives level 3, thus four
    // links. About half of the records get level 0 alone.
    const int level = std::min<int>(std::countr_one(random()), MaxLevel);
    while (topLevel < level) before[++topLevel] = head.get();
    Record* const record = Record::New(key, std::move(data), level + 1);
    for (int i = 0; i <= level; ++i) record->Forward()[i] = std::exchange(before[i]->Forward()[i], record);
    ++version;
    return *record;
}

bool RecordSkipList::Remove(uint64_t key) {
    Path before;
    Record* const record = find(key, before);
    if (!record || record->Key / 2 != key / 2) return false;
    for (int i = 0; i < record->Levels; ++i) before[i]->Forward()[i] = record->Forward()[i];
    while (topLevel > 0 && !head->Forward()[topLevel]) --topLevel;
    ++version;
    Record::Delete(record);
    return true;
}

void RecordSkipList::Clear() {
    // The next link is read before Delete frees the record that holds it.
    for (Record* record = head->Forward()[0]; record;) Record::Delete(std::exchange(record, record->Forward()[0]));
    std::fill_n(head->Forward(), MaxLevel + 1, nullptr);
    topLevel = 0;
    ++version;
}

RecordSkipList::Range RecordSkipList::Items() const { return {*this, 0, ~uint64_t(0), true}; }

RecordSkipList::Range RecordSkipList::SearchRange(uint64_t first, uint64_t last) const {
    return {*this, first, last, false};
}

RecordSkipList::Range::Iterator RecordSkipList::Range::begin() const {
    Path before;
    return {*this, list->find(first, before)};
}

RecordSkipList::Range::Iterator& RecordSkipList::Range::Iterator::operator++() {
    const bool changed = std::exchange(version, list->version) != list->version;
    if (changed && strict) throw std::runtime_error("Collection was modified after the enumerator was instantiated.");
    Path before;
    if (changed) at = list->find(key, before);  // the record may be gone
    // If record 10 is gone, find(10) already gives the next one, say 14, and a further step would
    // skip it. If 10 is still there, the step leads on from it.
    if (at && at->Key / 2 == key / 2) at = at->Forward()[0];
    if (at) key = at->Key;
    return *this;
}

}  // namespace VelkorCabinet
