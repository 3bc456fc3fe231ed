// The folders of the program.
#pragma once

#include <filesystem>

class Paths {
public:
    static const std::filesystem::path& Persistent();  // everything that the game stores
    static const std::filesystem::path& Cache();       // what may be deleted at any time
    static const std::filesystem::path& Shipped();     // the content beside the program

    // A new folder for what is stored gets a mark. Only a folder with it may be deleted.
    static void MarkPersistent();
    static bool IsOurs();
    // Until the program ends. False when another program has it: the two would erase each other's progress.
    static bool ClaimPersistent();

    static void SetPersistent(std::filesystem::path folder);  // the cache moves into it
    static void SetShipped(std::filesystem::path folder);
};

// A name in the data folder that the game uses, with all that is kept beside it, such as "log.txt.old". The story
// library's files lie in the same folder, and none may take such a name. So whoever stores something there declares it:
//
//     static const OwnName name("log.txt");
class OwnName {
public:
    OwnName(const char* name);
    static bool IsTaken(const std::filesystem::path& file);
};
