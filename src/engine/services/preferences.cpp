/*
 * Keeps the values in a map in memory and writes the whole map to one file on a worker thread.
 * Access goes through TheStore, which reads the file at first use and again when the data folder
 * has changed. Setters just raise a flag; StoreChanges begins a write if none is running, and
 * Flush waits for it. The map has no lock, and the worker never touches it.
 */
#include "engine/services/preferences.h"

#include <chrono>
#include <map>

#include "engine/objects/data.h"
#include "engine/objects/time.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "engine/services/workers.h"

namespace {

constexpr auto FileName = "preferences";
const OwnName name(FileName);

struct Store {
    std::filesystem::path file;
    std::map<std::string, Data, std::less<>> values;
    bool changed = false;
    std::future<bool> writing;  // whether it went well
    Workers disk{1};

    void Read() {
        values.clear();
        changed = false;
        if (!std::filesystem::exists(file)) return;
        try {
            const Data stored = FromBytes(ReadFile(file));
            for (const auto& [key, value] : stored.Entries()) values[key] = value;
        } catch (const std::runtime_error& error) {
            Log::Error("{}: {}; kept as {}", file.string(), error.what(), PutAside(file).string());
            values.clear();
        }
    }

    bool IsWriting() const {
        using namespace std::chrono_literals;
        // Waiting for no time merely asks for the state. A future without a task must not be
        // asked, hence valid() first.
        return writing.valid() && writing.wait_for(0s) != std::future_status::ready;
    }

    // On a thread of its own: a disk takes longer than a frame may.
    void Write() {
        if (!std::exchange(changed, false)) return;  // after an error, the next change tries again
        // Doesn't block: StoreChanges comes here only when IsWriting says no, and Finish has
        // already taken the result.
        if (writing.valid()) writing.get();
        // Path and bytes are copied on the calling thread, so the values may change while the disk
        // is busy.
        std::packaged_task<bool()> write([to = file, bytes = ToBytes(Data::Map(values.begin(), values.end()))] {
            try {
                ReplaceFile(to, bytes);
                return true;
            } catch (const std::runtime_error& error) {
                Log::Error("the preferences could not be stored: {}", error.what());
                return false;
            }
        });
        writing = write.get_future();
        // The queue takes tasks without a result, so this one is wrapped in another. Its own
        // future, taken before the move, still tells the outcome.
        disk.Add(Workers::Task(std::move(write)));
    }

    void Finish() {
        // A write that failed raises the flag again, which gives the whole map one more try below.
        if (writing.valid() && !writing.get()) changed = true;  // there may be no next change
        Write();
        if (writing.valid()) writing.get();
    }
};

Store& TheStore() {
    static Store store;
    const auto file = Paths::Persistent() / FileName;
    if (store.file != file) {
        // At first the path is empty and nothing has changed, so this does nothing. After a move
        // of the data folder it stores pending changes in the old file, and so must come before
        // the new path is set.
        store.Finish();
        store.file = file;
        store.Read();
    }
    return store;
}

const Data& Get(std::string_view key) {
    static const Data none;
    const auto& values = TheStore().values;
    const auto found = values.find(key);
    return found == values.end() ? none : found->second;
}

void Set(std::string key, Data value) {
    Data& stored = TheStore().values[std::move(key)];
    // An equal value leaves the flag down, so setting the same one in every frame causes no
    // writes.
    if (stored == value) return;
    stored = std::move(value);
    TheStore().changed = true;
}

}  // namespace

bool Preferences::Has(std::string_view key) { return !Get(key).IsNone(); }

std::string Preferences::Text(std::string_view key, std::string fallback) {
    return Get(key).IsText() ? Get(key).Text() : fallback;
}

std::int64_t Preferences::Integer(std::string_view key, std::int64_t fallback) {
    return Get(key).IsInteger() ? Get(key).Integer() : fallback;
}

float Preferences::Float(std::string_view key, float fallback) {
    // A stored integer gives the fallback here: after SetInteger with 3, Float with a fallback of
    // 1 gives 1.
    return Get(key).IsNumber() && !Get(key).IsInteger() ? static_cast<float>(Get(key).Number()) : fallback;
}

void Preferences::SetText(std::string key, std::string value) { Set(std::move(key), std::move(value)); }
void Preferences::SetInteger(std::string key, std::int64_t value) { Set(std::move(key), value); }
void Preferences::SetFloat(std::string key, float value) { Set(std::move(key), static_cast<double>(value)); }

void Preferences::Delete(std::string_view key) {
    auto& values = TheStore().values;
    const auto found = values.find(key);
    if (found == values.end()) return;
    values.erase(found);
    TheStore().changed = true;
}

void Preferences::DeleteAll() {
    // Or-ed, so that a change still waiting to be written is not forgotten when the map is already
    // empty.
    TheStore().changed |= !TheStore().values.empty();
    TheStore().values.clear();
}

void Preferences::StoreChanges() {
    if (Time::IsVirtual()) return Flush();
    if (!TheStore().IsWriting()) TheStore().Write();
}

void Preferences::Flush() { TheStore().Finish(); }
