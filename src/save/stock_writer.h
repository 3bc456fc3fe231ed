// Writes the stock as the JSON of a SaveCombie. A run stores after every turn and changes a few of several hundred
// entries, so the others are not quoted again.
#pragma once

#include <map>
#include <string>

class StockWriter {
public:
    std::string ToJson(const std::map<std::string, std::string>& stock);

private:
    struct Entry {
        std::string text;
        std::string quotedKey, quotedText;
    };

    const Entry& Quoted(const std::string& key, const std::string& text);

    std::map<std::string, Entry> written;
};
