/*
 * Stores each content under its MD5, then an index of them in the same way, and points the tag at
 * that index.
 */
#include "content/cfs/store_writer.h"

#include "core/util/hash128.h"
#include "engine/services/local_file.h"

#include <fmt/format.h>

namespace {

std::string WriteHashed(const std::filesystem::path& folder, std::string_view content) {
    const auto hash = Cfs::Md5(content).ToString();
    const auto path = folder / "data" / hash.substr(0, 2) / hash.substr(2);
    // The path follows from the content, so an existing file needs no rewriting.
    if (!std::filesystem::exists(path)) ReplaceFile(path, content);
    return hash;
}

}  // namespace

void WriteStore(const std::filesystem::path& folder, const std::string& tag,
                const std::map<std::string, FileBytes>& files) {
    std::string index;
    for (const auto& [name, content] : files) {
        const auto hash = WriteHashed(folder, content.Text());
        index += fmt::format("{0}\t{1}\t{2}\t\t{0}\t{2}\t0\n", hash, name, content.size());
    }
    // The index is stored before the tag is replaced, so the tag never names an index still to be
    // written.
    ReplaceFile(folder / "tag" / tag, WriteHashed(folder, index) + "\n");
}
