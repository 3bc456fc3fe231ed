/*
 * Turns the text of a bucket index into a map from content name to file record. The constructor
 * eats the text from the front, field by field, and throws at the first record it can't accept, so
 * no half-filled Bucket comes out. Merge then lays one index over another.
 */
#include "content/cfs/bucket.h"

#include "core/util/text.h"
#include "engine/services/local_file.h"

#include <fmt/format.h>

#include <stdexcept>

namespace Cfs {
namespace {

// Cuts the next field off the front of rest and drops its separator: from "a\tb\n", a tab gives
// "a" and leaves "b\n". The separator has to be there, so the last line needs its newline too.
std::string_view TakeField(std::string_view& rest, char separator) {
    const auto end = rest.find(separator);
    if (end == rest.npos) throw std::runtime_error("Incomplete record");
    const auto field = rest.substr(0, end);
    rest.remove_prefix(end + 1);
    return field;
}

int32_t Int(std::string_view text) {
    const auto value = ParseNumber<int32_t>(text);
    if (!value) throw std::runtime_error(fmt::format("Invalid number '{}'", text));
    return *value;
}

int32_t Size(std::string_view text) {
    const int32_t size = Int(text);
    if (size < 0) throw std::runtime_error(fmt::format("Invalid size '{}'", text));
    return size;
}

}  // namespace

Bucket::Bucket(std::string_view index, const NameFilter& filter) {
    for (int line = 1; !index.empty(); line++) {
        try {
            FileInfo file;
            file.Hash = Hash128(TakeField(index, '\t'));
            file.Filename = TakeField(index, '\t');
            // The rest of a filtered line is skipped unread, so its sizes and hashes aren't
            // checked.
            if (filter && !filter(file.Filename)) {
                TakeField(index, '\n');
                continue;
            }
            if (!StaysInFolder(file.Filename))
                throw std::runtime_error(fmt::format("Invalid file name '{}'", file.Filename));
            file.Size = Size(TakeField(index, '\t'));
            TakeField(index, '\t');  // not used
            file.OrigHash = Hash128(TakeField(index, '\t'));
            file.OrigSize = Size(TakeField(index, '\t'));
            file.Attr = ContentAttr(Int(TakeField(index, '\n')) & All);
            // A name listed twice keeps its later line.
            Files.insert_or_assign(file.Filename, file);
        } catch (const std::runtime_error& error) {
            throw std::runtime_error(fmt::format("{} in line {}", error.what(), line));
        }
    }
}

void Bucket::Merge(const Bucket& other) {
    for (const auto& [name, file] : other.Files) Files.insert_or_assign(name, file);
}

std::vector<std::string> ParseTagList(std::string_view text) {
    std::vector<std::string> entries;
    for (const auto line : Split(text, "\n"))
        if (const auto entry = Trim(line); !entry.empty()) entries.emplace_back(entry);
    return entries;
}

}  // namespace Cfs
