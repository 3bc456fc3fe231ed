/*
 * Stores the walks from each start square in a file of its own, as JSON nested in strings: a
 * square's file holds one text per number of steps, and that holds one text per path. Find parses
 * the outer layer once per start and decodes a number of steps only when it is asked for.
 * ConvertDataToSimpleData merges the decoded walks with the files and writes them back without
 * gaps, because Find takes the place in the list from the number of steps.
 */
#include "game/board/map/path_data.h"

#include "core/json.h"
#include "engine/services/log.h"
#include "save/simple_save_text_file.h"

DESCRIBE(MasuToPathData) {
    c.Field("MasuId", &MasuToPathData::MasuId);
    c.Field("PathIds", &MasuToPathData::PathIds);
}
DESCRIBE(PathCaculateData) {
    c.Field("Moveamount", &PathCaculateData::Moveamount);
    c.Field("Paths", &PathCaculateData::Paths);
}
DESCRIBE(MasuCaculateData) { c.Field("AllMoveamountResult", &MasuCaculateData::AllMoveamountResult); }

namespace {

// The files only save time: the search does without what is damaged in them.
template <class Record>
Record ReadOrNew(const std::string& text) {
    if (text.empty()) return {};
    try {
        return FromJson<Record>(text);
    } catch (const DataError&) {
        // Damaged text counts as an empty record, like a file with nothing in it.
        return {};
    }
}

std::string FileOf(const char* folder, int startUid) { return fmt::format("{}/{}.dat", folder, startUid); }

PathsByAmount WithoutGaps(const PathsByAmount& paths) {
    PathsByAmount gapless;
    // Stops at the first missing amount. If the shortest is s, then s, s+1 and s+3 leave only s
    // and s+1, as s+3 would stand in the wrong place.
    for (int amount = ShortestStoredWalk; paths.contains(amount); ++amount) gapless[amount] = paths.at(amount);
    return gapless;
}

}  // namespace

MasuToPathData MasuToPathData::Load(const std::string& text) { return ReadOrNew<MasuToPathData>(text); }

PathCaculateData& PathCaculateData::Set(int moveamount, const StoredPaths& paths) {
    Moveamount = moveamount;
    Paths.clear();
    for (const MasuToPathData& path : paths) Paths.push_back(ToJson(path));
    return *this;
}

std::pair<int, StoredPaths> PathCaculateData::Load(const std::string& text) {
    const auto record = ReadOrNew<PathCaculateData>(text);
    // -1 marks a record without a usable amount, and the callers leave it out.
    if (record.Moveamount == -1) return {-1, {}};
    StoredPaths paths;
    for (const std::string& element : record.Paths) {
        // One damaged path is dropped alone; the others of the same amount stay.
        if (auto path = MasuToPathData::Load(element); path.MasuId != -1) paths.push_back(std::move(path));
    }
    return {record.Moveamount, paths};
}

MasuCaculateData& MasuCaculateData::Set(const PathsByAmount& data) {
    AllMoveamountResult.clear();
    for (const auto& [amount, paths] : data) {
        AllMoveamountResult.push_back(::ToJson(PathCaculateData().Set(amount, paths)));
    }
    return *this;
}

std::string MasuCaculateData::ToJson() const { return ::ToJson(*this); }

MasuCaculateData MasuCaculateData::Parse(const std::string& text) { return ReadOrNew<MasuCaculateData>(text); }

PathsByAmount MasuCaculateData::Load(const std::string& text) {
    PathsByAmount all;
    for (const std::string& element : Parse(text).AllMoveamountResult) {
        // If an amount occurs twice, the first entry stays.
        if (auto entry = PathCaculateData::Load(element); entry.first != -1) all.insert(std::move(entry));
    }
    return all;
}

const StoredPaths* PathFiles::Find(int startUid, int moveAmount) {
    // Even an empty result is kept, so a start square without usable data is not read again on
    // each call.
    if (!masuCacheCaculateData.contains(startUid)) {
        masuCacheCaculateData[startUid] = MasuCaculateData::Parse(Read(startUid));
    }
    if (const auto known = masuCacheDic.find(startUid); known != masuCacheDic.end()) {
        // Decoded before, so the nested texts needn't be parsed again.
        if (known->second.contains(moveAmount)) return &known->second.at(moveAmount);
    }

    const auto& elements = masuCacheCaculateData[startUid].AllMoveamountResult;
    // The shortest walk stands at place 0, the next longer one at 1.
    const int place = moveAmount - ShortestStoredWalk;
    if (place < 0 || place >= std::ssize(elements)) return nullptr;
    auto [amount, paths] = PathCaculateData::Load(elements[place]);
    // The place is only a guess until the stored amount confirms it. A damaged element yields -1
    // and fails here too.
    if (amount != moveAmount) return nullptr;
    // Moved into the cache first, so the pointer refers to the kept entry and not to the local
    // paths.
    return &(masuCacheDic[startUid][amount] = std::move(paths));
}

void PathFiles::ConvertDataToSimpleData() const {
    for (const auto& [startUid, amounts] : masuCacheDic) {
        // Starts from what the file holds, so amounts that were never decoded are not lost in the
        // rewrite.
        PathsByAmount merged = MasuCaculateData::Load(Read(startUid));
        for (const auto& [amount, paths] : amounts) {
            Log::Info("{} | {}", amount, paths.size());
            // For an amount that both have, the cached paths win.
            merged[amount] = paths;
        }
        Write(Folder, startUid, WithoutGaps(merged));
    }
}

std::string PathFiles::Read(int startUid) {
    return SimpleSaveTextFile::ReadFileBase(FileOf(Folder, startUid), SimpleDirRoot::StreamingAssetsPath);
}

void PathFiles::Write(const char* folder, int startUid, const PathsByAmount& paths) {
    SimpleSaveTextFile::SaveFileBase(FileOf(folder, startUid), MasuCaculateData().Set(paths).ToJson(),
                                     SimpleDirRoot::StreamingAssetsPath);
}
