// The tune of each island and building.
#pragma once

#include <optional>
#include <string>

#include "content/sheets/data_manager.h"

// None where the music stays what it is.
inline std::optional<std::string> BoardMusic(MapName map, int island) {
    static constexpr const char* islands[] = {"QAV_BGM_000", "J7_BGM_069",  "J7_BGM_068",
                                              "ZR5_BGM_045", "QLM_BGM_036", "ZR5_BGM_047"};
    if (map == MapName::Factory) return "ZR5_BGM_005";
    if (map != MapName::MainMap) return "ZR5_BGM_004";
    if (island < 0 || island >= std::ssize(islands)) return std::nullopt;
    return islands[island];
}
