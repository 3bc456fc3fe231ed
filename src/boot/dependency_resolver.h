// Connects the parts of the game with each other, before anything runs: settings, screen, asset cache, back key.
#pragma once

#include <string>
#include <vector>

#include "content/cache/resource_cache.h"

class DependencyResolver {
public:
    static void ResolveConfig();
    static Routine ResolveConfigCoroutine();  // which version of the content is wanted

    static ResourceCache::FileInfo LocalPathFromFile(const std::string& file);
    static std::vector<std::string> GetAdditionalDependency(const std::string& file);
    static void BackKeyHandler();
    static std::string FixedTag(std::string_view list, std::string_view commit);
};

// For trials that run for days, side by side: each game gets a small window in a grid of three columns.
class CommandLineParser {
public:
    static inline int WindowPos = -1;  // its cell, or none

    static void Process();
};

// An address that another program has left for the next start. It is given out once.
class UrlSchemeReceiver {
public:
    static bool HasUrlScheme() { return !PeekUrlScheme().empty(); }
    static std::string PeekUrlScheme();  // leaves it there
    static std::string GetUrlScheme();
    static void SetUrlScheme(const std::string& url);
};
