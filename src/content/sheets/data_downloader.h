// Loads the parameter sheets at start-up: every data manager registers itself, then all are filled one after another.
//
// The sheet K has an index, "Data/K.dat": a header line, then `name,file` for each of its tables. All files are
// enciphered.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "content/sheets/sheet.h"
#include "engine/objects/component.h"

class DataDownloader {
public:
    static inline bool LogEnabled = true;

    using Progress = std::function<void(const std::string& text, int done, int of)>;

    struct Loader {
        std::string sheet;
        std::function<void(const std::vector<SheetTable>&)> process;
    };
    static void Register(Ref<Component> manager, std::function<Loader()> loader);

    // Fills every manager that has registered since the last time. An error names the file and leaves the manager that
    // failed, and those after it, for another try.
    static Routine DoInitializeDownload(Progress progress, int total);

    static std::vector<SheetTable> ReadSheet(const std::string& sheet);
};
