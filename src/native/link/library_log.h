// The story library's own log, shown once a developer asks for it.
#pragma once

struct LibraryLog {
    static inline bool LogEnabled = false;
};
